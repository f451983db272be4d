/*
 * Shows what an attack would do beside each targeted unit. StartCombat hooks the panel to the
 * targeting events of the units; from then on ShowPreview and HideInfo run from those events.
 * m_Shown pairs a unit with its preview, and hidden previews wait in m_Free to be used again.
 * EndCombat unhooks the units and hides what is still open.
 */
#include "Game/Battle/Screens/UnitTargettingPanel.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::AttackInfoScript);
ENGINE_TYPE(Vardun::UnitTargettingPanel);

namespace Vardun
{

/// "4–6", or "4" when there is nothing to choose.
static std::string Range(float least, float most)
{
    // Truncation comes before the comparison, so 4.2 and 4.9 both become 4 and print as a single
    // "4", while 4.9 and 6.1 print as "4–6".
    const int from = Engine::Truncate(least);
    const int to = Engine::Truncate(most);
    return from == to ? std::to_string(to) : Engine::Format("{0}–{1}", from, to);
}

void AttackInfoScript::SetAttackResult(const AttackPrewiev& preview)
{
    DamageText->SetText(Range(preview.Minimum.FullDamage, preview.Maximum.FullDamage));
    KillsText->SetText(
        Range(static_cast<float>(preview.Minimum.StackDead), static_cast<float>(preview.Maximum.StackDead)) + " " +
        std::string(LocalizedTerms::Combat::fall));
    if (preview.AttackIcon)
        AttackIcon->SetPicture(preview.AttackIcon);
}

void UnitTargettingPanel::StartCombat(const BattleContext& context)
{
    for (IUnit* unit : context.Units)
        SetHandlers(*unit);
}

void UnitTargettingPanel::EndCombat(const BattleContext& context)
{
    for (IUnit* unit : context.Units)
        ClearHandlers(*unit);
    // HideInfo erases the entry it is given, which would break an iteration over m_Shown; taking
    // the last one until none is left avoids that.
    while (!m_Shown.empty())
        HideInfo(const_cast<IUnit&>(*m_Shown.back().first));
}

void UnitTargettingPanel::SetHandlers(IUnit& unit)
{
    // Removing first keeps a unit that is set up twice from calling each handler twice.
    ClearHandlers(unit);
    unit.UnitTargeted.Add(this, &UnitTargettingPanel::ShowPreview);
    unit.UnitUnTargeted.Add(this, &UnitTargettingPanel::HideInfo);
}

void UnitTargettingPanel::ClearHandlers(IUnit& unit)
{
    unit.UnitTargeted.Remove(this, &UnitTargettingPanel::ShowPreview);
    unit.UnitUnTargeted.Remove(this, &UnitTargettingPanel::HideInfo);
}

void UnitTargettingPanel::ShowPreview(IUnit& unit, const TargetPreviewArgs& target)
{
    auto shown = std::ranges::find(m_Shown, &unit, [](const auto& entry) { return entry.first; });
    if (shown == m_Shown.end())
    {
        AttackInfoScript* free = m_Free.Take();
        AttackInfoScript& info = free ? *free : Engine::MakeCopy(*Template, &Owner());
        info.Owner().SetActive(true);
        shown = m_Shown.insert(m_Shown.end(), {&unit, &info});
    }
    shown->second->SetAttackResult(target.Preview);
    Engine::Place& place = shown->second->Owner().GetPlace();
    place.SetPosition(unit.View().Position());
    glm::vec3 at = place.LocalPosition();
    // With the top edge at 540, a unit at y 410 gets its preview at 540, but one at 411 has no
    // room above. Its preview then moves sideways towards x = 0: from -200 to -24, or from 200 to
    // 24.
    if (at.y + Rise <= static_cast<Engine::UIPlace&>(Owner().GetPlace()).Rectangle().High.y)
        at.y += Rise;
    else
        at.x += at.x < 0.0f ? Aside : -Aside;
    place.SetLocalPosition(at);
}

void UnitTargettingPanel::HideInfo(IUnit& unit)
{
    const auto shown = std::ranges::find(m_Shown, &unit, [](const auto& entry) { return entry.first; });
    if (shown == m_Shown.end())
        return;
    shown->second->Owner().SetActive(false);
    m_Free.Add(*shown->second);
    m_Shown.erase(shown);
}

}
