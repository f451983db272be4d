#pragma once

#include "Game/Map/Objects/Afterwards/ConditionalAfterBehaviour.h"

namespace Vardun
{

// How an object is used up: it is exhausted, which the map's state remembers, and then destroyed or disabled, which
// happens again at every load.

enum class ExhaustSource
{
    Interaction,
    Load
};

class ExhaustObjectAfterBehaviour final : public ConditionalAfterBehaviour
{
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;

    BOOST_DESCRIBE_CLASS(ExhaustObjectAfterBehaviour, (ConditionalAfterBehaviour), (), (), ())
};

/// Destroys the objects that it names; if it names none, its own.
class DestroyObjectAfterBehaviour : public ConditionalAfterBehaviour, public IInteractableProgressTarget
{
public:
    bool IsPartOfTotalProgress() const override { return m_IsPartOfTotalProgress; }
    int ProcessPriority() const override { return 999; }
    void LoadProgress(IInteractableProgressData& progress, IInteractable& target) override;

protected:
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;
    virtual void Remove(IInteractable& interactable, ExhaustSource source);

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_Objects;
    bool m_IsPartOfTotalProgress = true;

    BOOST_DESCRIBE_CLASS(DestroyObjectAfterBehaviour, (ConditionalAfterBehaviour), (), (),
                         (m_Objects, m_IsPartOfTotalProgress))
};

/// The object stays, but cannot be tapped any more.
class DisableInteractionAfterBehaviour : public ConditionalAfterBehaviour, public IInteractableProgressTarget
{
public:
    /// Not at a load.
    Engine::Event<> OnTriggerDisable;

    bool Disabled() const { return m_Disabled; }

    bool IsPartOfTotalProgress() const override { return m_IsPartOfTotalProgress; }
    int ProcessPriority() const override { return 2; }
    void LoadProgress(IInteractableProgressData& progress, IInteractable& target) override;

protected:
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;
    virtual void Remove(IInteractable& interactable, ExhaustSource source);
    void Destroyed() override { OnTriggerDisable.Clear(); }

private:
    bool m_IsPartOfTotalProgress = true;

    bool m_Disabled = false;

    BOOST_DESCRIBE_CLASS(DisableInteractionAfterBehaviour, (ConditionalAfterBehaviour), (), (),
                         (m_IsPartOfTotalProgress))
};

}
