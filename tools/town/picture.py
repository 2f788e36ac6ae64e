"""Writes PNG files. Needs numpy."""
import struct, zlib
import numpy as np


def write_png(path, *channels):
    """Writes a picture. Each channel is an array with values from 0 to 1: red, green, blue, and optionally alpha."""
    pixels = np.dstack([np.round(np.clip(channel, 0, 1) * 255).astype(np.uint8) for channel in channels])
    raw = b"".join(b"\0" + row.tobytes() for row in pixels)
    def chunk(kind, data): return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))
    with open(path, "wb") as file:
        high, wide = pixels.shape[:2]
        file.write(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", wide, high, 8, {3: 2, 4: 6}[len(channels)], 0, 0, 0))
            + chunk(b"IDAT", zlib.compress(raw, 9)) + chunk(b"IEND", b""))
