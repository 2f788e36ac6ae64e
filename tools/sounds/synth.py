"""Basic sounds: tones, struck things, filtered noise and a voice. Sounds are arrays with 44100 samples per second."""
import multiprocessing
import pathlib
import subprocess

import numpy as np
from scipy import fft, signal

ROOT = pathlib.Path(__file__).resolve().parents[2]
AUDIO = ROOT / "content/Audio"
RATE = 44100

chance = np.random.default_rng(1)


def get_times(length):
    return np.arange(int(length * RATE)) / RATE


def interpolate_points(points, length):
    """Returns a curve through the points (second, value), for pitches and volumes."""
    times, values = zip(*points)
    return np.interp(get_times(length), times, values)


def get_decay(length, half, attack=0.002):
    """Returns the volume curve of a struck or plucked thing: full at once, and half after `half` seconds."""
    t = get_times(length)
    return np.minimum(t / attack, 1) * 0.5 ** (t / half)


def tone(pitch, length, overtones=(1.0,)):
    """Returns a constant tone. `pitch` is a number or a curve, and `overtones` are the strengths of the 1st, 2nd, 3rd … partial."""
    phase = 2 * np.pi * np.cumsum(np.broadcast_to(pitch, int(length * RATE))) / RATE
    return sum(strength * np.sin((k + 1) * phase) for k, strength in enumerate(overtones))


def struck_tone(length, *partials):
    """Returns the sound of a struck thing. Partials are (pitch, strength, seconds until half as loud)."""
    t = get_times(length)
    return sum(strength * np.sin(2 * np.pi * pitch * t) * get_decay(length, half, 0.0008) for pitch, strength, half in partials)


def noise(length, low, high, slope=2.0):
    """Returns noise between two frequencies, which are numbers or curves. Beyond them it fades out. A greater `slope` makes this steeper."""
    count = int(length * RATE)
    pitches, times, grid = signal.stft(chance.standard_normal(count + 2048), RATE, nperseg=512)
    low, high = (np.interp(times, np.linspace(0, length, len(b)), b) if np.ndim(b) else np.full(len(times), float(b)) for b in (low, high))
    f = np.maximum(pitches, 20)[:, None]
    grid *= np.minimum(1, f / low) ** (2 * slope) * np.minimum(1, high / f) ** (2 * slope)
    sound = signal.istft(grid, RATE, nperseg=512)[1][:count]
    return sound / (np.sqrt(np.mean(sound ** 2)) + 1e-9) * 0.3


def mix(length, *parts):
    """Mixes sounds, given as (sound, start, volume)."""
    whole = np.zeros(int(length * RATE))
    for sound, start, loudness in parts:
        at = int(start * RATE)
        piece = sound[:len(whole) - at]
        whole[at:at + len(piece)] += loudness * piece
    return whole


# The formants of each vowel.
VOWELS = {"a": (750, 1150, 2500), "o": (540, 860, 2400), "u": (330, 800, 2250), "e": (540, 1800, 2500), "i": (300, 2150, 2900),
          "v": (640, 1200, 2400)}


def voice(length, pitches, vowels, loudness, breath=0.04, rough=1.5):
    """Returns the cry of a man. `pitches` and `loudness` are points (second, value), and `vowels` are points (second, letter)."""
    count = int(length * RATE)
    wobble = np.interp(get_times(length), np.linspace(0, length, max(3, int(length * 28))), chance.normal(0, 0.012, max(3, int(length * 28))))
    pitch = interpolate_points(pitches, length) * (1 + wobble)
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    formants = [interpolate_points([(at, VOWELS[letter][k]) for at, letter in vowels], length) for k in range(3)] + [np.full(count, 3400.0)]

    def throat(f):
        return sum(strength / np.sqrt(1 + ((f - formant) / width) ** 2)
                   for formant, strength, width in zip(formants, (1.0, 0.7, 0.32, 0.16), (55, 70, 110, 180)))

    cry = np.zeros(count)
    for k in range(1, 36):
        audible = np.clip((7500 - k * pitch) / 1500, 0, 1)
        cry += audible * throat(k * pitch) / k ** 0.75 * np.sin(k * phase + 0.4 * np.sin(k))
    cry = np.tanh(cry / np.max(np.abs(cry)) * rough * 0.65)
    air = noise(length, formants[1] * 0.7, formants[2] * 1.3) * breath * 6
    return (cry + air) * interpolate_points(loudness, length)


