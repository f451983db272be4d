#pragma once

#include <vector>

#include "Engine/Numbers/Curve.h"
#include "Packages/Settings/SettingsCollection.h"
#include "Packages/Settings/SettingsID.h"
#include "Packages/Utilities/Collections/Ranks.h"

namespace Vardun
{

/// What the last step needs, from an arena on.
struct ChallengeStepPoints : Orlamet::IRanked
{
    int ArenaRank = 0;
    int MaxPoints = 0;

    int GetRank() const override { return ArenaRank; }

    BOOST_DESCRIBE_CLASS(ChallengeStepPoints, (), (ArenaRank, MaxPoints), (), ())
};

/// How many points the steps of a challenge need.
class ChallengeStepPointsSettings final : public Engine::Asset
{
public:
    Engine::Curve StepProgres;                    // from the share of the steps to the share of the points
    std::vector<ChallengeStepPoints> PointsSetup; // by rising rank

    /// Multiples of 5, the first step's first. Throws when there is no entry at all.
    std::vector<int> GetStepPoints(int arenaRank, int stepCount) const;

private:
    BOOST_DESCRIBE_CLASS(ChallengeStepPointsSettings, (Engine::Asset), (StepProgres, PointsSetup), (), ())
};

class ChallengeStepPointsSettingsCollection final
    : public Orlamet::StringSettingsCollection<ChallengeStepPointsSettings>
{
    BOOST_DESCRIBE_CLASS(ChallengeStepPointsSettingsCollection,
                         (Orlamet::StringSettingsCollection<ChallengeStepPointsSettings>), (), (), ())
};

class ChallengeStepPointsSettingsId final : public Orlamet::SettingsID<ChallengeStepPointsSettings>
{
public:
    using SettingsID::SettingsID;

private:
    const Orlamet::ISettingsCollection* GetCollection() const override;

    BOOST_DESCRIBE_CLASS(ChallengeStepPointsSettingsId, (Orlamet::SettingsID<ChallengeStepPointsSettings>), (), (), ())
};

}
