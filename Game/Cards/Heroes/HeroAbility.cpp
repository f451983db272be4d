/*
 * Turns the level rows of an ability into battle effects and into texts. A row counts once its
 * Level is not above the level asked for, so what a hero gets adds up over the levels.
 * GetDescription lists the rows one by one, while GetMergedDescription first creates the effects
 * and describes what is left after merging.
 */
#include "Game/Cards/Heroes/HeroAbility.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Core/MergeHelper.h"

ENGINE_TYPE(Vardun::AbilityTier);
ENGINE_TYPE(Vardun::HeroAbilityEffectDefinition);
ENGINE_TYPE(Vardun::HeroAbilityEffect);
ENGINE_TYPE(Vardun::HeroAbilityLevelSetup);
ENGINE_TYPE(Vardun::HeroAbilitySetup);

namespace Vardun
{

std::string HeroAbilityLevelSetup::GetDescription(const IPlayerHero& hero) const
{
    std::vector<std::string> texts;
    // EffectDef must be set in every row, here and in CreateAbilityEffects. The effect gets the
    // row's own Level, not the hero's.
    for (const HeroAbilityEffect& effect : Effects)
        texts.push_back(effect.EffectDef->GetDescription(hero, effect.Value, Level));
    return MergeHelper::ConcatList(texts, ", ");
}

// The rows are searched in full, so their order does not matter here. Without rows the result is
// 0.
int HeroAbilitySetup::MaxLevel() const
{
    int highest = 0;
    for (const HeroAbilityLevelSetup& setup : AbilityLevels)
        highest = std::max(highest, setup.Level);
    return highest;
}

std::vector<std::shared_ptr<IHeroAbilityEffect>> HeroAbilitySetup::CreateAbilityEffects(int level) const
{
    // Effects are created with the level asked for but the Value of their own row: at level 3, the
    // effect of row 1 gets level 3 and row 1's Value.
    std::vector<std::shared_ptr<IHeroAbilityEffect>> effects;
    for (const HeroAbilityLevelSetup& setup : AbilityLevels)
        if (setup.Level <= level)
            for (const HeroAbilityEffect& effect : setup.Effects)
                effects.push_back(effect.EffectDef->CreateAbility(*this, level, effect.Value));
    return MergeHelper::Merge(std::move(effects));
}

std::string HeroAbilitySetup::GetDescription(const IPlayerHero& hero, int level) const
{
    std::vector<std::string> texts;
    for (const HeroAbilityLevelSetup& setup : AbilityLevels)
        if (setup.Level <= level)
            texts.push_back(setup.GetDescription(hero));
    return MergeHelper::ConcatList(texts, ", ");
}

std::string HeroAbilitySetup::GetMergedDescription(const IPlayerHero& hero, int level) const
{
    std::vector<std::string> texts;
    for (const std::shared_ptr<IHeroAbilityEffect>& effect : CreateAbilityEffects(level))
        texts.push_back(effect->GetDescription(hero));
    return MergeHelper::ConcatList(texts, ", ");
}

}
