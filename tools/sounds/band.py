"""Tools for composing: notes as text, chords by name, drum patterns, a few synthesizers, and a mixer whose effects work for seamless loops."""
import re

import numpy as np
from scipy import fft

from midi import HITS
from synth import RATE, chance, get_times, get_decay, noise, tone

STEP = 0.25     # a sixteenth, in beats
HALF_TONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "M7": (0, 4, 7, 11), "9": (0, 4, 10, 14), "m9": (0, 3, 10, 14),
          "6": (0, 4, 7, 9), "m6": (0, 3, 7, 9), "sus": (0, 5, 7), "7sus": (0, 5, 7, 10), "dim": (0, 3, 6, 9), "5": (0, 7)}


def parse_tone(name):
    """Bb4 -> 70."""
    letter, sign, octave = re.fullmatch(r"([A-G])([b#]?)(-?\d)", name).groups()
    return HALF_TONES[letter] + {"b": -1, "#": 1, "": 0}[sign] + 12 * (int(octave) + 1)


def get_root_pitch(name, octave=2):
    """Returns the root note of a chord: Bbm7 -> Bb in this octave."""
    return parse_tone(re.match(r"[A-G][b#]?", name)[0] + str(octave))


def get_chord_pitches(name, low=57):
    """Returns the notes of a chord within the octave above `low`, so that the notes of two successive chords are close together."""
    base, kind = re.fullmatch(r"([A-G][b#]?)(.*)", name).groups()
    return sorted((parse_tone(base + "4") + step - low) % 12 + low for step in CHORDS[kind])


def play_tune(part, beat, notes, strength=92, lift=0, legato=0.92):
    """Adds a melody such as "G4/2 -/1 C5/4": pitch and length in sixteenths. "-" is a rest, "!" an accent, and "~" a slide up to the note."""
    for word in notes.split():
        name, length = word.split("/")
        length = float(length) * STEP
        if not name.startswith("-"):
            accent = 14 if "!" in name else 0
            pitch = parse_tone(name.strip("!~")) + lift
            if "~" in name:
                part.note(beat - 0.07, 0.09, pitch - 1, strength - 22)
            on_beat = 5 if beat % 1 == 0 else 0
            part.note(beat, length * legato, pitch, strength + accent + on_beat + int(chance.integers(-3, 4)))
        beat += length
    return beat


LOUD = {"X": 118, "x": 98, "o": 74, ".": 0, "-": 46}


def play_beat_pattern(drums, beat, **patterns):
    """Adds one or more bars of drums, such as kick="X...x...". Each letter is a sixteenth: X loud, x normal, o soft, - a ghost note."""
    for name, pattern in patterns.items():
        for k, letter in enumerate(pattern.replace(" ", "")):
            if LOUD[letter]:
                drums.note(beat + k * STEP, 0.2, HITS[name], LOUD[letter] + int(chance.integers(-4, 5)))


def play_rhythm(part, beat, pattern, pitches, length=0.2, strength=0, strum=0.0):
    """Adds the same chord or note on each letter of a pattern."""
    for k, letter in enumerate(pattern.replace(" ", "")):
        if LOUD[letter]:
            part.chord(beat + k * STEP, length, pitches, LOUD[letter] + strength, strum)


# --- synthesizers, which are used like the parts of a song ---

class Synth:
    """A part whose notes are created by a function (pitch in Hz, seconds, strength from 0 to 1) -> sound."""

    def __init__(self, song, voice, width=0.0):
        self.song, self.voice, self.width = song, voice, width
        self.sound, self.known = np.zeros((2, song.samples)), {}

    def note(self, beat, length, pitch, strength=90):
        key = (pitch, round(length, 3), round(strength / 12))
        if key not in self.known:
            self.known[key] = self.voice(440 * 2 ** ((pitch - 69) / 12), length * self.song.beat, strength / 127)
        sound = self.known[key]
        start = round(beat * self.song.beat * RATE)
        for side in (0, 1):
            late = int(side * self.width * RATE)
            np.add.at(self.sound[side], (start + late + np.arange(len(sound))) % self.song.samples, sound)

    def chord(self, beat, length, pitches, strength=80, strum=0.0):
        for k, pitch in enumerate(pitches):
            self.note(beat + k * strum, length, pitch, strength)


