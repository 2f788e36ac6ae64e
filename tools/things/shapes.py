"""Basic shapes for things, in the game's coordinates: x right, y up, z forward.

Every function returns a Shape whose origin is the middle of its lower side. Shapes can be moved, rotated, painted and added. Edges are bevelled
and shaded as if they were round, which needs few triangles and looks soft."""
import math
from pathlib import Path

import numpy as np

SHARP = math.cos(math.radians(40))     # edges with a greater angle stay sharp


class Shape:
    """A set of triangles, each with the name of its paint."""

    def __init__(self, points, normals, triangles, paints='white', uv=None):
        self.points = np.asarray(points, float).reshape(-1, 3)
        self.normals = normalize(np.asarray(normals, float).reshape(-1, 3))
        self.triangles = np.asarray(triangles, int).reshape(-1, 3)
        self.paints = np.full(len(self.triangles), paints, object) if isinstance(paints, str) else np.asarray(paints, object)
        self.uv = np.zeros((len(self.points), 2)) if uv is None else np.asarray(uv, float)

    def copy(self, points=None, normals=None):
        return Shape(self.points if points is None else points, self.normals if normals is None else normals,
                     self.triangles, self.paints, self.uv)

    def __add__(self, other):
        if not isinstance(other, Shape):       # sum() begins with 0
            return self
        return Shape(np.vstack([self.points, other.points]), np.vstack([self.normals, other.normals]),
                     np.vstack([self.triangles, other.triangles + len(self.points)]),
                     np.concatenate([self.paints, other.paints]), np.vstack([self.uv, other.uv]))

    __radd__ = __add__

    def at(self, x=0.0, y=0.0, z=0.0):
        return self.copy(self.points + (x, y, z))

    def turned(self, x=0.0, y=0.0, z=0.0):
        """Rotates about z, then x, then y, in degrees, as the game does."""
        m = get_rotation_matrix(x, y, z)
        return self.copy(self.points @ m.T, self.normals @ m.T)

    def sized(self, x=1.0, y=None, z=None):
        s = np.array([x, x if y is None else y, x if z is None else z])
        return self.copy(self.points * s, self.normals / s)

    def bent(self, f):
        """Moves every point to f(x, y, z), and adapts the normals."""
        step = 1e-4
        moved = lambda p: np.column_stack(np.broadcast_arrays(*f(*p.T)))
        columns = [(moved(self.points + step * np.eye(3)[i]) - moved(self.points - step * np.eye(3)[i])) / (2 * step) for i in range(3)]
        a, b, c = columns
        cofactor = np.stack([np.cross(b, c), np.cross(c, a), np.cross(a, b)], 1)
        turned = np.einsum('nij,ni->nj', cofactor, self.normals) * np.sign(np.einsum('ni,ni->n', a, np.cross(b, c)))[:, None]
        return self.copy(moved(self.points), turned)

    def painted(self, paint):
        """Changes the paint. `paint` is a name, or a function that returns the name for the centre of a triangle."""
        if callable(paint):
            paint = [paint(*middle) for middle in self.points[self.triangles].mean(1)]
        return Shape(self.points, self.normals, self.triangles, paint, self.uv)

    def mirrored(self):
        return self.sized(-1, 1, 1)


def normalize(v):
    return v / np.maximum(np.linalg.norm(v, axis=-1, keepdims=True), 1e-12)


def get_rotation_matrix(x, y, z):
    (cx, sx), (cy, sy), (cz, sz) = [(math.cos(math.radians(a)), math.sin(math.radians(a))) for a in (x, y, z)]
    about_x = np.array([[1, 0, 0], [0, cx, -sx], [0, sx, cx]])
    about_y = np.array([[cy, 0, sy], [0, 1, 0], [-sy, 0, cy]])
    about_z = np.array([[cz, -sz, 0], [sz, cz, 0], [0, 0, 1]])
    return about_y @ about_x @ about_z


