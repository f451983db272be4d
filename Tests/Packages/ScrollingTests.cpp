/*
 * Drives scrolling lists and a pager on a test canvas with simulated fingers, velocities and
 * frames. A test copies a template with Show, gives it numbers with Fill, moves it, and lets
 * ExpectRows compare the rows in view with where and what they should be. List is the state these
 * helpers share, so it must be set before any of them is used. The pager tests build on the same
 * fixture and read the open page from the dots and from the position of the content.
 */
#include "Packages/Scrolling/GenericInfinityScrollView.h"

#include <filesystem>

#include "Engine/Art/Sprite.h"
#include "Engine/Content/Content.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Packages/Scrolling/SnapScrollerNavigation.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

// Text is described as a public field, so a template can fill it in. ReloadData overwrites the
// whole text, which lets one row serve many entries in turn.
class NumberRow : public DynamicInfinityScrollItem<int>
{
public:
    void ReloadData(const int& item) override { Text->SetText(std::to_string(item)); }

    Ref<Label> Text;

    BOOST_DESCRIBE_CLASS(NumberRow, (DynamicInfinityScrollItem<int>), (Text), (), ())
};

using NumberListBase = GenericInfinityScrollView<int, NumberRow>;

class NumberList : public NumberListBase
{
    BOOST_DESCRIBE_CLASS(NumberList, (NumberListBase), (), (), ())
};

struct Score
{
    int Points = 0;
};

/// Finds its data by itself.
class ScoreRow : public InfinityBaseItemGeneric<Score>
{
public:
    // The result points into the row itself: it lasts as long as the row, and the next call
    // overwrites it. Index 2 gives 100 - 2 = 98 points.
    Score* GetItem(int index) override
    {
        m_Score.Points = 100 - index;
        return &m_Score;
    }
    int Shown() const { return m_Item->Points; }

private:
    Score m_Score;

    BOOST_DESCRIBE_CLASS(ScoreRow, (InfinityBaseItem), (), (), ())
};

/// Shows one of the pictures that lie below another object.
class PictureRow : public InfinityBaseItemGeneric<Image>
{
public:
    // Null when there is no picture for the row's index.
    const Image* Shown() const { return m_Item; }

private:
    BOOST_DESCRIBE_CLASS(PictureRow, (InfinityBaseItemGeneric<Image>), (), (), ())
};

class PictureSetup : public ScrolerObjectSetup<Image>
{
    BOOST_DESCRIBE_CLASS(PictureSetup, (ScrolerObjectSetup<Image>), (), (), ())
};

class LongListTest : public CanvasTest
{
protected:
    void SetUp() override
    {
        CanvasTest::SetUp();
        // The folder is found from the content root's parent, so a root of "x/Content" adds
        // "x/Tests/Content".
        Content::AddFolder(std::filesystem::path(ContentFolder().Root()).parent_path() / "Tests/Content");
    }

    // The template must hold a NumberList at its top, since the result of Get is dereferenced
    // unchecked. With Copied::Inactive a test can add listeners or change settings before the list
    // wakes.
    NumberList& Show(const std::string& path = "Kit/NumberList", Copied copied = Copied::AsItIs)
    {
        NumberList& list = *MakeCopy(*Content::Template(path), Root.Get(), Keep::LocalPlace, copied).Get<NumberList>();
        List = &list;
        return list;
    }
    /// Entries show ten times their number.
    void Fill(int count)
    {
        std::vector<int> numbers(count);
        // Number and text differ, so a row that shows its index instead of its data is noticed:
        // entry 7 must read "70".
        for (int i = 0; i < count; i++)
            numbers[i] = 10 * i;
        List->Setup(numbers);
        Frame();
    }

    // Returns a reference into the caller's vector, which is why Scrolled copies the position into
    // a local first.
    float& At(glm::vec2& position) const { return position[List->Details().Axis()]; }
    float Scrolled() const
    {
        glm::vec2 position = List->Details().Content->AnchoredPosition();
        return At(position);
    }

