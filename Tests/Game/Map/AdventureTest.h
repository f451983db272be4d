#pragma once

#include "Engine/Random/Random.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Map/Objects/InteractableMonoBase.h"
#include "Game/Map/World/CameraControl.h"
#include "Tests/Game/Map/YardTest.h"
#include "Tests/Game/Seeing.h"

namespace Vardun
{

/// The real game with its real maps, and a player who taps his way through them.
class AdventureTest : public YardTest
{
protected:
    void SetUp() override
    {
        Game.Start();
        Game.ArriveHome();
        Engine::Random::Shared() = Engine::RandomSource(18);
    }

    static IMapInteractable& Object(int id) { return *World().Interactables().Find(id); }
    static int Balance(const std::string& currency)
    {
        return Engine::Content::Load<GameCurrency>("Settings/Currencies/" + currency)->Value();
    }
    static int Copies(int unitId)
    {
        const auto& cards = Playing::Service<IVardunUnitCardService>();
        return cards.IsOwned(unitId) ? cards.GetCardCurrentState(unitId).Count : 0;
    }

    static bool IsFighting() { return Playing::Service<ICombatController>().CombatRunning(); }
    static void Heal()
    {
        auto& army = Playing::Service<IPlayerArmy>();
        for (const ArmyStackCard& card : army.GetCardArmy())
            army.HealArmy({card.Stack});
    }

    /// Until the map is on top, and takes taps.
    void ArriveOnMap()
    {
        Game.WaitUntil("the map should take taps",
                       [] { return Screens().GetOnStack<MapScreen>(true) && !Engine::InputBlock::IsOn(); });
        Game.Step();
    }
    /// Waits until a screen stands still, and reads it as a player would.
    void See(const std::string& screen) { ExpectToRead(Game, screen); }

    /// Looks at the object, taps it, and waits until the figure has begun to use it.
    void Visit(int id)
    {
        ArriveOnMap();
        auto& object = dynamic_cast<InteractableMonoBase&>(Object(id));
        auto& camera = *World().Player().Topmost().GetBelow<CameraControl>();
        camera.SetState(CameraState::FreeLook);
        camera.SetCameraPosition(object.WorldPosition());
        Game.Step(2);

        const auto hasBegun = std::make_shared<bool>(false);
        object.OnInteractionBegin.Add([hasBegun](IInteractable&) { *hasBegun = true; });
        const std::string name = object.Name(); // it may be gone with the tap
        TapAt(object.WorldPosition());
        Game.WaitUntil("the figure should come to " + name, [&] { return *hasBegun; }, 3000);
    }

    /// Past the sight of both armies, if there is one, until the battle runs.
    void Attack()
    {
        Game.WaitUntil("a fight should begin", [&] { return Game.Has("PreFightPopup") || Game.Has("CombatScreen"); });
        if (Game.Has("PreFightPopup"))
        {
            See("PreFightPopup");
            Game.Tap(Game.Has("Healing/Fight") ? "Healing/Fight" : "Healing/FightAnyway");
        }
        Game.WaitUntil("the battle should run", IsFighting);
    }
    /// Until the battle is over. The army is left to itself.
    void Fight()
    {
        Attack();
        Game.Find<CombatScreen>("CombatScreen").OnPlayer1AI(true);
        Game.WaitUntil("the battle should end", std::not_fn(IsFighting), 30000);
    }
    void Flee()
    {
        Attack();
        Game.Tap("CombatScreen/Leave");
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
    }
    /// Whether it tells of a victory.
    bool CloseResult()
    {
        See("CombatFinishedPopup");
        const bool isWon = Game.Has("WinRibbon");
        const bool hasPrize = isWon && !Game.Has("Frame/Well/Nothing");
        Game.Tap(hasPrize ? "CombatFinishedPopup/Frame/Claim" : "CombatFinishedPopup/Frame/Continue");
        Game.WaitUntilGone("CombatFinishedPopup");
        Game.Step(2);
        return isWon;
    }
    /// With a healed army, and again if luck is against it.
    void Beat(int id, int attempts = 1)
    {
        for (; attempts > 0; attempts--)
        {
            Heal();
            Visit(id);
            Fight();
            if (CloseResult())
                return;
        }
        throw std::runtime_error(Engine::Format("Object {0} was not beaten", id));
    }
    /// Closes the rewards that are shown, one set after the other.
    void Collect(int sets = 1)
    {
        for (int set = 0; set < sets; set++)
        {
            Game.WaitFor("ChestRewardPopup");
            Game.WaitUntil("the popup should take input", [] { return !Engine::InputBlock::IsOn(); });
            Game.Back();
            Game.Pass(0.5);
        }
        Game.WaitUntilGone("ChestRewardPopup");
    }
};

}
