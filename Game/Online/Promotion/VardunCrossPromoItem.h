#pragma once

#include "Game/Core/RemoteConfiguration.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

enum class RemoteSpriteStatus
{
    Idle,
    Loading,
    Loaded,
    Failed
};

/// What the player has seen and got of a promoted game.
struct VardunCrossPromoPersistentItem
{
    std::string Id;
    Orlamet::SerializableDateTime ExpireAt;
    int Impressions = 0;
    bool Rewarded = false;
};

/// Another game that the player is told about.
class VardunCrossPromoItem
{
public:
    VardunCrossPromoPersistentItem PersistentData;
    RemotePromoItem Config;

    const std::string& TargetAppId() const { return Config.PackageName; }
    int Impressions() const { return PersistentData.Impressions; }
    bool Rewarded() const { return PersistentData.Rewarded; }
    /// An item without a picture has nothing to wait for.
    RemoteSpriteStatus SpriteStatus() const
    {
        return Config.ImageUrl.empty() ? RemoteSpriteStatus::Loaded : RemoteSpriteStatus::Idle;
    }
};

}
