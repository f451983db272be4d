#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Spells/AttackSpell.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/Conditions/ConditionTopScreenView.h"
#include "Game/Core/Conditions/TutorialConditions.h"
#include "Game/Economy/Rewards/RewardConditions.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Dungeons/HaveDungeonAccessible.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/MapConditions.h"
#include "Game/Player/Army/ArmyConditions.h"
#include "Game/Progress/Arena/ArenaConditions.h"
#include "Game/Startup/CommandTable.h"
#include "Game/Tutorials/Battle/BattleTutorials.h"
#include "Game/Tutorials/Cards/CardTutorials.h"
#include "Game/Tutorials/Home/ChestTutorials.h"
#include "Game/Tutorials/Map/FirstMap.h"
#include "Game/Tutorials/Map/IntroTutorials.h"
#include "Game/Tutorials/Map/LaterMapTutorials.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

using Conditions = std::vector<std::shared_ptr<Orlamet::Condition>>;
using Top = ConditionTopScreenView;

/// One of these starts a tutorial at these moments, while all of the conditions hold and no other is running.
struct TutorialRow
{
    std::vector<CommandCategories> At;
    Conditions While;
    Conditions NeverOnce; // beside its own completion
    int Priority = 99;
    bool Again = false; // also when it was completed
};

/// He has seen some of it, or all.
class TutorialBegun final : public ServiceCondition<ITutorialManager>
{
public:
    explicit TutorialBegun(std::string tutorialId) : m_TutorialId(std::move(tutorialId)) {}

    bool IsTrue() override
    {
        const TutorialData* data = Service().GetTutorialData(m_TutorialId);
        return data && data->Started;
    }

private:
    std::string m_TutorialId;
};

/// He had learnt it when the game was started.
class LearntBefore final : public ServiceCondition<ITutorialManager>
{
public:
    explicit LearntBefore(std::string tutorialId) : m_TutorialId(std::move(tutorialId)) {}

    void Prepare() override
    {
        const TutorialData* data = Service().GetTutorialData(m_TutorialId);
        if (!m_WasLearnt)
            m_WasLearnt = data && data->Completed;
    }
    bool IsTrue() override { return m_WasLearnt.value_or(false); }

private:
    std::string m_TutorialId;
    std::optional<bool> m_WasLearnt;
};

class TutorialsAreOn final : public Orlamet::Condition
{
public:
    bool IsTrue() override { return !Beginning::IsSkipped; }
};

template <class TCondition, class... Arguments>
std::shared_ptr<Orlamet::Condition> Has(Arguments&&... arguments)
{
    return std::make_shared<TCondition>(std::forward<Arguments>(arguments)...);
}

std::shared_ptr<Orlamet::Condition> Done(std::string tutorialId)
{
    return Has<TutorialCompletedCondition>(std::move(tutorialId), true);
}

std::shared_ptr<Orlamet::Condition> Exhausted(int objectId, bool isSo = true)
{
    return Has<MapObjectExhaustedCondition>(Beginning::MapId, objectId, isSo);
}

/// Who has come so far has found out about his cards by himself.
Conditions SignsOfExperience()
{
    return {Has<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, 2), Has<MapRankReached>(2)};
}

bool Shoots(const CardUnitStack& stack)
{
    return stack.CardTemplate().UnitType()->Ranged;
}

bool IsAttackSpell(const DynamicHeroSpell& spell)
{
    return dynamic_cast<const AttackSpell*>(spell.Spell) != nullptr;
}

bool HasPointsToSpend(const CardsPlayerHero& hero)
{
    return hero.StatsToDistribute > 0;
}

class Not final : public Orlamet::ConditionOperation
{
public:
    using ConditionOperation::ConditionOperation;
    bool IsTrue() override { return !m_Operands.front()->IsTrue(); }
};

/// The lesson has been learnt, or has nothing to teach now: those that follow it wait no longer.
std::shared_ptr<Orlamet::Condition> Past(std::string tutorialId, std::shared_ptr<Orlamet::Condition> isToCome)
{
    return Has<Orlamet::ORCondition>(Done(std::move(tutorialId)), Has<Not>(std::move(isToCome)));
}

