/*
 * Sets up the four collections below the root of the challenge settings, each under its own name.
 */
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeScheduleCondition);
ENGINE_TYPE(ChallengesSettingsCollection);

// Until this has run the pointers are null, and scheduler and step point ids have no collection to
// search.
void ChallengesSettingsCollection::OnInitialize()
{
    Challenges = ConstructSettings<ChallengeSettingsCollection>("Challenges");
    Schedulers = ConstructSettings<TimeSchedulerSettingsCollection>("Schedulers");
    ChallengeStepPoints = ConstructSettings<ChallengeStepPointsSettingsCollection>("StepPointSettings");
    ChallengePointsCalculations = ConstructSettings<ChallengePointsSettingsCollection>("PointCalculators");
}

}
