#!/usr/bin/python3
"""Creates the endless sounds: water, wind, engines, a crowd. Everything that passes the end of a loop continues at its start, so that there is no audible seam."""
import subprocess
import sys
import tempfile

import numpy as np
from scipy import signal

from effects import bell, clank, knock, thud
from midi import Song
from synth import RATE, chance, get_times, get_decay, measure_loudness, low_pass, create_clips, tone, write_clip

RECIPES = {}

GULL_VOLUME = 0.8


def loop(length, aim=-21.0):
    """Registers a function that creates a loop. `aim` is its average loudness in LUFS."""
    def register(recipe):
        RECIPES[recipe.__name__] = (recipe, length, aim)
        return recipe
    return register


# --- seamless sounds ---

def hiss(length, low, high, steep=2):
    """Returns noise between two frequencies that can be repeated after `length`."""
    count = int(length * RATE)
    f = np.maximum(np.fft.rfftfreq(count, 1 / RATE), 1)
    shape = 1 / np.sqrt(1 + (low / f) ** (2 * steep)) / np.sqrt(1 + (f / high) ** (2 * steep))
    sound = np.fft.irfft(shape * np.exp(2j * np.pi * chance.random(len(f))), count)
    return sound / np.std(sound)


def get_swell(length, waves, depth=1.0):
    """Returns a volume curve that slowly varies between 1 - depth and 1. It consists of whole waves, so that it can be repeated."""
    t = get_times(length) / length
    line = sum(np.sin(2 * np.pi * (k * t + chance.random())) / k ** 0.5 for k in range(1, waves + 1))
    return 1 - depth * (line.max() - line) / (line.max() - line.min())


def place_parts(length, *parts):
    """Mixes sounds (sound, start, volume) into a loop. Parts that pass its end continue at the start."""
    whole = np.zeros(int(length * RATE))
    for sound, start, gain in parts:
        np.add.at(whole, (int(start * RATE) + np.arange(len(sound))) % len(whole), gain * sound)
    return whole


def sound_from_afar(sound, half=0.25, share=0.7, dull=2200):
    """Makes a sound distant, with echoes of the houses and less treble."""
    echo = chance.standard_normal(len(sound)) * 0.5 ** (np.arange(len(sound)) / RATE / half)
    f = np.fft.rfftfreq(len(sound), 1 / RATE)
    room = np.fft.rfft(echo) / np.sqrt(np.sum(echo ** 2))
    return np.fft.irfft(np.fft.rfft(sound) * ((1 - share) + share * room) / np.sqrt(1 + (f / dull) ** 4), len(sound))


def gull(pitch, cries=3):
    """The calls of a gull, each a little lower than the one before."""
    parts = []
    for k in range(cries):
        length = .34 - .03 * k
        curve = np.interp(get_times(length), (0, .05, .14, length), (.8, 1.22, 1.1, .72)) * pitch * (1 - .05 * k)
        cry = tone(curve, length, (.5, 1, .6, .35, .2)) * np.interp(get_times(length), (0, .02, length * .6, length), (0, 1, .7, 0))
        parts.append((np.tanh(1.6 * cry * (1 + .25 * np.sin(2 * np.pi * 46 * get_times(length)))), k * .4, 1 - .15 * k))
    return place_parts(cries * .4 + .1, *parts)


# --- places ---

@loop(8)
def water():
    bubbles = []
    for _ in range(420):
        length, pitch = chance.uniform(.03, .09), chance.uniform(320, 1300)
        rise = pitch * (1 + chance.uniform(.1, .5) * get_times(length) / length)
        bubbles.append((tone(rise, length) * get_decay(length, length / 4, length / 6), chance.uniform(0, 8), chance.uniform(.1, .5)))
    gulls = sound_from_afar(place_parts(8, (gull(690), 1.1, 1), (gull(810, 2), 4.9, .6)), .35, .5, 3500)
    return hiss(8, 180, 700) * get_swell(8, 5, .35) * .3 + hiss(8, 900, 2600) * get_swell(8, 7, .5) * .1 + place_parts(8, *bubbles) + GULL_VOLUME * gulls


@loop(10)
def wind():
    gusts = sum(hiss(10, pitch * .8, pitch * 1.25, 3) * get_swell(10, 4, .9) * gain for pitch, gain in ((170, 1), (290, .9), (430, .6), (640, .35), (980, .15)))
    return gusts + 2 * GULL_VOLUME * sound_from_afar(place_parts(10, (gull(740), 2.2, 1), (gull(640, 2), 6.8, .7)), .35, .5, 3500)


def chirp(start, end, length):
    t = get_times(length) / length
    return tone(start + (end - start) * t, length, (1, .12)) * np.sin(np.pi * t) ** 1.3


