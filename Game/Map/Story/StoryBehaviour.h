#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Map/Objects/InteractionBehaviours.h"
#include "Game/Map/Story/IStoryteller.h"

namespace Vardun
{

class ITutorialManager;

/// What is said where the player uses its object, before that does anything.
class StoryBehaviour final : public Engine::Component, public IInteractionBehaviour, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    StoryMoment m_Moment{};

    IStoryteller* m_Storyteller = nullptr;
    ITutorialManager* m_Tutorials = nullptr;

    BOOST_DESCRIBE_CLASS(StoryBehaviour, (Engine::Component), (), (), (m_Moment))
};

}
