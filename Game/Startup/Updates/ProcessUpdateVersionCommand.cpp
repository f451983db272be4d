/*
 * Shows a player who comes from an older version one message at most, gives him the chest that
 * goes with it, and has the update struck from what is owed. OnSetContexts must come first, as
 * ShowScreen uses the services and the gift it sets up. MessageFor chooses text and chest without
 * touching the command's state.
 */
#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/Updates/GeneralSettings.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ProcessUpdateVersionCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    ShowScreenCommand::OnSetContexts(locator);
    Require(locator, m_Owed, m_Progress);
    m_Gift.SetContexts(locator);
}

Engine::Task<> ProcessUpdateVersionCommand::ShowScreen()
{
    const UpdateVersionSettings* settings = SettingsManager::GeneralSettings().AppUpdateSettings;
    const std::optional<MigrationPopupData> message = MessageFor(m_VersionUpdate.FromVersion, *settings);
    if (message)
        co_await Screens().Show(MigrationGenericPopup::ID, *message).WaitForHide();
    // Passed to Give when there is a chest and called directly otherwise, so an update without a
    // message is struck too.
    const auto strike = [this] { m_Owed->Strike(m_VersionUpdate); };
    if (message && message->MigrationChest)
        co_await m_Gift.Give(Screens(), *message->MigrationChest, m_Progress->MaxArenaReached(), strike);
    else
        strike();
}

std::optional<MigrationPopupData> ProcessUpdateVersionCommand::MessageFor(std::int32_t fromVersion,
                                                                          const UpdateVersionSettings& settings)
{
    const auto format = [](const Orlamet::TextReference& text) {
        return Engine::Format(text.Value(), Engine::Platform::Current().Device->Version);
    };
    // The latest of those meant for the player, the first of equals.
    const VersionUpdate* latest = nullptr;
    // With limits 4, 7 and 9 and a player from version 6, the 4 is passed over and the 9 wins over
    // the 7: he gets one message, not one for each update he skipped.
    for (const VersionUpdate& update : settings.VersionUpdates)
        if (update.LastVersionUpperLimit >= fromVersion &&
            (!latest || update.LastVersionUpperLimit > latest->LastVersionUpperLimit))
            latest = &update;
    if (latest)
        return MigrationPopupData{format(latest->UpdateMessage), latest->UpdateReward};
    if (settings.ShowDefault)
        return MigrationPopupData{format(settings.DefaultUpdateMessage)};
    return {};
}

}
