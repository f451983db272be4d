/*
 * Runs the popup in which the player prepares for a battle. OnSetupBeforeShow fills it through the
 * chain of With methods, and the listeners then write each change of hero or unit straight to the
 * roster and mark the new cards by the battle's rules. FightClick lets him go when WhyNotFight
 * finds nothing against it. WaitForFinished watches the two flags that FightClick and the clean-up
 * set, and so turns the clicks into one answer.
 */
#include "Game/Battle/Screens/Road/PreFightPopup.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Screens/Road/ArmyHealingPanel.h"
#include "Game/Battle/Screens/Road/HeroFactionRules.h"
#include "Game/Battle/Screens/Road/HeroSelector.h"
#include "Game/Battle/Screens/Road/RoadTerms.h"
#include "Game/Battle/Screens/Road/UnitCardSelector.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Stacks/ArmyPanel.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Game/Economy/Rewards/Battle/RewardsSetupCollection.h"
#include "Game/Economy/Rewards/Views/RewardPanels.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Vardun
{

ENGINE_TYPE(PreFightPopup);

// One list serves both Initialize and DeInitialize, so whatever is added here is also removed
// again. Filled and empty slots share one click handler.
template <class Visitor>
void PreFightPopup::VisitEvents(Visitor visit)
{
    visit(HeroArmy->OnSlotFilled, &PreFightPopup::UnitSlotFilled);
    visit(HeroArmy->OnEmptied, &PreFightPopup::UnitSlotEmtied);
    visit(HeroArmy->OnSlotClick, &PreFightPopup::SlotClicked);
    visit(HeroArmy->OnEmptySlotClick, &PreFightPopup::SlotClicked);
    visit(HeroHeader->OnCardClick, &PreFightPopup::HeroClick);
    visit(HeroSelector->OnCardClick, &PreFightPopup::ChangeHero);
    visit(ArmyHealing->OnArmyHealed, &PreFightPopup::HandleArmyHealed);
}

void PreFightPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_TooltipService, m_PlayerVardun, m_PlayerArmy, m_Configuration);
    HeroArmy->Initialize(context);
    UnitSelector->Initialize(context);
    // The selector finds the roster here, without which ShowSelector could not list the heroes.
    HeroSelector->Initialize(context);
    VisitEvents([this](auto& event, auto listener) { event.Add(this, listener); });
}

void PreFightPopup::DeInitialize()
{
    VisitEvents([this](auto& event, auto listener) { event.Remove(this, listener); });
}

void PreFightPopup::SwitchedOff()
{
    if (UnitSelector && HeroSelector)
    {
        // A selector left open would otherwise still be open when the popup comes back.
        UnitSelector->Hide();
        HeroSelector->Hide();
    }
}

// What it shows.

Engine::Task<> PreFightPopup::OnSetupBeforeShow(PreFightScreenData data)
{
    // The order counts: WithBattleSetup marks the cards that WithPlayer and WithOpponent have laid
    // out, and reads the leader from m_Player. Opponent and BattleSetup are dereferenced and must
    // be set; Rewards may be null.
    WithPlayer(std::move(data.Player))
        .WithOpponent(*data.Opponent, data.ShowArmy)
        .WithCaption(data.Caption)
        .WithBattleSetup(*data.BattleSetup)
        .WithRewards(data.Rewards.get());
    // Must be raised before WaitForFinished is called, which would otherwise end at once.
    m_WaitForPlayer = true;
    return {};
}

PreFightPopup& PreFightPopup::WithPlayer(std::shared_ptr<IPlayerSetup> player)
{
    m_Player = std::move(player);
    // The popup may have been used before, and an old yes must not answer for this battle.
    m_GoToFight = false;
    // Header and army come from the roster, not from the setup passed in, so ChangeHero updates
    // the roster before it calls this.
    HeroHeader->SetHeroCard(m_PlayerVardun->PlayerHero());
    FillArmy();
    return *this;
}

PreFightPopup& PreFightPopup::WithOpponent(const IPlayerSetup& opponent, bool showArmy)
{
    // A cast to a reference: an opponent led by another kind of hero throws std::bad_cast.
    const auto& hero = dynamic_cast<const CardsPlayerHero&>(opponent.Player().PlayerHero());
    const bool hasHero = hero.Id() != 0;
    OpponentPanel->SetActive(true);
    OpponentHeader->Owner().SetActive(hasHero);
    m_Leaderless->SetActive(!hasHero);
    if (hasHero)
        OpponentHeader->SetHeroCard(CardsPlayerHero::Create(hero));
    // Done even if the army stays hidden, so that no units of an earlier opponent remain.
    OpponentArmy->Clear();
    if (showArmy)
        OpponentArmy->Create(opponent.GetArmy());
    OpponentArmy->Owner().SetActive(showArmy);
    HiddenArmyOverlay->SetActive(!showArmy);
    return *this;
}

