"""Reads the texts of voices and makes sounds of them. An unindented line begins a sound, `name room=place`; the indented
lines below it say who speaks when: `seconds person words`. The words may be the name of one of the game's texts."""
import dataclasses
import json
import re
import sys

import numpy as np
from scipy.ndimage import minimum_filter1d, uniform_filter1d

import speech
from loudness import lufs
from rooms import in_room
from signals import RATE, above, after, gain, mix

CAST = "cast.txt"
LOUD, PEAK = -21, -4  # LUFS, a little above the music; dB
NEAR = .8  # so much less of the room is heard than around a thing
CATCH = RATE // 200  # how soon a peak is turned down
LOWEST = 80  # Hz


@dataclasses.dataclass(frozen=True)
class Line:
    at: float
    words: str
    person: dict
    names: dict  # how those in the words are said


@dataclasses.dataclass(frozen=True)
class Voice:
    name: str
    options: dict
    lines: list


def read(folder, strings):
    """All voices of the folder's files. strings: where the game's texts lie."""
    cast = dict(options(text) for _, text in lines_of(folder / CAST))
    texts = {name: text for path in strings.glob("*.json") for name, text in json.loads(path.read_text()).items()}
    voices = []
    for path in sorted(set(folder.glob("*.txt")) - {folder / CAST}):
        for where, text in lines_of(path):
            if text.startswith(" "):
                voices[-1].lines.append(line_of(text, where, cast, texts))
            else:
                voices.append(Voice(*options(text), []))
    return voices


def lines_of(path):
    for number, text in enumerate(path.read_text().splitlines(), 1):
        if text and not text.startswith("#"):
            yield f"{path.name}:{number}", text


def options(text):
    name, *rest = text.split()
    return name, dict(word.split("=", 1) for word in rest)


def line_of(text, where, cast, texts):
    at, name, words = text.split(maxsplit=2)
    if "voice" not in cast.get(name, {}):
        sys.exit(f"{where}: {CAST} has no voice for {name}")
    words = spoken(texts.get(words, words))
    names = {word: how["said"] for word, how in cast.items() if "said" in how and re.search(rf"\b{word}\b", words)}
    return Line(float(at), words, cast[name], names)


def spoken(text):
    """Without what is only read: marks around words, what is to be clicked, the player's name."""
    return re.sub(r"\{\{\w+\}\}|\s*\([^)]*\)|, \{0\}", "", text).strip()


def make(voice):
    said = mix([after(line.at, speech.say(line.words, line.person, line.names)) for line in voice.lines])
    x = mix([said * NEAR, in_room(said, voice.options.get("room", "near")) * (1 - NEAR)])
    x = above(x, LOWEST, 2)
    return held_down(x * gain(LOUD + float(voice.options.get("dB", 0)) - lufs(x)), gain(PEAK))[None]


def held_down(x, top):
    """No peak is higher, and none is bent: that would be heard in a voice."""
    turned = np.minimum(1, top / np.maximum(np.abs(x), top))
    return x * uniform_filter1d(minimum_filter1d(turned, 2 * CATCH), CATCH)
