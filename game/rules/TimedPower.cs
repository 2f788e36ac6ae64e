namespace Game;

/// <summary>The state of a power-up that has an effect for a while, such as the magnet. Only <see cref="PowerUps"/> uses it.</summary>
internal class TimedPower(PowerUpKind kind)
{
    internal readonly PowerUpKind Kind = kind;
    internal bool IsActive;
    internal float StartTime;

    /// <summary>How long the active power-up lasts. An upgrade that the player buys meanwhile doesn't change this.</summary>
    internal float Seconds = 10;
}

/// <summary>A power-up that makes the hero faster or slower. Further ones of the same kind only prolong the effect.</summary>
internal sealed class SpeedPower(PowerUpKind kind) : TimedPower(kind)
{
    internal int Count;

    /// <summary>The hero's speed before the first one.</summary>
    internal float SpeedBefore;
}
