/*
 * Checks that offers give as much more than the shop as their posters claim. The money an offer
 * costs is first turned into gems, as many as the best kind of gem pack would give, and this purse
 * decides which exchanges the player can afford. The contents of the offer are then priced in gems
 * at the shop's own rates and compared with the purse. Offers that come out infinite are left out
 * of the comparison, and their posters must make no claim.
 */
#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPrefabs.h"
#include "Game/Economy/Shop/CardOffers/CardOfferPricing.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Economy/Shop/Products/RewardBuyActions.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Packages/Utilities/Text/LocalizedTerm.h"
#include "Tests/Game/Economy/Offers/OffersTest.h"

namespace Vardun
{
namespace
{

using Engine::Content;

constexpr double BeyondPrice = std::numeric_limits<double>::infinity();

/// What the shop asks, in gems, of a player who has so many. What it does not sell is beyond price.
struct Shop
{
    double Purse;

    static Shop OfWhoHas(Engine::Decimal money)
    {
        double gems = 0.0;
        // Buys one kind of pack only, as often as the money allows: with 10 to spend, a pack at 4
        // with 100 gems gives 200. The first reward of a pack is taken to be its gems.
        for (const auto* pack : Content::LoadAll<ConsumableShopProduct>("Settings/Shop/Store"))
            gems = std::max(gems, std::floor(money.ToDouble() / pack->Price().ToDouble()) *
                                      pack->Rewards().Rewards.front().Value);
        return {gems};
    }

    double PriceOf(const GameCurrency& currency) const
    {
        if (&currency == Playing::Currencies().Gems)
            return 1.0;
        double cheapest = BeyondPrice;
        // A pack counts only if the purse can pay for a whole one: 1500 coins for 30 gems make
        // 0.02 gems a coin, but a purse of 20 cannot use that rate. The recursion follows the
        // currency the pack is bought with and ends at gems, so packs must not exchange in a
        // circle.
        for (const auto* pack : Content::LoadAll<InGameExchangeProduct>("Settings/Shop/Exchange"))
            if (const CurrencyChange& sold = pack->Rewards().Rewards.front(); sold.Currency == &currency)
                if (const double gems = pack->Price() * PriceOf(*pack->BuyingCurrency()); gems <= Purse)
                    cheapest = std::min(cheapest, gems / sold.Value);
        return cheapest;
    }

    double PriceOf(const IRewardAmount& reward) const
    {
        if (const auto* currency = dynamic_cast<const CurrencyRewardAmount*>(&reward))
            return reward.Amount * PriceOf(*currency->Currency);
        const auto* unit = dynamic_cast<const UnitCardRewardAmount*>(&reward);
        if (!unit)
            return BeyondPrice;
        const auto card = Playing::Service<IVardunUnitCardService>().GetVardunCard(unit->Card->Id());
        const CurrencyChange price =
            SettingsManager::ShopCardOffersSetting().OfferPricing->GetStrategy()->GetPrice(unit->Amount, *card);
        return price.Value * PriceOf(*price.Currency);
    }

    double PriceOf(const ShopProduct& offered) const
    {
        double gems = 0.0;
        // One reward beyond price makes the whole sum infinite.
        for (const auto& reward : LooseRewardsOf(offered))
            gems += PriceOf(*reward);
        if (const auto* product = dynamic_cast<const IRewardChestProduct*>(&offered))
            for (const auto* chest : Content::LoadAll<InGameChestProduct>("Settings/Shop/Chests"))
                gems += chest->Chest == product->RewardChest() ? chest->Price() : 0;
        return gems;
    }
};

/// How much more than at the shop the player gets for his money: 0.5 for half as much again.
double BargainOf(const ShopProduct& offered)
{
    const Shop shop = Shop::OfWhoHas(offered.Price());
    // Infinity divided by the purse stays infinity, which is why callers can compare the result
    // with BeyondPrice directly.
    return shop.PriceOf(offered) / shop.Purse - 1.0;
}

TEST_F(OffersTest, GiveAsMuchMoreThanTheShopAsTheyClaimInEveryArena)
{
    // The number at the start of the text is read and the rest ignored, so a text of "50%" gives
    // 0.5.
    const double claim = std::stoi(Orlamet::LocalizedTerm("Offers/Bargain")) / 100.0;
    for (int arena = 1; arena <= 12; arena++)
    {
        Playing::ReachArena(arena);
        for (const auto* offered : Content::LoadAll<ShopProduct>("Settings/Offers/Products"))
            if (const double bargain = BargainOf(*offered); bargain != BeyondPrice)
                EXPECT_TRUE(bargain >= claim && bargain < claim + 0.1)
                    << offered->ProductId() << " in arena " << arena << ": " << bargain;
    }

    for (const SpecialOfferSystem& system : Offers().OfferSystems())
        for (const ISpecialOffer* offer : system.Settings->Offers())
        {
            const auto& poster = dynamic_cast<const ISpecialOfferWithPrefab&>(*offer).Prefab()->Owner();
            const Engine::SceneObject* seal = poster.Child("Goods/Bargain");
            // A child named Bargain claims by being there at all, while the seal among the goods
            // claims only when it is active.
            const bool isClaiming = poster.Child("Bargain") || (seal && seal->IsActive());
            for (const IGameProduct* product : ProductsOf(*offer))
                EXPECT_EQ(isClaiming, BargainOf(dynamic_cast<const ShopProduct&>(*product)) != BeyondPrice)
                    << offer->Id();
        }
}

}
}
