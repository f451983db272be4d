/*
 * Connects map objects with the dungeon and promotion services and their screens. Initialize
 * fetches the services and throws when the object leads nowhere, so the interactions use the
 * dungeon or promotion without another check. The player's collider entering a trigger reports the
 * place as found; an interaction then opens a screen. A dungeon's entrance also dresses itself by
 * the dungeon's class, and changes its pictures once the dungeon is finished.
 */
#include "Game/Map/Objects/Behaviours/DungeonBehaviours.h"

#include "Engine/Drawing/SpriteView.h"
#include "Engine/Objects/Layers.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Dungeons/IMapPromotionService.h"
#include "Game/Map/Dungeons/Screens/DungeonEnterScreen.h"
#include "Game/Map/Dungeons/Screens/DungeonMainScreen.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DungeonClassGraphics);
ENGINE_TYPE(DungeonEntranceInteractionBehaviour);
ENGINE_TYPE(ShowDungeonScreenBehaviour);
ENGINE_TYPE(PromotionGateBehaviour);

namespace
{

bool IsThePlayer(const Engine::Collider& collider)
{
    return collider.Owner().Layer == Engine::Layers::Named("Player");
}

}

void DungeonEntranceInteractionBehaviour::Initialize(IVardunGameContext& context)
{
    // The base fetches the screen holder that Screens() needs, so an override must call it.
    ScreenInteractionBehaviour::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_DungeonService);
    if (!Dungeon || !m_DungeonService->GetDungeon(Dungeon->Id))
        throw std::invalid_argument(Owner().Name + " leads to no dungeon");
    if (m_DungeonService->IsFinished(Dungeon->Id))
        ShowCleared();
}

void DungeonEntranceInteractionBehaviour::Setup(IInteractable&)
{
    // Setup tolerates a missing dungeon; it is Initialize that refuses one.
    if (Dungeon)
        SetupClass(Dungeon->DungeonClass);
}

void DungeonEntranceInteractionBehaviour::SetupClass(DungeonClass dungeonClass) const
{
    for (const DungeonClassGraphics& look : ClassSetup)
        for (const Engine::Ref<Engine::SceneObject>& graphic : look.Graphics)
            graphic->SetActive(look.Class == dungeonClass);
}

void DungeonEntranceInteractionBehaviour::ShowCleared() const
{
    for (const DungeonClassGraphics& look : ClassSetup)
        for (const Engine::Ref<Engine::SceneObject>& graphic : look.Graphics)
            if (auto* view = graphic->Get<Engine::SpriteView>(); view && look.Cleared)
                view->SetPicture(look.Cleared);
}

void DungeonEntranceInteractionBehaviour::TriggerEntered(Engine::Collider& entered)
{
    Orlamet::LogOf<DungeonEntranceInteractionBehaviour>().Info(Owner().Name, " trigger entered");
    // The service is null until Initialize has run; a trigger before that is ignored, as are
    // colliders on other layers.
    if (m_DungeonService && IsThePlayer(entered))
        m_DungeonService->SetDungeonAccessible(Dungeon->Id);
}

Interaction DungeonEntranceInteractionBehaviour::OnInteraction(IInteractable&)
{
    // Waits only until the screen is shown, so the interaction ends while the player is still
    // there.
    co_await Screens().Show(DungeonEnterScreen::ID, *m_DungeonService->GetDungeon(Dungeon->Id)).WaitForShow();
    co_return InteractionResult::Empty(false);
}

Interaction ShowDungeonScreenBehaviour::OnInteraction(IInteractable&)
{
    co_await Screens().Show(DungeonMainScreen::ID).WaitForShow();
    // The map closes after the dungeon screen has appeared; the other way round, neither would be
    // up in between.
    Screens().Close(MapScreen::ID);
    co_return InteractionResult::Empty(false);
}

void PromotionGateBehaviour::Initialize(IVardunGameContext& context)
{
    ScreenInteractionBehaviour::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_MapPromotionService);
    m_MapPromotionData = m_MapPromotionService->GetMapPromotion(MapPromotionId);
    if (!m_MapPromotionData)
        throw std::invalid_argument(Owner().Name + " leads to no promotion");
}

void PromotionGateBehaviour::TriggerEntered(Engine::Collider& entered)
{
    if (m_MapPromotionService && IsThePlayer(entered))
        m_MapPromotionService->SetMapPromotionMet(MapPromotionId);
}

Interaction PromotionGateBehaviour::OnInteraction(IInteractable&)
{
    // Marks the promotion as met here too, so that the fight does not depend on the trigger having
    // fired first.
    m_MapPromotionService->SetMapPromotionMet(MapPromotionId);
    const DungeonData miniDungeon = DungeonData::OfPromotion(*m_MapPromotionData, true);
    const auto screen = co_await Screens().Show(DungeonEnterScreen::ID, miniDungeon).WaitForShow();
    // Unlike the dungeon's entrance, the gate waits for the screen's outcome: true yields a pickup
    // result, false an empty one.
    if (co_await screen->WaitToFinish())
        co_return std::make_shared<PickupResult>();
    co_return InteractionResult::Empty(false);
}

}
