"""Builds a skinned mesh from smooth shapes with plain colours, and calculates its ambient occlusion."""
import struct
import zlib

import numpy as np
from scipy.ndimage import gaussian_filter, map_coordinates

from simplify import simplify
from skeleton import BONES, FACES, INDEX, LIDS, enlarge, normalize

ACROSS, FIELD = 8, 8                     # the palette: number of colours in a row, and size of a colour in pixels
HOLLOW = np.array([.58, .50, .55])       # the colour factor in hollows, slightly violet
BLUSH = np.array([.80, .59, .53])        # the same for skin, which is warmer
CREASE = np.cos(np.radians(72))          # steeper edges stay sharp
PASSING = [INDEX[face] for face in (*FACES[1:], LIDS)]     # the bones of all parts of the face that are only visible at times


class Figure:
    def __init__(self, skeleton, fine=True):
        self.skeleton, self.fine = skeleton, fine
        self.points, self.weights, self.faces, self.colours, self.tones = [], [], [], [], []
        self.count = 0
        self.seamless = []                                   # groups of parts that are shaded as one surface
        self.open = ['upper_arm.L', 'upper_arm.R']           # bones around which hollows get less occlusion: armpits, and what a low neckline shows

    def pick(self, fine, low):
        """Returns the first value for the detailed model, and the second one for the simplified model."""
        return fine if self.fine else low

    def clear_of(self, surface):
        """Returns an additional distance for things on a surface, because the flat faces of the simplified figure differ from the exact surface."""
        return self.pick(0, 1.) if hasattr(surface, 'nodes') else 0.

    # ---- shapes ----

    def grid(self, rows, colour, skin, wrap=True, start=None, end=None, away_from=None, tones=1.):
        """Adds a surface through rows of points. `start` and `end` close it: 'flat', or a point. `colour` can be different for each row. `tones` is the
        brightness of all points, or of each point."""
        rows = np.asarray(rows, float)
        r, c, _ = rows.shape
        tones = np.broadcast_to(tones, (r, c)).reshape(-1)
        index = np.arange(r * c).reshape(r, c)
        after = np.roll(index, -1, 1) if wrap else index[:, 1:]
        first = index if wrap else index[:, :-1]
        a, b, d, e = first[:-1], after[:-1], after[1:], first[1:]
        faces = np.concatenate([np.stack([a, b, d], -1), np.stack([a, d, e], -1)], 1)
        bands = [colour] * max(1, r - 1) if isinstance(colour, str) else [colour[i % len(colour)] for i in range(r - 1)]
        colours = [band for band, row in zip(bands, faces) for _ in row]
        faces, points = faces.reshape(-1, 3), rows.reshape(-1, 3)
        for close, edge, band in ((start, index[0], bands[0]), (end, index[-1][::-1], bands[-1])):
            if close is None:
                continue
            middle = points[edge].mean(0) if isinstance(close, str) else np.asarray(close, float)
            fan = np.stack([np.roll(edge, -1), edge, np.full(len(edge), len(points))], -1)
            points, tones = np.vstack([points, middle]), np.append(tones, tones[edge].mean())
            faces = np.vstack([faces, fan if wrap else fan[:-1]])
            colours += [band] * (len(fan) if wrap else len(fan) - 1)
        corners = points[faces]
        normals = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
        inside = points.mean(0) if away_from is None else np.asarray(away_from, float)
        if ((corners.mean(1) - inside) * normals).sum() < 0:
            faces = faces[:, ::-1]
        self.points.append(points)
        self.tones.append(tones)
        self.weights.append(self.weigh(points, skin))
        self.faces.append(faces + self.count)
        self.colours += colours
        self.count += len(points)

    def ball(self, centre, radii, colour, skin, around=10, rows=6, turned=None):
        radii = np.broadcast_to(radii, 3)
        up = np.linspace(-90, 90, rows + 1)[1:-1, None]
        side = np.linspace(0, 360, around, endpoint=False)[None]
        up, side = np.radians(up), np.radians(side)
        p = np.stack([np.cos(up) * np.sin(side), np.sin(up) + 0 * side, np.cos(up) * np.cos(side)], -1) * radii
        turned = np.eye(3) if turned is None else turned
        poles = [np.array([0, s * radii[1], 0]) @ turned.T + centre for s in (-1, 1)]
        self.grid(p @ turned.T + centre, colour, skin, start=poles[0], end=poles[1])

    def hose(self, path, colour, skin, around=8, front=(0, 0, 1), power=2, start='flat', end='flat', steps=1):
        """Adds a tube along points (x, y, z, radius[, radius towards `front`])."""
        path = np.array([p if len(p) == 5 else (*p, p[3]) for p in path], float)
        if steps > 1:
            path = smooth_path(path, steps)
        along = np.gradient(path[:, :3], axis=0)
        rows = []
        for (x, y, z, side, fore), t in zip(path, along):
            t = normalize(t)
            f = np.asarray(front, float)
            f = normalize(f - t * (f @ t)) if abs(f @ t) < .98 else normalize(np.cross(t, (1, 0, 0)))
            s = np.cross(t, f)
            u, v = get_outline_points(around, power)
            rows.append(np.array([x, y, z]) + np.outer(u * side, s) + np.outer(v * fore, f))
        self.grid(rows, colour, skin, start=start, end=end)

    def disc(self, place, u, v, ru, rv, colour, skin, lift=.6, around=12, tilt=0, dome=.5, star=1.):
        """Adds a flat spot on a surface. With `star` below 1 it is a star with this inner radius. `place` is the surface: it converts (u, v, lift) to a point."""
        a = np.linspace(0, 2 * np.pi, around, endpoint=False)
        lift = lift + self.clear_of(place)
        reach = np.where(np.arange(around) % 2, star, 1)
        x, y = np.cos(a) * ru * reach, np.sin(a) * rv * reach
        c, s = np.cos(np.radians(tilt)), np.sin(np.radians(tilt))
        rim = place(u + x * c - y * s, v + x * s + y * c, lift)
        middle = place(np.array([u]), np.array([v]), lift + dome)[0]
        self.grid(rim[None], colour, skin, start=middle, away_from=place(np.array([u]), np.array([v]), -30)[0])

    def ribbon(self, place, line, colour, skin, lift=.6, thick=0., steps=3):
        """Adds a strip on a surface along the points (u, v, half width). With `thick` it also has sides."""
        line = smooth_path(np.array(line, float), steps) if steps > 1 else np.array(line, float)
        u, v, half = line.T
        lift = lift + self.clear_of(place)
        middle = place(u, v, lift + thick)
        outward = place(u, v, lift + thick + 1) - middle
        along = np.gradient(middle, axis=0)
        side = np.cross(along, outward)
        side /= np.linalg.norm(side, axis=1)[:, None] + 1e-9
        left, right = middle + side * half[:, None], middle - side * half[:, None]
        rows = [left, middle + outward * .3, right]
        if thick:
            rows = [left - outward * (thick + 1), *rows, right - outward * (thick + 1)]
        self.grid(np.stack(rows, 1), colour, skin, wrap=False, away_from=place(u, v, -25).mean(0))

    def as_one(self, build):
        """Shades all parts that `build` adds as one surface, so that there is no visible edge between them."""
        first = len(self.points)
        build()
        self.seamless.append(range(first, len(self.points)))

    # ---- skin ----

    def weigh(self, points, skin):
        """Returns the bone weights of points. `skin` is a bone, a chain of bones (optionally with the softness of its joints), or a function of the points."""
        if callable(skin):
            return skin(points)
        weights = np.zeros((len(points), len(BONES)))
        if isinstance(skin, str):
            weights[:, INDEX[skin]] = 1
            return weights
        soft = 12.
        if not isinstance(skin[-1], str):
            *skin, soft = skin
        left = np.ones(len(points))
        for bone, following in zip(skin, skin[1:]):
            along = normalize(self.skeleton.tip(bone) - self.skeleton.at[bone]) + normalize(self.skeleton.tip(following) - self.skeleton.at[following])
            past = smooth_step(-soft, soft, (points - self.skeleton.at[following]) @ normalize(along))
            weights[:, INDEX[bone]] += left * (1 - past)
            left = left * past
        weights[:, INDEX[skin[-1]]] += left
        return weights

    # ---- the finished mesh ----

    def find_visible_triangles(self):
        """Yields the corners and the colour of each triangle that is visible in the glad mood with open eyes."""
        weights, faces = np.vstack(self.weights), np.vstack(self.faces)
        points = enlarge(self.skeleton, np.vstack(self.points), weights)
        for face, colour in zip(faces, self.colours):
            if not weights[face][:, PASSING].any(): yield points[face].tolist(), colour

    def mesh(self, columns):
        """Returns the vertices with normals, texture coordinates in the palette, and darker colours in hollows."""
        weights, faces = np.vstack(self.weights), np.vstack(self.faces)
        points = enlarge(self.skeleton, np.vstack(self.points), weights)
        colours = np.array([columns.setdefault(c, len(columns)) for c in self.colours])
        assert len(columns) <= ACROSS ** 2, f'{len(columns)} colours'
        a, b, c = (points[faces[:, i]] for i in range(3))
        normals = np.cross(b - a, c - a)
        area = np.linalg.norm(normals, axis=1)
        keep = area > 1e-6
        faces, colours, normals, area = faces[keep], colours[keep], normals[keep], area[keep]
        corner = faces.reshape(-1)
        smooth_normals = corner_normals(corner, np.repeat(normals, 3, 0), np.repeat(area, 3))
        part = np.repeat(np.arange(len(self.points)), [len(p) for p in self.points])
        seen = np.ones(len(faces), bool)
        for group in self.seamless:
            smooth_normals, hidden = join_normals(points, faces, corner, smooth_normals, part, group)
            seen &= ~hidden.reshape(-1, 3).all(1)
        passing = weights[:, PASSING].any(1)                 # only visible at times, so it neither casts nor receives occlusion
        seen &= ~passing[faces].any(1)
        key = np.column_stack([corner, np.repeat(colours, 3), np.round(smooth_normals * 50)]).astype(int)
        _, first, back = np.unique(key, axis=0, return_index=True, return_inverse=True)
        place, normal, column = points[corner[first]], smooth_normals[first], np.repeat(colours, 3)[first]
        shade = calculate_occlusion(points, faces[seen], area[seen], place, normal) * ~passing[corner[first]]
        shade *= 1 - .55 * weights[corner[first]][:, [INDEX[bone] for bone in self.open]].sum(1)
        own = np.array([list(bytes.fromhex(c[-6:])) for c in columns])[column] / 255
        dark = np.where(np.array([c.endswith(self.skin) for c in columns])[column][:, None], BLUSH, HOLLOW + .22 * own ** 2)     # bright cloth has brighter folds, because it reflects light
        uv = np.column_stack([column % ACROSS + .5, column // ACROSS + .5]) / ACROSS
        mesh = { 'points': place, 'normals': normal, 'uv': uv, 'tint': (1 - shade[:, None] * (1 - dark)) * np.concatenate(self.tones)[corner[first], None], 'weights': weights[corner[first]],
            'faces': back.reshape(-1, 3)}
        if not self.fine:
            mesh['distant faces'] = list(simplify(mesh, hidden=passing[corner[first]]))
        return mesh


def smooth_step(a, b, x):
    x = np.clip((x - a) / (b - a), 0, 1)
    return x * x * (3 - 2 * x)


def get_outline_points(around, power=2.):
    a = np.linspace(0, 2 * np.pi, around, endpoint=False)
    s, c = np.sin(a), np.cos(a)
    return np.sign(s) * np.abs(s) ** (2 / power), np.sign(c) * np.abs(c) ** (2 / power)


def smooth_path(path, steps):
    """Returns more points on a smooth curve through the given ones."""
    path = np.asarray(path, float)
    ends = np.vstack([2 * path[0] - path[1], path, 2 * path[-1] - path[-2]])
    out = []
    for i in range(len(path) - 1):
        a, b, c, d = ends[i:i + 4]
        for t in np.arange(steps) / steps:
            out.append(.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (3 * b - a - 3 * c + d) * t ** 3))
    return np.vstack([out, path[-1:]])


def corner_normals(corner, normal, area):
    """Returns the normals of all corners: the average of the adjacent faces, without those behind a sharp edge."""
    order = np.argsort(corner, kind='stable')
    counts = np.bincount(corner)
    size = counts[corner[order]]
    starts = np.repeat(np.cumsum(counts) - counts, counts)
    one = np.repeat(np.arange(len(order)), size)
    other = np.repeat(starts, size) + np.arange(size.sum()) - np.repeat(np.cumsum(size) - size, size)
    n = (normal / area[:, None])[order]
    near = (n[one] * n[other]).sum(1) > CREASE
    total = np.zeros_like(n)
    np.add.at(total, one[near], normal[order][other[near]])
    result = np.empty_like(total)
    result[order] = total / (np.linalg.norm(total, axis=1)[:, None] + 1e-12)
    return result


def join_normals(points, faces, corner, normals, part, group, reach=15.):
    """Averages the normals near the line where two parts of a group meet."""
    result, owner = normals.copy(), part[corner]
    open_, covered = {}, np.zeros(len(corner), bool)
    for one in group:
        mine = np.flatnonzero(owner == one)
        hidden = np.zeros(len(mine), bool)
        for other in group:
            if other != one:
                hidden |= find_inside_points(points[corner[mine]], points[faces[part[faces[:, 0]] == other]])
        open_[one], covered[mine[hidden]] = mine[~hidden], True
    for one in group:
        others = np.concatenate([open_[o] for o in group if o != one])
        mine = open_[one]
        if not len(mine) or not len(others):
            continue
        near = np.clip(1 - np.linalg.norm(points[corner[mine]][:, None] - points[corner[others]][None], axis=2) / reach, 0, 1) ** 2
        near *= np.clip(normals[mine] @ normals[others].T + .35, 0, 1)      # not for hems, whose normals point in different directions
        total = near.sum(1)
        their = near @ normals[others] / (total[:, None] + 1e-9)
        share = .5 * near.max(1)[:, None] ** .5
        mixed = normals[mine] * (1 - share) + their * share
        result[mine] = mixed / (np.linalg.norm(mixed, axis=1)[:, None] + 1e-9)
    return result, covered


def find_inside_points(points, triangles):
    """Returns which points are inside a closed surface, by means of the solid angle."""
    a, b, c = (triangles[None, :, i] - points[:, None] for i in range(3))
    la, lb, lc = (np.linalg.norm(v, axis=2) for v in (a, b, c))
    volume = np.einsum('ijk,ijk->ij', a, np.cross(b, c))
    flat = la * lb * lc + (a * b).sum(2) * lc + (b * c).sum(2) * la + (c * a).sum(2) * lb
    return np.abs(np.arctan2(volume, flat).sum(1)) > np.pi


def calculate_occlusion(points, faces, area, place, normal, voxel=4., reach=9.):
    """Returns the ambient occlusion: 0 for open surfaces, up to 1 where other surfaces are close, for example under the chin or a hat."""
    rng = np.random.default_rng(1)
    picks = rng.choice(len(faces), 60000, p=area / area.sum())
    a, b = rng.random((2, 60000, 1))
    flip = a + b > 1
    a, b = np.where(flip, 1 - a, a), np.where(flip, 1 - b, b)
    p, q, r = (points[faces[picks, i]] for i in range(3))
    samples = p + a * (q - p) + b * (r - p)
    low = points.min(0) - 40
    size = np.ceil((points.max(0) + 40 - low) / voxel).astype(int)
    cells = ((samples - low) / voxel).astype(int)
    density = np.zeros(size)
    np.add.at(density, tuple(cells.T), area.sum() / 2 / 60000 / voxel ** 3)
    density = gaussian_filter(density, reach / voxel)
    probe = (place + normal * reach * 1.3 - low) / voxel - .5
    above = map_coordinates(density, probe.T, order=1, mode='nearest')
    flat = np.exp(-1.3 ** 2 / 2) / (reach * np.sqrt(2 * np.pi))
    return np.clip((above / flat - 1.15) / 1.9, 0, 1) ** .9


def create_palette(columns, replaced=None):
    """Returns the palette texture. A colour is 'RRGGBB', or 'name=RRGGBB' if `replaced` can contain another colour for this name."""
    picture = np.zeros((ACROSS * FIELD, ACROSS * FIELD, 3), np.uint8)
    for colour, i in columns.items():
        name, _, own = colour.rpartition('=')
        x, y = i % ACROSS * FIELD, i // ACROSS * FIELD
        picture[y:y + FIELD, x:x + FIELD] = tuple(bytes.fromhex((replaced or {}).get(name, own)))
    return picture


def encode_png(pixels):
    """Returns a PNG file of an array with rows × columns × channels."""
    height, width, channels = pixels.shape
    raw = b''.join(b'\0' + row.tobytes() for row in np.ascontiguousarray(pixels))

    def chunk(kind, data):
        return struct.pack('>I', len(data)) + kind + data + struct.pack('>I', zlib.crc32(kind + data))
    head = struct.pack('>IIBBBBB', width, height, 8, {1: 0, 3: 2, 4: 6}[channels], 0, 0, 0)
    return b'\x89PNG\r\n\x1a\n' + chunk(b'IHDR', head) + chunk(b'IDAT', zlib.compress(raw, 9)) + chunk(b'IEND', b'')
