#include "Engine/Fonts/LetterField.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace Engine
{

namespace
{

// All lengths here are texels.
constexpr float Reach = LetterField::Span * LetterField::Resolution * 0.5f;
constexpr float Margin = Reach * 1.2f + 1.0f; // room for the corners of the widest outlines
constexpr float LongestPiece = 2.0f;
constexpr float CornerLimit = LetterField::Resolution * 0.2f;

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
            const glm::vec2 from = line[i] * LetterField::Resolution;
            const glm::vec2 way = line[(i + 1) % line.size()] * LetterField::Resolution - from;
            const float count = std::ceil(glm::length(way) / LongestPiece);
            for (float k = 0.0f; k < count; ++k)
                pieces.push_back({from + way * (k / count), from + way * ((k + 1.0f) / count), pieces.size() + 1});
        }
        if (pieces.size() > first)
            pieces.back().Next = first;
    }
    return pieces;
}

/// Whether the line through the piece crosses the height y, and where.
std::optional<float> CrossingAt(const Piece& piece, float y)
{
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
    return turns != 0;
}

struct Texel
{
    float Square = Reach * Reach; // of the distance from the edge
    bool IsInk = false;
};

class Grid
{
public:
    Grid(const std::vector<Piece>& pieces, const glm::ivec2& low, const glm::ivec2& size)
        : m_Low(low), m_Size(size), m_Texels(static_cast<size_t>(size.x * size.y))
    {
        std::vector<int> turns(static_cast<size_t>(size.x));
        for (int y = 0; y < size.y; ++y)
        {
            std::fill(turns.begin(), turns.end(), 0);
            for (const Piece& piece : pieces)
                if (const std::optional<float> x = CrossingAt(piece, static_cast<float>(low.y + y) + 0.5f))
                    turns[static_cast<size_t>(std::ceil(*x - 0.5f)) - low.x] += piece.To.y > piece.From.y ? 1 : -1;
            int sum = 0;
            for (int x = 0; x < size.x; ++x)
                At(x, y).IsInk = (sum += turns[static_cast<size_t>(x)]) != 0;
        }
    }

    void AddEdge(const Piece& piece)
    {
        const glm::vec2 way = piece.To - piece.From;
        const float perSquare = 1.0f / glm::dot(way, way);
        Update(piece.From, piece.To, [&](const glm::vec2& point, const Texel&) {
            const glm::vec2 offset = point - piece.From;
            const glm::vec2 rest = offset - way * std::clamp(glm::dot(offset, way) * perSquare, 0.0f, 1.0f);
            return glm::dot(rest, rest);
        });
    }

    /// Around a corner its two edges go on straight until they meet; sharp ones are cut off.
    void AddCorner(const glm::vec2& corner, const glm::vec2& in, const glm::vec2& out, bool isInk)
    {
        Update(corner, corner, [&](const glm::vec2& point, const Texel& texel) {
            const glm::vec2 offset = point - corner;
            if (texel.IsInk != isInk || glm::dot(offset, in) < 0.0f || glm::dot(offset, out) > 0.0f)
                return Reach * Reach;
            const float distance = std::max({std::abs(Cross(in, offset)), std::abs(Cross(out, offset)),
                                             glm::dot(offset, offset) / CornerLimit});
            return distance * distance;
        });
    }

    std::vector<std::uint8_t> Values() const
    {
        std::vector<std::uint8_t> values;
        values.reserve(m_Texels.size());
        for (const Texel& texel : m_Texels)
        {
            const float share = std::sqrt(texel.Square) / Reach * (texel.IsInk ? 0.5f : -0.5f);
            values.push_back(static_cast<std::uint8_t>(std::lround((0.5f + share) * 255.0f)));
        }
        return values;
    }

private:
    Texel& At(int x, int y) { return m_Texels[static_cast<size_t>(y * m_Size.x + x)]; }

    template <typename Measure>
    void Update(const glm::vec2& a, const glm::vec2& b, const Measure& measure)
    {
        const glm::ivec2 low = glm::max(glm::ivec2(0), glm::ivec2(glm::floor(glm::min(a, b) - Margin)) - m_Low);
        const glm::ivec2 high = glm::min(m_Size, glm::ivec2(glm::ceil(glm::max(a, b) + Margin)) - m_Low);
        for (int y = low.y; y < high.y; ++y)
            for (int x = low.x; x < high.x; ++x)
            {
                Texel& texel = At(x, y);
                texel.Square = std::min(texel.Square, measure(glm::vec2(m_Low + glm::ivec2(x, y)) + 0.5f, texel));
            }
    }

    glm::ivec2 m_Low;
    glm::ivec2 m_Size;
    std::vector<Texel> m_Texels;
};

}

LetterField LetterField::Make(const Outline& outline)
{
    const std::vector<Piece> pieces = Cut(outline);
    if (pieces.empty())
        return {};

    glm::vec2 low = pieces.front().From;
    glm::vec2 high = low;
    for (const Piece& piece : pieces)
    {
        low = glm::min(low, piece.From);
        high = glm::max(high, piece.From);
    }
    LetterField field;
    field.Low = glm::ivec2(glm::floor(low - Margin));
    field.Size = glm::ivec2(glm::ceil(high + Margin)) - field.Low;

    Grid grid(pieces, field.Low, field.Size);
    for (const Piece& piece : pieces)
    {
        const glm::vec2 in = glm::normalize(piece.To - piece.From);
        const glm::vec2 middle = (piece.From + piece.To) * 0.5f;
        const glm::vec2 side = glm::vec2(-in.y, in.x) * 0.01f;
        if (IsInk(pieces, middle + side) == IsInk(pieces, middle - side))
            continue; // inside, where lines overlap
        grid.AddEdge(piece);
        const Piece& next = pieces[piece.Next];
        const glm::vec2 out = glm::normalize(next.To - next.From);
        if (glm::dot(in, out) < 0.98f)
            grid.AddCorner(piece.To, in, out, IsInk(pieces, piece.To + (in - out) * 0.01f));
    }
    field.Values = grid.Values();
    return field;
}

}
