"""The special offers and their products, and with them the list of all that the store sells.
An offer gives half as much again as its price buys at the shop, for that is what its poster says."""

import math

from . import chests, files, heroes, shop, units

OTHER_STORE_PRODUCTS = ["Shop/Store/GemsHandful", "Shop/Store/GemsPouch", "Shop/Store/GemsCasket", "Shop/Store/GemsHoard",
                        "Player/AutoHeal/Product"]

OFFER_TIME = "3.00:00:00"
BARGAIN = 1.5
PENNANT = 0.5  # in gems, by what an event's shop gives for it
HERO_CARD = 60  # in gems; in the shop's chests one costs about twice as much

VICTORS_ARENAS = [1, 3, 6, 9, 12]
VICTORS_TIERS = [("0.99", 3), ("2.99", 12), ("4.99", 25), ("9.99", 60)]  # price, piles
KIT_UNITS = [3, 4]
KIT_PILES = 8  # of each
LAST_ARENA_OF_OFFERED_HEROES = 6
SUPPLIES = [("Gold", "two-coins"), ("Wood", "wood-pile"), ("Ore", "ore"), ("Crystal", "crystal-cluster"),
            ("Books", "book-pile"), ("Keys", "keyring")]
SUPPLY_SIZES = [("low", "Parcel", "0.99"), ("middle", "Crate", "2.99"), ("high", "Cartload", "4.99")]
FESTIVALS = [("2000-12-18T00:00:00", 17), ("2000-06-14T00:00:00", 14)]  # the first day, and so many more
WEEKLY_EVENTS = ["Watchtower", "BorderRaids", "SmugglersShore", "RestlessBarrows"]
FESTIVAL_TOWERS = ["IceStair", "GreasyPole"]
FESTIVAL_RAIDS = ["SnowRaids", "OrchardRaids"]
EVENTS = WEEKLY_EVENTS + FESTIVAL_TOWERS + FESTIVAL_RAIDS

_products = []


def worth(price):
    """In gems."""
    return BARGAIN * shop.gems_for(price)


def currencies(price, gems, *names):
    """What so many gems of an offer's worth are in each of these currencies together, in two digits."""
    def amount(currency):
        cost = PENNANT if currency.endswith("Pennants") else shop.cost(currency, shop.gems_for(price))
        exact = gems / len(names) / cost
        unit = 10 ** max(len(str(int(exact))) - 2, 0)
        return math.ceil(exact / unit - 1e-6) * unit
    return [[currency, amount(currency)] for currency in map(files.link, (f"Currencies/{name}" for name in names))]


def cards_and(currency, price, piles, arena, recruits, chest_cost=0):
    """A row of piles of units. The rest of the offer's worth comes in a currency."""
    copies = [chests.at_least_one(chests.piles(piles, unit.rarity, arena)) for _, unit in recruits]
    cards_cost = sum(count * shop.copy_cost(unit.rarity, shop.gems_for(price)) for count, (_, unit) in zip(copies, recruits))
    return files.Block(rank=arena, rewards=currencies(price, worth(price) - chest_cost - cards_cost, currency),
                       cardRewards=[[units.card_link(*recruit), count] for recruit, count in zip(recruits, copies)])


def product(kind, product_id, name, price, action, **contents):
    path = "Offers/Products/" + files.asset_name(product_id.replace("_", " "))
    files.write(path, type=kind, productId=product_id, productName=name, listPrice=price,
                buyAction=files.link(f"Shop/Actions/{action}"), **contents)
    _products.append(path)
    return files.link(path)


def currency_product(product_id, name, price, *kinds):
    rewards = currencies(price, worth(price), *kinds)
    return product("CurrencyRankedShopProduct", product_id, name, price, "Currency", rankRewards=[{"rewards": rewards}])


def card_product(product_id, name, price, rows):
    return product("CardsAndCurrencyRankedShopProduct", product_id, name, price, "CardsAndCurrency", rankRewards=files.Rows(rows))


def chest_product(kind, product_id, name, price, chest, **contents):
    return product(kind, product_id, name, price, "ChestAndCurrency", chest=files.link(f"Chests/Types/{chest}"), **contents)


def offer(caption, poster, icon, **fields):
    looks = {"prefab": poster and f"Templates/Offers/{poster}", "graphic": icon and f"Icons/{icon}"}
    return files.Block(caption=caption, offerTime=OFFER_TIME, **{key: value for key, value in looks.items() if value}, **fields)


def groups(*offers):
    """Each offer in a group of its own."""
    return files.Rows(files.Block(offers=files.Rows([each])) for each in offers)


def holds(kind, should_be=True, **fields):
    return {"condition": {"type": kind, **fields}, **({} if should_be else {"shouldBe": False})}


def from_arena(arena):
    return holds("ArenaReachedCondition", arena=arena)


