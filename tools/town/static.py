"""Pits and building sites: the rows of the object table that have a fixed position on a street."""
import os
from streets import Line, get_waypoints

TABLE = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content", "Info", "objDetails.txt")


class Spot:
    def __init__(self, row):
        fields = row.split("~")
        self.id, self.name, self.street = int(fields[1]), fields[3], int(fields[9])
        self.across, self.along = float(fields[4]), float(fields[5])
        self.distance, self.right = float(fields[10]), float(fields[11])
        self.x, self.z, self.dx, self.dz = Line(get_waypoints(self.street)).beside(self.distance, self.right)

    @property
    def pit(self): return 300 <= self.id < 400

    def outline(self, more=0.0):
        """Returns the corners on the ground."""
        a, b = self.across / 2 + more, self.along / 2 + more
        return [(self.x + self.dz * u * a + self.dx * v * b, self.z - self.dx * u * a + self.dz * v * b) for u,
                v in ((-1, -1), (-1, 1), (1, 1), (1, -1))]


with open(TABLE, encoding="utf-8") as table:
    rows = [line.strip() for line in table if line.strip() and not line.startswith("//")]
SPOTS = [Spot(row) for row in rows[1:int(rows[0]) + 1] if row.startswith("0~")]         # the first line contains the number of rows
PITS = [spot for spot in SPOTS if spot.pit]
SITES = [spot for spot in SPOTS if not spot.pit]
