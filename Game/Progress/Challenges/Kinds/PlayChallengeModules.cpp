/*
 * Carries deeds of play from the game's messages to points. OnStart puts a handler on a channel,
 * or on each currency, and OnFinish takes the same one off. In between, a handler first checks
 * that the deed belongs to this challenge, then asks the calculator for its worth through
 * GetPoints and passes that to Earn. Earn needs the listener set by Initialize, so that has to
 * come before OnStart.
 */
#include "Game/Progress/Challenges/Kinds/PlayChallengeModules.h"

#include "Engine/Numbers/Saturation.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Setup/BattleSourceData.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

using Orlamet::Messages;

void FightArenaChallengeModule::OnStart(const CurrentChallengeData&)
{
    // Channel, object and method together name the subscription, so OnFinish has to repeat all
    // three exactly.
    Messages::Subscribe(ChannelId::Combat::BATTLE_RESULTED, this, &FightArenaChallengeModule::OnBattleResulted);
}

void FightArenaChallengeModule::OnFinish(const CurrentChallengeData&)
{
    // Without this the module would go on earning from battles after its run has ended.
    Messages::Unsubscribe(ChannelId::Combat::BATTLE_RESULTED, this, &FightArenaChallengeModule::OnBattleResulted);
}

void FightArenaChallengeModule::OnBattleResulted(const BattleResult& result)
{
    // The kind of source tells an arena battle from others. The cast gives null for another kind,
    // and also when there is no source, so neither earns. A defeat passes too, and reaches the
    // calculator with Win as false.
    if (dynamic_cast<const ArenaSourceData*>(result.Source.get()))
        Earn(GetPoints(result.Won(), result.BattleStats.Rank));
}

OpenChestsChallengeModule::OpenChestsChallengeModule(std::vector<const VardunRewardChest*> chests,
                                                     Calculator calculator)
    : CalculatorChallengeModule(std::move(calculator)), m_Chests(std::move(chests))
{
}

void OpenChestsChallengeModule::OnStart(const CurrentChallengeData&)
{
    Messages::Subscribe(ChannelId::CHEST_OPENED, this, &OpenChestsChallengeModule::OnChestOpened);
}

void OpenChestsChallengeModule::OnFinish(const CurrentChallengeData&)
{
    Messages::Unsubscribe(ChannelId::CHEST_OPENED, this, &OpenChestsChallengeModule::OnChestOpened);
}

void OpenChestsChallengeModule::OnChestOpened(const RewardChest& chest)
{
    // Compares ids rather than addresses, because the opened chest need not be the very object in
    // the list. The count is only tested against 0, so with ids 4, 9 and 9 listed, opening chest 9
    // still earns once.
    if (std::ranges::count(m_Chests, chest.Id, &VardunRewardChest::Id) > 0)
        Earn(GetPoints(chest));
}

CurrencyObtainedChallengeModule::CurrencyObtainedChallengeModule(std::vector<const GameCurrency*> currencies,
                                                                 bool forSpending, Calculator calculator)
    : CalculatorChallengeModule(std::move(calculator)), m_Currencies(std::move(currencies)), m_ForSpending(forSpending)
{
}

void CurrencyObtainedChallengeModule::OnStart(const CurrentChallengeData&)
{
    // Currencies have no common channel here: each one reports its own balance, so the handler
    // goes on every currency in the list.
    for (const GameCurrency* currency : m_Currencies)
        currency->OnStateChanged.Add(this, &CurrencyObtainedChallengeModule::OnBalanceChanged);
}

void CurrencyObtainedChallengeModule::OnFinish(const CurrentChallengeData&)
{
    // Walks the same list as OnStart, which works because m_Currencies does not change after
    // construction.
    for (const GameCurrency* currency : m_Currencies)
        currency->OnStateChanged.Remove(this, &CurrencyObtainedChallengeModule::OnBalanceChanged);
}

