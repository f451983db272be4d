/*
 * Counts sessions, grants free refills by calendar day and notes when a session ended. Loading
 * either raises the stored session number or begins a fresh record. A new day is looked for on
 * loading, on a pause event and before a refill is used.
 */
#include "Game/Player/Settings/GameSessionService.h"

#include "Engine/Numbers/Saturation.h"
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
    // A negative stored number counts as 0, so -5 becomes 1.
    m_Session.SessionNumber = Engine::SaturatedAdd(std::max(m_Session.SessionNumber, 0), 1);
    m_Session.FreeRefils = std::clamp(m_Session.FreeRefils, 0, GameSession::FreeRefillsPerSession);
    RefillOnANewDay();
}

void GameSessionService::RefillOnANewDay()
{
    m_Session.LastRefill = std::min(m_Session.LastRefill.Value(), m_Time->Now()); // the clock may have been set back
    // Dates are compared, not hours: a refill at 23:59 is followed by another at 00:01. Without
    // the step above, a date in the future would hold refills back until it had passed.
    if (m_Time->Now().Date() > m_Session.LastRefill.Value().Date())
        Refill();
}

bool GameSessionService::TryToUseFreeRefill()
{
    RefillOnANewDay();
    if (m_Session.FreeRefils < 1)
        return false;
    m_Session.FreeRefils--;
    Save();
    return true;
}

void GameSessionService::OnLoadUnSuccessful()
{
    m_Session = {};
    Refill();
}

void GameSessionService::Refill()
{
    m_Session.FreeRefils = GameSession::FreeRefillsPerSession;
    m_Session.LastRefill = m_Time->Now();
}

void GameSessionService::EndSession()
{
    m_Session.LastSessionEnded = m_Time->Now();
    // Unlike LastSessionEnded, this never moves backwards.
    m_Session.LatestEnd = std::max(m_Session.LatestEnd.Value(), m_Time->Now());
    Save();
}

}
