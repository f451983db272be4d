/*
 * Walks through the settings popup in one long test on the running game, with a device in place
 * that records copied text and opened addresses. The rows are used from top to bottom through taps
 * and typing, and the services are asked what came of it. The order matters: starting over comes
 * last, since it takes the player's goods and loads the game anew.
 */
#include "Game/Home/Settings/SettingsPopup.h"

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Platform/Local/DesktopDevice.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Tests/Engine/Fields.h"
#include "Tests/Game/Online/SavedGameTest.h"

using namespace Vardun;

namespace
{

class WatchedDevice final : public Engine::DesktopDevice
{
public:
    void CopyText(const std::string& text) override { Copied = text; }
    bool OpenAddress(const std::string& address) override
    {
        Opened = address;
        return true;
    }

    std::string Copied;
    std::string Opened;
};

class SettingsPopupTest : public SavedGameTest
{
protected:
    void Open()
    {
        Screens().Show(SettingsPopup::ID);
        Game.WaitFor("SettingsPopup");
    }
    void Tap(const std::string& path) { Game.Tap("SettingsPopup/Frame/Content/" + path); }
    /// By shares of its rectangle, from the lower left.
    void TapAt(const Engine::Label& label, const glm::vec2& share)
    {
        const auto corners = label.Rect().WorldCorners();
        // Corner 0 is the lower left and corner 2 the upper right, mixed apart for x and y. A
        // share of {0.3, 0.75} lands 30% across and three quarters of the way up.
        const glm::vec3 world = glm::mix(corners[0], corners[2], glm::vec3(share, 0.0f));
        const glm::vec2 at = label.Owner().GetAbove<Engine::Canvas>()->SeenBy()->WorldToScreen(world);
        // Press and release each get a step of their own, so the game sees them in different
        // frames.
        for (const Engine::InputKind kind : {Engine::InputKind::Press, Engine::InputKind::Release})
        {
            Engine::Input::Feed({.Kind = kind, .At = at});
            Game.Step();
        }
    }
};

}

TEST_F(SettingsPopupTest, DoesWhatItsRowsSay)
{
    const auto device = std::make_shared<WatchedDevice>();
    Engine::Platform::Current().Device = device;
    Begin();
    Open();
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());

    const std::string name = Get<IPlayerDetails>().Username();
    Tap("Name/Input");
    // The name changes with the typing, before anything is confirmed, so giving up has to put the
    // old one back.
    Game.Type("x");
    EXPECT_EQ(Get<IPlayerDetails>().Username(), name + "x");
    Game.Back();
    EXPECT_EQ(Get<IPlayerDetails>().Username(), name) << "Escape gives up";

    Tap("Language/List");
    Game.Tap("Row");
    EXPECT_EQ(Game.Text("Language/List"), "English");

    const Engine::Label& ids = Game.Find<Engine::Label>("Ids/Text");
    const Engine::Colour usual = ids.Tint();
    // The first tap is at the same height but far to the right, where nothing may be copied. Only
    // the second, at 30% of the width, copies both ids.
    TapAt(ids, {0.95f, 0.75f});
    EXPECT_EQ(device->Copied, "");
    TapAt(ids, {0.3f, 0.75f});
    EXPECT_EQ(device->Copied,
              "userId: " + Get<IAnalyticsService>().ZorvId() + "\ndataId: " + Get<IFirebaseDBService>().DataId());
    EXPECT_NE(ids.Tint(), usual);
    Game.Pass(0.3);
    EXPECT_EQ(ids.Tint(), usual);

    Engine::SetField(Game.Find<SettingsPopup>("SettingsPopup"), "PrivacyPolicyLink",
                     std::string("https://example.org"));
    Game.Tap("SettingsPopup/Frame/Close");
    Game.WaitUntilGone("SettingsPopup");
    Open();
    Tap("Buttons/Privacy");
    EXPECT_EQ(device->Opened, "https://example.org");

    Reach(9000);
    // Switched before starting over, to show that this setting outlasts the loss of the goods.
    Tap("Sounds/Toggle");
    Tap("Buttons/StartOver");
    Game.WaitFor("GenericVardunPopup");
    Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
    Game.WaitFor("LoadingScreen");
    Game.ArriveHome();
    EXPECT_EQ(Goods(), 0);
    EXPECT_TRUE(Get<IPlayerSettingsService>().Settings().SoundOff) << "starting over makes no noise";
    EXPECT_EQ(Game.Errors(), 0);
}
