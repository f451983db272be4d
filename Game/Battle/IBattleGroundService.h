#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

class BattleEnvironmentSetup;
struct CombatSetup;

/// The ground on which battles are fought. It is there between the showing of a battle and the hiding.
class IBattleGroundService : public virtual Orlamet::IService
{
public:
    virtual void PreLoadBattleGround(const BattleEnvironmentSetup& environment) = 0;
    virtual void Unload() = 0;
    virtual void ShowBattleGround(const CombatSetup& setup) = 0;
    /// Only now can it be seen: behind a closed curtain, and not over the map that the player comes from.
    virtual void Reveal() = 0;
    virtual void Hide() = 0;
};

}
