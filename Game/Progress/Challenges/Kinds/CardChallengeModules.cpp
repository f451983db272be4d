/*
 * Turns changes to the player's cards and hero abilities into challenge points. A module
 * subscribes in OnStart and unsubscribes in OnFinish; in between, each message is filtered, priced
 * by the module's calculator and handed to Earn. The collecting and upgrading bases do the
 * listening, while their unit, spell and hero versions decide which cards count, using a service
 * they fetch in Initialize. That is why Initialize has to come before OnStart.
 */
#include "Game/Progress/Challenges/Kinds/CardChallengeModules.h"

#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

namespace
{

const Orlamet::MessageChannel<const CardChangeArgs&>& ChangesOf(CardType cards)
{
    if (cards == CardType::Hero)
        return ChannelId::Cards::HERO_CARD_CHANGED;
    // Any type other than Hero and Spell ends up with the unit channel.
    return cards == CardType::Spell ? ChannelId::Cards::SPELL_CARD_CHANGED : ChannelId::Cards::UNIT_CARD_CHANGED;
}

/// Judged by its plain form at level 1, on the player's side: what he owns does not change the answer.
const UnitCard* FindUnitThatMeets(const UnitConditions& condition, const IVardunUnitCardService& units, int cardId)
{
    const UnitCard* card = units.FindCard(cardId);
    // An unknown card and one that fails the condition both give null, so callers need a single
    // check.
    return card && condition.IsConditionMet(*units.CreateUnitTemplate(*card, 1), 0) ? card : nullptr;
}

}

// Collecting.

CardCollectingModule::CardCollectingModule(Calculator calculator, CardType type)
    : CalculatorChallengeModule(std::move(calculator)), m_Type(type)
{
}

void CardCollectingModule::OnStart(const CurrentChallengeData&)
{
    Messages::Subscribe(ChangesOf(m_Type), this, &CardCollectingModule::OnCardChanged);
}

void CardCollectingModule::OnFinish(const CurrentChallengeData&)
{
    // Has to name the same channel as OnStart, so m_Type must not change while the module is
    // listening.
    Messages::Unsubscribe(ChangesOf(m_Type), this, &CardCollectingModule::OnCardChanged);
}

int CardCollectingModule::GetPoints(const GameCardRarity& rarity, int count) const
{
    // The rarity is lent by address for this call only.
    return m_PointCalculator->GetPoints({.Rarity = &rarity, .Count = count});
}

void CardCollectingModule::OnCardChanged(const CardChangeArgs& change)
{
    // The channel also reports cards that were spent and changes of level alone. A CountChange of
    // 5 is priced as 5 cards; 0 or -20 earns nothing.
    if (change.CountChange <= 0)
        return;
    if (const IGameCard* card = FindCounting(change.CardId))
        Earn(GetPoints(*card->Rarity(), change.CountChange));
}

UnitCollectingModule::UnitCollectingModule(Calculator calculator, UnitConditions condition)
    : CardCollectingModule(std::move(calculator), CardType::Unit), m_Condition(std::move(condition))
{
}

void UnitCollectingModule::Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
{
    ChallengeModule::Initialize(context, pointListener);
    Orlamet::Require(context.ServiceLocator(), m_UnitService);
}

const IGameCard* UnitCollectingModule::FindCounting(int cardId) const
{
    return FindUnitThatMeets(m_Condition, *m_UnitService, cardId);
}

bool UnitCollectingModule::IsValid(const IRewardAmount& reward) const
{
    const auto* units = dynamic_cast<const UnitCardRewardAmount*>(&reward);
    // Other kinds of reward pass. Unit cards pass only if FindCounting turns them down, so a
    // reward cannot be made of the very cards that this module gives points for.
    return !units || !FindCounting(units->Card->Id());
}

SpellCollectingModule::SpellCollectingModule(Calculator calculator, SpellConditions condition)
    : CardCollectingModule(std::move(calculator), CardType::Spell), m_Condition(std::move(condition))
{
}

void SpellCollectingModule::Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
{
    ChallengeModule::Initialize(context, pointListener);
    Orlamet::Require(context.ServiceLocator(), m_SpellService);
}

const IGameCard* SpellCollectingModule::FindCounting(int cardId) const
{
    const auto spell = m_SpellService->GetHeroSpell(cardId);
    // Judged by the spell as the service returns it, not by a plain form at level 1 as units are.
    return m_Condition.IsConditionMet(*spell) ? spell->Card : nullptr;
}

bool SpellCollectingModule::IsValid(const IRewardAmount& reward) const
{
    const auto* spells = dynamic_cast<const SpellCardRewardAmount*>(&reward);
    return !spells || !FindCounting(spells->Card->Id());
}

void HeroCollectingModule::Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
{
    ChallengeModule::Initialize(context, pointListener);
    Orlamet::Require(context.ServiceLocator(), m_HeroService);
}

