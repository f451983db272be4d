#pragma once

#include <functional>

#include "Engine/Time/TimeSpan.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Chests that are earned, and then claimed, one after the other, as they stand just now.
struct RewardLadder
{
    int Length = 0;
    int Earned = 0;
    int Claimed = 0;
    /// Opens the oldest chest that is earned and not claimed, if there is one.
    std::function<void()> ClaimNext;

    int Waiting() const { return Earned - Claimed; }
};

/// Rewards for coming back, and for playing. What is earned never lapses; a ladder that is wholly claimed begins anew
/// on the next day.
class IGameplayRewardService : public virtual Orlamet::IService
{
public:
    virtual RewardLadder Daily() = 0;
    virtual RewardLadder Gameplay() = 0;
    /// Since the ladder began.
    virtual Engine::TimeSpan PlayTime() const = 0;

    /// Whether there is a step that is not claimed, earned or not.
    virtual bool ShowGameplayRewardButton() const = 0;
    virtual bool ShowDailyRewardButton() const = 0;
};

}
