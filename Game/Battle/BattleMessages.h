#pragma once

#include <memory>

namespace Vardun
{

class BattleContext;

/// Only one side of a battle has units left.
struct CombatEndedArgs
{
    std::shared_ptr<Vardun::BattleContext> BattleContext;
    bool PlayerWin = false;
};

/// The player may give orders.
struct EnableInputArgs
{
    bool CanPass = false;
    bool CanCast = false;
};

}
