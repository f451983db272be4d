#pragma once

#include "Game/Battle/Brains/Trees/BehaviourTreeBrain.h"
#include "Game/Progress/Opponents/AiBrainSetup.h"

namespace Vardun
{

/// The plain brain.
class OldAiSetup : public AiBrainSetup
{
public:
    float CastChance = 0.0f; // each time a unit plays

    std::shared_ptr<IPlayerBrain> GetAIBrain(IVardunGameContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(OldAiSetup, (AiBrainSetup), (CastChance), (), ())
};

/// The brain that a beginner meets: it strikes after the player's first win, and casts after the sixth.
class TutorialAiSetup final : public OldAiSetup
{
public:
    std::shared_ptr<IPlayerBrain> GetAIBrain(IVardunGameContext& context) const override;

private:
    BOOST_DESCRIBE_CLASS(TutorialAiSetup, (OldAiSetup), (), (), ())
};

/// A brain that follows a behaviour tree.
class NodeTreeAiBrainSetup final : public AiBrainSetup, public TreeSetup
{
public:
    std::shared_ptr<IPlayerBrain> GetAIBrain(IVardunGameContext& context) const override;
    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(NodeTreeAiBrainSetup, (AiBrainSetup, TreeSetup), (), (), ())
};

}
