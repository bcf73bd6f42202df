"""The cathedral, inside."""
import numpy as np

from loops import Loop
from signals import RATE, band, gain
from small_sounds import knock


def aud_cathedral_env():
    """A huge cold nave: its air, wind at the old windows, a breath in the organ, wood and a door far away."""
    s = Loop(40, 1883)
    s.bed(band(120, 500, tilt=-4), -52, s.drift(0.6, 1, 0.12), wide=0.9)
    s.bed(band(300, 2500, tilt=-5), -48, s.drift(0.5, 1, 0.15), wide=0.9, room=0.6)
    for f, db in ((330, -47), (415, -49), (560, -52)):  # wind finds the cracks in the glass
        s.bed(band(f * 0.95, f * 1.05, steep=4), db, s.drift(0.2, 1, 0.18) ** 2, wide=0.6, room=0.7)
    for f, loud in ((98.1, 0.9), (130.8, 1), (196.2, 0.5)):  # pipes that are not quite shut
        f = round(f * s.length) / s.length  # whole turns, so it closes too
        x = np.sin(2 * np.pi * f * np.arange(s.n) / RATE) * s.drift(0.35, 1, 0.1) ** 2 * loud * gain(-44)
        s.wet += np.stack([x, np.roll(x, 300)])
    s.bed(band(2500, 6000, tilt=-6), -60, s.drift(0.3, 1, 3), wide=0.8)  # candles
    for at, f, db, pan in ((7.4, 520, -43, -0.7), (7.9, 610, -49, -0.7), (31.0, 470, -46, 0.6),  # a pew gives
                           (16.2, 190, -42, 0.8), (17.0, 170, -46, 0.8), (25.6, 260, -46, -0.2)):  # a door, a step, somewhere
        s.lay(knock(f, 60 if f < 400 else 12), at, db, pan, room=0.97)
    s.room(6.5, high=3000, delay=0.05, loud=1.2)
    return s.finished(-35)
