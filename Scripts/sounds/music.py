"""The music: loops without a seam, of one tempo, so that one can take over from the other in the middle."""

from sounds.craft import count, drum, filtered, horn, pluck, room, strings, sustained, wood

BAR = 2.5  # seconds
BARS = 24
STEPS = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}


def pitch(name):
    """Of "D4", "Bb3" or "C#5"."""
    half = STEPS[name[0]] + name.count("#") - name.count("b") + 12 * (int(name[-1]) - 4)
    return 440 * 2 ** (half / 12)


def notes(text, unit):
    """Reads "A4:3 -:1 D5:2", lengths in units of so many seconds, as (begin, length, name)."""
    at = 0.0
    for word in text.split():
        name, length = word.split(":")
        if name != "-":
            yield at, int(length) * unit, name
        at += int(length) * unit


class Loop:
    """A round of tape: what rings on at its end is heard at its beginning."""

    def __init__(self, chance):
        self.chance = chance
        self.size = count(BAR * BARS)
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
    "G": ("G2", "D3", "G3", "B3"), "F": ("F2", "C3", "F3", "A3"),
}


def calm(chance):
    """By candle light: a lute in six eighths, in the old mode of D, over viols that hardly breathe."""
    loop, eighth = Loop(chance), BAR / 6
    ways = "Dm Am C G Dm F C Dm  Dm Am C G F C Am Dm  F C G Dm F Am G Am".split()
    tune = """A4:3 D5:3  C5:2 B4:1 A4:3  G4:2 F4:1 E4:3  G4:2 A4:1 B4:3
              A4:3 F4:3  F4:2 G4:1 A4:3  G4:2 F4:1 E4:3  D4:6
              A4:3 D5:2 E5:1  C5:2 B4:1 A4:3  G4:2 F4:1 E4:3  G4:2 A4:1 B4:3
              C5:3 A4:3  G4:2 A4:1 G4:3  E4:2 F4:1 E4:2 C4:1  D4:6
              F5:3 E5:2 D5:1  E5:3 C5:3  D5:2 C5:1 B4:3  A4:6
              C5:3 A4:2 C5:1  C5:2 B4:1 A4:3  G4:2 A4:1 B4:3  A4:6"""
    for at, length, name in notes(tune, eighth):
        loop.place(loop.take(lute, name, 0.45), at, chance.uniform(0.75, 0.9) + 0.04 * length, 0.15)
        if at >= 16 * BAR:
            loop.place(viol(chance, name[0] + str(int(name[1]) - 1), length, 0.2, 0.5, 1), at, 0.5, -0.35, 0.6)
    for bar, way in enumerate(ways):
        tones = CHORDS[way]
        for step, tone in enumerate((0, 1, 2, 3, 2, 1)):
            if step in (0, 2, 4) or chance.random() < 0.72:
                loop.place(loop.take(lute, tones[tone], 0.25), bar * BAR + step * eighth,
                           chance.uniform(0.32, 0.42) * (1.5 if step == 0 else 1), -0.2)
        if bar % 2 == 0 or ways[bar - 1] != way:
            for tone, side in ((1, -0.6), (2, 0.6)):
                loop.place(viol(chance, tones[tone], BAR, 0.9, 0.35), bar * BAR, 0.42, side, 0.6)
    for bar in range(0, BARS, 4):
        loop.place(viol(chance, "D2", 4 * BAR, 2.5, 0.3), bar * BAR, 0.45, 0, 0.4)
        loop.place(viol(chance, "A2", 4 * BAR, 3.5, 0.25), bar * BAR, 0.35, 0.3, 0.4)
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
            loop.place(loop.take(viol, name, 0.1, 0.02, 0.8), bar * BAR + 2 * step * sixteenth,
                       (0.42 if rests else 0.6) * accent, -0.35, 0.3)
            if not rests:
                octave = name[:-1] + str(int(name[-1]) + 1)
                loop.place(loop.take(viol, octave, 0.08, 0.015, 0.9), bar * BAR + 2 * step * sixteenth,
                           0.3 * accent, 0.4)
            if full and accent == 1.0:
                loop.place(loop.take(lute, name, 0.8), bar * BAR + 2 * step * sixteenth, 0.45, 0.35)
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
        loop.place(horns(chance, name[:-1] + str(int(name[-1]) - 1), length, 0.7), at, 0.36, -0.2, 0.6)
    # Where the drums hold back, high strings tremble.
    for bar, name in ((16, "A4"), (17, "A4"), (18, "Bb4"), (19, "Bb4")):
        for step in range(16):
            loop.place(loop.take(viol, name, 0.05, 0.04, 0.5), bar * BAR + step * sixteenth,
                       0.1 + 0.006 * step, 0.5, 0.6)
    for bar in range(0, BARS, 4):
        loop.place(viol(chance, "D2", 4 * BAR, 0.8, 0.55, 3), bar * BAR, 0.34, 0, 0.3)
    return loop.sides(1.1)


MUSIC = {"Calm": calm, "Battle": battle}
