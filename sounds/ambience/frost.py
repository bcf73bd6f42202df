"""A month later, first frost: the avenue, the burnt circus, the poor quarter with its forge, the rich one at sunset."""
from animals import SNOUT, blackbird, cluck, crow, hay, hoarse, hoof, horse_blows, sparrow
from loops import Loop
from signals import band
from small_sounds import knock
from surroundings import (at_times, bees, canvas, clock, crackling, drips, flags, flames, howl, leaves, log_settles,
                          now_and_then, running_water, still_air, wind, wood_gives)


def aud_avenuext_env():
    """A clear cold morning: icicles drip, the street clock ticks on without its hands, sparrows, a crow."""
    s = Loop(36, 1930)
    wind(s, -55, calm=.3, low=260)
    drips(s, 1.6, -49, (-.9, .1), room=.3, size=(.002, .0032))  # twice as many are frogs
    clock(s, 1.2, -49, .15, room=.4, pitch=.5)
    now_and_then(s, sparrow, .8, -51, (.4, .95), room=.5, spread=4)
    ice = ((7.9, -51), (19.3, -53), (30.2, -50))
    at_times(s, "snap glass over=.05 count=3 ring=.2 soft=2", ice, .5, room=.3)  # in the puddle
    s.room(.7, high=4500, delay=.025, loud=.8)
    at_times(s, lambda rng: crow(rng, rng.integers(2, 4), 1.08), ((12.6, -48), (26.8, -51)), .7, room=.5)
    s.room(1.8, high=3000, delay=.1)
    return s.finished(-34)


def aud_circussquareext_env():
    """Noon over the burnt tent: torn canvas, half a line of bunting, the empty cage, the wagon's shutter."""
    s = Loop(36, 1931)
    gust = wind(s, -54)
    flags(s, -46, gust, ((-.8, 7.1), (-.2, 4.4), (.2, 3.6)))
    at_times(s, canvas, ((4.1, -51), (13.7, -53), (23.0, -50), (31.8, -52)), room=.3)
    wood_gives(s, ((6.2, -49), (15.4, -51), (25.7, -50)), 310, 30, .75, room=.3)  # the shutter
    cage = ((8.8, -50), (18.2, -52), (28.1, -49))
    at_times(s, "tap rod pitch=1.4 soft=5 ring=.4", cage, .3, room=.3)
    at_times(s, "jingle link over=.5 rate=8 pitch=.7 soft=4", tuple((at + .4, db - 3) for at, db in cage), .3, room=.3)
    s.room(.7, high=3600, delay=.03, loud=.7)
    return s.finished(-34)


def aud_rm_circussquareext_situation_env():
    """Since the phoenix came: what it touched smoulders, and sparks ring as they go out."""
    s = Loop(20, 1932)
    flames(s, -49, .1)
    crackling(s, -54, .03, .1)
    now_and_then(s, "sparks over=.35 rate=12 low=2800 high=6500", 2.4, -54, (-.2, .7), room=.5)
    s.room(1.0, high=4500, delay=.02, loud=.8)
    return s.finished(-39)


def aud_backstagemgext_env():
    """At the stage door's lock: canvas on both sides, its cords, and a drum inside that has not run down."""
    s = Loop(28, 1933)
    gust = wind(s, -58)
    flags(s, -48, gust, ((-.9, 3.3), (.9, 2.9)))
    at_times(s, canvas, ((5.4, -50), (14.2, -52), (22.7, -51)), (-.9, .9), room=.3)
    now_and_then(s, lambda rng: knock(rng.uniform(480, 540), 12), 2.9, -52, (.7, .9), room=.25)
    clock(s, 1.4, -55, pitch=.7)
    s.room(.4, high=3000, delay=.01)
    return s.finished(-36)


def aud_wagonhoext_env():
    """A cosy wagon at noon: the samovar simmers, its lid trembles, cups answer, the wagon gives."""
    s = Loop(30, 1934)
    still_air(s, -59)
    running_water(s, -52, -.4, 500, low=600, lively=2, room=.15)
    s.bed(band(1800, 6000, tilt=-4), -61, (s.drift(.5, 1, 1.5), .3), wide=.3)  # its steam
    now_and_then(s, "rattle tin over=.35 rate=15 pitch=2.2 soft=4 ring=.3", 4.2, -54, (-.5, -.3), room=.15)
    now_and_then(s, "tap cup pitch=1.3 soft=3 ring=.5", 5, -55, (-.6, -.2), room=.2)
    wood_gives(s, ((8.3, -55), (20.2, -54)), 250, 45, (-.3, .7), room=.4)
    s.room(.3, high=3800, delay=.005)
    return s.finished(-36)


