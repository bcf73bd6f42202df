"""Single notes in an effect: `play harp C5,E5,G5`. Whole pieces are scores in music/."""
import numpy as np

from players import fluidsynth, midi, pitch_of
from signals import RATE, below

STRENGTH = 96
NOTE_ON, NOTE_OFF = 0x90, 0x80


def play(rng, instrument, notes="C5", step=.09, ring=.8, soft=0):
    """`C5,E5,-,G5` are notes and a rest, `step` seconds apart, `D3+A3+F4` is a chord, step=0 strikes all at once."""
    chords = notes.split(",")
    events = []
    for k, chord in enumerate(chords):
        for note in chord.split("+") if chord != "-" else []:
            events += [(k * step, bytes([NOTE_ON, pitch_of(note), STRENGTH])),
                       (k * step + ring, bytes([NOTE_OFF, pitch_of(note), 0]))]
    last_ends = (len(chords) - 1) * step + ring
    x = fluidsynth(midi(instrument, events, last_ends + 1)).mean(axis=0)
    x *= np.exp(-6 / ring * (np.arange(len(x)) / RATE - last_ends).clip(0))
    return below(x, 9000 / (1 + soft)) if soft else x
