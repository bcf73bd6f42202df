"""The museum: its portico in the drizzle, the hall, the archive."""
import numpy as np

from loops import Loop
from signals import RATE, band
from small_sounds import brush, knock, ring_body
from surroundings import at_times, clock, drips, now_and_then, rain, running_water, sides, still_air, wind, wood_gives


def aud_nearmuseum_env():
    """Drizzle at three in the morning, puddles, a gutter; the raised bridge stirs in its chains."""
    s = Loop(36, 1910)
    wind(s, -58, calm=.4)
    rain(s, -51, 2500, 900, room=.2)
    drips(s, .45, -50, (-.3, .9), room=.25)
    running_water(s, -51, -.75)  # the gutter
    chains = ((5.5, -53), (16.9, -55), (27.6, -52))
    at_times(s, "jingle link over=.7 rate=9 pitch=.6 soft=4", chains, .55, room=.5)
    s.room(1.0, high=3800, delay=.03, loud=.8)
    return s.finished(-33)


def aud_museumhall_env():
    """Marble at three in the morning: drizzle on the high windows, old armour, a clock some halls away."""
    s = Loop(36, 1884)
    still_air(s, -58, 160)
    rain(s, -58)
    clock(s, 1, -49, .25, room=.8, pitch=.8)
    for at, f, db, pan in ((12.6, 1450, -48, -.7), (28.3, 1720, -49, -.65)):  # a plate of the armour cools
        touch = np.r_[np.hanning(10), np.zeros(RATE // 2)]
        s.lay(ring_body(touch, [(f, .12, 1), (f * 1.53, .08, .6), (f * 2.31, .05, .3)]), at, db, pan, room=.7)
    s.lay(knock(430, 14), 20.4, -54, .6, room=.85)  # the parquet upstairs
    s.room(1.8, high=4000, delay=.03)
    return s.finished(-36)


def aud_bookstorage_env():
    """The archive at four: gas lamps hiss, shelves bear their load, the globe turns a little, a page sinks back."""
    s = Loop(34, 1911)
    still_air(s, -59)
    for pan in (-.5, 0, .35):  # the lamps
        s.bed(band(2200, 5500, tilt=-4), -77, sides(s.drift(.7, 1, 2), pan), wide=.2)
    at_times(s, lambda rng: brush(rng, 1.3, 250, 1600, 12), ((7.3, -52), (20.9, -53)), .5, room=.3)  # the globe
    now_and_then(s, brush, 6.5, -54, (-.8, .8), room=.25, spread=2, closest=3)
    wood_gives(s, ((4.4, -56), (14.8, -54), (23.9, -57)), 240, 30, (-.8, .8), room=.45)
    at_times(s, "tap book soft=2", ((9.9, -61), (28.8, -60)), (-.6, .6), room=.4)
    s.room(.4, high=2600, delay=.008, loud=.8)
    return s.finished(-39)
