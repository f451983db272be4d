/*
 * Keeps a saved number of points for the player and derives a tier from it. Initialize fetches the
 * settings and starts listening to purchases, and OnStart then loads the record. While tiers are
 * off, the points are still kept and saved, but callers see 0 points and the default tier.
 */
#pragma once

#include "Engine/Platform/Store.h"
#include "Engine/Tasks/TaskScope.h"
#include "Game/Core/ServiceInstaller.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class IPurchaser;
class ISpecialOffer;
class IVardunShopDataService;
class PurchaseTierSettings;

/// How large the offers are that suit the player.
class IPurchaseTierService : public virtual Orlamet::IService
{
public:
    virtual bool IsEnabled() const = 0;
    // Worked out from the current points at each call, so it can change after any purchase or
    // declined offer.
    virtual int GetPurchaseTier() const = 0;
    /// 0 while tiers are not used.
    virtual int GetPoints() const = 0;
    /// The player has answered an offer.
    virtual void OfferImpression(bool bought, const ISpecialOffer* specialOffer) = 0;
};

/// The saved record.
struct PurchaseTierData
{
    int Points = 0; // never below 0

    BOOST_DESCRIBE_CLASS(PurchaseTierData, (), (Points), (), ())
};

/// Purchases bring points also while tiers are not used.
class PurchaseTierService final : public IPurchaseTierService,
                                  public Orlamet::PersistentObjectBase<PurchaseTierData>,
                                  public Orlamet::IInitializable<Orlamet::IGameContext>,
                                  public Orlamet::IStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    // Needs Initialize to have run: when loading fails, the default points are read from the
    // settings fetched there.
    void OnStart() override { Load(); }

    bool IsEnabled() const override;
    int GetPurchaseTier() const override;
    int GetPoints() const override { return IsEnabled() ? m_Data.Points : 0; }
    void OfferImpression(bool bought, const ISpecialOffer* specialOffer) override;

    // The record is stored under this key; with another one, points already saved would no longer
    // be found.
    std::string Key() const override { return "Player_Purchase_Tier"; }
    // A saved -5 is loaded as 0, so the lower limit holds from the start.
    void OnLoadSuccessful(PurchaseTierData data) override { m_Data.Points = std::max(data.Points, 0); }
    void OnLoadUnSuccessful() override;
    std::optional<PurchaseTierData> OnSave() override { return m_Data; }

private:
    void HandlePurchase(const Engine::StoreProduct& product, const std::string& token);
    Engine::Task<> Reward(Engine::Decimal price, std::string currency);
    void AddPoints(std::int64_t points);

    // Null until Initialize, which IsEnabled treats as tiers being off.
    const PurchaseTierSettings* m_Settings = nullptr;
    PurchaseTierData m_Data;
    IVardunShopDataService* m_VardunShopDataService = nullptr;
    IPurchaser* m_Purchaser = nullptr;
    // Holds the tasks that wait for a rate. DeInitialize drops them, because they use this object
    // again after the wait.
    Engine::TaskScope m_Requests;
};

class PurchaseTierServiceInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override { Install<PurchaseTierService>(context); }

private:
    BOOST_DESCRIBE_CLASS(PurchaseTierServiceInstaller, (ServiceInstaller), (), (), ())
};

}
