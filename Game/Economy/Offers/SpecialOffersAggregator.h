#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/ISpecialOffersAggregator.h"
#include "Game/Economy/Offers/ISpecialOffersSetting.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

/// The running offers as they are saved.
struct SpecialOffersData
{
    std::vector<SpecialOfferData> ActiveOffers;
    Orlamet::SerializableDateTime LastOfferShow; // when the last one was added

    BOOST_DESCRIBE_CLASS(SpecialOffersData, (), (ActiveOffers, LastOfferShow), (), ())
};

struct SpecialOffersAggregateData : SpecialOffersData
{
    std::vector<Orlamet::SerializableDateTime> LastOfferAddedBySystem;

    BOOST_DESCRIBE_CLASS(SpecialOffersAggregateData, (SpecialOffersData), (LastOfferAddedBySystem), (), ())
};

/// A kind of offers, and when it last added one.
struct SpecialOfferSystem : SpecialOfferConditionInput
{
    const ISpecialOffersSetting* Settings = nullptr;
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
    const OfferList& GetActive() const override { return m_ActiveOffers; }
    OfferList GetNotShown() const override { return NotShownAmong(m_ActiveOffers); }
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
    OfferList GetLoadedOffers(const std::vector<SpecialOfferData>& saved) const;

    Engine::DateTime LastOfferAdded;
    OfferList m_ActiveOffers;
};

}
