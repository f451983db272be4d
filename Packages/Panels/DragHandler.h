#pragma once

#include "Engine/Input/Pointer.h"
#include "Engine/Objects/SceneObject.h"

namespace Orlamet
{

/// Lets the player drag things of one kind onto things of another: cards onto slots. It stands above what is dragged,
/// and below a list that scrolls.
template <class TSource, class TDestination>
class DragHandler : public Engine::Component, public Engine::IHearsDrag
{
public:
    bool WantsDrag(const Engine::Pointer& pointer) const override { return !m_Dragged && SourceAt(pointer); }

    void DragBegan(const Engine::Pointer& pointer) override
    {
        TSource* source = SourceAt(pointer);
        if (m_Dragged || !source)
            return;
        m_Dragged = source;
        m_Finger = pointer.Id;
        OnDragStarted(*source, pointer);
    }

    void Dragged(const Engine::Pointer& pointer) override
    {
        if (m_Dragged && pointer.Id == m_Finger)
            OnDragging(*m_Dragged, pointer);
    }

    void DragEnded(const Engine::Pointer& pointer) override
    {
        if (!m_Dragged || pointer.Id != m_Finger)
            return;
        TSource& source = *std::exchange(m_Dragged, nullptr);
        if (TDestination* target = pointer.Under ? pointer.Under->GetAbove<TDestination>() : nullptr)
            OnSucesfullDragFinished(source, *target, pointer);
        else
            OnUnSucesfullDragFinished(source, pointer);
    }

    /// A drag does not outlast its screen.
    void SwitchedOff() override { BreakOff(); }

    /// As if it had been let go over nothing.
    void BreakOff()
    {
        if (TSource* source = std::exchange(m_Dragged, nullptr).Get())
            OnUnSucesfullDragFinished(*source, Engine::Pointer{});
    }

protected:
    bool IsDragging() const { return static_cast<bool>(m_Dragged); }

    virtual void OnDragStarted(TSource& dragged, const Engine::Pointer& pointer) = 0;
    virtual void OnDragging(TSource& dragged, const Engine::Pointer& pointer) = 0;
    virtual void OnSucesfullDragFinished(TSource& dragged, TDestination& target, const Engine::Pointer& pointer) = 0;
    /// Let go over nothing that takes it.
    virtual void OnUnSucesfullDragFinished(TSource& dragged, const Engine::Pointer& pointer) = 0;

    static TSource* SourceAt(const Engine::Pointer& pointer)
    {
        return pointer.BeganOn ? pointer.BeganOn->GetAbove<TSource>() : nullptr;
    }

private:
    Engine::Ref<TSource> m_Dragged;
    int m_Finger = 0;

    BOOST_DESCRIBE_CLASS(DragHandler, (Engine::Component, Engine::IHearsDrag), (), (), ())
};

}
