"""The museum at night."""
import numpy as np

from loops import Loop
from loudness import ear
from signals import RATE, band, gain
from small_sounds import knock, ring_body, tick


def aud_museumhall_env():
    """Marble at three in the morning: a clock ticks across the hall, drizzle on the high windows, old armour."""
    s = Loop(36, 1884)
    s.bed(band(160, 900, tilt=-4), -54, s.drift(0.6, 1, 0.1), wide=0.9, room=0.3)
    for side in (0, 1):  # drizzle on glass
        drops = np.zeros(s.n)
        where = s.rng.integers(0, s.n, int(s.length * 160))
        np.add.at(drops, where, np.minimum(s.rng.exponential(1, len(where)) ** 1.5, 4) * s.rng.choice((-1, 1), len(where)))
        fall = s.filtered(drops, lambda f: band(1200, 4200, tilt=-4)(f) * ear(f))
        fall *= gain(-55) / fall.std() * s.drift(0.4, 1, 0.15)
        s.dry[side] += 0.5 * fall
        s.wet[side] += 0.5 * fall
    s.bed(band(600, 3500, tilt=-5), -58, s.drift(0.4, 1, 0.15), wide=0.9)  # and on the roof
    beats = 2 * round(s.length / 1.0)  # whole swings, tick and tock
    for i in range(beats):
        s.lay(tick(i % 2), (i + 0.35) * s.length / beats, -47, -0.45, room=0.35)
    for at, f, db, pan in ((12.6, 1450, -46, -0.7), (28.3, 1720, -48, -0.65)):  # a plate of the armour cools
        hit = np.r_[np.hanning(10), np.zeros(RATE // 2)]
        s.lay(ring_body(hit, [(f, 0.3, 1), (f * 1.53, 0.2, 0.6), (f * 2.31, 0.1, 0.3)]), at, db, pan, room=0.8)
    s.lay(knock(430, 14), 20.4, -46, 0.6, room=0.85)  # the parquet upstairs
    s.room(1.8, high=4000, delay=0.03)
    return s.finished(-36)
