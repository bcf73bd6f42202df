"""What a teacher would mark in the notes, and what numbers can tell of the finished sound."""
import re
from fractions import Fraction
from itertools import combinations
import numpy as np
from score import INSTRUMENTS, STEPS, name_of, pitch_of
from signals import RATE

QUALITIES = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "maj7": (0, 4, 7, 11), "m7": (0, 3, 7, 10), "m7b5": (0, 3, 6, 10),
             "dim": (0, 3, 6), "dim7": (0, 3, 6, 9), "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "sus4": (0, 5, 7), "sus2": (0, 2, 7),
             "7sus4": (0, 5, 7, 10), "add9": (0, 2, 4, 7), "madd9": (0, 2, 3, 7), "9": (0, 2, 4, 7, 10), "m9": (0, 2, 3, 7, 10),
             "maj9": (0, 2, 4, 7, 11), "7b9": (0, 1, 4, 7, 10), "aug": (0, 4, 8), "5": (0, 7)}


def chord_tones(symbol):
    root, quality, bass = re.fullmatch(r"([A-G][b#]?)([^/]*)(?:/([A-G][b#]?))?", symbol).groups()
    pitch = lambda name: (STEPS[name[0]] + name.count("#") - name.count("b")) % 12
    return {(pitch(root) + step) % 12 for step in QUALITIES[quality]} | ({pitch(bass)} if bass else set())


