/*
 * Makes lasting changes to map objects, either when an interaction triggers them or when progress
 * is loaded. Both ways usually meet in Change, while behaviours that have to wait or do more in
 * play override Trigger. At a load the trigger condition isn't asked: an inactive object is
 * enough.
 */
#include "Game/Map/Objects/Afterwards/LastingBehaviours.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Map/Objects/Behaviours/GateBehaviours.h"
#include "Game/Map/Objects/Behaviours/ScreenBehaviours.h"
#include "Game/Map/Objects/InteractableClickObject.h"

namespace Vardun
{

ENGINE_TYPE(LastingAfterBehaviour);
ENGINE_TYPE(SwitchGraphicAfterBehaviour);
ENGINE_TYPE(TriggerSceneActionAfterBehaviour);
ENGINE_TYPE(TutorialCastleReclaimedAfterBattleWon);
ENGINE_TYPE(CastleRepairedAfterBehaviour);

void LastingAfterBehaviour::LoadProgress(IInteractableProgressData& progress, IInteractable& target)
{
    // An object still active hasn't been used up, so it keeps its first look.
    if (!progress.Active())
        Change(target);
}

Engine::Task<> LastingAfterBehaviour::Trigger(const InteractionResultsCollection&, IInteractable& interactable)
{
    Change(interactable);
    co_return;
}

void SwitchGraphicAfterBehaviour::Change(IInteractable& interactable)
{
    // An object whose graphic can't be overridden is passed over.
    if (auto* graphic = dynamic_cast<IOverridableGraphic*>(&interactable))
        graphic->SetGraphic(SwapGraphic);
}

Engine::Task<> TriggerSceneActionAfterBehaviour::Trigger(const InteractionResultsCollection&, IInteractable&)
{
    m_Action();
    m_ActionOnConditionOnly();
    // Holds up the awaiting caller after both actions have been called; a load goes through Change
    // and doesn't wait.
    co_await Engine::WaitScaled(m_Delay);
}

void TutorialCastleReclaimedAfterBattleWon::OnBattleCompleted()
{
    // The replacement is switched on before the owner goes, because destroying the owner takes
    // this behaviour with it.
    ReplacmenetObject->Owner().SetActive(true);
    if (HasOwner())
        Engine::Destroy(&Owner());
}

Engine::Task<> CastleRepairedAfterBehaviour::Trigger(const InteractionResultsCollection&, IInteractable& interactable)
{
    return OnRepaired(interactable);
}

Engine::Task<> CastleRepairedAfterBehaviour::OnRepaired(IInteractable& target)
{
    const Engine::Ref<IMapInteractable> castle = dynamic_cast<IMapInteractable*>(&target);
    if (!castle)
        co_return;
    // Kept in a local, since this behaviour and its fields are destroyed before the context is
    // used for the last time.
    IVardunGameContext& context = *m_GameContext;
    Engine::Destroy(Owner().Get<CurrencyBarrierBehaviour>());
    // The behaviour is added while the game runs, so it is given its context here by hand.
    castle->MonoObject().Owner().Add<ShowMainScreenInteractionBehaviour>().Initialize(context);
    Engine::Destroy(this);

    co_await Engine::NextFrame(); // both are gone then
    // Only now is the castle initialized again, so that it no longer meets the barrier but finds
    // the new behaviour.
    if (auto* initializable = dynamic_cast<IInitializableContext*>(castle.Get()))
        initializable->Initialize(context);
}

}
