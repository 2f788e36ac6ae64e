using System.Numerics;
using Engine;

namespace Game;

/// <summary>Places the coins of a street: arcs over obstacles to jump over, lines under obstacles to slide under, and rows in between.</summary>
internal sealed class CoinPlacer
{
    internal const float MissionCoinChanceFactor = 0.65f, DailyChallengeCoinChanceFactor = 0.65f;
    internal const float ChaseCoinChanceFactor = 0.5f, RaceCoinChanceFactor = 0.15f;
    private const float MinDistanceFromStreetEnd = 3, LaneChangeDistance = 1.5f, ImmediateLaneChangeDistance = 1, LaneChangeSeconds = 0.1f,
        ArcHeight = 0.295f;
    private const int MaxCoinsPerRow = 8, MaxRowsPerStreet = 8, MaxLiftedCoins = 7;

    private readonly PlacementContext context;
    private readonly StreetMap map;
    private readonly RunKind runKind;
    private readonly RandomInRange randomInRange;
    private readonly bool areCoinsMissionItems;
    private readonly float[] lastItemRefillTimeByStreet;
    private readonly ObjectTableRow coinTableRow;
    private readonly int coinChancePercent;

    private readonly float coinSpacing;
    private readonly List<StreetObject> placedCoins;

    // ---- The current street

    private int streetIndex, coinsPerRow, coinsPerArc;

    /// <summary>The distance from the start of the street beyond which no coin is placed.</summary>
    private float maxCoinDistanceFromStreetStart;

    /// <summary>The distance from the end of one arc or row of coins to the start of the next.</summary>
    private float coinGroupGap;
    private bool isAlley;
    private StreetObject[] streetObjects = [];
    private readonly List<float> arcStartDistances = [];

    /// <summary>The offsets of the left, middle and right lane from the centre line.</summary>
    private float[] laneOffsets = [];
    private float nextCoinLaneOffset;

    // ---- While a row changes lanes: the lane to which it changes, the lane from which it comes, and the time since the change began

    private float? targetCoinLaneOffset;
    private float previousCoinLaneOffset, elapsedLaneChangeSeconds;

    /// <param name="areCoinsMissionItems">Whether these coins are the items that a mission asks for.</param>
    /// <param name="lastItemRefillTimeByStreet">The time at which each street last got coins for a mission; 0 for never.</param>
    public CoinPlacer(PlacementContext context, ObjectTableRow coinTableRow, bool areCoinsMissionItems, float[] lastItemRefillTimeByStreet)
    {
        this.context = context;
        this.coinTableRow = coinTableRow;
        this.areCoinsMissionItems = areCoinsMissionItems;
        this.lastItemRefillTimeByStreet = lastItemRefillTimeByStreet;
        map = context.Map;
        runKind = context.RunKind;
        randomInRange = context.StreetObjectsRandom;
        coinSpacing = coinTableRow.MinGapToNextObject + coinTableRow.SizeAlongStreet / 2;
        coinChancePercent = CalculateCoinChancePercent(runKind, context.CoinChancePercent);
        placedCoins = areCoinsMissionItems ? context.PlacedObjects.MissionItems : context.PlacedObjects.Coins;
    }

    /// <summary>Whether the last placed row of coins rises over an obstacle.</summary>
    public bool IsCoinRowRaised { get; private set; }

    /// <summary>Whether the last placed coin had to change lanes at once, because an obstacle was near.</summary>
    public bool IsCoinLaneChangeImmediate { get; private set; }

    /// <summary>
    /// Returns the chance of coins in percent for this kind of run. The chance applies to each arc of coins separately, and to all rows of a street
    /// together.
    /// </summary>
    public static int CalculateCoinChancePercent(in RunKind runKind, int basePercent)
    {
        if (runKind.IsChaseOutsideRace) return (int)(basePercent * ChaseCoinChanceFactor);
        if (runKind.IsCoinMission) return runKind.IsRace ? 45 : 90;
        if (runKind.IsRace) return (int)(basePercent * RaceCoinChanceFactor);
        if (runKind.IsDailyChallenge) return (int)(basePercent * DailyChallengeCoinChanceFactor);
        return runKind.IsLesson ? 200 : (int)(basePercent * MissionCoinChanceFactor);
    }

