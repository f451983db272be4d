#pragma once

#include "Game/Economy/Shop/GameProduct.h"

namespace Vardun
{

class IPurchaser;

/// Costs real money. Its price, and its name where designers gave none, come from the store.
class ShopProduct : public GameProduct
{
public:
    std::string ProductName() const override;
    const std::string& PriceString() const { return m_ProductPrice; }
    bool Available() const { return m_IsAvailable; }

    /// Asks the store, which must be open.
    void Init(const IPurchaser& purchaser) const;
    void SetNotAvaliable() const;

private:
    mutable std::string m_ActualProductName;
    mutable std::string m_ProductPrice;
    mutable bool m_IsAvailable = false;

    BOOST_DESCRIBE_CLASS(ShopProduct, (GameProduct), (), (), ())
};

/// All that the store sells.
class PurchaserProducts : public Engine::Asset
{
public:
    std::vector<const ShopProduct*> Products;

private:
    /// What is missing cannot be sold; the others can.
    void CheckFields() override { std::erase(Products, nullptr); }

    BOOST_DESCRIBE_CLASS(PurchaserProducts, (Engine::Asset), (Products), (), ())
};

}
