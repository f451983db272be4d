#pragma once

#include "MapGenerator/Export/MapExporter.h"

namespace Generator
{

struct MapFlow;

/// Stands on each object that goes into the scene: how its line there differs from its template.
class PlacedObject : public Engine::Component
{
public:
    const MapFlow* Flow = nullptr;    // whose spot it stands on
    std::string Template;             // "Map/Camp"
    std::vector<std::string> Changes; // members of a JSON object

    BOOST_DESCRIBE_CLASS(PlacedObject, (Engine::Component), (), (), ())
};

/// A painted map as the file of a scene, cut to what lies around its walkable land.
class SceneText
{
public:
    explicit SceneText(const MapExportData& data);

    std::string Text() const;
    /// Where a cell of the painted map lies in the scene.
    glm::ivec2 InScene(const glm::ivec2& cell) const { return cell - m_Cut.Low; }

private:
    using Stack = std::vector<const Engine::Tile*>; // the tiles of a cell, by layer

    Stack StackAt(const glm::ivec2& cell) const;
    bool IsWalkable(const Stack& stack) const;
    /// One that looks like what it stands for, as long as those last.
    char NewCharacter(const Stack& stack) const;
    std::string Legend() const;
    std::string Rows() const;
    std::string Layers() const;
    std::string Objects() const;

    const MapExportData& m_Data;
    std::vector<const Engine::TileLayer*> m_Layers; // those with any tile
    Engine::CellBox m_Cut;
    std::vector<std::pair<Stack, char>> m_Legend;
};

/// With a separator between each two.
std::string Joined(const std::vector<std::string>& texts, std::string_view separator);
/// As a JSON text.
std::string Quoted(std::string_view text);

}
