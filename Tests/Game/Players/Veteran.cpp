/*
 * Turns the player of a running game into somebody with a long past, by giving, publishing and
 * unlocking instead of playing for weeks. One function makes a player halfway through, one a
 * player who owns everything, and a third leaves rewards, a key and a healing army waiting. The
 * first two share the helpers for travel, chests and lessons, and go home in between, so that the
 * next step does not start from a map or a popup. The third needs a hero with at least one stack.
 */
#include "Tests/Game/Players/Veteran.h"

#include "Engine/Content/Content.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/AppUpdate.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/Gifts/UserGiftsService.h"
#include "Game/Economy/Rewards/OwedRewardsService.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/State/IMapGateService.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Tutorials/TutorialSettings.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Playing.h"

namespace Vardun::Veteran
{

using Playing::Service;

namespace
{

// Frames go by while it waits, so the task can proceed. After ten seconds it throws, because the
// steps that follow would work on the wrong map.
void Await(Hands& player, const Engine::Task<>& task)
{
    if (!player.WaitUntil([&] { return task.IsDone(); }, 10.0))
        throw std::runtime_error("A map does not come or go");
}

/// He has been on the first maps of the campaign, and found their dungeons.
void Travel(Hands& player, int mapCount)
{
    auto& maps = Service<IMapService>();
    // A count beyond the last map is no error: `take` ends with the list, so the largest integer
    // means the whole campaign.
    for (const auto all = maps.GetMaps(); const MapInstance& map : all | std::views::take(mapCount))
    {
        Await(player, maps.LoadMap({.MapId = map.MapId}));
        // Saved while the map is still loaded. The next one is asked for only when this one has
        // gone.
        maps.SaveState();
        Service<IDungeonService>().GrantDungeonsOf(map.MapId);
        Await(player, maps.UnloadCurrentMap());
    }
}

void ComeCloseToArena(int rank)
{
    const int trophies = Service<IVardunConfiguration>().ArenaConfig()->RankConfiguration->GetRange(rank).TrophiesFrom;
    // Adds the difference, so that the score ends one trophy short of the arena. If it begins at
    // 1000 and the player has 700, 299 are added and make 999; a higher score is brought down in
    // the same way.
    Playing::Currencies().Score->Add(trophies - 1 - Playing::Currencies().Score->Value());
}

/// From the next start on.
void PromoteAGame()
{
    // The promotion lasts 864000 seconds, which is ten days.
    dynamic_cast<Engine::LocalCloud&>(*Engine::Platform::Current().Cloud)
        .PutSetting("server_config", R"({"CrossPromoItems":[{"Id":"towers","PackageName":"org.example.towers",
                                          "DurationSec":864000,"MaxImpressions":9,"GemsReward":40}]})");
}

void WinChests()
{
    for (const std::string name : {"Wooden", "Iron", "Golden"})
        Orlamet::Messages::Publish(ChannelId::CHEST_ACQUIRED,
                                   *Engine::Content::Load<VardunRewardChest>("Settings/Chests/" + name)->Chest);
    // Last, since the slot must have its chest before it is clicked.
    Service<IVardunChestSlotsService>().OnSlotClicked(2);
}

// For the story alone, just the tutorials with "Rampart" in their names are completed, and the
// others are still to come. The flag is cleared in both cases, so the beginning counts as played
// and not as skipped.
void Learn(bool onlyTheStory)
{
    for (const std::string& name : SettingsManager::TutorialSettings().GetChildren())
        if (!onlyTheStory || name.find("Rampart") != std::string::npos)
            Service<ITutorialManager>().CompleteTutorial(name);
    Beginning::IsSkipped = false;
}

void SpendMoney(Hands& player)
{
    auto& store = dynamic_cast<Engine::LocalStore&>(*Engine::Platform::Current().Store);
    // Takes the sheet out of the store, so that the purchases go through without anybody
    // confirming them, and keeps it to be put back below. Later purchases ask again.
    const auto sheet = std::exchange(store.Sheet, {});
    auto& purchaser = Service<IPurchaser>();
    for (const ShopProduct* product : purchaser.Products() | std::views::take(5)) // gems, and healing by itself
    {
        purchaser.BuyProduct(*product);
        // What a purchase brings up is put away before the next one.
        player.Settle();
    }
    store.Sheet = sheet;
    Service<IUserGiftsService>().ActivateCoupon("SIXSEALS", [](EGiftResult) {});
    player.Settle();
}

void Delve(Hands& player)
{
    const int id = SettingsManager::Dungeons().AllDungeons().front()->Id;
    Service<IDungeonService>().UnlockDungeon(id);
    // Entering comes after unlocking, and exploring after the arrival has settled. GoHome then
    // leaves the dungeon.
    Service<IDungeonService>().EnterDungeon(id);
    player.Settle();
    Explorer(player).Explore(2);
    player.GoHome();
}

}

void MakeMiddling(Hands& player)
{
    Playing::ReachArena(5);
    // In this order: arena 5 is reached first, then the score is set just below arena 6, so that
    // the next gain of trophies moves the player up.
    ComeCloseToArena(6);
    for (const int unit : {1, 2, 3, 4, 10, 17, 27, 35})
        Playing::GiveUnits(unit, 150, 6);
    for (const int spell : {6, 9, 34, 62, 66})
        Playing::GiveSpell(spell, 40, 5);
    Playing::GiveHero(4, 3);
    Playing::MakeRich(600);
    player.GoHome();
    Travel(player, 3);
    WinChests();
    player.GoHome();
    PromoteAGame();
    Learn(true);
}

void MakeFinished(Hands& player)
{
    Playing::OwnEverything();
    Playing::MakeRich();
    // Before the first way home, so that no lesson holds up the travelling, shopping and exploring
    // that follow.
    Learn(false);
    player.GoHome();
    Travel(player, std::numeric_limits<int>::max());
    SpendMoney(player);
    Delve(player);
    WinChests();
    player.GoHome();
}

void LeaveThingsOpen()
{
    // One debt of each kind is recorded and none is paid here: a move to another arena, a finished
    // league, an update and a battle with its spoils.
    auto& owed = Service<IOwedRewardsService>();
    owed.Owe(PlayerMovedArenaArgs{.Current = 11, .MovedTo = 12});
    owed.Owe(LeaderboardFinishedArgs{.PlayerRank = 1, .LeaderboardRank = 12});
    owed.Owe(AppUpdate{.CurrentVersion = 100, .FromVersion = 99});
    owed.Owe(OwedBattle{.HeroExperience = 100,
                        .Currencies = {{.Of = "Settings/Currencies/Wood", .Amount = 10}},
                        .Cards = {{.Of = "Settings/UnitCards/Dungeon/GloomBat", .Amount = 2}},
                        .Chests = {{.Id = 12, .Rank = 12}},
                        .MapId = 1,
                        .InteractableId = 4});
    Service<IMapGateService>().AddKey(GateKeyType::Treasure, 1);
    const CardsPlayerHero& hero = *Service<IPlayerVardun>().PlayerHero();
    // The losses come before the pause, so that there is healing to be paused.
    Playing::LoseUnits(hero.Units->Army().front()->CardTemplate().Id(), 5);
    Service<IPlayerArmy>().PauseHealing(hero); // in the middle of a battle
}

}
