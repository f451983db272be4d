#pragma once

#include <map>
#include <memory>
#include <vector>

#include <boost/describe/enum.hpp>
#include <glm/vec2.hpp>

#include "Engine/Numbers/Colour.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tiles/TileCells.h"
#include "Engine/Tiles/TileLayer.h"

namespace Engine
{
class Material;
}

namespace Generator
{

enum class TilemapMode
{
    Chunk,
    Individual
};
BOOST_DESCRIBE_ENUM(TilemapMode, Chunk, Individual)

/// Stands beside each layer that the generator has painted, and says how it wants to be drawn.
class PaintedLayer : public Engine::Component
{
public:
    int Order = 0;
    TilemapMode Mode = TilemapMode::Chunk;
    std::shared_ptr<Engine::Material> Material;
    std::map<std::pair<int, int>, Engine::Colour> Tints; // by cell

    BOOST_DESCRIBE_CLASS(PaintedLayer, (Engine::Component), (), (), ())
};

/// Marks a grid as the generator's own, which the next painting may replace.
class PaintedGrid : public Engine::Component
{
    BOOST_DESCRIBE_CLASS(PaintedGrid, (Engine::Component), (), (), ())
};

/// A painted map in the scene.
struct MapMonoTilemap
{
    explicit MapMonoTilemap(const glm::ivec2& size) : Size(size) {}

    glm::ivec2 Size;
    Engine::Ref<Engine::TileCells> Root;
    std::vector<Engine::Ref<Engine::TileLayer>> Layers; // by layer number
    Engine::Ref<Engine::TileLayer> Path;
    Engine::Ref<Engine::SceneObject> Interactables;
    int RenderSortLayer = 0;

    int PathOrder() const { return Path->Owner().Get<PaintedLayer>()->Order; }
};

/// A new, empty layer below an object.
Engine::TileLayer& AddPaintedLayer(Engine::SceneObject& parent, std::string name, int order);

}
