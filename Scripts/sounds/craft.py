"""What the sounds are made of: things that ring, strings, breath, filters and a room. A sound is a list of samples."""

import math

RATE = 44100
TAU = 2 * math.pi

# How the overtones of a thing lie above its lowest tone.
BAR = (1.0, 2.756, 5.404, 8.933, 13.34)
DISC = (1.0, 1.73, 2.33, 3.04, 3.91, 4.71)
SKIN = (1.0, 1.594, 2.136, 2.296, 2.653, 2.918, 3.5)
BELL = (0.5, 1.0, 1.19, 1.5, 2.0, 2.51, 2.66, 3.01, 4.1)
PLANK = (1.0, 1.59, 2.39, 3.39, 5.03, 7.5, 10.8, 15.7)


def count(seconds):
    return int(seconds * RATE)


def add(track, signal, at=0.0, gain=1.0):
    """Lays a signal over a track, which grows as needed."""
    start = count(at)
    missing = start + len(signal) - len(track)
    if missing > 0:
        track.extend([0.0] * missing)
    for i, value in enumerate(signal, start):
        track[i] += value * gain
    return track


def together(*layers):
    """One signal of many, each given as (begin in seconds, gain, signal)."""
    track = []
    for at, gain, signal in layers:
        add(track, signal, at, gain)
    return track


def ring(partials, contact=0.0):
    """Partials (frequency, gain, seconds until 60 dB less) of a thing struck for `contact` seconds: felt is long and
    dull, iron short and bright. Partials of both signs keep the first moment from being a mere click."""
    longest = max(fade for _, _, fade in partials)
    track = [0.0] * count(longest * 1.2 + 0.005)
    for frequency, gain, fade in partials:
        if frequency > 0.42 * RATE:
            continue
        width = 2 * frequency * contact
        if width > 0:
            gain *= 1.0 / (1.0 + width ** 2.5)
        step = TAU * frequency / RATE
        loss = 10 ** (-3 / (fade * RATE))
        turn, damp = 2 * loss * math.cos(step), loss * loss
        before, now = 0.0, gain * loss * math.sin(step)
        for i in range(1, min(len(track), count(fade * 1.2))):
            track[i] += now
            before, now = now, turn * now - damp * before
    return track


def wood(chance, pitch, contact=0.0006, fade=0.09):
    """A knock on a board."""
    return ring([(pitch * ratio * chance.uniform(0.97, 1.03), (-1) ** n * chance.uniform(0.8, 1.1) / (1 + 0.35 * n),
                  fade / (1 + 0.45 * n)) for n, ratio in enumerate(PLANK)], contact)


def metal(chance, pitch, ratios, fade, contact=0.0001, tilt=0.5):
    """Each tone of real metal is a pair that beats."""
    partials = []
    for n, ratio in enumerate(ratios):
        frequency = pitch * ratio * chance.uniform(0.99, 1.01)
        gain = (-1) ** n * chance.uniform(0.7, 1.0) / (1 + tilt * n)
        partials.append((frequency, gain, fade / (1 + 0.4 * n)))
        partials.append((frequency * chance.uniform(1.002, 1.006), gain * 0.6, 0.8 * fade / (1 + 0.4 * n)))
    return ring(partials, contact)


def drum(chance, pitch, fade, contact=0.002, bend=0.35, slap=0.2):
    """A skin: its tone falls a little as the blow dies away."""
    track = [0.0] * count(fade * 1.2)
    for n, ratio in enumerate(SKIN):
        phase, gain = 0.0, 1 / (1 + 1.3 * n) / (1 + (2 * pitch * ratio * contact) ** 2.5)
        loss = 10 ** (-3 * (1 + 0.8 * n) / (fade * RATE))
        for i in range(len(track)):
            phase += TAU * pitch * ratio * (1 + bend * math.exp(-i / (0.03 * RATE))) / RATE
            track[i] += gain * math.sin(phase)
            gain *= loss
    return add(track, burst(chance, 0.05, 0.001, 0.04, 1200, 0.7), 0, slap)


