/*
 * Passes the words after the program's name to RunCommand; invalid arguments exit with 2, other
 * standard exceptions with EXIT_FAILURE.
 */
#include <iostream>

#include "MapGenerator/Tool/Commands.h"

int main(int count, char** words)
{
    try
    {
        return Generator::RunCommand({words + 1, words + count});
    }
    catch (const std::invalid_argument& error)
    {
        std::cerr << error.what() << ". --help says what can be asked for.\n";
        return 2;
    }
    catch (const std::exception& error)
    {
        std::cerr << error.what() << '\n';
        return EXIT_FAILURE;
    }
}
