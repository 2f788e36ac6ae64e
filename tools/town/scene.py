"""Writes the scene file of the town."""
import animals, background, looks
from static import PITS, SITES
from things import *


LONG = {f"Street_{street:02d}" for street in STREETS if LINES[street].length > 60}      # long streets, which are divided into several meshes


class SceneFile:
    """The lines of a scene file, indented by two spaces per level."""
    def __init__(self): self.lines = ["# Written by tools/town/build.py; change the scripts, not this file."]
    def put(self, depth, text): self.lines.append("  " * depth + text)

    def thing(self, depth, thing):
        parts = [f"model {thing.piece if '/' in thing.piece else 'Town/' + thing.piece}", f"at={thing.x:.4f},{thing.y:g},{thing.z:.4f}"]
        if thing.turn % 360: parts.append(f"turn=0,{thing.turn % 360:.2f},0")
        if isinstance(thing.scale, tuple): parts.append("scale=" + ",".join(f"{v:.4f}" for v in thing.scale))
        elif thing.scale: parts.append(f"scale={thing.scale:.3f}")
        parts += [f"paint.{part}={colour}" for part, colour in thing.paint.items()]
        if thing.detail: parts.append(f"detail={thing.detail}")
        self.put(depth, " ".join(parts))


def write_obstacle_places(sheet, street):
    """Writes the objects at which obstacles and passers-by can appear in an alley. Their z axis points up, and x along the street."""
    for alley in TOWN["alleys"]:
        if alley["street"] != street: continue
        place = lambda c: f"at={','.join(f'{v:g}' for v in c['position'])} turn=270,{(c['yaw'] - 90) % 360:g},0"
        for carrier in alley["obstacles"]: sheet.put(2, f"object {carrier['name']} tag=SingleLaneAIObj {place(carrier)}")
        for carrier in alley["passing"]:
            sheet.put(2, f"object {carrier['name']} tag=SingleLanePassingObj {place(carrier)} off")
            for stand, aside, clip in ((1, "0.4", "from_left"), (2, "-0.4", "from_right")):
                sheet.put(3, f"object {stand} at=0,{aside},0")
                sheet.put(4, f"clips SingleLaneObjects/Animations/Porters plays={clip}")
            sheet.put(3, "object TriggerAnim tag=SingleLanePassingObj")
            sheet.put(4, "box 0,0,0.4 12,0.8,0.8 trigger")          # so long that a fast player has a second to see whether to jump or to slide


# Turning parts, by the piece to which they belong: piece, maximum number per street, position in metres (across, up, out), angle,
# and speed.
SPINNERS = {
    "windmill": ("sails", 9, (0, 9.9, 2.95), 0, 4),
    "stall_01": ("pinwheel", 3, (-1.35, 2.4, 0.94), 0, 30),
    "shop_03": ("barber_pole", 1, (3.0, 3.75, 0.2), 270, 12)}


def write_attached_object(sheet, name, piece, thing, aside, up, out, lean=0, turn=0.0):
    """Writes a separate object on a thing. `aside`, `up` and `out` are its position in metres. Slow computers leave both out, or neither."""
    x, z = thing.point(-aside * METRE, out * METRE)             # models are mirrored
    sheet.put(2, f"object {name} at={x:.3f},{thing.y + up * METRE:.3f},{z:.3f} turn={lean},{(thing.turn - turn) % 360:.1f},0")
    sheet.put(3, f"model Town/{piece}" + (f" detail={thing.detail}" if thing.detail else ""))


def write_spinning_parts(sheet, things):
    left = {piece: count for piece, (_, count, *_) in SPINNERS.items()}
    for thing in things:
        if not left.get(thing.piece): continue
        left[thing.piece] -= 1
        piece, _, place, lean, speed = SPINNERS[thing.piece]
        write_attached_object(sheet, f"Spinning_{piece}", piece, thing, *place, lean)
        sheet.put(3, f"part SceneryRotation RotateSpeed={speed}")


