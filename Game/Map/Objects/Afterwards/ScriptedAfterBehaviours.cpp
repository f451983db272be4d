/*
 * Holds small scripted steps that follow an interaction: a pause, the way back to the battle
 * screen and a message to the map's channel. The first two act only under their trigger condition,
 * while the message goes out after each finished interaction.
 */
#include "Game/Map/Objects/Afterwards/ScriptedAfterBehaviours.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Home/BattleScreen.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(DelayAfterBehaviour);
ENGINE_TYPE(ShowMainScreenInteractionFinishedBehaviour);
ENGINE_TYPE(EnterTriggerMessageInteractionBehaviour);

Engine::Task<> DelayAfterBehaviour::Trigger(const InteractionResultsCollection&, IInteractable&)
{
    co_await Engine::WaitScaled(m_Delay);
}

void ShowMainScreenInteractionFinishedBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ScreenHolderLocator);
}

Engine::Task<> ShowMainScreenInteractionFinishedBehaviour::Trigger(const InteractionResultsCollection&, IInteractable&)
{
    // Waits until the closing has finished, so what follows this behaviour doesn't start while
    // screens are still closing.
    co_await m_ScreenHolderLocator->GetScreenHolder()->CloseUntil(BattleScreen::ID).WaitForFinish();
}

Engine::Task<> EnterTriggerMessageInteractionBehaviour::OnInteractionFinished(const InteractionResultsCollection&,
                                                                              IInteractable& interactable)
{
    // The results aren't looked at: reaching the place is enough, and the message carries the
    // object itself.
    Orlamet::Messages::Publish(ChannelId::Map::TIRGGER_ENTERED, interactable);
    return {};
}

}