/// Adds the row of a tutorial, which is played until it is completed, unless the row says `Again`. One that the end of
/// the game has cut short comes again by its row, so that must hold at more than a single moment. One whose definition
/// is faulty is left out.
template <class TCommand, class... Arguments>
void Teach(CommandTable::Rows& rows, TutorialRow row, Arguments... arguments)
try
{
    const auto command = std::make_shared<TCommand>(TutorialTrigger{row.Priority, row.At}, arguments...);
    row.While.insert(row.While.begin(), {Has<IsTutorialRunning>(false), Has<TutorialsAreOn>()});
    if (!row.Again)
    {
        row.While.push_back(Has<TutorialCompletedCondition>(command->TutorialId(), false));
        row.NeverOnce.push_back(Done(command->TutorialId()));
    }
    rows.push_back(command->WithCondition(Has<Orlamet::ANDCondition>(std::move(row.While)))
                       ->WithDisposeCondition(Has<Orlamet::ORCondition>(std::move(row.NeverOnce))));
}
catch (const std::exception& error)
{
    Orlamet::LogOf<CommandTable>().Error("A tutorial is left out: ", error.what());
}

}

CommandTable::Rows CommandTable::GetTutorialCommands() const
{
    using enum CommandCategories;
    Rows rows;

    const auto withWayToCards = Top::Is<BattleScreen, MapScreen, CardManagmentScreen>();

    // The story goes on wherever the player stands, as soon as what it speaks of has come about.
    const std::vector onTheWay{ApplicationStarted, EnterMapScreen, MapTriggerEntered, MapObjectExhausted};
    const auto onFirstMap = Has<Orlamet::ANDCondition>(Top::Is<MapScreen>(), Has<MapIsLoaded>(Beginning::MapId));

    // The way home.
    Teach<RampartMapIntroTutorial1Command>(rows, {.At = onTheWay, .While = {onFirstMap}, .Priority = 1099});
    Teach<RampartMapIntroTutorial3Command>(
        rows, {.At = onTheWay, .While = {Done("MapIntroRampart1"), Exhausted(FirstMap::Skeletons), onFirstMap}});
    Teach<RampartMapIntroTutorial5Command>(
        rows, {.At = onTheWay, .While = {Done("MapIntroRampart3"), Exhausted(FirstMap::Caravan), onFirstMap}});
    Teach<RampartMapIntroTutorial6Command>(
        rows, {.At = onTheWay,
               .While = {Done("MapIntroRampart5"), Exhausted(FirstMap::Wood), Exhausted(FirstMap::Ore), onFirstMap}});

    // Whoever has not won the first battle is led back into it. Later, whoever comes back to the game is shown once
    // where he was sent, and whoever turns back from the castle each time.
    const auto isHome = Done(Beginning::EntryTutorial);
    Teach<RampartMapIntroTutorial2Command>(
        rows, {.At = onTheWay,
               .While = {Done("MapIntroRampart1"), Exhausted(FirstMap::Skeletons, false), onFirstMap},
               .NeverOnce = {isHome, Has<MinimalBattlesWonCondition>(1)}, // the result comes before they are gone
               .Again = true});
    using Places = std::vector<WayOnTutorialCommand::Place>;
    const auto isCaravanLost = Exhausted(FirstMap::Caravan, false);
    const auto isMaterialMissing =
        Has<Orlamet::ORCondition>(Exhausted(FirstMap::Wood, false), Exhausted(FirstMap::Ore, false));
    const auto isAtCastle = Has<FigureIsBeside>(FirstMap::Castle);
    const auto showWay = [&](const std::string& lesson, const std::shared_ptr<Orlamet::Condition>& isToFind,
                             const Places& places) {
        const auto teachWhile = [&](Conditions conditions, bool isRepeatable) {
            conditions.insert(conditions.end(), {isToFind, onFirstMap});
            Teach<WayOnTutorialCommand>(rows,
                                        {.At = {ApplicationStarted, EnterMapScreen},
                                         .While = std::move(conditions),
                                         .NeverOnce = {isHome},
                                         .Again = true},
                                        lesson, places, isRepeatable);
        };
        teachWhile({Has<LearntBefore>(lesson), Has<Not>(isAtCastle)}, false);
        teachWhile({Done(lesson), isAtCastle}, true);
    };
    showWay("MapIntroRampart3", isCaravanLost, {{FirstMap::Caravan, "highlight_caravan"}});
    showWay("MapIntroRampart5", isMaterialMissing, {{FirstMap::Wood, "focus_wood"}, {FirstMap::Ore, "focus_ore"}});

    // The first battles.
    Teach<FirstBattleTutorialCommand>(rows, {.At = {BattleStarted}, .While = {Top::Is<CombatScreen>()}}, false);
    Teach<RangedBattleTutorialCommand>(
        rows,
        {.At = {BattleStarted},
         .While = {Done("FirstBattle"), Has<HaveUnitInCurrentHeroArmyPredicateCondition>(Shoots),
                   Top::Is<CombatScreen>()}},
        false);

    // After the castle is repaired.
    Teach<RampartAfterMapIntroTutorial1Command>(rows,
                                                {.At = onTheWay, .While = {Done("MapIntroRampart6"), onFirstMap}});
    Teach<RampartAfterMapIntroTutorial2Command>(
        rows,
        {.At = onTheWay, .While = {Exhausted(FirstMap::EdgeOfBlight), Done("RampartAfterMapIntro1"), onFirstMap}});
    Teach<RampartAfterMapIntroTutorial3Command>(rows,
                                                {.At = onTheWay,
                                                 .While = {Done("RampartAfterMapIntro2"), Exhausted(FirstMap::Well),
                                                           Exhausted(FirstMap::Gate, false), onFirstMap}});
    Teach<MapMovementPointsTutorialCommand>(rows, {.At = {NoMovementPoints}, .While = {Done("MapIntroRampart6")}});

    // Chests, spells and cards.
    Teach<UnlockChestTutorialCommand>(
        rows,
        {.At = {ApplicationStarted, EnterMainScreen},
         .While = {Has<HaveChestInSlot>(), Done(Beginning::EntryTutorial), Top::Is<BattleScreen>()}},
        true);
    Teach<SpellBattleTutorialCommand>(
        rows,
        {.At = {BattleStarted},
         .While = {Done("FirstBattle"), Has<HaveCastableSpellPredicateCondition>(IsAttackSpell),
                   Top::Is<CombatScreen>()}},
        true);
    // It makes room where there is none, but not in the sight of the player.
    const auto anyStack = [](const CardUnitStack&) { return true; };
    const auto someoneWaits = Has<Orlamet::ORCondition>(
        Has<HaveFreeUnitAndSlotPredicateCondition>(anyStack),
        Has<Orlamet::ANDCondition>(Has<HaveFreeUnitPredicateCondition>(anyStack), Top::Is<BattleScreen, MapScreen>()));
    Teach<PutUnitInHeroArmyTutorialCommand>(
        rows,
        {.At = {ApplicationStarted, EnterMainScreen, EnterMapScreen, EnterCardScreen},
         .While = {Done(Beginning::EntryTutorial), someoneWaits, withWayToCards},
         .NeverOnce = SignsOfExperience()},
        true);
    Teach<UpgradeUnitCardTutorialCommand>(
        rows,
        {.At = {ApplicationStarted, EnterMainScreen, EnterCardScreen},
         .While = {Done(Beginning::EntryTutorial), Has<HaveUnitToUpgrade>(), withWayToCards},
         .NeverOnce = SignsOfExperience()},
        true);
    const auto hasPlacedUnit =
        Past("PutUnitInHeroArmy",
             Has<Orlamet::ANDCondition>(Has<Not>(Has<Orlamet::ORCondition>(SignsOfExperience())), someoneWaits));
    const auto hasPoints = Has<PlayerHeroPredicateCondition>(HasPointsToSpend);
    Teach<LevelUpHeroTutorialCommand>(
        rows,
        {.At = {EnterMainScreen, EnterMapScreen, EnterCardScreen},
         .While = {Done(Beginning::EntryTutorial), hasPlacedUnit, hasPoints, Top::Is<CardManagmentScreen>()}},
        true);

    // The first dungeon.
    Teach<FirstDungeonTutorialCommand>(
        rows,
        {.At = {DungeonDiscovered, EnterMapScreen},
         .While = {Done("MapIntroRampart6"), Has<HaveDungeonAccessible>(FirstMap::DungeonId), onFirstMap}},
        true);

    // The hero.
    const auto hasSpentPoints = Past("LevelUpHero", hasPoints);
    const auto canRise = Has<PlayerHeroPredicateCondition>(&CardsPlayerHero::IsUpgradable);
    Teach<HeroRankUpTutorialCommand>(
        rows,
        {.At = {ApplicationStarted, EnterMainScreen, EnterMapScreen},
         .While = {Done(Beginning::EntryTutorial), hasPlacedUnit, hasSpentPoints, canRise, withWayToCards}},
        true);
    Teach<HeroAbilityRankUpTutorialCommand>(
        rows,
        {.At = {ApplicationStarted, EnterMainScreen, EnterMapScreen},
         .While = {Done(Beginning::EntryTutorial), Past("HeroRankUp", canRise), hasPlacedUnit, hasSpentPoints,
                   Has<ArenaReached>(Orlamet::ConditionCompare::GREAT_EQUALS, 4),
                   Has<Orlamet::ORCondition>(
                       Has<PlayerHeroPredicateCondition>(HeroAbilityRankUpTutorialCommand::CanBeTaughtOn),
                       Has<TutorialBegun>("HeroAbilityRankUp")), // he may have got one of its two levels
                   withWayToCards}},
        true);

    return rows;
}

}
