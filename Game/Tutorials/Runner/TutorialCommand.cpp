/*
 * Plays one tutorial as a command and puts the game back in order afterwards. Process builds a
 * Tutorial from the definition and the steps, and Play initialises and runs it. Clearing away and
 * OnBeforeFinish follow even after a failure, each in an Attempt of its own, so an exception in
 * one does not keep the next from its turn. Finish comes last.
 */
#include "Game/Tutorials/Runner/TutorialCommand.h"

#include "Engine/Content/Content.h"
#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/IWorldMap.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Turns a missing definition into an exception that names it, so callers can hold a reference.
template <class T>
const T& Defined(const T* definition, const std::string& what)
{
    if (!definition)
        throw std::invalid_argument(what + " is not defined");
    return *definition;
}

}

TutorialCommand::TutorialCommand(std::string_view tutorialId, TutorialTrigger trigger,
                                 bool enableBackNavigationAfterFinish)
    : Command(trigger.Priority, CategoryNames(trigger.Categories)),
      m_Definition(
          Defined(SettingsManager::TutorialSettings().GetChild(tutorialId), "The tutorial " + std::string(tutorialId))),
      m_EnableBackNavigationAfterFinish(enableBackNavigationAfterFinish)
{
    m_Condition = std::move(trigger.Condition);
}

const TutorialStepDefinition* TutorialCommand::RequiredStep(std::string_view name) const
{
    return &Defined(Step(name), "The step " + std::string(name) + " of " + TutorialId());
}

const DialogTutorialStepDefinition& TutorialCommand::DialogStep(std::string_view name) const
{
    // A definition of another kind has no dialogues; that ends in the same exception as a missing
    // step.
    const auto* dialogs = dynamic_cast<const DialogTutorialDefinition*>(&m_Definition);
    return Defined(dialogs ? dialogs->GetDialogStepDefinition(name) : nullptr,
                   "The step " + std::string(name) + " of " + TutorialId());
}

void TutorialCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    IVardunGameContext* game = nullptr;
    Orlamet::Require(locator, m_ScreenHolderLocator, m_TutorialManager, game);
    // The manager also serves as the data storage to which the tutorial saves its progress.
    m_TutorialContext =
        std::make_unique<TutorialContext>(*m_ScreenHolderLocator, *m_TutorialManager, game->ServiceLocator());
}

Engine::Task<> TutorialCommand::Process()
{
    // The Tutorial is new for each run but shares the command's steps, whose state Initialize sets
    // again.
    m_Tutorial = std::make_unique<Tutorial>(m_Definition, m_Steps);
    // Must be set before OnBeforeFinish reads it: a tutorial that broke off uncompleted gives the
    // back key back, whatever the constructor was told.
    if (!co_await Attempt(Play()) && !m_Tutorial->Completed())
        m_EnableBackNavigationAfterFinish = true;
    co_await Attempt(ClearAway());
    co_await Attempt(OnBeforeFinish());
    Engine::Destroy(m_SkipButton.Get());
    // After OnBeforeFinish, which still needs both pointers that are cleared here.
    Cleanup();
    Finish();
}

Engine::Task<> TutorialCommand::Play()
{
    m_Tutorial->Initialize(*m_TutorialContext);
    co_await OnBeforeStart();
    co_await ProcessTutorial();
}

Engine::Task<> TutorialCommand::ClearAway()
{
    // Before DeInitialize, so that a step still running gets its End first.
    m_Tutorial->Abandon(); // if anything is left of it
    m_Tutorial->DeInitialize();
    co_return;
}

Engine::Task<bool> TutorialCommand::Attempt(Engine::Task<> work) const
{
    try
    {
        co_await work;
        co_return true;
    }
    catch (const Engine::OperationCancelled&)
    {
        // Also reached when a tutorial has lost its targets too often. The caller gets false, as
        // for an error; only the log differs.
        Orlamet::LogOf<TutorialCommand>().Info(CMDName(), " was given up");
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<TutorialCommand>().Error(CMDName(), " failed: ", error.what());
    }
    co_return false;
}

Engine::Task<> TutorialCommand::OnBeforeStart()
{
    Screens().SetBackAction(false);
    // No map may be loaded; on a loaded one the player's walk must not go on under the tutorial.
    if (const IWorldMap* map = Orlamet::Require<IMapService>(m_TutorialContext->ServiceLocator()).LoadedMap())
        map->Player().Get<PlayerMapNavigation>()->StopWalking();
    co_return;
}

Engine::Task<> TutorialCommand::ProcessTutorial()
{
    return m_Tutorial->StartTutorialAsync();
}

Engine::Task<> TutorialCommand::OnBeforeFinish()
{
    // With false from the constructor, the back key stays off after a tutorial that went well
    // until the entry tutorial is completed.
    Screens().SetBackAction(m_EnableBackNavigationAfterFinish || m_TutorialManager->EntryTutorialCompleted());
    co_return;
}

void TutorialCommand::Cleanup()
{
    if (Repeatable)
        return; // it will need them again
    m_ScreenHolderLocator = nullptr;
    m_TutorialManager = nullptr;
}

void TutorialCommand::CreateSkipButton()
{
    const Engine::SceneObject& button = *Engine::Content::Template("Templates/Tutorials/Skip");
    m_SkipButton = &Engine::MakeCopy(button, &m_TutorialContext->TutorialOverlayParent());
    // Needs the Tutorial that Process creates, so call this from OnBeforeStart or later, not from
    // a constructor.
    m_SkipButton->Get<Engine::Button>()->OnClick.Add(m_Tutorial.get(), &Tutorial::ForceComplete);
}

}
