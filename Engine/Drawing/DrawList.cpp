/*
 * Holds the arithmetic of boxes and the comparison of two lists, which tells what has to be drawn
 * again. Compare matches pieces from both ends and gathers the pixels of the rest in a few boxes.
 * It relies on the change numbers that NoteChanges has written into the calls of both lists.
 */
#include "Engine/Drawing/DrawList.h"

#include <glm/geometric.hpp>

#include "Engine/Art/Atlas.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Texture.h"

namespace Engine
{

namespace
{

// In 64 bits, as the product of two large sides may not fit in 32.
std::int64_t PixelsIn(const Box& box)
{
    const glm::i64vec2 size(box.High - box.Low);
    return size.x * size.y;
}

/// One more box costs as much as so many pixels.
constexpr std::int64_t BoxCost = 100 * 100;

/// Joins neighbours, and whatever overlaps: what is drawn twice would shine through itself twice.
void Include(std::vector<Box>& boxes, Box box)
{
    if (box.IsEmpty())
        return;
    for (std::size_t i = 0; i < boxes.size();)
    {
        const Box around = Around(box, boxes[i]);
        // Two boxes of 100 by 100 side by side are joined up to a gap of 100, where 300 by 100
        // equals 10000 + 10000 + BoxCost; from 101 on they stay apart.
        if (Common(box, boxes[i]).IsEmpty() && PixelsIn(around) > PixelsIn(box) + PixelsIn(boxes[i]) + BoxCost)
        {
            i++;
            continue;
        }
        box = around;
        boxes.erase(boxes.begin() + static_cast<std::ptrdiff_t>(i));
        // The grown box may now touch some that were passed before, so the search starts over.
        i = 0;
    }
    boxes.push_back(box);
}

}

Box Common(const Box& one, const Box& other)
{
    // Boxes that don't meet give High below Low, which IsEmpty recognizes.
    return {glm::max(one.Low, other.Low), glm::min(one.High, other.High)};
}

Box Around(const Box& one, const Box& other)
{
    return {glm::min(one.Low, other.Low), glm::max(one.High, other.High)};
}

Area ReachOf(std::span<const Vertex> corners)
{
    // Needs at least one corner.
    Area reach{corners.front().Position, corners.front().Position};
    for (const Vertex& corner : corners)
    {
        reach.Low = glm::min(reach.Low, corner.Position);
        reach.High = glm::max(reach.High, corner.Position);
    }
    return reach;
}

float DrawList::Pass::PixelsPerUnit() const
{
    const glm::vec2 half = glm::vec2(Size) * 0.5f;
    // The geometric mean of both scales: 2 across and 8 up give 4. Lengths of the columns keep a
    // turned view from changing it.
    return std::sqrt(glm::length(glm::vec2(View[0]) * half) * glm::length(glm::vec2(View[1]) * half));
}

Area DrawList::Pass::ToPixels(const Area& area) const
{
    // Starts inside out, so the first corner sets both ends. All four are needed because the view
    // may be turned; clamping makes an area beside the target flat, and its box empty.
    Area pixels{glm::vec2(Size), glm::vec2(0.0f)};
    for (const glm::vec2 corner : {area.Low, area.High, {area.Low.x, area.High.y}, {area.High.x, area.Low.y}})
    {
        const glm::vec2 place(View * glm::vec4(corner, 0.0f, 1.0f));
        const glm::vec2 pixel = glm::clamp((place * 0.5f + 0.5f) * glm::vec2(Size), glm::vec2(0.0f), glm::vec2(Size));
        pixels = {glm::min(pixels.Low, pixel), glm::max(pixels.High, pixel)};
    }
    return pixels;
}

Box DrawList::Pass::Covering(const Area& area) const
{
    const Area pixels = ToPixels(area);
    return {glm::ivec2(glm::floor(pixels.Low)), glm::ivec2(glm::ceil(pixels.High))};
}

void DrawList::Clear()
{
    Background.reset();
    Passes.clear();
    ClearPieces();
}

void DrawList::ClearPieces()
{
    // The passes stay, as calls that follow refer to them by number.
    Corners.clear();
    Calls.clear();
    Pieces.clear();
}

void DrawList::NoteChanges()
{
    for (Call& call : Calls)
    {
        const Key& key = call.What;
        // The key holds only addresses; this number reveals new contents behind the same one.
        call.LastChange = std::max(key.Own != nullptr ? key.Own->LastChange() : Atlas::LastChange(),
                                   key.Look != nullptr ? key.Look->LastChange() : 0);
    }
}

std::size_t DrawList::Compare(const DrawList& other, std::vector<Box>& differences) const
{
    differences.clear();
    if (Passes != other.Passes || Background != other.Background)
    {
        Include(differences, Whole());
        return 0;
    }
    const std::size_t common = std::min(Pieces.size(), other.Pieces.size());
    // From A B C to A X B C, one piece matches in front and two at the end, so only X is left to
    // redraw.
    std::size_t first = 0;
    while (first < common && IsSame(Pieces[first], other, other.Pieces[first]))
        first++;
    // What has come or gone moves those behind it: they are compared from the end.
    std::size_t last = 0;
    // The sum stays below the shorter length, so no piece is matched from both ends.
    while (first + last < common && IsSame(Pieces.end()[-1 - last], other, other.Pieces.end()[-1 - last]))
        last++;
    for (std::size_t i = first; i + last < std::max(Pieces.size(), other.Pieces.size()); i++)
    {
        const bool isHere = i + last < Pieces.size();
        const bool isThere = i + last < other.Pieces.size();
        if (isHere && isThere && IsSame(Pieces[i], other, other.Pieces[i]))
            continue;
        if (isHere)
            Include(differences, ReachOf(Pieces[i]));
        if (isThere)
            Include(differences, other.ReachOf(other.Pieces[i]));
    }
    // When nothing differs, or pieces have only gone from the end, all quads count as before the
    // difference.
    return first < Pieces.size() ? Pieces[first].First : Quads();
}

bool DrawList::IsSame(const Piece& piece, const DrawList& other, const Piece& its) const
{
    if (piece.Count != its.Count)
        return false;
    // Leaves before the call is looked up, which an empty piece has no use for.
    if (piece.Count == 0)
        return true;
    const Call& call = Calls[piece.Call];
    const Call& itsCall = other.Calls[its.Call];
    // First is left out on purpose: a piece that only moved within the list is the same.
    return call.What == itsCall.What && call.Pass == itsCall.Pass && call.LastChange == itsCall.LastChange &&
           std::memcmp(&Corners[piece.First * 4], &other.Corners[its.First * 4], piece.Count * 4 * sizeof(Vertex)) == 0;
}

Box DrawList::ReachOf(const Piece& piece) const
{
    if (piece.Count == 0)
        return {};
    const Call& call = Calls[piece.Call];
    const Box reach =
        Passes[call.Pass].Covering(Engine::ReachOf(std::span(Corners).subspan(piece.First * 4, piece.Count * 4)));
    return call.What.Clip ? Common(reach, *call.What.Clip) : reach;
}

}
