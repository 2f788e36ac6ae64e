"""What is always shown behind the streets: plain copies of the houses a little further in, trees between the quarters, boats."""
import random
import ground, layout, looks
from layout import Thing
from streets import *

TILE = 40                       # the background is cut into squares, so that the window draws only what is near


def wet(x, z): return Line(RIVER["line"]).distance(x, z) < RIVER["width"] / 2 + 1.2 or any(math.dist((x, z), lake[:2]) < lake[2] + 1 for lake in ground.LAKES.values())


def houses(places):
    """Their walls stand behind the real fronts, so nobody sees them while the street is shown."""
    for things in places.values():
        for thing in things:
            piece = thing.piece.split("/")[-1]
            if piece not in layout.houses.KIT: continue
            length, _, look = layout.houses.KIT[piece]
            x, z = thing.point(0, -0.45)
            yield Thing("Town/far_house", x, z, thing.turn, 0.0, (thing.scale[0] * length / 7 * 0.98, look["floors"] / 3 * 0.93, 1), paint={k: thing.paint[k] for k in ("wall", "roof")})


def trees(places):
    """Trees wherever there is room between the streets, thick in the parks."""
    chance = random.Random("background")
    sights = [thing for things in places.values() for thing in things if thing.piece[5:] in ("sheep", "barn", "big_top", "pond", "windmill", "bandstand", "kiosk", "fountain")]
    lines = [(n, LINES[n], [min(p[i] for p in LINES[n].points) - 30 for i in (0, 1)], [max(p[i] for p in LINES[n].points) + 30 for i in (0, 1)]) for n in STREETS]
    for i in range(-215, 96, 3):
        for k in range(-135, 232, 3):
            x, z = i + chance.uniform(0, 2.6), k + chance.uniform(0, 2.6)
            near = [(line.distance(x, z), n) for n, line, low, high in lines if low[0] < x < high[0] and low[1] < z < high[1]]
            if not near or min(near)[0] > 26 or wet(x, z) or any(math.dist((x, z), (sight.x, sight.z)) < 3.2 for sight in sights): continue
            if any(d < (5.2 if layout.built_up(n) else 3.4 if not is_alley(n) else 3.2) for d, n in near): continue
            if layout.SQUARE[0] - 3 < x < 2 and -72 < z < layout.SQUARE[1] + 4: continue
            park = PATHS[min(near)[1]]["location"] in (1, 3)
            if chance.random() > (0.75 if park else 0.3): continue
            bush = park and chance.random() < 0.45
            yield Thing("Town/far_bush" if bush else "Town/far_tree", x, z, chance.uniform(0, 360), 0.0, chance.uniform(0.8, 1.5) if park else chance.uniform(0.75, 1.25), paint={"crown": chance.choice(looks.GREENS)})


def afloat():
    """Boats at the quays, reeds and water lilies around the footbridge."""
    chance = random.Random("boats")
    line = Line(RIVER["line"])
    s = 6.0
    while s < line.length - 4:
        side = chance.choice((-1, 1))
        x, z, dx, dz = line.beside(s, side * 2.9)
        bridge = min((LINES[n].distance(x, z), n) for n in (16, 20, 22, 24))
        if bridge[1] == 22 and bridge[0] < 26:
            if bridge[0] > 2.4:
                yield Thing("Town/lilies", x, z, chance.uniform(0, 360), RIVER["y"])
                yield Thing("Town/reeds", *line.beside(s, side * 3.7)[:2], chance.uniform(0, 360), RIVER["y"], 1.4)
        elif bridge[0] > 3.4: yield Thing("Town/" + chance.choice(["boat_01", "boat_02"]), x, z, layout.facing(dx, dz) + 90, RIVER["y"], 1.2, paint={"hull": chance.choice(["3F7FB5", "C4505A", "FBF4E6", "3F9A6B"])})
        s += chance.uniform(3.5, 7.0)


def quays():
    """Houses along the river, their fronts to the water, wherever no street is near."""
    chance = random.Random("quays")
    line = Line(RIVER["line"])
    for side in (-1, 1):
        front = line.offset(side * 10.5)
        s = 8.0
        while s < front.length - 8:
            wide = chance.uniform(1.6, 2.2)
            x, z, dx, dz = front.at(s)
            if all(LINES[n].distance(x, z) > (6.8 if layout.built_up(n) else 5.0) for n in STREETS) and ground.to_water(x, z) > 4 and s % 24 < 15:
                yield Thing("Town/" + chance.choice(["house_07", "house_04", "house_03", "house_02", "house_09"]), x, z, layout.facing(side * -dz, side * dx), 0.0, (wide / 1.75, chance.uniform(0.9, 1.05), 1),
                            paint={"wall": chance.choice(looks.MIXED), "roof": chance.choice(looks.ROOFS + looks.SLATE), "shutter": chance.choice(looks.SHUTTERS)})
            s += wide


def tiles(places):
    """Houses and trees, sorted into squares."""
    found, standing = {}, list(quays())
    for thing in [*houses(places), *standing, *(t for t in trees(places) if all(math.dist((t.x, t.z), (q.x, q.z)) > 3 for q in standing))]: found.setdefault((int(thing.x // TILE), int(thing.z // TILE)), []).append(thing)
    return dict(sorted(found.items()))
