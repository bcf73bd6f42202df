"""layout.py: an SVG file as one reads it: an element or a moving group a line, indented by depth, numbers short."""
import dataclasses
import re

WIDTH = 120
TOKENS = re.compile(r"<!--.*?-->|<[^>]+>|[^<]+", re.S)
ATTRIBUTE = re.compile(r"""([\w:-]+)\s*=\s*("[^"]*"|'[^']*')""")
NOTHING = re.compile(r"(?:translate|rotate)\(0(?: 0)*\)|scale\(1(?: 1)?\)")
LONG_NUMBER = re.compile(r"-?\d*\.\d+")
PLACES = {"transform": 4, "keyTimes": 4, "values": 4}  # digits behind the point; all others have 2


@dataclasses.dataclass
class Element:
    name: str  # "!" is a comment, and "" a text
    said: dict = dataclasses.field(default_factory=dict)
    inside: list = dataclasses.field(default_factory=list)
    text: str = ""

    @property
    def moves(self):
        return any(part.name.startswith("animate") for part in self.inside)


def read(text):
    top = Element("")
    open_parts = [top]
    for token in TOKENS.findall(text[text.index("<svg"):]):
        if token.startswith("</"):
            open_parts.pop()
        elif token.startswith("<!--"):
            open_parts[-1].inside.append(Element("!", text=token))
        elif token.startswith("<"):
            said = {name: shorter(name, value[1:-1]) for name, value in ATTRIBUTE.findall(token)}
            part = Element(re.match(r"<([\w:]+)", token)[1], said)
            open_parts[-1].inside.append(part)
            if not token.endswith("/>"):
                open_parts.append(part)
        elif token.strip():
            open_parts[-1].inside.append(Element("", text=token.strip()))
    return top.inside[0]


def shorter(name, value):
    """Numbers without useless digits. What a path says from point to point could add up, so its places stay exact."""
    if name in ("id", "href", "viewBox"):
        return value
    places = 3 if name == "d" else PLACES.get(name, 2)

    def short(match):
        number = f"{float(match[0]):.{places}f}".rstrip("0").rstrip(".")
        number = re.sub(r"^(-?)0\.", r"\1.", number)
        number = "0" if number in ("-0", "") else number
        # In 1.50.5 and 3-.0001 only the point or the sign parts two numbers
        before, after = value[match.start() - 1:match.start()], value[match.end():match.end() + 1]
        number = " " * (before.isdigit() and number[0] not in "-.") + number
        return number + " " * (after == "." and "." not in number)
    return LONG_NUMBER.sub(short, value)


def simpler(part):
    """Groups that say nothing go; a place within a place is one place."""
    part.inside = [inner for some in part.inside for inner in simpler(some)]
    if "transform" in part.said:
        part.said["transform"] = " ".join(NOTHING.sub("", part.said["transform"]).split())
    if part.name != "g" or part.moves:
        return [part]
    part.said = {name: value for name, value in part.said.items() if value or name != "transform"}
    if not part.said:
        return part.inside
    only = part.inside[0] if len(part.inside) == 1 else Element("")
    if only.name == "g" and list(part.said) == list(only.said) == ["transform"] and not only.moves:
        only.said["transform"] = part.said["transform"] + " " + only.said["transform"]
        return [only]
    return [part]


def tag(part):
    if part.name in ("", "!"):
        return part.text
    said = "".join(f' {name}="{value}"' for name, value in part.said.items())
    return f"<{part.name}{said}{'>' if part.inside else '/>'}"


def in_one(part):
    end = f"</{part.name}>" if part.inside else ""
    return tag(part) + "".join(map(in_one, part.inside)) + end


def lines(part, depth=0):
    indent = "  " * depth
    whole = in_one(part)
    is_short = len(indent + whole) <= WIDTH and "<!--" not in whole[1:]
    if not part.inside or part.name.endswith("Gradient") or (is_short and part.name != "svg"):
        return [indent + whole]
    out, rest = [indent + tag(part)], list(part.inside)
    if part.moves and part.name == "g":  # the movement stands beside its group
        out[0] += in_one(rest.pop(0))
        while rest and rest[0].name.startswith("animate"):
            out.append(indent + "   " + in_one(rest.pop(0)))
    inner = depth + (part.name != "svg")
    return out + [line for some in rest for line in lines(some, inner)] + [f"{indent}</{part.name}>"]


def tidy(text):
    svg = read(text)
    svg.inside = [inner for some in svg.inside for inner in simpler(some)]
    return "\n".join(lines(svg)) + "\n"
