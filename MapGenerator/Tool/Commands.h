#pragma once

#include <string>
#include <vector>

namespace Generator
{

/// Does what the words after `./generate` ask for, and gives the exit code. Throws std::invalid_argument when they
/// make no sense.
int RunCommand(const std::vector<std::string>& words);

}
