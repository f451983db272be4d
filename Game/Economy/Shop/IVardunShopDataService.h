/*
 * Gives read-only access to a count of the player's real-money purchases.
 */
#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

struct ShopData
{
    int Purchases = 0; // made with real money
};

class IVardunShopDataService : public virtual Orlamet::IService
{
public:
    virtual const ShopData& Data() const = 0;
};

}
