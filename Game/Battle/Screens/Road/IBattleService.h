#pragma once

#include "Engine/Tasks/Task.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Leads the player through battles: in, through the fight, and out again with its result.
class IBattleService : public virtual Orlamet::IService
{
public:
    /// A battle from the home screen, and more as long as the player wants them. Ends back at home.
    virtual Engine::Task<> ArenaCombat() = 0;
};

}
