/*
 * Answers what a card's next level takes from a table with one row for each rarity.
 * CardsUgradeDetails finds the row, and the row picks the step, held within the steps it has.
 * SpellCardOwerrideCalcluation wraps such a table: counts and costs still come from the row, but
 * the limits of a spell's next step are overwritten.
 */
#include "Game/Cards/Upgrades/CardsUgradeDetails.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Spells/VardunSpellCard.h"

ENGINE_TYPE(Vardun::LevelUpgradeDetails);
ENGINE_TYPE(Vardun::RarityUpgradeDetails);
ENGINE_TYPE(Vardun::CardsUgradeDetails);

namespace Vardun
{

const LevelUpgradeDetails& RarityUpgradeDetails::GetLevelDetails(int level) const
{
    const int last = static_cast<int>(LevelDetails.size()) - 1;
    // Index 0 is the step to level 2. With 10 steps, level 5 takes index 3, level 1 is raised to 0
    // and level 20 lowered to 9. Without steps, last is -1 and the index 0, so at() throws
    // std::out_of_range.
    return LevelDetails.at(static_cast<std::size_t>(std::max(std::min(level - 2, last), 0)));
}

const RarityUpgradeDetails& CardsUgradeDetails::RowOf(const IGameCard& card) const
{
    // Rarities are compared as pointers, so card and row must refer to the same object. The first
    // match wins.
    const auto row = std::ranges::find(RarityUpgrades, card.Rarity(), &RarityUpgradeDetails::Rarity);
    if (row == RarityUpgrades.end())
        throw std::out_of_range(Name() + " has no row for the rarity of " + card.Name());
    return *row;
}

int CardsUgradeDetails::GetCardsNeededForLevel(const IGameCard& card, int cardLevel) const
{
    return RowOf(card).GetLevelDetails(cardLevel).Count;
}

int CardsUgradeDetails::GetCardUpgradeCost(const IGameCard& card, int cardLevel) const
{
    return RowOf(card).GetLevelDetails(cardLevel).Cost;
}

VardunCardUpgrade CardsUgradeDetails::GetNextLevelUpgradeDetails(const IGameCard& card, int currentLevel) const
{
    const RarityUpgradeDetails& row = RowOf(card);
    // Not checked against MaxLevel: past the last step its numbers are repeated, so a caller has
    // to compare the level himself.
    const LevelUpgradeDetails& step = row.GetLevelDetails(currentLevel + 1);
    return {.CardsNeededForNextLevel = step.Count, .UpgradeCost = step.Cost, .MaxLevel = row.MaxLevel};
}

VardunCardUpgrade SpellCardOwerrideCalcluation::GetNextLevelUpgradeDetails(const IGameCard& card,
                                                                           int currentLevel) const
{
    const auto* owned = dynamic_cast<const VardunSpellCard*>(&card);
    // A card of the player is unwrapped to its SpellCard, a bare one is cast directly. For other
    // cards this is null, and the table's answer stays as it is.
    const SpellCard* spell = owned ? &owned->Card() : dynamic_cast<const SpellCard*>(&card);
    VardunCardUpgrade upgrade = m_Table.GetNextLevelUpgradeDetails(card, currentLevel);
    if (spell)
    {
        upgrade.MaxLevel = spell->Levels();
        upgrade.PromotionRequiredFromLevel = 16 - card.Rarity()->Value;
    }
    return upgrade;
}

int SpellCardOwerrideCalcluation::GetCardMaxLevel(const IGameCard& card) const
{
    const auto* spell = dynamic_cast<const SpellCard*>(&card);
    return spell ? spell->Levels() : m_Table.GetCardMaxLevel(card);
}

}
