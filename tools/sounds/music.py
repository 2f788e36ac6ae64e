#!/usr/bin/python3
"""Creates the five music tracks, and short pieces for the robbery, the results, the video and waiting dialogs. Each is written like a score, with
form, chords, melodies, bass and drums, and then mixed."""
import multiprocessing
import sys

from band import (STEP, Synth, add_echo, add_reverb, create_riser, drum_machine, filter_sound, get_chord_pitches, get_root_pitch, growl_bass, lead,
                  lower_on_beats, mix_stems, pad, pan_sound, play_beat_pattern, play_rhythm, play_tune, pluck, start_earlier)
from midi import Song
from synth import chance, write_clip


# The sound of coins is in C major. So music that is written in C minor is transposed to A minor, which has the same notes as C major.
TO_THE_COINS = -3


# The melody of the menu music, in G major. Each track of a run plays it once in a major key, so that the whole game has one tune.
TOWN_THEME = ("B4/2 D5/2 !G5/4 -/2 G5/2 A5/2 B5/2  A5/2 G5/2 E5/6 -/2 D5/2 E5/2  !G5/4 E5/2 G5/4 E5/2 D5/2 C5/2  D5/6 F#5/2 !A5/8 "
              "B4/2 D5/2 !G5/4 -/2 G5/2 A5/2 B5/2  A5/2 G5/2 E5/6 -/2 G5/2 A5/2  !C6/2 B5/2 A5/2 G5/2 F#5/2 E5/2 F#5/2 A5/2  !G5/8 -/8")

THEME_SECOND_VOICE = "G4/8 B4/8 G4/8 B4/8 E4/8 G4/8 F#4/8 A4/8 G4/8 B4/8 G4/8 B4/8 E4/8 F#4/8 G4/8 -/8"


def bars(first, names):
    """Returns (beat, chord) for each bar. In "G|Am D" the second bar has two chords of half a bar."""
    for k, cell in enumerate(names.split("|")):
        parts = cell.split()
        for j, name in enumerate(parts):
            yield (first + k) * 4 + j * 4 / len(parts), name, 4 / len(parts)


def bg_menu():
    """Home and menus: an ocarina on a sunny square. G major, 101 a minute. An introduction of two bars, and then A A B A C A.

    The music fades in during the introduction, so that the player hears the melody from its first note."""
    song = Song(101, 42 * 4, swing=0.05)
    # (The soundfont's whistle would fit too, but is silent above F5.)
    guitar, mandolin = song.part("guitar", 24, pan=44), song.part("mandolin", 25, pan=88)
    bass, marimba = song.part("bass", 32), song.part("marimba", 12, pan=84, reverb=50)
    ocarina, accordion, bells = song.part("ocarina", 79, reverb=60), song.part("accordion", 21, pan=54, reverb=50), song.part("bells", 9, pan=76, reverb=70)

    a = "G|Em7|C|D7|G|Em7|Am7 D7|G"
    b = "Em7|C|G|D7|Em7|C|Am7|D7"
    c = "C|G|Am7|Em7|C|Bm7|A7|D7"
    form = a + "|" + b + "|" + a + "|" + c + "|" + a + "|C|D7"

    middle = ("E5/6 F#5/2 G5/4 B5/4  A5/6 G5/2 E5/8  D5/6 E5/2 G5/4 B5/4  !A5/12 -/4 "
              "E5/6 F#5/2 G5/4 B5/4  !C6/6 B5/2 A5/4 G5/4  A5/4 B5/2 !C6/4 B5/2 A5/4  F#5/4 A5/4 !D6/6 -/2")
    answer = "-/8 G5/1 A5/1 B5/2 D6/2 -/2"       # the marimba ends each melody

    play_tune(ocarina, 0, TOWN_THEME, 88)
    play_tune(accordion, 32, middle, 84)
    play_tune(ocarina, 64, TOWN_THEME, 92)
    play_tune(bells, 64, TOWN_THEME, 58, lift=12)
    # A quiet part: distant bells over a guitar, and then the marimba with a variation of the melody.
    bridge = ("E5/4 G5/4 C6/8  B5/6 A5/2 G5/8  E5/4 G5/4 A5/4 C6/4  !B5/12 -/4 "
              "C6/4 B5/2 A5/2 G5/4 E5/4  F#5/6 A5/2 !D6/8  C#6/4 B5/2 A5/2 E5/4 A5/4  F#5/4 A5/4 !C6/6 -/2")
    turned = ("G5/2 B5/2 D6/2 B5/2 G5/4 D5/4  E5/2 G5/2 B5/4 D6/4 B5/4  C6/2 B5/2 A5/2 G5/2 E5/4 G5/4  !A5/6 F#5/2 D5/8 "
              "D5/2 G5/2 B5/4 A5/2 G5/2 D5/4  E5/2 G5/2 B5/4 !D6/8  C6/2 B5/2 A5/2 E5/2 F#5/2 A5/2 C6/2 F#5/2  !G5/12 -/4")
    play_tune(accordion, 96, bridge, 74, lift=-12, legato=1)
    play_tune(bells, 96, bridge, 72)
    play_tune(marimba, 128, turned, 104)
    play_tune(mandolin, 144, "D5/2 G5/2 B5/4 A5/2 G5/2 D5/4  E5/2 G5/2 B5/4 !D6/8  C6/2 B5/2 A5/2 E5/2 F#5/2 A5/2 C6/2 F#5/2  !G5/12 -/4", 96)
    # The last verse has a second voice in thirds below the melody.
    play_tune(accordion, 64, THEME_SECOND_VOICE, 62)
    for bar in (7, 23):
        play_tune(marimba, bar * 4, answer, 98)
    play_tune(marimba, 11 * 4, "-/4 F#5/1 A5/1 C6/2 A5/2 F#5/2 D5/2 -/2", 92)

    score = list(bars(0, form))
    for (beat, name, length), (_, coming, _) in zip(score, score[1:] + score[:1]):
        low, second, rests = get_root_pitch(name), 32 <= beat < 64, 96 <= beat < 128
        bass.note(beat, .9, low, 98)
        if length == 4:
            bass.note(beat + 1.5, .4, low + 7 if low < 45 else low - 5, 76)
            bass.note(beat + 2, .9, low + 7 if low < 45 else low - 5, 90)
            bass.note(beat + 3.5, .4, get_root_pitch(coming) + (2 if get_root_pitch(coming) < low else -1), 74)      # a step towards the next chord
        strum = "x.....o...x....."[:int(length * 4)] if rests else "....x..o....x.oo"[:int(length * 4)] if not second else "x..o..x.o..xo.o."[:int(length * 4)]
        play_rhythm(guitar, beat, strum, get_chord_pitches(name, 59), .3, -14, .018)
        play_rhythm(mandolin, beat, "..o...o...o...o."[:int(length * 4)], get_chord_pitches(name, 67), .16, -16, .012)
        if 16 <= beat < 96:
            notes = get_chord_pitches(name, 60)
            for k in range(int(length * 2)):
                marimba.note(beat + k * .5, .4, notes[(0, 2, 1, 2, 0, 2, 1, 2)[k] % len(notes)] + (12 if k % 4 == 3 else 0), 54 if k % 2 else 62)

    # The introduction, which is also the way back to the first verse. It is written at the end of the loop.
    play_tune(marimba, 160, "G5/1 E5/1 C5/2 E5/2 G5/2 C6/2 G5/2 E5/2 C5/2  D5/2 F#5/2 A5/2 F#5/2 C6/2 A5/2 !F#5/2 A5/2", 96)
    play_tune(bells, 164, "-/8 F#5/2 A5/2 C6/2 D6/2", 70)
    play_beat_pattern(song.drums, 160, kick="x.......o.o.....x.......x.o.x...", stick="....o.......o..-....o...o.o.oxox", triangle="x")

    for bar in range(42):
        if 24 <= bar < 32:
            play_beat_pattern(song.drums, bar * 4, shaker="--o---o---o---o-", triangle="x..............." if bar % 2 == 0 else "........o.......")
            if bar == 31: play_beat_pattern(song.drums, bar * 4, bongo="........x.xxx.x.", bongo_low="..........o...xx")
            continue
        play_beat_pattern(song.drums, bar * 4, shaker="o-x-o-x-o-x-o-x-", bongo="..o...o.o...o.o.", bongo_low="x......o......o.")
        if 4 <= bar < 40:
            play_beat_pattern(song.drums, bar * 4, kick="x.......o.o.....", stick="....o.......o..-")
        if 8 <= bar < 16:
            play_beat_pattern(song.drums, bar * 4, tambourine="..o...o...o...o.")
        if 16 <= bar < 24:
            play_beat_pattern(song.drums, bar * 4, clap="....o.......o...")
        if 32 <= bar < 40:
            play_beat_pattern(song.drums, bar * 4, conga="..x..xo...x..xo.", cowbell="o.......o.....o.")
        if bar % 8 == 7:
            play_beat_pattern(song.drums, bar * 4, bongo="........x.xxx.x.", bongo_low="..........o...xx", triangle="x...............")
    stems = {name: start_earlier(song, sound, 8) for name, sound in song.stems().items()}
    return mix_stems([(filter_sound(stems["drums"], 20, 16000, 5, 6500), -7), (stems["bass"], -5), (filter_sound(stems["guitar"], 20, 16000, 6, 3500), -8),
                   (filter_sound(stems["mandolin"], 20, 16000, 5, 4500), -12), (filter_sound(stems["marimba"], 20, 16000, 4, 3000), -11),
                   (add_reverb(filter_sound(stems["ocarina"], 200, 9000, 3, 3000), share=.25), -6), (add_reverb(stems["accordion"]), -6.5), (stems["bells"], -10)], aim=-13)


