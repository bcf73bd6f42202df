"""figure.py: a movement becomes a file. Every joint is a moving group, if it moves."""
import pathlib
import re

import layout
from people import PEOPLE
from poses import GROUND, joints
from svg import animation, number, numbers, use

FRAMES = 15  # a second, before those go that change nothing
# What moves less than this is not seen from afar
SEEN_FAR = dict(foot=90, fore=50, head=9, lean=5, tail=25, skirt=9, cloak=25, size=.2)


def needed(values, allowed):
    """The frames without which something between two others would be off by more than `allowed`."""
    keep = {0, len(values) - 1}

    def look(a, b):
        if b - a < 2:
            return
        between = lambda i, x, y: x + (y - x) * (i - a) / (b - a)
        off = [max(abs(v - between(i, x, y)) for v, x, y in zip(values[i], values[a], values[b]))
               for i in range(a + 1, b)]
        if max(off) > allowed:
            worst = a + 1 + off.index(max(off))
            keep.add(worst)
            look(a, worst)
            look(worst, b)
    look(0, len(values) - 1)
    return sorted(keep)


def turned_round(keys):
    """From one side to the other: a little narrower, and a cut. A flip would be as thin as paper for a moment."""
    out = keys[:1]
    for frame, side in keys[1:]:
        before = out[-1][1]
        if side != before:
            narrow = side.replace("1", ".6", 1)
            out += [(frame - .05, before.replace("1", ".6", 1)), (frame, narrow), (frame + 1, side)]
        elif frame > out[-1][0]:
            out.append((frame, side))
    return out


class Figure:
    """`holds`: what is carried, by place: near_hand, far_hand, back (behind the body), front (before it);
    and far_flame, (x, y, what stays upright on it)."""

    def __init__(self, assets, name, pose, length, repeats, hands, holds, face, far, still):
        self.name, self.person, self.length, self.repeats = name, PEOPLE[name], length, repeats
        self.hands, self.holds, self.face, self.far = hands, holds or {}, face, far
        self.parts = set(re.findall(r'id="(\w+)"', (assets / f"people/acts/parts/{name}.svg").read_text()))
        self.count = max(2, round(length * FRAMES))
        self.frames = [joints(self.person, pose(length * i / self.count)) for i in range(self.count + 1)]
        still = (0 if repeats else length) if still is None else still
        self.rest = round(still / length * self.count)  # the frame that the file shows without movement

    def part(self, name):
        return use(f"people/acts/parts/{self.name}.svg#{name}") if name in self.parts else ""

    def timed(self, kind, keys, adds=False):
        """`keys` are (frame, value as text)."""
        told = [(frame / self.count, value) for frame, value in keys]
        return animation(kind, told, self.length, repeats=self.repeats, adds=adds)

    def movement(self, joint, kind="rotate", allowed=.5, adds=False, from_rest=False):
        """The movement, or nothing; and the value that it has at rest."""
        values = [v if isinstance(v, tuple) else (v,) for v in (frame[joint] for frame in self.frames)]
        places = 3 if kind == "scale" else 1
        widest = max(max(v) - min(v) for v in zip(*values))
        keep = needed(values, allowed)
        if self.far and widest < SEEN_FAR.get(joint.split("_")[-1], 0):
            return "", numbers([sum(v) / len(v) for v in zip(*values)], places)
        if len(keep) == 2 and max(abs(a - b) for a, b in zip(values[0], values[-1])) <= allowed:
            return "", numbers(values[0], places)
        rest = [round(x, places) for x in values[self.rest]]
        told = [[x - y for x, y in zip(v, rest)] for v in values] if from_rest else values
        keys = [(i, numbers(told[i], places)) for i in keep]
        if joint == "side":
            keys = turned_round(keys)
        return self.timed(kind, keys, adds), numbers(rest, places)

    def joint(self, joint, at, inside, kind="rotate", allowed=.5):
        """Hangs at its place, turned as at rest, so that the file is a whole picture without movement, too."""
        moves, rest = self.movement(joint, kind, allowed, from_rest=kind != "scale")
        place = f"translate({numbers(at)})"
        if not moves:
            return f'<g transform="{place} {kind}({rest})">{inside}</g>'
        turned = f" {kind}({rest})" if kind != "scale" else ""
        return f'<g transform="{place}{turned}"><g>{moves}{inside}</g></g>'

    def cloth(self, part, at=(0, 0)):
        """It turns, and grows shorter or wider."""
        if part not in self.parts:
            return ""
        moves, turned = self.movement(part, allowed=.8)
        grows, size = self.movement(part + "_size", "scale", .015, adds=bool(moves))
        place = f"translate({numbers(at)})" + ("" if moves else f" rotate({turned})")
        inside = self.part(part) if grows else f'<g transform="scale({size})">{self.part(part)}</g>'
        return f'<g transform="{place}"><g>{moves}{grows}{inside}</g></g>'

    def at_times(self, wanted, drawn):
        """What is seen in some frames only: it comes and goes at once."""
        keys = [(0, str(int(wanted[0])))]
        for i in range(1, len(wanted)):
            if wanted[i] == wanted[i - 1]:
                continue
            now = keys[-1][1]
            early = .02 if wanted[i] else 0  # what comes is there before what goes has gone
            keys += [(i - early, now), (i - early + .01, str(1 - int(now)))]
        if len(keys) == 1:
            return drawn if wanted[0] else ""
        return f"<g>{self.timed('opacity', keys + [(self.count, keys[-1][1])])}{drawn}</g>"

    def leg(self, side):
        thigh, shin = self.person.legs
        lower = [self.joint(side + "_foot", (0, shin), self.part("foot"), allowed=1), self.part("shin")]
        if self.person.shoes_on_top:
            lower.reverse()
        below = self.joint(side + "_shin", (0, thigh), "".join(lower), allowed=.12)
        above = "" if self.person.gown else self.part("thigh")
        return self.joint(side + "_thigh", self.person.thighs[side == "far"], below + above, allowed=.12)

    def arm(self, side, hand):
        upper, fore = self.person.arms
        held = self.holds.get(side + "_hand", "")
        if side + "_flame" in self.holds:
            x, y, flame = self.holds[side + "_flame"]
            held += self.joint("flame", (x, y), flame, allowed=1)
        if held:
            held = self.joint(side + "_held", (1, fore + 7), held, allowed=1)
        worn = self.part("worn") if side == "near" else ""
        inside = self.part("upper") + self.joint(side + "_fore", (0, upper), held + self.part(hand) + worn, allowed=.8)
        return self.joint(side + "_upper", self.person.shoulders[side == "far"], inside, allowed=.8)

    def head(self, blinks):
        shown = [frame["face"] or self.face or self.person.calm for frame in self.frames]
        if "lids" not in self.parts:  # seen from behind: no face
            ahead = self.part("head")
            behind = f'<g transform="scale(-1 1)">{ahead}</g>'
        else:
            ahead = self.part("head_" + shown[0])
            behind = f'<g transform="translate(-2 0) scale(-1 1)">{ahead}</g>'
            for face in sorted(set(shown) - {shown[0]}):
                ahead += self.at_times([face == now for now in shown], self.part("head_" + face))
            ahead += self.lids(shown[-1], blinks)
            if "head_back" in self.parts:  # whose two cheeks differ
                behind = self.part("head_back")
        looks = [frame["look"] for frame in self.frames]
        ways = ((0, self.part("head_front")), (-1, behind), (1, ahead))
        return "".join(self.at_times([look == way for look in looks], drawn) for way, drawn in ways)

    def lids(self, last_face, blinks):
        shut = [(round(1 - frame["eyes"], 2),) for frame in self.frames]
        keep = needed(shut, .05)
        if len(keep) > 2 or shut[0] != shut[-1]:
            return f"<g>{self.timed('opacity', [(i, number(shut[i][0])) for i in keep])}{self.part('lids')}</g>"
        if shut[0][0]:
            return self.part("lids")
        if not blinks or self.far or last_face in ("grief", "laugh") or not self.frames[-1]["breath"]:
            return ""
        blink = '<animate attributeName="opacity" values="0;0;1;1;0;0" keyTimes="0;.44;.46;.49;.51;1" dur="3.1s"'
        return f'<g opacity="0">{blink} repeatCount="indefinite"/>{self.part("lids")}</g>'

    def pieces(self, blinks):
        neck = self.person.neck
        hair = self.joint("head", neck, self.part("hair")) if "hair" in self.parts else ""
        return dict(
            cloak=self.cloth("cloak", neck), far_arm=self.arm("far", self.hands[1]), far_leg=self.leg("far"),
            near_leg=self.leg("near"), skirt=self.cloth("skirt"), hair=hair, tail=self.cloth("tail"),
            body=self.holds.get("back", "") + self.part("body") + self.holds.get("front", ""),
            near_arm=self.arm("near", self.hands[0]), over=self.part("over"),
            head=self.joint("head", neck, self.head(blinks)))

    def shadow(self):
        """It goes along with the hips, and is long under who lies."""
        ellipse = '<ellipse rx="44" ry="5" fill="#000" fill-opacity=".3" stroke="none"/>'
        whole = self.joint("shadow_size", (0, 0), ellipse, "scale", .1)
        return self.joint("shadow", (self.person.hips[0], GROUND), whole, "translate", 1.5)