def dungeons_left():
    """No key is sold to who has finished them all."""
    return holds("DungeonsFinishedConditionDefinition", False, classes=["bronze", "silver", "gold", "platinum"])


def all_of(*conditions):
    return files.Block(conditions=files.Rows(conditions))


def write_victors_share():
    def rarest(arena):
        return max(((faction, unit) for faction, unit in units.everybody() if unit.arena <= arena),
                   key=lambda each: (each[1].arena, each[1].rarity))

    def tier(number, price, piles):
        rows = [cards_and("Gems", price, piles, arena, [rarest(arena)], shop.chest_cost("Golden")) for arena in VICTORS_ARENAS]
        return [chest_product("ChestAndCardAndCurrencyRankedShopProduct", f"victors_share_{number}", "Victor's Share", price,
                              "Golden", rankRewards=files.Rows(rows)), number]

    tiers = [tier(number, *size) for number, size in enumerate(VICTORS_TIERS, 1)]
    rows = [files.Block(rank=arena, newOffers=files.Rows([
        offer("Victor's Share", "VictorsShare", None, offerId=f"arena_{arena:02}", productSelector=files.Block(tiers=files.Rows(tiers)))]))
        for arena in VICTORS_ARENAS]
    files.write("Offers/VictorsShare", type="ArenaSpecialOfferSettings", firstOfferScore=90, arenas=files.link("Arena/Grounds"),
                offersDefinitions=files.Rows(rows))


def write_stall():
    goods = [currency_product("stall_gold", "The Pay Chest", "1.99", "Gold"),
             currency_product("stall_materials", "The Builder's Cart", "1.99", "Wood", "Ore", "Crystal"),
             currency_product("stall_books", "The Field Library", "1.99", "Books")]
    no_festival = [holds("SpecificDayConditionDefinition", False, date=date, tolerance=days) for date, days in FESTIVALS]
    files.write("Offers/Stall", type="MultipleSpecialOfferSettings", daysFromLastOffer=14, firstOfferSafeZone=5,
                conditions=all_of(from_arena(1), *no_festival),
                offersDefinitions=groups(offer("Quartermaster's Stall", "Stall", "old-wagon", offerId="stall",
                                               allowBuyEachProduct=True, products=goods)))


def write_thanks():
    def for_purchases(least, most, size, price):
        gems = currencies(price, worth(price) - shop.chest_cost("Arcane"), "Gems")
        link = chest_product("ChestAndCurrencyShopProduct", f"thanks_{size}", "With Thanks", price, "Arcane", gameRewards={"rewards": gems})
        return files.Block({"from": least, "to": most},
                           timedSpecialOffers=files.Rows([offer("With Thanks", "WithThanks", "love-letter", product=link)]))

    files.write("Offers/WithThanks", type="PaymentRangeSpecialOfferSettings", timedOfferInterval="21.00:00:00",
                offersDefinitions=files.Rows([for_purchases(0.01, 5, "small", "1.99"), for_purchases(5, 1e9, "large", "4.99")]))


def write_keys():
    keys = [currency_product(product_id, name, price, "Keys") for product_id, name, price in
            [("keys_6", "A Ring of Keys", "0.99"), ("keys_12", "A Belt of Keys", "1.99"), ("keys_18", "A Box of Keys", "2.99")]]
    locksmith = offer("Locksmith", "Locksmith", "padlock", offerId="locksmith", products=keys)
    files.write("Offers/Locksmith", type="DungeonSpecialOfferSettingsDefinition",
                dungeonOffers=files.Rows(files.Block({"class": each}, offer=locksmith) for each in ["silver", "gold", "platinum"]))
    few_keys = holds("HaveCurrencyCondition", currency=files.link("Currencies/Keys"), value=3, compareMethod="less")
    files.write("Offers/FridayKeys", type="MultipleSpecialOfferSettings", daysFromLastOffer=13,
                conditions=all_of(from_arena(4), holds("DayOfTheWeekConditionDefinition", day="friday"), few_keys, dungeons_left()),
                offersDefinitions=groups(offer("Friday Keys", "FridayKeys", "dungeon-gate", offerId="friday_keys", products=keys[:2])))


def write_hamper():
    gold = currencies("4.99", worth("4.99") - shop.chest_cost("Royal"), "Gold")
    link = chest_product("ChestAndCurrencyRankedShopProduct", "midwinter_hamper", "Midwinter Hamper", "4.99", "Royal",
                         rankRewards=[{"rewards": gold}])
    files.write("Offers/Hamper", type="MultipleSpecialOfferSettings", daysFromLastOffer=30,
                conditions=all_of(from_arena(2), holds("SpecificDayConditionDefinition", date="2000-12-20T00:00:00", tolerance=10)),
                offersDefinitions=groups(offer("Midwinter Hamper", "Hamper", "snowflake-2", offerId="hamper", products=[link])))


