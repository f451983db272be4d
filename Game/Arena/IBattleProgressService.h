#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// How far the player has come in the arenas.
class IBattleProgressService : public virtual Orlamet::IService
{
public:
    virtual int ArenaRank() const = 0;
};

}
