"""The forest at night."""
import numpy as np
from scipy.signal import lfilter

from creatures import chirp, hoot, owl
from loops import Loop
from signals import RATE, band, decay, one_pole, seconds


def aud_forest_env():
    """Firs at night: wind goes through the tops, a few crickets in the grass, an owl, and another one that answers."""
    s = Loop(40, 1882)
    for low, high, db, rare in ((160, 600, -50, 0.7), (500, 1800, -47, 1.2), (1200, 4500, -49, 1.8)):  # gusts: the higher, the rarer
        gust = s.drift(0.45, 1, 0.16) ** rare
        s.bed(band(low, high, tilt=-3), db, (gust, np.roll(gust, int(0.7 * RATE))), wide=0.8)
    for f, pulses, rate, every, db, pan, sings in ((4500, 5, 28, 0.70, -46, -0.7, 0.75), (4250, 4, 26, 0.83, -51, 0.35, 0.6),
                                                   (4700, 5, 30, 0.64, -53, 0.9, 0.7)):
        count = round(s.length / every)
        mood = s.drift(0, 1, 0.12)
        for i in range(count):
            at = (i + s.rng.uniform(0, 0.06)) * s.length / count
            if mood[int(at * RATE) % s.n] < sings:  # each rests now and then
                s.lay(chirp(s.rng, f * s.rng.uniform(0.997, 1.003), pulses, rate), at, db - s.rng.uniform(0, 2), pan, room=0.35)
    for at, pan in ((9.5, -0.5), (24.0, 0.4), (35.2, 0.4)):  # something small in the leaves
        for _ in range(s.rng.integers(5, 11)):
            t = seconds(0.05)
            x = s.rng.normal(size=len(t))
            leaf = lfilter(*one_pole(3500), x - lfilter(*one_pole(700), x)) * decay(0.05, 0.04)
            s.lay(leaf, at + s.rng.uniform(0, 0.8), s.rng.uniform(-56, -47), pan, room=0.2)
    s.room(0.7, high=5000, delay=0.02, loud=0.7)
    s.lay(owl(s.rng, 640), 3.2, -37, 0.5, room=0.75)
    s.lay(hoot(s.rng, 0.8, 590, 0.05), 18.7, -42, -0.75, room=0.9)
    s.lay(owl(s.rng, 655), 27.5, -41, 0.62, room=0.85)
    s.room(2.4, high=2600, delay=0.12)
    return s.finished(-35)
