using Engine;

namespace Game;

// The power-ups. Bombs, traps and speed changes have no effect while nothing can hurt the hero. All power-ups except traps disappear when he touches
// them.
public sealed partial class QEL_Hero
{
    private const float RacePowerUpSeconds = 10;
    private const int PowerUpPanelIndex = 8; // the index of the panel that shows the active power-ups

    public bool bSplPowersActivated, bMagnet, bCoin_2x, bCoin_3x, bInvisibleMode;

    /// <summary>The smoke of a bomb, and the magnet in the hero's hand.</summary>
    public SceneObject? _Go_Smoke, _Go_Magnet;

    public void splPowers_Instantiation()
    {
        _Go_Magnet = QEL_ObjPlacing.CreateUnusedObject("Objects/spl_MagnetYellow");
        _Go_Magnet.Name = "MagnetPower";
        _Go_Magnet.LocalScale = new(50);
        _Go_Magnet.IsActive = false;
        _Go_Magnet.Get<BoxCollider>()?.Remove(); // otherwise the hero would take it out of his own hand
        _Go_Magnet.Add<PickupGlow>();
        _Go_Smoke = QEL_ObjPlacing.CreateUnusedObject("Objects/WhiteSmoke");
        _Go_Smoke.Name = "Smoke";
        _Go_Smoke.Rotation = WorldSpace.CreateRotation(WorldSpace.Right, -90);
        _Go_Smoke.IsActive = false;
    }

    private void ResetPowerUps()
    {
        ClearTimedPowers();
        ResetSpeedPowerUps();
        QEL_GameView.SetVisible(_Go_Smoke, false);
    }

    private void ClearTimedPowers()
    {
        bSplPowersActivated = bMagnet = bCoin_2x = bCoin_3x = bInvisibleMode = false;
        QEL_GameView.SetVisible(_Go_Magnet, false);
    }

    // ---- Picking up

    private void TakePowerUp(SceneObject powerUp)
    {
        if (!IsNewPickup(powerUp)) return;
        var powerUpId = (SplPowerId)GetObjectId(powerUp);
        switch (powerUpId)
        {
            case SplPowerId.Magnet:
                StartTimedPowerUp(powerUpId, ref bMagnet, ref QEL_Constants.fMagnetPowerStartTime, ref QEL_GameView.fUpdateMagnetPowerOnHitonly,
                    QEL_Constants.fMagnetPowerTotTime, Magnet_Img);
                QEL_GameView.SetVisible(_Go_Magnet, true);
                break;
            case SplPowerId.SmallHealth or SplPowerId.HealthKit:
                TakeHealthItem(powerUp);
                break;
            case SplPowerId.DoubleCoins:
                EndTimedPowerUp(ref bCoin_3x, SplPowerId.TripleCoins);
                QEL_ObjPlacing.Change_CoinTexture(2);
                StartTimedPowerUp(powerUpId, ref bCoin_2x, ref QEL_Constants.fCoin_2x_StartTime, ref QEL_GameView.fUpdateCoinTwo_XOnHitonly,
                    QEL_Constants.fCoin_2x_TotTime, Coin_2X_Img);
                break;
            case SplPowerId.TripleCoins:
                EndTimedPowerUp(ref bCoin_2x, SplPowerId.DoubleCoins);
                QEL_ObjPlacing.Change_CoinTexture(3);
                StartTimedPowerUp(powerUpId, ref bCoin_3x, ref QEL_Constants.fCoin_3x_StartTime, ref QEL_GameView.fUpdateCoinThree_XOnHitonly,
                    QEL_Constants.fCoin_3x_TotTime, Coin_3X_Img);
                break;
            case SplPowerId.Bomb when CanBeHurt:
                ExplodeBomb();
                break;
            case SplPowerId.Trap when CanBeHurt:
                playSound(SoundIdx.Sound_Dividerhit);
                playSound(SoundIdx.Sound_HumanRoll);
                GameOver_AnimationSelection((int)HeroFallKind.Down);
                break;
            case SplPowerId.Shield when !IsProtectedByDevTools:
                StartTimedPowerUp(powerUpId, ref bInvisibleMode, ref QEL_Constants.fInvisbleMode_StartTime,
                    ref QEL_GameView.fUpdateInvisiblePowerValueOnHitonly, QEL_Constants.fInvisbleMode_TotTime, Shield_Img);
                bReduceAlpha = true;
                FlyIconToPowerUps(Shield_Img, powerUp);
                break;
            case SplPowerId.SpeedUp when !(IsInvulnerable || IsProtectedByDevTools):
                StartSpeedUp();
                FlyIconToPowerUps(SpeedInc_Img, powerUp);
                break;
            case SplPowerId.SpeedDown when !(IsInvulnerable || IsProtectedByDevTools):
                StartSlowDown();
                FlyIconToPowerUps(SpeedDec_Img, powerUp);
                if (isAIplayerAvailable) QEL_AIPlayer.setDissconnectSpdCalc();
                break;
        }
        if (powerUpId != SplPowerId.Trap) RemovePowerUp(powerUp);
    }