def aud_behindsceneext_env():
    """Behind the scenes: ropes with their sandbags, an iron stove that ticks as it warms, sparrows above."""
    s = Loop(34, 1935)
    still_air(s, -57, room=.5)
    flames(s, -55, .2)
    crackling(s, -60, .025, .2)
    now_and_then(s, "tap tin pitch=1.9 soft=3 ring=.25", 3.1, -54, (.15, .25), room=.3)
    ropes = ((5.2, -50), (6.0, -53), (15.7, -51), (16.9, -52), (27.4, -50))
    at_times(s, lambda rng: knock(rng.uniform(220, 300), 50), ropes, (-.8, .0), room=.5)
    now_and_then(s, sparrow, 1.7, -54, (-.6, .6), room=.9, spread=4)
    s.room(1.0, high=3600, delay=.02)
    return s.finished(-36)


def aud_poorquarterext_env():
    """Thin snow in the afternoon: the forge burns in its corner, a cart horse waits, stiff washing, sparrows."""
    s = Loop(36, 1936)
    flags(s, -52, wind(s, -56, calm=.35), ((-.7, 2.6), (.35, 2.2)))
    flames(s, -50, -.4, room=.2)
    crackling(s, -55, .025, -.4)
    at_times(s, hoof, ((3.7, -46), (4.6, -49), (14.4, -47), (24.9, -48), (25.5, -46)), .3, room=.25)
    at_times(s, hay, ((7.3, -50), (18.6, -51), (29.0, -50)), .2, room=.2)
    at_times(s, horse_blows, ((12.6, -49), (33.2, -50)), .2, room=.2)
    now_and_then(s, "jingle link over=.4 rate=9 pitch=.8 soft=3", 8, -53, (.4, .55), room=.2)
    now_and_then(s, sparrow, 1.6, -53, (-.9, .9), room=.6, spread=4)
    s.room(.6, high=3600, delay=.03, loud=.7)
    return s.finished(-34)


def aud_chainext_env():
    """In the smithy: a deep fire, chains and shoes on their hooks, a hen in the straw, the horse at the window."""
    s = Loop(32, 1937)
    flames(s, -47, .4, room=.15)
    crackling(s, -52, .015, .4)
    log_settles(s, ((8.1, -50), (19.5, -52), (28.0, -50)), .4)
    now_and_then(s, "jingle link over=.6 rate=7 pitch=.5 soft=4", 5.5, -51, (-.2, .3), room=.35)
    now_and_then(s, cluck, 6, -45, (-.9, -.75), room=.3, closest=2.5)
    at_times(s, horse_blows, ((5.0, -50), (23.7, -51)), -.55, room=.3)
    at_times(s, hay, ((12.7, -51),), -.55, room=.3)
    s.room(.5, high=3800, delay=.01)
    return s.finished(-35)


def aud_gatemgext_env():
    """Before the snowed-up gate: wind leans on its planks, two lanterns swing, snow trickles from the beam."""
    s = Loop(28, 1938)
    gust = wind(s, -53, calm=.3)
    howl(s, -51, 320, 560, gust ** 2, wide=.25)  # through the cracks
    wood_gives(s, ((4.6, -52), (15.3, -53), (23.8, -51)), 170, 60, (-.3, .3), room=.3)
    for pan, pitch in ((-.9, 1.5), (.9, 1.3)):
        now_and_then(s, f"rattle tin over=.3 rate=7 pitch={pitch} soft=5 ring=.4", 6, -53, pan, room=.2)
    now_and_then(s, "hiss over=.9 low=1800 high=6000 attack=.2", 7, -53, (-.6, .6), room=.1)
    s.room(.4, high=3000, delay=.01)
    return s.finished(-35)


def aud_richquarterext_env():
    """Late roses at sunset, a few bees still in them; a blackbird on the gable, crumbs of the broken paving."""
    s = Loop(36, 1939)
    gust = wind(s, -57, calm=.3)
    leaves(s, -52, gust, .9, .6)
    bees(s, -56, 7, (.3, .9))
    now_and_then(s, "tap pebble soft=2", 3.2, -53, (-.3, .3), room=.2)
    s.room(.6, high=4000, delay=.02, loud=.7)
    song = ((3.2, -45), (9.9, -48), (14.1, -46), (22.7, -47), (30.4, -46))
    at_times(s, blackbird, song, -.5, room=.7)
    s.room(1.6, high=5000, delay=.07)
    return s.finished(-34)


def aud_rm_richquarterext_situation_env():
    """The cyclops on his cracked paving: he shifts his feet, mutters, and stones roll out of his way."""
    s = Loop(22, 1940)
    feet = ((1.8, -42), (3.0, -44), (10.6, -43), (17.7, -42), (18.8, -45))
    at_times(s, "tap earth pitch=1.2", feet, (-.1, .2), room=.3)
    rubble = tuple((at + .15, db - 8) for at, db in feet)
    at_times(s, "rattle pebble over=.6 rate=6 soft=3", rubble, (-.3, .4), room=.2)
    mutters = lambda rng: hoarse(rng, rng.uniform(.7, 1.2), (120, 150, 110), .25, SNOUT, .2, .4)
    at_times(s, mutters, ((5.6, -44), (13.5, -45), (20.6, -45)), .05, room=.15)
    s.room(.9, high=2600, delay=.03)
    return s.finished(-39)
