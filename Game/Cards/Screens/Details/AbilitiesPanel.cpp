/*
 * Brings the abilities of unit cards and heroes into one form and shows them as copies of a
 * prefab. The two Populate functions build the descriptors, and CreateAbilities replaces the
 * entries on show with one for each descriptor. Entries keep the order of that list, so an index
 * into it also finds the entry through GetIndexAbility.
 */
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::AbilitiesPanel);

namespace Vardun
{

std::vector<UnitAbility> PopulateUnitCardAbilities(const VardunUnitCard& card)
{
    const int level = UnitLevelPanel::GetVisualLevel(card);
    std::vector<UnitAbility> abilities;
    for (const UnitAbilityStats& ability : card.GetCurrentAbilities())
        abilities.push_back(ability.CreateUnitAbilityDescriptor(level, level));

    std::vector<LockedAbility> future = card.GetFutureAbilities();
    // Being stable, the sort keeps the card's own order among abilities of the same level: 5, 3, 5
    // becomes 3, 5, 5 with the first 5 still ahead.
    std::ranges::stable_sort(future, {}, &LockedAbility::UnlockLevel);
    // The unlock level goes through GetVisualLevel as well, so that it is on the same scale as the
    // card's level beside it.
    for (const LockedAbility& ability : future)
        abilities.push_back(ability.AbilityStats.CreateUnitAbilityDescriptor(
            UnitLevelPanel::GetVisualLevel(card, ability.UnlockLevel), level));
    return abilities;
}

std::vector<UnitAbility> PopulateHeroAbilities(const CardsPlayerHero& hero)
{
    std::vector<UnitAbility> abilities;
    for (const HeroAbility& ability : hero.Abilities)
        abilities.push_back({.AbilityId = ability.Settings->HeroAbilityId,
                             .Icon = ability.Settings->Icon,
                             .Description = ability.Settings->GetMergedDescription(hero, ability.AbilityLevel),
                             .Name = ability.Settings->Name(),
                             .UnlockLevel = ability.Settings->UnlockRank,
                             .Locked = !ability.Unlocked,
                             .Level = ability.AbilityLevel});
    return abilities;
}

AbilityPrefab* AbilitiesPanel::GetIndexAbility(int index) const
{
    if (index >= 0 && index < std::ssize(m_Abilities))
        return m_Abilities[index].Get();
    Orlamet::LogOf<AbilitiesPanel>().Error("Ability with index ", index, " missing");
    return nullptr;
}

void AbilitiesPanel::CreateAbilities(const std::vector<UnitAbility>& currentAbilities, const CardsPlayerHero* hero,
                                     const IPlayerVardun* vardunService)
{
    // Without this, filling the panel a second time would add to the old entries.
    Clear();
    for (const UnitAbility& ability : currentAbilities)
    {
        AbilityPrefab& entry = Engine::MakeCopy(*Prefab, &Owner());
        entry.Owner().SetActive(true);
        entry.SetAbility(ability, hero, vardunService);
        // Taps are passed on through the panel's own event, so its listeners stay subscribed while
        // the entries are replaced.
        entry.OnClick.Add(this, [this](AbilityPrefab& tapped) { OnAbilityClick(tapped); });
        m_Abilities.push_back(&entry);
    }
}

void AbilitiesPanel::Clear()
{
    // The exchange empties the member before the first entry is destroyed, and the loop keeps the
    // old list alive until it ends.
    for (const Engine::Ref<AbilityPrefab>& entry : std::exchange(m_Abilities, {}))
        Engine::Destroy(&entry->Owner());
}

}