    private void RemovePowerUp(SceneObject powerUp)
    {
        ShowPickupSparks(powerUp, strength: 1.7f);
        RemoveTakenObject(PlayerObj.pObj.splPowersObj_PlacedDetails, powerUp.Position);
        powerUp.IsActive = false;
        QEL_ObjPlacing.destroy_GlowObjBased_GivenPos(powerUp.Position);
    }

    /// <summary>Starts a power-up with a limited duration. The duration is stored, so that a later upgrade doesn't change it.</summary>
    private void StartTimedPowerUp(SplPowerId powerUpId, ref bool isActive, ref float startTime, ref float duration, float seconds, Picture? picture)
    {
        playSound(SoundIdx.Sound_PowerPick, 0.8f);
        isActive = bSplPowersActivated = true;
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
        bool isSmall = (SplPowerId)GetObjectId(healthItem) == SplPowerId.SmallHealth;
        playSound(SoundIdx.Sound_PowerPick, 0.8f);
        FlyIconToCounter(isSmall ? MedkitPlus_Img : MedBox_Img, healthItem, QEL_GameView.rect_HeroHealthBar);
        ChangeEnergy(isSmall ? QEL_Constants.Multiplier_MedPlus : QEL_Constants.Multiplier_MedKit);
        RemovePowerUp(healthItem);
    }

    private void ExplodeBomb()
    {
        playSound(SoundIdx.Sound_SmokeBomb);
        playSound(SoundIdx.Sound_HumanRoll);
        GameOver_AnimationSelection((int)HeroFallKind.OnHisBack);
        if (_Go_Smoke is { } smoke)
        {
            smoke.Position = player.Position;
            smoke.IsActive = true;
            smoke.FindInChildren<ParticleEffect>()?.Play();
        }
    }

    // ---- Active power-ups

    /// <summary>Updates all active power-ups, and ends those whose time is over.</summary>
    public void splPowersFunctionalities()
    {
        if (bMagnet)
        {
            if (IsWithinPowerUpTime(QEL_Constants.fMagnetPowerStartTime, QEL_GameView.fUpdateMagnetPowerOnHitonly)) PullCoins();
            else
            {
                EndTimedPowerUp(ref bMagnet, SplPowerId.Magnet);
                QEL_GameView.SetVisible(_Go_Magnet, false);
            }
            if (_Go_Magnet is { IsVisible: true } magnet)
                (magnet.Position, magnet.Rotation) = (Hero_HandWristPos_Left!.Position, Hero_HandWristPos_Left.Rotation);
        }
        if (bCoin_2x && !IsWithinPowerUpTime(QEL_Constants.fCoin_2x_StartTime, QEL_GameView.fUpdateCoinTwo_XOnHitonly))
        {
            EndTimedPowerUp(ref bCoin_2x, SplPowerId.DoubleCoins);
            QEL_ObjPlacing.Change_CoinTexture(1);
        }
        if (bCoin_3x && !IsWithinPowerUpTime(QEL_Constants.fCoin_3x_StartTime, QEL_GameView.fUpdateCoinThree_XOnHitonly))
        {
            EndTimedPowerUp(ref bCoin_3x, SplPowerId.TripleCoins);
            QEL_ObjPlacing.Change_CoinTexture(1);
        }
        if (bInvisibleMode && !IsWithinPowerUpTime(QEL_Constants.fInvisbleMode_StartTime, QEL_GameView.fUpdateInvisiblePowerValueOnHitonly))
            EndTimedPowerUp(ref bInvisibleMode, SplPowerId.Shield);
        EndExpiredSpeedPowerUps();
        bSplPowersActivated = bMagnet || bCoin_2x || bCoin_3x || bInvisibleMode || IsSpeedPowerUpActive;
    }

    private static bool IsWithinPowerUpTime(float startTime, float seconds) => GameTime - startTime <= (IsInRace ? RacePowerUpSeconds : seconds);

