"""speakers.py: people who breathe, blink and talk, out of their still pictures in assets/people. See films/talk."""
import cmath
import dataclasses
import math
import random
import re

import layout
import svg
from layout import in_one, tag
from svg import number, use


@dataclasses.dataclass(frozen=True)
class Speaker:
    upper: tuple  # with what the first parts begin that rise with the breath
    foot: int  # the height on which they stand
    breath: float  # how much they grow
    neck: tuple  # the point that the head turns about
    lively: float  # how far the head, the brows and the hand go; 1 is Mari
    arm: str  # where the hand of the arm that speaks is
    gesture: tuple  # by how many degrees its forearm turns (clockwise is above 0), in each of two rounds
    syllable: float  # seconds
    mouth: tuple = (0, 1)  # how much lower it opens, and how far (under a moustache)
    beard: tuple = ()  # what follows the mouth by itself
    wags: float = 1.3  # how far the beard goes down
    rings: str = ""  # earrings
    skirt: bool = False  # what hangs from the waist swings
    smokes: str = ""  # another picture of him, below assets, with something at his mouth


WOMAN = dict(foot=103, breath=.009, neck=(50, 46), skirt=True)
SPEAKERS = {
    "mari": Speaker(("M46.2 38v9",), **WOMAN, lively=1, arm="translate(55 105)", gesture=(-68, -14), syllable=.21,
                    rings='cx="23" cy="13"'),
    "zoduriro": Speaker(("M46.3 38v9",), **WOMAN, lively=1.15, arm="translate(28 113)",
                        gesture=(-118, -34), syllable=.2, rings="M23 10a4.5"),
    "reze": Speaker(("M46.2 38v9",), foot=192, breath=.0038, neck=(50, 46), lively=.75, arm="translate(57 102)",
                    gesture=(-62, -10), syllable=.24),
    "hunchback": Speaker(("translate(22 146)", "translate(20 101)"), foot=150, breath=.008, neck=(46, 86), lively=.9,
                         arm="translate(76 146)", gesture=(104, 30), syllable=.25),
    "light_keeper": Speaker(("M31 56l13-6",), foot=232, breath=.003, neck=(50, 46), lively=.65, arm="translate(38 98)",
                            gesture=(-26, -8), syllable=.27, beard=("M-19 8q4 12", "M-9 30q0 14")),
    "bernard": Speaker(("M30 70l14-7",), foot=136, breath=.008, neck=(50, 64), lively=1.35, arm="translate(84 85)",
                       gesture=(-20, -9), syllable=.18, mouth=(1.9, 1.35), beard=("M0 15q8-4", "matrix(-1"), wags=-.9),
    "book_keeper": Speaker(("M45.5 56v9",), foot=232, breath=.0032, neck=(49, 66), lively=1, arm="translate(38 96)",
                           gesture=(-17, -7), syllable=.22, beard=("M-10 24q",),
                           smokes="levels/level/rm_bookstorage/keeper_smokes")}
SPEAKERS["zoduriro_moved"] = SPEAKERS["zoduriro"]  # with softer brows
TELLERS = ("reze", "zoduriro", "book_keeper", "light_keeper")  # of memories: they are also seen as faces
ROUND = 3  # seconds; after each, everything is at rest
INK = "#2a1f2b"
WIDE, SWAYS = 100, 3  # the picture, and how far a whole person sways in it
FOLLOWS = .08  # the upper arm, of the forearm's turn


# Movements: (second, value…)

def moves(kind, length, keys, soft=True, adds=False):
    keys = [(second, value) for second, *value in keys]
    return svg.moves(kind, keys, length, ".4 0 .6 1" if soft else "", repeats=True, adds=adds)


LISTENS = ((0, 0), (2.6, 0), (3.8, 1.3), (6.6, 1.1), (7.7, -.5), (10.4, -.7), (11.7, 0), (12, 0))
SPEAKS = ((0, 0), (.3, -.5), (.8, 1.5), (1.5, 1), (2.1, -.5), (2.75, 0), (3, 0), (3.5, .3), (4.1, -1.5), (4.8, -1.2),
          (5.3, .3), (5.75, 0), (6, 0))
