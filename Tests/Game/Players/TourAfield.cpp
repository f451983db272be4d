/*
 * Drives a running game to the sights of combat, maps, dungeons and timed events, and stops at
 * them for the visitor. A leg first arranges what it needs through services and helpers, then
 * follows the buttons from one See to the next. The order is therefore a path through the screens:
 * a step relies on the screen that the one before has left open. Dates are set before the player
 * arrives, and changed later where a leg needs another event.
 */
#include "Engine/UI/Button.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/Beginning.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Tests/Game/Players/Explorer.h"
#include "Tests/Game/Players/Tour.h"
#include "Tests/Game/Playing.h"

// The legs that lead into battles, onto maps and to events.

namespace Vardun
{

using Engine::DateTime;
using Playing::Service;

namespace
{

/// Each stack of the hero becomes so many times as large.
void Reinforce(int times)
{
    // The stack keeps what it has and is given the rest: 20 units with `times` 5 get 80 more and
    // are 100. With 1 nothing is added.
    for (const ArmyStackCard& card : Service<IPlayerVardun>().GetHeroCardArmy())
        Playing::GiveUnits(card.Id, card.Card->CurrentState().Count * (times - 1));
}

// Works on the open CombatScreen, so it may be called during a battle only. The setting is cleared
// on both ways, so handing the battle over leaves no automatic fighting behind in the player's
// settings.
void LeaveTheBattleToItself(bool isLeft)
{
    Hands::Screens().GetOnStack<CombatScreen>(true)->OnPlayer1AI(isLeft);
    Service<IPlayerSettingsService>().SetAutoFight(false);
}

void ShowMap(int mapId)
{
    Hands::Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = mapId}, .BackButton = false});
}

}

void Tour::Beginning()
{
    // Must be down before Start, as the pupil below needs the opening to be played.
    Beginning::IsSkipped = false;
    m_Game.Start();
    m_Game.WaitFor("LoadingScreen");
    m_Game.Step(10);
    m_Visitor.Look(m_Game, "Beginning-Loading");

    Pupil pupil(m_Game);
    // The returned condition keeps a reference to the pupil and a copy of the view, so both the
    // pupil and the text must outlive it. String literals do.
    const auto isAskedOn = [&](std::string_view screen) {
        return [&pupil, screen] { return Hands::Top() == screen && pupil.Asked(); };
    };
    m_Game.WaitUntilRunning();
    pupil.FollowUntil("somebody should speak", [] { return Hands::Top() == "CharacterDialogPopup"; });
    See("Dialogue", "CharacterDialogPopup", [] {});
    pupil.FollowUntil("the map should be taught", isAskedOn("MapScreen"));
    See("Hint", "MapScreen", [] {});
}

void Tour::Battle()
{
    const auto awaitOrders = [this] {
        m_Hands.WaitUntil([this] { return m_Game.Find<Engine::Button>("Rail/Skip").IsUsable(); }, 60.0);
    };
    ArriveAsCaptain(7);
    Reinforce(5);
    // After the reinforcement, so that the 60 come out of the enlarged stack. The wounded are what
    // the Heal choice further down is about.
    Playing::LoseUnits(Service<IPlayerVardun>().GetHeroCardArmy().at(1).Id, 60);
    See("Armies", "PreFightPopup", "Breath/Fight");
    See("ChooseUnit", "UnitSelector", "Own/Army/Slot1");
    See("ChooseHero", "HeroSelector", "Own/Hero");
    Back();
    Tap("Choices/Heal");
    // The screen alone is not enough: the visitor should see it when it is the player's turn,
    // which is when Rail/Skip can be used.
    See("Drawn", "CombatScreen", [&] {
        m_Game.Tap("Healing/Fight");
        m_Game.WaitFor("CombatScreen");
        awaitOrders();
    });

    const auto& combat = Service<ICombatController>();
    // The computer plays the player's side until the second turn and then gives it back, which
    // brings the armies nearer without orders from here.
    LeaveTheBattleToItself(true);
    m_Hands.WaitUntil([&] { return combat.Context()->Turn.Number >= 2; }, 120.0);
    LeaveTheBattleToItself(false);
    awaitOrders();
    // The path of the first enemy that bears a target mark, or an empty text while none does. It
    // is asked afresh at every call, since the marks change with the turn.
    const auto target = [&]() -> std::string {
        for (const IUnit* enemy : combat.Context()->Enemies())
            if (const std::string mark = enemy->Identification() + "/Marks/Target"; m_Game.Has(mark))
                return mark;
        return "";
    };
    // Half a second goes by before each look, so that the marks of a new turn can appear. Without
    // a target the turn is skipped.
    for (Wait(0.5); target().empty(); Wait(0.5))
    {
        m_Game.Tap("Rail/Skip");
        awaitOrders();
    }
    See("Joined", "CombatScreen", [] {});
    See("Aim", "AttackPreview", target());
    See("SpellBook", "SpellBook", "Rail/Book");
    Back();
    See("UnitInfo", "UnitInfo", "Stand/Playing");
    Tap("UnitInfo/Head");
    See("HeroInfo", "Own/HeroInfo", "Own/Portrait");
    Tap("Own/HeroInfo/Attack");
    See("Log", "Log/Sheet", "Log/Roll");
    Tap("Log/Roll");
    See("Flight", "GenericVardunPopup", "CombatScreen/Leave");
    See("Defeat", "CombatFinishedPopup", "GenericVardunPopup/Frame/Content/Buttons/Yes");
    m_Hands.Settle();

    Tap("Breath/Fight");
    Reinforce(30); // the opponent has been chosen
    m_Hands.Settle("CombatFinishedPopup");
    See("Victory", "WinRibbon", [] {});
}

