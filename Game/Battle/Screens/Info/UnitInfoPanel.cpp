/*
 * Fills the panel about one stack and moves it in and out of view. SetUnit passes the unit through
 * four steps: figures, side colours, buffs and abilities. UnitDetailsPanel writes what a template
 * and its statistics tell, and UnitInfoPanel then replaces its picture and damage text with its
 * own. Initialize must come before SetUnit, which needs the power service and the game context.
 * Show and Hide share m_Motion and m_IsVisible, so that either can break off the other.
 */
#include "Game/Battle/Screens/Info/UnitInfoPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Units/Buffs/IUnitBuff.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Battle/Units/Views/BuffIcons.h"
#include "Game/Battle/Units/Views/VardunCardUnit.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/Details/CountUp.h"
#include "Game/Cards/Screens/Details/UnitStatsPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Components/TweenExtensions.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::StatColoredObject);
ENGINE_TYPE(Vardun::UnitDetailsPanel);
ENGINE_TYPE(Vardun::UnitInfoPanel);

namespace Vardun
{

void UnitDetailsPanel::SetUnitDetails(const IUnitTemplate& kind, const UnitStats& currentStats, float unitPower)
{
    NameText->SetText(kind.Name());
    IconImage->SetPicture(kind.UnitSkin().UnitSprite);
    TypeIcon->SetPicture(kind.UnitType() ? kind.UnitType()->Icon : nullptr);
    if (const Fraction* fraction = kind.UnitFraction())
        m_Field->SetPicture(fraction->Art("cards/field"));
    StatsPanel->SetStats(currentStats);
    StatsPanel->SetPower(unitPower);
}

void UnitInfoPanel::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    m_PowerCalculator = &Orlamet::Require<IPowerCalculatorService>(context.ServiceLocator());
}

void UnitInfoPanel::Created()
{
    BuffIcon::OnBuffIconClick.Add(this, &UnitInfoPanel::BuffIconClicked);
}

void UnitInfoPanel::Destroyed()
{
    // The event belongs to the class BuffIcon and not to one icon, so it outlives this panel and
    // would go on calling it.
    BuffIcon::OnBuffIconClick.Remove(this, &UnitInfoPanel::BuffIconClicked);
}

void UnitInfoPanel::SetUnit(const IUnit& unit)
{
    RefreshStats(unit);
    ColorPlayerComponents(unit);
    ShowBuffs(unit);
    ShowAbilities(unit);
}

void UnitInfoPanel::RefreshStats(const IUnit& unit)
{
    // Reckoned once for both the statistics panel and the debug text.
    const float power = m_PowerCalculator->ComputeUnitScore(unit.Stack(), unit.UnitLevel());
    const int count = unit.Stack().Count;
    const glm::vec2 damage = unit.UnitStats().Damage;
    UnitDetails->SetUnitDetails(unit.Template(), unit.UnitStats(), power);
    // Must follow SetUnitDetails, which has just set the unit's sprite on the same image.
    UnitDetails->IconImage->SetPicture(unit.Template().Icon());
    // The range is for one unit, the maximum for the whole stack: damage of 4 to 6 and a count of
    // 10 give max(60).
    UnitDetails->StatsPanel->DamageText->SetText(Engine::Format("{0} - {1}, <color=green>max({2:0})</color>",
                                                                StatText(damage.x), StatText(damage.y),
                                                                damage.y * static_cast<float>(count)));
    WriteOn(StackText, count);
    WriteOn(HealthText, Engine::Format("{0}/{1}", unit.CurrentHealth(), unit.MaxHealth()));
    // 30 of 120 health fills a quarter of the bar.
    HealthFill->SetFillAmount(static_cast<float>(unit.CurrentHealth()) / static_cast<float>(unit.MaxHealth()));
    WriteOn(LevelText, VardunCardUnit::ShownLevel(unit.Template()));
    // Only the visibility depends on debug mode; the text is written either way.
    ShowIf(DebugPowerText, m_Context->GameState().Debug());
    WriteOn(DebugPowerText, Engine::Format("{0}", power));
}

void UnitInfoPanel::ColorPlayerComponents(const IUnit& unit)
{
    for (const Engine::Ref<Engine::Drawable>& graphic : PlayerColored)
        graphic->SetTint(PlayerColors->GetColor(unit.PlayerNumber()));
}

void UnitInfoPanel::ClearBuffColors()
{
    for (StatColoredObject& stat : StatColorings)
        for (Orlamet::ColoredObject& object : stat.Objects)
            object.RestoreColor();
}

void UnitInfoPanel::ShowBuffs(const IUnit& unit)
{
    // The last unit's colours must go first, because the loop below touches only statistics that a
    // present buff changes.
    ClearBuffColors();
    BuffIconPanel->Create(unit.BuffsCollection());
    ShowIf(BuffIconPanel, !BuffIconPanel->Instances().empty());
    for (const Engine::Ref<BuffIcon>& icon : BuffIconPanel->Instances())
    {
        const IUnitBuff& buff = icon->Buff();
        // Only the first entry for a statistic is found. When two buffs change the same one, the
        // colour of the later icon stays.
        const auto stat = std::ranges::find(StatColorings, buff.ModifyStatType(), &StatColoredObject::Stat);
        if (stat != StatColorings.end() && buff.Template())
            for (Orlamet::ColoredObject& object : stat->Objects)
                object.SetColor(buff.Template()->Color);
    }
}

void UnitInfoPanel::ShowAbilities(const IUnit& unit)
{
    std::vector<UnitAbility> abilities;
    for (const UnitAbilityStats& ability : unit.Template().CurrentStats().Abilities)
        abilities.push_back(ability.CreateUnitAbilityDescriptor(unit.UnitLevel(), -1));
    Abilities->CreateAbilities(abilities);
    // Hidden when empty, as the buffs are, so that no bare frame is left.
    ShowIf(Abilities, !abilities.empty());
}

void UnitInfoPanel::Show(const glm::vec3& above)
{
    auto& place = static_cast<Engine::UIPlace&>(Owner().GetPlace());
    const auto& room = static_cast<const Engine::UIPlace&>(Owner().Parent()->GetPlace());
    // Half of the spare width: a panel 400 wide in a parent 1000 wide may move 300 to either side,
    // so a point at 450 puts it at 300.
    const float play = (room.Size().x - place.Size().x) * 0.5f;
    // The panel's local position is measured in its parent's space, so the world point is brought
    // there first.
    const glm::vec3 at = room.ToLocal(above);
    // Only the sides are held within the parent; the height follows the point, raised by m_Rise.
    place.SetLocalPosition({std::clamp(at.x, -play, play), at.y + m_Rise, 0.0f});

    m_IsVisible = true;
    Owner().SetActive(true);
    // Stops a hide still under way, whose end would switch the panel off again.
    m_Motion.Kill();
    m_Motion = Orlamet::DOAnimateShow(place, 0.2f);
}

void UnitInfoPanel::Hide()
{
    // Reads and clears the flag in one step, so a second Hide, or one before the first Show, does
    // nothing.
    if (!std::exchange(m_IsVisible, false))
        return;
    m_Motion.Kill();
    // The object must stay active while it shrinks, so it is switched off only when the motion
    // ends.
    m_Motion = Orlamet::DOAnimateHide(Owner().GetPlace(), 0.1f, {this, [this] { Owner().SetActive(false); }});
}

}
