using Engine;

namespace Game;

// The power-ups. Bombs, traps and speed changes have no effect while nothing can hurt the hero. All power-ups except traps disappear when he touches
// them.
public sealed partial class QEL_Hero
{
    // Start time and duration of each power-up. Upgrades extend the durations.
    internal static float MagnetStartTime;
    internal static float MagnetSeconds = 10;
    internal static float DoubleCoinsStartTime;
    internal static float DoubleCoinsSeconds = 10;
    internal static float TripleCoinsStartTime;
    internal static float TripleCoinsSeconds = 10;
    internal static float ShieldStartTime; // the shield
    internal static float ShieldSeconds = 10;
    internal static float SmallHealthEnergy;
    internal static float HealthKitEnergy;

    private const float RacePowerUpSeconds = 10;

    public bool IsPowerUpActive, IsMagnetActive, IsShieldActive;
    private bool areCoinsDoubled, areCoinsTripled;

    /// <summary>The magnet in the hero's hand.</summary>
    public SceneObject? Magnet;

    private SceneObject? bombSmoke;

    private void CreatePowerUpObjects()
    {
        Magnet = QEL_ObjPlacing.CreateUnusedObject("Objects/spl_MagnetYellow");
        Magnet.Name = "MagnetPower";
        Magnet.LocalScale = new(50);
        Magnet.IsActive = false;
        Magnet.Get<BoxCollider>()?.Remove(); // otherwise the hero would take it out of his own hand
        Magnet.Add<PickupGlow>();
        bombSmoke = QEL_ObjPlacing.CreateUnusedObject("Objects/WhiteSmoke");
        bombSmoke.Name = "Smoke";
        bombSmoke.Rotation = WorldSpace.CreateRotation(WorldSpace.Right, -90);
        bombSmoke.IsActive = false;
    }

    private void ResetPowerUps()
    {
        ClearTimedPowers();
        ResetSpeedPowerUps();
        QEL_GameView.SetVisible(bombSmoke, false);
    }

    private void ClearTimedPowers()
    {
        IsPowerUpActive = IsMagnetActive = areCoinsDoubled = areCoinsTripled = IsShieldActive = false;
        QEL_GameView.SetVisible(Magnet, false);
    }

    // ---- Picking up

    private void TakePowerUp(SceneObject powerUp)
    {
        if (!IsNewPickup(powerUp)) return;
        var powerUpId = (PowerUpKind)GetObjectId(powerUp);
        switch (powerUpId)
        {
            case PowerUpKind.Magnet:
                StartTimedPowerUp(powerUpId, ref IsMagnetActive, ref MagnetStartTime, ref QEL_GameView.CurrentMagnetSeconds,
                    MagnetSeconds, magnetIcon);
                QEL_GameView.SetVisible(Magnet, true);
                break;
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit:
                TakeHealthItem(powerUp);
                break;
            case PowerUpKind.DoubleCoins:
                EndTimedPowerUp(ref areCoinsTripled, PowerUpKind.TripleCoins);
                QEL_ObjPlacing.SetCoinPictures(2);
                StartTimedPowerUp(powerUpId, ref areCoinsDoubled, ref DoubleCoinsStartTime, ref QEL_GameView.CurrentDoubleCoinsSeconds,
                    DoubleCoinsSeconds, doubleCoinIcon);
                break;
            case PowerUpKind.TripleCoins:
                EndTimedPowerUp(ref areCoinsDoubled, PowerUpKind.DoubleCoins);
                QEL_ObjPlacing.SetCoinPictures(3);
                StartTimedPowerUp(powerUpId, ref areCoinsTripled, ref TripleCoinsStartTime, ref QEL_GameView.CurrentTripleCoinsSeconds,
                    TripleCoinsSeconds, tripleCoinIcon);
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
                StartTimedPowerUp(powerUpId, ref IsShieldActive, ref ShieldStartTime,
                    ref QEL_GameView.CurrentShieldSeconds, ShieldSeconds, shieldIcon);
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
                if (HasRobber) QEL_AIPlayer.MarkOutOfSight();
                break;
        }
        if (powerUpId != PowerUpKind.Trap) RemovePowerUp(powerUp);
    }

    private void RemovePowerUp(SceneObject powerUp)
    {
        ShowPickupSparks(powerUp, strength: 1.7f);
        RemoveTakenObject(HeroPath.PlacedObjects.PowerUps, powerUp.Position);
        powerUp.IsActive = false;
        QEL_ObjPlacing.HideGlowAt(powerUp.Position);
    }

