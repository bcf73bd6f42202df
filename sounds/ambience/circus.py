"""The fair."""
import numpy as np
from scipy.signal import lfilter

from loops import Loop
from signals import RATE, band, one_pole, seconds
from small_sounds import barrel_organ, knock


def aud_circussquare_env():
    """A fair without guests: bunting and canvas in the wind, a rope on its pole, shreds of a barrel organ from far away."""
    s = Loop(40, 1885)
    wind = s.drift(0.45, 1, 0.2)
    for low, high, db, rare in ((200, 700, -50, 0.7), (400, 2000, -48, 1.3)):
        s.bed(band(low, high, tilt=-3), db, (wind ** rare, np.roll(wind ** rare, RATE // 2)), wide=0.8)
    for pan, rate in ((-0.75, 7.5), (0.1, 6.2), (0.8, 8.3)):  # little flags
        turns = np.cumsum(rate * (0.6 + 0.6 * wind) * s.drift(0.8, 1.2, 1)) / RATE
        turns *= round(turns[-1]) / turns[-1]
        flap = np.maximum(np.sin(2 * np.pi * turns), 0) ** 6 * np.roll(wind, int(pan * RATE)) ** 2 * s.drift(0.05, 1, 0.6)
        s.bed(band(300, 1400, tilt=-3), -41, (flap * np.cos((pan + 1) * np.pi / 4), flap * np.sin((pan + 1) * np.pi / 4)), wide=0)
    for at, db in ((5.2, -54), (14.9, -57), (22.0, -54), (34.6, -56)):  # the tent's wall fills and falls back
        t = seconds(0.7)
        x = s.rng.normal(size=len(t))
        s.lay(lfilter(*one_pole(300), lfilter(*one_pole(300), x)) * (t / 0.08) * np.exp(1 - t / 0.08), at, db, 0.1, room=0.3)
    for at in s.times(3.3):  # a rope taps on its pole
        at, taps = at, s.rng.integers(2, 5)
        for i in range(taps):
            s.lay(knock(460 * s.rng.uniform(0.98, 1.02), 12), at + i * s.rng.uniform(0.28, 0.42), s.rng.uniform(-52, -45), -0.55, room=0.25)
    s.room(0.6, high=4000, delay=0.03, loud=0.6)
    for start, db in ((9.6, -46), (30.2, -49)):  # brought by the wind and taken away
        organ = barrel_organ(s.rng)
        u = np.linspace(0, 1, len(organ))
        organ *= np.sin(np.pi * u) ** 1.3 * (0.65 + 0.35 * np.sin(2 * np.pi * u * 3.3 + start))
        s.lay(lfilter(*one_pole(1500), organ), start, db, 0.55, room=0.8)
    s.room(1.9, high=2600, delay=0.11)
    return s.finished(-34)
