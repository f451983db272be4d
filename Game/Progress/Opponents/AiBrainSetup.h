#pragma once

#include <memory>

#include "Engine/Content/Asset.h"

namespace Vardun
{

class IPlayerBrain;
class IVardunGameContext;

/// Makes the computer's brain for one side of a battle.
class AiBrainSetup : public Engine::Asset
{
public:
    /// A new one each time.
    virtual std::shared_ptr<IPlayerBrain> GetAIBrain(IVardunGameContext& context) const = 0;

private:
    BOOST_DESCRIBE_CLASS(AiBrainSetup, (Engine::Asset), (), (), ())
};

}