def saw_tone(pitch, length, bright, detune=(0.0,)):
    """Returns a sawtooth wave without its shrill partials. They fade out above `bright` (in Hz, a number or a curve)."""
    t, out = get_times(length), 0
    for cents in detune:
        f = pitch * 2 ** (cents / 1200)
        start = chance.random() * 2 * np.pi if len(detune) > 1 else 0
        for k in range(1, int(min(60, 9000 / f)) + 1):
            out = out + np.sin(2 * np.pi * k * f * t + k * start) / k / np.sqrt(1 + (k * f / bright) ** 6)
    return out / len(detune) ** 0.5


def growl_bass(pitch, length, strength):
    """A bass sound that is bright at the beginning and quickly gets dull, with a sine wave one octave below."""
    t = get_times(length + 0.04)
    bright = 220 + 2400 * strength ** 2 * 0.5 ** (t / 0.055)
    gate = np.minimum(t / 0.003, 1) * np.clip((length + 0.03 - t) / 0.03, 0, 1)
    return np.tanh((saw_tone(pitch, length + 0.04, bright) * 0.9 + 0.6 * np.sin(2 * np.pi * pitch * t)) * 1.4) * gate * strength


def pad(pitch, length, strength):
    t = get_times(length + 0.5)
    swell = np.minimum(t / 0.25, 1) * np.clip((length + 0.5 - t) / 0.5, 0, 1)
    return saw_tone(pitch, length + 0.5, 1500, (-11, -4, 5, 12)) * swell * strength * 0.4


def lead(pitch, length, strength):
    t = get_times(length + 0.12)
    wobble = pitch * (1 + 0.006 * np.sin(2 * np.pi * 5.5 * t) * np.clip((t - 0.18) / 0.2, 0, 1))
    sound = tone(wobble, length + 0.12, [1, .08, .5, .05, .28, .03, .14, .02, .07])
    return sound * np.minimum(t / 0.005, 1) * np.clip((length + 0.12 - t) / 0.12, 0, 1) * (0.7 + 0.3 * 0.5 ** (t / 0.08)) * strength * 0.5


def pluck(pitch, length, strength):
    length = max(length, 0.3)
    t = get_times(length)
    return saw_tone(pitch, length, 350 + 3800 * strength * 0.5 ** (t / 0.05), (-5, 5)) * get_decay(length, 0.09) * strength * 0.7


def drum_machine(song):
    """Electronic drums with the same keys as the others."""
    def hit(pitch, length, strength):
        name = {round(440 * 2 ** ((number - 69) / 12), 3): name for name, number in HITS.items()}[round(pitch, 3)]
        if name == "kick":
            t = get_times(0.32)
            return (np.sin(2 * np.pi * np.cumsum(48 + 190 * 0.5 ** (t / 0.012)) / RATE) * get_decay(0.32, 0.075) * 1.25 + 0.2 * noise(0.32, 1500, 5000) * get_decay(0.32, 0.002)) * strength
        if name in ("snare", "clap"):
            body = tone(185, 0.24, (1, 0.4)) * get_decay(0.24, 0.03) * (0.6 if name == "snare" else 0)
            return (body + 1.5 * noise(0.24, 900, 6500) * get_decay(0.24, 0.045)) * strength * 0.85
        if name in ("tom_low", "tom_mid", "tom_high"):
            base = {"tom_low": 88, "tom_mid": 124, "tom_high": 170}[name]
            return tone(base * (1 + 0.5 * 0.5 ** (get_times(0.35) / 0.03)), 0.35, (1, 0.2)) * get_decay(0.35, 0.07) * strength
        if name == "crash":
            return 0.8 * noise(1.8, 2500, 8000) * get_decay(1.8, 0.35) * strength
        half = {"open": 0.07, "hat": 0.014, "shaker": 0.02}[name]
        return 0.7 * noise(0.25, 5000, 9000) * get_decay(0.25, half) * strength
    return Synth(song, hit)


# --- the mixer: all effects continue from the end of the loop to its start ---

