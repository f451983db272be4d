"""The spell cards with their numbers and texts, their lists, and what their levels take. What a spell does and how it
looks is written by hand, in Settings/Spells."""

import collections
import statistics

from . import files, prices, units
from .prices import C, E, L, R, U

LEVELS = 15
GROWTH = 1.4  # of their power from level to level, about that of a stack

# What follows gives a number for a spell and the level that its card shows. Rarer cards begin higher, and all grow
# alike from there, so that a spell is worth its mana whenever it is found.


def power(share=1):
    """The health that its mana takes or brings. In rarer spells it does a little more."""
    return lambda spell, level: files.whole(
        share * 5 * spell.mana * (1 + 0.03 * (spell.rarity - 1)) * GROWTH ** (level - 1))


def rising(start, step):
    return lambda _, level: start + step * level


def now_and_then(start, levels):
    """One more after so many levels."""
    return lambda _, level: start + level // levels


def summoned_level(_, level):
    return min(level, 11)


def stack(kind):
    """As many units as have three quarters of that power as their health. `kind` is a unit's name, or a rarity for any
    unit of it."""
    health = statistics.mean(unit.stats[0] for _, unit in units.everybody() if kind in (unit.name, unit.rarity))
    return lambda spell, level: max(
        files.whole(power(0.75)(spell, level) / (health * (0.85 + 0.15 * summoned_level(spell, level)))), 1)


HIT = "Deals {0} damage to an enemy."
JUMPS = "Deals {0} damage to an enemy, then jumps to the {1} nearest %s. Each jump does half of the one before."
HEALS = "Heals %s by {0}. What the wounded do not need brings back the fallen."

# `value` and `second` (turns, jumps, a radius or a level) are numbers, or functions as above.
Spell = collections.namedtuple("Spell", "id name icon element rarity arena family mana value second description")

SPELLS = [
    Spell(6, "Ember Dart", "fire-ray", "fire", C, 1, "Damage", 6, power(), 0, HIT),
    Spell(1, "Gall Drop", "acid-blob", "nature", C, 2, "Damage", 4, power(), 0, HIT),
    Spell(2, "Rime Pike", "ice-spear", "ice", U, 3, "Damage", 8, power(), 0, HIT),
    Spell(3, "Grave Knife", "energy-sword", "shadow", U, 5, "Damage", 10, power(), 0, HIT),
    Spell(4, "Noon Lance", "sunbeams", "light", R, 7, "Damage", 12, power(), 0, HIT),
    Spell(5, "Sky Anvil", "heavy-lightning", "storm", E, 9, "Damage", 16, power(), 0, HIT),
    Spell(7, "Final Notice", "implosion", "shadow", L, 12, "Damage", 24, power(), 0, HIT),
    Spell(8, "Skipping Shards", "striking-splinter", "ice", C, 3, "BounceDamage", 7, power(0.6), 2, JUMPS % "enemies"),
    Spell(9, "Leaping Flame", "fire-tail", "fire", U, 4, "BounceDamage", 10, power(0.6), 2, JUMPS % "enemies"),
    Spell(21, "Old Grudge", "ricochet", "shadow", R, 6, "BounceDamage", 10, power(0.8), 3, JUMPS % "stacks, friend or foe"),
    Spell(22, "Storm Stitch", "chain-lightning", "storm", E, 8, "BounceDamage", 18, power(0.55), 4, JUMPS % "enemies"),
    Spell(23, "Marsh Breath", "poison-cloud", "nature", U, 5, "LastingAreaDamage", 10, power(0.2), 3,
          "Poisons the enemies on a cell and beside it: {0} damage whenever they play, for {1} turns."),
    Spell(24, "Hearth Ring", "fire-ring", "fire", R, 4, "AreaDamage", 12, power(0.6), 1,
          "Deals {0} damage to all on a cell and beside it, friend or foe."),
    Spell(25, "Star Furrow", "falling-star", "storm", R, 7, "AreaDamage", 14, power(0.55), 2,
          "Deals {0} damage to the enemies in a row, up to {1} cells to each side."),
    Spell(31, "White Squall", "snowing", "ice", E, 9, "AreaDamage", 18, power(0.45), 2,
          "Deals {0} damage to the enemies within {1} cells, a fifth less for each cell from the middle."),
    Spell(33, "Falling Forge", "burning-meteor", "fire", L, 11, "AreaDamage", 28, power(0.5), 2,
          "Deals {0} damage to all within {1} cells, friend or foe, a quarter less for each cell from the middle."),
    Spell(32, "Ground Swell", "earth-crack", "earth", E, 10, "FieldDamage", 20, power(0.2), 0,
          "Deals {0} damage to every enemy."),
    Spell(34, "Quick March", "wingfoot", "storm", C, 1, "Buff", 4, now_and_then(2, 8), 3,
          "A stack moves {0} cells further for {1} turns."),
    Spell(35, "Steady Hand", "prayer", "light", C, 2, "Buff", 5, 0, now_and_then(2, 5),
          "A stack deals its highest damage for {0} turns."),
    Spell(51, "Flint Coat", "stone-tower", "earth", U, 2, "Buff", 6, rising(40, 8), 3,
          "A stack has {0} more defence for {1} turns."),
    Spell(52, "Keen Edge", "on-target", "light", U, 3, "Buff", 6, rising(30, 5), 3,
          "A stack has {0} more attack for {1} turns."),
    Spell(53, "Answer in Kind", "polar-star", "light", U, 6, "Buff", 5, now_and_then(1, 7), 3,
          "A stack strikes back more often, by {0} a turn, for {1} turns."),
    Spell(54, "Battle Heat", "enrage", "fire", R, 4, "Buff", 9, rising(30, 4), 3,
          "A stack deals {0}% more damage for {1} turns."),
    Spell(55, "Locked Shields", "shield-echoes", "light", E, 8, "Buff", 16, rising(12, 1), 2,
          "All your stacks take {0}% less from attacks for {1} turns."),
    Spell(56, "Clay Boots", "snail", "earth", C, 1, "Debuff", 4, now_and_then(2, 8), 2,
          "An enemy moves {0} cells less for {1} turns."),
    Spell(57, "Creeping Rust", "armor-downgrade", "earth", U, 2, "Debuff", 6, rising(25, 5), 3,
          "An enemy has {0} less defence for {1} turns."),
    Spell(58, "Leaden Arms", "broken-shield", "shadow", U, 5, "Debuff", 6, rising(30, 8), 3,
          "An enemy has {0} less attack for {1} turns."),
    Spell(59, "Ill Star", "cursed-star", "shadow", R, 6, "Debuff", 5, 0, now_and_then(3, 5),
          "An enemy deals its lowest damage for {0} turns."),
    Spell(60, "Snuffed Candle", "blindfold", "shadow", E, 7, "Debuff", 20, 0, now_and_then(1, 12),
          "An enemy can only strike back. Turns: {0}."),
    Spell(61, "Cold Sweat", "terror", "shadow", E, 10, "Debuff", 18, rising(15, 1), 2,
          "All enemies deal {0}% less damage for {1} turns."),
    Spell(62, "Field Dressing", "holy-water", "light", C, 1, "Heal", 5, power(), 0, HEALS % "a stack"),
    Spell(63, "Second Wind", "healing", "light", R, 6, "Heal", 12, power(), 0, HEALS % "a stack"),
    Spell(64, "Deep Roots", "regeneration", "nature", R, 8, "Heal", 10, rising(15, 1), 0,
          "A stack has {0}% more health for the rest of the battle."),
    Spell(65, "Roll Call", "heart-wings", "light", L, 12, "Heal", 26, power(0.2), 0, HEALS % "each of your stacks"),
    Spell(66, "Old Comrades", "raise-skeleton", "shadow", U, 5, "Summon", 12, stack("Bone Soldier"), summoned_level,
          "Calls a stack of Bone Soldiers to your side, {0} strong."),
    Spell(67, "Wake the Slag", "fire-silhouette", "fire", E, 10, "Summon", 20, stack("Slag Golem"), summoned_level,
          "Calls a stack of Slag Golems to your side, {0} strong."),
    Spell(68, "Wildwood Levy", "ent-mouth", "nature", R, 9, "Summon", 16, stack(R), summoned_level,
          "Calls a stack of any rare unit to your side, {0} strong."),
    Spell(69, "Winter Sentry", "ice-cube", "ice", L, 11, "Summon", 26, stack("Rime Golem"), summoned_level,
          "Calls a stack of Rime Golems to your side, {0} strong."),
]


