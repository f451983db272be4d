/*
 * Builds a complete battle from the skirmish settings. MakeBattle picks the ground first, because
 * the environment, the possible opposing heroes and the opposing units all depend on it. Both
 * armies go through Recruit, which turns a wanted power into unit counts, and then through
 * MakeSide, which joins hero, brain and army. Side 0 is driven by input, side 1 by the simple AI.
 */
#include "Game/Battle/Setup/SkirmishSettings.h"

#include <algorithm>
#include <cmath>

#include "Engine/Content/Content.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Units/StatBasedPowerCalculator.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Collections/Shuffles.h"

ENGINE_TYPE(Vardun::SkirmishGround);
ENGINE_TYPE(Vardun::SkirmishSettings);

namespace Vardun
{

namespace
{

using UnitKinds = std::vector<const UnitDefinition*>;

constexpr std::size_t ArmySize = 6;

/// The faction's greatest unit, someone who shoots, someone who flies, and whoever comes along.
UnitKinds ChooseUnits(const Fraction& fraction)
{
    UnitKinds recruits = Engine::Content::LoadAll<UnitDefinition>("Settings/Units");
    std::erase_if(recruits, [&](const UnitDefinition* unit) { return unit->Card->Fraction != &fraction; });
    // The searches below take the first match, so it is this shuffle that makes the choice random.
    Orlamet::Shuffle(recruits);
    UnitKinds chosen;
    // Moves the first match from recruits to chosen, so no kind is picked twice. It returns false
    // when nothing matches or the army is full, which also ends the filling loop below.
    const auto take = [&](auto isWanted) {
        const auto found = std::ranges::find_if(recruits, isWanted);
        if (found == recruits.end() || chosen.size() == ArmySize)
            return false;
        chosen.push_back(*found);
        recruits.erase(found);
        return true;
    };
    take([](const UnitDefinition* unit) { return unit->Size > 1; });
    take([](const UnitDefinition* unit) { return unit->Card->UnitType()->Ranged; });
    take([](const UnitDefinition* unit) { return unit->Card->UnitType()->Flying; });
    while (take([](const UnitDefinition*) { return true; }))
    {
    }
    // The great one stands behind the gap in the middle, where it hides nobody.
    std::rotate(chosen.begin(), chosen.begin() + 1, chosen.begin() + 4);
    // The rotation turns G, a, b, c, d, e into a, b, c, G, d, e. It spans the first four places,
    // so the faction must offer at least four units.
    return chosen;
}

std::vector<std::shared_ptr<CardUnitStack>> Recruit(const UnitKinds& units, float stackPower)
{
    constexpr int Level = 1;
    const StatBasedPowerCalculator<UnitCard> calculator(0.005f, 0.03f, 0.25f, 0.1f);
    std::vector<std::shared_ptr<CardUnitStack>> army;
    for (const UnitDefinition* unit : units)
    {
        const float power = std::sqrt(calculator.Calculate(*unit->Card, Level));
        // For a stack power of 100, a unit power of 8 gives 12.5, rounded to 13; for a stack power
        // of 3 it gives 0, which is raised to 1 so that no stack is empty.
        const int count = std::max(static_cast<int>(std::lround(stackPower / power)), 1);
        army.push_back(
            std::make_shared<CardUnitStack>(std::make_shared<VardunUnitTemplate>(*unit, *unit->Card, Level), count));
    }
    return army;
}

std::shared_ptr<IPlayerSetup> MakeSide(int number, const Hero& hero, std::shared_ptr<IPlayerBrain> brain,
                                       std::vector<std::shared_ptr<CardUnitStack>> army)
{
    const auto battleHero = std::make_shared<BattleHero>(&hero);
    // The hero starts with full mana; a fraction of the maximum is cut off.
    battleHero->CurrentMana = static_cast<int>(battleHero->Properties()[HeroPropertyType::MaxMana]);
    // Must come before the brain is moved into the player, since the pointer is null afterwards.
    brain->SetPlayer(number);
    return std::make_shared<CardVardunPlayerSetup>(
        std::make_shared<VardunPlayer>(number, hero.Name(), battleHero, std::move(brain)),
        std::make_shared<UnitCardArmy>(std::move(army)));
}

}

CombatSetup SkirmishSettings::MakeBattle() const
{
    const SkirmishGround ground = Orlamet::SelectRandom(Grounds);
    std::vector<const Vardun::Hero*> heroes = Engine::Content::LoadAll<Vardun::Hero>("Settings/Vardun");
    // At least one hero of the ground's faction must remain, as the random pick below is
    // dereferenced.
    std::erase_if(heroes, [&](const Vardun::Hero* hero) { return hero->Fraction != ground.Fraction; });

    CombatSetup setup;
    setup.EnvironmentSetup = ground.Environment;
    // The player's side goes in first, so that its place in the list equals its number, 0.
    setup.PlayersSetup.push_back(
        MakeSide(0, *Hero, std::make_shared<PlayerInputStateMachineBrain>(), Recruit(Units, Power)));
    setup.PlayersSetup.push_back(MakeSide(1, *Orlamet::SelectRandom(heroes),
                                          std::make_shared<VardunSimpleAiPlayerBrain>(),
                                          Recruit(ChooseUnits(*ground.Fraction), OpponentPower)));
    return setup;
}

}
