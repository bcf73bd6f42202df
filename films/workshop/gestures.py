"""gestures.py: reads gestures.txt, and knows how people with legs of their own kneel, sit and fall."""
import dataclasses
import pathlib

from people import PEOPLE
from poses import GROUND, STAND

STANDS = {word: value for word, value in STAND.items() if word not in ("look", "face", "side", "breath")}
HANDS = {"": ("fore", "fore"), "open": ("fore_open", "fore_open"), "wave": ("fore", "fore_open"),
         "point": ("fore", "fore_point")}  # the near one and the far one


@dataclasses.dataclass(frozen=True)
class Gesture:
    seconds: float
    poses: list  # (second, {what changes})
    hands: str = ""
    holds: str = ""
    repeats: bool = False
    still: float = None  # the second that tells most, for who sees no movement


def read():
    """{name: (Gesture, told in the measures of a tall man)}"""
    told = {}
    for line in (pathlib.Path(__file__).parent.parent / "gestures.txt").read_text().splitlines():
        words = line.split("#")[0].split()
        if not words:
            continue
        if line[0] != " ":
            name, seconds, *options = words
            said = dict(option.split("=") for option in options if "=" in option)
            still = {"still": float(said.pop("still"))} if "still" in said else {}
            told[name] = Gesture(float(seconds), [], repeats="repeats" in options, **said, **still)
        else:
            second, poses = float(words[0]), told[name].poses
            if second and not poses:
                poses.append((0, {}))
            poses.append((second, changes(" ".join(words[1:]))))
    return told


def changes(text):
    out = {}
    for change in text.split(", "):
        word, *values = change.split()
        if word == "rest":
            out |= STANDS
        elif word == "face":
            out[word] = values[0]
        else:
            numbers = tuple(map(float, values))
            out[word] = numbers if len(numbers) > 1 else numbers[0]
    return out


TOLD = read()


def gesture(name, what):
    person = PEOPLE[name]
    if what in OF_THE_LEGS:
        return OF_THE_LEGS[what](name, person)
    if what not in TOLD:
        raise SystemExit(f"nobody knows how to {what}")
    told = TOLD[what]
    return dataclasses.replace(told, poses=[(second, fitted(change, person)) for second, change in told.poses])


def fitted(change, person):
    size, out = person.leg / 106, dict(change)
    if "bend" in out:
        out["lean"] = out.pop("bend") - person.lean
    if "hip" in out:
        out["hip"] = tuple(size * x for x in out["hip"])
    for foot in {"near", "far"} & set(out):
        out[foot] = (size * out[foot][0], *out[foot][1:])
    return out


def kneels(name, person):
    thigh, leg = person.legs[0], person.leg
    down = GROUND - person.hips[1] - thigh - 6
    low = dict(hip=(-2, down), near=(-.2 * leg - thigh, 0, 75), far=(thigh, 0, 0))
    if person.gown:
        low = dict(hip=(14, down), near=(-.2 * leg, 0, 70), far=(-.14 * leg, 0, 70))
    return Gesture(3, [
        (0, {}), (.3, dict(hip=(-1, -1), lean=-3)),
        (1.2, dict(low, lean=10, head=8, near_arm=(4, 26), far_arm=(40, 30))), (1.7, dict(lean=7))])


def sits(name, person):
    thigh, down = person.legs[0], GROUND - person.hips[1]
    hands = dict(near_arm=(6, 46), far_arm=(14, 54))
    if person.gown:  # sits from the beginning, 50 units high
        return Gesture(4, [(0, dict(hands, hip=(0, down - 76), lean=12 - person.lean))])
    seat = dict(hip=(-14, down - 58 * min(1, person.leg / 106 + .1)),
                near=(thigh * .72 - 14, 0, 0), far=(thigh * .86 - 8, 0, 0))
    return Gesture(3, [
        (0, {}), (.3, dict(lean=6)), (1, dict(hands, **seat, lean=16 - person.lean, head=-4)),
        (1.4, dict(lean=8 - person.lean))])


def face_down(person):
    return dict(hip=(person.leg + 6, GROUND - person.hips[1] - 15), lean=88 - person.lean, head=-6, near=(-9, 0, 80),
                far=(4, 0, 80), near_arm=(62, 34), far_arm=(94, 4), tail=0)


def face_up(person):
    return dict(hip=(-person.leg - 6, GROUND - person.hips[1] - 15), lean=-88 - person.lean, head=4, near=(3, 0, -78),
                far=(-8, 0, -66), near_arm=(94, 2), far_arm=(74, 30), eyes=0, tail=0)


def lies(name, person):
    if name == "detective":  # nobody sees that face
        return Gesture(4, [(0, face_down(person))])
    return Gesture(4, [(0, face_up(person))], "open")


def falls(name, person):
    """On the face; the feet stay where they stood."""
    leg, ends = person.leg, face_down(person)
    low = ends["hip"][1]
    return Gesture(2, [
        (0, {}), (.2, dict(lean=-7, head=-8, face="afraid", far_arm=(70, 30), near_arm=(-30, 30))),
        (.5, dict(hip=(leg * .38, leg * .14), lean=20, near=(-9, 0, 34), far=(4, 0, 30), near_arm=(88, 10),
                  far_arm=(104, 6))),
        (.74, dict(hip=(leg * .8, low - leg * .28), lean=60 - person.lean, head=-14, near=(-9, 0, 64), far=(4, 0, 60))),
        (.92, dict(ends, lean=90 - person.lean, eyes=0)),
        (1.04, dict(hip=(leg + 6, low - 3), lean=85 - person.lean)), (1.2, ends)])


def falls_back(name, person):
    leg, ends = person.leg, face_up(person)
    low = ends["hip"][1]
    return Gesture(2, [
        (0, {}), (.18, dict(lean=-10, head=-14, face="afraid", far_arm=(96, 40), near_arm=(60, 50))),
        (.5, dict(hip=(-leg * .4, leg * .16), lean=-28, near=(-5, 0, -24), far=(0, 0, -20), near_arm=(-60, 20),
                  far_arm=(130, 10))),
        (.76, dict(hip=(-leg * .82, low - leg * .26), lean=-62, near=(0, 0, -50), far=(-4, 0, -46), head=10)),
        (.94, dict(ends, lean=-90 - person.lean, eyes=1)),
        (1.06, dict(hip=(-leg - 6, low - 3), lean=-85 - person.lean)), (1.22, ends)], "open")


OF_THE_LEGS = {"kneel": kneels, "sit": sits, "lie": lies, "fall": falls, "fall_back": falls_back}
