"""What rooms answer: to an effect, and to the players of a piece."""
import zlib

import numpy as np
from scipy import signal

from signals import RATE, band, below, noise, seconds, shaped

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

# Where music is played: seconds until low, middle and high tones are silent, and until the room answers.
HALLS = {
    "parlour": (0.9, 0.8, 0.5, 0.008),
    "hall": (2.0, 1.8, 0.9, 0.022),
    "church": (3.6, 3.2, 1.4, 0.035),
}
TONES = (band(60, 350), band(350, 2500), band(2500, 9000))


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


def hall_answer(name):
    """To a clap, at both ears: a few early echoes, then noise that grows before it falls."""
    *dies, delay = HALLS[name]
    rng = np.random.default_rng(zlib.crc32(name.encode()))
    t = seconds(max(dies) * 1.1)
    fall = np.minimum(1, t / (2 * delay))
    tail = sum(shaped(noise(rng, (2, len(t))), tones) * np.exp(-6.9 * t / silent) for tones, silent in zip(TONES, dies))
    answer = np.pad(tail * fall, ((0, 0), (int(delay * RATE), 0)))
    answer = answer + 0.45 * answer[::-1]  # not wider than a real room
    answer /= np.sqrt((answer ** 2).sum(axis=1, keepdims=True))
    for side in answer:
        for _ in range(7):
            side[int(RATE * delay * rng.uniform(0.4, 3.5))] += rng.choice([-1, 1]) * rng.uniform(0.06, 0.16)
    return answer
