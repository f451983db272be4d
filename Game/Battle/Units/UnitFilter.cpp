/*
 * Returns the fixed unit if one is set, even when it is not among the cards; otherwise keeps the
 * cards of the wanted rarity in their order.
 */
#include "Game/Battle/Units/UnitFilter.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Units/UnitCard.h"

ENGINE_TYPE(Vardun::UnitFilter);

namespace Vardun
{

std::vector<const UnitCard*> UnitFilter::Filter(const std::vector<const UnitCard*>& cards) const
{
    if (m_ConcreteUnit)
        return {m_ConcreteUnit};
    std::vector<const UnitCard*> chosen = cards;
    std::erase_if(chosen, [this](const UnitCard* card) { return card->Rarity() != m_UnitTier; });
    return chosen;
}

}