PreFightPopup& PreFightPopup::WithCaption(const std::string& caption)
{
    Caption->SetText(caption);
    return *this;
}

PreFightPopup& PreFightPopup::WithBattleSetup(const BattleEnvironmentSetup& environment)
{
    // Stored first, since the marking of both armies below reads it. The shared pointers keep the
    // rules alive while the popup uses them.
    m_CombatModifications = environment.GetModificators();
    m_Rules->Create(m_CombatModifications); // or a barred unit would be grey for no reason that he can read
    ModificatorsRefresh();
    // Side 1 is the opponent; the player's own cards are asked about as side 0.
    for (const auto& display : OpponentArmy->Instances())
        for (const ICombatModification* rule : ModificatorsOf(*display->Stack()->UnitTemplate(), 1))
            display->AddCombatModificator(*rule);
    // A battle without faction rules gets empty ones, which also wipes those of the battle before.
    m_HeroFactionModifiers = environment.HeroFactionModifiers.value_or(HeroFactionModifiers());
    SetHeroFactionModifications();
    return *this;
}

PreFightPopup& PreFightPopup::WithRewards(const RewardsSetupCollection* rewards)
{
    // Cleared before the null check, so a battle without rewards does not show the last ones.
    BattleRewards->Clear();
    m_RewardsPlate->SetActive(rewards && !rewards->IsEmpty());
    if (rewards)
        rewards->FillRewardsTarget(*BattleRewards);
    return *this;
}

void PreFightPopup::FillArmy()
{
    const HeroConfigurations& tables = *m_Configuration->HeroConfig();
    HeroArmy->Init(m_PlayerVardun->HeroUnitSlots(), [&](int index) { return tables.GetUnitSlotUnlockRank(index); });
    HeroArmy->Clear();

    const std::map<int, int>& positions = m_PlayerVardun->PlayerHero()->StackPositions();
    std::vector<ArmyStackCard> army = m_PlayerVardun->GetHeroCardArmy();
    // Cards with a saved position go first, or a card without one could take a slot that is meant
    // for another. With cards 5, 7, 9 and positions for 7 and 9, the order becomes 7, 9, 5, and 5
    // gets a slot that is still free. Being stable, it keeps the roster's order within both
    // groups.
    std::ranges::stable_partition(army, [&](const ArmyStackCard& entry) { return positions.contains(entry.Id); });
    // A card for which no slot is found is passed over; it stays in the roster.
    for (const ArmyStackCard& entry : army)
        if (auto* slot =
                positions.contains(entry.Id) ? HeroArmy->GetSlot(positions.at(entry.Id)) : HeroArmy->GetFreeSlot())
        {
            slot->SetCard(entry);
            SetupUnitHealing(*slot);
        }
}

// The slot must be filled, as the timer is looked up by the stack of its card.
void PreFightPopup::SetupUnitHealing(const HeroArmyCardSlot& slot) const
{
    slot.CardFill->SetHealingTimer(m_PlayerArmy->GetUnitHealing(*slot.FilledCard().Stack));
}

// The rules of the battle.

void PreFightPopup::ModificatorsRefresh() const
{
    // Empty slots have no card to mark.
    for (const auto& slot : HeroArmy->Slots)
        if (slot->Filled)
            ApplyModificators(*slot->CardFill);
}

// Adds rules but takes none away, so it belongs after a card has been set: FillArmy comes before
// each ModificatorsRefresh. The grey is set either way and so also lifted.
void PreFightPopup::ApplyModificators(UnitStackCardPrefab& card) const
{
    const IUnitTemplate& unit = card.StackCard().Stack->CardTemplate();
    for (const ICombatModification* rule : ModificatorsOf(unit, 0))
        card.AddCombatModificator(*rule);
    card.SetDisabled(IsBarred(unit));
}

// The pointers belong to m_CombatModifications and hold until that is replaced.
std::vector<const ICombatModification*> PreFightPopup::ModificatorsOf(const IUnitTemplate& unit, int playerNumber) const
{
    std::vector<const ICombatModification*> rules;
    for (const auto& rule : m_CombatModifications)
    {
        // Rules without a unit condition give null here and reach no card; they appear in the list
        // of the battle's rules alone.
        const auto* condition = dynamic_cast<const IPlayerUnitTemplateCondition*>(rule.get());
        // Constraints are left off the opponent's cards, since WhyNotFight holds them against the
        // player's army alone. The cast of a null condition simply gives null.
        const bool barsOthers = playerNumber != 0 && dynamic_cast<const UnitTemplateConstrain*>(condition);
        if (condition && !barsOthers && condition->IsConditionMet(unit, playerNumber))
            rules.push_back(rule.get());
    }
    return rules;
}

