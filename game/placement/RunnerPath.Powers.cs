namespace Game;

// Places power-ups. Most streets ahead get one. In a chase, a magnet, a shield or more valuable coins are added now and then.
public sealed partial class RunnerPath
{
    internal const float ChasePowerUpIntervalSeconds = 30, MagnetIntervalSeconds = 180, ShieldIntervalSeconds = 120;
    internal static float CoinPowerUpIntervalSeconds = 120;

    /// <summary>For each <see cref="ChasePowerUpKind"/>, whether it has appeared since the last time that all of them had, and when it last appeared.</summary>
    internal static (bool HasAppeared, float LastTime)[] ChasePowerUps = new (bool, float)[3];

    /// <summary>When the last power-up of any of these kinds appeared.</summary>
    internal static float LastChasePowerUpTime;

    private void RemoveDistantPowerUps() => PlacedObjects.PowerUps.RemoveAll(power => !IsStreetNearHero(power.StreetIndex));

    // ---- Choosing the kind

    /// <summary>Chooses a power-up for this run and the hero's energy. Returns its row in the object table, or −1.</summary>
    private int ChoosePowerUpRow(int streetIndex)
    {
        if (Hero.IsInRace) return -1;
        if (PowerUpWeights.Sum(static entry => entry.Weight) == 0) return ObjectTable.Current.GetRowIndex(PowerUpKind.Bomb); // no power-up has a weight

        bool isHealthItemAllowed = IsHealthItemAllowed;
        for (int tries = 0; tries < SpawnWeights.MaxRandomTries; tries++)
        {
            int rowIndex = ChooseRandomPowerUpRow(isHealthItemAllowed);
            if (rowIndex < 0) return -1;
            if (HasOnlyBombsAndHealthItems) return ObjectTable.Current.GetRowIndex(ChooseBombOrHealthItem(isHealthItemAllowed));
            if (IsPowerUpAllowed((PowerUpKind)ObjectTable.Current.Rows[rowIndex].Id)) return rowIndex;
        }
        return -1;
    }

    /// <summary>Whether a health item may be chosen as a power-up. It must not be close to the last health item or to the next regular one.</summary>
    private bool IsHealthItemAllowed
    {
        get
        {
            double distanceSinceLast = DistanceRun - distanceRunAtLastHealthItem;
            return GameView.HeroEnergy > 0.23f && distanceSinceLast >= 0.3 * gapToNextHealthItem && distanceSinceLast <= 0.8 * gapToNextHealthItem
                && GameView.Hero.CurrentRunKind.HasHealthItems;
        }
    }

    /// <summary>Returns the row in the object table of a random power-up, or −1.</summary>
    private int ChooseRandomPowerUpRow(bool isHealthItemAllowed)
    {
        int[] weights = SpawnWeights.GetWeights(PowerUpWeights, row => !isHealthItemAllowed && IsHealthItemRow(row));
        int randomWeight = GetRandomNumber(weights.Sum());
        return randomWeight < 0 ? -1 : PowerUpWeights[WeightedChoice.FindIndexInclusive(weights, randomWeight)].RowIndex;

        static bool IsHealthItemRow(int row) =>
            row == ObjectTable.Current.GetRowIndex(PowerUpKind.SmallHealth) || row == ObjectTable.Current.GetRowIndex(PowerUpKind.HealthKit);
    }

    /// <summary>Whether this is a challenge or a catching mission. They don't use the weights of the power-ups.</summary>
    private static bool HasOnlyBombsAndHealthItems =>
        GameView.Hero.CurrentChallenge is not null || GameView.Hero.IsMissionOfType(MissionType.Catch);

    private static PowerUpKind ChooseBombOrHealthItem(bool isHealthItemAllowed)
    {
        if (GameView.Hero.CurrentChallenge is ChallengeType.Jump or ChallengeType.Slide) return PowerUpKind.Bomb;
        return RandomStreams.PowerUps(0, 100) < 60 && isHealthItemAllowed ? PowerUpKind.SmallHealth : PowerUpKind.Bomb;
    }

    private static bool IsPowerUpAllowed(PowerUpKind powerUp) => GameView.Hero switch
    {
        { IsInChase: true } => powerUp is PowerUpKind.SmallHealth or PowerUpKind.HealthKit or PowerUpKind.Bomb or PowerUpKind.Trap or PowerUpKind.SlowDown,
        { CurrentMissionType: MissionType.Collection or MissionType.MultipleCollection } =>
            powerUp is PowerUpKind.Bomb or PowerUpKind.Trap or PowerUpKind.Shield or PowerUpKind.SpeedUp,
        { CurrentMissionType: MissionType.Word or MissionType.BringBack } =>
            powerUp is PowerUpKind.SmallHealth or PowerUpKind.Bomb or PowerUpKind.SpeedUp or PowerUpKind.SlowDown,
        _ => true,
    };

    // ---- Choosing the place

    private void PlacePowerUps(List<int> streetIndices)
    {
        float laneOffset = 0;
        foreach (int streetIndex in streetIndices)
        {
            if (StreetMap.IsAlley(streetIndex)) continue;
            PlaceObjectsAtMarks(streetIndex, PatternMark.PowerUp);
            if (PlacedObjects.PowerUps.Exists(powerUp => powerUp.StreetIndex == streetIndex)
                || RandomStreams.PowerUps(0, 100) >= PowerUpPercent) continue;
            laneOffset = PlacePowerUpAndGetLane(streetIndex, laneOffset);
        }
    }

