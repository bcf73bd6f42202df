"""Soft beds of any length for films: `bed sea over=12`, `murmur over=12`."""
import numpy as np

from creatures import VOWEL_LOUD, VOWELS
from signals import RATE, band, below, between, drift, endless

# Beds: layers of low and high end in Hz, tilt in dB an octave, loudness in dB, how far it sinks between its swells,
# swells a second.
BEDS = {
    "wind": ((200, 700, -3, 0, .35, .3), (400, 2000, -3, -2, .15, .25)),
    "storm": ((120, 600, -3, 0, .4, .5), (400, 2500, -3, 2, .1, .5), (1500, 4500, -4, -6, 0, .7)),
    "sea": ((110, 700, -3, 0, .5, .25), (500, 3500, -4, 2, .1, .3)),
    "rain": ((900, 7000, -3, 0, .8, .3), (250, 900, -4, -8, .7, .2)),
    "leaves": ((1200, 5500, -2, 0, .15, .6), (300, 1500, -4, -4, .3, .3)),
    "room": ((120, 500, -4, 0, .7, .15), (300, 2000, -5, 0, .7, .2)),
    "cave": ((90, 300, -4, 0, .6, .15), (250, 900, -5, -3, .4, .2)),
    "magic": ((700, 760, 0, 0, .2, .7), (1040, 1130, 0, -2, .1, .9), (1400, 1510, 0, -5, 0, 1.1)),
}


def bed(rng, of="wind", over=10, attack=.1):
    """Comes up over `attack` of the way, and goes in the same time."""
    n = int(over * RATE)
    out = np.zeros(n)
    for low, high, tilt, db, sinks, a_second in BEDS[of]:
        out += 10 ** (db / 20) * endless(rng, n, band(low, high, tilt)) * drift(rng, n, sinks, 1, a_second)
    return out * comes_and_goes(n, attack)


def comes_and_goes(n, attack):
    way = np.linspace(0, 1, n)
    return np.sin(np.pi / 2 * np.minimum(1, np.minimum(way, 1 - way) / attack)) ** 2


def murmur(rng, over=10, people=9, attack=.1):
    """A crowd that talks, too far off for words: throats whose mouths move three or four times a second."""
    n = int(over * RATE)
    out = np.zeros(n)
    for _ in range(people):
        hz = rng.uniform(95, 230) * drift(rng, n, .85, 1.2, 1.5)
        throat = (np.cumsum(hz) / RATE % 1) ** 2 + .1 * rng.standard_normal(n)
        talks = drift(rng, n, 0, 1, .3) * drift(rng, n, 0, 1, 4) ** 1.5
        for vowel in "aeou":
            says = talks * drift(rng, n, 0, 1, 3.5) ** 3
            out += says * sum(loud * between(throat, hz / 1.15, hz * 1.15, 1) for hz, loud in zip(VOWELS[vowel], VOWEL_LOUD))
    return below(out, 1800) * comes_and_goes(n, attack)
