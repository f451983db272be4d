/*
 * Declares a component that keeps attack previews for units in battle, together with the widget
 * that shows one such preview. A summoned unit goes straight to SetHandlers, and a unit no longer
 * aimed at goes to HideInfo. m_Shown pairs units with their widgets, while m_Free is a pool for
 * widgets of the same type.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Component.h"
#include "Packages/Pools/FreeCopies.h"

namespace Engine
{
class Icon;
class Label;
}

namespace Vardun
{

class BattleContext;
class IUnit;
struct AttackPrewiev;
struct TargetPreviewArgs;
struct UnitDiedEventArgs;

/// What an attack would do: how many would fall, or else its damage.
class AttackInfoScript final : public Engine::Component
{
public:
    void SetAttackResult(const AttackPrewiev& preview);
    void Show();
    void Hide();

private:
    Engine::Ref<Engine::SceneObject> InfoPanel;
    Engine::Ref<Engine::Label> DamageStat;
    Engine::Ref<Engine::Label> DeathStat;
    Engine::Ref<Engine::SceneObject> DamageRow;
    Engine::Ref<Engine::SceneObject> DeathRow;
    Engine::Ref<Engine::Icon> Icon;

    // Running state, like m_Motion below: neither is in the described list, so reflection does not
    // see them.
    bool m_IsVisible = false;
    Engine::Tween m_Motion;

    BOOST_DESCRIBE_CLASS(AttackInfoScript, (Engine::Component), (), (),
                         (InfoPanel, DamageStat, DeathStat, DamageRow, DeathRow, Icon))
};

/// The previews above units that are aimed at.
class UnitTargettingPanel final : public Engine::Component
{
public:
    void StartCombat(const BattleContext& context);
    void EndCombat(const BattleContext& context);
    void UnitSummoned(IUnit& unit) { SetHandlers(unit); }

private:
    void SetHandlers(IUnit& unit);
    void ClearHandlers(IUnit& unit);
    void ShowPreview(IUnit& unit, const TargetPreviewArgs& target);
    void HideInfo(const IUnit& unit);
    void UnitUnTargeted(IUnit& unit) { HideInfo(unit); }
    void UnitDestroyed(IUnit& unit, const UnitDiedEventArgs& death);

    Engine::Ref<AttackInfoScript> Template;
    float Rise = 92.0f; // above the middle of the unit's cell

    // The raw pointer is a key and keeps no unit alive, so an entry has to go before its unit
    // does.
    std::vector<std::pair<const IUnit*, Engine::Ref<AttackInfoScript>>> m_Shown;
    Orlamet::FreeCopies<AttackInfoScript> m_Free;

    BOOST_DESCRIBE_CLASS(UnitTargettingPanel, (Engine::Component), (), (), (Template, Rise))
};

}
