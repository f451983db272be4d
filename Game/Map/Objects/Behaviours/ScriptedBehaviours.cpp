/*
 * Small steps for scripting a map object: show a dialog, wait, play a sound, run an action, or run
 * one when a tutorial is completed. Each returns an empty result and gives way to the next step,
 * after its delay if it has one. None of them needs guards or hands out items.
 */
#include "Game/Map/Objects/Behaviours/ScriptedBehaviours.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Map/Objects/Behaviours/PickupBehaviours.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(InfoDialogInteractionBehaviour);
ENGINE_TYPE(DelayInteractionBehaviour);
ENGINE_TYPE(SoundEffectInteractionBehaviour);
ENGINE_TYPE(TriggerSceneActionBehaviour);
ENGINE_TYPE(TutorialCompletedBehaviour);

void InfoDialogInteractionBehaviour::Show()
{
    Orlamet::Messages::Publish(ChannelId::Map::SHOW_INFO_DIALOG, MapInfoDialogArgs::Create(m_Caption, m_Description));
}

Interaction InfoDialogInteractionBehaviour::OnInteraction(IInteractable&)
{
    Show();
    co_return InteractionResult::Empty(false);
}

Interaction DelayInteractionBehaviour::OnInteraction(IInteractable&)
{
    co_await Engine::WaitScaled(m_Delay);
    co_return InteractionResult::Empty(false);
}

void SoundEffectInteractionBehaviour::Setup(IInteractable& interactable)
{
    // The sound is borrowed from a pickup on the same object. It replaces the configured sounds
    // only if that pickup overrides effects and has items; otherwise they stay.
    auto* instance = dynamic_cast<IMonoInstance*>(&interactable);
    const auto* pickup = instance ? instance->MonoObject().Owner().Get<PickupInteractionBehaviour>() : nullptr;
    if (pickup && pickup->EffectOverride() && !pickup->Items.empty())
        SetEventSounds({pickup->Items.front().Type().Sound});
}

Interaction SoundEffectInteractionBehaviour::OnInteraction(IInteractable&)
{
    Play();
    co_return InteractionResult::Empty(false);
}

Interaction TriggerSceneActionBehaviour::OnInteraction(IInteractable&)
{
    m_Action();
    // The delay follows the action and holds back the next step, not the action itself.
    co_await Engine::WaitScaled(m_Delay);
    co_return InteractionResult::Empty(false);
}

void TutorialCompletedBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_TutorialManager);
    // Covers a tutorial completed before this object was initialized; OnInteraction covers one
    // completed since.
    CheckTutorialCompleted();
}

Interaction TutorialCompletedBehaviour::OnInteraction(IInteractable&)
{
    CheckTutorialCompleted();
    co_return InteractionResult::Empty(false);
}

void TutorialCompletedBehaviour::CheckTutorialCompleted() const
{
    // An unknown tutorial counts as not completed. Nothing records that the action has run, so it
    // runs again at every check after completion and must bear repeating.
    if (const auto* tutorial = m_TutorialManager->GetTutorialData(m_TutorialId); tutorial && tutorial->Completed)
        m_Action();
}

}
