"""Spells and abilities. Every element sounds of its own stuff; what helps rises, what harms falls."""

from sounds.craft import (BAR, BELL, DISC, add, burst, drum, fading, filtered, horn, metal, noise, pluck, rough,
                          shaped, strings, sustained, together, wood)
from sounds.effects import chord, effect


def scattered(chance, seconds, number, make):
    """Many small sounds, most of them early."""
    track = []
    for _ in range(number):
        at = seconds * chance.random() ** 1.8
        add(track, make(), at, chance.uniform(0.4, 1) * (1 - 0.8 * at / seconds))
    return track


def harp(chance, tones, apart, fade=1.0, bright=0.55):
    return together(*((n * apart, 0.8, pluck(chance, tone, fade, fade, bright)) for n, tone in enumerate(tones)))


def held(chance, tones, seconds, voice, rise):
    swell = ((0, 0), (rise, 0.8), (seconds, 0))
    return together(*((0, 0.5, sustained(chance, tone, seconds, voice, swell, 2)) for tone in tones))


@effect("FireHit", room=0.25, fade=0.7)
def fire_hit(chance):
    roar = filtered(noise(chance, 0.9), "low", lambda t: 3800 / (1 + 7 * t), 0.9)
    crackle = scattered(chance, 0.7, 30, lambda: burst(chance, 0.02, 0.0004, 0.015, chance.uniform(1800, 4800), 1.0))
    return together((0, 0.7, drum(chance, 66, 0.4, 0.004, 1.2)),
                    (0, 1.0, fading(rough(chance, roar, 70, 0.7), 0.03, 1.1)), (0.05, 0.35, crackle))


@effect("IceHit", room=0.3, fade=0.7)
def ice_hit(chance):
    splinters = scattered(chance, 0.5, 18, lambda: metal(chance, chance.uniform(2100, 4600), BAR, 0.16, 0.00006))
    return together((0, 1.0, burst(chance, 0.12, 0.0005, 0.1, 3400, 0.6)), (0, 0.6, wood(chance, 260, 0.0004, 0.1)),
                    (0.01, 0.3, splinters))


@effect("StormHit", room=0.35, fade=1.0)
def storm_hit(chance):
    crack = fading(rough(chance, filtered(noise(chance, 0.3), "high", 900), 160, 1.0), 0.001, 0.35)
    thunder = fading(rough(chance, filtered(noise(chance, 1.2), "low", 420), 14, 0.8), 0.05, 1.7)
    return together((0, 0.6, crack), (0, 0.3, drum(chance, 66, 0.5, 0.002, 1.5)), (0.04, 1.8, thunder))


@effect("EarthHit", room=0.2, fade=0.6)
def earth_hit(chance):
    rumble = fading(rough(chance, filtered(noise(chance, 0.9), "low", 260), 28, 0.9), 0.01, 1.2)
    slide = fading(rough(chance, filtered(noise(chance, 0.9), "band", lambda t: 900 - 600 * t, 0.8), 90, 1.0), 0.02, 1.0)
    gravel = scattered(chance, 0.7, 30, lambda: wood(chance, chance.uniform(350, 1300), 0.0004, 0.05))
    return together((0, 0.5, drum(chance, 62, 0.5, 0.004, 0.8)), (0, 0.9, rumble), (0, 1.3, slide), (0.03, 0.5, gravel))


@effect("NatureHit", room=0.15, fade=0.4)
def nature_hit(chance):
    splash = filtered(noise(chance, 0.25), "band", lambda t: 1500 - 4000 * t, 1.6)
    hiss = fading(rough(chance, filtered(noise(chance, 0.7), "band", 4200, 0.8), 300, 0.8), 0.08, 0.9)
    bubbles = scattered(chance, 0.55, 12, lambda: drum(chance, chance.uniform(380, 820), 0.07, 0.002, -0.4, 0))
    return together((0, 1.0, fading(splash, 0.004, 0.3)), (0.03, 0.2, hiss), (0.03, 0.45, bubbles))