void Tour::Maps()
{
    ArriveAsCaptain();
    See("First", "MapScreen", "Right/Explore");
    // The reference is good while this map is loaded, so its last use comes before GoHome.
    IWorldMap& vale = *Service<IMapService>().LoadedMap();
    vale.PlayerTransform().SetPosition({38.5f, 9.5f, 0.0f});
    vale.FogOfWar()->Reveal({34.0f, 18.0f}, {60.0f, 36.0f});
    Wait(2.0);
    See("Village", "MapScreen", "Bottom/Recenter");
    m_Hands.GoHome();

    // Settling is part of the opening, so that whatever greets the player on arrival is gone
    // before the visitor looks.
    See("Harbours", "MapScreen", [this] {
        ShowMap(3);
        m_Hands.Settle();
    });
    Explorer explorer(m_Hands);
    explorer.Daring = 0.0f;
    explorer.Explore(3);
    See("Explored", "MapScreen", "Bottom/Recenter");
    See("Realms", "MapPortalPopup", "Travel/Realms");
}

void Tour::Dungeons()
{
    ArriveAsCaptain();
    auto& dungeons = Service<IDungeonService>();
    for (const int map : {1, 2, 3, 4})
        dungeons.GrantDungeonsOf(map);
    Service<IMapPromotionService>().SetMapPromotionMet(0);
    Service<IMapPromotionService>().UnlockMapPromotionGate(0);
    // Leaves the home screen and comes back, so that it is entered anew after the dungeons were
    // granted.
    Tap("BattleScreen/Navigation/Trophy");
    Tap("TrophyScreen/Navigation/Battle");
    m_Hands.Settle();
    See("List", "DungeonMainScreen", "Right/Dungeons/Open");
    See("Promotions", "PromotionRow", "Tabs/Platinum");
    See("PromotionGate", "DungeonEnterScreen", "PromotionRow/Enter");
    Back();
    Tap("Tabs/Bronze");
    See("Door", "DungeonEnterScreen", "DungeonRow/Unlock");
    See("Inside", "MapScreen", "DungeonEnterScreen/Frame/Content/Buttons/Unlock");
    // The dungeon is declared finished without being played. It has to be the current one, which
    // the Unlock button of the step before has seen to.
    See("Won", "DungeonFinishClaimScreen", [&] { dungeons.DungeonFinished(dungeons.CurrentDungeon()); });
}

void Tour::Events()
{
    const DateTime tuesday(2027, 2, 23, 9);
    m_Game.SetClock(tuesday);
    ArriveAsCaptain();
    See("Tower", "TimedEventPopup", "Right/Event");
    See("Calendar", "CalendarTab", "Row/Calendar");
    See("Shop", "ShopPopup", "TimedEventPopup/Frame/Shop");
    m_Hands.Settle();
    // The days count from the first Tuesday and not from one another: 5 is 28 February, 8 is 3
    // March, 14 is 9 March and 21 is 16 March.
    for (const auto& [name, day] : {std::pair("Joust", 5), {"Raids", 8}, {"Shore", 14}, {"Barrows", 21}})
    {
        MoveTo(tuesday.AddDays(day));
        See(name, "TimedEventPopup", "Right/Event");
        Back();
    }
    Tap("Right/Event");
    See("Map", "MapScreen", "Running/Go");
    m_Hands.GoHome();
    // SetClock and not MoveTo, which would put away the very popup that is wanted here. It comes
    // by itself once the date has changed.
    See("Ended", "TimedEventPopup", [&] {
        m_Game.SetClock(tuesday.AddDays(26));
        m_Hands.Settle("TimedEventPopup");
    });
}

void Tour::Festival()
{
    m_Game.SetClock(DateTime(2027, 6, 15, 9));
    ArriveAsCaptain();
    See("Midsummer", "TimedEventPopup", "SecondEvent");
    See("Tower", "Tower/Back", "TowerBooth/Open/Enter");
    Tap("Tower/Back");
    See("Raids", "Raids/Running", "RaidsBooth/Open/Enter");
    m_Hands.Settle();
    // The same button leads to another festival half a year later, so the screens of the first are
    // settled before the date moves.
    MoveTo(DateTime(2027, 12, 21, 9));
    See("Midwinter", "TimedEventPopup", "SecondEvent");
}

}
