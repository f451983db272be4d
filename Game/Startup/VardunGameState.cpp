/*
 * Keeps the flags of the start and of pauses, and tells from tutorial and arena progress which
 * features are open. Initialised must come before questions about progress, because it finds the
 * two services that answer them.
 */
#include "Game/Startup/VardunGameState.h"

#include "Game/Core/ITutorialManager.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

void VardunGameState::Initialised()
{
    m_GameInitialised = true;
    m_Context.ServiceLocator().Get(m_TutorialData);
    m_Context.ServiceLocator().Get(m_BattleProgress);
    Orlamet::Guard::ThrowIfNull(m_TutorialData);
    Orlamet::Guard::ThrowIfNull(m_BattleProgress);
    // Gathered once: a pause before this reaches no listener, and listeners registered later are
    // not told.
    m_StateListeners = m_Context.GeneralLocator().GetAll<Orlamet::IApplicationState>();
}

void VardunGameState::Start()
{
    m_HasStarted = true;
    m_GameRunning = true;
}

void VardunGameState::OnPause(bool pauseStatus)
{
    // Coming back before Start leaves the game not running, as m_HasStarted is still false.
    m_GameRunning = !pauseStatus && m_HasStarted;
    for (Orlamet::IApplicationState* listener : m_StateListeners)
        listener->ApplicationPause(pauseStatus);
}

bool VardunGameState::NavigationUnlocked(GameNavigation navigator) const
{
    // Trophies depend on the arena alone; any other target waits for the entry tutorial.
    return navigator == GameNavigation::Trophy ? TrophyEnabled() : CastleUnlocked();
}

bool VardunGameState::CastleUnlocked() const
{
    return m_TutorialData->EntryTutorialCompleted();
}

int VardunGameState::MaxArenaReached() const
{
    return m_BattleProgress->Progress().ArenaProgres.MaxArenaReached;
}

}
