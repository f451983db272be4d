/*
 * Puts the preferences through restarts, kills, damage and a full disk, and checks which values
 * come back. Values are set in memory, Flush or Close takes them to a database file in the data
 * folder, and the next access after a Close opens that file again. When the file cannot be used,
 * it is moved aside under a numbered name, and a good copy, if one was kept, takes its place.
 * Preferences is shared by the whole process, so the tests close or abandon it to act out a
 * restart.
 */
#include "Engine/Storage/Preferences.h"

#include <csignal>
#include <filesystem>
#include <fstream>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <gtest/gtest.h>

#include "Engine/Storage/Database.h"
#include "Tests/TestFolder.h"

using namespace Engine;

namespace
{

class PreferencesTest : public testing::Test
{
protected:
    TestFolder m_Test;
    // Must stay below m_Test, because members are initialised in the order of declaration and the
    // data folder is asked for only once the test folder exists.
    std::string m_Folder = DataFolder().Root();
};

}

TEST_F(PreferencesTest, OutliveTheProcessByKind)
{
    // The length keeps the zero byte inside the text: one for a, one for the zero, two for the ö
    // in UTF-8.
    Preferences::SetText("Text", std::string("a\0ö", 4));
    Preferences::SetNumber("Number", -2147483647 - 1);
    Preferences::SetFloat("Float", 0.1f);
    Preferences::SetText("Gone", "x");
    ASSERT_TRUE(Preferences::Flush());
    // Gone is already in the file, so the deletion has to reach the disk as well, here through
    // Close alone.
    Preferences::Delete("Gone");
    Preferences::SetText("Empty", "");
    Preferences::Close();

    EXPECT_EQ(Preferences::GetText("Text"), std::string("a\0ö", 4));
    EXPECT_EQ(Preferences::GetNumber("Number"), -2147483647 - 1);
    EXPECT_EQ(Preferences::GetFloat("Float"), 0.1f);
    // An empty text is a stored value, so the default is not used.
    EXPECT_EQ(Preferences::GetText("Empty", "x"), "");
    EXPECT_FALSE(Preferences::Has("Gone"));
    // A value of another kind is treated like a missing one and gives the default.
    EXPECT_EQ(Preferences::GetNumber("Text", 7), 7);
    EXPECT_EQ(Preferences::GetFloat("Number", 7.0f), 7.0f);

    Preferences::DeleteAll();
    Preferences::SetNumber("New", 1);
    Preferences::Close();
    EXPECT_FALSE(Preferences::Has("Text"));
    EXPECT_EQ(Preferences::GetNumber("New"), 1);
}

TEST_F(PreferencesTest, KeepWhatWasFlushedWhenKilled)
{
    for (int round = 1; round <= 5; ++round)
    {
        // The parent leaves the preferences alone until the loop is over, so each child opens the
        // database itself. An SQLite connection must not be carried across a fork.
        const pid_t child = fork();
        if (child == 0)
        {
            Preferences::SetText("Record", std::string(10000, static_cast<char>('a' + round)));
            Preferences::SetNumber("Round", Preferences::GetNumber("Round") + 1);
            Preferences::Flush();
            // Not flushed, so it must be lost: SIGKILL leaves the process no chance to write it.
            // If it were kept, the last count would be -1 instead of 5.
            Preferences::SetNumber("Round", -1);
            kill(getpid(), SIGKILL);
        }
        int status = 0;
        waitpid(child, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status));
    }
    EXPECT_EQ(Preferences::GetNumber("Round"), 5);
    EXPECT_EQ(Preferences::GetText("Record"), std::string(10000, 'f'));
}

TEST_F(PreferencesTest, SetADamagedFileAside)
{
    std::filesystem::create_directories(m_Folder);
    std::ofstream(m_Folder + "/Preferences.db") << std::string(5000, 'x');
    EXPECT_FALSE(Preferences::Has("Key"));
    Preferences::SetText("Key", "value");
    EXPECT_TRUE(Preferences::Flush());
    // The damaged file is moved, not rewritten, so its size is still the same.
    EXPECT_EQ(std::filesystem::file_size(m_Folder + "/Preferences.damaged-1.db"), 5000u);

    Preferences::Close();
    EXPECT_EQ(Preferences::GetText("Key"), "value");
}

TEST_F(PreferencesTest, ComeBackFromTheGoodCopyWhateverBefellTheFile)
{
    const std::string file = m_Folder + "/Preferences.db";
    const std::pair<const char*, std::function<void()>> damages[] = {
        {"emptied", [&] { std::ofstream{file}; }},
        {"cut", [&] { std::filesystem::resize_file(file, 20000); }},
        {"gone", [&] { std::filesystem::remove(file); }},
        {"a folder", [&] { std::filesystem::remove(file), std::filesystem::create_directories(file + "/Inside"); }},
        {"a broken index",
         [&] {
             std::string bytes = *DataFolder().ReadText("Preferences.db");
             // Turns the last Purse in the file into Nurse. The size stays the same, so only a
             // look at the content can find this damage.
             bytes[bytes.rfind("Purse")] = 'N';
             std::ofstream(file) << bytes;
         }},
    };
    Preferences::SetNumber("Purse", 7);
    ASSERT_TRUE(Preferences::KeepGoodCopy());
    for (const auto& [what, damage] : damages)
    {
        // The good copy holds 7 and the file 8, so the value read afterwards tells which of them
        // was used.
        Preferences::SetNumber("Purse", 8);
        Preferences::Close();
        damage();
        EXPECT_EQ(Preferences::Found(), Preferences::Finding::Restored) << what;
        EXPECT_EQ(Preferences::GetNumber("Purse"), 7) << what;
        Preferences::Close();
        // The second opening finds nothing to mend, so the restored state has really reached the
        // file.
        EXPECT_EQ(Preferences::Found(), Preferences::Finding::Sound) << what;
    }
    // The emptied and the cut file took the numbers 1 and 2, and the missing one left nothing to
    // move. The folder is therefore the third, and it was moved with its content.
    EXPECT_TRUE(DataFolder().Exists("Preferences.damaged-3.db/Inside"));
}