WEIGHT = ((0, 0), (.9, -1), (1.7, -.8), (2.8, 0), (3, 0), (4, 1), (4.9, .8), (5.8, 0), (6, 0))  # from leg to leg
SHOULDERS = ((0, 0), (.7, 1), (1.5, .7), (2.1, -.4), (2.8, 0), (3, 0), (3.7, -1), (4.6, -.7), (5.2, .4), (5.8, 0),
             (6, 0))
NODS = ((0, 0), (.55, -.15), (.8, .45), (1.2, 0), (2, 0), (2.25, .35), (2.6, 0), (3.8, 0), (4.1, .45), (4.6, 0), (6, 0))
BROWS = ((0, 0), (.35, 0), (.6, -1.5), (1.3, -1.2), (1.7, 0), (2.0, 0), (2.2, -.8), (2.6, 0), (3.7, 0), (3.95, -1.6),
         (4.7, -1.1), (5.2, .3), (5.6, 0), (6, 0))


def late(keys, by):
    """What hangs on something follows it, goes a little beyond, and comes back."""
    out = [(0, 0)]
    for (t, a), (_, before) in zip(keys[1:], keys):
        if t + by < keys[-1][0]:
            out.append((t + by, a + (a - before) * .12))
    return out + [(keys[-1][0], 0)]


def swings(keys):
    """Earrings: against the turn, then to and fro."""
    out, end = [(0, 0)], keys[-1][0]
    for (t, a), (_, before) in zip(keys[1:], keys):
        by = (before - a) * .55
        if a == before == 0:  # at rest
            out = [key for key in out if key[0] < t] + [(t, 0)]
        if abs(by) < .3:
            continue
        for after, share in ((-.15, 1), (.2, -.7), (.52, .4), (.84, -.2)):
            if out[-1][0] + .1 < t + after < end - .1:
                out.append((t + after, by * share))
    return out + [(end, 0)]


def blinks(name):
    """Not all at once, and not while a round ends."""
    chance = random.Random(name)
    first, then, last = (round(chance.uniform(*some), 2) for some in ((1.6, 2.6), (4, 5.2), (9.5, 11.3)))
    return first, then, then + .37, last


def gesture(first, second):
    return [(0, 0), (.25, -.06 * first), (.85, first), (1.5, first * 1.05), (1.95, first * .93), (2.75, 0), (3, 0),
            (3.35, -.06 * second), (3.95, second), (4.8, second * 1.1), (5.6, 0), (6, 0)]


def breathes(speaker, length):
    wide, high = 1 + speaker.breath * .6, 1 + speaker.breath
    return [(0, 1, 1), (length * .44, wide, high), (length * .54, wide, high), (length, 1, 1)]


def rises(speaker, length):
    up = -speaker.breath * (speaker.foot - speaker.neck[1] + 36)  # as high as the crown of the head
    return [(0, 0, 0), (length * .44, 0, up), (length * .54, 0, up), (length, 0, 0)]


def syllables(name, each):
    """How far the mouth is open: (second, wide, high). Shut at the end of each round."""
    chance, keys = random.Random(name), [(0, 1, 0)]
    for start in (0, ROUND):
        t, comma = start + .1, start + chance.uniform(1.1, 1.6)
        while t < start + ROUND - .42:
            for _ in range(chance.choice((1, 2, 2, 3))):
                long = each * chance.uniform(.85, 1.3)
                if t + long > start + ROUND - .2:
                    break
                high = chance.choice((.45, .6, .75, 1))
                keys.append((t + long * .42, chance.choice((.72, .95, 1.05)), high))
                keys.append((t + long, .96, high * chance.choice((.2, .35))))
                t += long
            keys.append((t + .05, 1, 0))
            t += .11
            if comma < t:
                t, comma = t + .24, start + ROUND
                keys.append((t, 1, 0))
        if keys[-1][0] < start + ROUND:
            keys.append((start + ROUND, 1, 0))
    return keys


# What was drawn

def text(parts):
    return "".join(map(in_one, parts))


def says(part, words):
    return words in tag(part)


