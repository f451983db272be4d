/*
 * Compares the last level of a card with that of its promoted form and makes one entry for each
 * ability that both have and whose value or chance rises. Entries are copies of a hidden template,
 * and SetupAbilities removes those of the previous call before it adds new ones. The tooltip text
 * is composed during setup and kept by the tap handler.
 */
#include "Game/Cards/Screens/Details/PromotionUpgradedAbilitiesPanel.h"

#include "Engine/Objects/Place.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Details/AbilityPrefab.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Core/Widgets/ITooltipService.h"

ENGINE_TYPE(Vardun::PromotionUpgradedAbilitiesPanel);

namespace Vardun
{

namespace
{

std::string PromotedNumber(float number, bool hasGrown)
{
    // 12 is written "12", and 12.5 keeps its one decimal.
    const std::string text = Engine::NumberText(number, number == std::round(number) ? "0" : "F1");
    return hasGrown ? "<color=green>" + text + "</color>" : text;
}

std::string PromotedDescription(const UnitAbilityStats& before, const UnitAbilityStats& after)
{
    // A value below 1 is a share and is told in percent: 0.25 becomes 25, while 3 stays 3. Whether
    // it has grown is judged by the raw values.
    const float value = after.Value < 1.0f ? after.Value * 100.0f : after.Value;
    return Engine::Format(after.Ability->Description().Value(),
                          PromotedNumber(after.Chance, after.Chance > before.Chance),
                          PromotedNumber(value, after.Value > before.Value), false);
}

}

void PromotionUpgradedAbilitiesPanel::SetupAbilities(const UnitCard& from, const UnitCard& to,
                                                     ITooltipService* tooltipService)
{
    Cleanup();
    // The template stays switched off; each copy is switched on once its ability is set.
    m_Prefab->Owner().SetActive(false);
    const std::vector<UnitAbilityStats>& old = from.GetCardAttributes(from.Levels()).Abilities;
    for (const UnitAbilityStats& after : to.GetCardAttributes(to.Levels()).Abilities)
    {
        const auto before =
            std::ranges::find(old, after.Ability->Id(), [](const auto& each) { return each.Ability->Id(); });
        // Skips an ability that the first card lacks, as there is nothing to compare it with, and
        // one where neither number rises. A rise in one of them is enough.
        if (before == old.end() || (after.Value <= before->Value && after.Chance <= before->Chance))
            continue;

        UnitAbility ability = after.CreateUnitAbilityDescriptor(0, -1);
        ability.AbilityId = after.Ability->Id();
        AbilityPrefab& entry = Engine::MakeCopy(*m_Prefab, m_ContentParent.Get());
        entry.SetAbility(ability);
        entry.Owner().SetActive(true);
        if (tooltipService)
            entry.OnClick.Add([tooltipService, text = PromotedDescription(*before, after)](AbilityPrefab& tapped) {
                tooltipService->Show(text, tapped.Owner().GetPlace(), false, true);
            });
        m_Abilities.push_back(&entry);
    }
}

void PromotionUpgradedAbilitiesPanel::Cleanup()
{
    // The list is emptied before the entries are destroyed, so the panel never holds entries that
    // are already gone. A second call finds nothing to do.
    for (const Engine::Ref<AbilityPrefab>& entry : std::exchange(m_Abilities, {}))
        Engine::Destroy(&entry->Owner());
}

}
