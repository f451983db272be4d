/*
 * Keeps the stopwatches in one queue and pointers to the idle ones in another. Starting takes the
 * idle one at the front, stopping puts it back at the end, so one just stopped is reused last.
 */
#include "Packages/Debug/PerformanceTest.h"

#include <deque>

#include "Engine/Text/Format.h"

namespace Orlamet
{

namespace
{

// A deque grows at its end without moving its elements, so the pointers and the lent references
// stay valid.
std::deque<PerformanceTest> g_Tests;
std::deque<PerformanceTest*> g_IdleTests;

}

void PerformanceTest::Start(std::string name)
{
    m_Name = std::move(name);
    m_Start = std::chrono::steady_clock::now();
}

std::string PerformanceTest::Text() const
{
    const double milliseconds = GetElapsedTimeMs();
    return Engine::Format(Engine::Culture::Invariant(), "{0}s, {1}ms, {2}ns", milliseconds / 1000.0, milliseconds,
                          m_Elapsed.count());
}

PerformanceTest& PerformanceTester::StartTest(std::string name)
{
    if (g_IdleTests.empty())
        g_IdleTests.push_back(&g_Tests.emplace_back());
    PerformanceTest& test = *g_IdleTests.front();
    g_IdleTests.pop_front();
    test.Start(std::move(name));
    return test;
}

void PerformanceTester::StopTest(PerformanceTest& test)
{
    test.Stop();
    g_IdleTests.push_back(&test);
}

}
