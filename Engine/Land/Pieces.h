#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include <glm/vec3.hpp>

#include "Engine/Drawing/Shapes.h"

namespace Engine
{

struct Light;

/// A picture for maps, and what `Art/map/Pieces.json` says of it. Lengths are tiles, right and up.
struct Piece
{
    /// As the pictures are drawn.
    static constexpr float PixelsPerTile = 90.0f;

    const Sprite& Picture() const;
    /// Its foot at (0, 0).
    Area Rectangle() const { return {-Foot, Size - Foot}; }

    std::string Path;
    glm::vec2 Size{0.0f};
    glm::vec2 Foot{0.0f}; // from the lower left corner
    glm::ivec2 Footprint{1};
    bool MayMirror = false;
    std::vector<glm::vec3> Flames; // from the foot; z is the size
    std::vector<glm::vec2> Smoke;
    mutable const Sprite* Loaded = nullptr;
};

class Pieces
{
public:
    /// A picture that the file does not list stands on its middle.
    static const Piece& Of(const Sprite& sprite);
    /// The variants of "pine" or "flowers". Throws when there is no such kind.
    static std::span<const Piece* const> OfKind(std::string_view kind);
};

/// A piece that stands on the land without an object of its own.
struct Stamp
{
    const Piece* What = nullptr;
    glm::vec2 Foot{0.0f};
    float Size = 1.0f;
    bool IsMirrored = false;
    Colour Tint;
    const Engine::Light* Light = nullptr;
};

/// `pixelsPerTile` tells how finely the picture is drawn.
void AddStamp(std::vector<Vertex>& corners, const Stamp& stamp, float pixelsPerTile = Piece::PixelsPerTile);
void AddLight(std::vector<Vertex>& corners, const glm::vec2& at, const Light& light);

}
