"""The unit cards with all their levels and promoted forms, their lists, and what their levels take. How a unit looks
and moves in battle is written by hand, in Settings/Units."""

import collections

from . import files, prices
from .prices import C, E, L, R, U

LAST_TIER = 15
LAST_PROMOTED_TIER = 18
PROMOTION = 1.15  # of health and damage
SECOND_ABILITY_LEVEL = 4

# `stats` are those of level 1: health, movement, attack, defence, least and most damage, range. A trait is an ability
# that counts for nothing; `answers` is how often it strikes back in a turn.
Unit = collections.namedtuple("Unit", "id name icon rarity arena type stats abilities promoted trait answers",
                              defaults=(None, None, 1))

UNITS = {
    "Castle": [
        Unit(1, "Wall Halberdier", "pikeman", C, 1, "Melee", (11, 4, 12, 18, 4, 7, 1), ["Brace"], promoted="Gate Halberdier"),
        Unit(2, "Dawn Archer", "bowman", C, 1, "Ranged", (8, 4, 16, 8, 4, 6, 6), ["Double Strike 20"], promoted="Noon Archer"),
        Unit(3, "Gate Warden", "guards", U, 1, "Melee", (20, 4, 14, 26, 6, 7, 1), ["Pavise", "Thorns"], answers=2),
        Unit(4, "Banner Rider", "mounted-knight", R, 1, "Rider", (25, 7, 26, 20, 11, 17, 1), ["Charge", "Kinship"], promoted="Queen's Rider"),
        Unit(5, "Sun Chaplain", "sun-priest", U, 1, "Caster", (11, 4, 18, 12, 7, 11, 5), ["Mender", "Hallowed"], promoted="Sun Prelate", trait="Magic Bolt"),
        Unit(6, "Oath Blade", "swordman", R, 2, "Melee", (27, 5, 30, 24, 9, 17, 1), ["Double Strike 30", "Rally"]),
        Unit(7, "Crown Griffin", "griffin-symbol", E, 3, "Flyer", (58, 7, 34, 28, 24, 35, 1), ["Giant Slayer", "Lucky"], promoted="Throne Griffin", answers=2),
        Unit(8, "Dawnwing", "angel-outfit", L, 7, "Flyer", (118, 7, 46, 40, 48, 67, 1), ["Benediction", "Hallowed"], promoted="Daybringer"),
    ],
    "Dungeon": [
        Unit(9, "Pit Spider", "spider-alt", C, 2, "Melee", (9, 5, 14, 10, 4, 9, 1), ["Web"]),
        Unit(10, "Gloom Bat", "evil-bat", C, 1, "Flyer", (8, 7, 12, 8, 4, 6, 1), ["Strike and Return"], promoted="Midnight Bat"),
        Unit(11, "Blind Delver", "troglodyte", U, 1, "Melee", (16, 5, 20, 14, 6, 11, 1), ["Sunder", "Thick Skull"], promoted="Master Delver"),
        Unit(12, "Lidless Watcher", "eyestalk", U, 2, "Ranged", (11, 4, 20, 12, 6, 9, 6), ["Point Blank", "Ill Omen"], trait="Magic Bolt"),
        Unit(13, "Sump Hydra", "hydra", R, 8, "Melee", (34, 4, 22, 22, 9, 15, 1), ["Sweep", "Regrowth"]),
        Unit(14, "Maze Bull", "minotaur", R, 2, "Melee", (28, 5, 30, 18, 11, 17, 1), ["Charge", "Kinship"], promoted="Maze King"),
        Unit(15, "Cave Wyvern", "wyvern", E, 8, "Flyer", (54, 7, 34, 24, 26, 37, 1), ["Venom", "Silent Blade"]),
        Unit(16, "Umbral Dragon", "dragon-head", L, 8, "Flyer", (120, 7, 48, 40, 48, 70, 1), ["Breath", "Magic Ward"]),
    ],
    "Glacial": [
        Unit(17, "Rime Wolf", "wolf-head", C, 3, "Melee", (9, 6, 14, 8, 4, 7, 1), ["Double Strike 15"], promoted="Pack Mother"),
        Unit(18, "Snow Lynx", "lynx-head", C, 3, "Melee", (8, 6, 16, 6, 4, 9, 1), ["Pounce"]),
        Unit(19, "Floe Hunter", "spearfishing", U, 3, "Ranged", (11, 4, 20, 12, 6, 9, 5), ["Point Blank", "Giant Slayer"]),
        Unit(20, "Tundra Bear", "polar-bear", U, 3, "Melee", (21, 4, 18, 16, 6, 9, 1), ["Frenzy", "Thick Hide"]),
        Unit(21, "Winter Oracle", "woman-elf-face", R, 7, "Caster", (17, 4, 28, 16, 11, 17, 5), ["Frostbite", "Focus"], promoted="Winter Sibyl", trait="Magic Bolt"),
        Unit(22, "Pale Yeti", "sasquatch", R, 9, "Melee", (30, 5, 26, 20, 9, 15, 1), ["Stunning Blow", "Frenzy"]),
        Unit(23, "Rime Golem", "ice-golem", E, 9, "Melee", (82, 3, 26, 46, 22, 31, 1), ["Chill", "Unmoved"], promoted="Glacier Golem"),
        Unit(24, "Elder Mammoth", "mammoth", L, 9, "Melee", (150, 4, 38, 44, 44, 63, 1), ["Sweep", "Kinship"]),
    ],
    "Inferno": [
        Unit(25, "Cinder Imp", "imp", C, 4, "Flyer", (7, 7, 14, 6, 4, 7, 1), ["Mana Thief"]),
        Unit(26, "Ember Hound", "hound", C, 4, "Melee", (9, 6, 16, 8, 4, 7, 1), ["Last Spark"], promoted="Furnace Hound"),
        Unit(27, "Coal Thrower", "molotov", U, 4, "Ranged", (11, 4, 22, 8, 6, 11, 5), ["Scatter", "Fire Ward"], trait="Boulder"),
        Unit(28, "Horned Brute", "devil-mask", U, 4, "Melee", (16, 5, 22, 14, 6, 11, 1), ["Frenzy", "Sunder"]),
        Unit(29, "Smoke Ifrit", "ifrit", R, 4, "Caster", (18, 5, 30, 14, 11, 17, 5), ["Smother", "Evasion"], promoted="Blaze Ifrit", trait="Magic Bolt"),
        Unit(30, "Slag Golem", "rock-golem", R, 10, "Melee", (37, 3, 20, 36, 9, 13, 1), ["Thorns", "Fire Ward"]),
        Unit(31, "Furnace Lord", "daemon-skull", E, 10, "Melee", (64, 5, 40, 30, 26, 39, 1), ["Double Strike 25", "Kinship"]),
        Unit(32, "Ash Tyrant", "burning-skull", L, 10, "Caster", (100, 5, 50, 34, 44, 63, 6), ["Scatter", "Dread"], trait="Magic Bolt"),
    ],
    "Necropolis": [
        Unit(33, "Bone Soldier", "skull-shield", C, 1, "Melee", (10, 4, 12, 14, 4, 6, 1), ["Pavise"]),
        Unit(34, "Grave Walker", "shambling-zombie", C, 2, "Melee", (13, 3, 10, 8, 4, 7, 1), ["Blight"], trait="Slow-witted"),
        Unit(35, "Wailing Shade", "haunting", U, 5, "Flyer", (13, 6, 18, 14, 6, 9, 1), ["Strike and Return", "Evasion"]),
        Unit(36, "Plague Doctor", "plague-doctor-profile", U, 5, "Caster", (11, 4, 20, 10, 6, 11, 5), ["Venom", "Miasma"], promoted="Plague Master", trait="Magic Bolt"),
        Unit(37, "Tomb Priest", "mummy-head", R, 5, "Caster", (18, 4, 26, 18, 9, 17, 5), ["Dirge", "Kinship"], trait="Magic Bolt"),
        Unit(38, "Night Countess", "female-vampire", R, 5, "Flyer", (24, 7, 30, 18, 9, 15, 1), ["Life Drain", "Silent Blade"], promoted="Night Duchess"),
        Unit(39, "Sickle Reaper", "grim-reaper", E, 5, "Melee", (58, 5, 42, 22, 30, 41, 1), ["Sweep", "Dread"], promoted="Last Harvester"),
        Unit(40, "Bone Wyrm", "spiked-dragon-head", L, 12, "Flyer", (125, 6, 44, 38, 46, 67, 1), ["Breath", "Dirge"]),
    ],
    "Stronghold": [
        Unit(41, "Dust Goblin", "goblin-head", C, 6, "Melee", (7, 5, 12, 6, 4, 6, 1), ["Lucky"]),
        Unit(42, "Tusk Boar", "boar", C, 6, "Melee", (11, 6, 14, 10, 4, 7, 1), ["Charge"]),
        Unit(43, "Axe Hurler", "battered-axe", U, 6, "Ranged", (12, 4, 22, 10, 6, 11, 5), ["Double Strike 25", "Point Blank"], promoted="Axe Juggler"),
        Unit(44, "Mesa Orc", "orc-head", U, 6, "Melee", (17, 4, 22, 14, 6, 11, 1), ["Kinship", "Frenzy"]),
        Unit(45, "Bone Shaman", "tribal-mask", R, 7, "Caster", (18, 4, 26, 16, 9, 17, 5), ["Wild Chant", "Focus"], trait="Magic Bolt"),
        Unit(46, "Hill Ogre", "ogre", R, 6, "Melee", (35, 4, 28, 20, 11, 17, 1), ["Stunning Blow", "Thick Hide"], promoted="Crag Ogre"),
        Unit(47, "Lone Eye", "cyclops", E, 11, "Ranged", (52, 4, 36, 26, 22, 33, 7), ["Scatter", "Stunning Blow"], trait="Boulder"),
        Unit(48, "War Rhino", "rhinoceros-horn", L, 11, "Melee", (136, 6, 42, 40, 48, 67, 1), ["Charge", "Thick Hide"]),
    ],
}