def written(score):
    """FAULT: the score cannot be played; the rest is for the composer to weigh."""
    told = [f"FAULT {fault}" for fault in score.faults]
    struck = {v.name: INSTRUMENTS[v.instrument][1] == "struck" for v in score.voices.values()}
    voices = {v.name: sorted((n for n in v.notes if "grace" not in n.marks), key=lambda n: (n.at, n.pitch)) for v in score.voices.values()}
    for voice in score.voices.values():
        low, high = (pitch_of(name) for name in INSTRUMENTS[voice.instrument][2:4])
        told += [f"range {score.bar_of(n.at)} {voice.name} {name_of(n.pitch)}" for n in voices[voice.name] if not low <= n.pitch <= high]

    def steps_on(name, note):  # does it go on by a step, as a dissonance should?
        return any(0 < abs(n.pitch - note.pitch) <= 2 for n in voices[name] if note.at < n.at <= note.at + note.length)

    def sounding(at):
        return [(name, n) for name, notes in voices.items() for n in notes if n.at <= at < n.at + n.length]

    chords = sorted((c for v in score.voices.values() for c in v.chords))
    strong = Fraction(1, 2) if score.meter == 1 else score.meter
    at = Fraction(0)
    while at < score.bars * score.meter:
        now = sounding(at)
        for (a, x), (b, y) in combinations(now, 2):
            if abs(x.pitch - y.pitch) in (1, 13) and not steps_on(a, x) and not steps_on(b, y):
                told.append(f"clash {score.bar_of(at)} {a} {name_of(x.pitch)} against {b} {name_of(y.pitch)}")
        symbol = [c for when, c in chords if when <= at][-1:]
        if symbol:
            tones = chord_tones(symbol[0])
            told += [f"chord {score.bar_of(at)} {name} {name_of(n.pitch)} over {symbol[0]}" for name, n in now
                     if n.at == at and n.pitch % 12 not in tones and not steps_on(name, n)]
        at += strong

    lines = {}
    for name, notes in voices.items():  # a voice's outline: top note, lowest note
        for n in notes:
            lines.setdefault(name, {}).setdefault(n.at, []).append(n.pitch)
    for a, b in combinations(lines, 2):
        both = sorted(lines[a].keys() & lines[b].keys())
        if not both or any(sum((end(lines[a][t]) - end(lines[b][t])) % 12 == 0 for t in both) > 0.6 * len(both) for end in (min, max)):
            continue  # they double each other
        for t, u in zip(both, both[1:]):
            if u - t > score.meter or {n.at for v in (a, b) for n in voices[v]} & {w for w in lines[a].keys() ^ lines[b].keys() if t < w < u}:
                continue
            for pick_a, pick_b in ((max, min), (min, max), (max, max)):
                x, y, p, q = pick_a(lines[a][t]), pick_a(lines[a][u]), pick_b(lines[b][t]), pick_b(lines[b][u])
                if x != y and (x - p) % 12 == (y - q) % 12 and (x - p) % 12 in (0, 7) and (y - x) * (q - p) > 0 and abs(q - p) < 10 and abs(y - x) < 10:
                    told.append(f"parallel {'fifths' if (x - p) % 12 == 7 else 'octaves'} {score.bar_of(t)} {a} {name_of(x)}-{name_of(y)}, {b} {name_of(p)}-{name_of(q)}")
                    break

    every = [n for notes in voices.values() for n in notes]
    for bar in range(1, score.bars):  # the same against the bass, whose long note the ear keeps until the barline
        line = bar * score.meter
        bass = [min((n.pitch for n in every if start <= n.at <= end), default=None) for start, end in ((line - score.meter, line - Fraction(1, 64)), (line, line))]
        for name, at in lines.items():
            before = max((t for t in at if line - score.meter <= t < line), default=None)
            if None in bass or before is None or line not in at:
                continue
            x, y = max(at[before]), max(at[line])
            if x != y and y != bass[1] and (x - bass[0]) % 12 == (y - bass[1]) % 12 in (0, 7) and (y - x) * (bass[1] - bass[0]) > 0 and abs(y - x) < 10:
                told.append(f"parallel {'fifths' if (x - bass[0]) % 12 == 7 else 'octaves'} into {score.bar_of(line)} {name} {name_of(x)}-{name_of(y)}, bass {name_of(bass[0])}-{name_of(bass[1])}")

    counts = [sum(n.at // score.meter == bar for notes in voices.values() for n in notes) for bar in range(score.bars)]
    seconds = score.grid[-1] / score.bars
    return [f"{score.name}: {score.bars} bars in {score.seconds:g} s, tempo marks are played at {1 / score.stretch:.3f} of their speed",
            f"  notes a second: {sum(counts) / score.bars / seconds:.1f}, in the fullest bar ({counts.index(max(counts)) + 1}) "
            f"{max(counts) / seconds:.1f}"] + ["  " + line for line in told]


def heard(sound, score):
    told = []
    wanted = round(score.seconds * RATE)
    if sound.shape[1] != wanted:
        told.append(f"  FAULT: {sound.shape[1]} samples, not {wanted}")
    if score.loop:
        around = np.hstack([sound[:, -2205:], sound[:, :2205]])
        bend = np.abs(np.diff(around, 2)).max(axis=0)  # a click bends the curve sharply
        at_seam, usual = bend[2195:2213].max(), np.percentile(bend, 99)
        click = "  CLICK?" if at_seam > 2 * usual + 0.0005 else ""
        told.append(f"  seam: bend {at_seam:.5f}, usual there {usual:.5f}{click}")
    else:
        told.append(f"  ends at {20 * np.log10(np.abs(sound[:, -441:]).max() + 1e-6):.0f} dB")
    power = np.add.reduceat((sound ** 2).mean(axis=0), range(0, sound.shape[1], 4 * RATE)) / (4 * RATE)
    return told + ["  dB every 4 s: " + " ".join(f"{10 * np.log10(p + 1e-9):.0f}" for p in power)]


class Balance:
    """How loud each voice is while it sounds, every few bars: the tune should lead."""
    BARS = 4
    BLOCK = RATE // 20

    def __init__(self, score):
        bars = range(0, score.bars, self.BARS)
        self.starts = [int(score.grid[bar * 32] * RATE / self.BLOCK) for bar in bars]
        self.told = [f"  dB from bar {' '.join(f'{1 + bar:4}' for bar in bars)}"]

    def hear(self, voice, sound):
        power = (np.diff(sound, prepend=0) ** 2 * 30 + sound ** 2).mean(axis=0)  # heights count more
        power = np.add.reduceat(power, range(0, len(power), self.BLOCK)) / self.BLOCK
        parts = [part[part > 1e-6] for part in np.split(power, self.starts[1:])]
        levels = (f"{10 * np.log10(part.mean()):4.0f}" if len(part) > 4 else "   ." for part in parts)
        self.told.append(f"  {voice.name:>11} " + " ".join(levels))

    def lines(self):
        return self.told
