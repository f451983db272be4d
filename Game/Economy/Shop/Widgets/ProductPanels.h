/*
 * Builds a panel of widgets from a list of products and gathers the widgets' events into its own.
 * Init passes Products to Create, and SetupPrefab binds a widget to its product and subscribes to
 * it. Listeners thus need to know only the panel, which gives them the product in its own type.
 * The concrete panels merely choose the widget and the product.
 */
#pragma once

#include "Game/Economy/Shop/Widgets/ProductTemplates.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

/// A widget for each of its products, whose events it passes on.
template <class TWidget, class TProduct>
class ShopProductPanel : public Orlamet::GenericItemPanel<const TProduct*, TWidget>
{
public:
    // Not owned: the products must live as long as the widgets that show them. A change to this
    // list shows only after Init, since Refresh just refills the widgets there are.
    std::vector<const TProduct*> Products;

    Engine::Event<const TProduct&> OnProductClick;
    Engine::Event<const TProduct&> OnProductBought;
    Engine::Event<const GameProductEventArgs&> OnProductBuyFailed;

    /// Makes the widgets anew.
    void Init() { this->Create(Products); }
    void Refresh()
    {
        for (const Engine::Ref<TWidget>& widget : this->Instances())
            widget->FillDetails();
    }
    /// Where they lie.
    Engine::SceneObject& Container() { return this->PanelContent ? *this->PanelContent : this->Owner(); }

private:
    using Panel = Orlamet::GenericItemPanel<const TProduct*, TWidget>;
    using Panel::SetupPrefab;
    void SetupPrefab(const TProduct* const& product, TWidget& widget) override
    {
        widget.Owner().Name = product->Name();
        widget.Init(*product);
        widget.OnProductClick.Add(this, &ShopProductPanel::HandleClick);
        widget.OnProductBought.Add(this, &ShopProductPanel::HandleBought);
        widget.OnProductBoughtFailed.Add(this, &ShopProductPanel::HandleFailed);
    }
    // The cast is unchecked. It holds because SetupPrefab gave the widget a TProduct, and the
    // widget must report that same product.
    void HandleClick(const IGameProduct& product) { OnProductClick(static_cast<const TProduct&>(product)); }
    void HandleBought(const IGameProduct& product) { OnProductBought(static_cast<const TProduct&>(product)); }
    // Passed on as it is, since the event carries the arguments and not a TProduct.
    void HandleFailed(const GameProductEventArgs& failure) { OnProductBuyFailed(failure); }

    BOOST_DESCRIBE_CLASS(ShopProductPanel, (Panel), (Products), (), ())
};

class InAppShopProductPanel final : public ShopProductPanel<ShopProductMonoTemplate, ShopProduct>
{
    BOOST_DESCRIBE_CLASS(InAppShopProductPanel, (ShopProductPanel), (), (), ())
};

class InGameChestProductPanel final : public ShopProductPanel<InGameChestProductMonoTemplate, InGameChestProduct>
{
    BOOST_DESCRIBE_CLASS(InGameChestProductPanel, (ShopProductPanel), (), (), ())
};

class InGameExchangeProductPanel final
    : public ShopProductPanel<InGameExchangeProductMonoTemplate, InGameExchangeProduct>
{
    BOOST_DESCRIBE_CLASS(InGameExchangeProductPanel, (ShopProductPanel), (), (), ())
};

}
