using Engine;

namespace Game;

/// <summary>The magnet in the hero's left hand, which pulls the coins ahead of him.</summary>
internal sealed class CoinMagnet(Run run)
{
    internal const float PullRadius = 2;

    private SceneObject? Model => run.Town.StreetEffects.Magnet;

    public void Show() => Model?.IsActive = true;
    public void Hide() => Model?.IsActive = false;

    /// <summary>Lets all nearby coins on the hero's street fly to the magnet, and moves the magnet with the hero's hand.</summary>
    public void Update()
    {
        PullCoins();
        if (Model is not { IsVisible: true } || run.Hero.Body.LeftHand is not { } hand) return;
        Model.Position = hand.Position;
        Model.Rotation = hand.Rotation;
    }

    private void PullCoins()
    {
        RunnerPath heroPath = run.Hero.Path;
        bool areMissionItems = run.IsCoinMission;
        List<StreetObject> placedCoins = areMissionItems ? run.PlacedObjects.MissionItems : run.PlacedObjects.Coins;
        foreach (StreetObject coin in placedCoins)
        {
            if (coin.IsPassed || coin.StreetIndex != heroPath.CurrentStreetIndex) continue;
            if (heroPath.GetDistanceAhead(coin) is <= 0 or >= PullRadius) continue;
            if (run.Town.ShownPickups.TakeCoin(coin, areMissionItems) is not { } coinObject) continue;
            PullCoin(coinObject, areMissionItems);
            coin.IsPassed = true;
        }
    }

    private void PullCoin(SceneObject coin, bool isMissionItem)
    {
        run.AttractedCoins.StartCoinFlightToHand(coin.Position);
        if (isMissionItem) run.MissionProgress.AddProgressTowardsTarget(run.ActivePowerUps.CoinValue);
        else run.Score.AddPickedUpCoin(run.ActivePowerUps.CoinValue);
        coin.IsActive = false;
    }
}
