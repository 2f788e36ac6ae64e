"""The drawing functions for all pictures of the interface. They have the same outline, light and shadow."""
import math
import pathlib
import subprocess

from fontTools.pens.svgPathPen import SVGPathPen
from fontTools.pens.transformPen import TransformPen
from fontTools.ttLib import TTFont

ROOT = pathlib.Path(__file__).resolve().parents[2]
CONTENT = ROOT / "content"

BROWN = "#5B2E0F"
CREAM = ("#FFF9E8", "#FFEBBF")
WHITE = ("#FFFFFF", "#F3E9DC")
ORANGE = ("#FFBE45", "#FF8D14")
GREEN = ("#8BDB4E", "#43A422")
BLUE = ("#62CBF5", "#1E93D2")
RED = ("#FF7058", "#DC2A22")
DARK_RED = ("#B8241E", "#8C1212")      # beside green, where colour-blind players have to see the difference
GOLD = ("#FFE25A", "#FFA914")
GREY = ("#DADDE2", "#9DA3AD")
VIOLET = ("#C58BF0", "#8A48C9")
STEEL = ("#A9BDCB", "#6C8799")
SKIN = ("#FFD9B0", "#F3B581")
DARK = {ORANGE: "#BF5208", GREEN: "#2B7413", BLUE: "#0F5E92", RED: "#8F1414", DARK_RED: "#5E0A0A", GOLD: "#B76A05", GREY: "#6B717C",
        VIOLET: "#5A2793", CREAM: "#D9A65C", STEEL: "#3C5566"}


class Picture:
    """An SVG picture, to which shapes are added. It is saved as a PNG file below content/."""

    def __init__(self, name, width=128, height=128):
        self.name, self.width, self.height = name, width, height
        self.definitions, self.parts = [], []

    def paint(self, fill):
        """Returns the fill for a colour, or a vertical gradient for a pair of colours."""
        if isinstance(fill, str):
            return fill
        identity = "g" + "".join(colour[1:] for colour in fill)
        gradient = (f'<linearGradient id="{identity}" x1="0" y1="0" x2="0" y2="1">'
                    f'<stop offset="0" stop-color="{fill[0]}"/><stop offset="1" stop-color="{fill[1]}"/></linearGradient>')
        if gradient not in self.definitions:
            self.definitions.append(gradient)
        return f"url(#{identity})"

    def add(self, markup):
        self.parts.append(markup)
        return self

    def flat(self, shape, fill, opacity=1.0, more=""):
        """Adds a shape without an outline, for details."""
        return self.add(shape.replace("/>", f' fill="{self.paint(fill)}" opacity="{opacity}" {more}/>', 1))

    def line(self, shape, colour=BROWN, width=5.0, opacity=1.0):
        return self.add(shape.replace("/>", f' fill="none" stroke="{self.paint(colour)}" stroke-width="{width}" stroke-linecap="round" '
                                            f'stroke-linejoin="round" opacity="{opacity}"/>', 1))

    def body(self, *shapes, outline=6.0, inner=0.0, shadow=True, turn=""):
        """Adds shapes (markup, fill) with a common outline and a soft shadow. `inner` is the width of the lines between them."""
        edge = "".join(shape.replace("/>", f' fill="{BROWN}" stroke="{BROWN}" stroke-width="{2 * outline}"/>', 1) for shape, _ in shapes)
        fills = "".join(shape.replace("/>", f' fill="{self.paint(fill)}"' + (f' stroke="{BROWN}" stroke-width="{inner}"' if inner else "") + "/>", 1)
                        for shape, fill in shapes)
        if shadow:
            self.shadow()
        return self.add(f'<g stroke-linejoin="round" stroke-linecap="round" transform="{turn}"' + (' filter="url(#shadow)"' if shadow else "")
                        + f">{edge}{fills}</g>")

    def shadow(self):
        depth, softness = min(self.height, 256) / 40, min(self.height, 256) / 55
        drop = (f'<filter id="shadow" x="-20%" y="-20%" width="140%" height="150%">'
                f'<feGaussianBlur in="SourceAlpha" stdDeviation="{softness:.2f}"/><feOffset dy="{depth:.2f}" result="below"/>'
                f'<feFlood flood-color="#2A1204" flood-opacity="0.42"/><feComposite in2="below" operator="in"/>'
                f'<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>')
        if drop not in self.definitions:
            self.definitions.append(drop)

    def shine(self, x, y, long, wide, angle=-40.0, opacity=0.75):
        """Adds the light spot, which is always at the upper left."""
        return self.add(f'<ellipse cx="{x}" cy="{y}" rx="{long}" ry="{wide}" transform="rotate({angle} {x} {y})" fill="#fff" opacity="{opacity}"/>')

    def save(self):
        target = CONTENT / f"{self.name}.png"
        target.parent.mkdir(parents=True, exist_ok=True)
        markup = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.width}" height="{self.height}" viewBox="0 0 {self.width} {self.height}">'
                  f'<defs>{"".join(self.definitions)}</defs>{"".join(self.parts)}</svg>')
        # Rendered in three times the size and then reduced, which gives smoother edges than the renderer itself.
        big = subprocess.run(["rsvg-convert", "-z", "3"], input=markup.encode(), capture_output=True, check=True).stdout
        subprocess.run(["convert", "png:-", "-filter", "Lanczos", "-resize", f"{self.width}x{self.height}!", "-strip",
                        "-define", "png:compression-level=9", f"png32:{target}"], input=big, check=True)


