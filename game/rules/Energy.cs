namespace Game;

/// <summary>
/// The energy of the hero or the robber, from 0 to 1. A sudden gain or loss is spread over two seconds, and meanwhile running costs no energy.
/// </summary>
/// <param name="Level">The current energy.</param>
/// <param name="StartLevel">The energy before the gain or loss.</param>
/// <param name="TargetLevel">The energy after the gain or loss. It may be outside the range from 0 to 1.</param>
/// <param name="ChangeProgress">Which part of the gain or loss has taken place, from 0 to 1.</param>
/// <param name="IsChanging">Whether a gain or loss is taking place.</param>
public readonly record struct Energy(float Level, float StartLevel, float TargetLevel, float ChangeProgress, bool IsChanging)
{
    /// <summary>Below this energy, the hero's heartbeat can be heard.</summary>
    public const float LowLevel = 0.05f;

    /// <summary>The energy after a revive, if the hero had hardly any left. With less, the player would have paid for a few steps only.</summary>
    public const float LevelAfterRevive = 0.2f;

    private const float ChangeSeconds = 2;

    /// <summary>The energy after a revive. A loss that is still taking place ends if it would leave hardly any energy.</summary>
    public Energy AfterRevive => this with { Level = Level < LowLevel ? LevelAfterRevive : Level, IsChanging = IsChanging && TargetLevel >= LowLevel };

    /// <summary>Returns the energy with a gain or loss that begins now. If an earlier one is still taking place, its rest is added.</summary>
    public Energy StartChange(float change) => new(Level, Level, (IsChanging ? Math.Clamp(TargetLevel, 0, 1) : Level) + change, 0, true);

    /// <summary>Returns the energy some time later.</summary>
    /// <param name="lossPerSecond">The energy that running costs.</param>
    public Energy GetEnergyAfter(float seconds, float lossPerSecond)
    {
        if (!IsChanging)
        {
            float newLevel = Math.Clamp(Level - lossPerSecond * seconds, 0, 1);
            return this with { Level = newLevel, StartLevel = newLevel };
        }
        float newProgress = ChangeProgress + seconds / ChangeSeconds;
        return newProgress > 1
            ? this with { Level = Math.Clamp(TargetLevel, 0, 1), ChangeProgress = 1, IsChanging = false }
            : this with { Level = Math.Clamp(ChangeProgress * TargetLevel + (1 - ChangeProgress) * StartLevel, 0, 1), ChangeProgress = newProgress };
    }

    /// <summary>Whether the heartbeat can be heard: the energy is low, and isn't just being refilled.</summary>
    public bool IsHeartbeatAudible => Level < LowLevel && !(IsChanging && TargetLevel >= LowLevel);
}
