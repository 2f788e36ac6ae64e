using System.Numerics;
using Engine;

namespace Game;

/// <summary>The coins that fly to the magnet in the hero's hand.</summary>
internal sealed class FlyingCoins(Run run)
{
    private const float CoinFlightsPerSecond = 6, CoinShrinkRate = 2.5f;

    /// <summary>The flights of the coins, in the same order as <see cref="flyingObjects"/>.</summary>
    private List<CoinFlight> flights = [];

    private List<SceneObject> flyingObjects = [];

    public bool IsAnyFlying => flyingObjects.Count > 0;

    public void Clear()
    {
        flights.Clear();
        foreach (SceneObject flyingObject in flyingObjects) flyingObject.Destroy();
        flyingObjects.Clear();
    }

    /// <summary>Lets a new coin fly to the hero's hand.</summary>
    public void FlyToHand(Vector3 startPosition)
    {
        Vector3 handPosition = run.Hero.Body.LeftHand!.Position;
        flights.Add(new(startPosition, handPosition, handPosition, 0));
        SceneObject flyingCoin = run.Town.ShownPickups.CreateFlyingCoin(run.PowerUps.CoinValue);
        flyingCoin.Position = startPosition;
        flyingCoin.Rotation = Quaternion.Identity;
        flyingCoin.IsActive = true;
        flyingObjects.Add(flyingCoin);
    }

    /// <summary>Moves the coins to the hero's hand for one frame.</summary>
    public void MoveCoinsToHand()
    {
        foreach (CoinFlight flight in flights) flight.Redirect(run.Hero.Body.LeftHand!.Position);
        MoveCoins(CoinFlightsPerSecond);
    }

    private void MoveCoins(float flightsPerSecond)
    {
        var minScale = new Vector3(Constants.HeroMinimumScale);
        for (int i = flyingObjects.Count - 1; i >= 0; i--)
        {
            SceneObject coin = flyingObjects[i];
            coin.Position = flights[i].Position;
            coin.LocalScale = RunnerPath.ShrinkTowards(coin.LocalScale, minScale, CoinShrinkRate);
            flights[i].Advance(flightsPerSecond);
            if (!flights[i].HasArrived) continue;
            RemoveFlight(i);
            coin.Destroy();
            run.PickUps.PlayCoinSound();
        }
    }

    private void RemoveFlight(int index)
    {
        flights.RemoveAt(index);
        flyingObjects.RemoveAt(index);
    }
}
