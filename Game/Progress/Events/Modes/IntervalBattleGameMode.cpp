/*
 * Runs an event cut into intervals, each with its own row of battles against generated opponents.
 * EventStart reads or creates the record, rebuilds the opponents from its seed, fits the saved
 * wins to them and then lets the clock choose the interval. StartGame plays the chosen battle or
 * the one whose turn it is, and a win updates the record and the event's progress. EventFinish
 * pays the final reward by the number of completed intervals. The opponents are not saved, so the
 * seed, score and standing in the record must be enough to make them again.
 */
#include "Game/Progress/Events/Modes/IntervalBattleGameMode.h"

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Progress/Events/EventTerms.h"
#include "Game/Progress/Events/Screens/IntervalBattleGameModePrefab.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Utilities/Random/SeedRandom.h"

namespace Vardun
{

ENGINE_TYPE(IntervalBattles);
ENGINE_TYPE(IntervalBattleId);
ENGINE_TYPE(IntervalBattleData);

void IntervalBattleGameMode::Initialize(IVardunGameContext& context)
{
    // The base comes first, as it fetches the services behind NewSeed and EnsureScore. The visual
    // must exist when this returns, because EventVisual dereferences it.
    IntervalBasedGameMode::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_ScreenHolderLocator);
    m_Battles.Initialize(context.ServiceLocator());
    m_EventVisual = std::make_unique<IntervalBattleGamePrefabVisual>(*this, Definition.EventVisualPrefab, context);
}

void IntervalBattleGameMode::EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData)
{
    IntervalBasedGameMode::EventStart(timedEvent, eventData);
    const std::optional<IntervalBattleData> saved = ReadRecord<IntervalBattleData>(eventData);
    // A new record needs just a seed here; SetupOpponents measures its score and standing.
    m_ModeData = saved ? *saved : IntervalBattleData{.Seed = NewSeed()};
    SetupOpponents();
    FitRecordToSetup();
    FollowClock();
}

void IntervalBattleGameMode::SetupOpponents()
{
    const IntervalBattleSettings& settings = *Definition.ModeSetup;
    // The environment is drawn first, then the opponents interval by interval. Changing this order
    // would give a running event other opponents after a restart.
    Orlamet::SeedRandom random(m_ModeData.Seed);
    m_Environment = settings.DrawEnvironment(random);
    if (!settings.UnitBuffs.empty())
        m_Environment->Unitbuffs = settings.UnitBuffs;

    // Needs the drawn environment, whose constraint affects the score. The result stays in the
    // record, so an army that grows during the event does not change the setup chosen below.
    EnsureScore(m_ModeData.GeneratedScore, *m_Environment);
    m_Battles.EnsureStanding(m_ModeData.Player);
    m_Setup = settings.IntervalsSetup->GetSettings(m_ModeData.GeneratedScore);
    m_Oponents.clear();
    for (const IntervalSetup& interval : m_Setup->IntervalsSetup)
        m_Oponents.push_back(m_Battles.MakeOpponents(interval.BattlesSetup, m_ModeData.Player, random, *m_Environment));
}

/// Gives a new record its shape. Of a saved one only the wins are believed, as far as there are such battles.
void IntervalBattleGameMode::FitRecordToSetup()
{
    m_ModeData.IntervalCount = static_cast<int>(m_Oponents.size());
    m_ModeData.BattleInterval = GetInterval(*m_Event, IntervalCount());
    m_ModeData.IntervalBattles.resize(m_Oponents.size());
    // Rebuilt from the wins rather than read. If wins of true, true, false meet a setup that now
    // has two battles, the third is cut off and the interval counts as completed.
    m_ModeData.CompletedIntervals.clear();
    for (int interval = 0; interval < IntervalCount(); interval++)
    {
        auto& won = m_ModeData.IntervalBattles[static_cast<std::size_t>(interval)].Battles;
        won.resize(Opponents(interval).size(), false);
        if (IsCompleted(interval))
            m_ModeData.CompletedIntervals.push_back(interval);
    }
}

// Where the player stands.

const std::vector<GeneratedOpponent>& IntervalBattleGameMode::Opponents(int interval) const
{
    return m_Oponents.at(static_cast<std::size_t>(interval));
}

std::vector<bool> IntervalBattleGameMode::GetIntervalBattleResults(int interval) const
{
    std::vector<bool> won;
    // A battle without a stored value counts as not won.
    for (const std::optional<bool> battle : m_ModeData.IntervalBattles.at(static_cast<std::size_t>(interval)).Battles)
        won.push_back(battle == true);
    return won;
}

int IntervalBattleGameMode::GetBattlesCompletedInInterval(int interval) const
{
    return static_cast<int>(std::ranges::count(GetIntervalBattleResults(interval), true));
}

bool IntervalBattleGameMode::IsWon(IntervalBattleId battle) const
{
    return GetIntervalBattleResults(battle.IntervalIndex).at(static_cast<std::size_t>(battle.BattleIndex));
}

bool IntervalBattleGameMode::IsCompleted(int interval) const
{
    // An interval without opponents counts as completed, since zero equals zero.
    return GetBattlesCompletedInInterval(interval) == std::ssize(Opponents(interval));
}

int IntervalBattleGameMode::CurrentBattle() const
{
    const std::vector<bool> won = GetIntervalBattleResults(CurrentInterval());
    // Equals the number of battles when all are won, which is no valid index.
    return static_cast<int>(std::find(won.begin(), won.end(), false) - won.begin());
}