    /// Every entry that the view shows has a row, and that stands in its place and says the right thing.
    void ExpectRows() const
    {
        const ScrollerItemDetails& details = List->ScrollItemDetails();
        const float size = details.ItemSize;
        const int axis = List->Details().Axis();
        const float length = List->Details().ScrollRect->View().Size()[axis];
        // The direction's sign is taken out, so this grows toward later entries whichever way the
        // list runs. From top to bottom the direction is -1, and a content position of 3000 gives
        // 3000.
        const float from = -List->Details().Direction() * Scrolled();
        int shown = 0;
        for (int i = 0; i < List->TotalNumberItem(); i++)
        {
            // Extra rows take up places too: with one extra before entry 3, that entry starts at
            // place 4, or 400 with rows of 100.
            const float start = size * static_cast<float>(details.GetLocaltionWithSkip(i));
            // Entries that reach into the view by no more than half a unit are left out, so
            // rounding cannot demand a row. With rows of 100, a view of 480 and a start of 3000,
            // entries 30 to 34 are checked, while 29 ends at 3000 and 35 starts at 3500.
            if (start + size <= from + 0.5f || start >= from + length - 0.5f)
                continue;
            NumberRow* row = List->GetItem<NumberRow>(i);
            // A failed ASSERT leaves only this method; the calling test goes on.
            ASSERT_TRUE(row) << "entry " << i << " at " << from;
            EXPECT_EQ(row->Owner().Name, "item_" + std::to_string(i));
            EXPECT_EQ(row->Index(), i);
            EXPECT_EQ(row->Text->Text(), std::to_string(10 * i));
            EXPECT_FLOAT_EQ(row->Owner().GetPlace().LocalPosition()[axis], List->Details().Direction() * start);
            shown++;
        }
        // Without this the loop could pass by checking nothing. An empty list therefore fails
        // here, and tests do not call this after Fill(0).
        EXPECT_GT(shown, 0);
    }

    Ref<NumberList> List;
};

}

ENGINE_TYPE(NumberRow);
ENGINE_TYPE(NumberList);
ENGINE_TYPE(ScoreRow);
ENGINE_TYPE(PictureRow);
ENGINE_TYPE(PictureSetup);

TEST_F(LongListTest, AFewRowsFollowTheFingerThroughAnyList)
{
    std::vector<std::string> made;
    // The listener is added while the list is inactive, so that no row is made unheard.
    Show("Kit/NumberList", Copied::Inactive).OnScrollItemInstantiated.Add([&](InfinityScrollView&, SceneObject& row) {
        made.push_back(row.Name);
    });
    List->Owner().SetActive(true);
    Fill(10000);
    ExpectRows();
    // Two pulls onward and one back. The rows are checked in every frame, so one that is moved or
    // refilled too late shows up in mid-motion.
    for (const float way : {300.0f, 400.0f, -250.0f})
    {
        Drag({0.0f, -200.0f}, {0.0f, -200.0f + way}, 3);
        for (int i = 0; i < 60; i++)
        {
            Frame();
            ExpectRows();
        }
    }
    EXPECT_GT(Scrolled(), 1000.0f) << "it was flung";
    List->SetCurrentIndex(7000);
    EXPECT_EQ(List->GetCurrentIndex(), 7000);
    ExpectRows();
    List->SetCurrentIndex(9999);
    Frame();
    // 10000 rows of 100 less the view of 480 give 999520, so entry 9999 cannot stand at the top of
    // the view.
    EXPECT_FLOAT_EQ(Scrolled(), 1'000'000.0f - 480.0f) << "no gap after the last";
    ExpectRows();
    // Indices outside the list are ignored. The view still starts at 999520, which lies in entry
    // 9995.
    List->SetCurrentIndex(10000);
    List->SetCurrentIndex(-1);
    EXPECT_EQ(List->GetCurrentIndex(), 9995);
    // Eight rows have served all 10000 entries. Entry 3 is far out of view and has none.
    EXPECT_EQ(made.size(), 8u);
    EXPECT_EQ(List->GetItem(3), nullptr);
}

