"""Reads the texts of effects and films. An unindented line begins a sound, `name option=value`; the indented lines
below it are its layers, `seconds action body key=value`."""
import dataclasses
import re
import sys

from palette import Words


@dataclasses.dataclass(frozen=True)
class Layer:
    at: float
    words: Words
    db: float = 0
    pan: object = 0  # -1 left to 1 right, or "wide"; heard only in films
    where: str = dataclasses.field(default="", repr=False)  # file and line


@dataclasses.dataclass(frozen=True)
class Sound:
    name: str
    options: dict
    layers: list
    film: bool
    where: str = dataclasses.field(repr=False)

    def number(self, option, default):
        return float(self.options.get(option, default))


def read(folders):
    """{name: Sound} of all that stands in the folders' files."""
    written = {}
    for folder in folders:
        for path in sorted(folder.glob("*.txt")):
            read_text(path, written)
    return {name: complete(sound, written) for name, sound in written.items() if not is_phrase(name)}


def read_text(path, written):
    layers = []  # of the sound above them
    for number, line in enumerate(path.read_text().splitlines(), 1):
        text, where = re.split(r"(?:^|\s)#", line)[0].rstrip(), f"{path.name}:{number}"
        if text.startswith(" "):
            layers.append(layer_of(text, where))
        elif text:
            names = [word for word in text.split() if "=" not in word]
            options = dict(word.split("=", 1) for word in text.split() if "=" in word)
            takes = range(2, int(options.pop("takes", 1)) + 1)
            layers = []
            for name in names + [f"{name}~{take}" for name in names for take in takes]:
                if name in written:
                    sys.exit(f"{where}: {name} stands at {written[name].where}, too")
                written[name] = Sound(name, options, layers, path.parent.name == "films", where)


def layer_of(text, where):
    try:
        at, told = text.split(maxsplit=1)
        words = Words.read(told)
        return Layer(float(at), words, words.how.pop("dB", 0), words.how.pop("pan", 0), where)
    except ValueError:
        sys.exit(f"{where}: a layer is `seconds action body key=value`, not `{text.strip()}`")


def complete(sound, written):
    """With what it takes over by `like`, and with its phrases spelled out."""
    options, layers = dict(sound.options), sound.layers
    if "like" in options:
        parent = find(options.pop("like"), written, sound.where)
        parent = complete(parent, written)
        options, layers = {**parent.options, **options}, parent.layers + layers
    layers = [part for layer in layers for part in spelled_out(layer, written)]
    return dataclasses.replace(sound, options=options, layers=layers)


def find(name, written, where):
    return written.get(name) or sys.exit(f"{where}: there is no {name}")


def is_phrase(name):
    """`door.opens`: layers that other sounds say in one word, and no sound of its own."""
    return "." in name


def spelled_out(layer, written):
    """A phrase gives its layers: louder by its dB, higher by its pitch, slower by its slow."""
    if not is_phrase(layer.words.action):
        return [layer]
    phrase = find(layer.words.action, written, layer.where)
    return [said_by(layer, part) for inner in phrase.layers for part in spelled_out(inner, written)]


def said_by(layer, part):
    how = dict(layer.words.how)
    slow, pitch = how.pop("slow", 1), how.pop("pitch", 1)
    words = part.words.higher(pitch).also(how)
    if "over" in words.how:
        words = words.also({"over": words.how["over"] * slow})
    return Layer(layer.at + part.at * slow, words, layer.db + part.db, layer.pan or part.pan, layer.where)
