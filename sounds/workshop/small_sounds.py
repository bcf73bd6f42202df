"""Small quiet sounds that come and go in a loop: water, wood, clockwork, a barrel organ far away."""
import numpy as np
from scipy.signal import lfilter

from signals import RATE, after, between, hump, mix, noise, one_pole, seconds, wander


def ring_body(hit, modes):
    """A struck body: modes are (frequency, seconds to -60 dB, loudness)."""
    out = np.zeros(len(hit))
    for f, t60, loud in modes:
        r = np.exp(-6.9 / (t60 * RATE))
        out += loud * lfilter([np.sin(2 * np.pi * f / RATE)], [1, -2 * r * np.cos(2 * np.pi * f / RATE), r * r], hit)
    return out


def bubble(rng, radius=.003):
    """Water closing over air rings, and rises a little. The radius in metres."""
    loss = 0.13 / radius + 0.0072 * radius ** -1.5
    t = seconds(min(0.25, 7 / loss))
    f = 3.0 / radius
    turns = f * (t + rng.uniform(0.05, 0.12) * loss * t ** 2 / 2)
    return np.sin(2 * np.pi * turns) * np.exp(-loss * t) * (1 - np.exp(-t * 1500)) * radius / 0.003


def lap(rng, strength=.6):
    """Water comes up against the quay: a soft push, a wash along the stone, and what gurgles in the joints."""
    t = seconds(1.9)
    x = rng.normal(size=len(t))
    rise = rng.uniform(0.2, 0.4)
    push = lfilter(*one_pole(300), x) * (t / 0.12) * np.exp(1 - t / 0.12)
    wash = lfilter(*one_pole(4500), x - lfilter(*one_pole(900), x)) * (t / rise) ** 1.5 * np.exp(1.5 - 1.5 * t / rise)
    out = 0.6 * push + wash
    for _ in range(int(80 * strength)):
        drop = bubble(rng, rng.uniform(0.0012, 0.006))
        at = int((rise * 0.5 + rng.gamma(2.5, 0.18)) * RATE)
        drop = drop[:max(0, len(out) - at)]
        out[at:at + len(drop)] += drop * rng.exponential(0.1)
    return out


def knock(f, soft=40):
    """Wood on wood. soft: samples that the touch lasts."""
    hit = np.r_[np.hanning(soft), np.zeros(int(0.3 * RATE))]
    return ring_body(hit, [(f, 0.09, 1), (f * 2.3, 0.06, 0.8), (f * 3.9, 0.04, 0.6), (f * 6.1, 0.025, 0.4),
                           (f * 9.2, 0.012, 0.2)])


def steps(rng, over=2, rate=1.9, heel=350, scuff=.4):
    """Somebody walks, never quite evenly: rate=3 runs; heel=250 is a boot, 500 a shoe; scuff: grit on the ground."""
    at = np.arange(0, over, 1 / rate)
    at[1:] += rng.normal(0, .02 / rate, len(at) - 1)
    return mix([after(t, footstep(rng, heel, scuff) * rng.uniform(.7, 1)) for t in at])


def footstep(rng, heel, scuff):
    """The heel with the body's weight, then the sole, and what rubs between."""
    def lands(f):
        t, tones = seconds(.12), f * rng.uniform(.5, 4, 14)
        x = sum(rng.normal() * np.sin(2 * np.pi * hz * t) * np.exp(-90 * t * (hz / f) ** .7) for hz in tones)
        return x / np.abs(x).max()
    weight = np.sin(2 * np.pi * np.cumsum(np.linspace(110, 60, int(.06 * RATE))) / RATE)
    grit = brush(rng, .16, 700, 5000, 60)
    return mix([lands(heel), after(.1, .3 * lands(1.3 * heel)), .25 * weight * hump(len(weight), .2, 1),
                after(.04, scuff * grit / np.abs(grit).max())])


def treads(rng, over=2, rate=1.9, heel=250):
    """Soft steps on earth, without any tone: `steps` that are heard alone make a drum machine."""
    at = np.arange(0, over, 1 / rate)
    at[1:] += rng.normal(0, .05 / rate, len(at) - 1)
    return mix([after(t, tread(rng, heel * rng.uniform(.85, 1.18)) * rng.uniform(.6, 1)) for t in at])


def tread(rng, heel):
    t = seconds(.3)

    def part(low, high, shape):
        x = between(noise(rng, len(t)), low, high, 1) * shape
        return x / np.abs(x).max()
    weight = part(70, heel * .8, np.exp(-85 * t) * np.minimum(1, t / .004))
    tap = part(heel * 1.2, heel * 7, np.exp(-170 * t) * np.minimum(1, t / .001))
    sole = part(heel * .8, heel * 6, np.exp(-((t - rng.uniform(.07, .12)) / .03) ** 2))
    sand = part(900, 6000, hump(len(t), .3) * wander(rng, len(t), 60))
    return 1.5 * weight + .2 * tap + .15 * sole + .03 * sand


