/*
 * Holds what designers set for each kind of challenge: where its points come from and which cards,
 * chests, currencies, maps or dungeons count. Each class derives from ChallengeSettings, describes
 * its fields to Boost.Describe so that they can be reached by name, and overrides CreateChallenge
 * to turn them into a run. The context type in a ChallengePointsSettingsId ties a field to
 * calculators for that one sort of deed, so the compiler rejects a mix-up.
 */
#pragma once

// The kinds of challenges. Each names the calculators of its points, and puts a run together from its modules.

#include "Game/Battle/Units/Conditions/SpellConditions.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Game/Progress/Challenges/ChallengeSettings.h"
#include "Game/Progress/Challenges/Points/CardPoints.h"
#include "Game/Progress/Challenges/Points/PlayPoints.h"

namespace Vardun
{

// A declaration is enough here, since the lists below hold pointers; the source file includes the
// full type to read the id.
class MapSettings;
class VardunRewardChest;

// One class covers units, heroes and spells, with Type choosing between them when the run is made.
class CollectCardsChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<CardCountChallengePointsContext> PointsSettings;
    // Settings that leave this alone make a challenge about units.
    CardType Type = CardType::Unit;
    // The type is written with its namespace because the member takes the same name, which would
    // otherwise change what the name means inside the class.
    Vardun::UnitConditions UnitConditions; // which units count; heroes all do
    // Read when Type is Spell, and without effect for units and heroes.
    Vardun::SpellConditions SpellConditions;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

    /// In content, "type" names the class.
    static constexpr Engine::StoredName StoredNames[] = {{"Type", "cardType"}};

private:
    // The lists are bases, then public, protected and private members. A new field has to be added
    // here too, or code that walks the description will not see it.
    BOOST_DESCRIBE_CLASS(CollectCardsChallengeSettings, (ChallengeSettings),
                         (PointsSettings, Type, UnitConditions, SpellConditions), (), ())
};

// Mirrors the collecting kind field by field, but its points go by the level reached instead of
// the number of copies.
class UpgradeCardsChallengeSettings final : public ChallengeSettings
{
public:
    // Levels for units and spells, ranks for heroes: a table written for one does not suit the
    // other, so change it along with Type.
    ChallengePointsSettingsId<CardLevelChallengePointsContext> PointsSettings;
    CardType Type = CardType::Unit;
    Vardun::UnitConditions UnitConditions; // which units count; heroes all do
    // Read when Type is Spell; a unit challenge ignores whatever is set here.
    Vardun::SpellConditions SpellConditions;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

    /// In content, "type" names the class.
    static constexpr Engine::StoredName StoredNames[] = {{"Type", "cardType"}};

private:
    BOOST_DESCRIBE_CLASS(UpgradeCardsChallengeSettings, (ChallengeSettings),
                         (PointsSettings, Type, UnitConditions, SpellConditions), (), ())
};

// Abilities alone; UpgradeHeroChallengeSetting pays for ranks as well.
class UpgradeHeroAbilityChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<HeroAbilityLevelChallengePointsContext> PointsSettings;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    BOOST_DESCRIBE_CLASS(UpgradeHeroAbilityChallengeSettings, (ChallengeSettings), (PointsSettings), (), ())
};

/// Ranks and abilities.
class UpgradeHeroChallengeSetting final : public ChallengeSettings
{
public:
    // The same context as for upgraded cards, because the run uses HeroUpgradeModule for ranks.
    ChallengePointsSettingsId<CardLevelChallengePointsContext> RankPointsSettings;
    ChallengePointsSettingsId<HeroAbilityLevelChallengePointsContext> AbilityPointsSettings;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    // Both point settings are described, though they feed two separate modules.
    BOOST_DESCRIBE_CLASS(UpgradeHeroChallengeSetting, (ChallengeSettings), (RankPointsSettings, AbilityPointsSettings),
                         (), ())
};

// Has no list to narrow it: any arena battle counts, and the calculator tells wins from defeats.
class FightArenaChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<ArenaFightChallengePointsContext> PointsSettings;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    BOOST_DESCRIBE_CLASS(FightArenaChallengeSettings, (ChallengeSettings), (PointsSettings), (), ())
};

class OpenChestsChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<ChestChallengePointsContext> PointsSettings;
    // Matched by id when a chest is opened. An empty list matches nothing; it does not stand for
    // every chest.
    std::vector<const VardunRewardChest*> Chests;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    BOOST_DESCRIBE_CLASS(OpenChestsChallengeSettings, (ChallengeSettings), (PointsSettings, Chests), (), ())
};

class CurrencyObtainedChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<CurrencyObtainedChallengePointsContext> PointsSettings;
    // The module listens on these objects themselves, so they have to stay alive as long as the
    // run does.
    std::vector<const GameCurrency*> Currencies;
    // With true, a balance that falls from 500 to 380 is priced as 120 and a rise earns nothing.
    bool ForSpend = false; // what goes counts, not what comes

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyObtainedChallengeSettings, (ChallengeSettings), (PointsSettings, Currencies, ForSpend),
                         (), ())
};

class PickMapInteractablesChallengeSettings final : public ChallengeSettings
{
public:
    // Reduced to ids when the run is made, so a null entry is not allowed.
    std::vector<const MapSettings*> Maps;
    // One name for the whole list, passed to the module as it is; it has no part in which maps
    // count.
    Orlamet::LocalizedTermId MapsName;
    ChallengePointsSettingsId<MapInteractableTypePointsContext> PointsSettings;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    BOOST_DESCRIBE_CLASS(PickMapInteractablesChallengeSettings, (ChallengeSettings), (Maps, MapsName, PointsSettings),
                         (), ())
};

class DungeonFinishedChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<DungeonClassChallengePointsContext> PointsSettings;
    // A dungeon counts when its class is in this list, whichever dungeon of that class it is.
    std::vector<DungeonClass> DungeonClasses;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    BOOST_DESCRIBE_CLASS(DungeonFinishedChallengeSettings, (ChallengeSettings), (PointsSettings, DungeonClasses), (),
                         ())
};

/// All the way through a dungeon: the keys for it, the fights in it, and its end.
class DungeonChallengeSettings final : public ChallengeSettings
{
public:
    ChallengePointsSettingsId<CurrencyObtainedChallengePointsContext> KeyPickupPointsSettings;
    // The keys. They are always counted as they come in, since this kind has no switch for
    // spending.
    std::vector<const GameCurrency*> Currencies;
    // Where the fights count. Nothing ties these maps to DungeonClasses, so the two lists have to
    // be kept in step by hand.
    std::vector<const MapSettings*> Maps;
    ChallengePointsSettingsId<MapInteractableTypePointsContext> MapBattlePointsSettings;
    Orlamet::LocalizedTermId MapsName;
    ChallengePointsSettingsId<DungeonClassChallengePointsContext> DungeonFinisPointsSettings;
    std::vector<DungeonClass> DungeonClasses;

    std::shared_ptr<IChallenge> CreateChallenge() const override;

private:
    // Names the fields exactly as declared; renaming one means changing it here as well.
    BOOST_DESCRIBE_CLASS(DungeonChallengeSettings, (ChallengeSettings),
                         (KeyPickupPointsSettings, Currencies, Maps, MapBattlePointsSettings, MapsName,
                          DungeonFinisPointsSettings, DungeonClasses),
                         (), ())
};

}