BY_ID = sorted(SPELLS, key=lambda spell: spell.id)


def card_path(spell):
    return f"SpellCards/{files.asset_name(spell.name)}"


def of_arena(arena):
    return [files.link(card_path(spell)) for spell in BY_ID if spell.arena == arena]


def text_key(spell, field):
    return f"SpellCard_id_{spell.id}_{field}"


def text_link(spell, field):
    return ["resourceKey", text_key(spell, field), files.link(f"Texts/SpellCard_{field}s")]


def level_row(spell, level):
    shown = level + spell.rarity - 1
    value, second = (number(spell, shown) if callable(number) else number for number in (spell.value, spell.second))
    return {"level": level, "value": value, "durationMin": second, "durationMax": second, "manaCost": spell.mana}


def write_card(spell):
    files.write(card_path(spell), type="SpellCard", id=spell.id, icon=f"Icons/{spell.icon}", element=spell.element,
                rarity=prices.rarity_link(spell.rarity), cardType=files.link(f"SpellTypes/{spell.family}"),
                cardName=text_link(spell, "name"), description=text_link(spell, "description"),
                cardLevelAttributes=files.Rows(level_row(spell, level) for level in range(1, LEVELS + 1)))


def steps(rarity):
    """(copies, gold) for level 2, 3, ...: less than a unit's."""
    return [[max(files.whole(0.6 * prices.copies(level, rarity)), level), prices.two_digits(prices.gold(level) / 2)]
            for level in range(2, LEVELS + 1)]


def write_all():
    for spell in SPELLS:
        write_card(spell)
    for field in ("name", "description"):
        files.write(f"Texts/SpellCard_{field}s", type="LocalizationTextResource",
                    texts=files.Rows([text_key(spell, field), getattr(spell, field)] for spell in BY_ID))

    costs = prices.write_prices("Cards/Prices/Spells", [prices.price(Gold=gold) for _, gold in steps(prices.C)])
    prices.write_levels("Cards/SpellLevels", [
        (files.link(card_path(spell)), [count for count, _ in steps(spell.rarity)], costs) for spell in BY_ID])
    prices.write_levels_by_rarity("Cards/SpellLevelsByRarity", steps)
    files.write("Cards/SpellRepository", type="SpellCardsRepositoryScriptableService",
                cardRepository=[files.link(card_path(spell)) for spell in BY_ID])
    files.write("Cards/SpellService", type="VardunSpellCardService",
                spells=[files.link(f"Spells/{files.asset_name(spell.name)}") for spell in BY_ID])
