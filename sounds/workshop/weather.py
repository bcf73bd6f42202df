"""Soft beds of any length for films: `bed sea over=12`, `murmur over=12`."""
import numpy as np

from creatures import VOWEL_LOUD, VOWELS
from signals import RATE, band, between, drift, endless, gain, noise
from small_sounds import crackle

CRACKLE = 25  # how much louder than the breath of a fire

# Beds: layers of low and high end in Hz, tilt in dB an octave, loudness in dB, how far it sinks between its swells, and
# swells a second.
BEDS = {
    "wind": ((200, 700, -3, 0, .35, .3), (400, 2000, -3, -2, .15, .25)),
    "storm": ((120, 600, -3, 0, .4, .5), (400, 2500, -3, 2, .1, .5), (1500, 4500, -4, -6, 0, .7)),
    "sea": ((110, 700, -3, 0, .5, .25), (500, 3500, -4, 2, .1, .3)),
    "rain": ((900, 7000, -3, 0, .8, .3), (250, 900, -4, -8, .7, .2)),
    "leaves": ((1200, 5500, -2, 0, .15, .6), (300, 1500, -4, -4, .3, .3)),
    "flames": ((90, 500, -3, 0, .4, 6), (500, 5000, -3, 0, .2, 6)),
    "room": ((120, 500, -4, 0, .7, .15), (300, 2000, -5, 0, .7, .2)),
    "cave": ((90, 300, -4, 0, .6, .15), (250, 900, -5, -3, .4, .2)),
}


def comes_and_goes(n, attack):
    """Up over `attack` of the way, and down in the same time."""
    way = np.linspace(0, 1, n)
    return np.sin(np.pi / 2 * np.minimum(1, np.minimum(way, 1 - way) / attack)) ** 2


def bed(rng, of="wind", over=10, attack=.1):
    """What is always there: wind, sea, the air of a room."""
    n = int(over * RATE)
    out = np.zeros(n)
    for low, high, tilt, db, sinks, a_second in BEDS[of]:
        out += gain(db) * endless(rng, n, band(low, high, tilt)) * drift(rng, n, sinks, 1, a_second)
    return out * comes_and_goes(n, attack)


def paddles(rng, over=10, rate=2.2, attack=.1):
    """A paddle steamer under way: one board after the other goes into the water."""
    n = int(over * RATE)
    turn = np.cumsum(rate * drift(rng, n, .94, 1, .3)) / RATE % 1
    water = endless(rng, n, band(250, 3500, -4)) * drift(rng, n, .6, 1, 3)
    return water * (.2 + np.minimum(1, 9 * turn) * np.exp(-5 * turn)) * comes_and_goes(n, attack)


def flames(rng, over=10, crackles=150, attack=.1):
    """A fire that burns on; `fire` is one that catches. crackles: a second, at its busiest."""
    out = bed(rng, "flames", over, attack)
    busy = drift(rng, len(out), .1, 1, .35) * comes_and_goes(len(out), attack)
    for at in np.flatnonzero(rng.uniform(size=len(out)) < busy * crackles / RATE):
        wood = crackle(rng)[:len(out) - at]
        out[at:at + len(wood)] += CRACKLE * min(3, rng.exponential(.3) ** 1.8) * wood
    return out


def murmur(rng, over=10, people=16, attack=.1):
    """A crowd that talks, too far off for words."""
    n = int(over * RATE)
    return sum(rng.uniform(.4, 1) * talker(rng, n) for _ in range(people)) * comes_and_goes(n, attack)


def talker(rng, n):
    """One of the crowd: some syllables, each with its pitch and vowel, and rests between phrases."""
    syllables = np.cumsum(rng.uniform(.11, .3, int(n / RATE / .11) + 4)) * RATE
    phrase = np.repeat(rng.uniform(size=len(syllables) // 8 + 1) < .6, 8)[:len(syllables)]
    loud = phrase * (rng.uniform(size=len(syllables)) < .8) * rng.uniform(.5, 1, len(syllables))
    vowels = rng.integers(0, 4, len(syllables))
    every = np.arange(n)

    hz = np.exp(rng.normal(np.log(150), .3)) * np.interp(every, syllables, rng.normal(1, .12, len(syllables)))
    glottis = (np.cumsum(hz) / RATE % 1) ** 2
    tone = np.diff(glottis, prepend=0) * 2.5 + glottis * .35 + .25 * noise(rng, n)
    out = np.zeros(n)
    for k, vowel in enumerate("aeou"):
        says = sum(share * between(tone, f / 1.12, f * 1.12, 1) for f, share in zip(VOWELS[vowel], VOWEL_LOUD))
        out += says * np.interp(every, syllables, vowels == k)
    between_them = np.abs((np.interp(every, syllables, np.arange(len(syllables))) + .5) % 1 - .5) * 2  # 0 in a syllable
    out *= np.interp(every, syllables, loud) ** 1.5 * (1 - between_them) ** .7
    return out / max(out.std(), 1e-9)
