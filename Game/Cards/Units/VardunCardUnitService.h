/*
 * Fits the shared card service to units: the base gets the unit types as template arguments, and
 * the private overrides answer for units what differs by kind of card. Units is described as
 * content, and Initialize builds the lookup from it that the templates need.
 */
#pragma once

#include "Game/Cards/Collection/VardunCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Cards/Units/UnitCardsPlayerDatabaseService.h"

namespace Vardun
{

class VardunCardUnitService final
    : public VardunCardService<IVardunUnitCardService, VardunUnitCard, UnitCardsPlayerDatabaseService>
{
public:
    std::vector<const UnitDefinition*> Units; // the plain forms, one for each card

    void Initialize(IVardunGameContext& context) override;

    std::shared_ptr<const VardunUnitTemplate> GetPlayerUnitTemplate(int cardId) const override;
    std::shared_ptr<const VardunUnitTemplate> CreateUnitTemplate(const UnitCard& card, int level,
                                                                 int variant = 0) const override;
    GameCardDynamicStats GetCardCurrentState(int cardId) const override;
    // Changes the player's record and makes no template; the new form has to be asked for.
    bool PromoteUnit(const UnitCard& unit) override { return Database().IncreaseCardVariant(unit); }

private:
    int UnlockRank(int cardId) const override { return Unlocking().GetUnlockUnitRank(cardId); }
    bool NeedsPromotion(const VardunUnitCard& card) const override { return card.NeedsPromotion(); }

    // By card id. The definitions are borrowed, so they must outlive the service.
    std::unordered_map<int, const UnitDefinition*> m_UnitsById;

    BOOST_DESCRIBE_CLASS(VardunCardUnitService, (Engine::Asset), (Units), (), ())
};

}
