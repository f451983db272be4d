/*
 * Plays tutorials, and single steps strung together into a tour, from start to end in the running
 * game. Each is handed to the command service and set off by its category, and the pupil then taps
 * until it is completed. What the steps leave to the player, such as starting the fight or going
 * on from a chest's rewards, is done by the Meanwhile hook.
 */
#include "Engine/Time/Time.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Cards/Screens/HeroInfo/HeroCardInfoPopup.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Startup/CommandService.h"
#include "Game/Tutorials/Battle/BattleTutorials.h"
#include "Game/Tutorials/Battle/CombatSteps.h"
#include "Game/Tutorials/Battle/CombatWaitSteps.h"
#include "Game/Tutorials/Cards/CardScreenSteps.h"
#include "Game/Tutorials/Cards/HeroInfoSteps.h"
#include "Game/Tutorials/Home/ChestTutorials.h"
#include "Game/Tutorials/Home/HomeSteps.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"
#include "Tests/Game/Tutorials/LessonTest.h"

namespace Vardun
{
namespace
{

/// The tutorials and steps that no row of the table uses.
class SpareLessons : public LessonTest
{
protected:
    // The using declaration lets the tests call Add from outside and so put together any steps
    // they like.
    struct Tour final : TutorialCommand
    {
        explicit Tour(std::string_view id) : TutorialCommand(id, Now(), true) {}
        using TutorialCommand::Add;
    };

    static TutorialTrigger Now() { return {.Categories = {CommandCategories::NoMovementPoints}}; }
    void Learn(std::shared_ptr<TutorialCommand> tutorial)
    {
        // Taken before the move below, after which the pointer is empty.
        const std::string id = tutorial->TutorialId();
        auto& commands = dynamic_cast<CommandService&>(Playing::Service<ICommandService>());
        commands.AddCommand(std::move(tutorial));
        // The category has to match the one in the trigger from Now().
        commands.ProcessCommands(CommandCategories::NoMovementPoints);
        Learner.Learn(id, 300);
    }
};

TEST_F(SpareLessons, StepsLeadThroughSpellsAndAHeroAndIntoABattle)
{
    Playing::ReachArena(1);
    Playing::GiveSpell(6);
    Learner.BeforeTap = nullptr;
    Game.Tap("Navigation/Cards");
    const auto cards = std::make_shared<Tour>("MapIntro");
    cards->Add<WaitForScreen<CardManagmentScreen>>();
    cards->Add<SpellNavigationClickTutorialStep>();
    cards->Add<SpellCardTutorialStep>();
    cards->Add<CardManagmentNavigateTo>(CardNavigationTab::Vardun, nullptr);
    cards->Add<SelectHeroCardTutorialStep>();
    cards->Add<HeroCardInfoTutorialStep>();
    cards->Add<WaitForScreen<HeroCardInfoPopup>>();
    cards->Add<TapAbilityHeroInfoButtonTutorialStep>();
    Learn(cards);
    // The last step is a tap on the ability button, so its page must be open by now.
    EXPECT_TRUE(Game.Has("AbilitiesPage") && Game.Has("Content/Heroes"));

    // The next tour begins at the battle button, so the screens opened by the first one are
    // closed.
    Screens().CloseUntil(BattleScreen::ID);
    Game.Pass(1);
    Playing::LoseUnits(1, 5); // or he is not asked to prepare
    const auto fight = std::make_shared<Tour>("ReclaimCastle");
    fight->Add<BattleButtonGuideTutorialStep>();
    fight->Add<WaitForScreen<PreFightPopup>>();
    fight->Add<PreFightTutorialStep>();
    fight->Add<WaitForScreen<CombatScreen>>();
    fight->Add<WaitToStartCombat>();
    fight->Add<TurnOrderStep>();
    // Runs in frames in which the pupil is asked for nothing. The fight is started once no overlay
    // is shown, so that the tutorial's own step in the popup comes first. FightClick is a direct
    // call and not a tap, hence the look at the input block.
    Learner.Meanwhile = [this] {
        if (!Learner.Overlay() && Game.Has("PreFightPopup") && !Engine::InputBlock::IsOn())
            Game.Find<PreFightPopup>("PreFightPopup").FightClick();
    };
    Learn(fight);
    Game.Tap("CombatScreen/Leave");
}

TEST_F(SpareLessons, ABattleIsWatchedAndAChestOnTheMapOpened)
{
    constexpr int Bridge = 1, Chest = 100051, Archer = 2;
    Learner.BeforeTap = nullptr;
    Learn(std::make_shared<EntryBattleTutorialCommand>(Now(), true));
    // The battle tutorial must leave the clock at its normal speed.
    EXPECT_EQ(Engine::Time::Scale(), 1.0f);

    Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 1}});
    Game.Pass(2);
    Engine::Destroy(&Game.Find("Camp_" + std::to_string(Bridge)));
    Learner.Meanwhile = [this] {
        // While input is blocked, the tap is left for a later frame.
        if (Game.Has("ChestRewardPopup/Next") && !Engine::InputBlock::IsOn())
            Game.Tap("ChestRewardPopup/Next");
    };
    Learn(std::make_shared<ForceToOpenFirstChestTutorialCommand>(Now(), Chest, true));
    // The Archers show that the chest has paid out, beyond the tutorial being completed.
    EXPECT_EQ(Playing::Service<IVardunUnitCardService>().GetCardCurrentState(Archer).Count, 8);
}

}
}
