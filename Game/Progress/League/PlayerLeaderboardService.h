#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/League/PlayerLeaderboard.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{
class ITimer;
class ITimersManager;
class ITimeService;
}

namespace Vardun
{

class IBattleProgressService;
class IPlayerDetails;
class PlayerLeaderboardSettings;
struct IntChangeArgs;

/// The league in which the player competes, from his first arena on.
class IPlayerLeaderBoardService : public virtual Orlamet::IService
{
public:
    /// None before the first league. Its rows are new ones whenever the rivals have moved.
    virtual const PlayerLeaderboard* LeaderBoard() const = 0;
    /// Until the league ends; none when the player is in none.
    virtual Orlamet::ITimer* LeaderBoardTimer() const = 0;
    /// Of one of the player's rivals.
    virtual std::string GetRandomOpponentName() const = 0;
    /// New rivals and a new period, in the arena that the player is in.
    virtual void RegenerateLeaderBoard() = 0;
};

/// Follows the player's trophies and name into the table, lets the rivals keep up, and ends each period. A clock that
/// is set right finds the league of its time as it was.
class PlayerLeaderboardService final : public Orlamet::PersistentObjectBase<SavedLeagues>,
                                       public IPlayerLeaderBoardService,
                                       public IInitializableContext,
                                       public Orlamet::IStarteable
{
public:
    explicit PlayerLeaderboardService(const PlayerLeaderboardSettings& settings) : m_Settings(settings) {}

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

    const PlayerLeaderboard* LeaderBoard() const override { return Leaderboard ? &*Leaderboard : nullptr; }
    Orlamet::ITimer* LeaderBoardTimer() const override { return myTimer.get(); }
    std::string GetRandomOpponentName() const override;
    void RegenerateLeaderBoard() override;

    std::string Key() const override { return "Player_Leaderboard"; }
    void OnLoadSuccessful(SavedLeagues saved) override;
    void OnLoadUnSuccessful() override { RegenerateLeaderBoard(); }
    std::optional<SavedLeagues> OnSave() override;

private:
    Engine::TimeSpan PeriodOf(int rank) const;
    bool IsSound(const PlayerLeaderboard& table) const;
    bool IsOn(const PlayerLeaderboard& league, Engine::DateTime now) const;
    void TakeTimer(int rank);
    void FollowClock();
    void OpenFirstLeague();
    void OnScoreChange(const IntChangeArgs& change);
    void MovePlayer();
    void RefreshLeaderboard();
    void OnUsernameChanged();
    void EndPeriod();

    const PlayerLeaderboardSettings& m_Settings;
    IVardunGameContext* m_Context = nullptr;
    IPlayerDetails* m_Player = nullptr;
    IBattleProgressService* m_BattleProgress = nullptr;
    Orlamet::ITimersManager* m_Timers = nullptr;
    Orlamet::ITimeService* m_Time = nullptr;

    std::optional<PlayerLeaderboard> Leaderboard;
    std::vector<PlayerLeaderboard> m_Resting; // the last one, and one that a wrong clock has let begin since
    std::shared_ptr<Orlamet::ITimer> myTimer;
    int ScoreChange = 0; // since the rivals last moved
};

}
