/*
 * Answers yes or no questions about the player's battles, army, heroes, spells, chests and open
 * screens, so that guides can decide whether to show. Each condition finds the game context in the
 * scenes, takes a service from its locator and compares what that service reports with its own
 * fields or a fixed limit. No answer is kept, so two calls in a row may differ. Without a game
 * context the lookup throws instead of answering false.
 */
#include "Game/Tutorials/Guides/ShowConditions.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Details/CardDetailPanel.h"
#include "Game/Cards/Screens/Details/CardInfoPopup.h"
#include "Game/Cards/Screens/Details/HeroArmyUnitInfoPanel.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Map/State/IMapDataManager.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::ShowConditions::BattlesWonCondition);
ENGINE_TYPE(Vardun::ShowConditions::HaveScoreCondition);
ENGINE_TYPE(Vardun::ShowConditions::IsInArenaCondition);
ENGINE_TYPE(Vardun::ShowConditions::MapNotVisited);
ENGINE_TYPE(Vardun::ShowConditions::HaveAdditionalCurrencyUpgradableCardPicked);
ENGINE_TYPE(Vardun::ShowConditions::HaveARangedUnit);
ENGINE_TYPE(Vardun::ShowConditions::HaveRangedUnitInArmyCondition);
ENGINE_TYPE(Vardun::ShowConditions::HaveAUnitInArmyCondition);
ENGINE_TYPE(Vardun::ShowConditions::HaveInjuredUnit);
ENGINE_TYPE(Vardun::ShowConditions::HaveSpellCondition);
ENGINE_TYPE(Vardun::ShowConditions::HaveASpellOnHero);
ENGINE_TYPE(Vardun::ShowConditions::HaveChestCondition);
ENGINE_TYPE(Vardun::ShowConditions::HaveHeroForLevelUp);
ENGINE_TYPE(Vardun::ShowConditions::HaveUpgradableCardCondition);
ENGINE_TYPE(Vardun::ShowConditions::HaveUpgradedUnitCondition);

namespace Vardun::ShowConditions
{

namespace
{

/// Assets are given no context.
Orlamet::ILocator& Services()
{
    auto* context = Engine::Scenes::First<IVardunGameContext>();
    if (!context)
        throw std::logic_error("A guide's condition was asked while no game is running");
    return context->ServiceLocator();
}

// For services that a condition cannot do without. The chest condition goes to the locator itself,
// since it takes a missing service as a plain no.
template <class Service>
Service& The()
{
    return Orlamet::Require<Service>(Services());
}

// One ranged stack is enough, and an empty army has none. Both ranged conditions share this test
// and differ only in the army they hand over.
bool HasShooters(const UnitCardArmy& army)
{
    return std::ranges::any_of(army, [](const auto& stack) { return stack->CardTemplate().UnitType()->Ranged; });
}

}

bool BattlesWonCondition::IsConditionMet() const
{
    // An equality and no threshold: with the field at 3 it holds after the third battle and is
    // false again after the fourth, so a guide not shown in between has missed its moment.
    return The<IBattleProgressService>().Progress().BattlesFought == NumberOfBattlesWon;
}

bool HaveScoreCondition::IsConditionMet() const
{
    return The<IPlayerDetails>().Score() >= Score;
}

bool IsInArenaCondition::IsConditionMet() const
{
    // An unset Arena answers false before any service is asked. The rank must match exactly, so a
    // player who has moved on to another arena no longer meets this.
    return Arena && The<IBattleProgressService>().ArenaRank() == Arena->Id;
}

bool MapNotVisited::IsConditionMet() const
{
    // A map counts as not visited while LoadMap has nothing to give for its id. An unset Map
    // answers false, not true.
    return Map && !The<IMapDataManager>().LoadMap(Map->Id);
}

bool HaveAdditionalCurrencyUpgradableCardPicked::IsConditionMet() const
{
    const auto* popup = The<IScreenHolderLocator>().GetScreenHolder()->GetOnStack<CardInfoPopup>(true);
    if (!popup)
        return false;
    // Behind a spell, the hidden half still has the last unit.
    const HeroArmyUnitInfoPanel& unit = *popup->CardDetailPanel->UnitDetails;
    if (!unit.Owner().IsActive() || !unit.Card().Card)
        return false;
    // The currency's type decides, not its amount: one cost in a VardunCurrency among several is
    // enough. Whether the player can pay it is not asked here.
    return std::ranges::any_of(unit.Card().Card->UpgradeDetails().Resources, [](const CurrencyChange& cost) {
        return dynamic_cast<const VardunCurrency*>(cost.Currency) != nullptr;
    });
}

bool HaveARangedUnit::IsConditionMet() const
{
    return HasShooters(The<IPlayerArmy>().Army());
}

bool HaveRangedUnitInArmyCondition::IsConditionMet() const
{
    // Looks only at the units of the player's current hero, where HaveARangedUnit takes the army
    // service's whole army.
    return HasShooters(*The<IPlayerVardun>().PlayerHero()->Units);
}

bool HaveAUnitInArmyCondition::IsConditionMet() const
{
    return !The<IPlayerVardun>().PlayerHero()->Units->Army().empty();
}

bool HaveInjuredUnit::IsConditionMet() const
{
    int missing = 0;
    // Losses are added up over the stacks: 1, 0 and 2 missing make 3 and meet the condition, while
    // 1 and 1 make 2 and do not.
    for (const ArmyStackCard& entry : The<IPlayerVardun>().GetHeroCardArmy())
        missing += entry.Stack->Missing();
    return missing > 2;
}

bool HaveSpellCondition::IsConditionMet() const
{
    return !The<IPlayerSpellBook>().PlayerSpellCards().empty();
}

bool HaveChestCondition::IsConditionMet() const
{
    const auto* slots = Services().Get<IVardunChestSlotsService>();
    // Slots count from 0, so a chest in another slot does not help while this one is empty.
    return slots && slots->IsSlotFilled(0);
}

bool HaveHeroForLevelUp::IsConditionMet() const
{
    const auto& heroes = The<IPlayerVardun>().PlayerVardun();
    // The two halves may be met by different heroes. Levels 1 and 2 with one point to spend
    // between them pass; a single hero at level 3 fails the whole roster, even if another has
    // points left. With no heroes the second half would be true, but the first is false, and so is
    // the answer.
    return std::ranges::any_of(heroes, [](const auto& hero) { return hero->StatsToDistribute > 0; }) &&
           std::ranges::all_of(heroes, [](const auto& hero) { return hero->Level() < 3; });
}

bool HaveUpgradableCardCondition::IsConditionMet() const
{
    return std::ranges::any_of(The<IPlayerArmy>().GetCardArmy(),
                               [](const ArmyStackCard& entry) { return entry.Card->IsUpgradable(); });
}

bool HaveUpgradedUnitCondition::IsConditionMet() const
{
    // One card at level 2 is enough; an army wholly at level 1 does not count, nor does an empty
    // one.
    return std::ranges::any_of(The<IPlayerArmy>().GetCardArmy(),
                               [](const ArmyStackCard& entry) { return entry.Card->CurrentState().Level > 1; });
}

}
