#include "Game/Startup/Updates/ProcessUpdateVersionCommand.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Startup/Updates/GeneralSettings.h"
#include "Game/Startup/Updates/MigrationGenericPopup.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

void ProcessUpdateVersionCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    locator.Get(m_ScreenHolderLocator);
    locator.Get(m_Owed);
    Orlamet::Guard::ThrowIfNull(m_ScreenHolderLocator);
    Orlamet::Guard::ThrowIfNull(m_Owed);
}

Engine::Task<> ProcessUpdateVersionCommand::OnExecute()
{
    const UpdateVersionSettings* settings = SettingsManager::GeneralSettings().AppUpdateSettings;
    m_Owed->Strike(m_VersionUpdate);
    if (auto message = MessageFor(m_VersionUpdate.FromVersion, *settings))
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
