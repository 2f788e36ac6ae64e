#!/usr/bin/python3
"""Creates the short sound effects in content/Audio. Each one has a function below with the name of its clip."""
import sys

import numpy as np

from midi import HITS, Song
from synth import chance, get_times, interpolate_points, get_decay, limit_length_and_loudness, low_pass, create_clips, mix, noise, struck_tone, tone, voice, write_clip

RECIPES = {}

# The loudness of clips, in LUFS of their loudest 0.4 s. At full volume the player hears them 9 dB louder, and the music at -18. So blows are 6 to
# 8 dB louder than the music, and sounds of swipes about as loud. Coins and steps are softer, because they are repeated very often. Clips that the game
# plays at a lower volume are louder here.
BLOW, DEED, MOVE, COIN, STEP = -20.0, -22.0, -25.0, -31.0, -35.0

DULL, BRIGHT = 9500, 14000


def clip(length, name=None, aim=BLOW, top=DULL):
    """Registers a function that creates a clip. The clip has the name of the function, unless another one is given."""
    def register(recipe):
        RECIPES[name or recipe.__name__] = (recipe, length, aim, top)
        return recipe
    return register


# --- materials ---

def thud(pitch=90, length=0.25, weight=1.0):
    """The impact of something soft and heavy: a low drum with a muffled slap."""
    drop = pitch * (1 + 1.2 * 0.5 ** (get_times(length) / 0.018))
    return weight * tone(drop, length, (1, 0.35, 0.15)) * get_decay(length, length / 5) + 0.7 * noise(length, 120, 900) * get_decay(length, 0.018)


def knock(pitch=420, length=0.3, hollow=0.035):
    """A blow on wood: few partials with a very short decay."""
    ring = struck_tone(length, (pitch, 1, hollow), (pitch * 2.57, .6, hollow * .6), (pitch * 4.1, .35, hollow * .4), (pitch * 0.52, .5, hollow * 1.2))
    return ring + 0.5 * noise(length, 700, 3800) * get_decay(length, 0.007)


def clank(pitch=310, length=0.8, ring=0.12):
    """A blow on sheet metal: many inharmonic partials. The high ones decay first."""
    partials = [(pitch * r, a, ring / r ** 0.6) for r, a in ((1, 1), (1.48, .8), (2.09, .7), (2.56, .55), (3.39, .45), (4.08, .3), (5.21, .2))]
    return struck_tone(length, *partials) + 0.5 * noise(length, 900, 5000) * get_decay(length, 0.012)


def clink(pitch=2100, length=0.3, ring=0.05):
    """Glass."""
    return struck_tone(length, (pitch, 1, ring), (pitch * 1.83, .45, ring * .7), (pitch * 2.71, .2, ring * .4), (pitch * 4.3, .2, ring * .3), (pitch * .5, .25, ring * .5))


def shards(length, count, low=1500, high=3600, ring=0.035):
    """Many small fragments, most of them at the beginning."""
    falls = np.sort(chance.beta(1, 2.6, count)) * length * 0.85
    return mix(length, *((clink(chance.uniform(low, high), 0.25, ring), at, chance.uniform(.2, .7) * (1 - at / length)) for at in falls))


def whoosh(length, low, high, middle=0.4, width=1.6):
    """A fast movement through the air: noise that rises from `low` to `high`, and is loudest at `middle`."""
    t = get_times(length) / length
    centre = low * (high / low) ** t
    swell = np.interp(t, (0, middle, 1), (0, 1, 0)) ** 1.6
    return noise(length, centre / width, centre * width) * swell


# --- cries of a man; women use them at a higher speed ---

def yelp():
    return voice(0.4, [(0, 210), (.08, 370), (.2, 350), (.4, 215)], [(0, "u"), (.07, "a"), (.4, "a")], [(0, 0), (.02, 1), (.22, .9), (.38, 0)], rough=2)


def ow():
    return voice(0.5, [(0, 300), (.08, 330), (.3, 230), (.5, 170)], [(0, "a"), (.18, "a"), (.38, "u")], [(0, 0), (.015, 1), (.25, .8), (.48, 0)], rough=1.8)


