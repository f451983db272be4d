/*
 * Moves the player's progress: clock, score, arena and tutorials, up to wiping the profile. The
 * larger cheats are built from the smaller ones, and their order matters: tutorials are completed
 * and the arena opened before the score is moved or cards are given. Restart and deletion run as
 * tasks that are not waited for.
 */
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Developer/Overlay/StatusLines.h"
#include "Game/Developer/Setup/SetupScreen.h"
#include "Game/Map/World/TilemapDataTransfer.h"
#include "Game/Online/Cloud/FirebaseBoothstrap.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/Restart.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Game/Startup/VardunGameContext.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Utilities/Random/EngineRandom.h"

namespace Vardun::Cheats
{

namespace
{

DebugTimeService& Clock()
{
    // Casts to a reference, so any other time service throws std::bad_cast and no time is changed.
    return dynamic_cast<DebugTimeService&>(DeveloperTools::Service<Orlamet::ITimeService>());
}

const RankProgressDefinition& ArenaOf(int rank)
{
    return DeveloperTools::Service<IVardunConfiguration>().ArenaConfig()->RankConfiguration->GetRange(rank);
}

Engine::Task<> RestartAfterThisFrame()
{
    // The frame's delay lets the caller finish its changes before the game restarts, though the
    // task is started ahead of them.
    co_await Engine::NextFrame();
    co_await RestartGame();
}

void OpenArena()
{
    auto& progress = DeveloperTools::Service<IBattleProgressService>();
    progress.StartArena();
    progress.UnlockArena();
}

}

void SetDebug()
{
    DeveloperTools::Context().GameState().SetDebug(true);
}

void AddTime(int days, int hours, int minutes)
{
    Clock().AddTime(Engine::TimeSpan(days, hours, minutes, 0));
    TimerDebugView::Show(Clock());
}

void ClearTime()
{
    Clock().Clear();
    TimerDebugView::Hide();
}

void AddScore(int count)
{
    DeveloperTools::Service<IPlayerDetails>().AddScore(count);
}

void MoveArena(int arena)
{
    DeveloperTools::Service<IBattleProgressService>().StartArena(); // who is in none is not moved by trophies
    // An arena begins where the one before it ends, and the first at 0. If arena 3 ends at 400,
    // moving to 4 adds 150 to a score of 250 and takes 600 from one of 1000.
    const int trophies = arena > 1 ? ArenaOf(arena - 1).TrophiesTo : 0;
    AddScore(trophies - DeveloperTools::Service<IPlayerDetails>().Score());
}

void MoveArenaUp()
{
    MoveArena(DeveloperTools::Service<IBattleProgressService>().ArenaRank() + 1);
}

void CompleteAllTutorials()
{
    auto& tutorials = DeveloperTools::Service<ITutorialManager>();
    // Asked before the loop, because completing the tutorials may change the answer.
    if (tutorials.IsTutorialRunning())
        RestartAfterThisFrame().Forget();
    for (const std::string& name : SettingsManager::TutorialSettings().GetChildren())
        if (name != "HeroRankUp" && name != "HeroAbilityRankUp")
            tutorials.CompleteTutorial(name);
}

void SkipTutorial()
{
    CompleteAllTutorials();
    OpenArena();
    AddUnitCard(2, 3);
    AddUnitCard(1, 5);
    AddUnitCard(3, 2);
    AddSpellCard(6, 2);
    AddGold(100);
}

void Jump()
{
    constexpr int arena = 4;
    // Fetched before the first change, so that a missing service stops the jump while nothing has
    // been altered.
    auto& opponents = DeveloperTools::Service<IOpponentGeneratorService>();
    CompleteAllTutorials();
    OpenArena();
    MoveArena(arena);

    Orlamet::EngineRandom random;
    const OpponentGenerationSetup setup{
        .ArmyPower = ArenaOf(arena).OponentRange.x, .ArmySlots = random.Range(5, 8), .HeroLevel = {3, 3}};
    // The generator makes an opponent suited to the arena; his army, spells and hero are then
    // given to the player.
    const std::shared_ptr<CardsPlayerHero> model = opponents.GetMeOpponent(setup, &random, nullptr).OpponentHero;
    for (const std::shared_ptr<CardUnitStack>& stack : model->GetArmy())
        AddUnitCard(stack->CardTemplate().Id(), stack->Count);
    for (const DynamicHeroSpell& spell : model->Spells())
        AddSpellCard(spell.Card->Id(), spell.Level() * 3);
    AddHero(model->Id(), random.Range(3, 6));
    AddGold(6000);
    AddGems(200);
}

void Clear()
{
    DeveloperTools::Context();
    // The map's alterations are deleted before the task that clears the rest is started.
    TilemapDataTransfer::DeleteMapAlterations();
    FirebaseBoothstrap::Instance()->ClearData(true).Forget();
}

void Setup()
{
    DeveloperTools::Screens().Show(SetupScreen::ID);
}

}
