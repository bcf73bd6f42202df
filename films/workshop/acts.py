"""acts.py: what films/act does. One act is one file, and the file's first line tells how it was made."""
import re
import shlex

import figure
from gestures import HANDS, STANDS, gesture
from people import PEOPLE
from poses import gait, moved, on_foot, played, running

CALL = re.compile(r"<!-- films/act (.*?) -->")
HEAVY = dict(second=1.25, stride=.95, lean=17, bend=7, bob=2.6, lift=9)  # the step of who carries somebody


def thing(name):
    return f'<use href="people/acts/parts/held.svg#{name}"/>'


HELD = {  # the drawing at each place, and how the arms are kept
    "lantern": (dict(near_hand=thing("lantern")), dict(near_arm=(16, 20))),
    "briefcase": (dict(near_hand=thing("briefcase")), dict(near_arm=(-5, 8))),
    "staff": (dict(far_hand=thing("staff")), dict(far_arm=(34, 40))),
    "torch": (dict(far_hand=thing("torch"), far_flame=(0, -26, thing("torch_fire"))), dict(far_arm=(30, 84))),
    "fans": (dict(near_hand=thing("fan"), far_hand=thing("fan")), {}),
    "spell": (dict(far_hand=thing("spell")), {}),
    "stone": (dict(far_hand=thing("stone")), {}),
    "detective": (  # over the shoulder
        dict(back='<use href="people/acts/parts/detective_carried.svg#behind"/>',
             front='<use href="people/acts/parts/detective_carried.svg#before"/>'),
        dict(near_arm=(-48, 34), far_arm=(-12, 108))),
    "julien": (
        dict(front='<g transform="translate(2 -84) rotate(-84)">'
                   '<use href="people/acts/julien_stiff.svg" x="-110" y="-118" width="240" height="240"/></g>'),
        dict(near_arm=(128, 40), far_arm=(60, 110))),
    "": ({}, {})}


def act(assets, name, told, *out, **words):
    """`told`: "arrive 2, bow, stand 1", or "walk" or "run", which go on the spot."""
    place = out[0] if out else f"people/acts/{name}_{told.replace(' ', '_')}"
    call = " ".join([name, shlex.quote(told), *out, *(f"{word}={value}" for word, value in words.items())])
    make = on_the_spot if told in ("walk", "run") else one_after_the_other
    note, how = make(name, told, words)
    how |= dict(
        face=words.get("face", ""), far="far" in words, shadow=words.get("shadow") != "no",
        only=words["only"].split("+") if "only" in words else ())
    if "hands" in words:
        how["hands"] = HANDS[words["hands"]]
    if "still" in words:
        how["still"] = float(words["still"])
    groups = figure.write(assets, name, place, note=f"films/act {call} --> <!-- {note}", **how)
    print(f"{place}: {groups} moving groups. {note}")


def on_the_spot(name, told, words):
    things, arms = HELD[words.get("holds", "")]
    person = PEOPLE[name]
    step = HEAVY if words.get("holds") in PEOPLE else running(name, person) if told == "run" else person.step
    walk, speed = gait(person, hold=arms, **step)
    second = step["second"]
    note = f"Repeats every {second:.2f} s, and goes {speed:.1f} units a second: move it by that times its scale"
    return note, dict(length=second, pose=lambda t: walk(t / second), repeats=True, hands=HANDS[""], holds=things)


def one_after_the_other(name, told, words):
    person, whats = PEOPLE[name], [word.split() for word in told.split(",")]
    poses, time, arrives, leaves, last = [], 0, 0, None, None
    hands = ""
    for what, *seconds in whats:
        lasts = float(seconds[0]) if seconds else 2
        if what == "arrive":
            arrives = lasts
        elif what == "leave":
            leaves = time + .3
            poses.append((leaves, STANDS))
            time = leaves + lasts
        else:
            last = gesture(name, what)
            hands = last.hands or hands
            lasts = lasts if seconds else last.seconds
            if poses and what != "stand":  # out of the last gesture first
                time += .3
                poses.append((time, STANDS))
            poses += [(time + t, change) for t, change in last.poses if t <= lasts and (t or change or not poses)]
            time += lasts
    alone = last if len(whats) == 1 else None
    length, repeats = round(time + .5 * bool(arrives) + arrives, 2), bool(alone and alone.repeats)
    things, arms = HELD[words.get("holds", alone.holds if alone else "")]
    if arrives or leaves is not None:
        step = running(name, person) if words.get("pace") == "run" else person.step
        free = on_foot(person, poses or [(0, {})], length, arrives, leaves, **step)
    else:
        free = played(poses, length, repeats)
    aside = person.leg * into_the_box(whats, name)
    pose = lambda t: moved(free(t), aside) | arms
    note = f"{'Repeats every' if repeats else 'Once, in'} {length:g} s" + ("" if aside else ways(pose, length))
    return note, dict(length=length, pose=pose, repeats=repeats, holds=things, hands=HANDS[hands],
                      still=alone.still if alone else None, sits=whats == [["sit"]])


def into_the_box(whats, name):
    """Who falls or lies would reach out of the box: so many legs further on."""
    lies = 1 if name != "detective" else -1
    return {"fall": -.8, "fall_back": .8, "lie": lies}.get(whats[0][0], 0) if len(whats) == 1 else 0


def ways(pose, length):
    told = ""
    for t, says in ((0, "Comes from"), (length, "Ends")):
        x = pose(t)["hip"][0] * pose(t)["side"]
        if abs(x) > 20:
            told += f". {says} {abs(x):.0f} units {'left' if x < 0 else 'right'} of its place"
    return told


def again(assets):
    """All acts anew, after a change to people or gestures."""
    for path in sorted(assets.rglob("*.svg")):
        call = CALL.search(path.read_text()[:600])
        if call:
            run(assets, shlex.split(call[1]))


def run(assets, words):
    act(assets, *(word for word in words if "=" not in word), **dict(word.split("=") for word in words if "=" in word))