def aah():
    return voice(0.55, [(0, 260), (.1, 390), (.3, 360), (.55, 220)], [(0, "v"), (.1, "a")], [(0, 0), (.02, 1), (.35, .9), (.53, 0)], rough=2.2)


def oof():
    cry = voice(0.3, [(0, 230), (.06, 215), (.3, 120)], [(0, "v"), (.12, "u")], [(0, 0), (.01, 1), (.12, .8), (.26, 0)], breath=.08)
    return mix(0.45, (cry, 0, 1), (noise(0.2, 1200, 4200) * get_decay(.2, .05, .04), .17, .45))


def oh():
    return voice(0.38, [(0, 250), (.1, 300), (.38, 200)], [(0, "o"), (.38, "o")], [(0, 0), (.03, 1), (.2, .8), (.36, 0)])


def grunt():
    return voice(0.3, [(0, 170), (.05, 185), (.3, 115)], [(0, "v"), (.3, "o")], [(0, 0), (.01, 1), (.12, .8), (.28, 0)], breath=.09, rough=2.4)


def hah():
    """The effort of a throw: a breath, followed by a soft voice."""
    cry = voice(0.22, [(0, 190), (.22, 150)], [(0, "a"), (.22, "v")], [(0, 0), (.03, .7), (.1, .6), (.2, 0)], breath=.2)
    return mix(0.3, (noise(.1, 900, 3000) * get_decay(.1, .04, .02), 0, .4), (cry, .01, 1))


# --- the hero ---

@clip(1.2)
def shortscream_and_smokebomb():
    boom = tone(50 + 90 * 0.5 ** (get_times(.6) / .05), .6, (1, .4, .2)) * get_decay(.6, .1) + noise(.6, 60, 500) * get_decay(.6, .07)
    return mix(1.2, (boom, 0, 1.1), (noise(1.15, 1200, 4200, 1.2) * get_decay(1.15, .26, .08), .05, .55), (yelp(), .07, .8))


@clip(0.6, aim=MOVE)
def slide():
    scrape = noise(.6, interpolate_points([(0, 500), (.6, 260)], .6), interpolate_points([(0, 3200), (.6, 1300)], .6)) * np.interp(get_times(.6), (0, .03, .3, .6), (0, 1, .75, 0))
    return scrape * (1 + .35 * low_pass(chance.standard_normal(len(scrape)), 45) * 18) + mix(.6, (thud(80, .12), 0, .5))


@clip(0.4, aim=MOVE)
def jump():
    effort = voice(.2, [(0, 170), (.2, 250)], [(0, "v"), (.2, "o")], [(0, 0), (.02, .8), (.08, .7), (.18, 0)], breath=.1)
    return mix(.4, (effort, 0, .3), (whoosh(.4, 420, 1900, .06), 0, 1), (tone(interpolate_points([(0, 240), (.3, 620)], .3), .3, (1, .2)) * np.interp(get_times(.3), (0, .05, .3), (0, 1, 0)), .02, .2))


@clip(0.4, aim=DEED)
def throwing():
    return mix(.4, (hah(), 0, .8), (whoosh(.4, 700, 2300, .06), 0, 1))


@clip(0.9)
def shortscream_and_barrelhit():
    return mix(.9, (clank(118, .9, .2), 0, .9), (thud(70, .3), 0, .8), (yelp(), .08, .85))


@clip(0.6)
def aihit():
    return mix(.6, (thud(105, .25), 0, 1), (noise(.08, 500, 2600) * get_decay(.08, .012), 0, 1), (grunt(), .07, 1))


@clip(0.9)
def shortscream_and_woodhit1():
    return mix(.9, (knock(190, .4, .05), 0, 1.1), (thud(85, .25), 0, .7), (yelp(), .08, .85))


@clip(1.0)
def shortscream_and_woodhit3():
    rattle = [(knock(p, .3, .03), at, g) for p, at, g in ((260, 0, 1.1), (330, .12, .8), (290, .23, .65), (350, .33, .5), (310, .42, .4), (340, .5, .3), (320, .57, .2))]
    return mix(1, (thud(85, .25), 0, .6), (ow(), .07, .8), *rattle)