    public void PlaceCoins(int streetIndex)
    {
        if (!ShouldPlaceCoins(streetIndex)) return;

        this.streetIndex = streetIndex;
        isAlley = StreetMap.IsAlley(streetIndex);
        maxCoinDistanceFromStreetStart = map.StreetLengths[streetIndex] - MinDistanceFromStreetEnd;
        float sideLaneOffset = isAlley ? 0 : map.StreetWidths[streetIndex] * 0.2f;
        laneOffsets = [-sideLaneOffset, 0, sideLaneOffset];
        nextCoinLaneOffset = GetRandomCoinLaneOffset();
        ChooseCoinCounts();
        streetObjects = [.. context.PlacedObjects.GetObjectsExceptCoins(streetIndex).OrderBy(static placed => placed.DistanceFromStreetStart)];
        arcStartDistances.Clear();
        foreach (StreetObject streetObject in streetObjects) PlaceCoinArcAt(streetObject);
        PlaceCoinRows();
    }

    private bool ShouldPlaceCoins(int streetIndex)
    {
        int randomPercent = randomInRange(1, 100); // requested even if it isn't used, because all racers must request the same random numbers
        if (areCoinsMissionItems)
            return randomInRange(1, 100) < context.ItemChancePercent
                && PlacementContext.TryStartItemRefill(lastItemRefillTimeByStreet, streetIndex, ItemPlacer.StreetRefillIntervalSeconds,
                    context.Progress.Time);
        if (placedCoins.Exists(coin => coin.StreetIndex == streetIndex)) return false;
        return !runKind.IsMission || randomPercent < context.CoinChancePercent;
    }

    private float GetRandomCoinLaneOffset() => laneOffsets[randomInRange(0, 3)];

    private void ChooseCoinCounts()
    {
        float length = map.StreetLengths[streetIndex];
        if (runKind.IsRace)
        {
            coinsPerRow = randomInRange(0, 90) < 42 ? 3 : 4;
            _ = context.ObjectPlacementRandom(coinsPerRow, coinsPerRow + 1); // not used, but all racers must request the same random numbers
            coinsPerArc = 6;
            coinGroupGap = length;
        }
        else
        {
            coinsPerRow = length switch { < 25 => 8, < 35 => 10, _ => 15 };
            coinsPerArc = 8;
            coinGroupGap = 2.5f;
        }
        if (isAlley) coinsPerRow = 3;
    }

    // ---- Coins over and under obstacles

    private static bool IsJumpedOver(StreetObject streetObject) =>
        streetObject.Kind == StreetObjectKind.JumpObstacle || IsSmallPit(streetObject);

    private static bool IsSmallPit(StreetObject streetObject) =>
        streetObject.Kind == StreetObjectKind.Pit && streetObject.SizeAlongStreet < 1;

    private void PlaceCoinArcAt(StreetObject streetObject)
    {
        bool isJumpedOver = IsJumpedOver(streetObject);
        if (!isJumpedOver && streetObject.Kind != StreetObjectKind.SlideObstacle) return;

        float arcStart = streetObject.DistanceFromStreetStart - streetObject.MinGapToNextObject * (isAlley ? 0.4f : 0.5f)
            - streetObject.SizeAlongStreet / 2;
        nextCoinLaneOffset = laneOffsets[Math.Sign(streetObject.LaneOffset) + 1];
        float arcLength = coinTableRow.MinGapToNextObject * coinsPerArc, reservedLength = arcLength + (runKind.IsChaseOutsideRace ? coinGroupGap : 0);
        bool isTooCloseToOther = arcStartDistances.Exists(other => other <= arcStart && arcStart <= other + reservedLength);
        if (randomInRange(0, 100) >= coinChancePercent || arcStart + arcLength > maxCoinDistanceFromStreetStart || isTooCloseToOther) return;

        float distance = arcStart;
        for (int i = 0; i < coinsPerArc && distance < maxCoinDistanceFromStreetStart; i++)
        {
            distance += coinSpacing;
            PlaceCoin(distance, isJumpedOver ? GetCoinHeightInArc(i) : 0);
        }
        arcStartDistances.Add(arcStart);
    }

    /// <summary>Returns the height of a coin above the street in an arc.</summary>
    public static float GetCoinHeightInArc(int coinIndex) => coinIndex < MaxLiftedCoins ? ArcHeight * MathF.Sin(coinIndex * MathF.PI / 8) : 0;

    // ---- Rows between the obstacles

