/*
 * Appends the corners of shapes to a list of vertices: quads, nine slices, tiles, partly filled
 * areas, lines, and ready corners that are moved and tinted. Each piece built here is four
 * vertices, even where it is only a triangle. All shapes but lines and ready corners go through
 * Canvas, which takes points in shares of the area and turns them into placed positions, picture
 * places and colours. What is already in the list is not changed.
 */
#include "Engine/Drawing/Shapes.h"

#include <glm/geometric.hpp>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/Sprite.h"

namespace Engine
{

namespace
{

constexpr glm::vec2 LowerLeft(0, 0);
constexpr glm::vec2 UpperLeft(0, 1);
constexpr glm::vec2 UpperRight(1, 1);
constexpr glm::vec2 LowerRight(1, 0);

std::uint8_t Between(std::uint8_t from, std::uint8_t to, float share)
{
    // Adding 0.5 rounds to the nearest instead of down: from 10 to 20 with a share of 0.37 is
    // 13.7, which becomes 14.
    return static_cast<std::uint8_t>(from + (to - from) * share + 0.5f);
}

PackedColour Between(PackedColour from, PackedColour to, float share)
{
    if (from == to)
        return from;
    return {Between(from.R, to.R, share), Between(from.G, to.G, share), Between(from.B, to.B, share),
            Between(from.A, to.A, share)};
}

std::uint8_t Times(std::uint8_t one, std::uint8_t other)
{
    return static_cast<std::uint8_t>((one * other + 127) / 255);
}

PackedColour Times(PackedColour one, PackedColour other)
{
    return {Times(one.R, other.R), Times(one.G, other.G), Times(one.B, other.B), Times(one.A, other.A)};
}

/// The area that one shape fills. Its points and those of the picture are counted from 0 to 1.
struct Canvas
{
    std::vector<Vertex>& Corners;
    const Placement& Place;
    const Area& Whole;
    const Paint& Look;

    void AddCorner(const glm::vec2& local, const glm::vec2& picture) const
    {
        Vertex& corner = Corners.emplace_back();
        corner.Position = Place * glm::vec3(Whole.Low + (Whole.High - Whole.Low) * local, 1.0f);
        corner.Picture = Look.Low + (Look.High - Look.Low) * picture;
        corner.Local = local;
        corner.Tint = Between(Look.Lower, Look.Upper, local.y);
        corner.Page = Look.Page;
        corner.Glow = Look.Glow;
    }

