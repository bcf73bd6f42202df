"""What many rooms share: wind, rain, water, fire, clocks, quiet. Each function lays it on a loop `s`. `db` is how loud
the ear finds it at its fullest; `pan` is a place from -1 (left) to 1, or two between which it is drawn."""
import numpy as np

from creatures import chirp
from loudness import ear
from signals import RATE, band, gain, seconds
from small_sounds import brush, bubble, crackle, ember, knock, lap, tick


def sides(curve, pan):
    """A curve for each ear."""
    return curve * np.cos((pan + 1) * np.pi / 4) * 1.4, curve * np.sin((pan + 1) * np.pi / 4) * 1.4


def now_and_then(s, make, every, db, pan=(-.8, .8), room=.3, spread=3, closest=0):
    """Small sounds at uneven moments, `every` so many seconds. make: an effect, or a function of the chances."""
    for at in s.times(every, closest):
        s.lay(made(s, make), at, min(s.rng.normal(db, spread), db + 1.5 * spread), place(s, pan), room)


def at_times(s, make, moments, pan=0.0, room=.5):
    """Rare sounds, each at its own (second, db)."""
    for at, db in moments:
        s.lay(made(s, make), at, db, place(s, pan), room)


def made(s, make):
    return make if isinstance(make, str) else make(s.rng)


def place(s, pan):
    return s.rng.uniform(*pan) if isinstance(pan, tuple) else pan


def levelled(s, both_sides, db):
    """As loud on average as db says to the ear."""
    return both_sides * gain(db) / s.filtered(both_sides.sum(0), ear).std()


# Air

def wind(s, db, calm=.45, gusts=.16, low=170, high=4000):
    """Gusts that flutter and go from left to right: the higher a tone, the rarer it is. Gives back their strength."""
    gust = s.drift(calm, 1, gusts)
    air, middle = gust * s.drift(.5, 1, 3), (low * high) ** .5
    for start, end, louder, rare in ((low, .75 * middle, -2, .7), (.6 * middle, 2 * middle, 0, 1.2),
                                     (1.5 * middle, high, -3, 1.8)):
        swell = air ** rare
        s.bed(band(start, end, tilt=-5), db + louder, (swell, np.roll(swell, int(.7 * RATE))), wide=.8)
    s.bed(band(300, high, tilt=-4), db - 10, wide=.9)  # never quite still
    return gust


def howl(s, db, low=260, high=620, gust=1.0, wide=.35, room=.4):
    """Wind finds a gap: a tone that rises and falls. It needs `wind` or `still_air` around it. wide: in octaves."""
    steps = np.arange(np.log2(low), np.log2(high) + .01, wide * .6)
    height = s.drift(steps[0], steps[-1], .35)
    for step in steps:
        near = np.exp(-((height - step) / wide) ** 2)
        s.bed(band(2 ** (step - .15), 2 ** (step + .15), steep=3), db, near * gust, wide=.4, room=room)


def hum(s, f, db, curve=1.0, pan=0.0, room=.5, overtones=(1, .35, .2)):
    """Something taut or enchanted sounds by itself: a tone that beats with its neighbour."""
    tone = np.zeros(s.n)
    for k, loud in enumerate(overtones, 1):
        for off in (-.0017, .0017):
            turns = round(f * k * (1 + off) * s.length)  # whole ones, so that it closes
            tone += loud * np.sin(2 * np.pi * (turns * np.arange(s.n) / s.n + s.rng.random()))
    tone *= gain(db) / s.filtered(tone, ear).std()
    tone = np.array(sides(tone * curve, pan))
    s.dry += (1 - room) * tone
    s.wet += room * tone


def taut_threads(s, db, tremble=7):
    """The violet threads of the curse hum under their load, one after the other."""
    for f, pan in ((220, -.6), (233, .6), (330, .1)):
        hum(s, f, db, s.drift(0, 1, .3) ** 2 * s.drift(.5, 1, tremble), pan, room=.6)


def leaves(s, db, gust, dry=1.0, pan=0.0):
    """A tree moves in the wind. dry: 1 for autumn's leaves, .6 for needles."""
    shiver = s.drift(.2, 1, 7) * gust ** 2
    s.bed(band(1500 * dry, 6500 * dry, tilt=-3), db, sides(shiver, pan), wide=.6)


def still_air(s, db, low=130, room=.3):
    """What is left when nothing is heard. It reaches high: a dull one sounds like a far-off battle."""
    s.bed(band(low, 4000, tilt=-5), db, s.drift(.6, 1, .12), wide=.9, room=room)


# Water

