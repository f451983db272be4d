#pragma once

#include "Game/Developer/DeveloperTools.h"
#include "Game/Startup/Program.h"

namespace Vardun
{

/// The game with its makers' tools, and with options for their files.
class DeveloperProgram
{
public:
    DeveloperProgram();

    int Run(Program::Values words) { return m_Program.Run(words); }

private:
    DeveloperTools m_Tools;
    Program m_Program;
};

}
