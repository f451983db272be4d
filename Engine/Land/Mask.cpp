/*
 * Turns amounts given for cells into a soft field of points and hands it to a texture. Fill
 * spreads the amounts, Blur smooths them, and HoldMiddles then pulls the middles back towards the
 * amounts that Fill kept, so it has to follow the blur. Lines only ever raise values.
 */
#include "Engine/Land/Mask.h"

#include <glm/geometric.hpp>

namespace Engine
{

void Mask::Spread()
{
    const glm::ivec2 size = Points().Size();
    m_Values.resize(Points().Count());
    float* value = m_Values.data();
    for (int y = 0; y < size.y; y++)
    {
        // Dividing first finds the row of cells: with 10 cells in a row, y = 6 gives row 1 and
        // index 10.
        const float* amounts = &m_Amounts[static_cast<std::size_t>(y / PointsPerTile * m_Cells.Size().x)];
        for (int x = 0; x < size.x; x++)
            *value++ = amounts[x / PointsPerTile];
    }
}

// Two rounds of 2 points each make the reach of 4 points, one tile. Each pair of turns sets the
// mask upright again.
void Mask::Blur()
{
    const glm::ivec2 size = Points().Size();
    for (int round = 0; round < 2; round++)
    {
        BlurAndTurn(size.x, size.y);
        BlurAndTurn(size.y, size.x);
    }
}

void Mask::BlurAndTurn(int width, int height)
{
    constexpr int reach = 2;
    m_Spare.resize(m_Values.size());
    float* turned = m_Spare.data();
    for (int y = 0; y < height; y++)
    {
        const float* row = m_Values.data() + y * width;
        // The sum for the point before the first, with the edge value repeated outside. Each step
        // then adds one value and drops one, so the cost does not grow with the reach.
        float sum = row[0] * (reach + 1) + row[0] + row[1];
        for (int x = 0; x < width; x++)
        {
            sum += row[x + reach < width ? x + reach : width - 1] - row[x > reach ? x - reach - 1 : 0];
            turned[x * height + y] = sum / (2 * reach + 1);
        }
    }
    std::swap(m_Values, m_Spare);
}

// Bounds the four inner points: a full cell stays at 0.62 or more, an empty one at 0.38 or less.
void Mask::HoldMiddles()
{
    constexpr float sure = 0.62f;
    const CellBox points = Points();
    const auto width = static_cast<std::size_t>(points.Size().x);
    for (const glm::ivec2 cell : m_Cells)
    {
        const float amount = m_Amounts[m_Cells.IndexOf(cell)];
        const std::size_t first = points.IndexOf({cell.x * PointsPerTile + 1, cell.y * PointsPerTile + 1});
        for (const std::size_t point : {first, first + 1, first + width, first + width + 1})
            m_Values[point] = std::clamp(m_Values[point], sure * amount, 1.0f - sure * (1.0f - amount));
    }
}

void Mask::AddLine(const glm::vec2& from, const glm::vec2& to)
{
    constexpr auto scale = static_cast<float>(PointsPerTile);
    const CellBox points = Points();
    const CellBox near = CellBox::Covering((glm::min(from, to) - 1.0f) * scale, (glm::max(from, to) + 1.0f) * scale);
    const glm::vec2 way = to - from;
    // The squared length, kept above 0 so that a line of no length works as a dot.
    const float length = std::max(glm::dot(way, way), 1e-6f);
    for (const glm::ivec2 point : near.CutTo(points))
    {
        const glm::vec2 offset = CentreOf(point) / scale - from;
        const glm::vec2 beside = offset - way * std::clamp(glm::dot(offset, way) / length, 0.0f, 1.0f);
        float& value = m_Values[points.IndexOf(point)];
        value = std::max(value, 1.0f - glm::length(beside));
    }
}

glm::vec4 Mask::Frame() const
{
    return {glm::vec2(m_Cells.Low), 1.0f / glm::vec2(m_Cells.Size())};
}

void Mask::SendTo(std::shared_ptr<Texture>& texture)
{
    m_Pixels.Width = Points().Size().x;
    m_Pixels.Height = Points().Size().y;
    // Only red is written below; the other channels keep the 255 they get here.
    m_Pixels.Bytes.resize(m_Values.size() * 4, 255);
    std::uint8_t* red = m_Pixels.Bytes.data();
    for (const float value : m_Values)
    {
        *red = static_cast<std::uint8_t>(value * 255.0f + 0.5f);
        red += 4;
    }
    if (texture)
        texture->SetPixels(m_Pixels);
    else
        texture = Texture::FromPixels(m_Pixels);
}

}
