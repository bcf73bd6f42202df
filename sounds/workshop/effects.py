"""Makes effects and the tracks of films from their texts."""
import zlib

import numpy as np
from scipy.ndimage import minimum_filter1d, uniform_filter1d

from loudness import MOMENT, loudest_moment, lufs
from rooms import in_room
from signals import RATE, above, after, gain, mix

LOUD, PEAK = -19.5, -3.0  # dB: the loudest eighth of a second, and the ceiling
FILM, FILMS_LOUDEST = -23, -20  # LUFS, as loud as music; and in dB the most that a blow in it may have
LOWEST = 45  # Hz
RAMP, FADE = .0005, .03  # seconds, at the start and at the end
INAUDIBLE = 1 / 1000  # of the highest point
LEFT, RIGHT = 7, 8  # the room answers each ear in its own way


def make(sound):
    """One row of samples; two for a film."""
    name, _, number = sound.name.partition("~")
    chances = sound.options.get("take", name) + number  # a take has its own
    layers = [sides_of(sound, layer, f"{chances} {k}") for k, layer in enumerate(sound.layers)]
    room = sound.options.get("room", "near")
    x = [in_room(mix(parts), room, ear) for parts, ear in zip(zip(*layers), (LEFT, RIGHT))]
    x = np.stack([np.pad(side, (0, max(map(len, x)) - len(side))) for side in x])
    x = above(x, sound.number("low", LOWEST), 2)
    x = ring_of(x, sound.number("loop", 0)) if "loop" in sound.options else cut(x, sound)
    x *= gain(sound.number("dB", 0) + (FILM - lufs(x) if sound.film else LOUD - loudest(x)))
    return limited(held_down(x) if sound.film else x, gain(PEAK))


def loudest(x):
    return max(loudest_moment(side) for side in x)


def held_down(x):
    """No single blow of a film leaps out; all else stays as it is."""
    power = np.max([uniform_filter1d(above(side, 110) ** 2, MOMENT) for side in x], axis=0)
    turned = np.minimum(1, gain(FILMS_LOUDEST) / np.sqrt(power + 1e-12))
    return x * uniform_filter1d(minimum_filter1d(turned, MOMENT // 2), MOMENT // 2)


def sides_of(sound, layer, chances):
    """A layer for each ear; an effect has but one."""
    x = take(sound, layer, chances)
    if not sound.film:
        return [x]
    if layer.pan == "wide":
        return [x, take(sound, layer, chances + " right")]
    return [x * min(1, 1 - layer.pan), x * min(1, 1 + layer.pan)]


def take(sound, layer, chances):
    """The same text with other chances is another take. Each is equally loud but for its dB."""
    try:
        x = layer.words.higher(sound.number("pitch", 1)).perform(np.random.default_rng(zlib.crc32(chances.encode())))
        return after(layer.at, x * gain(layer.db - loudest_moment(x)))
    except Exception as error:
        raise ValueError(f"{layer.where}: {error}") from None


def ring_of(x, length):
    """What rings on past the loop's length goes back to its beginning: no seam."""
    n = int(length * RATE)
    return np.pad(x, ((0, 0), (0, -x.shape[1] % n))).reshape(len(x), -1, n).sum(axis=1)


def cut(x, sound):
    """To its length, or where nothing is heard any more."""
    loud = np.abs(x).max(axis=0)
    end = np.flatnonzero(loud > loud.max() * INAUDIBLE)[-1] + 1
    length = int(sound.number("length", 0) * RATE)
    x = x[:, :min(end, length or end)]
    fade, ramp = min(int(sound.number("fade", FADE) * RATE), x.shape[1] // 2), int(RAMP * RATE)
    x[:, -fade:] *= np.cos(np.linspace(0, np.pi / 2, fade)) ** 2
    x[:, :ramp] *= np.linspace(0, 1, ramp)
    return np.pad(x, ((0, 0), (0, length - x.shape[1]))) if sound.film and length else x  # exactly as long as the film


def limited(x, top):
    """Bends softly what would go over the top."""
    loud = np.abs(x)
    return np.where(loud > top / 2, np.sign(x) * top * (.5 + .5 * np.tanh((loud / top - .5) * 2)), x)
