#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine
{

/// Values by key that outlive the process, kept in the data folder. They are held in memory and read from there;
/// `Flush` writes what has changed, whole or not at all. What was flushed outlives a kill.
class Preferences
{
public:
    /// What the first use has found in the data folder.
    enum class Finding
    {
        Sound,     // also when there is no file yet
        Restored,  // the file was damaged and is kept aside; the values are those of the good copy
        Lost,      // the same without a good copy: there are no values
        Unopened,  // the file may be sound, but cannot be read now; there are no values, and nothing is ever written
        OtherGame, // the same, because another process has the folder
    };
    static Finding Found();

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

    /// There is something to flush.
    static bool IsChanged();
    /// False when the disk takes nothing more or the file cannot be used: the values stay in memory, and the next call
    /// tries again.
    static bool Flush();
    /// Waits for the disk: what was flushed outlives a power cut, too.
    static void Sync();

    /// All values, as a state that is known to be good, in place of the former one.
    static bool KeepGoodCopy();
    /// Replaces all values by that state. False, and nothing changes, when there is none that can be read.
    static bool GoBackToGoodCopy();
    static void DeleteGoodCopy();
    /// All values, before something replaces them, as "Preferences.<reason>-<number>.db". The game never reads such a
    /// file, but it can take the place of "Preferences.db". Of each reason the last twenty stay.
    static bool KeepAside(std::string_view reason);

    /// Flushes and forgets: the next use reads the data folder of that moment.
    static void Close();
    /// Forgets without a flush, as a kill does.
    static void Abandon();
};

}