@clip(1.0)
def humanroll():
    return mix(1, (thud(78, .3), 0, 1), (grunt(), .03, .5), (thud(92, .25), .24, .75), (thud(70, .25), .46, .6), (thud(88, .2), .66, .4),
               (noise(.9, 250, 1500) * np.interp(get_times(.9), (0, .1, .5, .9), (0, .7, .5, 0)), .05, .3))


@clip(0.2, aim=MOVE - 3)
def landing():
    """Both feet land after a jump, on gravel."""
    return mix(.2, (thud(135, .16), 0, 1), (thud(165, .1), .022, .6), (noise(.12, 700, 2800) * get_decay(.12, .02), .004, .7))


@clip(0.12, aim=STEP)
def footstep():
    return mix(.12, (thud(118, .1), 0, .9), (noise(.06, 700, 2600) * get_decay(.06, .011), .004, .6))


@clip(1.5, aim=BLOW + 8)
def pitfalling():
    cry = voice(1.15, [(0, 300), (.12, 430), (1.15, 170)], [(0, "u"), (.1, "a"), (1.15, "o")], [(0, 0), (.03, 1), (.4, .65), (1.1, .08), (1.15, 0)], rough=2)
    echo = mix(1.5, (low_pass(cry, 1800), .09, .35), (low_pass(cry, 1200), .19, .2))
    return mix(1.5, (cry, 0, 1), (echo, 0, 1), (low_pass(thud(62, .3), 500), 1.18, .8))


@clip(1.0)
def shortscream_and_carhit():
    return mix(1, (clank(165, .7, .07), 0, 1), (thud(64, .35), 0, 1), (clank(420, .4, .04), .1, .35), (aah(), .09, .85))


@clip(0.4)
def shortscream():
    return yelp()


@clip(0.5)
def tyre_sud():
    boing = tone(95 + 40 * np.sin(2 * np.pi * 17 * get_times(.35)) * get_decay(.35, .08), .35, (1, .5, .25)) * get_decay(.35, .07)
    return mix(.5, (boing, 0, 1), (thud(80, .2), 0, .7), (oof(), .06, .9))


@clip(0.8)
def divider_sud():
    return mix(.8, (thud(74, .3), 0, 1), (knock(150, .3, .04), 0, .8), (clank(240, .3, .04), .02, .3), (ow(), .08, .9))


# --- cries after a hit ---

@clip(0.8, top=BRIGHT)
def glassbreaking():
    return mix(.8, (knock(900, .1, .01), 0, .5), (shards(.7, 26), 0, .75), (ow(), .16, 1))


@clip(0.6)
def hammerhuman_sud():
    return mix(.6, (aah(), 0, 1))


@clip(0.6, "bowlinghuman-sud")
def bowling_cry():
    return voice(.58, [(0, 280), (.07, 345), (.2, 250), (.3, 300), (.58, 165)], [(0, "a"), (.16, "o"), (.3, "a"), (.5, "u")],
                 [(0, 0), (.015, 1), (.18, .75), (.3, .9), (.56, 0)], rough=1.9)


@clip(0.6)
def flowerpot_sud():
    return voice(.58, [(0, 330), (.05, 300), (.58, 140)], [(0, "o"), (.15, "a"), (.45, "v")], [(0, 0), (.02, 1), (.3, .8), (.56, 0)], rough=2)


@clip(0.4)
def plasticballhit_Sud():
    return oh()


@clip(0.4)
def ballhit_sud():
    return oof()


@clip(0.8, aim=BLOW + 8)
def manscreaming():
    hey = voice(.6, [(0, 215), (.12, 330), (.35, 310), (.6, 225)], [(0, "e"), (.25, "e"), (.45, "i")], [(0, 0), (.04, 1), (.38, .9), (.58, 0)], rough=2.4)
    return mix(.8, (noise(.12, 1100, 3400) * get_decay(.12, .05, .03), 0, .35), (hey, .07, 1), (low_pass(hey, 1800), .2, .16))


# --- impacts of things, without a voice: the cry that follows is a separate clip ---

@clip(0.5, aim=DEED, top=BRIGHT)
def obj_glassbreaking_sud():
    return mix(.5, (knock(820, .1, .012), 0, .9), (noise(.1, 1500, 5000) * get_decay(.1, .015), 0, .5), (shards(.48, 24), .01, .8))


