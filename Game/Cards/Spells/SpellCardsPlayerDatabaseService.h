/*
 * Binds the generic card repository and player database to spell cards. The database class adds
 * its two storage keys, a rule for choosing between two states of a card and its own message
 * channel.
 */
#pragma once

#include "Game/Cards/Collection/PlayerCardsDatabase.h"
#include "Game/Cards/Spells/VardunSpellCard.h"

namespace Vardun
{

class SpellCardsRepositoryScriptableService final : public GameCardRepositoryScriptableService<SpellCard>
{
    BOOST_DESCRIBE_CLASS(SpellCardsRepositoryScriptableService, (GameCardRepositoryScriptableService<SpellCard>), (),
                         (), ())
};

/// The player's spell cards. Changes are announced on `SPELL_CARD_CHANGED`.
class SpellCardsPlayerDatabaseService final : public PlayerCardsDatabseScriptableService<VardunSpellCard>
{
public:
    std::string Key() const override { return "Player_Spell_Cards"; }
    std::string MigrationKey() const override { return "Spell_Cards"; }

private:
    // Strict: of two states with equal level and count, neither replaces the other, whichever is
    // passed first.
    bool Replaces(const State& later, const State& earlier) const override;
    void Announce(const CardChangeArgs& change) const override;

    BOOST_DESCRIBE_CLASS(SpellCardsPlayerDatabaseService, (PlayerCardsDatabseScriptableService<VardunSpellCard>), (),
                         (), ())
};

}
