#pragma once

#include "Game/Economy/Offers/Screens/SpecialOfferMonoTemplate.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Orlamet
{
class SnapScroller;
}

namespace Vardun
{

/// A place for each of any offers. Who wants to hear of purchases listens before they are made.
class SpecialOffersPanel final : public Orlamet::GenericItemPanel<ISpecialOffer*, SpecialOfferMonoTemplate>
{
public:
    Engine::Event<ISpecialOffer&> OnProductClick;
    Engine::Event<ISpecialOffer&> OnProductBought;

private:
    using Panel = Orlamet::GenericItemPanel<ISpecialOffer*, SpecialOfferMonoTemplate>;
    using Panel::SetupPrefab;

    void SetupPrefab(ISpecialOffer* const& offer, SpecialOfferMonoTemplate& place) override;
    void ProductClick(ISpecialOffer& offer) { OnProductClick(offer); }

    BOOST_DESCRIBE_CLASS(SpecialOffersPanel, (Panel), (), (), ())
};

/// The posters of a shop ("Offers/Posters"). They come before whatever else its content holds. Who wants to hear of
/// their events listens before they are made.
class VardunSpecialOfferPanel final
    : public Orlamet::GenericItemPanel<ISpecialOfferWithPrefab*, VardunSpecialOfferMonoTemplate>
{
public:
    Engine::Event<ISpecialOffer&> OnProductClick;
    Engine::Event<ISpecialOffer&> OnProductBought;
    Engine::Event<ISpecialOffer&> OnTimeUp;

    void Clear() override;
    /// Nothing happens when it is not shown.
    void Remove(const ISpecialOffer& offer);

private:
    using Panel = Orlamet::GenericItemPanel<ISpecialOfferWithPrefab*, VardunSpecialOfferMonoTemplate>;

    void SetupPrefab(ISpecialOfferWithPrefab* const& offer, VardunSpecialOfferMonoTemplate& place) override;
    void SetupPrefab(ISpecialOfferWithPrefab* const& offer, VardunSpecialOfferMonoTemplate& place, int index) override;
    void Discard(VardunSpecialOfferMonoTemplate& place);
    void CountPages();

    Engine::Ref<Orlamet::SnapScroller> m_Pages; // when the content is that of a pager

    BOOST_DESCRIBE_CLASS(VardunSpecialOfferPanel, (Panel), (), (), (m_Pages))
};

}
