#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Wins from which the game behaves differently.
struct ProgresConstants
{
    static constexpr int TutorialArenaWinsNeeded = 1; // new units take a free slot by themselves
    static constexpr int HeroEffectsTurnOnWinsNeeded = 3;
    static constexpr int AutoAddingArmyTurnOfWinsNeeded = 2;
};

struct ChestProgressState
{
    int ChestProgress = 0; // chests won in the arena
    int KillerChestProgress = 0;
    int SlayerChestProgress = 0;

    BOOST_DESCRIBE_CLASS(ChestProgressState, (), (ChestProgress, KillerChestProgress, SlayerChestProgress), (), ())
};

struct ArenaProgressState
{
    bool Unlocked = true;
    int ArenaRank = 0; // 0 before the first arena, one more than the last when the ladder is climbed
    int MaxArenaReached = 0;
    float Progress = 0.0f;

    BOOST_DESCRIBE_CLASS(ArenaProgressState, (), (Unlocked, ArenaRank, MaxArenaReached, Progress), (), ())
};

struct BattleProgressState
{
    int BattlesFought = 0;
    int BattlesWon = 0;
    int BattlesLose = 0;
    int WinnStreak = 0;
    int LoseStreak = 0;
    int WinnStreakMax = 0;
    int LoseStreakMax = 0;
    int UnitsKilled = 0;
    ChestProgressState ChestProgress;
    ArenaProgressState ArenaProgres;

    BOOST_DESCRIBE_CLASS(BattleProgressState, (),
                         (BattlesFought, BattlesWon, BattlesLose, WinnStreak, LoseStreak, WinnStreakMax, LoseStreakMax,
                          UnitsKilled, ChestProgress, ArenaProgres),
                         (), ())
};

/// The player's battles, and how far he has come in the arenas.
class IBattleProgressService : public virtual Orlamet::IService
{
public:
    /// A battle or a chest was counted.
    Engine::Event<const BattleProgressState&> OnProgressChanged;

    /// What is changed in place is written at the next save point.
    virtual BattleProgressState& Progress() = 0;

    int ArenaRank() { return Progress().ArenaProgres.ArenaRank; }
    int MaxArenaReached() { return Progress().ArenaProgres.MaxArenaReached; }

    virtual void LogResult(bool win) = 0;
    virtual void LogChest() = 0;
    virtual void UnlockArena() = 0;
    /// Into the first arena, unless the player is in one.
    virtual void StartArena() = 0;
};

}
