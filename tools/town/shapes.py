"""Shapes made of flat faces, and their .glb files.

The coordinates are right-handed, as in all model files: for a viewer of the front, x points to the right, y up, and z towards the viewer.
The game mirrors x when it loads a model, so a point of the town's map is written as (-x, y, z): see `on_map`.
The corners of a face are anticlockwise when seen from outside."""
import json, math, struct


def rgb(colour):
    """'F2C14E' -> (0.95, 0.76, 0.31), in sRGB."""
    return tuple(int(colour[i:i + 2], 16) / 255 for i in (0, 2, 4))


def linear(colours):
    """Converts sRGB colours to linear ones, as glTF needs them."""
    return [c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in colours]


def minus(a, b): return (a[0] - b[0], a[1] - b[1], a[2] - b[2])
def cross(a, b): return (a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0])
def unit(a):
    size = math.sqrt(a[0] * a[0] + a[1] * a[1] + a[2] * a[2]) or 1
    return (a[0] / size, a[1] / size, a[2] / size)


def on_map(x, y, z): return (-x, y, z)


def get_normal(corners):
    """Returns the direction in which a flat face looks."""
    normal = (0, 0, 0)
    for i in range(1, len(corners) - 1):        # the sum also works with repeated corners
        part = cross(minus(corners[i], corners[0]), minus(corners[i + 1], corners[0]))
        normal = tuple(n + p for n, p in zip(normal, part))
    return unit(normal)


def get_cloth_normals(corners):
    """Returns the normals of thin cloth. They point upwards, because the sun shines through it, so that no side is dark."""
    x, _, z = get_normal(corners)
    return [unit((x * 0.4, 1, z * 0.4))] * len(corners)


