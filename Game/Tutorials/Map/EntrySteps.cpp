/*
 * Plays the scripted opening of the game: a battle to watch, camera rides over the first maps, the
 * castle's price, the first arena and the way home. Apart from the arena step, which does its work
 * in one call, each step is a coroutine that takes over the overlay, the camera or a screen and
 * waits for each stage before the next. Steps that hang on a popup or on the goblin return early
 * when it is missing.
 */
#include "Game/Tutorials/Map/EntrySteps.h"

#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Animation/Motions.h"
#include "Engine/Drawing/CameraGuide.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Time/Time.h"
#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Objects/Behaviours/MapBasicAnimationBehaviour.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/CameraControl.h"
#include "Game/Map/World/IWorldMap.h"
#include "Game/Map/World/PinchAndZoom.h"
#include "Game/Map/World/VardunWorldMap.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"

namespace Vardun
{

CombatSetup EntryBattleTutorialStep::ConstructPlayers() const
{
    // Turns an army and a hero from the settings into a generated opponent and seats it under the
    // given number. Side 0 goes the same way as side 1, so nothing in this battle comes from the
    // player's own army.
    const auto side = [this](int number, const BattleSetup& army, const HeroSetup& hero) {
        const GeneratedOpponent opponent = Service<IOpponentGeneratorService>().CreateArmyOpponent(army, hero);
        return Service<IPlayerSetupFactory>().ConstructDefaultOpponent(number, opponent);
    };
    const TutorialSettings& settings = SettingsManager::TutorialSettings();
    // The surroundings are taken from side 0's setup; an override in the other side's setup has no
    // effect.
    return {.PlayersSetup = {side(0, settings.EntryBattleSetup, settings.EntryHeroSetup),
                             side(1, settings.EntryOponentBattleSetup, settings.EntryOponentHeroSetup)},
            .EnvironmentSetup = settings.EntryBattleSetup.EnvironmentOverride};
}

Engine::Task<> EntryBattleTutorialStep::OnStartAsync()
{
    const CombatSetup setup = ConstructPlayers();
    Service<IBattleGroundService>().ShowBattleGround(setup);
    const auto battle = co_await Screens().Show(CombatScreen::ID, setup).WaitForShow();
    // Kept in a member because OnEnd has to reach the screen too, and the local is out of its
    // sight.
    m_Battle = battle;
    Engine::Time::SetScale(3.0f);
    battle->SetUiVisible(false);
    co_await battle->WaitToFinish();
    co_await Screens().Close(CombatScreen::ID).WaitForFinish();
    Complete();
}

// Undoes what the start has changed: buttons, time scale and battleground. The screen is unset if
// the step ends before it was shown, but time and ground are put back in either case, or the rest
// of the game would go on at triple speed.
void EntryBattleTutorialStep::OnEnd()
{
    if (m_Battle)
        static_cast<CombatScreen&>(*m_Battle).SetUiVisible(true);
    Engine::Time::SetScale(1.0f);
    Service<IBattleGroundService>().Hide();
}

Engine::Task<> MapIntroStartTutorialStep::OnStartAsync()
{
    m_TutorialOverlay->SetAlpha(0.0f);
    const Engine::Ref<Engine::SceneObject> figure = &Dependency<IWorldMap>().Player();
    const Engine::Ref<Engine::CameraGuide> camera = figure->Topmost().GetBelow<Engine::CameraGuide>();
    const Engine::Ref<Engine::SpriteView> graphic = figure->GetBelow<Engine::SpriteView>();
    // The figure is hidden before the boat sets off, and fades in only when the boat's animation
    // is over.
    graphic->SetAlpha(0.0f);
    // On a map without such an animation the camera is left alone and only the fade is played.
    // Otherwise it is handed to the boat and, once that is done, back to the figure.
    if (auto* boat = figure->Topmost().GetBelow<MapBasicAnimationBehaviour>())
    {
        camera->Follow = &boat->Animation->Owner().GetPlace();
        co_await boat->Play();
        camera->Follow = &figure->GetPlace();
    }
    co_await Engine::FadeTo(*graphic, 1.0f, 0.7f);
    Complete();
}

Engine::Task<> RampartMapIntroStartTutorialStep::OnStartAsync()
{
    constexpr glm::vec3 AlongTheShore(18.0f, 0.0f, 0.0f);
    m_TutorialOverlay->SetAlpha(1.0f);
    Dependency<PinchAndZoom>().SetCurrentZoom(6.0f);
    co_await Engine::WaitGame(1.2f);
    const auto& map = Dependency<VardunWorldMap>();
    const glm::vec3 end = map.Origin() + AlongTheShore;
    // The figure is only ever sent towards greater x. With the map's origin at x = 0 the goal is x
    // = 18: from 5 he walks there, while at 20 he stays and the task is empty. The task is made
    // before the fade and awaited after it, so the step completes only when both are over.
    const Engine::Task<> walk = map.PlayerPosition().x < end.x ? WalkTo(end) : Engine::Task<>();
    co_await Engine::TweenTo(*m_TutorialOverlay, &TutorialOverlay::Alpha, &TutorialOverlay::SetAlpha, 0.0f, 3.0f);
    co_await walk;
    Complete();
}

Engine::Task<> MapExitTutorialStep::OnStartAsync()
{
    constexpr int GoblinId = 10;
    m_TutorialOverlay->SetAlpha(0.0f);
    const Engine::Ref<IMapInteractable> goblin = FindObject(GoblinId);
    // The object id alone is not enough, as another map may use the same number; the loaded map
    // must be the first one.
    if (!goblin || Service<IMapService>().LoadedMapId() != Beginning::MapId)
        co_return;
    co_await PanTo(goblin->WorldPosition(), 0.8f);
    Say(Avatar::Queen);
    co_await goblin->InteractAsync();
    // The view glides back to the figure before the camera's own state takes over, so the change
    // happens where the player already looks.
    co_await PanTo(Dependency<IWorldMap>().PlayerPosition(), 0.5f);
    Dependency<CameraControl>().SetState(CameraState::Player);
}

Engine::Task<> PayForCastleRepairStep::OnStartAsync()
{
    if (!triggerScreen)
        co_return;
    m_TutorialOverlay->SetAlpha(0.4f);
    co_await Engine::NextFrame();
    co_await Engine::NextFrame();
    Engine::SceneObject& confirm = triggerScreen->ConfirmButton->Owner();
    SetTarget(*confirm.Get<Engine::UIPlace>());
    ShowGuide();
    co_await m_TutorialOverlay->WaitForTargetClick();
    m_TutorialOverlay->Default();
    // The tap was awaited on the overlay; the button itself is pressed here. The step then waits
    // for the popup to hide before it brings the background back.
    ClickOn(confirm);
    co_await triggerScreen->WaitForHide();
    m_TutorialOverlay->SetAlpha(m_Tutorial->BackgroundAlpha());
    co_await Engine::WaitGame(2.0f); // he should see what he has paid for
}

Engine::Task<> ShowResourceScreenStep::OnStartAsync()
{
    if (!triggerScreen || !Screens().GetOnStack<CurrencyConfirmPopup>(true))
        co_return;
    // Looks again every frame, so that the costs below are read from a popup that is on show.
    while (!triggerScreen->Visible)
        co_await Engine::NextFrame();
    // Compares a single cost with what the player owns of that currency; owning exactly the price
    // is enough, as with 400 for 400.
    const auto canPay = [](const CurrencyChangeView* cost) {
        return cost->Currency().Currency->Value() >= cost->Currency().Value;
    };
    // One cost that he cannot meet is enough for the message. A panel without any costs counts as
    // payable, since all_of is true for an empty range.
    if (std::ranges::all_of(triggerScreen->CostPanel->Owner().GetAllBelow<CurrencyChangeView>(), canPay))
        co_return;
    Say(Avatar::Ranger);
    co_await m_TutorialOverlay->WaitForAnyClick();
    co_await Screens().Close(CurrencyConfirmPopup::ID).WaitForFinish();
}

void UnlockAndMoveToCorrectArenaStep::OnStart()
{
    // The shop is set up last, when the arena has been started and unlocked. Nothing is awaited,
    // so the step is complete within this call.
    Service<IBattleProgressService>().StartArena();
    Service<IBattleProgressService>().UnlockArena();
    Service<IShopCardOffersService>().TryToInit();
    Complete();
}

Engine::Task<> ShowMainScreenTutorialStep::OnStartAsync()
{
    // He may be there before this call returns, and the next tutorials must then find this one completed.
    m_TutorialContext->DataStorage().TutorialCompleted(*m_Tutorial);
    Screens().CloseUntil(BattleScreen::ID);
    // Nothing is awaited above, so this is what makes the function a coroutine and gives its
    // caller a task.
    co_return;
}

}
