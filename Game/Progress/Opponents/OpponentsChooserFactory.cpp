/*
 * Makes whole opponents, each a hero with an army and, if his archetype has one, a brain, from the
 * player's standing or from authored battle settings. Initialize must run first, as it fetches the
 * services and builds the helpers that the opponent methods draw on. Those methods settle hero and
 * archetype, gather cards, let the army generator turn power into stacks, and end in Assemble. The
 * score methods use neither services nor helpers, only the power settings and what they are given.
 */
#include "Game/Progress/Opponents/OpponentsChooserFactory.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Opponents/AiBrainSetup.h"
#include "Game/Progress/Opponents/OpponentArchetype.h"
#include "Game/Progress/Opponents/OpponentArmyGenerator.h"
#include "Game/Progress/Opponents/OpponentHeroGenerator.h"
#include "Game/Progress/Opponents/UnlockedCardsUnitArmySelector.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Random/EngineRandom.h"

namespace Vardun
{

ENGINE_TYPE(PlayerStanding);
ENGINE_TYPE(UnitPowerSetup);
ENGINE_TYPE(OpponentsChooserFactory);

namespace
{

/// `ruler` has a key for each arena.
int ValueInArena(const Engine::Curve& curve, const Engine::Curve& ruler, int arenaRank)
{
    // Arena 1 lies at 0 and the ruler's last arena at 1: with 11 keys, arena 6 is 5 of 10 steps
    // along, at 0.5. Ranks beyond either end are held there. A ruler of one key or none has no
    // steps to divide by, so the start of the curve is read.
    const auto steps = static_cast<float>(ruler.Keys().size()) - 1.0f;
    const float position = steps <= 0.0f ? 0.0f : std::clamp(static_cast<float>(arenaRank - 1) / steps, 0.0f, 1.0f);
    return Engine::Truncate(curve.At(position));
}

StatBasedPowerCalculator<UnitCard> CalculatorOf(const UnitPowerSetup& setup)
{
    return {setup.AttackDefenseCoefficient, setup.SpeedCoefficient, setup.RangedUnitCoefficient,
            setup.FlyingUnitCoefficient};
}

const UnitCard& CardOfUnit(const IUnitTemplate& unit)
{
    // Throws std::bad_cast for a template of another kind.
    return dynamic_cast<const VardunUnitTemplate&>(unit).Card();
}

}

/// What the work is shared among. They refer to each other, so their order counts.
struct OpponentsChooserFactory::Helpers
{
    // Members are built in the order of their declaration, not of this list. Armies keeps
    // references to ArmyPower, UnitPower, Slots and Random, and ArmyPower to Curve, so each must
    // stand above its users. The variance is looked up in the factory at each call, so the helpers
    // must not be used after it is gone.
    Helpers(const OpponentsChooserFactory& factory, Orlamet::IRandom* randomService)
        : Random(randomService ? *randomService : OwnRandom), UnitPower(CalculatorOf(factory.PowerCalculationSetup)),
          Curve(factory.GetGeneratorSetup(-1).Curve()), Units(*factory.m_VardunConfig->ArenaConfig()->UnlockConfig),
          Armies([&factory](int rank) { return factory.GetGeneratorSetup(rank).SlotVariance; },
                 {ArmyPower, UnitPower, Slots, Random})
    {
    }

    Orlamet::EngineRandom OwnRandom;
    Orlamet::IRandom& Random;
    const OpponentHeroGenerator Heroes{Random, CardsPlayerHero::StatPointsPerLevel};
    const RandomLevelSpellBookGenerator SpellBooks{};
    const StatBasedPowerCalculator<UnitCard> UnitPower;
    const DynamicBezierSetupProvider Curve; // the last arena's serves all
    const BezierCurveOpponentArmyCalculator ArmyPower{Curve};
    const UnitSlotDistributionCalculator Slots{Random};
    const UnlockedCardsUnitArmySelector Units;
    const OpponentArmyGenerator Armies;
};

void OpponentsChooserFactory::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    const Orlamet::ILocator& services = context.ServiceLocator();
    Orlamet::Require(services, CardService, m_PlayerDetails, m_PlayerSpellBook, m_playerProgress, m_VardunConfig,
                     m_SpellService);
    // Comes after Require, since the constructor already reads m_VardunConfig. Without a random
    // service the helpers use their own generator.
    m_Helpers = std::make_shared<Helpers>(*this, services.Get<Orlamet::IRandomService>());
}

