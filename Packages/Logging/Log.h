#pragma once

#include <string_view>

namespace Orlamet
{

/// For errors of code that keeps no logger of its own.
class Log
{
public:
    static void Error(std::string_view message);
};

}
