"""Reads the texts of effects and films, and makes their sounds."""
import re
import sys
import zlib

import numpy as np

from bodies import BODIES
from loudness import loudest_moment
from palette import perform
from rooms import in_room
from signals import RATE, above, after, gain, mix

LOUD, PEAK = -21.0, -3.0  # dB: the loudest eighth of a second, and the ceiling
LOWEST = 45  # Hz
END = .03  # seconds of fading


class Sound:
    """One unindented line of a text, `name option=value`, and the layers below it."""

    def __init__(self, name, options, layers, where, film):
        self.name, self.options, self.layers, self.where, self.film = name, options, layers, where, film

    def number(self, option, default):
        return float(self.options.get(option, default))


def read(folders):
    """{name: Sound}, `like` and phrases resolved."""
    sounds = {}
    for folder in folders:
        for path in sorted(folder.glob("*.txt")):
            read_text(path, folder.name == "films", sounds)
    for name in [name for name in sounds if not is_phrase(name)]:
        sounds[name] = with_parent(sounds[name], sounds)
        sounds[name].layers = spelled_out(sounds[name].layers, sounds)
    return {name: sound for name, sound in sounds.items() if not is_phrase(name)}


def read_text(path, film, sounds):
    for number, line in enumerate(path.read_text().splitlines(), 1):
        text = re.split(r"(?:^|\s)#", line)[0].rstrip()
        where = f"{path.name}:{number}"
        if not text:
            continue
        words = text.split()
        if text[0] == " ":
            layers.append((words, where))
            continue
        layers, options = [], dict(word.split("=", 1) for word in words if "=" in word)
        for name in (word for word in words if "=" not in word):
            if name in sounds:
                sys.exit(f"{where}: {name} stands at {sounds[name].where}, too")
            sounds[name] = Sound(name, options, layers, where, film)


def with_parent(sound, sounds):
    """`like=other` takes over that sound's options and layers, and adds its own."""
    if "like" not in sound.options:
        return sound
    if sound.options["like"] not in sounds:
        sys.exit(f"{sound.where}: there is no {sound.options['like']}")
    parent = with_parent(sounds[sound.options["like"]], sounds)
    own = {key: told for key, told in sound.options.items() if key != "like"}
    return Sound(sound.name, {**parent.options, **own}, parent.layers + sound.layers, sound.where, sound.film)


def is_phrase(word):
    """`door.opens`: layers that other sounds say in one word, and no sound of its own."""
    return "." in word and not word[0].isdigit()


def spelled_out(layers, sounds):
    """Each phrase gives its layers, louder by its dB, higher by its pitch, slower by its slow."""
    out = []
    for (at, action, *how), where in layers:
        if not is_phrase(action):
            out.append(([at, action, *how], where))
            continue
        if action not in sounds:
            sys.exit(f"{where}: there is no {action}")
        said = dict(word.split("=", 1) for word in how)
        slow = float(said.pop("slow", 1))
        for (later, *words), _ in spelled_out(sounds[action].layers, sounds):
            out.append(([f"{float(at) + float(later) * slow:g}", *changed(words, said, slow)], where))
    return out


def changed(words, said, slow):
    things = [word for word in words if "=" not in word]
    how = dict(word.split("=", 1) for word in words if "=" in word)
    for key, told in said.items():
        if key == "dB":
            how[key] = f"{float(how.get(key, 0)) + float(told):g}"
        elif key == "pitch":
            if things[1:] and things[1] in BODIES:
                how[key] = f"{float(how.get(key, 1)) * float(told):g}"
        else:
            how[key] = told
    if "over" in how:
        how["over"] = f"{float(how['over']) * slow:g}"
    return things + [f"{key}={told}" for key, told in how.items()]


def layer(sound, k):
    """The samples of its k-th line for the left and the right ear."""
    words, where = sound.layers[k]
    options = {key: told for key, told in (word.split("=", 1) for word in words if "=" in word) if key in ("dB", "pan")}
    at, *said = [word for word in words if word.split("=")[0] not in options]
    try:
        def take(ear):
            rng = np.random.default_rng(zlib.crc32(f"{sound.options.get('take', sound.name)} {k}{ear}".encode()))
            x = perform(said, rng, sound.number("pitch", 1))
            return after(float(at), x / max(gain(loudest_moment(x)), 1e-9) * gain(float(options.get("dB", 0))))

        left = take("")
        if not sound.film:
            return left, left
        if options.get("pan") == "wide":
            return left, take(" right")
        pan = float(options.get("pan", 0))
        return left * min(1, 1 - pan), left * min(1, 1 + pan)
    except Exception as error:
        raise ValueError(f"{where}: {' '.join(words)}: {error}") from None


def make(sound):
    """One row of samples, or two for a film."""
    layers = [layer(sound, k) for k in range(len(sound.layers))]
    room = sound.options.get("room", "near")
    x = np.stack([in_room(mix(parts), room, seed) for parts, seed in zip(zip(*layers), (7, 8) if sound.film else (7,))])
    x = above(x, sound.number("low", LOWEST), 2)
    x = ring_of(x, sound.number("loop", 0)) if "loop" in sound.options else cut(x, sound)
    x *= gain(LOUD + sound.number("dB", 0) - max(loudest_moment(side) for side in x))
    top = gain(PEAK)
    return np.where(np.abs(x) > top / 2, np.sign(x) * top * (.5 + .5 * np.tanh((np.abs(x) / top - .5) * 2)), x)


def ring_of(x, length):
    """What rings on past the loop's length goes back to its beginning: no seam."""
    n = int(length * RATE)
    return np.pad(x, ((0, 0), (0, -x.shape[1] % n))).reshape(len(x), -1, n).sum(axis=1)


def cut(x, sound):
    """To its length, or where it lies 60 dB below its peak."""
    heard = np.flatnonzero(np.abs(x).max(axis=0) > np.abs(x).max() / 1000)[-1] + 1
    x = x[:, :min(heard, int(sound.number("length", 99) * RATE))]
    fade = min(int(sound.number("fade", END) * RATE), x.shape[1] // 2)
    x[:, -fade:] *= np.cos(np.linspace(0, np.pi / 2, fade)) ** 2
    x[:, :22] *= np.linspace(0, 1, 22)
    if sound.film and "length" in sound.options:  # exactly as long as the film
        x = np.pad(x, ((0, 0), (0, int(sound.number("length", 0) * RATE) - x.shape[1])))
    return x
