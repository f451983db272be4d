/*
 * Turns a curve and a maximum for the arena into the points each step needs, and ties the ids of
 * these settings to their collection.
 */
#include "Game/Progress/Challenges/ChallengeStepPointsSettings.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeStepPoints);
ENGINE_TYPE(ChallengeStepPointsSettings);
ENGINE_TYPE(ChallengeStepPointsSettingsCollection);
ENGINE_TYPE(ChallengeStepPointsSettingsId);

std::vector<int> ChallengeStepPointsSettings::GetStepPoints(int arenaRank, int stepCount) const
{
    constexpr float Multiple = 5.0f;
    const auto most = static_cast<float>(Orlamet::GetForRank(PointsSetup, arenaRank, "GetStepPoints").MaxPoints);
    std::vector<int> points;
    for (int step = 1; step <= stepCount; step++)
    {
        // The casts keep the division from being whole, which would give 0 until the last step.
        // With 100 points and a share of 0.33, 6.6 rounds to 7 and makes 35. A stepCount of 0
        // gives an empty list.
        const float share = StepProgres.At(static_cast<float>(step) / static_cast<float>(stepCount));
        points.push_back(Engine::Truncate(Engine::RoundEven(share * most / Multiple) * Multiple));
    }
    return points;
}

const Orlamet::ISettingsCollection* ChallengeStepPointsSettingsId::GetCollection() const
{
    return SettingsManager::ChallengeSettings().ChallengeStepPoints;
}

}
