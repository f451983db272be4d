#include "Tests/Game/Players/ReferencePlayer.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Random/Random.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Healing/UnitHealingTimer.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Events/ITimedEventsSystem.h"
#include "Game/Progress/Events/Modes/TowerBattleGameMode.h"
#include "Game/Tutorials/Map/FirstMap.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

using Engine::DateTime;
using Engine::TimeSpan;
using Playing::Service;

namespace
{

constexpr int StoryFights[] = {FirstMap::Skeletons, FirstMap::Caravan, FirstMap::EdgeOfBlight, FirstMap::Guard};

double MinutesToHeal()
{
    const auto timer = Service<IPlayerArmy>().GetLatestHealingUnit(*Service<IPlayerVardun>().PlayerHero());
    return timer ? (timer->Expire() - DateTime::Now()).TotalMinutes() : 0.0;
}

bool CostHalfAStack(const PlayerResult& own)
{
    return std::ranges::any_of(own.UnitState,
                               [](const UnitCombat& stack) { return 2 * stack.Count >= stack.StartingCount; });
}

}

ReferencePlayer::ReferencePlayer(Driver& game, int seed, int battlesASitting)
    : m_Game(game), m_Seed(seed), m_BattlesASitting(battlesASitting),
      m_FirstDay(DateTime::Now().Date() + TimeSpan::FromDays(8 * seed)) // each meets other weekdays and events
{
    m_Explorer.BeforeFight = [](const BattleEnvironmentSetup& environment) { Steward::Muster(&environment); };
}

void ReferencePlayer::Start()
{
    m_Game.Start();
    m_Game.WaitUntilRunning();
    Engine::Random::Shared() = Engine::RandomSource(m_Seed * 1000 + static_cast<int>(m_Diary.size()));
    const GameCurrency& gold = *Playing::Currencies().Gold;
    m_Gold = gold.Value();
    gold.OnStateChanged.Add([this, &gold](const auto&...) {
        m_Today.GoldEarned += std::max(gold.Value() - std::exchange(m_Gold, gold.Value()), 0);
    });
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_RESULTED,
                                 [this](const BattleResult& result) { NoteBattle(result); });
    Service<ICombatEvents>().TurnStarted.Add(
        [this] { m_Story.FirstBattle = std::min(m_Story.FirstBattle, Minutes()); });
    Service<ICombatEvents>().UnitChanged.Add([this](const IUnit& unit) {
        if (unit.PlayerNumber() == 0 && Service<IBattleProgressService>().MaxArenaReached() < 2) // no Auto button yet
            m_Hands.Think();
    });
    Orlamet::Messages::Subscribe(ChannelId::REWARDS_ACQUIRED, [this](const RewardsAcquiredArgs& rewards) {
        m_ChestsOpened += rewards.Source == RewardSource::Chest ? 1 : 0;
    });
}

void ReferencePlayer::PlayFirstSitting()
{
    m_Game.SetClock(m_FirstDay + TimeSpan::FromHours(8));
    Beginning::IsSkipped = false;
    Start();
    m_Hands.Settle();
    while (Minutes() < 45.0 && Service<IMapService>().LastMapPlayed() == 1)
        FollowTheStory();
    m_Hands.GoHome();
    while (Minutes() < 45.0)
        FightInTheArena(1);
    m_Steward.StartLongChest();
    CloseDiary();
}

double ReferencePlayer::Minutes() const
{
    return (DateTime::Now() - m_FirstDay - TimeSpan::FromHours(8)).TotalMinutes();
}

