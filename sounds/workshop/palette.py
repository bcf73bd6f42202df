"""The words of a sound's line, `action [body] key=value`: each calls the function of that name in one of the modules below,
with its chances as the first argument. Whoever misses an action writes such a function."""
import bodies
import creatures
import instruments
import materials
import small_sounds
import weather
from bodies import BODIES

MODULES = (bodies, materials, creatures, weather, instruments, small_sounds)


def value(text):
    for kind in (int, float):
        try:
            return kind(text)
        except ValueError:
            pass
    return text


def perform(words, rng, pitch=1):
    """The samples of one line. pitch: of all bodies."""
    action, *rest = words
    how = {key: value(told) for key, told in (word.split("=", 1) for word in rest if "=" in word)}
    things = [word for word in rest if "=" not in word]
    if pitch != 1 and things and things[0] in BODIES:
        how["pitch"] = how.get("pitch", 1) * pitch
    act = next((vars(module)[action] for module in MODULES if callable(vars(module).get(action))), None)
    if not act:
        raise ValueError("there is no such action")
    return act(rng, *things, **how)
