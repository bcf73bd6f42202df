"""What a teacher would mark in the notes, and what numbers can tell of the finished piece."""
import re
from fractions import Fraction
from itertools import combinations

import numpy as np

from loudness import decibels
from players import INSTRUMENTS, STEPS, pitch_of
from score import PARTS
from signals import RATE

NAMES = "C C# D Eb E F F# G Ab A Bb B".split()
QUALITIES = {  # of chords: semitones over the root
    "": (0, 4, 7), "7": (0, 4, 7, 10), "maj7": (0, 4, 7, 11), "6": (0, 4, 7, 9), "add9": (0, 2, 4, 7),
    "9": (0, 2, 4, 7, 10), "maj9": (0, 2, 4, 7, 11), "7b9": (0, 1, 4, 7, 10), "aug": (0, 4, 8),
    "m": (0, 3, 7), "m7": (0, 3, 7, 10), "m6": (0, 3, 7, 9), "madd9": (0, 2, 3, 7), "m9": (0, 2, 3, 7, 10),
    "m7b5": (0, 3, 6, 10), "dim": (0, 3, 6), "dim7": (0, 3, 6, 9),
    "sus4": (0, 5, 7), "sus2": (0, 2, 7), "7sus4": (0, 5, 7, 10), "5": (0, 7),
}
HARSH = (1, 13)  # semitones: a second, a ninth
PERFECT = {0: "octaves", 7: "fifths"}
LEAP = 10  # semitones: lines that leap so far are not heard as parallel
LEVEL_EVERY = 4  # seconds


