/*
 * Decides which pieces stand on the land and where: trees, walls, masses, decoration and bridges.
 * Chance comes from Dice seeded by the cell, so a cell gets the same stamps whenever it is asked
 * for, in whatever part of the map. Pick chooses a piece and Stand gives it place, size and tint.
 * Masses can span several cells and depend on each other, so they are laid out for the whole map
 * at once and kept until the land's version changes.
 */
#include "Engine/Land/Scatter.h"

namespace Engine
{

/// The numbers of one cell for one purpose.
class Scatter::Dice
{
public:
    // Keeps the numbers for decoration apart from those for what stands, so that a change to one
    // does not disturb the other.
    enum Purpose : std::uint32_t
    {
        Standing,
        Decoration
    };

    Dice(const glm::ivec2& cell, Purpose purpose)
        : m_State(static_cast<std::uint32_t>(cell.x) * 0x8DA6B343u ^ static_cast<std::uint32_t>(cell.y) * 0xD8163841u ^
                  purpose * 0xCB1AB31Fu)
    {
    }

    /// From 0 to below 1.
    float Next()
    {
        // The sequence depends only on the cell, the purpose and the number of calls so far. An
        // added or dropped throw changes all later ones of that cell, and with them the look of
        // maps.
        std::uint32_t mixed = m_State += 0x9E3779B9u;
        mixed = (mixed ^ mixed >> 16) * 0x7FEB352Du;
        mixed = (mixed ^ mixed >> 15) * 0x846CA68Bu;
        // 24 bits are what a float holds exactly. With more, the result could round up to 1, and
        // Below could return its count.
        return static_cast<float>((mixed ^ mixed >> 16) >> 8) / (1 << 24);
    }
    bool Chance(float share) { return Next() < share; }
    int Below(int count) { return static_cast<int>(Next() * static_cast<float>(count)); }
    float Between(float low, float high) { return low + (high - low) * Next(); }
    // Braces evaluate from left to right, so the first number is always the one across.
    glm::vec2 Shift(float across, float up) { return {Between(-across, across), Between(-up, up)}; }

private:
    std::uint32_t m_State;
};

namespace
{

constexpr glm::ivec2 Above{0, 1};
constexpr glm::ivec2 Rightward{1, 0};

template <class Test>
bool IsBeside(const Land& land, const glm::ivec2& cell, std::span<const glm::ivec2> ways, Test test)
{
    return std::ranges::any_of(ways, [&](const glm::ivec2& way) { return test(land.At(cell + way)); });
}

/// The cells in a row with this one that have the same bridge.
CellBox BridgeRun(const Land& land, const glm::ivec2& cell, const glm::ivec2& way)
{
    const auto goesOn = [&](const glm::ivec2& to) {
        return land.Bounds().Holds(to) && land.At(to).Bridge == land.At(cell).Bridge;
    };
    CellBox run = CellBox::Of(cell);
    while (goesOn(run.Low - way))
        run.Low -= way;
    // High lies just past the last cell, hence the 1 taken off.
    while (goesOn(run.High - 1 + way))
        run.High += way;
    return run;
}

/// A bridge leads where it finds banks; between equals, where it finds ways.
int LandingsOf(const Land& land, const glm::ivec2& cell, const glm::ivec2& way)
{
    const CellBox run = BridgeRun(land, cell, way);
    int landings = 0;
    // An open end counts 3 and a way 1, so one open end outweighs ways at both. Two open ends, one
    // with a way, make 7.
    for (const glm::ivec2& end : {run.Low - way, run.High - 1 + way})
        landings += land.At(end).IsOpen() * 3 + land.At(end).IsWay;
    return landings;
}

}

// Draws a kind by weight, then one of its variants with this footprint. The stamp has no piece if
// there are no weights or no variant fits, so callers must test `What`.
Stamp Scatter::Pick(const KindWeights& kinds, Dice& dice, const glm::ivec2& footprint)
{
    int total = 0;
    for (const auto& [kind, weight] : kinds)
        total += weight;
    int lot = dice.Below(total);
    // With flowers at 3 and stones at 1, the lots 0 to 2 fall to flowers and 3 to stones.
    const auto drawn = std::ranges::find_if(kinds, [&](const auto& kind) { return (lot -= kind.second) < 0; });
    if (drawn == kinds.end())
        return {};

    Stamp stamp;
    int fitting = 0;
    for (const Piece* variant : Pieces::OfKind(drawn->first))
        if (variant->Footprint == footprint && dice.Below(++fitting) == 0)
            stamp.What = variant;
    stamp.IsMirrored = stamp.What && stamp.What->MayMirror && dice.Chance(0.5f);
    return stamp;
}

// Tints by a noise that repeats every 11 tiles, so that neighbours have a similar tone, plus a
// little chance for each piece. At a warmth of -0.5 and no chance, the light is 0.83 and the tint
// (0.77, 0.83, 0.89).
void Scatter::Stand(Stamp& stamp, const glm::vec2& foot, float size, Dice& dice) const
{
    constexpr float period = 11.0f; // tiles
    const glm::vec2 place = glm::fract(foot / period);
    // The remainder catches a fraction that rounds up to 1, as a tiny negative coordinate can
    // give.
    const int x = static_cast<int>(place.x * static_cast<float>(m_Noise.Width)) % m_Noise.Width;
    const int y = static_cast<int>(place.y * static_cast<float>(m_Noise.Height)) % m_Noise.Height;
    const float warmth = m_Noise.Bytes[static_cast<std::size_t>(y * m_Noise.Width + x) * 4 + 2] / 255.0f - 0.5f;
    const float light = 0.93f + 0.2f * warmth + dice.Between(-0.04f, 0.04f);
    stamp.Foot = foot;
    stamp.Size = size;
    stamp.Tint = {std::min(light + 0.12f * warmth, 1.0f), std::min(light, 1.0f),
                  std::min(light - 0.12f * warmth, 1.0f)};
}

void Scatter::AddStanding(const CellBox& cells, std::vector<Stamp>& stamps)
{
    for (const glm::ivec2 cell : cells.CutTo(m_Land.Bounds()))
    {
        const StampTile* tile = m_Land.At(cell).Stamp;
        if (tile && tile->Placing == StampPlacing::Trees)
            AddTrees(cell, *tile, stamps);
        else if (tile && tile->Placing == StampPlacing::Walls)
            AddWall(cell, *tile, stamps);
    }
    // The exchange notes the new version while the old one is compared, so the layout is redone
    // once per change.
    if (std::exchange(m_MassesVersion, m_Land.Version()) != m_Land.Version())
        PlaceMasses();
    // A mass belongs to the cell that holds its foot, so areas that do not overlap never both add
    // it.
    for (const Stamp& mass : m_Masses)
        if (cells.Holds(CellAt(mass.Foot)))
            stamps.push_back(mass);
}

void Scatter::AddTrees(const glm::ivec2& cell, const StampTile& wood, std::vector<Stamp>& stamps) const
{
    constexpr glm::vec2 places[] = {{0.25f, 0.70f}, {0.76f, 0.56f}, {0.42f, 0.14f}};
    Dice dice(cell, Dice::Standing);
    const auto plant = [&](const KindWeights& kinds, glm::vec2 place, float size) {
        // Every other row is mirrored, which keeps the three places from forming columns.
        if (cell.y % 2 == 0)
            place.x = 1.0f - place.x;
        if (Stamp tree = Pick(kinds, dice); tree.What)
            Stand(stamps.emplace_back(tree), glm::vec2(cell) + place, size, dice);
    };

    const bool isBelowOpen = m_Land.At(cell + Above).IsOpen();
    for (const glm::vec2& place : places)
    {
        // With open land above, the tree at 0.70 moves down to 0.45, before chance, and shrinks.
        const bool ducks = isBelowOpen && place.y > 0.5f; // so that the way behind stays in sight
        const glm::vec2 shift = dice.Shift(0.13f, 0.10f) - glm::vec2(0.0f, ducks ? 0.25f : 0.0f);
        const float size = dice.Between(0.86f, 1.14f) * (ducks ? 0.86f : 1.0f);
        plant(wood.Kinds, place + shift, size);
    }
    if (m_Land.At(cell - Above).IsOpen() && dice.Chance(0.5f))
        plant(wood.Fringe, {0.85f, 0.03f}, 0.75f);
}

void Scatter::AddWall(const glm::ivec2& cell, const StampTile& rock, std::vector<Stamp>& stamps) const
{
    Dice dice(cell, Dice::Standing);
    const auto isFloor = [&](const Land::Cell& other) { return other.Stamp != &rock; };
    // Floor here is any cell without this very tile, even one with another stamp. Corners count
    // too.
    const bool isAtFloor = IsBeside(m_Land, cell, SidesAndCorners, isFloor);
    Stamp wall = Pick(rock.Kinds, dice);
    // Away from the floor, four in ten cells stay empty.
    if (!wall.What || (!isAtFloor && !dice.Chance(0.6f)))
        return;

    const bool ducks = isFloor(m_Land.At(cell + Above));
    const float reach = isAtFloor ? 0.1f : 0.25f;
    const glm::vec2 foot = glm::vec2(cell) + glm::vec2(0.5f, ducks ? 0.15f : 0.45f) + dice.Shift(reach, reach);
    Stand(wall, foot, dice.Between(0.95f, isAtFloor ? 1.15f : 1.25f), dice);
    const float light = !isAtFloor ? 0.5f : ducks ? 0.8f : 1.0f;
    wall.Tint = wall.Tint * Colour{light, light, light};
    stamps.push_back(wall);
}

void Scatter::PlaceMasses()
{
    const CellBox& bounds = m_Land.Bounds();
    m_Masses.clear();
    m_IsCovered.assign(bounds.Count(), false);
    // From the top row down and from left to right. The order matters, since what is covered
    // already decides the room left for later masses.
    for (int y = bounds.High.y - 1; y >= bounds.Low.y; y--)
        for (int x = bounds.Low.x; x < bounds.High.x; x++)
            if (const StampTile* tile = m_Land.At({x, y}).Stamp;
                tile && tile->Placing == StampPlacing::Masses && !m_IsCovered[bounds.IndexOf({x, y})])
                PlaceMass({x, y}, *tile);
}

void Scatter::PlaceMass(const glm::ivec2& cell, const StampTile& tile)
{
    // Sizes from large to small, each with the chance of being tried. The last always is, and its
    // single cell is still free, so a cell goes without only if no piece of 1 x 1 is drawn.
    constexpr std::pair<glm::ivec2, float> tries[] = {{{3, 2}, 0.55f}, {{2, 2}, 0.9f}, {{1, 1}, 1.0f}};
    Dice dice(cell, Dice::Standing);
    for (const auto& [size, share] : tries)
    {
        const std::optional<CellBox> room = dice.Chance(share) ? RoomFor(cell, size) : std::nullopt;
        Stamp mass = room ? Pick(tile.Kinds, dice, size) : Stamp();
        if (!mass.What)
            continue;
        for (const glm::ivec2 covered : *room)
            m_IsCovered[m_Land.Bounds().IndexOf(covered)] = true;
        // A room from (4, 2) to (7, 4) has its middle at (5.5, 3), and the foot goes near (5.5,
        // 2.9).
        const glm::vec2 middle = glm::vec2(room->Low + room->High) * 0.5f;
        const glm::vec2 foot = middle - glm::vec2(0.0f, 0.1f) + dice.Shift(0.12f, 0.12f);
        Stand(mass, foot, dice.Between(0.96f, 1.16f), dice);
        mass.Light = tile.Light.Radius > 0.0f ? &tile.Light : nullptr;
        m_Masses.push_back(mass);
        return;
    }
}

/// Around the cell, all of its kind, and at most half of it covered already.
std::optional<CellBox> Scatter::RoomFor(const glm::ivec2& cell, const glm::ivec2& size) const
{
    const auto fits = [&](const CellBox& room) {
        std::size_t covered = 0;
        for (const glm::ivec2 part : room)
        {
            if (!m_Land.Bounds().Holds(part) || m_Land.At(part).Stamp != m_Land.At(cell).Stamp)
                return false;
            covered += m_IsCovered[m_Land.Bounds().IndexOf(part)];
        }
        // Of 3 x 2 cells three may be covered, of a single one none. Masses may thus overlap and
        // close up to a range.
        return covered * 2 <= room.Count();
    };
    for (const glm::ivec2 shift : CellBox{{0, 0}, size})
    {
        // Begins with the cell as the upper left corner of the room, then tries rooms further left
        // and further up. For 3 x 2 at (4, 3) the first runs from (4, 2) to (7, 4).
        const glm::ivec2 low(cell.x - shift.x, cell.y - size.y + 1 + shift.y);
        if (const CellBox room{low, low + size}; fits(room))
            return room;
    }
    return {};
}

void Scatter::AddDecoration(const CellBox& cells, std::vector<Stamp>& stamps) const
{
    for (const glm::ivec2 cell : cells.CutTo(m_Land.Bounds()))
    {
        const Land::Cell& here = m_Land.At(cell);
        if (here.IsWay || here.Bridge || here.Stamp)
            continue;
        if (!here.IsLiquid)
        {
            AddDecorationOfOpen(cell, stamps);
            continue;
        }
        Dice dice(cell, Dice::Decoration);
        // Only liquid cells with something else at a side get anything afloat.
        if (IsBeside(m_Land, cell, Sides, [](const Land::Cell& other) { return !other.IsLiquid; }) &&
            dice.Chance(0.16f))
            if (Stamp lily = Pick(m_Land.MainBiome().Afloat, dice); lily.What)
                Stand(stamps.emplace_back(lily), CentreOf(cell) + dice.Shift(0.12f, 0.12f), 1.0f, dice);
    }
}

void Scatter::AddDecorationOfOpen(const glm::ivec2& cell, std::vector<Stamp>& stamps) const
{
    const Biome& biome = m_Land.MainBiome();
    const GroundTile* top = m_Land.At(cell).Top;
    // A top ground without decoration of its own falls back to the biome. This binds a reference
    // and copies nothing, so the addresses can be compared below.
    const GroundTile& ground = top && !top->Decor.empty() ? *top : biome;
    const bool isAtShore =
        &ground == &biome && IsBeside(m_Land, cell, Sides, [](const Land::Cell& other) { return other.IsLiquid; });
    const bool isSheltered = IsBeside(m_Land, cell, Sides, [](const Land::Cell& other) { return !other.IsOpen(); });

    Dice dice(cell, Dice::Decoration);
    // Two throws, so up to two pieces a cell. At a shore the first takes from the shore's kinds,
    // the second from the usual ones.
    for (const KindWeights* kinds : {isAtShore ? &biome.Shore : &ground.Decor, &ground.Decor})
        if (Stamp piece = dice.Chance(isSheltered ? 0.42f : 0.22f) ? Pick(*kinds, dice) : Stamp(); piece.What)
        {
            const glm::vec2 foot = CentreOf(cell) + dice.Shift(0.33f, 0.33f);
            Stand(stamps.emplace_back(piece), foot, dice.Between(0.85f, 1.15f), dice);
        }
}

void Scatter::AddBridges(const CellBox& cells, std::vector<Stamp>& stamps) const
{
    for (const glm::ivec2 cell : cells.CutTo(m_Land.Bounds()))
    {
        const BridgeTile* bridge = m_Land.At(cell).Bridge;
        if (!bridge)
            continue;
        // On a tie the bridge runs across.
        const bool isAcross = LandingsOf(m_Land, cell, Rightward) >= LandingsOf(m_Land, cell, Above);
        const glm::ivec2 way = isAcross ? Rightward : Above;
        const std::vector<const Sprite*>& spans = isAcross ? bridge->Across : bridge->Down;
        const CellBox run = BridgeRun(m_Land, cell, way);
        const std::size_t before = run.IndexOf(cell);
        // With three spans and a run of seven cells, the cells 0, 3 and 6 begin spans of 3, 3 and
        // 1 tiles. The list needs at least one sprite, as its size divides here.
        if (before % spans.size() != 0)
            continue; // the span of an earlier cell covers it
        const std::size_t length = std::min(spans.size(), run.Count() - before);
        // From the centre of the first cell to that of the span: one tile on for a length of 3.
        const glm::vec2 middle = CentreOf(cell) + glm::vec2(way) * (static_cast<float>(length - 1) * 0.5f);
        stamps.push_back({&Pieces::Of(*spans[length - 1]), middle});
    }
}

}
