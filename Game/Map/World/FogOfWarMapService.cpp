/*
 * Clears fog tiles as cells are seen, and keeps the result in a file for each map. The layer
 * itself is the record: a cell without a tile has been seen, so loading removes tiles and saving
 * looks for the gaps. EmptyFile gives both the size and head that a file must match and the blank
 * that Save fills.
 */
#include "Game/Map/World/FogOfWarMapService.h"

#include "Engine/Storage/ByteWriter.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tiles/TileLayer.h"
#include "Game/Map/World/InteractablesHelper.h"

namespace Vardun
{

namespace
{
// Width and height at 2 bytes each and the stamp at 4.
constexpr std::size_t FogHeadBytes = 8;
}

std::string FogOfWarMapService::FileOf(int mapId)
{
    return Engine::Format("FOW_{0}", mapId);
}

FogOfWarMapService::FogOfWarMapService(Engine::TileLayer& fog, const Engine::Files& folder, int mapId,
                                       std::uint32_t stamp)
    : m_Fog(&fog), m_Bounds(fog.Bounds()), m_Folder(folder), m_File(FileOf(mapId)), m_Stamp(stamp)
{
    Load();
}

void FogOfWarMapService::Reveal(std::span<const glm::ivec2> cells)
{
    for (const glm::ivec2& cell : cells)
        if (m_Fog->Get(cell))
        {
            m_Fog->Set(cell, nullptr);
            m_IsChanged = true;
        }
}

void FogOfWarMapService::Reveal(const glm::vec2& center, const glm::vec2& size)
{
    Reveal(InteractablesHelper::GetCellsInBox(center, size));
}

void FogOfWarMapService::RevealSightFrom(const glm::vec2& position)
{
    Reveal(InteractablesHelper::GetCellsInCircle(position, SightRadius));
}

bool FogOfWarMapService::IsRevealed(const glm::ivec2& cell) const
{
    return m_Bounds.Holds(cell) && !m_Fog->Get(cell);
}

std::vector<std::uint8_t> FogOfWarMapService::EmptyFile() const
{
    Engine::ByteWriter head;
    head.Write(static_cast<std::uint16_t>(m_Bounds.Size().x));
    head.Write(static_cast<std::uint16_t>(m_Bounds.Size().y));
    head.Write(m_Stamp);
    std::vector<std::uint8_t> bytes = head.Bytes();
    // Rounded up to whole bytes: 10 cells take 17 / 8 = 2. The added bytes are zero, meaning
    // unseen.
    bytes.resize(FogHeadBytes + (m_Bounds.Count() + 7) / 8);
    return bytes;
}

void FogOfWarMapService::Load()
{
    const std::optional<std::vector<std::uint8_t>> file = m_Folder.ReadBytes(m_File);
    const std::vector<std::uint8_t> empty = EmptyFile();
    if (!file || file->size() != empty.size() ||
        !std::equal(empty.begin(), empty.begin() + FogHeadBytes, file->begin()))
        return;
    for (std::size_t i = 0; i < m_Bounds.Count(); i++)
        if ((*file)[FogHeadBytes + i / 8] >> i % 8 & 1)
            m_Fog->Set(m_Bounds.CellOf(i), nullptr);
}

void FogOfWarMapService::Save()
{
    if (!m_IsChanged)
        return;
    std::vector<std::uint8_t> file = EmptyFile();
    for (std::size_t i = 0; i < m_Bounds.Count(); i++)
        file[FogHeadBytes + i / 8] |= IsRevealed(m_Bounds.CellOf(i)) << i % 8;
    // After a failed write the change stays marked, and the next call tries again.
    m_IsChanged = !m_Folder.Write(m_File, file);
}

}
