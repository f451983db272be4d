#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Game/Core/Widgets/Countdown.h"
#include "Game/Economy/Offers/ISpecialOffer.h"

namespace Vardun
{

struct GameProductEventArgs;

/// A place for the poster of an offer. It counts the offer's time down, and follows a product from a tap until the
/// store has answered.
class SpecialOfferMonoTemplate : public Engine::Component
{
public:
    Engine::Event<ISpecialOffer&> OnProductClick;
    Engine::Event<ISpecialOffer&> OnProductBought;
    Engine::Event<ISpecialOffer&> OnTimeUp; // in each frame from then on

    /// An offer without a poster of its own is shown on the one that is there.
    void SetOffer(ISpecialOffer& offer);
    /// For a button outside the poster.
    void Click();

private:
    void EachFrame() override;
    void SwitchedOff() override;

    void TakeView(SpecialOfferPrefab* view);
    void ShowTime();
    void OfferClick(const IGameProduct& product);
    void ProductBought(const GameProductEventArgs& bought);
    void BuyFailed(const GameProductEventArgs& failure);
    void StopWatching(const IGameProduct& product);
    void ShowFailure(bool isShown);

    Engine::Ref<Engine::SceneObject> OfferViewParent;
    Engine::Ref<Engine::SceneObject> m_Failure; // seen when the store has refused, until the next try

    Engine::Ref<SpecialOfferPrefab> m_OfferView;
    ISpecialOffer* m_offer = nullptr;
    std::vector<const IGameProduct*> m_Watched; // once for each tap
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(SpecialOfferMonoTemplate, (Engine::Component), (Click), (), (OfferViewParent, m_Failure))
};

/// One of the game's panel ("Offers/Place").
class VardunSpecialOfferMonoTemplate final : public SpecialOfferMonoTemplate
{
public:
    std::string OfferId;
    ISpecialOffer* CurrentOffer = nullptr;

private:
    BOOST_DESCRIBE_CLASS(VardunSpecialOfferMonoTemplate, (SpecialOfferMonoTemplate), (), (), ())
};

}
