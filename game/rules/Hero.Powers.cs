using Engine;

namespace Game;

// What happens when the hero touches a power-up. Bombs, traps and speed changes have no effect while nothing can hurt him. All power-ups except traps
// disappear.
public sealed partial class Hero
{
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

    private void TakePowerUp(SceneObject powerUp)
    {
        if (!IsNewPickup(powerUp)) return;
        var kind = (PowerUpKind)GetObjectId(powerUp);
        switch (kind)
        {
            case PowerUpKind.Magnet or PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins:
                PowerUps.Start(kind);
                break;
            case PowerUpKind.Shield when !IsProtectedByDevTools:
            case PowerUpKind.SpeedUp or PowerUpKind.SlowDown when !(IsInvulnerable || IsProtectedByDevTools):
                PowerUps.Start(kind);
                ActivePowerUp icon = PowerUps.Icons[^1];
                FlyIconToCounter(icon.Picture, powerUp, icon.Area);
                break;
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit:
                TakeHealthItem(powerUp);
                break;
            case PowerUpKind.Bomb when CanBeHurt:
                ExplodeBomb();
                break;
            case PowerUpKind.Trap when CanBeHurt:
                PlaySound(SoundEffect.DividerHit);
                PlaySound(SoundEffect.Tumble);
                LoseRunByFall(HeroFallKind.Down);
                break;
        }
        if (kind != PowerUpKind.Trap) RemovePowerUp(powerUp);
    }

    private void RemovePowerUp(SceneObject powerUp)
    {
        ShowPickupSparks(powerUp, strength: 1.7f);
        PlacedObjects.RemoveTakenObject(PlacedObjects.PowerUps, powerUp.Position);
        powerUp.IsActive = false;
        StreetObjectPool.HideGlowAt(powerUp.Position);
    }

    // Takes a health item after the end of a run, because the hero may still be revived.
    private void TakeHealthItemAfterRun(SceneObject healthItem)
    {
        if (IsNewPickup(healthItem) && HealthItemChoice.IsHealthItem(GetObjectId(healthItem))) TakeHealthItem(healthItem);
    }

    private void TakeHealthItem(SceneObject healthItem)
    {
        var kind = (PowerUpKind)GetObjectId(healthItem);
        PlaySound(SoundEffect.PowerUp, 0.8f);
        FlyIconToCounter(GetPowerUpIcon(kind), healthItem, GameView.HeroEnergyBarRect);
        ChangeEnergy(kind == PowerUpKind.SmallHealth ? SmallHealthEnergy : HealthKitEnergy);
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

    /// <summary>Ends all power-ups at once, and hides the item that the hero brings back.</summary>
    private void EndPowerUps()
    {
        PowerUps.RemoveEffects();
        PowerUps = new(this);
        if (IsCarryingBringBackItem) GameView.SetVisible(BringBackItem, false);
    }
}
