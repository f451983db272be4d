#pragma once

#include "Game/Economy/Offers/Kinds/SpecialOfferSettings.h"

namespace Vardun
{

class ArenaObjectRepository;
struct PlayerMovedArenaArgs;

/// Greets the player in a new arena. The offer of the first one comes by the trophies that he has won.
class ArenaSpecialOfferSettings final : public SpecialOfferSettings<ArenaSpecialOffer>, public IInitializableContext
{
public:
    int FirstOfferScore = 0;
    const ArenaObjectRepository* Arenas = nullptr; // an offer without a picture takes its arena's

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    bool ShouldAddOffer(Engine::DateTime, const SpecialOfferConditionInput&, const OfferList&) const override
    {
        return m_ArenaOfferToAdd != NoArena;
    }
    OfferList GetOffers(const std::vector<std::string>& offerIds) const override;

private:
    static constexpr int NoArena = -1;

    ISpecialOffer* SelectNewOffer(const std::vector<ArenaSpecialOffer>& definitions, const OfferList&) const override;
    void FillGraphic(SpecialOffer& offer, int arena) const;
    void OnArenaChange(const PlayerMovedArenaArgs& move);
    void OnScoreEarned(int score);

    mutable int m_ArenaOfferToAdd = NoArena; // not saved

    BOOST_DESCRIBE_CLASS(ArenaSpecialOfferSettings, (SpecialOfferSettings<ArenaSpecialOffer>),
                         (FirstOfferScore, Arenas), (), ())
};

}
