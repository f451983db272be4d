/*
 * Turns a wanted power and a pool of cards into stacks of units. The overload for an arena rank
 * first gives each card a level and works out the power, then hands over to the one that takes
 * both ready-made. There the power is split into slot values, and cards are drawn by chance until
 * the values, the cards or the draws run out.
 */
#include "Game/Progress/Opponents/OpponentArmyGenerator.h"

#include <algorithm>
#include <cmath>

#include "Engine/Numbers/Rounding.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

// Each slot varies on its own and nothing evens out the sum, so the army may miss the power asked
// for. Power 100 in 4 slots with variance 0.3 gives a share of 25 and bounds of 17.5 and 32.5.
std::vector<float> UnitSlotDistributionCalculator::Calculate(int slotCount, float armyPower, float variance,
                                                             Orlamet::IRandom* random) const
{
    Orlamet::IRandom& chance = random ? *random : m_Random;
    std::vector<float> values;
    for (int slot = 0; slot < slotCount; slot++)
    {
        const float share = armyPower / static_cast<float>(slotCount);
        values.push_back(chance.Range(share * (1.0f - variance), share * (1.0f + variance)));
    }
    return values;
}

int UnitSlotDistributionCalculator::CalculateUnitCount(float slotValue, float unitValue) const
{
    if (slotValue <= 0.0f)
        return 0;
    // Solves n * (n + 1) = (slotValue + 1) * slotValue / unitValue for n. A slot of 20 and a unit
    // of 5 give 84; the root of 84.25 less 0.5 is about 8.68, so the count is 9.
    return Engine::Truncate(Engine::RoundEven(std::sqrt((slotValue + 1.0f) * slotValue / unitValue + 0.25f) - 0.5f));
}

int OpponentArmyGenerator::GetUnitLevel(int baseLevel, const UnitCard& unit) const
{
    const int levels = static_cast<int>(unit.CardLevelAttributes.size());
    // Rarity 1 keeps the base level and each step above it costs one: base 5 and rarity 3 give 3.
    return std::min(std::max(1, baseLevel - unit.Rarity()->Value + 1), levels);
}

std::vector<UnitSlotSetup> OpponentArmyGenerator::GetOpponentArmy(const RankProgressDefinition& rankDefinition,
                                                                  int baseScore, int slotCount,
                                                                  const std::vector<const UnitCard*>& availableCards,
                                                                  Orlamet::IRandom* random) const
{
    Orlamet::IRandom& chance = random ? *random : m_Helpers.Random;
    const int baseLevel = rankDefinition.Rank >= 1 ? rankDefinition.Rank / 2 + 2 : 1;
    std::vector<LevelUnitCard> cards;
    for (const UnitCard* card : availableCards)
        cards.push_back({card, GetUnitLevel(baseLevel + chance.Range(-2, 3), *card)});
    const glm::vec2 trophies(rankDefinition.TrophiesFrom, rankDefinition.TrophiesTo);
    const float armyPower = m_Helpers.ArmyPower.Calculate(trophies, rankDefinition.OponentRange, baseScore);
    return GetOpponentArmy(armyPower, slotCount, std::move(cards), m_SlotVariance(rankDefinition.Rank), &chance);
}

std::vector<UnitSlotSetup> OpponentArmyGenerator::GetOpponentArmy(float armyPower, int slotCount,
                                                                  std::vector<LevelUnitCard> availableCards,
                                                                  float slotVariance, Orlamet::IRandom* random) const
{
    return GenerateSlots(m_Helpers.SlotDistribution.Calculate(slotCount, armyPower, slotVariance),
                         std::move(availableCards), random ? *random : m_Helpers.Random);
}

std::vector<UnitSlotSetup> OpponentArmyGenerator::GenerateSlots(std::vector<float> values,
                                                                std::vector<LevelUnitCard> cards,
                                                                Orlamet::IRandom& random) const
{
    constexpr int MostDraws = 45;
    std::vector<UnitSlotSetup> slots;
    for (int draws = 0; draws < MostDraws && !values.empty() && !cards.empty(); draws++)
    {
        const LevelUnitCard drawn = Orlamet::PickRandom(cards, &random);
        const float unitPower = m_Helpers.UnitPower.Calculate(*drawn.Card, drawn.CardLevel);
        const int count = m_Helpers.SlotDistribution.CalculateUnitCount(values.back(), unitPower);
        // The unit is too strong for this value: its card goes back into the pool and the value
        // waits for another draw. MostDraws ends this when no card fits.
        if (count < 1)
        {
            cards.push_back(drawn);
            continue;
        }
        values.pop_back();
        slots.push_back({drawn.Card, count, drawn.CardLevel});
    }
    // Failed draws return their cards, so an offered pool still has some here, even with no slots
    // at all.
    if (slots.empty() && !cards.empty())
        slots.push_back(WeakestUnit(cards));
    return slots;
}

UnitSlotSetup OpponentArmyGenerator::WeakestUnit(const std::vector<LevelUnitCard>& cards) const
{
    // Compared at level 1, as the stack gets that level whatever was drawn. The list must not be
    // empty.
    const auto power = [&](const LevelUnitCard& unit) { return m_Helpers.UnitPower.Calculate(*unit.Card, 1); };
    return {std::ranges::min_element(cards, {}, power)->Card, 1, 1};
}

}
