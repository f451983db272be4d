#pragma once

#include <memory>

namespace Vardun
{

class BattleContext;

/// What the player may do beside moving and striking.
struct EnableInputArgs
{
    bool CanPass = false;
    bool CanCast = false;
};

struct CombatEndedArgs
{
    std::shared_ptr<Vardun::BattleContext> BattleContext;
    bool PlayerWin = false; // side 0
};

}
