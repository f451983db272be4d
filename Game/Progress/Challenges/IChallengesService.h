#pragma once

#include <memory>
#include <vector>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ChallengeSettings;
class IChallenge;
class ITimeScheduler;

/// A challenge that runs, or one that is to come.
struct ChallengeData
{
    const ChallengeSettings* Settings = nullptr;
    std::shared_ptr<IChallenge> ActiveChallenge; // none for one to come
    const ITimeScheduler* Scheduler = nullptr;

    bool Active() const { return ActiveChallenge != nullptr; }
    bool operator==(const ChallengeData&) const = default;
};

/// The weekly challenges.
class IChallengesService : public virtual Orlamet::IService
{
public:
    /// A run has begun or ended, or has told of a change.
    Engine::Event<> OnChallengesChanged;

    /// Whether the player can take part in any.
    virtual bool Active() const = 0;
    /// Those that run, then the next few to come.
    virtual std::vector<ChallengeData> GetChallenges() const = 0;
};

}
