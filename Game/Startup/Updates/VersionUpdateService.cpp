/*
 * Compares the version saved by the last run with the running one and publishes a message when
 * they differ. Loading fills the data through one of the two callbacks, and the start then decides
 * from it.
 */
#include "Game/Startup/Updates/VersionUpdateService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Game/Startup/Updates/SettingsConstants.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

void VersionUpdateService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_SessionService);
    Orlamet::Guard::ThrowIfNull(m_SessionService);
    RegisterToManagerOf(context);
}

void VersionUpdateService::OnStart()
{
    Load();
    // One of the load callbacks must have run by now, as m_Data is empty before. The first session
    // never publishes.
    if (m_Data->AppWasUpdated && m_SessionService->Session().SessionNumber > 1)
        Orlamet::Messages::Publish(ChannelId::APP_VERSION_UPDATED, {m_Data->CurrentVersion, m_Data->LastVersion});
}

void VersionUpdateService::OnLoadSuccessful(VersionInfoData loadedData)
{
    const std::int32_t running = SettingsConstants::APP_VERSION();
    m_Data = loadedData;
    // A step back counts too: with 1230 saved and 1220 running, LastVersion becomes 1230 and
    // CurrentVersion 1220.
    m_Data->AppWasUpdated = loadedData.CurrentVersion != running;
    if (m_Data->AppWasUpdated)
    {
        m_Data->LastVersion = loadedData.CurrentVersion;
        m_Data->CurrentVersion = running;
    }
}

void VersionUpdateService::OnLoadUnSuccessful()
{
    const std::int32_t running = SettingsConstants::APP_VERSION();
    // With no saved record both versions are the running one, so OnStart publishes nothing.
    m_Data = {running, running, false};
}

}

ENGINE_TYPE(Vardun::VersionInfoData);
