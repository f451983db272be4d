#pragma once

#include <optional>

#include "Engine/Tasks/Task.h"
#include "Game/Map/Story/StoryMoment.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class Hero;

/// Tells the story of the loaded map, each moment once. What is cut short is told again from its beginning.
class IStoryteller : public virtual Orlamet::IService
{
public:
    /// What comes by itself.
    virtual std::optional<StoryMoment> Due() const = 0;
    /// Whether he is the map's own hero; others may lead its other camps.
    virtual bool IsAbout(const Hero* hero) const = 0;
    /// Ends when the player has heard it. False, and at once, when there is nothing to tell, or nothing new.
    virtual Engine::Task<bool> Tell(StoryMoment moment) = 0;
};

}