def bg_chase():
    """A cheeky chase: funk in G, 130 a minute. A build-up of two bars, and then A, A', bridge, the theme of the town, break, A''."""
    song = Song(130, 46 * 4, swing=0.04)
    bass, clavinet, guitar = song.part("bass", 36, reverb=5), song.part("clavinet", 7, pan=40, reverb=15), song.part("guitar", 28, pan=92, reverb=15)
    trumpet, sax, horns = song.part("trumpet", 59, reverb=35), song.part("sax", 65, pan=56, reverb=35), song.part("horns", 61, pan=72, reverb=35)
    organ = song.part("organ", 16, pan=50, reverb=40)

    hook = ("D5/2 G5/2 -/1 G5/1 A5/1 Bb5/1 !~B5/3 -/1 G5/2 E5/2  D5/3 -/1 E5/1 -/1 D5/2 !B4/4 -/4 "
            "D5/2 G5/2 -/1 G5/1 A5/1 Bb5/1 !~B5/3 -/1 D6/2 B5/2  !C6/2 B5/2 A5/2 F5/2 G5/4 -/4 "
            "E5/2 G5/2 -/1 G5/1 A5/1 Bb5/1 !C6/3 -/1 Bb5/2 G5/2  E5/3 -/1 G5/1 -/1 E5/2 !C5/4 -/4 "
            "D5/2 G5/2 -/1 G5/1 A5/1 Bb5/1 !~B5/2 D6/2 C6/2 A5/2  !G5/3 -/13")
    verse = "G9|G9|G9|G9|C9|C9|G9 D9|G9"
    bridge = "Em7|A9|Em7|A9|C9|C9|D7sus|D9"
    riff = ["G2/3 G3/1 -/2 F3/2 G2/2 -/1 Bb2/1 B2/2 D3/2", "G2/3 G3/1 -/2 F3/2 D3/1 -/1 D3/2 Bb2/1 B2/1 G2/2"]

    def groove(first, names, busy=True):
        for k, (beat, name, length) in enumerate(bars(first, names)):
            lift = get_root_pitch(name) - get_root_pitch("G")
            lift = lift - 12 if lift > 6 else lift + 12 if lift < -5 else lift
            if length == 4:
                line = riff[k % 2]
                if "m" in name:     # no major third under a minor chord
                    line = line.replace(" B2/2", " C3/2").replace(" B2/1", " A2/1")
                play_tune(bass, beat, line, 100, lift, .85)
            else:
                play_tune(bass, beat, "G2/3 G3/1 -/2 F3/2", 100, lift, .85)
            size = int(length * 4)
            play_rhythm(clavinet, beat, ".x-x.-x..x-.x.-x"[:size] if busy else "...x..x....x..x."[:size], get_chord_pitches(name, 60), .13, -6)
            play_rhythm(guitar, beat, "-.-.X.--.-.-X.-."[:size], get_chord_pitches(name, 67), .1, -12, .008)

    def drum(first, count, **more):
        for bar in range(first, first + count):
            play_beat_pattern(song.drums, bar * 4, kick="X..o..x...X..o..", snare="....X..-.-..X..-", hat="x-o-x-o-x-o-x-o-", **more)
            if bar % 4 == 3:
                play_beat_pattern(song.drums, bar * 4, open="..............x.")

    for first in (0, 8, 36):
        groove(first, verse)
        drum(first, 8, tambourine="....o.......o...")
        play_tune(trumpet, first * 4, hook, 94)
        # The guitar plays in the pauses of the trumpet.
        for bar, reply in ((1, "D6/1 B5/1 D6/2"), (5, "E6/1 C6/1 E6/2")):
            play_tune(guitar, (first + bar) * 4 + 3, reply, 100)
        play_tune(horns, (first + 7) * 4, "-/6 !D5/1 -/1 F5/1 -/1 !G5/3 -/3", 100)
        play_tune(horns, (first + 7) * 4, "-/6 !B4/1 -/1 D5/1 -/1 !D5/3 -/3", 92)
    for first in (8, 36):
        play_tune(sax, first * 4, hook, 82, lift=-12)
        for bar in (0, 2, 4):
            name = "C9" if bar == 4 else "G9"
            play_rhythm(horns, (first + bar) * 4, "..........X.x...", get_chord_pitches(name, 64), .18, -4)

    groove(16, bridge)
    drum(16, 8, shaker="o-o-o-o-o-o-o-o-")
    play_tune(sax, 64, "B4/6 D5/2 E5/8  C#5/6 E5/2 G5/8  B5/6 A5/2 G5/4 E5/4  !G5/4 E5/4 C#5/8 "
                  "C5/4 E5/4 G5/4 Bb5/4  !A5/6 G5/2 E5/8  D5/4 G5/4 A5/4 C6/4  !D6/8 C6/2 A5/2 F#5/2 D5/2", 94)
    for beat, name, length in bars(16, bridge):
        organ.chord(beat, length * .95, get_chord_pitches(name, 60), 70)
        play_rhythm(horns, beat, "......X.........", get_chord_pitches(name, 64), .2, -6)

    # The theme of the town, with all horns.
    theme_chords = "G|Em7|C|D7|G|Em7|Am7 D7|G9"
    groove(24, theme_chords)
    drum(24, 8, tambourine="x-o-x-o-x-o-x-o-")
    play_tune(horns, 96, TOWN_THEME, 98)
    play_tune(trumpet, 96, TOWN_THEME, 88)
    play_tune(sax, 96, THEME_SECOND_VOICE, 88)
    for beat, name, length in bars(24, theme_chords):
        organ.chord(beat, length * .95, get_chord_pitches(name, 62), 78)

    for bar in range(32, 36):       # break: claps and drums, and the bass continues the riff
        play_tune(bass, bar * 4, riff[bar % 2], 104, 0, .85)
        play_beat_pattern(song.drums, bar * 4, clap="....X..x....X.x.", kick="X.....x...X.....", conga="..x..xo...x..xo.", conga_low="x......x.x......", cowbell="x.x..x.x.x..x.x.")
    play_tune(clavinet, 34 * 4, "-/4 D4/1 F4/1 G4/2 -/2 Bb4/1 B4/1 D5/2 -/2  F5/1 D5/1 B4/1 G4/1 F4/1 D4/1 B3/1 G3/1 -/8", 104)
    # The build-up before the first verse: the horns climb over drums, and everything stops for a moment before the melody.
    play_tune(bass, 176, "G2/2 G2/2 G2/2 G2/2 Bb2/2 Bb2/2 B2/2 B2/2 C3/2 C3/2 C#3/2 C#3/2 !D3/2 D3/2 -/4", 108, 0, .8)
    for beat, pitches in ((176, (59, 62, 65)), (178, (60, 64, 67)), (180, (62, 65, 69)), (181, (64, 67, 70)), (182, (66, 69, 72)), (182.5, (66, 69, 72))):
        horns.chord(beat, .4, pitches, 92 + 3 * int(beat - 176))
    play_rhythm(clavinet, 176, "x.xx.xx.x.xx.xx.x.xx.xx.X.X.....", get_chord_pitches("G9", 60), .13, -4)
    play_beat_pattern(song.drums, 176, kick="X...X...X...X...X...X...X.X.....", clap="....X.......X.......X...X.X.....", snare="................o.o.xxxxX.X...XX", cowbell="x.x.x.x.x.x.x.x.x.x.x.x.x.x.....")

    for bar in (7, 15, 23, 31, 35, 43):
        play_beat_pattern(song.drums, bar * 4, snare="........xxo.xxXx", tom_high="........x.......", tom_mid="..........x.....", tom_low=".............x..")
    for bar in (0, 8, 16, 24, 36):
        play_beat_pattern(song.drums, bar * 4, crash="x")
    stems = {name: start_earlier(song, sound, 8) for name, sound in song.stems().items()}
    return mix_stems([(stems["drums"], -4), (filter_sound(stems["bass"], 35, 4000), -3.5), (stems["clavinet"], -9), (stems["guitar"], -10),
                   (add_reverb(filter_sound(stems["trumpet"], 200, 6500), share=.15), -4), (stems["sax"], -8), (add_reverb(stems["horns"], share=.15), -7), (stems["organ"], -13), (create_riser(song, 0, 7), -14)])


