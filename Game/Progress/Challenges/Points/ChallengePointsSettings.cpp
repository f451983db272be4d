/*
 * Gives access to the points collection held by the challenge settings, which
 * ChallengePointsSettingsId::GetCollection uses to turn an id into settings.
 */
#include "Game/Progress/Challenges/Points/ChallengePointsSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"

namespace Vardun
{

ENGINE_TYPE(ChallengePointsSettingsBase);
ENGINE_TYPE(ChallengePointsSettingsCollection);

const ChallengePointsSettingsCollection* ChallengePointsSettingsCollection::Loaded()
{
    return SettingsManager::ChallengeSettings().ChallengePointsCalculations;
}

}