def filter_sound(sound, low=20.0, high=16000.0, lift=0.0, at=2500.0):
    """Filters out everything below `low` and above `high`, and raises the range around `at` by `lift` decibels."""
    f = np.maximum(fft.rfftfreq(sound.shape[-1], 1 / RATE), 1)
    gain = 1 / np.sqrt(1 + (low / f) ** 4) / np.sqrt(1 + (f / high) ** 4) * 10 ** (lift / 20 * np.exp(-np.log2(f / at) ** 2))
    return fft.irfft(fft.rfft(sound) * gain, sound.shape[-1])


def pan_sound(sound, place):
    """Places a sound between left (-1) and right (1)."""
    return sound * np.array([[np.cos((place + 1) * np.pi / 4)], [np.sin((place + 1) * np.pi / 4)]]) * 2 ** 0.5


def start_earlier(song, sound, beats):
    """Moves the last beats of a loop to its start. So an introduction can be written after the music into which the loop returns."""
    return np.roll(sound, round(beats * song.beat * RATE), axis=1)


def create_riser(song, beat, beats):
    """Returns noise that gets louder and higher for some beats, and stops at the end of the last one."""
    length = beats * song.beat
    t = get_times(length) / length
    sound = np.zeros((2, song.samples))
    for side in (0, 1):
        rise = noise(length, 250 * 8 ** t, 1800 * 5 ** t) * t ** 2 * np.clip((1 - t) * length / 0.02, 0, 1)
        sound[side, (round(beat * song.beat * RATE) + np.arange(len(rise))) % song.samples] += rise
    return sound


def widen(sound, factor=1.5):
    """Raises the difference between left and right above the bass. The sum of both, which a phone plays, remains the same."""
    difference = (sound[0] - sound[1]) / 2
    extra = (factor - 1) * filter_sound(difference, low=250)
    return sound + np.array([extra, -extra])


def add_echo(song, sound, beats=0.75, share=0.3, times=4):
    """Adds an echo in time with the music, alternately left and right."""
    out = sound.copy()
    for k in range(1, times + 1):
        out += share ** k * filter_sound(np.roll(sound[::-1] if k % 2 else sound, round(k * beats * song.beat * RATE), axis=1), 250, 4500)
    return out


def add_reverb(sound, half=0.35, share=0.2):
    """Adds reverb."""
    count = sound.shape[1]
    tail = chance.standard_normal((2, count)) * 0.5 ** (np.arange(count) / RATE / half)
    tail /= np.sqrt(np.sum(tail ** 2, axis=1, keepdims=True))
    room = fft.irfft(fft.rfft(sound) * fft.rfft(tail), count)
    return sound + share * filter_sound(room, 250, 5000)


def lower_on_beats(song, sound, beats, depth=0.5, half=0.07):
    """Lowers the volume at each beat of the bass drum (sidechain)."""
    t = get_times(0.6)
    dip = np.zeros(song.samples)
    for beat in beats:
        at = (round(beat * song.beat * RATE) + np.arange(len(t))) % song.samples
        dip[at] = np.maximum(dip[at], depth * 0.5 ** (t / half))
    return sound * (1 - dip)


def measure_level(sound):
    """Returns the loudness of the whole sound in LUFS."""
    power = np.mean(filter_sound(sound, 60, 20000, 3.5, 5000) ** 2, axis=1).sum()
    return 10 * np.log10(power + 1e-12) - 0.7


def mix_stems(stems, aim=-14.5):
    """Mixes stems (sound, decibels) to a constant loudness. Peaks are softly limited to -1 dB."""
    # All stems first get the same loudness, so that the decibels mean the same for each instrument.
    whole = sum(sound * 10 ** ((gain - measure_active_level(sound)) / 20) for sound, gain in stems)
    whole = widen(filter_sound(whole, 32, 13500))
    whole /= np.max(np.abs(whole))
    soft, hard = 0.2, 12.0
    for _ in range(9):
        drive = (soft * hard) ** 0.5
        pressed = np.tanh(whole * drive) * 0.87
        soft, hard = (drive, hard) if measure_level(pressed) < aim else (soft, drive)
    return pressed


def measure_active_level(sound):
    """Returns the loudness of a stem, without its silent parts."""
    size = RATE // 2
    blocks = filter_sound(sound, 60, 20000, 3.5, 5000)[:, :sound.shape[1] // size * size].reshape(2, -1, size)
    power = np.mean(blocks ** 2, axis=2).sum(axis=0)
    return 10 * np.log10(np.mean(power[power > np.max(power) / 100]) + 1e-12)
