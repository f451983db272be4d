"""The music: loops without a seam, of one tempo, so that one can take over from the other in the middle."""

from sounds.craft import count, drum, filtered, horn, pluck, room, strings, sustained, wood

BAR = 2.5  # seconds
BARS = 24  # of a strain
STEPS = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}


def pitch(name):
    """Of "D4", "Bb3" or "C#5"."""
    half = STEPS[name[0]] + name.count("#") - name.count("b") + 12 * (int(name[-1]) - 4)
    return 440 * 2 ** (half / 12)


def higher(name, octaves=1):
    return name[:-1] + str(int(name[-1]) + octaves)


def notes(text, unit):
    """Reads "A4:3 -:1 D5:2", lengths in units of so many seconds, as (begin, length, name)."""
    at = 0.0
    for word in text.split():
        name, length = word.split(":")
        if name != "-":
            yield at, float(length) * unit, name
        at += float(length) * unit


def on_line(points, at):
    """The height at some bar of a line of (bar, height)."""
    for (begin, low), (end, high) in zip(points, points[1:]):
        if at < end:
            return low + (high - low) * (at - begin) / (end - begin)
    return points[-1][1]


class Loop:
    """A round of tape: what rings on at its end is heard at its beginning."""

    def __init__(self, chance, strains=1):
        self.chance = chance
        self.size = count(BAR * BARS * strains)
        self.left, self.right, self.hall = ([0.0] * self.size for _ in range(3))
        self.played = {}

    def place(self, signal, at, gain=1.0, side=0.0, far=0.25):
        """`side` is -1 for left to 1 for right; `far` tells how much of it the room gets."""
        start = count(at + self.chance.uniform(0, 0.008)) % self.size
        left, right, hall = gain * (0.5 - 0.5 * side) ** 0.5, gain * (0.5 + 0.5 * side) ** 0.5, gain * far
        for i, value in enumerate(signal, start):
            i %= self.size
            self.left[i] += value * left
            self.right[i] += value * right
            self.hall[i] += value * hall

    def take(self, make, *how):
        """A note is played afresh three times and then heard again: nobody notices, and it saves minutes."""
        key = (make, how, self.chance.randrange(3))
        if key not in self.played:
            self.played[key] = make(self.chance, *how)
        return self.played[key]

    def sides(self, fade):
        lead = count(fade)
        ears = []
        for dry, spread in ((self.left, 0), (self.right, 37)):
            wet = room(self.hall[-lead:] + self.hall, fade, spread)[lead:]
            heard = [a + b for a, b in zip(dry, wet)]
            ears.append(filtered(filtered(heard[-4000:] + heard, "low", 9500, 0.6), "high", 35)[4000:])
        return ears


def lute(chance, name, bright):
    note = pluck(chance, pitch(name), 3.2, 5.0, bright)
    for tone, gain in ((118, 0.5), (235, 0.45), (410, 0.25)):
        note = [a + gain * b for a, b in zip(note, filtered(note, "band", tone, 3))]
    return filtered(note, "low", 3800 + 2500 * bright, 0.6)


def viol(chance, name, seconds, attack, strength, players=2):
    swell = ((0, 0), (attack, strength), (max(seconds - 0.1, attack + 0.01), 0.8 * strength), (seconds + 0.35, 0))
    return sustained(chance, pitch(name), seconds + 0.35, strings, swell, players, 0.005)


def horns(chance, name, seconds, strength):
    swell = ((0, 0), (0.12, 0.8 * strength), (0.6 * seconds, strength), (seconds + 0.1, 0))
    return sustained(chance, pitch(name), seconds + 0.1, horn, swell, 3, 0.003)


CHORDS = {
    "Dm": ("D3", "A3", "D4", "F4"), "Am": ("A2", "E3", "A3", "C4"), "C": ("C3", "G3", "C4", "E4"),
    "G": ("G2", "D3", "G3", "B3"), "F": ("F2", "C3", "F3", "A3"), "C/E": ("E3", "G3", "C4", "E4"),
}


def damped(note, seconds):
    """A finger ends it, or it would ring into the next harmony."""
    end, tail = count(seconds), count(0.35)
    note = note[:end + tail]
    for i in range(end, len(note)):
        note[i] *= 1 - (i - end) / tail
    return note


