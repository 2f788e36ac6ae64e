using System.Numerics;
using Engine;

namespace Game;

/// <summary>The coins that fly to the magnet in the hero's hand.</summary>
internal sealed class AttractedCoins(Run run)
{
    private const float CoinFlightProgressPerSecond = 6, CoinShrinkRate = 2.5f;

    /// <summary>The flights of the coins, in the same order as <see cref="flyingCoinObjects"/>.</summary>
    private readonly List<FlightCurve> coinFlights = [];

    private readonly List<SceneObject> flyingCoinObjects = [];

    public bool IsAnyFlying => flyingCoinObjects.Count > 0;

    public void Clear()
    {
        coinFlights.Clear();
        foreach (SceneObject flyingObject in flyingCoinObjects) flyingObject.Destroy();
        flyingCoinObjects.Clear();
    }

    /// <summary>Lets a new coin fly to the hero's hand.</summary>
    public void StartCoinFlightToHand(Vector3 startPosition)
    {
        Vector3 handPosition = run.Hero.Body.LeftHand!.Position;
        coinFlights.Add(new(startPosition, handPosition, handPosition, 0));
        SceneObject flyingCoin = run.Town.ShownPickups.CreateFlyingCoin(run.ActivePowerUps.CoinValue);
        flyingCoin.Position = startPosition;
        flyingCoin.Rotation = Quaternion.Identity;
        flyingCoin.IsActive = true;
        flyingCoinObjects.Add(flyingCoin);
    }

    /// <summary>Moves the coins to the hero's hand for one frame.</summary>
    public void MoveCoinsToHand()
    {
        foreach (FlightCurve flight in coinFlights) flight.Redirect(run.Hero.Body.LeftHand!.Position);
        MoveAndShrinkCoins(CoinFlightProgressPerSecond);
    }

    private void MoveAndShrinkCoins(float progressPerSecond)
    {
        var minScale = new Vector3(Constants.HeroMinimumScale);
        for (int i = flyingCoinObjects.Count - 1; i >= 0; i--)
        {
            SceneObject coin = flyingCoinObjects[i];
            coin.Position = coinFlights[i].Position;
            coin.LocalScale = RunnerPath.ShrinkTowards(coin.LocalScale, minScale, CoinShrinkRate);
            coinFlights[i].AdvanceOneFrame(progressPerSecond);
            if (!coinFlights[i].HasArrived) continue;
            RemoveFlight(i);
            coin.Destroy();
            run.PickUps.PlayCoinSound();
        }
    }

    private void RemoveFlight(int flightIndex)
    {
        coinFlights.RemoveAt(flightIndex);
        flyingCoinObjects.RemoveAt(flightIndex);
    }
}
