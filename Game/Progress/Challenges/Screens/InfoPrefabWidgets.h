#pragma once

// The tables that tell what earns a challenge's points. All numbers come from the run's modules. Of two modules of a
// kind, the tables of rarities and upgrades list both, the others the last.

#include "Game/Progress/Challenges/Points/CardPoints.h"
#include "Game/Progress/Challenges/Screens/ChallengeInfoPanel.h"
#include "Game/Progress/Challenges/Screens/PointInfoWidgets.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

/// A copy of a card, by its rarity. Those that are worth nothing are left out.
class CardRarityInfoPrefabWidget final : public IconPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    std::vector<const GameCardRarity*> m_Rarities;

    BOOST_DESCRIBE_CLASS(CardRarityInfoPrefabWidget, (IconPointList), (), (), (m_Rarities))
};

/// Each level of a card, or rank of a hero.
class CardUpgradeInfoPrefabWidget final : public CaptionPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    std::vector<const GameCardRarity*> m_Rarities; // the card is of the first

    BOOST_DESCRIBE_CLASS(CardUpgradeInfoPrefabWidget, (CaptionPointList), (), (), (m_Rarities))
};

using SpellPointList = PointInfoList<SpellPointInfoWidget, SpellPoints>;

/// The spells that a challenge names, singly or in groups.
class SpellCategoryInfoPrefabWidget final : public SpellPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    BOOST_DESCRIBE_CLASS(SpellCategoryInfoPrefabWidget, (SpellPointList), (), (), ())
};

using AbilityPointList = PointInfoList<UpgradeHeroAbilityInfoWidget, AbilityTierLevels>;

class UpgradeHeroAbilityInfoPrefabWidget final : public AbilityPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    BOOST_DESCRIBE_CLASS(UpgradeHeroAbilityInfoPrefabWidget, (AbilityPointList), (), (), ())
};

class ArenaFightInfoPrefabWidget final : public CaptionPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    BOOST_DESCRIBE_CLASS(ArenaFightInfoPrefabWidget, (CaptionPointList), (), (), ())
};

/// Each type of chest once.
class ChestInfoPrefabWidget final : public IconPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    BOOST_DESCRIBE_CLASS(ChestInfoPrefabWidget, (IconPointList), (), (), ())
};

class CurrencyInfoPrefabWidget final : public IconPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyInfoPrefabWidget, (IconPointList), (), (), ())
};

class DungeonClassFinishInfoPrefabWidget final : public CaptionPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    Orlamet::LocalizedTermId CaptionTerm; // with a place for the class

    BOOST_DESCRIBE_CLASS(DungeonClassFinishInfoPrefabWidget, (CaptionPointList), (), (), (CaptionTerm))
};

/// The kinds of objects, then the buildings with points of their own.
class MapObjectExhaustInfoPrefabWidget final : public CaptionPointList, public IInfoPrefabWidget
{
public:
    void Setup(const IChallenge& challenge) override;

private:
    BOOST_DESCRIBE_CLASS(MapObjectExhaustInfoPrefabWidget, (CaptionPointList), (), (), ())
};

}