def surf(s, db, low=110):
    """The sea, some way off."""
    s.bed(band(low, 700, tilt=-3), db, s.drift(.5, 1, .25), wide=.8)
    s.bed(band(500, 3500, tilt=-4), db, (s.drift(.15, 1, .3), s.drift(.15, 1, .3)))


def laps(s, every, db, pan=(-.8, .35), room=.25):
    """Water comes up against stone."""
    for at in s.times(every, closest=.8):
        strength = s.rng.uniform(.25, 1)
        s.lay(lap(s.rng, strength), at, db - 8 + 8 * strength, place(s, pan), room)


def drips(s, every, db, pan=(-.8, .8), room=.6, size=(.0022, .0045)):
    """Single drops into a puddle: a touch, and the air that it takes down."""
    for at in s.times(every, closest=.25):
        where, loud = place(s, pan), min(s.rng.normal(db, 2.5), db + 2)
        s.lay(crackle(s.rng), at, loud - 12, where, room)
        s.lay(bubble(s.rng, s.rng.uniform(*size)), at + s.rng.uniform(.008, .02), loud, where, room)


LOUDEST_BUBBLE = 8  # one that stood out would come again with each round


def running_water(s, db, pan, a_second=300, low=350, high=4500, lively=1.0, room=.25):
    """A gutter, a stream, a pot: very many bubbles, few of them loud. lively=2 is on the boil."""
    busy, water = s.drift(.4, 1, 1.5), np.zeros((2, s.n))
    for at in s.rng.integers(0, s.n, int(a_second * s.length)):
        f = low * (high / low) ** s.rng.random()
        loss = lively * (.043 * f + .0014 * f ** 1.5)
        t = seconds(min(7 / loss, .3))
        turns = f * (t + (s.rng.random() < .3) * s.rng.uniform(0, .08) * loss * t ** 2)  # some rise
        ring = np.sin(2 * np.pi * turns) * np.exp(-loss * t) * np.minimum(1, t * 2500)
        loud = busy[at] * (low / f) ** .3 * min(s.rng.pareto(2.5), LOUDEST_BUBBLE)
        water[:, (at + np.arange(len(t))) % s.n] += np.outer(sides(loud, place(s, pan)), ring)
    s.dry += (1 - room) * levelled(s, water, db)
    s.wet += room * levelled(s, water, db)


def rain(s, db, a_second=1200, low=1200, high=6000, room=.5):
    """Drops on glass or stone. Fewer than a thousand a second sound like shots."""
    for side in (0, 1):
        drops = np.zeros(s.n)
        where = s.rng.integers(0, s.n, int(s.length * a_second))
        weight = np.minimum(s.rng.exponential(1, len(where)) ** 1.5, 4)
        np.add.at(drops, where, weight * s.rng.choice((-1, 1), len(where)))
        fall = s.filtered(drops, lambda f: band(low, high, tilt=-4)(f) * ear(f))
        fall *= gain(db) / fall.std() * s.drift(.4, 1, .15)
        s.dry[side] += (1 - room) * fall
        s.wet[side] += room * fall


# Fire

def flames(s, db, pan=0.0, room=0.0):
    """The breath of a fire, and its draught, which is less: alone it is a leak of steam."""
    for low, high, louder, flicker in ((110, 500, 0, .5), (400, 3500, -5, .3)):
        s.bed(band(low, high, tilt=-4), db + louder, sides(s.drift(flicker, 1, 6) * s.drift(.6, 1, .4), pan), .4, room)


def crackling(s, db, every=.02, pan=.45, room=.2):
    """Wood bursts, busily for a while, and less. Fewer than thirty a second sound like steps or shots."""
    busy = s.drift(.6, 1, .5)
    for at in s.times(every):
        if s.rng.random() < busy[int(at * RATE) % s.n]:
            s.lay(ember(s.rng), at, min(s.rng.normal(db, 5), db + 5), pan + s.rng.uniform(-.25, .25), room)


def log_settles(s, moments, pan=.45):
    """A log sinks into the embers, and sparks fly."""
    for at, db in moments:
        s.lay(brush(s.rng, .4, 200, 1200, 15), at, db - 3, pan, room=.3)
        for _ in range(7):
            s.lay(ember(s.rng), at + s.rng.exponential(.07), db - s.rng.uniform(0, 8), pan, room=.3)


def candles(s, db, pan=0.0, room=.3):
    """Wicks that flutter, and spit now and then."""
    s.bed(band(250, 900, tilt=-4), db - 2, sides(s.drift(0, 1, 9) * s.drift(.1, 1, .5), pan), .5, room)
    s.bed(band(2000, 6000, tilt=-6), db, sides(s.drift(.2, 1, 5), pan), .8, room)
    now_and_then(s, crackle, 1.6, db + 2, (pan - .2, pan + .2), room)