def low_pass(sound, pitch, order=2):
    return signal.sosfilt(signal.butter(order, pitch, "low", fs=RATE, output="sos"), sound)


def high_pass(sound, pitch, order=2):
    return signal.sosfilt(signal.butter(order, pitch, "high", fs=RATE, output="sos"), sound)


# The K-weighting of ITU-R BS.1770, as filters for 48,000 samples per second.
K_CURVE = [[1.53512485958697, -2.69169618940638, 1.19839281085285, 1, -1.69065929318241, 0.73248077421585],
           [1, -2, 1, 1, -1.99004745483398, 0.99007225036621]]


def weight_for_ear(sound):
    """Applies the K-weighting, which imitates the ear: hardly any bass, and a little more treble."""
    size = fft.next_fast_len(len(sound), real=True)
    weight = np.abs(signal.sosfreqz(K_CURVE, worN=fft.rfftfreq(size, 1 / RATE), fs=48000)[1])
    return fft.irfft(fft.rfft(sound, size) * weight, size)[:len(sound)]


def measure_loudness(sound, window=0.4):
    """Returns the loudness of the loudest moment in LUFS. Sounds that are shorter than `window` count as softer, as for the ear."""
    size = int(window * RATE)
    sums = np.cumsum(np.concatenate([[0], weight_for_ear(sound) ** 2, np.zeros(size)]))
    return -0.691 + 10 * np.log10(np.max(sums[size:] - sums[:-size]) / size + 1e-12)


def limit_length_and_loudness(sound, length, aim, top):
    """Cuts a sound to its length, removes frequencies above `top` and very low ones, and sets the loudness `aim`, with peaks of -3 dB at most."""
    sound = np.concatenate([sound, np.zeros(max(0, int(length * RATE) - len(sound)))])[:int(length * RATE)]
    sound = high_pass(low_pass(sound, top, 2), 35)
    start = np.argmax(np.abs(sound) > 0.01 * np.max(np.abs(sound)))
    sound = np.concatenate([sound[start:], np.zeros(start)])
    end = int(min(0.04, length / 4) * RATE)
    sound[-end:] *= np.linspace(1, 0, end) ** 1.5
    sound /= np.max(np.abs(sound))
    for drive in np.geomspace(0.3, 5, 24):     # as little compression as necessary for this loudness
        pressed = np.tanh(sound * drive)
        pressed *= 10 ** (-3 / 20) / np.max(np.abs(pressed))
        if measure_loudness(pressed) >= aim:
            break
    # Sounds that are too loud get a lower volume instead.
    return pressed * min(1, 10 ** ((aim - measure_loudness(pressed)) / 20))


def write_clip(name, sound, quality=None):
    """Writes a WAV file, or an OGG file if a quality is given. Channels are rows."""
    target = AUDIO / f"{name}.{'ogg' if quality else 'wav'}"
    target.parent.mkdir(parents=True, exist_ok=True)
    channels = 1 if sound.ndim == 1 else len(sound)
    data = (np.clip(sound.T, -1, 1) * 32767).astype("<i2").tobytes()
    raw = ["-f", "s16le", "-ar", str(RATE), "-ac", str(channels), "-i", "-"]
    codec = ["-c:a", "libvorbis", "-q:a", str(quality)] if quality else ["-c:a", "pcm_s16le"]
    subprocess.run(["ffmpeg", "-v", "error", "-y", *raw, "-map_metadata", "-1", "-fflags", "+bitexact", "-flags:a", "+bitexact", *codec, target],
                   input=data, check=True)


def create_clips(make, names, wanted):
    """Creates the wanted sounds in parallel, or all of them if none is named."""
    chosen = [name for name in names if not wanted or name in wanted]
    with multiprocessing.Pool() as pool:
        pool.map(make, chosen, 1)
    print(f"{len(chosen)} sounds written")
