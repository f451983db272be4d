/*
 * Builds opponents from the game's own cards and settings and lets two of them fight without
 * waits. Side draws a hero, stacks and spells from a seed and adds a brain from the settings;
 * Fight puts two such sides on a ground chosen by its own seed and updates the machine until the
 * combat ends or the steps run out. Cards, services and settings come from the running game, so it
 * has to be started before an object of this class is made.
 */
#pragma once

#include "Engine/Content/Content.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/Attacks/UnitTypeFactories.h"
#include "Game/Battle/Units/UnitSpawnPositionSelector.h"
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Player/PlayerSetupFactory.h"
#include "Game/Progress/Opponents/AiBrainSetup.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Game/Startup/VardunGameContext.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// Battles between the units, heroes and spells of the game that a driver has started, on a field that nobody sees.
///     RealBattles battles;
///     battles.Fight(7, {battles.Side(1, 6, "Auto"), battles.Side(2, 6, "Camp")});
class RealBattles
{
public:
    RealBattles()
    {
        Machine.SkipsWaits = true;
        Machine.Initialize(*VardunGameContext::Instance());
    }
    // Detaches the machine from the game context that the constructor gave it, before the members
    // are destroyed.
    ~RealBattles() { Machine.DeInitialize(); }

    /// The same seed gives the same hero with the same army and spells. The brain is one of `Settings/Brains`.
    GeneratedOpponent Side(int seed, int stacks, const std::string& brain, int level = 4) const
    {
        // The draws below share this one source, so their order counts: hero, then stacks, then
        // spells. One more draw in between would change the sides that existing seeds give.
        Orlamet::SeedRandom random(seed);
        const auto& units = Playing::Service<IVardunUnitCardService>();
        const auto hero = CardsPlayerHero::Recruit(
            *Orlamet::SelectRandom(Playing::Service<IHeroCardsService>().GetAll(), &random), m_Heroes);
        hero->TakeRank(7, m_Heroes);
        hero->CurrentMana = 40;
        // The slot moves on only when a stack is led; a card that the hero already leads is passed
        // over and another is drawn. There have to be at least as many different cards as stacks,
        // or the loop would not end.
        for (int slot = 0; slot < stacks;)
        {
            const UnitCard& card = *Orlamet::SelectRandom(units.GetAllCards(), &random);
            const auto kind = units.CreateUnitTemplate(card, level, random.Range(0, 2));
            // The size of a stack comes from a budget of health, so tougher units come in smaller
            // numbers. At level 4 with a draw of 2 the budget is 800, and a unit with 150 health
            // gives 1 + 5 = 6. The added 1 keeps a stack from being empty when one unit has more
            // health than the budget.
            const float health = 100.0f * static_cast<float>(level * random.Range(1, 4));
            if (!hero->StackPositions().contains(card.Id()))
                hero->Lead(
                    std::make_shared<CardUnitStack>(kind, 1 + static_cast<int>(health / kind->CurrentStats().Health)),
                    slot++);
        }
        for (int i = 0; i < 4; i++)
            hero->Spells().Add(
                {*Orlamet::SelectRandom(Playing::Service<IVardunSpellCardService>().SpellDefinitions(), &random),
                 level});
        const auto* setup = Engine::Content::Load<AiBrainSetup>("Settings/Brains/" + brain);
        return {.OpponentHero = hero, .PlayingBrain = setup->GetAIBrain(*VardunGameContext::Instance())};
    }

    /// The side that has won; none when the battle does not end.
    std::optional<int> Fight(int seed, const std::array<GeneratedOpponent, 2>& sides)
    {
        // The seed picks the ground by its remainder: with three environments seed 7 takes index
        // 1. The cast comes first so that a negative seed still gives a valid index. At least one
        // environment has to be loaded.
        CombatSetup setup{.EnvironmentSetup = m_Grounds[static_cast<std::size_t>(seed) % m_Grounds.size()],
                          .Seed = seed};
        for (int side = 0; side < 2; side++)
        {
            setup.PlayersSetup.push_back(
                Playing::Service<IPlayerSetupFactory>().ConstructDefaultOpponent(side, sides[side], ""));
            setup.PlayersSetup.back()->MaxArmySize = 6;
        }
        Machine.PrepareCombat(std::move(setup));
        Machine.StartCombat();
        for (int step = 0; step < 20000 && Machine.CombatRunning(); step++)
            Machine.OnUpdate();
        if (Machine.CombatRunning())
            return {};
        // Only the entry of side 0 is read; when it has not won, side 1 is reported as the winner.
        return Machine.Context()->Result.Result[0].Win ? 0 : 1;
    }

private:
    template <class T>
    static const T* Settings(const char* name)
    {
        return Engine::Content::Load<T>(std::string("Settings/Battle/") + name);
    }

    const HeroConfigurations& m_Heroes = *Engine::Content::LoadAll<HeroConfigurations>("Settings/Heroes").at(0);
    std::vector<const BattleEnvironmentSetup*> m_Grounds =
        Engine::Content::LoadAll<BattleEnvironmentSetup>("Settings/Battle/Environments");
    HeadlessCellGrid m_Grid{11, 7};
    VardunCardsUnitGenerator m_Generator{
        {Settings<PlayerRanges>("PlayerRanges"), Settings<UnitAttackTypeFactory>("AttackFactory"),
         Settings<UnitDefenseTypeFactory>("DefenceFactory"), Settings<UnitGeneratorSettings>("Formations")}};

public:
    // Declared after m_Grid and m_Generator because its initialiser uses them and members are
    // built in the order of their declaration. For the same reason it is destroyed before them.
    CombatStateMachine Machine{m_Grid, m_Generator, &m_Generator, *Settings<CombatTimingSettings>("Timing"), nullptr};
};

}