TEST_F(LongListTest, ANewListIsShownWhereTheOldOneWasScrolledTo)
{
    Show();
    int setups = 0;
    List->OnInitialised.Add([&](InfinityScrollView&, int) { setups++; });
    Fill(3);
    // A list shorter than the view gets no more rows than it has entries.
    EXPECT_EQ(List->Details().Content->Owner().Children().Count(), 3);
    Fill(100);
    List->SetCurrentIndex(50);
    // The old place, 5000, still exists in a list of 80 entries, so it is kept.
    Fill(80);
    EXPECT_EQ(List->GetCurrentIndex(), 50);
    ExpectRows();
    Fill(20);
    // Twenty entries end at 2000, so the list is pulled back to its last full view at 1520.
    EXPECT_FLOAT_EQ(Scrolled(), 2000.0f - 480.0f);
    ExpectRows();
    Fill(0);
    EXPECT_EQ(List->GetCurrentIndex(), -1);
    EXPECT_EQ(List->GetItem<NumberRow>(0), nullptr);
    EXPECT_FALSE(List->Details().Content->Owner().GetBelow<Button>());
    // Rows that remain from the longer list must be switched off.
    for (SceneObject* row : List->Details().Content->Owner().Children())
        EXPECT_FALSE(row->IsActive());
    // The base class's Setup takes a bare count and is called by its qualified name. A negative
    // count acts as zero and is still announced, as the sixth set-up after five calls of Fill.
    List->InfinityScrollView::Setup(-3);
    EXPECT_EQ(List->TotalNumberItem(), 0);
    EXPECT_EQ(setups, 6);
}

TEST_F(LongListTest, ExtraRowsStandBetweenEntries)
{
    Show();
    // An extra row stands before the entry with its index, moved on by the extras before it: 3
    // takes place 3, 5 takes place 6, and 40 takes place 42. The extras are added before Fill, so
    // the set-up counts them.
    for (const int index : {3, 5, 40})
        List->ScrollItemDetails().CustomSkipItems.push_back({index, &MakePicture("Prizes", {}, {760.0f, 90.0f})});
    Fill(40);
    ExpectRows();
    const auto placeOf = [&](int skip) {
        return List->ScrollItemDetails().CustomSkipItems[skip].Object->GetPlace().LocalPosition().y;
    };
    EXPECT_FLOAT_EQ(placeOf(0), -300.0f);
    EXPECT_FLOAT_EQ(List->GetItem(3)->GetPlace().LocalPosition().y, -400.0f);
    EXPECT_FLOAT_EQ(placeOf(1), -600.0f);
    EXPECT_FLOAT_EQ(placeOf(2), -4200.0f) << "after the last entry";
    for (int i = 0; i < 40; i++)
    {
        List->SetCurrentIndex(i);
        ExpectRows();
    }
    // Forty entries and three extras make 43 places, or 4300.
    EXPECT_FLOAT_EQ(Scrolled(), 4300.0f - 480.0f);
}

TEST_F(LongListTest, RowsMayFindTheirDataThemselves)
{
    SceneObject& pictures = MakePicture("Pictures", {}, {100.0f, 100.0f});
    // Second hangs below Pictures, which also holds the setup that the picture rows search.
    const SceneObject& second = MakePicture("Second", {}, {100.0f, 100.0f}, &pictures);
    const Ref<ScrolerObjectSetup<Image>> setup(&pictures.Add<PictureSetup>());
    SceneObject& sample = MakePicture("Sample", {}, {100.0f, 100.0f});
    // The sample has two row components. The list loads the ScoreRow, while the PictureRow stays
    // at INT_MIN until the test reloads it by hand.
    sample.Add<ScoreRow>();
    SetField(sample.Add<PictureRow>(), "m_ScrolerObjectSetup", setup);

    SceneObject& object = MakeCopy(*Content::Template("UI/LongList"), Root.Get(), Keep::LocalPlace, Copied::Inactive);
    auto& list = object.Add<InfinityScrollView>();
    list.CheckFields();
    // The sample and the count are given while the object is inactive, so both are there when the
    // list wakes.
    list.ScrollItemDetails().ItemReference = &sample;
    list.Setup(3);
    object.SetActive(true);
    EXPECT_EQ(list.GetItem<ScoreRow>(2)->Shown(), 98);
    for (const int index : {1, 2})
    {
        auto& row = *list.GetItem<PictureRow>(index);
        EXPECT_EQ(row.Index(), INT_MIN);
        row.Reload(list, index);
        // Index 1 finds the picture of Second; index 2 is past the last picture and gives null.
        EXPECT_EQ(row.Shown(), index == 1 ? second.Get<Image>() : nullptr);
    }
}

