#pragma once

#include <cstdint>

#include "Packages/Services/IService.h"

namespace Vardun
{

/// What the player has earned with the offers of others.
class IOfferWallRewardService : public virtual Orlamet::IService
{
public:
    /// Asks for news; the answer comes later.
    virtual void CheckOfferWallCredits() = 0;
    /// Not granted yet.
    virtual std::int64_t GetOfferwallCredits() const = 0;
};

/// There is no offer wall yet.
class OfferWallRewardService final : public IOfferWallRewardService
{
public:
    void CheckOfferWallCredits() override {}
    std::int64_t GetOfferwallCredits() const override { return 0; }
};

}
