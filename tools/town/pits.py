"""The edges that are visible around open pits. Each edge has the name of its pit."""
from static import PITS
from streets import SURFACE
from things import get_facing_angle


def write(file):
    lines = ["# The edges of the pits. Each is shown while its pit is open.", "object OpenPits", "  part OpenPits"]
    for pit in PITS:
        lines += [f"  object {pit.name} at={pit.x:.3f},{SURFACE:g},{pit.z:.3f} turn=0,{get_facing_angle(pit.dx, pit.dz):.1f},0 off",
                  f"    model Objects/Models/PitEdge_{'Wide' if pit.across > 1 else 'Narrow'}"]
    with open(file, "w", encoding="utf-8") as out: out.write("\n".join(lines) + "\n")
