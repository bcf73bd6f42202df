"""Cries, wings and crickets. All but `hoot` are also actions: `throat over=.4 says=ao`."""
import numpy as np
from scipy import signal
from scipy.signal import lfilter

from signals import RATE, between, hump, noise, one_pole, ramp, seconds, wander

VOWELS = {  # where a mouth is open, in Hz
    "a": (850, 1450, 2700),
    "e": (480, 2000, 2800),
    "i": (330, 2500, 3300),
    "o": (520, 950, 2500),
    "u": (360, 750, 2400),
}
VOWEL_LOUD = (1, .7, .35)


def throat(rng, over=.7, pitch="500>720>480", says="iau", size=1, rough=.02, breath=.05, attack=.2):
    """A creature's cry: a pitch that glides, a mouth that moves. size=.5 is a small throat, 2 a large one."""
    n = int(over * RATE)
    hoarse = rough * np.cumsum(noise(rng, n)) / np.sqrt(np.arange(n) + 400)
    tremble = .006 * np.sin(2 * np.pi * 6 * seconds(over)[:n])
    hz = ramp(pitch, n) * (1 + hoarse + tremble)
    phase = np.cumsum(hz) / RATE
    pulse = (phase % 1) ** 2 * 2 - .66 if hz.mean() < 2500 else np.sin(2 * np.pi * phase)
    tone = np.diff(pulse, prepend=0) * 2.5 + pulse * .35 + breath * noise(rng, n)
    if rough > .1:
        tone *= 1 + .9 * np.sign(np.sin(2 * np.pi * np.cumsum(45 + 25 * wander(rng, n, 20)) / RATE))
    out = np.zeros(n)
    for k, loud in enumerate(VOWEL_LOUD):
        stops = [VOWELS[vowel][k] / size for vowel in says]
        out += loud * through_mouth(tone, np.interp(np.linspace(0, len(says) - 1, n), range(len(says)), stops))
    return out * hump(n, attack, .8)


def through_mouth(tone, centre):
    """A resonance that moves with the mouth."""
    out, before, before_that = np.zeros(len(tone)), 0.0, 0.0
    for at in range(0, len(tone), 128):
        hz = min(centre[at], 15000)
        r = np.exp(-np.pi * (90 + .06 * hz) / RATE)
        a = [1, -2 * r * np.cos(2 * np.pi * hz / RATE), r * r]
        state = [-a[1] * before - a[2] * before_that, -a[2] * before]
        piece, _ = signal.lfilter([1 - r], a, tone[at:at + 128], zi=state)
        out[at:at + 128] = piece
        before, before_that = piece[-1], piece[-2] if len(piece) > 1 else before
    return out


def wings(rng, over=.9, rate="9>7", size=1):
    """Flapping: each beat a soft push of air and a brush of feathers. size=.5 is a sparrow, 2 a swan."""
    n = int(over * RATE)
    beat = np.cumsum(ramp(rate, n)) / RATE % 1
    push = np.exp(-((beat - .4) / .16) ** 2) * np.linspace(1, .5, n)
    air = between(noise(rng, n), 150 / size, 1300 / size, 1)
    feathers = between(noise(rng, n), 1500, 7000, 1) * wander(rng, n, 90)
    return (air / air.std() + .4 * feathers / feathers.std()) * push * hump(n, .2, .4)


def gull(rng, calls=3, pitch=1.0):
    """A gull's long call: each cry leaps up and falls back, all of them lower in the end."""
    out = np.zeros(int((0.45 * calls + 0.6) * RATE))
    for i in range(calls):
        t = seconds(rng.uniform(0.26, 0.34) * (1.25 if i == 0 else 1))
        u = t / t[-1]
        f = pitch * (1300 + 700 * np.sin(np.pi * u ** 0.5) ** 1.2 - 130 * u) * (1 - 0.03 * i)
        hoarse = lfilter(*one_pole(200), rng.normal(size=len(t))) * 0.12
        phase = 2 * np.pi * np.cumsum(f * (1 + hoarse)) / RATE
        cry = np.sin(phase) + 0.6 * np.sin(2 * phase) + 0.25 * np.sin(3 * phase)
        cry *= np.sin(np.pi * u ** 0.7) ** 0.8
        at = int((0.43 * i + rng.uniform(0, 0.04)) * RATE)
        out[at:at + len(cry)] += cry * (0.7 + 0.3 * np.sin(np.pi * (i + 1) / (calls + 1)))
    return out


def hoot(rng, length, f, bend=0.0, shake=0.0):
    t = seconds(length)
    u = t / length
    tremble = np.sin(2 * np.pi * 13 * t)
    phase = 2 * np.pi * np.cumsum(f * (1 + bend * np.sin(np.pi * u) + 0.012 * shake * tremble)) / RATE
    breath = lfilter(*one_pole(f * 1.5), rng.normal(size=len(t))) * 0.12
    loud = np.minimum(u / 0.18, 1) ** 1.4 * np.minimum((1 - u) / 0.3, 1) ** 1.2
    loud *= 1 - 0.45 * shake * (0.5 + 0.5 * tremble)
    return (np.sin(phase) + 0.10 * np.sin(2 * phase) + 0.05 * np.sin(3 * phase) + breath) * loud


# Its hoots: at, length, how loud, whether it shakes.
OWL = [(0, 0.75, 0.9, 0), (2.6, 0.16, 0.35, 0), (3.15, 0.22, 0.5, 0.4), (3.45, 1.35, 1.0, 1)]


def owl(rng, f=690.0):
    """hooo … hu, hu-hu-hooooo"""
    out = np.zeros(int(5.4 * RATE))
    for at, length, loud, shake in OWL:
        x = hoot(rng, length, f * (1.0 if length > 0.5 else 0.95), 0.05, shake) * loud
        out[int(at * RATE):int(at * RATE) + len(x)] += x
    return out


def chirp(rng, f=4500, pulses=5, rate=28):
    """A cricket draws one wing over the other a few times."""
    out = np.zeros(int((pulses / rate + 0.03) * RATE))
    for i in range(pulses):
        t = seconds(0.62 / rate)
        u = t * rate / 0.62
        x = np.sin(2 * np.pi * f * (t - 0.012 * t * u)) * np.sin(np.pi * u) ** 1.2 * (0.6 + 0.4 * (i + 1) / pulses)
        at = int((i / rate + rng.uniform(0, 0.0006)) * RATE)
        out[at:at + len(x)] += x
    return out
