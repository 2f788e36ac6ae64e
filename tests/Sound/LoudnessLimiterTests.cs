using Engine;

namespace Tests.Sound;

public sealed class LoudnessLimiterTests
{
    private static float[] CreateTone(float amplitude, int sampleCount = 20_000) =>
        [.. Enumerable.Range(0, sampleCount).Select(i => amplitude * MathF.Sin(i / 2 * 0.06f))];

    private static float GetPeak(ReadOnlySpan<float> samples)
    {
        float highest = 0;
        foreach (float sample in samples) highest = Math.Max(highest, Math.Abs(sample));
        return highest;
    }

    [Fact]
    public void Quiet_sounds_are_raised_equally_and_loud_ones_are_lowered_for_a_moment()
    {
        var limiter = new LoudnessLimiter();
        float[] footsteps = CreateTone(0.02f), music = CreateTone(0.2f), blow = CreateTone(1.2f, 8000), musicAfterBlow = CreateTone(0.2f, 60_000);
        foreach (float[] samples in (float[][])[footsteps, music, blow, musicAfterBlow]) limiter.AmplifyAndLimit(samples);

        Assert.Equal(10, GetPeak(music) / GetPeak(footsteps), 0.1f);
        Assert.True(GetPeak(footsteps) > 0.06f);
        Assert.InRange(GetPeak(blow), 0.85f, 1);
        Assert.True(GetPeak(musicAfterBlow.AsSpan(0, 1000)) < GetPeak(music) * 0.9f);
        Assert.Equal(GetPeak(music), GetPeak(musicAfterBlow.AsSpan(50_000)), 0.02f);
    }
}
