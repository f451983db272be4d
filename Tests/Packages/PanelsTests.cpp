/*
 * Tests panels that fill a container with copies of a prefab, and a handler that drags cards onto
 * slots. The test panels override the filling hooks and write each call into a journal, which
 * shows whether copies were made or used again. Make builds prefab, container and panel, and Seen
 * reads the visible copies in order. The drag test feeds pointer events and compares what the
 * handler heard.
 */
#include "Engine/Types/Describe.h"
#include "Packages/Panels/DragHandler.h"
#include "Packages/Panels/GenericItemPanel.h"
#include "Packages/Panels/GenericPrefabSelectPanel.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"
#include "Packages/Panels/RecyclablePrefabPanel.h"
#include "Tests/Engine/CanvasTest.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

struct Target
{
    int Number = 0;
    int Id() const { return Number; }
};

class TargetView : public Component, public IIdentificable
{
public:
    int Id() const override { return m_Id; }
    void SetId(int id) override { m_Id = id; }

    std::string Shows;

private:
    int m_Id = 0;

    BOOST_DESCRIBE_CLASS(TargetView, (Component, IIdentificable), (), (), ())
};

/// Notes how each copy is filled: "+" for the first time, "=" again.
struct Journal
{
    void Note(TargetView& view, const std::string& text)
    {
        // Drops the sign, so Shows holds the bare number while the journal keeps "+4" or "=4".
        view.Shows = text.substr(1);
        All += text + " ";
    }
    std::string Take() { return std::exchange(All, ""); }

    std::string All;
};

class TargetsPanel : public GenericRecyclablePrefabPanel<Target, TargetView>, public Journal
{
protected:
    void SetupPrefab(const Target& target, TargetView& view) override
    {
        Note(view, "+" + std::to_string(target.Number));
    }
    void UpdatePrefab(const Target& target, TargetView& view) override
    {
        Note(view, "=" + std::to_string(target.Number));
    }

    BOOST_DESCRIBE_CLASS(TargetsPanel, (Component), (), (), ())
};

// The panel is given bare numbers, so it must have set the id of the view before these hooks read
// it.
class LevelsPanel : public GenericPrefabSelectPanel<TargetView>, public Journal
{
protected:
    void SetupPrefab(TargetView& view) override { Note(view, "+" + std::to_string(view.Id())); }
    void UpdatePrefab(TargetView& view) override { Note(view, "=" + std::to_string(view.Id())); }

    BOOST_DESCRIBE_CLASS(LevelsPanel, (Component), (), (), ())
};

class StepsPanel : public RecyclablePrefabPanel<TargetView>, public Journal
{
protected:
    // A reused copy must pass through here as well, or it would go on showing its old index.
    void SetupPrefab(TargetView& view, int index) override { Note(view, "+" + std::to_string(index)); }

    BOOST_DESCRIBE_CLASS(StepsPanel, (Component), (), (), ())
};

class PrizesPanel : public GenericItemPanel<int, TargetView>, public Journal
{
protected:
    void SetupPrefab(const int& prize, TargetView& view) override { Note(view, "+" + std::to_string(prize)); }

    BOOST_DESCRIBE_CLASS(PrizesPanel, (Component), (), (), ())
};

class PanelTest : public CanvasTest
{
protected:
    template <class Panel>
    Panel& Make()
    {
        SceneObject& sample = MakePicture("Target", {}, {100.0f, 100.0f});
        // The copy is taken inactive and stays so until its view has been added; it is switched on
        // before the panel makes copies of its own.
        sample.SetActive(false);
        Sample = &MakeTemplateCopy(sample);
        Content = &MakeObject("Content", Root.Get());
        Panel& panel = Root->Add<Panel>();
        panel.Prefab = &Sample->Add<TargetView>();
        Sample->SetActive(true);
        panel.PanelContent = Content;
        return panel;
    }

    /// What the player sees, from the first to the last.
    std::string Seen() const
    {
        std::string seen;
        // Parked copies are inactive, and destroyed ones may still be among the children until a
        // frame has passed, so both are left out.
        for (const SceneObject* child : Content->Children())
            if (child->IsActive() && !child->IsDoomed())
                seen += child->Get<TargetView>()->Shows + " ";
        return seen;
    }

    SceneObject* Sample = nullptr;
    Ref<SceneObject> Content;
};

}

ENGINE_TYPE(TargetView);
ENGINE_TYPE(TargetsPanel);
ENGINE_TYPE(LevelsPanel);
ENGINE_TYPE(StepsPanel);
ENGINE_TYPE(PrizesPanel);

