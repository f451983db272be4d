/*
 * Tests a battlefield grid of nine cells on a canvas: where its cells stand, which of them hears a
 * tap, and how marks paint a cell and go away again. SetUp adds the folder with the test content
 * before it copies the grid template, so each test works on a grid of its own. Marks are judged
 * from outside, by the tints of a cell's child images and by the number of its children.
 */
#include <filesystem>

#include "Engine/Content/Content.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Grid/SquashedHexagon.h"
#include "Tests/Engine/CanvasTest.h"

using Engine::Colour;

namespace Vardun
{

namespace
{

/// A small battlefield as designers would set it up.
class ScreenGridTest : public Engine::CanvasTest
{
protected:
    void SetUp() override
    {
        CanvasTest::SetUp();
        Engine::Content::AddFolder(std::filesystem::path(Engine::ContentFolder().Root()).parent_path() /
                                   "Tests/Content");
        Grid = Engine::MakeCopy(*Engine::Content::Template("Battlefield/Grid"), Root.Get()).Get<CellGrid>();
    }

    // A cast to a reference throws when the cell is of another class, so a template with other
    // cells fails right here.
    SquashedHexagon& At(int column, int row) { return dynamic_cast<SquashedHexagon&>(*Grid->GetByOffset(column, row)); }
    static const Colour& TintOf(const SquashedHexagon& cell, const char* part)
    {
        return cell.Owner().Child(part)->Get<Engine::Image>()->Tint();
    }

    Engine::Ref<CellGrid> Grid;
};

}

TEST_F(ScreenGridTest, CellsStandWhereTheyBelongAndHearTaps)
{
    EXPECT_EQ(Grid->Cells().Count(), 9);
    // Compares addresses: Cells has to hand out the same collection each time instead of building
    // a new one.
    EXPECT_EQ(&Grid->Cells(), &Grid->Cells());
    Frame();
    const glm::vec3 middle = At(1, 1).Position();
    for (const Cell* cell : At(1, 1).GetNeighbours(Grid->Cells()))
        EXPECT_LT(glm::distance(middle, cell->Position()), 105.0f) << cell->ToString();

    std::vector<std::string> clicked;
    // All nine cells write into the same list, so one entry shows both that the middle cell heard
    // the tap and that no other did.
    for (Cell* cell : Grid->Cells())
        cell->CellClicked.Add([&clicked](Cell& tapped) { clicked.push_back(tapped.ToString()); });
    Tap(glm::vec2(middle));
    EXPECT_EQ(clicked, std::vector<std::string>{"[1, 1]"});
}

TEST_F(ScreenGridTest, MarksCoverEachOtherAndGoWithoutATrace)
{
    SquashedHexagon& cell = At(1, 1);
    // A cell has three children of its own; what comes on top are markers, and the first of these
    // is at index 3.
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

    // One call has to undo all three marks: the marker goes, the filler turns clear and the
    // outline returns to blue.
    cell.UnMark();
    Frame(2);
    EXPECT_EQ(markers(), 0);
    EXPECT_EQ(TintOf(cell, "Filler"), Colour::Clear);
    EXPECT_EQ(TintOf(cell, "Outline"), *Colour::FromHex("#0000FF"));

    cell.Debug();
    // Cube coordinates add up to zero, here 1 - 2 + 1.
    EXPECT_EQ(cell.Owner().Child("DebugLabel")->Get<Engine::Label>()->Text(), "Off [1,1]\n Cub [1,-2,1]");
}

}
