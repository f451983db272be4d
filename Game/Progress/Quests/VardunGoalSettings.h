#pragma once

#include "Game/Progress/Quests/VardunGoal.h"
#include "Packages/Goals/TimedGoalSystem.h"

namespace Vardun
{

/// The quests of a day, a week or a month. The first is the main one.
class VardunGoalSettings final : public Orlamet::TimedGoalsSettings<VardunGoal>
{
public:
    std::string PersistenceKey;

private:
    BOOST_DESCRIBE_CLASS(VardunGoalSettings, (Orlamet::TimedGoalsSettings<VardunGoal>), (PersistenceKey), (), ())
};

}
