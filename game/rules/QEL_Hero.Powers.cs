using Engine;

namespace Game;

// The power-ups. Bombs, traps and the two power-ups that change the speed have no effect while nothing can
// hurt the hero. All power-ups except traps disappear when he touches them, even if they have no effect.
public sealed partial class QEL_Hero
{
    private const float RacePowerSeconds = 10;
    private const int PowerPanelIndex = 8; // the index of the panel that shows the active power-ups

    public bool bSplPowersActivated, bMagnet, bCoin_2x, bCoin_3x, bInvisibleMode;

    /// <summary>The smoke of a bomb, and the magnet in the hero's hand.</summary>
    public SceneObject? _Go_Smoke, _Go_Magnet;

    public void splPowers_Instantiation()
    {
        _Go_Magnet = QEL_ObjPlacing.CreateParked("Objects/spl_MagnetYellow");
        _Go_Magnet.Name = "MagnetPower";
        _Go_Magnet.LocalScale = new(50);
        _Go_Magnet.IsActive = false;
        _Go_Magnet.Get<BoxCollider>()?.Remove(); // otherwise the hero would take it out of his own hand
        _Go_Magnet.Add<PickupGlow>();
        _Go_Smoke = QEL_ObjPlacing.CreateParked("Objects/WhiteSmoke");
        _Go_Smoke.Name = "Smoke";
        _Go_Smoke.Rotation = WorldSpace.CreateRotation(WorldSpace.Right, -90);
        _Go_Smoke.IsActive = false;
    }

    private void clearPowers()
    {
        clearTimedPowers();
        clearSpeedPowers();
        QEL_GameView.show(_Go_Smoke, false);
    }

    private void clearTimedPowers()
    {
        bSplPowersActivated = bMagnet = bCoin_2x = bCoin_3x = bInvisibleMode = false;
        QEL_GameView.show(_Go_Magnet, false);
    }

    // ---- Picking up

    private void takePower(SceneObject thing)
    {
        if (!isNewPickUp(thing)) return;
        var id = (SplPowerId)NumberOf(thing);
        switch (id)
        {
            case SplPowerId.Magnet:
                beginPower(id, ref bMagnet, ref QEL_Constants.fMagnetPowerStartTime, ref QEL_GameView.fUpdateMagnetPowerOnHitonly,
                    QEL_Constants.fMagnetPowerTotTime, Magnet_Img);
                QEL_GameView.show(_Go_Magnet, true);
                break;
            case SplPowerId.SmallHealth or SplPowerId.HealthKit:
                takeHealthItem(thing);
                break;
            case SplPowerId.DoubleCoins:
                end(ref bCoin_3x, SplPowerId.TripleCoins);
                QEL_ObjPlacing.Change_CoinTexture(2);
                beginPower(id, ref bCoin_2x, ref QEL_Constants.fCoin_2x_StartTime, ref QEL_GameView.fUpdateCoinTwo_XOnHitonly,
                    QEL_Constants.fCoin_2x_TotTime, Coin_2X_Img);
                break;
            case SplPowerId.TripleCoins:
                end(ref bCoin_2x, SplPowerId.DoubleCoins);
                QEL_ObjPlacing.Change_CoinTexture(3);
                beginPower(id, ref bCoin_3x, ref QEL_Constants.fCoin_3x_StartTime, ref QEL_GameView.fUpdateCoinThree_XOnHitonly,
                    QEL_Constants.fCoin_3x_TotTime, Coin_3X_Img);
                break;
            case SplPowerId.Bomb when CanBeHurt:
                explode(thing);
                break;
            case SplPowerId.Trap when CanBeHurt:
                playSound(SoundIdx.Sound_Dividerhit);
                playSound(SoundIdx.Sound_HumanRoll);
                GameOver_AnimationSelection((int)HeroFallKind.Down);
                break;
            case SplPowerId.Shield when !IsProtectedByTools:
                beginPower(id, ref bInvisibleMode, ref QEL_Constants.fInvisbleMode_StartTime, ref QEL_GameView.fUpdateInvisiblePowerValueOnHitonly,
                    QEL_Constants.fInvisbleMode_TotTime, Shield_Img);
                bReduceAlpha = true;
                flyToPowerIcon(Shield_Img, thing);
                break;
            case SplPowerId.SpeedUp when !(IsInvulnerable || IsProtectedByTools):
                speedUp();
                flyToPowerIcon(SpeedInc_Img, thing);
                break;
            case SplPowerId.SpeedDown when !(IsInvulnerable || IsProtectedByTools):
                slowDown();
                flyToPowerIcon(SpeedDec_Img, thing);
                if (isAIplayerAvailable) QEL_AIPlayer.setDissconnectSpdCalc();
                break;
        }
        if (id != SplPowerId.Trap) removePower(thing);
    }