@clip(0.3, aim=DEED)
def obj_hammerhuman_sud():
    return tone(interpolate_points([(0, 620), (.05, 250), (.3, 330)], .3), .3, (1, .3, .35, .1)) * get_decay(.3, .05) + mix(.3, (thud(110, .15), 0, .6))


@clip(0.3, "obj_bowlinghuman-sud", aim=DEED)
def pin():
    return mix(.3, (knock(560, .3, .045), 0, 1), (thud(130, .1), 0, .4))


@clip(0.3, aim=DEED)
def obj_rubberstick_sud():
    return mix(.3, (tone(interpolate_points([(0, 180), (.06, 520), (.12, 760)], .12), .12, (1, .25)) * np.interp(get_times(.12), (0, .01, .08, .12), (0, .8, 1, 0)), 0, 1),
               (noise(.05, 500, 1800) * get_decay(.05, .01), .1, .6), (tone(300, .12, (1, .3)) * get_decay(.12, .02), .12, .6))


@clip(0.5, aim=DEED)
def obj_flowerpot_sud():
    pieces = [(knock(chance.uniform(650, 1300), .15, .016), at, g) for at, g in ((.05, .7), (.1, .6), (.14, .5), (.2, .45), (.27, .35), (.34, .25))]
    return mix(.5, (knock(430, .25, .03), 0, 1), (thud(100, .2), 0, .8), (noise(.2, 500, 2600) * get_decay(.2, .035), 0, .6), *pieces)


@clip(0.3, aim=DEED)
def obj_ballhit_sud():
    return mix(.3, (thud(86, .3), 0, 1), (noise(.08, 250, 1300) * get_decay(.08, .018), 0, 1.3), (thud(120, .12), .15, .4))


@clip(0.3, aim=DEED)
def obj_plasticballhit_Sud():
    def tock(pitch):
        return struck_tone(.2, (pitch, 1, .03), (pitch * 1.59, .5, .02), (pitch * 2.9, .2, .008)) + .3 * noise(.2, 1000, 3600) * get_decay(.2, .004)
    return mix(.3, (tock(560), 0, 1), (tock(640), .14, .45))


@clip(0.5, aim=DEED)
def missedhammer_sud():
    return mix(.5, (thud(150, .15), 0, .8), (knock(300, .2, .02), 0, .6), (thud(190, .12), .17, .5), (thud(170, .12), .3, .3))


@clip(0.6, aim=DEED)
def missedbowling_sud():
    return mix(.6, *((knock(p, .25, .035), at, g) for p, at, g in ((590, 0, 1), (520, .15, .7), (610, .27, .5), (560, .36, .35), (600, .43, .25), (570, .49, .18))))


@clip(0.8, aim=DEED, top=BRIGHT)
def glassfalling():
    rolls = [(clink(p, .3, .045), at, g) for p, at, g in ((1250, 0, 1), (1420, .16, .7), (1300, .28, .5), (1360, .38, .4), (1290, .46, .33), (1340, .53, .27), (1310, .6, .2))]
    return mix(.8, (thud(170, .1), 0, .4), *rolls)


@clip(0.25, aim=DEED)
def kick():
    return mix(.25, (thud(165, .2), 0, .8), (noise(.05, 900, 4200) * get_decay(.05, .008), 0, 1.3), (struck_tone(.24, (330, 1, .035), (545, .4, .02)), .004, .7))


@clip(0.2, aim=BLOW + 14)
def slap():
    return mix(.2, (noise(.12, 700, 3600) * get_decay(.12, .016), 0, 1), (thud(170, .12), 0, .5))


@clip(1.0)
def cratepush():
    return mix(1, (knock(210, .4, .045), 0, 1), (thud(80, .3), 0, .9), (knock(280, .3, .03), .19, .7), (thud(95, .2), .2, .5), (knock(240, .3, .03), .36, .45),
               (noise(.5, 300, 1600) * np.interp(get_times(.5), (0, .1, .5), (0, 1, 0)), .4, .3), (knock(300, .2, .02), .55, .25))


