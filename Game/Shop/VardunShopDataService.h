/*
 * Serves shop data that stays as it was default-constructed, since nothing here fills it.
 */
#pragma once

#include "Game/Shop/IVardunShopDataService.h"

namespace Vardun
{

/// Nothing can be bought yet.
class VardunShopDataService final : public IVardunShopDataService
{
public:
    const ShopData& Data() const override { return m_Data; }

private:
    ShopData m_Data;
};

}
