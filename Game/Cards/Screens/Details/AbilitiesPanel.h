#pragma once

#include <vector>

#include "Game/Cards/Screens/Details/AbilityPrefab.h"

namespace Vardun
{

class VardunUnitCard;

/// Those that a unit card has, then those that it will get, the nearest first. Levels are those that the card shows.
std::vector<UnitAbility> PopulateUnitCardAbilities(const VardunUnitCard& card);
/// In the hero's order, each with what it does at its level.
std::vector<UnitAbility> PopulateHeroAbilities(const CardsPlayerHero& hero);

/// A list of abilities that tells which one was tapped.
class AbilitiesPanel final : public Engine::Component
{
public:
    Engine::Event<AbilityPrefab&> OnAbilityClick;

    const std::vector<Engine::Ref<AbilityPrefab>>& Abilities() const { return m_Abilities; }
    /// None, and an error in the log, where there is none.
    AbilityPrefab* GetIndexAbility(int index) const;

    /// With a hero and the roster, those that can take their next level wear a badge.
    void CreateAbilities(const std::vector<UnitAbility>& currentAbilities, const CardsPlayerHero* hero = nullptr,
                         const IPlayerVardun* vardunService = nullptr);
    void Clear();

private:
    Engine::Ref<AbilityPrefab> Prefab;
    std::vector<Engine::Ref<AbilityPrefab>> m_Abilities;

    BOOST_DESCRIBE_CLASS(AbilitiesPanel, (Engine::Component), (), (), (Prefab))
};

}
