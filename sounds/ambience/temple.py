"""A month later: the Order's temple, its chronicle and its safe."""
from animals import robin, sparrow
from loops import Loop
from small_sounds import brush
from surroundings import at_times, candles, clock, crackling, curtain, flames, hum, now_and_then, still_air, wood_gives


def aud_entrypointext_env():
    """A round hall in the morning sun: the Order's flame in its bowl, banners, sparrows outside the high windows."""
    s = Loop(34, 1920)
    still_air(s, -56, room=.6)
    flames(s, -48, -.3, room=.15)
    crackling(s, -57, .025, -.3, room=.1)
    for f in (440, 660):  # what is not wood in that fire
        hum(s, f, -62, s.drift(.1, 1, .5), -.25, room=.8)
    now_and_then(s, sparrow, 1.1, -53, (.2, .8), room=.85, spread=4)
    now_and_then(s, curtain, 9, -53, (-.4, .2), room=.6)
    s.room(2.6, high=4200, delay=.03)
    return s.finished(-35)


def aud_storyext_env():
    """At the chronicle: brass planets click round, scrolls settle on their shelves, a bird sings in the garden."""
    s = Loop(30, 1921)
    still_air(s, -59)
    clock(s, .75, -53, .5, pitch=1.25)
    now_and_then(s, brush, 5, -50, (-.9, -.2), room=.25)
    at_times(s, robin, ((2.8, -50), (8.9, -53), (14.2, -51), (24.3, -52)), .6, room=.8)
    wood_gives(s, ((11.6, -51), (20.5, -52)), 420, 16, -.7, room=.4)
    s.room(.7, high=4200, delay=.01)
    return s.finished(-36)


def aud_safedoorext_env():
    """Close to the safe's round door: two lanterns burn beside it, and deep inside a wheelwork waits."""
    s = Loop(26, 1922)
    still_air(s, -57, room=.5)
    candles(s, -53, -.8)
    candles(s, -54, .8)
    clock(s, .5, -54, .1, room=.8, pitch=.5)
    at_times(s, "tap iron pitch=1.6 soft=5 ring=.35", ((6.1, -51), (17.9, -52)), (-.4, .4), room=.6)
    s.room(1.2, high=2400, delay=.015)
    return s.finished(-37)
