#pragma once

#include <string>

#include "Packages/Persistence/SerializableTime.h"

namespace Orlamet
{

/// What the player has seen and got of a promoted application.
struct CrossPromoDataItemBase
{
    std::string Id;
    SerializableDateTime ExpireAt; // universal; unset until he has seen it
    int Impressions = 0;
    bool Rewarded = false;

    bool HasExpiry() const { return ExpireAt.Value() != Engine::DateTime(); }
    /// The first one fixes the end.
    void RecordImpression(Engine::DateTime expireUtc);
    void RecordInstallationClaimed() { Rewarded = true; }
    std::string ToString() const;

    BOOST_DESCRIBE_CLASS(CrossPromoDataItemBase, (), (Id, ExpireAt, Impressions, Rewarded), (), ())
};

}
