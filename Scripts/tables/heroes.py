"""The heroes with their abilities, and what their levels, ranks and abilities take."""

import collections

from . import files, prices
from .prices import C, E, L, R, U

RANKS = 7
CARDS_FOR_RANK_UP = [2, 4, 8, 13, 20, 28]  # for a hero's first, second, ... one; they are not taken
STARTING_RANK = {C: 1, U: 1, R: 2, E: 3, L: 4}
STAT_GROWTH = 45
STATS = ["attack", "defense", "luck", "leadership", "magic"]
UNIT_SLOTS = {0: 3, 1: 4, 2: 5, 3: 5, 4: 6}  # by arena; the last one serves for all above

TIERS = ["Drill", "Craft", "Mastery"]  # of a hero's first, second and third ability
ABILITY_RANKS = [1, 2, 4]
ABILITY_LEVELS = 7
RANK_FOR_LAST_LEVEL = 6


def steps(first, step):
    """For effects that add up: each level brings its own number."""
    return [first] + [step] * (ABILITY_LEVELS - 1)


def totals(first, step):
    """For those of which the strongest counts."""
    return [first + step * level for level in range(ABILITY_LEVELS)]


STACK = totals(0.2, 0.1)  # percent for each of the hero's levels, beside the share that the effect itself names

Hero = collections.namedtuple("Hero", "id name title faction rarity arena stats abilities")

# An ability is (name, icon, its numbers by level). What it does is Settings/HeroEffects/<its name>.
HEROES = [
    Hero(1, "Aldren Vale", "Marshal of the Gate", "Castle", C, 1, (3, 3, 2, 3, 5), [
        ("Shield Drill", "shield", steps(10, 5)),
        ("Old Campaigner", "flying-flag", steps(3, 1)),
        ("Not Dismissed", "heart-wings", STACK)]),
    Hero(2, "Maristel Orre", "Lady of Banners", "Castle", U, 2, (3, 3, 4, 5, 8), [
        ("Colours High", "flying-flag", steps(4, 1)),
        ("Outriders", "crossed-swords", steps(15, 5)),
        ("Honour Guard", "guards", STACK)]),
    Hero(3, "Vexara Nuul", "Voice Below", "Dungeon", R, 7, (4, 4, 5, 2, 12), [
        ("Deep Well", "magic-swirl", steps(4, 2)),
        ("Long Whisper", "cursed-star", steps(1, 5)),
        ("Sinking Floor", "snail", steps(30, 10))]),
    Hero(4, "Korrim Deepdelve", "Keeper of Veins", "Dungeon", C, 1, (3, 5, 2, 2, 4), [
        ("Pit Props", "shield", steps(10, 5)),
        ("Pick Work", "cracked-shield", totals(20, 8)),
        ("Night Shift", "troglodyte", STACK)]),
    Hero(5, "Hedrik Frostmere", "Jarl of the Floe", "Glacial", U, 3, (7, 4, 2, 3, 4), [
        ("First Ashore", "crossed-swords", steps(8, 4)),
        ("Cold Iron", "ice-spear", steps(15, 5)),
        ("Bearskins", "metal-scales", totals(40, 10))]),
    Hero(6, "Ysolin Hale", "Winter Singer", "Glacial", E, 8, (5, 8, 4, 5, 12), [
        ("Long Winter", "snowing", steps(20, 5)),
        ("Hush", "stone-tower", totals(3, 2)),
        ("Thaw Song", "healing", steps(25, 8))]),
    Hero(7, "Zharok Kesh", "Lord of Cinders", "Inferno", U, 4, (7, 4, 3, 2, 4), [
        ("No Quarter", "deadly-strike", steps(15, 5)),
        ("Branded", "crossed-swords", steps(15, 5)),
        ("From the Ashes", "imp", STACK)]),
    Hero(8, "Sereth Ember", "Furnace Witch", "Inferno", E, 9, (8, 4, 6, 4, 12), [
        ("Stoke", "fire-ring", steps(20, 5)),
        ("Thrift", "meditation", steps(10, 3)),
        ("Stray Sparks", "fire-ray", totals(7, 1))]),
    Hero(9, "Selvane Ashgrave", "Speaker for the Dead", "Necropolis", R, 5, (4, 6, 3, 2, 12), [
        ("Old Bones", "regeneration", steps(8, 2)),
        ("New Recruits", "skull-shield", STACK),
        ("Speak Again", "raise-skeleton", STACK)]),
    Hero(10, "Veldrik Noctane", "Count of Dusk", "Necropolis", L, 11, (11, 8, 8, 4, 9), [
        ("Night's Luck", "horseshoe", steps(20, 10)),
        ("Thirst", "neck-bite", totals(40, 10)),
        ("Court of Dusk", "raise-skeleton", STACK)]),
    Hero(11, "Ugra Redmane", "Chief of Nine Camps", "Stronghold", R, 6, (10, 5, 3, 5, 3), [
        ("War Paint", "crossed-swords", steps(15, 5)),
        ("Both Hands", "crossed-slashes", totals(15, 5)),
        ("Ninth Camp", "boar", STACK)]),
    Hero(12, "Tolgan Skyhorn", "Storm Caller", "Stronghold", L, 10, (9, 7, 7, 6, 11), [
        ("Tailwind", "wingfoot", steps(40, 10)),
        ("Thunderhead", "heavy-lightning", steps(25, 5)),
        ("The Sky Relents", "heart-wings", STACK)]),
]

