#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class HeroAbilitySetup;
class IHeroAbilityEffect;
class IPlayerHero;

/// How great an ability is, and with that how dear its levels are.
class AbilityTier : public Engine::Asset
{
public:
    Orlamet::LocalizedTermId Name;
    Engine::Colour Color;
    int TierValue = 0;

private:
    BOOST_DESCRIBE_CLASS(AbilityTier, (Engine::Asset), (Name, Color, TierValue), (), ())
};

/// A kind of thing that a hero's ability does in battle, without its number.
class HeroAbilityEffectDefinition : public Engine::Asset
{
public:
    /// Its text is put together from its fields, and `Description` is not used.
    virtual bool DynamicDescription() const { return false; }
    virtual std::string Description() const { return m_Description.GetTranslation(); }
    virtual std::string GetDescription(const IPlayerHero& hero, float value, int level) const { return Description(); }
    virtual std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                              float value) const = 0;

protected:
    Orlamet::LocalizedTermId m_Description;

    BOOST_DESCRIBE_CLASS(HeroAbilityEffectDefinition, (Engine::Asset), (), (m_Description), ())
};

struct HeroAbilityEffect
{
    const HeroAbilityEffectDefinition* EffectDef = nullptr;
    float Value = 0.0f;

    BOOST_DESCRIBE_CLASS(HeroAbilityEffect, (), (EffectDef, Value), (), ())
};

/// What one level adds to an ability.
struct HeroAbilityLevelSetup
{
    int Level = 1;
    int UnlockRank = 0; // of the hero
    std::vector<HeroAbilityEffect> Effects;

    /// With this level's own numbers.
    std::string GetDescription(const IPlayerHero& hero) const;

    BOOST_DESCRIBE_CLASS(HeroAbilityLevelSetup, (), (Level, UnlockRank, Effects), (), ())
};

/// An ability of a hero, as designers made it.
class HeroAbilitySetup
{
public:
    HeroAbilitySetup() = default;
    /// One level with one effect.
    HeroAbilitySetup(const HeroAbilityEffectDefinition& definition, float value)
        : AbilityLevels{{.Effects = {{&definition, value}}}}
    {
    }

    int HeroAbilityId = 0; // within its hero
    int UnlockRank = 0;
    const AbilityTier* Tier = nullptr;
    Orlamet::TextReference abilityName;
    const Engine::Sprite* Icon = nullptr;
    std::vector<HeroAbilityLevelSetup> AbilityLevels; // level 1 first

    std::string Name() const { return abilityName.Value(); }
    int MaxLevel() const;
    /// Those of all levels up to this one, the like ones merged.
    std::vector<std::shared_ptr<IHeroAbilityEffect>> CreateAbilityEffects(int level) const;
    /// The texts of all levels up to this one, one after the other.
    std::string GetDescription(const IPlayerHero& hero, int level) const;
    /// What it does at a level, with the numbers of all levels so far taken together.
    std::string GetMergedDescription(const IPlayerHero& hero, int level) const;

private:
    BOOST_DESCRIBE_CLASS(HeroAbilitySetup, (), (HeroAbilityId, UnlockRank, Tier, abilityName, Icon, AbilityLevels), (),
                         ())
};

/// An ability as one hero has it.
struct HeroAbility
{
    const HeroAbilitySetup* Settings = nullptr;
    int AbilityLevel = 1;
    bool Unlocked = false;
};

}
