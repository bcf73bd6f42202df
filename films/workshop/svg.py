"""svg.py: numbers and movements, as a picture's text says them."""
import re

SOFT = ".4 0 .3 1"  # sets off and arrives gently
INK = 'stroke="#2a1f2b" stroke-width=".65" stroke-linejoin="round" stroke-linecap="round"'


def number(x, places=1):
    text = f"{x:.{places}f}"
    if "." in text:
        text = text.rstrip("0").rstrip(".")
    return "0" if text in ("-0", "") else re.sub(r"^(-?)0\.", r"\1.", text)


def numbers(value, places=1):
    return " ".join(number(x, places) for x in (value if isinstance(value, (tuple, list)) else (value,)))


def moves(kind, keys, length, soft=SOFT, repeats=False, begins=0, adds=False):
    """`keys` are (second, value); `kind` is translate, rotate, scale or opacity; `adds`: on top of the one before."""
    keys = sorted(keys, key=lambda key: key[0])
    if keys[0][0] > 0:
        keys.insert(0, (0, keys[0][1]))
    if keys[-1][0] < length:
        keys.append((length, keys[-1][1]))
    places = 3 if kind in ("scale", "opacity") else 1
    what = '<animate attributeName="opacity"'
    if kind != "opacity":
        what = f'<animateTransform attributeName="transform" type="{kind}"' + ' additive="sum"' * adds
    out = [what, f'values="{";".join(numbers(value, places) for _, value in keys)}"']
    if len(keys) > 2:
        out.append(f'keyTimes="{";".join(number(second / length, 4) for second, _ in keys)}"')
    out.append(f'dur="{length:g}s"')
    if begins:
        out.append(f'begin="{number(begins, 2)}s"')
    if soft:
        out.append(f'calcMode="spline" keySplines="{";".join([soft] * (len(keys) - 1))}"')
    return " ".join(out) + (' repeatCount="indefinite"/>' if repeats else ' fill="freeze"/>')


def use(href, **attributes):
    """`fill_opacity=.4` becomes fill-opacity=".4"."""
    said = (f' {name.replace("_", "-")}="{number(v, 2) if isinstance(v, (int, float)) else v}"'
            for name, v in attributes.items())
    return f'<use href="{href}"{"".join(said)}/>'