# Things

def clock(s, beat, db, pan=0.0, room=.35, pitch=1.0):
    """Whole swings, tick and tock, some `beat` seconds apart. pitch: .5 in a tower, 1 on a shelf, 1.3 in a pocket."""
    beats = 2 * round(s.length / beat / 2)
    for i in range(beats):
        s.lay(tick(i % 2, pitch), (i + .35) * s.length / beats, db, pan, room)


def wood_gives(s, moments, f=460, soft=14, pan=0.0, room=.6):
    """A board, a beam, a pew: one dry knock, and a lower one that answers."""
    for at, db in moments:
        pitch, where = f * s.rng.uniform(.85, 1.2), place(s, pan)
        s.lay(knock(pitch, soft), at, db, where, room)
        if s.rng.random() < .6:
            s.lay(knock(pitch * s.rng.uniform(.8, .92), soft), at + s.rng.uniform(.12, .5), db - 5, where, room)


def flags(s, db, gust, places=((-.75, 7.5), (.1, 6.2), (.8, 8.3)), low=300, high=2200):
    """Cloth on a line or a pole, each piece with its (pan, flaps a second)."""
    for pan, rate in places:
        turns = np.cumsum(rate * (.6 + .6 * gust) * s.drift(.8, 1.2, 1)) / RATE
        turns *= round(turns[-1]) / turns[-1]
        flap = np.maximum(np.sin(2 * np.pi * turns), 0) ** 6 * np.roll(gust, int(pan * RATE)) ** 2 * s.drift(.05, 1, .6)
        s.bed(band(low, high, tilt=-3), db, sides(flap, pan), wide=0)


def canvas(rng):
    """A tent's wall fills and falls back."""
    return brush(rng, rng.uniform(.8, 1.2), 220, 1600, 5)


def curtain(rng):
    """Heavy cloth sways and hangs still."""
    return brush(rng, rng.uniform(1, 1.6), 300, 2500, 7)


# Small lives

def crickets(s, db, count=6, every=.5, pitch=1.0, room=.35):
    """Each with a tone and a pace of its own, the nearest as loud as db. One or two alone beep. Twice a loop they all
    fall silent for some seconds, as if somebody went by."""
    hushes = [(at, s.rng.uniform(4.5, 6.5)) for at in s.times(s.length / 2, closest=s.length / 3)]
    for _ in range(count):
        f, rate, own = 4600 * pitch * s.rng.uniform(.94, 1.06), s.rng.uniform(30, 42), s.rng.uniform(0, 6)
        where, mood = s.rng.uniform(-.9, .9), s.drift(0, 1, .12)
        chirps = round(s.length / every / s.rng.uniform(.9, 1.2))
        for i in range(chirps):
            at = (i + s.rng.uniform(0, .06)) * s.length / chirps
            hushed = any((at - start) % s.length < lasts for start, lasts in hushes)
            if not hushed and mood[int(at * RATE) % s.n] < .8:  # it rests now and then
                s.lay(chirp(s.rng, f, 4, rate), at, db - own - s.rng.uniform(0, 2), where, room)


def bees(s, db, count=12, pan=(-.3, .3)):
    """A swarm about its hive: each bee with its own tone, coming nearer and going."""
    swarm = np.zeros((2, s.n))
    for _ in range(count):
        turns = np.cumsum(s.rng.uniform(190, 260) * s.drift(.93, 1.07, 1.5)) / RATE
        turns *= round(turns[-1]) / turns[-1]
        buzz = ((turns % 1) ** 2 * 2 - .66) * s.drift(.05, 1, .5)
        swarm += np.outer(sides(1, place(s, pan)), buzz)
    s.dry += levelled(s, np.array([s.filtered(x, lambda f: band(250, 3500)(f) * (f > 0)) for x in swarm]), db)


def leaf(rng):
    """One dry leaf scrapes over the ground."""
    return brush(rng, rng.uniform(.06, .14), 1400, 6500, 90)


def scurrying_leaves(s, moments, pan=(-.6, .6)):
    """Wind drives some dry leaves over the ground, or something small goes through them."""
    for at, db in moments:
        where = place(s, pan)
        for _ in range(s.rng.integers(6, 13)):
            s.lay(leaf(s.rng), at + s.rng.uniform(0, .8), db - s.rng.uniform(0, 9), where, room=.2)
