#pragma once

#include <span>

#include "Engine/Objects/Ref.h"
#include "Engine/Tiles/CellBox.h"

namespace Engine
{
class Files;
class TileLayer;
}

namespace Vardun
{

/// What the player has seen of the loaded map. Fog only hides: it stops neither ways nor taps.
///
/// Its file holds width and height (16 bits each) and the stamp of the map's state (32 bits), little-endian, then a bit
/// a cell, row by row from the lower left, lowest bit first, 1 for seen. Any other file counts as all fog, so one that
/// is damaged, or left over from another profile, needs no care.
class FogOfWarMapService
{
public:
    /// The figure sees so many cells far.
    static constexpr int SightRadius = 7;

    static std::string FileOf(int mapId);

    /// Lifts the fog that the file says is lifted.
    FogOfWarMapService(Engine::TileLayer& fog, const Engine::Files& folder, int mapId, std::uint32_t stamp);

    /// Cells outside the map are ignored.
    void Reveal(std::span<const glm::ivec2> cells);
    void Reveal(const glm::vec2& center, const glm::vec2& size);
    void RevealSightFrom(const glm::vec2& position);
    bool IsRevealed(const glm::ivec2& cell) const;

    /// If anything has changed.
    void Save();

private:
    std::vector<std::uint8_t> EmptyFile() const;
    void Load();

    Engine::Ref<Engine::TileLayer> m_Fog;
    Engine::CellBox m_Bounds;
    const Engine::Files& m_Folder;
    std::string m_File;
    std::uint32_t m_Stamp;
    bool m_IsChanged = false;
};

}