LEANING = ("cloak", "far_arm"), ("hair", "tail", "body", "near_arm", "over", "head")  # behind the legs, and before them
LEGS = ("far_leg", "near_leg", "skirt")


def write(assets, name, out, pose, length, repeats=False, note="", hands=("fore", "fore"), holds=None, blinks=True,
          face="", shadow=True, sits=False, far=False, only=(), still=None):
    """`only`: pieces by name, so that two people can hold each other: one file has the arm, another the rest."""
    figure = Figure(assets, name, pose, length, repeats, hands, holds, face, far, still)
    pieces = figure.pieces(blinks)
    if sits and "sits" in figure.parts:  # a robe over the knees
        pieces |= dict(far_leg="", near_leg="", skirt=figure.part("sits"), cloak="")
    shown = lambda names: "".join(pieces[piece] for piece in names if not only or piece in only)
    leaning = lambda names: figure.joint("lean", (0, 0), shown(names)) if shown(names) else ""
    body = leaning(LEANING[0]) + shown(LEGS) + leaning(LEANING[1])
    hips = figure.person.hips
    whole = (figure.shadow() if shadow and not only else "") + figure.joint("hip", hips, body, "translate", .1)
    if any(frame["side"][0] != 1 for frame in figure.frames):  # also its ways, so that it then walks to the left
        back = f'<g transform="translate({-hips[0]} 0)">{whole}</g>'
        whole = figure.joint("side", (hips[0], 0), back, "scale", .03)
    head = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 240" overflow="visible">'
    path = assets / pathlib.Path(out).with_suffix(".svg")
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(layout.tidy(f"{head}<!-- {note} -->{whole}</svg>"))
    return whole.count("<g><anim") + whole.count('<g opacity="0"><anim')
