/*
 * Tests the text that log calls produce from values of several kinds, the switch that silences the
 * developers' log, and the names given to loggers. The fixture listens to the logger and collects
 * its lines, which Taken hands out and clears.
 */
#include "Engine/Types/Describe.h"
#include "Packages/Logging/DevelopmentLog.h"
#include "Packages/Logging/Log.h"
#include "Packages/Logging/LoggingConfiguration.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;
using testing::ElementsAre;

namespace
{

template <class T>
class Chests
{
};

struct Prize
{
    int Count = 3;
    std::shared_ptr<Prize> Next;
    // Described like the other fields, yet left out of the text that is expected for a Prize.
    float m_Weight = 1.0f;

    BOOST_DESCRIBE_CLASS(Prize, (), (Count, Next, m_Weight), (), ())
};
ENGINE_TYPE(Prize);

/// What the loggers write, with "!" before errors.
class LoggingTest : public testing::Test
{
protected:
    LoggingTest()
    {
        m_Number = Engine::Logger::Attach([this](const Engine::LogLine& line) {
            m_Lines.push_back((line.Level == Engine::LogLevel::Error ? "!" : "") + line.Text);
        });
    }
    ~LoggingTest() override
    {
        // The listener captures this and must be gone before the object is. ENABLED is global and
        // would otherwise stay off for later tests.
        Engine::Logger::Detach(m_Number);
        Development::Log::ENABLED = true;
    }

    std::vector<std::string> Taken()
    {
        // Waiting lines are delivered first, so that none is missed.
        Engine::Logger::Deliver();
        return std::exchange(m_Lines, {});
    }

private:
    std::vector<std::string> m_Lines;
    int m_Number;
};

TEST_F(LoggingTest, DescribesValuesToDevelopers)
{
    using Development::Log;
    Log::Debug("text");
    Log::Debug(2.5f);
    // Each element brings a space of its own, hence the two spaces after "Log:".
    Log::Debug(std::vector<int>{1, 2});
    Log::Debug(std::vector<std::shared_ptr<Prize>>{nullptr});
    Log::Debug(Prize());
    Log::Error("wrong");
    EXPECT_THAT(Taken(), ElementsAre("Log: text", "Log: 2.5", "Log:  1 2", "Log:  null",
                                     "Log: Count = 3\nNext = null\n", "!Log: wrong"));

    // The switch silences errors of the developers' log too, but not those of Orlamet::Log.
    Log::ENABLED = false;
    Log::Debug(Prize());
    Log::Error("wrong");
    Orlamet::Log::Error("still written");
    EXPECT_THAT(Taken(), ElementsAre("!still written"));
}

TEST_F(LoggingTest, NamesLoggersLikeTheirClasses)
{
    EXPECT_EQ(&LoggingConfiguration::GetLogger<LoggingTest>(), &Engine::Logger::For("LoggingTest"));
    EXPECT_EQ(ClassName(typeid(Chests<Engine::Logger>)), "Chests<Engine.Logger>");
}

}