    /// <summary>Places a power-up on a street and returns its lane offset. Without room for it, returns the given lane offset.</summary>
    private float PlacePowerUpAndGetLane(int streetIndex, float laneOffset)
    {
        foreach (FreePlace place in FindFreePlaces(streetIndex, sizeAlongStreet: 0.4f, gap: 2.5f, maxFailedTries: 100))
            if (ChoosePowerUpRow(streetIndex) is >= 0 and int rowIndex) return AddPowerUpAndGetLane(rowIndex, streetIndex, place, laneOffset);
        return laneOffset;
    }

    /// <summary>Places a power-up and returns its lane offset.</summary>
    /// <param name="rowIndex">The row of the power-up in the object table.</param>
    private float AddPowerUpAndGetLane(int rowIndex, int streetIndex, FreePlace place, float laneOffset)
    {
        ObjectTableRow tableRow = ObjectTable.Current.Rows[rowIndex];
        laneOffset = GetLaneOffsetNearThrowable(laneOffset, (PowerUpKind)tableRow.Id, place.Ahead.Kind, place.Ahead.LaneOffset);
        if (PlacedObjects.SearchStreet(streetIndex).FindObjectBefore(place.End) is { } previousObject)
            laneOffset = GetLaneOffsetNearThrowable(laneOffset, (PowerUpKind)tableRow.Id, previousObject.Kind, previousObject.LaneOffset);
        laneOffset = GetLaneOffsetAvoidingItems(laneOffset, streetIndex, place.Distance);
        PlacedObjects.PowerUps.Add(CreateStreetObject(tableRow, streetIndex, place.Distance, laneOffset, extraGap: 0.5f));
        return laneOffset;
    }

    /// <summary>
    /// Returns the lane offset of a power-up near a ball or bottle. Bombs and traps are in the same lane, all other power-ups beside it.
    /// </summary>
    private static float GetLaneOffsetNearThrowable(float laneOffset, PowerUpKind powerUp, StreetObjectKind throwableKind, float throwableOffset)
    {
        if (!throwableKind.IsThrowable()) return laneOffset;
        if (powerUp is PowerUpKind.Bomb or PowerUpKind.Trap) return throwableOffset;
        return throwableOffset == 0 ? Lane.Left : -throwableOffset;
    }

    // ---- Power-ups in a chase

    /// <summary>Places a magnet, a shield or more valuable coins on the street that the hero has just entered.</summary>
    internal void PlaceChasePowerUp(int streetIndex)
    {
        int rowIndex = ChooseChasePowerUpRow();
        if (rowIndex < 0 || StreetMap.IsAlley(streetIndex)) return;

        ObjectTableRow tableRow = ObjectTable.Current.Rows[rowIndex];
        if (FindFreePlaces(streetIndex, tableRow.SizeAlongStreet, tableRow.MinGap + 0.5f, maxFailedTries: 50).FirstOrDefault() is not { } place) return;
        AddPowerUpAndGetLane(rowIndex, streetIndex, place, 0);
        StreetObjectPool.ShowPowerUps(PlacedObjects.PowerUps);
        MarkChasePowerUpPlaced((PowerUpKind)tableRow.Id);
    }

    /// <summary>Starts the intervals between these power-ups again for a new run.</summary>
    internal static void ResetChasePowerUps()
    {
        Array.Clear(ChasePowerUps);
        LastChasePowerUpTime = Hero.GameTime;
        CoinPowerUpIntervalSeconds = 60;
    }

    private enum ChasePowerUpKind { Magnet, Coins, Shield }

    private static void MarkChasePowerUpPlaced(PowerUpKind powerUp)
    {
        ChasePowerUpKind kind = powerUp switch
        {
            PowerUpKind.Magnet => ChasePowerUpKind.Magnet,
            PowerUpKind.Shield => ChasePowerUpKind.Shield,
            _ => ChasePowerUpKind.Coins,
        };
        ChasePowerUps[(int)kind] = (true, Hero.GameTime);
        if (kind == ChasePowerUpKind.Coins) CoinPowerUpIntervalSeconds = 120;
        LastChasePowerUpTime = Hero.GameTime;
    }

    /// <summary>Returns the row in the object table of the next power-up for a chase, or −1 if none is due.</summary>
    private int ChooseChasePowerUpRow()
    {
        if (Hero.IsInRace) return -1;

        // Each of the three kinds appears once before one of them is repeated.
        if (Array.TrueForAll(ChasePowerUps, static powerUp => powerUp.HasAppeared))
            for (int i = 0; i < ChasePowerUps.Length; i++) ChasePowerUps[i].HasAppeared = false;
        ChasePowerUpKind[] dueKinds = Array.FindAll(Enum.GetValues<ChasePowerUpKind>(), static kind => !ChasePowerUps[(int)kind].HasAppeared
            && Hero.GameTime - ChasePowerUps[(int)kind].LastTime > GetIntervalSeconds(kind));
        if (dueKinds.Length == 0) return -1;
        return ObjectTable.Current.GetRowIndex(dueKinds[RandomStreams.PowerUps(0, dueKinds.Length)] switch
        {
            ChasePowerUpKind.Magnet => PowerUpKind.Magnet,
            ChasePowerUpKind.Shield => PowerUpKind.Shield,
            _ => RandomStreams.PowerUps(0, 100) > 65 ? PowerUpKind.TripleCoins : PowerUpKind.DoubleCoins,
        });

        static float GetIntervalSeconds(ChasePowerUpKind kind) => kind switch
        {
            ChasePowerUpKind.Magnet => MagnetIntervalSeconds,
            ChasePowerUpKind.Shield => ShieldIntervalSeconds,
            _ => CoinPowerUpIntervalSeconds,
        };
    }
}