const ArmyGeneratorSetup& OpponentsChooserFactory::GetGeneratorSetup(int rank) const
{
    const ArmyGeneratorSetup* own = m_VardunConfig->ArenaConfig()->RankConfiguration->GetRange(rank).SetupOverride;
    return own ? *own : *GenerationSetup;
}

// The three kinds of opponents.

PlayerStanding OpponentsChooserFactory::GetPlayerStanding() const
{
    const BattleProgressState& progress = m_playerProgress->Progress();
    PlayerStanding player{progress.ArenaProgres.ArenaRank, progress.WinnStreak, progress.LoseStreak};
    std::vector<int> levels;
    for (const DynamicHeroSpell& spell : m_PlayerSpellBook->PlayerSpells())
        levels.push_back(spell.Level());
    // An empty list has no minimum or maximum to read, so without spells the standing keeps its
    // default levels. Levels 2, 5 and 3 give 2 and 5, which later bound the levels of the
    // opponent's spells.
    if (!levels.empty())
    {
        const auto [lowest, highest] = std::ranges::minmax(levels);
        player.LowestSpell = lowest;
        player.HighestSpell = highest;
    }
    return player;
}

// Each step feeds the next: the arena decides the hero, his id the archetype, and the archetype
// the cards on offer and the spells. Assemble then adds the army and the brain.
GeneratedOpponent OpponentsChooserFactory::GetMeOpponent(Orlamet::IRandom* random) const
{
    Orlamet::IRandom& chance = random ? *random : m_Helpers->Random;
    const PlayerStanding player = GetPlayerStanding();
    const int playerScore = m_PlayerDetails->Score();
    const Hero& kind = ChooseHero(player.ArenaRank, m_Helpers->Random);
    const auto hero = GetHeroBasedOnArena(kind, player, m_Helpers->Random);
    const auto archetype = GetArchetype(player.ArenaRank, hero->Id());
    const std::vector<UnitSlotSetup> slots = GenerateArmy(playerScore, player.ArenaRank, *archetype, chance);
    hero->SetSpells(GenerateSpellBook(player, *archetype, chance));
    return Assemble(hero, slots, *archetype);
}

GeneratedOpponent OpponentsChooserFactory::GetMeOpponent(const OpponentGenerationSetup& setup, Orlamet::IRandom* random,
                                                         const BattleEnvironmentSetup* environment,
                                                         const PlayerStanding* player) const
{
    Orlamet::IRandom& chance = random ? *random : m_Helpers->Random;
    const PlayerStanding measured = player ? *player : GetPlayerStanding();
    const auto hero = GetHeroBasedOnArena(ChooseHero(measured.ArenaRank, chance), measured, chance);
    const auto archetype = OrDefault(setup.Archetype);
    hero->SetSpells(GenerateSpellBook(measured, *archetype, chance));

    const UnitTemplateConstrain* barred = environment ? environment->UnitConstrain : nullptr;
    std::vector<LevelUnitCard> cards;
    for (const UnitCard* card :
         m_Helpers->Units.GetAvailableCards(hero->Level() + 1, IUnitArmySelector::AllCards, &chance))
    {
        const int level = m_Helpers->Armies.GetUnitLevel(measured.ArenaRank + chance.Range(-1, 2), *card);
        // The constraint names what the battle forbids, so a unit that meets it is left out. It
        // judges templates, hence one is made for each card at the level it would have.
        if (!barred || !barred->IsConditionMet(*CardService->CreateUnitTemplate(*card, level)))
            cards.push_back({card, level});
    }
    // Variance 0 gives all slots the same value: power 600 in 6 slots aims at 100 each.
    return Assemble(hero, m_Helpers->Armies.GetOpponentArmy(setup.ArmyPower, setup.ArmySlots, cards, 0.0f, &chance),
                    *archetype);
}

