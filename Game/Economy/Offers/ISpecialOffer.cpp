/*
 * Helpers that work on offers only through their interfaces, finding out at run time whether an
 * offer has one product or several.
 */
#include "Game/Economy/Offers/ISpecialOffer.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/Products/GameProduct.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOfferData);

ISpecialOffer* FindOffer(const OfferList& offers, std::string_view id)
{
    // Reads Id through each pointer, so the list may hold no null.
    const auto found = std::ranges::find(offers, id, &ISpecialOffer::Id);
    return found == offers.end() ? nullptr : *found;
}

OfferList NotShownAmong(OfferList offers)
{
    // Works on the parameter's own copy; the caller's list stays whole.
    std::erase_if(offers, std::mem_fn(&ISpecialOffer::WasShown));
    return offers;
}

std::vector<const IGameProduct*> ProductsOf(const ISpecialOffer& offer)
{
    if (const auto* several = dynamic_cast<const IMultipleProductsSpecialOffer*>(&offer))
        return several->OfferProducts();
    // A single offer without a product gives an empty list, not a null entry.
    if (const auto* single = dynamic_cast<const ISingleProductSpecialOffer*>(&offer); single && single->OfferProduct())
        return {single->OfferProduct()};
    return {};
}

void ChooseAgain(ISpecialOffer& offer, const IGameProduct& product)
{
    // Other kinds have no choice to restore and are left alone.
    if (auto* several = dynamic_cast<IMultipleProductsSpecialOffer*>(&offer))
        several->ChoseProduct(product);
}

}
