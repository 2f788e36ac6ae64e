namespace Game;

/// <summary>A runner's energy, from 0 to 1. A sudden gain or loss is spread over two seconds, and meanwhile running costs no energy.</summary>
public readonly record struct Energy(float Level, float From, float To, float ChangeProgress, bool IsChanging)
{
    /// <summary>Below this energy, the hero's heartbeat can be heard.</summary>
    public const float LowLevel = 0.05f;

    /// <summary>The energy after a revive, for a hero who had hardly any left. With less, the player would have paid for a few steps only.</summary>
    public const float RevivedLevel = 0.2f;

    private const float ChangeSeconds = 2;

    /// <summary>Returns the energy after a revive. If a hit is still taking energy and would leave hardly any, it stops.</summary>
    public Energy AfterRevive => this with { Level = Level < LowLevel ? RevivedLevel : Level, IsChanging = IsChanging && To >= LowLevel };

    /// <summary>Returns the energy at the beginning of a sudden gain or loss. The rest of an earlier one is added.</summary>
    public Energy WithChange(float by) => new(Level, Level, (IsChanging ? Math.Clamp(To, 0, 1) : Level) + by, 0, true);

    public Energy After(float seconds, float lossPerSecond)
    {
        if (!IsChanging)
        {
            float left = Math.Clamp(Level - lossPerSecond * seconds, 0, 1);
            return this with { Level = left, From = left };
        }
        float part = ChangeProgress + seconds / ChangeSeconds;
        return part > 1
            ? this with { Level = Math.Clamp(To, 0, 1), ChangeProgress = 1, IsChanging = false }
            : this with { Level = Math.Clamp(ChangeProgress * To + (1 - ChangeProgress) * From, 0, 1), ChangeProgress = part };
    }

    /// <summary>Whether the heartbeat can be heard: the energy is low, and isn't just being refilled.</summary>
    public bool IsHeartbeatAudible => Level < LowLevel && !(IsChanging && To >= LowLevel);
}
