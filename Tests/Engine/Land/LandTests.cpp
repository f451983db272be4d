/*
 * Builds small maps from rows of characters and checks what follows from them: tiles in their
 * layers, walkable cells, paths, walkers, scattered pieces and the drawn picture. Make copies the
 * world template, adds the layers and reads the rows through a legend. The tests then change tiles
 * or objects and ask Walk, Search or the LandView again, so they also show that changes are
 * noticed. Tests that draw open a small window first.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Land/LandView.h"
#include "Engine/Land/Paintings.h"
#include "Engine/Land/Scatter.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Place.h"
#include "Engine/Paths/PathSearch.h"
#include "Engine/Paths/WalkMap.h"
#include "Engine/Paths/Walker.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Tiles/TileCells.h"
#include "Engine/Tiles/TileLayer.h"
#include "Engine/Types/Json.h"

using namespace Engine;

namespace
{

/// A map made of rows, the last of which is y = 0.
class LandTest : public testing::Test
{
protected:
    // Frames and window are shared by the process, so each test leaves them as the next one
    // expects to find them.
    ~LandTest() override
    {
        Frames::Reset();
        Window::Close();
    }

    void Make(const std::vector<std::string>& rows)
    {
        // The copy stays inactive until its layers and rows are in place, and is switched on at
        // the end.
        Map = &MakeCopy(*Content::Template("Map/World"), nullptr, Keep::LocalPlace, Copied::Inactive);
        SceneObject& grid = *Map->Child("TileGrid");
        Grid = grid.Get<TileCells>();
        Walk = grid.Get<WalkMap>();
        // The order of making counts: the legend names tiles for Ground, Solid and Path in turn.
        // "=" therefore puts water on the ground, nothing in the solid layer and a bridge on the
        // path, while "~" puts its water into the solid layer and blocks the way.
        Ground = &MakeObject("Ground", &grid).Add<TileLayer>();
        Solid = &MakeObject("Solid", &grid).Add<TileLayer>();
        Solid->SetSolid(true);
        MakeObject("Path", &grid).Add<TileLayer>();
        Json::ReadInto(R"({"m_Legend": {".": ["Meadow"], "T": ["Meadow", "Meadow/Wood"], "~": ["Meadow", "Water"],
                           "^": ["Meadow", "Meadow/Mountain"], "=": ["Water", "", "WoodBridge"]}, "m_Rows": )" +
                           Json::Write(rows) + "}",
                       *Grid);
        Grid->CheckFields();
        Map->SetActive(true);
    }
    /// In the whole picture.
    glm::ivec3 ColourAt(const glm::vec2& point)
    {
        constexpr int scale = 10;
        const Pixels picture = Map->Get<LandView>()->WholePicture(scale);
        // The picture has a margin of two cells on each side and its first row is the lowest. The
        // centre of cell (3, 2) is (3.5, 2.5), which gives pixel (55, 45).
        const glm::ivec2 pixel = (point + 2.0f) * static_cast<float>(scale);
        const std::uint8_t* colour = &picture.Bytes[static_cast<std::size_t>(pixel.y * picture.Width + pixel.x) * 4];
        return {colour[0], colour[1], colour[2]};
    }
    // Needs a start from which Find gives a path, since the result is used unchecked. A goal out
    // of reach is fine, as it leads to the nearest cell.
    Path Way(const glm::ivec2& from, const glm::ivec2& to) { return *Search.Find(*Walk, CentreOf(from), CentreOf(to)); }

    SceneObject* Map = nullptr;
    TileCells* Grid = nullptr;
    TileLayer* Ground = nullptr;
    TileLayer* Solid = nullptr;
    WalkMap* Walk = nullptr;
    PathSearch Search;
};

}

TEST_F(LandTest, RowsFillTheLayersFromBelow)
{
    // The last row is y = 0, so "T" is at (0, 1), "~" at (2, 0), and the blank at (2, 1) gets no
    // tile.
    Make({"T. ", "..~"});
    EXPECT_EQ(Solid->Get({0, 1}), Tile::Named("Meadow/Wood"));
    EXPECT_EQ(Solid->Get({2, 0}), Tile::Named("Water"));
    EXPECT_EQ(Ground->Get({2, 1}), nullptr);
    EXPECT_FALSE(Walk->IsWalkable({2, 1})) << "fog is no floor";

    // Lies far outside the rows, at negative cells too, so the layer has to grow towards its lower
    // end.
    Solid->Set({-40, -3}, Tile::Named("Lava"));
    EXPECT_EQ(Solid->Get({-40, -3}), Tile::Named("Lava"));
    EXPECT_EQ(Solid->Get({2, 0}), Tile::Named("Water")) << "growing moves nothing";

    // Rows of unequal length and signs missing from the legend are refused.
    EXPECT_THROW(Make({"..", "."}), std::invalid_argument);
    EXPECT_THROW(Make({".?"}), std::invalid_argument);
}

TEST_F(LandTest, WaysAreStraightAndKeepClearOfCorners)
{
    Make({"........", "...T....", "...T....", "...T...."});
    // Three cells across and two up in a straight line: the root of 9 + 4.
    EXPECT_FLOAT_EQ(Way({4, 0}, {7, 2}).Length, std::sqrt(13.0f));

    const Path around = Way({0, 0}, {6, 0});
    EXPECT_EQ(around.Points.back(), glm::vec2(6.5f, 0.5f));
    // The trees fill x 3 to 4 and y 0 to 3. A string drawn tight over their two upper corners
    // would be about 8.07 long, so 9.5 leaves some room for the clearance but none for a way in
    // steps along the cells.
    EXPECT_LT(around.Length, 9.5f);
    for (std::size_t i = 1; i < around.Points.size(); i++)
    {
        const glm::vec2 point = around.Points[i];
        EXPECT_LE(glm::distance(point, around.Points[i - 1]), Path::LongestStep + 1e-4f);
        // Clamping a point to the trees' rectangle gives the nearest spot on it, so this is the
        // distance to the trees.
        EXPECT_GE(glm::distance(point, glm::clamp(point, {3.0f, 0.0f}, {4.0f, 3.0f})), PathSearch::Clearance);
    }
}

TEST_F(LandTest, AGoalOutOfReachGivesTheNearestCell)
{
    Make({"....T..", "..T..T.", "......T"});
    EXPECT_EQ(Way({0, 1}, {2, 1}).Points.back(), glm::vec2(1.5f, 1.5f)) << "of its neighbours, the near one";
    EXPECT_EQ(Way({4, 0}, {2, 1}).Points.back(), glm::vec2(3.5f, 1.5f));
    EXPECT_EQ(Way({0, 0}, {6, 1}).Points.back(), glm::vec2(5.5f, 0.5f)) << "nobody slips between two corners";
    EXPECT_FALSE(Search.Find(*Walk, {-1.0f, 0.5f}, {1.0f, 1.0f}));
    // Neither a NaN nor a number too large for a cell index may count as floor.
    EXPECT_FALSE(Walk->IsWalkableAt({std::nanf(""), 1e30f}));
}

TEST_F(LandTest, AGateOpensWhenItsColliderOrItsTileGoes)
{
    Make({"...T."});
    SceneObject& gate = MakeObject("Gate", Map);
    gate.Layer = Layers::Named("Solid");
    gate.GetPlace().SetPosition({1.5f, 0.5f, 0.0f});
    gate.Add<BoxCollider>();
    // The gate blocks cell 1 and the tree cell 3. The way is 0 long with both, 2 without the gate
    // and 4 once the tree has gone as well.
    EXPECT_EQ(Way({0, 0}, {4, 0}).Length, 0.0f);
    gate.SetActive(false);
    EXPECT_EQ(Way({0, 0}, {4, 0}).Length, 2.0f);
    Solid->Set({3, 0}, nullptr);
    EXPECT_EQ(Way({0, 0}, {4, 0}).Length, 4.0f);
}

TEST_F(LandTest, AWalkerKeepsItsPathWhileItIsStopped)
{
    Make({".........."});
    auto& walker = MakeObject("Walker").Add<Walker>();
    Place& place = walker.Owner().GetPlace();
    place.SetPosition({0.5f, 0.5f, 0.0f});
    EXPECT_TRUE(walker.HasArrived());
    walker.IsStopped = true;
    walker.TakePath(Way({0, 0}, {9, 0}));
    Frames::Step(0.1);
    EXPECT_FALSE(walker.HasArrived());
    EXPECT_EQ(walker.LengthAhead(), 9.0f);

    walker.IsStopped = false;
    for (int frame = 0; frame < 10; frame++)
        Frames::Step(0.1);
    // One second has taken it from 0.5 to 5.0, so it walks 4.5 a second. The next 1.1 seconds
    // would allow 4.95, more than the 4.5 that are left, and it must stop exactly on the goal.
    EXPECT_NEAR(place.Position().x, 5.0f, 1e-3f);
    EXPECT_NEAR(walker.LengthAhead(), 4.5f, 1e-3f);
    for (int frame = 0; frame < 11; frame++)
        Frames::Step(0.1);
    EXPECT_EQ(place.Position().x, 9.5f);
    EXPECT_EQ(walker.Velocity(), glm::vec2(0.0f));
}

TEST_F(LandTest, StampsAreTheSameInWhateverPartsTheyAreAskedFor)
{
    Make({"^^^^^^TT", "^^^^^TTT", "^^^...TT", "~~=~~~=~", "~~=~~.=.", "......=."});
    Scatter scatter(Map->Get<LandView>()->GetLand(), Paintings::Read(Paintings::Noise));
    const auto standing = [&](std::initializer_list<CellBox> parts) {
        std::vector<Stamp> stamps;
        for (const CellBox& part : parts)
            scatter.AddStanding(part, stamps);
        // A multiset ignores the order but counts doubles, so a piece stamped by both parts at
        // their seam would be noticed.
        std::multiset<std::tuple<const Piece*, float, float>> all;
        for (const Stamp& stamp : stamps)
            all.emplace(stamp.What, stamp.Foot.x, stamp.Foot.y);
        return all;
    };
    const auto whole = standing({{{0, 0}, {8, 6}}});
    // Three for each of the seven "T" cells; this keeps the comparison below from passing with two
    // empty sets.
    EXPECT_GT(whole.size(), 7u * 3u);
    EXPECT_EQ(standing({{{3, 0}, {8, 6}}, {{0, 0}, {3, 6}}}), whole);

    std::vector<Stamp> bridges;
    scatter.AddBridges({{0, 0}, {4, 6}}, bridges);
    ASSERT_EQ(bridges.size(), 1u);
    // The box holds "=" at (2, 1) and (2, 2), which join into one bridge two cells long. Its foot
    // is in the middle of them, at (2.5, 2).
    EXPECT_EQ(bridges[0].What->Path, "map/objects/bridge-wood-down-2");
    EXPECT_EQ(bridges[0].Foot, glm::vec2(2.5f, 2.0f));
}

TEST_F(LandTest, ThePictureOfAWideMapIsDrawnSmaller)
{
    Make({std::string(300, '.')});
    Window::Open({.Width = 64, .Height = 64});
    // With the margins the map is 304 cells wide. At the 30 pixels asked for that would be 9120,
    // so the scale drops to 26 and the width to 7904.
    EXPECT_EQ(Map->Get<LandView>()->WholePicture(30).Width, 26 * 304);
}

TEST_F(LandTest, APondOfOneTileIsDrawnWhereItLies)
{
    Make({".....", ".....", "...~.", ".....", "....."});
    // The figure is hidden so that it cannot cover a point whose colour is read.
    Map->Child("Figure")->SetActive(false);
    Window::Open({.Width = 64, .Height = 64});
    const auto isBlue = [&](int x, int y) {
        const glm::ivec3 colour = ColourAt(CentreOf({x, y}));
        return colour.z > colour.x;
    };
    EXPECT_TRUE(isBlue(3, 2));
    EXPECT_FALSE(isBlue(1, 2));
    Solid->Set({3, 2}, nullptr);
    EXPECT_FALSE(isBlue(3, 2));
}

TEST_F(LandTest, ATreasureIsSeenBeforeWhoeverStandsOnIt)
{
    Make({".....", ".....", ".....", ".....", "....."});
    Window::Open({.Width = 64, .Height = 64});
    const glm::vec3 place(2.5f, 1.5f, 0.0f);
    MakeCopy(*Content::Template("Map/Chest"), Map).GetPlace().SetPosition(place);
    Place& figure = Map->Child("Figure")->GetPlace();
    // Moves the figure, then reads one point low on the chest and one well above it.
    const auto colours = [&](const glm::vec2& at) {
        figure.SetPosition({at, 0.0f});
        return std::pair(ColourAt({2.5f, 1.6f}), ColourAt({2.5f, 2.4f}));
    };
    const auto [chest, meadow] = colours({0.5f, 0.5f});
    // At 0 the figure stands on the chest, at 0.4 a little nearer to the viewer. Both times the
    // chest must hide it below, while the changed colour above proves that it was drawn at all.
    for (const float south : {0.0f, 0.4f})
    {
        const auto [below, above] = colours({2.5f, 1.5f - south});
        EXPECT_EQ(below, chest) << south;
        EXPECT_NE(above, meadow) << south;
    }
}
