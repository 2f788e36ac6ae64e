"""Checks that the animations fit the obstacles, and exits with an error if they don't.

The hero has three colliders (chest and thighs, with the sizes below in the units of the bones). A jump must lift them over a hurdle, and a slide
must bring them under a bar. A foot on the ground must not slide while running. A hand must not be inside the head.
"""
import itertools
import sys

import numpy as np

from clips import CLIPS
from motion import FIGURE, GAITS
from skeleton import SCALE

BOXES = { 'chest': ((0, 0, 0), (.004, .008, .002)), 'thigh.L': ((-.00013, .00241, 0), (.00186, .00482, .002)),
    'thigh.R': ((-.00013, .00241, 0), (.00186, .00482, .002))}
HEAD_CENTRE, HEAD_RADII = np.array([0, 449, 1]), np.array([49, 57, 50])


def get_collider_heights(clip, t, boxes=BOXES):
    """Returns the heights of the lowest and the highest corner of the colliders, in scene units."""
    placed, out = clip.placed(t), []
    for bone, (centre, size) in boxes.items():
        rotation, joint = placed[bone]
        for corner in itertools.product((-.5, .5), repeat=3):
            local = (np.array(centre) + np.array(corner) * size) * SCALE * 1000
            out.append((joint + rotation @ FIGURE.axes[bone] @ local)[1] / 1000)
    return min(out), max(out)


def get_highest_joint(clip, t):
    return max(p[1] for _, p in clip.placed(t).values()) / 1000


def get_palm_distance(clip, t):
    """Returns the distance of the nearer palm from the centre of the head, as a multiple of the head's radius."""
    placed = clip.placed(t)
    rotation, joint = placed['head']
    palms = [(placed[f'hand.{side}'][1] + placed[f'hand.{side}_end'][1]) / 2 for side in 'LR']
    return min(np.linalg.norm((rotation.T @ (palm - joint) + FIGURE.at['head'] - HEAD_CENTRE) / HEAD_RADII) for palm in palms)


def get_foot_sliding_speed(speed=3.5, gait='run'):
    """Returns the highest speed at which the ball of the standing foot slides over the ground, in units per second."""
    clip, cycle = CLIPS[gait], GAITS[gait].seconds

    def ball(t):
        rotation, joint = clip.placed(t % cycle)['foot.L']
        return joint + rotation @ np.array([0, -20, 34])
    times = np.linspace(0, cycle, 400, endpoint=False)
    above = np.array([ball(t)[1] for t in times])
    low = times[above < above.min() + 2]          # the foot is on the ground
    speeds = [(ball(t + .002)[2] - ball(t - .002)[2]) / 4 + speed for t in low]
    return len(low) * cycle / 400, min(speeds), max(speeds), above.min()


def check():
    faults = []

    def rule(ok, text):
        print('ok   ' if ok else 'FAULT', text)
        if not ok:
            faults.append(text)

    low, high = get_collider_heights(CLIPS['idle'], 0)
    rule(abs(low - .15) < .02 and abs(high - .41) < .02, f'upright: the boxes reach from {low:.3f} to {high:.3f} (0.15 to 0.41)')
    jump = CLIPS['jump']
    low = min(get_collider_heights(jump, t)[0] for t in np.linspace(.10, .41, 32) * jump.seconds)
    rule(low >= .24, f'jump, 10 to 41 %: nothing lower than {low:.3f} (0.24)')
    slide = CLIPS['slide']
    moments = np.linspace(.12, .48, 32) * slide.seconds
    high, top = max(get_collider_heights(slide, t)[1] for t in moments), max(get_highest_joint(slide, t) for t in moments)
    rule(high <= .20 and top <= .20, f'slide, 12 to 48 %: boxes up to {high:.3f}, joints up to {top:.3f} (0.20)')
    seconds, slow, fast, _ = get_foot_sliding_speed()
    rule(max(abs(slow), abs(fast)) < .9, f'run at 3.5: a foot stands {seconds:.3f} s and drifts {slow:+.2f} to {fast:+.2f} units/s')
    for name, clip in CLIPS.items():
        if not clip.leans and (distance := min(get_palm_distance(clip, t) for t, _ in clip.keys)) < 1:
            rule(False, f'{name}: a hand is inside the head ({distance:.2f} of its radius)')
        if clip.loop:
            first, last = clip.placed(0), clip.placed(clip.seconds)
            gap = max(np.abs(first[bone][1] - last[bone][1]).max() for bone in first)
            if gap > .1:
                rule(False, f'{name} does not close: {gap:.2f} thousandths')
    return faults


if __name__ == '__main__':
    sys.exit(bool(check()))