@effect("LightHit", room=0.35, fade=1.0)
def light_hit(chance):
    return together((0, 0.7, metal(chance, 587.3, BELL, 1.1, 0.0004)), (0, 0.5, drum(chance, 110, 0.3)),
                    (0, 0.5, held(chance, (587.3, 880.0), 0.7, horn, 0.04)))


@effect("ShadowHit", room=0.35, fade=0.9)
def shadow_hit(chance):
    breath = filtered(noise(chance, 0.8), "band", lambda t: 1300 / (1 + 6 * t), 3.0)
    return together((0, 0.5, drum(chance, 62, 0.6, 0.004, 2.0)), (0, 1.2, fading(breath, 0.01, 1.0)),
                    (0, 0.7, held(chance, (110.0, 116.5, 155.6), 0.8, strings, 0.05)))


@effect("Boon", room=0.3, fade=0.7, level=-2)
def boon(chance):
    return together((0, 1.0, harp(chance, (293.7, 440.0, 587.3, 880.0), 0.06)),
                    (0.2, 0.15, chord(chance, (1760.0,), 0, 0.7)))


@effect("Bane", room=0.3, fade=0.7, level=-2)
def bane(chance):
    return together((0, 1.0, harp(chance, (311.1, 220.0, 155.6), 0.1, 0.9, 0.35)),
                    (0.1, 0.5, held(chance, (103.8, 110.0), 0.7, strings, 0.15)))


@effect("Mend", room=0.4, fade=1.0, level=-2)
def mend(chance):
    return together((0, 0.6, held(chance, (293.7, 370.0, 440.0), 0.9, strings, 0.25)),
                    (0.05, 0.35, chord(chance, (880.0, 1174.7, 1480.0, 1760.0), 0.09, 0.9)))


@effect("Summon", room=0.3, fade=0.9)
def summon(chance):
    """Horns rise from afar until the token stands on the table."""
    rumble = shaped(rough(chance, filtered(noise(chance, 0.6), "low", 240), 30, 0.8), (0, 0), (0.45, 1), (0.6, 0))
    return together((0, 0.6, rumble), (0, 0.9, held(chance, (220.0, 293.7, 440.0), 0.95, horn, 0.45)),
                    (0.48, 0.5, drum(chance, 98, 0.4)), (0.48, 0.4, wood(chance, 250, 0.0008, 0.1)))


@effect("Ability", room=0.2, fade=0.4, level=-4)
def ability(chance):
    """A sign is struck like a coin."""
    return together((0, 0.8, wood(chance, 290, 0.0008, 0.08)), (0, 0.4, chord(chance, (880.0, 1318.5), 0.05, 0.45)))


@effect("Ward", room=0.25, fade=0.5, level=-3)
def ward(chance):
    return together((0, 0.7, metal(chance, 392.0, DISC, 0.5, 0.0005)), (0, 0.6, drum(chance, 130, 0.2)))


@effect("HighMorale", room=0.25, fade=0.7)
def high_morale(chance):
    return together((0, 0.8, held(chance, (293.7,), 0.16, horn, 0.03)), (0.14, 0.4, drum(chance, 146.8, 0.3)),
                    (0.14, 1.0, held(chance, (440.0, 587.3), 0.6, horn, 0.05)))


@effect("LowMorale", room=0.25, fade=0.7, level=-2)
def low_morale(chance):
    return together((0, 0.8, held(chance, (220.0,), 0.3, horn, 0.06)), (0.25, 0.9, held(chance, (207.7,), 0.3, horn, 0.06)),
                    (0.5, 1.0, held(chance, (146.8,), 0.6, horn, 0.08)))


@effect("GoodLuck", room=0.25, fade=0.6, level=-2)
def good_luck(chance):
    return chord(chance, (1174.7, 1480.0, 1760.0, 2349.3, 2960.0), 0.04, 0.55)


@effect("BadLuck", room=0.2, fade=0.5, level=-2)
def bad_luck(chance):
    return together((0, 1.0, harp(chance, (466.2, 329.6), 0.11, 0.5, 0.8)), (0.22, 0.6, wood(chance, 150, 0.002, 0.12)))
