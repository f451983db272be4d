#pragma once

#include <string_view>

#include "Packages/Services/IService.h"

namespace Vardun
{

/// What is saved of a tutorial.
struct TutorialData
{
    int Id = 0;
    bool Completed = false;
};

/// What the player has learnt, by the names of the tutorials.
class ITutorialManager : public virtual Orlamet::IService
{
public:
    /// Those that everybody begins with.
    virtual bool EntryTutorialCompleted() const = 0;
    /// Whether there is a tutorial of this name.
    virtual bool IsDefined(std::string_view name) const = 0;
    /// None when the player has not begun it, or when there is no such tutorial.
    virtual const TutorialData* GetTutorialData(std::string_view name) const = 0;
};

/// The same by their ids.
class ITutorialDataStorage : public virtual Orlamet::IService
{
public:
    virtual bool IsTutorialRunning() const = 0;
    virtual const TutorialData* GetTutorialData(int id) const = 0;
};

}