const IGameCard* HeroCollectingModule::FindCounting(int cardId) const
{
    const auto hero = m_HeroService->TryToGetHero(cardId);
    // Heroes have no condition to meet: each one that the service finds counts, and otherwise null
    // means no points.
    return hero ? hero->Hero() : nullptr;
}

// Improving.

CardUpgradeModule::CardUpgradeModule(Calculator calculator, CardType type)
    : CalculatorChallengeModule(std::move(calculator)), m_Type(type)
{
}

void CardUpgradeModule::OnStart(const CurrentChallengeData&)
{
    // Listens to the same channel as collecting does; the two differ in the field of the message
    // they look at.
    Messages::Subscribe(ChangesOf(m_Type), this, &CardUpgradeModule::OnCardChanged);
}

void CardUpgradeModule::OnFinish(const CurrentChallengeData&)
{
    Messages::Unsubscribe(ChangesOf(m_Type), this, &CardUpgradeModule::OnCardChanged);
}

int CardUpgradeModule::GetPoints(const GameCardRarity& rarity, int level) const
{
    return m_PointCalculator->GetPoints({.Card = m_Type, .Rarity = &rarity, .Level = level});
}

void CardUpgradeModule::OnCardChanged(const CardChangeArgs& change)
{
    // One message earns once, however many levels it reports: the points go by the level that
    // PointsOfCard reads, not by the difference.
    if (change.LevelChange > 0)
        Earn(PointsOfCard(change.CardId));
}

UnitUpgradeModule::UnitUpgradeModule(Calculator calculator, UnitConditions condition)
    : CardUpgradeModule(std::move(calculator), CardType::Unit), m_Condition(std::move(condition))
{
}

void UnitUpgradeModule::Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
{
    ChallengeModule::Initialize(context, pointListener);
    Orlamet::Require(context.ServiceLocator(), m_UnitService);
}

int UnitUpgradeModule::PointsOfCard(int cardId) const
{
    const UnitCard* card = FindUnitThatMeets(m_Condition, *m_UnitService, cardId);
    // Two states of the card are in play: level 1 decides whether it counts, its current level
    // what it is worth. A card now at level 7 is priced with 7. One that does not count gives 0,
    // which still goes to Earn.
    return card ? GetPoints(*card->Rarity(), m_UnitService->GetCardCurrentState(cardId).Level) : 0;
}

SpellUpgradeModule::SpellUpgradeModule(Calculator calculator, SpellConditions condition)
    : CardUpgradeModule(std::move(calculator), CardType::Spell), m_Condition(std::move(condition))
{
}

void SpellUpgradeModule::Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
{
    ChallengeModule::Initialize(context, pointListener);
    Orlamet::Require(context.ServiceLocator(), m_SpellService);
}

int SpellUpgradeModule::PointsOfCard(int cardId) const
{
    const auto spell = m_SpellService->GetHeroSpell(cardId);
    // Here condition and price come from the same spell object, so both see the same level.
    return m_Condition.IsConditionMet(*spell) ? GetPoints(*spell->Card->Rarity(), spell->Level()) : 0;
}

void HeroUpgradeModule::Initialize(IVardunGameContext& context, IChallengePointsChangedListener& pointListener)
{
    ChallengeModule::Initialize(context, pointListener);
    Orlamet::Require(context.ServiceLocator(), m_HeroService);
}

int HeroUpgradeModule::PointsOfCard(int cardId) const
{
    const auto hero = m_HeroService->TryToGetHero(cardId);
    // A hero's rank takes the place of the level in the calculator's input.
    return hero ? GetPoints(*hero->Rarity(), hero->Rank()) : 0;
}

void UpgradeHeroAbilityChallengeModule::OnStart(const CurrentChallengeData&)
{
    // Abilities have a channel of their own, so no card type is needed to choose one.
    Messages::Subscribe(ChannelId::Cards::HERO_ABILITY_LEVELUP, this,
                        &UpgradeHeroAbilityChallengeModule::OnAbilityUpgraded);
}

void UpgradeHeroAbilityChallengeModule::OnFinish(const CurrentChallengeData&)
{
    Messages::Unsubscribe(ChannelId::Cards::HERO_ABILITY_LEVELUP, this,
                          &UpgradeHeroAbilityChallengeModule::OnAbilityUpgraded);
}

std::span<const AbilityTierLevels> UpgradeHeroAbilityChallengeModule::AbilityUpgradePoints() const
{
    // Only a calculator that works by level has such a table; with another kind the span is empty.
    // A span owns nothing, so it should not be kept longer than this module.
    if (const auto* byLevel = dynamic_cast<const LevelHeroAbilityChallengePointCalculator*>(m_PointCalculator.get()))
        return byLevel->AbilityUpgradePoints();
    return {};
}

void UpgradeHeroAbilityChallengeModule::OnAbilityUpgraded(const HeroAbilitySetup& ability, int level)
{
    // The level comes with the message, so no service is asked, and no condition narrows down the
    // abilities.
    Earn(m_PointCalculator->GetPoints({.Ability = &ability, .Level = level}));
}

}
