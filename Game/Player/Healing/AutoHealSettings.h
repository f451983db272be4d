#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// Hands over an auto-heal that the store delivers by itself, when nobody waits for it any more.
class AutoHealBuyAction final : public BuyAction
{
public:
    mutable Engine::Event<> OnBought;

    bool ProcessPurchase(const GameProduct&) const override
    {
        OnBought();
        return true;
    }

private:
    BOOST_DESCRIBE_CLASS(AutoHealBuyAction, (BuyAction), (), (), ())
};

/// A product that heals the army by itself for some time.
class AutoHealSettings : public Engine::Asset
{
public:
    bool Enabled = false;
    Orlamet::SerializableTimeSpan FreeHealPeriod;
    const ShopProduct* InAppProduct = nullptr;
    const AutoHealBuyAction* LateDelivery = nullptr; // the product's buy action
    ConditionCollection ProductShowConditions;
    Orlamet::SerializableTimeSpan OfferShowHealTime; // offered when healing would take at least so long

private:
    BOOST_DESCRIBE_CLASS(AutoHealSettings, (Engine::Asset),
                         (Enabled, FreeHealPeriod, InAppProduct, LateDelivery, ProductShowConditions,
                          OfferShowHealTime),
                         (), ())
};

}
