#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/Afterwards/ConditionalAfterBehaviour.h"

namespace Vardun
{

class IScreenHolderLocator;

/// Never put it between a reward and the exhausting: the game may end meanwhile.
class DelayAfterBehaviour final : public ConditionalAfterBehaviour
{
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;

    float m_Delay = 0.0f;

    BOOST_DESCRIBE_CLASS(DelayAfterBehaviour, (ConditionalAfterBehaviour), (), (), (m_Delay))
};

/// Takes the player home.
class ShowMainScreenInteractionFinishedBehaviour final : public ConditionalAfterBehaviour, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

private:
    Engine::Task<> Trigger(const InteractionResultsCollection& results, IInteractable& interactable) override;

    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;

    BOOST_DESCRIBE_CLASS(ShowMainScreenInteractionFinishedBehaviour, (ConditionalAfterBehaviour), (), (), ())
};

/// Tells that the player has come to a place of the story. Tutorials wait for that.
class EnterTriggerMessageInteractionBehaviour final : public Engine::Component, public IInteractionFinishedBehaviour
{
public:
    int Priority() const override { return m_Priority; }
    Engine::Task<> OnInteractionFinished(const InteractionResultsCollection& results,
                                         IInteractable& interactable) override;

private:
    int m_Priority = 0;

    BOOST_DESCRIBE_CLASS(EnterTriggerMessageInteractionBehaviour, (Engine::Component), (), (), (m_Priority))
};

}