def noise(chance, seconds):
    return [chance.uniform(-1, 1) for _ in range(count(seconds))]


def filtered(signal, kind, frequency, q=0.7):
    """Low, band or high pass. The frequency may be a function of the seconds."""
    sweeps = callable(frequency)
    first = second = 0.0
    result = []
    for i, value in enumerate(signal):
        if i == 0 or sweeps and i % 16 == 0:
            now = frequency(i / RATE) if sweeps else frequency
            g, k = math.tan(math.pi * min(now, 0.45 * RATE) / RATE), 1 / q
            a = 1 / (1 + g * (g + k))
            b, c = g * a, g * g * a
        rest = value - second
        band = a * first + b * rest
        low = second + b * first + c * rest
        first, second = 2 * band - first, 2 * low - second
        result.append(low if kind == "low" else k * band if kind == "band" else value - k * band - low)
    return result


def shaped(signal, *points):
    """Follows a line of (seconds, gain), smooth at its corners."""
    result, last = [0.0] * len(signal), (0.0, points[0][1])
    for point in points:
        begin, end = count(last[0]), min(count(point[0]), len(signal))
        for i in range(begin, end):
            way = 0.5 - 0.5 * math.cos(math.pi * (i - begin) / (count(point[0]) - begin))
            result[i] = signal[i] * (last[1] + (point[1] - last[1]) * way)
        last = point
    return result


def fading(signal, attack, fade):
    """Rises within `attack` seconds, then loses 60 dB in `fade`."""
    rise, loss, gain = max(count(attack), 1), 10 ** (-3 / (fade * RATE)), 1.0
    result = []
    for i, value in enumerate(signal):
        if i < rise:
            result.append(value * (0.5 - 0.5 * math.cos(math.pi * i / rise)))
        else:
            result.append(value * gain)
            gain *= loss
    return result


def burst(chance, seconds, attack, fade, frequency, q):
    """A short breath of coloured noise."""
    return fading(filtered(noise(chance, seconds), "band", frequency, q), attack, fade)


def rough(chance, signal, speed, depth):
    """Rubbing, crackling: the loudness trembles by chance."""
    result, now, goal = [], 1.0, 1.0
    step = RATE // speed
    for i, value in enumerate(signal):
        if i % step == 0:
            goal = 1 - depth * chance.random()
        now += (goal - now) * 3 / step
        result.append(value * now)
    return result


def pluck(chance, frequency, seconds, fade=2.5, bright=0.5, place=0.17):
    """A gut string, plucked at a part of its length. Bright is 0 to 1: thumb to nail."""
    period = RATE / frequency
    soften = 0.5 - 0.32 * min(frequency / 1400, 1)  # high strings would die at once
    size = int(period - soften - 0.1)
    rest = period - soften - size
    tune = (1 - rest) / (1 + rest)
    loss = 10 ** (-3 / (fade * frequency))
    line = noise(chance, (size + 0.5) / RATE)[:size]
    reach = 0.08 + 0.8 * bright
    for _ in range(2):
        value = 0.0
        for i in range(size):
            value += reach * (line[i] - value)
            line[i] = value
    away = max(int(place * size), 1)
    line = [line[i] - line[i - away] for i in range(size)]
    middle = sum(line) / size
    loud = math.sqrt(sum((value - middle) ** 2 for value in line) / size) or 1.0
    line = [(value - middle) / loud * 0.3 for value in line]
    result, before, held, out = [], 0.0, 0.0, 0.0
    k = 0
    for _ in range(count(seconds)):
        value = line[k]
        result.append(value)
        soft = loss * ((1 - soften) * value + soften * before)
        before = value
        out = tune * (soft - out) + held
        held = soft
        line[k] = out
        k = k + 1 if k + 1 < size else 0
    tail = len(result) // 5
    for i in range(tail):
        result[-1 - i] *= i / tail
    return result


