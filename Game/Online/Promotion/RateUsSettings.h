#pragma once

#include "Engine/Content/Asset.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// How often players are asked what they think of the game.
class RateUsSettings : public Engine::Asset
{
public:
    Orlamet::SerializableTimeSpan CooldownPeriod; // from one time to the next
    int MaxShowInSession = 0;
    int MaxShowGlobal = 0;
    std::string StoreAddress; // where the store shows games, by their ids

private:
    BOOST_DESCRIBE_CLASS(RateUsSettings, (Engine::Asset),
                         (CooldownPeriod, MaxShowInSession, MaxShowGlobal, StoreAddress), (), ())
};

}
