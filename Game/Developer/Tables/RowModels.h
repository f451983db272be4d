/*
 * Plain records that carry table rows between CSV text and the rest of the code. They hold no
 * logic: the BOOST_DESCRIBE_CLASS line of each struct tells generic code which members there are,
 * and TableFiles reads and writes rows through that. A member therefore has to be both declared
 * and described. Names count as data here, odd spellings included, because the description carries
 * them as text.
 */
#pragma once

// The rows of the designers' tables: a member for each column, in the columns' order. `SOIdentificator` names the asset
// that a row describes; other texts name things as the sheet does.

#include <string>
#include <vector>

#include "Engine/Types/ValueType.h"

namespace Vardun
{

/// All of those below.
std::vector<const Engine::ValueType*> RowModels();

// Type and Icon are plain texts here; nothing in the row checks that they name something that
// exists.
struct CsvAbilityInterpretation
{
    // The starting values matter in all these structs: a row is made empty before it is filled,
    // and a number without one would be undefined.
    int Id = 0;
    std::string SOIdentificator;
    std::string Name;
    std::string Description;
    std::string Icon;
    std::string Type;

    BOOST_DESCRIBE_CLASS(CsvAbilityInterpretation, (), (Id, SOIdentificator, Name, Description, Icon, Type), (), ())
};

// Eight chances and the card type they go with. The row does not check that the chances add up to
// anything.
struct CsvCardRarityReward
{
    float Rarity1Chance = 0.0f;
    float Rarity2Chance = 0.0f;
    float Rarity3Chance = 0.0f;
    float Rarity4Chance = 0.0f;
    float Rarity5Chance = 0.0f;
    float Rarity6Chance = 0.0f;
    float Rarity7Chance = 0.0f;
    float Rarity8Chance = 0.0f;
    std::string CardType;

    BOOST_DESCRIBE_CLASS(CsvCardRarityReward, (),
                         (Rarity1Chance, Rarity2Chance, Rarity3Chance, Rarity4Chance, Rarity5Chance, Rarity6Chance,
                          Rarity7Chance, Rarity8Chance, CardType),
                         (), ())
};

// Takes over the chances and the card type and adds the chest and rank they belong to.
struct CsvChestCardRarityReward : CsvCardRarityReward
{
    int ChestId = 0;
    int Rank = 0;

    // The base stands in the second argument. Without it, generic code that walks the description
    // would miss the inherited chances.
    BOOST_DESCRIBE_CLASS(CsvChestCardRarityReward, (CsvCardRarityReward), (ChestId, Rank), (), ())
};

// Ties a chest's number to its asset and type. Other rows refer to a chest by a ChestId of their
// own.
struct CsvChest
{
    int Id = 0;
    std::string SOIdentificator;
    std::string ChestType;

    BOOST_DESCRIBE_CLASS(CsvChest, (), (Id, SOIdentificator, ChestType), (), ())
};

// A chest with its chances and currencies in one flat row. It shares no base with the reward rows,
// so a change there does not reach it.
struct CsvChestRepresentation
{
    int Id = 0;
    std::string SOIdentificator;
    std::string ChestType;
    int Rank = 0;
    float Rarity1Chance = 0.0f;
    float Rarity2Chance = 0.0f;
    float Rarity3Chance = 0.0f;
    float Rarity4Chance = 0.0f;
    float Rarity5Chance = 0.0f;
    float Rarity6Chance = 0.0f;
    // The chances end at 7 here, while CsvCardRarityReward has 8.
    float Rarity7Chance = 0.0f;
    std::string Type;
    int GoldMin = 0;
    int GoldMax = 0;
    // Spelled Gems here but Gem in CsvCurrencyReward; the two are separate columns of separate
    // tables.
    int GemsMin = 0;
    int GemsMax = 0;