GeneratedOpponent OpponentsChooserFactory::CreateArmyOpponent(const BattleSetup& battleSetup,
                                                              const HeroSetup& heroSetup) const
{
    const auto archetype = OrDefault(heroSetup.Archetype);
    const auto hero = CreateHero(heroSetup, *archetype);
    // A card enters the pool once for each of its slots, because the generator uses up an entry
    // for each stack. Slot counts of 3 and 2 make 5 entries and 5 slots, each worth a fifth of the
    // power.
    std::vector<LevelUnitCard> cards;
    for (const UnitSetup& unit : battleSetup.UnitSetup)
        for (int slot = 0; slot < unit.SlotCount; slot++)
            cards.push_back({unit.Unit->Card, m_Helpers->Armies.GetUnitLevel(unit.Level, *unit.Unit->Card)});
    const int capacity = static_cast<int>(cards.size());
    GeneratedOpponent opponent = Assemble(
        hero, m_Helpers->Armies.GetOpponentArmy(battleSetup.Power, capacity, cards, 0.0f, nullptr), *archetype);
    opponent.ShowHero = heroSetup.Hero != nullptr;
    return opponent;
}

GeneratedOpponent OpponentsChooserFactory::Assemble(std::shared_ptr<CardsPlayerHero> hero,
                                                    const std::vector<UnitSlotSetup>& slots,
                                                    const OpponentArchetype& archetype) const
{
    std::vector<std::shared_ptr<CardUnitStack>> stacks;
    for (const UnitSlotSetup& slot : slots)
    {
        auto unit = CardService->CreateUnitTemplate(*slot.Card, slot.UnitLevel, slot.Card->IsVariant() ? 1 : 0);
        stacks.push_back(std::make_shared<CardUnitStack>(std::move(unit), slot.Count));
        stacks.back()->MaxCount = slot.Count;
    }
    // The army must be in place before the score is taken from the hero's stacks, and the score
    // before the hero is moved into the result.
    hero->Units = std::make_shared<UnitCardArmy>(std::move(stacks));
    const float power = ComputeHeroArmyScore(*hero);
    return {.OpponentHero = std::move(hero),
            .PlayingBrain = CreateBrain(archetype),
            .ArmyPower = power,
            .Type = archetype.Name()};
}

// The hero.

const Hero& OpponentsChooserFactory::ChooseHero(int arenaRank, Orlamet::IRandom& random) const
{
    const int drawn = GetEnemyHeroRarity(arenaRank, random);
    const int rarity = drawn == 5 ? 7 : drawn + 1; // there is no sixth
    // A copy, as the filter must not thin out the shared collection. If no hero has the drawn
    // rarity, all of them are in the draw.
    std::vector<const Hero*> heroes = DefaultVardun->Vardun;
    std::erase_if(heroes, [&](const Hero* hero) { return hero->Rarity()->Value != rarity; });
    return *Orlamet::SelectRandom(heroes.empty() ? DefaultVardun->Vardun : heroes, &random);
}

// The level comes first, since the rank is chosen to hold it. The kind may not allow that rank, so
// ClampHeroRankLevel fits the level to the rank he really has; his abilities follow last, as their
// unlocking depends on it.
std::shared_ptr<CardsPlayerHero> OpponentsChooserFactory::GetHeroBasedOnArena(const Hero& kind,
                                                                              const PlayerStanding& player,
                                                                              Orlamet::IRandom& random) const
{
    const int level = AugumentHeroLevel(GetEnemyHeroLevel(player.ArenaRank), player, random);
    auto hero = m_Helpers->Heroes.GenerateHero({&kind}, level, GetHeroRank(level, kind.Rarity()), &random);
    ClampHeroRankLevel(*hero);
    SetupHeroAbilities(*hero, player.ArenaRank, random);
    return hero;
}

