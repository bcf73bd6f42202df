"""The poor quarter, the rich one, the forest behind them, and Philip's house."""
from animals import coo, hoarse, strung
from creatures import owl, wings
from loops import Loop
from signals import band
from small_sounds import knock
from surroundings import (at_times, clock, crackling, crickets, flags, flames, leaves, log_settles, now_and_then,
                          scurrying_leaves, still_air, wind, wood_gives)

DOGS_MUZZLE = ((700, 1), (1400, .7), (2600, .3))


def far_dog(rng):
    return strung([(k * .45, 1, hoarse(rng, .16, (380, 520, 300), .25, DOGS_MUZZLE, .01, .07)) for k in range(2)])


def aud_poorquarter_env():
    """Leaning houses at night: washing on its line, a shutter that will not stay shut, supper behind a lit window."""
    s = Loop(36, 1890)
    gust = wind(s, -53)
    flags(s, -46, gust, ((-.65, 4.1), (-.25, 4.8), (.25, 3.7)))
    shutter = ((4.4, -48), (5.1, -52), (15.2, -50), (16.3, -49), (27.9, -51))
    at_times(s, lambda rng: knock(rng.uniform(290, 320), 30), shutter, .75, room=.35)
    now_and_then(s, "jingle cup over=.7 rate=5 pitch=1.1 soft=3 ring=.4", 7, -56, (-.85, -.7), room=.7)
    s.room(.5, high=2800, delay=.02)
    at_times(s, far_dog, ((11.0, -50), (31.6, -53)), .35, room=.95)
    s.room(1.7, high=1800, delay=.1)
    return s.finished(-34)


def aud_richquarter_env():
    """White villas under the moon: crickets in the hedge, a moth at the lantern's glass, cypresses that hardly move."""
    s = Loop(36, 1891)
    gust = wind(s, -56, calm=.3, gusts=.12)
    leaves(s, -52, gust, .9, -.5)
    crickets(s, -49, 8, .6, .95)
    moth = lambda rng: wings(rng, rng.uniform(.4, .9), "21>26", .35)
    now_and_then(s, moth, 6, -52, (.3, .4), room=.2)
    now_and_then(s, "tap pane pitch=3.2 soft=5 ring=.4", 4, -56, (.3, .4), room=.2)
    railing = ((8.8, -53), (9.7, -57), (25.1, -55))
    at_times(s, "tap gate pitch=2.2 soft=9 ring=.25", railing, -.7, room=.4)
    s.room(.9, high=3600, delay=.03, loud=.8)
    return s.finished(-35)


def aud_forest_env():
    """Firs at night: wind in their tops, a few crickets in the grass, an owl, and another one that answers."""
    s = Loop(40, 1882)
    wind(s, -50)
    crickets(s, -46, 8)
    scurrying_leaves(s, ((9.5, -47), (24.0, -49), (35.2, -47)))
    s.room(.7, high=5000, delay=.02, loud=.7)
    s.lay(owl(s.rng, 640), 3.2, -50, .5, room=.85)
    s.lay(coo(s.rng, 1.2), 18.7, -55, -.75, room=.9)
    s.lay(owl(s.rng, 655), 27.5, -52, .62, room=.9)
    s.room(2.4, high=2600, delay=.12)
    return s.finished(-35)


def aud_mg_trails_fire_env():
    """The bandit's camp fire on the map: a small heap of twigs."""
    s = Loop(18, 1892)
    flames(s, -49, .1)
    crackling(s, -52, .02, .1, room=.1)
    log_settles(s, ((5.2, -52), (13.7, -54)), .1)
    return s.finished(-39)


def aud_housephilip_env():
    """An officer's study at midnight: a low fire, the clock over it, and the cold street behind a door ajar."""
    s = Loop(34, 1893)
    still_air(s, -58)
    clock(s, .6, -50, .45, pitch=.85)
    flames(s, -55, .45)
    crackling(s, -58, .03, .45)
    log_settles(s, ((9.9, -55), (26.4, -54)), .45)
    s.bed(band(200, 1100, tilt=-4), -55, (s.drift(.1, 1, .2), s.drift(.05, .3, .2)), wide=.3)  # the street
    wood_gives(s, ((17.3, -52),), 380, 20, .3)
    s.room(.4, high=3800, delay=.006)
    return s.finished(-36)


def aud_ho_housephilip_env():
    """At Philip's desk: a watch and a travelling clock tick, the chair's leather gives, the lamp breathes."""
    s = Loop(28, 1894)
    still_air(s, -59)
    for beat, db, pan, pitch in ((.2, -60, -.5, 1.3), (.5, -56, .35, .85)):
        clock(s, beat, db, pan, room=.15, pitch=pitch)
    flames(s, -58, .6)
    at_times(s, "scrape leather over=.5 rough=.4 low=150 high=900", ((6.6, -54), (19.1, -55)), -.1, room=.2)
    s.room(.35, high=4200, delay=.005)
    return s.finished(-37)
