/*
 * Links challenge settings to their ids: the id is made from the asset's name, and leads back to
 * the settings through the collection that SettingsManager holds.
 */
#include "Game/Progress/Challenges/ChallengeSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Progress/Challenges/ChallengesSettingsCollection.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeSettings);
ENGINE_TYPE(ChallengeSettingsCollection);
ENGINE_TYPE(ChallengeSettingId);

ChallengeSettingId ChallengeSettings::SettingId() const
{
    // Renaming the asset cuts it off from runs saved under the old name.
    return ChallengeSettingId(Asset::Name());
}

const Orlamet::ISettingsCollection* ChallengeSettingId::GetCollection() const
{
    return SettingsManager::ChallengeSettings().Challenges;
}

}
