#pragma once

#include "Engine/Events/Event.h"
#include "Engine/UI/Button.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Economy/Offers/ISpecialOffer.h"

namespace Vardun
{

class RewardPrefab;
class SpecialOffer;

// The posters of offers ("Templates/Offers"). Every label, picture and list of theirs may be left out.

class SpecialOfferPrefab : public Engine::Component
{
public:
    Engine::Event<const IGameProduct&> OnSpecialOfferClick;

    Engine::Ref<Engine::Label> RemainingTimeLabel; // written by whoever holds the poster
    Engine::Ref<Engine::Label> NameLabel;
    std::vector<Engine::Ref<Engine::Image>> Graphics;

    virtual void Show(ISpecialOffer& offer);
    virtual const IGameProduct* GetProduct() const = 0;
    /// The buy button.
    virtual void OnOfferClick();

private:
    BOOST_DESCRIBE_CLASS(SpecialOfferPrefab, (Engine::Component),
                         (RemainingTimeLabel, NameLabel, Graphics, OnOfferClick), (), ())
};

/// One product with its price and all that it holds: a whole poster, or a place on one of several products.
class SingleProductSpecialOfferPrefab final : public SpecialOfferPrefab
{
public:
    void Show(ISpecialOffer& offer) override;
    void SetProduct(const IGameProduct& product, bool isBought);
    const IGameProduct* GetProduct() const override { return m_Product; }
    void OnOfferClick() override;

private:
    void RefreshPrice();
    void ShowChest();
    void ShowCard();
    void SetCurrencies(const std::vector<CurrencyChange>& changes);
    void SetGeneratedCurrencies(const std::vector<CurrencyChange>& changes);
    bool HasLabel(const GameCurrency& currency) const;

    Engine::Ref<Engine::Image> Background;
    std::vector<Engine::Ref<Engine::Image>> ChestIcon;
    Engine::Ref<Engine::Label> ChestName;
    std::vector<Engine::Ref<RewardPrefab>> m_RewardPrefabs; // show its cards in turn
    std::vector<GameCurrencyText> CurenciiesLabels;
    Engine::Ref<Engine::Label> ProductPrice;
    Engine::Ref<Engine::Button> m_BuyButton;
    Engine::Ref<CurrencyView> m_CurrencyPrefab;
    Engine::Ref<Engine::SceneObject> m_CurrencyContent;
    bool m_CurrencyGenerated = false; // a copy of the prefab for each currency, in place of the labels
    bool m_ExceptLabels = false;      // ... but only for those that have no label

    std::vector<Engine::Ref<CurrencyView>> m_CurrencyViews;
    const IGameProduct* m_Product = nullptr;
    bool m_IsBought = false;

    BOOST_DESCRIBE_CLASS(SingleProductSpecialOfferPrefab, (SpecialOfferPrefab), (), (),
                         (Background, ChestIcon, ChestName, m_RewardPrefabs, CurenciiesLabels, ProductPrice,
                          m_BuyButton, m_CurrencyPrefab, m_CurrencyContent, m_CurrencyGenerated, m_ExceptLabels))
};

/// Several products. A tap on one chooses it.
class MultipleSpecialOfferPrefab final : public SpecialOfferPrefab
{
public:
    /// It throws when the offer has more products than there are places. Those that are left over are switched off.
    void Show(ISpecialOffer& offer) override;
    const IGameProduct* GetProduct() const override { return m_offer ? m_offer->GetProduct() : nullptr; }

private:
    void FirstFrame() override;
    void ProductClick(const IGameProduct& product);

    std::vector<Engine::Ref<SingleProductSpecialOfferPrefab>> Offers;
    IMultipleProductsSpecialOffer* m_offer = nullptr;

    BOOST_DESCRIBE_CLASS(MultipleSpecialOfferPrefab, (SpecialOfferPrefab), (), (), (Offers))
};

/// Only the chest of an offer, with nothing to tap.
class VardunSpecialOfferPrefab final : public Engine::Component
{
public:
    void Show(const SpecialOffer& offer);

private:
    Engine::Ref<Engine::Image> chestImage;
    Engine::Ref<Engine::Label> ChestName;

    BOOST_DESCRIBE_CLASS(VardunSpecialOfferPrefab, (Engine::Component), (), (), (chestImage, ChestName))
};

}
