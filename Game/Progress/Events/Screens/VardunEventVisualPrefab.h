#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Game/Core/Widgets/Countdown.h"
#include "Game/Progress/Events/Screens/EventVisualPrefab.h"

namespace Engine
{
class Toggle;
}

namespace Vardun
{

class BattleEnvironmentSetup;
class CombatModifiersPanel;
class EventPrizesPanel;
class IIntervalEventMode;
class TimedEventCalendarView;

/// Tells one part of a template a yes or no, and another the opposite.
struct BoolUnitToggle
{
    Engine::BoundEvent<bool> RealValueGroup;
    Engine::BoundEvent<bool> NegateValueGroup;

    void Toggle(bool value) const
    {
        RealValueGroup(value);
        NegateValueGroup(!value);
    }

    BOOST_DESCRIBE_CLASS(BoolUnitToggle, (), (RealValueGroup, NegateValueGroup), (), ())
};

/// What the visuals of all modes share: the tabs, the rules, the prizes, and a look for after the end. A visual that
/// lies inside another has no tabs.
class VardunEventVisualPrefab : public EventVisualPrefab
{
public:
    void Setup(ITimedEvent& timedEvent) override;

protected:
    void Initialize(IVardunGameContext& context);
    void ShowRules(const BattleEnvironmentSetup& environment);
    /// Does nothing in a player's build.
    static void SkipInterval(IIntervalEventMode& mode);

    Engine::Ref<EventPrizesPanel> Prizes;

private:
    // Each may be left out.
    Engine::Ref<Engine::Label> Description;
    Engine::Ref<TimedEventCalendarView> CalendarTab;
    Engine::Ref<Engine::Toggle> MainTabButton;
    Engine::Ref<CombatModifiersPanel> CombatModifiers;
    Engine::Ref<CombatModifiersPanel> HeroFactionModificators;
    BoolUnitToggle FinishedToggle;

    BOOST_DESCRIBE_CLASS(VardunEventVisualPrefab, (EventVisualPrefab), (), (Prizes),
                         (Description, CalendarTab, MainTabButton, CombatModifiers, HeroFactionModificators,
                          FinishedToggle))
};

}
