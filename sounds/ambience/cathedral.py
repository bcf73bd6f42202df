"""The cathedral: nave, glass hall, roof, and the churchyard behind it."""
import numpy as np

from animals import coo, crow, frog, peep
from creatures import wings
from loops import Loop
from signals import band, gain
from small_sounds import bubble, knock
from surroundings import (at_times, candles, crackling, flames, howl, leaves, log_settles, now_and_then,
                          scurrying_leaves, still_air, surf, taut_threads, wind, wood_gives)


def aud_cathedral_env():
    """A huge cold nave: its air, wind at the old windows, a breath in the organ, wood and a door far away."""
    s = Loop(40, 1883)
    s.bed(band(120, 500, tilt=-4), -52, s.drift(.6, 1, .12), wide=.9)
    s.bed(band(300, 2500, tilt=-5), -48, s.drift(.5, 1, .15), wide=.9, room=.6)
    for f, db in ((330, -47), (415, -49), (560, -52)):  # wind finds the cracks in the glass
        s.bed(band(f * .95, f * 1.05, steep=4), db, s.drift(.2, 1, .18) ** 2, wide=.6, room=.7)
    for f, loud in ((98.1, .9), (130.8, 1), (196.2, .5)):  # pipes that are not quite shut
        turns = round(f * s.length)  # whole ones, so it closes too
        x = np.sin(2 * np.pi * turns * np.arange(s.n) / s.n) * s.drift(.35, 1, .1) ** 2 * loud * gain(-44)
        s.wet += np.stack([x, np.roll(x, 300)])
    s.bed(band(2500, 6000, tilt=-6), -60, s.drift(.3, 1, 3), wide=.8)  # candles
    # Pews give, a door falls to, somewhere a step.
    for at, f, db, pan in ((7.4, 520, -43, -.7), (7.9, 610, -49, -.7), (31.0, 470, -46, .6),
                           (16.2, 190, -42, .8), (17.0, 170, -46, .8), (25.6, 260, -46, -.2)):
        s.lay(knock(f, 60 if f < 400 else 12), at, db, pan, room=.97)
    s.room(6.5, high=3000, delay=.05, loud=1.2)
    return s.finished(-35)


def aud_glasshall_env():
    """Coloured moonlight: wind sings in a gap, panes tremble in their lead, and tick as they cool."""
    s = Loop(36, 1895)
    still_air(s, -53, 160, room=.6)
    howl(s, -50, 420, 760, s.drift(.1, 1, .18) ** 1.5, room=.75)
    for pitch, pan in ((1.3, -.8), (1.7, -.1), (2.1, .7)):
        now_and_then(s, f"rattle pane over=.22 rate=24 pitch={pitch} soft=3 ring=.5", 9, -48, pan, room=.7)
    now_and_then(s, "tap pane pitch=2.6 soft=2 ring=.5", 4.5, -51, room=.8)
    s.room(3.2, high=4200, delay=.03, loud=1.1)
    return s.finished(-36)


def aud_glasshall_candles_env():
    """The candles that now burn there."""
    s = Loop(18, 1896)
    for pan, db in ((-.65, -50), (.1, -54), (.7, -51)):
        candles(s, db, pan, room=.5)
    s.room(1.4, high=3500, delay=.02)
    return s.finished(-44)


def aud_roofcathedral_env():
    """High over the town: wind leans on the spires and howls at the gargoyles, pigeons murmur in their cote."""
    s = Loop(38, 1897)
    gust = wind(s, -49, calm=.35, gusts=.2)
    howl(s, -46, 300, 700, gust ** 2, wide=.3)
    surf(s, -60)
    now_and_then(s, lambda rng: coo(rng, rng.uniform(.92, 1.1)), 5.5, -52, (.3, .45), room=.35)
    slates = ((6.1, -50), (18.8, -48), (30.5, -51))
    at_times(s, "rattle slab over=.25 rate=13 pitch=2.4 soft=2", slates, (.2, .8), room=.3)
    s.room(.8, high=3200, delay=.05, loud=.7)
    return s.finished(-33)


def aud_roofcathedral_bird_env():
    """In the tree: a crow mutters over her nest, her young one wants more, twigs stir."""
    s = Loop(20, 1898)
    now_and_then(s, lambda rng: peep(rng, rng.uniform(.95, 1.08)), .9, -46, (.0, .15), room=.15, spread=3)
    mutters = ((2.8, -45), (9.6, -47), (15.1, -46))
    at_times(s, lambda rng: crow(rng, rng.integers(1, 3), .85, .2), mutters, .1, room=.2)
    now_and_then(s, "crumple over=.4 rate=90", 3.6, -52, (-.1, .2), room=.15)
    at_times(s, lambda rng: wings(rng, .5, "11>8", .8), ((12.3, -49),), .1, room=.2)
    s.room(.4, high=4000, delay=.01, loud=.6)
    return s.finished(-40)


def aud_behindcathedral_env():
    """Two in the morning at the pond: frogs, something that dives, reeds, and the apothecary's sign on its hook."""
    s = Loop(38, 1899)
    gust = wind(s, -55, calm=.35)
    leaves(s, -52, gust, 1, -.75)  # reeds
    for pitch, every, pan, db in ((1, 4.6, -.5, -47), (1.12, 6.8, -.15, -50)):
        now_and_then(s, lambda rng: frog(rng, rng.integers(2, 5), pitch), every, db, (pan - .05, pan + .05), .3, 1.5, 2)
    now_and_then(s, lambda rng: bubble(rng, rng.uniform(.003, .007)), 1.3, -53, (-.8, -.1), room=.3)
    at_times(s, "splash over=.5 size=.5", ((13.2, -48), (29.0, -50)), -.35, room=.3)
    at_times(s, "tap latch pitch=.5 soft=6", ((7.7, -52), (8.5, -55), (21.6, -53), (33.8, -54)), .25, room=.4)
    s.room(1.0, high=3000, delay=.04, loud=.8)
    return s.finished(-35)


def aud_behindcathedral_fire_env():
    """The thicket burns across the way: a broad fire that snaps thorns."""
    s = Loop(24, 1900)
    s.bed(band(110, 600, tilt=-3), -47, s.drift(.5, 1, 4), room=.2)  # it roars
    flames(s, -42, .05)
    flames(s, -45, -.3)
    crackling(s, -47, .008, .05, room=.15)
    now_and_then(s, "snap stick over=.05 count=3", 1.9, -47, (-.3, .35), room=.25)
    log_settles(s, ((4.9, -45), (11.8, -48), (18.6, -46)), .1)
    s.room(.7, high=3200, delay=.03, loud=.6)
    return s.finished(-34)


def aud_mg_branches_env():
    """Caught in the thorns under the roof: dry leaves come down, taut threads hum, a lit butterfly passes."""
    s = Loop(30, 1901)
    gust = wind(s, -54, calm=.3)
    leaves(s, -50, gust, .9, .3)
    scurrying_leaves(s, ((2.9, -49), (9.8, -51), (17.3, -48), (24.4, -50)), (-.8, .8))
    taut_threads(s, -57)
    now_and_then(s, lambda rng: wings(rng, rng.uniform(.5, 1), "17>22", .3), 5, -51, (-.7, -.4), room=.2)
    wood_gives(s, ((6.6, -52), (21.0, -51)), 620, 10, (-.8, .8), room=.3)
    s.room(.9, high=3600, delay=.02)
    return s.finished(-36)