    BOOST_DESCRIBE_CLASS(CsvChestRepresentation, (),
                         (Id, SOIdentificator, ChestType, Rank, Rarity1Chance, Rarity2Chance, Rarity3Chance,
                          Rarity4Chance, Rarity5Chance, Rarity6Chance, Rarity7Chance, Type, GoldMin, GoldMax, GemsMin,
                          GemsMax),
                         (), ())
};

// A lowest and a highest amount for each currency. A new currency needs its pair here and again in
// the description below, at the same place.
struct CsvCurrencyReward
{
    // Untouched pairs stay at 0 to 0. Nothing in the row keeps a Min from being above its Max.
    int GoldMin = 0, GoldMax = 0;
    int GemMin = 0, GemMax = 0;
    int WoodMin = 0, WoodMax = 0;
    int OreMin = 0, OreMax = 0;
    int AcidMin = 0, AcidMax = 0;
    int SulphurMin = 0, SulphurMax = 0;
    int IronMin = 0, IronMax = 0;
    int RubyMin = 0, RubyMax = 0;
    int DiamondMin = 0, DiamondMax = 0;
    int AmberMin = 0, AmberMax = 0;
    int SoulMin = 0, SoulMax = 0;
    int TokenMin = 0, TokenMax = 0;
    int ResourceMin = 0, ResourceMax = 0;
    int AlchemyMin = 0, AlchemyMax = 0;
    int MagicalMin = 0, MagicalMax = 0;
    int ChristmasBallMin = 0, ChristmasBallMax = 0;
    int ChristmasStarMin = 0, ChristmasStarMax = 0;
    int BronzeKeyMin = 0, BronzeKeyMax = 0;
    int SilverKeyMin = 0, SilverKeyMax = 0;
    int GoldKeyMin = 0, GoldKeyMax = 0;
    int MapMovementPointsMin = 0, MapMovementPointsMax = 0;
    int Skillbook_T1Min = 0, Skillbook_T1Max = 0;
    int Skillbook_T2Min = 0, Skillbook_T2Max = 0;
    int Skillbook_T3Min = 0, Skillbook_T3Max = 0;
    int Skillbook_T4Min = 0, Skillbook_T4Max = 0;
    int Skillbook_T5Min = 0, Skillbook_T5Max = 0;

    BOOST_DESCRIBE_CLASS(CsvCurrencyReward, (),
                         (GoldMin, GoldMax, GemMin, GemMax, WoodMin, WoodMax, OreMin, OreMax, AcidMin, AcidMax,
                          SulphurMin, SulphurMax, IronMin, IronMax, RubyMin, RubyMax, DiamondMin, DiamondMax, AmberMin,
                          AmberMax, SoulMin, SoulMax, TokenMin, TokenMax, ResourceMin, ResourceMax, AlchemyMin,
                          AlchemyMax, MagicalMin, MagicalMax, ChristmasBallMin, ChristmasBallMax, ChristmasStarMin,
                          ChristmasStarMax, BronzeKeyMin, BronzeKeyMax, SilverKeyMin, SilverKeyMax, GoldKeyMin,
                          GoldKeyMax, MapMovementPointsMin, MapMovementPointsMax, Skillbook_T1Min, Skillbook_T1Max,
                          Skillbook_T2Min, Skillbook_T2Max, Skillbook_T3Min, Skillbook_T3Max, Skillbook_T4Min,
                          Skillbook_T4Max, Skillbook_T5Min, Skillbook_T5Max),
                         (), ())
};

// The amounts of CsvCurrencyReward for one chest at one rank; a currency added to the base appears
// here by itself.
struct CsvChestCurrencyReward : CsvCurrencyReward
{
    int ChestId = 0;
    int Rank = 0;

    BOOST_DESCRIBE_CLASS(CsvChestCurrencyReward, (CsvCurrencyReward), (ChestId, Rank), (), ())
};

// The level is a span, From and To, while power and slots are single numbers.
struct CsvOpponentGenerationSetup
{
    float ArmyPower = 0.0f;
    int ArmySlots = 0;
    int OpponentLevelFrom = 0;
    int OpponentLevelTo = 0;
    std::string Archetype;

    BOOST_DESCRIBE_CLASS(CsvOpponentGenerationSetup, (),
                         (ArmyPower, ArmySlots, OpponentLevelFrom, OpponentLevelTo, Archetype), (), ())
};

// The same setup with an Interval added. Code that takes the base row can take this one too, but
// sees no Interval.
struct CsvIntervalOpponentGenerationSetup : CsvOpponentGenerationSetup
{
    int Interval = 0;

