/*
 * Tests the screen manager: fading from one screen to the next, delayed screens, and popups that
 * can be answered and awaited; a one-dimensional blur is tested apart from it. The fixture starts
 * the game through a driver, builds templates for two test screens and notes each change as
 * "From>To". Checks follow calls of Pass, which let the fades and delays run.
 */
#include "Packages/Legacy/Screens/ScreenManager.h"

#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Types/Describe.h"
#include "Packages/Legacy/Screens/FadeableScreenView.h"
#include "Packages/Legacy/Screens/GenericPopup.h"
#include "Packages/Legacy/Screens/LinearBlur.h"
#include "Tests/Driver/Driver.h"

using namespace Orlamet::Legacy;

namespace
{

struct Greeting : ScreenInitParams
{
    std::string Text = "hello";
};

class Hall : public FadeableScreenView
{
public:
    std::string Greeted;

    // CheckParams gives the parameters as a Greeting; showing this screen without any throws
    // ScreenInitException.
    void Init(const ScreenInitParams* initParams) override { Greeted = CheckParams<Greeting>(initParams).Text; }

    BOOST_DESCRIBE_CLASS(Hall, (FadeableScreenView), (), (), ())
};
ENGINE_TYPE(Hall);

class Yard : public FadeableScreenView
{
    BOOST_DESCRIBE_CLASS(Yard, (FadeableScreenView), (), (), ())
};
ENGINE_TYPE(Yard);

class ScreenManagerTest : public testing::Test
{
protected:
    ScreenManagerTest() : Manager(Game.Show("Legacy/Page").Parent()->Add<ScreenManager>())
    {
        Engine::Destroy(&Game.Find("Page"));
        ScreenPrefabs prefabs;
        prefabs[&Engine::TypeOf<Hall>()] = PageOf<Hall>("Hall");
        prefabs[&Engine::TypeOf<Yard>()] = PageOf<Yard>("Yard");
        prefabs[&Engine::TypeOf<GenericPopup>()] = Engine::Content::Template("Legacy/Message");
        Manager.FillPrefabs(prefabs);
        Manager.OnScreenChange.Add(
            [this](const ScreenChangeArgs& change) { Changes += NameOf(change.From) + ">" + NameOf(change.To) + " "; });
    }

    template <class T>
    static const Engine::SceneObject* PageOf(const char* name)
    {
        Engine::SceneObject& page = Engine::MakeTemplateCopy(*Engine::Content::Template("Legacy/Page"));
        page.Name = name;
        // The view is added here in code, so its cover image has to be put into m_FadeInBlack by
        // hand, through the type description.
        const Engine::Ref<Engine::Image> cover = page.GetBelow<Engine::Image>();
        *static_cast<Engine::Ref<Engine::Image>*>(Engine::TypeOf<T>().FindField("m_FadeInBlack")->In(&page.Add<T>())) =
            cover;
        return &page;
    }
    static std::string NameOf(IScreenView* view)
    {
        return view ? dynamic_cast<Orlamet::Legacy::ScreenView*>(view)->Owner().Name : "";
    }

    // Game has to stay above Manager: members are built in this order, and Manager refers to a
    // component inside the game.
    Vardun::Driver Game;
    ScreenManager& Manager;
    std::string Changes;
};

}

TEST_F(ScreenManagerTest, FadesFromScreenToScreen)
{
    const Hall& hall = Manager.ShowScreen<Hall>(std::make_shared<Greeting>());
    Game.Pass(1.0);
    EXPECT_EQ(hall.Greeted, "hello");
    // Showing the screen that is already open is no change, which is why Changes holds no
    // "Hall>Hall".
    Manager.ShowScreen<Hall>(std::make_shared<Greeting>());
    Manager.ShowScreenDelayed<Yard>(0.5f);
    // 0.7 seconds are past the delay of 0.5, so Yard is there while Hall is still fading out.
    Game.Pass(0.7);
    EXPECT_TRUE(Game.Has("Hall") && Game.Has("Yard"));
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("Hall"));
    EXPECT_EQ(Changes, ">Hall Hall>Yard ");
    EXPECT_EQ(Game.Errors(), 0);

    EXPECT_THROW(Manager.ShowScreen<Hall>(), ScreenInitException);
    EXPECT_THROW(Manager.GetView<BasePopupScreen>(), std::invalid_argument);
}

TEST_F(ScreenManagerTest, APopupAnswersAndCloses)
{
    Manager.ShowScreen<Yard>();
    Game.Pass(1.0);
    std::string answers;
    GenericPopup& popup = Manager.ShowScreen<GenericPopup>();
    // With SetConfirmClose(false) a yes runs its action but leaves the popup open, so the task
    // from WaitForClose is still pending after the tap.
    popup.SetType(Orlamet::GenericPopupType::Confirm)
        .SetCaption("Leave?")
        .SetConfirmClose(false)
        .SetConfirmAction([&] { answers += "yes "; })
        .SetDeclineAction([&] { answers += "no "; });
    const Engine::Task<> closed = popup.WaitForClose();
    Game.Pass(1.0);
    EXPECT_FALSE(Game.Has("ConfirmButton"));
    Game.Tap("YesButton");
    Game.Pass(1.0);
    EXPECT_FALSE(closed.IsDone());
    // Going back counts as declining: it adds "no " and closes the popup, which brings Yard back.
    Game.Back();
    Game.Pass(1.0);
    EXPECT_TRUE(closed.IsDone());
    EXPECT_FALSE(Game.Has("Message"));
    EXPECT_EQ(answers, "yes no ");
    EXPECT_EQ(Changes, ">Yard Yard>Message Message>Yard ");
    EXPECT_EQ(Game.Errors(), 0);
}

TEST(LinearBlurTest, SpreadsAPixelAndRepeatsTheEdge)
{
    Engine::Pixels row{12, 1, std::vector<std::uint8_t>(48, 0)};
    row.Bytes[0] = row.Bytes[4 * 8] = 250;
    const Engine::Pixels blurred = Orlamet::LinearBlur::OneDimensialBlur(row, 2, true);
    std::vector<int> red;
    for (std::size_t at = 0; at < blurred.Bytes.size(); at += 4)
        red.push_back(blurred.Bytes[at]);
    // The window is five pixels wide, two to each side. Pixel 0 sees the edge three times, 3 * 250
    // / 5 = 150, pixel 1 twice, 100, and pixel 2 once, 50. The other bright pixel, 8, gives 50 to
    // pixels 6 to 10.
    EXPECT_THAT(red, testing::ElementsAre(150, 100, 50, 0, 0, 0, 50, 50, 50, 50, 50, 0));
}
