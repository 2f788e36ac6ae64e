using Engine;

namespace Game;

/// <summary>The power-ups that have an effect on the hero for a while. Each run has its own instance.</summary>
internal sealed class PowerUps(Run run)
{
    private const float SpeedUpFactor = 1.25f, SlowDownFactor = 0.6f, PowerUpSecondsInRace = 10;

    private readonly TimedPowerUp magnet = new(run, PowerUpKind.Magnet), shield = new(run, PowerUpKind.Shield);
    private readonly TimedPowerUp doubleCoins = new(run, PowerUpKind.DoubleCoins), tripleCoins = new(run, PowerUpKind.TripleCoins);
    private readonly SpeedPowerUp speedUp = new(run, PowerUpKind.SpeedUp), slowDown = new(run, PowerUpKind.SlowDown);
    private TimedPowerUp[] AllTimedPowerUps => field ??= [magnet, shield, doubleCoins, tripleCoins, speedUp, slowDown];

    private float speedBeforePowerUps;
    private List<ActivePowerUp> icons = [];

    public bool IsAnyActive { get; private set; }
    public bool HasShield => shield.IsActive;
    public float ShieldEndTime => shield.EndTime;
    public bool HasSpeedUp => speedUp.IsActive;
    public bool IsSpeedChanged => speedUp.IsActive || slowDown.IsActive;

    /// <summary>The hero's speed before a power-up changed it. Null if none does.</summary>
    public float? SpeedBeforePowerUps =>
        speedUp.IsActive ? speedUp.HeroSpeedBeforePowerUp : slowDown.IsActive ? slowDown.HeroSpeedBeforePowerUp : null;

    /// <summary>How many coins the player gets for each collected coin: 1, 2 or 3.</summary>
    public int CoinValue => doubleCoins.IsActive ? 2 : tripleCoins.IsActive ? 3 : 1;

    /// <summary>What the display shows of the active power-ups. The newest is the last.</summary>
    public IReadOnlyList<ActivePowerUp> Icons => icons;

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
                run.Protection.StartProtectedLook();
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
        if (EndIfOver(magnet)) run.Magnet.Hide();
        if (magnet.IsActive) run.Magnet.Update();
        if (EndIfOver(doubleCoins)) run.Town.ShownPickups.SetCoinPictures(CoinValue, run.IsCoinMission);
        if (EndIfOver(tripleCoins)) run.Town.ShownPickups.SetCoinPictures(CoinValue, run.IsCoinMission);
        EndIfOver(shield);
        EndSpeedChangeIfOver(speedUp);
        EndSpeedChangeIfOver(slowDown);
        IsAnyActive = Array.Exists(AllTimedPowerUps, static power => power.IsActive);
    }

    /// <summary>Removes the effects of all power-ups from the hero and the streets. The hero needs a new instance of this class afterwards.</summary>
    public void RemoveEffects()
    {
        if (SpeedBeforePowerUps is { } speed) run.Speed.SetSpeed(speed);
        if (slowDown.IsActive && !speedUp.IsActive && run.HasRobber) run.Robber.Pace.MarkInSight();
        run.Magnet.Hide();
        run.Town.ShownPickups.SetCoinPictures(1, run.IsCoinMission);
    }

    private void Start(TimedPowerUp power, float durationSeconds)
    {
        if (run.IsRace) durationSeconds = PowerUpSecondsInRace; // upgrades don't count, so that all players have the same chances
        power.Start(durationSeconds);
        AddIcon(power, durationSeconds);
    }

    private bool EndIfOver(TimedPowerUp power)
    {
        if (!power.IsActive || run.TimeAsFloat - power.StartTime <= power.DurationSeconds) return false;
        End(power);
        return true;
    }

    private void End(TimedPowerUp power)
    {
        power.End();
        RemoveIcon(power.Kind);
    }

    private void StartSpeedChange(SpeedPowerUp power, float speedFactor)
    {
        float speed = run.Hero.Path.Speed;
        if (speedUp.PickedUpCount + slowDown.PickedUpCount == 0) speedBeforePowerUps = speed;
        if (power.PickedUpCount == 0) run.Speed.SetSpeed(speed * speedFactor);
        power.AddPowerUp(speed);
        AddIcon(power, SpeedPowerUp.SecondsPerPowerUp * power.PickedUpCount);
    }

    private void EndSpeedChangeIfOver(SpeedPowerUp power)
    {
        if (!power.IsActive || run.TimeAsFloat - power.StartTime <= SpeedPowerUp.SecondsPerPowerUp * power.PickedUpCount) return;
        RemoveIcon(power.Kind);
        power.EndAll();
        run.Speed.SetSpeed(IsSpeedChanged ? power.HeroSpeedBeforePowerUp : speedBeforePowerUps);
    }

    private void AddIcon(TimedPowerUp power, float seconds)
    {
        RemoveIcon(power.Kind);
        icons.Add(new(power.Kind, default, run.Pictures.GetPowerUp(power.Kind), power.StartTime, seconds));
        run.Report(RunEvent.PowerUpsChanged);
    }

    private void RemoveIcon(PowerUpKind kind)
    {
        if (icons.RemoveAll(icon => icon.Kind == kind) > 0) run.Report(RunEvent.PowerUpsChanged);
    }
}
