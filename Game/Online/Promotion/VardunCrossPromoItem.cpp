/*
 * Joins a promotion's configuration with its saved progress and its remote picture. An impression
 * gets a new id and its placement's name, but does not always reach the saved count and expiry.
 * Without an image address there is no picture object, and loading or unloading does nothing.
 */
#include "Game/Online/Promotion/VardunCrossPromoItem.h"

#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(VardunCrossPromoPersistentItem);

VardunCrossPromoItem::VardunCrossPromoItem(RemotePromoItem config, VardunCrossPromoPersistentItem saved)
    : PersistentData(std::move(saved)), Config(std::move(config))
{
    constexpr int retries = 4;
    constexpr int baseDelayMs = 4000;
    // A new item starts with default progress, and Id() reads the id from there.
    PersistentData.Id = Config.Id;
    if (!Config.ImageUrl.empty())
        m_RemoteSprite = std::make_unique<Orlamet::RemoteSprite>(Config.ImageUrl, retries, baseDelayMs);
}

void VardunCrossPromoItem::RecordImpression(Engine::DateTime expireUtc, CrossPromoPlacement placement)
{
    // With no impressions yet, a shop view passes its expiry on. From one upwards the shop's
    // expiry is ignored, so visits cannot prolong the offer.
    if (placement == CrossPromoPlacement::OfferPopup || Impressions() == 0)
        PersistentData.RecordImpression(expireUtc);
    PersistentData.ImpressionGuid = Engine::Random::NewUuid();
    PersistentData.Placement = Engine::EnumName(placement);
}

Orlamet::RemoteSpriteStatus VardunCrossPromoItem::SpriteStatus() const
{
    return m_RemoteSprite ? m_RemoteSprite->Status() : Orlamet::RemoteSpriteStatus::Loaded;
}

Engine::Task<> VardunCrossPromoItem::LoadSpriteWithTimeoutAsync(float timeout, Engine::CancelToken token)
{
    if (m_RemoteSprite)
        co_await m_RemoteSprite->LoadWithTimeoutAsync(timeout, token);
}

void VardunCrossPromoItem::UnloadSprite()
{
    if (m_RemoteSprite)
        m_RemoteSprite->Unload();
}

}
