/*
 * Decides which offers the two schedulers add. Arena offers come at once from messages about
 * arenas and scores, while timed ones are drawn in GetNewOffer when the base class finds its
 * interval passed. Both ways end in the base class's AddOffer, so an arena offer also puts off the
 * next timed one.
 */
#include "Game/Economy/Offers/Managers/VardunSpecialOffersManager.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(VardunSpecialOffersManager);
ENGINE_TYPE(TimedEventSpecialOfferManager);

void VardunSpecialOffersManager::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_VardunShopDataService);
    SpecialOffersManager::Initialize(context);
    for (const ArenaSpecialOffer& definition : ArenaSpecialOffers)
        for (const auto& offer : definition.NewOffers)
            offer->Initialize(context);
    Orlamet::Messages::Subscribe(ChannelId::ARENA_MOVED, this, &VardunSpecialOffersManager::OnArenaChange);
    Orlamet::Messages::Subscribe(ChannelId::SCORE_EARNED, this, &VardunSpecialOffersManager::OnScoreEarned);
}

// Takes back both subscriptions of Initialize, which hold this object's address.
void VardunSpecialOffersManager::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &VardunSpecialOffersManager::OnArenaChange);
    Orlamet::Messages::Unsubscribe(ChannelId::SCORE_EARNED, this, &VardunSpecialOffersManager::OnScoreEarned);
}

void VardunSpecialOffersManager::OnArenaChange(const PlayerMovedArenaArgs& move)
{
    // Arena 1 is left out here: its offer comes from OnScoreEarned.
    if (move.IsNewArena && move.MaxReached >= 2)
        AddArenaOffer(move.MaxReached);
}

void VardunSpecialOffersManager::OnScoreEarned(int score)
{
    if (ArenaSpecialOffer::IsNear(score, FirstOfferScore))
        AddArenaOffer(1);
}

// A saved offer is looked up in this list by its id, so one that is missing here is dropped on
// loading.
OfferList VardunSpecialOffersManager::AllOffers() const
{
    OfferList offers = ListOf(ArenaSpecialOffers);
    std::ranges::copy(ListOf(PaymentRangedOffers), std::back_inserter(offers));
    std::ranges::copy(ListOf(MultipleOffers), std::back_inserter(offers));
    return offers;
}

ISpecialOffer* VardunSpecialOffersManager::GetNewOffer() const
{
    // A chance of 25 lets draws up to 0.25 through. If that yields no offer, the choice falls to
    // the last purchase as well.
    if (Engine::Random::Shared().Range(0.0f, 1.0f) <= static_cast<float>(MultipleOfferChance) / 100.0f)
        if (ISpecialOffer* offer = SelectMultipleOffer())
            return offer;
    return PaymentRangeSpecialOffer::Select(PaymentRangedOffers, m_VardunShopDataService->Data().LastPurchase);
}

ISpecialOffer* VardunSpecialOffersManager::SelectMultipleOffer() const
{
    // Draws a definition first, then one of its offers. With even draws over two definitions of
    // one and four offers, the single one comes up half the time, each of the four one time in
    // eight.
    return Orlamet::SelectRandom(Orlamet::SelectRandom(MultipleOffers).SpecialOffers());
}

ISpecialOffer* TimedEventSpecialOfferManager::GetNewOffer() const
{
    return Orlamet::SelectRandom(AllOffers());
}

}
