#pragma once

#include <filesystem>
#include <string>

#include <gtest/gtest.h>
#include <unistd.h>

#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"

namespace Engine
{

/// An empty folder of this process alone, with the data and cache folders inside and no preferences yet. All is as
/// before when it goes.
class TestFolder
{
public:
    TestFolder()
    {
        Preferences::Close();
        std::filesystem::remove_all(Path);
        std::filesystem::create_directories(Path);
        SetDataFolder(Path + "/Data");
        SetCacheFolder(Path + "/Cache");
    }
    ~TestFolder()
    {
        Preferences::Close();
        SetDataFolder(m_Data);
        SetCacheFolder(m_Cache);
        std::error_code error;
        std::filesystem::remove_all(Path, error);
    }
    TestFolder(const TestFolder&) = delete;
    TestFolder& operator=(const TestFolder&) = delete;

    const std::string Path = testing::TempDir() + "Vardun-" + std::to_string(getpid());

private:
    std::string m_Data = DataFolder().Root();
    std::string m_Cache = CacheFolder().Root();
};

}
