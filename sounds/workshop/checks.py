"""What numbers can tell of a rendered file."""
import numpy as np

import ogg
from loudness import decibels, loudest_moment, lufs, peak
from signals import RATE

PLACES = 400  # to which the seam is compared
WINDOW = 4096
THIRDS = (np.geomspace(60, 8000, 22) * WINDOW / RATE).astype(int)  # of octaves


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
    spectrum = np.fft.rfft(ring.mean(0))
    spectrum[np.fft.rfftfreq(2 * n, 1 / RATE) < 4000] = 0
    high = np.fft.irfft(spectrum, 2 * n) ** 2

    def click(at):
        """A burst of high tones: how loud they are for 3 ms around the place."""
        return decibels(high[at - 66:at + 66].mean())

    def change(at):
        """How much the sound's colour changes there."""
        before, after = (colour(ring[:, start:start + WINDOW]) for start in (at - WINDOW, at))
        return np.abs(before - after).mean()

    places = np.random.default_rng(1).integers(WINDOW, n - WINDOW, PLACES)
    told = []
    for what, measure in (("click", click), ("change", change)):
        elsewhere = [measure(place) for place in places]
        usual, most = np.median(elsewhere), max(elsewhere)
        fault = "FAULT: " if measure(n) > most else ""
        told.append(f"{fault}{what} {measure(n):.0f} dB (elsewhere {usual:.0f}, at most {most:.0f})")
    return "seam: " + ", ".join(told)


def colour(x):
    spectrum = np.abs(np.fft.rfft(x * np.hanning(WINDOW))).sum(0)
    return np.array([decibels(spectrum[low:high + 1].mean() ** 2) for low, high in zip(THIRDS, THIRDS[1:])])