    private void PlaceCoinRows()
    {
        float distance = 3 + randomInRange.NextFloat(1, 2), rowLength = coinTableRow.MinGapToNextObject * coinsPerRow;
        // In a lesson the coins begin at the start of the street, so that the player sees what to do.
        bool beginsAtStart = areCoinsMissionItems && runKind.IsLesson;
        if (randomInRange(0, 100) >= coinChancePercent && !beginsAtStart) return;

        for (int rowIndex = 0; rowIndex < MaxRowsPerStreet && distance + rowLength < maxCoinDistanceFromStreetStart; rowIndex++)
        {
            if (FindOverlappingArcStart(distance) is { } arcStart) distance = arcStart + rowLength + coinGroupGap + randomInRange.NextFloat(1, 2);
            else
            {
                bool leavesRoomBefore = randomInRange(0, 100) <= 49 && !(beginsAtStart && rowIndex == 0);
                if (leavesRoomBefore)
                    distance = arcStartDistances.Count == 0 ? distance + rowLength + coinGroupGap + randomInRange.NextFloat(7, 10)
                        : Math.Max(distance, arcStartDistances[^1] + rowLength + coinGroupGap + randomInRange.NextFloat(5, 8));
                distance = PlaceCoinRowAndGetEnd(distance) + coinGroupGap + randomInRange.NextFloat(1, 2);
            }
            nextCoinLaneOffset = GetRandomCoinLaneOffset();
            if (runKind.IsChaseOutsideRace) coinGroupGap = 12;
        }
    }

    /// <summary>Returns the start of an existing arc that overlaps a new row of coins, or null.</summary>
    private float? FindOverlappingArcStart(float rowStart)
    {
        foreach (float arcStart in arcStartDistances)
            for (int i = 0; i < coinsPerRow; i++)
                if (rowStart + i * coinSpacing > arcStart && rowStart + i * coinSpacing < arcStart + coinsPerArc * coinSpacing) return arcStart;
        return null;
    }

    /// <summary>Places a row of coins, and returns the distance at which it ends.</summary>
    private float PlaceCoinRowAndGetEnd(float rowStart)
    {
        float distance = rowStart;
        int liftedCoins = 0;
        targetCoinLaneOffset = null;
        IsCoinRowRaised = false;
        for (int i = 0; i < Math.Min(coinsPerRow, MaxCoinsPerRow) && distance < maxCoinDistanceFromStreetStart; i++)
        {
            distance += coinSpacing;
            IsCoinLaneChangeImmediate = false;
            int objectIndex =
                Array.FindIndex(streetObjects, streetObject => IsCoinAboveObject(streetObject, distance) || IsInWayOfCoinRow(streetObject, distance));
            if (objectIndex >= 0) LeadCoinsPastObject(streetObjects[objectIndex], distance, isFirstCoin: i == 0);
            if (i == 0 && IsCoinRowRaised)
                distance = streetObjects[objectIndex].DistanceFromStreetStart - GetReservedHalfLength(streetObjects[objectIndex]);
            UpdateNextCoinLaneOffset(objectIndex, distance);
            PlaceCoin(distance, IsCoinRowRaised ? GetCoinHeightInArc(liftedCoins++) : 0);
        }
        return distance;
    }

    private static float GetReservedHalfLength(StreetObject streetObject) => (streetObject.MinGapToNextObject + streetObject.SizeAlongStreet) / 2;

    private static float GetDistanceToObjectEdge(StreetObject streetObject, float distanceFromStreetStart) =>
        MathF.Abs(distanceFromStreetStart - streetObject.DistanceFromStreetStart) - streetObject.SizeAlongStreet / 2;

    /// <summary>Whether a coin at the given distance from the start of the street has to be above the object.</summary>
    private static bool IsCoinAboveObject(StreetObject streetObject, float coinDistanceFromStreetStart) =>
        CanCoinsLeadOver(streetObject)
        && MathF.Abs(coinDistanceFromStreetStart - streetObject.DistanceFromStreetStart) <= GetReservedHalfLength(streetObject);

    /// <summary>
    /// Whether the row of coins has to change lanes because of an object. Always false during a lane change, and for obstacles to slide under.
    /// </summary>
    private bool IsInWayOfCoinRow(StreetObject streetObject, float coinDistanceFromStreetStart) => targetCoinLaneOffset is null
        && GetDistanceToObjectEdge(streetObject, coinDistanceFromStreetStart) <= LaneChangeDistance
        && MathF.Abs(nextCoinLaneOffset - streetObject.LaneOffset) <= streetObject.SizeAcrossStreet / 2
        && streetObject.Kind != StreetObjectKind.SlideObstacle;

