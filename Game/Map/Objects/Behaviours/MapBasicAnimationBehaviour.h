#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Engine
{
class ClipPlayer;
}

namespace Vardun
{

/// Plays an animation on the map, and waits for its end.
class MapBasicAnimationBehaviour final : public Engine::Component, public IInteractionBehaviour
{
public:
    Engine::Ref<Engine::ClipPlayer> Animation;

    Engine::Task<> Play();
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    std::string m_Clip;

    BOOST_DESCRIBE_CLASS(MapBasicAnimationBehaviour, (Engine::Component), (Animation), (), (m_Clip))
};

}
