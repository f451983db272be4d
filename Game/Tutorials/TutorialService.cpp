/*
 * Keeps the progress of tutorials in one list of entries and saves it after each start, completed
 * step and completion. The storage half works by id, and the service half turns a name into a
 * definition and then uses its id. A tutorial gets its entry when it starts, and later reports
 * update that entry.
 */
#include "Game/Tutorials/TutorialService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Tutorials/Runner/Tutorial.h"
#include "Game/Tutorials/TutorialSettings.h"

namespace Vardun
{

ENGINE_TYPE(TutorialStepData);
ENGINE_TYPE(TutorialData);
ENGINE_TYPE(TutorialManagerData);

void TutorialDataStorage::OnStart()
{
    // A load replaces m_Data as a whole, so it is not repeated when the manager has already done
    // it.
    if (!Manager().IsLoaded(*this))
        Load();
}

// The pointer leads into the vector, so it holds only until an entry is added or the data is
// loaded anew.
const TutorialData* TutorialDataStorage::GetTutorialData(int id) const
{
    const auto found = std::ranges::find(m_Data.Tutorials, id, &TutorialData::Id);
    return found == m_Data.Tutorials.end() ? nullptr : &*found;
}

TutorialData& TutorialDataStorage::EntryOf(const Tutorial& tutorial)
{
    const auto found = std::ranges::find(m_Data.Tutorials, tutorial.Id(), &TutorialData::Id);
    if (found != m_Data.Tutorials.end())
        return *found;
    return m_Data.Tutorials.emplace_back(TutorialData{.Id = tutorial.Id(), .Completed = tutorial.Completed()});
}

void TutorialDataStorage::TutorialStarted(const Tutorial& tutorial)
{
    TutorialData& entry = EntryOf(tutorial);
    entry.Started = tutorial.Started;
    // Grows but never shrinks: with 5 saved steps and 3 in the tutorial, 5 stay and the last two
    // keep their old values. Each step's Index must lie below this size.
    entry.Steps.resize(std::max(entry.Steps.size(), tutorial.Steps().size()));
    for (const auto& step : tutorial.Steps())
        entry.Steps[step->Index] = {step->Index, step->Completed, step->Name()};
    m_IsTutorialRunning = true;
    Save();
}

void TutorialDataStorage::StepCompleted(const ITutorialStep& step)
{
    // Without an entry the step is not recorded. With one, at() throws if the index is beyond the
    // saved steps.
    if (GetTutorialData(step.GetTutorial().Id()))
        EntryOf(step.GetTutorial()).Steps.at(step.Index).Completed = step.Completed;
    Save();
}

void TutorialDataStorage::TutorialCompleted(const Tutorial& tutorial)
{
    EntryOf(tutorial).Completed = true;
    m_IsTutorialRunning = false;
    Save();
}

bool TutorialService::EntryTutorialCompleted() const
{
    const TutorialData* entry = GetTutorialData(Beginning::EntryTutorial);
    // A tutorial that is unknown or was never started counts as not completed.
    return entry && entry->Completed;
}

const TutorialDefinition* TutorialService::GetTutorialDefinition(std::string_view name) const
{
    return SettingsManager::TutorialSettings().GetChild(name);
}

const TutorialData* TutorialService::GetTutorialData(std::string_view name) const
{
    const TutorialDefinition* definition = GetTutorialDefinition(name);
    return definition ? GetTutorialData(definition->Id) : nullptr;
}

void TutorialService::CompleteTutorial(std::string_view name)
{
    const TutorialDefinition* definition = GetTutorialDefinition(name);
    if (!definition)
        throw std::invalid_argument("There is no tutorial " + std::string(name));
    const Tutorial tutorial(*definition, {});
    // Starting first creates or refreshes the entry that is then marked as completed, and each of
    // the two calls saves.
    TutorialStarted(tutorial);
    TutorialCompleted(tutorial);
}

void TutorialService::StepCompleted(const ITutorialStep& step)
{
    // Recorded before the announcement, so that listeners who ask for the tutorial's data already
    // find the step in it.
    TutorialDataStorage::StepCompleted(step);
    OnTutorialStepCompleted(step);
}

}
