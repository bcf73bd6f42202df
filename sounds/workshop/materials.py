"""Actions on what has no body of its own: paper, cloth, air, water, fire, powder."""
import numpy as np
from scipy import signal

from bodies import crackles
from signals import RATE, below, between, hump, mix, noise, ramp, seconds, wander


# Paper and cloth

def paper(rng, over=.4, stiff=1, attack=.3, crisp=1, high=9000):
    """A sheet is moved: it buckles here and there, each time as a whole, and brushes the air. high=4000 is a soft one."""
    n = int(over * RATE)
    move = hump(n, attack, 1) * wander(rng, n, 14)
    buckles = crackles(rng, n, 500 * crisp * move, 340 * stiff, high, .0015, 3) * np.sqrt(move)
    brush = whoosh(rng, over, f"{.26 * high * stiff}>{high * stiff}>{.34 * high * stiff}", 3, attack) * wander(rng, n, 60)
    return buckles / max(buckles.std(), 1e-9) + .3 * brush / brush.std()


def crumple(rng, over=.5, rate=150, low=700, high=7000):
    """Paper or dry leaves in a fist."""
    n = int(over * RATE)
    move = hump(n, .25, .8) * wander(rng, n, 14)
    return crackles(rng, n, rate * move, low, high, .003, 1.6) + .05 * between(noise(rng, n), low, high) * move


def cloth(rng, over=.45, heavy=1, attack=.4):
    """Cloth brushes over cloth, and folds. heavy=2 is a curtain, .6 silk."""
    n = int(over * RATE)
    move = hump(n, attack, 1) * wander(rng, n, 14)
    weave = below(between(noise(rng, n), 350 / heavy, 7000 / heavy ** .5, 1), 700 / heavy) * wander(rng, n, 200) ** .6
    folds = crackles(rng, n, 500 * move, 160 / heavy, 2200 / heavy, .003, 2.4)
    return weave / weave.std() * move + .2 * folds / max(folds.std(), 1e-9) * np.sqrt(move)


def tear(rng, over=.35, low=900, high=8000, rate="300>1600"):
    """Paper torn, or a blade's way through rope: fibres at a rising rate."""
    n = int(over * RATE)
    return crackles(rng, n, ramp(rate, n) * wander(rng, n, 30), low, high, .0016, 2.6) * hump(n, .6, .4)


def rip(rng, over=.6, heavy=1):
    """Cloth torn: a rasp of threads that rises until it ends, and the cloth's flutter below it. heavy=1.5 is canvas."""
    n = int(over * RATE)
    threads = whoosh(rng, over, f"{2000 / heavy}>{4500 / heavy}", 2.5, .8)
    cloth = between(noise(rng, n), 150 / heavy, 800 / heavy, 1) * hump(n, .8)
    return (threads / threads.std() + .4 * cloth / cloth.std()) * wander(rng, n, 400) ** 2


# Air

def whoosh(rng, over=.5, air="300>1400>500", wide=1.2, attack=.45):
    """Air, pushed aside. `air` is the middle of the band, `wide` its octaves."""
    n, block = int(over * RATE), 256
    x, middle, out = noise(rng, n), ramp(air, n), np.zeros(n)
    state = np.zeros((2, 2))
    for at in range(0, n, block):
        low, high = max(middle[at] / 2 ** (wide / 2), 20), min(middle[at] * 2 ** (wide / 2), 18000)
        filter_now = signal.butter(2, [low, high], "band", fs=RATE, output="sos")
        out[at:at + block], state = signal.sosfilt(filter_now, x[at:at + block], zi=state)
    return out * hump(n, attack)


def hiss(rng, over=1, low=2500, high=9000, attack=.08):
    """Steam, gas, sand."""
    n = int(over * RATE)
    return between(noise(rng, n), low, high, 1) * hump(n, attack, 1.5) * wander(rng, n, 30) ** .5


# Water

