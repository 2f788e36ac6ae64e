using Engine;

namespace Tests.Sound;

public sealed class LoudnessLimiterTests
{
    private static float[] Tone(float height, int samples = 20_000) =>
        [.. Enumerable.Range(0, samples).Select(i => height * MathF.Sin(i / 2 * 0.06f))];

    private static float Height(ReadOnlySpan<float> sound)
    {
        float highest = 0;
        foreach (float sample in sound) highest = Math.Max(highest, Math.Abs(sample));
        return highest;
    }

    [Fact]
    public void Quiet_sounds_are_raised_equally_and_loud_ones_are_lowered_for_a_moment()
    {
        var loudness = new LoudnessLimiter();
        float[] steps = Tone(0.02f), music = Tone(0.2f), blow = Tone(1.2f, 8000), after = Tone(0.2f, 60_000);
        foreach (float[] sound in (float[][])[steps, music, blow, after]) loudness.ProcessSamples(sound);

        Assert.Equal(10, Height(music) / Height(steps), 0.1f);
        Assert.True(Height(steps) > 0.06f);
        Assert.InRange(Height(blow), 0.85f, 1);
        Assert.True(Height(after.AsSpan(0, 1000)) < Height(music) * 0.9f);
        Assert.Equal(Height(music), Height(after.AsSpan(50_000)), 0.02f);
    }
}
