"""Park roads and bridges."""
import bridges, ground
import looks
from things import *

PARAPETS = {20: "parapet_03"}   # a parapet with flowers; all others are plain. Every second one has a lamp


def create_park_side(put, line, side, start, end, look, of):
    """One side of a park road: trees, hedges, fences or flowers at the kerb, and sights."""
    long = line.length > 150
    last = end + line.length - line.offset(side * FRONT).length          # `end` is measured along the houses, which are shorter or longer than the road in a bend
    sights = [(s, right, piece) for s, right, piece in of.get("sights", []) if right * side > 0]
    vans = [s for s, on in of.get("vans", []) if on == side]
    if of.get("wall") and side == get_inner_side(line): create_town_wall(put, line, side, start)
    else: create_trees(put, line, side, start, last, look, of, [s for s, _, _ in sights] + vans)
    s = start + 1.2
    while s < last:
        kind = look.pick("low", of["low"], 1)
        right = side * {"bush_01": 1.4, "reeds": 1.5, "bed": 1.3}.get(kind, 1.22)
        if all(abs(s - van_at) > 1.6 for van_at in vans): put(s, Thing(kind, *place_beside_street(line, s, right), PAVED - 0.01, detail=1))
        s += look.random.uniform(1.4, 2.4) * (1.5 if long else 1)
    for s, right, piece in sights: put(s, Thing(piece, *place_beside_street(line, s, right), 0.0))
    for s in vans:
        for thing in create_sales_van(line, s, side * 1.56, look): put(s, thing)
    if not (of.get("wall") and side == get_inner_side(line)): create_grass_banks(put, line, side, start, end, look, [s for s, _, _ in sights] + vans)


def create_grass_banks(put, line, side, start, end, look, clearings):
    """Grass banks beside the road, with gaps that allow a view."""
    edge = line.offset(side * (FRONT + 0.12))
    for i, (s, x, z, turn, stretch) in enumerate(fill_row_with_equal_pieces(edge, side, start + 1, end - 1, 8.0)):
        at = s * line.length / edge.length
        if i % 5 == 4 or any(abs(at - clearing) < 3.4 for clearing in clearings): continue
        bank = Thing(look.pick("bank", ["bank_01", "bank_02"], 1), x, z, turn, SURFACE, (stretch * 1.08, 1, 1),
            paint={"flower": look.pick("flower", looks.FLOWERS, 1)})
        rim = [bank.point(u * METRE, v * METRE) for u in (-4.3, 0, 4.3) for v in (0, -3.5, -7)]
        if all(LINES[n].distance(*p) > ROAD + 0.1 for n in STREETS for p in rim): put(at, bank)


def create_things_over_road(put, line, pieces):
    """Gates, bridges and trees over the road, a different one every 15 units."""
    count = round(line.length / 15)
    for i in range(1, count):
        s = i * line.length / count
        put(s, Thing(pieces[i % len(pieces)], *place_across_street(line, s), 0.0 if pieces[i % len(pieces)] != "pergola" else 0.065))


def create_trees(put, line, side, start, end, look, of, clearings):
    kind, out, apart = of["trees"]
    kinds = {"avenue": ["avenue_01", "avenue_02"], "tree": ["tree_03", "tree_04"]}.get(kind, [kind])
    s = start + 0.4 + (apart / 2 if side < 0 else 0)
    while s < end:
        x, z, dx, dz = line.beside(s, side * (out + look.random.uniform(-0.08, 0.15)))
        if all(abs(s - clearing) > 1.7 for clearing in clearings):
            turn, size = look.random.uniform(0, 360), look.random.uniform(0.92, 1.12)
            put(s, Thing(look.pick("tree", kinds, 1), x, z, turn, 0.0, size, paint={"crown": look.pick("crown", of["crowns"], 1)}))
        s += apart * look.random.uniform(0.85, 1.15)


def get_inner_side(line):
    """Returns the side of a long bend on which the town lies."""
    return min((-1, 1), key=lambda side: math.dist(line.beside(line.length / 2, side)[:2], (0, 0)))


def create_town_wall(put, line, side, start):
    """The old town wall, with a few towers."""
    front = line.offset(side * 1.7)
    for i, (s, x, z, turn, stretch) in enumerate(fill_row_with_equal_pieces(front, side, start, front.length - 2.4, 8.0)):
        s *= line.length / front.length
        put(s, Thing("town_wall", x, z, turn, 0.0, (stretch, 1, 1)))
        if i % 11 == 5: put(s, Thing("wall_tower", x, z, turn, 0.0))


def create_bridge(put, line, street, limits):
    """A bridge: parapets between the houses at its ends, and arches over the water. `limits` are the ends of the left and the right side."""
    wooden = street == 22
    plain = "bridge_rail" if wooden else PARAPETS.get(street, "parapet_01")
    for side, (start, end) in zip((-1, 1), limits):
        row = fill_row_with_equal_pieces(line.offset(side * 1.34), side, max(2.6, start), min(end, line.length - 2.6), bridges.LENGTH)
        for i, (s, x, z, turn, stretch) in enumerate(row):
            piece = "parapet_02" if i % 2 and not wooden else plain
            put(s, Thing(piece, x, z, turn, SURFACE, (stretch, 1, 1)))
            if street in (16, 24) and i % 4 == 1:
                flag = "flagpole_02" if street == 16 and i % 8 == 5 else "flagpole_01"
                put(s, Thing(flag, *line.beside(s + 0.9, side * 1.34)[:2], 60 * side, SURFACE))
    if street in (16, 20): put(line.length / 2, Thing("bridge_gate", *place_across_street(line, line.length / 2), SURFACE))
    wet = line.length - 2 * ground.SHORE
    count = round(wet / (30 * METRE))
    for i in range(count):
        s = ground.SHORE + (i + 0.5) * wet / count
        x, z, turn = place_across_street(line, s)
        put(s, Thing("bridge_piles" if wooden else "bridge_arches", x, z, turn - 90, SURFACE - 0.005, (wet / count / (30 * METRE), 1, 1)))
