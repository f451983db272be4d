#include "Engine/Content/Content.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleStage.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Grid/SquashedHexagon.h"
#include "Game/Units/IUnitView.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Game/Battlefield.h"
#include "Tests/TestFolder.h"

using Engine::Colour;

namespace Vardun
{

namespace
{

class Token : public Engine::Component, public IUnitView
{
    BOOST_DESCRIBE_CLASS(Token, (Engine::Component), (), (), ())
};
ENGINE_TYPE(Token);

/// A small battlefield as designers would set it up, in a content folder of its own.
class ScreenGridTest : public Engine::CanvasTest
{
protected:
    void SetUp() override
    {
        Engine::SetContentFolder(m_Folder.Path + "/Content");
        Write("Settings/Pictures", R"({"type": "IdBasedGraphic"})");
        Write("Settings/Colours", R"({"type": "IdBasedColor", "default": "#0000FF", "idColor": [
            {"id": 0, "color": "#00FF00"}, {"id": 2, "color": "#FFFF00"}, {"id": 3, "color": "#FF0000"},
            {"id": 4, "color": "#FF00FF"}]})");
        Write("Settings/Size", R"({"type": "GridGenerationSettings", "width": 3, "height": 3})");
        Write("Templates/Marker", R"({"place": {"size": 10}, "Image": {}})");
        Write("Templates/Cell", R"({"place": {"size": [100, 80]}, "Image": {}, "Button": {},
            "SquashedHexagon": {"gridGraphics": "Settings/Pictures", "gridColors": "Settings/Colours",
                                "attackPositionMarkerPrefab": "Templates/Marker"},
            "children": [{"name": "Filler", "place": "fill", "Image": {"catchesPointer": false}},
                         {"name": "Outline", "place": "fill", "Image": {"catchesPointer": false}},
                         {"name": "DebugLabel", "place": "fill", "active": false, "Label": {"catchesPointer": false}}]})");
        Write("Templates/Token", R"({"place": {"size": 50}, "Token": {}})");
        Write("Templates/Rock", R"({"place": {"size": 50}, "Image": {}, "ObstaclePrefab": {"image": "."}})");
        Write("Templates/Stage", R"({"place": {"size": 10}, "BattleStage": {"unitPrefab": "Templates/Token"}})");
        Write("Templates/Grid", R"({"place": {"size": 10}, "CellGrid": {},
            "RectangularHexGridGenerator": {"hexagonPrefab": "Templates/Cell", "settings": "Settings/Size"}})");
        CanvasTest::SetUp();
        Grid = Engine::MakeCopy(*Engine::Content::Template("Templates/Grid"), Root.Get()).Get<CellGrid>();
    }
    void TearDown() override
    {
        CanvasTest::TearDown();
        Engine::SetContentFolder(m_Before);
    }

    static void Write(const std::string& path, std::string_view text)
    {
        Engine::ContentFolder().Write(path + ".json", text);
    }
    SquashedHexagon& At(int column, int row) { return dynamic_cast<SquashedHexagon&>(*Grid->GetByOffset(column, row)); }
    static const Colour& TintOf(const SquashedHexagon& cell, const char* part)
    {
        return cell.Owner().Child(part)->Get<Engine::Image>()->Tint();
    }

    Engine::Ref<CellGrid> Grid;

private:
    Engine::TestFolder m_Folder;
    std::string m_Before = Engine::ContentFolder().Root();
};

}

TEST_F(ScreenGridTest, CellsStandWhereTheyBelongAndHearTaps)
{
    EXPECT_EQ(Grid->Cells().Count(), 9);
    EXPECT_EQ(&Grid->Cells(), &Grid->Cells());
    Frame();
    const glm::vec3 middle = At(1, 1).Position();
    for (const Cell* cell : At(1, 1).GetNeighbours(Grid->Cells()))
        EXPECT_LT(glm::distance(middle, cell->Position()), 105.0f) << cell->ToString();

    std::vector<std::string> clicked;
    for (Cell* cell : Grid->Cells())
        cell->CellClicked.Add([&clicked](Cell& tapped) { clicked.push_back(tapped.ToString()); });
    Tap(glm::vec2(middle));
    EXPECT_EQ(clicked, std::vector<std::string>{"[1, 1]"});
}

TEST_F(ScreenGridTest, MarksCoverEachOtherAndGoWithoutATrace)
{
    SquashedHexagon& cell = At(1, 1);
    const auto markers = [&cell] { return cell.Owner().Children().Count() - 3; };
    cell.MarkAsReachable();
    EXPECT_EQ(TintOf(cell, "Filler"), *Colour::FromHex("#00FF00"));
    cell.MarkAsDestination();
    EXPECT_EQ(TintOf(cell, "Filler"), *Colour::FromHex("#FFFF00"));
    cell.MarkAsAttackingPosition(At(2, 1));
    Frame(2);
    EXPECT_EQ(markers(), 1);
    const Engine::SceneObject& marker = *cell.Owner().Children()[3];
    EXPECT_NEAR(marker.GetPlace().Turn(), 0.0f, 0.1f); // to the east
    EXPECT_EQ(marker.Get<Engine::Image>()->Tint(), *Colour::FromHex("#FF00FF"));
    EXPECT_EQ(TintOf(cell, "Outline"), *Colour::FromHex("#FF0000"));

    cell.UnMark();
    Frame(2);
    EXPECT_EQ(markers(), 0);
    EXPECT_EQ(TintOf(cell, "Filler"), Colour::Clear);
    EXPECT_EQ(TintOf(cell, "Outline"), *Colour::FromHex("#0000FF"));

    cell.Debug();
    EXPECT_EQ(cell.Owner().Child("DebugLabel")->Get<Engine::Label>()->Text(), "Off [1,1]\n Cub [1,-2,1]");
}

TEST_F(ScreenGridTest, TheStageKeepsEverythingInItsRow)
{
    Engine::SceneObject& object = Engine::MakeCopy(*Engine::Content::Template("Templates/Stage"), Root.Get());
    auto& stage = *object.Get<BattleStage>();
    stage.Prepare(Grid->Cells());
    ASSERT_EQ(object.Children().Count(), 3);
    Engine::SceneObject& lastRow = *object.Child("Row 3");

    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1});
    IUnitView* view = stage.TakeUnitView(unit.Template());
    Engine::SceneObject& token = dynamic_cast<Token&>(*view).Owner();
    unit.SetView(view);
    stage.MoveToRow(unit, 2);
    EXPECT_EQ(token.Parent(), &lastRow);

    Obstacle rock;
    rock.Prefab = Engine::Content::Template("Templates/Rock")->Get<ObstaclePrefab>();
    stage.ShowObstacle({.Obstacle = &rock}, At(1, 2));
    EXPECT_EQ(lastRow.Children().Count(), 2);
    EXPECT_EQ(lastRow.Children()[1]->GetPlace().Position(), At(1, 2).Position());
    stage.MoveToRow(unit, 2); // who comes last stands in front
    EXPECT_EQ(token.Index(), 1);

    stage.Prepare(Grid->Cells());
    EXPECT_EQ(object.Child("Row 3"), &lastRow);
    stage.ClearObstacles();
    stage.ReturnUnitView(*view);
    Frame(2);
    EXPECT_EQ(lastRow.Children().Count(), 1);
    EXPECT_FALSE(token.IsActive());
    EXPECT_EQ(stage.TakeUnitView(unit.Template()), view);
}

}