def bubbles(rng, over=.6, rate=220, low=350, high=4500, attack=.15):
    """Air in water: each bubble rings, and rises as it comes up."""
    n = int(over * RATE)
    out, shape = np.zeros(n + RATE // 3), hump(n, attack)
    for at in rng.choice(n, int(over * rate), p=shape / shape.sum()):
        hz = low * (high / low) ** rng.uniform(0, 1)
        damping = .043 * hz + .0014 * hz ** 1.5
        t = seconds(min(7 / damping, .3))
        rise = hz * (1 + (rng.uniform(0, 1) < .3) * rng.uniform(0, .6) * damping * t * .25)
        tone = np.exp(-damping * t) * np.sin(2 * np.pi * np.cumsum(rise) / RATE) * np.minimum(1, t * 2500)
        out[at:at + len(t)] += (low / hz) ** .3 * rng.pareto(2.5) * tone
    return out


def splash(rng, over=.9, size=1):
    """Something falls into water, or water on something: slap, spray, and a host of bubbles."""
    n, t = int(over * RATE), seconds(over)
    slap = between(noise(rng, n), 200 / size, 1600, 1) * np.exp(-t * 22) * np.minimum(1, t * 300)
    spray = between(noise(rng, n), 600, 6500, 1) * np.minimum(1, t * 30) * np.exp(-t * 2.6 / over)
    host = bubbles(rng, over, 3000, 600 / size, 3500, .12)
    return mix([slap * .4, spray / spray.std() * .09, host / host.std() * .13])


# Fire and powder

def fire(rng, over=1.2, crackle=60, roar=1, attack=.2):
    """Catches and burns: a fluttering roar, some hiss, and wood that snaps."""
    n = int(over * RATE)
    shape = hump(n, attack, 1)
    low = between(noise(rng, n), 40, 300, 1) * wander(rng, n, 14) * 1.2 * roar
    flames = between(noise(rng, n), 900, 7000, 1) * wander(rng, n, 11) * .08
    wood = crackles(rng, n, crackle, 900, 8000, .0015, 1.2) * .3
    return (low + flames) * shape + wood * np.sqrt(shape)


def blast(rng, over=1.8, size=1):
    """Gunpowder: crack, pressure, a rolling tail."""
    n, t = int(over * RATE), seconds(over)
    body = between(noise(rng, n), 40, 700 / size, 1) * np.exp(-t * 5 / size) * wander(rng, n, 9) ** .5
    push = between(noise(rng, n), 25, 160, 1) * np.exp(-t * 3 / size) * np.minimum(1, t * 60)
    crack = between(noise(rng, n), 300, 7000, 1) * np.exp(-t * 40)
    return np.tanh(2 * (body + push * 3 + crack))


# A spring, and magic

def pop(rng, pitch=1):
    """A cork leaves its bottle: a push of air, and the neck answers, higher as the way becomes free."""
    t = seconds(.12)
    neck = np.sin(2 * np.pi * np.cumsum(420 * pitch * (1 + 1.5 * (t / .05).clip(0, 1))) / RATE) * np.exp(-t * 55)
    push = between(noise(rng, len(t)), 300, 3500, 1) * np.exp(-t * 160)
    return (neck + .8 * push / np.abs(push).max()) * np.minimum(1, t * 2500)


def boing(rng, over=.5, pitch=1, wobble=13):
    """A spring that is let go: one rich tone, and a mouth that opens and closes as the coil swings."""
    t = seconds(over)
    swing = np.sin(2 * np.pi * np.cumsum(wobble * (1 + t / over)) / RATE) * np.exp(-1.5 * t / over)
    phase = 2 * np.pi * np.cumsum(220 * pitch * (1 + .04 * swing + .3 * np.exp(-25 * t))) / RATE
    mouth = np.log2(9.5) + 1.1 * swing  # octaves above the tone
    out = sum(np.sin(k * phase) * (np.exp(-((np.log2(k) - mouth) / .45) ** 2) + .12 / k) for k in range(1, 32))
    return out * np.exp(-4 * t / over) * np.minimum(1, t * 800)


PENTATONIC = np.array([1, 9 / 8, 5 / 4, 3 / 2, 5 / 3])


def sparks(rng, over=1, rate=45, low=2200, high=7500, attack=.15):
    """Magic dust: tiny bells on a pentatonic ladder, strewn."""
    out = np.zeros(int((over + .9) * RATE))
    ladder = np.concatenate([261.63 * 2.0 ** octave * PENTATONIC for octave in range(8)])
    ladder = ladder[(low <= ladder) & (ladder <= high)]
    t = seconds(.8)
    for _ in range(int(over * rate)):
        at = int(over * (rng.beta(1.2, 2.2) if attack < .5 else rng.beta(2.2, 1.2)) * RATE)
        hz = rng.choice(ladder)
        damping = np.exp(-t * rng.uniform(7, 14))
        tone = np.sin(2 * np.pi * hz * t) + .3 * np.sin(2 * np.pi * 2.76 * hz * t) * np.exp(-t * 20)
        out[at:at + len(t)] += rng.uniform(.1, 1) ** 2 * damping * tone * np.minimum(1, t * 900)
    return out
