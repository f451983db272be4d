/*
 * Works out how many more copies of a spell card are of use, from the service's costs and the
 * card's own count.
 */
#include "Game/Cards/Spells/VardunSpellCard.h"

#include "Engine/Numbers/Saturation.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"

namespace Vardun
{

int VardunSpellCard::GetMaxCards(const IVardunSpellCardService& service) const
{
    return service.GetCardsNeededForLevel(*this, UpgradeDetails().MaxLevel);
}

int VardunSpellCard::GetRemainingCards(const IVardunSpellCardService& service) const
{
    // Clamped, so 120 copies held against a maximum of 100 leave 0, not -20.
    return std::max(Engine::SaturatedSubtract(GetMaxCards(service), CurrentStats().Count), 0);
}

bool VardunSpellCard::TestAdd(const IVardunSpellCardService& service, int count, int& rest) const
{
    rest = 0;
    if (IsFullyUpgraded() ||
        Engine::SaturatedAdd(CurrentStats().Count, count) < UpgradeDetails().CardsNeededForNextLevel)
        return true;
    // With 10 still needed, adding 15 gives 5 and false; adding 4 gives -6 and true.
    rest = count - GetRemainingCards(service);
    return rest < 1;
}

}
