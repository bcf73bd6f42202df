"""Plays a score: each voice alone, then all of them in one room, to an exact length and a common loudness."""
import random
from fractions import Fraction

import numpy as np
from scipy.fft import next_fast_len
from scipy.signal import fftconvolve

from loudness import lufs, peak
from players import INSTRUMENTS, fluidsynth, midi
from rooms import hall_answer
from signals import RATE, band, gain, shaped

LUFS, PEAK = -23, -4  # common loudness; no true peak above this, dB
RING = 7  # seconds that are computed after the last bar
LOWEST = 25  # Hz
LEAD = 0.1  # seconds before the first beat, so that no note begins on the seam of a loop
FADE = 0.6  # seconds, at the end of what is no loop
VIBRATO = {"clarinet": 4, "oboe": 8, "flute": 8, "cello": 10}  # cents; the soundfont's players have none or too little

# A player's hand: seconds and dB
SWAY_STRUCK, SWAY_HELD = 0.007, 0.010
TOGETHER, LET_GO = 0.03, 0.06
ARPEGGIO, STRUM = 0.045, 0.006
TOUCH, ON_THE_BAR, OFF_THE_BEAT, ACCENT, GRACE = 1.2, 1.5, -1.5, 4, -3
ARCH = 1.6  # dB that a phrase is fuller in its middle, and thinner at its ends
HELD = -4
SHORT = 0.28

# Messages of MIDI
NOTE_ON, NOTE_OFF, CONTROL, BEND = 0x90, 0x80, 0xB0, 0xE0
VOLUME, EXPRESSION = 7, 11


def velocity(level):
    """The soundfont's loudness falls with 40 log10(127 / velocity)."""
    return max(1, min(127, round(127 * 10 ** (level / 40))))


def midi_of(score, voice):
    """One voice, played by a human hand."""
    instrument = INSTRUMENTS[voice.instrument]
    hand = random.Random(f"{score.name} {voice.name}")
    in_order = sorted(voice.notes, key=lambda note: (note.at, note.pitch))
    strokes = [stroke(score, voice, note, instrument, hand) for note in in_order]
    if instrument.damped:
        strokes = list(damped(strokes))
    events = [(-LEAD, bytes([CONTROL, VOLUME, 127])), (-LEAD, bytes([CONTROL, EXPRESSION, 127]))]
    next_start = {}
    for start, end, pitch, speed in sorted(strokes, reverse=True):
        end = min(end, next_start.get(pitch, end + 1) - 0.012)  # a key is let go before it is struck again
        end = max(end, start + 0.03)
        next_start[pitch] = start
        events += [(start, bytes([NOTE_ON, pitch, speed])), (end, bytes([NOTE_OFF, pitch, 0]))]
    if instrument.held:
        events += swells(score, voice, strokes)
        events += trembling(strokes, VIBRATO.get(voice.instrument, 0))
    return midi(voice.instrument, [(at + LEAD, message) for at, message in events], score.grid[-1] + RING + LEAD)


def stroke(score, voice, note, instrument, hand):
    """(start, end, pitch, velocity): never quite on the beat, nor ever equally strong."""
    began, ended = score.seconds_at(note.at), score.seconds_at(note.at + note.length)
    start = began + hand.gauss(0, SWAY_HELD if instrument.held else SWAY_STRUCK)
    if "arpeggio" in note.marks:
        start += ARPEGGIO * note.order
    elif not instrument.held:
        start += STRUM * note.order

    level = HELD if instrument.held else voice.level(note.at)
    beat = note.at % score.meter
    level += ON_THE_BAR if beat == 0 else OFF_THE_BEAT if beat % Fraction(1, 4) else 0
    level += hand.gauss(0, TOUCH) + ARCH * score.arch(note.at / score.meter)
    level += ACCENT if "accent" in note.marks else GRACE if "grace" in note.marks else 0

    if "short" in note.marks:
        ended = began + min(0.6 * (ended - began), SHORT)
    elif not instrument.held:
        ended = max(ended, began + instrument.rings)
    else:
        ended += 0.04 if note.slurred else -min(0.06, 0.12 * (ended - began))
        start -= instrument.early
    return max(-0.9 * LEAD, start), ended, note.pitch, velocity(level)


