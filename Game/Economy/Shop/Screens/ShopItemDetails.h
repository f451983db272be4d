#pragma once

#include "Game/Economy/Shop/Screens/ChestOfferDetail.h"

namespace Vardun
{

class CardPurchaseSlot;
class InGameChestProduct;
class InGameExchangeProduct;
class IScreenHolderLocator;
class IVardunSpellCardService;
class IVardunUnitCardService;
class ShopCardOffer;

// What a shop sells for a currency, seen from near. None of them buys: they only tell of the press.

class CardOfferDetail final : public OfferDetail, public IInitializableContext
{
public:
    Engine::Event<ShopCardOffer&> OnBuyClick;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void SetOffer(std::shared_ptr<ShopCardOffer> offer);
    void BuyClick() override { OnBuyClick(*m_Offer); }
    /// Shows all about the card.
    void OnCardClick();

private:
    /// What the player has of the card, and what its next level needs.
    std::string OwnedWords() const;

    Engine::Ref<CardPurchaseSlot> CardSlot;
    Engine::Ref<Engine::Label> CardCountText;
    Engine::Ref<Engine::Label> OwnedText;

    std::shared_ptr<ShopCardOffer> m_Offer;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
    IVardunUnitCardService* m_CardService = nullptr;
    IVardunSpellCardService* m_SpellService = nullptr;

    BOOST_DESCRIBE_CLASS(CardOfferDetail, (OfferDetail), (OnCardClick), (), (CardSlot, CardCountText, OwnedText))
};

class ShopChestOfferDetail final : public ChestOfferDetail
{
public:
    Engine::Event<const InGameChestProduct&> OnBuyClick;

    void SetChestOffer(const InGameChestProduct& product);
    void BuyClick() override { OnBuyClick(*m_Product); }

private:
    const InGameChestProduct* m_Product = nullptr;

    BOOST_DESCRIBE_CLASS(ShopChestOfferDetail, (ChestOfferDetail), (), (), ())
};

/// The player may take several at once.
class CurrencyOfferDetail final : public OfferDetail
{
public:
    Engine::Event<const InGameExchangeProduct&> OnBuyClick;

    /// At least 1.
    int MultiplyBy() const { return m_MultiplyBy; }

    void SetProduct(const InGameExchangeProduct& product, bool useMultiplication);
    void AddMultiply(int count);
    void BuyClick() override { OnBuyClick(*m_Product); }

private:
    void ShowAmounts();

    Engine::Ref<Engine::Image> CurrencyImage;
    Engine::Ref<Engine::Label> CurrencyCountText;
    Engine::Ref<Engine::SceneObject> MultiplyPanel; // optional, with its text
    Engine::Ref<Engine::Label> MultiplyByText;

    const InGameExchangeProduct* m_Product = nullptr;
    int m_MultiplyBy = 1;

    BOOST_DESCRIBE_CLASS(CurrencyOfferDetail, (OfferDetail), (AddMultiply), (),
                         (CurrencyImage, CurrencyCountText, MultiplyPanel, MultiplyByText))
};

}
