#pragma once

#include <array>

#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Quests/VardunGoal.h"
#include "Packages/Goals/TimedGoalSystem.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The quests of one period.
using IVardunQuestSystem = Orlamet::ITimedGoalSystem<IVardunGameContext, VardunGoal>;

/// The daily, weekly and monthly quests.
class IVardunQuestSystemService : public virtual Orlamet::IService
{
public:
    // Of any of the three.
    IVardunQuestSystem::GoalEvent OnGoalFinished;
    IVardunQuestSystem::GoalEvent OnGoalClaimed;

    /// Whether the player has quests. Until then the systems have none.
    virtual bool IsActive() const = 0;
    virtual IVardunQuestSystem& DailyQuests() = 0;
    virtual IVardunQuestSystem& WeeklyQuests() = 0;
    virtual IVardunQuestSystem& MonthlyQuest() = 0;
    std::array<IVardunQuestSystem*, 3> Systems() { return {&DailyQuests(), &WeeklyQuests(), &MonthlyQuest()}; }

    /// The player's claim: marks the quest and pays it for the highest arena reached. False, and nothing changes, when
    /// it is unfinished or claimed.
    virtual bool ClaimQuest(Quest& quest) = 0;
};

}
