"""What the shop asks, by its own files, and what its card offers hold at each arena."""

from . import chests, files, prices

PILES = 3

_packs = [(float(pack["listPrice"]), pack["gameRewards"]["rewards"][0][1]) for pack in files.read_all("Shop/Store").values()]
_exchange = files.read_all("Shop/Exchange").values()
_chests = files.read_all("Shop/Chests")
_copies = {rarity: gold for rarity, gold, _ in files.read("ShopCardOffers")["offerPricing"]["cardCosts"]}


def gems_for(money):
    """The most that so much money buys."""
    return max(int(float(money) / price) * gems for price, gems in _packs)


def chest_cost(chest):
    return _chests[chest]["price"]


def cost(currency, purse):
    """Of one, in gems. Who has more of them in his purse can take a larger pack, which is cheaper."""
    if currency == files.link("Currencies/Gems"):
        return 1
    packs = [(pack["price"] * cost(pack["buyingCurrency"], purse), amount)
             for pack in _exchange for sold, amount in pack["gameRewards"]["rewards"] if sold == currency]
    return min(gems / amount for gems, amount in packs if gems <= purse)


def copy_cost(rarity, purse):
    """Of one card, likewise."""
    return _copies[prices.rarity_link(rarity)] * cost(files.link("Currencies/Gold"), purse)


def counts(arena):
    return [[files.link("Rarities/" + name), chests.at_least_one(chests.piles(PILES, rarity, arena))]
            for rarity, name in enumerate(prices.RARITIES, 1)]


def write_all():
    rows = [files.Block(rank=arena, counts=files.Rows(counts(arena))) for arena in range(1, len(chests.FACTORS) + 1)]
    files.write("Shop/CardCounts", type="RankAndRarityBasedCardCountingStrategy", cardRarityRewards=files.Rows(rows))