    private void removePower(SceneObject power)
    {
        showPickUpSparks(power, strength: 1.7f);
        List<QEL_ObjInfo> placed = PlayerObj.pObj.splPowersObj_PlacedDetails;
        int index = placed.FindLastIndex(thing => thing.ObjPos.NearlyEqualsFromAbove(power.Position));
        if (index >= 0) placed.RemoveAt(index);
        power.IsActive = false;
        QEL_ObjPlacing.destroy_GlowObjBased_GivenPos(power.Position);
    }

    /// <summary>Begins a power-up that lasts for a while. Its duration is stored now, so that an upgrade doesn't change it later.</summary>
    private void beginPower(SplPowerId id, ref bool runs, ref float since, ref float lasts, float seconds, Picture? picture)
    {
        playSound(SoundIdx.Sound_PowerPick, 0.8f);
        runs = bSplPowersActivated = true;
        since = Now;
        lasts = seconds;
        addPowerIcon(id, picture, Now, Racing ? RacePowerSeconds : seconds);
    }

    // Health items also work after the end of a run, because the hero may be revived.
    private void takeHealthItemAfterRun(SceneObject thing)
    {
        if (isNewPickUp(thing) && (SplPowerId)NumberOf(thing) is SplPowerId.SmallHealth or SplPowerId.HealthKit) takeHealthItem(thing);
    }

    private void takeHealthItem(SceneObject thing)
    {
        bool small = (SplPowerId)NumberOf(thing) == SplPowerId.SmallHealth;
        playSound(SoundIdx.Sound_PowerPick, 0.8f);
        flyToTop(small ? MedkitPlus_Img : MedBox_Img, thing, QEL_GameView.rect_HeroHealthBar);
        changeEnergy(small ? QEL_Constants.Multiplier_MedPlus : QEL_Constants.Multiplier_MedKit);
        removePower(thing);
    }

    private void explode(SceneObject bomb)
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

    /// <summary>Updates all active power-ups for one frame, and ends those whose time is over.</summary>
    public void splPowersFunctionalities()
    {
        if (bMagnet)
        {
            if (IsPowerActive(QEL_Constants.fMagnetPowerStartTime, QEL_GameView.fUpdateMagnetPowerOnHitonly)) pullCoins();
            else
            {
                end(ref bMagnet, SplPowerId.Magnet);
                QEL_GameView.show(_Go_Magnet, false);
            }
            if (_Go_Magnet is { IsVisible: true } magnet)
                (magnet.Position, magnet.Rotation) = (Hero_HandWristPos_Left!.Position, Hero_HandWristPos_Left.Rotation);
        }
        if (bCoin_2x && !IsPowerActive(QEL_Constants.fCoin_2x_StartTime, QEL_GameView.fUpdateCoinTwo_XOnHitonly))
        {
            end(ref bCoin_2x, SplPowerId.DoubleCoins);
            QEL_ObjPlacing.Change_CoinTexture(1);
        }
        if (bCoin_3x && !IsPowerActive(QEL_Constants.fCoin_3x_StartTime, QEL_GameView.fUpdateCoinThree_XOnHitonly))
        {
            end(ref bCoin_3x, SplPowerId.TripleCoins);
            QEL_ObjPlacing.Change_CoinTexture(1);
        }
        if (bInvisibleMode && !IsPowerActive(QEL_Constants.fInvisbleMode_StartTime, QEL_GameView.fUpdateInvisiblePowerValueOnHitonly))
            end(ref bInvisibleMode, SplPowerId.Shield);
        updateSpeedPowers();
        bSplPowersActivated = bMagnet || bCoin_2x || bCoin_3x || bInvisibleMode || IsSpeedPowerActive;
    }

