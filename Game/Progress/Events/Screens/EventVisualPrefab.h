#pragma once

#include "Engine/Content/Content.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Events/ITimedEvent.h"

namespace Vardun
{

/// The content of an event's popup.
class EventVisualPrefab : public Engine::Component
{
public:
    /// The player wants to play; the game knows already what.
    Engine::Event<> OnClick;

    void TriggerClick() { OnClick(); }

    /// Shows where the player stands. Who overrides it calls this one first.
    virtual void Setup(ITimedEvent& timedEvent) { m_Event = timedEvent.shared_from_this(); }
    virtual void OnShow() {}
    virtual void OnHide() {}

protected:
    std::shared_ptr<ITimedEvent> m_Event; // and with it the game that is shown

private:
    BOOST_DESCRIBE_CLASS(EventVisualPrefab, (Engine::Component), (TriggerClick), (), ())
};

void DestroyChildren(Engine::SceneObject& parent);

/// Makes the visual of one game from its template, and uses it again as long as it is there. Another event of the same
/// mode has a visual of its own.
template <class TPrefab, class TMode>
class TimedEventPrefabVisualBase final : public ITimedEventVisual
{
public:
    TimedEventPrefabVisualBase(TMode& mode, std::string visualPrefab, IVardunGameContext& context)
        : m_Mode(mode), m_VisualPrefab(std::move(visualPrefab)), m_Context(context)
    {
    }

    EventVisualPrefab& UpdateEventVisual(Engine::SceneObject& parent, ITimedEvent& timedEvent) override
    {
        if (!m_Instance || m_Instance->Owner().IsDoomedInScene() || m_Instance->Owner().Parent() != &parent)
            CreateInstance(parent);
        m_Instance->Owner().SetActive(true);
        m_Instance->Setup(timedEvent);
        return *m_Instance;
    }

    void UpdateEventGraphic(Engine::SceneObject& parent) override
    {
        DestroyChildren(parent);
        Engine::MakeCopy(*m_Mode.Definition.EventGraphicPrefab, &parent);
    }

private:
    void CreateInstance(Engine::SceneObject& parent)
    {
        const Engine::SceneObject* root = Engine::Content::Template(m_VisualPrefab);
        const TPrefab* prefab = root ? root->Get<TPrefab>() : nullptr;
        if (!prefab)
            throw std::invalid_argument(m_VisualPrefab + " is no visual for " + m_Mode.Definition.Name());

        DestroyChildren(parent);
        m_Instance = &Engine::MakeCopy(*prefab, &parent, Engine::Keep::LocalPlace, Engine::Copied::Inactive);
        m_Instance->Initialize(m_Context, m_Mode);
    }

    TMode& m_Mode;
    std::string m_VisualPrefab; // its path: it is read when the player first comes
    IVardunGameContext& m_Context;
    Engine::Ref<TPrefab> m_Instance;
};

}
