"""How strong the foes of each generated map are and what it gives (the generator's Balances), and the rules of its battles."""

import collections
import math

from . import chests, files, heroes, prices, units

BALANCES = "../../MapGenerator/Content/Balances"
OPPONENT_POWERS = [450, 800, 3500, 9000, 18000, 27000, 39000, 54000, 72000, 96000, 131000, 175000]  # of arena 1 to 12
FACTION_BONUS = 15  # attack, under a hero of the map's faction

ARCHETYPES = [files.link(f"Opponents/Archetypes/{name}") for name in ("Raider", "Keeper", "Hexer")]  # in turn

Map = collections.namedtuple("Map", "id rank faction ground hero archetype level")  # of all heroes on it
CAMPAIGN = [
    Map(2, 2, "Dungeon", "Cavern", "Dungeon/VexaraNuul", "Captain", 6),
    Map(3, 3, "Glacial", "Frost", "Glacial/HedrikFrostmere", "Raider", 10),
    Map(4, 4, "Inferno", "Ember", "Inferno/ZharokKesh", "Raider", 13),
    Map(5, 5, "Necropolis", "Crypt", "Necropolis/SelvaneAshgrave", "Keeper", 16),
    Map(6, 6, "Stronghold", "Steppe", "Stronghold/UgraRedmane", "Raider", 18),
    Map(7, 7, "Castle", "Meadow", "Castle/MaristelOrre", "Keeper", 20),
    Map(11, 8, "Dungeon", "Cavern", "Dungeon/VexaraNuul", "Hexer", 22),
    Map(12, 9, "Glacial", "Frost", "Glacial/YsolinHale", "Keeper", 23),
    Map(13, 10, "Inferno", "Ember", "Inferno/SerethEmber", "Tempest", 24),
    Map(14, 11, "Necropolis", "Crypt", "Necropolis/VeldrikNoctane", "Hexer", 26),
]
FIRST_MAP = Map(1, 1, "Necropolis", "Meadow", None, None, 0)

# By id: the map on which it lies. Eleven ids make a class: bronze, silver, gold, platinum.
DUNGEONS = {0: 1, 1: 2, 2: 3, 3: 4, 11: 4, 12: 5, 13: 6, 14: 7, 22: 11, 23: 12, 24: 13, 25: 14, 33: 14}
GOLD = 2
LAST_SHARES = [1.1, 1.4, 1.6, 1.8]  # of the army that unlocked it, by class

BANDS = 33  # of the army's power: events are made anew for each

Event = collections.namedtuple("Event", "id faction ground first last chests")
EVENTS = [
    Event(201, "Stronghold", "Steppe", 0.6, 1.15, dict(PennantPouch=4, PennantChest=2)),
    Event(202, "Necropolis", "Crypt", 0.7, 1.05, dict(PennantPouch=2, Iron=1)),
]


def bag(folder, weights):
    return dict(samplingWithoutReplacement=True, items=[[files.link(f"{folder}/{name}"), weight] for name, weight in weights.items()])


def amounts(**values):
    return [[files.link(f"Pickups/{name}"), files.whole(value)] for name, value in values.items()]


def unit_bag(faction, arena):
    """Those that the arena has unlocked; the rarer are met less often."""
    return bag(f"Units/{faction}", {files.asset_name(unit.name): 2 if unit.rarity <= prices.U else 1
                                    for unit in units.UNITS[faction] if unit.arena <= arena})


def write_balance(map_id, pools, **fields):
    gold_only = bag("Pickups", dict(Gold=1))
    fields = dict(piles=gold_only, mines=gold_only, gateChest=files.link("Chests/Iron"), richChest=files.link("Chests/Golden")) | fields
    files.write(f"{BALANCES}/Map_{map_id}", type="MapBalance", units=files.Block(poolSetups=files.Rows(pools)), **fields)


