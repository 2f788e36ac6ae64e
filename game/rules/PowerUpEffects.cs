using Engine;

namespace Game;

/// <summary>
/// What happens when the hero touches a power-up. Bombs, traps and speed changes have no effect while nothing can hurt him. All power-ups except
/// traps disappear.
/// </summary>
internal sealed class PowerUpEffects(Run run)
{
    public void TakePowerUp(SceneObject powerUp)
    {
        if (!run.Contacts.IsNewPickup(powerUp)) return;
        var kind = (PowerUpKind)Contacts.GetObjectId(powerUp);
        Protection protection = run.Protection;
        switch (kind)
        {
            case PowerUpKind.Magnet or PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins:
                run.PowerUps.Start(kind);
                break;
            case PowerUpKind.Shield when !run.IsProtectedByDevTools:
            case PowerUpKind.SpeedUp or PowerUpKind.SlowDown when !(protection.IsInvulnerable || run.IsProtectedByDevTools):
                run.PowerUps.Start(kind);
                ActivePowerUp icon = run.PowerUps.Icons[^1];
                run.IconFlights.FlyPictureToCounter(icon.Picture, powerUp.Position, icon.IconArea);
                break;
            case PowerUpKind.SmallHealth or PowerUpKind.HealthKit:
                TakeHealthItem(powerUp);
                break;
            case PowerUpKind.Bomb when protection.CanBeHurt:
                ExplodeBomb();
                break;
            case PowerUpKind.Trap when protection.CanBeHurt:
                run.Sounds.Play(SoundEffect.DividerHit);
                run.Sounds.Play(SoundEffect.Tumble);
                run.Falls.LoseRunByFall(HeroFallKind.Down);
                break;
        }
        if (kind != PowerUpKind.Trap) RemovePowerUp(powerUp);
    }

    private void RemovePowerUp(SceneObject powerUp)
    {
        run.PickUps.ShowSparks(powerUp, strength: 1.7f);
        PlacedObjects.RemoveTakenObject(run.PlacedObjects.PowerUps, powerUp.Position, run.IsRace);
        powerUp.IsActive = false;
        run.Town.ShownPickups.HideBombGlowAt(powerUp.Position);
    }

    /// <summary>Takes a health item after the end of a run, because the hero may still be revived.</summary>
    public void TakeHealthItemAfterRun(SceneObject healthItem)
    {
        if (run.Contacts.IsNewPickup(healthItem) && HealthItemChoice.IsHealthItem(Contacts.GetObjectId(healthItem))) TakeHealthItem(healthItem);
    }

    private void TakeHealthItem(SceneObject healthItem)
    {
        var kind = (PowerUpKind)Contacts.GetObjectId(healthItem);
        run.Sounds.Play(SoundEffect.PowerUp, 0.8f);
        run.IconFlights.FlyPictureToCounter(run.Pictures.GetPowerUp(kind), healthItem.Position, HeroEnergyBar.Area);
        run.Energy.ChangeEnergy(kind == PowerUpKind.SmallHealth ? run.Profile.Upgrades.SmallHealthItemEnergy : run.Profile.Upgrades.HealthKitEnergy);
        RemovePowerUp(healthItem);
    }

    private void ExplodeBomb()
    {
        run.Sounds.Play(SoundEffect.Bomb);
        run.Sounds.Play(SoundEffect.Tumble);
        run.Falls.LoseRunByFall(HeroFallKind.OnHisBack);
        run.Town.StreetEffects.ShowBombSmoke(run.Hero.Model.Position);
    }
}
