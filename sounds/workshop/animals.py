"""Animals that belong to a place, heard from afar or half asleep. Each is also an action: `coo pitch=1.1`."""
import numpy as np
from scipy.signal import lfilter

from instruments import play
from signals import RATE, between, hump, noise, one_pole, seconds, wander
from small_sounds import brush

BEAK = ((1250, 1), (1900, .8), (3200, .3))  # where it resounds, in Hz, and how loud
CROWS_BEAK = ((1350, 1), (1540, .7), (3700, .35))
MUZZLE = ((550, 1), (1900, 1), (2700, .7))
SNOUT = ((480, 1), (1100, .5), (2300, .15))
THROAT = ((667, 1), (989, .41), (2996, .48))


def strung(parts):
    """One after the other: (moment in seconds, loudness, samples)."""
    out = np.zeros(max(int(at * RATE) + len(x) for at, _, x in parts))
    for at, loud, x in parts:
        out[int(at * RATE):int(at * RATE) + len(x)] += loud * x
    return out


def whistled(over, start, end, bend=0.0, flutter=0.0, rate=30):
    """One syllable of a small bird: a pure tone that slides, arched by `bend` and trilled by `flutter`."""
    t = seconds(over)
    way = t / over
    f = start * (end / start) ** way * (1 + bend * np.sin(np.pi * way) + flutter * np.sin(2 * np.pi * rate * t))
    phase = 2 * np.pi * np.cumsum(f) / RATE
    return (np.sin(phase) + .08 * np.sin(2 * phase)) * np.sin(np.pi * way ** .8) ** 1.2


def hoarse(rng, over, pitch, rough, mouth, rise=.02, fall=.08):
    """One syllable of a rough throat: pulses that stumble, through a mouth that stands still. pitch: stops in Hz."""
    t = seconds(over)
    stumble = lfilter(*one_pole(120), noise(rng, len(t)))
    hz = np.interp(t / over, np.linspace(0, 1, len(pitch)), pitch) * (1 + .3 * rough * stumble / stumble.std())
    pulse = (np.cumsum(hz) / RATE % 1 < .12) - .12
    pulse *= 1 + 6 * rough * lfilter(*one_pole(200), noise(rng, len(t)))
    pulse += .25 * rough * noise(rng, len(t))
    return through(pulse, mouth) * np.minimum(1, t / rise) * np.minimum(1, (over - t) / fall)


def through(x, mouth):
    out = np.zeros(len(x))
    for f, loud in mouth:
        r = np.exp(-np.pi * f / 6 / RATE)
        out += loud * lfilter([1 - r], [1, -2 * r * np.cos(2 * np.pi * f / RATE), r * r], x)
    return out


# Birds

def robin(rng, pitch=1):
    """A thin silvery phrase that never comes twice: long notes, runs, trills."""
    parts, at = [], 0
    for _ in range(rng.integers(5, 10)):
        over = rng.choice([.06, .09, .16, .28], p=[.3, .35, .25, .1])
        start = pitch * rng.uniform(2900, 5600)
        end, bend, flutter = start * rng.uniform(.72, 1.25), rng.uniform(-.12, .12), rng.choice([0, 0, .05])
        note = whistled(over, start, end, bend, flutter, rng.uniform(22, 38))
        parts.append((at, rng.uniform(.4, 1), note))
        at += over + rng.uniform(.015, .09)
    return strung(parts)


def blackbird(rng, pitch=1):
    """Full fluted notes, unhurried, and a scratchy end."""
    parts, at = [], 0
    for _ in range(rng.integers(3, 6)):
        over, start = rng.uniform(.12, .3), pitch * rng.uniform(1700, 2600)
        note = whistled(over, start, start * rng.uniform(.82, 1.2), rng.uniform(-.08, .08))
        parts.append((at, rng.uniform(.7, 1), note))
        at += over + rng.uniform(.02, .08)
    for _ in range(rng.integers(2, 5)):
        start = pitch * rng.uniform(3500, 5500)
        parts.append((at, .3, whistled(.05, start, start * rng.uniform(.8, 1.3), 0, .08, 90)))
        at += .06
    return strung(parts)


def sparrow(rng, pitch=1):
    """Chirp."""
    start = pitch * rng.uniform(3000, 3700)
    return whistled(rng.uniform(.06, .11), start * 1.3, start * .85, .25)


def peep(rng, pitch=1):
    """A chick in its nest."""
    start = pitch * rng.uniform(3100, 3500)
    return whistled(rng.uniform(.07, .12), start, start * .82, .12)


def crow(rng, calls=2, pitch=1, over=.34):
    """Kraa, kraa: each a little lower."""
    top = np.array([565, 690, 480]) * pitch
    return strung([(k * 1.5 * over, .9 ** k, hoarse(rng, over, top * .97 ** k, .24, CROWS_BEAK, .05, .1))
                   for k in range(calls)])


def coo(rng, pitch=1):
    """A pigeon in its box: ruu-cu, cuu."""
    parts = []
    for at, over, high, rolls in ((0, .5, 1, .8), (.6, .2, 1.12, 0), (.86, .55, .95, .3)):
        t = seconds(over)
        way = t / over
        phase = 2 * np.pi * np.cumsum(330 * pitch * high * (1 + .06 * np.sin(np.pi * way))) / RATE
        tone = np.sin(phase) + .35 * np.sin(2 * phase) + .17 * np.sin(3 * phase)
        tone += .3 * lfilter(*one_pole(500), noise(rng, len(t)))
        swell = np.minimum(1, way / .2) * np.minimum(1, (1 - way) / .3)
        parts.append((at, .9, tone * swell * (1 - rolls * (.5 + .5 * np.sin(2 * np.pi * 16 * t)))))
    return strung(parts)


