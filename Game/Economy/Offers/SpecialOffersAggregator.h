#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Offers/ISpecialOffersSetting.h"
#include "Game/Economy/Offers/RunningOffers.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

struct SpecialOffersAggregateData : SpecialOffersData
{
    std::vector<Orlamet::SerializableDateTime> LastOfferAddedBySystem;
    std::vector<Orlamet::SerializableDateTime> OfferAddedBeforeBySystem;

    BOOST_DESCRIBE_CLASS(SpecialOffersAggregateData, (SpecialOffersData),
                         (LastOfferAddedBySystem, OfferAddedBeforeBySystem), (), ())
};

/// A kind of offers, and when it last added one.
struct SpecialOfferSystem : SpecialOfferConditionInput
{
    const ISpecialOffersSetting* Settings = nullptr;
    Engine::DateTime OfferAddedBefore; // the one before, for when the last was added by a clock that was ahead

    Engine::DateTime LastAddedBy(Engine::DateTime now) const;
};

/// The scheduler of offers. Each update ends those whose time is up, and lets every kind in turn add one.
class SpecialOffersAggregator : public virtual ISpecialOffersAggregator,
                                public Orlamet::PersistentObjectBase<SpecialOffersAggregateData>,
                                public IInitializableContext,
                                public Orlamet::IStarteable,
                                public Orlamet::IUpdateable
{
public:
    explicit SpecialOffersAggregator(const std::vector<const ISpecialOffersSetting*>& settings);

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override { Load(); }
    void OnUpdate() override;

    void OfferBought(ISpecialOffer& offer) override;
    const OfferList& GetActive() const override { return m_Offers.Active(); }
    OfferList GetNotShown() const override { return NotShownAmong(GetActive()); }
    void Show(ISpecialOffer& offer) override { offer.Show(); }
    void AddOfferSystem(const ISpecialOffersSetting& settings, Engine::DateTime lastOfferAdded = {}) final;
    /// In the order in which they are asked.
    const std::vector<SpecialOfferSystem>& OfferSystems() const { return m_OfferSystems; }

    void OnLoadSuccessful(SpecialOffersAggregateData data) final;
    void OnLoadUnSuccessful() final;
    std::optional<SpecialOffersAggregateData> OnSave() final;

protected:
    void AddOffer(ISpecialOffer& offer, SpecialOfferSystem& system);
    /// Whatever the kind has to give, due or not.
    void AddNewOffer(SpecialOfferSystem& system);
    void UpdateOfferTimes();

    Orlamet::ITimeService* m_TimeService = nullptr;
    std::vector<SpecialOfferSystem> m_OfferSystems;

private:
    OfferList GetLoadedOffers(const SpecialOffersData& saved) const;

    Engine::DateTime LastOfferAdded;
    RunningOffers m_Offers;
};

}
