/*
 * Builds a child object that holds a TileLayer for the cells beside the PaintedLayer that keeps
 * its drawing order.
 */
#include "MapGenerator/Painting/MapMonoTilemap.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Generator::PaintedLayer);
ENGINE_TYPE(Generator::PaintedGrid);

namespace Generator
{

Engine::TileLayer& AddPaintedLayer(Engine::SceneObject& parent, std::string name, int order)
{
    Engine::SceneObject& object = Engine::MakeObject(std::move(name), &parent);
    object.Add<PaintedLayer>().Order = order;
    return object.Add<Engine::TileLayer>();
}

}
