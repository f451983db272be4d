#include "Game/Screens/VardunScreenHolder.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Screens/CreditsPopup.h"
#include "Game/Screens/GenericVardunPopup.h"
#include "Game/Screens/IScreenHolderLocator.h"
#include "Game/Screens/ScreenSettings.h"
#include "Game/Settings/SettingsManager.h"
#include "Game/Startup/ICommandService.h"
#include "Packages/Services/DependencyManager.h"
#include "Tests/Driver/Driver.h"

using namespace Engine;
using namespace Vardun;
using Orlamet::GenericPopupType;

namespace
{

class Commands final : public ICommandService
{
public:
    void OnScreenChange(const Type& from, const Type& to) override
    {
        Changes.push_back("commands: " + std::string(from.Name()) + " > " + std::string(to.Name()));
    }
    std::vector<std::string> Changes;
};

/// The real screens over a context with only the services they need.
class ScreenTest : public testing::Test, public IVardunGameContext, public IVardunGameState
{
protected:
    ScreenTest()
    {
        Orlamet::SettingsManagerBase::LoadSetting(0, true);
        m_Services.Register(&m_Commands);
        m_Services.Register(&m_Locator);
        Enter();
    }
    ~ScreenTest() override { Orlamet::SettingsManagerBase::Unload(); }

    void Enter()
    {
        const auto scene = Scenes::Replace("Screens");
        Game.Step(2);
        ASSERT_TRUE(scene.IsDone() && !scene.HasFailed());
        Holder = Scenes::First<VardunScreenHolder>();
        Holder->Initialize(*this);
        Holder->ShowFirstScreen().Forget();
        Game.WaitFor("BattleScreen");
    }

    Orlamet::ILocator& ServiceLocator() override { return m_Services; }
    IVardunGameState& GameState() override { return *this; }
    Orlamet::IDependencyManager& DependencyManager() override { return m_Services; }
    bool GameRunning() const override { return true; }

    Driver Game;
    Commands m_Commands;
    ScreenHolderLocator m_Locator;
    Orlamet::DependencyManager m_Services{static_cast<IVardunGameContext&>(*this), false};
    Ref<VardunScreenHolder> Holder;
};

}

TEST_F(ScreenTest, AsksAndOpensAnotherPopup)
{
    EXPECT_TRUE(m_Commands.Changes.empty()) << "the first screen is no change";
    Holder->OnScreenChange.Add([&](const Type*, const Type*) { m_Commands.Changes.push_back("listener"); });
    m_Locator.GetScreenHolder()->Show(
        GenericVardunPopup::ID,
        {.Caption = "Leave the game?",
         .Description = "Your armies will hold the line.\nChests keep opening while you are away.",
         .ConfirmAction = [&] { Holder->Show(CreditsPopup::ID); },
         .Icon = Sprite::Load("Icons/exit-door")});
    Game.WaitFor("GenericVardunPopup");
    EXPECT_EQ(Game.Text("GenericVardunPopup/Frame/Title"), "Leave the game?");
    EXPECT_TRUE(Game.Has("BattleScreen")) << "the home screen shows through";
    EXPECT_FALSE(Game.Has("GenericVardunPopup/Frame/Content/Buttons/Ok"));
    Game.Tap("Buttons/Yes");
    Game.WaitFor("CreditsPopup");
    Game.WaitUntilGone("GenericVardunPopup");
    Game.Tap("CreditsPopup/Frame/Close");
    Game.WaitUntilGone("CreditsPopup");
    EXPECT_THAT(m_Commands.Changes, testing::ElementsAre("commands: BattleScreen > GenericVardunPopup", "listener",
                                                         "commands: GenericVardunPopup > CreditsPopup", "listener",
                                                         "commands: CreditsPopup > BattleScreen", "listener"));
    EXPECT_EQ(Game.Errors(), 0);
}
