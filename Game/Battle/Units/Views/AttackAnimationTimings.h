#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Content/Asset.h"

namespace Vardun
{

/// The rhythm of a blow, in seconds.
class AttackAnimationTimings : public Engine::Asset
{
public:
    float OpponentFlipDelay = 0.2f;          // when the other one takes longer to turn around
    float FlippedoponentCounterDelay = 1.2f; // for its answer, before both turn back
    float AfterHitBeforeFlipDelay = 0.2f;    // before both turn back in any case
    Engine::Ease StepInEase = Engine::Ease::InOutCubic;
    Engine::Ease StepOutEase = Engine::Ease::InOutCubic;
    // For units without a clip of their own.
    float DefaultHitTime = 0.3f;
    float DefaultAttackLength = 0.6f;
    float DefaultFlipTime = 0.3f;

private:
    BOOST_DESCRIBE_CLASS(AttackAnimationTimings, (Engine::Asset),
                         (OpponentFlipDelay, FlippedoponentCounterDelay, AfterHitBeforeFlipDelay, StepInEase,
                          StepOutEase, DefaultHitTime, DefaultAttackLength, DefaultFlipTime),
                         (), ())
};

}
