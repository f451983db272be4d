"""What chests hold at each arena. Only gold and piles of cards grow with the arena's factor."""

import collections

from . import files, heroes, prices, spells, units

FACTORS = [1, 1.2, 1.5, 2, 2.5, 3, 4, 5, 6, 7.5, 9, 11]  # of arena 1 to 12
RANKS = range(len(FACTORS) + 2)  # with the one before the first arena and the one after the last
SPREAD = 0.2  # gold and piles vary by so much, up and down

# `units` is (draws, piles in each). Spell draws are as large, a hero draw is one card; less than one draw is a chance.
# `cards` gives the certain cards of an arena, as (kind, link, copies).
Contents = collections.namedtuple("Contents", "units spells heroes gold others best cards",
                                  defaults=((0, 0), 0, 0, 0, {}, prices.L, lambda arena: []))

WOODEN = Contents((2, 1), 0.5, 0, 50, dict(Wood=1, Ore=1), best=prices.R)
IRON = Contents((3, 1), 1, 0.1, 100, dict(Gems=1, Wood=2, Ore=2))
GOLDEN = Contents((3, 2), 1, 0.5, 250, dict(Gems=3, Wood=6, Ore=4, Crystal=1, Books=1))
ARCANE = Contents((4, 3), 2, 1, 600, dict(Gems=10, Wood=14, Ore=10, Crystal=3, Books=3))
ROYAL = Contents((5, 5), 2, 3, 1500, dict(Gems=25, Wood=36, Ore=24, Crystal=8, Books=8))

ALDREN = 1
HEROES_OF_MAPS = [4, 3, 5, 7, 9, 11, 2, 3, 6, 8, 10, 10]  # by the rank of the map


def plus(contents, **more):
    return contents._replace(others=dict(collections.Counter(contents.others) + collections.Counter(more)))


def hero_card(hero_id):
    return "Hero", next(files.link(heroes.path_of(hero)) for hero in heroes.HEROES if hero.id == hero_id), 1


def piles(count, rarity, arena):
    return count * prices.PILES[rarity - 1] * FACTORS[arena - 1]


def at_least_one(number):
    return max(files.whole(number), 1)


def seal_cards(arena):
    return [hero_card(ALDREN), hero_card(HEROES_OF_MAPS[arena - 1])]


def arena_cards(arena):
    """Enough of each new unit to stand beside the old stacks."""
    new_heroes = [hero_card(hero.id) for hero in heroes.HEROES if hero.arena == arena and hero.id != ALDREN]
    new_units = [("Unit", units.card_link(faction, unit), at_least_one(piles(min(2 * arena, 20), unit.rarity, arena)))
                 for faction, unit in units.everybody() if unit.arena == arena]
    return [hero_card(ALDREN)] + new_heroes + new_units


CONTENTS = {
    "Wooden": WOODEN, "Iron": IRON, "Golden": GOLDEN, "Arcane": ARCANE, "Royal": ROYAL,
    "Killer": Contents((2, 1), 1, 0, 100, dict(Gems=2, Wood=2, Ore=2), best=prices.R),
    "Slayer": plus(GOLDEN, Gems=2),
    "PennantPouch": plus(WOODEN, Pennants=20),
    "PennantChest": plus(GOLDEN, Pennants=60),
    "Seal": ARCANE._replace(cards=seal_cards),
    "NewArena": Contents(gold=300, others=dict(Gems=20), cards=arena_cards),
    "Purse": Contents(gold=40),
    "Coffer": Contents(gold=150, others=dict(Gems=5)),
    "Strongbox": Contents(gold=400, others=dict(Gems=15)),
    "DaysPay": plus(GOLDEN, Keys=1, Gems=5),
    "MonthsPay": plus(ROYAL, Gems=100),
    "VideoGold": Contents(gold=100),
}


def spread(middle):
    return at_least_one(middle * (1 - SPREAD)), at_least_one(middle * (1 + SPREAD))


def shares(rarities, percent):
    """Each rarity is as likely as its share of the cards."""
    return [(rarity, files.tidy(percent * rarities.count(rarity) / len(rarities))) for rarity in sorted(set(rarities))]


def draw(kind, rarities, draws, range_of):
    """None when there is nothing to draw."""
    if not draws or not rarities:
        return None
    entries = [{"type": f"{kind}CardRewardAmount", "rarity": prices.rarity_link(rarity), "probability": share,
                "min": range_of(rarity)[0], "max": range_of(rarity)[1]}
               for rarity, share in shares(rarities, 100 * min(draws, 1))]
    if draws < 1:
        entries.append({"type": f"{kind}CardRewardAmount", "probability": files.tidy(100 * (1 - draws)), "amount": 0})
    return files.Block(conditionType="or", draws=max(draws, 1), rewards=files.Rows(entries))


def draws_of(contents, arena):
    def pile_range(rarity):
        return spread(piles(contents.units[1], rarity, arena))

    unit_rarities = [unit.rarity for _, unit in units.everybody() if unit.arena <= arena and unit.rarity <= contents.best]
    spell_rarities = [spell.rarity for spell in spells.SPELLS if spell.arena <= arena and spell.rarity <= contents.best]
    hero_rarities = [hero.rarity for hero in heroes.HEROES if hero.arena <= arena]
    certain = [{"type": f"{kind}CardRewardAmount", "card": card, "amount": copies} for kind, card, copies in contents.cards(arena)]
    draws = [draw("Unit", unit_rarities, contents.units[0], pile_range),
             draw("Spell", spell_rarities, contents.spells, pile_range),
             draw("Hero", hero_rarities, contents.heroes, lambda rarity: (1, 1)),
             certain and files.Block(rewards=files.Rows(certain))]
    return files.Rows(each for each in draws if each)


def row(contents, rank):
    arena = min(max(rank, 1), len(FACTORS))
    gold = contents.gold * FACTORS[arena - 1]
    has_cards = contents.units[0] > 0
    ranges = {"Gold": spread(gold) if has_cards else (files.whole(gold),) * 2}
    ranges.update((currency, (amount, amount)) for currency, amount in contents.others.items())
    return files.Block(rank=rank,
                       currencyRewards=[[files.link(f"Currencies/{currency}"), *ends] for currency, ends in ranges.items()],
                       rewardsDefinitions=draws_of(contents, arena))


def write_all():
    for name, contents in CONTENTS.items():
        files.write(f"Chests/Contents/{name}", type="RankRewardsDefinitions",
                    definitions=files.Rows(row(contents, rank) for rank in RANKS))
