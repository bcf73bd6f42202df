"""Reads a score in ABC notation, a plain part of it, with `%%` words of our own (see README.md)."""
import re
from fractions import Fraction

from players import INSTRUMENTS, STEPS
from score import LEVELS, Note, Score, Voice

HAIRPIN = 4  # dB, when no mark follows it
GRACE = Fraction(1, 32)
TUPLETS = {2: Fraction(3, 2), 3: Fraction(2, 3), 4: Fraction(3, 4), 6: Fraction(1, 3)}  # how long each note becomes
BROKEN = {">": (Fraction(3, 2), Fraction(1, 2)), "<": (Fraction(1, 2), Fraction(3, 2))}  # this note, the next
STROKES = ("accent", "arpeggio", "tenuto", "short")
MODES = {"": 0, "maj": 0, "m": -3, "min": -3, "dor": -2, "phr": -4, "lyd": 1, "mix": -1}  # in the circle of fifths
FIFTHS = "FCGDAEB"

TOKEN = re.compile(r"""(?P<space>\s+) | "(?P<chord>[^"]*)" | !(?P<mark>[^!]+)! | \((?P<tuplet>[2-9]) | (?P<slur>\()
    | (?P<slur_end>\)) | (?P<short>\.) | (?P<bar>\|[\]|]?) | \{(?P<grace>[^}]*)\} | Z(?P<rests>\d*)
    | [zx](?P<rest>[\d/]*) | (?P<notes>(?P<pitches>\[[^]:]+\]|[_^=]*[A-Ga-g][,']*)(?P<length>[\d/]*)(?P<tie>-?)
    (?P<broken>[<>]?))""", re.X)
PITCH = re.compile(r"([_^=]*)([A-Ga-g])([,']*)")


class Fault(Exception):
    """Something that a score may not say."""


def read(path):
    """The score; what is wrong with it stands in its `faults`."""
    score = Score(path.stem)
    readers = {}
    for number, line in enumerate(path.read_text().splitlines(), 1):
        try:
            read_line(score, readers, line.strip())
        except (Fault, ValueError, KeyError, AttributeError) as fault:
            score.faults.append(f"line {number}: {fault if isinstance(fault, Fault) else repr(fault)}")
    end_part(score, readers)
    score.lay_out_time()
    return score


def read_line(score, readers, line):
    if line.startswith("%%"):
        return direct(score, *line[2:].partition(" ")[::2])
    if line.startswith("%") or not line:
        return
    if found := re.match(r"\[V:(\w+)\]", line):
        return readers[found[1]].read(line[found.end():].partition("%")[0])
    letter, _, value = line.partition(":")
    if letter == "M":
        score.meter = Fraction(value)
    elif letter == "L":
        score.unit = Fraction(value)
    elif letter == "K":
        score.signature = key_signature(value)
    elif letter == "V":
        voice = voice_of(*value.split())
        score.voices[voice.name] = voice
        readers[voice.name] = VoiceReader(score, voice)
    elif letter == "P":
        begin_part(score, readers, int(value.split()[0]))
    elif letter not in ("X", "T", "C", "N"):
        raise Fault(f"cannot read '{line[:30]}'")


def begin_part(score, readers, bar):
    """`P:17 What happens`: bar 17 begins a part."""
    end_part(score, readers)
    bars = max(reader.at for reader in readers.values()) / score.meter
    if bars != bar - 1:
        raise Fault(f"part {bar} begins in bar {float(bars + 1):g}")
    if bar > 1:
        score.parts.append(bar - 1)


def end_part(score, readers):
    """Voices that do not stand in a part have rested."""
    end = max(reader.at for reader in readers.values())
    for reader in readers.values():
        if reader.at not in (reader.part_began, end):
            score.faults.append(f"{reader.voice.name}: ends at {score.bar_of(reader.at)}, others at {score.bar_of(end)}")
        reader.part_began = reader.bar_began = reader.at = reader.voice.length = end


def direct(score, word, value):
    """`%%word value`"""
    if word == "tempo":
        score.tempo = [tuple(float(number) for number in mark.split()) for mark in value.split(",")]
    elif word in ("seconds", "tail", "lufs", "rubato"):
        setattr(score, word, float(value))
    elif word == "loop":
        score.loop = True
    elif word == "room":
        score.room = value.strip()
    elif word == "also":
        score.also = value.split()
    else:
        raise Fault(f"no word %%{word}")


def voice_of(name, instrument, *options):
    voice = Voice(name, instrument.removeprefix("name="))
    if voice.instrument not in INSTRUMENTS:
        raise Fault(f"{name}: no instrument {voice.instrument}")
    for key, number in (option.split("=") for option in options):
        if key not in ("pan", "gain", "room"):
            raise Fault(f"{name}: no option {key}")
        setattr(voice, key, float(number))
    return voice


def key_signature(text):
    """{letter: 1 for a sharp, -1 for a flat}"""
    tonic, mode = re.fullmatch(r"([A-G][b#]?)\s*(\w*)", text.strip()).groups()
    sharps = FIFTHS.index(tonic[0]) - 1 + 7 * tonic.count("#") - 7 * tonic.count("b") + MODES[mode.lower()[:3]]
    signature = {letter: 0 for letter in FIFTHS}
    for letter in FIFTHS[:sharps] if sharps > 0 else FIFTHS[sharps:] if sharps < 0 else "":
        signature[letter] = 1 if sharps > 0 else -1
    return signature


