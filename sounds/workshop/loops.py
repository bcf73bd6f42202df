"""What looped backgrounds are made of. Everything is laid on a ring of samples: what runs over the end goes on at the
beginning, so a loop has no seam to hide."""
import numpy as np
from scipy.fft import irfft, next_fast_len, rfft, rfftfreq

import loudness
import signals
from loudness import ear, heard
from palette import Words
from signals import RATE, band, gain, seconds, shaped

BLOCK = 2048  # of the coder: a loop of whole blocks is coded alike at both ends
CEILING = -14  # dB
HIGHEST = 10000  # Hz: nothing that counts lies above


class Loop:
    def __init__(self, length, seed):
        self.n = BLOCK * next_fast_len(round(length * RATE / BLOCK))
        self.length = self.n / RATE
        self.rng = np.random.default_rng(seed)
        self.dry = np.zeros((2, self.n))
        self.wet = np.zeros((2, self.n))  # goes through the room
        self.freq = rfftfreq(self.n, 1 / RATE)

    # Beds

    def noise(self, shape):
        """Endless noise of this spectrum, as loud as 1."""
        return signals.endless(self.rng, self.n, shape)

    def filtered(self, x, shape):
        return shaped(x, shape)

    def drift(self, low, high, a_second=0.2):
        """A slow curve that wanders between low and high and comes back to where it began."""
        return signals.drift(self.rng, self.n, low, high, a_second)

    def bed(self, shape, db, curve=1.0, wide=0.7, room=0.0):
        """Noise from everywhere, as loud as db says to the ear. curve: how it swells, or one for each side."""
        middle, sides = self.noise(shape), (self.noise(shape), self.noise(shape))
        power = shape(self.freq) ** 2
        loud = gain(db) / np.sqrt((power * ear(self.freq) ** 2).sum() / power.sum())
        for side in (0, 1):
            x = loud * (np.sqrt(1 - wide) * middle + np.sqrt(wide) * sides[side])
            x *= curve[side] if isinstance(curve, tuple) else curve
            self.dry[side] += x * (1 - room)
            self.wet[side] += x * room

    # Events

    def lay(self, sound, at, db, pan=0.0, room=0.0):
        """Puts a sound on the ring, as loud as db says to the ear; pan from -1 (left) to 1. The sound is samples, or
        words as effects are written in: "tap bell.small pitch=.8"."""
        if isinstance(sound, str):
            sound = Words.read(sound).perform(self.rng)
        where = (int(at * RATE) + np.arange(len(sound))) % self.n
        sound = sound * (gain(db) / heard(sound))
        for side, share in enumerate((np.cos((pan + 1) * np.pi / 4), np.sin((pan + 1) * np.pi / 4))):
            np.add.at(self.dry[side], where, sound * share * (1 - room))
            np.add.at(self.wet[side], where, sound * share * room)

    def times(self, mean, closest=0.0):
        """Uneven moments around the ring, `mean` seconds apart, none nearer than `closest`."""
        count = max(1, round(self.length / mean))
        gaps = closest + self.rng.exponential(1, count) * (mean - closest)
        return (np.cumsum(gaps) * self.length / gaps.sum() + self.rng.uniform(0, self.length)) % self.length

    # The room around it all

    def room(self, t60, high=5000.0, delay=0.01, loud=1.0):
        """t60: seconds for the low tones; high ones die sooner, and what lies above `high` at once."""
        length = min(self.length * 0.9, t60 * 1.1 + delay)
        t = seconds(length)
        for side in (0, 1):
            tail = np.zeros(self.n)
            for f, share in ((150, 1.0), (400, 1.0), (1000, 0.85), (2500, 0.6), (6000, 0.35)):
                if f > high * 1.3:
                    continue
                x = self.noise(band(f / 1.6, min(f * 1.6, high)))[:len(t)]
                x *= np.sqrt(f) * (f / 1000) ** -0.2  # as strong at every frequency, a little less above
                tail[:len(t)] += x * np.exp(-6.9 * t / (t60 * share)) * (1 - np.exp(-t / 0.004))
            tail = np.roll(tail, int(delay * RATE))
            tail /= np.sqrt((tail ** 2).sum())
            self.dry[side] += loud * irfft(rfft(self.wet[side]) * rfft(tail), self.n)
        self.wet[:] = 0

    def finished(self, lufs=-34.0, high=9000.0):
        """No rumble, no harsh highs, at one quiet level, and nothing that leaps out."""
        out = np.stack([self.filtered(x, band(70, high)) for x in self.dry])
        out *= gain(lufs - loudness.lufs(out))
        return np.tanh(out / gain(CEILING)) * gain(CEILING)
