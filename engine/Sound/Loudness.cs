namespace Engine;

/// <summary>
/// The last thing before the loudspeakers: it makes the game as loud as other programs are. The clips leave room for many
/// of them to sound at once, so one alone would be faint. What gets too loud then is held down, and let go gently.
/// </summary>
public sealed class Loudness
{
    /// <summary>10 decibels.</summary>
    private const float Gain = 3.2f;

    private const float Highest = 0.9f;

    // Of what is held down, so much is left a sample later: half of it after a twentieth of a second.
    private const float LetsGo = 0.9997f;

    private float loudest = Highest;

    /// <summary>Takes samples for the left and the right ear in turn.</summary>
    public void Raise(Span<float> sound)
    {
        for (int i = 0; i + 1 < sound.Length; i += 2)
        {
            (float left, float right) = (sound[i] * Gain, sound[i + 1] * Gain);
            loudest = Math.Max(Math.Max(Math.Abs(left), Math.Abs(right)), Highest + (loudest - Highest) * LetsGo);
            float part = Highest / loudest;
            (sound[i], sound[i + 1]) = (left * part, right * part);
        }
    }
}
