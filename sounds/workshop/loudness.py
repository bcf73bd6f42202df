"""How loud a sound is: at its loudest moment, and as a whole."""
import numpy as np
from scipy import signal
from scipy.fft import irfft, next_fast_len, rfft, rfftfreq

from signals import RATE, above

MOMENT = RATE // 8
SILENCE = -120


def decibels(power):
    return 10 * np.log10(power + 1e-12)


def loudest_moment(x):
    """The loudest eighth of a second of an effect, in dB. Loud sounds keep most of their lows."""
    x = above(x, 110)
    x = x + .6 * above(x, 1500)
    sums = np.cumsum(np.concatenate([np.zeros(MOMENT), x * x, np.zeros(MOMENT)]))
    return decibels(((sums[MOMENT:] - sums[:-MOMENT]) / MOMENT).max())


def ear(f):
    """How loud the ear finds a frequency when all is quiet (A weighting)."""
    f = np.maximum(f, 1e-3) ** 2
    lows = f / np.sqrt((f + 107.7 ** 2) * (f + 737.9 ** 2)) * f / (f + 20.6 ** 2)
    return 1.2589 * 12194 ** 2 * lows / (f + 12194 ** 2)


def heard(x):
    """The loudest eighth of a second of something in a quiet loop, not in dB."""
    n = next_fast_len(len(x) + MOMENT)
    power = np.cumsum(irfft(rfft(x, n) * ear(rfftfreq(n, 1 / RATE)), n) ** 2)
    return np.sqrt((power[MOMENT:] - power[:-MOMENT]).max() / MOMENT)


def like_a_meter(x):
    """The weighting of EBU R128, along the last axis."""
    shelf = signal.lfilter([1.5308412, -2.6509799, 1.1690790], [1, -1.6636551, 0.7125954], x)
    return signal.lfilter([1, -2, 1], [1, -1.9891696, 0.9891990], shelf)


def lufs(x):
    """The loudness of the whole after EBU R128: silences do not count. x: one side or two."""
    power = sum(like_a_meter(side.astype(float)) ** 2 for side in np.atleast_2d(x))
    block, step = int(.4 * RATE), int(.1 * RATE)
    sums = np.cumsum(np.concatenate([[0], power]))
    starts = np.arange(0, max(1, len(power) - block + 1), step)
    blocks = (sums[np.minimum(starts + block, len(power))] - sums[starts]) / block
    for gate in (lambda: 10 ** ((-70 + .691) / 10), lambda: blocks.mean() / 10):
        blocks = blocks[blocks > gate()]
        if not len(blocks):
            return SILENCE
    return decibels(blocks.mean()) - .691


def peak(x):
    """The highest point between the samples, in dB."""
    highest = max(np.abs(signal.resample_poly(side, 4, 1)).max() for side in np.atleast_2d(x))
    return 20 * np.log10(highest + 1e-9)