# Who leads the camps of a people that its hero does not lead himself. Nobody owns them: they are in no list of cards.
LIEUTENANTS = [Hero(id, name, title, faction, C, None, (2, 2, 1, 1, 3), []) for id, name, title, faction in [
    (101, "Gate Captain", "Nobody passes", "Castle"),
    (102, "Shift Foreman", "Behind schedule", "Dungeon"),
    (103, "Harbour Reeve", "Counts every oar", "Glacial"),
    (104, "Pit Bailiff", "Collects in embers", "Inferno"),
    (105, "Muster Clerk", "Has you on his list", "Necropolis"),
    (106, "Camp Chief", "One of nine", "Stronghold")]]

# Abilities whose levels after the first do something else.
LATER_EFFECTS = {"Long Whisper": "LongWhisperThrift"}


def path_of(hero):
    return f"Vardun/{hero.faction}/{files.asset_name(hero.name)}"


def lieutenant_path(faction):
    return f"Opponents/Lieutenants/{faction}"


def of_arena(arena):
    return [files.link(path_of(hero)) for hero in HEROES if hero.arena == arena]


def level_cap(rank):
    return 4 * rank + 2


def tier_link(index):
    return files.link(f"Heroes/Tiers/{TIERS[index]}")


def ability_level(name, level, value, unlock_rank):
    effect = "HeroEffects/" + (LATER_EFFECTS[name] if level > 1 and name in LATER_EFFECTS else files.asset_name(name))
    return {"level": level, "unlockRank": RANK_FOR_LAST_LEVEL if level == ABILITY_LEVELS else unlock_rank,
            "effects": [[files.link(effect), files.tidy(value)]] if files.exists(effect) else []}


def ability(index, name, icon, values):
    levels = [ability_level(name, level, value, ABILITY_RANKS[index]) for level, value in enumerate(values, 1)]
    return files.Block(heroAbilityId=index + 1, abilityName=name, icon=f"Icons/{icon}", unlockRank=ABILITY_RANKS[index],
                       tier=tier_link(index), abilityLevels=files.Rows(levels))


def write_hero(path, portrait, hero):
    files.write(path, type="Hero", id=hero.id, cardName=hero.name, description=hero.title,
                icon=portrait, avatar=portrait, cardPicture=portrait + "-card",
                rarity=prices.rarity_link(hero.rarity), cardType=files.link("Heroes/Type"),
                fraction=files.link(f"Factions/{hero.faction}"),
                startingRank=STARTING_RANK[hero.rarity], maxRank=RANKS, maxLevel=level_cap(RANKS),
                stats=dict(zip(STATS, hero.stats)),
                maxsStats={stat: value + STAT_GROWTH for stat, value in zip(STATS, hero.stats)},
                rankBasedAbilities=files.Rows(ability(index, *row) for index, row in enumerate(hero.abilities)))


def rank_row(rarity, rank):
    details = {"maxLevel": level_cap(rank)}
    if rank < RANKS:
        details["cardsNeededForNextLevel"] = CARDS_FOR_RANK_UP[rank - STARTING_RANK[rarity]]
        details["resources"] = prices.price(Gold=prices.two_digits(200 * 2.5 ** (rank - 1)), Wood=10 * (rank - 1))
    return {"rank": rank, "upgradeDetails": details}


def ability_price(tier, level):
    return {"level": level,
            "upgradeCost": prices.price(Gold=prices.two_digits(100 * tier * level ** 2), Books=tier * (level - 1))}


def write_tables():
    ranks = [files.Block(rarity=prices.rarity_link(rarity),
                         ranks=files.Rows(rank_row(rarity, rank) for rank in range(first, RANKS + 1)))
             for rarity, first in STARTING_RANK.items()]
    abilities = [files.Block(tier=tier_link(index),
                             levels=files.Rows(ability_price(index + 1, level) for level in range(2, ABILITY_LEVELS + 1)))
                 for index in range(len(TIERS))]
    files.write("Heroes/Tables", type="HeroConfigurations",
                rankSlotConfiguration=[{"rank": arena, "unitSlots": slots} for arena, slots in UNIT_SLOTS.items()],
                rarityRankConfiguration=files.Rows(ranks), abilityUpgradeConfiguration=files.Rows(abilities))
    files.write("Vardun/LevelsConfig", type="LevelConfiguartion",
                levels=[{"levelCap": 60 * level ** 3 if level > 1 else 0} for level in range(1, level_cap(RANKS) + 1)])


def write_all():
    for hero in HEROES:
        write_hero(path_of(hero), "heroes/" + hero.name.split()[0].lower(), hero)
    for hero in LIEUTENANTS:
        write_hero(lieutenant_path(hero.faction), "lieutenants/" + hero.faction.lower(), hero)
    write_tables()
