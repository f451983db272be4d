#pragma once

#include <optional>

#include "Game/Progress/Challenges/ChallengeSettings.h"
#include "Game/Progress/Challenges/ITimeScheduler.h"
#include "Game/Progress/Challenges/Points/ChallengePointsSettings.h"

namespace Vardun
{

/// When a challenge runs. None has more than one such entry.
struct ChallengeScheduleCondition
{
    ChallengeSettingId Challenge;
    ChallengeSchedulerSettingId Scheduler;
    std::optional<ConditionCollection> Condition; // for beginning, and for being announced

    BOOST_DESCRIBE_CLASS(ChallengeScheduleCondition, (), (Challenge, Scheduler, Condition), (), ())
};

/// The weekly challenges and their schedule: the root of all their settings.
class ChallengesSettingsCollection final : public Orlamet::SettingsCollection
{
public:
    const ChallengeSettingsCollection* Challenges = nullptr;
    const TimeSchedulerSettingsCollection* Schedulers = nullptr;
    const ChallengeStepPointsSettingsCollection* ChallengeStepPoints = nullptr;
    const ChallengePointsSettingsCollection* ChallengePointsCalculations = nullptr;

    int ChallangesDisplay = 3; // so many of those to come are listed
    std::vector<ChallengeScheduleCondition> ChallengeSchedules;
    float UpdateInterval = 0.0f; // seconds between two looks at the schedules

private:
    void OnInitialize() override;

    BOOST_DESCRIBE_CLASS(ChallengesSettingsCollection, (Orlamet::SettingsCollection),
                         (ChallangesDisplay, ChallengeSchedules, UpdateInterval), (), ())
};

}
