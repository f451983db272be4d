/*
 * Builds opponents for the arena and scores the strength of armies, with tuning data that belongs
 * to the asset itself. An opponent comes together in steps: a hero is picked and given rarity,
 * level and abilities, an archetype is found for him, units and spells are generated to suit it,
 * and Assemble turns hero, slots and archetype into the result. Callers reach this through the two
 * service interfaces. Initialize has to come first, because the service pointers start as null.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Curve.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Opponents/IOpponentGeneratorService.h"
#include "Game/Progress/Opponents/OpponentPresets.h"

namespace Vardun
{

class ArmyGeneratorSetup;
class IBattleProgressService;
class IPlayerDetails;
class IPlayerSpellBook;
class IVardunConfiguration;
class IVardunSpellCardService;
class IVardunUnitCardService;
class SpellBook;
class UnitCard;
struct UnitSlotSetup;

/// How much a point of attack or defence, a step of movement, shooting and flying add to a unit's power.
struct UnitPowerSetup
{
    // At these defaults flying weighs as much as 100 points of attack or defence, 20 steps of
    // movement or four times the shooting bonus.
    float AttackDefenseCoefficient = 0.01f;
    float SpeedCoefficient = 0.05f;
    float RangedUnitCoefficient = 0.25f;
    float FlyingUnitCoefficient = 1.0f;
};

// The members are listed by hand, so a new coefficient stays invisible to code that walks the
// description until it is added here too.
BOOST_DESCRIBE_STRUCT(UnitPowerSetup, (),
                      (AttackDefenseCoefficient, SpeedCoefficient, RangedUnitCoefficient, FlyingUnitCoefficient))

/// Makes opponents from its curves, heroes and archetypes, and weighs armies. The curves have a key for each arena.
class OpponentsChooserFactory final : public Engine::Asset,
                                      public IOpponentGeneratorService,
                                      public IPowerCalculatorService,
                                      public IInitializableContext
{
public:
    const HeroColection* DefaultVardun = nullptr;
    const ArmyGeneratorSetup* GenerationSetup = nullptr;
    UnitPowerSetup PowerCalculationSetup;
    std::vector<RankOpponentsPreset> RankOponents;

    void Initialize(IVardunGameContext& context) override;
    // Keeps whatever pointers Initialize left, so nothing may be asked of the factory once that
    // context is gone.
    void DeInitialize() override {}

    PlayerStanding GetPlayerStanding() const override;
    // Default arguments follow the static type of the caller's pointer, so the ones here should
    // agree with those of the interface.
    GeneratedOpponent GetMeOpponent(Orlamet::IRandom* random = nullptr) const override;
    GeneratedOpponent GetMeOpponent(const OpponentGenerationSetup& setup, Orlamet::IRandom* random,
                                    const BattleEnvironmentSetup* environment,
                                    const PlayerStanding* player = nullptr) const override;
    GeneratedOpponent CreateArmyOpponent(const BattleSetup& battleSetup, const HeroSetup& heroSetup) const override;

    float ComputeUnitScore(const IUnitTemplate& unit, int level) const override;
    float ComputeUnitScore(const IUnitStack& unit, int level) const override;
    // Mind the order of the two numbers: (unit, 10, 3) is a stack of 10 at level 3, while (unit,
    // 10) picks the overload above and reads 10 as the level.
    float ComputeUnitScore(const IUnitTemplate& unit, int stackCount, int level) const override;
    float ComputeHeroArmyScore(const IPlayerHero& player) const override;
    float ComputeHeroSpellBookScore(const IPlayerHero& player) const override;
    std::vector<StackPower> ComputeArmyScore(const std::vector<std::shared_ptr<IUnitStack>>& army) const override;

private:
    struct Helpers;

    const ArmyGeneratorSetup& GetGeneratorSetup(int rank) const;

    // The hero.
    const Hero& ChooseHero(int arenaRank, Orlamet::IRandom& random) const;
    std::shared_ptr<CardsPlayerHero> GetHeroBasedOnArena(const Hero& kind, const PlayerStanding& player,
                                                         Orlamet::IRandom& random) const;
    std::shared_ptr<CardsPlayerHero> CreateHero(const HeroSetup& heroSetup, const OpponentArchetype& archetype) const;
    int GetEnemyHeroRarity(int arenaRank, Orlamet::IRandom& random) const;
    // Takes no random source; chance and the player's standing enter the level through
    // AugumentHeroLevel.
    int GetEnemyHeroLevel(int arenaRank) const;
    /// A player who keeps losing meets weaker heroes, one who keeps winning stronger ones.
    static int AugumentHeroLevel(int level, const PlayerStanding& player, Orlamet::IRandom& random);
    int GetHeroRank(int level, const GameCardRarity* rarity) const;
    // Changes the hero that is passed in; const covers only the factory.
    void ClampHeroRankLevel(CardsPlayerHero& hero) const;
    void SetupHeroAbilities(CardsPlayerHero& hero, int arenaRank, Orlamet::IRandom& random) const;

    // His character. Where the content has none for him, a rank preset is made into one.
    std::shared_ptr<const OpponentArchetype> GetArchetype(int rank, int heroId) const;
    // Shared, because an archetype made from a preset needs an owner. One that comes from the
    // content is used again by later calls, so the pointer returned for it must not delete it.
    std::shared_ptr<const OpponentArchetype> OrDefault(const OpponentArchetype* archetype) const;
    // Looked up by score, whereas GetGeneratorSetup takes a rank. Both are plain ints, so the
    // compiler will not notice a mix-up.
    const RankOpponentsPreset& GetRankSetup(int score) const;

    // What he brings along.
    std::vector<UnitSlotSetup> GenerateArmy(int playerScore, int arenaRank, const OpponentArchetype& archetype,
                                            Orlamet::IRandom& random) const;
    SpellBook GenerateSpellBook(const PlayerStanding& player, const OpponentArchetype& archetype,
                                Orlamet::IRandom& random) const;
    std::vector<const HeroSpell*> UnlockedSpells(int arenaRank) const;
    std::shared_ptr<IPlayerBrain> CreateBrain(const OpponentArchetype& archetype) const;
    GeneratedOpponent Assemble(std::shared_ptr<CardsPlayerHero> hero, const std::vector<UnitSlotSetup>& slots,
                               const OpponentArchetype& archetype) const;

    const OpponentArchetype* m_DefaultArchetype = nullptr;
    const OpponentArchetype* m_TutorialArchetype = nullptr; // of the first arena
    std::vector<const OpponentArchetype*> m_Archetypes;
    // A curve value of 2 stands for the rarity whose value is 3.
    Engine::Curve m_HeroRarityCurveMin; // the rarity's value less one
    Engine::Curve m_HeroRarityCurveMax;
    Engine::Curve m_HeroLevelCurve;
    // Nothing ties the number of curves to the number of a hero's abilities, so check an index
    // against the size.
    std::vector<Engine::Curve> m_AbilitiesLevelCurves; // for a hero's first ability, his second …

    // From here on the members are run-time state and are left out of the description below.
    IVardunGameContext* m_Context = nullptr;
    IVardunUnitCardService* CardService = nullptr;
    IPlayerDetails* m_PlayerDetails = nullptr;
    const IPlayerSpellBook* m_PlayerSpellBook = nullptr;
    IBattleProgressService* m_playerProgress = nullptr;
    IVardunSpellCardService* m_SpellService = nullptr;
    IVardunConfiguration* m_VardunConfig = nullptr;
    // A shared_ptr accepts the incomplete Helpers here, which lets the struct be defined in the
    // source file without a destructor declared for this class.
    std::shared_ptr<Helpers> m_Helpers;

    // The lists are bases, public, protected and private members, in that order; the empty one is
    // the protected list.
    BOOST_DESCRIBE_CLASS(OpponentsChooserFactory, (Engine::Asset),
                         (DefaultVardun, GenerationSetup, PowerCalculationSetup, RankOponents), (),
                         (m_DefaultArchetype, m_TutorialArchetype, m_Archetypes, m_HeroRarityCurveMin,
                          m_HeroRarityCurveMax, m_HeroLevelCurve, m_AbilitiesLevelCurves))
};

}