std::shared_ptr<CardsPlayerHero> OpponentsChooserFactory::CreateHero(const HeroSetup& heroSetup,
                                                                     const OpponentArchetype& archetype) const
{
    PlayerStanding player = GetPlayerStanding();
    // The override sets the given level and rank aside and grows the hero by the player's
    // standing, drawing one if none is named.
    if (heroSetup.OverrideHeroStats)
    {
        const Hero& kind = heroSetup.Hero ? *heroSetup.Hero : ChooseHero(player.ArenaRank, m_Helpers->Random);
        return GetHeroBasedOnArena(kind, player, m_Helpers->Random);
    }
    // An army without a hero still needs one to hold its stacks, as Assemble writes them to him.
    if (!heroSetup.Hero || heroSetup.Hero == DefaultVardun->EmptyHero)
        return CardsPlayerHero::Create(*DefaultVardun->EmptyHero);
    auto hero = m_Helpers->Heroes.GenerateHero({heroSetup.Hero}, heroSetup.Level, heroSetup.Rank, nullptr);
    // For the spells the highest arena reached counts, not the present one. It matters when the
    // archetype names none and the unlocked ones are used; the bounds of their levels stay the
    // same.
    player.ArenaRank = m_playerProgress->MaxArenaReached();
    hero->SetSpells(GenerateSpellBook(player, archetype, m_Helpers->Random));
    return hero;
}

int OpponentsChooserFactory::GetEnemyHeroRarity(int arenaRank, Orlamet::IRandom& random) const
{
    // The lower curve is the ruler for both, so both are read at the same place. The added 1 keeps
    // the bounds apart where the curves agree: 2 and 2 become 2 and 3.
    return random.Range(ValueInArena(m_HeroRarityCurveMin, m_HeroRarityCurveMin, arenaRank),
                        ValueInArena(m_HeroRarityCurveMax, m_HeroRarityCurveMin, arenaRank) + 1);
}

int OpponentsChooserFactory::GetEnemyHeroLevel(int arenaRank) const
{
    return ValueInArena(m_HeroLevelCurve, m_HeroLevelCurve, arenaRank);
}

int OpponentsChooserFactory::AugumentHeroLevel(int level, const PlayerStanding& player, Orlamet::IRandom& random)
{
    // Both are drawn even if unused, so the streak does not change how many draws this takes from
    // the generator.
    const int small = random.Range(1, 3);
    const int large = random.Range(2, 4);
    // Two losses in a row ease the next opponent and five do so by the larger step; three wins
    // harden him, six by the larger step. The result may fall below 1: level 2 less 3 is -1, which
    // earns no stat points and is raised to 1 by ClampHeroRankLevel.
    if (player.LoseStreak > 1)
        return level - (player.LoseStreak > 4 ? large : small);
    if (player.WinnStreak >= 3)
        return level + (player.WinnStreak >= 6 ? large : small);
    return level;
}

int OpponentsChooserFactory::GetHeroRank(int level, const GameCardRarity* rarity) const
{
    const std::vector<HeroRankSettings>& ranks = m_VardunConfig->HeroConfig()->GetHeroRaritySetup(rarity);
    // Takes the first rank whose cap holds the level, so the ranks must be in rising order. With
    // caps of 10, 20 and 30, level 15 gets the second and level 35 the last. The list must not be
    // empty.
    const auto fitting = std::ranges::find_if(
        ranks, [&](const HeroRankSettings& rank) { return rank.UpgradeDetails.MaxLevel >= level; });
    return fitting == ranks.end() ? ranks.back().Rank : fitting->Rank;
}

// The order counts: the upgrade details are looked up for the hero with his final rank, and they
// cap the level. They also replace the wide cap that GenerateHero set.
void OpponentsChooserFactory::ClampHeroRankLevel(CardsPlayerHero& hero) const
{
    hero.SetRank(std::clamp(hero.Rank(), hero.Hero()->StartingRank, hero.Hero()->MaxRank));
    hero.SetUpgradeDetails(m_VardunConfig->HeroConfig()->GetHeroUpgradeDetails(hero));
    hero.SetLevel(std::clamp(hero.Level(), 1, hero.UpgradeDetails().MaxLevel));
}