# (chance, value) of the abilities in Settings/Abilities; (100, 0) for all others. A number behind an ability's name
# is its chance for that unit.
NUMBERS = {
    "Charge": (100, 50), "Silent Blade": (60, 0), "Venom": (15, 1), "Stunning Blow": (15, 0), "Web": (30, 0),
    "Sunder": (50, 30), "Blight": (50, 15), "Dirge": (25, 0), "Life Drain": (100, 0.3), "Frostbite": (40, 1),
    "Sweep": (35, 0), "Scatter": (20, 0), "Brace": (100, 1.4), "Giant Slayer": (100, 1.4), "Hallowed": (100, 1.3),

    "Lucky": (100, 5), "Ill Omen": (100, 2), "Dread": (100, 5), "Rally": (100, 4), "Focus": (100, 20),
    "Smother": (100, 25), "Mana Thief": (50, 10), "Thorns": (100, 0.2), "Last Spark": (100, 0.4), "Pavise": (100, 0.3),
    "Thick Hide": (100, 0.15), "Thick Skull": (100, 0.4), "Evasion": (25, 0.5), "Fire Ward": (60, 0),
    "Magic Ward": (100, 50), "Frenzy": (50, 0.3), "Regrowth": (100, 1), "Chill": (100, -1), "Miasma": (50, 0.05),
    "Mender": (50, 0.4), "Benediction": (100, 5), "Wild Chant": (50, 5), "Kinship": (100, 0.12),
}