def write_environment(name, ground, favoured=None, barred=None):
    modifiers = files.Block()
    rules = dict(heroFactionModifiers=modifiers)
    if favoured:
        own_army = dict(conditions=[dict(type="PlayerNumberCondition", playerNumber=0)])
        modifiers.update(bonusFractions=[files.link(f"Factions/{favoured}")],
                         factionBuffs=[dict(condition=own_army, buffs=[[files.link("Buffs/HomeGround"), FACTION_BONUS]],
                                            graphicsOverride=["Icons/house"])])
    if barred:
        rule = f"Maps/Environments/No{barred}"
        files.write(rule, type="FractionUnitTemplateConstrain", caption=["resourceKey", f"barred{barred}", "Settings/Texts/MapNotes"],
                    fractions=[files.link(f"Factions/{barred}")])
        modifiers.update(factionConstraints=[files.link(rule)])
        rules.update(unitConstrain=files.link(rule))
    files.write(f"Maps/Environments/{name}", type="BattleEnvironmentSetup", arena=files.link(f"Arenas/{ground}"),
                obstacles=files.link(f"Battle/Obstacles/{ground}"), **rules)


def strength(rank):
    """Beside the arena's opponents: players come late to the first maps, and early to the last."""
    return 1.1 + 0.8 / (rank - 1)


def write_campaign(map):
    k = chests.FACTORS[map.rank - 1]
    root = math.sqrt(map.rank)
    card = files.link("Pickups/UnitCard")
    write_balance(map.id, [unit_bag(map.faction, map.rank + 1), dict(customItemType=card) | unit_bag(map.faction, map.rank)],
                  powerFrom=files.whole(0.9 * strength(map.rank) * OPPONENT_POWERS[map.rank - 1]),
                  powerTo=files.whole(strength(map.rank) * OPPONENT_POWERS[map.rank]),
                  archetypes=ARCHETYPES, lieutenant=files.link(heroes.lieutenant_path(map.faction)),
                  unitLevel=map.rank + 2, hero=files.link(f"Vardun/{map.hero}"), heroLevel=map.level,
                  heroArchetype=files.link(f"Opponents/Archetypes/{map.archetype}"),
                  piles=bag("Pickups", dict(Gold=6, Wood=3, Ore=2, Crystal=1)), mines=bag("Pickups", dict(Gold=1, Ore=1, Crystal=1)),
                  budgets=amounts(Gold=480 * k, Wood=48 * root, Ore=36 * root, Crystal=6 * root), rarities=amounts(Keys=1),
                  cardItem=card, cardPiles=6, cardsByRarity=[max(files.whole(k * pile), 1) for pile in prices.PILES],
                  chests=bag("Chests", dict(Wooden=1)), chestCount=6)
    write_environment(f"Map_{map.id}", map.ground, favoured=map.faction)


def write_dungeon(dungeon, map):
    grade = dungeon // 11
    write_balance(101 + dungeon, [unit_bag(map.faction, map.rank + 1)], powerFrom=0.7, powerTo=LAST_SHARES[grade],
                  unitLevel=map.rank + 2 if map.rank > 1 else 1, mostStacks=min(map.rank + 3, 6),
                  budgets=amounts(Gold=200 * chests.FACTORS[map.rank - 1]))
    if grade == GOLD:
        write_environment(f"Map_{101 + dungeon}", "Cavern", barred=map.faction)


def band_start(band):
    """0 to 150, then each half as high again, far beyond what a player reaches in years."""
    return 0 if band == 0 else files.whole(150 * 1.5 ** (band - 1))


def score_bands():
    """Units and piles are those of a player with such an army."""
    for start in map(band_start, range(BANDS)):
        arena = max(sum(power <= start for power in OPPONENT_POWERS), 1)
        tier = min(max(files.whole(2 * math.log(max(start, 1) / 250)), 1), units.LAST_TIER)
        yield [start, tier, chests.FACTORS[arena - 1]]


def write_event(event):
    write_balance(event.id, [unit_bag(event.faction, 7)], powerFrom=event.first, powerTo=event.last, leastStacks=5, mostStacks=5,
                  archetypes=ARCHETYPES, budgets=amounts(Gold=200), chests=bag("Chests", event.chests), chestCount=sum(event.chests.values()),
                  bands=list(score_bands()))


def write_all():
    for map in CAMPAIGN:
        write_campaign(map)
    by_id = {map.id: map for map in [FIRST_MAP] + CAMPAIGN}
    for dungeon, map_id in DUNGEONS.items():
        write_dungeon(dungeon, by_id[map_id])
    for event in EVENTS:
        write_event(event)
