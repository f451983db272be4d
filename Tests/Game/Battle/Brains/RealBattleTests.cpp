/*
 * Fights a thousand battles between computer players of changing kinds and levels and watches the
 * rules while they run. Each change of a unit has the whole battlefield checked, and each spell
 * cast is checked for mana and for being the caster's only one in that turn. The seed decides the
 * sides, so a failure can be traced to its battle.
 */
#include <gmock/gmock.h>

#include "Tests/Driver/Driver.h"
#include "Tests/Game/Battle/Clash.h"
#include "Tests/Game/Battle/RealBattles.h"

using namespace Vardun;

namespace
{

const std::vector<std::string> Brains = {"Camp", "Raider", "Keeper", "Hexer", "Tempest", "Auto"};

}

TEST(RealBattleTest, AThousandEndInGoodOrderWhoeverFights)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    RealBattles battles;
    // Gathered over all battles, unlike casts, which is emptied before each one because turns are
    // counted anew.
    std::set<int> spellsCast;
    std::set<std::pair<int, int>> casts; // turn and side
    const auto onCast = [&](IVardunPlayer& player, const DynamicHeroSpell& spell) {
        spellsCast.insert(spell.Spell->Id());
        EXPECT_GE(player.PlayerHero().CurrentMana, 0);
        EXPECT_TRUE(casts.emplace(battles.Machine.Context()->Turn.Number, player.PlayerNumber).second)
            << "twice in a turn";
    };
    bool isNew = true;
    battles.Machine.UnitChanged.Add([&](IUnit&) {
        EXPECT_EQ(Clash(*battles.Machine.Context()), "");
        // The players belong to one battle, so their spells can be listened to only once it has a
        // context. The first change of a unit in each battle is used for that, and the flag keeps
        // the later ones from subscribing again.
        if (std::exchange(isNew, false))
            for (IVardunPlayer* player : battles.Machine.Context()->Players)
                player->OnSpellCast.Add(
                    [&](IVardunPlayer& caster, const DynamicHeroSpell& spell) { onCast(caster, spell); });
    });

    for (int seed = 0; seed < 1000; seed++)
    {
        isNew = true;
        casts.clear();
        Orlamet::SeedRandom random(seed);
        const auto side = [&] {
            // The level goes round from 1 to 8 with the seed: seed 7 gives level 8 and seed 8
            // gives level 1 again.
            return battles.Side(random.Next(), random.Range(1, 7), Orlamet::SelectRandom(Brains, &random),
                                1 + seed % 8);
        };
        ASSERT_TRUE(battles.Fight(seed, {side(), side()})) << "seed " << seed << " is stuck";
        ASSERT_EQ(game.Errors(), 0) << "seed " << seed;
        // The checks in the callbacks only note a failure and let the battle go on; this stops at
        // the first seed that had one.
        ASSERT_FALSE(HasFailure()) << "seed " << seed;
    }
    // Every spell there is must have been cast at least once, or the battles would not have tested
    // it.
    EXPECT_EQ(spellsCast.size(), Playing::Service<IVardunSpellCardService>().SpellDefinitions().size());
}
