#pragma once

#include "Packages/Services/IService.h"

namespace Orlamet
{

/// A source of chances: the game's own sequence, or one that a seed repeats.
class IRandom
{
public:
    virtual ~IRandom() = default;

    /// 0 to 1, both possible.
    virtual float Value() = 0;
    virtual int Next() = 0;
    /// The upper end is never reached. An empty range gives its start.
    virtual int Range(int from, int to) = 0;
    /// The upper end may be reached.
    virtual float Range(float from, float to) = 0;
};

/// The game's random service.
class IRandomService : public virtual IRandom, public virtual IService
{
};

}
