/*
 * Runs the program on its arguments, without the program's own name.
 */
#include "Game/Developer/DeveloperProgram.h"

int main(int count, char** words)
{
    return Vardun::DeveloperProgram().Run({words + 1, words + count});
}