    /// <summary>Starts a power-up with a limited duration. The duration is stored, so that a later upgrade doesn't change it.</summary>
    private void StartTimedPowerUp(PowerUpKind powerUpId, ref bool isActive, ref float startTime, ref float duration, float seconds, Picture? picture)
    {
        PlaySound(SoundEffect.PowerUp, 0.8f);
        isActive = IsPowerUpActive = true;
        startTime = GameTime;
        duration = seconds;
        AddPowerUpIcon(powerUpId, picture, GameTime, IsInRace ? RacePowerUpSeconds : seconds);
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
        FlyIconToCounter(isSmall ? smallHealthIcon : healthKitIcon, healthItem, QEL_GameView.HeroEnergyBarRect);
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
        if (IsMagnetActive)
        {
            if (IsWithinPowerUpTime(MagnetStartTime, QEL_GameView.CurrentMagnetSeconds)) PullCoins();
            else
            {
                EndTimedPowerUp(ref IsMagnetActive, PowerUpKind.Magnet);
                QEL_GameView.SetVisible(Magnet, false);
            }
            if (Magnet is { IsVisible: true } magnet)
                (magnet.Position, magnet.Rotation) = (LeftHand!.Position, LeftHand.Rotation);
        }
        if (areCoinsDoubled && !IsWithinPowerUpTime(DoubleCoinsStartTime, QEL_GameView.CurrentDoubleCoinsSeconds))
        {
            EndTimedPowerUp(ref areCoinsDoubled, PowerUpKind.DoubleCoins);
            QEL_ObjPlacing.SetCoinPictures(1);
        }
        if (areCoinsTripled && !IsWithinPowerUpTime(TripleCoinsStartTime, QEL_GameView.CurrentTripleCoinsSeconds))
        {
            EndTimedPowerUp(ref areCoinsTripled, PowerUpKind.TripleCoins);
            QEL_ObjPlacing.SetCoinPictures(1);
        }
        if (IsShieldActive && !IsWithinPowerUpTime(ShieldStartTime, QEL_GameView.CurrentShieldSeconds))
            EndTimedPowerUp(ref IsShieldActive, PowerUpKind.Shield);
        EndExpiredSpeedPowerUps();
        IsPowerUpActive = IsMagnetActive || areCoinsDoubled || areCoinsTripled || IsShieldActive || IsSpeedPowerUpActive;
    }

    private static bool IsWithinPowerUpTime(float startTime, float seconds) => GameTime - startTime <= (IsInRace ? RacePowerUpSeconds : seconds);

    private void EndTimedPowerUp(ref bool isActive, PowerUpKind powerUpId)
    {
        isActive = false;
        RemovePowerUpIcon((int)powerUpId);
    }

    /// <summary>Ends all power-ups at once.</summary>
    private void EndPowerUps()
    {
        EndSpeedPowerUps();
        ClearTimedPowers();
        QEL_ObjPlacing.SetCoinPictures(1);
        QEL_GameView.ActivePowerUps.Clear();
        if (IsCarryingBringBackItem) QEL_GameView.SetVisible(BringBackItem, false);
    }

    // ---- The display shows up to three power-ups side by side

    private void AddPowerUpIcon(PowerUpKind powerUpId, Picture? picture, float startTime, float seconds)
    {
        RemovePowerUpIcon((int)powerUpId);
        QEL_GameView.ActivePowerUps.Add(new((int)powerUpId, default, picture, startTime, seconds));
        PlacePowerUpIcons();
    }

    private void FlyIconToPowerUps(Picture? picture, SceneObject powerUp) => FlyIconToCounter(picture, powerUp, QEL_GameView.ActivePowerUps[^1].Area);

    /// <summary>Removes the icon of a power-up from the display.</summary>
    private void RemovePowerUpIcon(int id)
    {
        int iconIndex = QEL_GameView.ActivePowerUps.FindIndex(icon => icon.PowerUpId == id);
        if (iconIndex < 0) return;
        QEL_GameView.ActivePowerUps.RemoveAt(iconIndex);
        PlacePowerUpIcons();
    }

    /// <summary>Places the icons of all active power-ups side by side.</summary>
    private void PlacePowerUpIcons()
    {
        List<QEL_DisplayProperties> powerUpIcons = QEL_GameView.ActivePowerUps;
        bool hasActivePowerUps = powerUpIcons.Count > 0 && IsPowerUpActive;
        if (!hasActivePowerUps || QEL_GameView.CurrentScreen == GameScreen.InRun) SetPowerUpPanelVisible(hasActivePowerUps);
        // The x positions to which the icons of new power-ups fly, and those of the icons in the panel. More than three icons keep their positions.
        float[] flightTargets = powerUpIcons.Count switch { 1 => [144], 2 => [120, 170], 3 => [120, 144, 170], _ => [] };
        float[] iconPositions = powerUpIcons.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        Rect header = QEL_GameView.ChaseHeaderRect;
        float size = QEL_UIcommonFunc.ScaleY(40);
        for (int i = 0; i < powerUpIcons.Count; i++)
        {
            float x = i < flightTargets.Length ? QEL_UIcommonFunc.ScaleX(flightTargets[i]) : powerUpIcons[i].Area.X;
            powerUpIcons[i].Area = new(x, header.Y + header.Height, size, size);
        }
        if (iconPositions.Length > 0) UpdatePowerUpIcons(powerUpIcons, iconPositions);
    }

    private static void UpdatePowerUpIcons(List<QEL_DisplayProperties> powerUpIcons, float[] iconPositions)
    {
        for (int i = 0; i < QEL_GameView.PowerUpSlots.Length; i++)
        {
            (Image icon, Text seconds) = QEL_GameView.PowerUpSlots[i];
            icon.IsEnabled = seconds.IsEnabled = i < powerUpIcons.Count;
            if (i >= powerUpIcons.Count) continue;
            icon.Picture = powerUpIcons[i].Picture;
            icon.AnchoredPosition = icon.AnchoredPosition with { X = iconPositions[i] };
        }
    }

    private static void SetPowerUpPanelVisible(bool isVisible)
    {
        if (CanvasManager.IsPanelVisible(RunPanel.PowerUps) != isVisible) CanvasManager.SetPanelVisible(RunPanel.PowerUps, isVisible);
    }
}