def snow(rng, over=2, rate=1.2):
    """Steps in snow: it gives under the heel, and again under the sole."""
    at = np.arange(0, over, 1 / rate)
    at[1:] += rng.normal(0, .04 / rate, len(at) - 1)
    return mix([after(t, pressed(rng) * rng.uniform(.7, 1)) for t in at])


def pressed(rng):
    t = seconds(.5)
    gives = np.exp(-((t - .11) / .05) ** 2) + .7 * np.exp(-((t - .28) / .06) ** 2)
    grains = between(noise(rng, len(t)), 300, 3500, 1) * gives * wander(rng, len(t), 160)
    weight = between(noise(rng, len(t)), 70, 200, 1) * np.exp(-((t - .09) / .04) ** 2)
    return grains / np.abs(grains).max() + .25 * weight / np.abs(weight).max()


def brush(rng, over=.5, low=2200, high=8000, grain=50):
    """Something light brushes something: a page (as it is), hay (900 to 5000), a curtain (300 to 2500, grain=7)."""
    n = int(over * RATE)
    return between(noise(rng, n), low, high, 1) * hump(n, .4, 1.3) * wander(rng, n, grain)


def crackle(rng):
    """A fibre of wood bursts: a millisecond of noise, dry and not too bright."""
    t = seconds(0.03)
    x = rng.normal(size=len(t)) * np.exp(-t / rng.uniform(0.0004, 0.0018))
    return lfilter(*one_pole(8000), x - lfilter(*one_pole(900), x))


def ember(rng):
    """The same within the glow of a hearth. If it were brighter, music would leave nothing of the hearth but a hiss."""
    x = lfilter(*one_pole(2200), crackle(rng))
    return lfilter(*one_pole(3000), x)


ESCAPEMENT = [(640, 0.018, 0.12), (2700, 0.013, 0.8), (3350, 0.011, 0.5), (3950, 0.012, 0.8), (5200, 0.007, 0.4)]


def tick(tock, pitch=1.0):
    """An escapement: the pallet lets go, then the wheel drops on the next one. Every tick is the same, and very dry."""
    hit = np.zeros(int(0.15 * RATE))
    hit[0], hit[int(0.03 * RATE)] = 0.7, 1
    low = pitch * (0.93 if tock else 1.0)
    return ring_body(hit, [(f * low, t60, loud) for f, t60, loud in ESCAPEMENT])


# The fair's organ

ORGAN_TONES = ((1, 1, 0), (1, 0.7, 0.0035), (2, 0.35, 0), (3, 0.3, 0.001), (4, 0.12, 0), (5, 0.1, 0))
BEAT, D4 = 0.40, 293.66  # seconds, Hz
# Beat, semitones over D4, how many beats.
TUNE = [(0, 12, 2), (2, 15, 1), (3, 14, 2), (5, 12, 1), (6, 10, 2), (8, 7, 1), (9, 9, 3),
        (12, 5, 2), (14, 9, 1), (15, 7, 2), (17, 4, 1), (18, 5, 3)]
BARS = [(-12, (0, 3, 7)), (-5, (-2, 2, 5)), (-7, (-2, 1, 5)), (-12, (0, 3, 7)), (-10, (2, 5, 10)), (-5, (1, 4, 7)),
        (-12, (0, 3, 7))]  # bass and chord


def pipe(rng, f, length):
    """A stopped flute of a small barrel organ, with its chiff."""
    t = seconds(length + 0.05)
    loud = np.minimum(t / 0.025, 1) * np.minimum(np.maximum(length + 0.05 - t, 0) / 0.05, 1)
    out = sum(a * np.sin(2 * np.pi * f * h * t * (1 + off) + rng.uniform(0, 6)) for h, a, off in ORGAN_TONES)
    chiff = lfilter(*one_pole(f * 2), rng.normal(size=len(t))) * np.exp(-t / 0.02) * 0.8
    return (out + chiff) * loud * (1 + 0.12 * np.sin(2 * np.pi * 5.5 * t))


def barrel_organ(rng):
    """Seven bars in D minor, three in a bar: a tune over bass and chord."""
    notes = [(at, note, beats, 0.5) for at, note, beats in TUNE]
    for bar, (low, chord) in enumerate(BARS):
        notes += [(3 * bar, low, 1, 0.5)]
        notes += [(3 * bar + after, note, 0.5, 0.16) for after in (1, 2) for note in chord]
    out = np.zeros(int(22 * BEAT * RATE))
    for at, note, beats, loud in notes:
        i = int((at * BEAT + rng.uniform(0, 0.012)) * RATE)
        x = pipe(rng, D4 * 2 ** (note / 12), beats * BEAT * 0.92)[:len(out) - i]
        out[i:i + len(x)] += x * loud
    return out