@loop(12, aim=-36)
def forest():
    songs = []
    for at, gain in ((.6, 1), (4.1, .7), (8.9, .9)):                           # a tit: two notes, three times
        for k in range(3):
            songs += [(chirp(3100, 3000, .11), at + k * .34, gain), (chirp(2450, 2400, .13), at + k * .34 + .15, gain * .9)]
    for at, gain in ((2.4, .6), (6.6, .8), (10.6, .5)):                        # a blackbird: slow, low, ends in a twitter
        for k, (a, b, length) in enumerate(((1700, 1900, .2), (2100, 1750, .24), (1850, 2300, .16), (2700, 2500, .07), (2900, 2600, .07))):
            songs.append((chirp(a, b, length), at + k * .23, gain))
    for at in (3.6, 7.9, 11.5):                                                # sparrows
        songs += [(chirp(2900, 3500, .05), at + k * .12 + chance.uniform(0, .03), .35) for k in range(4)]
    for k in range(2):                                                         # a cuckoo far away
        songs += [(tone(660, .22) * get_decay(.22, .12, .03), 5.2 + k * 1.1, .3), (tone(523, .3) * get_decay(.3, .14, .03), 5.55 + k * 1.1, .3)]
    leaves = hiss(12, 900, 3000, 1) * get_swell(12, 6, .7) * .055
    return sound_from_afar(place_parts(12, *songs), .3, .45, 4500) + leaves


CALLS = [("it", "Pomodori freschi, signora, venga a vedere!"), ("es", "Naranjas dulces, dos por uno!"), ("fr", "Allez, allez, les belles fraises!"),
         ("de", "Frische Brötchen, greifen Sie zu!"), ("pt", "Olha o peixe fresco, freguesa!"), ("en", "Lovely apples, come and have a look!")]
TALK = ["well I told her so but she would not listen to me at all", "how much is this one over there", "no no the other one please thank you",
        "have you seen the weather today it is wonderful", "and then he ran down the street with the bag", "come along we are late again"]


def speech(language, text, kind, speed, pitch):
    with tempfile.NamedTemporaryFile(suffix=".wav") as file:
        subprocess.run(["espeak-ng", "-v", f"{language}+{kind}", "-s", str(speed), "-p", str(pitch), "-w", file.name, text], check=True, stderr=subprocess.DEVNULL)
        raw = subprocess.run(["sox", file.name, "-t", "f32", "-r", str(RATE), "-c", "1", "-", "gain", "-n", "-6"], check=True, capture_output=True).stdout
    return np.frombuffer(raw, "<f4").astype(float)


@loop(12, aim=-17)
def market():
    people = []
    for k in range(30):
        kind = ("m1", "f1", "m3", "f2", "m5", "f4", "m7", "f3")[k % 8]
        voice = speech(("en", "it", "es", "fr")[k % 4], TALK[k % 6], kind, 130 + k * 3, 25 + k * 37 % 55)
        people.append((low_pass(voice, 1700), chance.uniform(0, 12), .5))
    calls = [(low_pass(speech(language, text, ("m2", "f2", "m4")[k % 3], 125, 60), 2400), k * 2 + .4, .55) for k, (language, text) in enumerate(CALLS)]
    return sound_from_afar(place_parts(12, *people), .35, .75, 1500) + sound_from_afar(place_parts(12, *calls), .45, .8, 2000) + hiss(12, 150, 600) * .006


@loop(16, aim=-27)
def town():
    """The sounds of a town from some distance: traffic, a horn, a bicycle bell."""
    def passing(length, pitch):
        t = get_times(length) / length
        motor = tone(pitch * (1.06 - .12 * t), length, (1, .8, .6, .5, .3, .2)) * .5 + hiss(length, 140, 900)[:len(t)] * .8
        return motor * np.sin(np.pi * t) ** 3
    cars = [(passing(length, pitch), at, gain) for length, pitch, at, gain in ((5, 62, 0, .5), (4, 78, 5.2, .42), (6, 55, 8.4, .55), (3.4, 84, 12.6, .35))]
    horn = tone(392, .28, (1, .7, .5, .4)) * get_decay(.28, .2, .02)
    bells = [(bell(2093, .3, .05), at, .10) for at in (3.1, 3.22, 11.0, 11.12)]
    return sound_from_afar(place_parts(16, *cars, (horn, 6.9, .16), (horn, 7.25, .12), *bells), .5, .8, 1500) + hiss(16, 70, 420) * .05 * get_swell(16, 5, .5)


# --- machines ---

