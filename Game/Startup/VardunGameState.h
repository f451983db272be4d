#pragma once

#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class IBattleProgressService;
class ITutorialManager;

/// Made and driven by the game context.
class VardunGameState final : public IVardunGameState
{
public:
    explicit VardunGameState(IVardunGameContext& context) : m_Context(context) {}

    void SetDebug(bool debug) { m_Debug = debug; }
    /// Finds those who want to hear of pauses.
    void Initialised();
    void Start();
    /// A pause during the start leaves the start alone: the game runs when that is over.
    void OnPause(bool pauseStatus);

    bool GameRunning() const override { return m_GameRunning; }
    bool Debug() const override { return m_Debug; }
    bool GameInitialised() const override { return m_GameInitialised; }

    bool AutoFightEnabled() const override { return m_Debug || MaxArenaReached() > 1; }
    bool FightSpeedupEnabled() const override { return KnowsBattles(); }
    bool PassEnabled() const override { return KnowsBattles(); }
    bool SkipEnabled() const override { return KnowsBattles(); }
    bool TrophyEnabled() const override { return MaxArenaReached() > 0; }
    bool KillerChestEnabled() const override { return MaxArenaReached() > 0; }
    bool SlayerChestEnabled() const override { return MaxArenaReached() > 2; }
    bool QuestsEnabled() const override { return MaxArenaReached() > 0; }
    bool NavigationUnlocked(GameNavigation navigator) const override;
    /// The player has done the first tutorials.
    bool CastleUnlocked() const;

private:
    int MaxArenaReached() const;
    bool KnowsBattles() const { return m_Debug || CastleUnlocked() || MaxArenaReached() > 0; }

    IVardunGameContext& m_Context;
    ITutorialManager* m_TutorialData = nullptr;
    IBattleProgressService* m_BattleProgress = nullptr;
    std::vector<Orlamet::IApplicationState*> m_StateListeners;
    bool m_GameRunning = false;
    bool m_GameInitialised = false;
    bool m_HasStarted = false;
    bool m_Debug = false;
};

}
