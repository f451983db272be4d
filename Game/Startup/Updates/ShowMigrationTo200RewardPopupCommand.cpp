/*
 * Shows a popup with a message and a gift as long as the preferences hold a positive arena number
 * from the old records. The condition and the command read the same key, and the callback handed
 * to the gift deletes it, so that key alone decides whether the popup can come again. Message and
 * gift come from the entry in the settings whose upper limit is 140.
 */
#include "Game/Startup/Updates/ShowMigrationTo200RewardPopupCommand.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Text/Format.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Startup/Updates/GeneralSettings.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

constexpr std::string_view OldArenaKey = "Old_Battle_Progress";
constexpr int LastOldVersion = 140;

/// None when it is missing.
const VersionUpdate* UpdateFromOldVersion()
{
    // Searched from the end, so the last of several entries with the same limit is taken.
    const auto updates = SettingsManager::GeneralSettings().AppUpdateSettings->VersionUpdates | std::views::reverse;
    const auto found = std::ranges::find(updates, LastOldVersion, &VersionUpdate::LastVersionUpperLimit);
    // Points into the list held by the settings, not into the local view, so it outlives this
    // function.
    return found == updates.end() || !found->UpdateReward ? nullptr : &*found;
}

}

bool HasLostOldProgress::IsTrue()
{
    return Engine::Preferences::GetNumber(OldArenaKey) > 0;
}

void ShowMigrationTo200RewardPopupCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    m_Gift.SetContexts(locator);
}

Engine::Task<> ShowMigrationTo200RewardPopupCommand::ShowScreen()
{
    const int arena = Engine::Preferences::GetNumber(OldArenaKey);
    const VersionUpdate* update = UpdateFromOldVersion();
    // Leaving here keeps the key, so the condition still holds at a later start.
    if (!update)
    {
        Orlamet::LogOf<ShowMigrationTo200RewardPopupCommand>().Error(
            "Did not find Version Update Data for version 200");
        co_return;
    }

    const std::string message =
        Engine::Format(update->UpdateMessage.Value(), Engine::Platform::Current().Device->Version);
    co_await Screens().Show(MigrationGenericPopup::ID, {message, update->UpdateReward, arena}).WaitForHide();
    // Given only after the popup is hidden. Until the gift calls back, the key remains and the
    // player can still get what he is owed.
    co_await m_Gift.Give(Screens(), *update->UpdateReward, arena, [] { Engine::Preferences::Delete(OldArenaKey); });
}

}