TEST_F(LongListTest, SlidesEndThereOrWhereTheFingerTakesHold)
{
    Show();
    int ended = 0;
    // The list has no entries yet, so the slide waits for the set-up by Fill and then runs to 30 ×
    // 100 = 3000.
    List->SlideTo(30, 0.5f, 0.0f, [&] { ended++; });
    Fill(100);
    Frame(40);
    EXPECT_FLOAT_EQ(Scrolled(), 3000.0f);
    EXPECT_EQ(ended, 1);
    Fill(100);
    Frame(40);
    EXPECT_EQ(ended, 1) << "only the first set-up was waited for";

    List->ScrollTo(90, 1.0f, 0.5f, [&] { ended++; });
    Frame(10);
    ExpectRows();
    // The tap lands while the slide is still under way. It must stop the list at once, short of
    // 9050, and still call the callback, so that nobody waits forever.
    Tap({0.0f, 0.0f});
    const float caught = Scrolled();
    EXPECT_LT(caught, 9050.0f);
    EXPECT_EQ(ended, 2) << "who waits for the end goes on";
    Frame(60);
    EXPECT_FLOAT_EQ(Scrolled(), caught);

    // The jump to entry 4 is immediate, and only the way to entry 8 takes time. Deinit drops that
    // slide, so the position stays at 400.
    List->SlideFrom(4, 8, 0.2f);
    EXPECT_FLOAT_EQ(Scrolled(), 400.0f);
    ExpectRows();
    List->Deinit();
    Frame(30);
    EXPECT_FLOAT_EQ(Scrolled(), 400.0f);
}

TEST_F(LongListTest, ALockedEntryOnlyLooksIn)
{
    Show();
    Fill(100);
    List->SetLockedIndex(5);
    List->Details().ScrollRect->SetVelocity({0.0f, 4000.0f});
    // Enough frames for the fling to come to rest. The expected place is 600 - 330 = 270, compared
    // within one unit because the list settles there gradually.
    Frame(200);
    EXPECT_NEAR(Scrolled(), 600.0f - (480.0f - 150.0f), 1.0f) << "its first part, at the lower end of the view";
    ExpectRows();
}

TEST_F(LongListTest, RunsInAllFourDirections)
{
    struct Way
    {
        InfinityType Type;
        VerticalType Vertical;
        HorizontalType Horizontal;
        glm::vec2 Flick;
    };
    // Each flick moves the content against the running direction, which brings up later entries:
    // upward for top to bottom, leftward for left to right. GetVelocity takes the sign out and
    // must give +600 for all four.
    const Way ways[] = {
        {InfinityType::Vertical, VerticalType::TopToBottom, {}, {0.0f, 600.0f}},
        {InfinityType::Vertical, VerticalType::BottomToTop, {}, {0.0f, -600.0f}},
        {InfinityType::Horizontal, {}, HorizontalType::LeftToRight, {-600.0f, 0.0f}},
        {InfinityType::Horizontal, {}, HorizontalType::RigthToLeft, {600.0f, 0.0f}},
    };
    for (const Way& way : ways)
    {
        Show("Kit/NumberList", Copied::Inactive);
        ScrollerDetails& details = List->Details();
        details.ScrollType = way.Type;
        details.VerticalType = way.Vertical;
        details.HorizontalType = way.Horizontal;
        // The directions are changed while the list sleeps, and CheckFields follows so that the
        // details take them in before it wakes.
        details.CheckFields();
        SetField(*List, "m_ItemGenerate", 10);
        List->Owner().SetActive(true);
        Fill(50);
        ExpectRows();
        details.ScrollRect->SetVelocity(way.Flick);
        EXPECT_FLOAT_EQ(details.GetVelocity(), 600.0f);
        Frame(60);
        EXPECT_GE(List->GetCurrentIndex(), 2) << "toward later entries";
        ExpectRows();
        List->SetCurrentIndex(20);
        EXPECT_EQ(List->GetCurrentIndex(), 20);
        ExpectRows();
        // The list is removed and a frame passes before the next turn puts another under the same
        // root.
        Destroy(&List->Owner());
        Frame();
    }
}