/// As far as he gets on the first map; where he is too weak, he goes home to grow.
void ReferencePlayer::FollowTheStory()
{
    auto& maps = Service<IMapService>();
    const bool hasHome = !maps.GetMap(1).Data->IsActive(FirstMap::Castle);
    if (hasHome)
    {
        m_Story.CastleRepaired = std::min(m_Story.CastleRepaired, Minutes());
        m_Hands.GoHome();
        m_Steward.KeepHouse();
        m_Game.Tap("Right/Explore");
        m_Hands.Settle();
    }
    if (Hands::Top() != "MapScreen")
        return;
    const double before = Minutes();
    m_Explorer.Daring = Service<IPlayerArmy>().GetArmyScore();
    if (maps.LoadedMapId() == 1 && maps.CurrentMap()->Progress() >= 1.0f)
    {
        for (int reward = 0; reward < 3; reward++)
            maps.ClaimProgressReward(reward);
        m_Hands.Settle();
        if (Hands::Top() == "MapScreen" && m_Explorer.PassThePortal()) // a lesson may have led him away
            m_Story.PortalReached = Minutes();
    }
    else if (m_Explorer.Explore(hasHome ? 4 : 1) == 0 && Minutes() == before && hasHome)
    {
        m_Hands.GoHome();
        FightInTheArena(1);
    }
    m_Hands.Settle();
}

void ReferencePlayer::PlayDay()
{
    if (m_Diary.size() > 1)
    {
        m_Game.Quit();
        m_Game.SetClock(m_FirstDay + TimeSpan::FromDays(static_cast<double>(m_Diary.size()) - 1.0) +
                        TimeSpan::FromHours(8));
        Start();
        Sit(8);
    }
    Sit(13);
    Sit(20);
    CloseDiary();
}

void ReferencePlayer::Sit(int hour)
{
    const DateTime begin = std::max(DateTime::Now().Date() + TimeSpan::FromHours(hour), DateTime::Now());
    Engine::Frames::Pause(true);
    m_Game.SetClock(begin);
    Engine::Frames::Pause(false);
    m_Hands.GoHome();
    m_Today.LongestWaitForArmy = std::max(m_Today.LongestWaitForArmy, MinutesToHeal());
    m_ChestsOpened = 0;

    const bool isKorrimsTurn = hour == 13 && m_Diary.size() % 7 == 2;
    if (isKorrimsTurn)
        Steward::LetKorrimLead([this] { Fight(); });
    FightInTheArena(m_BattlesASitting - (isKorrimsTurn ? 1 : 0));
    RideOn();
    if (hour == 13)
        JoinAnEvent();
    if (hour == 20 && m_Diary.size() % 3 == 0)
        Delve();
    m_Steward.KeepHouse();
    m_Steward.StartLongChest();
    m_Today.SittingsWithoutChest += m_ChestsOpened == 0 ? 1 : 0;
}

void ReferencePlayer::FightInTheArena(int battles)
{
    for (; battles > 0; battles--)
    {
        m_Steward.KeepHouse();
        Fight();
    }
}

void ReferencePlayer::Fight()
{
    m_Hands.GoHome(); // a tutorial may have led him elsewhere
    m_Game.Tap("Breath/Fight");
    m_Hands.WaitUntil([] { return Hands::Top() != "BattleScreen"; }, 5.0);
    m_Hands.GoHome();
}

void ReferencePlayer::RideOn()
{
    auto& maps = Service<IMapService>();
    m_Game.Tap("Right/Explore");
    m_Hands.Settle();
    m_Explorer.Daring = 1.1f * Service<IPlayerArmy>().GetArmyScore(); // he has the better hero
    const int share = maps.CurrentMap()->Data->ProgresInteractablesCount / 6;
    const int used = m_Explorer.Explore(share);
    for (int reward = 0; reward < 3; reward++)
        maps.ClaimProgressReward(reward);
    m_Hands.Settle();
    if (used < share && Hands::Top() == "MapScreen" && maps.CurrentMap()->Progress() >= 1.0f)
        m_Explorer.PassThePortal();
    m_Hands.GoHome();
}

/// Two battles of the first one that has any left.
void ReferencePlayer::JoinAnEvent()
{
    const int goal = m_Today.OtherBattles + 2;
    for (const auto events = Service<ITimedEventsSystem>().ActiveEvents(); const auto& running : events)
        for (int before = -1; before < m_Today.OtherBattles && m_Today.OtherBattles < goal;)
        {
            before = m_Today.OtherBattles;
            auto& event = dynamic_cast<IGameEvent&>(*running);
            const auto* tower = dynamic_cast<TowerBattleGameMode*>(&event.EventGame());
            Steward::Muster(tower ? &tower->Environment() : nullptr);
            const Engine::Task<> play = event.StartGame();
            m_Hands.Settle();
            m_Explorer.Daring = std::numeric_limits<float>::max();
            while (Hands::Top() == "MapScreen" && m_Today.OtherBattles < goal && m_Explorer.Explore(1) > 0)
                ;
            m_Hands.GoHome();
        }
}

