#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Widgets/Countdown.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class ITimedEvent;
class ITimedEventsSystem;

/// The way into a running event, with its emblem and the time it has left; not seen without one. A screen has as many
/// of them as events may run at once.
class TimedEventEventButton final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// None when too few are running.
    std::shared_ptr<ITimedEvent> Event() const;

    void EnterEvent();
    /// Ends the event at once. Does nothing in a player's build.
    void Finish();

private:
    void OnShow(bool) override { Refresh(); }
    void OnUpdate(float, bool) override { Refresh(); }
    void Refresh();

    int m_Index = 0; // of its event among the running ones
    Engine::Ref<Engine::Label> Timer;
    Engine::Ref<Engine::SceneObject> ButtonHolder; // of the emblem
    Engine::Ref<Engine::Button> EnterButton;

    ITimedEventsSystem* m_EventSysytem = nullptr;
    std::optional<int> m_ShownId;
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(TimedEventEventButton, (Orlamet::ScreenWidget), (EnterEvent, Finish), (),
                         (m_Index, Timer, ButtonHolder, EnterButton))
};

/// Shows a part of a screen only while an event runs.
class EventPanelWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    void OnShow(bool) override { Refresh(); }
    void Refresh();

    Engine::Ref<Engine::SceneObject> EventPanel;
    Engine::Ref<Engine::SceneObject> Lock; // meanwhile; may be left out
    ITimedEventsSystem* m_EventSystem = nullptr;

    BOOST_DESCRIBE_CLASS(EventPanelWidget, (Orlamet::ScreenWidget), (), (), (EventPanel, Lock))
};

}
