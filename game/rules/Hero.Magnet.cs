using System.Numerics;
using Engine;

namespace Game;

// The magnet, which pulls the coins ahead into the hero's left hand.
public sealed partial class Hero
{
    internal const float MagnetRadius = 2;
    private const float CoinFlightsPerSecond = 6, CoinShrinkRate = 2.5f;

    /// <summary>The flights of coins or of the bag, in the same order as the flying objects in <see cref="FlyingCoins"/>.</summary>
    private List<CoinFlight> coinFlights = [];

    public List<SceneObject> FlyingCoins = [];

    /// <summary>Lets all nearby coins on the hero's street fly to the magnet in his hand.</summary>
    internal void UseMagnet()
    {
        PullCoins();
        if (Magnet is { IsVisible: true } magnet) (magnet.Position, magnet.Rotation) = (LeftHand!.Position, LeftHand.Rotation);
    }

    private void PullCoins()
    {
        bool areMissionItems = IsCoinMission;
        List<StreetObject> placedCoins = areMissionItems ? PlacedObjects.MissionItems : PlacedObjects.Coins;
        List<SceneObject> coinObjects = areMissionItems ? StreetObjectPool.ShownMissionItems : StreetObjectPool.ShownCoins;
        foreach (StreetObject coin in placedCoins)
        {
            if (coin.IsPassed || coin.StreetIndex != HeroPath.CurrentStreetIndex) continue;
            if (HeroPath.GetDistanceAhead(coin) is <= 0 or >= MagnetRadius) continue;
            for (int i = 0; i < coinObjects.Count; i++)
            {
                if (!coinObjects[i].IsActive || !coinObjects[i].Position.NearlyEqualsIgnoringHeight(coin.Position)) continue;
                PullCoin(coinObjects[i], areMissionItems);
                coin.IsPassed = true;
                coinObjects.RemoveAt(i);
                break;
            }
        }
    }

    private void PullCoin(SceneObject coin, bool isMissionItem)
    {
        Vector3 handPosition = LeftHand!.Position;
        coinFlights.Add(new(coin.Position, handPosition, handPosition, 0));
        SceneObject coinTemplate = PowerUps.CoinValue switch
        {
            2 => StreetObjectPool.FlyingCoin2xTemplate,
            3 => StreetObjectPool.FlyingCoin3xTemplate,
            _ => StreetObjectPool.FlyingCoinTemplate,
        };
        SceneObject flyingCoin = coinTemplate.Copy();
        flyingCoin.Position = coin.Position;
        flyingCoin.Rotation = Quaternion.Identity;
        flyingCoin.IsActive = true;
        FlyingCoins.Add(flyingCoin);
        if (isMissionItem) DoneCount += PowerUps.CoinValue;
        else RunScore.AddCoin(PowerUps.CoinValue, RobberRank);
        coin.IsActive = false;
    }

    /// <summary>Updates the coins that are flying to the hero's hand.</summary>
    private void MoveCoinsToHand() => UpdateCoinFlights(CoinFlightsPerSecond, LeftHand!.Position);

    /// <summary>Updates the flying coins. Each flies to its own target.</summary>
    internal void MoveCoinsToTargets(float flightsPerSecond) => UpdateCoinFlights(flightsPerSecond);

    /// <param name="flightsPerSecond">The speed of the coins, in complete flights per second.</param>
    /// <param name="handPosition">The target of all coins, or null if each has its own.</param>
    private void UpdateCoinFlights(float flightsPerSecond, Vector3? handPosition = null)
    {
        var minScale = new Vector3(Constants.HeroMinimumScale);
        for (int i = FlyingCoins.Count - 1; i >= 0; i--)
        {
            CoinFlight flight = coinFlights[i];
            SceneObject coin = FlyingCoins[i];
            coin.Position = EasingFunctions.GetBezierPoint(flight.StartPosition, flight.ControlPoint, handPosition ?? flight.EndPosition, flight.Progress);
            coin.LocalScale = RunnerPath.ShrinkTowards(coin.LocalScale, minScale, CoinShrinkRate);
            flight.Progress = Math.Min(1, flight.Progress + Clock.DeltaTime * flightsPerSecond);
            if (flight.Progress < 1) continue;
            coinFlights.RemoveAt(i);
            FlyingCoins.RemoveAt(i);
            coin.Destroy();
            PlayCoinSound();
        }
    }

    private void ClearCoinFlights()
    {
        coinFlights.Clear();
        foreach (SceneObject flyingCoin in FlyingCoins) flyingCoin.Destroy();
        FlyingCoins.Clear();
    }
}
