"""The background, which is always visible behind the streets: simple copies of the houses, trees between the quarters, and boats."""
import ground, looks
from city import SQUARE
from houses import KIT, floors
from things import *

SIGHTS = ("sheep", "barn", "big_top", "pond", "windmill", "bandstand", "kiosk", "fountain")      # no trees in front of these
QUAY_HOUSES = ["house_07", "house_04", "house_03", "house_02", "house_09"]
HULLS = ["3F7FB5", "C4505A", "FBF4E6", "3F9A6B"]


def create_far_houses(places):
    """Simple houses. They are a little behind the real fronts, which hide them while the street is shown."""
    for things in places.values():
        for thing in things:
            if thing.piece not in KIT: continue
            x, z = thing.point(0, -0.45)
            size = (thing.size[0] * KIT[thing.piece][0] / 7 * 0.98, floors(thing.piece) / 3 * 0.93, 1)
            yield Thing("far_house", x, z, thing.turn, 0.0, size, paint={part: thing.paint[part] for part in ("wall", "roof")})


def create_far_trees(places, standing):
    """Trees and bushes in all free places, more of them in the parks."""
    chance = random.Random("background")
    kept_free = [thing for things in places.values() for thing in things if thing.piece in SIGHTS] + standing
    boxes = {n: [(min(p[i] for p in LINES[n].points) - 30, max(p[i] for p in LINES[n].points) + 30) for i in (0, 1)] for n in STREETS}
    for i in range(-215, 96, 3):
        for k in range(-135, 232, 3):
            x, z = i + chance.uniform(0, 2.6), k + chance.uniform(0, 2.6)
            near = [(LINES[n].distance(x, z), n) for n, ((west, east), (south, north)) in boxes.items() if west < x < east and south < z < north]
            if not near or min(near)[0] > 26 or ground.get_distance_to_water(x, z) < 1.2: continue
            if any(distance < (5.2 if is_built_up(n) else 3.3) for distance, n in near): continue
            if SQUARE[0] - 3 < x < 2 and -72 < z < SQUARE[1] + 4: continue
            if any(thing.far_from(x, z) < 3.2 for thing in kept_free): continue

            green = PATHS[min(near)[1]]["location"] in (1, 3)
            if chance.random() > (0.75 if green else 0.3): continue
            piece = "far_bush" if green and chance.random() < 0.45 else "far_tree"
            size = chance.uniform(0.8, 1.5 if green else 1.2)
            tree = Thing(piece, x, z, chance.uniform(0, 360), 0.0, size, 0 if green else 2, paint={"crown": chance.choice(looks.GREENS)})
            # From close by, the player would see how simple a bush of the background is.
            if piece == "far_tree" or min(near)[0] > 6: yield tree


def create_things_on_water():
    """Boats at the quays, reeds and water lilies around the footbridge."""
    chance = random.Random("boats")
    line = Line(RIVER["line"])
    s = 6.0
    while s < line.length - 4:
        side = chance.choice((-1, 1))
        x, z, dx, dz = line.beside(s, side * 2.9)
        away, bridge = min((LINES[n].distance(x, z), n) for n in STREETS if is_bridge(n))
        if bridge == 22 and away < 26:
            if away > 2.4:
                yield Thing("lilies", x, z, chance.uniform(0, 360), RIVER["y"])
                yield Thing("reeds", *line.beside(s, side * 3.7)[:2], chance.uniform(0, 360), RIVER["y"], 1.4)
        elif away > 3.4:
            yield Thing(chance.choice(["boat_01", "boat_02"]), x, z, get_facing_angle(dx, dz) + 90, RIVER["y"], 1.2, paint={"hull": chance.choice(HULLS)})
        s += chance.uniform(3.5, 7.0)
    for street in ground.BASINS:
        line = LINES[street]
        s = ground.SHORE + 4
        while s < line.length - ground.SHORE - 4:
            for side in (-1, 1):
                x, z, dx, dz = line.beside(s + chance.uniform(0, 2), side * chance.choice((4.2, 7.5, 11.0, 14.5)))
                if street == 22:
                    yield Thing("lilies", x, z, chance.uniform(0, 360), RIVER["y"])
                    yield Thing("reeds", *line.beside(s, side * chance.uniform(2.4, 4.0))[:2], chance.uniform(0, 360), RIVER["y"], 1.4)
                else:
                    kind = chance.choice(["boat_01", "boat_02", "boat_02"])
                    yield Thing(kind, x, z, get_facing_angle(dx, dz) + chance.choice((0, 30, 90, 200)), RIVER["y"], 1.4, paint={"hull": chance.choice(HULLS)})
            s += 5.5


def create_quay_things():
    """Houses along the river with their fronts to the water, where no street is near."""
    chance = random.Random("quays")
    line = Line(RIVER["line"])
    for side in (-1, 1):
        front = line.offset(side * 10.5)
        s = 8.0
        while s < front.length - 8:
            wide = chance.uniform(1.6, 2.2)
            x, z, dx, dz = front.at(s)
            free = all(LINES[n].distance(x, z) > (6.8 if is_built_up(n) else 5.0) for n in STREETS) and ground.get_distance_to_water(x, z) > 4
            if free and s % 24 < 15:                # and a gap now and then
                colours = {"wall": looks.MIXED, "roof": looks.ROOFS + looks.SLATE, "shutter": looks.SHUTTERS}
                paint = {part: chance.choice(choice) for part, choice in colours.items()}
                size = (wide / 1.75, chance.uniform(0.9, 1.05), 1)
                yield Thing(chance.choice(QUAY_HOUSES), x, z, get_facing_angle(side * -dz, side * dx), 0.0, size, paint=paint)
            s += wide


def create_harbour_things():
    """Houses around the harbours, their fronts to the water."""
    chance = random.Random("harbours")
    for shape in ground.QUAYS:
        middle = [sum(p[i] for p in shape) / len(shape) for i in (0, 1)]
        front = Line([ground.get_point_beyond(p, middle, 2.4) for p in [*shape, shape[0]]])
        s = 0.0
        while s < front.length - 1.6:
            x, z, dx, dz = front.at(s)
            wide = chance.uniform(1.6, 2.2)
            free = all(LINES[n].distance(x, z) > (6.4 if is_built_up(n) else 5.4) for n in STREETS) and ground.get_distance_to_water(x, z) > 1.5
            if free and s % 21 < 16:
                paint = {"wall": chance.choice(looks.MIXED), "roof": chance.choice(looks.ROOFS + looks.SLATE), "shutter": chance.choice(looks.SHUTTERS)}
                turn = get_facing_angle(middle[0] - x, middle[1] - z)
                turn = get_facing_angle(-dz, dx) if math.cos(math.radians(turn - get_facing_angle(-dz, dx))) > 0 else get_facing_angle(dz, -dx)
                yield Thing(chance.choice(QUAY_HOUSES), x, z, turn, 0.0, (wide / 1.75, chance.uniform(0.9, 1.05), 1), paint=paint)
            s += wide


def create_background(places):
    """Houses and trees, sorted into squares."""
    standing = [*create_quay_things(), *create_harbour_things()]
    trees = list(create_far_trees(places, standing))
    # Moves every second house forward. Neighbouring houses overlap, and their fronts would flicker if they were in the same plane.
    for house in standing[::2]: house.x, house.z = house.point(0, 0.06)
    return group_by_square([*create_far_houses(places), *standing, *trees])
