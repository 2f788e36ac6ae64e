using Engine;

namespace Game;

// The power-ups. Bombs, traps and speed changes have no effect while nothing can hurt the hero. All power-ups except traps disappear when he touches
// them.
public sealed partial class Hero
{
    // The effect of the next power-ups. The player can buy upgrades for it.
    internal static float MagnetSeconds = 10, DoubleCoinsSeconds = 10, TripleCoinsSeconds = 10, ShieldSeconds = 10;
    internal static float SmallHealthEnergy, HealthKitEnergy;

    private const float RacePowerUpSeconds = 10;

    internal static TimedPower MagnetPower = new(), DoubleCoinsPower = new(), TripleCoinsPower = new(), ShieldPower = new();

    /// <summary>Whether at least one power-up is active.</summary>
    public bool IsPowerUpActive;

    /// <summary>The magnet in the hero's hand.</summary>
    public SceneObject? Magnet;

    private SceneObject? bombSmoke;

    private void CreatePowerUpObjects()
    {
        Magnet = StreetObjectPool.CreateUnusedObject("Objects/spl_MagnetYellow");
        Magnet.Name = "MagnetPower";
        Magnet.LocalScale = new(50);
        Magnet.IsActive = false;
        Magnet.Get<BoxCollider>()?.Remove(); // otherwise the hero would take it out of his own hand
        Magnet.Add<PickupGlow>();
        bombSmoke = StreetObjectPool.CreateUnusedObject("Objects/WhiteSmoke");
        bombSmoke.Name = "Smoke";
        bombSmoke.Rotation = WorldSpace.CreateRotation(WorldSpace.Right, -90);
        bombSmoke.IsActive = false;
    }

    private void ResetPowerUps()
    {
        ClearTimedPowers();
        ResetSpeedPowerUps();
        GameView.SetVisible(bombSmoke, false);
    }

    private void ClearTimedPowers()
    {
        IsPowerUpActive = MagnetPower.IsActive = DoubleCoinsPower.IsActive = TripleCoinsPower.IsActive = ShieldPower.IsActive = false;
        GameView.SetVisible(Magnet, false);
    }

    /// <summary>Returns the power-up of this kind if it lasts for a while, otherwise null.</summary>
    private static TimedPower? FindTimedPower(PowerUpKind kind) => kind switch
    {
        PowerUpKind.Magnet => MagnetPower,
        PowerUpKind.DoubleCoins => DoubleCoinsPower,
        PowerUpKind.TripleCoins => TripleCoinsPower,
        PowerUpKind.Shield => ShieldPower,
        PowerUpKind.SpeedUp => SpeedUpPower,
        PowerUpKind.SlowDown => SlowDownPower,
        _ => null,
    };

    // ---- Picking up

    private void TakePowerUp(SceneObject powerUp)
    {
        if (!IsNewPickup(powerUp)) return;
        var powerUpId = (PowerUpKind)GetObjectId(powerUp);
        switch (powerUpId)
        {
            case PowerUpKind.Magnet:
                StartTimedPowerUp(powerUpId, MagnetSeconds, magnetIcon);
                GameView.SetVisible(Magnet, true);
                break;
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit:
                TakeHealthItem(powerUp);
                break;
            case PowerUpKind.DoubleCoins:
                EndTimedPowerUp(PowerUpKind.TripleCoins);
                StreetObjectPool.SetCoinPictures(2);
                StartTimedPowerUp(powerUpId, DoubleCoinsSeconds, doubleCoinIcon);
                break;
            case PowerUpKind.TripleCoins:
                EndTimedPowerUp(PowerUpKind.DoubleCoins);
                StreetObjectPool.SetCoinPictures(3);
                StartTimedPowerUp(powerUpId, TripleCoinsSeconds, tripleCoinIcon);
                break;
            case PowerUpKind.Bomb when CanBeHurt:
                ExplodeBomb();
                break;
            case PowerUpKind.Trap when CanBeHurt:
                PlaySound(SoundEffect.DividerHit);
                PlaySound(SoundEffect.Tumble);
                LoseRunByFall(HeroFallKind.Down);
                break;
            case PowerUpKind.Shield when !IsProtectedByDevTools:
                StartTimedPowerUp(powerUpId, ShieldSeconds, shieldIcon);
                HasProtectedLook = true;
                FlyIconToPowerUps(shieldIcon, powerUp);
                break;
            case PowerUpKind.SpeedUp when !(IsInvulnerable || IsProtectedByDevTools):
                StartSpeedUp();
                FlyIconToPowerUps(speedUpIcon, powerUp);
                break;
            case PowerUpKind.SlowDown when !(IsInvulnerable || IsProtectedByDevTools):
                StartSlowDown();
                FlyIconToPowerUps(slowDownIcon, powerUp);
                if (HasRobber) Robber.MarkOutOfSight();
                break;
        }
        if (powerUpId != PowerUpKind.Trap) RemovePowerUp(powerUp);
    }

