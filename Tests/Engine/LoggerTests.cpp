/*
 * Checks the logger from both ends: lines handed to listeners, which wait for Deliver, and lines
 * written to the file or the console, which do not. The fixture attaches a listener that gathers
 * lines as "source: text" and writes log4j configurations into a folder of its own. Levels and
 * listeners belong to the whole process, so the destructor has to undo both.
 */
#include "Engine/Debug/Logger.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>

#include "Tests/TestFolder.h"

using namespace Engine;
using testing::ElementsAre;

namespace
{

class LoggerTest : public testing::Test
{
protected:
    LoggerTest()
    {
        std::filesystem::create_directories(m_Folder);
        m_Number = Logger::Attach([this](const LogLine& line) { m_Lines.push_back(line.Source + ": " + line.Text); });
    }
    ~LoggerTest() override
    {
        // The listener holds this fixture's pointer and must not outlive it.
        Logger::Detach(m_Number);
        // A refused file leads back to the console.
        Logger::Configure((m_Folder / "none.xml").string());
    }

    bool Configure(const std::string& xml)
    {
        std::ofstream(m_Folder / "Logging.xml", std::ios::binary) << xml;
        return Logger::Configure((m_Folder / "Logging.xml").string());
    }

    // The root lets warnings and worse through, while Chatty has a level of its own and logs from
    // debug on. The text in before goes ahead of the root element, and file replaces the usual log
    // file.
    std::string Configuration(const std::string& before = "", std::string file = "")
    {
        if (file.empty())
            file = (m_Folder / "Vardun.log").string();
        return before + R"(<log4j:configuration xmlns:log4j="http://jakarta.apache.org/log4j/">
            <appender name="File" class="org.apache.log4j.FileAppender">
                <param name="File" value=")" +
               file + R"("/>
                <param name="Append" value="false"/>
                <param name="Encoding" value="UTF-8"/>
                <layout class="org.apache.log4j.PatternLayout"><param name="ConversionPattern" value="%p %c %m%n"/></layout>
            </appender>
            <logger name="Chatty"><level value="debug"/></logger>
            <root><level value="warn"/><appender-ref ref="File"/></root>
        </log4j:configuration>)";
    }

    std::string Written()
    {
        std::ifstream file(m_Folder / "Vardun.log");
        return {std::istreambuf_iterator<char>(file), {}};
    }

    TestFolder m_Test;
    // The umlaut tries paths beyond ASCII. This must stay below m_Test, as members are initialised
    // in the order they are declared.
    std::filesystem::path m_Folder = m_Test.Path + "/Löwe";
    std::vector<std::string> m_Lines;
    int m_Number;
};

}

TEST_F(LoggerTest, AFullDiskFailsNobody)
{
    // On Linux /dev/full can be opened, but each write to it fails as if the disk were full.
    ASSERT_TRUE(Configure(Configuration("", "/dev/full")));
    Logger::For("A").Error(std::string(100'000, 'x'));
    Logger::For("A").Error("more");
    Logger::Deliver();
    EXPECT_EQ(m_Lines.back(), "A: more");
}

TEST_F(LoggerTest, ListenersGetLinesOneTurnLaterInOrder)
{
    // The count runs on through the process, so only its growth can be checked.
    const int errors = Logger::Errors();
    // Logs from inside a listener. The echo waits for the next Deliver instead of joining the
    // round that is under way.
    const int echo = Logger::Attach([](const LogLine& line) {
        if (line.Text == "first 1 2.5 True")
            Logger::Plain().Info("echo");
    });
    Logger::For("A").Info("first ", 1, ' ', 2.5f, ' ', true);
    Logger::For("B").Error("<color=#ff0000><b>second</b></color> <i a < b>");
    Logger::For("B").Debug("off");
    EXPECT_THAT(m_Lines, ElementsAre());
    Logger::Deliver();
    // Known tags are taken out, but "<i a < b>" is no proper tag and stays as it is.
    EXPECT_THAT(m_Lines, ElementsAre("A: first 1 2.5 True", "B: second <i a < b>"));
    Logger::Deliver();
    EXPECT_EQ(m_Lines.back(), "Plain: echo");
    EXPECT_EQ(Logger::Errors(), errors + 1);
    Logger::Detach(echo);
}

TEST_F(LoggerTest, FollowsItsXmlFile)
{
    // Fetched before the file is read, to show that loggers already handed out follow the new
    // levels.
    const Logger& old = Logger::For("Old");
    ASSERT_TRUE(Configure(Configuration()));
    EXPECT_FALSE(old.IsOn(LogLevel::Info));
    EXPECT_TRUE(Logger::For("Chatty").IsOn(LogLevel::Debug));
    old.Warn("Größe");
    old.Info("quiet");
    Logger::For("Chatty").Debug("word");
    EXPECT_EQ(Written(), "WARN Old Größe\nDEBUG Chatty word\n");
}

TEST_F(LoggerTest, TheGamesOwnConfigurationHolds)
{
    // Set before Configure, so that the game's log file lands in the test's folder, where it is
    // read back below.
    setenv("VARDUN_DATA_FOLDER", m_Folder.c_str(), 1);
    EXPECT_TRUE(Logger::Configure(ContentFolder().Root() + "/Logging.xml"));
    testing::internal::CaptureStderr();
    Logger::Plain().Debug("detail");
    Logger::Plain().Info("news");
    Logger::Plain().Warn("trouble");
    using testing::HasSubstr, testing::Not;
    // The console gets warnings but no news; the file gets both, and neither gets details.
    EXPECT_THAT(testing::internal::GetCapturedStderr(), AllOf(HasSubstr("trouble"), Not(HasSubstr("news"))));
    EXPECT_THAT(Files(m_Folder).ReadText("Vardun.log").value_or(""),
                AllOf(HasSubstr("trouble"), HasSubstr("news"), Not(HasSubstr("detail"))));
}

TEST_F(LoggerTest, RefusesFaultyFilesAndLogsOn)
{
    // Nothing, a cut-off tag, plain text, an entity declaration, and a good document with a null
    // byte behind it.
    const std::string bad[] = {
        "",
        "<log4j:configuration",
        "no xml",
        Configuration("<!DOCTYPE x [<!ENTITY a \"b\">]>"),
        Configuration() + std::string(1, '\0'),
    };
    for (const std::string& xml : bad)
    {
        EXPECT_FALSE(Configure(xml)) << xml;
        // Info on and Chatty's debug off are the defaults. Had any of the file been taken, the
        // root at warn or Chatty at debug would show here.
        EXPECT_TRUE(Logger::For("Old").IsOn(LogLevel::Info));
        EXPECT_FALSE(Logger::For("Chatty").IsOn(LogLevel::Debug));
    }
}