bool IntervalBattleGameMode::IsIntervalBattleUnlocked(int interval, int battle) const
{
    const bool hasItsTurn = interval == CurrentInterval() && battle == CurrentBattle();
    // The turn is tested first: in a completed interval CurrentBattle lies past the end, and IsWon
    // would throw for it.
    return hasItsTurn || IsWon({interval, battle}) ||
           std::ranges::count(m_ModeData.UnlockedIntevals, IntervalBattleId{interval, battle}) > 0;
}

const RankReachedRewards* IntervalBattleGameMode::GetFinalReward() const
{
    const RankReachedRewards* best = nullptr;
    // The list needs no order. With ranks 1, 3 and 5 and four completed intervals, 3 is chosen.
    for (const RankReachedRewards& reward : m_Setup->Rewards)
        if (reward.Rank <= CompletedIntervalCount() && (!best || reward.Rank > best->Rank))
            best = &reward;
    return best;
}

// What he does.

Engine::Task<> IntervalBattleGameMode::UnlockBattle(int interval, int battle)
{
    const auto event = m_Event->shared_from_this(); // its time may run out while he thinks it over
    const std::vector cost{Definition.ModeSetup->IntervalUnlockCost};
    const CurrencyConfirmScreenData question{.Cost = cost,
                                             .OverrideTexts = true,
                                             .Caption = LocalizedTerms::Events::Missed_Battle,
                                             .Description = LocalizedTerms::Events::Missed_Battle_Question};
    const auto popup =
        co_await m_ScreenHolderLocator->GetScreenHolder()->Show(CurrencyConfirmPopup::ID, question).WaitForShow();
    // Checked again after the wait, because the clock may meanwhile have given this battle its
    // turn, and then it must not cost anything.
    if (!co_await popup->WaitToFinish() || event->Finished() || IsIntervalBattleUnlocked(interval, battle))
        co_return;
    if (TryToPay(cost))
        m_ModeData.UnlockedIntevals.push_back({interval, battle});
}

Engine::Task<> IntervalBattleGameMode::StartGame()
{
    // Taking the choice also clears it, so the next start falls back to the battle whose turn it
    // is.
    const IntervalBattleId chosen =
        std::exchange(m_GameSetup, std::nullopt).value_or(IntervalBattleId{CurrentInterval(), CurrentBattle()});
    // Completion is tested first, which also keeps an index past the end from reaching the
    // opponents below.
    if (IsCompleted(chosen.IntervalIndex) || !IsIntervalBattleUnlocked(chosen.IntervalIndex, chosen.BattleIndex))
        co_return;

    const GeneratedOpponent& opponent = Opponents(chosen.IntervalIndex)[static_cast<std::size_t>(chosen.BattleIndex)];
    // Must be found before NoteWin, after which the battle counts as won and would bring no chest.
    const VardunRewardChest* chest = ChestOf(chosen);
    std::optional<CombatSetup> setup = co_await m_Battles.Prepare(opponent, *m_Environment, m_Event->Id(), chest);
    if (!setup)
        co_return;

    const BattleResult result = co_await m_Battles.Fight(std::move(*setup));
    if (result.Won())
        NoteWin(chosen);
    co_await m_Battles.Conclude(result, result.Won() ? chest : nullptr);
}

const VardunRewardChest* IntervalBattleGameMode::ChestOf(IntervalBattleId battle) const
{
    // Fighting a won battle again pays nothing.
    if (IsWon(battle))
        return nullptr;
    // The rank counts wins, not positions: with one battle won, the next win brings the chest of
    // rank 2, whichever battle it is.
    return ChestForRank(m_Setup->IntervalsSetup[static_cast<std::size_t>(battle.IntervalIndex)].IntervalRewards,
                        GetBattlesCompletedInInterval(battle.IntervalIndex) + 1);
}

void IntervalBattleGameMode::NoteWin(IntervalBattleId battle)
{
    IntervalBattles& interval = m_ModeData.IntervalBattles[static_cast<std::size_t>(battle.IntervalIndex)];
    interval.Battles[static_cast<std::size_t>(battle.BattleIndex)] = true;
    // Adds the interval once, because StartGame refuses battles of a completed one. Three of six
    // completed intervals give a progress of 0.5.
    if (IsCompleted(battle.IntervalIndex))
        m_ModeData.CompletedIntervals.push_back(battle.IntervalIndex);
    m_Event->SetProgress(static_cast<float>(CompletedIntervalCount()) / static_cast<float>(IntervalCount()));
}

void IntervalBattleGameMode::EventFinish()
{
    const RankReachedRewards* reward = GetFinalReward();
    // After rank 3 is paid, another end with the same reward gives nothing, while one that reaches
    // rank 5 pays that chest too.
    if (!reward || !reward->Chest || reward->Rank <= m_ModeData.FinalRankPaid)
        return;
    m_ModeData.FinalRankPaid = reward->Rank; // a clock that is set back lets the event end once more
    m_Battles.Give(*reward->Chest);
}

void IntervalBattleGameMode::SaveData(TimedEventData& data)
{
    // Written for the record alone; after loading, FollowClock works the interval out again.
    m_ModeData.CurrentInterval = CurrentInterval();
    data.EventData = Engine::Json::Write(m_ModeData);
}

}
