/*
 * Shows a set of widgets through Driver and checks what a player would see of lists, tooltips,
 * prices, counters, a ring and a fold. A test finds a widget by name, changes it, lets frames or
 * time pass and reads back texts, places and scales. Many changes play over time, so the waits
 * before the checks matter. WaitText is tested alone, without a scene.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Currencies/Screens/CurrenciesDetail.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Core/Widgets/Fillers.h"
#include "Game/Core/Widgets/GenericCaptionPanel.h"
#include "Game/Core/Widgets/TooltipPanel.h"
#include "Game/Core/Widgets/VardunImagePanel.h"
#include "Game/Core/Widgets/WaitText.h"
#include "Tests/Driver/Driver.h"

using namespace Vardun;

namespace
{

class NumberButton final : public Engine::Component, public IButtonPrefab
{
public:
    Engine::Button& Button() const override { return *Owner().Get<Engine::Button>(); }

private:
    BOOST_DESCRIBE_CLASS(NumberButton, (Engine::Component), (), (), ())
};

class NumberButtons final : public RecyclablePrefabPanel<NumberButton>
{
    void SetupPrefab(NumberButton& button, int index) override
    {
        // Renamed at each setup, so that List/Number0 is the item that stands first now, whichever
        // object that is.
        button.Owner().Name = "Number" + std::to_string(index);
    }

    BOOST_DESCRIBE_CLASS(NumberButtons, (RecyclablePrefabPanel<NumberButton>), (), (), ())
};

class WidgetTest : public testing::Test, public IPrefabClickHandler<NumberButton>
{
protected:
    void SetUp() override { Game.Show("Kit/Widgets"); }
    void OnClicked(NumberButton&, int index) override { Taps.push_back(index); }

    Driver Game;
    std::vector<int> Taps;
};

}

ENGINE_TYPE(NumberButton);
ENGINE_TYPE(NumberButtons);

TEST(WaitTextTest, NamesTheTwoLargestParts)
{
    using Engine::TimeSpan;
    // Zero parts at the end are left out, and smaller parts are cut off: 2d 3:59:59 gives 2d 3h. A
    // fraction of a second is rounded first, so 86399.5 s become 86400 s, which is 1d.
    for (const auto& [wait, text] : {std::pair(TimeSpan(21, 0, 0, 0), "21d"),
                                     {TimeSpan(2, 3, 59, 59), "2d 3h"},
                                     {TimeSpan::FromSeconds(86399.5), "1d"},
                                     {TimeSpan(1, 24, 30), "1h 24m"},
                                     {TimeSpan(0, 4, 10), "4m 10s"},
                                     {TimeSpan(), "0s"}})
        EXPECT_EQ(WaitText(wait), text);
}

TEST_F(WidgetTest, AListUsesItsItemsAgainAndTellsTheirPresentPlace)
{
    auto& list = Game.Find<NumberButtons>("List");
    list.Create(3, this);
    const NumberButton* last = list.Instances()[2].Get();
    list.Create(2, this);
    Game.Step();
    // The list begins again with the item that was last, and keeps the third one as a spare child
    // rather than destroying it.
    EXPECT_EQ(list.Instances()[0].Get(), last);
    EXPECT_EQ(list.Owner().Children().Count(), 3);
    Game.Tap("List/Number0");
    // Created without a handler, so the next tap goes untold and Taps still holds just the first.
    list.Create(2);
    Game.Step();
    Game.Tap("List/Number1");
    EXPECT_THAT(Taps, testing::ElementsAre(0));

    Game.Find<GenericCaptionPanel>("Captions").Create({"one", "two"});
    EXPECT_EQ(Game.Text("Captions"), "one two");
    auto& pictures = Game.Find<VardunImagePanel>("Pictures");
    pictures.Create({Engine::Sprite::Load("star-off")});
    // Creating by count leaves the picture of a used item as it is; the second item shows the one
    // it comes with.
    pictures.Create(2);
    EXPECT_EQ(pictures.Instances()[0]->Picture(), Engine::Sprite::Load("star-off"));
    EXPECT_EQ(pictures.Instances()[1]->Picture(), Engine::Sprite::Load("star-on"));
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(WidgetTest, ATooltipStandsAboveItsOriginInsideTheScreenUntilThatGoesOrTheNextPress)
{
    ITooltipService& tooltips = Game.Find<TooltipPanel>("Tooltip");
    const auto corners = [&] { return Game.Find<Engine::UIPlace>("TooltipWindow").WorldCorners(); };
    tooltips.Show("Short", Game.Find("Cost").GetPlace());
    Game.Pass(0.3);
    // Corner 0 lies at the bottom and corner 2 at the top right, so the window stands 12 above its
    // origin.
    EXPECT_NEAR(corners()[0].y, Game.Find<Engine::UIPlace>("Cost").WorldCorners()[2].y + 12.0f, 1.0f);

    const std::string text = "A text that is so long that it needs more than one line, and then even a third one.";
    tooltips.Show(text, Game.Find("Counter").GetPlace(), false, true);
    Game.Pass(0.3);
    EXPECT_EQ(Game.Text("TooltipWindow"), text);
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    const glm::vec3 screenCorner = Game.Find<Engine::UIPlace>("Tooltip").WorldCorners()[2];
    // Above Counter the long text would not fit, so the window is held inside: its right edge does
    // not pass the screen's, and its top lies on the screen's top.
    EXPECT_LE(corners()[2].x, screenCorner.x);
    EXPECT_NEAR(corners()[2].y, screenCorner.y, 1.0f);

    tooltips.Show(Game.Find<Engine::UIPlace>("Ring"), Game.Find("Cost").GetPlace());
    EXPECT_TRUE(Game.Has("TooltipWindow/Ring"));
    tooltips.Show("Again", Game.Find("Cost").GetPlace());
    Game.Step();
    EXPECT_FALSE(Game.Has("Ring"));
    Game.Tap("Counter/More");
    Game.WaitUntilGone("TooltipWindow", 20);

    tooltips.Show("Once more", Game.Find("Cost").GetPlace());
    Game.Pass(0.3);
    Game.Find("Cost").SetActive(false); // with the sheet on which it lies
    Game.WaitUntilGone("TooltipWindow", 20);
}

TEST_F(WidgetTest, PricesAndCountersFollowTheBalance)
{
    const GameCurrency& gold = *Engine::Content::Load<GameCurrency>("Settings/Currencies/Gold");
    gold.SetValue(700);
    auto& cost = Game.Find<CurrencyChangeView>("Cost");
    cost.SetCurrencyChange({&gold, 700});
    // A price equal to the balance can still be paid and keeps its plain colour; 1500 against 700
    // is tinted.
    EXPECT_EQ(cost.Value->Tint(), Engine::Colour());
    cost.SetCurrencyChange({&gold, 1500});
    EXPECT_NE(cost.Value->Tint(), Engine::Colour());
    cost.SetShowCurrentValue(true);
    EXPECT_EQ(cost.Value->Text(), " <color=red>700</color><color=white>/1 500</color>");

    // Lets the counter settle at 700 first. The change to 48250 is then caught under way after 0.1
    // s and done after 0.6 s.
    Game.Pass(1.5);
    gold.SetValue(48250);
    Game.Pass(0.1);
    EXPECT_THAT(Game.Text("Counter/Text"), testing::Not(testing::AnyOf("700", "48 250")));
    Game.Pass(0.5);
    EXPECT_EQ(Game.Text("Counter/Text"), "48 250");
}

TEST_F(WidgetTest, ARingKeepsToItsCutoutAndAFoldComesBack)
{
    Game.Find<RadialFiller>("Ring").fillAmount = 3.0f;
    auto& fold = Game.Find<CurrenciesDetail>("Fold");
    fold.Click();
    Game.Pass(0.3);
    // Asked for 3.0, the ring fills no further than 0.6.
    EXPECT_FLOAT_EQ(Game.Find<Engine::Image>("Ring").FillAmount(), 0.6f);
    EXPECT_FLOAT_EQ(fold.Panel->Size().y, fold.Height);
    EXPECT_EQ(fold.Arrow->LocalScale().y, -1.0f);
    fold.Click();
    Game.Pass(0.3);
    EXPECT_EQ(fold.Detail->LocalScale().y, 0.0f);
    EXPECT_EQ(fold.Arrow->LocalScale().y, 1.0f);
}