@clip(1.2)
def barrelpush():
    rolling = noise(1.1, 90, 520) * (1 + .7 * np.sin(2 * np.pi * 7 * get_times(1.1))) * np.interp(get_times(1.1), (0, .15, .5, 1.1), (0, 1, .7, 0))
    return mix(1.2, (clank(128, 1, .13), 0, 1), (thud(72, .3), 0, .8), (clank(150, .6, .08), .3, .4), (rolling, .1, .9), (clank(140, .5, .07), .62, .25))


@clip(1.5)
def bamboofallingslow():
    poles = ((330, 0, 1), (392, .17, .85), (294, .31, .9), (440, .48, .7), (349, .61, .75), (370, .8, .5), (415, .9, .45), (310, 1.03, .4), (390, 1.15, .25))
    return mix(1.5, *((struck_tone(.3, (p, 1, .04), (p * 2.9, .35, .018), (p * 5.1, .12, .01)) + .25 * noise(.3, 700, 2800) * get_decay(.3, .006), at, g) for p, at, g in poles))


@clip(1.2)
def woodfalling():
    planks = ((230, 0, 1), (300, .15, .8), (205, .3, .9), (265, .47, .6), (290, .58, .45), (240, .7, .4), (280, .82, .25))
    return mix(1.2, (thud(85, .25), 0, .6), (thud(85, .25), .3, .5), *((knock(p, .3, .04), at, g) for p, at, g in planks))


@clip(1.2)
def metalladder_sud():
    rungs = ((330, 0, 1), (392, .16, .7), (350, .29, .6), (415, .42, .45), (372, .53, .35), (400, .62, .25))
    return mix(1.2, (thud(90, .2), 0, .5), *((clank(p, .6, .07), at, g) for p, at, g in rungs))


@clip(1.0)
def gateclose():
    creak = tone(interpolate_points([(0, 190), (.22, 255)], .22) * (1 + .02 * np.sin(2 * np.pi * 40 * get_times(.22))), .22, (1, .7, .5, .3)) * np.interp(get_times(.22), (0, .1, .22), (0, 1, .4))
    return mix(1, (creak, 0, .22), (clank(142, .78, .16), .2, 1), (thud(66, .4), .2, 1), (clank(285, .4, .05), .33, .35))


# --- the catch, and things that are taken ---

def cloth(length, low=500, high=3600):
    """A jacket that is pulled: it rustles irregularly."""
    jolts = np.interp(get_times(length), np.linspace(0, length, 9), chance.uniform(.3, 1, 9))
    return noise(length, low, high) * jolts * np.interp(get_times(length), (0, .006, length * .4, length), (0, 1, .5, 0))


@clip(0.35)
def grip():
    """The hero grabs the robber's collar."""
    return mix(.35, (thud(125, .2), 0, 1), (noise(.05, 900, 4200) * get_decay(.05, .008), 0, 1.2), (cloth(.3), .01, 1))


@clip(0.75)
def held_back():
    """The robber is stopped: his breath and voice break off, and his heels slide over the road."""
    cry = voice(.34, [(0, 230), (.06, 340), (.34, 190)], [(0, "a"), (.1, "v"), (.34, "u")], [(0, 0), (.012, 1), (.1, .9), (.2, .25), (.32, 0)], breath=.12, rough=2.4)
    heels = noise(.6, 260, 1900) * np.interp(get_times(.6), (0, .04, .35, .6), (0, 1, .7, 0)) * (1 + .3 * np.sin(2 * np.pi * 9 * get_times(.6)))
    return mix(.75, (cry, 0, 1), (heels, .1, .45))


@clip(0.6)
def on_his_knees():
    return mix(.6, (thud(82, .25), 0, 1), (knock(170, .15, .02), 0, .3), (cloth(.4, 300, 2400), .03, .6), (thud(98, .2), .15, .7))


@clip(0.6, aim=DEED)
def bag_flies():
    return mix(.6, (cloth(.15), 0, .6), (whoosh(.55, 500, 1500, .3) * (1 + .5 * np.sin(2 * np.pi * 11 * get_times(.55))), .04, 1))


