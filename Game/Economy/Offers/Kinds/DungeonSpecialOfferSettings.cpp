/*
 * Keeps the class of the dungeon whose entrance was last left and matches it to an offer.
 * ShouldAddOffer and GetNewOffer read that class, and it lasts until StartOffer has used it or
 * ShouldAddOffer finds nothing to add.
 */
#include "Game/Economy/Offers/Kinds/DungeonSpecialOfferSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(DungeonClassOfferDefinition);
ENGINE_TYPE(DungeonSpecialOfferSettingsDefinition);

DungeonSpecialOfferSettings::DungeonSpecialOfferSettings(std::vector<DungeonClassOfferDefinition> offers)
    : m_DungeonOffers(std::move(offers))
{
    // The other methods dereference or hand out these pointers without a check, so entries without
    // an offer are dropped first.
    std::erase_if(m_DungeonOffers, [](const DungeonClassOfferDefinition& definition) { return !definition.Offer; });
}

void DungeonSpecialOfferSettings::Initialize(IVardunGameContext&)
{
    Orlamet::Messages::Subscribe(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, this,
                                 &DungeonSpecialOfferSettings::HandleEntryLeft);
}

void DungeonSpecialOfferSettings::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, this,
                                   &DungeonSpecialOfferSettings::HandleEntryLeft);
}

OfferList DungeonSpecialOfferSettings::Offers() const
{
    OfferList offers;
    for (const DungeonClassOfferDefinition& definition : m_DungeonOffers)
        offers.push_back(definition.Offer.get());
    return offers;
}

bool DungeonSpecialOfferSettings::ShouldAddOffer(Engine::DateTime, const SpecialOfferConditionInput&,
                                                 const OfferList& activeOffers) const
{
    const ISpecialOffer* offer = GetNewOffer(activeOffers);
    if (offer && !FindOffer(activeOffers, offer->Id()))
        return true;
    // Forgetting the class here keeps an old visit from bringing the offer up later, once the
    // running one has ended.
    m_DungeonEnterClosedImpression.reset();
    return false;
}

ISpecialOffer* DungeonSpecialOfferSettings::GetNewOffer(const OfferList&) const
{
    // An empty optional equals no class, so nothing is found before an entrance has been left.
    // With several entries of one class, the first wins.
    for (const DungeonClassOfferDefinition& definition : m_DungeonOffers)
        if (definition.Class == m_DungeonEnterClosedImpression)
            return definition.Offer.get();
    return nullptr;
}

void DungeonSpecialOfferSettings::StartOffer(ISpecialOffer& offer, Engine::DateTime startedAt) const
{
    offer.Start(startedAt);
    // GetNewOffer leaves the class in place, so it can be asked repeatedly; only the start uses it
    // up.
    m_DungeonEnterClosedImpression.reset();
}

}
