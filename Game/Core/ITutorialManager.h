#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ITutorialStep;
class Tutorial;
class TutorialDefinition;

struct TutorialStepData
{
    int Index = 0;
    bool Completed = false;
    std::string Name; // older records have none

    BOOST_DESCRIBE_CLASS(TutorialStepData, (), (Index, Completed, Name), (), ())
};

/// What is saved of a tutorial.
struct TutorialData
{
    int Id = 0;
    std::vector<TutorialStepData> Steps;
    bool Started = false;
    bool Completed = false;

    BOOST_DESCRIBE_CLASS(TutorialData, (), (Id, Steps, Started, Completed), (), ())
};

/// Where running tutorials leave their progress. Every change is saved.
class ITutorialDataStorage : public virtual Orlamet::IService
{
public:
    /// One was started in this run of the game, and has not ended.
    virtual bool IsTutorialRunning() const = 0;
    /// None when the player has not begun it. Valid until the next tutorial starts.
    virtual const TutorialData* GetTutorialData(int id) const = 0;

    virtual void TutorialStarted(const Tutorial& tutorial) = 0;
    virtual void StepCompleted(const ITutorialStep& step) = 0;
    virtual void TutorialCompleted(const Tutorial& tutorial) = 0;
    /// The running one has ended without being completed.
    virtual void TutorialAbandoned() = 0;
};

/// What the player has learnt, by the names of the tutorials.
class ITutorialManager : public virtual ITutorialDataStorage
{
public:
    /// When it is saved.
    Engine::Event<const ITutorialStep&> OnTutorialStepCompleted;

    /// The last of those that everybody begins with: the castle is repaired.
    virtual bool EntryTutorialCompleted() const = 0;
    /// None when there is no tutorial of this name.
    virtual const TutorialDefinition* GetTutorialDefinition(std::string_view name) const = 0;
    bool IsDefined(std::string_view name) const { return GetTutorialDefinition(name) != nullptr; }
    using ITutorialDataStorage::GetTutorialData;
    /// None when the player has not begun it, or when there is no such tutorial.
    virtual const TutorialData* GetTutorialData(std::string_view name) const = 0;
    /// Without running it. Throws when there is no such tutorial.
    virtual void CompleteTutorial(std::string_view name) = 0;
};

}