def write_kit():
    recruits = [(faction, unit) for faction, unit in units.everybody() if unit.id in KIT_UNITS]
    rows = [cards_and("Gold", "1.99", KIT_PILES, arena, recruits) for arena in (2, 3, 4)]
    link = card_product("recruits_kit", "Recruit's Kit", "1.99", rows)
    files.write("Offers/RecruitsKit", type="SingleSpecialOfferSettings", daysFromLastOffer=10, firstOfferSafeZone=2,
                conditions=all_of(holds("IsInArenaRange", arenaRange=[2, 4])),
                offersDefinitions=groups(offer("Recruit's Kit", "RecruitsKit", "knapsack", product=link)))


def write_heroes():
    def entry(hero):
        card = files.link(heroes.path_of(hero))

        def cards(product_id, name, price):
            return card_product(product_id, name, price, [{"cardRewards": [[card, int(worth(price) / HERO_CARD)]]}])

        more = [cards(f"banner_{hero.id:02}_{size}", f"Cards of {hero.name}", price) for size, price in [("few", "0.99"), ("many", "1.99")]]
        return files.Block(hero=card, newHeroOffer=offer("A New Banner", None, "flying-flag", product=cards(f"hero_{hero.id:02}", hero.name, "1.99")),
                           upgradeHeroOffer=offer("Old Friends", None, "shaking-hands", products=more))

    def in_weeks(remainder):
        return all_of(from_arena(6), holds("WeekOfYearModuloConditionDefinition", modulo=remainder, divider=2))

    files.write("Offers/NewBanner", type="HeroSpecialOfferSettings", daysFromLastOffer=14, conditions=in_weeks(0),
                singleDefaultPrefab="Templates/Offers/NewBanner", multiDefaultPrefab="Templates/Offers/OldFriends",
                heroOffers=files.Rows(entry(hero) for hero in heroes.HEROES if hero.arena <= LAST_ARENA_OF_OFFERED_HEROES))
    files.write("Offers/OldFriends", type="HeroUpgradeSpecialOffersSettings", daysFromLastOffer=28, conditions=in_weeks(1),
                herroOffersDefinitions=[files.link("Offers/NewBanner")])


def write_supplies():
    def supplies(number, currency, icon):
        sizes = [currency_product(f"supplies_{size}_{number}", f"A {name} of {currency}", price, currency) for size, name, price in SUPPLY_SIZES]
        return offer("Supplies", "Supplies", icon, offerId=f"supplies_{number}", products=sizes)

    entries = groups(*(supplies(number, *each) for number, each in enumerate(SUPPLIES, 1)))
    entries[-1].update(conditions=all_of(dungeons_left()))
    files.write("Offers/Supplies", type="CyclicalMultipleSpecialOfferSettings", daysFromLastOffer=10, conditions=all_of(from_arena(4)),
                offers=entries)


def write_events():
    """Events that run together must not have the same offer: bought in one, it would come again at once in the other.
    The towers of a festival sell theirs in the first two days, all others in their last two."""
    def write(event, sale, before_end, **fields):
        files.write(f"Offers/Events/{event}", type="TimedEventSpecialOfferSettings", offerAditionBeforeEnd=before_end,
                    offersDefinitions=groups(sale), **fields)

    box = offer("Box of Pennants", "Pennants", "flying-flag", offerId="pennants",
                products=[currency_product("pennant_box", "Box of Pennants", "0.99", "Pennants")])
    first_camp = holds("MapModeObjectExhaustedConditionDefinition", map=files.link("Events/Games/SmugglersShore"), objectId=1)
    knows_pennants = holds("HaveCurrencyCondition", currency=files.link("Currencies/Pennants"), value=0, compareMethod="great")
    for event in WEEKLY_EVENTS:
        write(event, box, "2.00:00:00", offerConditions=all_of(first_camp if event == "SmugglersShore" else knows_pennants))

    prize = offer("Climber's Prize", "ClimbersPrize", "laurels-trophy", offerId="climbers_prize",
                  products=[currency_product("climbers_prize", "Climber's Prize", "1.99", "Crystal", "Books")])
    for event in FESTIVAL_TOWERS:
        write(event, prize, "30.00:00:00", useTimeAfterStart=True, offerAditionAfterStart="2.00:00:00")

    bags = offer("Saddlebags", "Saddlebags", "saddle", offerId="saddlebags",
                 products=[currency_product("saddlebags", "Saddlebags", "1.99", "Gold")])
    for event in FESTIVAL_RAIDS:
        write(event, bags, "2.00:00:00")


def write_all():
    for write in (write_victors_share, write_stall, write_thanks, write_keys, write_hamper, write_kit, write_heroes, write_supplies,
                  write_events):
        write()
    files.write("Shop/StoreProducts", type="PurchaserProducts", products=[files.link(path) for path in OTHER_STORE_PRODUCTS + _products])
