/*
 * Answers with a default-made record that nothing here changes; the products given to the
 * constructor are ignored.
 */
#pragma once

#include "Game/Economy/Shop/IVardunShopDataService.h"

namespace Vardun
{

class PurchaserProducts;

/// Nothing can be bought yet.
class VardunShopDataService final : public IVardunShopDataService
{
public:
    explicit VardunShopDataService(const PurchaserProducts&) {}

    const ShopData& Data() const override { return m_Data; }

private:
    ShopData m_Data;
};

}