def wave(frequency, harmonics):
    """One round of a tone; `harmonics` tells the gain of the n-th, which has a frequency."""
    size = 1024
    table = [0.0] * size
    for n in range(1, 40):
        if n * frequency > 0.4 * RATE:
            break
        gain = harmonics(n, n * frequency)
        for i in range(size):
            table[i] += gain * math.sin(TAU * ((n * i) % size) / size + 0.7 * n * n)
    loud = math.sqrt(sum(value * value for value in table) / size)
    return [value / loud * 0.3 for value in table] + [table[0] / loud * 0.3]


def sustained(chance, frequency, seconds, harmonics, swell, players=3, vibrato=0.004):
    """Several players hold one note. `swell` is a line of (seconds, gain): louder is also brighter."""
    soft = wave(frequency, lambda n, f: harmonics(n, f) / n ** 1.1)
    loud = wave(frequency, harmonics)
    line = shaped([1.0] * count(seconds), *swell)
    result = [0.0] * len(line)
    for _ in range(players):
        at = chance.uniform(0, 1024)
        pace = frequency * (1 + chance.uniform(-0.0022, 0.0022)) * 1024 / RATE
        speed, phase = TAU * chance.uniform(4.6, 5.6) / RATE, chance.uniform(0, TAU)
        for start in range(0, len(line), 64):
            depth = vibrato * min(start / (0.5 * RATE), 1)
            step = pace * (1 + depth * math.sin(phase + speed * start))
            for i in range(start, min(start + 64, len(line))):
                k = int(at)
                part, gain = at - k, line[i]
                low = soft[k] + part * (soft[k + 1] - soft[k])
                high = loud[k] + part * (loud[k + 1] - loud[k])
                result[i] += gain * (low + gain * (high - low))
                at += step
                if at >= 1024:
                    at -= 1024
    return [value / players ** 0.6 for value in result]


def horn(n, frequency):
    return 1 / n ** 0.55 / (1 + (frequency / 1500) ** 2.4)


def strings(n, frequency):
    body = 1 + 0.9 * math.exp(-((frequency - 290) / 90) ** 2) + 0.7 * math.exp(-((frequency - 520) / 160) ** 2)
    return body / n ** 0.9 / (1 + (frequency / 2600) ** 2)


def room(signal, fade=0.4, spread=0):
    """What a panelled room gives back of a sound, without the sound itself. Another spread gives another ear."""
    result = [0.0] * (len(signal) + count(fade))
    source = signal + [0.0] * count(fade)
    for size in (1117, 1277, 1423, 1601, 1787, 1949):
        size += spread
        line, k, held, gain = [0.0] * size, 0, 0.0, 10 ** (-3 * size / (fade * RATE))
        for i, value in enumerate(source):
            back = line[k]
            result[i] += back
            held += (back - held) * 0.55
            line[k] = value + held * gain
            k = k + 1 if k + 1 < size else 0
    for size in (225 + spread // 3, 556 + spread // 2, 341):
        line, k = [0.0] * size, 0
        for i, value in enumerate(result):
            back = line[k]
            result[i] = back - 0.5 * value
            line[k] = value + 0.5 * result[i]
            k = k + 1 if k + 1 < size else 0
    return [value * 0.25 for value in result]


def loudness(signal, window=0.1):
    """In dB, as the ear weighs it: that of the loudest window."""
    heard = filtered(signal, "high", 180, 0.5)
    heard = [a + 0.6 * b for a, b in zip(heard, filtered(heard, "high", 1600, 0.6))]
    size = count(window)
    total = loudest = 0.0
    for i, value in enumerate(heard):
        total += value * value
        if i >= size:
            total -= heard[i - size] ** 2
        loudest = max(loudest, total)
    return 10 * math.log10(loudest / size + 1e-12)