def bg_chaseaction():
    """Hot pursuit: brass, bongos and racing strings. C minor, 150 a minute. A build-up of two bars, and then A, B, A',
    the theme of the town, break, A'' five half tones up, way back."""
    song = Song(150, 48 * 4, lift=TO_THE_COINS)
    brass, low_brass, trumpets = song.part("brass", 61, pan=70, reverb=35), song.part("low brass", 57, pan=48, reverb=35), song.part("trumpets", 56, pan=78, reverb=35)
    strings, pizzicato = song.part("strings", 48, pan=44, reverb=45), song.part("pizzicato", 45, pan=50, reverb=30)
    bass, guitar, timpani = song.part("bass", 34, reverb=5), song.part("guitar", 28, pan=90, reverb=15), song.part("timpani", 47, reverb=45)

    hook = ("G4/2 G4/2 !C5/3 -/1 Bb4/2 C5/2 !Eb5/4  D5/2 C5/2 Bb4/2 !C5/6 -/4 "
            "G4/2 G4/2 !C5/3 -/1 Bb4/2 C5/2 !F5/4  Eb5/2 D5/2 C5/2 !G4/6 -/4 "
            "G4/2 G4/2 !C5/3 -/1 Bb4/2 C5/2 !Eb5/4  D5/2 Eb5/2 F5/2 !G5/6 -/4 "
            "!Ab5/3 -/1 G5/2 Ab5/2 G5/2 F5/2 D5/2 B4/2  !C5/3 -/1 !C5/1 -/1 !C5/4 -/6")
    below = ("Eb4/2 Eb4/2 !G4/3 -/1 F4/2 G4/2 !C5/4  Bb4/2 Ab4/2 F4/2 !Ab4/6 -/4 "
             "Eb4/2 Eb4/2 !G4/3 -/1 F4/2 G4/2 !C5/4  C5/2 Bb4/2 Ab4/2 !D4/6 -/4 "
             "Eb4/2 Eb4/2 !G4/3 -/1 F4/2 G4/2 !C5/4  Bb4/2 C5/2 D5/2 !Eb5/6 -/4 "
             "!C5/3 -/1 C5/2 C5/2 D5/2 D5/2 B4/2 G4/2  !G4/3 -/1 !G4/1 -/1 !G4/4 -/6")
    verse = "Cm|Bb Ab|Cm|Fm G7|Cm|Bb Eb|Fm G7|Cm"
    second = "Ab|Bb|Gm|Cm|Ab|Bb|G7sus|G7"
    runs = {1: "C5/1 D5/1 Eb5/1 F5/1", 3: "G5/1 F5/1 Eb5/1 D5/1", 5: "G5/1 Ab5/1 Bb5/1 B5/1"}

    def drive(first, names, lift=0, hard=True):
        for beat, name, length in bars(first, names):
            low = get_root_pitch(name) + lift
            low -= 12 if low > 46 else 0
            for k in range(int(length * 2)):
                bass.note(beat + k * .5, .42, low + (0, 0, 12, 0, 0, 0, 12, 10)[k % 8], 106 if k % 2 == 0 else 88)
            notes = [n + lift for n in get_chord_pitches(name, 60)]
            for k in range(int(length * 4)):
                pizzicato.note(beat + k * STEP, .2, notes[(0, 2, 1, 2)[k % 4] % len(notes)], 88 if k % 4 == 0 else 62)
            play_rhythm(guitar, beat, "..x-..x-..x-..xx"[:int(length * 4)], [n + 12 for n in notes], .09, -20, .006)
            if hard:
                play_rhythm(low_brass, beat, "X"[:1], [low + 12, low + 19], .3, -8)

    def drum(first, count, crash=True):
        for bar in range(first, first + count):
            play_beat_pattern(song.drums, bar * 4, kick="X.....x.X.x.....", snare="....X..-....X.-.", hat="x.o.x.o.x.o.x.o.", bongo="x.ox.ox.x.ox.oxx", bongo_low="..o..o....o..o..")
        if crash:
            play_beat_pattern(song.drums, first * 4, crash="x")

    def fill(bar):
        play_beat_pattern(song.drums, bar * 4, snare="......x.x.xxXXXX", tom_high="........x.......", tom_mid="..........x.x...", tom_low="............x.xx")
        play_tune(timpani, bar * 4 + 2, "G2/2 G2/2 G2/1 G2/1 G2/2", 104)

    def play_hook(first, lift=0, full=False):
        drive(first, verse, lift)
        drum(first, 8)
        play_tune(brass, first * 4, hook, 104, lift)
        play_tune(low_brass, first * 4, hook, 92, lift - 12)
        for bar, run in runs.items():       # the strings play in the pauses of the brass
            play_tune(strings, (first + bar) * 4 + 3, run, 104, lift)
        if full:
            play_tune(trumpets, first * 4, below, 96, lift)
            for beat, name, length in bars(first, verse):
                strings.chord(beat, length * .95, [n + lift for n in get_chord_pitches(name, 67)], 66)
        fill(first + 7)

    play_hook(0)

    # Second tune: long strings above stabs that push.
    drive(8, second)
    drum(8, 8)
    line = ("C5/6 Eb5/2 Ab5/8  G5/4 F5/4 D5/8  Bb4/6 D5/2 G5/8  !F5/4 Eb5/4 C5/8 "
            "C5/6 Eb5/2 Ab5/8  !Bb5/4 Ab5/4 G5/4 F5/4  G5/8 C6/8  !B5/12 -/4")
    play_tune(strings, 32, line, 102, legato=1)
    play_tune(strings, 32, line, 84, lift=-12, legato=1)
    for k, (beat, name, length) in enumerate(bars(8, second)):
        play_rhythm(brass, beat, ("..X..X..........", "..X..X....X.X...")[k % 2], get_chord_pitches(name, 62), .15, -6)
    fill(15)

    play_hook(16, full=True)

    # The theme of the town, in the relative major key.
    theme_chords = "Eb|Cm7|Ab|Bb7|Eb|Cm7|Fm7 Bb7|Eb"
    drive(24, theme_chords)
    drum(24, 8)
    play_tune(trumpets, 96, TOWN_THEME, 104, lift=-4)
    play_tune(strings, 96, TOWN_THEME, 96, lift=-4, legato=1)
    play_tune(strings, 96, TOWN_THEME, 84, lift=8, legato=1)
    play_tune(brass, 96, THEME_SECOND_VOICE, 92, lift=-4)
    fill(31)

    # Break: a quiet part before the end.
    for bar in range(32, 36):
        play_beat_pattern(song.drums, bar * 4, bongo="x.ox.ox.x.ox.oxx", bongo_low="..o..o....o..o..", kick="X.......x.......", pedal="....x.......x...", cowbell="..x...x...x...x.")
        for k in range(8):
            bass.note(bar * 4 + k * .5, .3, (36, 36, 39, 36, 41, 36, 42, 41)[k], 98)
    play_tune(strings, 32 * 4, "C5/16 Db5/16 D5/16 Eb5/8 E5/8", 78, legato=1)
    play_tune(strings, 32 * 4, "G4/16 Ab4/16 A4/16 Bb4/8 B4/8", 78, legato=1)
    play_tune(brass, 34 * 4, "-/12 G4/1 -/1 G4/1 -/1  !Bb4/3 -/1 !Bb4/1 -/1 !Bb4/6 -/4", 104)
    fill(35)

    play_hook(36, lift=5, full=True)

    # Way back from E flat minor to C minor.
    drive(44, "Ab|Bb|G7sus|G7")
    drum(44, 4)
    play_tune(strings, 176, "Eb5/8 C5/8 F5/8 D5/8 G5/8 C6/8 B5/4 D6/4 G6/6 -/2", 100, legato=1)
    for bar, name in enumerate(("Ab", "Bb", "G7sus", "G7")):
        play_rhythm(brass, (44 + bar) * 4, ("X..X..X.....X...", "X..X..X.....X...", "X..X..X.X..X..X.", "X.X.X.X.XXXX....")[bar], get_chord_pitches(name, 62), .16, -2)
    fill(47)
    stems = {name: start_earlier(song, sound, 8) for name, sound in song.stems().items()}
    return mix_stems([(filter_sound(stems["drums"], 20, 16000, 6, 7000), -3), (filter_sound(stems["bass"], 35, 3500), -5), (stems["guitar"], -14), (add_reverb(filter_sound(stems["brass"], 20, 16000, 5, 5500), share=.15), -3.5), (stems["low brass"], -9),
                   (add_reverb(filter_sound(stems["trumpets"], 200, 6500)), -11), (add_reverb(filter_sound(stems["strings"], 20, 16000, 6, 7000)), -6), (filter_sound(stems["pizzicato"], 20, 16000, 7, 6000), -10), (stems["timpani"], -9), (create_riser(song, 0, 8), -13)])