def box(width, height, length, bevel=0.008):
    """A box with soft edges. It has 24 points and 44 triangles, or 12 triangles without a bevel."""
    half = np.array([width, height, length]) / 2
    bevel = min(bevel, *(half * 0.99))
    points, normals, number = [], [], {}
    for axis in range(3):
        for side in (-1, 1):
            for p in (-1, 1):
                for q in (-1, 1):
                    signs = np.insert(np.array([p, q], float), axis, side)
                    inset = np.full(3, bevel)
                    inset[axis] = 0
                    number[axis, tuple(signs)] = len(points)
                    points.append(signs * (half - inset))
                    normals.append(np.eye(3)[axis] * side)
    triangles = []
    quad = lambda a, b, c, d: triangles.extend([(a, b, c), (a, c, d)])
    corner = lambda axis, p, q, r: number[axis, (p, q, r)]
    for s in (-1, 1):
        quad(*[corner(0, s, p, q) for p, q in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
        quad(*[corner(1, p, s, q) for p, q in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
        quad(*[corner(2, p, q, s) for p, q in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
        if bevel > 0:
            for t in (-1, 1):
                quad(corner(0, s, t, -1), corner(0, s, t, 1), corner(1, s, t, 1), corner(1, s, t, -1))
                quad(corner(0, s, -1, t), corner(0, s, 1, t), corner(2, s, 1, t), corner(2, s, -1, t))
                quad(corner(1, -1, s, t), corner(1, 1, s, t), corner(2, 1, s, t), corner(2, -1, s, t))
                triangles.extend((corner(0, s, t, u), corner(1, s, t, u), corner(2, s, t, u)) for u in (-1, 1))
    return Shape(points, normals, triangles).at(y=height / 2)


def lathe(profile, sides=16, turn=0.0):
    """A solid of revolution about the y axis. The points of its profile are (radius, height) or (radius, height, paint). A paint is used from its
    point upwards."""
    paint, bands = 'white', []
    for (r0, h0, *c0), (r1, h1, *_) in zip(profile, profile[1:]):
        paint = c0[0] if c0 else paint
        if (r0, h0) != (r1, h1):
            bands.append(((r0, h0), (r1, h1), paint))
    directions = [normalize(np.array([b[1] - a[1], a[0] - b[0]])) for a, b, _ in bands]   # the outward directions in the profile
    points, normals, triangles, paints = [], [], [], []
    angles = np.radians(turn) + np.arange(sides + 1) * 2 * math.pi / sides
    for i, (low, high, paint) in enumerate(bands):
        start = len(points)
        for end, neighbour in ((low, i - 1), (high, i + 1)):
            n = directions[i]
            if 0 <= neighbour < len(bands) and n @ directions[neighbour] > SHARP:
                n = normalize(n + directions[neighbour])
            for a in angles:
                points.append((end[0] * math.cos(a), end[1], end[0] * math.sin(a)))
                normals.append((n[0] * math.cos(a), n[1], n[0] * math.sin(a)))
        for k in range(sides):
            a, b, c, d = start + k, start + k + 1, start + sides + 2 + k, start + sides + 1 + k
            triangles += ([(a, b, c)] if low[0] > 0 else []) + ([(a, c, d)] if high[0] > 0 else [])
        paints += [paint] * (len(triangles) - len(paints))
    return Shape(points, normals, triangles, paints)


def ball(radius, sides=14, rings=8):
    """A ball on the ground."""
    shape = lathe([(radius * math.sin(math.pi * i / rings), radius - radius * math.cos(math.pi * i / rings)) for i in range(rings + 1)], sides)
    return shape.copy(normals=shape.points - (0, radius, 0))


def rod(start, end, radius, sides=8):
    """A round bar from one point to another, with closed ends."""
    return tube([start, end], radius, sides)


def tube(path, radius, sides=8, closed=False, turn=0.0):
    """A round bar along a path. `radius` is one number, or a number for each point."""
    path = np.asarray(path, float)
    radii = np.broadcast_to(radius, len(path))
    ahead = np.roll(path, -1, 0) - path if closed else np.gradient(path, axis=0)
    if closed:
        ahead = normalize(ahead) + np.roll(normalize(ahead), 1, 0)
    ahead = normalize(ahead)
    side = normalize(np.cross(ahead[0], [0, 1, 0] if abs(ahead[0][1]) < 0.9 else [0, 0, 1]))
    points, normals, triangles = [], [], []
    for p, forwards, r in zip(path, ahead, radii):
        side = normalize(side - forwards * (side @ forwards))
        up = np.cross(side, forwards)
        for k in range(sides):
            a = 2 * math.pi * k / sides + math.radians(turn)
            n = side * math.cos(a) + up * math.sin(a)
            points.append(p + n * r)
            normals.append(n)
    count = len(path)
    for i in range(count if closed else count - 1):
        for k in range(sides):
            a, b = i * sides + k, i * sides + (k + 1) % sides
            c, d = (i + 1) % count * sides + (k + 1) % sides, (i + 1) % count * sides + k
            triangles += [(a, b, c), (a, c, d)]
    if not closed:
        for i, facing in ((0, -ahead[0]), (count - 1, ahead[-1])):
            start = len(points)
            points += [points[i * sides + k] for k in range(sides)]
            normals += [facing] * sides
            triangles += [(start, start + k, start + k + 1) for k in range(1, sides - 1)]
    return Shape(points, normals, triangles)


def ring(radius, thickness, around=20, sides=6):
    """A horizontal ring."""
    a = np.arange(around) * 2 * math.pi / around
    return tube(np.column_stack([radius * np.cos(a), a * 0 + thickness, radius * np.sin(a)]), thickness, sides, closed=True)


def get_circle_points(radius, sides=20, turn=0.0):
    return [(radius * math.cos(2 * math.pi * i / sides + math.radians(turn)), radius * math.sin(2 * math.pi * i / sides + math.radians(turn))) for i in range(sides)]


def get_rounded_rectangle(width, height, radius, steps=3):
    """Returns the outline of a rectangle with round corners, centred at 0."""
    points = []
    for cx, cy, start in ((1, 1, 0), (-1, 1, 90), (-1, -1, 180), (1, -1, 270)):
        for k in range(steps + 1):
            a = math.radians(start + 90 * k / steps)
            points.append((cx * (width / 2 - radius) + radius * math.cos(a), cy * (height / 2 - radius) + radius * math.sin(a)))
    return points


def plate(outline, depth=0.0, bevel=0.0, holes=()):
    """A flat figure with an outline in x and y and a thickness along z, centred at 0. Without a depth it only has the side towards −z."""
    loops = [make_counter_clockwise(np.asarray(outline, float))] + [make_counter_clockwise(np.asarray(h, float))[::-1] for h in holes]
    if depth == 0:
        points, triangles = triangulate(loops)
        return Shape(np.column_stack([points, points[:, 0] * 0]), np.tile([0, 0, -1.0], (len(points), 1)), triangles)
    for width in (bevel, bevel * 0.7, bevel * 0.4, bevel * 0.2, 0):      # a bevel that is too wide for a sharp corner would turn it inside out
        try:
            faces, triangles = triangulate([inset_outline(loop, width) for loop in loops])
            break
        except ValueError:
            if width == 0:
                raise
    shapes = [Shape(np.column_stack([faces, np.full(len(faces), s * depth / 2)]), np.tile([0, 0, float(s)], (len(faces), 1)), triangles) for s in (-1, 1)]
    for loop in loops:
        edge = np.roll(loop, -1, 0) - loop
        out = normalize(np.column_stack([edge[:, 1], -edge[:, 0]]))
        small = inset_outline(loop, width)
        points, normals, strips = [], [], []
        for i in range(len(loop)):
            j = (i + 1) % len(loop)
            start = len(points)
            for corner, neighbour in ((i, i - 1), (j, j)):
                n = out[i] + out[neighbour] if out[i] @ out[neighbour] > SHARP else out[i]
                levels = [(small, -depth / 2, -1), (loop, -depth / 2 + bevel, 0), (loop, depth / 2 - bevel, 0), (small, depth / 2, 1)] if bevel else \
                         [(loop, -depth / 2, 0), (loop, depth / 2, 0)]
                for place, z, facing in levels:
                    points.append((*place[corner], z))
                    normals.append((0, 0, facing) if facing else (*normalize(n), 0))
            rows = 4 if bevel else 2
            for k in range(rows - 1):
                a, b, c, d = start + k, start + k + 1, start + rows + k + 1, start + rows + k
                strips += [(a, b, c), (a, c, d)]
        shapes.append(Shape(points, normals, strips))
    return sum(shapes)


def make_counter_clockwise(loop):
    x, y = loop.T
    return loop if np.sum(x * np.roll(y, -1) - np.roll(x, -1) * y) > 0 else loop[::-1]


def inset_outline(loop, by):
    edge = np.roll(loop, -1, 0) - loop
    out = normalize(np.column_stack([edge[:, 1], -edge[:, 0]]))
    before = np.roll(out, 1, 0)
    return loop - by * (out + before) / np.maximum(1 + np.sum(out * before, 1), 0.4)[:, None]


def triangulate(loops):
    """Triangulates a figure by ear clipping. Holes must have the opposite direction."""
    points = np.vstack(loops)
    numbers, start = [], 0
    for loop in loops:
        numbers.append(list(range(start, start + len(loop))))
        start += len(loop)
    border = numbers[0]
    for hole in sorted(numbers[1:], key=lambda h: -max(points[i][0] for i in h)):
        first = max(range(len(hole)), key=lambda k: points[hole[k]][0])
        hole = hole[first:] + hole[:first]
        tip = points[hole[0]]
        seen = [k for k in range(len(border)) if points[border[k]][0] > tip[0] and not any(crosses(tip, points[border[k]], points[border[m]], points[border[(m + 1) % len(border)]]) for m in range(len(border)))]
        k = min(seen or range(len(border)), key=lambda k: np.linalg.norm(points[border[k]] - tip))
        border = border[:k + 1] + hole + [hole[0]] + border[k:]
    triangles = []
    area = lambda a, b, c: (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0])
    while len(border) > 3:
        best = None
        hollow = [k for k in range(len(border)) if area(points[border[k - 1]], points[border[k]], points[border[(k + 1) % len(border)]]) <= 0]
        for k in range(len(border)):
            a, b, c = border[k - 1], border[k], border[(k + 1) % len(border)]
            pa, pb, pc = points[a], points[b], points[c]
            size = area(pa, pb, pc)
            if size <= 1e-12:
                if size > -1e-12:
                    best = (2, k)      # a triangle without area, which is left out
                    break
                continue
            if any(area(pa, pb, p) >= 0 and area(pb, pc, p) >= 0 and area(pc, pa, p) >= 0 and not any((p == q).all() for q in (pa, pb, pc))
                   for p in (points[border[i]] for i in hollow)):
                continue
            fat = size / max(np.sum((pa - pc) ** 2), np.sum((pa - pb) ** 2), np.sum((pb - pc) ** 2))
            if best is None or fat > best[0]:
                best = (fat, k)
        if best is None:
            raise ValueError('this figure crosses itself')
        k = best[1]
        if best[0] != 2:
            triangles.append((border[k - 1], border[k], border[(k + 1) % len(border)]))
        border = border[:k] + border[k + 1:]
    return points, triangles + [tuple(border)]


def crosses(a, b, c, d):
    side = lambda p, q, r: (q[0] - p[0]) * (r[1] - p[1]) - (q[1] - p[1]) * (r[0] - p[0])
    if any(np.allclose(p, q) for p in (a, b) for q in (c, d)):
        return False
    return side(a, b, c) * side(a, b, d) <= 0 and side(c, d, a) * side(c, d, b) <= 0


def letter(character, height, depth, bevel, font=Path(__file__).parents[2] / 'content/Fonts/TitanOne-Regular.ttf', steps=2):
    """A letter of the game's heading font on the ground, readable for a viewer who looks towards +z."""
    from fontTools.pens.recordingPen import DecomposingRecordingPen
    from fontTools.ttLib import TTFont
    glyphs = TTFont(font).getGlyphSet()
    capital = outlines(glyphs, 'H', steps, DecomposingRecordingPen)
    scale = height / np.vstack(capital)[:, 1].max()
    loops = [loop * scale for loop in outlines(glyphs, character, steps, DecomposingRecordingPen)]
    area = lambda loop: abs(np.sum(loop[:, 0] * np.roll(loop[:, 1], -1) - np.roll(loop[:, 0], -1) * loop[:, 1]))
    solid = max(loops, key=area)
    middle = (solid[:, 0].min() + solid[:, 0].max()) / 2
    loops = [loop - (middle, 0) for loop in loops]
    solid = max(loops, key=area)
    inside = lambda loop: np.all(loop.mean(0) > solid.min(0)) and np.all(loop.mean(0) < solid.max(0)) and loop is not solid
    shape = plate(solid, depth, bevel, [loop for loop in loops if inside(loop)])
    return sum([plate(loop, depth, bevel) for loop in loops if loop is not solid and not inside(loop)], shape)


def outlines(glyphs, character, steps, recorder, smallest=24):
    pen = recorder(glyphs)
    digits = 'zero one two three four five six seven eight nine'.split()
    glyphs[digits[int(character)] if character.isdigit() else character].draw(pen)
    loops, loop = [], []
    for command, points in pen.value:
        if command == 'moveTo':
            loop = [points[0]]
        elif command == 'lineTo':
            loop.append(points[0])
        elif command == 'qCurveTo':
            *controls, end = points
            if end is None:      # a curve without corners starts between two of its control points
                end = tuple((np.array(controls[0]) + controls[-1]) / 2)
                loop = [end]
            for i, control in enumerate(controls):
                stop = end if i == len(controls) - 1 else tuple((np.array(control) + controls[i + 1]) / 2)
                loop += curve(loop[-1], control, stop, steps)
        elif command == 'curveTo':
            a, b, c, d = (np.array(p, float) for p in (loop[-1], *points))
            loop += [tuple((1 - t) ** 3 * a + 3 * (1 - t) ** 2 * t * b + 3 * (1 - t) * t * t * c + t ** 3 * d) for t in np.arange(1, steps + 1) / steps]
        elif loop:
            loops.append(tidy(np.array(loop, float), smallest))
            loop = []
    return loops


def curve(a, b, c, steps):
    a, b, c = (np.array(p, float) for p in (a, b, c))
    return [tuple((1 - t) ** 2 * a + 2 * (1 - t) * t * b + t * t * c) for t in np.arange(1, steps + 1) / steps]


def tidy(loop, smallest):
    """Leaves out points whose distance is too small to be visible."""
    kept = [loop[0]]
    for p in loop[1:]:
        if np.linalg.norm(p - kept[-1]) > smallest:
            kept.append(p)
    return np.array(kept[:-1] if np.linalg.norm(kept[0] - kept[-1]) <= smallest else kept)
