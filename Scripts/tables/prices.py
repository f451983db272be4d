"""What levels take. The tier of a unit card is its level + its rarity - 1; cards of one tier cost the same."""

import math

from . import files

RARITIES = ["Common", "Uncommon", "Rare", "Epic", "Legendary"]  # their values are 1 to 5
C, U, R, E, L = range(1, 6)
PILES = [2, 1.4, 1, 0.5, 0.3]  # so many copies of each rarity are about equally strong


def rarity_link(rarity):
    return files.link(f"Rarities/{RARITIES[rarity - 1]}")


def two_digits(gold):
    unit = 10 ** max(len(str(int(gold))) - 2, 0)
    return files.whole(gold / unit) * unit


def price(**amounts):
    """What is not above 0 is left out."""
    return [[files.link(f"Currencies/{currency}"), amount] for currency, amount in amounts.items() if amount > 0]


def copies(tier, rarity):
    return math.ceil(10 * 1.42 ** (tier - 2) * PILES[rarity - 1] / 2 - 1e-9)


def gold(tier):
    """The last ones cost days of income: they are what gold is for once all others are bought."""
    return 40 * 1.6 ** (tier - 2) if tier < 15 else 30000 * (tier - 13)


def tier_price(tier):
    return price(Gold=two_digits(gold(tier)), Wood=5 * (tier - 5), Ore=8 * (tier - 7), Crystal=3 * (tier - 10))


def write_prices(path, prices):
    """The prices of level 2, 3, ..."""
    files.write(path, type="LevelPrices", prices=files.Rows({"canges": step} for step in prices))
    return files.link(path)


def write_levels(path, cards):
    """Each card is (its link, the copies for level 2, 3, ..., the link of its prices)."""
    files.write(path, type="VardunCardUpgradeDetails",
                cardMaxLevel=[[card, len(counts) + 1] for card, counts, _ in cards],
                cardLevelCounts=files.Rows([card, counts] for card, counts, _ in cards),
                cardLevelCosts=files.Rows([card, costs] for card, _, costs in cards))


def write_levels_by_rarity(path, steps_of):
    """`steps_of(rarity)` gives (copies, gold) for level 2, 3, ..."""
    rows = [files.Block(rarity=rarity_link(rarity), maxLevel=len(steps_of(rarity)) + 1, levelDetails=steps_of(rarity))
            for rarity in (C, U, R, E, L)]
    files.write(path, type="CardsUgradeDetails", rarityUpgrades=files.Rows(rows))
