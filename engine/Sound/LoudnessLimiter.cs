namespace Engine;

/// <summary>
/// Amplifies the mixed sound of the game, because the sound files are so quiet that many of them can play at once. If the result would be too loud,
/// the volume is reduced at once, and then rises slowly again.
/// </summary>
public sealed class LoudnessLimiter
{
    private const float AmplificationFactor = 3.2f; // 10 decibels

    private const float MaxAmplitude = 0.9f;

    // The fraction of the volume reduction that remains after each sample. The reduction halves in a twentieth of a second.
    private const float RemainingReductionPerSample = 0.9997f;

    private float currentPeakAmplitude = MaxAmplitude;

    /// <summary>Amplifies stereo samples in place. Samples for the left and the right ear alternate.</summary>
    public void AmplifyAndLimit(Span<float> samples)
    {
        for (int i = 0; i + 1 < samples.Length; i += 2)
        {
            float left = samples[i] * AmplificationFactor;
            float right = samples[i + 1] * AmplificationFactor;
            float fadingPeakAmplitude = MaxAmplitude + (currentPeakAmplitude - MaxAmplitude) * RemainingReductionPerSample;
            currentPeakAmplitude = Math.Max(Math.Max(Math.Abs(left), Math.Abs(right)), fadingPeakAmplitude);
            float volume = MaxAmplitude / currentPeakAmplitude;
            samples[i] = left * volume;
            samples[i + 1] = right * volume;
        }
    }
}
