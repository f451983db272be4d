#pragma once

namespace Engine
{

/// Hands what the system reports to Input and Frames.
class WindowEvents
{
public:
    static void Read();
    /// Sleeps until something is reported, at most so long.
    static void Await(int milliseconds);
};

}
