"""The post station: the street before it, the yard, the hall that Reze made a stage of, the curse."""
from animals import cluck, robin
from loops import Loop
from small_sounds import brush, knock
from surroundings import (at_times, candles, clock, curtain, flames, howl, hum, now_and_then, running_water, still_air,
                          taut_threads, wind, wood_gives)


def aud_nearstation_env():
    """Mist before dawn: the river under the planks, the station's clock, wires that sing, the first robin."""
    s = Loop(38, 1912)
    gust = wind(s, -56, calm=.4)
    howl(s, -59, 230, 380, gust, wide=.2, room=.5)  # the wires
    running_water(s, -50, (-.5, .5), 500, low=700, room=.15)
    clock(s, 2, -49, 0, room=.5, pitch=.6)
    at_times(s, "tap latch pitch=.55 soft=6", ((8.2, -53), (9.0, -56), (27.3, -54)), -.3, room=.4)  # the cobbler's boot
    s.room(.9, high=3400, delay=.03, loud=.8)
    at_times(s, robin, ((5.9, -46), (13.4, -49), (17.0, -47), (30.8, -48)), .75, room=.8)
    s.room(1.9, high=5000, delay=.08)
    return s.finished(-34)


def aud_ho_mail_env():
    """The mail coach in its yard: letters stir on the stones, hens talk in their sleep, the sheep's bell, a lantern."""
    s = Loop(32, 1913)
    wind(s, -55, calm=.35)
    now_and_then(s, brush, 2.6, -51, (-.7, .7), room=.2)
    now_and_then(s, cluck, 4.4, -47, (-.95, -.75), room=.4, closest=2)
    now_and_then(s, "tap bell.small pitch=.42 soft=4 ring=.25", 6, -52, (.35, .45), room=.3)
    at_times(s, "rattle tin over=.25 rate=8 pitch=1.5 soft=4 ring=.4", ((7.7, -52), (22.4, -53)), -.3, room=.3)
    wood_gives(s, ((13.1, -49), (27.0, -51)), 210, 50, .3, room=.3)  # the coach on its springs
    s.room(.6, high=3400, delay=.015, loud=.8)
    return s.finished(-35)


def aud_poststation_env():
    """A waiting hall turned into a stage: threads hum, footlights flutter, trunks settle, outside a robin begins."""
    s = Loop(36, 1914)
    still_air(s, -55, room=.5)
    taut_threads(s, -54)
    flames(s, -59, 0, room=.4)  # the footlights
    at_times(s, "tap leather soft=2", ((5.1, -48), (16.0, -50), (29.4, -49)), (.6, .9), room=.5)
    wood_gives(s, ((10.2, -49), (23.8, -50)), 330, 25, (-.5, .3), room=.7)
    now_and_then(s, curtain, 8, -50, (-.3, .3), room=.5)  # the curtain
    at_times(s, robin, ((3.0, -50), (12.8, -53), (19.9, -51), (32.6, -52)), -.8, room=.9)
    s.room(1.9, high=3000, delay=.03)
    return s.finished(-36)


def aud_spellbook_env():
    """The open spell book hums and glitters, and its leaves will not lie still."""
    s = Loop(18, 1915)
    for f, db, pan in ((220, -50, -.2), (330, -52, .2), (495, -56, 0)):
        hum(s, f, db, s.drift(.3, 1, .7), pan)
    now_and_then(s, "sparks over=.5 rate=14 low=2600 high=6000", 2.2, -52, (-.4, .4), room=.6)
    now_and_then(s, brush, 4, -53, (-.2, .2), room=.3)
    s.room(1.6, high=5000, delay=.02)
    return s.finished(-40)


def aud_mg_curse_env():
    """Before the curse: threads wind and unwind, the puppets on them touch each other, two candles."""
    s = Loop(30, 1916)
    still_air(s, -57, room=.5)
    taut_threads(s, -50, tremble=11)
    puppets = lambda rng: knock(rng.uniform(700, 1000), 14)
    now_and_then(s, puppets, 2.6, -51, (-.9, -.6), room=.5)
    now_and_then(s, puppets, 3.4, -52, (.6, .9), room=.5)
    candles(s, -56, 0)
    now_and_then(s, brush, 9, -52, 0, room=.4)
    s.room(1.7, high=3400, delay=.02)
    return s.finished(-36)
