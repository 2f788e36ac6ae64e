#!/usr/bin/env python3
"""Draws content/Town/surfaces.png, the fine structures that the town's shader can't calculate: leaves (red), grass (green) and gravel (blue).
Each varies around a medium grey, and can be repeated without a visible edge. Needs numpy.

    /usr/bin/python3 tools/town/surfaces.py"""
import os
import numpy as np
import picture

SIZE, FINE = 512, 2
ALL = SIZE * FINE
CHANCE = np.random.default_rng(7)


class SeamlessPicture:
    """A grey picture that can be repeated without a visible edge."""
    def __init__(self, ground): self.tone = np.full((ALL, ALL), ground, np.float32)

    def put(self, x, y, long, wide, turn, shade):
        """Draws a shape of this size. `shade` gets the position of a pixel in the shape (-1 to 1, along and across) and returns its opacity and brightness."""
        reach = int(max(long, wide)) + 2
        v, u = np.mgrid[-reach:reach + 1, -reach:reach + 1].astype(np.float32)
        c, s = np.cos(turn), np.sin(turn)
        cover, tone = shade((u * c + v * s) / long, (v * c - u * s) / wide)
        rows, columns = (np.arange(-reach, reach + 1) + int(y)) % ALL, (np.arange(-reach, reach + 1) + int(x)) % ALL
        there = self.tone[np.ix_(rows, columns)]
        self.tone[np.ix_(rows, columns)] = there + (tone - there) * np.clip(cover, 0, 1)

    def finished(self, contrast=1.0):
        """Returns the picture in its final size, varying around a medium grey."""
        tone = self.tone.reshape(SIZE, FINE, SIZE, FINE).mean((1, 3))
        return np.clip(0.5 + (tone - tone.mean()) * contrast, 0, 1)


def draw_leaves():
    """Leaves, drawn from the dark inside of the crown to the bright ones in the sun."""
    sheet, count = SeamlessPicture(0.15), 2600
    for i in range(count):
        layer = i / count
        x, y = CHANCE.uniform(0, ALL, 2)
        clump = 0.5 + 0.25 * np.sin(x * 4 * np.pi / ALL + 2 * np.sin(y * 2 * np.pi / ALL)) + 0.25 * np.cos(y * 6 * np.pi / ALL + 1.5 * np.sin(x * 2 * np.pi / ALL))
        if layer > 0.35 and CHANCE.random() > clump: continue
        light = 0.24 + 0.60 * layer * (0.55 + 0.45 * clump) + CHANCE.uniform(-0.05, 0.05)
        def shade(a, b, light=light):
            half = (1 - a * a) * (1 + 0.35 * a)                 # pointed at the end and broader at the stalk
            inside = half - np.abs(b)
            return inside * 7, light * (1 + 0.16 * np.sign(b) * (np.abs(b) > 0.07) - 0.22 * (inside < 0.16))
        long = CHANCE.uniform(26, 40)
        sheet.put(x, y, long, long * 0.50, CHANCE.normal(np.pi / 2, 0.9), shade)
    return sheet.finished(1.0)


def draw_grass():
    """Grass in tufts, seen from above."""
    sheet, count = SeamlessPicture(0.35), 5200
    for i in range(count):
        x, y = CHANCE.uniform(0, ALL, 2)
        tuft = 0.5 + 0.5 * np.sin(x * 6 * np.pi / ALL + 2 * np.sin(y * 4 * np.pi / ALL)) * np.cos(y * 6 * np.pi / ALL)
        light = 0.30 + 0.45 * (i / count) * (0.6 + 0.4 * tuft) + CHANCE.uniform(-0.06, 0.06)
        def shade(a, b, light=light): return np.minimum(1 - a * a, (1 - a) * 0.5 - np.abs(b)) * 5, light * (0.85 + 0.25 * a)
        sheet.put(x, y, CHANCE.uniform(16, 34), 5, CHANCE.uniform(0, 2 * np.pi), shade)
    return sheet.finished(1.0)


def draw_gravel():
    """Gravel: small grains, and a few pebbles with shadows."""
    sheet = SeamlessPicture(0.5)
    for count, small, large, depth in ((2500, 3, 9, 0.05), (260, 9, 17, 0.10)):
        for _ in range(count):
            light, size = 0.5 + CHANCE.uniform(-1, 1) * depth, CHANCE.uniform(small, large)
            x, y = CHANCE.uniform(0, ALL, 2)
            turn = CHANCE.uniform(0, np.pi)
            if large > 9: sheet.put(x + 3, y + 4, size, size * 0.75, turn, lambda a, b: ((1 - a * a - b * b) * 3, 0.40))
            def shade(a, b, light=light, turn=turn): return (1 - a * a - b * b) * 4, light + 0.05 - 0.05 * (np.sin(turn) * a + np.cos(turn) * b)
            sheet.put(x, y, size, size * 0.75, turn, shade)
    return sheet.finished(1.0)


if __name__ == "__main__":
    picture.write_png(os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content", "Town", "surfaces.png"), draw_leaves(), draw_grass(), draw_gravel())
