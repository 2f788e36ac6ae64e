#!/usr/bin/env python3
"""Draws content/Town/skyline.png, the background at the end of every street: hills, a town with its towers, and trees in front of it.
The picture covers the range from 3 degrees below the horizon to 9 degrees above it. Needs numpy.

    /usr/bin/python3 tools/town/skyline.py"""
import os
import numpy as np
import picture

WIDE, LOW, HIGH, FINE = 4096, -3.0, 9.0, 3                   # drawn in three times the size and then reduced
DEGREE = WIDE * FINE / 360
ROWS = int((HIGH - LOW) * WIDE / 360) * FINE
CHANCE = np.random.default_rng(7)
AIR = np.array([0.80, 0.90, 0.96])

color, cover = np.zeros((ROWS, WIDE * FINE, 3), np.float32), np.zeros((ROWS, WIDE * FINE), np.float32)
height = (LOW + (np.arange(ROWS) + 0.5) / DEGREE)[:, None]   # the first row is the lowest
around = (np.arange(WIDE * FINE) + 0.5) / DEGREE


def rgb(text): return np.array([int(text[i:i + 2], 16) / 255 for i in (0, 2, 4)])


def paint_pixels(inside, paint, left=0, air=0.0):
    """Paints the pixels for which `inside` is true, from column `left` on."""
    columns = (np.arange(inside.shape[1]) + left) % (WIDE * FINE)
    rows, spots = np.nonzero(inside)
    color[rows, columns[spots]] = np.asarray(paint) * (1 - air) + AIR * air
    cover[rows, columns[spots]] = 1


def get_wavy_line(low, high, beats):
    """Returns the heights of a wavy line around the whole horizon, without a step where it closes."""
    line = sum(np.sin(np.radians(around) * beat + CHANCE.uniform(0, 7)) / (i + 1.5) for i, beat in enumerate(beats))
    return low + (high - low) * (line - line.min()) / (line.max() - line.min())


def draw_trees(base, size, paint, air, gap):
    """Round trees side by side, lighter at the top."""
    at = 0.0
    while at < 360:
        r = size * CHANCE.uniform(0.6, 1.25)
        y = base + CHANCE.uniform(-0.15, 0.35)
        left = int((at - r) * DEGREE)
        x = (np.arange(int(2 * r * DEGREE)) + 0.5) / DEGREE - r
        ball = x ** 2 + (height - y) ** 2 < r * r
        shade = CHANCE.uniform(0.94, 1.06)
        paint_pixels(ball | (np.abs(x) < r * 0.9) & (height < y), np.clip(rgb(paint) * shade * 0.91, 0, 1), left, air)
        paint_pixels((x + r * 0.2) ** 2 + (height - y - r * 0.2) ** 2 < (r * 0.72) ** 2, np.clip(rgb(paint) * shade * 1.05, 0, 1), left, air)
        at += r * gap * CHANCE.uniform(0.8, 1.3)


def draw_house(at, wide, eaves, roof, wall, tiles, air):
    left = int(at * DEGREE)
    x = (np.arange(int(wide * DEGREE)) + 0.5) / DEGREE
    paint_pixels((height < eaves) & (x > 0.05) & (x < wide - 0.05), rgb(wall), left, air)
    if CHANCE.random() < 0.4:                                # the gable faces the viewer
        paint_pixels((height >= eaves) & (height < eaves + roof * (1 - np.abs(x / wide * 2 - 1))), rgb(tiles), left, air)
    else:
        slope = np.minimum(x, wide - x) / 0.28
        paint_pixels((height >= eaves) & (height < eaves + roof * 0.8 * np.clip(slope, 0, 1)), rgb(tiles), left, air)
    count = max(1, int(wide / 0.42))
    for floor in np.arange(eaves - 0.42, 0.5, -0.5):
        for i in range(count):
            middle = wide * (i + 0.5) / count
            paint_pixels((np.abs(x - middle) < 0.075) & (np.abs(height - floor) < 0.13), rgb("6E8FA8"), left, air)


def draw_tower(at, wide, top, spire, wall, tiles, air):
    left = int(at * DEGREE)
    x = (np.arange(int(wide * 1.3 * DEGREE)) + 0.5) / DEGREE - wide * 0.65
    paint_pixels((height < top) & (np.abs(x) < wide / 2), rgb(wall), left, air)
    paint_pixels((height >= top) & (np.abs(x) < wide * 0.62 * (1 - (height - top) / spire) ** 1.2 * (height < top + spire)), rgb(tiles), left, air)
    paint_pixels((np.abs(x) < 0.1) & (np.abs(height - top + 0.5) < 0.2), rgb("6E8FA8"), left, air)


with np.errstate(invalid="ignore"):
    paint_pixels(height < get_wavy_line(2.4, 5.6, (3, 5, 8, 13, 21)), rgb("8FB8C8"), air=0.55)
    paint_pixels(height < get_wavy_line(1.6, 4.0, (4, 7, 11, 17, 29)), rgb("8CC09A"), air=0.42)
    draw_trees(1.5, 0.55, "7FB386", 0.42, 1.2)
    walls, tiles = ("FBEBD0", "F6D9C0", "F3E3A8", "D8E6F0", "F2C9C4", "FFFFFF"), ("E07A55", "D96B4E", "C96A5A", "8298B4")
    at = 0.0
    while at < 360:
        if CHANCE.random() < 0.14:
            at += CHANCE.uniform(0.8, 2.6)                   # a garden
            continue
        if CHANCE.random() < 0.085: draw_tower(at, CHANCE.uniform(0.6, 0.95), CHANCE.uniform(3.2, 4.6), CHANCE.uniform(1.2, 3.0), CHANCE.choice(walls), CHANCE.choice(("6F93A6", "D96B4E", "6FA08C")), 0.30)
        wide = CHANCE.uniform(0.9, 1.9)
        draw_house(at, wide, CHANCE.uniform(1.5, 2.4), CHANCE.uniform(0.5, 0.9), CHANCE.choice(walls), CHANCE.choice(tiles), 0.30)
        at += wide * CHANCE.uniform(0.86, 1.0)
    draw_trees(0.35, 0.42, "86BE6C", 0.28, 1.5)
    draw_trees(-0.55, 0.60, "8FC774", 0.24, 1.0)
    draw_trees(-1.5, 0.55, "7DB966", 0.20, 0.9)
    paint_pixels(np.repeat(height < -1.7, WIDE * FINE, 1), rgb("7DB966"), air=0.20)

shrink = lambda a: a.reshape(ROWS // FINE, FINE, WIDE, FINE, -1).mean((1, 3))
alpha = shrink(cover)[..., 0]
paint = shrink(color * cover[..., None]) / np.maximum(alpha, 1e-3)[..., None]
picture.write_png(os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content", "Town", "skyline.png"),
    *(paint[..., i] for i in range(3)), alpha)
