#pragma once

#include "Packages/ScriptableAssets/ScriptableCondition.h"

namespace Vardun
{
class ArenaObject;
class MapSettings;
}

/// What designers can ask about the player before an onboarding guide shows itself. Each asks the running game anew.
namespace Vardun::ShowConditions
{

/// Exactly so many battles were fought, won or not.
class BattlesWonCondition final : public Orlamet::ScriptableCondition
{
public:
    int NumberOfBattlesWon = 0;

    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(BattlesWonCondition, (Orlamet::ScriptableCondition), (NumberOfBattlesWon), (), ())
};

/// At least so many trophies.
class HaveScoreCondition final : public Orlamet::ScriptableCondition
{
public:
    int Score = 0;

    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveScoreCondition, (Orlamet::ScriptableCondition), (Score), (), ())
};

class IsInArenaCondition final : public Orlamet::ScriptableCondition
{
public:
    const ArenaObject* Arena = nullptr;

    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(IsInArenaCondition, (Orlamet::ScriptableCondition), (Arena), (), ())
};

class MapNotVisited final : public Orlamet::ScriptableCondition
{
public:
    const MapSettings* Map = nullptr;

    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(MapNotVisited, (Orlamet::ScriptableCondition), (Map), (), ())
};

/// The card popup is on top, with a unit whose next level costs wood, ore or the like.
class HaveAdditionalCurrencyUpgradableCardPicked final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveAdditionalCurrencyUpgradableCardPicked, (Orlamet::ScriptableCondition), (), (), ())
};

/// Among all the player's stacks.
class HaveARangedUnit final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveARangedUnit, (Orlamet::ScriptableCondition), (), (), ())
};

/// Among those that the chosen hero leads.
class HaveRangedUnitInArmyCondition final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveRangedUnitInArmyCondition, (Orlamet::ScriptableCondition), (), (), ())
};

/// The chosen hero leads somebody.
class HaveAUnitInArmyCondition final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveAUnitInArmyCondition, (Orlamet::ScriptableCondition), (), (), ())
};

/// The chosen hero's stacks miss three units or more between them.
class HaveInjuredUnit final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveInjuredUnit, (Orlamet::ScriptableCondition), (), (), ())
};

class HaveSpellCondition : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveSpellCondition, (Orlamet::ScriptableCondition), (), (), ())
};

/// The same, since every hero has all the player's spells.
class HaveASpellOnHero final : public HaveSpellCondition
{
    BOOST_DESCRIBE_CLASS(HaveASpellOnHero, (HaveSpellCondition), (), (), ())
};

/// In the first slot.
class HaveChestCondition final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveChestCondition, (Orlamet::ScriptableCondition), (), (), ())
};

/// A hero has points to spend, and none has reached level 3.
class HaveHeroForLevelUp final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveHeroForLevelUp, (Orlamet::ScriptableCondition), (), (), ())
};

/// A unit has the copies for its next level, whatever that costs.
class HaveUpgradableCardCondition final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveUpgradableCardCondition, (Orlamet::ScriptableCondition), (), (), ())
};

class HaveUpgradedUnitCondition final : public Orlamet::ScriptableCondition
{
public:
    bool IsConditionMet() const override;

private:
    BOOST_DESCRIBE_CLASS(HaveUpgradedUnitCondition, (Orlamet::ScriptableCondition), (), (), ())
};

}
