/*
 * Holds the catalogue that the store delivers and searches it by id.
 */
#include "Game/Economy/Shop/StandardPurchaser.h"

#include <algorithm>

namespace Vardun
{

const StoreProduct* StandardPurchaser::GetProductInfo(std::string_view productId) const
{
    if (!m_Catalogue)
        return nullptr;
    const auto found = std::ranges::find(*m_Catalogue, productId, &StoreProduct::Id);
    // Points into the catalogue, so it must not be kept once that is replaced or reset.
    return found == m_Catalogue->end() ? nullptr : &*found;
}

void StandardPurchaser::OnInitialized(std::vector<StoreProduct> catalogue)
{
    // Stored before the event, so that listeners can look products up at once.
    m_Catalogue = std::move(catalogue);
    OnStoreInitialised();
}

}
