/*
 * Turns two game messages, a move to a new arena and a score close to the first offer's, into one
 * pending arena number. While that number is set, ShouldAddOffer says yes; SelectNewOffer then
 * takes it, clears it and picks an offer of that rank. Initialize must run before messages can
 * arrive, and DeInitialize ends both subscriptions.
 */
#include "Game/Economy/Offers/Kinds/ArenaSpecialOfferSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Core/ChannelId.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/ArenaObjectRepository.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(ArenaSpecialOfferSettings);

void ArenaSpecialOfferSettings::Initialize(IVardunGameContext& context)
{
    Orlamet::Messages::Subscribe(ChannelId::ARENA_MOVED, this, &ArenaSpecialOfferSettings::OnArenaChange);
    Orlamet::Messages::Subscribe(ChannelId::SCORE_EARNED, this, &ArenaSpecialOfferSettings::OnScoreEarned);
    for (const ArenaSpecialOffer& definition : Definitions())
        for (const auto& offer : definition.NewOffers)
            offer->Initialize(context);
}

void ArenaSpecialOfferSettings::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &ArenaSpecialOfferSettings::OnArenaChange);
    Orlamet::Messages::Unsubscribe(ChannelId::SCORE_EARNED, this, &ArenaSpecialOfferSettings::OnScoreEarned);
}

void ArenaSpecialOfferSettings::OnArenaChange(const PlayerMovedArenaArgs& move)
{
    // Arena 1 is left to OnScoreEarned, so only ranks from 2 up are noted here. A later message
    // replaces an arena that has not been taken yet.
    if (move.IsNewArena && move.MaxReached >= 2)
        m_ArenaOfferToAdd = move.MaxReached;
}

void ArenaSpecialOfferSettings::OnScoreEarned(int score)
{
    if (ArenaSpecialOffer::IsNear(score, FirstOfferScore))
        m_ArenaOfferToAdd = 1;
}

ISpecialOffer* ArenaSpecialOfferSettings::SelectNewOffer(const std::vector<ArenaSpecialOffer>& definitions,
                                                         const OfferList&) const
{
    // Taking the number also resets it, even if no definition has that rank, so one message leads
    // to one attempt. After a move to arena 3, the first definition of rank 3 is used and the
    // field is back at -1.
    const int arena = std::exchange(m_ArenaOfferToAdd, NoArena);
    SpecialOffer* offer = ArenaSpecialOffer::Select(definitions, arena);
    if (offer)
        FillGraphic(*offer, arena);
    return offer;
}

OfferList ArenaSpecialOfferSettings::GetOffers(const std::vector<std::string>& offerIds) const
{
    const OfferList offers = SpecialOfferSettings::GetOffers(offerIds);
    for (ISpecialOffer* offer : offers)
        FillGraphic(dynamic_cast<SpecialOffer&>(*offer), m_ArenaOfferToAdd);
    return offers;
}

void ArenaSpecialOfferSettings::FillGraphic(SpecialOffer& offer, int arena) const
{
    const BattleEnvironmentSetup* setup = Arenas ? Arenas->GetObject(arena) : nullptr;
    // A picture that the offer already has is kept.
    if (!offer.Graphic() && setup)
        offer.SetGraphic(setup->Arena->Icon);
}

}
