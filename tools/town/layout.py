"""The layout of the town: creates the list of things for each street and each junction."""
import city, country, houses, lanes, looks, sunlight
from city import CORNER, HOME, LENGTHS, SQUARE, get_street_style
from things import *

SIDES = ["side_wall_01", "side_wall_02"]
MOUND = 2.0                     # distance from the middle of a vault to the edge of the hill over it
PLANTS = ("avenue", "bed", "bush", "fence", "hedge", "mushrooms", "pine", "reeds", "tree", "willow")       # and the fences between plants
NEIGHBOURS = 5.4                # length of the houses beside a landmark at the end of a street, if the adjacent street has none
BEHIND = 0.006                  # the offset between the end of an alley's wall and the front of the next one, so that the faces don't overlap


# ---------------------------------------------------------------- where streets meet

def find_street_towards(joint, arm, dx, dz):
    """Returns the street that leaves a junction in a given direction, or None."""
    for other, street in JOINTS[joint]["arms"].items():
        if other != arm and ARMS[other][0] * dx + ARMS[other][1] * dz > 0.9: return street


def get_corner_kind(a, b):
    """Returns the kind of corner between two streets."""
    if is_alley(a) and is_alley(b): return "wall"
    if is_vault(a) or is_vault(b): return "mound"
    return "house" if is_built_up(a) or is_built_up(b) else "green"


def get_row_distance(joint, arm, dx, dz, ahead):
    """Returns the distance from the middle of a junction at which the row on one side of a street begins."""
    street, other = JOINTS[joint]["arms"][arm], find_street_towards(joint, arm, dx, dz)
    if other is None:
        if find_street_towards(joint, arm, *ahead) is None: return -get_wall_distance(street)
        if joint not in looks.CLOSED: return 0
        return LENGTHS[looks.CLOSED[joint]] * METRE / 2 + (0 if is_built_up(street) else NEIGHBOURS)
    return {"wall": ALLEY_WALL + BEHIND, "mound": MOUND, "house": get_wall_distance(other) + CORNER, "green": FRONT + 0.8}[get_corner_kind(street, other)]


def get_vault_distance(joint):
    """Returns the distance from the middle of a junction at which a vault begins."""
    return FRONT + 0.05 if any(not is_alley(n) for n in JOINTS[joint]["arms"].values()) else ALLEY_WALL


# ---------------------------------------------------------------- streets

def get_row_limits(street, side):
    """Returns where the row on one side of a street begins and ends, measured along the line of the houses."""
    line, path = LINES[street], PATHS[street]
    left = []
    for end, s, way in (("from", 0.0, 1), ("to", line.length, -1)):
        x, z, dx, dz = line.at(s)
        left.append(get_row_distance(*path[end], side * dz, -side * dx, (-dx * way, -dz * way)))
    if street == 25 and side < 0: left[0] = SQUARE[1] - get_junction_centre(HOME)[1] + CORNER         # the open corner of the home square
    if street == 26 and side > 0: left[0] = get_junction_centre(HOME)[0] - SQUARE[0]
    return left[0], line.offset(side * get_wall_distance(street)).length - left[1]


def create_street_things(street):
    """Creates everything beside a street, and assigns it to the street or to the junctions at its ends."""
    line, path, look, of = LINES[street], PATHS[street], RandomStyle(street), get_street_style(street)
    things = {"from": [], "street": [], "to": []}
    def put(s, thing): things["from" if s < ARM else "to" if s > line.length - ARM else "street"].append(thing)

    if is_vault(street):
        lanes.create_vault(put, line, get_vault_distance(path["from"][0]), line.length - get_vault_distance(path["to"][0]), *looks.VAULTS[street])
        return things
    for side in (-1, 1):
        start, end = get_row_limits(street, side)
        if is_alley(street): lanes.create_alley_walls(put, line, side, start, end, look, looks.ALLEYS[street][0])
        elif is_built_up(street): city.create_street_side(put, line, side, start, end, look, of)
        elif is_park(street): country.create_park_side(put, line, side, start, end, look, looks.PARKS[street])
    if is_alley(street):
        lanes.create_things_over_alley(put, line, look, looks.ALLEYS[street][1])
        return things

    if not is_bridge(street): city.create_lamps(put, line, street)
    if is_built_up(street):
        city.create_kerb_things(put, line, look, of)
        city.create_things_over_street(put, line, of)
    if is_bridge(street): country.create_bridge(put, line, street, [get_row_limits(street, side) for side in (-1, 1)])
    if street in looks.OVER: country.create_things_over_road(put, line, looks.OVER[street])
    if street in looks.PORTALS:
        piece, y = looks.PORTALS[street]
        for s in (8.2, line.length - 8.2): put(s, Thing(piece, *place_across_street(line, s), y))
    return things


# ---------------------------------------------------------------- junctions

