/*
 * Turns the outline of a letter into a grid of bytes that tell how far each texel lies from the
 * edge and on which side. Make() cuts the outline into short pieces, and the Grid settles which
 * texels are ink when it is built. Real edges and corners then lower the distances, in any order,
 * since the smallest wins. Field() packs distance and side into one byte.
 */
#include "Engine/Fonts/LetterField.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace Engine
{

namespace
{

// Shares of the font size.
constexpr float Reach = LetterField::Span * 0.5f;
constexpr float Margin = Reach * 1.3f; // room for the corners of the widest outlines
constexpr float LongestPiece = 0.03f;
constexpr float CornerLimit = 0.3f;

struct Piece
{
    glm::vec2 From;
    glm::vec2 To;
    size_t Next = 0; // the piece that goes on where this one ends
};

float Cross(const glm::vec2& a, const glm::vec2& b)
{
    return a.x * b.y - a.y * b.x;
}

/// Cuts the lines into short pieces, so that one lies either wholly on the edge or wholly inside where lines overlap.
std::vector<Piece> Cut(const Outline& outline)
{
    std::vector<Piece> pieces;
    for (const std::vector<glm::vec2>& line : outline)
    {
        const size_t first = pieces.size();
        for (size_t i = 0; i < line.size(); ++i)
        {
            const glm::vec2 from = line[i];
            // The modulo closes the contour from its last point to its first.
            const glm::vec2 way = line[(i + 1) % line.size()] - from;
            // A stretch of 0.1 becomes 4 pieces of 0.025. Two equal points give 0 pieces, so no
            // piece has length zero, which the divisions and normalize() below rely on.
            const float count = std::ceil(glm::length(way) / LongestPiece);
            for (float k = 0.0f; k < count; ++k)
                pieces.push_back({from + way * (k / count), from + way * ((k + 1.0f) / count), pieces.size() + 1});
        }
        // The last piece leads back to the contour's first. Without the check, a contour that gave
        // no pieces would redirect the end of the one before.
        if (pieces.size() > first)
            pieces.back().Next = first;
    }
    return pieces;
}

/// Whether the line through the piece crosses the height y, and where.
std::optional<float> CrossingAt(const Piece& piece, float y)
{
    // An end exactly at y counts as below, so a corner at that height is not counted twice where
    // the line passes through. Level pieces never cross, which keeps the divisor below from being
    // 0.
    if ((piece.From.y <= y) == (piece.To.y <= y))
        return {};
    return piece.From.x + (piece.To.x - piece.From.x) * (y - piece.From.y) / (piece.To.y - piece.From.y);
}

/// Ink is where the pieces run around a point, however often.
bool IsInk(const std::vector<Piece>& pieces, const glm::vec2& point)
{
    int turns = 0;
    for (const Piece& piece : pieces)
        if (const std::optional<float> x = CrossingAt(piece, point.y); x && *x < point.x)
            turns += piece.To.y > piece.From.y ? 1 : -1;
    // A hole that runs against its surrounding contour gives 1 - 1 = 0; two overlapping strokes of
    // the same direction give 2, which is still ink.
    return turns != 0;
}

struct Texel
{
    // Begins at the furthest distance the field can tell and only shrinks. Comparing squares saves
    // a root per update.
    float Square = Reach * Reach; // of the distance from the edge
    bool IsInk = false;
};

class Grid
{
public:
    Grid(const std::vector<Piece>& pieces, int resolution) : m_Texel(1.0f / static_cast<float>(resolution))
    {
        // Looking at From is enough, because each piece ends where another begins.
        glm::vec2 low = pieces.front().From;
        glm::vec2 high = low;
        for (const Piece& piece : pieces)
        {
            low = glm::min(low, piece.From);
            high = glm::max(high, piece.From);
        }
        // Rounded outwards to whole texels counted from the origin. At resolution 40, bounds of
        // -0.11 and 0.61 with the margin become -5 and 25, so the size is 30.
        m_Low = glm::ivec2(glm::floor((low - Margin) / m_Texel));
        m_Size = glm::ivec2(glm::ceil((high + Margin) / m_Texel)) - m_Low;
        m_Texels.resize(static_cast<size_t>(m_Size.x * m_Size.y));
        FindInk(pieces);
    }

    void AddEdge(const Piece& piece)
    {
        const glm::vec2 way = piece.To - piece.From;
        const float perSquare = 1.0f / glm::dot(way, way);
        Update(piece.From, piece.To, [&](const glm::vec2& point, const Texel&) {
            const glm::vec2 offset = point - piece.From;
            // The clamp holds the nearest point between the piece's ends; `rest` leads from there
            // to the texel.
            const glm::vec2 rest = offset - way * std::clamp(glm::dot(offset, way) * perSquare, 0.0f, 1.0f);
            return glm::dot(rest, rest);
        });
    }

    /// Around a corner its two edges go on straight until they meet; sharp ones are cut off.
    void AddCorner(const glm::vec2& corner, const glm::vec2& in, const glm::vec2& out, bool isInk)
    {
        Update(corner, corner, [&](const glm::vec2& point, const Texel& texel) {
            const glm::vec2 offset = point - corner;
            // Only the wedge past the end of one edge and before the start of the other is
            // changed, and only on the given side of the edge. Elsewhere the largest distance
            // leaves the texel as it is.
            if (texel.IsInk != isInk || glm::dot(offset, in) < 0.0f || glm::dot(offset, out) > 0.0f)
                return Reach * Reach;
            // With unit directions, the cross products are distances to the two edges' lines.
            // Taking the larger keeps the contours straight up to their meeting point, where the
            // plain distance would round them.
            const float distance = std::max(
                {std::abs(Cross(in, offset)), std::abs(Cross(out, offset)), glm::dot(offset, offset) / CornerLimit});
            return distance * distance;
        });
    }

    LetterField Field() const
    {
        LetterField field{static_cast<int>(std::lround(1.0f / m_Texel)), m_Low, m_Size, {}};
        field.Values.reserve(m_Texels.size());
        for (const Texel& texel : m_Texels)
        {
            // The edge lies at 0.5, ink above and the rest below. In ink at full reach the byte is
            // 255, at half reach 191; outside at full reach it is 0.
            const float share = std::sqrt(texel.Square) / Reach * (texel.IsInk ? 0.5f : -0.5f);
            field.Values.push_back(static_cast<std::uint8_t>((0.5f + share) * 255.0f + 0.5f));
        }
        return field;
    }

private:
    // Sweeps each row once instead of asking IsInk() for each texel, which would walk all pieces
    // every time.
    void FindInk(const std::vector<Piece>& pieces)
    {
        std::vector<int> turns(static_cast<size_t>(m_Size.x));
        for (int y = 0; y < m_Size.y; ++y)
        {
            std::fill(turns.begin(), turns.end(), 0);
            // Each crossing is noted at the first texel whose centre is not left of it: at 7.2
            // texels that is column 7 with centre 7.5, at 7.6 column 8. The margin around the
            // letter keeps the index within the row.
            for (const Piece& piece : pieces)
                if (const std::optional<float> x = CrossingAt(piece, Centre(0, y).y))
                    turns[static_cast<size_t>(static_cast<int>(std::ceil(*x / m_Texel - 0.5f)) - m_Low.x)] +=
                        piece.To.y > piece.From.y ? 1 : -1;
            int sum = 0;
            // The running sum is the number of turns around the texel's centre, as in IsInk().
            for (int x = 0; x < m_Size.x; ++x)
                At(x, y).IsInk = (sum += turns[static_cast<size_t>(x)]) != 0;
        }
    }

    glm::vec2 Centre(int x, int y) const { return (glm::vec2(m_Low + glm::ivec2(x, y)) + 0.5f) * m_Texel; }
    Texel& At(int x, int y) { return m_Texels[static_cast<size_t>(y * m_Size.x + x)]; }

    template <typename Measure>
    void Update(const glm::vec2& a, const glm::vec2& b, const Measure& measure)
    {
        // Visits just the texels within the margin of the box around a and b, clipped to the grid,
        // so the cost of a piece does not grow with the letter.
        const glm::vec2 least = (glm::min(a, b) - Margin) / m_Texel;
        const glm::vec2 most = (glm::max(a, b) + Margin) / m_Texel;
        const glm::ivec2 low = glm::max(glm::ivec2(0), glm::ivec2(glm::floor(least)) - m_Low);
        const glm::ivec2 high = glm::min(m_Size, glm::ivec2(glm::ceil(most)) - m_Low);
        for (int y = low.y; y < high.y; ++y)
            for (int x = low.x; x < high.x; ++x)
            {
                Texel& texel = At(x, y);
                texel.Square = std::min(texel.Square, measure(Centre(x, y), texel));
            }
    }

    float m_Texel;
    glm::ivec2 m_Low{0};
    glm::ivec2 m_Size{0};
    std::vector<Texel> m_Texels;
};

}

LetterField LetterField::Make(const Outline& outline, int resolution)
{
    const std::vector<Piece> pieces = Cut(outline);
    // A glyph without lines gets an empty field; the Grid needs at least one piece for its bounds.
    if (pieces.empty())
        return {};
    constexpr float near = 0.0002f;
    Grid grid(pieces, resolution);
    for (const Piece& piece : pieces)
    {
        const glm::vec2 in = glm::normalize(piece.To - piece.From);
        const glm::vec2 middle = (piece.From + piece.To) * 0.5f;
        const glm::vec2 side = glm::vec2(-in.y, in.x) * near;
        // A step to either side of the middle decides: a real edge has ink on one side only.
        if (IsInk(pieces, middle + side) == IsInk(pieces, middle - side))
            continue; // inside, where lines overlap
        grid.AddEdge(piece);
        const Piece& next = pieces[piece.Next];
        const glm::vec2 out = glm::normalize(next.To - next.From);
        // Turns below about 11 degrees, as between pieces of a curve, need no corner. `in - out`
        // points to the outer side of the bend: going right and then up it is (1, -1). Whether ink
        // lies there tells which texels the corner may change.
        if (glm::dot(in, out) < 0.98f)
            grid.AddCorner(piece.To, in, out, IsInk(pieces, piece.To + (in - out) * near));
    }
    return grid.Field();
}

}
