"""The quay and the house on it."""
from scipy.signal import lfilter

from creatures import gull
from loops import Loop
from signals import RATE, band, decay, one_pole, seconds
from small_sounds import bubble, crackle, knock, lap


def aud_seafront_env():
    """The quay at dusk: water laps at the wall and under the moored boat, the sea beyond, two gulls far off."""
    s = Loop(38, 1880)
    s.bed(band(110, 700, tilt=-3), -45, s.drift(0.5, 1, 0.25), wide=0.8)  # the sea beyond the bridge
    s.bed(band(500, 3500, tilt=-4), -45, (s.drift(0.15, 1, 0.3), s.drift(0.15, 1, 0.3)))  # its surf, from side to side
    for at in s.times(1.9, closest=0.8):
        strength = s.rng.uniform(0.25, 1)
        s.lay(lap(s.rng, strength), at, -46 + 8 * strength, s.rng.uniform(-0.8, 0.35), room=0.25)
    for at in s.times(0.4):
        s.lay(bubble(s.rng, s.rng.uniform(0.002, 0.006)), at, s.rng.normal(-55, 4), s.rng.uniform(-0.9, 0.4), room=0.3)
    for at, db in ((6.3, -48), (7.0, -52), (19.4, -50), (29.1, -48), (30.2, -51)):  # the boat touches the quay
        s.lay(knock(s.rng.uniform(250, 290), 60), at, db, -0.3, room=0.3)
    s.room(0.9, high=4000, delay=0.02, loud=0.8)
    for at, calls, db, pan, pitch in ((11.2, 4, -39, 0.7, 1.0), (15.9, 2, -43, 0.85, 1.08), (33.0, 3, -43, -0.6, 0.95)):
        s.lay(gull(s.rng, calls, pitch), at, db, pan, room=0.7)
    s.room(2.2, high=3200, delay=0.09)
    return s.finished(-33)


def aud_housemari_env():
    """A small fire in the hearth on the right; the harbour is only a breath behind the open door on the left."""
    s = Loop(32, 1881)
    flicker = lambda low: s.drift(low, 1, 6) * s.drift(0.6, 1, 0.4)
    s.bed(band(90, 500, tilt=-3), -53, (0.7 * flicker(0.4), flicker(0.4)), wide=0.4)  # the draught in the chimney
    s.bed(band(500, 5000, tilt=-3), -50, (0.6 * flicker(0.2), flicker(0.2)), wide=0.4)  # flames
    busy = s.drift(0.1, 1, 0.35)
    for at in s.times(0.05):
        if s.rng.random() < busy[int(at * RATE) % s.n]:
            s.lay(crackle(s.rng), at, min(s.rng.normal(-55, 5), -47), s.rng.uniform(0.2, 0.7), room=0.2)
    for at, db in ((4.7, -52), (13.1, -50), (21.8, -53), (26.0, -51)):  # a log settles, a knot bursts
        t = seconds(0.3)
        s.lay(lfilter(*one_pole(350), s.rng.normal(size=len(t))) * decay(0.3, 0.2), at, db - 5, 0.45, room=0.4)
        for _ in range(7):
            s.lay(crackle(s.rng), at + s.rng.exponential(0.07), db - s.rng.uniform(0, 8), 0.45, room=0.3)
    s.bed(band(150, 900, tilt=-5), -54, (s.drift(0.1, 1, 0.25), 0.3), wide=0.2)  # the sea outside
    s.room(0.45, high=4500, delay=0.004, loud=0.8)
    return s.finished(-34)