    private void EndTimedPowerUp(ref bool isActive, SplPowerId powerUpId)
    {
        isActive = false;
        remove_SplPowerDisplayPos((int)powerUpId);
    }

    /// <summary>Ends all power-ups at once.</summary>
    public void splPower_Hide()
    {
        EndSpeedPowerUps();
        ClearTimedPowers();
        QEL_ObjPlacing.Change_CoinTexture(1);
        QEL_GameView.pQelDispProp.Clear();
        if (bHasPicked_BBitem) QEL_GameView.SetVisible(BB_CollectionItem, false);
    }

    // ---- The display shows up to three power-ups side by side

    private void AddPowerUpIcon(SplPowerId powerUpId, Picture? picture, float startTime, float seconds)
    {
        remove_SplPowerDisplayPos((int)powerUpId);
        QEL_GameView.pQelDispProp.Add(new((int)powerUpId, default, picture, startTime, seconds));
        update_SplPowerDisplayPos();
    }

    private void FlyIconToPowerUps(Picture? picture, SceneObject powerUp) => FlyIconToCounter(picture, powerUp, QEL_GameView.pQelDispProp[^1].drawPos);

    /// <summary>Removes the icon of a power-up from the display.</summary>
    public void remove_SplPowerDisplayPos(int id)
    {
        int iconIndex = QEL_GameView.pQelDispProp.FindIndex(icon => icon.ID == id);
        if (iconIndex < 0) return;
        QEL_GameView.pQelDispProp.RemoveAt(iconIndex);
        update_SplPowerDisplayPos();
    }

    /// <summary>Places the icons of all active power-ups side by side.</summary>
    public void update_SplPowerDisplayPos()
    {
        List<QEL_DisplayProperties> powerUpIcons = QEL_GameView.pQelDispProp;
        bool hasActivePowerUps = powerUpIcons.Count > 0 && bSplPowersActivated;
        if (!hasActivePowerUps || QEL_GameView.CurrentScreen == ScreenModes.Screen_GameScreen) SetPowerUpPanelVisible(hasActivePowerUps);
        // The x positions to which the icons of new power-ups fly, and those of the icons in the panel. More than three icons keep their positions.
        float[] flightTargets = powerUpIcons.Count switch { 1 => [144], 2 => [120, 170], 3 => [120, 144, 170], _ => [] };
        float[] iconPositions = powerUpIcons.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        Rect header = QEL_GameView.rect_Game_ChaseHeader;
        float size = QEL_UIcommonFunc.ScaleY(40);
        for (int i = 0; i < powerUpIcons.Count; i++)
        {
            float x = i < flightTargets.Length ? QEL_UIcommonFunc.ScaleX(flightTargets[i]) : powerUpIcons[i].drawPos.X;
            powerUpIcons[i].drawPos = new(x, header.Y + header.Height, size, size);
        }
        if (iconPositions.Length > 0) UpdatePowerUpIcons(powerUpIcons, iconPositions);
    }

    private static void UpdatePowerUpIcons(List<QEL_DisplayProperties> powerUpIcons, float[] iconPositions)
    {
        (Image? Icon, Widget? Rect, Text? Seconds)[] iconWidgets =
        [
            (QEL_GameView.SplPowerIcon1, QEL_GameView.SplPowerIcon1Rect, QEL_GameView.SplPowerTimeText1),
            (QEL_GameView.SplPowerIcon2, QEL_GameView.SplPowerIcon2Rect, QEL_GameView.SplPowerTimeText2),
            (QEL_GameView.SplPowerIcon3, QEL_GameView.SplPowerIcon3Rect, QEL_GameView.SplPowerTimeText3),
        ];
        for (int i = 0; i < iconWidgets.Length; i++)
        {
            if (iconWidgets[i] is not ({ } icon, { } rect, { } seconds)) continue;
            icon.IsEnabled = seconds.IsEnabled = i < powerUpIcons.Count;
            if (i >= powerUpIcons.Count) continue;
            icon.Picture = powerUpIcons[i].pSprite;
            rect.AnchoredPosition = rect.AnchoredPosition with { X = iconPositions[i] };
        }
    }

    private static void SetPowerUpPanelVisible(bool isVisible)
    {
        if (CanvasManager.isCanvasEnabled(PowerUpPanelIndex) != isVisible) CanvasManager.enableCanvas(PowerUpPanelIndex, isVisible);
    }
}
