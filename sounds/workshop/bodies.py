"""Bodies (what a thing is made of), and the actions on them: `tap door`, `rattle latch`."""
import numpy as np
from scipy import signal

from signals import RATE, after, between, hump, mix, noise, ramp, seconds, wander

ORDER = np.arange(1, 9)

# Shapes: how the partials of a body lie above its lowest.
SHAPES = {
    "bar": [1, 2.76, 5.40, 8.93, 13.34, 18.64],
    "ring": [1, 2.83, 5.42, 8.77, 12.87],
    "disc": [1, 1.73, 2.33, 3.91, 4.11, 6.30, 6.71, 8.9],
    "coin": [k * d for k in (1, 1.73, 2.33, 3.91, 4.11) for d in (1, 1.012)],  # never quite round
    "cup": [1, 2.32, 4.25, 6.63, 9.38, 12.5],
    "bell": [0.5, 1, 1.003, 1.19, 1.194, 1.5, 2, 2.005, 2.51, 2.66, 3.01, 4.17, 5.43, 6.8],
    "string": list(range(1, 13)),
    "fork": [1, 6.27, 17.5],
    "plate": sorted((m * m + 0.55 * n * n) / 1.55 for m in ORDER for n in ORDER)[:46],
    "box": [0.45, 0.8] + sorted((m * m + 1.3 * n * n) / 2.3 for m in ORDER for n in ORDER)[:40],
    "parts": list(np.random.default_rng(5).uniform(.7, 8, 42) ** 1.05),  # riveted, screwed, loose: a thicket
    "block": [1, 1.37, 1.62, 1.95, 2.3, 2.52, 2.9, 3.4, 3.7, 4.3, 4.8, 5.5, 6.1, 7, 8.2, 9.5, 11],
}
# Bodies: shape, lowest partial in Hz, inner loss (higher: duller), longest ring in s, softness of a touch in ms,
# share of the contact's own noise.
BODIES = {
    # wood
    "door": ("plate", 95, .03, .12, 1.3, .16),
    "gate.wood": ("plate", 60, .025, .2, 2.2, .12),
    "board": ("plate", 130, .035, .09, .9, .3),
    "box": ("plate", 210, .035, .07, .7, .3),
    "drawer": ("plate", 120, .04, .08, 1.2, .3),
    "stick": ("bar", 620, .03, .06, .4, .35),
    "counter": ("bar", 1150, .012, .06, .25, .25),
    "book": ("box", 110, .12, .05, 3.0, .25),
    # metal that clicks or creaks
    "latch": ("parts", 1500, .008, .05, .12, .5),
    "lock": ("parts", 800, .009, .07, .2, .5),
    "gear": ("parts", 900, .010, .06, .15, .4),
    "bolt": ("parts", 650, .022, .03, .25, .35),  # within its case, sunk in wood
    "hinge": ("parts", 360, .011, .056, .02, .5),
    # metal that rings
    "iron": ("plate", 170, .0016, .9, .5, .12),
    "gate": ("bar", 140, .0012, 1.6, .5, .12),
    "rod": ("bar", 430, .0008, .8, .25, .12),
    "tin": ("plate", 420, .003, .25, .25, .15),
    "blade": ("bar", 1250, .0003, 1.2, .08, .10),
    "fork": ("fork", 440, .0012, 1.6, .5, .05),
    "coil": ("string", 210, .0015, .8, .2, .1),
    "key": ("bar", 3100, .0006, .22, .08, .15),
    "coin": ("coin", 4800, .0015, .20, .05, .20),
    "link": ("ring", 2300, .0012, .10, .10, .20),
    "bell.small": ("bell", 2600, .0003, .9, .05, .04),
    "bell.great": ("bell", 330, .0006, 3.5, .5, .03),
    # glass and stone
    "glass": ("cup", 1450, .0010, .45, .10, .08),
    "bottle": ("cup", 1900, .0016, .18, .12, .12),
    "cup": ("cup", 1150, .004, .2, .2, .1),
    "pane": ("plate", 330, .0035, .16, .3, .12),
    "shard": ("bar", 3400, .0010, .12, .05, .15),
    "gem": ("block", 2600, .0015, .14, .08, .15),
    "stone": ("parts", 420, .03, .05, .5, .6),
    "slab": ("parts", 130, .05, .10, 1.5, .6),
    "pebble": ("parts", 1700, .02, .03, .15, .5),
    # soft
    "leather": ("box", 120, .10, .06, 3.5, .3),
    "cloth": ("box", 90, .25, .04, 5, .3),
    "earth": ("block", 70, .25, .07, 6, .5),
    "flesh": ("block", 85, .2, .06, 5, .3),
    "bone": ("bar", 900, .02, .05, .3, .25),
}