def circle(x, y, radius):
    return f'<circle cx="{x:.2f}" cy="{y:.2f}" r="{radius:.2f}"/>'


def ellipse(x, y, wide, high, angle=0.0):
    return f'<ellipse cx="{x:.2f}" cy="{y:.2f}" rx="{wide:.2f}" ry="{high:.2f}" transform="rotate({angle} {x} {y})"/>'


def box(x, y, width, height, radius=0.0, turn=""):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{radius}" transform="{turn}"/>'


def path(d, turn=""):
    return f'<path d="{d}" transform="{turn}"/>'


def polygon(points, turn=""):
    return path("M" + " L".join(f"{x:.2f},{y:.2f}" for x, y in points) + " Z", turn)


def around(x, y, radius, degrees):
    """Returns the point at an angle, clockwise from the top."""
    return x + radius * math.sin(math.radians(degrees)), y - radius * math.cos(math.radians(degrees))


def star(x, y, outer, inner, points=5, turn=0.0, soft=0.0):
    """Returns a star. `soft` is the radius of its corners in pixels."""
    corners = [around(x, y, outer if k % 2 == 0 else inner, turn + k * 180 / points) for k in range(2 * points)]
    if not soft:
        return polygon(corners)
    d = ""
    for k, (cx, cy) in enumerate(corners):
        before, after = corners[k - 1], corners[(k + 1) % len(corners)]
        r = soft if k % 2 == 0 else soft / 2
        start, end = ((cx + (px - cx) * r / math.dist((cx, cy), (px, py)), cy + (py - cy) * r / math.dist((cx, cy), (px, py)))
                      for px, py in (before, after))
        d += f'{"L" if d else "M"}{start[0]:.2f},{start[1]:.2f} Q{cx:.2f},{cy:.2f} {end[0]:.2f},{end[1]:.2f} '
    return path(d + "Z")


def sector(x, y, inner, outer, start, end):
    """Returns a sector of a ring. Angles are clockwise from the top."""
    (ax, ay), (bx, by), (cx, cy), (dx, dy) = (around(x, y, r, a) for r, a in ((outer, start), (outer, end), (inner, end), (inner, start)))
    wide = int(end - start > 180)
    return path(f"M{ax:.2f},{ay:.2f} A{outer},{outer} 0 {wide} 1 {bx:.2f},{by:.2f} L{cx:.2f},{cy:.2f} A{inner},{inner} 0 {wide} 0 {dx:.2f},{dy:.2f} Z")


def capsule(points, width):
    """Returns the outline of a thick line through some points, with round ends and joints."""
    d = ""
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        length = math.dist((ax, ay), (bx, by)) or 1
        nx, ny = -(by - ay) / length * width / 2, (bx - ax) / length * width / 2
        r = width / 2
        d += (f"M{ax + nx:.2f},{ay + ny:.2f} L{bx + nx:.2f},{by + ny:.2f} A{r},{r} 0 0 0 {bx - nx:.2f},{by - ny:.2f} "
              f"L{ax - nx:.2f},{ay - ny:.2f} A{r},{r} 0 0 0 {ax + nx:.2f},{ay + ny:.2f} Z ")
    return path(d)


class Letters:
    """The outlines of a font's letters, so that the font doesn't have to be installed."""

    def __init__(self, file="TitanOne-Regular"):
        font = TTFont(CONTENT / f"Fonts/{file}.ttf")
        self.glyphs, self.names, self.em = font.getGlyphSet(), font.getBestCmap(), font["head"].unitsPerEm

    def width(self, text, size):
        return sum(self.glyphs[self.names[ord(letter)]].width for letter in text) * size / self.em

    def outline(self, letter, x, baseline, size, high=1.0, lean=0.0):
        """Returns the path data of a letter. `high` stretches it vertically, and `lean` slants it to the right."""
        scale, pen = size / self.em, SVGPathPen(self.glyphs, lambda value: f"{value:.2f}")
        self.glyphs[self.names[ord(letter)]].draw(TransformPen(pen, (scale, 0, lean * scale * high, -scale * high, x, baseline)))
        return pen.getCommands()

    def line(self, text, middle, baseline, size, high=1.0, lean=0.0):
        """Returns a centred line of text as one path."""
        x, d = middle - self.width(text, size) / 2, ""
        for letter in text:
            d += self.outline(letter, x, baseline, size, high, lean)
            x += self.width(letter, size)
        return path(d)
