/*
 * Picks out the abilities that a rank has unlocked and proposes the numbers for the next one to be
 * added.
 */
#include "Game/Cards/Heroes/Hero.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/Fraction.h"

ENGINE_TYPE(Vardun::HeroType);
ENGINE_TYPE(Vardun::Hero);
ENGINE_TYPE(Vardun::HeroChoser);

namespace Vardun
{

std::vector<const HeroAbilitySetup*> Hero::GetAbilities(int rank) const
{
    std::vector<const HeroAbilitySetup*> abilities;
    for (const HeroAbilitySetup& setup : m_RankBasedAbilities)
        if (setup.UnlockRank <= rank)
            abilities.push_back(&setup);
    // A stable sort keeps the stored order among equal unlock ranks. The pointers lead into
    // m_RankBasedAbilities, so they hold only until AddAbility next changes it.
    std::ranges::stable_sort(abilities, {}, &HeroAbilitySetup::UnlockRank);
    return abilities;
}

HeroAbilitySetup Hero::AddAbilitySetup() const
{
    HeroAbilitySetup next;
    next.HeroAbilityId = next.UnlockRank = 1;
    for (const HeroAbilitySetup& setup : m_RankBasedAbilities)
    {
        // Stored ids 1 and 4 give 5: gaps are not filled.
        next.HeroAbilityId = std::max(next.HeroAbilityId, setup.HeroAbilityId + 1);
        next.UnlockRank = std::max(next.UnlockRank, setup.UnlockRank + 1);
    }
    return next;
}

}
