"""Writes the places at which the game shows people (at doors, between stalls, beside park roads, on the square) and pigeons."""
import layout
from ground import is_inside
from things import *

IDLE, TALK, PROUD, WATCH = range(4)
APART, ROOM = 2.2, 0.08         # minimum distance of two people along the street; free space on each side of a person
MIN_TALKING_DISTANCE = 0.25     # of two people who talk to each other


def is_free(x, z, things):
    """Whether a place is free."""
    for thing in things:
        if thing.far_from(x, z) < 3 and any(is_inside(x, z, pillar) for pillar in thing.pillars(ROOM / METRE)): return False
        if thing.piece not in layout.FOOTPRINTS or thing.far_from(x, z) > 1.2: continue
        a, b = (half * METRE + ROOM for half in layout.FOOTPRINTS[thing.piece])
        if thing.piece.startswith(("tree", "avenue", "pine", "willow")): a = b = 0.2           # there is room under the crown
        turn = math.radians(thing.turn)
        dx, dz = x - thing.x, z - thing.z
        if abs(dx * math.cos(turn) - dz * math.sin(turn)) < a and abs(dx * math.sin(turn) + dz * math.cos(turn)) < b: return False
    return True


def place_partner(line, s, right):
    """Returns the place of a person who talks to the one at `s`. On the inner side of a bend, the way along the street has to be longer."""
    x, z, _ = place_beside_street(line, s, right)
    ahead = 0.3
    while True:
        partner_x, partner_z, _ = place_beside_street(line, s + ahead, right)
        if math.hypot(partner_x - x, partner_z - z) > MIN_TALKING_DISTANCE: return partner_x, partner_z
        ahead += 0.01


def place_people(places):
    """(street, x, height, z, heading, mood)"""
    for street in STREETS:
        if is_alley(street): continue
        line, look = LINES[street], RandomStyle(f"people {street}")
        things = [thing for name in (f"Street_{street:02d}", *(PATHS[street][end][0] for end in ("from", "to"))) for thing in places[name]]
        s, side = 3.0, -1
        while s < line.length - 3:
            right = side * look.random.uniform(1.05, 1.2)
            x, z, turn = place_beside_street(line, s, right)
            if is_free(x, z, things) and all(LINES[n].distance(x, z) > ROAD + 0.2 for n in STREETS if not is_alley(n)):
                pair = place_partner(line, s, right)
                if look.random.random() < 0.4 and is_free(*pair, things):
                    way = get_facing_angle(pair[0] - x, pair[1] - z)
                    yield street, x, PAVED, z, way, TALK
                    yield street, pair[0], PAVED, pair[1], way + 180, PROUD
                else: yield street, x, PAVED, z, turn + look.random.uniform(-35, 35), look.random.choice([IDLE, PROUD, WATCH])
                s += look.random.uniform(0.6, 1.2) * APART
                side = -side
            s += 0.23
    for x, z, heading, mood in ((-3.3, -67.5, 100, TALK), (-2.95, -67.55, 280, PROUD), (-6.6, -67.5, 170, IDLE), (-9.5, -67.5, 190, WATCH)):
        yield 25, x, PAVED, z, heading, mood            # the square


def has_room_for_flock(x, z, things, people):
    """Whether none of the pigeons of a flock stands inside a thing or a person. Their places are calculated as in game/town/Pigeons.cs."""
    for i in range(6):
        radius = 0.13 * math.sqrt(i)
        place = x + radius * math.sin(2.4 * i), z + radius * math.cos(2.4 * i)
        if not is_free(*place, things) or any(math.dist(place, person) < 0.2 for person in people): return False
    return True


def place_pigeons(places):
    """Yields the places of flocks of pigeons, at the kerbs of town and park."""
    people = [(x, z) for _, x, _, z, _, _ in place_people(places)]
    for street in STREETS:
        if is_alley(street): continue
        line, look = LINES[street], RandomStyle(f"pigeons {street}")
        things = [thing for name in (f"Street_{street:02d}", *(PATHS[street][end][0] for end in ("from", "to"))) for thing in places[name]]
        s, side = 10.0, 1
        while s < line.length - 4:
            x, z, turn = place_beside_street(line, s, side * 0.98)
            if has_room_for_flock(x, z, things, people):
                yield street, x, PAVED, z, turn, 0
                s += look.random.uniform(14, 24)
                side = -side
            s += 0.3


def write(file, spots):
    """Writes one line per place: street, point, heading, mood."""
    with open(file, "w", encoding="utf-8") as out:
        for street, x, y, z, heading, mood in spots: out.write(f"{street} {x:.2f} {y:.3f} {z:.2f} {heading % 360:.0f} {mood}\n")