bool PreFightPopup::IsBarred(const IUnitTemplate& unit) const
{
    return std::ranges::any_of(m_CombatModifications, [&](const auto& rule) {
        // For a constraint, a condition that is met means that the unit is barred, and one such
        // rule is enough.
        const auto* constrain = dynamic_cast<const UnitTemplateConstrain*>(rule.get());
        return constrain && constrain->IsConditionMet(unit);
    });
}

void PreFightPopup::SetHeroFactionModifications() const
{
    ShowHeroFactionRules(m_Player->Player().PlayerHero(), m_HeroFactionModifiers, HeroCombatModifiersPanel.Get(),
                         HeroIcon.Get());
}

std::string PreFightPopup::WhyNotFight() const
{
    // The units come from the roster and the leader below from the setup; ChangeHero keeps the two
    // in step.
    const UnitCardArmy& army = *m_PlayerVardun->PlayerHero()->Units;
    // Also true for an army without any stack, so an empty army is refused here too.
    if (std::ranges::none_of(army, [](const auto& stack) { return stack->Count > 0; }))
        return LocalizedTerms::Road::NobodyFit;
    std::vector<std::string> barred;
    if (const IPlayerHero& leader = m_Player->Player().PlayerHero(); IsRestricted(leader, m_HeroFactionModifiers))
        barred.push_back(leader.Hero()->Name());
    // The count does not matter here: a barred stack with nobody left still stops the fight. A
    // barred leader A and a barred unit B are named together as "A, B".
    for (const auto& stack : army)
        if (IsBarred(stack->CardTemplate()))
            barred.push_back(stack->CardTemplate().Name());
    return barred.empty() ? "" : Engine::Format(LocalizedTerms::Road::Barred, Orlamet::Join(barred, ", "));
}

// What the player does.

void PreFightPopup::SlotClicked(HeroArmyCardSlot& slot)
{
    // The selector marks its cards through the same method as the slots, so a barred unit is grey
    // in both places.
    if (!slot.Locked)
        UnitSelector->ShowSelectorFor(slot, [this](UnitStackCardPrefab& card) { ApplyModificators(card); });
}

void PreFightPopup::UnitSlotFilled(HeroArmyCardSlot& slot)
{
    // Writes to the roster at once, with the slot's index as the position from which FillArmy
    // later puts the card back.
    m_PlayerVardun->AddUnitToHero(slot.FilledCard().Id, slot.Index);
    SetupUnitHealing(slot);
    ApplyModificators(*slot.CardFill);
}

void PreFightPopup::UnitSlotEmtied(HeroArmyCardSlot& slot)
{
    // Reads the card from the slot, so the event has to come while the slot still knows it.
    m_PlayerVardun->RemoveUnitFromHero(slot.FilledCard().Id);
}

void PreFightPopup::HeroClick()
{
    HeroSelector->ShowSelector(m_HeroFactionModifiers);
}

void PreFightPopup::ChangeHero(const CardsPlayerHero& hero)
{
    Orlamet::LogOf<PreFightPopup>().Info("Selceted ", hero.Hero()->AssetName());
    // First of all, because WithPlayer below reads hero and army from the roster.
    m_PlayerVardun->ChangeHero(hero);
    const std::shared_ptr<CardsPlayerHero> leader = CardsPlayerHero::Create(hero);
    // Has to happen before the next line replaces the leader whose spells it reads.
    leader->SetSpells(m_Player->Player().PlayerHero().Spells()); // the book is the player's, whoever carries it
    m_Player->Player().ChangeHero(leader);
    // The setup holds its units apart from its hero, so they must be changed along with him.
    // Another kind of setup throws std::bad_cast.
    dynamic_cast<CardVardunPlayerSetup&>(*m_Player).Units = leader->Units;

    // The argument is a copy of the pointer, so moving it into m_Player is harmless. The slots get
    // new cards, which is why the rules are applied again afterwards.
    WithPlayer(m_Player);
    ModificatorsRefresh();
    SetHeroFactionModifications();
    HeroSelector->Hide();
}

void PreFightPopup::HandleArmyHealed()
{
    // Lays the army out anew from the roster, so the healing timers are read again as well; the
    // new cards then need their rules.
    FillArmy();
    ModificatorsRefresh();
}

void PreFightPopup::FightClick()
{
    // With a reason the flags stay as they are, so WaitForFinished goes on waiting and the player
    // can change his army.
    if (const std::string reason = WhyNotFight(); !reason.empty())
        return m_TooltipService->Show(reason, HeroArmy->Owner().GetPlace());
    m_GoToFight = true;
    m_WaitForPlayer = false;
}

Engine::Task<bool> PreFightPopup::WaitForFinished()
{
    // Looks once a frame. OnCleanUp also ends the wait but leaves m_GoToFight alone, so a popup
    // closed without a fight answers false.
    while (m_WaitForPlayer)
        co_await Engine::NextFrame();
    co_return m_GoToFight;
}

}
