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
        var kind = (PowerUpKind)ShownStreetObject.GetRecord(powerUp).Id;
        HeroProtection protection = run.Protection;
        switch (kind)
        {
            case PowerUpKind.Magnet or PowerUpKind.DoubleCoins or PowerUpKind.TripleCoins:
                run.PowerUps.Start(kind);
                break;
            case PowerUpKind.Shield when !run.IsHeroProtectedByDevTools:
            case PowerUpKind.SpeedUp or PowerUpKind.SlowDown when !(protection.IsInvulnerable || run.IsHeroProtectedByDevTools):
                run.PowerUps.Start(kind);
                ActivePowerUp icon = run.PowerUps.DisplayedPowerUps[^1];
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

    /// <summary>Takes a health item after the end of a run, because the hero may still be revived.</summary>
    public void TakeHealthItemAfterRun(SceneObject healthItem)
    {
        TakeHealthItem(healthItem);
        RemoveTakenPowerUp(healthItem);
    }

    private void TakeHealthItem(SceneObject healthItem)
    {
        var kind = (PowerUpKind)ShownStreetObject.GetRecord(healthItem).Id;
        run.Sounds.Play(SoundEffect.PowerUp, 0.8f);
        run.IconFlights.FlyPictureToCounter(run.Pictures.GetPowerUp(kind), healthItem.Position, HeroEnergyBar.ScreenArea);
        run.Energy.ChangeEnergy(kind == PowerUpKind.SmallHealth ? run.Profile.Upgrades.SmallHealthItemEnergy : run.Profile.Upgrades.HealthKitEnergy);
    }

    private void ExplodeBomb()
    {
        run.Sounds.Play(SoundEffect.Bomb);
        run.Sounds.Play(SoundEffect.Tumble);
        run.Falls.LoseRunByFall(HeroFallKind.OnHisBack);
        run.Town.StreetEffects.ShowBombSmoke(run.Hero.Model.Position);
    }
}
