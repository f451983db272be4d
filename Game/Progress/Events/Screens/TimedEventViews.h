/*
 * Declares the booths of a festival's games in three layers. The base holds the settings, the
 * shared event and the common widgets; DetailEventView adds a visual that is opened by a click and
 * set up late; the final classes supply the typed detail and work out the progress. Settings come
 * first, through SetGameDefinition, and the event follows when the game runs.
 */
#pragma once

#include "Game/Core/Widgets/Countdown.h"
#include "Game/Progress/Events/Screens/EventVisualPrefab.h"

namespace Vardun
{

class AnchorFiller;
class EventToggle;
class IntervalBattleGameModePrefab;
class TimedEventSetting;
class TowerBattleGameModeVisualPrefab;

/// The booth of one game at a festival.
class TimedEventView : public Engine::Component
{
public:
    Engine::Event<int> OnClick; // with the id of its game

    const TimedEventSetting* EventSettings() const { return m_EventSettings; }
    /// None until its game runs.
    ITimedEvent* Event() const { return m_Event.get(); }

    // Empty here, since a booth without a detail needs no context.
    virtual void Initialize(IVardunGameContext& context) {}
    virtual void Click();
    void SetGameDefinition(const TimedEventSetting& setting);
    // The booth shares ownership, so Event() stays valid while it is held; the event must already
    // belong to a shared_ptr.
    virtual void SetEvent(ITimedEvent& event) { m_Event = event.shared_from_this(); }
    void SetLocked(bool isLocked);
    void SetRunning(bool isRunning);
    void UpdateUnlockTime(Engine::TimeSpan span);

protected:
    /// None when the event is of another mode.
    template <class TMode>
    TMode* Game() const
    {
        // Two casts, as an event need not have a game, and the game may be of another mode. With
        // no event stored yet, the first cast already gives null.
        const auto* event = dynamic_cast<IGameEvent*>(m_Event.get());
        return event ? dynamic_cast<TMode*>(&event->EventGame()) : nullptr;
    }

    // The share goes straight to the fill, the text is shown as given.
    void ShowProgress(float share, const std::string& text);

private:
    Engine::Ref<Engine::Label> Name;
    Engine::Ref<EventToggle> LockedToggle;
    Engine::Ref<EventToggle> RunningToggle;
    Engine::Ref<Engine::Label> Timer; // may be left out
    Engine::Ref<AnchorFiller> ProgressFill;
    Engine::Ref<Engine::Label> Progress;

    // Not owned: the settings must outlive the booth.
    const TimedEventSetting* m_EventSettings = nullptr;
    std::shared_ptr<ITimedEvent> m_Event;
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(TimedEventView, (Engine::Component), (Click), (),
                         (Name, LockedToggle, RunningToggle, Timer, ProgressFill, Progress))
};

// Has no detail, so a click on it goes straight to OnClick.
class MapEventView final : public TimedEventView
{
public:
    void SetEvent(ITimedEvent& event) override;

private:
    BOOST_DESCRIBE_CLASS(MapEventView, (TimedEventView), (), (), ())
};

/// A booth that opens the visual of its game, where the player chooses his battle.
class DetailEventView : public TimedEventView
{
public:
    void Initialize(IVardunGameContext& context) override;
    void Click() override;
    void SetEvent(ITimedEvent& event) override;
    // Hides the detail without undoing its setup, so the next click only shows and refreshes it.
    void DetailClose() { Detail().Owner().SetActive(false); }

protected:
    // Gives the base access to the typed field of the subclass; it is used from Initialize on, so
    // that field must be set by then.
    virtual EventVisualPrefab& Detail() const = 0;
    /// False when the event is of another mode.
    virtual bool InitializeDetail(IVardunGameContext& context) = 0;

private:
    void HandleDetailClick();

    // Kept from Initialize for the late setup in Click.
    IVardunGameContext* m_Context = nullptr;
    // Stays true once InitializeDetail has succeeded, so the detail is initialised once.
    bool m_DetailInitialised = false;
    bool m_IsPlaying = false; // he finds the detail again when he comes back

    BOOST_DESCRIBE_CLASS(DetailEventView, (TimedEventView), (DetailClose), (), ())
};

class TowerEventView final : public DetailEventView
{
public:
    void SetEvent(ITimedEvent& event) override;

private:
    EventVisualPrefab& Detail() const override;
    bool InitializeDetail(IVardunGameContext& context) override;

    Engine::Ref<TowerBattleGameModeVisualPrefab> TowerDetail;

    BOOST_DESCRIBE_CLASS(TowerEventView, (DetailEventView), (), (), (TowerDetail))
};

class IntervalEventView final : public DetailEventView
{
public:
    void SetEvent(ITimedEvent& event) override;

private:
    EventVisualPrefab& Detail() const override;
    bool InitializeDetail(IVardunGameContext& context) override;

    Engine::Ref<IntervalBattleGameModePrefab> IntervalDetail;

    BOOST_DESCRIBE_CLASS(IntervalEventView, (DetailEventView), (), (), (IntervalDetail))
};

}
