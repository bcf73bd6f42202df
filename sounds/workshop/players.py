"""The soundfonts' players: what each is good for, and how notes become its sound."""
import dataclasses
import struct
import subprocess
import tempfile

import numpy as np

from signals import RATE

SOUNDFONTS = [f"/usr/share/sounds/sf2/FluidR3_{part}.sf2" for part in ("GM", "GS")]
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


@dataclasses.dataclass(frozen=True)
class Instrument:
    programme: int  # of General MIDI
    lowest: str  # where it sounds well
    highest: str
    louder: float = 0  # dB that make all equally loud
    softens: float = 9000  # Hz above which it is made softer
    rings: float = None  # struck: seconds that every note rings at least
    damped: bool = False  # struck: a tone is let go when its neighbour is struck
    early: float = None  # held: seconds that it begins early, as its sound grows slowly
    bank: int = 0  # above 0: a recording of the smaller soundfont

    @property
    def held(self):
        return self.early is not None


INSTRUMENTS = {
    # struck and plucked
    "music_box": Instrument(10, "C4", "C7", 0.6, 10000, rings=2.5),
    "celesta": Instrument(8, "C4", "C7", 0.7, 11000, rings=1.4, damped=True),
    "glockenspiel": Instrument(9, "G5", "C8", 1.3, 7000, rings=1.5),
    "vibraphone": Instrument(11, "F3", "A5", 3, 9000, rings=1.5, damped=True),
    "bells": Instrument(14, "C3", "F5", -1, 5000, rings=3),
    "harp": Instrument(46, "C2", "G6", 1, 12000, rings=0),
    "guitar": Instrument(24, "E2", "E5", -1, 9000, rings=0.4),
    "piano": Instrument(0, "A1", "C7", 2, 8000, rings=0),
    "pizzicato": Instrument(45, "C2", "C6", -1, 10000, rings=0.4),
    "timpani": Instrument(47, "D2", "A3", 3, 6000, rings=2),
    # held
    "clarinet": Instrument(71, "D3", "C6", -2.7, 8000, early=0.02),
    "flute": Instrument(73, "C4", "A6", -2.4, 9000, early=0.05),
    "oboe": Instrument(68, "C4", "C6", -1.7, 6000, early=0.03),
    "bassoon": Instrument(70, "C2", "G4", -0.5, 7000, early=0.01),
    "horn": Instrument(60, "B1", "F5", early=0.05),
    "accordion": Instrument(21, "F3", "F6", 3.9, 6000, early=0.02),
    "cello": Instrument(42, "C2", "A4", 2.1, 7000, early=0.1),
    "strings": Instrument(48, "C2", "E6", 2.1, 8000, early=0.06),
    "slow_strings": Instrument(49, "C2", "E6", -0.5, 8000, early=0.12),  # rings on for a second: still chords only
    "tremolo": Instrument(44, "C2", "E6", 1.7, 6000, early=0.08),
    "organ": Instrument(19, "C2", "C6", 0.2, 6000, early=0.04),
    "choir": Instrument(53, "G2", "A5", 1.9, 7000, early=0.03),  # "ooh"; the soundfont's "aah" is out of tune
    # only for single notes in effects: nobody has measured how loud they are
    "marimba": Instrument(12, "C2", "C7", rings=0.4),
    "xylophone": Instrument(13, "F4", "C7", rings=0.4),
    "tubular_bells": Instrument(14, "C3", "F5", rings=3),
    "violin": Instrument(40, "G3", "A6", early=0.05),
    "kalimba": Instrument(108, "C3", "C6", rings=0.8),
    "tinkle_bell": Instrument(112, "C4", "C7", rings=0.8),
    "dog": Instrument(123, "C3", "C5", rings=0.3, bank=1),  # C4 is as it was recorded
    "gallop": Instrument(123, "C3", "C5", bank=2),
    "slam": Instrument(124, "C3", "C5", rings=1, bank=3),  # a door
    "thunder": Instrument(122, "C3", "C5", rings=6, bank=2),
}

# Samples of the soundfont that are out of tune: {their highest key: cents by which they are raised}
TUNED = {
    "pizzicato": {41: 23, 45: -25, 48: -27, 52: -21, 56: 2, 59: -15, 66: -11, 70: 17, 74: -12, 78: -15, 84: 18},
}


def pitch_of(name):
    """C4 is 60; `#` and `b` stand between letter and octave."""
    return STEPS[name[0]] + name.count("#") - name.count("b") + 12 * (int(name[-1]) + 1)


ORDER = {0x80: 1, 0x90: 2}  # of messages at one moment: a note ends before the next begins, all else comes first


def midi(instrument, events, end):
    """A song for one player, whose ticks are milliseconds. events: (seconds, message)."""
    in_order = sorted(events, key=lambda event: (round(1000 * event[0]), ORDER.get(event[1][0], 0)))
    player = INSTRUMENTS[instrument]
    choice = variable(0) + bytes([0xB0, 0, player.bank]) + variable(0) + bytes([0xC0, player.programme])
    track, clock = choice + tuning(TUNED.get(instrument)), 0
    for at, message in in_order + [(end, b"\xff\x2f\0")]:
        track += variable(round(1000 * at) - clock) + message
        clock = round(1000 * at)
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 500) + b"MTrk" + struct.pack(">I", len(track)) + track


def tuning(zones):
    """MIDI's "single note tuning change" for every key, and the controllers that choose this tuning."""
    if not zones:
        return b""
    change = bytes([0x7F, 0x7F, 8, 2, 0, max(zones)])
    for key in range(1, max(zones) + 1):
        cents = next(cents for highest, cents in zones.items() if key <= highest)
        pitch = round((key + cents / 100) * 2 ** 14)  # in semitones, with 14 bits behind the point
        change += bytes([key, pitch >> 14, pitch >> 7 & 127, pitch & 127])
    change += b"\xf7"
    return b"\0\xf0" + variable(len(change)) + change + b"\0\xb0\x65\0" + b"\0\xb0\x64\3" + b"\0\xb0\6\0"


def variable(number):
    """Seven bits a byte, as MIDI writes its pauses."""
    out = bytes([number & 127])
    while number := number >> 7:
        out = bytes([number & 127 | 128]) + out
    return out


def fluidsynth(song):
    """Both sides, without a room."""
    with tempfile.NamedTemporaryFile(suffix=".mid") as file:
        file.write(song)
        file.flush()
        out = subprocess.run(["fluidsynth", "-niq", "-g0.5", "-R0", "-C0", f"-r{RATE}", "-Traw", "-Ofloat", "-F", "-",
                              *SOUNDFONTS, file.name], check=True, capture_output=True).stdout
    return np.frombuffer(out[:len(out) // 8 * 8], "<f4").reshape(-1, 2).T
