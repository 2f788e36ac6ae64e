#!/usr/bin/python3
"""Measures the sounds in content/Audio, for developers who can't listen to them: length, peak, loudest moment, brightness, and the seam of loops."""
import json
import subprocess
import sys

import numpy as np

from synth import AUDIO, RATE, measure_loudness


def read_samples(path):
    info = json.loads(subprocess.run(["ffprobe", "-v", "error", "-of", "json", "-show_entries", "stream=channels", path], capture_output=True, check=True).stdout)
    channels = info["streams"][0]["channels"]
    data = subprocess.run(["ffmpeg", "-v", "error", "-i", path, "-f", "f32le", "-ar", str(RATE), "-"], capture_output=True, check=True).stdout
    return np.frombuffer(data, "<f4").reshape(-1, channels).T.astype(float)


def measure(path):
    sound = read_samples(path)
    middle = sound.mean(axis=0)
    spectrum = np.abs(np.fft.rfft(middle)) ** 2
    pitches = np.fft.rfftfreq(len(middle), 1 / RATE)
    peak = np.max(np.abs(sound))
    row = {
        "seconds": middle.size / RATE,
        "peak dB": 20 * np.log10(peak),
        "loudest LUFS": measure_loudness(middle),
        "mean LUFS": measure_loudness(middle, middle.size / RATE),
        "centre Hz": np.sum(pitches * spectrum) / np.sum(spectrum),
        "above 5 kHz %": 100 * np.sum(spectrum[pitches > 5000]) / np.sum(spectrum),
        "silence ms": 1000 * np.argmax(np.abs(middle) > 0.01 * peak) / RATE,
    }
    if path.suffix == ".ogg":
        # The difference between the last and the first sample, compared to the usual difference between two samples.
        steps = np.abs(np.diff(sound, axis=1))
        row["seam"] = np.max(np.abs(sound[:, 0] - sound[:, -1])) / np.percentile(steps, 99)
    return row


def main(wanted):
    total = 0
    for path in sorted(AUDIO.rglob("*.*")):
        if path.suffix not in (".wav", ".ogg"):
            continue
        total += path.stat().st_size
        if not wanted or path.stem in wanted:
            row = measure(path)
            print(f"{path.stem:28}" + "  ".join(f"{name} {value:8.2f}" for name, value in row.items()))
    print(f"{total / 1e6:.1f} MB in all")


if __name__ == "__main__":
    main(set(sys.argv[1:]))
