#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class Label;
class Toggle;
}

namespace Vardun
{

class BattleContext;
class ICombatController;
class IPowerCalculatorService;
class IVardunGameContext;

/// For developers: what both sides are worth, who leads the opponent, and a quick end. A player's game never makes it.
class CombatDebugPanel final : public Engine::Component
{
public:
    Engine::Ref<Engine::Toggle> PLayerAiToggle;

    void Initialize(IVardunGameContext& context);
    void Enable();
    void Disable() { Owner().SetActive(false); }
    /// All who stand against the side that plays.
    void KillAllClick();

    void SwitchedOn() override;
    void SwitchedOff() override;

private:
    void OnBattleStarted(BattleContext& context);
    static Engine::Task<> KillAll(BattleContext& context);

    std::vector<Engine::Ref<Engine::Label>> PlayerLabel; // by side

    const IPowerCalculatorService* m_PowerCalculator = nullptr;
    const ICombatController* m_CombatController = nullptr;

    BOOST_DESCRIBE_CLASS(CombatDebugPanel, (Engine::Component), (PLayerAiToggle, KillAllClick), (), (PlayerLabel))
};

}