def name_of(pitch):
    return NAMES[pitch % 12] + str(pitch // 12 - 1)


def written(score):
    """FAULT: the score cannot be played. The rest is for the composer to weigh."""
    voices = {name: sorted((note for note in voice.notes if "grace" not in note.marks), key=lambda n: (n.at, n.pitch))
              for name, voice in score.voices.items()}
    marks = [f"FAULT {fault}" for fault in score.faults]
    for look in (out_of_range, strong_beats, parallels, into_bars):
        marks += look(score, voices)
    return facts(score, voices) + ["  " + mark for mark in marks]


def facts(score, voices):
    bars = [note.at // score.meter for notes in voices.values() for note in notes]
    counts = [bars.count(bar) for bar in range(score.bars)]
    bar = score.grid[-1] / score.bars
    parts = " ".join(f"{score.seconds_at(part * score.meter):.1f}" for part in score.parts)
    return [f"{score.name}: {score.bars} bars in {score.seconds:g} s, "
            f"tempo marks are played at {1 / score.stretch:.3f} of their speed",
            f"  notes a second: {sum(counts) / score.bars / bar:.1f}, "
            f"in the fullest bar ({counts.index(max(counts)) + 1}) {max(counts) / bar:.1f}",
            f"  parts begin at {parts} s"]


def out_of_range(score, voices):
    marks = []
    for name, notes in voices.items():
        instrument = INSTRUMENTS[score.voices[name].instrument]
        marks += [f"range {score.bar_of(note.at)} {name} {name_of(note.pitch)}" for note in notes
                  if not pitch_of(instrument.lowest) <= note.pitch <= pitch_of(instrument.highest)]
    return marks


# Harmony on strong beats: what is harsh or no part of the chord should move on by a step

def strong_beats(score, voices):
    marks = []
    chords = sorted(chord for voice in score.voices.values() for chord in voice.chords)
    at, strong = Fraction(0), Fraction(1, 2) if score.meter == 1 else score.meter
    while at < score.bars * score.meter:
        stays = [(name, note) for name, notes in voices.items() for note in notes
                 if note.at <= at < note.at + note.length and not steps_on(note, notes)]
        marks += [f"clash {score.bar_of(at)} {a} {name_of(x.pitch)} against {b} {name_of(y.pitch)}"
                  for (a, x), (b, y) in combinations(stays, 2) if abs(x.pitch - y.pitch) in HARSH]
        symbol = next((symbol for since, symbol in reversed(chords) if since <= at), None)
        marks += [f"chord {score.bar_of(at)} {name} {name_of(note.pitch)} over {symbol}"
                  for name, note in stays if symbol and note.at == at and note.pitch % 12 not in chord_tones(symbol)]
        at += strong
    return marks


def steps_on(note, notes):
    return any(0 < abs(other.pitch - note.pitch) <= 2 for other in notes if note.at < other.at <= note.at + note.length)


def chord_tones(symbol):
    root, quality, bass = re.fullmatch(r"([A-G][b#]?)([^/]*)(?:/([A-G][b#]?))?", symbol).groups()
    tones = {(tone(root) + step) % 12 for step in QUALITIES[quality]}
    return tones | {tone(bass)} if bass else tones


def tone(name):
    return (STEPS[name[0]] + name.count("#") - name.count("b")) % 12


# Parallels: two lines that go the same way from one fifth or octave to the next

def parallel(line, other):
    """"fifths", "octaves" or nothing. Each line is a pair of pitches."""
    (x, y), (p, q) = line, other
    interval = (x - p) % 12
    if interval in PERFECT and (y - q) % 12 == interval and (y - x) * (q - p) > 0 and abs(y - x) < LEAP:
        return PERFECT[interval]


def outlines(voices):
    """{voice: {place: its pitches there}}"""
    lines = {name: {} for name, notes in voices.items() if notes}
    for name in lines:
        for note in voices[name]:
            lines[name].setdefault(note.at, []).append(note.pitch)
    return lines


def parallels(score, voices):
    marks = []
    for (a, one), (b, other) in combinations(outlines(voices).items(), 2):
        both = sorted(one.keys() & other.keys())
        if doubles(one, other, both):
            continue
        for t, u in zip(both, both[1:]):
            if u - t > score.meter or any(t < between < u for between in one.keys() ^ other.keys()):
                continue
            for pick, from_other in ((max, min), (min, max), (max, max)):
                x, y, p, q = pick(one[t]), pick(one[u]), from_other(other[t]), from_other(other[u])
                found = abs(q - p) < LEAP and parallel((x, y), (p, q))
                if found:
                    marks.append(f"parallel {found} {score.bar_of(t)} {a} {name_of(x)}-{name_of(y)}, "
                                 f"{b} {name_of(p)}-{name_of(q)}")
                    break
    return marks


def doubles(one, other, both):
    """One voice strengthens the other, and may go where it goes."""
    return any(sum((end(one[t]) - end(other[t])) % 12 == 0 for t in both) > 0.6 * len(both) for end in (min, max))


def into_bars(score, voices):
    """The same against the bass, whose long note the ear keeps until the barline."""
    marks = []
    lines = outlines(voices)
    lowest = {}
    for line in lines.values():
        for at, pitches in line.items():
            lowest[at] = min(pitches + [lowest.get(at, 127)])
    for bar in range(1, score.bars):
        line = bar * score.meter
        earlier = [pitch for at, pitch in lowest.items() if line - score.meter <= at < line]
        if not earlier or line not in lowest:
            continue
        bass = (min(earlier), lowest[line])
        for name, pitches in lines.items():
            before = max((at for at in pitches if line - score.meter <= at < line), default=None)
            if before is None or line not in pitches:
                continue
            top = (max(pitches[before]), max(pitches[line]))
            found = top[1] != bass[1] and parallel(top, bass)
            if found:
                marks.append(f"parallel {found} into {score.bar_of(line)} {name} {name_of(top[0])}-{name_of(top[1])}, "
                             f"bass {name_of(bass[0])}-{name_of(bass[1])}")
    return marks


# The finished piece

def heard(sound, score):
    told = []
    wanted = round(score.seconds * RATE)
    if sound.shape[1] != wanted:
        told.append(f"  FAULT: {sound.shape[1]} samples, not {wanted}")
    if not score.loop:
        told.append(f"  ends at {decibels((sound[:, -RATE // 100:] ** 2).max()):.0f} dB")
    stretch = LEVEL_EVERY * RATE
    power = np.add.reduceat((sound ** 2).mean(axis=0), range(0, sound.shape[1], stretch)) / stretch
    return told + [f"  dB every {LEVEL_EVERY} s: " + " ".join(f"{level:.0f}" for level in decibels(power))]


class Balance:
    """How loud each voice is while it sounds, every few bars: the tune should lead."""
    BARS = 4
    BLOCK = RATE // 20
    SILENT = 1e-6

    def __init__(self, score):
        bars = range(0, score.bars, self.BARS)
        self.starts = [int(score.grid[bar * PARTS] * RATE / self.BLOCK) for bar in bars]
        self.told = [f"  dB from bar {' '.join(f'{1 + bar:4}' for bar in bars)}"]

    def hear(self, voice, sound):
        power = (np.diff(sound, prepend=0) ** 2 * 30 + sound ** 2).mean(axis=0)  # heights count more
        power = np.add.reduceat(power, range(0, len(power), self.BLOCK)) / self.BLOCK
        parts = [part[part > self.SILENT] for part in np.split(power, self.starts[1:])]
        levels = (f"{decibels(part.mean()):4.0f}" if len(part) > 4 else "   ." for part in parts)
        self.told.append(f"  {voice.name:>11} " + " ".join(levels))
