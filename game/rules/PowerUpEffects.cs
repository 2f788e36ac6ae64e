using Engine;

namespace Game;

/// <summary>
/// What each power-up does. Some work at once, when the hero takes them. For the others, <see cref="ActivePowerUps"/> calls <see cref="Begin"/>,
/// <see cref="Update"/> and <see cref="End"/>.
/// </summary>
internal sealed class PowerUpEffects(Run run)
{
    private const float SpeedUpFactor = 1.25f, SlowDownFactor = 0.6f;

    // The hero's speed before the first power-up that changed it, and before each kind.
    private float speedBeforeAll, speedBeforeSpeedUp, speedBeforeSlowDown;

    // ---- When the hero takes a power-up

    /// <summary>
    /// Lets the hero take a power-up. Bombs, traps and speed changes have no effect while nothing can hurt him. All power-ups except traps disappear.
    /// </summary>
    public void TakePowerUp(SceneObject powerUp)
    {
        var kind = (PowerUpKind)ShownStreetObject.GetRecord(powerUp).Id;
        switch (kind)
        {
            case PowerUpKind.Magnet or PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins:
                run.ActivePowerUps.Start(kind);
                break;
            case PowerUpKind.Shield when !run.IsHeroProtectedByDevTools:
            case PowerUpKind.SpeedUp or PowerUpKind.SlowDown when !(run.Protection.IsInvulnerable || run.IsHeroProtectedByDevTools):
                run.ActivePowerUps.Start(kind);
                run.Report(new CollectedObject(CollectedKind.PowerUp, powerUp.Position));
                break;
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit: TakeHealthItem(powerUp); break;
            case PowerUpKind.Bomb: run.Falls.FallByBomb(); break;
            case PowerUpKind.Trap: run.Falls.FallIntoTrap(); break;
        }
        if (kind != PowerUpKind.Trap) RemoveTakenPowerUp(powerUp);
    }

    private void RemoveTakenPowerUp(SceneObject powerUp)
    {
        StreetObject record = ShownStreetObject.GetRecord(powerUp);
        run.PickUps.ShowSparks(powerUp, strength: 1.7f);
        run.PlacedObjects.RemoveTakenObject(record, run.IsRace);
        powerUp.IsActive = false;
        run.Town.ShownPickups.HideBombGlow(record);
    }

    /// <summary>Lets the hero take a health item although the run is over. Its energy helps him if he is revived.</summary>
    public void TakeHealthItemAfterRun(SceneObject healthItem)
    {
        TakeHealthItem(healthItem);
        RemoveTakenPowerUp(healthItem);
    }

    private void TakeHealthItem(SceneObject healthItem)
    {
        var kind = (PowerUpKind)ShownStreetObject.GetRecord(healthItem).Id;
        run.Sounds.Play(SoundEffect.PowerUp, 0.8f);
        run.Report(new CollectedObject(CollectedKind.HealthItem, healthItem.Position, (int)kind));
        run.Energy.ChangeEnergy(kind == PowerUpKind.SmallHealth ? run.Profile.OwnedUpgrades.SmallHealthItemEnergy : run.Profile.OwnedUpgrades.HealthKitEnergy);
    }

    // ---- While a power-up works

    /// <summary>Begins the effect of a power-up. Also called if the power-up is already active, because the hero has taken another one.</summary>
    public void Begin(PowerUpKind kind)
    {
        switch (kind)
        {
            case PowerUpKind.Magnet: run.Magnet.Show(); break;
            case PowerUpKind.DoubleCoins:
                run.ActivePowerUps.End(PowerUpKind.TripleCoins);
                ShowCoinValue(2);
                break;
            case PowerUpKind.TripleCoins:
                run.ActivePowerUps.End(PowerUpKind.DoubleCoins);
                ShowCoinValue(3);
                break;
            case PowerUpKind.Shield: run.Protection.StartPaleLook(); break;
            case PowerUpKind.SpeedUp: ChangeSpeed(kind, SpeedUpFactor, ref speedBeforeSpeedUp); break;
            case PowerUpKind.SlowDown:
                ChangeSpeed(kind, SlowDownFactor, ref speedBeforeSlowDown);
                if (run.HasRobber) run.Robber.Pace.MarkOutOfSight();
                break;
        }
    }

    /// <summary>Updates the effect of an active power-up for one frame.</summary>
    public void Update(PowerUpKind kind)
    {
        if (kind == PowerUpKind.Magnet) run.Magnet.Update();
    }

    /// <summary>Ends the effect of a power-up whose time is over.</summary>
    public void End(PowerUpKind kind)
    {
        switch (kind)
        {
            case PowerUpKind.Magnet: run.Magnet.Hide(); break;
            case PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins: ShowCoinValue(1); break;
            case PowerUpKind.SpeedUp: RestoreSpeed(speedBeforeSpeedUp); break;
            case PowerUpKind.SlowDown: RestoreSpeed(speedBeforeSlowDown); break;
        }
    }

    /// <summary>Ends all effects at once. The run needs a new instance of <see cref="ActivePowerUps"/> afterwards.</summary>
    public void EndAll()
    {
        if (HeroSpeedBeforePowerUps is { } speed) run.Speed.SetSpeed(speed);
        if (run.ActivePowerUps is { IsHeroSpeedChanged: true, HasSpeedUp: false } && run.HasRobber) run.Robber.Pace.MarkInSight();
        run.Magnet.Hide();
        ShowCoinValue(1);
    }

    private void ShowCoinValue(int coinValue) => run.Town.ShownPickups.SetCoinPictures(coinValue, run.IsCoinMission);

    // ---- The hero's speed

    /// <summary>The hero's speed before a power-up changed it. Null if none does.</summary>
    public float? HeroSpeedBeforePowerUps =>
        run.ActivePowerUps.HasSpeedUp ? speedBeforeSpeedUp : run.ActivePowerUps.IsHeroSpeedChanged ? speedBeforeSlowDown : null;

    private void ChangeSpeed(PowerUpKind kind, float speedFactor, ref float speedBeforeChange)
    {
        if (run.ActivePowerUps[kind].IsActive) return; // another power-up of the same kind only prolongs the effect
        speedBeforeChange = run.Hero.Path.Speed;
        if (!run.ActivePowerUps.IsHeroSpeedChanged) speedBeforeAll = speedBeforeChange;
        run.Speed.SetSpeed(speedBeforeChange * speedFactor);
    }

    private void RestoreSpeed(float speedBeforeChange) =>
        run.Speed.SetSpeed(run.ActivePowerUps.IsHeroSpeedChanged ? speedBeforeChange : speedBeforeAll);
}
