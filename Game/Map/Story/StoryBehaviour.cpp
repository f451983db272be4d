#include "Game/Map/Story/StoryBehaviour.h"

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
    const bool isSilent = battle && !battle->HeroSetup.Hero;
    const bool hasSpoken = !isSilent && co_await m_Storyteller->Tell(m_Moment);
    // A lesson may have begun when the talk was over. Then the player comes back after it.
    co_return InteractionResult::Empty(hasSpoken && m_Tutorials->IsTutorialRunning());
}

}
