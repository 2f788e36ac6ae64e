using Engine;

namespace Tests.Sound;

public sealed class SoundSourceTests : TestGame
{
    private const int FramesPerSecond = 60;

    [Theory]
    [InlineData(1, 59, true)]
    [InlineData(1, 61, false)]
    [InlineData(2, 31, false)]   // an octave higher, the sound takes half the time
    [InlineData(0.5, 118, true)]
    public void Playing_time_depends_on_the_clip_and_the_pitch(float pitch, int frames, bool isPlaying)
    {
        SoundSource source = StartSound(seconds: 1);
        source.Pitch = pitch;
        StepFrames(frames);

        Assert.Equal(isPlaying, source.IsPlaying);
    }

    [Fact]
    public void New_pitch_takes_effect_at_once()
    {
        SoundSource source = StartSound(seconds: 1);
        StepFrames(FramesPerSecond / 2);
        source.Pitch = 2;
        StepFrames(FramesPerSecond / 4 - 1);
        Assert.True(source.IsPlaying);

        StepFrames(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Paused_sound_counts_as_silent_and_continues_where_it_was()
    {
        SoundSource source = StartSound(seconds: 1);
        StepFrames(FramesPerSecond / 2);
        source.Pause();
        StepFrames(5 * FramesPerSecond);
        Assert.False(source.IsPlaying);

        source.Resume();
        Assert.True(source.IsPlaying);
        StepFrames(FramesPerSecond / 2 - 1);
        Assert.True(source.IsPlaying);
        StepFrames(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void New_clip_is_played_only_after_the_old_one_was_stopped()
    {
        SoundSource music = StartSound(seconds: 10);
        SoundClip oldClip = music.Clip!, nextClip = CreateSilentClip(3);
        music.Clip = nextClip;
        StepFrames();
        Assert.Equal([oldClip], PlayingClips);

        music.Stop();
        Assert.False(music.IsPlaying);
        music.Play();
        Assert.Equal([nextClip], PlayingClips);
    }

    [Theory]
    [InlineData(1, 1, 0, 1)]
    [InlineData(1, 1, 4, 2)]
    [InlineData(0.3, 1, 0, 2)]   // the louder one is played too
    public void Same_sound_requested_twice_at_once_is_played_once(float firstVolume, float secondVolume, int framesBetween, int expectedCount)
    {
        SoundClip clip = CreateSilentClip(1);
        SoundSource firstSource = CreateComponent<SoundSource>();
        SoundSource secondSource = CreateComponent<SoundSource>();
        firstSource.PlayOnce(clip, firstVolume);
        StepFrames(framesBetween);
        secondSource.PlayOnce(clip, secondVolume);
        Assert.Equal(expectedCount, PlayingClips.Length);
    }

    [Fact]
    public void One_shot_sounds_overlap_and_a_loop_never_ends()
    {
        SoundSource source = StartSound(seconds: 1);
        source.Loops = true;
        source.PlayOnce(CreateSilentClip(2));
        source.PlayOnce(CreateSilentClip(4));
        Assert.Equal(3, PlayingClips.Length);

        StepSeconds(3);
        Assert.Equal([1, 4], PlayingClips.Select(static c => Math.Round(c.DurationSeconds)));
        StepSeconds(60);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Sound_of_a_hidden_object_is_silent()
    {
        SoundSource source = StartSound(seconds: 10);
        source.Object.IsActive = false;
        Assert.Empty(PlayingClips);

        source.Play();
        Assert.Empty(PlayingClips);

        source.Object.IsActive = true;
        source.Play();
        Assert.True(source.IsPlaying);
    }

    [Theory]
    [InlineData(3, 0.5)]
    [InlineData(6, 0.5)]
    [InlineData(10, 0.25)]   // half-way between the two distances
    [InlineData(15, 0)]
    public void Volume_falls_with_the_distance_from_the_main_camera(float distance, float expectedVolume)
    {
        CreateComponent<Camera>(position: new(0, 0, -100), objectName: "another");
        CreateComponent<Camera>(objectName: "ears").Object.Tag = "MainCamera";
        SoundSource source = StartSound(seconds: 1);
        source.IsPositional = true;
        source.MaxFullVolumeDistance = 6;
        source.MinSilentDistance = 14;
        source.Volume = 0.5f;
        source.Object.Position = new(distance, 0, 0);

        Assert.Equal(expectedVolume, SoundInstance.StartedSounds[^1].VolumeAtListener, 3);
        Assert.True(SoundInstance.StartedSounds[^1].StereoPan > 0.4f);
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("pause")]
    [InlineData("volume 0")]
    public void Sound_begins_at_full_volume_and_fades_out_before_it_is_silent(string change)
    {
        const float frameSeconds = 0.02f;
        SoundSource source = StartSound(seconds: 10);
        SoundInstance sound = SoundInstance.StartedSounds[^1];
        sound.UpdateOutputVolume(frameSeconds);
        Assert.Equal(1, sound.OutputVolume);

        if (change == "stop") source.Stop();
        else if (change == "pause") source.Pause();
        else source.Volume = 0;
        for (float lastVolume = 1; lastVolume > 0; lastVolume = sound.OutputVolume)
        {
            sound.UpdateOutputVolume(frameSeconds);
            Assert.InRange(lastVolume - sound.OutputVolume, 0.01f, 0.2f); // a larger change would be heard as a click
        }
    }

    private static SoundClip[] PlayingClips => [.. SoundInstance.StartedSounds.Where(static s => !s.HasEnded).Select(static s => s.Clip)];

    private static SoundSource StartSound(double seconds)
    {
        var source = CreateComponent<SoundSource>();
        source.Clip = CreateSilentClip(seconds);
        source.Play();
        return source;
    }

    /// <summary>
    /// Creates a silent sound file with 8000 bytes per second. Before the sound data is a section that readers have to skip.
    /// </summary>
    private static SoundClip CreateSilentClip(double seconds)
    {
        string file = Path.Combine(PlayerFiles.FolderPath, Path.GetRandomFileName() + ".wav");
        int length = (int)(8000 * seconds);
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(48 + length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(8000);
        writer.Write(8000);
        writer.Write((short)1);
        writer.Write((short)8);
        writer.Write("LIST"u8);
        writer.Write(3);
        writer.Write("abc\0"u8);
        writer.Write("data"u8);
        writer.Write(length);
        writer.Write(new byte[length]);
        return new(file);
    }
}
