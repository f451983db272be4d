"""What the shop's card offers hold at each arena."""

from . import chests, files, prices

PILES = 3


def counts(arena):
    return [[files.link("Rarities/" + name), chests.at_least_one(chests.piles(PILES, rarity, arena))]
            for rarity, name in enumerate(prices.RARITIES, 1)]


def write_all():
    rows = [files.Block(rank=arena, counts=files.Rows(counts(arena))) for arena in range(1, len(chests.FACTORS) + 1)]
    files.write("Shop/CardCounts", type="RankAndRarityBasedCardCountingStrategy", cardRarityRewards=files.Rows(rows))
