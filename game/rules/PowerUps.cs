using Engine;

namespace Game;

/// <summary>The power-ups that have an effect on the hero for a while. Each run has its own instance.</summary>
internal sealed class PowerUps(Run run)
{
    private const float SpeedUpFactor = 1.25f, SlowDownFactor = 0.6f, PowerUpSecondsInRace = 10;

    private readonly TimedPowerUp magnet = new(run.RunClock, PowerUpKind.Magnet), shield = new(run.RunClock, PowerUpKind.Shield);
    private readonly TimedPowerUp doubleCoins = new(run.RunClock, PowerUpKind.DoubleCoins), tripleCoins = new(run.RunClock, PowerUpKind.TripleCoins);
    private readonly SpeedPowerUp speedUp = new(run.RunClock, PowerUpKind.SpeedUp), slowDown = new(run.RunClock, PowerUpKind.SlowDown);
    private TimedPowerUp[] AllTimedPowerUps => field ??= [magnet, shield, doubleCoins, tripleCoins, speedUp, slowDown];

    private float heroSpeedBeforePowerUps;
    private List<ActivePowerUp> displayedPowerUps = [];

    public bool IsAnyActive { get; private set; }
    internal TimedPowerUp Shield => shield;
    public bool HasShield => shield.IsActive;
    public float ShieldEndTime => shield.EndTime;
    public bool HasSpeedUp => speedUp.IsActive;
    public bool IsHeroSpeedChanged => speedUp.IsActive || slowDown.IsActive;

    /// <summary>The hero's speed before a power-up changed it. Null if none does.</summary>
    public float? HeroSpeedBeforePowerUps =>
        speedUp.IsActive ? speedUp.HeroSpeedBeforePowerUp : slowDown.IsActive ? slowDown.HeroSpeedBeforePowerUp : null;

    /// <summary>How many coins the player gets for each collected coin: 1, 2 or 3.</summary>
    public int CoinValue => doubleCoins.IsActive ? 2 : tripleCoins.IsActive ? 3 : 1;

    /// <summary>What the display shows of the active power-ups. The newest is the last.</summary>
    public IReadOnlyList<ActivePowerUp> DisplayedPowerUps => displayedPowerUps;

    /// <summary>Starts a power-up. If it is already active, its time begins again, or is prolonged if it changes the speed.</summary>
    public void Start(PowerUpKind kind)
    {
        run.Sounds.Play(SoundEffect.PowerUp, 0.8f);
        IsAnyActive = true;
        switch (kind)
        {
            case PowerUpKind.Magnet:
                Start(magnet, run.Profile.Upgrades.MagnetSeconds);
                run.Magnet.Show();
                break;
            case PowerUpKind.DoubleCoins:
                End(tripleCoins);
                Start(doubleCoins, run.Profile.Upgrades.DoubleCoinsSeconds);
                run.Town.ShownPickups.SetCoinPictures(CoinValue, run.IsCoinMission);
                break;
            case PowerUpKind.TripleCoins:
                End(doubleCoins);
                Start(tripleCoins, run.Profile.Upgrades.TripleCoinsSeconds);
                run.Town.ShownPickups.SetCoinPictures(CoinValue, run.IsCoinMission);
                break;
            case PowerUpKind.Shield:
                Start(shield, run.Profile.Upgrades.ShieldSeconds);
                run.Protection.StartPaleLook();
                break;
            case PowerUpKind.SpeedUp:
                StartSpeedChange(speedUp, SpeedUpFactor);
                break;
            case PowerUpKind.SlowDown:
                StartSpeedChange(slowDown, SlowDownFactor);
                if (run.HasRobber) run.Robber.Pace.MarkOutOfSight();
                break;
        }
    }

    /// <summary>Updates the active power-ups for one frame, and ends those whose time is over.</summary>
    public void Update()
    {
        if (EndIfTimeIsUp(magnet)) run.Magnet.Hide();
        if (magnet.IsActive) run.Magnet.Update();
        if (EndIfTimeIsUp(doubleCoins)) run.Town.ShownPickups.SetCoinPictures(CoinValue, run.IsCoinMission);
        if (EndIfTimeIsUp(tripleCoins)) run.Town.ShownPickups.SetCoinPictures(CoinValue, run.IsCoinMission);
        EndIfTimeIsUp(shield);
        EndSpeedChangeIfTimeIsUp(speedUp);
        EndSpeedChangeIfTimeIsUp(slowDown);
        IsAnyActive = Array.Exists(AllTimedPowerUps, static powerUp => powerUp.IsActive);
    }

    /// <summary>Removes the effects of all power-ups from the hero and the streets. The hero needs a new instance of this class afterwards.</summary>
    public void RemoveAllEffects()
    {
        if (HeroSpeedBeforePowerUps is { } speed) run.Speed.SetSpeed(speed);
        if (slowDown.IsActive && !speedUp.IsActive && run.HasRobber) run.Robber.Pace.MarkInSight();
        run.Magnet.Hide();
        run.Town.ShownPickups.SetCoinPictures(1, run.IsCoinMission);
    }

    private void Start(TimedPowerUp powerUp, float durationSeconds)
    {
        if (run.IsRace) durationSeconds = PowerUpSecondsInRace; // upgrades don't count, so that all players have the same chances
        powerUp.Start(durationSeconds);
        AddToDisplay(powerUp, durationSeconds);
    }

    private bool EndIfTimeIsUp(TimedPowerUp powerUp)
    {
        if (!powerUp.IsActive || run.TimeAsFloat - powerUp.StartTime <= powerUp.DurationSeconds) return false;
        End(powerUp);
        return true;
    }

    private void End(TimedPowerUp powerUp)
    {
        powerUp.End();
        RemoveFromDisplay(powerUp.Kind);
    }

    private void StartSpeedChange(SpeedPowerUp powerUp, float speedFactor)
    {
        float speed = run.Hero.Path.Speed;
        if (speedUp.PickedUpCount + slowDown.PickedUpCount == 0) heroSpeedBeforePowerUps = speed;
        if (powerUp.PickedUpCount == 0) run.Speed.SetSpeed(speed * speedFactor);
        powerUp.AddPowerUp(speed);
        AddToDisplay(powerUp, SpeedPowerUp.SecondsPerPowerUp * powerUp.PickedUpCount);
    }

    private void EndSpeedChangeIfTimeIsUp(SpeedPowerUp powerUp)
    {
        if (!powerUp.IsActive || run.TimeAsFloat - powerUp.StartTime <= SpeedPowerUp.SecondsPerPowerUp * powerUp.PickedUpCount) return;
        RemoveFromDisplay(powerUp.Kind);
        powerUp.EndAll();
        run.Speed.SetSpeed(IsHeroSpeedChanged ? powerUp.HeroSpeedBeforePowerUp : heroSpeedBeforePowerUps);
    }

    private void AddToDisplay(TimedPowerUp powerUp, float durationSeconds)
    {
        RemoveFromDisplay(powerUp.Kind);
        displayedPowerUps.Add(new(powerUp.Kind, default, run.Pictures.GetPowerUp(powerUp.Kind), powerUp.StartTime, durationSeconds));
        run.Report(RunEvent.PowerUpsChanged);
    }

    private void RemoveFromDisplay(PowerUpKind kind)
    {
        if (displayedPowerUps.RemoveAll(icon => icon.Kind == kind) > 0) run.Report(RunEvent.PowerUpsChanged);
    }
}