    private void RemovePowerUp(SceneObject powerUp)
    {
        ShowPickupSparks(powerUp, strength: 1.7f);
        RemoveTakenObject(HeroPath.PlacedObjects.PowerUps, powerUp.Position);
        powerUp.IsActive = false;
        StreetObjectPool.HideGlowAt(powerUp.Position);
    }

    private void StartTimedPowerUp(PowerUpKind kind, float seconds, Picture? icon)
    {
        PlaySound(SoundEffect.PowerUp, 0.8f);
        TimedPower power = FindTimedPower(kind)!;
        power.IsActive = IsPowerUpActive = true;
        power.StartTime = GameTime;
        power.Seconds = seconds;
        AddPowerUpIcon(kind, icon, GameTime, IsInRace ? RacePowerUpSeconds : seconds);
    }

    // Takes a health item after the end of a run, because the hero may still be revived.
    private void TakeHealthItemAfterRun(SceneObject healthItem)
    {
        if (IsNewPickup(healthItem) && HealthItemChoice.IsHealthItem(GetObjectId(healthItem))) TakeHealthItem(healthItem);
    }

    private void TakeHealthItem(SceneObject healthItem)
    {
        bool isSmall = (PowerUpKind)GetObjectId(healthItem) == PowerUpKind.SmallHealth;
        PlaySound(SoundEffect.PowerUp, 0.8f);
        FlyIconToCounter(isSmall ? smallHealthIcon : healthKitIcon, healthItem, GameView.HeroEnergyBarRect);
        ChangeEnergy(isSmall ? SmallHealthEnergy : HealthKitEnergy);
        RemovePowerUp(healthItem);
    }

    private void ExplodeBomb()
    {
        PlaySound(SoundEffect.Bomb);
        PlaySound(SoundEffect.Tumble);
        LoseRunByFall(HeroFallKind.OnHisBack);
        if (bombSmoke is { } smoke)
        {
            smoke.Position = Model.Position;
            smoke.IsActive = true;
            smoke.FindInChildren<ParticleEffect>()?.Play();
        }
    }

    // ---- Active power-ups

    /// <summary>Updates all active power-ups, and ends those whose time is over.</summary>
    private void UpdatePowerUps()
    {
        if (MagnetPower.IsActive)
        {
            if (!IsTimeOver(MagnetPower)) PullCoins();
            else
            {
                EndTimedPowerUp(PowerUpKind.Magnet);
                GameView.SetVisible(Magnet, false);
            }
            if (Magnet is { IsVisible: true } magnet)
                (magnet.Position, magnet.Rotation) = (LeftHand!.Position, LeftHand.Rotation);
        }
        if (DoubleCoinsPower.IsActive && IsTimeOver(DoubleCoinsPower))
        {
            EndTimedPowerUp(PowerUpKind.DoubleCoins);
            StreetObjectPool.SetCoinPictures(1);
        }
        if (TripleCoinsPower.IsActive && IsTimeOver(TripleCoinsPower))
        {
            EndTimedPowerUp(PowerUpKind.TripleCoins);
            StreetObjectPool.SetCoinPictures(1);
        }
        if (ShieldPower.IsActive && IsTimeOver(ShieldPower)) EndTimedPowerUp(PowerUpKind.Shield);
        EndExpiredSpeedPowerUps();
        IsPowerUpActive = MagnetPower.IsActive || DoubleCoinsPower.IsActive || TripleCoinsPower.IsActive || ShieldPower.IsActive || IsSpeedPowerUpActive;
    }

