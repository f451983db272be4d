"""The timed events: when each runs, and its opponents and chests for armies of every strength."""

import itertools

from . import files, offers
from .maps import BANDS, band_start

ARCHETYPES = ["Raider", "Keeper", "Hexer"]  # in turn
SLOTS = 5
FIRST_ARENA = 2
RAIDS_AT_FESTIVALS = 4  # from this arena on

POUCH, PENNANT_CHEST = "PennantPouch", "PennantChest"

# A tower: its floors, the shares of the player's army on the first and the last, and the chests by floor.
TOWERS = dict(
    Tower=(12, 0.6, 1.15, {2: POUCH, 4: POUCH, 6: PENNANT_CHEST, 8: POUCH, 10: POUCH, 12: PENNANT_CHEST}),
    Joust=(4, 0.7, 1.0, {2: POUCH, 4: PENNANT_CHEST}),
)

RAID_DAYS = 6
RAID_SHARES = [0.7, 0.85, 1.0]
RAID_CHESTS = {1: POUCH, 3: POUCH}  # by the wins of a day
RAID_PRIZES = {2: "Iron", 4: "Golden", 6: "Arcane"}  # by the days won
MISSED_BATTLE_GEMS = 2
RIDERS_MOVEMENT = 2

BARROWS_INTERVALS = 3
BARROWS_RISEN = [2, 4, 5, 8, 9, 100005, 100013, 100017]  # five camps, and the three chests


def ranges(settings_of):
    """The last band has no real end."""
    ends = [band_start(band + 1) for band in range(BANDS - 1)] + [1e12]
    return files.Rows(files.Block(range=[band_start(band), ends[band]], settings=settings_of(band)) for band in range(BANDS))


def chests(by_rank):
    return [[rank, files.link(f"Chests/{chest}")] for rank, chest in by_rank.items()]


def opponents(band, shares, first_archetype=0):
    archetypes = itertools.islice(itertools.cycle(ARCHETYPES), first_archetype, None)
    return files.Rows(dict(armyPower=files.whole(share * band_start(band)), armySlots=SLOTS,
                           archetype=files.link(f"Opponents/Archetypes/{archetype}")) for share, archetype in zip(shares, archetypes))


def write_bands():
    for name, (floors, first, last, prizes) in TOWERS.items():
        shares = [first + (last - first) * floor / (floors - 1) for floor in range(floors)]
        files.write(f"Events/Bands/{name}", type="TowerBattleRangedSettings", settings=ranges(
            lambda band: files.Block(type="TowerBattleSetup", oponentsSetups=opponents(band, shares), rewards=chests(prizes))))

    def raids(band):
        days = [files.Block(battlesSetup=opponents(band, RAID_SHARES, day), intervalRewards=chests(RAID_CHESTS)) for day in range(RAID_DAYS)]
        return files.Block(type="IntervalBattleSetup", intervalsSetup=files.Rows(days), rewards=chests(RAID_PRIZES))
    files.write("Events/Bands/Raids", type="IntervalBattleRangedSetup", settings=ranges(raids))


# The games. Each gives the fields of its definition.

def tower(bands, ground, barred):
    setup = files.Block(type="TowerBattleSettings", environmentTempalte=files.link(f"Battle/Environments/{ground}"),
                        battleSetup=files.link(f"Events/Bands/{bands}"), unitConstrains=[files.link(f"Events/Rules/No{kind}s") for kind in barred])
    return dict(type="TowerBattleGameModeDefinition", modeSetup=setup)


def raids(ground):
    riders = dict(conditions=[dict(type="UnitTypeCondition", unitType=files.link("UnitTypes/Rider"))])
    setup = files.Block(type="IntervalBattleSettings", environmentTempalte=files.link(f"Battle/Environments/{ground}"),
                        intervalsSetup=files.link("Events/Bands/Raids"), intervalUnlockCost=[files.link("Currencies/Gems"), MISSED_BATTLE_GEMS],
                        unitBuffs=files.Rows([files.Block(condition=riders, buffs=[[files.link("Events/Rules/FreshHorses"), RIDERS_MOVEMENT]])]))
    return dict(type="IntervalBattleGameModeDefinition", modeSetup=setup)


