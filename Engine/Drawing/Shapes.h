#pragma once

#include <span>
#include <vector>

#include <glm/mat3x2.hpp>
#include <glm/vec2.hpp>

#include "Engine/Drawing/Painter.h"

namespace Engine
{

class Sprite;
struct SpriteFrame;

/// Shapes as corners for the painter. Every function appends whole quads to a list that its caller keeps, so that
/// nothing is allocated once the list has grown. Areas are given in the shape's own plane; the placement (x axis,
/// y axis, origin) carries them into the world.
using Placement = glm::mat3x2;
/// For shapes that are given in the world already.
inline constexpr Placement InWorld(1.0f, 0.0f, 0.0f, 1.0f, 0.0f, 0.0f);

/// How much larger a shape becomes by its placement, along the axis that is stretched more.
float GrowthBy(const Placement& place);
/// The same in whole doublings and never less: pictures of that size serve while a thing grows or shrinks for a moment.
float PictureGrowthBy(const Placement& place);

/// What a shape is painted with: the pixels of a picture and a colour, or one each for the upper and the lower edge.
struct Paint
{
    Paint(const SpriteFrame& frame, PackedColour tint);
    Paint(const SpriteFrame& frame, PackedColour upper, PackedColour lower);

    glm::vec2 Low; // texture coordinates
    glm::vec2 High;
    float Page = 0.0f;
    PackedColour Upper;
    PackedColour Lower;
    float Glow = 0.0f; // see Vertex
};

void AddQuad(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint);

/// Stretches a picture over the area while its borders keep their size times `borderScale`. In an area smaller than
/// the borders they shrink together, so that corners keep their shape.
void AddSlices(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint,
               const Sprite& sprite, float borderScale = 1.0f, bool hasMiddle = true);

/// Repeats the picture in tiles of the given size from the lower left on; the last ones are cut.
void AddTiles(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint,
              const glm::vec2& tileSize);

enum class FillShape
{
    Horizontal,
    Vertical,
    Quarter, // turns about a corner
    Half,    // turns about the middle of a side
    Circle   // turns about the centre
};

enum class FillOrigin
{
    Bottom,
    Left,
    Top,
    Right,
    LowerLeft,
    UpperLeft,
    UpperRight,
    LowerRight
};

struct Fill
{
    FillShape Shape = FillShape::Horizontal;
    /// Horizontal: left or right. Vertical: bottom or top. Quarter: a corner. Half and circle: a side.
    FillOrigin Origin = FillOrigin::Left;
    bool IsClockwise = true;
    float Amount = 1.0f; // 0 to 1; not-a-number counts as 0
};

/// Shows the part of a picture that is "full": progress bars, cooldowns, timers.
void AddFilled(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint,
               const Fill& fill);

/// A line through at least two points, with a colour for each. The picture lies across it, and once along each piece.
void AddLine(std::vector<Vertex>& corners, const Placement& place, std::span<const glm::vec2> points, float width,
             const Paint& paint, std::span<const PackedColour> colours);

/// Places finished corners, a text for instance, with all their colours multiplied by the tint. Letters stay sharp
/// whatever the placement's scale.
void AddCorners(std::vector<Vertex>& corners, const Placement& place, std::span<const Vertex> finished,
                PackedColour tint = {});

}
