/*
 * Declares two nested panels about a unit: the inner one for its kind and statistics, the outer
 * one for the stack with its health, count, side, buffs and abilities. The outer one is used in
 * the order Initialize, SetUnit, Show, and after Hide it can be filled again for another unit.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Units/UnitStats.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Engine
{
class Drawable;
class Icon;
class Image;
class Label;
}

namespace Orlamet
{
class IdBasedColor;
}

namespace Vardun
{

class AbilitiesPanel;
class BuffIcon;
class BuffIconPanel;
class IPowerCalculatorService;
class IUnit;
class IUnitBuff;
class IUnitTemplate;
class IVardunGameContext;
class UnitStatsPanel;

/// What takes the colour of a buff that changes a statistic.
struct StatColoredObject
{
    UnitStatType Stat = UnitStatType::Health;
    // All of them take the buff's colour together, and get their own back before the next unit's
    // buffs are shown.
    std::vector<Orlamet::ColoredObject> Objects;
};

BOOST_DESCRIBE_STRUCT(StatColoredObject, (), (Stat, Objects))

/// Name, picture, class and statistics of a unit.
class UnitDetailsPanel final : public Engine::Component
{
public:
    // Public, like StatsPanel, because UnitInfoPanel writes over parts of both after
    // SetUnitDetails.
    Engine::Ref<Engine::Icon> IconImage;
    Engine::Ref<UnitStatsPanel> StatsPanel;

    void SetUnitDetails(const IUnitTemplate& kind, const UnitStats& currentStats, float unitPower);

private:
    Engine::Ref<Engine::Label> NameText;
    Engine::Ref<Engine::Icon> TypeIcon;
    Engine::Ref<Engine::Image> m_Field; // of its faction

    BOOST_DESCRIBE_CLASS(UnitDetailsPanel, (Engine::Component), (IconImage, StatsPanel), (),
                         (NameText, TypeIcon, m_Field))
};

/// All about one stack of the battle, as it was when the player asked.
class UnitInfoPanel final : public Engine::Component
{
public:
    Engine::Ref<AbilitiesPanel> Abilities;
    // Passed on by BuffIconClicked from BuffIcon's shared event, with no check that the icon is
    // one of this panel's.
    Engine::Event<BuffIcon&, const IUnitBuff&> OnBuffClick;

    void Initialize(IVardunGameContext& context);
    // Reads the unit only during the call, so figures that change later need another call.
    void SetUnit(const IUnit& unit);
    /// Above a point of the world, as far as its parent has room to the sides.
    void Show(const glm::vec3& above);
    void Hide();

    void Created() override;
    void Destroyed() override;

private:
    void RefreshStats(const IUnit& unit);
    void ShowBuffs(const IUnit& unit);
    void ShowAbilities(const IUnit& unit);
    void ClearBuffColors();
    void ColorPlayerComponents(const IUnit& unit);
    void BuffIconClicked(BuffIcon& icon, const IUnitBuff& buff) { OnBuffClick(icon, buff); }

    Engine::Ref<UnitDetailsPanel> UnitDetails;
    Engine::Ref<Engine::Label> HealthText;
    Engine::Ref<Engine::Label> StackText;
    Engine::Ref<Engine::Label> LevelText;
    Engine::Ref<Engine::Label> DebugPowerText;
    Engine::Ref<Engine::Image> HealthFill;
    // Asked by player number for the tint of all that is in PlayerColored.
    const Orlamet::IdBasedColor* PlayerColors = nullptr;
    std::vector<Engine::Ref<Engine::Drawable>> PlayerColored;
    Engine::Ref<Vardun::BuffIconPanel> BuffIconPanel;
    // One entry for each statistic, since only the first match is used. A statistic without an
    // entry is simply not coloured.
    std::vector<StatColoredObject> StatColorings;
    // Counted in the parent's units, as it is added after the world point has been converted.
    float m_Rise = 100.0f;

    // Null until Initialize, as is m_PowerCalculator, and SetUnit uses both without a check.
    IVardunGameContext* m_Context = nullptr;
    const IPowerCalculatorService* m_PowerCalculator = nullptr;
    // False as soon as Hide begins, while the object itself stays active until the closing motion
    // ends.
    bool m_IsVisible = false;
    // Holds either the showing or the hiding motion. Each kills the one before it, so the two
    // never run against each other.
    Engine::Tween m_Motion;

    BOOST_DESCRIBE_CLASS(UnitInfoPanel, (Engine::Component), (Abilities, Hide), (),
                         (UnitDetails, HealthText, StackText, LevelText, DebugPowerText, HealthFill, PlayerColors,
                          PlayerColored, BuffIconPanel, StatColorings, m_Rise))
};

}