void OpponentsChooserFactory::SetupHeroAbilities(CardsPlayerHero& hero, int arenaRank, Orlamet::IRandom& random) const
{
    for (std::size_t i = 0; i < hero.Abilities.size(); i++)
    {
        HeroAbility& ability = hero.Abilities[i];
        ability.Unlocked = ability.Settings->UnlockRank <= hero.Rank();
        if (!ability.Unlocked)
            continue;
        // Abilities and curves are matched by position, so an unlocked ability without a curve
        // makes at() throw. The first curve's keys mark the arenas for all. A best of 5 draws from
        // 3 upwards; the test for more than 2 keeps that lower bound at 1 or above.
        const int best = ValueInArena(m_AbilitiesLevelCurves.at(i), m_AbilitiesLevelCurves.front(), arenaRank);
        ability.AbilityLevel = best > 2 ? random.Range(best - 2, best + 1) : best;
    }
}

// His character.

std::shared_ptr<const OpponentArchetype> OpponentsChooserFactory::GetArchetype(int rank, int heroId) const
{
    // The tutorial's archetype is taken here even if it does not list the hero.
    if (rank <= 1 && m_TutorialArchetype)
        return OrDefault(m_TutorialArchetype);
    std::vector<const OpponentArchetype*> fitting = m_Archetypes;
    std::erase_if(fitting, [&](const OpponentArchetype* archetype) {
        return std::ranges::count(archetype->Setup.Vardun, heroId, &Hero::Id) == 0;
    });
    return OrDefault(Orlamet::SelectRandom(fitting));
}

std::shared_ptr<const OpponentArchetype> OpponentsChooserFactory::OrDefault(const OpponentArchetype* archetype) const
{
    // This pointer owns nothing and deletes nothing, while the archetype made below lives as long
    // as its holders; callers can treat both alike.
    if (const OpponentArchetype* authored = archetype ? archetype : m_DefaultArchetype)
        return {std::shared_ptr<void>(), authored}; // the content store keeps it
    const RankOpponentsPreset& preset = GetRankSetup(m_PlayerDetails->Score());
    // It gets no army selectors and no AI setup, so any units may be fielded and CreateBrain
    // returns null.
    const auto made = std::make_shared<OpponentArchetype>();
    made->Setup.Vardun = (preset.Vardun && !preset.Vardun->Vardun.empty() ? preset.Vardun : DefaultVardun)->Vardun;
    if (const OpponentSpellBookPreset* book = Orlamet::SelectRandom(preset.Spellbooks).Preset)
        made->Setup.Spells = book->Spells;
    return made;
}

const RankOpponentsPreset& OpponentsChooserFactory::GetRankSetup(int score) const
{
    // All presets are tried for the score itself before any is tried for 100 less. With ranges of
    // 0 to 500 and 600 to 900, a score of 550 is looked up again as 450 and gets the first. If
    // both miss, the last preset serves.
    for (const int tried : {score, score - 100})
        for (const RankOpponentsPreset& preset : RankOponents)
            if (preset.InRange(tried))
                return preset;
    return RankOponents.at(RankOponents.size() - 1);
}

// What he brings along.

std::vector<UnitSlotSetup> OpponentsChooserFactory::GenerateArmy(int playerScore, int arenaRank,
                                                                 const OpponentArchetype& archetype,
                                                                 Orlamet::IRandom& random) const
{
    const int slotCount = m_VardunConfig->HeroConfig()->GetUnitSlotCount(arenaRank);
    const std::vector<ArmySelector>& selectors = archetype.Setup.ArmySelectors;
    const IUnitArmySelector& units = m_Helpers->Units;
    const IUnitArmySelector::Cards cards =
        selectors.empty() ? units.GetAvailableCards(arenaRank, IUnitArmySelector::AllCards, nullptr)
                          : units.GetAvailableCards(Orlamet::SelectRandom(selectors, &m_Helpers->Random), arenaRank,
                                                    slotCount, nullptr);
    // Whoever has reached no arena yet must not meet the last one's armies.
    const auto& arena = m_VardunConfig->ArenaConfig()->RankConfiguration->GetRange(std::max(arenaRank, 1));
    return m_Helpers->Armies.GetOpponentArmy(arena, playerScore, slotCount, cards, &random);
}

