"""The map: street lines, junctions, and the geometry on the ground (x east, z north)."""
import json, math, os

TOWN = json.load(open(os.path.join(os.path.dirname(os.path.abspath(__file__)), "town.json"), encoding="utf-8"))
PATHS, RIVER = TOWN["paths"], TOWN["river"]
JOINTS = {joint["name"]: joint for joint in TOWN["joints"]}

INTRO, FIRST_ALLEY, FIRST_VAULT = 28, 30, 40
STREETS = [n for n in range(50) if n != INTRO]
ARMS = {"N": (0, 1), "E": (1, 0), "S": (0, -1), "W": (-1, 0)}
CLOCKWISE = dict(zip("NESW", "ESWN"))

SURFACE = 0.04                      # height of the carriageway
ROAD, KERB, FRONT = 0.8, 0.87, 1.35       # distances from the middle of a three-lane street to the two edges of the kerb and to the houses
ALLEY_WALL = 0.65
WEST, EAST, SOUTH, NORTH = -225, 100, -145, 240          # the map's edges
ARM = 7.5                           # size of a junction's mesh, from its middle


def is_alley(street): return street >= FIRST_ALLEY
def get_wall_distance(street): return ALLEY_WALL if is_alley(street) else FRONT
def get_road_half_width(street): return ALLEY_WALL if is_alley(street) else ROAD


class Line:
    """A line with several points on the ground."""

    def __init__(self, points):
        self.points = [tuple(p) for p in points]
        self.marks = [0.0]
        for a, b in zip(self.points, self.points[1:]): self.marks.append(self.marks[-1] + math.dist(a, b))
        self.length = self.marks[-1]

    def at(self, s):
        """Returns the point at the distance `s` along the line, and the direction there. `s` may be outside of the line."""
        i = 0
        while i < len(self.points) - 2 and self.marks[i + 1] < s: i += 1
        (ax, az), (bx, bz) = self.points[i], self.points[i + 1]
        size = self.marks[i + 1] - self.marks[i]
        dx, dz = (bx - ax) / size, (bz - az) / size
        return ax + dx * (s - self.marks[i]), az + dz * (s - self.marks[i]), dx, dz

    def beside(self, s, right):
        """Returns the point at the distance `right` beside the line, and the direction there."""
        x, z, dx, dz = self.at(s)
        return x + dz * right, z - dx * right, dx, dz

    def offset(self, right):
        """Returns the parallel line at the distance `right`."""
        points = []
        for i, (x, z) in enumerate(self.points):
            a, b = self.points[max(0, i - 1)], self.points[i]
            c, d = (self.points[i], self.points[i + 1]) if i < len(self.points) - 1 else (a, b)
            if i == 0: a, b = c, d
            u, v = get_direction(a, b), get_direction(c, d)
            n = (u[1] + v[1], -u[0] - v[0])
            share = 2 * right / (n[0] * n[0] + n[1] * n[1])
            points.append((x + n[0] * share, z + n[1] * share))
        return Line(points)

    def part(self, start, end):
        inner = [p for p, m in zip(self.points, self.marks) if start + 1e-6 < m < end - 1e-6]
        return Line([self.at(start)[:2], *inner, self.at(end)[:2]])

    def simple(self):
        """Returns the line without the points at which its direction doesn't change."""
        kept = [self.points[0]]
        for p, q in zip(self.points[1:], self.points[2:]):
            u, v = get_direction(kept[-1], p), get_direction(p, q)
            if abs(u[0] * v[1] - u[1] * v[0]) > 0.002: kept.append(p)
        return Line([*kept, self.points[-1]])

    def nearest(self, x, z):
        """Returns the distance along the line of the point that is nearest to (x, z)."""
        steps = [i * 0.05 for i in range(round(self.length / 0.05) + 1)]
        return min(steps, key=lambda s: math.dist(self.at(s)[:2], (x, z)))

    def distance(self, x, z):
        return min(get_distance_to_segment(x, z, a, b) for a, b in zip(self.points, self.points[1:]))


