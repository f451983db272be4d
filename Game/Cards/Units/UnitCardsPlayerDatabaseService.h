#pragma once

#include "Game/Cards/Collection/PlayerCardsDatabase.h"
#include "Game/Cards/Units/VardunUnitCard.h"

namespace Vardun
{

class UnitCardsRepositoryService final : public GameCardRepositoryScriptableService<UnitCard>
{
    BOOST_DESCRIBE_CLASS(UnitCardsRepositoryService, (GameCardRepositoryScriptableService<UnitCard>), (), (), ())
};

/// The player's unit cards. Changes are announced on `UNIT_CARD_CHANGED`.
class UnitCardsPlayerDatabaseService final : public PlayerCardsDatabseScriptableService<VardunUnitCard>
{
public:
    std::string Key() const override { return "Player_Unit_Cards"; }
    std::string MigrationKey() const override { return "Cards"; }

    /// False when the card is not owned or has no further form.
    bool IncreaseCardVariant(const UnitCard& card);

private:
    const UnitCard& FormOf(const UnitCard& card, const State& state) const override;
    void Announce(const CardChangeArgs& change) const override;

    BOOST_DESCRIBE_CLASS(UnitCardsPlayerDatabaseService, (PlayerCardsDatabseScriptableService<VardunUnitCard>), (), (),
                         ())
};

}
