#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Startup/Updates/GeneralSettings.h"
#include "Game/Startup/Updates/MigrationGenericPopup.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ProcessUpdateVersionCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Require(locator, m_ScreenHolderLocator, m_Owed, m_Rewards, m_Progress);
}

Engine::Task<> ProcessUpdateVersionCommand::OnExecute()
{
    const UpdateVersionSettings* settings = SettingsManager::GeneralSettings().AppUpdateSettings;
    std::optional<MigrationPopupData> message = MessageFor(m_VersionUpdate.FromVersion, *settings);
    // The chest is his at once; he sees it open after the message.
    m_Owed->Strike(m_VersionUpdate);
    if (message && message->MigrationChest)
        m_Rewards->OpenChest(*message->MigrationChest, m_Progress->MaxArenaReached(), {});
    if (message)
        co_await m_ScreenHolderLocator->GetScreenHolder()
            ->Show(MigrationGenericPopup::ID, std::move(*message))
            .WaitForHide();
    Finish();
}

std::optional<MigrationPopupData> ProcessUpdateVersionCommand::MessageFor(std::int32_t fromVersion,
                                                                          const UpdateVersionSettings& settings)
{
    const auto format = [](const Orlamet::TextReference& text) {
        return Engine::Format(text.Value(), Engine::Platform::Current().Device->Version);
    };
    // The latest of those meant for the player, the first of equals.
    const VersionUpdate* latest = nullptr;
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
