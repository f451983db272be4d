/*
 * Declares the tiles that stand for products in the shop, as one chain of classes from a base
 * without a product type down to a concrete tile for each kind. The caller gives the product to
 * Init, which passes it to SetProduct; from then on FillDetails, ItemClick and the purchase
 * handlers work from the one shared m_Product. The template layer in between adds only typed
 * access to it. Each layer that shows something more overrides FillDetails, and outsiders hear of
 * presses and purchases through the events of the two handler interfaces.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"

namespace Vardun
{

class IProductClickHandler
{
public:
    virtual ~IProductClickHandler() = default;

    Engine::Event<const IGameProduct&> OnProductClick;
};

class IProductBoughtEventHandler
{
public:
    virtual ~IProductBoughtEventHandler() = default;

    Engine::Event<const IGameProduct&> OnProductBought;
    // The arguments pair the product with the message of the failure, while the event for success
    // carries the product alone.
    Engine::Event<const GameProductEventArgs&> OnProductBoughtFailed;
};

/// Shows a product of any kind, and passes on what happens to it while it is seen. Each of its parts may be left out,
/// and goes when there is nothing to show in it.
class ProductMonoTemplateBase : public Engine::Component, public IProductClickHandler, public IProductBoughtEventHandler
{
public:
    virtual void FillDetails();
    // Needs a product to have been set, as it dereferences m_Product without a check. It is
    // virtual so that a kind of tile can answer a press by itself.
    virtual void ItemClick() { OnProductClick(*m_Product); }

protected:
    void SetProduct(const GameProduct& product);
    // Reports the tile's own product with the reason, so a derived tile can announce a failure
    // with nothing but a text.
    void ProductBuyFailed(const std::string& reason) { OnProductBoughtFailed({m_Product, reason}); }
    static void ShowText(const Engine::Ref<Engine::Label>& label, const std::string& text);

    void SwitchedOn() override;
    void SwitchedOff() override;

    Engine::Ref<Engine::Label> m_ProductName;
    Engine::Ref<Engine::Label> m_ProductDescription;
    Engine::Ref<Engine::Label> m_ProductPrice;
    Engine::Ref<Engine::Image> m_ProductIcon;
    Engine::Ref<Engine::Button> m_ItemButton;
    // Not owned, and null until a product is set. The product has to live as long as the tile may
    // still be pressed, filled or told of a purchase.
    const GameProduct* m_Product = nullptr;

private:
    // The product passed on is the one named in the arguments; HandleFailed below takes only the
    // message from them and adds m_Product itself.
    void HandleBought(const GameProductEventArgs& bought) { OnProductBought(*bought.Product); }
    void HandleFailed(const GameProductEventArgs& failure) { ProductBuyFailed(failure.Message); }

    // After the bases come the public, protected and private members, in that order. Neither
    // m_Product nor the two handler interfaces are listed, so code that walks the description does
    // not see them.
    BOOST_DESCRIBE_CLASS(ProductMonoTemplateBase, (Engine::Component), (),
                         (m_ProductName, m_ProductDescription, m_ProductPrice, m_ProductIcon, m_ItemButton), ())
};

template <class TProduct>
class GenericProductMonoTemplate : public ProductMonoTemplateBase
{
public:
    void Init(const TProduct& product) { SetProduct(product); }
    // The cast is not checked at run time. It holds because Init accepts only a TProduct, so a
    // derived class that calls SetProduct directly must keep to that type as well.
    const TProduct& Product() const { return static_cast<const TProduct&>(*m_Product); }

private:
    BOOST_DESCRIBE_CLASS(GenericProductMonoTemplate, (ProductMonoTemplateBase), (), (), ())
};

/// With the picture of its currency beside the price.
template <class TProduct>
class InGameProductMonoTemplate : public GenericProductMonoTemplate<TProduct>
{
public:
    void FillDetails() override
    {
        // Naming the class calls its version directly; a plain FillDetails() would come back to
        // this override without end.
        ProductMonoTemplateBase::FillDetails();
        // The base depends on TProduct, so without this-> the compiler would not look for
        // Product() there.
        m_Cost->SetCurrencyChange(this->Product().Cost());
    }

private:
    Engine::Ref<CurrencyChangeView> m_Cost;

    BOOST_DESCRIBE_CLASS(InGameProductMonoTemplate, (GenericProductMonoTemplate<TProduct>), (), (), (m_Cost))
};

/// "Shop/ChestTile"
class InGameChestProductMonoTemplate final : public InGameProductMonoTemplate<InGameChestProduct>
{
    BOOST_DESCRIBE_CLASS(InGameChestProductMonoTemplate, (InGameProductMonoTemplate<InGameChestProduct>), (), (), ())
};

// Left open for derivation, unlike the chest tile, because the exchange tile with an amount builds
// on it.
class InGameExchangeProductMonoTemplate : public InGameProductMonoTemplate<InGameExchangeProduct>
{
    BOOST_DESCRIBE_CLASS(InGameExchangeProductMonoTemplate, (InGameProductMonoTemplate<InGameExchangeProduct>), (), (),
                         ())
};

/// With the amount of its first reward ("Shop/ExchangeTile").
class VardunExchangeProductTemplate final : public InGameExchangeProductMonoTemplate
{
public:
    void FillDetails() override;

private:
    Engine::Ref<Engine::Label> CountText;

    BOOST_DESCRIBE_CLASS(VardunExchangeProductTemplate, (InGameExchangeProductMonoTemplate), (), (), (CountText))
};

/// Shows the price as soon as the store tells it.
class ShopProductMonoTemplate : public GenericProductMonoTemplate<ShopProduct>
{
    void SwitchedOn() override;
    void SwitchedOff() override;

    BOOST_DESCRIBE_CLASS(ShopProductMonoTemplate, (GenericProductMonoTemplate<ShopProduct>), (), (), ())
};

/// With the sum of its rewards ("Shop/StoreTile").
class VardunShopProductTemplate final : public ShopProductMonoTemplate
{
public:
    void FillDetails() override;

private:
    Engine::Ref<Engine::Label> CountText;

    BOOST_DESCRIBE_CLASS(VardunShopProductTemplate, (ShopProductMonoTemplate), (), (), (CountText))
};

/// A press starts the video, and is not passed on.
class VideoProductMonoTemplate final : public GenericProductMonoTemplate<InGameVideoProduct>
{
public:
    void ItemClick() override;

private:
    BOOST_DESCRIBE_CLASS(VideoProductMonoTemplate, (GenericProductMonoTemplate<InGameVideoProduct>), (), (), ())
};

}
