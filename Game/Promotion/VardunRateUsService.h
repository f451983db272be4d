#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// When to ask the player what he thinks of the game.
class IVardunRateUsService : public virtual Orlamet::IService
{
public:
    virtual bool ShouldShow() const = 0;
    virtual bool CooldownExpired() const = 0;
};

/// Never, as long as nobody can answer.
class VardunRateUsService final : public IVardunRateUsService
{
public:
    bool ShouldShow() const override { return false; }
    bool CooldownExpired() const override { return false; }
};

}