def event_map(name, map_id):
    bands = ranges(lambda band: files.link(f"MapInteractables/Map_{map_id}/Band_{band:02}"))
    files.write(f"Events/Bands/{name}", type="MapInteractablesRangedSettings", settings=files.Rows(map(dict, bands)))
    return dict(type="MapModeSetting", evenMap=files.link(f"Maps/{name}"), powerRangeDefinitions=files.link(f"Events/Bands/{name}"))


def weekly(week, day="Monday", days=6, divider=4):
    return dict(type="DayOfTheWeekInYearIntervalSchedule", weekModulo=week, divider=divider, day=day, lenght=f"{days}.00:00:00")


def yearly(start, end):
    return dict(type="DateIntervalSchedule", startDate=f"{start}T00:00:00", endDate=f"{end}T00:00:00", isEndNextYear=start[:4] != end[:4])


def from_arena(arena):
    return dict(conditions=[dict(condition=dict(type="ArenaReachedCondition", arena=arena))])


def visual(name):
    """The games of a festival have none: they are pages of the festival's."""
    return f"Templates/Events/Visuals/{name}"


def offer_of(name):
    return files.link(f"Offers/Events/{name}")


def text(key):
    return ["resourceKey", key, files.link("Texts/Events")]


def write_event(event_id, name, schedule, game, shops=("Pennants",)):
    if name in offers.EVENTS:
        game = game | dict(specialOfferSettings=offer_of(name))
    files.write(f"Events/Games/{name}", **game, eventGraphicPrefab=f"Templates/Events/Emblems/{name}",
                shopSettings=[files.link(f"Shop/Events/{shop}") for shop in shops])
    files.write(f"Events/{name}", type="TimedEventSetting", id=event_id, eventName=text(name), eventDescription=text(f"{name}_description"),
                condition=from_arena(FIRST_ARENA), schedule=schedule, gameDefinition=files.link(f"Events/Games/{name}"))
    return files.link(f"Events/{name}")


def write_festival(event_id, name, schedule, tower_game, raids_game):
    games = [write_event(10 * event_id + number, game_name, schedule, game)
             for number, (game_name, game) in enumerate([tower_game, raids_game], 1)]
    unlock = files.Block(game=games[1], conditions=from_arena(RAIDS_AT_FESTIVALS))
    festival = dict(type="MultipleTimedEventGameModeDefinition", eventPrefab=visual(name), eventGames=games,
                    gameUnlockConditions=files.Rows([unlock]), specialOfferSettings=[offer_of(tower_game[0]), offer_of(raids_game[0])])
    return write_event(event_id, name, schedule, festival, shops=("Pennants", "Festival"))


def write_all():
    write_bands()
    shore = dict(type="MapGameModeDefinition", eventMapVisualPrefab=visual("SmugglersShore"),
                 mapModeSetting=event_map("SmugglersShore", 201))
    barrows = dict(type="RefreshingMapGameModeDefinition", visualPrefab=visual("RestlessBarrows"),
                   refreshIntervalsCount=BARROWS_INTERVALS, refreshingInteractableIds=BARROWS_RISEN, mapSetting=event_map("RestlessBarrows", 202))
    events = [
        write_event(1, "Watchtower", weekly(0), dict(eventMapVisualPrefab=visual("Watchtower")) | tower("Tower", "Meadow", ["Flyer", "Caster"])),
        write_event(2, "BorderRaids", weekly(1), dict(eventVisualPrefab=visual("BorderRaids")) | raids("Steppe")),
        write_event(3, "SmugglersShore", weekly(2), shore),
        write_event(4, "RestlessBarrows", weekly(3), barrows),
        write_event(5, "SundayJoust", weekly(0, "Sunday", days=1, divider=1), dict(eventMapVisualPrefab=visual("SundayJoust")) | tower("Joust", "QueensLists", [])),
        write_festival(6, "MidwinterTruce", yearly("2025-12-18", "2026-01-04"),
                       ("IceStair", tower("Tower", "Frost", ["Caster"])), ("SnowRaids", raids("Frost"))),
        write_festival(7, "MidsummerFair", yearly("2026-06-14", "2026-06-28"),
                       ("GreasyPole", tower("Tower", "Meadow", ["Flyer"])), ("OrchardRaids", raids("Meadow"))),
    ]
    files.write("Events", type="DefaultTimedEventsSettingsCollection", datKey="Timed_Events", updateInterval="00:00:01",
                consucutiveEventsRunning=2, events=files.Rows(events))
