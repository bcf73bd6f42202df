"""The main menu and the screens behind it. Music plays there, so these are quieter than any room."""
from loops import Loop
from small_sounds import brush
from surroundings import (candles, clock, crackling, curtain, flags, flames, laps, now_and_then, rain, still_air, surf,
                          wind, wood_gives)


def aud_menu_env():
    """The embankment at night, the circus across the water: little waves, and now and then its flags."""
    s = Loop(30, 1960)
    gust = wind(s, -56, calm=.4)
    surf(s, -50)
    laps(s, 2.2, -46, (-.7, .7), room=.3)
    flags(s, -52, gust, ((-.35, 6.8), (-.2, 7.7)))
    s.room(1.2, high=3000, delay=.04)
    return s.finished(-36)


def aud_credits_env():
    """The same water later, when the wind has dropped."""
    s = Loop(28, 1961)
    surf(s, -54)
    laps(s, 4.5, -45, (-.8, .8), room=.5)
    s.room(1.6, high=2600, delay=.05)
    return s.finished(-38)


def curtained_room(length, seed):
    """The room with the shelves: thick curtains, little air."""
    s = Loop(length, seed)
    still_air(s, -58)
    now_and_then(s, curtain, 9, -53, (-.95, .95), room=.2)
    return s


def aud_bonus_content_env():
    """The curtained room by candlelight."""
    s = curtained_room(24, 1962)
    candles(s, -51, -.6)
    candles(s, -53, .6)
    s.room(.4, high=3200, delay=.006)
    return s.finished(-39)


def aud_achievements_env():
    """The same room with its clock."""
    s = curtained_room(24, 1963)
    clock(s, 1.2, -52, .6, pitch=.6)
    wood_gives(s, ((9.0, -53),), 400, 18, -.5)
    s.room(.4, high=3200, delay=.006)
    return s.finished(-39)


def aud_cards_env():
    """The album on the table: a low fire, the leaves of thick paper."""
    s = curtained_room(24, 1964)
    flames(s, -54, -.4)
    crackling(s, -58, .03, -.4)
    now_and_then(s, brush, 8, -54, (-.2, .3), room=.2)
    s.room(.4, high=3200, delay=.006)
    return s.finished(-39)


def aud_puzzle_env():
    """An evening over a puzzle, with rain on the window behind the curtain."""
    s = curtained_room(24, 1965)
    rain(s, -56, 1500, 900, 4500)
    s.room(.5, high=3200, delay=.008)
    return s.finished(-39)