def damped(strokes):
    """A tone is let go when its neighbour is struck, so that the two do not ring into each other."""
    for start, end, pitch, speed in strokes:
        neighbours = [later + LET_GO for later, _, other, _ in strokes
                      if later > start + TOGETHER and 0 < abs(other - pitch) <= 2]
        yield start, min([end, *neighbours]), pitch, speed


def swells(score, voice, strokes):
    """The loudness of held notes while they sound; where the voice falls silent, it does so softly."""
    silences, ended = [], 0
    for start, end, *_ in sorted(strokes):
        if start > ended:
            silences.append((ended, start))
        ended = max(ended, end)
    silences.append((ended, score.grid[-1] + RING))
    before = None
    for millisecond in range(0, round(1000 * score.grid[-1]) + 500, 10):
        now = millisecond / 1000
        level = voice.level(score.place_at(now))
        for start, end in silences:
            if start - 0.09 < now < end - 0.011 and start:
                level -= 30 * min(1, (now - start + 0.09) / 0.09)
        if velocity(level) != before:
            before = velocity(level)
            yield now, bytes([CONTROL, EXPRESSION, before])


def trembling(strokes, cents):
    """A long note begins still, then trembles a little."""
    for start, end, *_ in strokes if cents else ():
        for millisecond in range(round(start * 1000), round(end * 1000), 12):
            since = millisecond / 1000 - start
            depth = cents / 200 * min(1, max(0, since - 0.35) / 0.6)
            bend = 8192 + round(8192 * depth * np.sin(2 * np.pi * 5.1 * since))
            yield millisecond / 1000, bytes([BEND, bend & 127, bend >> 7])


# The stage

def placed(score, voice):
    """One voice at its place, without the room."""
    instrument = INSTRUMENTS[voice.instrument]
    length = round(score.seconds * RATE) + RING * RATE
    sound = fluidsynth(midi_of(score, voice))[:, :length]
    sound = np.pad(sound, ((0, 0), (0, length - sound.shape[1])))
    sound = filtered(sound, band(LOWEST, instrument.softens, steep=1))
    middle = sound.mean(axis=0)
    sound = middle + 0.5 * (sound - middle)  # a narrower source has a place
    angle = (voice.pan / 100 + 1) * np.pi / 4
    return sound * np.array([[np.cos(angle)], [np.sin(angle)]]) * np.sqrt(2) * gain(instrument.louder + voice.gain)


def filtered(sound, shape):
    n = sound.shape[1]
    return shaped(np.pad(sound, ((0, 0), (0, next_fast_len(n, real=True) - n))), shape)[:, :n]


def make(score, tell):
    """The finished piece. `tell(voice, sound)` hears each voice alone."""
    length = round(score.seconds * RATE)
    dry, wet = np.zeros((2, 2, length + RING * RATE), np.float32)
    for voice in score.voices.values():
        if voice.notes:
            sound = placed(score, voice)
            tell(voice, sound[:, :length])
            dry += sound * np.sqrt(1 - voice.room / 100)
            wet += sound * np.sqrt(voice.room / 100)
    sound = dry + fftconvolve(wet, hall_answer(score.room), axes=1)[:, :wet.shape[1]]
    sound = around(sound, length) if score.loop else ended(sound, length)
    wanted = LUFS if score.lufs is None else score.lufs
    return sound * gain(min(wanted - lufs(sound), PEAK - peak(sound)))


def around(sound, length):
    """What still rings at the end is heard at the start."""
    loop, rings = sound[:, :length].copy(), sound[:, length:][:, :length]
    loop[:, :rings.shape[1]] += rings
    return loop


def ended(sound, length):
    fade = int(FADE * RATE)
    sound = sound[:, :length].copy()
    sound[:, -fade:] *= np.cos(np.linspace(0, np.pi / 2, fade)) ** 2
    return sound
