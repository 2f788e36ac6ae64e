namespace Game;

/// <summary>
/// Protects the hero after a revive and while he has a shield. While the hero is protected, he looks pale and runs through obstacles. In the last
/// second, the pale look flickers.
/// </summary>
internal sealed class HeroProtection(Run run)
{
    private const float SecondsAfterRevive = 5;

    private float reviveTime = -100; // long ago, so that nothing protects the hero

    public bool HasPaleLook { get; private set; }

    /// <summary>Whether the run can still be lost: not after its end, during a catch, or when the target of a challenge is reached.</summary>
    public bool CanLoseRun => !run.IsOver && !run.RobberCatch.IsInProgress && !run.MissionProgress.IsChallengeTargetReached;

    /// <summary>Whether obstacles, people, pits, traps and bombs make the hero fall.</summary>
    public bool CanBeHurt => CanLoseRun && !IsInvulnerable && !run.IsHeroProtectedByDevTools;

    /// <summary>Whether a revive or a shield protects the hero.</summary>
    public bool IsInvulnerable => WasJustRevived || run.ActivePowerUps.HasShield;

    /// <summary>Whether the hero has just been revived. Nothing can hurt him for a few seconds.</summary>
    public bool WasJustRevived => run.TimeAsFloat - reviveTime < SecondsAfterRevive;

    /// <summary>Whether nothing can hurt the hero, so that he runs through all obstacles.</summary>
    public bool CanRunThroughObstacles => IsInvulnerable && HasPaleLook;

    /// <summary>Protects the hero for a few seconds, because he has just been revived.</summary>
    public void ProtectAfterRevive()
    {
        reviveTime = run.TimeAsFloat;
        StartPaleLook();
    }

    // ---- The hero's look

    public void StartPaleLook() => HasPaleLook = true;

    /// <summary>Updates the hero's look for one frame, and restores his normal look when the protection is over.</summary>
    public void UpdatePaleLook()
    {
        if (!CanRunThroughObstacles)
        {
            EndPaleLook();
            run.Sounds.Play(SoundEffect.Invulnerable, 0.8f);
            return;
        }
        ActivePowerUps powerUps = run.ActivePowerUps;
        float endTime = powerUps.HasShield ? powerUps.ShieldEndTime : reviveTime + SecondsAfterRevive;
        if (IsPale(endTime - run.TimeAsFloat, powerUps.HasShield)) run.Hero.Body.ShowPaleLook();
        else run.Hero.Body.ShowNormalLook();
    }

    // Whether the protected hero looks pale at this moment. In the last second of the protection, his look changes several times.
    private static bool IsPale(float secondsLeft, bool hasShield) =>
        secondsLeft >= 1 || secondsLeft < 0.1f
        || secondsLeft >= 0.25f && secondsLeft < (hasShield ? 0.4f : 0.45f)
        || secondsLeft >= 0.65f && secondsLeft < (hasShield ? 0.8f : 0.9f);

    /// <summary>Restores the hero's normal look at once.</summary>
    public void EndPaleLook()
    {
        HasPaleLook = false;
        run.Hero.Body.ShowNormalLook();
    }
}
