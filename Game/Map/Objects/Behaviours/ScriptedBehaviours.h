#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Packages/Utilities/Components/SoundEffect.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

class ITutorialManager;

// Small steps that designers chain. None of them cancels the run.

/// A note on the map screen.
class InfoDialogInteractionBehaviour final : public Engine::Component, public IInteractionBehaviour
{
public:
    void Show();
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    Orlamet::TextReference m_Caption;
    Orlamet::TextReference m_Description;

    BOOST_DESCRIBE_CLASS(InfoDialogInteractionBehaviour, (Engine::Component), (Show), (), (m_Caption, m_Description))
};

class DelayInteractionBehaviour final : public Engine::Component, public IInteractionBehaviour
{
public:
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    float m_Delay = 0.0f;

    BOOST_DESCRIBE_CLASS(DelayInteractionBehaviour, (Engine::Component), (), (), (m_Delay))
};

/// Beside a pickup that looks like its item, it sounds like that item, too.
class SoundEffectInteractionBehaviour final : public Orlamet::SoundEffect, public IInteractionBehaviour
{
public:
    void Setup(IInteractable& interactable) override;
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    BOOST_DESCRIBE_CLASS(SoundEffectInteractionBehaviour, (Orlamet::SoundEffect), (), (), ())
};

/// Calls what the scene has bound, and then waits.
class TriggerSceneActionBehaviour final : public Engine::Component, public IInteractionBehaviour
{
public:
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    float m_Delay = 0.0f;
    Engine::BoundEvent<> m_Action;

    BOOST_DESCRIBE_CLASS(TriggerSceneActionBehaviour, (Engine::Component), (), (), (m_Delay, m_Action))
};

/// Once a tutorial is completed, calls what the scene has bound: at every load, and at every use.
class TutorialCompletedBehaviour final : public Engine::Component,
                                         public IInteractionBehaviour,
                                         public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    void CheckTutorialCompleted() const;

    std::string m_TutorialId;
    Engine::BoundEvent<> m_Action;

    ITutorialManager* m_TutorialManager = nullptr;

    BOOST_DESCRIBE_CLASS(TutorialCompletedBehaviour, (Engine::Component), (), (), (m_TutorialId, m_Action))
};

}
