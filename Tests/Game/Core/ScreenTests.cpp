/*
 * Plays the started game through Driver and checks how popups and screens follow one another, what
 * a message shows, and what happens when a screen is missing or the game restarts. The fixture
 * goes home first; Ask() then shows a question through the screen holder and waits for it, so that
 * a test can tap, go back and watch objects come and go. One test calls three screen loaders
 * directly instead.
 */
#include <gmock/gmock.h>

#include "Engine/Art/Sprite.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Screens/IScreenChange.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Screens/ScreenSettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Home/Settings/CreditsPopup.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::GenericPopupType;
using testing::ElementsAre;

namespace
{

class ScreenTest : public testing::Test
{
protected:
    ScreenTest()
    {
        Game.Start();
        Game.ArriveHome();
    }

    // Asked anew at each call, so that after RestartGame() the holder of the new run is used.
    static Orlamet::IScreenHolder& Screens() { return *Playing::Service<IScreenHolderLocator>().GetScreenHolder(); }

    void Ask(GenericPopupType type, std::function<void()> action = {}, const Sprite* icon = nullptr)
    {
        Screens().Show(GenericVardunPopup::ID, {type, "Leave?", "Chests keep opening.", std::move(action), icon});
        Game.WaitFor("GenericVardunPopup");
    }

    Driver Game;
};

/// Not in the table of screens.
class LostScreen final : public Orlamet::ScreenView<LostScreen>
{
    BOOST_DESCRIBE_CLASS(LostScreen, (View), (), (), ())
};
ENGINE_TYPE(LostScreen);

}

TEST_F(ScreenTest, LeadsFromPopupToPopupAndBack)
{
    std::vector<std::string> changes;
    Playing::Service<IScreenChange>().OnScreenChange.Add([&](const Type* from, const Type* to) {
        // Both types can be dereferenced, since listening begins with BattleScreen already shown.
        changes.push_back(std::string(from->Name()) + " > " + std::string(to->Name()));
    });
    Ask(GenericPopupType::Confirm, [&] { Screens().Show(CreditsPopup::ID); });
    // Gives BattleScreen the time to go, if it were going to.
    Game.Pass(0.5);
    EXPECT_TRUE(Game.Has("BattleScreen")) << "stays in sight behind a question";
    Game.Tap("Buttons/Yes");
    Game.WaitFor("CreditsPopup");
    Game.WaitUntilGone("GenericVardunPopup");
    Game.WaitUntilGone("BattleScreen");
    Game.Tap("CreditsPopup/Frame/Close");
    Game.WaitUntilGone("CreditsPopup");
    // Credits lead back to BattleScreen and not to the question, which is gone once it has been
    // answered.
    EXPECT_THAT(changes, ElementsAre("BattleScreen > GenericVardunPopup", "GenericVardunPopup > CreditsPopup",
                                     "CreditsPopup > BattleScreen"));
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(ScreenTest, ShowsOnlyWhatAMessageNeeds)
{
    int confirmed = 0;
    Ask(GenericPopupType::Ok, [&] { confirmed++; }, Sprite::Load("Icons/exit-door"));
    EXPECT_EQ(Game.Text("GenericVardunPopup/Frame/Title"), "Leave?");
    EXPECT_TRUE(Game.Has("Content/Seal"));
    EXPECT_FALSE(Game.Has("Buttons/Yes") || Game.Has("Buttons/No"));
    Game.Tap("Buttons/Ok");
    Game.WaitUntilGone("GenericVardunPopup");
    EXPECT_EQ(confirmed, 1);

    Ask(GenericPopupType::Confirm, [&] { confirmed++; });
    EXPECT_FALSE(Game.Has("Content/Seal") || Game.Has("Buttons/Ok")) << "nothing is left of the first message";
    // No closes the popup without running the action, so the count stays at 1.
    Game.Tap("Buttons/No");
    Game.WaitUntilGone("GenericVardunPopup");
    EXPECT_EQ(confirmed, 1);
}

TEST_F(ScreenTest, GoesOnWithoutAScreenThatIsMissing)
{
    const ScreenSettings& table = SettingsManager::ScreenSettings();
    EXPECT_EQ(table.GetScreenPrefab(TypeOf<LostScreen>()), nullptr);
    // Asking for a prefab that the table lacks returns null and logs one error, rather than
    // throwing.
    EXPECT_EQ(Game.Errors(), 1);
    const auto shown = Screens().Show(LostScreen::ID).WaitForShow();
    Game.Step(2);
    // The failure is reported in what Show() returned, and the holder goes on to show the next
    // popup.
    EXPECT_TRUE(shown.HasFailed());
    Ask(GenericPopupType::Ok);
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("GenericVardunPopup");
}

TEST_F(ScreenTest, LoadersMakeInactiveScreens)
{
    const ScreenSettings& table = SettingsManager::ScreenSettings();
    Orlamet::ScreenLoaderResources present(table);
    Orlamet::ScreenLoaderAsset onDemand(table);
    Orlamet::ScreenLoaderAssetBundles forAWhile(table);
    SceneObject& parent = MakeObject("Parent");
    parent.Add<UIPlace>();
    for (Orlamet::IScreenLoader* loader :
         std::initializer_list<Orlamet::IScreenLoader*>{&present, &onDemand, &forAWhile})
    {
        const auto loaded = loader->LoadScreen(TypeOf<CreditsPopup>(), parent);
        const auto missing = loader->LoadScreen(*Types::Named("LostScreen"), parent);
        Game.Step(2);
        EXPECT_TRUE(loaded.IsDone() && !loaded.HasFailed() && missing.HasFailed());
        // Search::All is needed because the loaded screen is still inactive.
        auto* screen = parent.GetBelow<CreditsPopup>(Search::All);
        ASSERT_NE(screen, nullptr);
        EXPECT_FALSE(screen->Owner().IsActive());
        loader->UnloadScreen(*screen);
        // The unloaded screen leaves its parent within a frame, so each loader starts with an
        // empty one.
        Game.Step();
        EXPECT_EQ(parent.Children().Count(), 0);
    }
    EXPECT_EQ(table.GetScreenAsset(TypeOf<CreditsPopup>()).State(), LinkState::Loaded) << "one loader has kept it";
}

TEST_F(ScreenTest, RestartsWithPopupsOpen)
{
    Ask(GenericPopupType::Confirm);
    // Not waited for, so the restart comes while one popup is open and another is on its way.
    Screens().Show(CreditsPopup::ID);
    Playing::Service<IPlayerSettingsService>().RestartGame();
    Game.WaitUntilGone("GenericVardunPopup");
    Game.ArriveHome();
    Ask(GenericPopupType::Confirm);
    Game.Tap("Buttons/No");
    Game.WaitUntilGone("GenericVardunPopup");
    EXPECT_EQ(Game.Errors(), 0);
}
