"""Converts notes to sound. Each part of a song is played separately with the free soundfont, so that the parts can be mixed.

The soundfont comes from Debian's musescore-general-soundfont-small; The environment variable SOUNDFONT can name another file.
"""
import concurrent.futures
import os
import struct
import subprocess
import tempfile

import numpy as np
from scipy import fft

from synth import RATE, chance

SOUNDFONT = os.environ.get("SOUNDFONT", "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3")
TICKS = 480
PAN_WIDTH = 2
HITS = {"kick": 36, "stick": 37, "snare": 38, "clap": 39, "snare2": 40, "tom_low": 45, "tom_mid": 47, "tom_high": 50, "hat": 42, "pedal": 44,
        "open": 46, "crash": 49, "ride": 51, "tambourine": 54, "cowbell": 56, "bongo": 60, "bongo_low": 61, "conga": 63, "conga_low": 64,
        "agogo": 67, "cabasa": 69, "maracas": 70, "guiro": 73, "claves": 75, "block": 76, "block_low": 77, "triangle": 81, "shaker": 82}


class Part:
    def __init__(self, name, program, volume, pan, reverb, swing, lift):
        self.name, self.program, self.volume, self.pan, self.reverb, self.swing, self.lift = name, program, volume, pan, reverb, swing, lift
        self.events = []

    def note(self, beat, length, pitch, strength=90):
        channel = 9 if self.program is None else 0
        pitch += 0 if self.program is None else self.lift
        strength = int(max(1, min(127, strength)))
        if round(beat * 4 % 2, 3) == 1:
            beat += self.swing
        beat = max(0.0, beat + chance.normal(0, 0.004 if self.program is None else 0.009))      # small timing differences, as with a human player
        self.events.append((round(beat * TICKS), 1, bytes([0x90 | channel, pitch, strength])))
        self.events.append((round((beat + length) * TICKS), 0, bytes([0x80 | channel, pitch, 0])))

    def chord(self, beat, length, pitches, strength=80, strum=0.0):
        for k, pitch in enumerate(pitches):
            self.note(beat + k * strum, length - k * strum, pitch, strength)

    def bend(self, beat, amount):
        """Bends the present notes by `amount` semitones, two at most."""
        value = int(8192 + max(-1, min(1, amount / 2)) * 8191)
        self.events.append((round(beat * TICKS), 0, bytes([0xE0, value & 127, value >> 7])))

    def midi(self, tempo):
        channel = 9 if self.program is None else 0
        # With headphones, the instruments would be too close together in their original places.
        pan = max(10, min(118, 64 + (self.pan - 64) * PAN_WIDTH))
        setup = [(7, self.volume), (10, pan), (91, self.reverb), (93, 0)]
        track = b"\0\xff\x51\x03" + struct.pack(">I", round(60e6 / tempo))[1:]
        track += b"".join(bytes([0, 0xB0 | channel, control, value]) for control, value in setup)
        if self.program is not None:
            track += bytes([0, 0xC0, self.program])
        now = 0
        for at, _, message in sorted(self.events):
            track += _encode_ticks(at - now) + message
            now = at
        track += b"\0\xff\x2f\0"
        return b"MThd" + struct.pack(">IHHH", 6, 0, 1, TICKS) + b"MTrk" + struct.pack(">I", len(track)) + track


def _encode_ticks(ticks):
    out = [ticks & 127]
    while ticks := ticks >> 7:
        out.insert(0, 128 | ticks & 127)
    return bytes(out)


class Song:
    """A song of `beats` beats at `tempo` beats per minute. Every second sixteenth is delayed by `swing` beats, and everything is transposed by `lift`
    semitones. Notes that are still audible after the end continue at the start, so that the song can be repeated without a click."""

    def __init__(self, tempo, beats, tail=4.0, swing=0.0, lift=0):
        # Filters over the whole loop are only fast if its length has small prime factors. So the tempo is changed by less than 0.1 %.
        self.samples = fft.next_fast_len(round(beats * 60 / tempo * RATE))
        self.tempo, self.beats, self.tail, self.swing, self.lift = beats * 60 * RATE / self.samples, beats, tail, swing, lift
        self.parts = []
        self.drums = self.part("drums", None)

    @property
    def beat(self):
        """The seconds of a beat."""
        return 60 / self.tempo

    def part(self, name, program, volume=100, pan=64, reverb=30):
        self.parts.append(Part(name, program, volume, pan, reverb, self.swing, self.lift))
        return self.parts[-1]

    def stems(self):
        """Returns the sound of each part by name, as a seamless loop with the channels as rows."""
        with concurrent.futures.ThreadPoolExecutor(4) as pool:
            return dict(zip((p.name for p in self.parts), pool.map(self._render, self.parts)))

    def play(self):
        return sum(self.stems().values())

    def _render(self, part):
        with tempfile.TemporaryDirectory() as folder:
            with open(f"{folder}/part.mid", "wb") as file:
                file.write(part.midi(self.tempo))
            subprocess.run(["fluidsynth", "-ni", "-q", "-g", "0.6", "-r", str(RATE), "-o", "synth.reverb.room-size=0.45", "-o", "synth.reverb.level=0.5",
                            "-T", "raw", "-O", "float", "-F", f"{folder}/part.raw", SOUNDFONT, f"{folder}/part.mid"],
                           check=True, stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
            sound = np.fromfile(f"{folder}/part.raw", "<f4").reshape(-1, 2).T.astype(float)
        return make_seamless(sound[:, :self.samples + int(self.tail * RATE)], self.samples)


def make_seamless(sound, samples):
    """Cuts a sound to a length, and adds the rest to its start."""
    loop = np.zeros((len(sound), samples))
    for at in range(0, sound.shape[1], samples):
        piece = sound[:, at:at + samples]
        loop[:, :piece.shape[1]] += piece
    return loop
