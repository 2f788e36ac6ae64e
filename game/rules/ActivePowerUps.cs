namespace Game;

/// <summary>The power-ups that work for a while: which ones are active, and until when. Each run has its own instance.</summary>
internal sealed class ActivePowerUps(Run run)
{
    private const float PowerUpSecondsInRace = 10;

    private readonly TimedPowerUp[] timedPowerUps = Array.ConvertAll(PowerUp.All, powerUp => new TimedPowerUp(run.RunClock, powerUp));
    private readonly List<ActivePowerUp> active = [];

    public TimedPowerUp this[PowerUpKind kind] => timedPowerUps[kind - PowerUpKind.Magnet];

    public bool IsAnyActive { get; private set; }
    public bool HasShield => this[PowerUpKind.Shield].IsActive;
    public float ShieldEndTime => this[PowerUpKind.Shield].EndTime;
    public bool HasSpeedUp => this[PowerUpKind.SpeedUp].IsActive;
    public bool IsHeroSpeedChanged => HasSpeedUp || this[PowerUpKind.SlowDown].IsActive;

    /// <summary>How many coins the player gets for each collected coin: 1, 2 or 3.</summary>
    public int CoinValue => this[PowerUpKind.DoubleCoins].IsActive ? 2 : this[PowerUpKind.TripleCoins].IsActive ? 3 : 1;

    /// <summary>The active power-ups. The one that the hero has taken last is the last.</summary>
    public IReadOnlyList<ActivePowerUp> InOrderTaken => active;

    /// <summary>Starts a power-up and its effect. If it is already active, its time begins again or is prolonged.</summary>
    public void Start(PowerUpKind kind)
    {
        run.Sounds.Play(SoundEffect.PowerUp, 0.8f);
        IsAnyActive = true;
        run.PowerUpEffects.Begin(kind);

        // Upgrades don't count in races. Only programs that use the old names (given/) place power-ups there.
        this[kind].Start(run.IsRace ? PowerUpSecondsInRace : PowerUp.Get(kind).GetDurationSeconds(run.Profile.OwnedUpgrades));
        AddToActive(this[kind]);
    }

    /// <summary>Updates the active power-ups for one frame, and ends those whose time is over.</summary>
    public void Update()
    {
        foreach (TimedPowerUp powerUp in timedPowerUps)
        {
            if (!powerUp.IsActive) continue;
            if (powerUp.IsTimeUp) End(powerUp.Kind);
            else run.PowerUpEffects.Update(powerUp.Kind);
        }
        IsAnyActive = Array.Exists(timedPowerUps, static powerUp => powerUp.IsActive);
    }

    /// <summary>Ends a power-up and its effect.</summary>
    public void End(PowerUpKind kind)
    {
        this[kind].End();
        RemoveFromActive(kind);
        run.PowerUpEffects.End(kind);
    }

    private void AddToActive(TimedPowerUp powerUp)
    {
        RemoveFromActive(powerUp.Kind);
        active.Add(new(powerUp.Kind, powerUp.StartTime, powerUp.TotalSeconds));
        run.Report(RunEvent.PowerUpsChanged);
    }

    private void RemoveFromActive(PowerUpKind kind)
    {
        if (active.RemoveAll(powerUp => powerUp.Kind == kind) > 0) run.Report(RunEvent.PowerUpsChanged);
    }
}

/// <summary>An active power-up of the hero: when it started, and how long it works.</summary>
public sealed partial class ActivePowerUp(PowerUpKind kind, float startTime, float durationSeconds)
{
    public PowerUpKind Kind = kind;
    public float StartTime = startTime, DurationSeconds = durationSeconds;
}
