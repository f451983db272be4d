/*
 * Turns what is set in one side's panel into a side of a battle. The army has no list of its own:
 * the slots below m_SlotParent are the army, and SlotsStack looks them up anew at each use.
 * AddUnit puts a slot there, the slot keeps the typed count and level, and MakeSide reads slots
 * and dropdowns together. Init has to run first, as it fills the dropdowns.
 */
#include "Game/Developer/Setup/PlayerUnitsSetupPanel.h"

#include "Engine/Types/Text.h"
#include "Game/Battle/Brains/VardunSimpleCasterAiBrain.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"

namespace Vardun
{

ENGINE_TYPE(UnitStackSlot);
ENGINE_TYPE(PlayerUnitsSetupPanel);

namespace
{

/// In the order of the list.
enum class BrainChoice
{
    Human,
    Simple,
    SimpleCaster
};

// A hero is known only by its place in this list, so Init and MakeSide must find it in the same
// order.
const std::vector<const Hero*>& AllHeroes()
{
    return DeveloperTools::Service<IHeroCardsService>().GetAll();
}

}

void UnitStackSlot::SetUnit(const UnitCard& unit)
{
    // Only the address is kept, so the card must outlive the slot.
    m_Unit = &unit;
    m_Icon->SetPicture(unit.Icon());
    m_Label->SetText(unit.Name());
    Owner().Name = unit.Name();
}

std::shared_ptr<CardUnitStack> UnitStackSlot::MakeStack() const
{
    const auto& cards = DeveloperTools::Service<IVardunUnitCardService>();
    const auto stack = std::make_shared<CardUnitStack>(cards.CreateUnitTemplate(*m_Unit, m_Level), m_Count);
    // Both numbers are the typed count, so the stack starts at its full size.
    stack->MaxCount = m_Count;
    return stack;
}

void UnitStackSlot::SetStackValue(const std::string& text)
{
    // With 20 set, "abc" keeps 20, while "0" or "-5" gives 1.
    m_Count = std::max(Engine::FromText<int>(text).value_or(m_Count), 1);
}

void UnitStackSlot::SetLevelValue(const std::string& text)
{
    // For a card of 5 levels, "9" gives 5 and "0" gives 1. The card is read here, so SetUnit must
    // come first, and the card needs at least one level to keep the bounds in order.
    m_Level = std::clamp(Engine::FromText<int>(text).value_or(m_Level), 1, m_Unit->Levels());
}

void PlayerUnitsSetupPanel::Init()
{
    std::vector<Engine::DropDownOption> heroes;
    for (const Hero* hero : AllHeroes())
        heroes.push_back({hero->Name(), hero->Icon()});
    m_HeroDropdown->SetOptions(std::move(heroes));
    m_BrainDropdown->SetOptions({{"Human"}, {"Simple"}, {"Simple caster"}});
    // The player's number doubles as a BrainChoice: 0 starts as Human, 1 as Simple.
    m_BrainDropdown->SetValue(m_PlayerNumber);
}

void PlayerUnitsSetupPanel::AddUnit(const UnitCard& unit)
{
    const std::vector<UnitStackSlot*> slots = SlotsStack();
    // Kinds are compared by address, not by name or id.
    const bool isThere = std::ranges::any_of(slots, [&](const UnitStackSlot* slot) { return &slot->Unit() == &unit; });
    if (!isThere && slots.size() < MaxArmySize)
        Engine::MakeCopy(*m_UnitPrefab, m_SlotParent.Get()).SetUnit(unit);
}

void PlayerUnitsSetupPanel::ClearUnits()
{
    // SlotsStack returns a vector of its own, so destroying slots does not disturb the loop.
    for (UnitStackSlot* slot : SlotsStack())
        slot->DeleteClick();
}

std::shared_ptr<IPlayerBrain> PlayerUnitsSetupPanel::MakeBrain() const
{
    const auto* power = &DeveloperTools::Service<IPowerCalculatorService>();
    switch (static_cast<BrainChoice>(m_BrainDropdown->Value()))
    {
    case BrainChoice::Simple:
        return std::make_shared<VardunSimpleAiPlayerBrain>(power, m_PlayerNumber);
    case BrainChoice::SimpleCaster:
        return std::make_shared<VardunSimpleCasterAiBrain>(power, m_PlayerNumber);
    // Human lands here, and so does a value outside the list.
    default:
        return DeveloperTools::Service<IPlayerSetupFactory>().GetDefaultHumanBrain();
    }
}

std::shared_ptr<CardVardunPlayerSetup> PlayerUnitsSetupPanel::MakeSide() const
{
    // at() throws std::out_of_range when no hero stands at the chosen place, also for a negative
    // value, which the cast makes huge.
    const auto hero = CardsPlayerHero::Create(*AllHeroes().at(static_cast<std::size_t>(m_HeroDropdown->Value())));
    // Places are numbered from 0 without gaps, in the order in which the slots are found.
    int position = 0;
    for (const UnitStackSlot* slot : SlotsStack())
        hero->Lead(slot->MakeStack(), position++);
    const auto side = DeveloperTools::Service<IPlayerSetupFactory>().ConstructDefaultOpponent(
        m_PlayerNumber, {.OpponentHero = hero, .PlayingBrain = MakeBrain()}, hero->Name());
    side->MaxArmySize = MaxArmySize;
    return side;
}

}
