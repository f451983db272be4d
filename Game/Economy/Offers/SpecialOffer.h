#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Ref.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/ISpecialOffer.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

class IPurchaseTierService;
class VardunSpecialOfferPrefab;

/// An offer of one product, whose id is its own.
class SpecialOffer : public ISingleProductSpecialOffer
{
public:
    const GameProduct* Product = nullptr;
    Orlamet::SerializableTimeSpan OfferTime;

    const GameProduct* OfferProduct() const override { return Product; }
    const std::string& Id() const override;
    const IGameProduct* GetProduct() const override;
    std::string Name() const final { return m_Caption.Value(); }
    const Engine::Sprite* Graphic() const final { return m_Graphic; }
    void SetGraphic(const Engine::Sprite* graphic) { m_Graphic = graphic; }
    bool WasShown() const final { return Showed; }
    Engine::TimeSpan RemainingTime() const final { return m_RemainingTime; }

    void Start(Engine::DateTime startedAt) override;
    /// Before its start it has its whole time.
    void Update(Engine::DateTime now) final;
    void Show() override { Showed = true; }
    void Load(const SpecialOfferData& data) override;
    SpecialOfferData ToFLatData() const override;

    bool Started = false;
    bool Showed = false;
    Engine::DateTime StartedIn;

private:
    Orlamet::TextReference m_Caption;
    const Engine::Sprite* m_Graphic = nullptr;
    Engine::TimeSpan m_RemainingTime;

    BOOST_DESCRIBE_CLASS(SpecialOffer, (), (Product, OfferTime), (), (m_Caption, m_Graphic))
};

/// One with a view of its chest.
class VardunSpecialOffer final : public SpecialOffer
{
public:
    Engine::Ref<VardunSpecialOfferPrefab> Prefab;

private:
    BOOST_DESCRIBE_CLASS(VardunSpecialOffer, (SpecialOffer), (Prefab), (), ())
};

class SpecialOfferWithPrefab : public SpecialOffer, public ISpecialOfferWithPrefab
{
public:
    SpecialOfferPrefab* Prefab() const override;
    /// Only when it has none.
    void SetDefaultPrefab(SpecialOfferPrefab* prefab);

private:
    Engine::Ref<SpecialOfferPrefab> m_Prefab;

    BOOST_DESCRIBE_CLASS(SpecialOfferWithPrefab, (SpecialOffer), (), (), (m_Prefab))
};

/// Several products, of which the player buys one, or each once.
class MultipleProductsSpecialOfferWithPrefab final : public SpecialOfferWithPrefab, public IMultipleProductsSpecialOffer
{
public:
    std::vector<const GameProduct*> Products;

    const std::string& Id() const override { return m_OfferId; }
    void SetId(std::string id) { m_OfferId = std::move(id); }
    const IGameProduct* GetProduct() const override { return m_ChosenProduct; }

    bool AllowBuyEachProduct() const override { return m_AllowBuyEachProduct; }
    const std::vector<std::string>& BoughtProducts() const override { return m_BoughtProducts; }
    std::vector<const IGameProduct*> OfferProducts() const override;
    void ChoseProduct(const IGameProduct& product) override { m_ChosenProduct = &product; }
    void SetProductBought(const IGameProduct& product) override;
    bool AllBought() const override;

    /// With all its products to be had again.
    void Start(Engine::DateTime startedAt) override;
    void Load(const SpecialOfferData& data) override;
    SpecialOfferData ToFLatData() const override;

private:
    std::string m_OfferId;
    bool m_AllowBuyEachProduct = false;
    const IGameProduct* m_ChosenProduct = nullptr;
    std::vector<std::string> m_BoughtProducts;

    BOOST_DESCRIBE_CLASS(MultipleProductsSpecialOfferWithPrefab, (SpecialOfferWithPrefab), (Products), (),
                         (m_OfferId, m_AllowBuyEachProduct))
};

struct ProductTier
{
    const GameProduct* Product = nullptr;
    int Tier = 0;

    BOOST_DESCRIBE_CLASS(ProductTier, (), (Product, Tier), (), ())
};

/// Products by purchase tier.
class ProductSelector
{
public:
    /// That of the nearest tier; of two that are as near, the first. None without tiers.
    const GameProduct* SelectProduct(int tier) const;

private:
    std::vector<ProductTier> m_Tiers;

    BOOST_DESCRIBE_CLASS(ProductSelector, (), (), (), (m_Tiers))
};

/// Sells the product of the tier that the player has when it is first asked for one, whatever tier he has later.
class PurchaseTierSpecialOfferWithPrefab final : public SpecialOfferWithPrefab,
                                                 public IPurchaseTierSpecialOffer,
                                                 public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    const std::string& Id() const override { return m_OfferId; }
    const GameProduct* OfferProduct() const override;
    void Load(const SpecialOfferData& data) override;
    SpecialOfferData ToFLatData() const override;

private:
    std::string m_OfferId;
    ProductSelector m_ProductSelector;
    IPurchaseTierService* m_PurchaseTierService = nullptr;
    mutable int m_PurchaseTier = -1; // not fixed yet

    BOOST_DESCRIBE_CLASS(PurchaseTierSpecialOfferWithPrefab, (SpecialOfferWithPrefab), (), (),
                         (m_OfferId, m_ProductSelector))
};

/// Offers that designers have set aside: no scheduler starts them.
class SpecialOfferConfig final : public Engine::Asset
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Offers", "_Offers"}};

    std::vector<std::shared_ptr<SpecialOffer>> Offers;

    SpecialOffer* GetActive() const { return nullptr; }

private:
    BOOST_DESCRIBE_CLASS(SpecialOfferConfig, (Engine::Asset), (Offers), (), ())
};

}