TEST_F(PreferencesTest, GoOnWithTheGoodCopyWhenTheFileCouldNotBeWritten)
{
    const auto restart = [](int purse) {
        Preferences::Abandon();
        EXPECT_EQ(Preferences::GetNumber("Purse"), purse);
    };
    Preferences::SetNumber("Purse", 7);
    ASSERT_TRUE(Preferences::Flush());
    // In the first round the file holds 7 and the copy 8, and the copy must win. Then 9 is
    // flushed, and the file must win over the older copy. The second round repeats this with 10
    // and 11, when both already exist.
    for (const int purse : {8, 10})
    {
        {
            // The open transaction locks the database, so Flush fails while the copy can still be
            // made. The block ends before the restart to release the lock.
            Database holder(m_Folder + "/Preferences.db");
            Transaction lock(holder);
            Preferences::SetNumber("Purse", purse);
            EXPECT_FALSE(Preferences::Flush());
            EXPECT_TRUE(Preferences::KeepGoodCopy());
        }
        restart(purse);
        Preferences::SetNumber("Purse", purse + 1);
        ASSERT_TRUE(Preferences::Flush());
        restart(purse + 1);
    }
}

TEST_F(PreferencesTest, KeepTheLastTwentyStatesAside)
{
    for (int state = 0; state < 22; state++)
        ASSERT_TRUE(Preferences::KeepAside("test"));
    // Of the states 1 to 22 the two oldest are gone. The count takes in the whole folder, so
    // nothing else may lie there.
    EXPECT_EQ(DataFolder().List("").size(), 20u);
    EXPECT_FALSE(DataFolder().Exists("Preferences.test-2.db"));
    EXPECT_TRUE(DataFolder().Exists("Preferences.test-22.db"));
}

TEST_F(PreferencesTest, WriteNothingWhileTheProcessIsTakenDown)
{
    // A new process runs this test up to its exit. A forked one would wait there for threads that it does not have.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    constexpr const char* parentsFolder = "VARDUN_TEST_PARENTS_FOLDER";
    // The 0 keeps a value that is already set. The new process runs this line too, with a folder
    // of its own, and must still see its parent's.
    setenv(parentsFolder, m_Folder.c_str(), 0);
    // Runs in the new process only. It removes its own test folder first, since std::exit does not
    // destroy the fixture, and then leaves an unwritten value in the parent's folder.
    const auto endLate = [&] {
        std::filesystem::remove_all(m_Test.Path);
        SetDataFolder(std::getenv(parentsFolder));
        Preferences::SetNumber("Late", 1);
        std::exit(0); // the log may be gone before the preferences
    };
    EXPECT_EXIT(endLate(), testing::ExitedWithCode(0), "");
    unsetenv(parentsFolder);
    EXPECT_FALSE(Preferences::Has("Late"));
}

TEST_F(PreferencesTest, SurviveDamageWhileTheyAreInUse)
{
    const auto set = [](char letter) {
        for (int record = 0; record < 300; ++record)
            Preferences::SetText(std::to_string(record), std::string(40000, letter));
    };
    set('a');
    Preferences::SetNumber("Untouched", 7);
    Preferences::Close();
    // Opens the database again, so that the damage comes while it is in use.
    EXPECT_TRUE(Preferences::Has("Untouched"));
    // More than SQLite keeps in memory, so that it meets the damage.
    const auto size = std::filesystem::file_size(m_Folder + "/Preferences.db");
    // Opened for reading and writing, because writing alone would empty the file first. The same
    // file is overwritten in place, under the open database.
    std::fstream(m_Folder + "/Preferences.db", std::ios::in | std::ios::out) << std::string(size, 'x');
    set('b');
    EXPECT_TRUE(Preferences::Flush());
    EXPECT_TRUE(std::filesystem::exists(m_Folder + "/Preferences.damaged-1.db"));
    Preferences::Close();
    EXPECT_EQ(Preferences::GetText("299"), std::string(40000, 'b'));
    // Not set again after the damage, so the new file must hold more than the records that
    // changed.
    EXPECT_EQ(Preferences::GetNumber("Untouched"), 7);
}

TEST_F(PreferencesTest, KeepValuesInMemoryWhileTheDiskIsFull)
{
    Preferences::SetText("Old", "old");
    ASSERT_TRUE(Preferences::Flush());
    // Exceeding the limit would end the process by default. With the signal ignored, the write
    // fails with an error instead.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit is lowered. A lowered hard limit could not be raised again without
    // privileges.
    const rlimit full = {100000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);

    Preferences::SetText("Large", std::string(1000000, 'x'));
    Preferences::Delete("Old");
    EXPECT_FALSE(Preferences::Flush());
    // The first failure must not make the changes count as written.
    EXPECT_FALSE(Preferences::Flush());
    EXPECT_EQ(Preferences::GetText("Large").size(), 1000000u);

    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    // The changes still wait, the deletion among them, and are written without being set again.
    EXPECT_TRUE(Preferences::Flush());
    Preferences::Close();
    EXPECT_EQ(Preferences::GetText("Large").size(), 1000000u);
    EXPECT_FALSE(Preferences::Has("Old"));
}
