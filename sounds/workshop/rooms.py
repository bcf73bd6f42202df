"""A little air around an effect."""
import numpy as np
from scipy import signal

from signals import RATE, below, noise, seconds

# Share of the room in the sound, seconds until it is silent, the highest tone that it gives back.
ROOMS = {
    "dry": (0, .05, 0),
    "near": (.10, .12, 6000),
    "wood": (.16, .22, 4500),
    "stone": (.20, .9, 4000),
    "cathedral": (.30, 2.2, 3200),
    "out": (.07, .35, 2500),
}
FIRST_ECHOES = (7, 11, 17, 23, 31)  # ms


def in_room(x, room, seed=7):
    """First reflections, then a tail that grows duller. Two seeds are the answers at two ears."""
    share, length, top = ROOMS[room]
    if not share:
        return x
    rng = np.random.default_rng(seed)
    t = seconds(length)
    tail = below(noise(rng, len(t)) * np.exp(-6.9 * t / length) * np.minimum(1, t / .012), top)
    for ms in FIRST_ECHOES:
        tail[min(int(ms / 1000 * RATE), len(t) - 1)] += rng.uniform(.8, 1.6) * rng.choice([-1, 1])
    out = signal.fftconvolve(x, tail / np.sqrt((tail ** 2).sum())) * share * 2
    out[:len(x)] += x
    return out
