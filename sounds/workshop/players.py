"""Turns notes into the sound of the soundfont's players."""
import struct
import subprocess
import tempfile

import numpy as np

from signals import RATE

SOUNDFONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"


ORDER = {0x80: 1, 0x90: 2}  # of messages at one moment: a note ends before the next begins, all else comes first


def midi(programme, events, end):
    """A song for one player, whose ticks are milliseconds. events: (seconds, message)."""
    in_order = sorted(events, key=lambda event: (round(1000 * event[0]), ORDER.get(event[1][0], 0)))
    track, clock = variable(0) + bytes([0xC0, programme]), 0
    for at, message in in_order + [(end, b"\xff\x2f\0")]:
        track += variable(round(1000 * at) - clock) + message
        clock = round(1000 * at)
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 500) + b"MTrk" + struct.pack(">I", len(track)) + track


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
                              SOUNDFONT, file.name], check=True, capture_output=True).stdout
    return np.frombuffer(out[:len(out) // 8 * 8], "<f4").reshape(-1, 2).T.astype(float)
