/*
 * Checks the fields of stamp and bridge tiles, and throws when a tile would have nothing to show.
 */
#include "Engine/Land/LandTiles.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Land/Pieces.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void StampTile::CheckFields()
{
    if (Kinds.empty())
        throw std::invalid_argument("Nothing stands on it");
    // Goes through the kinds of both tables, whatever their weights; unlike Kinds, an empty Fringe
    // is accepted.
    for (const KindWeights* weights : {&Kinds, &Fringe})
        for (const auto& [kind, weight] : *weights)
            Pieces::OfKind(kind);
}

void BridgeTile::CheckFields()
{
    if (Across.empty() || Down.empty())
        throw std::invalid_argument("A bridge needs pictures for both directions");
}

}

ENGINE_TYPE(Engine::Light);
ENGINE_TYPE(Engine::GroundTile);
ENGINE_TYPE(Engine::Biome);
ENGINE_TYPE(Engine::StampTile);
ENGINE_TYPE(Engine::BridgeTile);