    private static bool IsPowerActive(float since, float seconds) => Now - since <= (Racing ? RacePowerSeconds : seconds);

    private void end(ref bool runs, SplPowerId id)
    {
        runs = false;
        remove_SplPowerDisplayPos((int)id);
    }

    /// <summary>Ends all power-ups at once.</summary>
    public void splPower_Hide()
    {
        endSpeedPowers();
        clearTimedPowers();
        QEL_ObjPlacing.Change_CoinTexture(1);
        QEL_GameView.pQelDispProp.Clear();
        if (bHasPicked_BBitem) QEL_GameView.show(BB_CollectionItem, false);
    }

    // ---- The display shows up to three power-ups side by side

    private void addPowerIcon(SplPowerId id, Picture? picture, float since, float seconds)
    {
        remove_SplPowerDisplayPos((int)id);
        QEL_GameView.pQelDispProp.Add(new((int)id, default, picture, since, seconds));
        update_SplPowerDisplayPos();
    }

    private void flyToPowerIcon(Picture? picture, SceneObject thing) => flyToTop(picture, thing, QEL_GameView.pQelDispProp[^1].drawPos);

    /// <summary>Removes the icon of a power-up from the display.</summary>
    public void remove_SplPowerDisplayPos(int id)
    {
        int slot = QEL_GameView.pQelDispProp.FindIndex(shown => shown.ID == id);
        if (slot < 0) return;
        QEL_GameView.pQelDispProp.RemoveAt(slot);
        update_SplPowerDisplayPos();
    }

    /// <summary>Places the icons of all active power-ups side by side.</summary>
    public void update_SplPowerDisplayPos()
    {
        List<QEL_DisplayProperties> slots = QEL_GameView.pQelDispProp;
        bool running = slots.Count > 0 && bSplPowersActivated;
        if (!running || QEL_GameView.CurrentScreen == ScreenModes.Screen_GameScreen) showPowers(running);
        // x positions: where the icons of pick-ups fly to, and of the icons in the panel. A fourth power-up doesn't change the display.
        float[] flightTargets = slots.Count switch { 1 => [144], 2 => [120, 170], 3 => [120, 144, 170], _ => [] };
        float[] icons = slots.Count switch { 1 => [0], 2 => [-18, 18], 3 => [-36, 0, 36], _ => [] };
        Rect header = QEL_GameView.rect_Game_ChaseHeader;
        float size = QEL_UIcommonFunc.ScaleY(40);
        for (int i = 0; i < slots.Count; i++)
        {
            float x = i < flightTargets.Length ? QEL_UIcommonFunc.ScaleX(flightTargets[i]) : slots[i].drawPos.X;
            slots[i].drawPos = new(x, header.Y + header.Height, size, size);
        }
        if (icons.Length > 0) placePowerIcons(slots, icons);
    }

    private static void placePowerIcons(List<QEL_DisplayProperties> slots, float[] places)
    {
        (Image? Icon, Widget? Rect, Text? Seconds)[] shown =
        [
            (QEL_GameView.SplPowerIcon1, QEL_GameView.SplPowerIcon1Rect, QEL_GameView.SplPowerTimeText1),
            (QEL_GameView.SplPowerIcon2, QEL_GameView.SplPowerIcon2Rect, QEL_GameView.SplPowerTimeText2),
            (QEL_GameView.SplPowerIcon3, QEL_GameView.SplPowerIcon3Rect, QEL_GameView.SplPowerTimeText3),
        ];
        for (int i = 0; i < shown.Length; i++)
        {
            if (shown[i] is not ({ } icon, { } rect, { } seconds)) continue;
            icon.IsEnabled = seconds.IsEnabled = i < slots.Count;
            if (i >= slots.Count) continue;
            icon.Picture = slots[i].pSprite;
            rect.AnchoredPosition = rect.AnchoredPosition with { X = places[i] };
        }
    }

    private static void showPowers(bool shown)
    {
        if (CanvasManager.isCanvasEnabled(PowerPanelIndex) != shown) CanvasManager.enableCanvas(PowerPanelIndex, shown);
    }
}