/// In the first dungeon that is open, or that he has the keys for.
void ReferencePlayer::Delve()
{
    auto& dungeons = Service<IDungeonService>();
    for (const DungeonSettings* dungeon : SettingsManager::Dungeons().AllDungeons())
        if (dungeons.GetDungeon(dungeon->Id)->State == DungeonState::Unlocked || dungeons.UnlockDungeon(dungeon->Id))
        {
            dungeons.EnterDungeon(dungeon->Id);
            m_Hands.Settle();
            m_Explorer.Daring = std::numeric_limits<float>::max();
            m_Explorer.Explore();
            return m_Hands.GoHome();
        }
}

void ReferencePlayer::NoteBattle(const BattleResult& result)
{
    const bool isArena = IsArena(result.Source.get());
    (isArena ? m_Today.ArenaBattles : m_Today.OtherBattles)++;
    (isArena ? m_Today.ArenaWins : m_Today.OtherWins) += result.Won() ? 1 : 0;
    const auto* camp = dynamic_cast<const MapSourceData*>(result.Source.get());
    if (camp && camp->MapId == 1 && !result.Won())
        m_Story.FightsLost += std::ranges::count(StoryFights, camp->InteractableId);
    if (isArena)
        m_Today.Rounds.push_back(result.BattleStats.Turns + 1);
    if (camp && camp->MapId > 1 && !Service<IMapService>().GetMap(camp->MapId).Settings->Hidden)
    {
        m_Today.MapBattles++;
        m_Today.MapWins += result.Won() ? 1 : 0;
        m_Today.CostlyMapBattles += CostHalfAStack(result.BattleStats.PlayerOneResult) ? 1 : 0;
    }
    m_Today.LongestHealing = std::max(m_Today.LongestHealing, MinutesToHeal());
}

void ReferencePlayer::CloseDiary()
{
    constexpr float Piles[] = {2.0f, 1.4f, 1.0f, 0.5f, 0.3f}; // copies of equal worth, by rarity
    PlayedDay day = std::exchange(m_Today, {});
    day.Arena = Service<IBattleProgressService>().MaxArenaReached();
    day.Trophies = Service<IPlayerDetails>().Score();
    day.ArmyPower = Service<IPlayerArmy>().GetArmyScore();
    const std::vector<ArmyStackCard> army = Service<IPlayerVardun>().GetHeroCardArmy();
    for (const ArmyStackCard& stack : army)
    {
        const GameCardDynamicStats owned = stack.Card->CurrentState();
        const int rarity = stack.Card->Rarity()->Value;
        const auto stacks = static_cast<float>(army.size());
        day.UnitTier += static_cast<float>(owned.Level + rarity - 1) / stacks;
        day.StackAsCommons += static_cast<float>(owned.Count) * Piles[0] / Piles[rarity - 1] / stacks;
    }
    for (const auto& spell : Service<IVardunSpellCardService>().GetOwnedCards())
        day.BestSpell = std::max(day.BestSpell, spell->CurrentState().Level);
    day.HeroLevel = Service<IPlayerVardun>().PlayerHero()->Level();
    day.MapRank = Service<IMapService>().GetMaxRankMapIdReached()->MapRank;
    day.IsCampaignFinished = Service<IMapService>().GetMaps().back().Progress() >= 1.0f;
    for (const DungeonSettings* dungeon : SettingsManager::Dungeons().AllDungeons())
        day.DungeonsFinished += Service<IDungeonService>().IsFinished(dungeon->Id) ? 1 : 0;
    day.GoldInHand = Playing::Currencies().Gold->Value();
    day.GoldForHealing = std::exchange(m_Hands.GoldSpentOnHealing, 0);
    day.Upgrades = std::exchange(m_Steward.Upgrades, 0);
    m_Diary.push_back(std::move(day));
}

}
