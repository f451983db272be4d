#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

/// The pauses of a battle, in seconds at the slowest speed.
class CombatTimingSettings : public Engine::Asset
{
public:
    float GameStartDelay = 1.0f;
    float StartTurnDelay = 0.0f;
    float PassDelay = 0.5f;
    float SkipDelay = 0.5f;
    float EndTurnDelay = 0.0f;
    float GameEndDelay = 1.0f;
    float Farewell = 0.0f; // so long the winners stay on the field when the end is told

private:
    BOOST_DESCRIBE_CLASS(CombatTimingSettings, (Engine::Asset),
                         (GameStartDelay, StartTurnDelay, PassDelay, SkipDelay, EndTurnDelay, GameEndDelay, Farewell),
                         (), ())
};

}
