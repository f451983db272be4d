/*
 * Runs the program with the command line's words, leaving out its own name, and returns the result
 * as the exit code.
 */
#include "Game/Startup/Program.h"

int main(int count, char** words)
{
    return Vardun::Program().Run({words + 1, words + count});
}
