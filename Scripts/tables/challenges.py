"""The weekly challenges: when each runs, what earns its points, how many its steps need, and what they give."""

from typing import NamedTuple

from . import chests, files, prices

ROOT = "ChallengeSettings"
FIRST_ARENA = 3
WEEKS = 5  # two challenges run in each, by the week's number
SHARES = [0.05, 0.15, 0.3, 0.5, 0.75, 1]  # of a challenge's points, for its six steps


def currency(name):
    return files.link(f"Currencies/{name}")


def links(folder, names):
    return [files.link(f"{folder}/{name}") for name in names]


# Worths grow with the arena, which is why there are no gems among them.
REWARDS = [{"currency": currency("Gold"), "value": 0.1}, {"cardType": "unit", "value": 0.2},
           {"currencyType": currency("Materials"), "value": 0.2}, {"cardType": "spell", "value": 0.3},
           {"currency": currency("Gold"), "value": 0.4}, {"cardType": "unit", "value": 0.8}]

CLASSES = ["bronze", "silver", "gold", "platinum"]
CAMPAIGN_MAPS = links("Maps", ["Rampart", "DeepRoads", "FloeHarbours", "CinderMarch", "GreyMarsh", "NineCamps",
                               "HarrowFord", "Underarchive", "StillGlacier", "WaxFurnace", "LastMuster"])
DUNGEON_MAPS = links("Maps", ["OldCellar", "BatLoft", "HowlingDen", "SootKennels", "SilverMine", "PestHouse", "AxeBarrow",
                              "DrownedChapel", "Index", "MirrorGrotto", "Bellows", "DuskManor", "SealedLedger"])
CHEST_POINTS = {"Wooden": 5, "Iron": 10, "Golden": 25, "Arcane": 60, "Royal": 120}
CHEST_TYPES = links("Chests/Types", CHEST_POINTS)

CALCULATORS = {
    "ArenaFights": dict(type="ArenaFightChallengePointsSettings", winPoints=10, losePoints=3),
    "Abilities": dict(type="LevelHeroAbilityChallengePointsSettings", abilityUpgradePoints=files.Rows(
        [link, [[level, 10 * tier * level] for level in range(2, 8)]]
        for tier, link in enumerate(links("Heroes/Tiers", ["Drill", "Craft", "Mastery"]), 1))),
    "Chests": dict(type="ChestTypeChallengePointsSettings",
                   typePoints=files.Rows(zip(CHEST_TYPES, CHEST_POINTS.values()))),
    "DungeonsByClass": dict(type="DungeonClassChallengePointsSettings", classPoints=list(zip(CLASSES, [100, 150, 200, 300]))),
    "DungeonsAlike": dict(type="DungeonClassChallengePointsSettings", classPoints=[[name, 100] for name in CLASSES]),
    "DungeonFights": dict(type="MapInteractableTypePointsSettings", types=[["battle", 15]]),
    "Keys": dict(type="CurrencyObtainedChallengePointSettings", currencyPoints=[[currency("Keys"), 10]]),
    "Gold": dict(type="CurrencyObtainedChallengePointSettings", currencyPoints=[[currency("Gold"), 1]]),
    "Copies": dict(type="RarityCardChallengePointsSettings",
                   counts=files.Rows(zip(links("Rarities", prices.RARITIES), [3, 4, 6, 12, 20]))),
    "MapObjects": dict(type="MapInteractableTypePointsSettings",
                       types=[["battle", 10], ["chest", 8], ["building", 5], ["resource", 3]],
                       buildingTypesOveride=[["mine", 15]]),
    "UnitTiers": dict(type="LevelCardChallengePointsSettings", points=[[tier, 5 * tier] for tier in range(19)]),
    "HeroRanks": dict(type="LevelCardChallengePointsSettings", points=[[rank, 40 * rank] for rank in range(8)]),
}


def chests_with_points():
    """Whoever gives them: the player goes by their names."""
    catalogue = files.read("Chests")
    return [chest for chest in catalogue["chests"] + catalogue["tutorialChests"]
            if files.read(chest.removeprefix("Settings/"))["chest"]["chestType"] in CHEST_TYPES]


def unless(**condition):
    return {"conditions": [{"condition": condition, "shouldBe": False}]}


DUNGEONS_LEFT = unless(type="DungeonsFinishedConditionDefinition", classes=CLASSES)
CAMPAIGN_LEFT = unless(type="MapsProgressSummaryConditionDefinition", maps=CAMPAIGN_MAPS, progress=0.95)
MELEE = {"conditions": [{"type": "UnitTypeCondition", "unitType": files.link("UnitTypes/Melee")}]}


class Challenge(NamedTuple):
    week: int
    name: str  # of its files, texts and saved runs
    icon: str
    seal: str
    needed: int  # for the last step
    kind: dict
    grows: bool = False  # what is needed, with the arena's factor
    condition: dict = None