    BOOST_DESCRIBE_CLASS(CsvIntervalOpponentGenerationSetup, (CsvOpponentGenerationSetup), (Interval), (), ())
};

// Names the chest twice, by number and by text. The row does not tie the two together, so they can
// disagree.
struct CsvRankReachedRewards
{
    int Rank = 0;
    int ChestId = 0;
    std::string Chest;

    BOOST_DESCRIBE_CLASS(CsvRankReachedRewards, (), (Rank, ChestId, Chest), (), ())
};

// Adds an Interval to the rank row in the way CsvIntervalOpponentGenerationSetup does to its own
// base.
struct CsvIntervalRankReachedRewards : CsvRankReachedRewards
{
    int Interval = 0;

    BOOST_DESCRIBE_CLASS(CsvIntervalRankReachedRewards, (CsvRankReachedRewards), (Interval), (), ())
};

// The class name is what ReadAsJson is asked for, so correcting its spelling would change the name
// that callers must pass. Unlike the spell and unit rows it has no SOIdentificator.
struct CsvCardRepresenation
{
    int Id = 0;
    std::string Name;
    std::string Decsription;
    std::string Rarity;
    std::string Icon;
    std::string Type;

    BOOST_DESCRIBE_CLASS(CsvCardRepresenation, (), (Id, Name, Decsription, Rarity, Icon, Type), (), ())
};

// Level is a column, so one spell can take several rows that differ in their numbers.
struct CsvSpellCardRepresentation
{
    int Id = 0;
    std::string SOIdentificator;
    std::string Name;
    std::string Rarity;
    std::string Icon;
    // Stands after Icon here, after Name in CsvCardRepresenation and after Type in
    // CsvUnitCardRepresentation; copying a member list between them would mix up the order.
    std::string Decsription;
    std::string Type;
    int Level = 0;
    float Value = 0.0f;
    // Whole numbers, unlike Value, which may be a fraction.
    int DurationMin = 0;
    int DurationMax = 0;
    int ManaCost = 0;

    BOOST_DESCRIBE_CLASS(CsvSpellCardRepresentation, (),
                         (Id, SOIdentificator, Name, Rarity, Icon, Decsription, Type, Level, Value, DurationMin,
                          DurationMax, ManaCost),
                         (), ())
};

// One unit card at one level. TableFiles fills it from the card, which gives the texts, and from
// the stats of that level, so a card of 5 levels repeats its texts in 5 rows.
struct CsvUnitCardRepresentation
{
    int Id = 0;
    std::string SOIdentificator;
    // The card's own name; SOIdentificator holds the name of its asset instead.
    std::string Name;
    std::string Rarity;
    std::string Icon;
    std::string Type;
    std::string Decsription;
    std::string Fraction;
    int Level = 0;
    float Health = 0.0f;
    int Movement = 0;
    float Attack = 0.0f;
    float Defense = 0.0f;
    // The two halves of the stats' single Damage pair.
    float MinDamage = 0.0f;
    float MaxDamage = 0.0f;
    int AttackRange = 0;
    int ActionPoints = 0;
    int DefensePoints = 0;
    float PowerModificator = 0.0f;
    // Each ability takes three columns: name, chance and value. There are four such groups, and
    // FillAbilities has to be extended along with them.
    std::string Ability1;
    float AbilityChance1 = 0.0f;
    float AbilityValue1 = 0.0f;
    std::string Ability2;
    float AbilityChance2 = 0.0f;
    float AbilityValue2 = 0.0f;
    std::string Ability3;
    float AbilityChance3 = 0.0f;
    float AbilityValue3 = 0.0f;
    std::string Ability4;
    float AbilityChance4 = 0.0f;
    float AbilityValue4 = 0.0f;

    BOOST_DESCRIBE_CLASS(CsvUnitCardRepresentation, (),
                         (Id, SOIdentificator, Name, Rarity, Icon, Type, Decsription, Fraction, Level, Health, Movement,
                          Attack, Defense, MinDamage, MaxDamage, AttackRange, ActionPoints, DefensePoints,
                          PowerModificator, Ability1, AbilityChance1, AbilityValue1, Ability2, AbilityChance2,
                          AbilityValue2, Ability3, AbilityChance3, AbilityValue3, Ability4, AbilityChance4,
                          AbilityValue4),
                         (), ())
};

}