TEST_F(PanelTest, CopiesStayWithTheirItemsAndInTheOrderOfTheList)
{
    auto& panel = Make<TargetsPanel>();
    panel.Create({{1}, {2}, {3}});
    EXPECT_EQ(panel.Take(), "+1 +2 +3 ");
    panel.Create({{1}, {2}, {3}});
    EXPECT_EQ(panel.Take(), "=1 =2 =3 ");
    const TargetView* second = panel.GetPrefabInstance(Target{2});
    // 3 and 1 keep their copies and 4 takes over that of 2. The second 4 finds the copy of the
    // first and fills it again, which gives four entries in the journal but three visible copies.
    panel.Create({{4}, {3}, {1}, {4}});
    EXPECT_EQ(panel.Take(), "=4 =3 =1 =4 ") << "that of 2 is used again";
    EXPECT_EQ(panel.GetPrefabInstance(Target{4}), second);
    EXPECT_EQ(panel.GetPrefabInstance(Target{2}), nullptr);
    EXPECT_EQ(Seen(), "4 3 1 ");
    // A plain int is a position, unlike a Target: with three copies, 0 to 2 are valid, and -1 and
    // 3 give null.
    EXPECT_EQ(panel.GetPrefabInstance(0), second);
    EXPECT_EQ(panel.GetPrefabInstance(-1), nullptr);
    EXPECT_EQ(panel.GetPrefabInstance(3), nullptr);
    panel.Create({});
    EXPECT_EQ(Seen(), "");
    panel.Create({{7}, {8}, {9}, {10}});
    EXPECT_EQ(panel.Take(), "=7 =8 =9 +10 ");
    EXPECT_EQ(Seen(), "7 8 9 10 ");

    auto& levels = Make<LevelsPanel>();
    levels.Create({5, 6});
    levels.Create({6, 7});
    EXPECT_EQ(levels.Take(), "+5 +6 =6 =7 ");
    EXPECT_EQ(Seen(), "6 7 ");
}

TEST_F(PanelTest, ACountIsShownByTheSameCopiesInOrder)
{
    auto& panel = Make<StepsPanel>();
    panel.Create(5);
    const Ref<TargetView> last = panel.Instances().back();
    // The five copies are parked and taken out again from the end, so the last comes first; its
    // place among the children must change too for Seen to read 0 1 2.
    panel.Create(3);
    EXPECT_EQ(panel.Instances().front(), last) << "the one that was parked last";
    EXPECT_EQ(Seen(), "0 1 2 ");
    // A copy destroyed from outside must be replaced, leaving five children and no gap in the
    // numbers.
    Destroy(Content->Children()[0]);
    Frame();
    panel.Create(5);
    EXPECT_EQ(Content->Children().Count(), 5);
    EXPECT_EQ(Seen(), "0 1 2 3 4 ");
    panel.Create(-1);
    EXPECT_EQ(Seen(), "");
}

TEST_F(PanelTest, OthersAreMadeAnew)
{
    auto& panel = Make<PrizesPanel>();
    panel.Create({30, 10});
    panel.Create({20});
    EXPECT_EQ(panel.Take(), "+30 +10 +20 ");
    EXPECT_EQ(Seen(), "20 ");
    // The copies for 30 and 10 are destroyed, not parked, and are gone from the children after a
    // frame.
    Frame();
    EXPECT_EQ(Content->Children().Count(), 1);
}

namespace
{

class Card : public Component
{
    BOOST_DESCRIBE_CLASS(Card, (Component), (), (), ())
};

class CardSlot : public Component
{
    BOOST_DESCRIBE_CLASS(CardSlot, (Component), (), (), ())
};

class CardDrag : public DragHandler<Card, CardSlot>
{
public:
    std::string Heard;

protected:
    void OnDragStarted(Card& card, const Engine::Pointer&) override { Heard += "take " + card.Owner().Name + ", "; }
    void OnDragging(Card& card, const Engine::Pointer&) override { Heard += "."; }
    void OnSucesfullDragFinished(Card& card, CardSlot& slot, const Engine::Pointer&) override
    {
        Heard += " " + card.Owner().Name + " into " + slot.Owner().Name;
    }
    void OnUnSucesfullDragFinished(Card& card, const Engine::Pointer&) override { Heard += " back"; }

    BOOST_DESCRIBE_CLASS(CardDrag, (Component), (), (), ())
};

}

ENGINE_TYPE(Card);
ENGINE_TYPE(CardSlot);
ENGINE_TYPE(CardDrag);

TEST_F(PanelTest, CardsAreDraggedOntoSlots)
{
    CardDrag& drag = Root->Add<CardDrag>();
    SceneObject& card = MakePicture("Pikeman", {-400.0f, 0.0f}, {200.0f, 300.0f});
    card.Add<Card>();
    // The icon covers the middle of the card, where the drags begin, so the handler has to find
    // the Card on a parent of what was pressed. The Frame inside the slot asks the same of the
    // drop.
    MakePicture("Icon", {}, {100.0f, 100.0f}, &card);
    SceneObject& slot = MakePicture("Slot", {400.0f, 0.0f}, {200.0f, 200.0f});
    slot.Add<CardSlot>();
    MakePicture("Frame", {}, {100.0f, 100.0f}, &slot);
    const auto heard = [&] { return std::exchange(drag.Heard, ""); };

    Drag({-400.0f, 0.0f}, {400.0f, 0.0f}, 3);
    EXPECT_EQ(heard(), "take Pikeman, ... Pikeman into Slot");
    Drag({-400.0f, 0.0f}, {0.0f, 0.0f}, 2);
    EXPECT_EQ(heard(), "take Pikeman, .. back");
    Drag({0.0f, 300.0f}, {400.0f, 0.0f});
    EXPECT_EQ(heard(), "") << "nothing was taken";
    Press({-400.0f, 0.0f});
    Move({-300.0f, 0.0f});
    // The second finger also lands on the card, which reaches from -500 to -300 in x, and ends on
    // the slot. It is ignored: the one dot comes from the first finger, whose release away from
    // the slot gives "back".
    Press({-380.0f, 100.0f}, 1);
    Move({400.0f, 0.0f}, 1);
    Release({400.0f, 0.0f}, 1);
    Release({-300.0f, 0.0f});
    EXPECT_EQ(heard(), "take Pikeman, . back") << "one finger at a time";
}
