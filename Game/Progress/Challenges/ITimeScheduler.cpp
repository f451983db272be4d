/*
 * Leads scheduler ids to the Schedulers collection, read from the challenge settings at each call,
 * so those settings must be initialized before an id is resolved.
 */
#include "Game/Progress/Challenges/ITimeScheduler.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"

namespace Vardun
{

ENGINE_TYPE(TimeSchedulerSettings);
ENGINE_TYPE(TimeSchedulerSettingsCollection);
ENGINE_TYPE(ChallengeSchedulerSettingId);

const Orlamet::ISettingsCollection* ChallengeSchedulerSettingId::GetCollection() const
{
    return SettingsManager::ChallengeSettings().Schedulers;
}

}
