namespace Game;

/// <summary>
/// The energy of the hero or the robber, from 0 to 1. A sudden gain or loss is spread over two seconds, during which running costs no energy.
/// </summary>
/// <param name="Level">The current energy.</param>
/// <param name="LevelBeforeChange">The energy before the gain or loss.</param>
/// <param name="TargetLevel">The energy after the gain or loss. It may be outside the range from 0 to 1.</param>
/// <param name="ChangeProgress">The progress of the gain or loss, from 0 to 1.</param>
/// <param name="IsChanging">Whether a gain or loss is taking place.</param>
public readonly record struct RunnerEnergy(float Level, float LevelBeforeChange, float TargetLevel, float ChangeProgress, bool IsChanging)
{
    /// <summary>The energy below which the hero's heartbeat can be heard.</summary>
    public const float LowLevelThreshold = 0.05f;

    /// <summary>The energy after a revive of a hero who had hardly any left, so that he can run more than a few steps.</summary>
    public const float LevelAfterRevive = 0.2f;

    private const float SuddenChangeSeconds = 2;

    public static RunnerEnergy Full => new(1, 1, 1, 0, false);

    /// <summary>Returns the energy of a runner who begins a mission with this level.</summary>
    public RunnerEnergy WithLevel(float level) => this with { Level = level, LevelBeforeChange = level, TargetLevel = level };

    /// <summary>
    /// Returns the energy after a revive. A gain or loss in progress is cancelled if it would leave hardly any energy, or less than the revive gives.
    /// </summary>
    public RunnerEnergy GetEnergyAfterRevive()
    {
        bool isTooLow = Level < LowLevelThreshold;
        return this with
        {
            Level = isTooLow ? LevelAfterRevive : Level,
            IsChanging = IsChanging && TargetLevel >= (isTooLow ? LevelAfterRevive : LowLevelThreshold),
        };
    }

    /// <summary>
    /// Returns the energy at the beginning of a new gain or loss. If an earlier gain or loss is still in progress, its rest is added to the new one.
    /// </summary>
    public RunnerEnergy WithSuddenChange(float energyChange) =>
        new(Level, Level, (IsChanging ? Math.Clamp(TargetLevel, 0, 1) : Level) + energyChange, 0, true);

    /// <summary>Returns the energy after some more seconds.</summary>
    /// <param name="lossPerSecond">The energy that running costs per second.</param>
    public RunnerEnergy GetEnergyAfter(float seconds, float lossPerSecond)
    {
        if (!IsChanging)
        {
            float newLevel = Math.Clamp(Level - lossPerSecond * seconds, 0, 1);
            return this with { Level = newLevel, LevelBeforeChange = newLevel };
        }
        float newProgress = ChangeProgress + seconds / SuddenChangeSeconds;
        return newProgress > 1
            ? this with { Level = Math.Clamp(TargetLevel, 0, 1), ChangeProgress = 1, IsChanging = false }
            : this with
            {
                Level = Math.Clamp(ChangeProgress * TargetLevel + (1 - ChangeProgress) * LevelBeforeChange, 0, 1),
                ChangeProgress = newProgress,
            };
    }

    /// <summary>Whether the heartbeat can be heard: the energy is low, and isn't being refilled.</summary>
    public bool IsHeartbeatAudible => Level < LowLevelThreshold && !(IsChanging && TargetLevel >= LowLevelThreshold);
}
