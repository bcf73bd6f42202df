"""The quay, Mari's house beside it, and the avenue."""
from animals import gnawing, scurry, squabble
from creatures import gull
from loops import Loop
from signals import band
from small_sounds import bubble, knock
from surroundings import (at_times, crackling, flames, laps, leaves, log_settles, now_and_then, scurrying_leaves, surf,
                          wind)


def aud_seafront_env():
    """The quay at dusk: water laps at the wall and under the moored boat, the sea beyond, a few gulls far off."""
    s = Loop(38, 1880)
    surf(s, -45)
    laps(s, 1.9, -38)
    now_and_then(s, lambda rng: bubble(rng, rng.uniform(.002, .006)), .4, -55, (-.9, .4), spread=4)
    boat_touches_the_quay = ((6.3, -48), (7.0, -52), (19.4, -50), (29.1, -48), (30.2, -51))
    at_times(s, lambda rng: knock(rng.uniform(250, 290), 60), boat_touches_the_quay, -.3, room=.3)
    s.room(.9, high=4000, delay=.02, loud=.8)
    for at, calls, db, pan, pitch in ((11.2, 4, -39, .7, 1), (15.9, 2, -43, .85, 1.08), (33.0, 3, -43, -.6, .95)):
        s.lay(gull(s.rng, calls, pitch), at, db, pan, room=.7)
    s.room(2.2, high=3200, delay=.09)
    return s.finished(-33)


def aud_housemari_env():
    """A small fire in the hearth on the right; the harbour is only a breath behind the open door on the left."""
    s = Loop(32, 1881)
    flames(s, -50, .2)
    crackling(s, -57)
    log_settles(s, ((4.7, -52), (13.1, -50), (21.8, -53), (26.0, -51)))
    s.bed(band(150, 900, tilt=-5), -54, (s.drift(.1, 1, .25), .3), wide=.2)
    s.room(.45, high=4500, delay=.004, loud=.8)
    return s.finished(-34)


def aud_avenue_env():
    """Plane trees at dusk shed dry leaves on the cobbles, a shop sign swings, water stirs below the steps."""
    s = Loop(34, 1882)
    gust = wind(s, -53)
    leaves(s, -47, gust, .8, .5)
    scurrying_leaves(s, ((3.1, -47), (12.4, -50), (20.6, -46), (29.3, -49)))
    laps(s, 3.4, -45, (-.5, -.2), room=.5)
    sign_swings = ((7.2, -50), (7.9, -54), (17.1, -52), (25.5, -50), (26.3, -53))
    at_times(s, "tap latch pitch=.45 soft=6 ring=1.5", sign_swings, -.45, room=.4)
    s.room(.9, high=3800, delay=.03, loud=.8)
    return s.finished(-34)


def mice(s, every, db, pan, room):
    now_and_then(s, lambda rng: scurry(rng, rng.uniform(.4, 1.1)), every, db, pan, room)
    now_and_then(s, lambda rng: squabble(rng, rng.uniform(.85, 1.1)), 3 * every, db + 1, pan, room, spread=4)


def aud_rats_loc_avenue():
    """Mice behind the cellar window, heard from the street: what they do more than what they say, as squeaks from afar
    are birds."""
    s = Loop(18, 1883)
    now_and_then(s, lambda rng: scurry(rng, rng.uniform(.4, 1.1)), 1.9, -47, (-.35, -.1), .3)
    now_and_then(s, gnawing, 3.1, -48, (-.35, -.1), .3)
    at_times(s, lambda rng: squabble(rng, .7), ((6.2, -49), (15.1, -51)), -.2, room=.15)
    s.room(.5, delay=.01, loud=1.2)
    return s.finished(-44)


def aud_rats_zz_avenue():
    """The same mice, close by: they run to and fro, squeak, and gnaw at something."""
    s = Loop(18, 1884)
    mice(s, 1.1, -45, (-.8, .8), .35)
    now_and_then(s, gnawing, 3.6, -48, (-.6, .6))
    s.room(.35, high=4500, delay=.006)
    return s.finished(-40)