@loop(2)
def car():
    """An idling engine with four cylinders, one of which is a little weaker."""
    t, turns = get_times(2), 24
    hum = sum(chance.uniform(.5, 1) / k ** 1.1 * np.sin(2 * np.pi * (turns / 2 * k * t + chance.random())) for k in range(2, 26))
    beat = np.maximum(0, np.sin(2 * np.pi * turns * t)) ** 3
    return hum * .5 * (1 + .12 * np.sin(2 * np.pi * 6 * t)) + hiss(2, 200, 900) * (.05 + .25 * beat) + hiss(2, 1200, 2600) * .02 * beat


@loop(1, aim=-18)
def policevehicle():
    """A siren with two tones of half a second. Both consist of whole waves."""
    t = get_times(1)
    high = 1 / (1 + np.exp(-np.sin(2 * np.pi * (t + .5)) * 60))
    phase = 2 * np.pi * np.cumsum(587 + (784 - 587) * high) / RATE
    phase *= round(phase[-1] / 2 / np.pi) * 2 * np.pi / phase[-1]
    return sum(a * np.sin(k * phase) for k, a in ((1, 1), (2, .35), (3, .4), (4, .12), (5, .15))) * (1 - .25 * np.abs(np.cos(2 * np.pi * t)) ** 30)


@loop(6)
def construction():
    blows = [(knock(330, .3, .03), at, gain) for at, gain in ((.1, 1), (.55, .9), (1.0, 1), (1.45, .85), (3.1, .9), (3.5, 1), (3.9, .9))]
    iron = [(clank(410, .5, .06), at, .35) for at in (2.2, 5.4)]
    saw = []
    for k in range(5):
        stroke = hiss(1, 500, 1900)[:int(.26 * RATE)] * np.sin(np.pi * np.linspace(0, 1, int(.26 * RATE))) * (1 + .5 * signal.square(2 * np.pi * 70 * get_times(.26)))
        saw.append((stroke, 4.2 + k * .36, .16 if k % 2 else .11))
    return sound_from_afar(place_parts(6, *blows, *iron, *saw), .22, .5, 2200) + hiss(6, 80, 300) * .01


@loop(0.9, aim=-15)
def lowenergy():
    """A heartbeat. Most of it is above 200 Hz, because small loudspeakers can't play lower sounds."""
    def beat(pitch):
        return tone(pitch * (1 + .8 * 0.5 ** (get_times(.2) / .02)), .2, (.7, .8, .9, 1, 1, .9, .7, .5, .3)) * get_decay(.2, .04, .004)
    return place_parts(.9, (beat(56), .02, 1), (beat(48), .27, .75), (thud(60, .1), .02, .15))


@loop(1, aim=-28)
def scoreup():
    """Coins that are counted quickly: 16 small bells with two alternating pitches."""
    return place_parts(1, *((bell((1046.5, 1318.5, 1174.7, 1318.5)[k % 4], .15, .02), k / 16, .7 + .3 * (k % 2 == 0)) for k in range(16)))


@loop(6, aim=-27)
def icecreamtruck():
    """A music box, with twelve beats in waltz time."""
    song = Song(120, 12, tail=3)
    box, low = song.part("box", 10, reverb=60), song.part("low", 8, volume=80, reverb=60)
    melody = ((0, 1, 76), (1, .5, 79), (1.5, .5, 77), (2, 1, 76), (3, 1, 81), (4, .5, 84), (4.5, .5, 81), (5, 1, 79),
              (6, .5, 77), (6.5, .5, 79), (7, .5, 77), (7.5, .5, 74), (8, 1, 71), (9, 1, 72), (10, .5, 79), (10.5, .5, 76), (11, 1, 72))
    for beat, length, pitch in melody:
        box.note(beat, length, pitch, 100 if beat % 3 == 0 else 86)
    for bar, (root, chord) in enumerate(((60, (64, 67)), (53, (60, 65)), (55, (59, 65)), (60, (64, 67)))):
        low.note(bar * 3, 1, root, 80)
        for beat in (1, 2):
            low.chord(bar * 3 + beat, .6, chord, 56)
    return sound_from_afar(song.play().mean(axis=0), share=0, dull=6000)


def create_clip(name):
    recipe, length, aim = RECIPES[name]
    chance.bit_generator.state = type(chance.bit_generator)(sum(name.encode())).state
    sound = recipe()[:int(length * RATE)]
    sound = sound / np.max(np.abs(sound))
    # Sets the average loudness. Loud moments are softly limited, to -3 dB at most.
    for drive in np.geomspace(1, 6, 20):
        pressed = np.tanh(sound * drive) / np.tanh(drive) * 10 ** (-3 / 20)
        if measure_loudness(pressed, length) >= aim + 4:
            break
    write_clip(name, pressed * min(1, 10 ** ((aim + 6 - measure_loudness(pressed, length)) / 20)), quality=5)


if __name__ == "__main__":
    create_clips(create_clip, RECIPES, sys.argv[1:])
