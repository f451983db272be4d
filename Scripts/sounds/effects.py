"""The short sounds: objects on a commander's table, and the fights that are fought on it."""

from sounds.craft import (BAR, BELL, DISC, add, burst, drum, fading, filtered, horn, metal, noise, pluck, ring,
                          rough, shaped, strings, sustained, together, wood)

EFFECTS = {}


def effect(name, variants=1, room=0.12, fade=0.3, level=0.0):
    """Enters a sound: how much of the room is heard, for how long, and its loudness in dB beside the others."""
    def enter(make):
        for number in range(1, variants + 1):
            EFFECTS[name + (str(number) if variants > 1 else "")] = (make, room, fade, level)
        return make
    return enter


def chord(chance, tones, apart, fade, contact=0.0005):
    """Small bells one after another."""
    track = []
    for n, tone in enumerate(tones):
        bell = metal(chance, tone, (1, 2, 3.01, 4.17, 5.43), fade, contact, 1.3)
        add(track, bell, n * apart, 0.8 + 0.2 * n / len(tones))
    return track


# The table


@effect("Tap", room=0.08, fade=0.2)
def tap(chance):
    return together((0, 1.0, wood(chance, 330, 0.0012, 0.07)), (0, 0.25, wood(chance, 900, 0.0003, 0.03)),
                    (0.001, 0.05, metal(chance, 3100, DISC, 0.06)))


@effect("Toggle", room=0.08, fade=0.2)
def toggle(chance):
    return together((0, 0.45, wood(chance, 620, 0.0004, 0.035)), (0, 0.08, metal(chance, 2500, DISC, 0.04)),
                    (0.055, 1.0, wood(chance, 430, 0.0006, 0.06)), (0.055, 0.1, metal(chance, 2100, DISC, 0.07)))


@effect("PopupOpen", room=0.15)
def popup_open(chance):
    leather = filtered(noise(chance, 0.3), "band", lambda t: 450 + 5500 * t, 0.8)
    leather = shaped(rough(chance, leather, 240, 0.6), (0, 0), (0.13, 1), (0.28, 0))
    return together((0, 0.55, leather), (0.15, 0.9, wood(chance, 170, 0.004, 0.16)),
                    (0.16, 0.06, metal(chance, 1175, (1, 2.0, 3.01), 0.5, 0.0008)))


@effect("PopupClose", room=0.15)
def popup_close(chance):
    leather = filtered(noise(chance, 0.2), "band", lambda t: 1700 - 6000 * t, 0.8)
    leather = shaped(rough(chance, leather, 240, 0.6), (0, 0), (0.04, 1), (0.18, 0))
    return together((0, 0.45, leather), (0.1, 1.0, wood(chance, 140, 0.004, 0.13)))


@effect("CardSlide", 3, room=0.06)
def card_slide(chance):
    length = chance.uniform(0.16, 0.22)
    paper = filtered(noise(chance, length), "band", lambda t: 2300 + 2400 * t / length, 0.6)
    paper = shaped(rough(chance, paper, 700, 0.85), (0, 0), (0.025, 1), (0.6 * length, 0.6), (length, 0))
    return together((0, 1.0, paper), (length - 0.03, 0.25, wood(chance, 420, 0.0015, 0.04)))


@effect("CardFlip", 2, room=0.08)
def card_flip(chance):
    lift = filtered(noise(chance, 0.11), "band", lambda t: 1500 + 26000 * t, 0.7)
    lift = shaped(rough(chance, lift, 500, 0.7), (0, 0), (0.08, 0.6), (0.11, 0))
    slap = together((0, 1.0, burst(chance, 0.08, 0.0008, 0.07, 3200, 0.5)), (0, 0.35, wood(chance, 360, 0.0012, 0.06)))
    return together((0, 0.6, lift), (0.1, 1.0, slap))


def gold(chance, pitch):
    """A coin that falls on another and settles."""
    return together((0, 1.0, metal(chance, pitch, DISC, 0.32, 0.00006, 0.35)),
                    (0.047, 0.4, metal(chance, pitch * 1.13, DISC, 0.22, 0.00006, 0.35)),
                    (0.083, 0.2, metal(chance, pitch, DISC, 0.2, 0.00006, 0.35)),
                    (0, 0.12, burst(chance, 0.02, 0.0003, 0.012, 5200, 0.6)))