def ringing(rng, body, pitch=1, ring=1, soft=1):
    """How a body answers a touch at some place: its partials, each damped as its material damps it."""
    shape, lowest, loss, longest, touch, grit = BODIES[body]
    f = np.array(SHAPES[shape]) * lowest * pitch * rng.normal(1, .006, len(SHAPES[shape]))
    f = f[f < 17000]
    damping = (np.pi * f * loss + 2.3 / longest) / ring
    loud = np.abs(np.sin(np.pi * rng.uniform(.12, .88, len(f)) * rng.integers(1, 4, len(f)))) + .08
    width = touch * soft / 1000
    loud /= 1 + (f * width * 1.6) ** 2  # a soft touch wakes no highs
    loud /= 1 + (70 / f) ** 2
    t = seconds(min(6.9 / damping.min(), 7))
    out = np.zeros(len(t))
    for hz, d, a in zip(f, damping, loud):
        n = min(len(t), int(7.5 / d * RATE) + 1)
        out[:n] += a * np.exp(-d * t[:n]) * np.sin(2 * np.pi * hz * t[:n])
    edge = max(int(width * RATE), 3)
    tick = between(noise(rng, edge * 6 + 200), min(lowest * pitch * 1.5, 6000), min(.8 / width + 1500, 15000))
    tick *= np.exp(-np.arange(len(tick)) / (edge * 1.5 + 25))
    out *= 1 / max(np.abs(out).max(), 1e-9)
    n = min(len(tick), len(out))
    out[:n] += grit * 2.2 * tick[:n] / np.abs(tick).max()
    out[:edge] *= np.linspace(0, 1, edge) if edge > 3 else 1
    return out


def drive(rng, force, body, **how):
    """A force that goes on and on (scrape, creak, rattle) through a body."""
    answer = ringing(rng, body, **how)
    return signal.fftconvolve(force, answer / np.sqrt((answer ** 2).sum()))


def strikes(rng, body, at, loud, **how):
    """Many touches, each at a place of its own."""
    answers = [ringing(rng, body, **how) for _ in range(min(len(at), 5))]
    out = np.zeros(int(max(at) * RATE) + max(map(len, answers)) + 1)
    for k, (t, a) in enumerate(zip(at, loud)):
        answer = answers[k % len(answers)]
        out[int(t * RATE):int(t * RATE) + len(answer)] += a * answer
    return out


# Actions

def tap(rng, body, **how):
    """One touch. soft=2 is the ball of the thumb, soft=.5 a tool."""
    return ringing(rng, body, **how)


def rattle(rng, body, over=.25, rate=28, **how):
    """A loose thing shaken in its frame."""
    at = np.cumsum(rng.exponential(.6 / rate, int(over * rate) + 1) + .4 / rate)
    at = at[(at < over + .02) | (at == at[0])] - at[0]  # one touch at least
    return strikes(rng, body, at, hump(len(at) + 2, .3)[1:-1] * rng.uniform(.35, 1, len(at)) + .1, **how)


def drop(rng, body, first=.16, bounce=.62, count=7, **how):
    """Falls and bounces: each time sooner and softer."""
    steps = first * bounce ** np.arange(count) * rng.uniform(.85, 1.15, count)
    loud = bounce ** np.arange(count + 1) * rng.uniform(.7, 1, count + 1)
    return strikes(rng, body, np.concatenate([[0], np.cumsum(steps)]), loud, **how)


def jingle(rng, body, over=.5, rate=30, spread=.12, pitch=1, **how):
    """A handful of like things, each of its own size."""
    parts = []
    for k in range(5):
        at = np.sort(rng.uniform(0, 1, max(1, int(over * rate / 5))) ** 1.3) * over
        loud = rng.pareto(2.5, len(at)).clip(.05, 1.6)
        parts.append(strikes(rng, body, at, loud, pitch=pitch * (1 + spread * (k - 2)), **how))
    return mix(parts)


def peal(rng, body="bell.great", over=6, bells=4, pitch=1, **how):
    """Bells of one tower, each tuned to the others and swinging at its own pace."""
    parts = []
    for chord in (1, 5 / 4, 3 / 2, 2, 5 / 2)[:bells]:
        at = np.arange(rng.uniform(0, .4), over, 1.5 * chord ** -.4)
        at = at + rng.normal(0, .015, len(at)).clip(0)
        parts.append(strikes(rng, body, at, rng.uniform(.7, 1, len(at)) / chord ** .5, pitch=pitch * chord, **how))
    return mix(parts)