def length_of(text):
    """`3/2`, `/` and `//` as ABC has them."""
    top, slash, bottom = text.partition("/")
    if slash and not bottom.strip("/"):
        return Fraction(int(top or 1), 2 ** (1 + len(bottom)))
    return Fraction(int(top or 1), int(bottom or 1))


class VoiceReader:
    """Reads the music of one voice, line after line: a method for each kind of token."""

    def __init__(self, score, voice):
        self.score, self.voice = score, voice
        self.at = self.bar_began = self.part_began = Fraction(0)
        self.altered, self.altered_before = {}, {}  # accidentals in this bar, and in those before: a tie keeps its own
        self.tied = {}  # pitch: the note that goes on
        self.marks, self.graces = set(), []  # for the next note
        self.tuplet, self.in_tuplet = Fraction(1), 0  # how long its notes are, and how many are still to come
        self.after_broken = Fraction(1)
        self.slur_from = None
        self.in_hairpin = False

    def read(self, text):
        place = 0
        while place < len(text):
            token = TOKEN.match(text, place)
            if not token:
                raise Fault(f"{self.voice.name}: cannot read '{text[place:place + 12]}'")
            getattr(self, "read_" + token.lastgroup)(token)
            place = token.end()
        self.voice.length = self.at

    def read_space(self, token):
        pass

    def read_chord(self, token):
        self.voice.chords.append((self.at, token["chord"]))

    def read_tuplet(self, token):
        self.in_tuplet = int(token["tuplet"])
        self.tuplet = TUPLETS[self.in_tuplet]

    def read_slur(self, token):
        self.slur_from = self.at

    def read_slur_end(self, token):
        self.voice.slurs.append((self.slur_from, self.at))
        self.voice.notes[-1].slurred = False
        self.slur_from = None

    def read_short(self, token):
        self.marks.add("short")

    def read_grace(self, token):
        self.graces = [self.pitch(found) for found in PITCH.finditer(token["grace"])]

    def read_bar(self, token):
        meter, unit = self.score.meter, self.score.unit
        if self.at - self.bar_began != meter:
            bar, got = int(self.bar_began / meter) + 1, (self.at - self.bar_began) / unit
            self.score.faults.append(f"{self.voice.name}: bar {bar} holds {got} units, not {meter / unit}")
            self.at = self.bar_began + meter
        self.altered_before.update(self.altered)
        self.bar_began, self.altered = self.at, {}

    def read_rests(self, token):
        self.at += self.score.meter * int(token["rests"] or 1)
        self.bar_began = self.at - self.score.meter

    def read_rest(self, token):
        self.at += self.length(token["rest"])

    def read_notes(self, token):
        length = self.length(token["length"])
        if token["broken"]:
            this, self.after_broken = BROKEN[token["broken"]]
            length *= this
        tied = {}
        for order, pitch in enumerate(sorted(self.pitch(found) for found in PITCH.finditer(token["pitches"]))):
            note = self.tied.get(pitch)
            if note:
                note.length += length
            else:
                note = Note(self.at, length, pitch, frozenset(self.marks), order)
                self.voice.notes.append(note)
            note.slurred = self.slur_from is not None
            if token["tie"]:
                tied[pitch] = note
        self.tied = tied
        self.put_graces()
        self.marks.clear()
        self.at += length

    def put_graces(self):
        for i, pitch in enumerate(self.graces):
            at = max(Fraction(0), self.at - GRACE * (len(self.graces) - i))
            self.voice.notes.append(Note(at, GRACE, pitch, frozenset({"grace"}), slurred=True))
        self.graces = []

    def length(self, text):
        """In whole notes, as tuplets and the dotted note before have it."""
        length = length_of(text) * self.score.unit * self.after_broken
        self.after_broken = Fraction(1)
        if self.in_tuplet:
            self.in_tuplet -= 1
            length *= self.tuplet
        return length

    def pitch(self, found):
        accidental, letter, octaves = found.groups()
        height = letter.upper() + str(letter.islower()) + octaves
        octave = letter.islower() + octaves.count("'") - octaves.count(",")
        plain = 60 + 12 * octave + STEPS[letter.upper()]
        if accidental:
            self.altered[height] = accidental.count("^") - accidental.count("_")
        elif height not in self.altered and plain + self.altered_before.get(height, 0) in self.tied:
            return plain + self.altered_before.get(height, 0)
        return plain + self.altered.get(height, self.score.signature[letter.upper()])

    # How it is played

    def read_mark(self, token):
        word = token["mark"]
        if word in STROKES:
            self.marks.add(word)
        elif word in LEVELS:
            self.level(LEVELS[word])
        elif word in ("<(", ">("):
            self.hairpin()
        elif word in ("<)", ">)"):
            self.end_hairpin(HAIRPIN if word == "<)" else -HAIRPIN)
        else:
            raise Fault(f"{self.voice.name}: no mark !{word}!")

    def level(self, db):
        levels = self.voice.levels
        if levels and levels[-1][0] == self.at:
            levels.pop()  # a hairpin that ends here has found its aim
        elif levels and not self.in_hairpin:
            levels.append((self.at, levels[-1][1]))
        levels.append((self.at, db))
        self.in_hairpin = False

    def hairpin(self):
        if not self.voice.levels:
            raise Fault(f"{self.voice.name}: a hairpin needs a mark such as !p! before it")
        self.voice.levels.append((self.at, self.voice.levels[-1][1]))
        self.in_hairpin = True

    def end_hairpin(self, change):
        if self.in_hairpin:
            self.voice.levels.append((self.at, self.voice.levels[-1][1] + change))
        self.in_hairpin = False
