/*
 * Lifts the fog of war, either when the player uses an object or when the map asks for areas that
 * are open from the start.
 */
#include "Game/Map/Objects/Behaviours/RevealBehaviours.h"

#include "Engine/Objects/Place.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Map/World/InteractablesHelper.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(RevealMapInteractionBehaviour);
ENGINE_TYPE(ColliderTilemapReveal);

void RevealMapInteractionBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService);
    // Taken once, so the revealed area stays where the object stood at Initialize even if it moves
    // later.
    m_RevealPosition = Owner().GetPlace().Position();
}

Interaction RevealMapInteractionBehaviour::OnInteraction(IInteractable&)
{
    IWorldMap* map = m_MapService->LoadedMap();
    // Without a loaded map the guards are not even pinged. Either case cancels the run.
    if (!map || IsGuarded())
        co_return InteractionResult::Empty(true);
    // A map without fog still counts as a successful use.
    if (FogOfWarMapService* fog = map->FogOfWar())
        fog->Reveal(m_RevealPosition, m_RevealSize);
    co_return std::make_shared<PickupResult>();
}

glm::vec3 ColliderTilemapReveal::Position() const
{
    return Owner().GetPlace().Position();
}

void ColliderTilemapReveal::Reveal(FogOfWarMapService& fog, Engine::TileLayer&)
{
    fog.Reveal(m_Type == RevealType::Circle ? InteractablesHelper::GetCellsInCircle(Position(), m_Radius)
                                            : InteractablesHelper::GetCellsInBox(Position(), m_RevealBox));
}

}
