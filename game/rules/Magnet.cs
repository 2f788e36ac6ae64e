using Engine;

namespace Game;

/// <summary>The magnet in the hero's left hand, which pulls the coins ahead of him.</summary>
internal sealed partial class Magnet(Hero hero)
{
    internal const float Radius = 2;

    private SceneObject? sceneObject;

    public void CreateSceneObject()
    {
        sceneObject = ObjectTemplates.CreateUnusedObject("Objects/spl_MagnetYellow");
        sceneObject.Name = "MagnetPower";
        sceneObject.LocalScale = new(50);
        sceneObject.IsActive = false;
        sceneObject.Get<BoxCollider>()?.Remove(); // otherwise the hero would take it out of his own hand
        sceneObject.Add<PickupGlow>();
    }

    public void Show() => GameView.SetVisible(sceneObject, true);
    public void Hide() => GameView.SetVisible(sceneObject, false);

    /// <summary>Lets all nearby coins on the hero's street fly to the magnet, and keeps it in his hand.</summary>
    public void Update()
    {
        PullCoins();
        if (sceneObject is not { IsVisible: true } || hero.HeroBody.LeftHand is not { } hand) return;
        sceneObject.Position = hand.Position;
        sceneObject.Rotation = hand.Rotation;
    }

    private void PullCoins()
    {
        RunnerPath heroPath = hero.HeroPath;
        bool areMissionItems = hero.IsCoinMission;
        List<StreetObject> placedCoins = areMissionItems ? hero.PlacedObjects.MissionItems : hero.PlacedObjects.Coins;
        foreach (StreetObject coin in placedCoins)
        {
            if (coin.IsPassed || coin.StreetIndex != heroPath.CurrentStreetIndex) continue;
            if (heroPath.GetDistanceAhead(coin) is <= 0 or >= Radius) continue;
            if (hero.ShownPickups.TakeCoin(coin.Position, areMissionItems) is not { } coinObject) continue;
            PullCoin(coinObject, areMissionItems);
            coin.IsPassed = true;
        }
    }

    private void PullCoin(SceneObject coin, bool isMissionItem)
    {
        hero.FlyingCoins.FlyToHand(coin.Position);
        if (isMissionItem) hero.MissionRun.CountDone(hero.PowerUps.CoinValue);
        else hero.RunScore.AddCoin(hero.PowerUps.CoinValue, hero.RobberRank);
        coin.IsActive = false;
    }
}