namespace
{

class PagerTest : public LongListTest
{
protected:
    void Open(const std::string& path)
    {
        Shown = &MakeCopy(*Content::Template(path), Root.Get());
        Pager = Shown->Get<SnapScroller>();
        Frame(2);
    }
    // Pages are 800 wide and the content moves left, so page 2 is at -1600.
    float Position() const { return Pager->Owner().Get<ScrollerDetails>()->Content->AnchoredPosition().x; }
    /// The dots, "o" for the open page.
    std::string Dots() const
    {
        std::string dots;
        // One character for each child of "Dots", in order, so the length of the string also tells
        // the number of pages.
        for (const SceneObject* dot : Shown->Child("Dots")->Children())
            dots += dot->Get<Image>()->Picture()->Name() == "dot-on" ? 'o' : '.';
        return dots;
    }

    Ref<SceneObject> Shown;
    Ref<SnapScroller> Pager;
};

}

TEST_F(PagerTest, TurnsByFingerButtonsAndDots)
{
    Open("Kit/Pages");
    std::vector<int> reached;
    Pager->OnGroupChanged.Add([&](int page) { reached.push_back(page); });
    EXPECT_EQ(Dots(), "o...");
    EXPECT_FALSE(Shown->Child("Previous")->Get<Button>()->IsUsable());

    // The finger covers only 160 of the page's 800, so it is the speed and not the distance that
    // turns the page.
    Drag({100.0f, 0.0f}, {-60.0f, 0.0f}, 4);
    Frame(2);
    EXPECT_EQ(Dots(), ".o..") << "a flick turns one page, and the dot tells at once";
    Frame(60);
    EXPECT_FLOAT_EQ(Position(), -800.0f);

    // Holds still for 30 frames before letting go, so the release has no speed and the distance
    // alone decides. A pull of 300 is less than half a page and falls back; one of 600 goes on to
    // the next page.
    const auto pull = [&](float from, float to) {
        Press({from, 0.0f});
        Move({from + (to - from) * 0.1f, 0.0f});
        Move({to, 0.0f});
        Frame(30);
        Release({to, 0.0f});
        Frame(60);
    };
    pull(200.0f, -100.0f);
    EXPECT_FLOAT_EQ(Position(), -800.0f) << "the nearest";
    pull(300.0f, -300.0f);
    EXPECT_FLOAT_EQ(Position(), -1600.0f);

    Tap({464.0f, 0.0f});
    Frame(60);
    EXPECT_EQ(Dots(), "...o");
    EXPECT_FALSE(Shown->Child("Next")->Get<Button>()->IsUsable());
    pull(-200.0f, 50.0f);
    // The finger pulls back by 120, then turns and is let go while moving left, toward a page that
    // does not exist. The pager must still settle on page 3, at 3 × -800 = -2400.
    Press({0.0f, 0.0f});
    Move({60.0f, 0.0f});
    Move({120.0f, 0.0f});
    Move({60.0f, 0.0f});
    Move({0.0f, 0.0f});
    Release({-60.0f, 0.0f});
    Frame(60);
    EXPECT_FLOAT_EQ(Position(), -2400.0f) << "flung outward at the last page, it is not left halfway";

    Tap(glm::vec2(Shown->Child("Dots")->Children()[0]->GetPlace().Position()));
    Frame(90);
    EXPECT_EQ(Dots(), "o...");
    EXPECT_FLOAT_EQ(Position(), 0.0f);
    EXPECT_EQ(reached.back(), 0);
    // Pages run from 0 to 3, so 4 is ignored and the first page stays open.
    Pager->GoToGroup(4);
    EXPECT_EQ(Pager->CurrentGroup(), 0);
}

TEST_F(PagerTest, PagesThroughALongListAndCountsItAnew)
{
    Open("Kit/NumberPages");
    // Fill and ExpectRows work on List, so the pager's own list is put there.
    List = Shown->Get<NumberList>();
    Fill(5);
    EXPECT_EQ(Dots(), "o....");
    Tap({464.0f, 0.0f});
    Frame();
    EXPECT_TRUE(List->GetItem(0)) << "the page that leaves can still be seen";
    for (int i = 0; i < 60; i++)
    {
        Frame();
        ExpectRows();
    }
    EXPECT_EQ(List->GetCurrentIndex(), 1);
    // The extra is as large as a page and counts as one: three entries and one extra make four
    // dots. The new set-up also opens the first page again, although page 1 was open before.
    List->ScrollItemDetails().CustomSkipItems.push_back({1, &MakePicture("Extra", {}, {800.0f, 480.0f})});
    Fill(3);
    Frame(60);
    EXPECT_EQ(Dots(), "o...");
}
