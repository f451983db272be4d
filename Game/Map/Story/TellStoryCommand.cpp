#include "Game/Map/Story/TellStoryCommand.h"

#include "Packages/Services/Require.h"

namespace Vardun
{

void TellStoryCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    Orlamet::Require(locator, m_Storyteller);
}

Engine::Task<> TellStoryCommand::OnExecute()
{
    if (const std::optional<StoryMoment> due = m_Storyteller->Due())
        co_await m_Storyteller->Tell(*due);
    Finish();
}

}
