/*
 * Fills the parts that event screens have in common from the event and its battle environment.
 * Derived visuals call Initialize and ShowRules themselves, while Setup brings the texts, tabs and
 * finished look up to date. Most parts are optional, so each of those is tested before use.
 */
#include "Game/Progress/Events/Screens/VardunEventVisualPrefab.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/Toggle.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Progress/Events/Modes/EventGameBase.h"
#include "Game/Progress/Events/Screens/EventPrizes.h"
#include "Game/Progress/Events/Screens/TimedEventCalendarView.h"

namespace Vardun
{

ENGINE_TYPE(BoolUnitToggle);
ENGINE_TYPE(VardunEventVisualPrefab);

void VardunEventVisualPrefab::Initialize(IVardunGameContext& context)
{
    if (CalendarTab)
        CalendarTab->Initialize(context);
}

void VardunEventVisualPrefab::ShowRules(const BattleEnvironmentSetup& environment)
{
    if (CombatModifiers)
        CombatModifiers->Create(environment.GetModificators());
    if (HeroFactionModificators)
        HeroFactionModificators->Create(environment.GetHeroFactionModificators());
}

void VardunEventVisualPrefab::Setup(ITimedEvent& timedEvent)
{
    EventVisualPrefab::Setup(timedEvent);
    // An event that is no IGameEvent gives null here and leaves the label as it was.
    if (const auto* described = dynamic_cast<IGameEvent*>(&timedEvent); described && Description)
        Description->SetText(described->EventDescription());
    // While the event runs, the choice of tab is left alone.
    if (MainTabButton && timedEvent.Finished())
        MainTabButton->Check(true);
    FinishedToggle.Toggle(timedEvent.Finished());
    if (CalendarTab)
        CalendarTab->Refresh();
}

void VardunEventVisualPrefab::SkipInterval(IIntervalEventMode& mode)
{
    if (Engine::Platform::Current().Device->IsDeveloperBuild)
        mode.CompleteInterval();
}

}
