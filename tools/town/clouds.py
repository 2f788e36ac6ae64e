#!/usr/bin/env python3
"""Draws content/Town/clouds.png: clouds all around the horizon. The first row is at the horizon, and the last one 45 degrees above it.
Red is the brightness of a cloud, and green its opacity. Needs numpy.

    /usr/bin/python3 tools/town/clouds.py"""
import os
import numpy as np
import picture

WIDE, HIGH = 3072, 384
DEGREE = WIDE / 360
CHANCE = np.random.default_rng(12)
SUN = np.array([-0.45, 0.75, 0.48])

tone, cover = np.full((HIGH, WIDE), 0.9, np.float32), np.zeros((HIGH, WIDE), np.float32)


def draw_cloud_part(x, y, radius, foot, strong):
    """A round part of a cloud. Below `foot` it fades out."""
    reach = int(radius + 2)
    v, u = np.mgrid[-reach:reach + 1, -reach:reach + 1].astype(np.float32)
    rows, columns = np.arange(-reach, reach + 1) + int(y), (np.arange(-reach, reach + 1) + int(x)) % WIDE
    inside = (rows >= 0) & (rows < HIGH)
    u, v, rows = u[inside] / radius, v[inside] / radius, rows[inside]
    far = np.sqrt(u * u + v * v)
    here = np.clip((1.0 - far) * 5.0, 0, 1) * np.clip((rows[:, None] - foot) / (2.2 * DEGREE) + 0.35, 0, 1)
    light = u * SUN[0] + v * SUN[1] + np.sqrt(np.clip(1 - far * far, 0, 1)) * SUN[2]
    light = 0.66 + 0.34 * np.clip(0.45 + 0.75 * light, 0, 1)
    light -= 0.10 * np.clip(1 - (rows[:, None] - foot) / (5 * DEGREE), 0, 1)
    place = np.ix_(rows, columns)
    tone[place] += (light - tone[place]) * here * 0.85
    cover[place] = np.maximum(cover[place], here * strong)


def draw_cloud(x, foot, size, strong=1.0):
    """A cloud: large balls at the back and in the middle, smaller ones in front and towards the ends."""
    x, foot, size = x * DEGREE, foot * DEGREE, size * DEGREE
    wide, peak = size * CHANCE.uniform(1.3, 1.9), CHANCE.uniform(-0.3, 0.3)
    for rise, count, big in ((0.70, 8, 0.50), (0.42, 11, 0.42), (0.16, 13, 0.34), (0.0, 13, 0.26)):
        for i in range(count):
            at = (i + CHANCE.uniform(0.1, 0.9)) / count * 2 - 1
            arch = 1 - abs((at - peak) / (1 + abs(peak))) ** 1.6
            if arch < 0.9 * rise: continue
            radius = size * big * (0.55 + 0.45 * arch) * CHANCE.uniform(0.75, 1.2)
            draw_cloud_part(x + at * wide, foot + radius * 0.45 + rise * arch * size * CHANCE.uniform(0.7, 1.1), radius, foot, strong)


for i in range(26): draw_cloud(i * 360 / 26 + CHANCE.uniform(-5, 5), CHANCE.uniform(0.5, 3.0), CHANCE.uniform(2.0, 4.2), 0.75)
for i in range(11): draw_cloud(i * 360 / 11 + CHANCE.uniform(-9, 9), CHANCE.uniform(6, 13), CHANCE.uniform(5.0, 10.5))
for i in range(12): draw_cloud(i * 30 + CHANCE.uniform(-10, 10), CHANCE.uniform(22, 34), CHANCE.uniform(2.0, 4.5), 0.9)
picture.write_png(os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content", "Town", "clouds.png"), tone, cover, np.zeros_like(tone))
