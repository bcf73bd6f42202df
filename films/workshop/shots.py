"""shots.py: words for writing a film's shot with Python. What stays is the SVG file; the script can go.

    shot = Shot(4)
    near = shot.reaches("mari", "near", (0, (14, -12)), (1.2, (34, -70)), (4, (33, -66)))  # in her body's units
    mari = at(500, 900, part("mari", "legs", "body"), near, scale=5)
    shot.save("assets/levels/level/rm_x/film_x.svg", "Mari lifts her hand", mari)
"""
import pathlib
import re

import layout
from poses import two_bones
from svg import moves, number, numbers, use

CLOSE = pathlib.Path(__file__).resolve().parents[2] / "assets/people/close"
ARMS = re.compile(r"near shoulder at (\S+) (\S+), far one at (\S+) (\S+)\. Elbow at 0 (\S+), wrist at 0 (\S+)\.")
PALM = 5  # below the wrist


def at(x, y, *inside, turned=0, scale=1, mirrored=False):
    turn = f" rotate({number(turned)})" if turned else ""
    size = f" scale({number(-scale if mirrored else scale, 3)} {number(scale, 3)})"
    return f'<g transform="translate({numbers((x, y))}){turn}{size}">{"".join(inside)}</g>'


def group(*inside):
    """What begins with a movement, and all that goes with it."""
    return f"<g>{''.join(inside)}</g>"


def joint(x, y, *inside):
    return at(x, y, group(*inside))


def part(who, *names, **paint):
    return "".join(use(f"people/close/{who}.svg#{name}", **paint) for name in names)


def seen_from(body, point, scale, turned=0, mirrored=False):
    """A scene's point in the units of a body that stands at `body`."""
    x, y = (point[0] - body[0]) / scale, (point[1] - body[1]) / scale
    turn = complex(-x if mirrored else x, y) * complex(0, 1) ** (-turned / 90)
    return turn.real, turn.imag


class Shot:
    def __init__(self, seconds):
        self.seconds = seconds

    def turn(self, *keys, **how):
        return moves("rotate", keys, self.seconds, **how)

    def move(self, *keys, **how):
        return moves("translate", keys, self.seconds, **how)

    def size(self, *keys, **how):
        return moves("scale", keys, self.seconds, **how)

    def fade(self, *keys, **how):
        return moves("opacity", keys, self.seconds, **how)

    def reaches(self, who, side, *keys, hand="hand", wrist=0, bends=1, light="", holds=""):
        """An arm whose palm goes from place to place. `bends=-1` if the elbow would go over the face."""
        near_x, near_y, far_x, far_y, upper, fore = map(float, ARMS.search((CLOSE / f"{who}.svg").read_text()).groups())
        shoulder = (near_x, near_y) if side == "near" else (far_x, far_y)
        turns = []
        for second, place in keys:
            now = two_bones(shoulder, place, upper, fore + PALM, bends)
            if turns:  # the short way round
                now = tuple(x - 360 * round((x - before) / 360) for x, before in zip(now, turns[-1][1]))
            turns.append((second, now))
        lit = part(who, "arm_light", fill=light) if light else ""
        below = at(0, fore, part(who, hand), holds, turned=wrist) + part(who, "forearm") + lit
        elbow = joint(0, upper, self.turn(*((second, b) for second, (_, b) in turns)), below)
        shoulder_turns = self.turn(*((second, a) for second, (a, _) in turns))
        return joint(*shoulder, shoulder_turns, part(who, "upper_arm"), lit, elbow)

    def save(self, path, told, *inside, box="0 0 1366 768"):
        head = f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="{box}"><!-- {told} -->'
        pathlib.Path(path).write_text(layout.tidy(head + "".join(inside) + "</svg>"))
