/*
 * Takes the conditions for showing tutorials through one running game and checks that each gives a
 * different answer before and after a change to the player's state. The changes are made through
 * the game's own services and screens and carry over from check to check, so their order matters:
 * units and spells given early are lost, upgraded or looked at further down. Moving a line can
 * spoil the starting state of a later one.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Cards/Screens/Details/CardInfoPopup.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Tutorials/Guides/ShowConditions.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Playing.h"

namespace Vardun::ShowConditions
{

using Playing::Service;

TEST(ShowConditions, EachTurnsWithWhatItAsksAbout)
{
    constexpr int Halberdier = 1, Archer = 2, EmberDart = 6;
    Driver game;
    game.Start();
    game.ArriveHome();
    auto& heroes = Service<IPlayerVardun>();
    auto& units = Service<IVardunUnitCardService>();
    Orlamet::IScreenHolder& screens = *Service<IScreenHolderLocator>().GetScreenHolder();
    // Asking before the change as well catches a condition that is stuck: one that is met all the
    // time would pass the second check but fail the first.
    const auto turns = [](const Orlamet::ScriptableCondition& condition, bool to, auto change) {
        EXPECT_NE(condition.IsConditionMet(), to) << typeid(condition).name();
        change();
        EXPECT_EQ(condition.IsConditionMet(), to) << typeid(condition).name();
    };

    turns(HaveARangedUnit(), true, [] { Playing::GiveUnits(Archer, 8); });
    turns(HaveRangedUnitInArmyCondition(), true, [&] { heroes.AddUnitToHero(Archer, 0); });
    turns(HaveASpellOnHero(), true, [] { Playing::GiveSpell(EmberDart); });
    // Two lost Halberdiers must not yet meet HaveInjuredUnit, since `turns` first expects it to be
    // unmet; one lost Archer then does.
    Playing::LoseUnits(Halberdier, 2);
    turns(HaveInjuredUnit(), true, [] { Playing::LoseUnits(Archer, 1); });
    turns(HaveHeroForLevelUp(), true, [&] { heroes.AddHeroExperience(500); });
    // A further 2000 experience must end what the first 500 brought about.
    turns(HaveHeroForLevelUp(), false, [&] { heroes.AddHeroExperience(2000); });
    turns(HaveUpgradedUnitCondition(), true, [&] { units.UpgradeVardunCard(*units.GetVardunCard(Halberdier)); });
    turns(HaveUpgradableCardCondition(), true, [] { Playing::GiveUnits(Archer, 2); });
    turns(HaveChestCondition(), true, [] {
        Orlamet::Messages::Publish(ChannelId::CHEST_ACQUIRED,
                                   *Engine::Content::Load<VardunRewardChest>("Settings/Chests/Recruit")->Chest);
    });

    BattlesWonCondition fought;
    // One more than the battles fought so far, so the first logged result reaches the number and
    // the second goes past it, where the condition must no longer hold.
    fought.NumberOfBattlesWon = Service<IBattleProgressService>().Progress().BattlesFought + 1;
    turns(fought, true, [] { Service<IBattleProgressService>().LogResult(false); });
    turns(fought, false, [] { Service<IBattleProgressService>().LogResult(true); });
    ArenaObject first;
    first.Id = 1;
    IsInArenaCondition arena;
    arena.Arena = &first;
    turns(arena, true, [] { Playing::ReachArena(1); });
    HaveScoreCondition score;
    score.Score = 30;
    turns(score, true, [] { Service<IPlayerDetails>().AddScore(30); });

    const auto look = [&](const CardInfoScreenData& card) {
        CardInfoPopup::Open(screens, card);
        game.Pass(1);
    };
    const auto lookAtHalberdiers = [&] { look({.ArmyStackCard = Service<IPlayerArmy>().GetCardArmy().front()}); };
    const HaveAdditionalCurrencyUpgradableCardPicked picked;
    // A card must be open already, so that the first check is made on a picked Halberdier that
    // does not meet the condition yet.
    lookAtHalberdiers();
    turns(picked, true, [&] {
        // Four upgrades, for levels 2 to 5, on top of the one made earlier; the card is then
        // opened anew.
        for (int level = 2; level < 6; level++) // from here on a level costs wood
            units.UpgradeVardunCard(*units.GetVardunCard(Halberdier));
        lookAtHalberdiers();
    });
    turns(picked, false,
          [&] { look({.VardunSpellCard = Service<IVardunSpellCardService>().GetVardunCard(EmberDart)}); });

    turns(HaveAUnitInArmyCondition(), false, [&] {
        // The Archer joined the hero further up, so both kinds have to go.
        for (const int unit : {Halberdier, Archer})
            heroes.RemoveUnitFromHero(unit);
    });
    MapNotVisited map;
    map.Map = SettingsManager::Maps().TryGet(1);
    turns(map, false, [&] {
        screens.Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 1}});
        game.Pass(2);
    });
    EXPECT_EQ(game.Errors(), 0);
}

}
