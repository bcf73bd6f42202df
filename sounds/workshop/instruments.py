"""Single notes on the instruments of the soundfont: `play harp C5,E5,G5`. Whole pieces are scores in music/."""
import numpy as np

from players import fluidsynth, midi
from signals import RATE, between

INSTRUMENTS = {  # and their General MIDI programmes
    "celesta": 8, "glockenspiel": 9, "music_box": 10, "vibraphone": 11, "marimba": 12, "xylophone": 13, "tubular_bells": 14,
    "organ": 19, "accordion": 21, "guitar": 24, "violin": 40, "cello": 42, "tremolo": 44, "pizzicato": 45, "harp": 46,
    "timpani": 47, "strings": 48, "slow_strings": 49, "choir": 52, "horn": 60, "clarinet": 71, "flute": 73, "kalimba": 108,
    "tinkle_bell": 112,
}
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
STRENGTH = 96


def key(note):
    """C4 is 60."""
    return STEPS[note[0]] + ("#" in note) - ("b" in note) + 12 * (int(note[-1]) + 1)


def play(rng, instrument, notes="C5", step=.09, ring=.8, soft=0):
    """`C5,E5,-,G5` are notes and a rest, `step` seconds apart, `D3+A3+F4` is a chord, step=0 strikes all at once."""
    events = []
    for k, chord in enumerate(notes.split(",")):
        for note in chord.split("+") if chord != "-" else []:
            start = k * step
            events += [(start, bytes([0x90, key(note), STRENGTH])), (start + ring, bytes([0x80, key(note), 0]))]
    x = fluidsynth(midi(INSTRUMENTS[instrument], events, end=step * notes.count(",") + ring + 1)).mean(axis=0)
    after_last = (np.arange(len(x)) / RATE - step * notes.count(",") - ring).clip(0)
    x = x * np.exp(-6 / ring * after_last)
    return between(x, 20, 9000 / (1 + soft), 1) if soft else x
