#pragma once

#include <filesystem>

#include "Game/Developer/Profiles/AccountOverrideData.h"

namespace Vardun
{

/// Turns many profiles into six tables, with a row for each player.
class UserProfilesStatisticExport
{
public:
    using Profiles = Engine::OrderedMap<std::string, AccountOverrideData::Records>; // by their ids

    /// Gives the number of profiles in them. When a record does not fit, it throws before any file is written.
    static int SaveProfilesToCSV(AccountOverrideData& data, const std::filesystem::path& folder);

    /// Without those that are broken, have no id, or have one that came before.
    static Profiles ParseProfiles(AccountOverrideData& data);
    static void SaveToCsv(const Profiles& profiles, const std::filesystem::path& folder);
};

}
