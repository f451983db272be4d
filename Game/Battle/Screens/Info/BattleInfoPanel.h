#pragma once

#include <string>

#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
class ScrollArea;
class UIPlace;
}

namespace Vardun
{

class BattleContext;
class CombatModifiersPanel;
class IUnit;
struct AttackEventArgs;

/// The log of a battle, a line for each hit and each death, below the rules that hold in it. It is rolled up until the
/// player wants to read it.
class BattleInfoPanel final : public Engine::Component
{
public:
    /// Empties it and rolls it up.
    void Clear();
    void ShowRules(const BattleContext& context);
    void UnitAttacked(const AttackEventArgs& hit);
    void UnitDied(const IUnit& unit);

    /// Rolls it out, or up again.
    void InfoPanelRolloutClick(bool forceHide);

private:
    void Append(const std::string& line);
    void ShowLog();

    Engine::Ref<Engine::Label> BattleInfoText;
    Engine::Ref<Engine::UIPlace> m_Rect;
    Engine::Ref<Engine::SceneObject> ArrowGraphic;
    Engine::Ref<Engine::ScrollArea> m_Scroller;
    Engine::Ref<CombatModifiersPanel> m_Rules;

    bool m_BattleMessagesInfoVisible = false;
    std::string m_BattleInfo;

    BOOST_DESCRIBE_CLASS(BattleInfoPanel, (Engine::Component), (InfoPanelRolloutClick), (),
                         (BattleInfoText, m_Rect, ArrowGraphic, m_Scroller, m_Rules))
};

}