def ratchet(rng, body, over=.6, rate="14", pitch=1, **how):
    """A pawl on a wheel: `rate` clicks a second, which may change: 8>20."""
    teeth = np.cumsum(ramp(rate, int(over * RATE))) / RATE
    at = np.concatenate([[0], np.flatnonzero(np.diff(np.floor(teeth))) / RATE])
    falls = strikes(rng, body, at, rng.uniform(.75, 1, len(at)), pitch=pitch, **how)
    rests = strikes(rng, body, at, rng.uniform(.6, 1, len(at)), pitch=pitch * .7, **how)
    return mix([falls, after(.011, .45 * rests)])


def scrape(rng, body, over=.6, rough=1, low=250, high=5000, ring=.25, **how):
    """Dragged over a ground: friction, coloured by the body. rough=0 is planed wood, 2 is rubble."""
    n = int(over * RATE)
    speed = hump(n, .3, .7) * wander(rng, n, 8) ** .7
    rub = between(noise(rng, n), low, high, 1)
    rub = rub / rub.std() * wander(rng, n, 70) ** rough
    rub += rough * .5 * crackles(rng, n, 500 * speed, low * 2, high * 1.5, .0015, 2)
    through = drive(rng, rub * speed, body, ring=ring, **how)
    return rub * speed + .7 * through[:n] / through.std() * rub.std()


def grind(rng, over=.8, low=500, high=6000, deep=1):
    """Stone dragged over stone: grit breaks between them, and the ground hums. deep=.5 is a smaller one."""
    n = int(over * RATE)
    speed = hump(n, .25, .6) * wander(rng, n, 14)
    grit = crackles(rng, n, 800 * speed, low, high, .001, 3)
    rub = between(noise(rng, n), low, high, 1) * wander(rng, n, 90)
    hum = between(noise(rng, n), 60, 260, 1) * wander(rng, n, 40)
    return (grit / grit.std() + .7 * rub / rub.std() + deep * hum / hum.std()) * speed


def creak(rng, body="hinge", over=.8, slips="20>60>30", uneven=.3, low=1800, **how):
    """Sticks until the load is too great, and slips: a late slip is a loud one. The body's tones stay."""
    n = int(over * RATE)
    load = np.cumsum(ramp(slips, n) * wander(rng, n, 6) ** .15) / RATE
    waits = np.exp(signal.lfilter([1], [1, -.6], uneven * noise(rng, int(load[-1] * 2) + 9)))
    due = np.cumsum(waits)
    force = .004 * noise(rng, n)
    force[np.searchsorted(load, due[due < load[-1]])] += waits[due < load[-1]] ** 1.5
    return between(drive(rng, force * hump(n, .35, .5), body, **how), low, 9000, 1)


def snap(rng, body, over=.12, count=9, ring=.5, **how):
    """Breaks: fibres give way one after the other, then the whole."""
    n = int((over + .12) * RATE)
    t = np.arange(n) / RATE - over
    rate = np.where(t < 0, 200 + 900 * np.exp(t / over * 2), 700 * np.exp(-t * 40)) * count / 9
    fibres = crackles(rng, n, rate, 600, 7500, .002, 1.6)
    crack = between(noise(rng, n), 250, 7000, 1) * np.where(t < 0, 0, np.exp(-t.clip(0) * 70))
    whole = after(over, ringing(rng, body, ring=ring, **how))
    return mix([fibres / np.abs(fibres).max() * .6, crack / np.abs(crack).max(), .6 * whole])


def crackles(rng, n, rate, low, high, decay=.0012, heavy=2.2):
    """Many small snaps, few of them loud, some drawn out. `rate` a second: a number or a curve of n."""
    hits = (rng.uniform(0, 1, n) < rate / RATE) * rng.pareto(heavy, n).clip(0, 25) * rng.choice([-1, 1], n)
    out, kind = np.zeros(n), rng.integers(0, 12, n)
    for k, centre in enumerate(np.geomspace(low * 1.15, high / 1.15, 12)[rng.permutation(12)]):
        long = decay * 1.35 ** (k - 3)
        t = seconds(long * 7)
        grain = noise(rng, len(t)) * np.exp(-t / long) * np.minimum(1, t / long * 8)
        grain = between(grain, centre / 1.9, centre * 1.9, 1)
        out += signal.fftconvolve(hits * (kind == k), grain / np.abs(grain).max())[:n]
    return out