def cluck(rng, pitch=1):
    """A hen talks to herself."""
    parts, at = [], 0
    for _ in range(rng.integers(2, 5)):
        tone = np.array([290, 380, 240]) * pitch * rng.uniform(.92, 1.1)
        parts.append((at, rng.uniform(.5, 1), hoarse(rng, rng.uniform(.12, .16), tone, .4, BEAK, .006, .03)))
        at += rng.uniform(.3, .6)
    return strung(parts)


# Small things in the grass and in the wall

def frog(rng, croaks=4, pitch=1):
    tone = np.array([450, 520, 450]) * pitch
    return strung([(k * .22, 1 - .1 * k, hoarse(rng, .12, tone, .4, BEAK, .02, .05)) for k in range(croaks)])


def squeak(rng, pitch=1):
    """A mouse: it falls, and has overtones; a purer one is a bird."""
    t = seconds(rng.uniform(.05, .1))
    way = t / t[-1]
    arch = rng.uniform(.1, .3) * np.sin(np.pi * way ** rng.uniform(.5, 1.2))
    phase = 2 * np.pi * np.cumsum(pitch * rng.uniform(1500, 2200) * (1 + arch - .5 * way)) / RATE
    x = sum(k ** -1.5 * np.sin(k * phase) for k in range(1, 5)) * (.6 + .4 * wander(rng, len(t), 200))
    return (x + .1 * between(noise(rng, len(t)), 1800, 7000)) * np.sin(np.pi * way ** .7) ** .7


def squabble(rng, pitch=1):
    """Mice among themselves: squeaks that hurry after each other."""
    parts, at = [], 0
    for _ in range(rng.integers(3, 7)):
        parts.append((at, rng.uniform(.5, 1), squeak(rng, pitch * rng.uniform(.9, 1.12))))
        at += rng.uniform(.1, .14) + (rng.random() < .25) * .25
    return strung(parts)


def patter(rng, steps=9):
    """Little claws run, stop, and run."""
    parts, at = [], 0
    for _ in range(steps):
        parts.append((at, rng.uniform(.3, 1), claw(rng)))
        at += rng.uniform(.05, .085) + (rng.random() < .12) * .3
    return strung(parts)


def claw(rng):
    t = seconds(.035)
    return between(noise(rng, len(t)), 700, 3200) * np.exp(-t * rng.uniform(150, 300)) * np.minimum(1, t * 400)


def scurry(rng, over=.8):
    """Little feet on dust and straw."""
    return brush(rng, over, 900, 4500, 18)


def gnawing(rng, bites=7):
    """Teeth on a bit of wood, in quick strokes."""
    return strung([(.13 * k, rng.uniform(.5, 1), brush(rng, .08, 900, 3800, 90)) for k in range(bites)])


def swarm(rng, over=1.2, bees=14, attack=.2):
    """Bees: each with its own tone, coming nearer and going."""
    n = int(over * RATE)
    out = np.zeros(n)
    for _ in range(bees):
        turns = np.cumsum(rng.uniform(190, 260) * wander(rng, n, 3) ** .08) / RATE
        out += ((turns % 1) ** 2 * 2 - .66) * wander(rng, n, 3)
    return between(out, 250, 3500, 1) * hump(n, attack)


# In a yard; dogs bark by themselves: `play dog C4`

def growl(rng, over=1, pitch=1):
    """It does not want to be touched."""
    return hoarse(rng, over, np.array([166, 208, 180]) * pitch, .64, THROAT, .07, .36 * over)


def bleat(rng, over=.6, pitch=1):
    """A sheep: the voice is half breath, and shakes."""
    t = seconds(over)
    shake, stumble = np.sin(2 * np.pi * 12 * t), lfilter(*one_pole(60), noise(rng, len(t)))
    hz = 190 * pitch * (1 + .1 * np.sin(np.pi * t / over) + .08 * shake + .16 * stumble)
    pulse = np.diff((np.cumsum(hz) / RATE % 1) ** 3, prepend=0)
    voice = through(pulse / pulse.std() + .4 * noise(rng, len(t)), MUZZLE)
    return voice * (.75 - .25 * shake) * np.minimum(1, t / .05) * np.minimum(1, (over - t) / .15)


# Horses

def horse_blows(rng, over=1.1):
    """Breath through wide soft nostrils."""
    return brush(rng, over, 300, 1800, 5)


TREADS = (2.62, 3.35)  # seconds at which the recorded gallop has one by itself


def hoof(rng):
    """One foot is put down elsewhere."""
    gallop = play(rng, "gallop", rng.choice(["B3", "C4", "C#4"]), ring=4)
    tread = gallop[int(rng.choice(TREADS) * RATE):][:int(.2 * RATE)]
    return tread * hump(len(tread), .03, 1)


def hay(rng, mouthfuls=4):
    """Pulls out some hay and chews."""
    parts = [(0, 1, brush(rng, .45, 900, 5000, 60))]
    parts += [(.8 + .62 * k, rng.uniform(.3, .6), brush(rng, .3, 500, 3000, 40)) for k in range(mouthfuls)]
    return strung(parts)