CHALLENGES = [
    Challenge(0, "WeekOfTheLists", "crossed-swords", "crimson", 450,
              dict(type="FightArenaChallengeSettings", pointsSettings="ArenaFights")),
    Challenge(0, "NightSchool", "spell-book", "blue", 400,
              dict(type="UpgradeHeroAbilityChallengeSettings", pointsSettings="Abilities")),
    Challenge(1, "LidsOff", "open-treasure-chest", "gold", 700,
              dict(type="OpenChestsChallengeSettings", pointsSettings="Chests", chests=chests_with_points())),
    Challenge(1, "DownTheStairs", "dungeon-gate", "blue", 100,
              dict(type="DungeonFinishedChallengeSettings", pointsSettings="DungeonsByClass", dungeonClasses=CLASSES),
              condition=DUNGEONS_LEFT),
    Challenge(2, "TheLevy", "meeple-group", "crimson", 700,
              dict(type="CollectCardsChallengeSettings", pointsSettings="Copies", cardType="unit", unitConditions=MELEE),
              grows=True),
    Challenge(2, "FarAfield", "treasure-map", "green", 200,
              dict(type="PickMapInteractablesChallengeSettings", pointsSettings="MapObjects",
                   mapsName="Challenges/Campaign_maps", maps=CAMPAIGN_MAPS),
              condition=CAMPAIGN_LEFT),
    Challenge(3, "DrillYard", "upgrade", "gold", 700,
              dict(type="UpgradeCardsChallengeSettings", pointsSettings="UnitTiers", cardType="unit")),
    Challenge(3, "KeysAndCobwebs", "skeleton-key", "blue", 250,
              dict(type="DungeonChallengeSettings", keyPickupPointsSettings="Keys", currencies=[currency("Keys")],
                   mapBattlePointsSettings="DungeonFights", mapsName="Challenges/Dungeon_maps", maps=DUNGEON_MAPS,
                   dungeonFinisPointsSettings="DungeonsAlike", dungeonClasses=CLASSES),
              condition=DUNGEONS_LEFT),
    Challenge(4, "OpenPurse", "two-coins", "green", 8000,
              dict(type="CurrencyObtainedChallengeSettings", pointsSettings="Gold", currencies=[currency("Gold")],
                   forSpend=True),
              grows=True),
    Challenge(4, "MakingAName", "rank-3", "crimson", 450,
              dict(type="UpgradeHeroChallengeSetting", rankPointsSettings="HeroRanks", abilityPointsSettings="Abilities")),
]


def definition(challenge):
    term = f"Challenges/{challenge.name}"
    return challenge.kind | dict(
        name=term, description=f"{term}_text", longDescription=f"{term}_long", mainIcon=f"Icons/{challenge.icon}",
        seal=f"seal-{challenge.seal}", currencyIcon="Icons/star-medal",
        infoPrefab=f"Templates/Challenges/Rules/{challenge.name}", stepSettings=challenge.name, rewards=files.Rows(REWARDS))


def steps(challenge):
    factors = chests.FACTORS if challenge.grows else [1]
    curve = ", ".join(f"{step / len(SHARES):.8g} {share}" for step, share in enumerate([0] + SHARES))
    return dict(type="ChallengeStepPointsSettings", stepProgres=curve,
                pointsSetup=[[arena, files.whole(challenge.needed * k)] for arena, k in enumerate(factors, 1)])


def week(number):
    return dict(type="WeekInConstantIntervalTimeSchedulerSettings", weekInterval=WEEKS, weekNumber=number,
                startDay="monday", lenght="7.00:00:00")


def schedule(challenge):
    entry = {"challenge": challenge.name, "scheduler": f"Week{challenge.week}"}
    return entry | {"condition": challenge.condition} if challenge.condition else entry


def write_collection(name, type, children, **fields):
    files.write(f"{ROOT}/{name}", type=type, settingsNames=list(children), **fields)
    for child, child_fields in children.items():
        files.write(f"{ROOT}/{name}/{child}", **child_fields)


def write_all():
    files.write(ROOT, type="ChallengesSettingsCollection", challangesDisplay=2, updateInterval=1,
                challengeSchedules=files.Rows(map(schedule, CHALLENGES)))
    unlock = [{"type": "ArenaReachedCondition", "arena": FIRST_ARENA},
              {"type": "ChallengesEnabledRemoteConfigConditionDefinition"}]
    write_collection("Challenges", "ChallengeSettingsCollection", {c.name: definition(c) for c in CHALLENGES},
                     unlockCondition=files.Block(conditions=files.Rows({"condition": part} for part in unlock)))
    write_collection("Schedulers", "TimeSchedulerSettingsCollection", {f"Week{n}": week(n) for n in range(WEEKS)})
    write_collection("StepPointSettings", "ChallengeStepPointsSettingsCollection", {c.name: steps(c) for c in CHALLENGES})
    write_collection("PointCalculators", "ChallengePointsSettingsCollection", CALCULATORS)
