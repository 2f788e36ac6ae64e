"""Streets with houses: the rows of houses, the gardens between them, and the things at the kerb."""
import houses, landmarks, looks
from things import *

CORNER = houses.CORNER * METRE
LENGTHS = {**houses.LENGTHS, **landmarks.LENGTHS}
# Simple houses for long streets, which would have too many triangles otherwise.
PLAIN = ["house_03", "house_04", "house_07", "house_09", "house_02", "shop_02", "shop_05", "hall_01", "hall_02", "hall_03"]

SQUARE = (-17.3, -67.0)         # the small square beside the home crossing: x of its west end, z of its north side
HOME = "Joint_25_26_27"


def get_street_style(street): return looks.STREETS.get(street, {"walls": looks.MIXED})


def create_house_row(put, front, side, start, end, look, of):
    """A row of houses. Every third one is a shop, and at the market two out of three."""
    kinds, total, room = [], 0, end - start
    choice = PLAIN if "gardens" in of or of.get("plain") else list(houses.LENGTHS)
    while total < room - 0.8:
        if of.get("market"): shop = len(kinds) % 3 != 0
        else: shop = len(kinds) % 3 == 1 and ("gardens" not in of or look.random.random() < 0.5)
        sort = "house" if not shop else "hall" if of.get("market") else "shop"
        kinds.append(look.pick("house", [kind for kind in choice if kind.startswith(sort)]))
        total += houses.LENGTHS[kinds[-1]] * METRE
    if not kinds: return
    places = fill_row(front, side, start, end, [houses.LENGTHS[kind] for kind in kinds])
    for kind, (s, x, z, turn, stretch) in zip(kinds, places):
        high = look.random.uniform(0.95, 1.08)
        put(s, Thing(kind, x, z, turn, scale=(stretch, high, 1), paint=look.house(of)))


def create_garden(put, front, side, start, end, look, of):
    """A garden: trees behind a hedge, as a gap between the houses of long streets. Some have a sales van."""
    straight = math.dist(front.at(start)[2:], front.at(end)[2:]) < 0.01
    van_at = (start + end) / 2 if straight and look.random.random() < 0.5 else None
    free = lambda s, room: van_at is None or abs(s - van_at) > room
    count = max(1, round((end - start) / (1.2 if van_at else 5 if straight else 1.9)))
    for s, x, z, turn, stretch in fill_row(front, side, start, end, [4.0] * count):
        if free(s, 1.3): put(s, Thing("hedge", x, z, turn, scale=(stretch, 1, 0.6)))
    if van_at:
        for thing in create_sales_van(front, van_at, side * 0.42, look): put(van_at, thing)

    for s, way in ((start, 1), (end, -1)):                  # the neighbouring houses need side walls
        x, z, dx, dz = front.beside(s + 0.012 * way, side * 1.12)
        windows = look.pick("side", ["side_wall_01", "side_wall_02"], 1)
        put(s, Thing(windows, x, z, get_facing_angle(dx * way, dz * way), paint={"shutter": look.pick("shutter", looks.SHUTTERS)}))

    s = start + 0.8
    while s < end - 0.4:
        x, z, dx, dz = front.beside(s, side * 0.9)
        tree = look.pick("tree", ["tree_02", "tree_04", "bush_01", "cypress"], 1)
        turn = look.random.uniform(0, 360)
        if free(s, 1.1): put(s, Thing(tree, x, z, turn, 0.0, paint={"crown": look.pick("crown", of.get("trees") or looks.GREENS, 1)}))
        s += look.random.uniform(1.7, 2.9) * (1 if end - start < 14 else 2)


def create_street_side(put, line, side, start, end, look, of):
    """One side of a street: houses, landmarks between them, and gardens if the street is long."""
    front = line.offset(side * FRONT)
    # After a bend the line of the houses is longer or shorter than the street.
    landmark = sorted((front.nearest(*line.beside(s, side * FRONT)[:2]), piece, LENGTHS[piece] * METRE)
            for s, on, piece in of.get("features", []) if on == side)
    at = start
    for s, piece, wide in [*landmark, (end, None, 0)]:
        stop = s - wide / 2
        if "gardens" in of:
            rows, green = of["gardens"]
            while stop - at > rows * 1.7:
                after = min(at + rows + green, stop)
                create_house_row(put, front, side, at, at + rows, look, of)
                create_garden(put, front, side, at + rows, after, look, of)
                at = after
        create_house_row(put, front, side, at, stop, look, of)
        if piece: put(s, Thing(piece, *place_beside_street(front, s, side * 1e-6), paint=look.house(of)))
        at = s + wide / 2


