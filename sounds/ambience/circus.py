"""The circus square, Zoduriro's trailer, and the stage in the tent."""
import numpy as np
from scipy.signal import lfilter

from loops import Loop
from signals import band, one_pole
from small_sounds import barrel_organ, knock
from surroundings import at_times, candles, canvas, flags, flames, now_and_then, still_air, wind, wood_gives


def aud_circussquare_env():
    """A fair without guests: bunting and canvas, a rope on its pole, shreds of a barrel organ from far away."""
    s = Loop(40, 1885)
    gust = wind(s, -48)
    flags(s, -43, gust)
    at_times(s, canvas, ((5.2, -54), (14.9, -57), (22.0, -54), (34.6, -56)), room=.3)
    for at in s.times(3.3):
        for _ in range(s.rng.integers(2, 5)):  # the rope
            s.lay(knock(460 * s.rng.uniform(.98, 1.02), 12), at, s.rng.uniform(-52, -45), -.55, room=.25)
            at += s.rng.uniform(.28, .42)
    s.room(.6, high=4000, delay=.03, loud=.6)
    for start, db in ((9.6, -46), (30.2, -49)):  # brought by the wind and taken away
        organ = barrel_organ(s.rng)
        way = np.linspace(0, 1, len(organ))
        organ *= np.sin(np.pi * way) ** 1.3 * (.65 + .35 * np.sin(2 * np.pi * way * 3.3 + start))
        s.lay(lfilter(*one_pole(1500), organ), start, db, .55, room=.8)
    s.room(1.9, high=2600, delay=.11)
    return s.finished(-34)


def aud_circustrailer_env():
    """A small warm wagon: candles at the mirror, glass beads, lanterns that sway as it gives on its springs."""
    s = Loop(32, 1886)
    still_air(s, -57)
    candles(s, -54, -.3)
    now_and_then(s, "jingle gem over=.6 rate=11 pitch=.8 soft=4", 5.5, -52, (.35, .6), room=.25)
    wagon_gives = ((3.9, -54), (11.8, -53), (19.0, -51), (27.4, -54))
    wood_gives(s, wagon_gives, 260, 45, (-.6, .6), room=.4)
    lanterns_follow = tuple((at + .7, db - 3) for at, db in wagon_gives)
    at_times(s, "rattle tin over=.3 rate=7 pitch=1.6 soft=5 ring=.4", lanterns_follow, (.0, .5), room=.3)
    s.bed(band(180, 700, tilt=-4), -55, s.drift(.1, 1, .2), wide=.5)  # the wind outside
    s.room(.3, high=3500, delay=.004)
    return s.finished(-36)


def aud_ho_onscene_env():
    """The tent from within: its roof breathes, ropes tap, the wheel of fortune moves by a peg or two."""
    s = Loop(32, 1887)
    still_air(s, -56, room=.5)
    gust = s.drift(.2, 1, .2)
    s.bed(band(140, 600, tilt=-4), -49, (gust, np.roll(gust, s.n // 20)), wide=.9, room=.3)
    at_times(s, canvas, ((2.7, -49), (10.1, -52), (17.6, -48), (25.9, -51)), (-.7, .7), room=.3)
    flames(s, -57, 0, room=.3)
    now_and_then(s, lambda rng: knock(rng.uniform(330, 420), 30), 4.4, -51, (-.9, -.5), room=.5)
    at_times(s, "ratchet counter over=.9 rate=5>2 soft=3", ((7.4, -50), (21.7, -52)), .6, room=.5)
    wood_gives(s, ((13.8, -50), (29.8, -52)), 340, 25, .1)
    s.room(1.1, high=3600, delay=.02)
    return s.finished(-36)
