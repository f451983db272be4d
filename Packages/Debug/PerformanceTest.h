#pragma once

#include <chrono>
#include <string>

namespace Orlamet
{

/// A stopwatch with a name, for timing code while it is written.
class PerformanceTest
{
public:
    void Start(std::string name);
    void Stop() { m_Elapsed = std::chrono::steady_clock::now() - m_Start; }

    const std::string& Name() const { return m_Name; }
    /// From the start to the stop.
    double GetElapsedTimeMs() const { return std::chrono::duration<double, std::milli>(m_Elapsed).count(); }
    /// "0.0015s, 1.5ms, 1500000ns"
    std::string Text() const;

private:
    std::string m_Name;
    std::chrono::steady_clock::time_point m_Start;
    std::chrono::nanoseconds m_Elapsed{0};
};

/// Lends stopwatches. Read one right after it is stopped: the next start may take it again.
class PerformanceTester
{
public:
    static PerformanceTest& StartTest(std::string name);
    static void StopTest(PerformanceTest& test);
};

}
