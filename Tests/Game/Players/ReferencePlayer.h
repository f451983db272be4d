#pragma once

#include <vector>

#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Players/Steward.h"

namespace Vardun
{

class BattleResult;

/// What a day brought, and where the player stood at its end.
struct PlayedDay
{
    int Arena = 0;
    int Trophies = 0;
    float ArmyPower = 0.0f;
    float UnitTier = 0.0f;
    float StackAsCommons = 0.0f;
    int BestSpell = 0;
    int HeroLevel = 0;
    int MapRank = 0;
    bool IsCampaignFinished = false;
    int DungeonsFinished = 0;
    int GoldInHand = 0;

    int GoldEarned = 0;
    int GoldForHealing = 0;
    int Upgrades = 0;
    int ArenaBattles = 0;
    int ArenaWins = 0;
    int OtherBattles = 0;
    int OtherWins = 0;
    int MapBattles = 0; // of them, on the campaign's maps after the first
    int MapWins = 0;
    int CostlyMapBattles = 0; // some stack lost half of its soldiers, or more
    std::vector<int> Rounds;  // of each arena battle
    int SittingsWithoutChest = 0;
    double LongestWaitForArmy = 0.0; // at the beginning of a sitting, in minutes
    double LongestHealing = 0.0;     // after a battle, in minutes
};

/// How the first map went, in minutes from the first start.
struct PlayedStory
{
    static constexpr double Never = 999.0;

    double FirstBattle = Never;
    double CastleRepaired = Never;
    double PortalReached = Never;
    std::ptrdiff_t FightsLost = 0;
};

/// The player by whom the game's pace is measured: after a long first sitting he plays three a day, each with a few
/// arena battles, a sixth of a map where he is strong enough, his chests and his quests; each day two battles of an
/// event, and a dungeon every third.
class ReferencePlayer
{
public:
    ReferencePlayer(Driver& game, int seed, int battlesASitting = 4);

    /// From a fresh profile. It is the first entry of the diary.
    void PlayFirstSitting();
    /// The rest of the first day, and after that a whole one.
    void PlayDay();

    const std::vector<PlayedDay>& Diary() const { return m_Diary; }
    const PlayedStory& Story() const { return m_Story; }

private:
    /// Starts the game, and lets the diary hear what happens in it.
    void Start();
    double Minutes() const;
    void FollowTheStory();
    void Sit(int hour);
    void FightInTheArena(int battles);
    void Fight();
    void RideOn();
    void JoinAnEvent();
    void Delve();

    void NoteBattle(const BattleResult& result);
    void CloseDiary();

    Driver& m_Game;
    Hands m_Hands{m_Game};
    Steward m_Steward{m_Hands};
    Explorer m_Explorer{m_Hands};
    const int m_Seed;
    const int m_BattlesASitting;
    Engine::DateTime m_FirstDay;
    int m_Gold = 0;
    int m_ChestsOpened = 0;
    PlayedStory m_Story;
    PlayedDay m_Today;
    std::vector<PlayedDay> m_Diary;
};

}
