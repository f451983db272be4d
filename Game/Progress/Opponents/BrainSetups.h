#pragma once

#include "Game/Progress/Opponents/AiBrainSetup.h"

namespace Vardun
{

/// The plain brain.
class OldAiSetup final : public AiBrainSetup
{
public:
    float CastChance = 0.0f; // each time a unit plays

    std::shared_ptr<IPlayerBrain> GetAIBrain(IVardunGameContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(OldAiSetup, (AiBrainSetup), (CastChance), (), ())
};

/// The brain that a beginner meets.
class TutorialAiSetup final : public AiBrainSetup
{
public:
    float CastChance = 0.0f;

    std::shared_ptr<IPlayerBrain> GetAIBrain(IVardunGameContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(TutorialAiSetup, (AiBrainSetup), (CastChance), (), ())
};

}
