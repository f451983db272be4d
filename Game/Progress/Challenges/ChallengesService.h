#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// The weekly challenges.
class IChallengesService : public virtual Orlamet::IService
{
public:
    /// Whether the player can take part in any.
    virtual bool Active() const = 0;
};

/// There are none yet.
class ChallengesService final : public IChallengesService
{
public:
    bool Active() const override { return false; }
};

}