def everybody():
    return [(faction, unit) for faction, units in UNITS.items() for unit in units]


def card_path(faction, name):
    return f"UnitCards/{faction}/{files.asset_name(name)}"


def card_link(faction, unit):
    return files.link(card_path(faction, unit.name))


def of_arena(arena):
    return [card_link(faction, unit) for faction, unit in everybody() if unit.arena == arena]


def tiers_above_first_level(rarity, last_tier):
    return range(rarity + 1, last_tier + 1)


def tiers_of(unit):
    return tiers_above_first_level(unit.rarity, LAST_PROMOTED_TIER if unit.promoted else LAST_TIER)


def ability_rows(faction, names):
    rows = []
    for written in names:
        name = written.rstrip(" 0123456789")
        chance, value = NUMBERS.get(name, (100, 0))
        asset = {"Kinship": f"Kinship{faction}", "Magic Bolt": "Magic"}.get(name, files.asset_name(name))
        if files.exists(f"Abilities/{asset}"):
            rows.append([files.link(f"Abilities/{asset}"), int(written[len(name):] or chance), value])
    return rows


def level_row(faction, unit, level, factor):
    health, movement, attack, defense, least, most, reach = unit.stats
    gained = level - 1
    abilities = unit.abilities[:2 if level >= SECOND_ABILITY_LEVEL else 1]
    row = {"level": level, "health": files.whole(health * (1 + 0.15 * gained) * factor), "movement": movement,
           "attack": attack + 2 * gained, "defense": defense + 2 * gained,
           "damage": [files.tidy(damage * (1 + 0.07 * gained) * factor) for damage in (least, most)],
           "attackRange": reach}
    if unit.answers != 1:
        row["defensePoints"] = unit.answers
    row["powerModificator"] = files.tidy(1 + 0.1 * len(abilities))
    row["abilities"] = ability_rows(faction, ([unit.trait] if unit.trait else []) + abilities)
    return row