class Strain:
    """A part of a piece: its harmonies, a bar each, and how strongly it is played, as a line of (bar, strength)."""

    def __init__(self, loop, number, ways, swell):
        self.loop, self.begin, self.ways, self.swell = loop, number * BARS * BAR, ways.split(), swell

    def strength(self, at):
        return on_line(self.swell, at / BAR)

    def lute(self, tune):
        for at, length, name in notes(tune, BAR / 6):
            strength = self.strength(at)
            note = self.loop.take(lute, name, round(0.2 + 0.25 * strength, 1))
            self.loop.place(damped(note, length), self.begin + at,
                            strength * self.loop.chance.uniform(0.85, 1.0) * (1 + 0.05 * length), 0.15)

    def viol(self, tune, bars, gain, side):
        """From so many bars on."""
        for at, length, name in notes(tune, BAR / 6):
            at += bars * BAR
            note = viol(self.loop.chance, name, length, 0.16, 0.6 * self.strength(at), 1)
            self.loop.place(note, self.begin + at, gain, side, 0.6)

    def accompany(self, figure):
        """The lute breaks the chords: each eighth of a bar has the number of a tone, or a dot."""
        chance = self.loop.chance
        for bar, way in enumerate(self.ways):
            for step, tone in enumerate(figure):
                at = bar * BAR + step * BAR / 6
                if tone != "." and (step in (0, 3) or chance.random() < 0.8):
                    note = self.loop.take(lute, CHORDS[way][int(tone)], 0.25)
                    self.loop.place(damped(note, (bar + 1) * BAR - at), self.begin + at,
                                    self.strength(at) * chance.uniform(0.38, 0.48) * (1.5 if step == 0 else 1), -0.2)

    def carpet(self):
        """Viols hold the middle of the chords, and one the bass."""
        for bar, way in enumerate(self.ways):
            low, left, right, _ = CHORDS[way]
            for tone, side in ((low[0] + "2", 0), (left, -0.6), (right, 0.6)):
                self.loop.place(self.loop.take(viol, tone, BAR + 0.35, 0.7, 0.35), self.begin + bar * BAR,
                                0.42 * self.strength((bar + 0.5) * BAR), side, 0.6)


def calm(chance):
    """By candle light, in the old mode of D: a lute over viols; a song of the viols; a dance that grows until horns join
    in, and dies away into the beginning."""
    loop = Loop(chance, 3)

    evening = Strain(loop, 0, "Dm Am C G Dm F C Dm  Dm Am C G F C Am Dm  F C G Dm F Am G Am",
                     ((0, 0.8), (7, 0.95), (8, 0.8), (15, 0.95), (16, 0.9), (20, 1.15), (24, 0.75)))
    evening.lute("""A4:3 D5:3  C5:2 B4:1 A4:3  G4:2 F4:1 E4:3  G4:2 A4:1 B4:3
                    A4:3 F4:3  F4:2 G4:1 A4:3  G4:2 F4:1 E4:3  D4:6
                    A4:3 D5:2 E5:1  C5:2 B4:1 A4:3  G4:2 F4:1 E4:3  G4:2 A4:1 B4:3
                    C5:3 A4:3  G4:2 A4:1 G4:3  E4:2 F4:1 E4:2 C4:1  D4:6
                    F5:3 E5:2 D5:1  E5:3 C5:3  D5:2 C5:1 B4:3  A4:6
                    C5:3 A4:2 C5:1  C5:2 B4:1 A4:3  G4:2 A4:1 B4:3  A4:6""")
    evening.viol("""F4:3 E4:2 D4:1  E4:3 C4:3  D4:2 C4:1 B3:3  A3:6
                    C4:3 A3:2 C4:1  C4:2 B3:1 A3:3  G3:2 A3:1 B3:3  A3:6""", 16, 0.5, -0.35)
    evening.accompany("012321")
    evening.carpet()

    song = Strain(loop, 1, "F C Dm Am F C G Am  Dm C/E F G Am F C G  Am F C G Dm F C Am",
                  ((0, 0.7), (6, 0.9), (8, 0.75), (13, 1.25), (16, 1.05), (20, 0.8), (24, 0.65)))
    song.viol("""A4:4 G4:1 F4:1  G4:3 E4:3  F4:3 A4:2 G4:1  E4:6
                 A4:4 B4:1 C5:1  E5:2 D5:1 C5:3  D5:3 B4:3  C5:2 B4:1 A4:3
                 F4:3 A4:3  G4:3 C5:3  A4:3 C5:3  B4:3 D5:3
                 C5:3 E5:3  F5:4 E5:1 D5:1  E5:3 C5:3  D5:2 C5:1 B4:3""", 0, 0.75, 0.1)
    song.lute("""-:96  C5:3 A4:3  A4:2 G4:1 F4:3  G4:3 E4:3  G4:2 A4:1 B4:3
                 D5:2 C5:1 D5:3  C5:2 A4:1 F4:3  G4:2 F4:1 E4:3  C4:2 D4:1 E4:3""")
    song.accompany("0.23.1")
    song.carpet()

    dance = Strain(loop, 2, "Dm Am F C G Dm G Am  F C Dm Am F G Am C  G F C Dm Am F G Am",
                   ((0, 0.7), (8, 0.8), (12, 0.95), (15, 1.35), (18, 0.95), (24, 0.65)))
    dance.lute("""D4:1.5 E4:.5 F4:1 A4:3  C5:1.5 B4:.5 A4:1 E4:3  F4:1.5 G4:.5 A4:1 C5:3  E5:1.5 D5:.5 C5:1 G4:3
                  B4:1.5 C5:.5 D5:1 B4:3  D5:1.5 C5:.5 A4:1 F4:3  G4:1.5 A4:.5 B4:1 D5:3  C5:2 B4:1 A4:3
                  A4:1.5 B4:.5 C5:1 F5:3  E5:1.5 D5:.5 C5:1 G4:3  A4:1.5 B4:.5 C5:1 D5:3  E5:1.5 D5:.5 C5:1 A4:3
                  A4:1.5 B4:.5 C5:1 F5:3  B4:1.5 C5:.5 D5:1 G5:3  C5:1.5 D5:.5 E5:1 A5:3  G5:2 E5:1 C5:3
                  D5:2 B4:1 G4:3  C5:2 A4:1 F4:3  G4:2 F4:1 E4:3  F4:1.5 G4:.5 A4:1 D5:3
                  C5:1.5 B4:.5 A4:1 E4:3  F4:3 A4:3  G4:2 F4:1 D4:3  E4:4 F4:1 G4:1""")
    dance.viol("""C4:3 A3:3  C4:3 E4:3  F4:6  C4:3 E4:3  F4:3 A4:3  G4:3 B4:3  A4:3 C5:3  E5:3 G4:3
                  B4:3 D4:3  A4:3 C4:3  E4:3 C4:3""", 8, 0.5, -0.35)
    for bar, tones in ((12, "F3 A3"), (13, "G3 B3"), (14, "A3 C4"), (15, "C4 E4")):
        for tone, side in zip(tones.split(), (0.4, -0.4)):
            loop.place(horns(chance, tone, BAR, 0.5), dance.begin + bar * BAR, 0.2, side, 0.8)
    dance.accompany("0.12.1")
    dance.carpet()
    return loop.sides(1.6)


