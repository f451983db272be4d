/*
 * Runs a Files object against a real folder and checks what it reads, writes, lists, deletes and
 * refuses. The fixture places a file with known content beside the root, so a path, link or
 * deletion that gets out of the root shows in that file. Failures come back as false or empty
 * results, and the reason for a failed write goes to the log.
 */
#include "Engine/Storage/Files.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>

#include "Engine/Debug/Logger.h"
#include "Tests/TestFolder.h"

using namespace Engine;
using testing::ElementsAre;

namespace
{

class FilesTest : public testing::Test
{
protected:
    FilesTest()
    {
        std::filesystem::create_directories(m_Outside + "/Root");
        std::ofstream(m_Outside + "/Secret") << "secret";
    }

    TestFolder m_Test;
    std::string m_Outside = m_Test.Path;
    // Members are initialised in the order of declaration, so m_Test must stay first and m_Files
    // last.
    Files m_Files{m_Outside + "/Root/"};
};

}

TEST_F(FilesTest, WritesReadsListsAndDeletes)
{
    EXPECT_FALSE(m_Files.ReadText("Maps/1.json"));
    EXPECT_TRUE(m_Files.Write("Maps/1.json", "a much longer text"));
    // Shorter than the text before it, so a leftover tail would show. ReadText drops the three
    // bytes of the UTF-8 byte order mark and ReadBytes keeps them, hence 3 + 4 = 7.
    EXPECT_TRUE(m_Files.Write("Maps/1.json", "\xEF\xBB\xBFtext"));
    EXPECT_EQ(m_Files.ReadText("Maps/1.json"), "text");
    EXPECT_EQ(m_Files.ReadBytes("Maps/1.json")->size(), 7u);
    EXPECT_FALSE(m_Files.ReadText("Maps"));
    EXPECT_TRUE(m_Files.MakeFolder("Maps/Deep"));
    EXPECT_TRUE(m_Files.MakeFolder("Maps/Deep"));
    EXPECT_THAT(m_Files.List("Maps/"), ElementsAre("1.json", "Deep/"));
    EXPECT_TRUE(m_Files.Delete("Maps/1.json"));
    // Deleting a file that is already gone counts as success.
    EXPECT_TRUE(m_Files.Delete("Maps/1.json"));
    EXPECT_TRUE(m_Files.DeleteFolder("Maps"));
    EXPECT_THAT(m_Files.List(""), ElementsAre());
}

TEST_F(FilesTest, KeepsTheOldFileWhenTheNewOneCannotBeWritten)
{
    ASSERT_TRUE(m_Files.Write("Save", "old"));
    std::filesystem::create_directory(m_Outside + "/Root/Save.new"); // nothing can be written under that name
    EXPECT_FALSE(m_Files.Write("Save", "new"));
    EXPECT_EQ(m_Files.ReadText("Save"), "old");
}

TEST_F(FilesTest, TellsOnceWhyAFolderCannotBeWritten)
{
    std::vector<std::string> lines;
    const int listener = Logger::Attach([&](const LogLine& line) { lines.push_back(line.Text); });
    const Files beyond(m_Outside + "/Secret/Cache"); // below a file
    for (const char* name : {"1", "2", "3"})
        EXPECT_FALSE(beyond.Write(name, "text"));
    Logger::Deliver();
    Logger::Detach(listener);
    EXPECT_THAT(lines, ElementsAre(testing::EndsWith("Not a directory")));
}

TEST_F(FilesTest, NeverLeavesItsFolder)
{
    std::filesystem::create_directory_symlink(m_Outside, m_Outside + "/Root/Link");
    std::filesystem::create_symlink(m_Outside + "/Secret", m_Outside + "/Root/File");
    // The second path goes down one folder and up two, so it ends beside Root.
    for (const std::string& path : {"../Secret", "a/../../Secret", "Link/Secret", "File", "C:/Secret", "..\\Secret"})
    {
        EXPECT_FALSE(m_Files.ReadText(path)) << path;
        EXPECT_FALSE(m_Files.Write(path, "changed")) << path;
        EXPECT_FALSE(m_Files.Delete(path)) << path;
    }
    EXPECT_FALSE(m_Files.ReadText(m_Outside + "/Secret"));
    EXPECT_FALSE(m_Files.DeleteFolder("."));
    EXPECT_FALSE(m_Files.DeleteFolder("Link"));

    std::filesystem::create_directory(m_Outside + "/Root/Maps");
    std::filesystem::create_directory_symlink(m_Outside, m_Outside + "/Root/Maps/Link");
    // The link goes with its folder, but its target must stay.
    EXPECT_TRUE(m_Files.DeleteFolder("Maps"));
    EXPECT_EQ(Files(m_Outside).ReadText("Secret"), "secret");
}
