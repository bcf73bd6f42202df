"""people.py: where everybody's joints are.

How they look is drawn in assets/people/close/NAME.svg; assets/people/acts/parts/NAME.svg fits that to these joints.
Places are told from the hips, as the body stands upright: +x is where it looks, -y is up.
"""
import dataclasses


@dataclasses.dataclass(frozen=True)
class Person:
    hips: tuple  # in the box of 240 x 240; the legs reach from there to y 224, or a little further
    legs: tuple  # how long thigh and shin are
    arms: tuple  # upper arm and forearm
    neck: tuple
    shoulders: tuple  # the near one, on the player's side, and the far one
    step: dict  # how somebody walks, see gait() in poses.py
    thighs: tuple = ((-5, 0), (5, 0))
    lean: float = 1  # how far the back is bent by nature
    gown: tuple = ()  # half the hem's width, and how far it hangs down
    coat: tuple = ()  # the same, of what is open in front
    cloak: int = 0
    calm: str = "calm"  # the face for most shots
    shoes_on_top: bool = False

    @property
    def leg(self):
        return sum(self.legs)


def child(**more):
    return Person(
        hips=(110, 167), legs=(28, 30), arms=(20, 19), neck=(2, -53), shoulders=((-9, -46), (10, -46)),
        thighs=((-4.5, 0), (4, 0)), **more)


def dancer(**more):
    return Person(
        hips=(110, 106), legs=(58, 61), arms=(24, 23), neck=(2, -53.3), shoulders=((-10, -41), (10, -42)),
        thighs=((-4, 0), (3, 0)), lean=2, **more)


def woman(**more):
    return Person(
        hips=(112, 112), legs=(55, 57), arms=(23, 23), neck=(2, -53.3), shoulders=((-10, -42), (9, -42)),
        thighs=((-4, 0), (3, 0)), **more)


PEOPLE = {
    "detective": Person(
        hips=(110, 121), legs=(51, 53), arms=(32, 28), neck=(1, -74), shoulders=((-12, -56), (13, -56)),
        coat=(31, 72), step=dict(second=1.15, stride=.9, arms=16, elbow=14, bob=1.8, bend=2)),
    "hunchback": Person(
        hips=(110, 152), legs=(38, 39), arms=(29, 28), neck=(13, -66), shoulders=((-5, -61), (14, -59)),
        thighs=((-5, -1), (5, 0)), lean=14, step=dict(second=1.1, lean=4, bend=3)),
    "reze": Person(
        hips=(110, 120), legs=(52, 54), arms=(30, 27), neck=(3, -75), shoulders=((-10, -60), (10, -61)),
        thighs=((-6, 0), (4, 0)), lean=2, step=dict(second=1.2, stride=.85, arms=14, elbow=12, bob=1.6, bend=2)),
    "philip": Person(
        hips=(110, 122), legs=(50, 53), arms=(27, 25), neck=(2, -72), shoulders=((-10, -60), (15, -59)),
        thighs=((-6, 0), (5, 0)), step=dict(second=1.05, arms=22, bend=3)),
    "julien": Person(
        hips=(110, 120), legs=(51, 54), arms=(27, 25), neck=(2, -72.3), shoulders=((-9, -60), (12, -59)),
        shoes_on_top=True, step=dict(second=1, arms=26, elbow=18, bend=3, bob=2.4)),
    "dark_keeper": Person(
        hips=(110, 112), legs=(55, 58), arms=(30, 27), neck=(3, -59.3), shoulders=((-13, -46), (13, -47)), lean=2,
        gown=(36, 115), cloak=156, calm="stern", step=dict(second=1.2, stride=.75, arms=12, elbow=18, bob=1.4)),
    "light_keeper": Person(
        hips=(110, 114), legs=(54, 57), arms=(27, 25), neck=(3, -60), shoulders=((-11, -44), (11, -45)), lean=4,
        gown=(33, 114), step=dict(second=1.4, stride=.5, arms=8, elbow=20, bob=1.2, lean=3)),
    "book_keeper": Person(
        hips=(110, 116), legs=(53, 56), arms=(27, 25), neck=(4, -66.3), shoulders=((-12, -52), (13, -53)), lean=6,
        gown=(34, 114), step=dict(second=1.4, stride=.5, arms=8, elbow=20, bob=1.2, lean=3)),
    "townsman": Person(
        hips=(110, 121), legs=(51, 53), arms=(28, 25), neck=(2, -72.3), shoulders=((-10, -59), (12, -59)), lean=2,
        step=dict(second=1.08, arms=20, bend=2)),
    "townswoman": woman(gown=(36, 115), lean=3, step=dict(second=1.02, bend=2, stride=.64, arms=12, elbow=30, bob=1.5)),
    "mari": woman(gown=(40, 116), lean=2, step=dict(second=1, stride=.7, bend=2, arms=18, elbow=24, bob=1.6)),
    "zoduriro": dancer(gown=(43, 122), step=dict(second=1, stride=.72, bend=2, arms=16, elbow=18, bob=1.6)),
    "elise": dancer(
        gown=(44, 121), calm="glad", step=dict(second=1.05, stride=.66, bend=2, arms=14, elbow=20, bob=1.8)),
    "boy": child(step=dict(second=.72, stride=1.05, arms=30, elbow=24, lift=7, bob=1.8)),
    "hunchback_child": child(step=dict(second=.74, stride=1, arms=26, elbow=20, lift=7, bob=1.8)),
    "zoduriro_child": child(coat=(23, 40), step=dict(second=.74, stride=.9, arms=22, elbow=20, lift=7, bob=1.8)),
}
