"""poses.py: how bodies stand and move.

A pose is a dict as STAND; gestures.txt tells what its words mean. A movement is a function of a second.
"""
import math

GROUND, SOLE = 234, 10  # the ground in the box of 240, and how high the ankle is above it
STAND = dict(
    hip=(0, 0), lean=0, head=0, near=(-9, 0, 0), far=(9, 0, 0), near_arm=(-4, 12), far_arm=(6, 14), look=1, tail=0,
    tilt=0, eyes=1, face="", side=1, flare=0, breath=1)
SETTLES = dict(near_arm=15, far_arm=14, head=14, tail=7, flare=9)  # what comes late and swings, and how quickly
JUMPS = ("look", "face", "side")


def ease(u):
    return u * u * (3 - 2 * u)


def moved(pose, by):
    """The same pose, `by` units further on."""
    shift = {place: (pose[place][0] + by, *pose[place][1:]) for place in ("hip", "near", "far")}
    return {**pose, **shift}


def gait(person, second, stride=1.0, lean=0, bend=0, lift=9, stance=.6, bob=2.2, arms=24, elbow=16, drag=0, hold=None):
    """Walks on the spot; a double step lasts `second`. Gives the pose at a share of it, and the units a second."""
    reach = .34 * person.leg * stride
    speed = 2 * reach / (stance * second)

    def foot(share):
        share %= 1
        if share < stance:  # on the ground, which goes by
            u = share / stance
            pitch = -16 * (1 - u / .18) if u < .18 else 34 * max(0, (u - .62) / .38) ** 1.6
            return reach - 2 * reach * u, 0, pitch
        u = (share - stance) / (1 - stance)
        slow = 2 * reach * (1 - stance) / stance  # it leaves and lands at the ground's own speed
        x = -reach + 2 * reach * ease(u) - slow * u * (1 - u) * (1 - 2 * u)
        return x, lift * math.sin(math.pi * u) ** 1.2, 34 - 50 * ease(u) + 16 * math.sin(math.pi * u)

    def pose(share):
        swing = math.cos(2 * math.pi * share)
        late = math.cos(2 * math.pi * (share - .07))
        twice = lambda by: math.cos(4 * math.pi * share + by)
        walks = dict(
            near=foot(share), far=foot(share + .5), lean=lean + 1.5 * twice(.6), head=-lean * .6 + 2 * twice(-.5),
            hip=(0, bend + bob * twice(-.25)), tail=6 + drag + 7 * twice(-1.4), flare=.05 + .05 * twice(.4),
            near_arm=(-arms * swing, elbow - elbow * .5 * late), far_arm=(arms * swing, elbow + elbow * .5 * late))
        return STAND | walks | (hold or {})
    return pose, speed


def running(name, person):
    if person.gown:
        return dict(second=.62, stride=.9, lean=8, lift=16, stance=.42, bob=-3, arms=40, elbow=80, drag=18)
    share = person.leg / 106  # children take shorter steps, and more of them
    bent = name == "hunchback"
    return dict(second=.66 if bent else .66 * share ** .4, stride=1.35, lean=12 if bent else 16, bend=5,
                lift=22 if share > .7 else 13, stance=.4, bob=-3.5, arms=48, elbow=75, drag=14)


def played(poses, length, repeats=False):
    """(second, {what changes}) softly one after the other; arms, head and cloth come a little late, and settle."""
    keys, last = [], STAND
    for second, change in poses:
        last = {**last, **change}
        keys.append((second, last))
    flat = lambda value: value if isinstance(value, tuple) else (value,)

    def told(name, t):
        t = t % length if repeats else t
        before = max((key for key in keys if key[0] <= t), key=lambda key: key[0], default=keys[0])
        after = min((key for key in keys if key[0] > t), key=lambda key: key[0], default=before)
        if name in JUMPS:
            return before[1][name]
        a, b = flat(before[1][name]), flat(after[1][name])
        u = ease((t - before[0]) / (after[0] - before[0])) if after is not before else 0
        value = [x + (y - x) * u for x, y in zip(a, b)]
        if name in ("near", "far") and abs(a[0] - b[0]) > 2:  # a foot that goes somewhere is lifted
            value[1] += min(9, abs(a[0] - b[0]) * .35) * max(0, math.sin(math.pi * u)) ** .7
        return tuple(value)

    steps = int(length * 240)
    rounds = 3 if repeats else 1
    settled = {name: springs(lambda t: told(name, t), pull, steps, rounds) for name, pull in SETTLES.items()}
    breaths = 2.6 if not repeats else length / max(1, round(length / 2.6))

    def pose(t):
        out = {}
        for name, rest in STAND.items():
            value = settled[name][min(int(t * 240), steps)] if name in settled else told(name, t)
            out[name] = value[0] if isinstance(value, tuple) and not isinstance(rest, tuple) else value
        breath = math.sin(2 * math.pi * t / breaths) * out["breath"]
        out["lean"] += .7 * breath
        out["head"] -= .9 * breath
        return out
    return pose


