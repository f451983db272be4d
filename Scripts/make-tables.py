#!/usr/bin/env python3
"""Writes the settings that follow from a formula: the levels of units, heroes with their abilities, what upgrades take,
what each arena unlocks, what chests and special offers hold, what generated maps ask and give, the timed events
and the challenges.
Their sources are the short tables in Scripts/tables.

    Scripts/make-tables.py [--check]

With --check nothing is written, and it fails when a file is not what it would write."""

import sys

sys.dont_write_bytecode = True

from tables import challenges, chests, events, files, heroes, maps, offers, shop, spells, units

ARENAS = range(1, 13)


def write_unlocks():
    rows = [files.Block(rank=arena, unitCards=units.of_arena(arena), spellCards=spells.of_arena(arena),
                        heroCards=heroes.of_arena(arena)) for arena in ARENAS]
    files.write("Arena/CardUnlocking", tables=["units", "spells", "heroes"],
                type="CardUnlocking", rankUnlockCards=files.Rows(rows))


def main():
    units.write_all()
    spells.write_all()
    heroes.write_all()
    write_unlocks()
    chests.write_all()
    shop.write_all()
    offers.write_all()
    maps.write_all()
    events.write_all()
    challenges.write_all()
    return files.finish(check_only="--check" in sys.argv)


if __name__ == "__main__":
    sys.exit(main())
