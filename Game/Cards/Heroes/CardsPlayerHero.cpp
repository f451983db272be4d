/*
 * Makes heroes for the roster and for battle, and keeps what depends on rank in step with it.
 * Recruit builds on the plain Create and ends with TakeRank, which fills in the next step, the
 * highest rank and the unlocked abilities.
 */
#include "Game/Cards/Heroes/CardsPlayerHero.h"

#include "Game/Cards/Heroes/HeroConfigurations.h"

namespace Vardun
{

std::shared_ptr<CardsPlayerHero> CardsPlayerHero::Create(const Vardun::Hero& hero, int atRank, int atLevel)
{
    const auto made = std::make_shared<CardsPlayerHero>(hero);
    made->SetRank(atRank == -1 ? hero.StartingRank : atRank);
    made->SetLevel(atLevel == -1 ? 1 : atLevel);
    return made;
}

std::shared_ptr<CardsPlayerHero> CardsPlayerHero::Recruit(const Vardun::Hero& hero, const HeroConfigurations& tables)
{
    const std::shared_ptr<CardsPlayerHero> recruit = Create(hero);
    recruit->Count = 1;
    recruit->RefillMana();
    // Abilities up to the highest rank are entered now, since TakeRank only switches those already
    // in the list. This loop therefore has to come before it.
    for (const HeroAbilitySetup* setup : hero.GetAbilities(tables.GetHeroMaxRank(hero.Rarity())))
        recruit->Abilities.push_back({setup});
    recruit->TakeRank(hero.StartingRank, tables);
    return recruit;
}

std::shared_ptr<CardsPlayerHero> CardsPlayerHero::Create(const CardsPlayerHero& other)
{
    const auto copy = std::make_shared<CardsPlayerHero>(*other.Hero());
    copy->Copy(other);
    copy->Units = other.Units;
    copy->m_StackPositions = other.m_StackPositions;
    // The highest rank is not taken over. It stays 0, so IsFullyUpgraded is false for the copy,
    // while IsMaxLevel still works from these details.
    copy->m_UpgradeDetails = other.m_UpgradeDetails;
    return copy;
}

bool CardsPlayerHero::IsSlotTaken(int slot) const
{
    return std::ranges::any_of(StackPositions(), [slot](const auto& position) { return position.second == slot; });
}

void CardsPlayerHero::Lead(std::shared_ptr<CardUnitStack> stack, int slot)
{
    // The id is read first, because the stack may be moved away below.
    const int id = stack->CardTemplate().Id();
    if (!Units->Find(id))
        Units->AddStack(std::move(stack));
    // Adds the place or overwrites the old one without looking whether another stack has that
    // slot; IsSlotTaken answers that.
    StackPositions()[id] = slot;
}

void CardsPlayerHero::TakeRank(int rank, const HeroConfigurations& tables)
{
    SetRank(rank);
    m_UpgradeDetails = tables.GetHeroUpgradeDetails(*this);
    m_MaxRank = tables.GetHeroMaxRank(Rarity());
    // Works in both directions: at rank 2, abilities with UnlockRank 1 and 2 are open and one with
    // 3 is closed, even if it was open before.
    for (HeroAbility& ability : Abilities)
        ability.Unlocked = rank >= ability.Settings->UnlockRank;
}

bool CardsPlayerHero::IsUpgradable() const
{
    return Rank() < m_MaxRank && Count >= m_UpgradeDetails.CardsNeededForNextLevel;
}

}