@effect("Coin", 3, room=0.08)
def coin(chance):
    return gold(chance, chance.choice((2790, 2960, 3140)) * chance.uniform(0.98, 1.02))


@effect("Coins", room=0.1)
def coins(chance):
    rustle = filtered(rough(chance, noise(chance, 0.5), 90, 0.9), "band", 4200, 0.5)
    track = shaped(rustle, (0, 0), (0.05, 0.1), (0.5, 0))
    at = 0.0
    for n in range(20):
        add(track, gold(chance, chance.uniform(2300, 3900)), at, chance.uniform(0.4, 1.0) * 0.89 ** n)
        at += chance.uniform(0.012, 0.05) * (1 + n / 12)
    return add(track, wood(chance, 150, 0.004, 0.12), 0, 0.8)


def box(chance, strength=1.0):
    """A knock from inside a chest: hollow, with its iron fittings."""
    return together((0, 0.8 * strength, wood(chance, 152, 0.001, 0.15)),
                    (0, 0.8 * strength, wood(chance, 370, 0.0005, 0.07)),
                    (0.006, 0.2 * strength, metal(chance, 1250, DISC, 0.09, 0.0002)),
                    (0.028, 0.15 * strength, metal(chance, 1620, DISC, 0.08, 0.0002)))


@effect("ChestShake", 2, room=0.15)
def chest_shake(chance):
    track = []
    for at, strength in ((0, 0.8), (0.085, 0.55), (0.17, 1.0), (0.265, 0.45)):
        add(track, box(chance, strength), at + chance.uniform(0, 0.012))
    return add(track, gold(chance, 2500), 0.19, 0.07)


@effect("ChestOpen", room=0.2, fade=0.7)
def chest_open(chance):
    lock = together((0, 0.5, metal(chance, 980, DISC, 0.12, 0.0002)), (0, 0.7, wood(chance, 390, 0.0005, 0.06)),
                    (0.06, 0.4, metal(chance, 1480, DISC, 0.1, 0.0002)))
    # A hinge sticks and slips: a row of small pulls that comes faster while the lid rises.
    hinge, at = [0.0], 0.0
    while at < 0.42:
        tones = ((410, 1.0), (730, 0.8), (1260, 0.5), (2050, 0.25))
        add(hinge, ring([(tone * (1 + 0.5 * at), gain, 0.03) for tone, gain in tones]), at,
            chance.uniform(0.5, 1.0) * min(1, 8 * at + 0.2))
        at += chance.uniform(0.9, 1.1) / (38 + 130 * at)
    glow = chord(chance, (587.3, 740.0, 880.0, 1174.7, 1480.0, 1760.0), 0.055, 1.5, 0.001)
    light = filtered(noise(chance, 1.1), "band", lambda t: 2500 + 3500 * t, 1.2)
    return together((0, 1.0, lock), (0.12, 0.16, hinge), (0.54, 1.1, box(chance)), (0.56, 0.28, glow),
                    (0.5, 0.09, shaped(light, (0, 0), (0.25, 1), (1.1, 0))))


@effect("LevelUp", room=0.25, fade=0.9)
def level_up(chance):
    track = []
    for n, tone in enumerate((293.7, 440.0, 587.3, 740.0, 880.0, 1174.7)):
        add(track, pluck(chance, tone, 1.5, 1.6, 0.6), n * 0.075, 0.8)
    brass = together(*((0, 0.5, sustained(chance, tone, 1.0, horn, ((0, 0), (0.08, 0.8), (0.3, 0.6), (1.0, 0)), 2))
                       for tone in (293.7, 440.0, 587.3)))
    return together((0, 1.0, track), (0.45, 0.4, brass),
                    (0.45, 0.3, chord(chance, (1174.7, 1480.0, 1760.0, 2349.3), 0.05, 1.2)),
                    (0.45, 0.5, drum(chance, 98, 0.4)))


