"""The forest at twilight, and the dark keeper's lair under it."""
from animals import SNOUT, coo, hoarse
from loops import Loop
from surroundings import (at_times, candles, crackling, curtain, drips, flames, howl, leaves, log_settles,
                          now_and_then, running_water, scurrying_leaves, still_air, wind, wood_gives)


def aud_forestext_env():
    """Fog between huge roots: moss drips, the old trunk groans, somewhere a dove calls."""
    s = Loop(36, 1950)
    gust = wind(s, -55, calm=.5, gusts=.12)
    leaves(s, -56, gust, .7, .3)
    drips(s, .8, -48, room=.25)
    trunk = ((5.8, -50), (17.2, -52), (28.9, -51))
    wood_gives(s, trunk, 200, 60, (-.1, .2), room=.25)
    scurrying_leaves(s, ((11.1, -50), (23.4, -51)))
    s.room(1.1, high=3000, delay=.04)
    at_times(s, coo, ((8.4, -53), (10.3, -54), (25.6, -55)), -.7, room=.85)
    s.room(2.2, high=2200, delay=.12)
    return s.finished(-35)


def aud_zz_benchext_env():
    """The open lantern by the bench: one small flame."""
    s = Loop(16, 1951)
    flames(s, -52, -.1)
    candles(s, -50, -.1)
    now_and_then(s, "tap latch pitch=.8 soft=6", 5, -54, -.1, room=.2)
    s.room(.3, high=4000, delay=.005, loud=.5)
    return s.finished(-42)


def aud_headquarterext_env():
    """A cave hall by green fire: drops from the stone teeth, torches, a cold breath from the depth."""
    s = Loop(36, 1952)
    still_air(s, -54, 150, room=.6)
    howl(s, -57, 200, 380, s.drift(.1, 1, .15), room=.8)
    for pan, db in ((-.9, -53), (.9, -53)):
        flames(s, db, pan, room=.3)
    drips(s, 1.7, -46, (-.8, .8), room=.75)
    at_times(s, curtain, ((9.3, -51), (25.1, -52)), (-.7, .7), room=.7)
    s.room(3.4, high=3400, delay=.04, loud=1.1)
    return s.finished(-35)


def aud_rm_headquarterext_situation_env():
    """The cerberus on guard: three throats that grumble in turn, claws on stone, the links of his collars."""
    s = Loop(22, 1953)
    heads = ((.9, 155, -.15), (4.4, 170, .15), (8.6, 140, 0), (12.1, 165, .15), (16.0, 150, -.15), (19.4, 145, 0))
    for at, pitch, pan in heads:
        growl = hoarse(s.rng, s.rng.uniform(1.1, 1.8), (pitch, pitch * 1.2, pitch * .9), .3, SNOUT, .4, .6)
        s.lay(growl, at, s.rng.uniform(-44, -41), pan, room=.15)
    now_and_then(s, "tap stone pitch=1.6 soft=2", 2.1, -48, (-.3, .3), room=.4)
    now_and_then(s, "rattle link over=.3 rate=12 pitch=.45 ring=.3", 5, -53, (-.2, .2), room=.3)
    s.room(2.4, high=2800, delay=.04)
    return s.finished(-38)


def auf_basementdoormgext_env():
    """The door with the hydra: water in one of its pipes, fire in the other, a green torch at each side."""
    s = Loop(28, 1954)
    still_air(s, -58, 110, room=.6)
    flames(s, -50, -.9, room=.25)
    flames(s, -51, .9, room=.25)
    running_water(s, -51, -.15, room=.4)
    drips(s, 2.4, -49, (-.6, .6), room=.7)
    s.room(1.6, high=3000, delay=.02)
    return s.finished(-36)


def aud_basementext_env():
    """A vault at night: the fire across the room, chains that hang from the ceiling, candles, a drop now and then."""
    s = Loop(34, 1955)
    still_air(s, -57, 100, room=.6)
    flames(s, -50, .05, room=.2)
    crackling(s, -54, .02, .1, room=.1)
    log_settles(s, ((7.7, -52), (22.6, -51)), .1)
    candles(s, -55, -.5)
    candles(s, -55, .65)
    now_and_then(s, "jingle link over=.6 rate=6 pitch=.45 soft=4", 7.5, -51, (-.6, .4), room=.6)
    drips(s, 5, -49, (-.9, -.5), room=.8)
    s.room(1.8, high=3000, delay=.025)
    return s.finished(-35)


def aud_zz_fireplaceext_env():
    """Right before that fire, with the kettle beside it."""
    s = Loop(20, 1956)
    flames(s, -46, 0)
    crackling(s, -50, .012, 0, room=.15)
    log_settles(s, ((4.4, -48), (13.3, -50)), .05)
    now_and_then(s, "rattle tin over=.3 rate=13 pitch=2.4 soft=4 ring=.3", 4, -53, -.7, room=.2)
    s.room(.5, high=3600, delay=.008, loud=.6)
    return s.finished(-37)


def aud_alchemyext_env():
    """The laboratory at work: the copper still mutters, drops run down the coil, a small burner under the glass."""
    s = Loop(30, 1957)
    still_air(s, -59, room=.5)
    running_water(s, -49, -.5, 500, low=500, lively=2)
    flames(s, -53, -.55)
    flames(s, -56, .15)
    drips(s, 1.1, -49, (-.1, .05), room=.3, size=(.0014, .0022))
    running_water(s, -56, .2, 150, 900, 5000)
    now_and_then(s, "tap bottle soft=3 ring=.5", 6, -54, (.3, .7), room=.3)
    s.room(.8, high=3600, delay=.012)
    return s.finished(-36)
