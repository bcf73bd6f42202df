"""Sounds become .ogg files and come back. The same sound gives the same bytes.

Each file remembers in a comment the text that it was made from, so that only what changed is rendered anew."""
import pathlib
import re
import subprocess
import tempfile

import numpy as np

from signals import RATE

AROUND = 6 * RATE  # how much of a loop is encoded before and after it
REMEMBERS = "made-from"


def write(x, file, quality, made_from, highest=None):
    """x: a row of samples for each side. highest: Hz above which nothing needs to be kept."""
    pcm = np.round(np.clip(x.T, -1, 1) * 32767).astype("<i2").tobytes()
    lowpass = ["--advanced-encode-option", f"lowpass_frequency={highest / 1000:g}"] if highest else []
    subprocess.run(["oggenc", "-Q", "-r", "-C", str(len(x)), "-R", str(RATE), "-q", str(quality), "-s", "1",
                    "-c", f"{REMEMBERS}={made_from}", *lowpass, "-o", file, "-"],
                   input=pcm, check=True, stderr=subprocess.DEVNULL)


def write_loop(x, file, quality, made_from, highest=None):
    """A file that goes over into itself: encoded with its own end before it and its beginning after it, which are then
    cut off without decoding. Encoded alone, a coder that knows nothing beyond the ends leaves a tick there."""
    n = x.shape[1]
    long_x = x[:, np.arange(-AROUND, n + AROUND) % n]
    with tempfile.TemporaryDirectory() as folder:
        long, before, rest, loop, behind = (pathlib.Path(folder) / f"{part}.ogg" for part in
                                            ("long", "before", "rest", "loop", "behind"))
        write(long_x, long, quality, made_from, highest)
        subprocess.run(["vcut", long, before, rest, str(AROUND)], check=True, capture_output=True)
        subprocess.run(["vcut", rest, loop, behind, str(n)], check=True, capture_output=True)
        file.write_bytes(numbered(loop.read_bytes()))


def numbered(ogg):
    """The same file with stream number 1: vcut draws a new one each time, and each page holds it under a checksum."""
    table = [checksum_of(byte) for byte in range(256)]
    out, at = bytearray(ogg), 0
    while at < len(out):
        lacing = out[at + 27:at + 27 + out[at + 26]]
        end = at + 27 + len(lacing) + sum(lacing)
        out[at + 14:at + 18] = (1).to_bytes(4, "little")
        out[at + 22:at + 26] = bytes(4)
        checksum = 0
        for byte in out[at:end]:
            checksum = (checksum << 8 & 0xFFFFFFFF) ^ table[checksum >> 24 ^ byte]
        out[at + 22:at + 26] = checksum.to_bytes(4, "little")
        at = end
    return bytes(out)


def checksum_of(byte):
    checksum = byte << 24
    for _ in range(8):
        checksum = (checksum << 1 ^ (0x04C11DB7 if checksum & 0x80000000 else 0)) & 0xFFFFFFFF
    return checksum


def read(file):
    """The samples, a row for each side."""
    pcm = subprocess.run(["oggdec", "-Q", "-R", "-o", "-", file], check=True, capture_output=True).stdout
    two_sides = file.read_bytes()[39] == 2  # as the file's first page tells
    return np.frombuffer(pcm, "<i2").reshape(-1, 2 if two_sides else 1).T / 32768


def made_from(file):
    """What the file remembers of its source; nothing if there is no file."""
    if not file.exists():
        return None
    with file.open("rb") as ogg:
        found = re.search(REMEMBERS.encode() + rb"=([0-9a-f]+)", ogg.read(4096))
    return found and found[1].decode()