    private static bool IsTimeOver(TimedPower power) => GameTime - power.StartTime > (IsInRace ? RacePowerUpSeconds : power.Seconds);

    private void EndTimedPowerUp(PowerUpKind kind)
    {
        FindTimedPower(kind)!.IsActive = false;
        RemovePowerUpIcon(kind);
    }

    /// <summary>Ends all power-ups at once.</summary>
    private void EndPowerUps()
    {
        EndSpeedPowerUps();
        ClearTimedPowers();
        StreetObjectPool.SetCoinPictures(1);
        GameView.ActivePowerUps.Clear();
        if (IsCarryingBringBackItem) GameView.SetVisible(BringBackItem, false);
    }

    // ---- The display shows up to three power-ups side by side

    private void AddPowerUpIcon(PowerUpKind kind, Picture? picture, float startTime, float seconds)
    {
        RemovePowerUpIcon(kind);
        GameView.ActivePowerUps.Add(new(kind, default, picture, startTime, seconds));
        PlacePowerUpIcons();
    }

    private void FlyIconToPowerUps(Picture? picture, SceneObject powerUp) => FlyIconToCounter(picture, powerUp, GameView.ActivePowerUps[^1].Area);

    /// <summary>Removes the icon of a power-up from the display.</summary>
    private void RemovePowerUpIcon(PowerUpKind kind)
    {
        int iconIndex = GameView.ActivePowerUps.FindIndex(icon => icon.Kind == kind);
        if (iconIndex < 0) return;
        GameView.ActivePowerUps.RemoveAt(iconIndex);
        PlacePowerUpIcons();
    }

    /// <summary>Places the icons of all active power-ups side by side.</summary>
    private void PlacePowerUpIcons()
    {
        List<ActivePowerUp> powerUpIcons = GameView.ActivePowerUps;
        bool hasActivePowerUps = powerUpIcons.Count > 0 && IsPowerUpActive;
        if (!hasActivePowerUps || GameView.CurrentScreen == GameScreen.InRun) SetPowerUpPanelVisible(hasActivePowerUps);
        // The x positions to which the icons of new power-ups fly, and those of the icons in the panel. More than three icons keep their positions.
        float[] flightTargets = powerUpIcons.Count switch { 1 => [144], 2 => [120, 170], 3 => [120, 144, 170], _ => [] };
        float[] iconPositions = powerUpIcons.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        Rect header = GameView.ChaseHeaderRect;
        float size = LayoutUnits.ScaleY(40);
        for (int i = 0; i < powerUpIcons.Count; i++)
        {
            float x = i < flightTargets.Length ? LayoutUnits.ScaleX(flightTargets[i]) : powerUpIcons[i].Area.X;
            powerUpIcons[i].Area = new(x, header.Y + header.Height, size, size);
        }
        if (iconPositions.Length > 0) UpdatePowerUpIcons(powerUpIcons, iconPositions);
    }

    private static void UpdatePowerUpIcons(List<ActivePowerUp> powerUpIcons, float[] iconPositions)
    {
        for (int i = 0; i < GameView.PowerUpSlots.Length; i++)
        {
            (Image icon, Text seconds) = GameView.PowerUpSlots[i];
            icon.IsEnabled = seconds.IsEnabled = i < powerUpIcons.Count;
            if (i >= powerUpIcons.Count) continue;
            icon.Picture = powerUpIcons[i].Picture;
            icon.AnchoredPosition = icon.AnchoredPosition with { X = iconPositions[i] };
        }
    }

    private static void SetPowerUpPanelVisible(bool isVisible)
    {
        if (RunPanels.IsPanelVisible(RunPanel.PowerUps) != isVisible) RunPanels.SetPanelVisible(RunPanel.PowerUps, isVisible);
    }
}
