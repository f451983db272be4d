/*
 * Ties one saved session record to the life of the application: starting loads it, pausing checks
 * for a new day, and using a refill or exiting saves it.
 */
#pragma once

#include "Game/Player/Settings/IGameSessionService.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

/// Counts the player's sessions and remembers when the last one ended. Every day brings new free heals.
class GameSessionService final : public Orlamet::PersistentObjectBase<GameSession>,
                                 public IGameSessionService,
                                 public Orlamet::IInitializable<Orlamet::IGameContext>,
                                 public Orlamet::IStarteable,
                                 public Orlamet::IApplicationState
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override { Load(); }
    // The flag is ignored, so the check runs whichever way the state changes, and a game left open
    // overnight can still get its refills.
    void ApplicationPause(bool) override { RefillOnANewDay(); }
    void ApplicationFocus(bool) override {}

    // A reference to the live record: its refill count changes with later calls.
    const GameSession& Session() const override { return m_Session; }
    bool TryToUseFreeRefill() override;

    std::string Key() const override { return "Player_Session_Details"; }
    void OnLoadSuccessful(GameSession loadedData) override;
    void OnLoadUnSuccessful() override;
    std::optional<GameSession> OnSave() override { return m_Session; }

private:
    void RefillOnANewDay();
    void Refill();
    void EndSession();

    GameSession m_Session;
    // Borrowed; Initialize must set it before Load, whose callbacks read the clock.
    Orlamet::ITimeService* m_Time = nullptr;
};

}
