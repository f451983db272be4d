/*
 * Works out the second number of a spell at one level and puts the level's numbers into its
 * description.
 */
#include "Game/Cards/Spells/SpellCard.h"

#include "Engine/Random/Random.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Random/IRandom.h"

ENGINE_TYPE(Vardun::SpellCardStats);
ENGINE_TYPE(Vardun::SpellCardType);
ENGINE_TYPE(Vardun::SpellCard);

namespace Vardun
{

int SpellCardStats::Duration(Orlamet::IRandom* random) const
{
    // Reversed limits count as no choice too: 3 and 0 give 3. With 2 and 4 the draw below gives 2
    // or 3.
    if (DurationMin >= DurationMax)
        return DurationMin;
    return random ? random->Range(DurationMin, DurationMax) : Engine::Random::Shared().Range(DurationMin, DurationMax);
}

std::string SpellCard::GetDescription(const SpellCardStats& stats) const
{
    const bool hasSecondNumber = Type() && Type()->HasAdditionalParam;
    // Without a positive value the second number moves to place {0}; otherwise it is {1}.
    if (stats.Value <= 0.0f)
        return hasSecondNumber ? Engine::Format(Description(), stats.DurationMin) : Description();
    // Value 5 with duration 3 passes both numbers; with duration 1 only the 5, unless the type
    // shows a second number.
    if (hasSecondNumber || stats.DurationMin > 1)
        return Engine::Format(Description(), stats.Value, stats.DurationMin);
    return Engine::Format(Description(), stats.Value);
}

}
