"""What every sound here is made with: samples, slow curves, noise and filters."""
import numpy as np
from scipy import signal
from scipy.fft import irfft, rfft, rfftfreq
from scipy.special import erf

RATE = 44100


def seconds(length):
    """The moments of that many seconds."""
    return np.arange(int(length * RATE)) / RATE


def gain(db):
    return 10 ** (db / 20)


def mix(parts):
    out = np.zeros(max(map(len, parts)))
    for part in parts:
        out[:len(part)] += part
    return out


def after(pause, x):
    """The same sound, later."""
    return np.concatenate([np.zeros(int(pause * RATE)), x])


# Curves

def ramp(value, n):
    """A number, or `a>b>c`: evenly spaced stops, over n samples."""
    stops = [float(stop) for stop in str(value).split(">")]
    return np.interp(np.linspace(0, len(stops) - 1, n), range(len(stops)), stops)


def hump(n, attack=.3, power=1.5):
    """Up to 1 at `attack` of the way, and down to 0."""
    at = np.linspace(0, 1, n)
    way = np.where(at < attack, at / attack, (1 - at) / (1 - attack))
    return np.sin(way.clip(0, 1) * np.pi / 2) ** power


def wander(rng, n, hz):
    """Slow chance around 1: no hand moves evenly."""
    knots = max(4, int(n / RATE * hz) + 3)
    return np.clip(np.interp(np.linspace(0, knots - 1, n), range(knots), rng.normal(1, .45, knots)), .05, 2.2)


def decay(length, to):
    """Falls by 60 dB in `to` seconds."""
    return np.exp(-6.9 * seconds(length) / to)


# Noise and filters

def noise(rng, n):
    return rng.standard_normal(n)


def between(x, low, high, order=2):
    """Only what lies between two frequencies."""
    low, high = max(low, 15), min(high, 20000)
    return signal.sosfilt(signal.butter(order, [low, high], "band", fs=RATE, output="sos"), x)


def below(x, high, order=1):
    return signal.sosfilt(signal.butter(order, high, "low", fs=RATE, output="sos"), x)


def above(x, low, order=1):
    return signal.sosfilt(signal.butter(order, low, "high", fs=RATE, output="sos"), x)


def one_pole(f):
    """The softest low-pass, for `lfilter(*one_pole(f), x)`."""
    k = np.exp(-2 * np.pi * f / RATE)
    return [1 - k], [1, -k]


# Noise by its spectrum: endless, since its end goes over into its beginning

def band(low, high, tilt=0.0, steep=2):
    """A soft band as a function of frequency; tilt in dB an octave."""
    def shape(f):
        f = np.maximum(f, 1.0)
        return (f / 1000) ** (tilt / 6.02) / np.sqrt((1 + (low / f) ** (2 * steep)) * (1 + (f / high) ** (2 * steep)))
    return shape


def endless(rng, n, shape):
    """Noise of this spectrum, as loud as 1."""
    f = rfftfreq(n, 1 / RATE)
    spectrum = rng.normal(size=len(f)) + 1j * rng.normal(size=len(f))
    x = irfft(spectrum * shape(f), n)
    return x / x.std()


def drift(rng, n, low, high, a_second=0.2):
    """A slow curve that wanders between low and high and comes back to where it began."""
    x = endless(rng, n, lambda f: (f > 0) * (f <= max(a_second, 1.1 * RATE / n)))
    return low + (high - low) * 0.5 * (1 + erf(x / np.sqrt(2)))


def shaped(x, shape):
    """A ring of samples, or one for each side, through a filter that is given by its spectrum."""
    n = x.shape[-1]
    return irfft(rfft(x) * shape(rfftfreq(n, 1 / RATE)), n)
