#pragma once

#include <boost/describe/enum.hpp>

#include "Game/Core/RemoteConfiguration.h"
#include "Packages/CrossPromo/CrossPromoDataItemBase.h"
#include "Packages/CrossPromo/CrossPromoServiceBase.h"
#include "Packages/CrossPromo/RemoteSprite.h"

namespace Vardun
{

enum class CrossPromoPlacement
{
    OfferPopup,
    ShopScreen
};
BOOST_DESCRIBE_ENUM(CrossPromoPlacement, OfferPopup, ShopScreen)

struct VardunCrossPromoPersistentItem : Orlamet::CrossPromoDataItemBase
{
    // Of the last time that the player saw it.
    std::string ImpressionGuid;
    std::string Placement;

    BOOST_DESCRIBE_CLASS(VardunCrossPromoPersistentItem, (Orlamet::CrossPromoDataItemBase), (ImpressionGuid, Placement),
                         (), ())
};

/// Another game that the player is told about: what the remote configuration says of it, and how far he has come.
class VardunCrossPromoItem final : public Orlamet::ICrossPromoItem
{
public:
    explicit VardunCrossPromoItem(RemotePromoItem config, VardunCrossPromoPersistentItem saved = {});

    VardunCrossPromoPersistentItem PersistentData;
    RemotePromoItem Config;

    const std::string& Id() const override { return PersistentData.Id; }
    int Priority() const { return Config.Priority; }
    int Order() const { return -1; }
    const std::string& TargetAppId() const { return Config.PackageName; }
    Engine::DateTime ExpireAt() const { return PersistentData.ExpireAt; }
    int Impressions() const { return PersistentData.Impressions; }
    bool Rewarded() const { return PersistentData.Rewarded; }

    /// The shop counts only as the very first impression.
    void RecordImpression(Engine::DateTime expireUtc, CrossPromoPlacement placement);
    void RecordInstallationClaimed() { PersistentData.RecordInstallationClaimed(); }

    const Engine::Sprite* Sprite() const { return m_RemoteSprite ? m_RemoteSprite->Sprite() : nullptr; }
    /// An item without a picture has nothing to wait for.
    Orlamet::RemoteSpriteStatus SpriteStatus() const;
    Engine::Task<> LoadSpriteWithTimeoutAsync(float timeout, Engine::CancelToken token);
    void UnloadSprite();

private:
    std::unique_ptr<Orlamet::RemoteSprite> m_RemoteSprite;
};

}
