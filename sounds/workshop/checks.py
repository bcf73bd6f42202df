"""What numbers can tell of a rendered file."""
import numpy as np

import ogg
from loudness import decibels, loudest_moment, lufs, peak
from signals import RATE

PLACES = 400  # to which the seam is compared


def level(file):
    x = ogg.read(file)
    loudest = max(loudest_moment(side) for side in x)
    return (f"{x.shape[1] / RATE:.2f} s, {lufs(x):.1f} LUFS, loudest moment {loudest:.0f} dB, peak {peak(x):.0f} dB, "
            f"{file.stat().st_size / 1024:.0f} KB")


def seam(file):
    """Whether the end goes over into the beginning as smoothly as any other place."""
    x = ogg.read(file)
    n = x.shape[1]
    ring = np.concatenate([x, x], axis=1)
    f = np.fft.rfftfreq(2 * n, 1 / RATE)
    high = np.abs(np.fft.irfft(np.fft.rfft(ring.mean(0)) * (f > 4000), 2 * n)) ** 2

    def click(at):  # a burst of high tones: how loud they are for 3 ms around the place
        return decibels(high[at - 66:at + 66].mean())

    def change(at):  # of the sound's colour, over thirds of octaves
        window = np.hanning(4096)
        before, after = (np.abs(np.fft.rfft(ring[:, i:i + 4096] * window)).sum(0) for i in (at - 4096, at))
        edges = (np.geomspace(60, 8000, 22) * 4096 / RATE).astype(int)
        thirds = [(before[a:b + 1].mean() + 1e-9) / (after[a:b + 1].mean() + 1e-9) for a, b in zip(edges, edges[1:])]
        return np.abs(20 * np.log10(thirds)).mean()

    places = np.random.default_rng(1).integers(5000, n - 5000, PLACES)
    told = ""
    for what, measure in (("clicks", click), ("changes", change)):
        elsewhere = [measure(place) for place in places]
        told += f", seam {what} {measure(n):.1f} dB (elsewhere {np.median(elsewhere):.1f}, at most {max(elsewhere):.1f})"
        if measure(n) > max(elsewhere):
            told += " FAULT"
    return told