int CurrencyObtainedChallengeModule::GetPoints(const GameCurrency& currency, int change) const
{
    // Count is the size of the change and is positive for spending too, so a calculator need not
    // know the direction.
    return m_PointCalculator->GetPoints({.Currency = &currency, .Count = change});
}

void CurrencyObtainedChallengeModule::OnBalanceChanged(const Orlamet::ValueStateScriptableObject<int>& currency,
                                                       const Orlamet::ValueChange<int>& balance)
{
    // Turned so that a change of the wanted kind is positive. From 500 to 380 gives 120 when
    // spending counts and -120 when gains count. The subtraction saturates, since the difference
    // of two extreme balances may not fit in an int.
    const int change = m_ForSpending ? Engine::SaturatedSubtract(balance.From, balance.To)
                                     : Engine::SaturatedSubtract(balance.To, balance.From);
    // Drops changes in the other direction, and those of 0, before the calculator is asked. The
    // cast down holds because OnStart adds this handler to GameCurrency objects alone; adding it
    // to another int state would break it.
    if (change > 0)
        Earn(GetPoints(static_cast<const GameCurrency&>(currency), change));
}

DungeonFinishedChallengeModule::DungeonFinishedChallengeModule(std::vector<DungeonClass> classes, Calculator calculator)
    : CalculatorChallengeModule(std::move(calculator)), m_Classes(std::move(classes))
{
}

void DungeonFinishedChallengeModule::OnStart(const CurrentChallengeData&)
{
    Messages::Subscribe(ChannelId::Dungeons::DUNGEON_FINISHED, this,
                        &DungeonFinishedChallengeModule::OnDungeonFinished);
}

void DungeonFinishedChallengeModule::OnFinish(const CurrentChallengeData&)
{
    Messages::Unsubscribe(ChannelId::Dungeons::DUNGEON_FINISHED, this,
                          &DungeonFinishedChallengeModule::OnDungeonFinished);
}

// The dungeon's id is left unnamed because only the class decides.
void DungeonFinishedChallengeModule::OnDungeonFinished(int, DungeonClass dungeonClass)
{
    // A membership test: a class listed twice earns once, and an empty list lets no dungeon
    // through.
    if (std::ranges::count(m_Classes, dungeonClass) > 0)
        Earn(GetPoints(dungeonClass));
}

PickMapInteractablesChallengeModule::PickMapInteractablesChallengeModule(std::vector<int> mapIds,
                                                                         Orlamet::LocalizedTermId mapsName,
                                                                         Calculator calculator)
    : CalculatorChallengeModule(std::move(calculator)), m_MapIds(std::move(mapIds)), m_MapsName(std::move(mapsName))
{
}

void PickMapInteractablesChallengeModule::OnStart(const CurrentChallengeData&)
{
    Messages::Subscribe(ChannelId::Map::MAP_OBJECT_EXHAUSTED, this,
                        &PickMapInteractablesChallengeModule::OnObjectExhausted);
}

void PickMapInteractablesChallengeModule::OnFinish(const CurrentChallengeData&)
{
    Messages::Unsubscribe(ChannelId::Map::MAP_OBJECT_EXHAUSTED, this,
                          &PickMapInteractablesChallengeModule::OnObjectExhausted);
}

int PickMapInteractablesChallengeModule::GetPoints(MapInetractableType objectType,
                                                   std::optional<InteractableBuildingType> buildingType) const
{
    // An absent building type is passed on as it is, so the calculator decides what that means for
    // the price.
    return m_PointCalculator->GetPoints({.ObjectType = objectType, .BuildingType = buildingType});
}

// The second number, the object's id, is not used: two objects of one type on the same map are
// worth the same.
void PickMapInteractablesChallengeModule::OnObjectExhausted(int mapId, int, MapInetractableType objectType,
                                                            std::optional<InteractableBuildingType> buildingType)
{
    // The map is checked here and the type of object is left to the calculator. With maps 3 and 8
    // listed, an object on map 5 is never priced.
    if (std::ranges::count(m_MapIds, mapId) > 0)
        Earn(GetPoints(objectType, buildingType));
}

}