@effect("TurnStart", room=0.2, fade=0.5)
def turn_start(chance):
    return together((0, 0.8, drum(chance, 146.8, 0.3, 0.0015, 0.25, 0.35)),
                    (0.01, 0.3, metal(chance, 587.3, (1, 2.0, 3.01, 4.17), 0.8, 0.0005, 0.8)),
                    (0.09, 0.26, metal(chance, 880.0, (1, 2.0, 3.01), 0.8, 0.0005, 0.8)))


@effect("Denied", room=0.08)
def denied(chance):
    return together((0, 0.8, wood(chance, 311, 0.0012, 0.08)), (0.105, 1.0, wood(chance, 233, 0.0012, 0.1)))


# The fight


def blow(chance, pitch, strength=1.0):
    """The dull part of every hit."""
    return together((0, strength, drum(chance, pitch, 0.2, 0.003, 0.9, 0.0)),
                    (0, 0.7 * strength, burst(chance, 0.12, 0.001, 0.09, 700, 0.5)))


def swing(chance, seconds, low, high):
    """Air cut by something that comes nearer."""
    air = filtered(noise(chance, seconds), "band", lambda t: low + (high - low) * (t / seconds) ** 2, 1.1)
    return shaped(air, (0, 0), (0.8 * seconds, 1), (seconds, 0))


@effect("Swing", 3, room=0.05)
def swing_of_a_weapon(chance):
    return swing(chance, chance.uniform(0.16, 0.2), 500, chance.uniform(2300, 3000))


@effect("SwordHit", 3, room=0.15, fade=0.4)
def sword_hit(chance):
    blade = chance.uniform(560, 700)
    scrape = shaped(filtered(noise(chance, 0.16), "band", lambda t: 3400 + 14000 * t, 3), (0, 1), (0.16, 0))
    return together((0, 0.6, blow(chance, 125)), (0, 0.7, metal(chance, blade, BAR, 0.5, 0.00008, 0.1)),
                    (0.003, 0.5, metal(chance, blade * 2.9, DISC, 0.3, 0.00005, 0.2)),
                    (0, 0.6, burst(chance, 0.12, 0.0005, 0.07, 4600, 0.5)), (0.015, 0.2, scrape))


@effect("BluntHit", 3, room=0.15)
def blunt_hit(chance):
    return together((0, 0.9, blow(chance, chance.uniform(92, 108), 1.2)),
                    (0, 1.0, wood(chance, chance.uniform(250, 310), 0.0006, 0.1)),
                    (0.013, 0.6, rough(chance, burst(chance, 0.14, 0.002, 0.12, 1700, 0.6), 300, 0.9)))


@effect("ArrowShot", 2, room=0.08)
def arrow_shot(chance):
    air = filtered(noise(chance, 0.32), "band", lambda t: 3800 - 8000 * t, 1.6)
    return together((0, 0.9, pluck(chance, chance.uniform(128, 146), 0.3, 0.22, 0.5, 0.45)),
                    (0, 0.5, wood(chance, 480, 0.0005, 0.05)),
                    (0.012, 0.5, shaped(air, (0, 0), (0.03, 1), (0.12, 0.4), (0.32, 0))))


@effect("ArrowHit", 2, room=0.1)
def arrow_hit(chance):
    # The shaft goes on trembling in the wood.
    tones = ((182, 1.0), (211, 0.9), (540, 0.35), (577, 0.3))
    shaft = ring([(tone * chance.uniform(0.97, 1.03), gain, 0.3) for tone, gain in tones], 0.0008)
    return together((0, 1.0, wood(chance, chance.uniform(270, 330), 0.0004, 0.08)), (0, 0.4, blow(chance, 130, 0.8)),
                    (0, 0.7, burst(chance, 0.05, 0.0005, 0.04, 2400, 0.5)), (0.005, 0.4, shaft))


