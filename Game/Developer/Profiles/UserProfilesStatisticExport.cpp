/*
 * Reads all loaded profiles into a map by id, hands each one to the six tables, and then writes
 * the tables to a folder. A profile that cannot be unpacked is logged and skipped, whereas a
 * record that a table refuses ends the whole export. The walk uses the selection of the data it is
 * given and leaves nothing selected.
 */
#include "Game/Developer/Profiles/UserProfilesStatisticExport.h"

#include "Engine/Storage/Files.h"
#include "Game/Developer/Profiles/ExportSavers.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

/// White space would shift the columns, or add rows.
std::string AsOneWord(std::string key)
{
    // Control characters count as white space here, so "a b" and "a\tb" both become "a_b". As
    // unsigned char the bytes of UTF-8 letters lie above the blank and stay; as signed ones they
    // would be negative and be replaced.
    std::ranges::replace_if(key, [](unsigned char letter) { return letter <= ' '; }, '_');
    return key;
}

std::vector<std::unique_ptr<ExportSaver>> GetSavers()
{
    std::vector<std::unique_ptr<ExportSaver>> savers;
    savers.push_back(std::make_unique<ResourcesExportSaver>());
    savers.push_back(std::make_unique<ArmyDetailsSaver>());
    savers.push_back(std::make_unique<MapDetailSaver>());
    savers.push_back(std::make_unique<ArenaDetailSaver>());
    savers.push_back(std::make_unique<SpellDetailSaver>());
    savers.push_back(std::make_unique<DungeonDetailSaver>());
    return savers;
}

}

int UserProfilesStatisticExport::SaveProfilesToCSV(AccountOverrideData& data, const std::filesystem::path& folder)
{
    const Profiles profiles = ParseProfiles(data);
    // Without a usable profile no file is written, and tables from an earlier export stay as they
    // are.
    if (!profiles.empty())
        SaveToCsv(profiles, folder);
    return static_cast<int>(profiles.size());
}

UserProfilesStatisticExport::Profiles UserProfilesStatisticExport::ParseProfiles(AccountOverrideData& data)
{
    Profiles profiles;
    // SelectOverride() refuses the first index past the end, which ends the loop.
    for (int index = 0; data.SelectOverride(index); index++)
    {
        try
        {
            data.ParseProfileData();
            if (const std::string id = data.DataId(); !id.empty())
                profiles.insert({AsOneWord(id), data.UserDataParts()});
        }
        catch (const std::runtime_error& error)
        {
            Orlamet::LogOf<UserProfilesStatisticExport>().Warn("Profile ", index + 1, " is left out: ", error.what());
        }
    }
    return profiles;
}

void UserProfilesStatisticExport::SaveToCsv(const Profiles& profiles, const std::filesystem::path& folder)
{
    const std::vector<std::unique_ptr<ExportSaver>> savers = GetSavers();
    // Fills all tables before the first is written, as the card columns are known only after the
    // last profile.
    for (const auto& [key, records] : profiles)
        for (const std::unique_ptr<ExportSaver>& saver : savers)
            saver->AppendData(key, records);
    for (const std::unique_ptr<ExportSaver>& saver : savers)
        if (!Engine::Files(folder).Write(saver->FileName(), saver->Text()))
            throw std::runtime_error((folder / saver->FileName()).string() + " cannot be written");
}

}
