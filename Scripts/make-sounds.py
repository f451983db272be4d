#!/usr/bin/env python3
"""Makes the game's sounds anew, all of them or those named, into Content/Sounds.

    Scripts/make-sounds.py [--check] [NAME ...]

Every sound is computed: the same script gives the same sounds. Needs `oggenc` (Debian: vorbis-tools). With --check
nothing is written, and the table of lengths and levels is all there is."""

import array
import io
import math
import multiprocessing
import pathlib
import random
import shutil
import subprocess
import sys
import wave

from sounds import magic  # noqa: F401 (enters its effects)
from sounds.craft import RATE, add, count, filtered, loudness, room
from sounds.effects import EFFECTS
from sounds.music import MUSIC

FOLDER = pathlib.Path(__file__).resolve().parent.parent / "Content" / "Sounds"
EFFECT_LEVEL, MUSIC_LEVEL = -23.0, -30.0  # dB, as loudness() weighs it: the loudest moment, and the whole piece
HIGHEST = 0.89


def trimmed(signal):
    """Without the silence at the end, and without a click where it is cut."""
    loud = max(map(abs, signal))
    end = max(i for i, value in enumerate(signal) if abs(value) > 0.0015 * loud) + 1
    signal = signal[:end]
    tail = min(count(0.02), end)
    for i in range(tail):
        signal[-1 - i] *= i / tail
    return signal


def make(name):
    chance = random.Random(name)
    if name in MUSIC:
        sides = MUSIC[name](chance)
        level = loudness([(a + b) / 2 for a, b in zip(*sides)], len(sides[0]) / RATE)
        goal, quality = MUSIC_LEVEL, 3
    else:
        recipe, share, fade, extra = EFFECTS[name]
        dry = recipe(chance)
        heard = add(room(dry, fade), dry, 0, 1 / share)
        sides = [trimmed(filtered(filtered(heard, "low", 9500, 0.6), "high", 35))]
        level = loudness(sides[0])
        goal, quality = EFFECT_LEVEL + extra, 4
    peak = max(max(map(abs, side)) for side in sides)
    gain = min(10 ** ((goal - level) / 20), HIGHEST / peak)
    samples = array.array("h", (round(32767 * gain * value) for together in zip(*sides) for value in together))
    report = (f"{name:12} {len(sides[0]) / RATE:6.2f} s   peak {20 * math.log10(peak * gain):6.1f} dB   "
              f"loudness {level + 20 * math.log10(gain):6.1f} dB")
    return name, report, len(sides), quality, samples


def write(name, channels, quality, samples, folder):
    recording = io.BytesIO()
    with wave.open(recording, "wb") as file:
        file.setnchannels(channels)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(samples.tobytes())
    encode = ["oggenc", "--quiet", "--quality", str(quality), "--serial", "1", "-", "--output", folder / (name + ".ogg")]
    subprocess.run(encode, input=recording.getvalue(), check=True)


def main():
    names = [name for name in sys.argv[1:] if name != "--check"]
    known = [*MUSIC, *EFFECTS]
    unknown = set(names) - set(known)
    if unknown:
        sys.exit("There is no sound " + ", ".join(sorted(unknown)) + ". There are: " + ", ".join(known))
    writes = "--check" not in sys.argv
    if writes and not shutil.which("oggenc"):
        sys.exit("oggenc is missing: apt-get install vorbis-tools")
    with multiprocessing.Pool() as pool:
        for name, report, channels, quality, samples in pool.imap(make, names or known):
            print(report, flush=True)
            if writes:
                write(name, channels, quality, samples, FOLDER)


if __name__ == "__main__":
    main()