def write_animal_parts(sheet, things):
    """Writes the moving parts of animals: heads, tails, whole ducks. Each plays a clip of content/Town/Animals.clips."""
    for thing in things:
        for piece, place, turn, clip in animals.MOVING.get(thing.piece, []):
            write_attached_object(sheet, f"Living_{piece}", piece, thing, *place, turn=turn)
            sheet.put(3, f"clips Town/Animals plays={clip}")


def write_petals(sheet, name, things):
    """Lets petals fall on streets with blossoming trees. They stay above the camera, because they would look too large in front of it."""
    blossoming = [thing.paint["crown"] for thing in things if thing.paint.get("crown") in looks.PINK]
    if not blossoming: return
    line = LINES[int(name[-2:])]
    count = min(12, round(line.length / 3.5))
    for i in range(count):
        x, z, _, _ = line.at((i + 0.5) * line.length / count)
        sheet.put(2, f"object Petals at={x:.3f},1.85,{z:.3f} scale=1,0.15,1")
        sheet.put(3, "particles material=Objects/Materials/Petal loop plays count=40 seconds=8 size=0.05 spread=2 speed=0.08,-0.06,0.05 "
            f"color={blossoming[i % len(blossoming)]}")


def write_gates(sheet):
    """Writes the gates that close the alleys until the first run."""
    for gate in TOWN["gates"]:
        x, _, z = gate["position"]
        sheet.put(0, f"object {gate['name']} at={x:g},{SURFACE:g},{z:g} turn=0,{gate['yaw']:g},0")
        sheet.put(1, "model Town/gate")


def write_pits_and_sites(sheet):
    sheet.put(0, "object StaticObjects")
    for pit in PITS:
        sheet.put(1, f"object {pit.name}Cap")
        sheet.put(2, f"model Town/Ground/{pit.name.lower()}")
    for site in SITES:
        kind = "".join(c for c in site.name.split("_")[0] if c.isalpha()).lower()
        itself = kind in ("brick", "brokenwall")             # for these two the object itself is the obstacle, for the others it is a child
        obstacle = "tag=Obj layer=CollsionCheck"
        place = f"at={site.x:.3f},{SURFACE:g},{site.z:.3f} turn=0,{get_facing_angle(site.dx, site.dz):.1f},0"
        wide = site.across > 0.5 and kind != "brokenwall"
        sheet.put(0, f"object {site.name} {place}" + (" " + obstacle if itself else ""))
        sheet.put(1, f"model Town/site_{kind}" + (f" scale={site.across / 0.5:g},1,1" if wide else ""))
        if not itself: sheet.put(1, f"object {site.id} {obstacle}")
        sheet.put(1 if itself else 2, f"box 0,0.375,0 {site.across:g},0.75,{site.along:g}")


def write(file, places, behind):
    sheet = SceneFile()
    sheet.put(0, "object Terrian")
    sheet.put(1, "object Ground")
    sheet.put(2, "model Town/Ground/lawn")
    sheet.put(1, "object River")
    sheet.put(2, "model Town/Ground/river")
    for thing in background.create_things_on_water(): sheet.thing(2, thing)
    sheet.put(1, "object Skyline")
    for (east, north), things in behind.items():
        sheet.put(2, f"object Far_{east}_{north}")
        for thing in things: sheet.thing(3, thing)
    for name, things in places.items():
        sheet.put(1, f"object {name}")
        sheet.put(2, f"model Town/Ground/{name.lower()}")
        parts = group_by_square(things) if name in LONG else {}
        for (east, north), part in parts.items():
            sheet.put(2, f"object Part_{east}_{north}")
            for thing in part: sheet.thing(3, thing)
        if not parts:
            for thing in things: sheet.thing(2, thing)
        write_spinning_parts(sheet, things)
        write_animal_parts(sheet, things)
        if name.startswith("Street"):
            write_petals(sheet, name, things)
            write_obstacle_places(sheet, int(name[-2:]))
    write_gates(sheet)
    write_pits_and_sites(sheet)
    with open(file, "w", encoding="utf-8") as out: out.write("\n".join(sheet.lines) + "\n")
