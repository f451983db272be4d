/*
 * Declares two ways to uncover the map: one as an interaction that guards can block, one as a
 * passive target that is handed the fog service. The first needs Initialize before use, the second
 * needs no services of its own.
 */
#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Vardun
{

class IMapService;

/// A lookout: using it lifts the fog in a rectangle around it.
class RevealMapInteractionBehaviour final : public GuardableBaseInteractionBehaviour,
                                            public IInitializableContext,
                                            public IInteractionBehaviour
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    // At its default of zero the rectangle has no extent.
    glm::vec2 m_RevealSize{0.0f};

    // Set by Initialize, not a setting.
    glm::vec3 m_RevealPosition{0.0f};
    IMapService* m_MapService = nullptr;

    BOOST_DESCRIBE_CLASS(RevealMapInteractionBehaviour, (GuardableBaseInteractionBehaviour), (), (), (m_RevealSize))
};

// Selects which size field of ColliderTilemapReveal counts.
enum class RevealType
{
    Box,
    Circle
};
BOOST_DESCRIBE_ENUM(RevealType, Box, Circle)

/// Its object is seen from the beginning, with the land around it.
class ColliderTilemapReveal final : public Engine::Component, public ITilemapRevealTarget
{
public:
    // Read from the object at each call, so it follows a move.
    glm::vec3 Position() const override;
    void Reveal(FogOfWarMapService& fog, Engine::TileLayer& tilemap) override;

private:
    RevealType m_Type = RevealType::Box;
    // Used only for Box.
    glm::vec2 m_RevealBox{0.0f};
    // Used only for Circle.
    int m_Radius = 0;

    BOOST_DESCRIBE_CLASS(ColliderTilemapReveal, (Engine::Component), (), (), (m_Type, m_RevealBox, m_Radius))
};

}