def sparks(chance, seconds, amount, low, high, fade=0.25):
    """Small glass tones of one scale, scattered."""
    track, scale = [], (1.0, 1.125, 1.25, 1.5, 1.667)
    for _ in range(amount):
        tone = low * chance.choice(scale) * 2 ** chance.randrange(0, max(int((high / low) ** 0.5), 1) + 1)
        add(track, ring([(tone, 1, fade), (tone * 1.004, 0.7, fade), (tone * 2.76, 0.2, fade / 2)], 0.0004),
            seconds * chance.random(), chance.uniform(0.2, 1.0))
    return track


@effect("SpellCast", room=0.3, fade=0.8)
def spell_cast(chance):
    wind = filtered(noise(chance, 0.95), "band", lambda t: 350 + 3400 * t * t, 2.2)
    hum = together(*((0, 0.5, sustained(chance, tone, 0.95, strings, ((0, 0), (0.6, 0.9), (0.95, 0)), 2, 0.012))
                     for tone in (146.8, 220.0, 293.7)))
    rise = together(*((0.09 * n, 0.5 + 0.1 * n, sparks(chance, 0.12, 5, 587.3 * 2 ** (n / 5), 2400)) for n in range(7)))
    return together((0, 0.8, shaped(wind, (0, 0), (0.65, 1), (0.95, 0))), (0, 0.7, hum), (0.05, 0.13, rise))


@effect("SpellHit", room=0.3, fade=0.8)
def spell_hit(chance):
    flame = filtered(noise(chance, 0.8), "low", lambda t: 5200 / (1 + 14 * t), 0.9)
    return together((0, 0.5, drum(chance, 66, 0.5, 0.003, 1.6, 0.3)),
                    (0, 0.9, fading(rough(chance, flame, 120, 0.5), 0.004, 0.7)),
                    (0.02, 0.14, sparks(chance, 0.45, 26, 1174.7, 4700, 0.35)))


@effect("Step", 4, room=0.03)
def step(chance):
    """A boot in grass: the heel, then blades that bend."""
    grass = filtered(noise(chance, 0.13), "band", chance.uniform(1900, 2700), 0.7)
    grass = shaped(rough(chance, grass, 420, 0.95), (0, 0), (0.015, 0.8), (0.04, 0.3), (0.07, 0.7), (0.13, 0))
    return together((0, 0.7, blow(chance, chance.uniform(84, 100), 0.5)), (0.004, 0.8, grass))


@effect("Flap", 3, room=0.05)
def flap(chance):
    """One beat of wings: air pushed down, then feathers."""
    length = chance.uniform(0.2, 0.25)
    push = filtered(noise(chance, length), "low", lambda t: 900 - 2200 * t, 0.9)
    feathers = rough(chance, filtered(noise(chance, length), "band", 2600, 0.6), 260, 0.9)
    return together((0, 1.5, shaped(push, (0, 0), (0.06, 1), (length, 0))),
                    (0.02, 0.22, shaped(feathers, (0, 0), (0.05, 1), (length, 0))))


@effect("Death", 2, room=0.2, fade=0.5)
def death(chance):
    """A token tips over, clatters and lies still."""
    track = together((0, 0.7, blow(chance, 95, 1.2)), (0, 0.3, metal(chance, 420, BAR, 0.35, 0.0004)))
    at, gap, strength = 0.16, 0.13, 1.0
    while strength > 0.08:
        knock = together((0, 1, wood(chance, chance.uniform(230, 270), 0.0008, 0.09)),
                         (0, 0.1, metal(chance, 1350, DISC, 0.12, 0.0002)))
        add(track, knock, at, strength)
        at, gap, strength = at + gap, gap * 0.72, strength * 0.66
    fall = sustained(chance, 98, 0.8, strings, ((0, 0), (0.08, 0.6), (0.8, 0)), 2)
    return add(track, fall, 0.02, 0.5)


@effect("Guard", room=0.12, fade=0.3)
def guard(chance):
    """A shield is set on the ground: its board, its iron rim."""
    return together((0, 0.25, wood(chance, 420, 0.0008, 0.05)), (0.07, 1.0, wood(chance, 215, 0.0009, 0.15)),
                    (0.07, 0.3, metal(chance, 640, DISC, 0.22, 0.0003)), (0.07, 0.3, drum(chance, 120, 0.15)))


