namespace Game;

/// <summary>
/// A runner's energy, 0 to 1. What he gains or loses at one blow comes in over two seconds, and meanwhile he doesn't tire.
/// </summary>
public readonly record struct Energy(float Level, float From, float To, float Part, bool Changing)
{
    /// <summary>Below this his heart can be heard.</summary>
    public const float Low = 0.05f;

    /// <summary>Who is revived with hardly any gets this, or he would have paid for a few steps.</summary>
    public const float Revived = 0.2f;

    private const float ChangeSeconds = 2;

    /// <summary>He goes on for a key. The blow that felled him takes no more.</summary>
    public Energy GotUp => this with { Level = Level < Low ? Revived : Level, Changing = Changing && To >= Low };

    /// <summary>What an earlier blow has still to bring comes too.</summary>
    public Energy Changed(float by) => new(Level, Level, (Changing ? Math.Clamp(To, 0, 1) : Level) + by, 0, true);

    public Energy After(float seconds, float lossPerSecond)
    {
        if (!Changing)
        {
            float left = Math.Clamp(Level - lossPerSecond * seconds, 0, 1);
            return this with { Level = left, From = left };
        }
        float part = Part + seconds / ChangeSeconds;
        return part > 1
            ? this with { Level = Math.Clamp(To, 0, 1), Part = 1, Changing = false }
            : this with { Level = Math.Clamp(Part * To + (1 - Part) * From, 0, 1), Part = part };
    }

    /// <summary>His heart beats until he has enough again, or gets it just now.</summary>
    public bool HeartBeats => Level < Low && !(Changing && To >= Low);
}