def create_junction_things(joint):
    """Creates the things in the corners of a junction and on its closed sides."""
    arms, look = JOINTS[joint]["arms"], RandomStyle(joint)
    of = next((get_street_style(n) for n in arms.values() if is_built_up(n)), {"walls": looks.MIXED})
    for i, arm in enumerate("NESW"):
        other = CLOCKWISE[arm]
        if arm not in arms: yield from create_closed_side(joint, arm, look, of)
        elif other in arms: yield from create_corner(joint, arm, other, i * 90 - 90, look, of)


def create_corner(joint, arm, other, turn, look, of):
    """Creates the corner between two streets, clockwise from the first one."""
    cx, cz = get_junction_centre(joint)
    (ax, az), (bx, bz) = ARMS[arm], ARMS[other]
    a, b = JOINTS[joint]["arms"][arm], JOINTS[joint]["arms"][other]
    x, z = cx + ax * get_wall_distance(b) + bx * get_wall_distance(a), cz + az * get_wall_distance(b) + bz * get_wall_distance(a)
    kind = get_corner_kind(a, b)
    if kind == "house":
        paint = look.house(of)
        house = "corner_03" if joint == HOME else look.pick("corner", ["corner_01", "corner_02", "corner_03"])
        if (joint, arm) == (HOME, "W"):         # visible on the home screen, behind the square
            z = SQUARE[1]
            paint.update(wall="F7E3B4", roof="C25D42", shutter="3F7F78", door="3F7F78")
        yield Thing(house, x, z, turn, paint=paint)
        for street, (ux, uz), (vx, vz) in ((a, (ax, az), (bx, bz)), (b, (bx, bz), (ax, az))):       # if no house follows
            if is_built_up(street): continue
            side = CORNER + 0.012
            high = "side_wall_03" if house != "corner_02" else look.pick("side", SIDES, 1)
            yield Thing(high, x + ux * side + vx * CORNER / 2, z + uz * side + vz * CORNER / 2, get_facing_angle(ux, uz),
                paint={"shutter": paint["shutter"]})
    if kind in ("green", "mound"):
        dx, dz = ax + bx, az + bz
        yield Thing("tree_03", x + dx * 1.2, z + dz * 1.2, turn, 0.0, paint={"crown": look.pick("crown", looks.GREENS)})
        yield Thing("bush_02", x + dx * 0.35, z + dz * 0.35, turn, PAVED - 0.02)


def create_closed_side(joint, arm, look, of):
    """Creates the closed side of a junction. Runners must recognize it from afar."""
    (cx, cz), (dx, dz) = get_junction_centre(joint), ARMS[arm]
    arms, turn = JOINTS[joint]["arms"], get_facing_angle(-dx, -dz)
    def at(out, aside=0.0): return cx + dx * out + dz * aside, cz + dz * out - dx * aside

    ahead = CLOCKWISE[CLOCKWISE[arm]]
    if all(is_alley(n) for n in arms.values()):
        if all(is_vault(n) for n in arms.values()):
            yield Thing("vault_court", *at(ALLEY_WALL), turn, SURFACE, paint={"vault": looks.VAULTS[next(iter(arms.values()))][1]})
        if ahead in arms:                       # a street leads towards it
            left, right = CLOCKWISE[ahead] in arms, CLOCKWISE[arm] in arms
            yield Thing("sign_both" if left and right else "sign_left" if left else "sign_right", *at(ALLEY_WALL), turn, SURFACE)
    elif joint == "Joint_13_14_22":
        yield Thing("fountain", *at(1.75), y=0.0)
        yield Thing("bandstand", *at(4.4), y=0.0)
        for aside in (-1.6, 1.6): yield Thing("hedge", *at(1.35, aside), turn, PAVED - 0.01)
    elif joint in looks.CLOSED:
        yield Thing(looks.CLOSED[joint], *at(1.3), turn, paint=look.house(of))
        right = CLOCKWISE[arm]
        for side, street in ((1, arms[right]), (-1, arms[CLOCKWISE[CLOCKWISE[right]]])):
            if is_built_up(street): continue
            aside = LENGTHS[looks.CLOSED[joint]] * METRE / 2           # it gets neighbouring houses if the adjacent streets have none
            kinds = [look.pick("house", list(houses.KIT)) for _ in range(3)]
            stretch = NEIGHBOURS / METRE / sum(houses.LENGTHS[kind] for kind in kinds)
            for kind in kinds:
                half = houses.LENGTHS[kind] * stretch * METRE / 2
                yield Thing(kind, *at(FRONT + 0.1, side * (aside + half)), turn, scale=(stretch, 1, 1), paint=look.house(of))
                aside += 2 * half
            yield Thing("side_wall_03", *at(FRONT + 0.1 + 1.12, side * (aside + 0.012)), get_facing_angle(side * dz, side * -dx))


# ---------------------------------------------------------------- corrections

