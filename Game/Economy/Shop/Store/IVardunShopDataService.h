#pragma once

#include "Engine/Numbers/Decimal.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The saved record of what the player has bought with real money.
struct ShopData
{
    int Purchases = 0;
    Orlamet::SerializableDateTime LastPurchaseTime; // local
    double LastPurchase = 0.0;                      // in euros; in the store's currency when there was no rate

    BOOST_DESCRIBE_CLASS(ShopData, (), (Purchases, LastPurchaseTime, LastPurchase), (), ())
};

class IVardunShopDataService : public virtual Orlamet::IService
{
public:
    virtual const ShopData& Data() const = 0;
    bool IsPayer() const { return Data().Purchases > 0; }

    /// What one unit of a currency ("USD") is worth in euros: above 0, or -1 when that cannot be found out.
    virtual Engine::Task<Engine::Decimal> GetPriceRate(std::string currency) = 0;
};

/// No purchase counts as more than ten thousand euros, whatever store and rate say.
Engine::Decimal InEuros(const Engine::Decimal& price, const Engine::Decimal& rate);

}
