#include "Game/Map/Story/StoryBehaviour.h"

#include "Engine/Tasks/Waits.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Map/Objects/Behaviours/StartBattleBehaviour.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(StoryBehaviour);

void StoryBehaviour::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Storyteller, m_Tutorials);
}

Interaction StoryBehaviour::OnInteraction(IInteractable&)
{
    const auto* battle = Owner().Get<StartBattleBehaviour>();
    const bool isSilent = battle && !m_Storyteller->IsAbout(battle->HeroSetup.Hero);
    if (isSilent || !co_await m_Storyteller->Tell(m_Moment))
        co_return InteractionResult::Empty(false);
    // A lesson may begin now that the map is on top again. Then the player comes back after it.
    co_await Engine::NextFrame();
    co_return InteractionResult::Empty(m_Tutorials->IsTutorialRunning());
}

}
