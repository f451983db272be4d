/*
 * Keeps the game moving between the deeds of a player. Settle runs frame after frame and lets
 * Answer deal with whatever is on top, until nothing has been asked of him for a while. Battles
 * and the popup before them have their own handlers, which keep their state in m_Battle or spend
 * gold on healing. Waiting is counted in game time, not in real time.
 */
#include "Tests/Game/Players/Hands.h"

#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Text/Format.h"
#include "Engine/Time/Time.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Screens/Overlay.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

using Playing::Service;

namespace
{

constexpr double FrameLength = 0.1;

}

Orlamet::IScreenHolder& Hands::Screens()
{
    return *Service<IScreenHolderLocator>().GetScreenHolder();
}

std::string_view Hands::Top()
{
    const Orlamet::Screen* top = Screens().GetTopOnStack();
    return top ? top->GetType().Name() : "";
}

void Hands::Step()
{
    Engine::Frames::Step(FrameLength);
}

void Hands::Think()
{
    Game.SetClock(Engine::DateTime::Now() + Engine::TimeSpan::FromSeconds(3));
}

// The condition is tested before the time, so one that already holds costs no frame, and one that
// comes true in the last frame still counts. For 0.2 seconds that makes three tests and two
// frames.
bool Hands::WaitUntil(const std::function<bool()>& isSo, double seconds)
{
    for (; !isSo(); seconds -= FrameLength)
    {
        if (seconds <= 0.0)
            return false;
        Step();
    }
    return true;
}

void Hands::Settle(std::string_view at)
{
    constexpr int MomentFrames = 10;
    constexpr double Patience = 1800.0;
    int quiet = 0;
    // This test also acts: once per frame it lets Answer do one thing, unless input is blocked.
    // Ten quiet tests in a row are needed, and anything done or awaited starts the count again.
    const auto isSettled = [&] {
        quiet = Engine::InputBlock::IsOn() || Answer(at) ? 0 : quiet + 1;
        return quiet == MomentFrames;
    };
    if (!WaitUntil(isSettled, Patience))
        throw std::runtime_error(Engine::Format("The player is stuck on {0}{1}{2}", Top(),
                                                IsTaught() ? ", under a tutorial" : "",
                                                Engine::InputBlock::IsOn() ? ", without input" : ""));
}

void Hands::GoHome()
{
    Settle();
    if (Top() == "MapScreen")
        Game.Tap(Game.Has("MapScreen/Back") ? "MapScreen/Back" : "MapScreen/Navigation/Battle");
    Settle();
    if (Top() != "BattleScreen") // below a dungeon lies the map of its door
        GoHome();
}

// True means that he did something or has to wait. The order matters: overlays and tutorials come
// before the screen beneath them, and the resting screens before PutAway, which would close the
// one named by the caller.
bool Hands::Answer(std::string_view at)
{
    if (const VardunGameContext* game = VardunGameContext::Instance(); !game || !game->HasStarted())
        return true; // it begins anew
    const std::string_view top = Top();
    if (Orlamet::Overlay::IsAnyOpen())
        Game.Back();
    else if (m_Pupil.Follow())
        Think();
    else if (IsTaught() && top != "ChestRewardPopup")
        return true;
    else if (top == "BattleScreen" || top == "MapScreen" || top == at)
        return false;
    else if (top == "CombatScreen")
        SitThroughBattle();
    else if (top == "PreFightPopup")
        HealAndFight();
    else if (top != "CharacterDialogPopup")
        PutAway();
    return true;
}

void Hands::SitThroughBattle()
{
    const auto& combat = Service<ICombatController>();
    // A new battle resets the time, the skips and the flag. The weak pointer tells battles apart
    // without keeping an old one alive.
    if (m_Battle.Context.lock() != combat.Context())
        m_Battle = {combat.Context()};
    if (!combat.CombatRunning() || m_Battle.IsLeftToItself)
        return;
    CombatScreen& screen = *Screens().GetOnStack<CombatScreen>(true);
    m_Battle.SecondsOfTurn = screen.TakesOrders() ? m_Battle.SecondsOfTurn + Engine::Time::FrameReal() : 0.0f;
    if (!screen.TakesOrders())
        return;
    if (Pupil::IsBeingTaught())
    {
        if (m_Battle.SecondsOfTurn < 4.0f)
            return;
        m_Battle.SecondsOfTurn = 0.0f;
        // Skips of 0 and 1 pass the turn, each after 4 seconds; at 2 he falls through and hands
        // the battle over.
        if (m_Battle.Skips++ < 2)
            return screen.SkipUnit();
    }
    screen.OnPlayer1AI(m_Battle.IsLeftToItself = true);
    Service<IPlayerSettingsService>().SetAutoFight(false); // not the next one
}

void Hands::HealAndFight()
{
    const GameCurrency& gold = *Playing::Currencies().Gold;
    const int before = gold.Value();
    const auto isHealed = [this] { return !Game.Has("Choices/Heal"); };
    if (!WaitUntil(isHealed, 1.0)) // while he reads the price, the last one may have risen by himself
        Game.Tap("Choices/Heal");
    // Gold falling from 100 to 70 adds 30; without a tap to heal, usually nothing is added.
    GoldSpentOnHealing += before - gold.Value();
    Game.Tap(Game.Has("Healing/Fight") ? "Healing/Fight" : "Healing/FightAnyway");
    if (!WaitUntil([] { return Top() != "PreFightPopup"; }, 3.0))
        PutAway(); // a tip says that nobody is left who could fight
}

}
