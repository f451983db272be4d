#pragma once

#include <memory>
#include <vector>

#include "Engine/Content/AssetLink.h"
#include "Engine/Objects/SceneObject.h"
#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Economy/Rewards/Worth/SerializedRewardFactory.h"
#include "Game/Progress/Challenges/ChallengeStepPointsSettings.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

class ChallengeSettingId;
class IChallenge;

/// A challenge as designers made it. What earns its points is told by its kind: see `Kinds/`.
class ChallengeSettings : public Engine::Asset
{
public:
    Orlamet::LocalizedTermId Name;
    Orlamet::LocalizedTermId Description;
    Orlamet::LocalizedTermId LongDescription;
    const Engine::Sprite* MainIcon = nullptr;
    const Engine::Sprite* Seal = nullptr;              // the wax that the icon is pressed into
    const Engine::Sprite* CurrencyIcon = nullptr;      // of its points
    Engine::AssetLink<Engine::SceneObject> InfoPrefab; // tells what earns how many
    ChallengeStepPointsSettingsId StepSettings;
    std::vector<SerializedReward> Rewards; // one for each step

    /// The asset's name, by which runs are saved.
    ChallengeSettingId SettingId() const;
    /// A new run, still to be initialised and started.
    virtual std::shared_ptr<IChallenge> CreateChallenge() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ChallengeSettings, (Engine::Asset),
                         (Name, Description, LongDescription, MainIcon, Seal, CurrencyIcon, InfoPrefab, StepSettings,
                          Rewards),
                         (), ())
};

class ChallengeSettingsCollection final : public Orlamet::StringSettingsCollection<ChallengeSettings>
{
public:
    ConditionCollection UnlockCondition; // while it does not hold, no challenge begins or ends

private:
    BOOST_DESCRIBE_CLASS(ChallengeSettingsCollection, (Orlamet::StringSettingsCollection<ChallengeSettings>),
                         (UnlockCondition), (), ())
};

class ChallengeSettingId final : public Orlamet::SettingsID<ChallengeSettings>
{
public:
    using SettingsID::SettingsID;

private:
    const Orlamet::ISettingsCollection* GetCollection() const override;

    BOOST_DESCRIBE_CLASS(ChallengeSettingId, (Orlamet::SettingsID<ChallengeSettings>), (), (), ())
};

}
