/*
 * Keeps the player's battle record: corrects it after loading, counts battles and chests, and
 * opens the arena. The counting methods change m_Progress, save it and then raise
 * OnProgressChanged, so listeners hear of it after the save call. Initialize must come before
 * loading, since the correction reads the rank table.
 */
#include "Game/Progress/Arena/BattleProgressService.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Packages/Messages/Messages.h"

ENGINE_TYPE(Vardun::ChestProgressState);
ENGINE_TYPE(Vardun::ArenaProgressState);
ENGINE_TYPE(Vardun::BattleProgressState);

namespace Vardun
{

namespace
{

void CountOneMore(int& counter)
{
    // Stops at the largest int instead of overflowing.
    counter = Engine::SaturatedAdd(counter, 1);
}

void ExtendStreak(int& streak, int& longest)
{
    CountOneMore(streak);
    // A streak that grows from 4 to 5 lifts a longest of 4 to 5, while one of 2 leaves it at 4.
    longest = std::max(longest, streak);
}

}

void BattleProgressService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_Configuration);
    Orlamet::Guard::ThrowIfNull(m_Configuration);
    RegisterToManagerOf(context);
}

void BattleProgressService::OnLoadSuccessful(BattleProgressState record)
{
    m_Progress = record;
    ArenaProgressState& arena = m_Progress.ArenaProgres;
    // One past the last rank stands for a climbed ladder: with a last rank of 10, a stored 15
    // becomes 11.
    const int pastTheLast = m_Configuration->ArenaConfig()->RankConfiguration->LastArena().Rank + 1;
    arena.ArenaRank = std::clamp(arena.ArenaRank, 0, pastTheLast);
    // The lower bound is the rank corrected above, so the order matters: rank 5 with a stored
    // maximum of 3 gives 5.
    arena.MaxArenaReached = std::clamp(arena.MaxArenaReached, arena.ArenaRank, pastTheLast);
    m_Progress.BattlesWon = std::max(m_Progress.BattlesWon, 0);
    m_Progress.ChestProgress.ChestProgress = std::max(m_Progress.ChestProgress.ChestProgress, 0);
    OnProgressLoaded(m_Progress);
}

void BattleProgressService::LogResult(bool win)
{
    if (win)
    {
        CountOneMore(m_Progress.BattlesWon);
        ExtendStreak(m_Progress.WinnStreak, m_Progress.WinnStreakMax);
        // Only the running streak ends; LoseStreakMax keeps its length.
        m_Progress.LoseStreak = 0;
    }
    else
    {
        CountOneMore(m_Progress.BattlesLose);
        ExtendStreak(m_Progress.LoseStreak, m_Progress.LoseStreakMax);
        m_Progress.WinnStreak = 0;
    }
    CountOneMore(m_Progress.BattlesFought);
    Save();
    OnProgressChanged(m_Progress);
}

void BattleProgressService::LogChest()
{
    CountOneMore(m_Progress.ChestProgress.ChestProgress);
    Save();
    OnProgressChanged(m_Progress);
}

void BattleProgressService::UnlockArena()
{
    m_Progress.ArenaProgres.Unlocked = true;
    Save();
    Orlamet::Messages::Publish(ChannelId::ARENA_UNLOCKED);
}

void BattleProgressService::StartArena()
{
    ArenaProgressState& arena = m_Progress.ArenaProgres;
    // Lifts 0 to 1 but leaves a player at rank 4 where he is, so a repeated call does not set him
    // back.
    arena.ArenaRank = std::max(arena.ArenaRank, 1);
    arena.MaxArenaReached = std::max(arena.MaxArenaReached, 1);
    Save();
}

}