def blocks_road(thing):
    """Whether a thing extends into a carriageway, in a bend or at a crossing. It is then left out."""
    if thing.piece not in FOOTPRINTS: return False
    a, b = (half * METRE * size for half, size in zip(FOOTPRINTS[thing.piece], (thing.size[0], thing.size[2])))
    edge = 0.7 if thing.piece in sunlight.CROWNS else 1             # crowns are round
    rim = [(0, 1), (1, 0), (0, -1), (-1, 0), (edge, edge), (edge, -edge), (-edge, edge), (-edge, -edge)]
    near = [LINES[n] for n in STREETS if not is_alley(n) and LINES[n].distance(thing.x, thing.z) < 2.5]
    return any(line.distance(*thing.point(u * a, v * b)) < 0.84 for line in near for u, v in rim)


def stands_in_pillar(thing, others):
    """Whether a thing would overlap a pillar or steps, so that it has to be left out. Plants may overlap them."""
    if thing.piece not in FOOTPRINTS or thing.piece.startswith(PLANTS): return False
    shape = thing.rectangle(0, 0, *FOOTPRINTS[thing.piece])
    near = [other for other in others if other is not thing and other.far_from(thing.x, thing.z) < 3]
    return any(cut_out([shape], pillar)[1] for other in near for pillar in other.pillars())


def find_things_under_awnings(things):
    """Returns the trees and the parasols that would intersect the awning of a shop or the scaffold of a new house."""
    shops = [thing for thing in things if thing.piece.startswith("shop") or thing.piece == "new_house"]
    return [thing for thing in things if (thing.scale == 0.6 or thing.piece == "table") and any(shop.far_from(thing.x, thing.z) < 1.25 for shop in shops)]


def shorten_trees_below_projections(things):
    """Replaces trees on the pavement by lower ones if their crowns could intersect the oriel or the balcony of a house."""
    projecting = [thing for thing in things if thing.piece in houses.KIT and houses.has_low_projection(thing.piece)]
    for thing in things:
        if thing.piece == "tree_04" and thing.scale == 0.6 and any(house.far_from(thing.x, thing.z) < 1 for house in projecting): thing.piece = "tree_02"


def change_repeated_colours(things):
    """If a house of a street and its neighbour at the corner have the same colour, the first one gets another colour. Alleys are not changed."""
    painted = [thing for thing in things if "wall" in thing.paint and not thing.piece.startswith("alley")]
    for i, one in enumerate(painted):
        taken = {other.paint["wall"] for other in painted if other is not one and other.far_from(one.x, one.z) < 2.7}
        if one.paint["wall"] in taken:
            one.paint["wall"] = next(colour for colour in looks.MIXED[i % 5:] + looks.MIXED if colour not in taken)


def align_side_walls(things):
    """Moves the side windows of houses onto their walls, which is also necessary in bends, and adapts them to the height of the roof."""
    ends = [(house, way, house.point(way * (houses.LENGTHS[house.piece] * METRE * house.size[0] / 2 + 0.012), -1.12))
            for house in things if house.piece in houses.KIT for way in (-1, 1)]
    for thing in things:
        if not thing.piece.startswith("side_wall"): continue
        near = [end for end in ends if thing.far_from(*end[2]) < 0.9]
        if not near: continue
        house, way, (thing.x, thing.z) = min(near, key=lambda end: thing.far_from(*end[2]))
        thing.turn, thing.scale = (house.turn + way * 90) % 360, (1, house.size[1], 1)
        if houses.floors(house.piece) > 2: thing.piece = "side_wall_03"
        elif houses.has_side_gable(house.piece): thing.piece = "side_wall_04"


def clear_walls_behind_signs(things):
    """Replaces the walls of alleys behind signs by walls without lamps."""
    signs = [thing for thing in things if thing.piece.startswith("sign_")]
    for thing in things:
        if thing.piece.startswith("alley_0") and any(sign.far_from(thing.x, thing.z) < 1.75 for sign in signs): thing.piece = "alley_07"


def create_town():
    """Returns all things, by the scene object to which they belong."""
    places = {f"Street_{n:02d}": [] for n in STREETS} | {name: list(create_junction_things(name)) for name in JOINTS}
    places[HOME] += city.create_square()
    for street in STREETS:
        things = create_street_things(street)
        places[f"Street_{street:02d}"] += things["street"]
        for end in ("from", "to"): places[PATHS[street][end][0]] += things[end]
    for street in STREETS:
        if is_alley(street): continue
        together = places[f"Street_{street:02d}"] + places[PATHS[street]["from"][0]] + places[PATHS[street]["to"][0]]
        change_repeated_colours(together)
        align_side_walls(together)
        shorten_trees_below_projections(together)
        for thing in find_things_under_awnings(together):
            if thing.piece == "table": thing.piece = "table_plain"
            else:
                for things in places.values():
                    if thing in things: things.remove(thing)
    for name in JOINTS: clear_walls_behind_signs(places[name])
    with_pillars = [thing for things in places.values() for thing in things if thing.piece in PILLARS]
    return {name: [thing for thing in things if not blocks_road(thing) and not stands_in_pillar(thing, with_pillars)] for name, things in places.items()}
