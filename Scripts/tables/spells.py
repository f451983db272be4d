"""The lists of the spell cards in Settings/SpellCards, and what their levels take."""

from . import files, prices

LEVELS = 15

# The ids of the spells that each arena unlocks.
ARENAS = {
    1: [6, 34, 56, 62], 2: [1, 35, 51, 57], 3: [2, 8, 52], 4: [9, 24, 54], 5: [3, 23, 58, 66], 6: [21, 53, 59, 63],
    7: [4, 25, 60], 8: [22, 55, 64], 9: [5, 31, 68], 10: [32, 61, 67], 11: [33, 69], 12: [7, 65],
}


def cards():
    """(path, id, rarity) of each, by rising id."""
    found = [(path, card["id"], prices.RARITIES.index(card["rarity"].split("/")[-1]) + 1)
             for path, card in files.read_folder("SpellCards").items() if card["type"] == "SpellCard"]
    return sorted(found, key=lambda card: card[1])


def of_arena(arena):
    return [files.link(path) for path, card_id, _ in cards() if card_id in ARENAS[arena]]


def steps(rarity):
    """(copies, gold) for level 2, 3, ...: less than a unit's."""
    return [[max(files.whole(0.6 * prices.copies(level, rarity)), level), prices.two_digits(prices.gold(level) / 2)]
            for level in range(2, LEVELS + 1)]


def write_all():
    costs = prices.write_prices("Cards/Prices/Spells", [prices.price(Gold=gold) for _, gold in steps(prices.C)])
    prices.write_levels("Cards/SpellLevels",
                        [(files.link(path), [count for count, _ in steps(rarity)], costs) for path, _, rarity in cards()])
    prices.write_levels_by_rarity("Cards/SpellLevelsByRarity", steps)
    files.write("Cards/SpellRepository", type="SpellCardsRepositoryScriptableService",
                cardRepository=[files.link(path) for path, _, _ in cards()])
    files.write("Cards/SpellService", type="VardunSpellCardService",
                spells=[files.link(path.replace("SpellCards/", "Spells/")) for path, _, _ in cards()])
