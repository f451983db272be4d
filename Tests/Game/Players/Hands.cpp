#include "Tests/Game/Players/Hands.h"

#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Home/BattleScreen.h"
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
    const auto isSettled = [&] {
        const std::string_view top = Top();
        const bool isThere = top == "BattleScreen" || top == "MapScreen" || top == at;
        const bool takesInput = !Engine::InputBlock::IsOn();
        const bool isAsked = Orlamet::Overlay::IsAnyOpen();
        quiet = isThere && takesInput && !isAsked ? quiet + 1 : 0;
        if (takesInput && isAsked)
            Game.Back();
        else if (takesInput && !isThere)
            Answer(top);
        return quiet == MomentFrames;
    };
    if (!WaitUntil(isSettled, Patience))
        throw std::runtime_error("The player is stuck on " + std::string(Top()));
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

void Hands::Answer(std::string_view screen)
{
    if (screen == "CombatScreen")
    {
        const auto& combat = Service<ICombatController>();
        if (combat.CombatRunning() && std::exchange(m_LeftToItself, combat.Context()) != combat.Context())
            Screens().GetOnStack<CombatScreen>(true)->OnPlayer1AI(true);
    }
    else if (screen == "CharacterDialogPopup")
        Screens().GetOnStack<CharacterDialogPopup>(true)->ButtonClicked();
    else if (screen == "PreFightPopup")
        HealAndFight();
    else
        Game.Back();
}

void Hands::HealAndFight()
{
    const GameCurrency& gold = *Playing::Currencies().Gold;
    const int before = gold.Value();
    if (Game.Has("Choices/Heal"))
        Game.Tap("Choices/Heal");
    GoldSpentOnHealing += before - gold.Value();
    Game.Tap(Game.Has("Healing/Fight") ? "Healing/Fight" : "Healing/FightAnyway");
    if (!WaitUntil([] { return Top() != "PreFightPopup"; }, 3.0)) // nobody is left who could fight
        Game.Back();
}

}