def get_direction(a, b):
    size = math.dist(a, b)
    return (b[0] - a[0]) / size, (b[1] - a[1]) / size


def get_distance_to_segment(x, z, a, b):
    square = (b[0] - a[0]) ** 2 + (b[1] - a[1]) ** 2
    t = max(0, min(1, ((x - a[0]) * (b[0] - a[0]) + (z - a[1]) * (b[1] - a[1])) / square))
    return math.hypot(x - a[0] - t * (b[0] - a[0]), z - a[1] - t * (b[1] - a[1]))


def get_junction_centre(joint):
    x, _, z = JOINTS[joint]["position"]
    return x, z


def get_waypoints(street): return [(p[0], p[2]) for p in PATHS[street]["waypoints"]]


def create_street_line(street):
    """Returns the line of a street, from the middle of its first junction to the middle of its last one."""
    path = PATHS[street]
    return Line(get_running_curve([get_junction_centre(path["from"][0]), *get_waypoints(street), get_junction_centre(path["to"][0])]))


def get_running_curve(points):
    """Returns the curve on which runners follow these points. It has more points in bends."""
    found = [points[0]]
    for i, (a, b) in enumerate(zip(points, points[1:])):
        before = points[i - 1] if i else a
        after = points[i + 2] if i + 2 < len(points) else b
        leaving = [((b[k] - a[k]) + (a[k] - before[k])) / 2 for k in (0, 1)] if i else [b[k] - a[k] for k in (0, 1)]
        arriving = [((b[k] - a[k]) + (after[k] - b[k])) / 2 for k in (0, 1)] if after != b else [b[k] - a[k] for k in (0, 1)]
        bend = abs(leaving[0] * arriving[1] - leaving[1] * arriving[0]) / math.dist(a, b) ** 2
        pieces = 1 + round(min(3, bend * 8))
        for t in (j / pieces for j in range(1, pieces)):
            found.append(tuple((2 * t ** 3 - 3 * t ** 2 + 1) * a[k] + (t ** 3 - 2 * t ** 2 + t) * leaving[k]
                + (t ** 3 - t ** 2) * arriving[k] + (3 * t ** 2 - 2 * t ** 3) * b[k] for k in (0, 1)))
        found.append(b)
    return found


LINES = {n: create_street_line(n) for n in STREETS}


# ---------------------------------------------------------------- convex shapes on the ground

def split_shape(shape, a, b):
    """Splits a convex shape into the parts to the left and to the right of the line from a to b."""
    left, right = [], []
    side = lambda p: (b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0])
    for p, q in zip(shape, shape[1:] + shape[:1]):
        m, n = side(p), side(q)
        if m >= -1e-9: left.append(p)
        if m <= 1e-9: right.append(p)
        if (m > 1e-9 and n < -1e-9) or (m < -1e-9 and n > 1e-9):
            t = m / (m - n)
            cut = (p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t)
            left.append(cut); right.append(cut)
    return left, right


def calculate_area(shape): return sum(a[0] * b[1] - a[1] * b[0] for a, b in zip(shape, shape[1:] + shape[:1])) / 2


def cut_out(shapes, hole):
    """Cuts a convex hole out of convex shapes. Returns the rest and the parts inside the hole."""
    if calculate_area(hole) < 0: hole = hole[::-1]
    low = [min(p[i] for p in hole) for i in (0, 1)]
    high = [max(p[i] for p in hole) for i in (0, 1)]
    outside, inside = [], []
    for shape in shapes:
        if any(max(p[i] for p in shape) <= low[i] or min(p[i] for p in shape) >= high[i] for i in (0, 1)):
            outside.append(shape); continue
        rest = shape
        pieces = []
        for a, b in zip(hole, hole[1:] + hole[:1]):
            rest, beyond = split_shape(rest, a, b)
            if len(beyond) > 2 and abs(calculate_area(beyond)) > 1e-6: pieces.append(beyond)
            if len(rest) < 3 or abs(calculate_area(rest)) < 1e-6: rest = []; break
        if rest: inside.append(rest); outside += pieces
        else: outside.append(shape)
    return outside, inside
