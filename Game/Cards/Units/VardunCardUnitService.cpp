/*
 * Turns unit cards into unit templates. Initialize indexes the plain definitions by id and has to
 * run first, since every template is built from that index. For a card of the player, level and
 * variant come from his collection; CreateUnitTemplate takes them from its caller instead.
 */
#include "Game/Cards/Units/VardunCardUnitService.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::VardunCardUnitService);

namespace Vardun
{

void VardunCardUnitService::Initialize(IVardunGameContext& context)
{
    VardunCardService::Initialize(context);
    // Cleared first, so that a second Initialize doesn't take its own entries for duplicates.
    m_UnitsById.clear();
    for (const UnitDefinition* unit : Units)
        if (!m_UnitsById.emplace(unit->Id(), unit).second)
            throw std::invalid_argument(unit->Name() + " is the second unit of its card");
}

std::shared_ptr<const VardunUnitTemplate> VardunCardUnitService::GetPlayerUnitTemplate(int cardId) const
{
    const std::shared_ptr<VardunUnitCard> owned = GetVardunCard(cardId);
    return CreateUnitTemplate(owned->Card(), owned->CurrentStats().Level, owned->CurrentStats().CardVariant);
}

std::shared_ptr<const VardunUnitTemplate> VardunCardUnitService::CreateUnitTemplate(const UnitCard& card, int level,
                                                                                    int variant) const
{
    // Throws std::out_of_range for a card without a definition. When TryGetVariant gives null, the
    // plain form is used, still with the level asked for.
    const UnitDefinition& plain = *m_UnitsById.at(card.Id());
    const UnitDefinition* form = plain.TryGetVariant(variant);
    return std::make_shared<VardunUnitTemplate>(form ? *form : plain, card, level);
}

GameCardDynamicStats VardunCardUnitService::GetCardCurrentState(int cardId) const
{
    return *Database().GetCardCurrentStats(cardId);
}

}
