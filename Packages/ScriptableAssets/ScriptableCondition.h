#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Content/Asset.h"

namespace Orlamet
{

/// A question about the state of the game that designers put into settings.
class ScriptableCondition : public Engine::Asset
{
public:
    virtual bool IsConditionMet() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ScriptableCondition, (Engine::Asset), (), (), ())
};

}
