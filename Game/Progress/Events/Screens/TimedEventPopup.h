#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Widgets/Countdown.h"
#include "Game/Progress/Events/ITimedEvent.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class EventShopPanel;
class ITimedEventsSystem;
class ITutorialManager;

/// The frame around an event's visual, with its shop. It makes way for each game that the player starts from it, and
/// comes back after it: all that is one visit.
class TimedEventPopup final : public Orlamet::ScreenView<TimedEventPopup, std::shared_ptr<ITimedEvent>>,
                              public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Ends with the visit.
    Engine::Task<> WaitForExit();
    void EventExit();
    void HandleGameFinished(IGameEvent& gameEvent);

private:
    Engine::Task<> OnSetupBeforeShow(std::shared_ptr<ITimedEvent> event) override;
    void OnShow(bool isOnTop) override;
    void OnUpdate(float time, bool isTopScreen) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;
    void OnStackChange(bool visible, int stackPositionFromTop) override;
    void OnCleanUp() override;

    void SetEvent(std::shared_ptr<ITimedEvent> event);
    void HandleClick();
    Engine::Task<> Play(std::shared_ptr<IGameEvent> event);
    /// Whether the player is at home when the game's screens, its rewards, an offer and a lesson have gone.
    Engine::Task<bool> IsHomeAgain();

    Engine::Ref<Engine::SceneObject> PrefabParent;
    Engine::Ref<Engine::Label> Name; // may be left out
    Engine::Ref<Engine::Label> Timer;
    Engine::Ref<Engine::SceneObject> TimerObject;
    Engine::Ref<Engine::SceneObject> FinishedObject;
    Engine::Ref<EventShopPanel> ShopPopup;

    ITimedEventsSystem* m_EventSystem = nullptr;
    ITutorialManager* m_Tutorials = nullptr;
    std::shared_ptr<ITimedEvent> m_GameEvent;
    Engine::Ref<EventVisualPrefab> m_VisualPrefab;
    Countdown m_Countdown;
    bool m_GameActive = false;  // one that was started here is being played
    bool m_EventActive = false; // the visit lasts

    BOOST_DESCRIBE_CLASS(TimedEventPopup, (View), (EventExit), (),
                         (PrefabParent, Name, Timer, TimerObject, FinishedObject, ShopPopup))
};

}
