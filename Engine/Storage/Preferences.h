#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine
{

/// Values by key that outlive the process, kept in the data folder. They are held in memory and read from there;
/// `Flush` writes what has changed, and so does the end of the process. What was flushed outlives a kill.
class Preferences
{
public:
    /// A value that is absent or of another kind gives the second argument.
    static std::string GetText(std::string_view key, std::string_view otherwise = {});
    static std::int32_t GetNumber(std::string_view key, std::int32_t otherwise = 0);
    static float GetFloat(std::string_view key, float otherwise = 0.0f);

    /// Each replaces a value of any kind.
    static void SetText(std::string_view key, std::string_view value);
    static void SetNumber(std::string_view key, std::int32_t value);
    static void SetFloat(std::string_view key, float value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    static void DeleteAll();

    /// False when the disk takes nothing more or the file cannot be used: the values stay in memory, and the next call
    /// tries again.
    static bool Flush();

    /// Flushes and forgets: the next use reads the data folder of that moment. For tests and a change of the folder.
    static void Close();
};

}
