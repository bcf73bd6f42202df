"""sounds/render [--all | --check] [WORD…]: renders the sounds whose names hold a word, or all that changed.

--all    everything anew: when not only the texts have changed, but the workshop
--check  renders nothing, but tells of each file its length, loudness and peak, of loops the seam, and of music what a
         teacher would mark in the notes"""
import argparse
import importlib.util
import inspect
import multiprocessing
import os
import pathlib
import re
import sys
import zlib

os.environ["OMP_NUM_THREADS"] = os.environ["OPENBLAS_NUM_THREADS"] = "1"  # each core has a sound of its own

import checks
import effects
import loops
import notation
import ogg
import pieces
import score_checks
import speech
import texts
import voices

SOUNDS = pathlib.Path(__file__).resolve().parent.parent
LEVELS = SOUNDS.parent / "assets/levels"
FOLDERS = {  # where the game looks for a sound: the first pattern that fits its name
    r"ad_temp_\w+": "common",
    r"aud_enter_name": "common/keyboard",
    r"aud_soundtrack_\d_mus": "menu/rm_extra",
    r"soundtrack_\d": "menu/rm_extra/content",
    r".*": "common/audio",
}


class Output:
    """One file to render. `text` is all that it is made from."""
    quality = None  # of the coder, -1 to 10
    weight = None  # the slowest go first

    def __init__(self, name, text):
        self.name, self.file, self.made_from = name, file_of(name), f"{zlib.crc32(text.encode()):08x}"

    def changed(self):
        return ogg.made_from(self.file) != self.made_from

    def check(self):
        return [f"{self.name}: " + (self.measured() if self.file.exists() else "not rendered")]

    def measured(self):
        return checks.level(self.file)


class Effect(Output):
    quality = 1  # 6 to 12 KB each, 6 KB a second of film
    weight = 1

    def __init__(self, written):
        super().__init__(written.name, repr(written))
        self.written = written

    def render(self):
        write = ogg.write_loop if self.loops() else ogg.write
        write(effects.make(self.written), self.file, self.quality, self.made_from)

    def measured(self):
        return checks.level(self.file) + (f", {checks.seam(self.file)}" if self.loops() else "")

    def loops(self):
        return "loop" in self.written.options


class Background(Output):
    quality = 1.5  # 9 KB a second; below that, wind and rain turn into a steady hiss
    weight = 2

    def __init__(self, path, name, text):
        super().__init__(name, text)
        self.path = path

    def render(self):
        loop = getattr(module_of(self.path), self.name)()
        ogg.write_loop(loop, self.file, self.quality, self.made_from, highest=loops.HIGHEST)

    def measured(self):
        return f"{checks.level(self.file)}, {checks.seam(self.file)}"


class Voice(Output):
    quality = 2  # 6 KB a second
    weight = 2

    def __init__(self, written):
        super().__init__(written.name, repr(written))
        self.written = written

    def render(self):
        ogg.write(voices.make(self.written), self.file, self.quality, self.made_from)


class Piece(Output):
    quality = 2.5  # 10 KB a second
    weight = 3

    def __init__(self, path):
        super().__init__(path.stem, path.read_text())
        self.path = path

    def changed(self):
        return super().changed() or not all(file_of(name).exists() for name in notation.read(self.path).also)

    def render(self):
        score = notation.read(self.path)
        if score.faults:
            raise ValueError(f"{self.path.name}: " + "; ".join(score.faults))
        balance = score_checks.Balance(score)
        ogg.write(pieces.make(score, balance.hear), self.file, self.quality, self.made_from)
        for name in score.also:
            link(file_of(name), self.file)
        return self.check() + balance.told

    def check(self):
        score = notation.read(self.path)
        told = score_checks.written(score)
        if self.file.exists():
            told += ["  " + checks.level(self.file) + (", " + checks.seam(self.file) if score.loop else "")]
            told += score_checks.heard(ogg.read(self.file), score)
        return told


def file_of(name):
    folder = next(folder for pattern, folder in FOLDERS.items() if re.fullmatch(pattern, name))
    return LEVELS / folder / f"{name}.ogg"


def link(file, to):
    file.parent.mkdir(parents=True, exist_ok=True)
    file.unlink(missing_ok=True)
    file.symlink_to(os.path.relpath(to, file.parent))


def module_of(path):
    spec = importlib.util.spec_from_file_location(path.stem, path)
    module = importlib.util.module_from_spec(spec)
    spec.loader.exec_module(module)
    return module


def backgrounds(path):
    """The loops of a file. Each is made from its own function and from what stands beside the loops."""
    functions = {name: inspect.getsource(made) for name, made in vars(module_of(path)).items()
                 if name.startswith(("aud_", "auf_"))}
    beside = path.read_text()
    for text in functions.values():
        beside = beside.replace(text, "")
    return [Background(path, name, beside + text) for name, text in functions.items()]


def all_sounds():
    found = [Effect(written) for written in texts.read([SOUNDS / "effects", SOUNDS / "films"]).values()]
    for path in sorted((SOUNDS / "ambience").glob("*.py")):
        found += backgrounds(path)
    found += [Piece(path) for path in sorted((SOUNDS / "music").glob("*.abc"))]
    found += [Voice(written) for written in voices.read(SOUNDS / "voices", SOUNDS.parent / "assets/strings")]
    return sorted(found, key=lambda sound: -sound.weight)


def render(sound):
    """(what to tell, whether it is a fault)"""
    sound.file.parent.mkdir(parents=True, exist_ok=True)
    try:
        return sound.render() or [], False
    except ValueError as error:
        return [f"{sound.name}: {error}"], True


def check(sound):
    return sound.check(), False


def delete_all_but(sounds):
    """What no text makes any more."""
    made = {sound.file for sound in sounds}
    for file in LEVELS.rglob("*.ogg"):
        if file.resolve() not in made and (ogg.made_from(file) or file.is_symlink()):
            file.unlink()


def main():
    options = argparse.ArgumentParser(usage=__doc__)
    options.add_argument("words", nargs="*")
    options.add_argument("--all", action="store_true")
    options.add_argument("--check", action="store_true")
    options = options.parse_args()

    chosen = every = all_sounds()
    if options.words:
        chosen = [sound for sound in every if any(word in sound.name for word in options.words)]
    elif not options.check:
        delete_all_but(every)
        chosen = [sound for sound in every if options.all or sound.changed()]
    if not options.check and any(isinstance(sound, Voice) for sound in chosen):
        speech.get_readers()
    faults = 0
    with multiprocessing.Pool(len(os.sched_getaffinity(0))) as pool:
        for told, is_fault in pool.imap_unordered(check if options.check else render, chosen):
            faults += is_fault
            if is_fault or options.words or options.check:
                print("\n".join(told), end="\n" if told else "", flush=True)
    if not options.check:
        print(len(chosen) - faults, "sounds rendered")
    sys.exit(faults > 0)


if __name__ == "__main__":
    main()
