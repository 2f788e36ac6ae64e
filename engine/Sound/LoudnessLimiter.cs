namespace Engine;

/// <summary>
/// The last step before the loudspeakers: makes the game as loud as other programs. The sound files are quiet enough for many of them to play at once,
/// so a single one would be faint. If the sum gets too loud, its volume is reduced, and then rises gently.
/// </summary>
public sealed class LoudnessLimiter
{
    /// <summary>An amplification by 10 decibels.</summary>
    private const float GainFactor = 3.2f;

    private const float MaxAmplitude = 0.9f;

    // The part of the reduction that is left after one sample. Half of it is left after a twentieth of a second.
    private const float ReleaseFactor = 0.9997f;

    private float peak = MaxAmplitude;

    /// <summary>Processes samples, alternately for the left and the right ear.</summary>
    public void ProcessSamples(Span<float> sound)
    {
        for (int i = 0; i + 1 < sound.Length; i += 2)
        {
            (float left, float right) = (sound[i] * GainFactor, sound[i + 1] * GainFactor);
            peak = Math.Max(Math.Max(Math.Abs(left), Math.Abs(right)), MaxAmplitude + (peak - MaxAmplitude) * ReleaseFactor);
            float volume = MaxAmplitude / peak;
            (sound[i], sound[i + 1]) = (left * volume, right * volume);
        }
    }
}