class Shape:
    """Faces, grouped by material. A material is named `<Surface>_<part>`. The surface selects the fine structure, and the part can be recoloured."""

    def __init__(self, colours):
        self.colours = colours          # material -> 'RRGGBB'
        self.faces = {}                 # material -> [(corners, normals, shades)]
        self.spot = None                # texture coordinates, if a material has a picture: (x, y, z) -> (u, v)

    def face(self, material, corners, shade=1.0, normals=None):
        """Adds a flat convex face. `shade` darkens it: a number, a colour (three numbers), or a list with one of these for each corner."""
        if normals is None: normals = [get_normal(corners)] * len(corners)
        shades = list(shade) if isinstance(shade, list) else [shade] * len(corners)
        self.faces.setdefault(material, []).append((list(corners), normals, shades))

    def ground(self, material, corners, shade=1.0):
        """Adds a face that faces up, for any order of its corners."""
        turn = sum(a[2] * b[0] - a[0] * b[2] for a, b in zip(corners, corners[1:] + corners[:1]))
        if turn < 0:
            corners = corners[::-1]
            if isinstance(shade, list): shade = shade[::-1]
        self.face(material, corners, shade)

    def plate(self, material, left, right, foot, top, z, shade=1.0):
        """Adds a vertical rectangle that faces +z."""
        self.face(material, [(left, foot, z), (right, foot, z), (right, top, z), (left, top, z)], shade)

    def box(self, material, x, y, z, wide, high, deep, sides="fblrt", shade=1.0, top=1.0):
        """Adds a box. (x, y, z) is the middle of its lower face. `sides` are the faces to draw: front, back, left, right, top, under.
        `top` below 1 makes the upper end narrower."""
        a, c = wide / 2, deep / 2
        low = [(x - a, y, z + c), (x + a, y, z + c), (x + a, y, z - c), (x - a, y, z - c)]
        a, c = a * top, c * top
        up = [(x - a, y + high, z + c), (x + a, y + high, z + c), (x + a, y + high, z - c), (x - a, y + high, z - c)]
        for side, i in (("f", 0), ("r", 1), ("b", 2), ("l", 3)):
            if side in sides:
                j = (i + 1) % 4
                self.face(material, [low[i], low[j], up[j], up[i]], shade)
        if "t" in sides: self.face(material, up, shade)
        if "u" in sides: self.face(material, low[::-1], [s * 0.7 for s in shade] if isinstance(shade, list) else shade * 0.7)

    def post(self, material, x, y, z, radius, high, corners=6, top=1.0, shade=1.0, lid=True, smooth=True):
        """Adds a vertical cylinder, or a cone if `top` is below 1."""
        def ring(r, h): return [(x + r * math.sin(i * math.tau / corners), y + h,
                z + r * math.cos(i * math.tau / corners)) for i in range(corners)]
        low, up = ring(radius, 0), ring(radius * top, high)
        slope = radius * (1 - top) / high if high else 0
        for i in range(corners):
            j = (i + 1) % corners
            out = [unit((math.sin(k * math.tau / corners), slope, math.cos(k * math.tau / corners))) for k in (i, i + 1)]
            self.face(material, [low[i], low[j], up[j], up[i]], shade, [out[0], out[1], out[1], out[0]] if smooth else None)
        if lid and top > 0: self.face(material, up, shade)
        if lid and y > 1 and radius > 0.5: self.face(material, low[::-1], 0.7)      # large things high up are visible from below

    def sheet(self, material, corners):
        """Adds thin cloth that is visible from both sides, such as a flag or a sail."""
        for turn in (1, -1): self.face(material, corners[::turn], 1.0, get_cloth_normals(corners[::turn]))

    def scallop(self, material, left, right, y, z, shade):
        """Adds the round end of a stripe of an awning. It hangs down from the height `y` and faces +z."""
        half = (right - left) / 2
        turns = [i * math.pi / 4 for i in range(5)]
        self.face(material, [(left + half * (1 - math.cos(a)), y - 0.22 * math.sin(a), z) for a in turns], shade)

    def grounded(self, wide, deep=None, y=0.013, material="Plain_contact"):
        """Adds a dark patch on the ground. Without it things seem to float."""
        a, b = wide / 2, (deep or wide) / 2
        self.face(material, [(a * math.sin(i * math.tau / 7), y, b * math.cos(i * math.tau / 7)) for i in range(7)])
        return self

    def add(self, other, x=0, y=0, z=0, turn=0, size=1.0):
        """Adds another shape, rotated about the vertical axis (in degrees, anticlockwise from above) and moved."""
        c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
        sizes = size if isinstance(size, tuple) else (size,) * 3
        def place(p):
            p = (p[0] * sizes[0], p[1] * sizes[1], p[2] * sizes[2])
            return (x + p[0] * c + p[2] * s, y + p[1], z - p[0] * s + p[2] * c)
        def aim(n):
            n = unit((n[0] / sizes[0], n[1] / sizes[1], n[2] / sizes[2]))
            return (n[0] * c + n[2] * s, n[1], -n[0] * s + n[2] * c)
        self.colours = {**other.colours, **self.colours}
        for material, faces in other.faces.items():
            self.faces.setdefault(material, []).extend(([place(p) for p in f[0]], [aim(n) for n in f[1]], f[2]) for f in faces)

    @property
    def triangles(self): return sum(len(f[0]) - 2 for faces in self.faces.values() for f in faces)

    def write(self, path, scale=1.0):
        """Writes the shape as one mesh, with one primitive per material."""
        blob, views, accessors, primitives, materials = bytearray(), [], [], [], []

        def store(kind, component, rows, code, target, **more):
            while len(blob) % 4: blob.append(0)
            views.append({"buffer": 0, "byteOffset": len(blob), "byteLength": 0, "target": target})
            flat = [n for row in rows for n in row] if kind != "SCALAR" else rows
            data = struct.pack(f"<{len(flat)}{code}", *flat)
            blob.extend(data)
            views[-1]["byteLength"] = len(data)
            accessors.append({"bufferView": len(views) - 1, "componentType": component, "count": len(rows), "type": kind, **more})
            return len(accessors) - 1

        for material in sorted(self.faces):
            known, points, normals, shades, order = {}, [], [], [], []
            for corners, directions, dark in self.faces[material]:
                own = []
                for p, n, d in zip(corners, directions, dark):
                    tone = tuple(round(v * 65535) for v in linear(max(0, min(1, v)) for v in (d if isinstance(d, tuple) else (d, d, d))))
                    key = (tuple(round(v * scale, 5) for v in p), tuple(round(v, 3) for v in n), tone)
                    if key not in known:
                        known[key] = len(points)
                        points.append(key[0]); normals.append(unit(n))
                        shades.append([*tone, 65535])
                    own.append(known[key])
                for i in range(1, len(own) - 1):
                    if len({own[0], own[i], own[i + 1]}) == 3: order += [own[0], own[i], own[i + 1]]
            if not order: continue
            colour = [min(1.0, c) for c in linear(rgb(self.colours[material]))]
            materials.append({"name": material, "pbrMetallicRoughness": {"baseColorFactor": [*colour, 1], "metallicFactor": 0,
                    "roughnessFactor": 1}})
            attributes = {
                "POSITION": store("VEC3", 5126, points, "f", 34962, min=[min(p[i] for p in points) for i in range(3)],
                        max=[max(p[i] for p in points) for i in range(3)]),
                "NORMAL": store("VEC3", 5126, normals, "f", 34962),
                "COLOR_0": store("VEC4", 5123, shades, "H", 34962, normalized=True)}
            if self.spot: attributes["TEXCOORD_0"] = store("VEC2", 5126, [self.spot(*p) for p in points], "f", 34962)
            small = len(points) < 65536
            primitives.append({"attributes": attributes, "material": len(materials) - 1,
                               "indices": store("SCALAR", 5123 if small else 5125, order, "H" if small else "I", 34963)})
        while len(blob) % 4: blob.append(0)
        tree = {"asset": {"version": "2.0", "generator": "tools/town"}, "scene": 0, "scenes": [{"nodes": [0]}], "nodes": [{"mesh": 0}],
                "meshes": [{"primitives": primitives}], "materials": materials, "accessors": accessors, "bufferViews": views,
                "buffers": [{"byteLength": len(blob)}]}
        text = json.dumps(tree, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        with open(path, "wb") as file:
            file.write(struct.pack("<III", 0x46546C67, 2, 28 + len(text) + len(blob)))
            file.write(struct.pack("<II", len(text), 0x4E4F534A) + text)
            file.write(struct.pack("<II", len(blob), 0x004E4942) + blob)
