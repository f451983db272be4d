/*
 * Shows a small card above each targeted unit with the deaths or the damage to expect. StartCombat
 * hooks the panel to the units' events; ShowPreview then finds, reuses or copies a card, and
 * HideInfo gives it back. m_Shown pairs each unit with its card, and m_Free holds the cards that
 * wait for another unit. EndCombat unhooks the units and puts away what is still shown.
 */
#include "Game/Battle/Screens/Info/UnitTargettingPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Packages/Components/TweenExtensions.h"

ENGINE_TYPE(Vardun::AttackInfoScript);
ENGINE_TYPE(Vardun::UnitTargettingPanel);

namespace Vardun
{

/// "4 - 6", or "4" when there is nothing to choose.
static std::string RangeText(float least, float most)
{
    const std::string from = Engine::Format("{0:0}", least);
    const std::string to = Engine::Format("{0:0}", most);
    // Compared as rounded text and not as numbers, so 4.1 and 4.3 give "4" instead of "4 - 4".
    return from == to ? from : from + " - " + to;
}

void AttackInfoScript::SetAttackResult(const AttackPrewiev& preview)
{
    const AttackResult& least = preview.Minimum;
    const AttackResult& most = preview.Maximum;
    const bool isImmune = preview.Resistance >= 100.0f;
    // The best case decides: 0 to 2 deaths already show the death row, as "0 - 2".
    const bool mayKill = !isImmune && most.StackDead >= 1;
    DeathRow->SetActive(mayKill);
    // At most one row is shown, and deaths go before damage. An immune unit keeps this row for the
    // word that says so, even at 0 damage.
    DamageRow->SetActive(!mayKill && (most.FullDamage > 0.0f || isImmune));
    DeathStat->SetText(RangeText(static_cast<float>(least.StackDead), static_cast<float>(most.StackDead)));
    DamageStat->SetText(isImmune ? std::string(LocalizedTerms::Info::Immune)
                                 : RangeText(least.FullDamage, most.FullDamage));
    Icon->Owner().SetActive(preview.AttackIcon != nullptr);
    Icon->SetPicture(preview.AttackIcon);
    Icon->SetTint(Engine::Colour::White.WithAlpha(isImmune ? 0.5f : 1.0f));
}

void AttackInfoScript::Show()
{
    // A card already in view only gets new figures; its opening motion does not start again.
    if (std::exchange(m_IsVisible, true))
        return;
    Owner().SetActive(true);
    // Must come before the scale is set, for a hide still running would go on changing it, and its
    // end would switch the card off.
    m_Motion.Kill();
    InfoPanel->GetPlace().SetLocalScale(0.0f);
    m_Motion = Orlamet::DOAnimateShow(InfoPanel->GetPlace(), 0.2f);
}

void AttackInfoScript::Hide()
{
    if (!std::exchange(m_IsVisible, false))
        return;
    m_Motion.Kill();
    m_Motion = Orlamet::DOAnimateHide(InfoPanel->GetPlace(), 0.1f, {this, [this] { Owner().SetActive(false); }});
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
    // HideInfo removes the entry it is given, so the list shrinks until it is empty. With the
    // handlers gone, no later event would take these cards away.
    while (!m_Shown.empty())
        HideInfo(*m_Shown.back().first);
}

void UnitTargettingPanel::SetHandlers(IUnit& unit)
{
    // Removing first means that a unit given twice is still hooked only once.
    ClearHandlers(unit);
    unit.UnitTargeted.Add(this, &UnitTargettingPanel::ShowPreview);
    unit.UnitUnTargeted.Add(this, &UnitTargettingPanel::UnitUnTargeted);
    unit.UnitDestroyed.Add(this, &UnitTargettingPanel::UnitDestroyed);
}

void UnitTargettingPanel::ClearHandlers(IUnit& unit)
{
    unit.UnitTargeted.Remove(this, &UnitTargettingPanel::ShowPreview);
    unit.UnitUnTargeted.Remove(this, &UnitTargettingPanel::UnitUnTargeted);
    unit.UnitDestroyed.Remove(this, &UnitTargettingPanel::UnitDestroyed);
}

void UnitTargettingPanel::ShowPreview(IUnit& unit, const TargetPreviewArgs& target)
{
    auto shown = std::ranges::find(m_Shown, &unit, [](const auto& entry) { return entry.first; });
    if (shown == m_Shown.end())
    {
        AttackInfoScript* free = m_Free.Take();
        // With no free card, the template is copied under this panel. The new entry is then used
        // just like one that was found.
        shown = m_Shown.insert(m_Shown.end(), {&unit, free ? free : &Engine::MakeCopy(*Template, &Owner())});
    }
    AttackInfoScript& card = *shown->second;
    // The unit stands in the world and the card in this panel, so the place is converted before
    // Rise is added.
    const glm::vec3 cell = Owner().GetPlace().ToLocal(unit.View().Position());
    card.Owner().GetPlace().SetLocalPosition({cell.x, cell.y + Rise, 0.0f});
    card.SetAttackResult(target.Preview);
    card.Show();
}

void UnitTargettingPanel::UnitDestroyed(IUnit& unit, const UnitDiedEventArgs&)
{
    // A unit may be destroyed while targeted, and m_Shown knows it by its address, so its entry
    // must not outlast it.
    ClearHandlers(unit);
    HideInfo(unit);
}

void UnitTargettingPanel::HideInfo(const IUnit& unit)
{
    const auto shown = std::ranges::find(m_Shown, &unit, [](const auto& entry) { return entry.first; });
    // A unit without a card is no error, as it may be destroyed without ever having been targeted.
    if (shown == m_Shown.end())
        return;
    shown->second->Hide();
    // The card is free while it still shrinks. If it is taken again at once, Show kills that
    // motion first.
    m_Free.Add(*shown->second);
    m_Shown.erase(shown);
}

}
