"""Words become speech. A model that has learned from many readers says them, with the voice of one of these or a mix."""
import functools
import json
import pathlib
import re
import subprocess
import sys

import numpy as np
from scipy import signal

from signals import RATE

READERS = pathlib.Path(__file__).resolve().parents[2] / "build/readers"  # what voices/get_readers brings
READERS_RATE = 24000
TEXTS, STYLE = 510, 256  # a reader has another style for each number of symbols in a text
SILENT, BREATH = .01, READERS_RATE // 25  # of the highest point; what is left before the first sound and after the last

# The symbols of speech as the model knows them. Each run counts on from its number.
NUMBERS = {symbol: first + i for first, run in {
    1: ";:,.!?", 9: "—…", 16: " ", 24: "AI", 33: "Q", 39: "W", 41: "Yᵊabcdef", 50: "hijklmnopqrstuvwxyz", 69: "ɑɐɒæ",
    76: "ɔ", 81: "ðʤə", 86: "ɛɜ", 92: "ɡ", 102: "ɪ", 112: "ŋ", 119: "θ", 123: "ɹ", 131: "ʃ", 133: "ʧ", 135: "ʊ", 138: "ʌ",
    147: "ʒ", 156: "ˈˌː",
}.items() for i, symbol in enumerate(run)}
MARKS = ";:,.!?—…"  # they make the pauses and the melody
VOWELS = "AIQWYaiuɑɒɔəɛɜɪʊʌ"
LIGHT = {"a": "ə", "am": "əm", "an": "ən", "i": "ˌI", "the": "ðə", "to": "tə"}  # before another word
BEFORE_VOWELS = {"the": "ði", "to": "tʊ"}
# What espeak writes otherwise
ESPEAK = {"e^ɪ": "A", "a^ɪ": "I", "ə^ʊ": "Q", "a^ʊ": "W", "ɔ^ɪ": "Y", "d^ʒ": "ʤ", "t^ʃ": "ʧ", "e^ə": "ɛː", "ə^l": "ᵊl",
          "^": "", "ɐ": "ə", "r": "ɹ"}


def get_readers():
    subprocess.run([READERS.parents[1] / "sounds/voices/get_readers"], check=True)


def say(words, person, names):
    """person: `voice`, a reader or a mix `a+b`; `speed`; `pitch`, .9 is a larger body. names: how some words are said."""
    said = [NUMBERS[symbol] for symbol in symbols(words, names)]
    speed, pitch = float(person.get("speed", 1)), float(person.get("pitch", 1))
    style = np.mean([reader(name)[len(said) - 1] for name in person["voice"].split("+")], axis=0)
    x, = model().run(None, {"tokens": np.array([[0, *said, 0]]), "style": style[None],
                            "speed": np.array([speed / pitch], np.float32)})
    loud = np.flatnonzero(np.abs(x) > np.abs(x).max() * SILENT)
    x = x[max(0, loud[0] - BREATH):loud[-1] + BREATH].astype(float)
    return signal.resample(x, round(len(x) / pitch * RATE / READERS_RATE))


def symbols(words, names):
    said = ""  # from the end, since a word is said in view of the next
    for word in reversed(re.findall(rf"[\w']+|[{MARKS}]+", words.replace("...", "…"))):
        if word[0] in MARKS:
            said = f"{word} {said}"
        elif not said or said[0] in MARKS:
            said = symbols_of(word, names, "") + said
        else:
            said = f"{symbols_of(word, names, said)} {said}"
    return said.strip()


def symbols_of(word, names, behind):
    """behind: what is said right after it, without a pause"""
    owner = word.removesuffix("'s")
    if owner in names:
        return names[owner] + ("" if owner == word else "ɪz" if names[owner][-1] in "sz" else "z")
    if behind and word.lower() in LIGHT:
        before_vowel = behind.lstrip("ˈˌ")[0] in VOWELS
        return before_vowel and BEFORE_VOWELS.get(word.lower()) or LIGHT[word.lower()]
    known = dictionary().get(word) or dictionary().get(word.lower()) or espeak(word)
    return known if isinstance(known, str) else not behind and known.get("None") or known["DEFAULT"]


def espeak(word):
    said = subprocess.run(["espeak-ng", "-q", "--ipa", "--tie=^", "-v", "en-gb", "--", word],
                          capture_output=True, text=True, check=True).stdout.strip()
    for written, symbol in ESPEAK.items():
        said = said.replace(written, symbol)
    return said


@functools.cache
def dictionary():
    return json.loads((READERS / "misaki/data/gb_gold.json").read_text())


@functools.cache
def reader(name):
    return np.fromfile(READERS / f"{name}.bin", np.float32).reshape(TEXTS, STYLE)


@functools.cache
def model():
    sys.path.append(str(READERS))
    import onnxruntime
    options = onnxruntime.SessionOptions()
    options.intra_op_num_threads = 1  # each core has a sound of its own
    return onnxruntime.InferenceSession(str(READERS / "model.onnx"), options, providers=["CPUExecutionProvider"])
