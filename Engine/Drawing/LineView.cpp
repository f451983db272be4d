/*
 * Turns a row of points into quads, placing everything by its distance from the first point.
 * `Build` measures the line with `Ways`, then either lays a picture along it piece by piece or
 * draws one strip with a colour at each stop. The setters store their value and call `Changed`.
 */
#include "Engine/Drawing/LineView.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

/// Finds places on a line by how far they are from its beginning.
class Ways
{
public:
    explicit Ways(std::span<const glm::vec2> points) : m_Points(points), m_Ways(1, 0.0f)
    {
        // Points (0, 0), (3, 4) and (3, 10) give the ways 0, 5 and 11.
        for (std::size_t i = 1; i < points.size(); i++)
            m_Ways.push_back(m_Ways.back() + glm::distance(points[i - 1], points[i]));
    }

    const std::vector<float>& OfPoints() const { return m_Ways; }
    float Length() const { return m_Ways.back(); }

    glm::vec2 PointAt(float way) const
    {
        const auto found = static_cast<std::size_t>(std::ranges::upper_bound(m_Ways, way) - m_Ways.begin());
        // At the full length `upper_bound` finds the end, so the index is held to the last piece.
        // This needs two points at least. With the ways 0, 5 and 11, a way of 8 falls in the
        // second piece, halfway: (3, 7).
        const std::size_t next = std::clamp<std::size_t>(found, 1, m_Ways.size() - 1);
        const float piece = m_Ways[next] - m_Ways[next - 1];
        return glm::mix(m_Points[next - 1], m_Points[next], piece > 0.0f ? (way - m_Ways[next - 1]) / piece : 0.0f);
    }

private:
    // Only a view: the points must outlive this object.
    std::span<const glm::vec2> m_Points;
    std::vector<float> m_Ways;
};

}

void LineView::SetPoints(std::vector<glm::vec2> points)
{
    m_Points = std::move(points);
    Changed();
}

void LineView::SetWidth(float width)
{
    m_Width = width;
    Changed();
}

void LineView::SetColours(Gradient colours)
{
    m_Colours = std::move(colours);
    Changed();
}

void LineView::SetPicture(const Sprite* sprite, float length)
{
    m_Sprite = sprite;
    m_PictureLength = length;
    Changed();
}

void LineView::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    if (m_Points.size() < 2)
        return;
    const Ways ways(m_Points);
    const float length = ways.Length();
    // Points that all coincide have no length, and `colourAt` divides by it.
    if (length <= 0.0f)
        return;
    static const Sprite* const s_Plain = Sprite::Load("fx/line");
    const Sprite& sprite = m_Sprite ? *m_Sprite : *s_Plain;
    Paint paint(sprite.Frame(scale * m_Width / std::max(1.0f, sprite.Size().y)), Pack(tint));
    paint.Glow = m_Glow;
    const auto colourAt = [&](float way) { return Pack(m_Colours.At(way / length) * tint); };

    if (m_PictureLength > 0.0f)
    {
        // Rounded to whole pictures, so none is cut off: a length of 100 with pictures of 30 gives
        // 3 of about 33.3. A line shorter than half a picture still gets one.
        const float count = std::max(1.0f, std::round(length / m_PictureLength));
        for (float i = 0.0f; i < count; i++)
        {
            const glm::vec2 ends[] = {ways.PointAt(length * i / count), ways.PointAt(length * (i + 1.0f) / count)};
            // One colour for the whole piece, taken at its middle.
            paint.Upper = paint.Lower = colourAt(length * (i + 0.5f) / count);
            AddLine(corners, InWorld, ends, {.Width = m_Width}, paint);
        }
        return;
    }

    // Colours change from point to point, so there must be one wherever they have a key.
    std::vector<float> stops = ways.OfPoints();
    for (const auto& key : m_Colours.Colours)
        stops.push_back(std::clamp(key.Time, 0.0f, 1.0f) * length);
    for (const auto& key : m_Colours.Alphas)
        stops.push_back(std::clamp(key.Time, 0.0f, 1.0f) * length);
    std::ranges::sort(stops);
    // A key often falls on a point, as one at 0 does on the first; twice the same stop would make
    // a piece without length.
    stops.erase(std::ranges::unique(stops).begin(), stops.end());
    std::vector<glm::vec2> points;
    std::vector<PackedColour> colours;
    for (const float way : stops)
    {
        points.push_back(ways.PointAt(way));
        colours.push_back(colourAt(way));
    }
    AddLine(corners, InWorld, points, {.Width = m_Width}, paint, colours);
}

}

ENGINE_TYPE(Engine::LineView);
