"""svg.py: numbers and movements, as a picture's text says them."""
import re

SOFT = ".4 0 .3 1"  # sets off and arrives gently


def number(x, places=1):
    text = f"{x:.{places}f}"
    if "." in text:
        text = text.rstrip("0").rstrip(".")
    return "0" if text in ("-0", "") else re.sub(r"^(-?)0\.", r"\1.", text)


def numbers(value, places=1):
    return " ".join(number(x, places) for x in (value if isinstance(value, (tuple, list)) else (value,)))


def animation(kind, told, seconds, soft="", repeats=False, begins=0, adds=False):
    """`kind`: translate, rotate, scale, opacity. `told`: (share of the time, value). `adds`: to the movement before."""
    values, times = ";".join(value for _, value in told), ";".join(number(share, 4) for share, _ in told)
    out = f'<animateTransform attributeName="transform" type="{kind}"' + ' additive="sum"' * adds
    if kind == "opacity":
        out = '<animate attributeName="opacity"'
    out += f' values="{values}" keyTimes="{times}" dur="{seconds:g}s"'
    if begins:
        out += f' begin="{number(begins, 2)}s"'
    if soft:
        out += f' calcMode="spline" keySplines="{";".join([soft] * (len(told) - 1))}"'
    return out + (' repeatCount="indefinite"/>' if repeats else ' fill="freeze"/>')


def moves(kind, keys, seconds, soft=SOFT, **how):
    """`keys` are (second, value); before the first and after the last it rests."""
    places = 3 if kind in ("scale", "opacity") else 2
    told = [(second / seconds, numbers(value, places)) for second, value in keys]
    if told[0][0] > 0:
        told.insert(0, (0, told[0][1]))
    if told[-1][0] < 1:
        told.append((1, told[-1][1]))
    return animation(kind, told, seconds, soft, **how)


def use(href, **attributes):
    """`fill_opacity=.4` becomes fill-opacity=".4"."""
    said = (f' {name.replace("_", "-")}="{number(v, 2) if isinstance(v, (int, float)) else v}"'
            for name, v in attributes.items())
    return f'<use href="{href}"{"".join(said)}/>'
