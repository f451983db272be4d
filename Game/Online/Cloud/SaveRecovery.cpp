/*
 * Brings the preferences back to a readable state and keeps two marks in them: that defaults stand
 * in for lost data, and what the player has still to be told. CheckFile and GoBack both go back to
 * a copy where they must, record the result through NoteRecovery and then flush. The marks lie in
 * the same store that the copy replaces, so they are written only after going back.
 */
#include "Game/Online/Cloud/SaveRecovery.h"

#include "Engine/Storage/Preferences.h"
#include "Game/Online/Cloud/CloudNodes.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

using Engine::Preferences;

namespace
{

constexpr std::string_view StandInsPrefName = "damageStandIns_gvMygD";
constexpr std::string_view UntoldPrefName = "damageUntold_gvMygD";

void NoteRecovery(bool isWhole)
{
    using enum SaveRecovery::Outcome;
    // A whole recovery does not clear a mark that is already there. That is why the outcome below
    // asks HasStandIns and not isWhole: with an old mark, even a whole copy is noted as
    // Incomplete.
    if (!isWhole)
        Preferences::SetNumber(StandInsPrefName, 1);
    Preferences::SetNumber(UntoldPrefName, static_cast<int>(SaveRecovery::HasStandIns() ? Incomplete : Restored));
    DeviceProfile::ForgetProgress(); // a newer node may take its place
}

bool HoldsAnyOf(const CloudNode& node, const std::map<std::string, std::string>& damaged)
{
    // Key and text must both match. A node with another text under the same key did not bring the
    // damage.
    return std::ranges::any_of(node.Profile->SavedRecords(), [&](const auto& record) {
        const auto found = damaged.find(record.first);
        return found != damaged.end() && found->second == record.second;
    });
}

}

void SaveRecovery::CheckFile()
{
    const Preferences::Finding found = Preferences::Found();
    if (found == Preferences::Finding::Restored || found == Preferences::Finding::Lost)
    {
        NoteRecovery(found == Preferences::Finding::Restored);
        if (Preferences::Flush())
            Preferences::Close(); // so that a restart finds the new file, not the old damage
    }
    if (DeviceProfile::IsDamaged())
    {
        Orlamet::LogOf<SaveRecovery>().Error("The counter or an id of the profile is damaged");
        Preferences::KeepAside("damaged");
        // The second IsDamaged judges the copy just taken, and must come before Mend changes what
        // it looks at.
        const bool isWhole = Preferences::GoBackToGoodCopy() && !DeviceProfile::IsDamaged();
        DeviceProfile::Mend();
        NoteRecovery(isWhole);
        Preferences::Flush();
    }
}

void SaveRecovery::GoBack(const std::map<std::string, std::string>& damaged, const CloudNode* source)
{
    Preferences::KeepAside("damaged");
    Preferences::GoBackToGoodCopy();
    // Without a copy they are all still there; and a copy may hold what only this version cannot read.
    bool isWhole = true;
    // If the copy has put another text under a damaged key, that record stays and the recovery
    // still counts as whole.
    for (const auto& [key, text] : damaged)
        if (Preferences::Has(key) && Preferences::GetText(key) == text)
        {
            Preferences::Delete(key);
            isWhole = false;
        }
    NoteRecovery(isWhole);

    if (source && HoldsAnyOf(*source, damaged))
    {
        source->KeepAside("damaged");
        // The counter never drops: node 7 and device 5 give 7, node 7 and device 9 leave 9.
        DeviceProfile::SetDataCounter(std::max(source->Profile->Counter, DeviceProfile::DataCounter()));
        DeviceProfile::Meet(DeviceProfile::DataId(), source->Profile->Counter);
        // After NoteRecovery on purpose: the mark goes, but the outcome noted for the player
        // stays.
        AcceptStandIns();
    }
    Preferences::Flush();
}

bool SaveRecovery::HasStandIns()
{
    return Preferences::Has(StandInsPrefName);
}

void SaveRecovery::Restored()
{
    if (!HasStandIns())
        return;
    // The mark must go first, or NoteRecovery would find it and note Incomplete.
    AcceptStandIns();
    NoteRecovery(true);
}

void SaveRecovery::AcceptStandIns()
{
    Preferences::Delete(StandInsPrefName);
}

SaveRecovery::Outcome SaveRecovery::Untold()
{
    return static_cast<Outcome>(Preferences::GetNumber(UntoldPrefName));
}

void SaveRecovery::Told()
{
    Preferences::Delete(UntoldPrefName);
}

}