    /// Both areas in shares.
    void AddPiece(const Area& local, const Area& picture) const
    {
        AddCorner(local.Low, picture.Low);
        AddCorner({local.Low.x, local.High.y}, {picture.Low.x, picture.High.y});
        AddCorner(local.High, picture.High);
        AddCorner({local.High.x, local.Low.y}, {picture.High.x, picture.Low.y});
    }
};

/// What is left of an amount from 0 to 1; not-a-number counts as 0.
float Share(float amount)
{
    return amount > 0.0f ? std::min(amount, 1.0f) : 0.0f;
}

/// A quarter turn within a square: from the pivot's one side to the other, as far as the share goes.
void AddQuarter(const Canvas& canvas, const Area& square, const glm::vec2& pivot, const glm::vec2& start,
                const glm::vec2& end, float share)
{
    if (share <= 0.0f)
        return;
    // Points are shares of the square and become shares of the whole area. The picture gets the
    // same shares, so it is uncovered in place and not squeezed.
    const auto add = [&](const glm::vec2& point) {
        const glm::vec2 local = square.Low + (square.High - square.Low) * point;
        canvas.AddCorner(local, local);
    };
    const glm::vec2 far = start + end - pivot;
    const float angle = Share(share) * 1.57079633f;
    add(pivot);
    add(start);
    // Up to half the quarter, the moving edge cuts the side from start to far. A triangle is
    // enough, and its last point is doubled to make four. A share of 0.25 is 22.5 degrees, whose
    // tangent puts the edge 0.41 along that side.
    if (share <= 0.5f)
    {
        const glm::vec2 edge = start + (far - start) * std::tan(angle);
        add(edge);
        add(edge);
    }
    else
    {
        add(far);
        // Past the diagonal the edge moves along the side from far to end: at a share of 0.75 it
        // is 0.41 away from the end, and at 1 it has reached it.
        add(end + (far - end) * std::tan(1.57079633f - angle));
    }
}

struct Quarter
{
    Area Square;
    glm::vec2 Pivot;
    glm::vec2 Start; // first side when turning clockwise
    glm::vec2 End;
};

void AddTurn(const Canvas& canvas, const Fill& fill)
{
    // Clockwise about each corner of a square, beginning with the lower left one.
    constexpr glm::vec2 Ring[] = {LowerLeft, UpperLeft, UpperRight, LowerRight};
    const auto quarter = [&](const Area& square, int corner) {
        // A clockwise turn about a corner starts at the next corner in the ring and ends at the
        // one before: about the lower left it goes from the upper left to the lower right.
        return Quarter{square, Ring[corner % 4], Ring[(corner + 1) % 4], Ring[(corner + 3) % 4]};
    };
    std::array<Quarter, 4> quarters;
    int count = 1;
    const int origin = static_cast<int>(fill.Origin) % 4;
    if (fill.Shape == FillShape::Quarter)
        quarters[0] = quarter({LowerLeft, UpperRight}, origin);
    else if (fill.Shape == FillShape::Half)
    {
        // The halves of the area on both sides of the pivot, in the order of a clockwise turn.
        constexpr Area Left{{0, 0}, {0.5f, 1}}, Right{{0.5f, 0}, {1, 1}}, Lower{{0, 0}, {1, 0.5f}},
            Upper{{0, 0.5f}, {1, 1}};
        constexpr std::array<std::array<Area, 2>, 4> Halves{
            {{Left, Right}, {Upper, Lower}, {Right, Left}, {Lower, Upper}}};
        count = 2;
        // Both halves turn about the middle of one side. With origin 0 that is the bottom: the
        // left half turns about its lower right corner, the right half about its lower left one.
        quarters[0] = quarter(Halves[origin][0], origin + 3);
        quarters[1] = quarter(Halves[origin][1], origin);
    }
    else
    {
        // Clockwise from the lower left square; each turns about its corner at the centre.
        constexpr Area Squares[] = {
            {{0, 0}, {0.5f, 0.5f}}, {{0, 0.5f}, {0.5f, 1}}, {{0.5f, 0.5f}, {1, 1}}, {{0.5f, 0}, {1, 0.5f}}};
        count = 4;
        for (int i = 0; i < 4; i++)
            quarters[i] = quarter(Squares[(origin + i) % 4], origin + i + 2);
    }
    // Each quarter gets what those before it have left. Of four, an amount of 0.6 is 2.4: the
    // shares are 2.4, 1.4, 0.4 and -0.6, so two are full, the third is drawn in part and the last
    // is left out.
    const float whole = Share(fill.Amount) * count;
    for (int i = 0; i < count; i++)
    {
        const Quarter& next = quarters[fill.IsClockwise ? i : count - 1 - i];
        AddQuarter(canvas, next.Square, next.Pivot, fill.IsClockwise ? next.Start : next.End,
                   fill.IsClockwise ? next.End : next.Start, whole - i);
    }
}

}

Paint::Paint(const SpriteFrame& frame, PackedColour tint) : Paint(frame, tint, tint) {}

Paint::Paint(const SpriteFrame& frame, PackedColour upper, PackedColour lower)
    : Low(frame.Low), High(frame.High), Page(static_cast<float>(frame.Page)), Upper(upper), Lower(lower)
{
}

float GrowthBy(const Placement& place)
{
    return std::max(glm::length(place[0]), glm::length(place[1]));
}

float PictureGrowthBy(const Placement& place)
{
    // Rounds up to a power of two from 0.25 to 4: a growth of 1.5 gives 2. The small amount taken
    // off keeps 2.0001 from jumping to 4.
    return std::exp2(std::ceil(std::log2(std::clamp(GrowthBy(place), 0.25f, 4.0f)) - 1e-3f));
}

void AddQuad(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint)
{
    Canvas{corners, place, area, paint}.AddPiece({LowerLeft, UpperRight}, {LowerLeft, UpperRight});
}

void AddSlices(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint,
               const Sprite& sprite, float borderScale, bool hasMiddle)
{
    const glm::vec2 size = area.High - area.Low;
    if (size.x <= 0.0f || size.y <= 0.0f)
        return;
    const glm::vec4& borders = sprite.Borders();
    const glm::vec2 low(borders.x, borders.y);
    const glm::vec2 high(borders.z, borders.w);
    const glm::vec2 needed = (low + high) * borderScale;
    // Borders that do not fit shrink, on both axes by the same factor so that corners keep their
    // shape. Borders of 10 and 10 in a width of 10 bring a scale of 1 down to 0.5.
    for (int axis = 0; axis < 2; axis++)
        if (needed[axis] > size[axis])
            borderScale = std::min(borderScale, size[axis] / (low + high)[axis]);

    const glm::vec2 pictureSize = glm::max(sprite.Size(), glm::vec2(1e-6f));
    // Where the cuts lie along each axis. In a width of 100, borders of 10 at scale 1 give 0, 0.1,
    // 0.9 and 1; in a picture 40 wide they lie at 0, 0.25, 0.75 and 1.
    const std::array<glm::vec2, 4> locals{LowerLeft, low * borderScale / size, 1.0f - high * borderScale / size,
                                          UpperRight};
    const std::array<glm::vec2, 4> pictures{LowerLeft, low / pictureSize, 1.0f - high / pictureSize, UpperRight};
    const Canvas canvas{corners, place, area, paint};
    for (int y = 0; y < 3; y++)
    {
        for (int x = 0; x < 3; x++)
        {
            const Area local{{locals[x].x, locals[y].y}, {locals[x + 1].x, locals[y + 1].y}};
            const bool isEmpty = local.High.x <= local.Low.x || local.High.y <= local.Low.y;
            if (!isEmpty && (hasMiddle || x != 1 || y != 1))
                canvas.AddPiece(local, {{pictures[x].x, pictures[y].y}, {pictures[x + 1].x, pictures[y + 1].y}});
        }
    }
}

void AddTiles(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint,
              const glm::vec2& tileSize)
{
    constexpr float MostTiles = 4096.0f;
    const glm::vec2 count = (area.High - area.Low) / tileSize;
    // Written with a not, so that not-a-number ends here too. A tile size of 0 makes the count
    // infinite and also gives a single quad.
    if (!(count.x > 0.0f && count.y > 0.0f && count.x * count.y < MostTiles))
    {
        AddQuad(corners, place, area, paint);
        return;
    }
    const Canvas canvas{corners, place, area, paint};
    for (float y = 0.0f; y < count.y; y++)
    {
        for (float x = 0.0f; x < count.x; x++)
        {
            const glm::vec2 low(x, y);
            // The last tile is cut off, and its picture with it: for a count of 2.5 it runs from 2
            // to 2.5 and shows half the picture.
            const glm::vec2 high = glm::min(low + 1.0f, count);
            canvas.AddPiece({low / count, high / count}, {LowerLeft, high - low});
        }
    }
}

void AddFilled(std::vector<Vertex>& corners, const Placement& place, const Area& area, const Paint& paint,
               const Fill& fill)
{
    const float amount = Share(fill.Amount);
    const Canvas canvas{corners, place, area, paint};
    if (amount == 0.0f)
        return;
    if (fill.Shape != FillShape::Horizontal && fill.Shape != FillShape::Vertical)
    {
        AddTurn(canvas, fill);
        return;
    }
    const int axis = fill.Shape == FillShape::Horizontal ? 0 : 1;
    Area full{LowerLeft, UpperRight};
    if (fill.Origin == FillOrigin::Right || fill.Origin == FillOrigin::Top)
        full.Low[axis] = 1.0f - amount;
    else
        full.High[axis] = amount;
    canvas.AddPiece(full, full);
}

void AddLine(std::vector<Vertex>& corners, const Placement& place, std::span<const glm::vec2> points, float width,
             const Paint& paint, std::span<const PackedColour> colours)
{
    // There must be at least one point, as the size is unsigned, and a colour for each. A single
    // point adds nothing.
    const std::size_t last = points.size() - 1;
    const auto direction = [&](std::size_t from) {
        const glm::vec2 way = points[from + 1] - points[from];
        const float length = glm::length(way);
        return length > 0.0f ? way / length : glm::vec2(0.0f);
    };
    /// From the line to its left edge. Where it bends, far enough out that both parts keep their width; very sharp
    /// bends are blunted.
    const auto side = [&](std::size_t i) {
        const glm::vec2 before = i == 0 ? glm::vec2(0.0f) : direction(i - 1);
        const glm::vec2 after = i == last ? glm::vec2(0.0f) : direction(i);
        const glm::vec2 along = before + after;
        const float length = glm::length(along);
        const glm::vec2 middle = length > 1e-3f ? along / length : before;
        const float cosine = glm::dot(middle, after == glm::vec2(0.0f) ? before : after);
        // Half the width is divided by the cosine of half the bend. At a right angle with a width
        // of 2 that is 1 / 0.71 = 1.41; the floor of 0.5 holds it to at most the width itself.
        return glm::vec2(-middle.y, middle.x) * (0.5f * width / std::max(cosine, 0.5f));
    };
    glm::vec2 startSide = side(0);
    for (std::size_t i = 0; i < last; i++)
    {
        const glm::vec2 endSide = side(i + 1);
        const auto add = [&](std::size_t point, const glm::vec2& offset, const glm::vec2& local) {
            Vertex& corner = corners.emplace_back();
            corner.Position = place * glm::vec3(points[point] + offset, 1.0f);
            corner.Picture = paint.Low + (paint.High - paint.Low) * local;
            corner.Local = local;
            corner.Tint = colours[point];
            corner.Page = paint.Page;
            corner.Glow = paint.Glow;
        };
        add(i, -startSide, {0.0f, 0.0f});
        add(i, startSide, {0.0f, 1.0f});
        add(i + 1, endSide, {1.0f, 1.0f});
        add(i + 1, -endSide, {1.0f, 0.0f});
        startSide = endSide;
    }
}

void AddCorners(std::vector<Vertex>& corners, const Placement& place, std::span<const Vertex> finished,
                PackedColour tint)
{
    // The mean growth of both axes, taken from the area: stretched by 2 and by 8, letters count as
    // 4 times as wide.
    const float scale = std::sqrt(std::abs(place[0].x * place[1].y - place[0].y * place[1].x));
    const bool isTinted = tint != PackedColour{};
    const std::size_t first = corners.size();
    // Copied first and changed in place, so the finished corners stay as they were and can be
    // added again. They must not lie in the same list, which may move as it grows.
    corners.insert(corners.end(), finished.begin(), finished.end());
    for (std::size_t i = first; i < corners.size(); i++)
    {
        Vertex& corner = corners[i];
        corner.Position = place * glm::vec3(corner.Position, 1.0f);
        corner.Letter *= scale;
        if (isTinted)
        {
            corner.Tint = Times(corner.Tint, tint);
            corner.Edge = Times(corner.Edge, tint);
        }
    }
}

}
