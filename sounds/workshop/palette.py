"""The words of a sound, `action body key=value`. An action is a function in one of the modules below whose first
argument is `rng`, its chances. Whoever misses one writes it there."""
import dataclasses

import animals
import bodies
import creatures
import instruments
import materials
import small_sounds
import weather

MODULES = (bodies, materials, creatures, animals, weather, instruments, small_sounds)


@dataclasses.dataclass(frozen=True)
class Words:
    action: str
    things: tuple  # a body, an instrument and its notes, a bed
    how: dict

    @staticmethod
    def read(text):
        action, *rest = text.split()
        how = dict(word.split("=", 1) for word in rest if "=" in word)
        things = tuple(word for word in rest if "=" not in word)
        return Words(action, things, {key: value(told) for key, told in how.items()})

    def also(self, how):
        return dataclasses.replace(self, how={**self.how, **how})

    def higher(self, pitch):
        """Only bodies have a size; what creatures say keeps its pitch."""
        if pitch == 1 or not self.things or self.things[0] not in bodies.BODIES:
            return self
        return self.also({"pitch": self.how.get("pitch", 1) * pitch})

    def perform(self, rng):
        """The samples."""
        acts = [vars(module)[self.action] for module in MODULES if callable(vars(module).get(self.action))]
        if not acts:
            raise ValueError(f"there is no action {self.action}")
        return acts[0](rng, *self.things, **self.how)


def value(text):
    """A number, or a text such as `300>1400`."""
    try:
        return float(text) if "." in text else int(text)
    except ValueError:
        return text
