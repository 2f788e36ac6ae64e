using Engine;

namespace Game;

/// <summary>
/// What happens when the hero touches a power-up. Bombs, traps and speed changes have no effect while nothing can hurt him. All power-ups except
/// traps disappear.
/// </summary>
internal sealed class PowerUpEffects(Hero hero)
{
    private SceneObject? bombSmoke;

    public void CreateBombSmoke()
    {
        bombSmoke = ObjectTemplates.CreateUnusedObject("Objects/WhiteSmoke");
        bombSmoke.Name = "Smoke";
        bombSmoke.Rotation = WorldSpace.CreateRotation(WorldSpace.Right, -90);
        bombSmoke.IsActive = false;
    }

    public void HideBombSmoke() => bombSmoke?.IsActive = false;

    public void TakePowerUp(SceneObject powerUp)
    {
        if (!hero.Contacts.IsNewPickup(powerUp)) return;
        var kind = (PowerUpKind)Contacts.GetObjectId(powerUp);
        Protection protection = hero.Protection;
        switch (kind)
        {
            case PowerUpKind.Magnet or PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins:
                hero.PowerUps.Start(kind);
                break;
            case PowerUpKind.Shield when !hero.IsProtectedByDevTools:
            case PowerUpKind.SpeedUp or PowerUpKind.SlowDown when !(protection.IsInvulnerable || hero.IsProtectedByDevTools):
                hero.PowerUps.Start(kind);
                ActivePowerUp icon = hero.PowerUps.Icons[^1];
                hero.IconFlights.FlyToCounter(icon.Picture, powerUp.Position, icon.Area);
                break;
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit:
                TakeHealthItem(powerUp);
                break;
            case PowerUpKind.Bomb when protection.CanBeHurt:
                ExplodeBomb();
                break;
            case PowerUpKind.Trap when protection.CanBeHurt:
                hero.PlaySound(SoundEffect.DividerHit);
                hero.PlaySound(SoundEffect.Tumble);
                hero.Falls.LoseRunByFall(HeroFallKind.Down);
                break;
        }
        if (kind != PowerUpKind.Trap) RemovePowerUp(powerUp);
    }

    private void RemovePowerUp(SceneObject powerUp)
    {
        hero.PickUps.ShowSparks(powerUp, strength: 1.7f);
        PlacedObjects.RemoveTakenObject(hero.PlacedObjects.PowerUps, powerUp.Position);
        powerUp.IsActive = false;
        hero.ShownPickups.HideGlowAt(powerUp.Position);
    }

    /// <summary>Takes a health item after the end of a run, because the hero may still be revived.</summary>
    public void TakeHealthItemAfterRun(SceneObject healthItem)
    {
        if (hero.Contacts.IsNewPickup(healthItem) && HealthItemChoice.IsHealthItem(Contacts.GetObjectId(healthItem))) TakeHealthItem(healthItem);
    }

    private void TakeHealthItem(SceneObject healthItem)
    {
        var kind = (PowerUpKind)Contacts.GetObjectId(healthItem);
        hero.PlaySound(SoundEffect.PowerUp, 0.8f);
        hero.IconFlights.FlyToCounter(hero.Pictures.GetPowerUp(kind), healthItem.Position, HeroEnergyBar.Area);
        hero.Energy.ChangeEnergy(kind == PowerUpKind.SmallHealth ? hero.Upgrades.SmallHealthEnergy : hero.Upgrades.HealthKitEnergy);
        RemovePowerUp(healthItem);
    }

    private void ExplodeBomb()
    {
        hero.PlaySound(SoundEffect.Bomb);
        hero.PlaySound(SoundEffect.Tumble);
        hero.Falls.LoseRunByFall(HeroFallKind.OnHisBack);
        if (bombSmoke is not { } smoke) return;
        smoke.Position = hero.Model.Position;
        smoke.IsActive = true;
        smoke.FindInChildren<ParticleEffect>()?.Play();
    }
}
