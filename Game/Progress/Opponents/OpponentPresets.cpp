/*
 * Draws an army or a spell book from a rank's presets. Both getters share one template, which
 * weighs the entries only if their percentages nearly add up to 100.
 */
#include "Game/Progress/Opponents/OpponentPresets.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Random/ProbabilityItemSelector.h"

namespace Vardun
{

ENGINE_TYPE(OpponentSpellBookPreset);
ENGINE_TYPE(OponentArmyPreset);
ENGINE_TYPE(ProbabilityOponentSpellbookPreset);
ENGINE_TYPE(ProbabilityOponentArmyPreset);
ENGINE_TYPE(RankOpponentsPreset);
ENGINE_TYPE(ScoreOponentsPreset);

namespace
{

template <class TPreset>
const TPreset* DrawPreset(const std::vector<ProbabilityPreset<TPreset>>& presets)
{
    int sum = 0;
    for (const auto& entry : presets)
        sum += entry.Probability;
    // Sums from 99 to 101 are weighed, so three entries of 33 pass. An empty list sums to 0 and
    // takes this branch.
    if (std::abs(sum - 100) >= 2)
        return Orlamet::SelectRandom(presets).Preset;
    std::vector<Orlamet::ProbabilityItem<const TPreset*>> items;
    // Dividing by the real sum makes the shares total 1: three entries of 33 get 33/99 each.
    for (const auto& entry : presets)
        items.push_back({entry.Preset, static_cast<double>(entry.Probability) / sum});
    return Orlamet::ProbabilityItemSelector::Select(items).Value;
}

}

const OponentArmyPreset* RankOpponentsPreset::GetArmy() const
{
    return DrawPreset(Armys);
}

const OpponentSpellBookPreset* RankOpponentsPreset::GetSpellBook() const
{
    return DrawPreset(Spellbooks);
}

}