/// His spells are about as strong as the player's.
SpellBook OpponentsChooserFactory::GenerateSpellBook(const PlayerStanding& player, const OpponentArchetype& archetype,
                                                     Orlamet::IRandom& random) const
{
    const std::vector<const HeroSpell*>& own = archetype.Setup.Spells;
    std::vector<HeroSpellSetup> setups;
    // The conditional yields a temporary list in either case, which the loop keeps alive until it
    // ends.
    for (const HeroSpell* spell : own.empty() ? UnlockedSpells(player.ArenaRank) : own)
        setups.push_back({spell, random.Range(player.LowestSpell, player.HighestSpell)});
    return m_Helpers->SpellBooks.GenerateSpellBook(setups);
}

std::vector<const HeroSpell*> OpponentsChooserFactory::UnlockedSpells(int arenaRank) const
{
    std::vector<const HeroSpell*> spells;
    // The service's answer is dereferenced at once, so it must know each spell card in these rows.
    for (const ArenaRankCards* row : m_VardunConfig->ArenaConfig()->UnlockConfig->GetUnlockedCardsToRank(arenaRank + 1))
        for (const SpellCard* card : row->SpellCards)
            spells.push_back(m_SpellService->GetHeroSpell(card->Id())->Spell);
    return spells;
}

std::shared_ptr<IPlayerBrain> OpponentsChooserFactory::CreateBrain(const OpponentArchetype& archetype) const
{
    // Null when the archetype has no AI setup, so users of PlayingBrain must allow for that.
    return archetype.AiSetup ? archetype.AiSetup->GetAIBrain(*m_Context) : nullptr;
}

// Power. Others ask for it while the services start, so it needs nothing but the settings.

float OpponentsChooserFactory::ComputeUnitScore(const IUnitTemplate& unit, int level) const
{
    return CalculatorOf(PowerCalculationSetup).Calculate(CardOfUnit(unit), level);
}

float OpponentsChooserFactory::ComputeUnitScore(const IUnitStack& unit, int level) const
{
    return ComputeUnitScore(*unit.UnitTemplate(), unit.Count, level);
}

float OpponentsChooserFactory::ComputeUnitScore(const IUnitTemplate& unit, int stackCount, int level) const
{
    // The calculator takes the level before the count, the reverse of this method. Both are int,
    // so the compiler would not notice a mix-up.
    return CalculatorOf(PowerCalculationSetup).Calculate(CardOfUnit(unit), level, stackCount);
}

// Counts the stacks alone, each at its unit's own level; the hero's stats and spells add nothing,
// and an empty army scores 0. Assemble reports this sum, which can differ from the power asked for
// because unit counts are whole numbers.
float OpponentsChooserFactory::ComputeHeroArmyScore(const IPlayerHero& player) const
{
    float sum = 0.0f;
    for (const StackPower& stack : ComputeArmyScore(player.Stacks()))
        sum += stack.Power;
    return sum;
}

float OpponentsChooserFactory::ComputeHeroSpellBookScore(const IPlayerHero& player) const
{
    // Measures the book by the mana for casting each spell once at its level: costs of 5 and 12
    // give 17.
    int sum = 0;
    for (const DynamicHeroSpell& spell : player.Spells())
        sum += spell.Card->GetCardAttributes(spell.Level()).ManaCost;
    return static_cast<float>(sum);
}

std::vector<StackPower> OpponentsChooserFactory::ComputeArmyScore(
    const std::vector<std::shared_ptr<IUnitStack>>& army) const
{
    // Keeps the army's order and each stack beside its power, so a figure can be traced to its
    // stack.
    std::vector<StackPower> powers;
    for (const std::shared_ptr<IUnitStack>& stack : army)
        powers.push_back({stack, ComputeUnitScore(*stack, stack->UnitTemplate()->Level())});
    return powers;
}

}