def write_card(faction, unit, name, factor, **form):
    levels = [level_row(faction, unit, level, factor) for level in range(1, len(tiers_of(unit)) + 2)]
    files.write(card_path(faction, name), type="UnitCard", id=unit.id, cardName=name, icon=f"Icons/{unit.icon}",
                rarity=prices.rarity_link(unit.rarity), cardType=files.link(f"UnitTypes/{unit.type}"),
                fraction=files.link(f"Factions/{faction}"), **form, cardLevelAttributes=files.Rows(levels))


def write_cards():
    for faction, unit in everybody():
        if not unit.promoted:
            write_card(faction, unit, unit.name, 1)
            continue
        write_card(faction, unit, unit.name, 1, cardVariant=[files.link(card_path(faction, unit.promoted))])
        write_card(faction, unit, unit.promoted, PROMOTION, isVariant=True)


def write_upgrades():
    costs = {}
    for rarity, name in enumerate(prices.RARITIES, 1):
        tiers = tiers_above_first_level(rarity, LAST_PROMOTED_TIER)
        costs[rarity] = prices.write_prices(f"Cards/Prices/{name}Units", [prices.tier_price(tier) for tier in tiers])
    prices.write_levels("Cards/UnitLevels", [
        (card_link(faction, unit), [prices.copies(tier, unit.rarity) for tier in tiers_of(unit)], costs[unit.rarity])
        for faction, unit in everybody()])
    prices.write_levels_by_rarity("Cards/UnitLevelsByRarity", lambda rarity: [
        [prices.copies(tier, rarity), prices.two_digits(prices.gold(tier))]
        for tier in tiers_above_first_level(rarity, LAST_TIER)])


def write_all():
    write_cards()
    write_upgrades()
    cards = [card_link(faction, unit) for faction, unit in everybody()]
    files.write("Cards/UnitRepository", type="UnitCardsRepositoryService", cardRepository=cards)
    files.write("Cards/UnitService", type="VardunCardUnitService",
                units=[card.replace("UnitCards/", "Units/") for card in cards])