def found(parts, *words):
    return next(i for i, part in enumerate(parts) if any(says(part, word) for word in words))


def floats(said):
    return [float(x) for x in re.findall(r"-?(?:\d+\.?\d*|\.\d+)", said)]


def coordinates(part):
    return floats(part.said["d"])


def lids(eye, mirrored, skin, times):
    """Skin that comes down over the eye, with the lashes at its edge."""
    high = coordinates(eye[1])[3]
    mixed = ((2 * int(skin[i:i + 2], 16) + int(eye[0].said["fill"][i:i + 2], 16)) // 3 for i in (1, 3, 5))
    colour = "#" + "".join(f"{x:02x}" for x in mixed)
    one = (f'<path d="M3.9 1Q9 {high - 2.4:g} 15.9 0 10 5.2 3.9 1z" fill="{colour}" stroke="none"/>'
           f'<path d="M3.9 1Q10 5.2 15.9 0" fill="none" stroke="{INK}" stroke-width="{eye[4].said["stroke-width"]}"/>')
    seen, down = [(0, 0)], [(0, 1, .5)]
    for t in times:
        seen += [(t - .005, 0), (t, 1), (t + .24, 1), (t + .245, 0)]
        down += [(t, 1, .5), (t + .07, 1, 1), (t + .12, 1, 1), (t + .24, 1, .5)]
    shuts = moves("opacity", 12, seen, False) + moves("scale", 12, down, False)
    return (f'<g transform="translate(-1.2 -3)"><g id="lids" opacity="0">{shuts}'
            f'<g transform="translate(0 3)">{one}{tag(mirrored)}{one}</g></g></g></g>')


def open_mouth(mouth, lower, further):
    """It grows out of the line between the lips. Gives its place, and its shape."""
    has_lips = len(mouth) == 3
    line = coordinates(mouth[-2])
    y, bend = line[1], line[3] / 2
    if has_lips:
        wide, deep = 4.7, 3.5
        lip = f'<path d="M-5.7 0Q-3.4 6 0 6T5.7 0L4.4-.4H-4.4z" fill="{mouth[0].said["fill"]}" stroke="none"/>'
    else:
        wide, deep = 5.3, 4.1
        lip = f'<path d="M-6 0Q-4.2 5.2 0 5.2T6 0z" fill="{mouth[-1].said["stroke"]}" stroke="none"/>'
    dark = f"M-{wide}-.1Q0 {bend - .4:.1f} {wide}-.1Q{wide * .72:.1f} {deep} 0 {deep}T-{wide}-.1z"
    teeth = (f"M-{wide * .72:.1f}-.2Q0 {bend - .3:.1f} {wide * .72:.1f}-.2"
             f"L{wide * .62:.1f} .8Q0 {bend * .5 + 1.2:.1f}-{wide * .62:.1f} .8z")
    inside = f'<path d="{dark}" fill="#4a1c28" stroke="none"/><path d="{teeth}" fill="#fff3e4" stroke="none"/>'
    return f"translate(-1.2 {y + lower + (0 if has_lips else bend * .2):.1f}) scale(1 {further:g})", lip + inside


def along(paint, points):
    """The sleeve's paint, as it lies on the whole arm, so that both halves show no seam."""
    x, y = min(x for x, _ in points), min(y for _, y in points)
    w, h = max(x for x, _ in points) - x, max(y for _, y in points) - y
    a, b = 1 / 1.0225 / w, .15 / 1.0225 / h
    to = x + a / (a * a + b * b), y + b / (a * a + b * b)
    way = f'x1="{x:.1f}" y1="{y:.1f}" x2="{to[0]:.1f}" y2="{to[1]:.1f}"'
    return f'<linearGradient id="sleeve" gradientUnits="userSpaceOnUse" {way}>{text(paint.inside)}</linearGradient>'


def corners(d):
    """All points that a path names: what it draws lies between them."""
    x = y = 0
    for command, said in re.findall(r"([a-zA-Z])([^a-zA-Z]*)", d):
        told = floats(said)
        from_x, from_y = (x, y) if command.islower() else (0, 0)
        if command in "hH":
            x = from_x + told[-1]
            yield x, y
        elif command in "vV":
            y = from_y + told[-1]
            yield x, y
        elif command not in "zZ":
            each = {"c": 6, "q": 4, "s": 4}.get(command.lower(), 2)
            for i in range(0, len(told), each):
                points = [(from_x + a, from_y + b) for a, b in zip(told[i:i + each:2], told[i + 1:i + each:2])]
                yield from points
                x, y = points[-1]
                from_x, from_y = (x, y) if command.islower() else (0, 0)


def placed(part):
    """The points of a hand or a card, where it lies in the picture."""
    x, y, *more = floats(part.said["transform"])  # translate, rotate, scale
    turned, wide, high = (more + [1, 1])[:3] if more else (0, 1, 1)
    turn = cmath.rect(1, math.radians(turned))
    for shape in part.inside:
        for a, b in corners(shape.said["d"]):
            yield complex(x, y) + complex(a * wide, b * high) * turn


class Arm:
    """An arm in two: the forearm turns about the elbow, and its outline is left open there."""

    def __init__(self, speaker, drawn, paints):
        self.first = found(drawn, speaker.arm)
        hand, sleeve, folds = drawn[self.first:self.first + 3]
        xs = coordinates(sleeve)
        points = list(zip(xs[::2], xs[1::2]))[:12]
        start, _, before, corner, _, wrist_1, wrist_2, _, _, corner_2, before_2, top = points
        middle = lambda a, b: ((a[0] + b[0]) / 2, (a[1] + b[1]) / 2)
        self.elbow, wrist, shoulder = middle(corner, corner_2), middle(wrist_1, wrist_2), middle(start, top)
        over = self.across(shoulder)
        wide = (abs(self.off(before, over)) + abs(self.off(before_2, over))) / 2
        r = max(wide, .45 * .95 * (math.dist(start, top) + math.dist(wrist_1, wrist_2)) / 2)

        show = lambda *some: " ".join(f"{x:.1f} {y:.1f}" for x, y in some)
        d = sleeve.said["d"]
        a, b, flag = self.ends(shoulder, start, r)
        cap = f"M{show(start)}L{show(a)}A{r:.1f} {r:.1f} 0 0 {flag} {show(b)}L{show(top)}{d[d.index('C'):]}"
        self.upper = along(next(paint for paint in paints if paint.said["id"] in sleeve.said["fill"]), points)
        self.upper += f'<path d="{cap}" fill="url(#sleeve)"/>'
        a, b, flag = self.ends(wrist, wrist_1, r)
        inner, r = self.ends(wrist, wrist_1, r - .3), r - .3  # the upper arm's outline shows around it
        sides = f"M{show(a)}L{show(wrist_1)}L{show(wrist_2)}L{show(b)}"
        closed = f"{sides}L{show(inner[1])}A{r:.1f} {r:.1f} 0 0 {1 - flag} {show(inner[0])}z"
        fore = f'<path d="{closed}" fill="url(#sleeve)" stroke="none"/><path d="{sides}" fill="none"/>'

        used = 2
        if folds.said.get("opacity") == ".4":  # two at the elbow, one above it
            cut = folds.said["d"].rindex("M")
            for_fore, for_upper = (in_one(dataclasses.replace(folds, said=folds.said | {"d": part}))
                                   for part in (folds.said["d"][:cut], folds.said["d"][cut:]))
            self.upper, fore, used = self.upper + for_upper, fore + for_fore, 3
        self.end = self.first + used + 1
        held = ""
        in_hand = [hand]
        while self.first and says(drawn[self.first - 1], speaker.arm.split(" ")[0]):  # cards
            self.first -= 1
            in_hand.append(drawn[self.first])
            held = in_one(drawn[self.first]) + held
        turns = gesture(*speaker.gesture)
        self.stay_inside(turns, [point for part in in_hand for point in placed(part)])
        keys = [(t, a, *self.elbow) for t, a in turns]
        cuff = in_one(drawn[self.end - 1])
        fore = f'<g>{moves("rotate", 2 * ROUND, keys)}{held}{in_one(hand)}{fore}{cuff}</g>'
        keys = [(t, a * FOLLOWS, *shoulder) for t, a in late(turns, .1)]
        self.both = f'<g>{moves("rotate", 2 * ROUND, keys)}{self.upper}{fore}</g>'

    def stay_inside(self, turns, points):
        """What leaves a picture is cut off there, so no gesture may."""
        elbow = complex(*self.elbow)
        for (_, a), (_, b) in zip(turns, turns[1:]):
            for step in range(9):
                turned = a + (b - a) * step / 8
                there = [elbow + (point - elbow) * cmath.rect(1, math.radians(turned)) for point in points]
                if min(p.real for p in there) < SWAYS or max(p.real for p in there) > WIDE - SWAYS:
                    raise SystemExit(f"The hand would leave the picture when its forearm has turned by {turned:.0f}")

    def across(self, to):
        """At right angles to the way from the elbow to a joint."""
        far = math.dist(self.elbow, to)
        return -(to[1] - self.elbow[1]) / far, (to[0] - self.elbow[0]) / far

    def off(self, point, across):
        return (point[0] - self.elbow[0]) * across[0] + (point[1] - self.elbow[1]) * across[1]

    def ends(self, to, one, r):
        """Where a half's two edges end at the elbow, `one`'s first, and the flag of the arc around it."""
        across = self.across(to)
        side = 1 if self.off(one, across) > 0 else -1
        a, b = ((self.elbow[0] + s * across[0] * r, self.elbow[1] + s * across[1] * r) for s in (side, -side))
        return a, b, int(side > 0)


class Parts:
    """A picture that listens, taken apart: the one that speaks uses its parts."""

    def __init__(self, name, speaker, picture):
        self.name, self.speaker = name, speaker
        self.paints = [part for part in picture.inside if part.name in ("linearGradient", "radialGradient", "pattern")]
        self.shadow = text(part for part in picture.inside if part.name == "ellipse")
        named = {}

        def find(part):
            for inner in part.inside:
                named[inner.said.get("id")] = inner
                find(inner)
        find(picture)
        inside = lambda id_: named[id_].inside if id_ in named else []
        self.hair, self.still, self.face, self.lids = map(inside, ("hair", "still", "face", "blink"))
        self.brows, self.under, self.beard = map(inside, ("brows", "under_beard", "beard"))
        self.front, self.rings = map(inside, ("front", "rings"))
        self.pieces = [inside(f"body_{i}") for i in (1, 2, 3)]
        self.head = tag(next(part for part in named["head"].inside if part.name == "g"))
        self.inner = '<g transform="translate(-1.2)">'
        drawn = self.face[-1].inside
        m = found(drawn, "M-2 22.2h2.5", "M-3 24.6q3")
        self.mouth = open_mouth(drawn[m - (2 if says(drawn[m], "M-2 22.2h2.5") else 1):m + 1], *speaker.mouth)


class Drawn:
    """A still picture taken apart."""

    def __init__(self, name, speaker, picture):
        self.name, self.speaker = name, speaker
        inside = [part for part in picture.inside if part.name != "!"]
        self.paints = [part for part in inside if part.name in ("linearGradient", "radialGradient", "pattern")]
        shapes = [part for part in inside if part not in self.paints]
        *body, head = shapes
        first = found(body, *speaker.upper)
        still, self.upper = body[:first], body[first:]
        behind = f"translate({number(speaker.neck[0])} 28) rotate"
        self.hair = text(part for part in still if says(part, behind))
        self.shadow = text(part for part in still if part.name == "ellipse")
        self.still = text(part for part in still if not says(part, behind) and part.name != "ellipse")
        self.take_head(head)

    def take_head(self, head):
        self.head = tag(head)
        at = found(head.inside, '"translate(-1.2)"')
        before, inner, after = head.inside[:at], head.inside[at], head.inside[at + 1:]
        k = next(i for i, part in enumerate(inner.inside) if part.name == "g")
        eye, mirrored, rest = inner.inside[:k], inner.inside[k], inner.inside[k + 1:]
        both = lambda some: text(some) + tag(mirrored) + text(some) + "</g>"
        aside = lambda drawn: f"{tag(inner)}{drawn}</g>" if drawn else ""
        m = found(rest, "M-2 22.2h2.5", "M-3 24.6q3")
        has_lips = says(rest[m], "M-2 22.2h2.5")
        mouth, front = rest[m - (2 if has_lips else 1):m + 1], rest[m + 1:]
        beard = [part for part in front if any(says(part, d) for d in self.speaker.beard)]
        under = front[:front.index(beard[0])] if beard else []
        rings = []
        if self.speaker.rings:
            ring = found(after, self.speaker.rings)
            rings, after = after[ring:ring + 2], after[:ring] + after[ring + 2:]
        skin = next(part.said["fill"] for part in before if re.match("M-2[0-2]-(8|10)C", part.said.get("d", "")))
        self.inner = tag(inner)
        self.face = text(before) + aside(both([part for part in eye if part is not eye[5]]) + text(rest[:m + 1]))
        self.lids, self.brows = lids(eye, mirrored, skin, blinks(self.name)), both([eye[5]])
        self.under, self.beard, self.rings = text(under), text(beard), text(rings)
        self.front = aside(text(part for part in front if part not in beard + under)) + text(after)
        self.mouth = open_mouth(mouth, *self.speaker.mouth)


def whole(drawn, speaks=False, gives=False, beside="", at_mouth=""):
    """The picture that listens; or the one that speaks, out of its parts. `gives`: it does both."""
    speaker, name = drawn.speaker, drawn.name
    length, breath = (2 * ROUND, ROUND) if speaks else (12, 4)
    keys = SPEAKS if speaks else LISTENS if len(name) % 2 else [(12 - t, -a) for t, a in reversed(LISTENS)]
    turned = [(t, a * speaker.lively) for t, a in keys]

    def part(id_, shapes):
        if not shapes:
            return ""
        return use(f"{beside}{name}.svg#{id_}") if speaks else f'<g id="{id_}">{shapes}</g>'

    def nods(adds=False):
        return moves("translate", length, [(t, 0, a * speaker.lively) for t, a in NODS], adds=adds) if speaks else ""

    def tilts(adds=False, about=()):  # the shoulders, over what stands still
        far = 90 / (speaker.foot - speaker.neck[1] + 6) * speaker.lively ** .5
        return moves("rotate", length, [(t, a * far, *about) for t, a in SHOULDERS], adds=adds) if speaks else ""

    rows = [part("still", drawn.still)]
    if speaks and speaker.skirt:
        swings_late = [(t, a * speaker.lively, 50, speaker.foot) for t, a in late(WEIGHT, .2)]
        rows = [f'<g>{moves("rotate", length, swings_late)}{rows[0]}</g>']
    if drawn.hair:
        after_it = [(t, a, *speaker.neck) for t, a in late(turned, .14)]
        follows = tilts(about=(50, speaker.foot)) + moves("translate", breath, rises(speaker, breath), adds=speaks)
        follows += moves("rotate", length, after_it, adds=True)
        follows += nods(adds=True)
        rows.insert(0, f"<g>{follows}{part('hair', drawn.hair)}</g>")
    head = nods() + moves("rotate", length, [(t, a, *speaker.neck) for t, a in turned], adds=speaks)
    head = f'<g id="head">{head}{drawn.head}{face(drawn, part, turned, length, speaks, gives)}</g>{at_mouth}</g>'
    grows = tilts() + moves("scale", breath, breathes(speaker, breath), adds=speaks)
    body = upper_body(drawn, part, speaks, gives)
    out = (f'{"".join(rows)}<g transform="translate(50 {speaker.foot})"><g>{grows}'
           f'<g transform="translate(-50 -{speaker.foot})">{body}{head}</g></g></g>')
    if speaks:
        leans = moves("rotate", length, [(t, a * .5 * speaker.lively, 50, 234) for t, a in WEIGHT])
        return f"<g>{leans}{out}</g>"
    return out


def upper_body(drawn, part, speaks, gives):
    if gives:
        return text(drawn.upper)
    if speaks:
        arm = Arm(drawn.speaker, drawn.pieces[1], drawn.paints)
        return part("body_1", drawn.pieces[0]) + arm.both + part("body_3", drawn.pieces[2])
    arm = Arm(drawn.speaker, drawn.upper, drawn.paints)
    pieces = drawn.upper[:arm.first], drawn.upper[arm.first:arm.end], drawn.upper[arm.end:]
    return "".join(f'<g id="body_{i}">{text(piece)}</g>' for i, piece in enumerate(pieces, 1) if piece)


def face(drawn, part, turned, length, speaks, gives):
    speaker = drawn.speaker
    inside = part("face", drawn.face) + part("blink", drawn.lids)
    brows, beard = part("brows", drawn.brows), part("beard", drawn.beard)
    if speaks:
        lifts = [(t, 0, a * speaker.lively ** .5) for t, a in BROWS]
        brows = f'<g>{moves("translate", length, lifts)}{brows}</g>'
    if speaks or gives:
        (place, shape), says_it = drawn.mouth, syllables(drawn.name, speaker.syllable)
        is_seen = moves("opacity", 2 * ROUND, [(0, 1)], False)  # who is drawn still has a shut mouth
        opens = moves("scale", 2 * ROUND, says_it, False)
        inside += f'<g transform="{place}"><g class="lips" opacity="0">{is_seen}{opens}{shape}</g></g>'
        if beard:
            wags = [(t, 0, max(0, high - .05) * speaker.wags) for t, _, high in says_it]
            beard = f'<g class="lips">{moves("translate", 2 * ROUND, wags, False)}{beard}</g>'
    inside += drawn.inner + brows + part("under_beard", drawn.under) + beard + "</g>" + part("front", drawn.front)
    if drawn.rings:
        swing = moves("translate", length, [(t, a, 0) for t, a in swings(turned)])
        inside += f"<g>{swing}{part('rings', drawn.rings)}</g>"
    return inside


def write(path, head, note, inside):
    path.write_text(layout.tidy(f"{head}<!-- {note} -->{inside}</svg>"))


def speak(people, name):
    speaker = SPEAKERS[name]
    for gives in (False, True):
        path = people / f"{name}{'_giving' * gives}.svg"
        if not path.exists() or "<animate" in path.read_text():
            continue
        picture = layout.read(path.read_text())
        drawn = Drawn(name, speaker, picture)
        speaks = "; speaks while a voice is heard" * gives
        write(path, tag(picture), f"Breathes, blinks, and the head tilts a little{speaks}",
              f'{text(drawn.paints)}{drawn.shadow}<g id="person">{whole(drawn, gives=gives)}</g>')
    picture = layout.read((people / f"{name}.svg").read_text())
    parts = Parts(name, speaker, picture)
    write(people / f"{name}_speaking.svg", tag(picture),
          f"{name}.svg says something; after each {ROUND} s everything is at rest",
          f'{parts.shadow}<g id="person">{whole(parts, speaks=True)}</g>')
    if speaker.smokes:
        smokes = people.parent / speaker.smokes
        thing = in_one(layout.read(smokes.with_suffix(".svg").read_text()).inside[-1])
        write(smokes.with_name(smokes.name + "_speaking.svg"), tag(picture), f"{name}_speaking.svg with what he smokes",
              parts.shadow + whole(parts, speaks=True, beside="people/", at_mouth=thing))
    if name in TELLERS:
        teller(people, name)


def teller(people, name):
    """The portrait becomes the head of the moving picture, on the ground that it had."""
    path = people / f"{name}_face.svg"
    picture = layout.read(path.read_text())
    if "<use" in in_one(picture):
        return
    at = found(picture.inside, "M0 0h100v100H0z")
    ground, frame = text(picture.inside[at:at + 2]), tag(picture.inside[at + 2])
    glow = text(part for part in picture.inside if part.name == "radialGradient" and part.said["id"] in ground)
    for speaks in ("", "_speaking"):
        write(people / f"{name}_face{speaks}.svg", tag(picture), f"The head of {name}{speaks}.svg",
              f'{glow}{ground}{frame}{use(f"{name}{speaks}.svg#person")}</g>')