def springs(goals, pull, steps, rounds):
    """Follows its goals like something that hangs on a spring, 240 times a second; the last round counts."""
    now = list(goals(0))
    speed, frames = [0] * len(now), []
    for step in range(steps * rounds + 1):
        frames.append(tuple(now))
        for i, goal in enumerate(goals(step / 240)):
            speed[i] += (pull ** 2 * (goal - now[i]) - 1.24 * pull * speed[i]) / 240
            now[i] += speed[i] / 240
    return frames[steps * (rounds - 1):]


def on_foot(person, poses, length, arrives=0, leaves=None, second=1.1, **how):
    """Walks in for some seconds and stops in the box's middle; then the poses; from their second `leaves` on away."""
    walk, speed = gait(person, second, **how)
    steps = round(arrives / second * 2)  # it stops with both feet on the ground; the last one comes up in half a second
    until, keys, last = steps * second / 2, list(poses), {}
    if steps:
        ends = walk(.05 + steps / 2)
        front = "near" if ends["near"][0] > ends["far"][0] else "far"
        stop = ends[front][0] - STAND[front][0]
        comes = moved(ends, -stop)
        keys = [(0, comes), (.5, dict(STAND, lean=1.5))] + [(t + .5, change) for t, change in poses]
    if leaves is not None:
        leaves += .5 * bool(steps)
        for _, change in keys:
            last |= {name: value for name, value in change.items() if name in ("side", "face")}
        by = STAND["far"][0] - walk(.05)["far"][0]  # the far foot stands, the near one steps ahead
        goes = moved(walk(.05), by)
        keys += [(leaves, {}), (leaves + .5, {**goes, **last})]
    then = played(keys, length - until + .1)

    def slowing(u, x):
        """The hips' way between walking and standing, `x` units long: no jump in speed."""
        return x * (1 - ease(u)) + min(speed * .5, -2.6 * x) * (u ** 3 - 2 * u * u + u)

    def pose(t):
        t -= until
        if t < 0:
            return moved(walk(.05 + steps / 2 + t / second), speed * t - stop)
        if leaves is not None and t > leaves + .5:
            gone = t - leaves - .5
            return {**moved(walk(.05 + gone / second), by + speed * gone), **last}
        out = then(t)
        if steps and t < .5:
            out["hip"] = slowing(t * 2, comes["hip"][0]), out["hip"][1]
        elif leaves is not None and t > leaves:
            out["hip"] = -slowing(1 - (t - leaves) * 2, -goes["hip"][0]), out["hip"][1]
        return out
    return pose


def two_bones(start, end, first, second, bends=-1):
    """The turns of both limbs (the second's own) that bring the joint's end to `end`. Knees bend -1, elbows 1."""
    dx, dy = end[0] - start[0], end[1] - start[1]
    far = min(max(math.hypot(dx, dy), abs(first - second) + .5), first + second - .05)
    at_start = math.acos((first ** 2 + far ** 2 - second ** 2) / (2 * first * far))
    at_joint = math.acos((second ** 2 + far ** 2 - first ** 2) / (2 * second * far))
    return math.degrees(math.atan2(-dx, dy) + bends * at_start), -bends * math.degrees(at_start + at_joint)