@clip(0.35)
def bag_caught():
    """The hero catches the bag: leather and its clasp."""
    return mix(.35, (thud(150, .15), 0, .9), (noise(.07, 600, 3200) * get_decay(.07, .014), 0, 1.2), (clink(2500, .2, .02), .05, .3), (cloth(.25), .03, .5))


@clip(0.25, aim=DEED, top=BRIGHT)
def taken_up():
    """The hero picks something up from the road."""
    return mix(.25, (noise(.08, 700, 3500) * np.interp(get_times(.08), (0, .03, .08), (0, 1, 0)), 0, .7), (clink(1500, .2, .025), .05, .7), (thud(210, .08), .07, .6))


# --- movements ---

@clip(0.2, aim=MOVE)
def swipe():
    return whoosh(.2, 700, 1700, .08)


@clip(0.4, aim=DEED)
def ballmiss():
    return whoosh(.4, 1900, 520, .35)


@clip(0.4, aim=DEED)
def ballbounce():
    return tone(interpolate_points([(0, 190), (.04, 330), (.13, 270), (.4, 250)], .4), .4, (1, .35, .12)) * get_decay(.4, .055) + mix(.4, (thud(120, .12), 0, .5))


# --- signals of the game ---

def bell(pitch, length, ring=0.06):
    """A small soft bell: a strong fundamental, a soft octave, and a short bright partial."""
    return struck_tone(length, (pitch, 1, ring), (pitch * 2, .3, ring * .6), (pitch * 3.01, .1, ring * .3), (pitch / 2, .35, ring * .7),
                  (pitch * 5.2, .25, ring * .5), (pitch * 8.3, .15, ring * .3)) + .05 * noise(length, 1500, 9000) * get_decay(length, .004)


@clip(0.3, aim=COIN + 2, top=BRIGHT)
def coin():
    return mix(.3, (bell(987.8, .1, .03), 0, .7), (bell(1318.5, .24, .055), .065, 1))


for step, pitch in enumerate((1046.5, 1174.7, 1318.5, 1568.0, 1760.0, 2093.0)):
    clip(0.25, f"CoinSounds/Coin_{step}", COIN, BRIGHT)(lambda pitch=pitch: bell(pitch, .25, .05))


@clip(0.1, aim=DEED)
def buttonclick():
    """A bubble pops."""
    pop = tone(interpolate_points([(0, 360), (.035, 860), (.1, 900)], .1), .1, (1, .25)) * get_decay(.1, .014, .003)
    return mix(.1, (pop, 0, 1), (noise(.02, 800, 3000) * get_decay(.02, .002), 0, .3))


@clip(0.04, aim=STEP)
def spin_single():
    return struck_tone(.04, (1700, 1, .004), (2650, .3, .003), (850, .5, .006)) + .25 * noise(.04, 1500, 4000) * get_decay(.04, .0015)


@clip(0.5, aim=DEED, top=BRIGHT)
def powerpick():
    return mix(.5, *((bell(p, .3, .07), k * .06, .6 + .1 * k) for k, p in enumerate((523.3, 659.3, 784, 1046.5))), (whoosh(.4, 600, 2400, .6), 0, .25))


@clip(0.25)
def beep():
    """A second of the remaining time has passed."""
    return tone(587.3, .22, (1, .35, .2, .08)) * np.interp(get_times(.22), (0, .006, .14, .22), (0, 1, .8, 0))


@clip(3.0)
def countdown():
    """The countdown before a start."""
    return mix(3, (beep(), 0, 1), (beep(), 1, 1), (beep(), 2, 1))


@clip(0.8, aim=DEED, top=BRIGHT)
def invinsiblestate():
    notes = ((1568, 0), (1318.5, .09), (1174.7, .18), (987.8, .27), (784, .36), (587.3, .45))
    return mix(.8, *((bell(p, .35, .08), at, .8 - at) for p, at in notes), (whoosh(.7, 2600, 700, .2), 0, .22))


@clip(0.4, aim=DEED)
def MP_Sound_UP():
    return mix(.4, (pluck(523.3), 0, .8), (pluck(784), .13, 1))


@clip(0.4, aim=DEED)
def MP_Sound_DOWN():
    return mix(.4, (pluck(523.3), 0, 1), (pluck(349.2), .13, .9))