def deep(chance):
    return drum(chance, 61, 1.0, 0.003, 0.5, 0.25)


def middle(chance):
    return drum(chance, 104, 0.5, 0.0015, 0.4, 0.4)


def rim(chance):
    return wood(chance, 520, 0.0004, 0.06)


def battle(chance):
    """Drums, a figure of low strings that never rests, and horns that call across the field."""
    loop, sixteenth = Loop(chance), BAR / 16
    roots = "D D Bb Bb G G A A  D D Bb Bb G G A A  D D Eb Eb  D Bb G A".split()
    figure = (0, 0, 7, 0, 3, 0, 2, 0)
    names = ("C", "C#", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B")
    for bar, root in enumerate(roots):
        rests, full = 16 <= bar < 20, 8 <= bar < 16 or bar >= 20
        base = names.index(root) + (12 if root in ("D", "Eb") else 0)
        for step, above in enumerate(figure):
            if root in ("Bb", "Eb", "A") and above == 3:
                above = 4
            half = base + above + 24
            name = names[half % 12] + str(half // 12)
            accent = 1.0 if step in (0, 3, 6) else 0.62
            at = bar * BAR + 2 * step * sixteenth
            # Small speakers have no bass: where neither lute nor horns play, the highest viols do.
            for octaves, gain, side in ((0, 0.4 if rests else 0.5, -0.35), (1, 0 if rests else 0.3, 0.4),
                                        (2, 0 if full else 0.4 if rests else 0.6, 0.1)):
                if gain:
                    loop.place(loop.take(viol, higher(name, octaves), 0.1, 0.015, 0.9), at, gain * accent, side, 0.3)
            if full and accent == 1.0:
                loop.place(loop.take(lute, name, 0.8), at, 0.45, 0.35)
        beats = {deep: "X.....x...X....." if rests else "X.....X...x.X...", middle: "" if rests else "....x..x....x.xx",
                 rim: "..x...x...x...x." if full else ""}
        if bar % 8 == 7 or bar == 19:
            beats[middle] = "....x.x.xxxxXXXX"
        for skin, line in beats.items():
            for step, sign in enumerate(line):
                if sign != ".":
                    loop.place(loop.take(skin), bar * BAR + step * sixteenth,
                               {deep: 0.5, middle: 0.4, rim: 0.14}[skin] * (1 if sign == "X" else 0.65),
                               {deep: 0, middle: 0.25, rim: -0.4}[skin], 0.35)
    call = """-:32  D4:4 F4:3 E4:1 D4:4 Bb3:4 G4:4 F4:2 D4:2 E4:4 C#4:4
              -:16  D4:2 A4:2 F4:2 D4:2 G4:2 Bb4:2 A4:4"""
    for at, length, name in notes(call, BAR / 4):
        loop.place(horns(chance, name, length, 0.85), at, 0.42, 0.2, 0.6)
        loop.place(horns(chance, higher(name, -1), length, 0.7), at, 0.36, -0.2, 0.6)
    # Where the drums hold back, high strings tremble.
    for bar, name in ((16, "A4"), (17, "A4"), (18, "Bb4"), (19, "Bb4")):
        for step in range(16):
            loop.place(loop.take(viol, name, 0.05, 0.04, 0.5), bar * BAR + step * sixteenth,
                       0.3 + 0.018 * step, 0.5, 0.6)
    for bar in range(0, BARS, 4):
        loop.place(viol(chance, "D2", 4 * BAR, 0.8, 0.55, 3), bar * BAR, 0.34, 0, 0.3)
    return loop.sides(1.1)


MUSIC = {"Calm": calm, "Battle": battle}