@effect("Wait", room=0.12, fade=0.3)
def wait(chance):
    """A sandglass is turned, and its sand begins to run."""
    sand = rough(chance, filtered(noise(chance, 0.6), "band", 4200, 1.2), 320, 0.9)
    return together((0, 0.5, wood(chance, 560, 0.0004, 0.04)), (0.09, 0.8, wood(chance, 470, 0.0005, 0.06)),
                    (0.09, 0.1, chord(chance, (1760.0,), 0, 0.3)),
                    (0.1, 0.35, shaped(sand, (0, 0), (0.06, 1), (0.25, 0.5), (0.6, 0))))


# The end


def cymbal(chance, seconds, swell):
    """Rises to its blow and rings out."""
    plate = filtered(noise(chance, seconds), "high", 3800, 0.5)
    tones = metal(chance, 610, tuple(1 + 0.83 * n + 0.07 * (n * n % 5) for n in range(18)), seconds, 0.00005, 0.02)
    track = fading(plate, 0.004, 0.9 * seconds)
    add(track, tones, 0, 0.05)
    if swell:
        before = shaped(filtered(noise(chance, swell), "high", 3200, 0.5), (0, 0), (0.6 * swell, 0.15), (swell, 0.8))
        return together((0, 1, before), (swell, 1, track))
    return track


def brass(chance, tones, seconds, strength=0.9):
    swell = ((0, 0), (0.05, strength), (0.16, 0.75 * strength), (seconds - 0.12, 0.8 * strength), (seconds, 0))
    return together(*((chance.uniform(0, 0.012), 0.5, sustained(chance, tone, seconds, horn, swell, 3))
                      for tone in tones))


@effect("Victory", room=0.3, fade=1.4, level=1.0)
def victory(chance):
    """Horns: a call on one note, the fifth, and the full chord of D."""
    d, f, a = 293.7, 370.0, 440.0
    track = together((0.0, 0.8, brass(chance, (d / 2, d), 0.2)), (0.22, 0.7, brass(chance, (d / 2, d), 0.12)),
                     (0.36, 0.8, brass(chance, (d / 2, d, f), 0.2)), (0.58, 0.9, brass(chance, (a / 2, d, a), 0.48)),
                     (1.1, 0.75, brass(chance, (392.0 / 2, 392.0 * 0.75, 493.9), 0.26)),
                     (1.38, 1.0, brass(chance, (d / 4, d / 2, a / 2, d, f, a, 2 * d), 1.9, 1.0)))
    for at, strength in ((0, 0.8), (0.36, 0.7), (0.58, 0.9), (1.1, 0.6), (1.24, 0.7), (1.38, 1.3)):
        add(track, drum(chance, 73.4, 0.8, 0.004, 0.2), at, strength)
    add(track, cymbal(chance, 1.8, 0.6), 0.78, 0.16)
    return add(track, chord(chance, (1174.7, 1480.0, 1760.0, 2349.3), 0.06, 1.6), 1.42, 0.16)


@effect("Defeat", room=0.35, fade=1.6, level=-1.0)
def defeat(chance):
    """Low strings sink to D minor over a slow, covered drum."""
    def low(tones, seconds):
        swell = ((0, 0), (0.18, 0.7), (0.6 * seconds, 0.6), (seconds, 0))
        return together(*((0, 0.5, sustained(chance, tone, seconds, strings, swell, 3, 0.006)) for tone in tones))
    track = together((0.0, 0.9, low((110.0, 220.0, 349.2), 0.95)), (0.8, 0.85, low((98.0, 196.0, 329.6), 0.95)),
                     (1.6, 0.85, low((87.3, 174.6, 293.7), 0.95)), (2.4, 1.0, low((73.4, 146.8, 220.0, 174.6), 2.2)))
    for at, strength in ((0, 0.7), (0.8, 0.5), (1.6, 0.6), (2.4, 1.0), (2.72, 0.45)):
        add(track, drum(chance, 62, 0.7, 0.008, 0.15, 0.05), at, strength)
    return add(track, metal(chance, 146.8, BELL, 2.2, 0.002, 0.4), 2.4, 0.12)
