"""sounds/render [--all | --check] [WORD…]: renders the sounds whose names hold a word, or all that changed, into assets/.

--all    everything anew; needed when the workshop has changed, not only the texts
--check  renders nothing: tells of each file its length, loudness and peak, of loops the seam, of music also what a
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

SOUNDS = pathlib.Path(__file__).resolve().parent.parent
ASSETS = SOUNDS.parent / "assets/levels"
FOLDERS = {  # where the game looks for a sound: the first pattern that fits its name
    r"ad_temp_\w+": "common",
    r"aud_soundtrack_\d_mus": "menu/rm_extra",
    r"soundtrack_\d": "menu/rm_extra/content",
    r".*": "common/audio",
}


def file_of(name):
    folder = next(folder for pattern, folder in FOLDERS.items() if re.fullmatch(pattern, name))
    return ASSETS / folder / f"{name}.ogg"


class Job:
    """One sound to render. `text` is all that it is made from."""
    quality = 1  # of the coder, -1 to 10: about 9 KB a short effect and 8 KB a second of film
    weight = 1  # what takes long goes first

    def __init__(self, name, text):
        self.name, self.made_from = name, f"{zlib.crc32(text.encode()):08x}"
        self.file = file_of(name)

    def changed(self):
        return ogg.made_from(self.file) != self.made_from

    def render(self):
        ogg.write(self.make(), self.file, self.quality, self.made_from)

    def check(self):
        return checks.level(self.file)


class Effect(Job):
    def __init__(self, sound):
        super().__init__(sound.name, repr((sound.name, sorted(sound.options.items()), [words for words, _ in sound.layers])))
        self.sound = sound
        self.weight = 2 if sound.film else 1

    def make(self):
        return effects.make(self.sound)


class Background(Job):
    quality = 0  # about 7 KB a second
    weight = 3

    def __init__(self, path, name, text):
        super().__init__(name, text)
        self.path = path

    def render(self):
        loop = getattr(module_of(self.path), self.name)()
        ogg.write_loop(loop, self.file, self.quality, self.made_from, highest=loops.HIGHEST)

    def check(self):
        return super().check() + checks.seam(self.file)


class Piece(Job):
    quality = 2.5  # about 10 KB a second
    weight = 4

    def __init__(self, path):
        super().__init__(path.stem, path.read_text())
        self.path = path

    def render(self):
        score = notation.read(self.path)
        if score.faults:
            raise ValueError(f"{self.path.name}: " + "; ".join(score.faults))
        balance = score_checks.Balance(score)
        ogg.write(pieces.make(score, balance.hear), self.file, self.quality, self.made_from)
        for name in score.also:
            link(file_of(name), self.file)
        return "\n".join(score_checks.written(score) + balance.told + self.heard(score))

    def check(self):
        score = notation.read(self.path)
        return "\n".join(score_checks.written(score) + (self.heard(score) if self.file.exists() else []))

    def heard(self, score):
        seam = checks.seam(self.file) if score.loop else ""
        return [f"  {checks.level(self.file)}{seam}"] + score_checks.heard(ogg.read(self.file), score)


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
    loops = {name: inspect.getsource(made) for name, made in vars(module_of(path)).items() if name.startswith("au")}
    shared = path.read_text()
    for text in loops.values():
        shared = shared.replace(text, "")
    return [Background(path, name, shared + text) for name, text in loops.items()]


def jobs():
    found = [Effect(sound) for sound in effects.read([SOUNDS / "effects", SOUNDS / "films"]).values()]
    for path in sorted((SOUNDS / "ambience").glob("*.py")):
        found += backgrounds(path)
    return found + [Piece(path) for path in sorted((SOUNDS / "music").glob("*.abc"))]


def render(job):
    """(whether it went well, what to tell of it)"""
    try:
        job.file.parent.mkdir(parents=True, exist_ok=True)
        return True, job.render()
    except ValueError as error:
        return False, str(error)


def check(job):
    return True, f"{job.name}: {job.check()}" if job.file.exists() else f"{job.name} is not rendered"


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("words", nargs="*", metavar="WORD")
    options.add_argument("--all", action="store_true")
    options.add_argument("--check", action="store_true")
    options = options.parse_args()

    chosen = [job for job in jobs() if not options.words or any(word in job.name for word in options.words)]
    if not (options.words or options.all or options.check):
        chosen = [job for job in chosen if job.changed()]
    chosen.sort(key=lambda job: -job.weight)
    failed = []
    with multiprocessing.Pool(len(os.sched_getaffinity(0))) as pool:
        for well, told in pool.imap_unordered(check if options.check else render, chosen):
            if not well:
                failed.append(told)
            elif told and (options.words or options.check):
                print(told)
    if not options.check:
        print(len(chosen) - len(failed), "sounds rendered")
    sys.exit("\n".join(failed))


if __name__ == "__main__":
    main()
