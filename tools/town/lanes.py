"""Alleys and vaults: one lane between walls."""
import alleys, alley_walls, looks
from things import *

WALLS = ["alley_01", "alley_02", "alley_03", "alley_04", "alley_05", "alley_06"]


def create_alley_walls(put, line, side, start, end, look, colours):
    for s, x, z, turn, stretch in fill_row_with_equal_pieces(line.offset(side * ALLEY_WALL), side, start, end, alley_walls.LENGTH):
        paint = {"wall": look.pick("colour", colours, 1), "shutter": look.pick("shutter", looks.SHUTTERS),
                 "door": look.pick("door", looks.DOORS), "flower": look.pick("flower", looks.FLOWERS, 1),
                 "awning": look.pick("awning", looks.AWNINGS)}
        high = look.random.uniform(0.95, 1.15)
        put(s, Thing(look.pick("wall", WALLS), x, z, turn, SURFACE, (stretch, high, 1), paint=paint))


def create_things_over_alley(put, line, look, piece):
    """Things above an alley: laundry or lanterns between the walls, and a room over the far end."""
    room = line.length - 8.4
    for s in range(9, int(room) - 2, 6): put(s, Thing(piece, *place_across_street(line, s), 1.95, detail=1))
    put(room, Thing("alley_house", *place_across_street(line, room), SURFACE, paint={"wall": look.pick("colour", looks.MIXED)}))


def create_vault(put, line, start, end, built, stone, light):
    """The bays of a vault, in the order lamp, dark, light shaft, dark, with an arch at each end."""
    thick = 0.35 * METRE
    paint = {"vault": stone, "rock": stone, "lamp": light}
    for s, room, turned in ((start + thick, start, 180), (end - thick, line.length - end, 0)):
        x, z, turn = place_across_street(line, s)
        put(s, Thing("vault_inner" if room < FRONT else "vault_mouth", x, z, turn + turned, SURFACE, paint=paint))
    for i, (s, x, z, turn, stretch) in enumerate(fill_row_with_equal_pieces(line, 1, start + 2 * thick, end - 2 * thick, alleys.LENGTH)):
        put(s, Thing(f"{built}_0{(2, 1, 3, 1)[i % 4]}", x, z, turn, SURFACE, (stretch, 1, 1), paint=paint))
