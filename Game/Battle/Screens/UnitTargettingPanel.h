#pragma once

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

/// What an attack would do: its damage, and how many would fall.
class AttackInfoScript final : public Engine::Component
{
public:
    void SetAttackResult(const AttackPrewiev& preview);

private:
    Engine::Ref<Engine::Label> DamageText;
    Engine::Ref<Engine::Label> KillsText;
    Engine::Ref<Engine::Icon> AttackIcon;

    BOOST_DESCRIBE_CLASS(AttackInfoScript, (Engine::Component), (), (), (DamageText, KillsText, AttackIcon))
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
    void HideInfo(IUnit& unit);

    Engine::Ref<AttackInfoScript> Template;
    float Rise = 130.0f;  // above the middle of the unit's cell
    float Aside = 176.0f; // where there is no room above: beside the unit, towards the middle

    std::vector<std::pair<const IUnit*, Engine::Ref<AttackInfoScript>>> m_Shown;
    Orlamet::FreeCopies<AttackInfoScript> m_Free;

    BOOST_DESCRIBE_CLASS(UnitTargettingPanel, (Engine::Component), (), (), (Template, Rise, Aside))
};

}