    /// <summary>Lets the row of coins rise over an obstacle, or starts a lane change.</summary>
    private void LeadCoinsPastObject(StreetObject streetObject, float coinDistanceFromStreetStart, bool isFirstCoin)
    {
        if (IsCoinAboveObject(streetObject, coinDistanceFromStreetStart))
        {
            IsCoinRowRaised = true;
            return;
        }
        targetCoinLaneOffset = isAlley ? 0 : LaneChooser.GetPassingLaneOffset(streetObject.LaneOffset, streetObject.SizeAcrossStreet / 2);
        previousCoinLaneOffset = nextCoinLaneOffset;
        elapsedLaneChangeSeconds = 0;
        IsCoinLaneChangeImmediate = isFirstCoin || GetDistanceToObjectEdge(streetObject, coinDistanceFromStreetStart) <= ImmediateLaneChangeDistance;
    }

    /// <summary>Moves the next coin towards the new lane. A lane change takes about three coins, or only one if the obstacle is near.</summary>
    private void UpdateNextCoinLaneOffset(int objectIndex, float coinDistanceFromStreetStart)
    {
        if (targetCoinLaneOffset is not { } newLaneOffset || newLaneOffset == nextCoinLaneOffset)
        {
            targetCoinLaneOffset = null;
            return;
        }
        float laneOffsetBetween = previousCoinLaneOffset + (newLaneOffset - previousCoinLaneOffset) * elapsedLaneChangeSeconds / LaneChangeSeconds;
        elapsedLaneChangeSeconds += 2 * Constants.ReferenceFrameSeconds;
        if (!IsCoinLaneChangeImmediate && elapsedLaneChangeSeconds < LaneChangeSeconds)
        {
            nextCoinLaneOffset = laneOffsetBetween;
            return;
        }
        targetCoinLaneOffset = null;
        bool staysBetween = !IsCoinLaneChangeImmediate && IsNextObjectInLane(objectIndex, coinDistanceFromStreetStart, newLaneOffset);
        nextCoinLaneOffset = staysBetween ? laneOffsetBetween : newLaneOffset;
    }

    /// <summary>Whether a row of coins leads over an object: a small pit, or an obstacle to jump over that blocks all lanes.</summary>
    private static bool CanCoinsLeadOver(StreetObject streetObject) => IsSmallPit(streetObject)
        || streetObject.Kind == StreetObjectKind.JumpObstacle && streetObject.SizeAcrossStreet / 2 > Lane.Right;

    /// <summary>Whether another object blocks the new lane, right behind the object over which the row leads.</summary>
    private bool IsNextObjectInLane(int objectIndex, float coinDistanceFromStreetStart, float newLaneOffset)
    {
        if (objectIndex < 0 || objectIndex + 1 >= streetObjects.Length) return false;

        StreetObject current = streetObjects[objectIndex], next = streetObjects[objectIndex + 1];
        if (!CanCoinsLeadOver(current) || coinDistanceFromStreetStart <= current.DistanceFromStreetStart) return false;
        return next.DistanceFromStreetStart - current.DistanceFromStreetStart <= 2
            && MathF.Abs(newLaneOffset - next.LaneOffset) <= next.SizeAcrossStreet / 2;
    }

    private void PlaceCoin(float distanceFromStreetStart, float height)
    {
        (Vector3 position, Vector3 angles) = map.GetObjectPose(streetIndex, distanceFromStreetStart, nextCoinLaneOffset);
        position.Y += height;
        if (HasCoinAt(placedCoins, streetIndex, position)) return;

        StreetObject newCoin =
            coinTableRow.CreateStreetObject(streetIndex, distanceFromStreetStart, nextCoinLaneOffset, (position, angles),
                coinTableRow.MinGapToNextObject,
                (float)context.Progress.Time);
        if (areCoinsMissionItems)
        {
            newCoin.Id = (int)CollectionItemType.Coin;
            newCoin.Kind = StreetObjectKind.MissionItem;
            newCoin.SizeAlongStreet = 1;
            newCoin.Height = 2 * coinTableRow.Height;
        }
        placedCoins.Add(newCoin);
    }

    public static bool HasCoinAt(List<StreetObject> coins, int streetIndex, Vector3 position)
    {
        foreach (StreetObject coin in coins)
            if (coin.StreetIndex == streetIndex && coin.Position.NearlyEquals(position)) return true;
        return false;
    }
}