def joints(person, pose):
    """The turn of every joint in a pose."""
    lean = person.lean + pose["lean"]
    ankles = {side: ankle(person, pose[side]) for side in ("near", "far")}
    hips = person.hips[0] + pose["hip"][0], sunk(person, pose, ankles)
    out, low = dict(pose), []  # low: knees and ankles, from the hips
    for side in ("near", "far"):
        hip = [a + b for a, b in zip(hips, person.thighs[side == "far"])]
        thigh, shin = two_bones(hip, ankles[side], *person.legs)
        out |= {side + "_thigh": thigh, side + "_shin": shin, side + "_foot": pose[side][2] - thigh - shin}
        r = math.radians(thigh)
        knee = hip[0] - math.sin(r) * person.legs[0], hip[1] + math.cos(r) * person.legs[0]
        low += [(knee[0] - hips[0], knee[1] - hips[1]), (ankles[side][0] - hips[0], ankles[side][1] - hips[1])]
        shoulder, elbow = pose[side + "_arm"]
        out |= {side + "_upper": -shoulder - lean, side + "_fore": -elbow}
        out[side + "_held"] = shoulder + elbow + pose["tilt"]
    if person.gown or person.coat:
        out["skirt"], out["skirt_size"] = skirt(person, pose, low, hips[1])
    if person.cloak:
        out["cloak"], out["cloak_size"] = cloak(person, pose, lean, hips[1])
    lies = min(1, max(0, (abs(lean) - 60) / 25))
    return out | dict(
        lean=lean, hip=(pose["hip"][0], hips[1] - person.hips[1]), flame=-pose["tilt"],
        tail=pose["tail"] - pose["lean"],
        tail_size=(1, min(1, max(.4, (GROUND - 4 - hips[1]) / 68))), side=(pose["side"], 1),
        shadow=(pose["hip"][0] * .98, 0), shadow_size=(1 + 1.2 * lies, 1 + .6 * lies))


def ankle(person, foot):
    """A foot rolls over its heel and its ball."""
    x, up, pitch = foot
    r, (cx, cy) = math.radians(pitch), (9, SOLE) if pitch > 0 else (-4, SOLE)
    over = cx - cx * math.cos(r) + cy * math.sin(r), cy - cx * math.sin(r) - cy * math.cos(r)
    return person.hips[0] + x + over[0], GROUND - up - SOLE + over[1]


def sunk(person, pose, ankles):
    """How high the hips are: they sink as far as a standing foot needs."""
    y, reach = person.hips[1] + pose["hip"][1], person.leg - .3
    for side, (ax, ay) in ankles.items():
        x, up, _ = pose[side]
        hip = person.thighs[side == "far"]
        across = ax - person.hips[0] - pose["hip"][0] - hip[0]
        if up < 1 and abs(across) < reach * .8:
            y += max(0, ay - math.sqrt(reach ** 2 - across ** 2) - y - hip[1]) * (1 - max(0, up))
    return y


def skirt(person, pose, low, hips):
    """It hangs between the knees and the feet, reaches down to the ground, and is as wide as they need."""
    hem, length = person.gown or person.coat
    to = math.degrees(math.atan2(-sum(x for x, _ in low), max(1, sum(y for _, y in low))))
    lies = min(1, max(0, (abs(to) - 40) / 30))
    turn = to * (.35 + .65 * lies) + (pose["tail"] - 6) * .4 * (1 - lies)
    over = 6 - 9 * min(1, max(0, pose["hip"][1]) / 30)  # of somebody who kneels it lies on the ground
    room = (GROUND - over - hips) / length / max(.3, math.cos(math.radians(turn)))
    high = min(1, max(.3, room)) * (1 - lies) + lies
    knees = max(abs(x) for x, _ in low[::2]) * (1 - lies)
    wide = min(1.25, max(1, (knees + 6 * bool(person.coat)) / hem)) * high ** -.3 + pose["flare"]
    return turn, (wide * (1 - .3 * lies), high)


def cloak(person, pose, lean, hips):
    if abs(lean) >= 70:  # it lies under who lies
        return 0, (1 + pose["flare"], 1)
    turn = pose["tail"] * 1.1 + max(0, lean - 20) * .4
    room = GROUND - 4 - hips - person.neck[1] * math.cos(math.radians(lean))
    return turn - lean, (1 + pose["flare"], min(1, max(.4, room / person.cloak)))