def bg_hybridtension():
    """A search against time: ticking, quiet plucked strings, a bassoon. A minor, 110 beats a minute.
    A build-up of two bars, and then A, A', B, the theme of the town, break, A''."""
    song = Song(110, 46 * 4)
    pizzicato, low, bassoon = song.part("pizzicato", 45, pan=46, reverb=45), song.part("low", 32, reverb=20), song.part("bassoon", 70, pan=56, reverb=40)
    clarinet, harp, celesta = song.part("clarinet", 71, pan=74, reverb=45), song.part("harp", 46, pan=86, reverb=55), song.part("celesta", 8, pan=78, reverb=70)
    strings, marimba = song.part("strings", 44, pan=44, reverb=50), song.part("marimba", 12, pan=36, reverb=30)

    a = "Am|Am|F|E7|Am|Am|Dm E7|Am"
    b = "Dm|Am|Dm|E7|F|Dm|Bdim|E7"
    theme_chords, rest = "C|Am7|F|G7|C|Am7|Dm7 G7|C", "Am|F|Dm|E7"
    form = "|".join((a, a, b, theme_chords, rest, a, "Dm|E7"))
    tiptoe = ("A3/2 -/2 C4/2 -/2 E4/2 -/1 D#4/1 E4/2 -/2  C4/2 -/2 A3/2 -/2 !E3/4 -/4 "
              "F3/2 -/2 A3/2 -/2 C4/2 -/1 B3/1 C4/2 -/2  B3/2 G#3/2 E3/2 -/2 !D4/2 B3/2 -/4 "
              "A3/2 -/2 C4/2 -/2 E4/2 -/1 D#4/1 E4/2 -/2  A4/2 -/2 G4/2 E4/2 !C4/4 -/4 "
              "D4/2 F4/2 A4/2 F4/2 E4/2 G#4/2 B4/2 G#4/2  !A4/3 -/1 E4/2 -/2 !A3/4 -/4")
    play_tune(bassoon, 0, tiptoe, 96, legato=.7)
    play_tune(clarinet, 32, tiptoe, 88, lift=12, legato=.7)
    play_tune(bassoon, 32, tiptoe, 84, legato=.7)
    high = ("F5/4 E5/2 D5/2 A5/8  E5/4 D5/2 C5/2 A4/8  F5/4 E5/2 D5/2 !Bb5/6 A5/2  G#5/4 B5/4 E5/8 "
            "A5/4 G5/2 F5/2 !C6/8  A5/4 G5/2 F5/2 D5/8  D5/2 F5/2 G#5/2 B5/2 D6/2 B5/2 G#5/2 F5/2  !E5/4 -/4 E5/1 -/1 E5/1 -/1 !E5/2 -/2")
    play_tune(clarinet, 64, high, 92)
    play_tune(strings, 64, high, 62, lift=-12, legato=1)
    # The theme of the town, in the relative major key: for a moment the search seems to be over.
    play_tune(clarinet, 96, TOWN_THEME, 82, lift=-7)
    play_tune(celesta, 96, TOWN_THEME, 84, lift=5)
    play_tune(bassoon, 96, THEME_SECOND_VOICE, 70, lift=-7)
    # The last verse has a second melody above the first.
    play_tune(bassoon, 144, tiptoe, 100, legato=.7)
    play_tune(clarinet, 144, tiptoe, 92, lift=12, legato=.7)
    play_tune(strings, 144, "E5/12 D#5/4 E5/16 F5/12 E5/4 D5/8 B4/8 E5/12 D#5/4 E5/8 A5/8 F5/8 G#5/8 A5/16", 84, legato=1)
    # The break and the build-up: single notes in the bass, and then all plucked instruments climb.
    play_tune(bassoon, 128, "A2/3 -/1 A2/1 -/3 C3/3 -/1 B2/2 -/2 F2/3 -/1 F2/1 -/3 A2/3 -/1 G2/2 -/2 D3/3 -/1 D3/1 -/3 F3/3 -/1 E3/2 -/2 E2/3 -/1 E3/2 D3/2 B2/2 G#2/2 E2/4", 100)
    play_tune(marimba, 176, "D4/2 F4/2 A4/2 F4/2 A4/2 D5/2 A4/2 F4/2 E4/1 G#4/1 B4/1 D5/1 E4/1 G#4/1 B4/1 D5/1 G#4/1 B4/1 D5/1 E5/1 !E5/2 -/2", 104)
    play_tune(harp, 176, "D4/1 F4/1 A4/1 D5/1 F5/1 A5/1 F5/1 D5/1 A4/1 D5/1 F5/1 A5/1 D6/1 A5/1 F5/1 D5/1 E4/1 G#4/1 B4/1 E5/1 G#5/1 B5/1 E6/1 B5/1 G#5/1 B5/1 D6/1 E6/1 !G#6/2 -/2", 96)

    for beat, name, length in bars(0, form):
        notes, size = get_chord_pitches(name, 57), int(length * 4)
        for k in range(0, size, 2):
            pizzicato.note(beat + k * STEP, .2, notes[(0, 1, 2, 1, 0, 2, 1, 2)[k // 2 % 8] % len(notes)] + (12 if k % 8 == 6 else 0), 92 if k % 4 == 0 else 70)
        low.note(beat, .7, get_root_pitch(name), 100)
        if length == 4:
            low.note(beat + 2.5, .4, get_root_pitch(name) + 12, 72)
            low.note(beat + 3, .6, get_root_pitch(name) + 7, 84)
        if beat >= 32 and not 128 <= beat < 144:
            for k in range(size):
                marimba.note(beat + k * STEP, .15, notes[k % len(notes)], 74 if k % 4 == 0 else 46)
        if 64 <= beat < 128 or beat >= 176:
            strings.chord(beat, length * .96, [n + 12 for n in notes[:3]], 56)
    for bar in (3, 7, 11, 15, 19, 39, 43):
        harp_notes = get_chord_pitches("E7" if bar in (3, 11, 19, 39) else "Am", 57)
        for k in range(8):
            harp.note(bar * 4 + 2 + k * STEP, .6, harp_notes[k % len(harp_notes)] + 12 * (k // len(harp_notes)), 68 + k * 3)
    for bar in (*range(0, 16, 2), *range(36, 44, 2)):
        play_tune(celesta, bar * 4 + 4, "-/10 E6/1 D#6/1 E6/2 -/2", 70)

    for bar in range(46):
        play_beat_pattern(song.drums, bar * 4, block="x...o...x...o...", block_low="..o...o...o...o.")
        if bar < 32 or bar >= 36:
            play_beat_pattern(song.drums, bar * 4, pedal="....o.......o...", kick="x.......x.......", shaker="o-x-o-x-o-x-o-x-")
        if 8 <= bar < 32 or 36 <= bar < 44:
            play_beat_pattern(song.drums, bar * 4, stick="....x.......x..o", kick="...o......x.....")
        if 16 <= bar < 24 or 32 <= bar < 36:
            play_beat_pattern(song.drums, bar * 4, tom_low="x..o..o.x..o..o.")
        if 24 <= bar < 32 or 36 <= bar < 44:
            play_beat_pattern(song.drums, bar * 4, tambourine="..x...x...x...x.")
        if bar == 45:
            play_beat_pattern(song.drums, bar * 4, snare="o.o.o.o.ooxxX...", tom_low="x...x...x.x.x...")
        if bar % 8 == 7 or bar == 35:
            play_beat_pattern(song.drums, bar * 4, tom_mid="........o.o.xx..", tom_low="..............xx", guiro="x...............")
    stems = {name: start_earlier(song, sound, 8) for name, sound in song.stems().items()}
    return mix_stems([(filter_sound(stems["drums"], 60, 14000, 5, 5500), -4.5), (filter_sound(stems["low"], 20, 16000, -3, 300), -7), (filter_sound(stems["pizzicato"], 120, 14000, 6, 3500), -6),
                   (add_reverb(filter_sound(stems["bassoon"], 20, 16000, -4, 330)), -4.5), (add_reverb(filter_sound(stems["clarinet"], 100, 9000, -3, 450)), -6),
                   (filter_sound(stems["harp"], 20, 16000, 3, 6000), -11), (stems["celesta"], -15), (add_reverb(filter_sound(stems["strings"], 20, 16000, 4, 7000)), -12), (filter_sound(stems["marimba"], 20, 16000, 3, 6000), -13), (create_riser(song, 0, 7), -18)], aim=-15)


def bg_matrix():
    """An electronic chase with a continuous bass. D minor, 140 beats a minute.
    A build-up of two bars, and then A, A', breakdown, B, the theme of the town, A''."""
    song = Song(140, 46 * 4)
    drums, bass = drum_machine(song), Synth(song, growl_bass)
    pads, melody, sparks = Synth(song, pad, .011), Synth(song, lead, .006), Synth(song, pluck, .009)

    a, b = "Dm|Dm|Bb|C|Dm|Dm|Bb|A", "Gm|Bb|F|C|Gm|Bb|C|A"
    form = "|".join((a, a, "Bb|C|Dm|A", b, "F|Dm|Bb|C|F|Dm|C|F", a, "Gm|A"))
    hook = ("A4/3 D5/3 F5/2 !E5/3 D5/1 -/2 C5/2  D5/6 -/2 A4/2 C5/2 !D5/4  F5/3 D5/3 Bb4/2 !F5/3 G5/1 -/2 F5/2  !E5/6 -/2 C5/2 E5/2 G5/4 "
            "A5/3 F5/3 D5/2 !E5/3 D5/1 -/2 C5/2  D5/6 -/2 F5/2 G5/2 !A5/4  Bb5/3 A5/3 F5/2 !G5/3 F5/1 -/2 D5/2  !E5/6 -/2 C#5/2 E5/2 A4/4")
    rise = ("D5/6 G5/2 Bb5/8  F5/6 Bb5/2 D6/8  C6/6 A5/2 F5/8  !G5/6 E5/2 C5/8 "
            "D5/6 G5/2 Bb5/8  !D6/6 C6/2 Bb5/8  C6/4 G5/4 E5/4 G5/4  !A5/8 C#6/4 E6/4")
    pulse = (0, 0, 12, 0, 0, 12, 0, 10, 0, 0, 12, 0, 7, 0, 12, 10)
    kicks = []

    for k, (beat, name, length) in enumerate(bars(0, form)):
        low, calm = get_root_pitch(name, 1) + (12 if get_root_pitch(name, 1) < 31 else 0), 16 <= k < 20
        if not calm:
            for step in range(16):
                hard = pulse[step] == 0 and step % 4 == 0
                bass.note(beat + step * STEP, .2, low + pulse[step], 120 if hard else 92 if step % 2 == 0 else 74)
        else:
            bass.note(beat, 3.6, low, 84)
        pads.chord(beat, 3.9, get_chord_pitches(name, 60), 88 if calm else 66)
        if k >= 4:
            notes = get_chord_pitches(name, 69)
            for step in range(0, 16, 1 if k >= 20 else 2):
                sparks.note(beat + step * STEP, .2, notes[(0, 2, 1, 2, 0, 1, 2, 1)[step % 8] % len(notes)] + (12 if step % 8 == 6 else 0), 84 if step % 4 == 0 else 56)

    play_tune(melody, 0, hook, 96)
    play_tune(melody, 32, hook, 100)
    play_tune(melody, 32, hook, 66, lift=-12)
    play_tune(melody, 64, "F5/12 G5/4 E5/12 C5/4 D5/16 C#5/8 E5/4 A5/4", 84, legato=1)
    play_tune(melody, 80, rise, 98)
    play_tune(melody, 112, TOWN_THEME, 104, lift=-2)
    play_tune(melody, 112, THEME_SECOND_VOICE, 72, lift=-2)
    play_tune(melody, 144, hook, 102)
    play_tune(melody, 144, hook, 84, lift=-12)

    for bar in range(46):
        calm = 16 <= bar < 20
        if not calm:
            play_beat_pattern(drums, bar * 4, kick="X...X...X...X...")
            kicks += [bar * 4 + k for k in range(4)]
        else:
            play_beat_pattern(drums, bar * 4, kick="X...............", hat="..-...-...-...-.")
        if not calm:
            play_beat_pattern(drums, bar * 4, hat="o-x-o-x-o-x-o-x-", open="..o...o...o...o.")
        if bar < 44 and not calm:
            play_beat_pattern(drums, bar * 4, snare="....X.......X..-" if bar % 2 else "....X..-....X...")
        if 20 <= bar < 44:
            play_beat_pattern(drums, bar * 4, clap="....x.......x...", shaker="-o-o-o-o-o-o-o-o")
        if bar in (7, 15, 27, 35, 43):
            play_beat_pattern(drums, bar * 4, snare="........x.x.xxXX", tom_high="..x...x.........", tom_mid="....x.....x.....", tom_low="............x.x.")
        if bar in (0, 8, 16, 20, 28, 36):
            play_beat_pattern(drums, bar * 4, crash="x")
    for bar in (18, 44):        # the drum rolls at the end of the breakdown and of the loop
        play_beat_pattern(drums, bar * 4, snare="o...o...o...o...o.o.o.o.oxoxxxXX")
    for synth in (drums, bass, pads, melody, sparks):
        synth.sound = start_earlier(song, synth.sound, 8)
    kicks = [beat + 8 for beat in kicks]
    return mix_stems([(drums.sound, -3.5), (create_riser(song, 0, 8), -13), (lower_on_beats(song, bass.sound, kicks, .55), -5), (lower_on_beats(song, add_reverb(pads.sound), kicks, .6, .1), -9.5),
                   (add_echo(song, filter_sound(melody.sound, 150, 7000, 3, 1600), .75, .32), -3.5), (pan_sound(lower_on_beats(song, add_echo(song, sparks.sound, .5, .3), kicks, .4), .25), -13)])


def robbery_creep():
    """The robber sneaks up: quiet plucked notes and sustained strings. The music breaks off when he snatches the bag."""
    song = Song(140, 16, lift=TO_THE_COINS)
    toes, low, strings = song.part("toes", 45, pan=52, reverb=45), song.part("low", 32, reverb=20), song.part("strings", 44, pan=74, reverb=55)
    bassoon = song.part("bassoon", 70, pan=48, reverb=40)
    play_tune(toes, 0, "C4/2 -/2 Eb4/2 -/2 F#4/2 -/2 Eb4/2 -/2  D4/2 -/2 F4/2 -/2 Ab4/2 -/2 F4/2 -/2  Eb4/2 F#4/2 A4/2 F#4/2 C5/2 A4/2 Eb5/2 C5/2", 84)
    play_tune(bassoon, 0, "C3/2 -/6 F#3/2 -/6  D3/2 -/6 Ab3/2 -/6  A3/2 -/2 Eb3/2 -/2 A3/2 -/2 B3/2 -/2", 92)
    for k in range(12): low.note(k, .3, 36 if k % 2 == 0 else 42, 70 + 3 * k)
    for k, pitches in enumerate(((67, 72), (68, 73), (69, 75))): strings.chord(k * 4, 4, pitches, 52 + 16 * k)
    play_beat_pattern(song.drums, 0, stick="o...o...o...o...o...o...o...o...x.o.x.o.x.x.xxxx", block_low="..o...o...o...o...o...o...o...o.")
    stems = song.stems()
    return mix_stems([(stems["drums"], -12), (stems["low"], -8), (stems["toes"], -4), (stems["bassoon"], -7), (add_reverb(stems["strings"]), -9)], aim=-17)


def robbery_hit():
    """The bag is gone: a loud accent, followed by fast music until the track of the chase begins."""
    song = Song(150, 22, lift=TO_THE_COINS)
    brass, strings, timpani = song.part("brass", 61, pan=70, reverb=40), song.part("strings", 48, pan=46, reverb=45), song.part("timpani", 47, reverb=45)
    bass, toes = song.part("bass", 34, reverb=5), song.part("toes", 45, pan=84, reverb=30)
    brass.chord(0, .9, (60, 63, 66, 72), 122)
    play_tune(timpani, 0, "!C3/4 -/12 G2/2 G2/2 C3/4", 118)
    play_tune(strings, 1, "C5/1 D5/1 Eb5/1 F5/1 G5/1 Ab5/1 B5/1 C6/1  !C6/12", 100, legato=1)
    for k in range(24):
        strength = 104 if k < 16 else 104 - 9 * (k - 16)
        bass.note(1 + k * .5, .4, (36, 36, 48, 36, 39, 36, 42, 41)[k % 8], strength)
        for half in (0, .25): toes.note(1 + k * .5 + half, .2, ((72, 75), (74, 75), (72, 79), (75, 78))[k % 4][half > 0], strength - 16)
    for bar, strength in ((1, 108), (2, 92)):
        for beat in (0, .75, 1.5): brass.chord(bar * 4 + beat, .3, (60, 63, 67), strength)
    play_beat_pattern(song.drums, 0, crash="X", kick="X...x.....x.X...x.....x.X...o.....o.", bongo="....x.oxx.oxx.oxx.oxx.oxx.oxo.-oo.-o-.--")
    stems = song.stems()
    return mix_stems([(stems["drums"], -6), (filter_sound(stems["bass"], 35, 3500), -6), (add_reverb(stems["brass"], share=.15), -3.5), (add_reverb(stems["strings"]), -7),
                   (stems["timpani"], -6), (stems["toes"], -12)])


def result_won():
    """A happy piece while the score is counted. G major, like the music of the menus, which fades in over its last chord."""
    song = Song(100, 16, swing=0.05)
    accordion, bells = song.part("accordion", 21, pan=54, reverb=60), song.part("bells", 9, pan=76, reverb=70)
    guitar, bass, marimba = song.part("guitar", 24, pan=44), song.part("bass", 32), song.part("marimba", 12, pan=84, reverb=50)
    ocarina = song.part("ocarina", 79, reverb=60)
    play_tune(ocarina, 0, "D5/2 G5/2 !B5/4 A5/2 G5/2 A5/2 B5/2  !C6/2 B5/2 A5/2 F#5/2 !G5/8", 92)
    for bar, names in enumerate(("G", "C D7", "G")):
        for beat, name, length in bars(bar, names):
            play_rhythm(guitar, beat, "x...x.o.x...x.o."[:int(length * 4)] if bar < 2 else "x...............", get_chord_pitches(name, 59), .3, -14, .018)
            bass.note(beat, .9, get_root_pitch(name), 92)
            for k in range(int(length * 2) if bar < 2 else 1): marimba.note(beat + k * .5, .4, get_chord_pitches(name, 60)[(0, 2, 1, 2)[k % 4]], 60)
    play_beat_pattern(song.drums, 0, shaker="o-x-o-x-o-x-o-x-o-x-o-x-o-x-o-x-", bongo="..o...o.o...o.o...o...o.o...x.x.")
    accordion.chord(6, 8, (55, 62, 67, 71), 78)
    bass.note(10, 3.5, 43, 80)
    play_tune(bells, 8, "-/4 B5/4 D6/4 G6/8", 74, legato=1)
    for beat in (10, 12): guitar.chord(beat, 2, get_chord_pitches("G", 59), 66, .06)
    stems = song.stems()
    return mix_stems([(stems["drums"], -12), (stems["bass"], -6), (stems["guitar"], -7), (stems["marimba"], -9), (add_reverb(filter_sound(stems["ocarina"], 200, 6000), share=.25), -6),
                   (add_reverb(stems["accordion"]), -5), (stems["bells"], -10)], aim=-16)


def result_lost():
    """A short, not too sad piece after a loss. The music of the menus fades in over its last chord."""
    song = Song(100, 16)
    strings = song.part("strings", 48, pan=46, reverb=60)
    bassoon, toes, low = song.part("bassoon", 70, pan=52, reverb=45), song.part("toes", 45, pan=76, reverb=45), song.part("low", 32, reverb=20)
    play_tune(bassoon, 0, "!D4/4 C#4/4 C4/4 B3/4  G3/2 -/2 D3/2 -/2 !G2/8", 100)
    play_tune(toes, 0, "-/2 G4/2 -/2 G4/2 -/2 F#4/2 -/2 F4/2  B3/2 -/2 F#3/2 -/2 G3/8", 84)
    for beat, pitch in ((0, 43), (2, 42), (4, 38), (6, 43)): low.note(beat, .8, pitch, 90)
    strings.chord(6, 8, (55, 62, 67, 71), 70)
    play_beat_pattern(song.drums, 0, stick="x...x...x...x...x...x...x.......")
    stems = song.stems()
    return mix_stems([(stems["drums"], -14), (stems["low"], -7), (stems["toes"], -7), (add_reverb(stems["bassoon"]), -4), (add_reverb(stems["strings"]), -4)], aim=-17)


def film():
    """A music box for the video with the postcards. 15 seconds, 96 beats a minute, in three-four time."""
    song = Song(96, 24)
    box, harp, bass = song.part("box", 10, pan=70, reverb=60), song.part("harp", 46, pan=48, reverb=55), song.part("bass", 32, reverb=30)
    strings = song.part("strings", 48, pan=56, reverb=60)
    names = ("G", "Em", "C", "D7", "G", "C", "D7", "G")
    for k, name in enumerate(names):
        bass.note(k * 3, 1.2, get_root_pitch(name), 84)
        strings.chord(k * 3, 2.95, get_chord_pitches(name, 62), 62)
        for step in (1, 2): harp.chord(k * 3 + step, .8, get_chord_pitches(name, 60), 66, .03)
    play_tune(box, 0, "D6/4 B5/4 G5/4  B5/8 G5/4  E5/4 G5/4 C6/4  A5/12  D6/4 B5/4 G5/4  E6/4 D6/2 C6/2 A5/4  F#5/4 A5/4 C6/4  G5/12", 100, legato=1)
    stems = song.stems()
    return mix_stems([(stems["box"], -4), (add_reverb(stems["harp"]), -9), (stems["bass"], -9), (add_reverb(stems["strings"]), -11)], aim=-16)


def card_waits():
    """The accompaniment of the menu music without its melody, for dialogs that describe a run. A loop of four bars."""
    song = Song(100, 16, swing=0.05)
    guitar, bass, marimba = song.part("guitar", 24, pan=44), song.part("bass", 32), song.part("marimba", 12, pan=84, reverb=50)
    for beat, name, length in bars(0, "G|Em7|C|D7"):
        play_rhythm(guitar, beat, "....x..o....x.oo", get_chord_pitches(name, 59), .3, -14, .018)
        bass.note(beat, .9, get_root_pitch(name), 96)
        bass.note(beat + 2, .9, get_root_pitch(name) + 7 if get_root_pitch(name) < 45 else get_root_pitch(name) - 5, 84)
        for k in range(8): marimba.note(beat + k * .5, .4, get_chord_pitches(name, 60)[(0, 2, 1, 2, 0, 2, 1, 2)[k]], 62)
        play_beat_pattern(song.drums, beat, shaker="o-x-o-x-o-x-o-x-", bongo="..o...o.o...o.o.")
    stems = song.stems()
    return mix_stems([(stems["drums"], -10), (stems["bass"], -6), (stems["guitar"], -7), (stems["marimba"], -8)], aim=-16)


TRACKS = [bg_menu, bg_chase, bg_chaseaction, bg_hybridtension, bg_matrix, card_waits, film, robbery_creep, robbery_hit, result_won, result_lost]


def create_track(track):
    chance.bit_generator.state = type(chance.bit_generator)(7).state
    write_clip(track.__name__, track(), quality=5)
    print(track.__name__, "written")


def main(wanted):
    with multiprocessing.Pool(3) as pool:
        pool.map(create_track, [track for track in TRACKS if not wanted or track.__name__ in wanted], 1)


if __name__ == "__main__":
    main(set(sys.argv[1:]))
