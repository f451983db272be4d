#pragma once

#include "Engine/Objects/Ref.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/Heroes/HeroAbility.h"
#include "Game/Core/MergeHelper.h"

namespace Vardun
{

class UnitEffectPrefab;

/// Whether a number is a share of what there is, or counts as it stands.
enum class ModificationType
{
    Percentage,
    Value
};
BOOST_DESCRIBE_ENUM(ModificationType, Percentage, Value)

/// A kind of hero ability that is seen to work: its icon comes out of its hero's portrait.
class ShownAbilityEffectDefinition : public HeroAbilityEffectDefinition
{
public:
    /// Over when it was seen.
    Engine::Task<> Show(BattleContext& context, int playerNumber, const HeroAbilitySetup& ability) const;

private:
    Engine::Ref<UnitEffectPrefab> m_TriggerPrefab; // may be none

    BOOST_DESCRIBE_CLASS(ShownAbilityEffectDefinition, (HeroAbilityEffectDefinition), (), (), (m_TriggerPrefab))
};

/// An effect of a hero's ability in one battle: its definition, and its number at the ability's level. Like effects of
/// several levels and abilities become one, which has the sum of their numbers unless its class says otherwise.
template <class TDefinition>
class HeroAbilityEffectBase : public IHeroAbilityEffect, public IMergeable
{
public:
    HeroAbilityEffectBase(const TDefinition& settings, const HeroAbilitySetup& setup, int level, float value)
        : m_Settings(settings), m_Ability(setup), m_Level(level), m_Value(value)
    {
    }

    const TDefinition& Settings() const { return m_Settings; }
    int AbilityId() const { return m_Ability.HeroAbilityId; }
    int Level() const { return m_Level; }
    float Value() const { return m_Value; }

    std::string GetDescription(const IPlayerHero& hero) const final
    {
        return m_Settings.GetDescription(hero, m_Value, m_Level);
    }
    bool CanMerge(const IMergeable& other) const final
    {
        return typeid(other) == typeid(*this) && IsLike(static_cast<const HeroAbilityEffectBase&>(other));
    }
    IMergeable& Merge(IMergeable& other) final { return Join(static_cast<HeroAbilityEffectBase&>(other)); }

protected:
    /// The other one is of this very class.
    virtual bool IsLike(const HeroAbilityEffectBase& other) const = 0;
    /// Gives the one that stands for both.
    virtual IMergeable& Join(HeroAbilityEffectBase& other)
    {
        m_Value += other.m_Value;
        return *this;
    }

    const TDefinition& m_Settings;
    const HeroAbilitySetup& m_Ability;
    const int m_Level;
    float m_Value;
};

/// A text in a colour, as labels read it. `Clear` leaves it in theirs, which is read on every ground.
std::string InColour(const Engine::Colour& colour, const std::string& text);

}