def create_things_over_street(put, line, of):
    """Things that span the street."""
    for s, side, piece in of.get("features", []):
        if side: continue
        high = {"bunting": 2.35, "lanterns": 2.45}.get(piece, PAVED - 0.01)
        paint = {"gate_tower": {"wall": "FBEBCB"}, "street_house": {"wall": of["walls"][2]}}.get(piece, {})
        x, z, turn = place_across_street(line, s)
        put(s, Thing(piece, x, z, turn + 180, high, paint=paint))


# ---------------------------------------------------------------- the kerb

def create_lamps(put, line, street):
    """Street lamps, alternately left and right, in all streets except alleys."""
    apart = 2.9 if line.length < 80 else 4.4
    kind = "lamp_flowers" if street in looks.FLOWERY else "lamp"
    s, side = ARM - 4.4, -1
    while s < line.length - 3:
        x, z, dx, dz = line.beside(s, side * 0.96)
        if not is_on_square(x, z): put(s, Thing(kind, x, z, get_facing_angle(dx, dz) + 90, detail=1))
        s += apart
        side = -side


def create_kerb_things(put, line, look, of):
    """Small things on the pavement, at least 0.85 from the middle of the street, so that the carriageway stays free."""
    arches = [s for s, _, piece in of.get("features", []) if piece in ("gate_tower", "street_house")]
    market = of.get("market")
    sparse = 1 if line.length < 60 else 1.4
    for side in (-1, 1):
        s = ARM - 3.4 + look.random.uniform(0, 0.8)
        while s < line.length - ARM + 3.4:
            kind = look.pick("thing", looks.MARKET if market else looks.CITY, 1)
            if of.get("trees") and look.random.random() < 0.45: kind = "tree"
            if any(abs(arch - s) < 1.6 for arch in arches):
                s += 0.6
                continue
            x, z, turn = place_beside_street(line, s, side * (0.97 if kind == "letter_box" else 1.2))
            if not is_on_square(x, z): put(s, create_street_tree(x, z, look, of) if kind == "tree" else create_small_thing(kind, x, z, turn, look))
            s += look.random.uniform(1.3, 2.3) * sparse


def create_street_tree(x, z, look, of):
    """A tree on the pavement. `layout.create_town` removes it again if it stands in front of an awning."""
    tree = look.pick("street tree", ["tree_02", "tree_04"], 1)
    return Thing(tree, x, z, look.random.uniform(0, 360), scale=0.6, paint={"crown": look.pick("crown", of["trees"], 1)})


def create_small_thing(kind, x, z, turn, look):
    paint = {part: look.pick("small " + part, colours, 1) for part, colours in looks.SMALL.items()}
    return Thing(kind, x, z, turn, detail=1, paint=paint)


# ---------------------------------------------------------------- the home square

def is_on_square(x, z): return SQUARE[0] < x < -0.9 and -70.6 < z < SQUARE[1]


def create_square():
    """The small square beside the home crossing. Except for lamp posts nothing is higher than 0.4, because the camera flies over it at the start."""
    west, north = SQUARE
    look, found = RandomStyle("square"), []
    front = Line([(west, north), (get_junction_centre(HOME)[0] - FRONT - CORNER, north)])
    create_house_row(lambda s, thing: found.append(thing), front, -1, 0, front.length, look, {**get_street_style(26), "walls": looks.MIXED})
    yield from found
    yield Thing("side_wall_02", west + 0.012, get_junction_centre(HOME)[1] + FRONT + 1.12, 90, paint={"shutter": "4A6FA5"})

    for x in (-2.6, -5.4, -8.2, -11.0, -13.8):
        for dx, dz, turn in ((0, 0, 90), (-1.1, -0.1, 60)):
            yield Thing("table", x + dx, -67.75 + dz, turn, detail=1, paint={"awning": look.pick("chair", looks.AWNINGS)})
    for x in (-4.0, -9.6, -15.2): yield Thing("bed", x, -69.1, paint={"flower": look.pick("flower", looks.FLOWERS, 1)})
    for x, z in ((-1.25, -69.25), (-6.8, -69.0)): yield Thing("basin", x, z, scale=(1, 0.8, 1))
    for x in (-1.5, -12.4): yield Thing("tub", x, -68.0)
    for x in (-2.2, -8.4, -12.4): yield Thing("lamp", x, -70.1, detail=1)
    for x in (-5.4, -8.2): yield Thing("bench", x, -69.6, 180, detail=1)
