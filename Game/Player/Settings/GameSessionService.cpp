#include "Game/Player/Settings/GameSessionService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(GameSession);

void GameSessionService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_Time);
    Orlamet::Guard::ThrowIfNull(m_Time);
    RegisterToManagerOf(context);
    Orlamet::Messages::Subscribe(ChannelId::APPLICATION_EXIT, this, &GameSessionService::EndSession);
}

void GameSessionService::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::APPLICATION_EXIT, this, &GameSessionService::EndSession);
}

void GameSessionService::OnLoadSuccessful(GameSession loadedData)
{
    m_Session = loadedData;
    m_Session.SessionNumber++;
    if (m_Time->Now().Date() > m_Session.LastRefill.Value().Date())
        Refill();
}

void GameSessionService::OnLoadUnSuccessful()
{
    m_Session = {};
    Refill();
}

void GameSessionService::Refill()
{
    m_Session.FreeRefils = GameSession::FreeRefillsPerSession;
    m_Session.LastRefill = Engine::DateTime::Now();
}

void GameSessionService::EndSession()
{
    m_Session.LastRefill = std::min(m_Session.LastRefill.Value(), m_Time->Now()); // the clock may have been set back
    m_Session.LastSessionEnded = Engine::DateTime::Now();
    Save();
}

}