def pluck(pitch):
    return tone(pitch, .26, (1, .45, .25, .12, .06)) * get_decay(.26, .05, .004)


@clip(2.0, aim=BLOW - 1.5)
def levelup():
    """A fanfare with brass, bells and a drum."""
    song = Song(150, 5, tail=0)
    brass, low, bells = song.part("trumpets", 61, pan=64), song.part("low", 57, pan=50), song.part("bells", 9, pan=80)
    for beat, length, chord in ((0, .3, (67, 72, 76)), (.5, .3, (67, 72, 76)), (1, .3, (69, 74, 77)), (1.5, 2.6, (72, 76, 79))):
        brass.chord(beat, length, chord, 112)
        low.note(beat, length, chord[0] - 24 if beat < 1.5 else 48, 105)
        bells.note(beat, length, chord[-1] + 12, 92)
    song.drums.note(1.5, 1, HITS["crash"], 78)
    for beat in (0, .5, 1, 1.25, 1.5):
        song.drums.note(beat, .2, HITS["snare"] if beat < 1.5 else HITS["kick"], 100)
    sound = song.play().mean(axis=0)
    return sound * np.interp(get_times(len(sound) / 44100 + .01)[:len(sound)], (0, 1.55, 2.0), (1, 1, 0))


# --- the people in the street ---

def hey(pitch, length=.55):
    return voice(length, [(0, pitch * .8), (length * .25, pitch * 1.25), (length * .6, pitch * 1.1), (length, pitch * .7)], [(0, "e"), (length * .4, "e"), (length * .8, "i")],
                 [(0, 0), (.03, 1), (length * .6, .9), (length * .97, 0)], rough=1.6)


@clip(0.6, aim=DEED + 4)
def bravo():
    return hey(235)


@clip(0.7, aim=DEED + 1)
def bravo_whistle():
    """Somebody whistles with two fingers: up, and down again after a short stop."""
    def whistle(length, *points):
        pitch = interpolate_points(points, length)
        swell = np.interp(get_times(length), (0, .02, length * .7, length), (0, 1, .9, 0))
        return (tone(pitch, length, (1, .06)) + .12 * noise(length, pitch * .9, pitch * 1.1)) * swell
    return mix(.7, (whistle(.2, (0, 1150), (.2, 2150)), 0, .9), (whistle(.42, (0, 1250), (.13, 2300), (.42, 1150)), .24, 1))


@clip(0.9, aim=DEED)
def bravo_clap():
    """Two people clap, and one of them calls softly."""
    def clap(pitch):
        return noise(.09, pitch, pitch * 3.2) * get_decay(.09, .011) + .5 * struck_tone(.09, (pitch * .9, 1, .01))
    claps = [(clap(950), at, 1) for at in (0, .2, .4, .6)] + [(clap(1250), at, .7) for at in (.09, .31, .5, .72)]
    return mix(.9, *claps, (low_pass(hey(205, .5), 2400), .15, .5))


@clip(2.6, aim=MOVE)
def cheer():
    """People in the street call and clap."""
    calls = [(low_pass(hey(chance.uniform(150, 420), chance.uniform(.7, 1.5)), chance.uniform(1800, 3800)), chance.uniform(0, .5), chance.uniform(.3, .8)) for _ in range(22)]
    again = [(low_pass(hey(chance.uniform(180, 430), .5), 2600), chance.uniform(1, 1.8), chance.uniform(.2, .45)) for _ in range(9)]
    claps = [(noise(.06, 800, 3200) * get_decay(.06, .009), at, chance.uniform(.25, .6) * (1.2 - at / 2.6)) for at in chance.uniform(.15, 2.45, 90)]
    return mix(2.6, *calls, *again, *claps)


def create_clip(name):
    recipe, length, aim, top = RECIPES[name]
    # Each clip has its own random seed, so that it is the same whether it is created alone or with the others.
    chance.bit_generator.state = type(chance.bit_generator)(sum(name.encode())).state
    write_clip(name, limit_length_and_loudness(recipe(), length, aim, top))


if __name__ == "__main__":
    create_clips(create_clip, RECIPES, sys.argv[1:])
