#pragma once

#include "Engine/Events/Event.h"
#include "Game/Economy/Offers/SpecialOffersAggregator.h"
#include "Packages/Persistence/PersistentMonoBase.h"

namespace Vardun
{

class SpecialOffer;

class ISpecialOffersManager : public virtual Orlamet::IService,
                              public IInitializableContext,
                              public Orlamet::IStarteable,
                              public Orlamet::IUpdateable
{
public:
    Engine::Event<ISpecialOffer&> OnOfferAdded;

    virtual void OfferBought(ISpecialOffer& offer) = 0;
    /// Both bring the offers up to date first, which may start one.
    virtual const OfferList& GetActive() = 0;
    virtual OfferList GetNotShown() = 0;
    virtual void Show(ISpecialOffer& offer) = 0;
};

/// One whose offers all have posters.
class IVardunSpecialOfferManager : public virtual ISpecialOffersManager
{
public:
    std::vector<ISpecialOfferWithPrefab*> GetActiveWithPrefabs();
    std::vector<ISpecialOfferWithPrefab*> GetNotShownWithPrefabs();
};

/// A scheduler of offers that is one component, for a scene that has offers of its own: on a root object it becomes a
/// service. It adds an offer whenever its interval has passed on the device's clock. The game's shop and popups know
/// only the `ISpecialOffersAggregator`.
class SpecialOffersManager : public Orlamet::PersistentMonoBase,
                             public Orlamet::PersistentObjectBase<SpecialOffersData>,
                             public virtual ISpecialOffersManager
{
public:
    Orlamet::SerializableTimeSpan TimedOfferInterval;
    std::string PersistentDataKey;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override { Load(); }
    void OnUpdate() override;

    void OfferBought(ISpecialOffer& offer) override { m_Offers.Remove(offer); }
    const OfferList& GetActive() override;
    OfferList GetNotShown() override { return NotShownAmong(GetActive()); }
    void Show(ISpecialOffer& offer) override { offer.Show(); }

    std::string Key() const override { return PersistentDataKey; }
    void OnLoadSuccessful(SpecialOffersData data) override;
    void OnLoadUnSuccessful() override { LastOfferShow = Engine::DateTime::Now(); }
    std::optional<SpecialOffersData> OnSave() override { return m_Offers.Save(LastOfferShow); }

protected:
    Orlamet::IGameContext& GameContext() final { return *m_Context; }

    /// All that it can find again in a saved game.
    virtual OfferList AllOffers() const = 0;
    /// The one to add when the interval has passed, or none.
    virtual ISpecialOffer* GetNewOffer() const = 0;
    /// Also one that is active: it then runs twice. Nothing happens for none.
    void AddOffer(ISpecialOffer* offer);

private:
    void RefreshActiveOffers();

    IVardunGameContext* m_Context = nullptr;
    Engine::DateTime LastOfferShow; // when the last one was added
    RunningOffers m_Offers;
    int nextUpdate = 1; // seconds of game time

    BOOST_DESCRIBE_CLASS(SpecialOffersManager, (Orlamet::PersistentMonoBase), (TimedOfferInterval, PersistentDataKey),
                         (), ())
};

}
