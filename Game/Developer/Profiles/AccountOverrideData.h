#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Engine/Numbers/OrderedMap.h"

namespace Vardun
{

/// Cloud profiles of players as they were exported, and the one that is looked into. Nothing of them is ever logged.
class AccountOverrideData
{
public:
    /// A profile's saved records: texts by key, none of them empty.
    using Records = Engine::OrderedMap<std::string, std::string>;

    /// The number, from 1, that was last played with; -1 before the first.
    static int OverridenID();
    static void SetOverridenID(int number);

    /// One profile a line. They come before those that are there. Throws std::runtime_error.
    void Load(const std::filesystem::path& file);
    int GetCount() const { return static_cast<int>(m_Accounts.size()); }

    /// From 0. False, and nothing is selected, when there is no such one.
    bool SelectOverride(int id);
    /// The selected profile's id in the cloud; empty when it names none.
    std::string DataId() const;
    /// Unpacks the selected profile, if there is one. Throws std::runtime_error when it is broken.
    void ParseProfileData();
    const Records& UserDataParts() const { return m_UserDataParts; }

private:
    std::vector<std::string> m_Accounts;
    std::string m_SelectedOverride;
    Records m_UserDataParts;
};

}
