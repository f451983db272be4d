#pragma once

#include <fstream>

#include <unistd.h>

/// Of the whole process: the graphics driver's is among them, and what earlier benchmarks have left.
inline double ResidentMegabytes()
{
    double pages = 0.0;
    std::ifstream("/proc/self/statm") >> pages >> pages;
    return pages * static_cast<double>(getpagesize()) / (1 << 20);
}
