namespace Game;

/// <summary>
/// Places power-ups. Most streets ahead get one. In a chase, a magnet, a shield or more valuable coins are added now and then. Each run has its own
/// instance.
/// </summary>
internal sealed class PowerUpPlacer(Run run, RegularObjectPlacer regularObjectPlacer)
{
    internal const float ChasePowerUpIntervalSeconds = 30, MagnetIntervalSeconds = 180, ShieldIntervalSeconds = 120;
    private const float FirstCoinPowerUpIntervalSeconds = 60, CoinPowerUpIntervalSeconds = 120;

    /// <summary>The minimum distance between a bomb or trap and a hanging bar. Closer behind the bar, the player would see it too late.</summary>
    private const float MinBombDistanceFromBar = 4;

    /// <summary>The power-ups that appear only in chases.</summary>
    private enum ChasePowerUp { Magnet, Coins, Shield }

    /// <summary>
    /// For each power-up that appears only in chases: whether it has appeared in the current round, and when it last appeared. A round ends when all
    /// of these power-ups have appeared.
    /// </summary>
    private readonly (bool HasAppeared, float LastAppearanceTime)[] chasePowerUpStates = new (bool, float)[3];

    private float coinPowerUpIntervalSeconds = CoinPowerUpIntervalSeconds;

    /// <summary>When the last power-up appeared that appears only in chases.</summary>
    private float lastChasePowerUpTime;

    private SpawnWeight[] PowerUpWeights => run.SpawnChances.PowerUpWeights;

    // ---- On the streets ahead

    public void PlacePowerUps(PlacementContext context, List<int> streetIndices)
    {
        PlacedObjects placedObjects = context.PlacedObjects;
        float laneOffset = 0;
        foreach (int streetIndex in streetIndices)
        {
            if (StreetMap.IsAlley(streetIndex)) continue;
            PlacePowerUpsInPatternSlots(context, streetIndex);
            if (placedObjects.PowerUps.Exists(powerUp => powerUp.StreetIndex == streetIndex)
                || RandomStreams.PowerUps(0, 100) >= run.SpawnChances.PowerUpChancePercent) continue;
            laneOffset = PlacePowerUpAndGetLaneOffset(context, streetIndex, laneOffset);
        }
    }

    /// <summary>Places power-ups in the slots of a street: the places that patterns have kept free for power-ups.</summary>
    internal void PlacePowerUpsInPatternSlots(PlacementContext context, int streetIndex)
    {
        foreach (PlacedPatternSlot slot in context.PlacedObjects.PatternSlots)
            if (slot.StreetIndex == streetIndex && slot.Kind == PatternSlotKind.PowerUp) PlacePowerUpInPatternSlot(context, slot);
    }

    private void PlacePowerUpInPatternSlot(PlacementContext context, in PlacedPatternSlot slot)
    {
        int streetIndex = slot.StreetIndex;
        float distance = slot.DistanceFromStreetStart;
        if (RandomStreams.PowerUps(0, 100) >= run.SpawnChances.PowerUpChancePercent) return;
        if (context.PlacedObjects.PowerUps.Exists(
            powerUp => powerUp.StreetIndex == streetIndex && MathF.Abs(powerUp.DistanceFromStreetStart - distance) < 10))
            return;
        int rowIndex = ChoosePowerUpRowIndex();
        if (rowIndex < 0) return;

        ObjectTableRow tableRow = context.ObjectTable.Rows[rowIndex];
        float laneOffset = LaneChooser.GetPatternLaneOffset(
            tableRow.Kind, tableRow.SizeAcrossStreet, context.Map.StreetWidths[streetIndex], slot.LaneIndex);
        context.PlacedObjects.PowerUps.Add(context.CreateStreetObject(tableRow, streetIndex, distance, laneOffset));
    }

    /// <summary>
    /// Places a power-up on a street and returns its lane offset. If the street has no room for a power-up, returns the given lane offset.
    /// </summary>
    private float PlacePowerUpAndGetLaneOffset(PlacementContext context, int streetIndex, float previousLaneOffset)
    {
        foreach (FreePlace place in context.PlacedObjects.FindFreePlaces(streetIndex, sizeAlongStreet: 0.4f, gapBefore: 2.5f, maxFailedTries: 100))
            if (ChoosePowerUpRowIndex() is >= 0 and int rowIndex && !IsHiddenByBar(context, rowIndex, streetIndex, place.DistanceFromStreetStart))
                return AddPowerUpAndGetLaneOffset(context, rowIndex, streetIndex, place, previousLaneOffset);
        return previousLaneOffset;
    }

    /// <summary>Whether a power-up at this place would be a bomb or trap that a hanging bar hides.</summary>
    private static bool IsHiddenByBar(PlacementContext context, int rowIndex, int streetIndex, float distance) =>
        PowerUp.Get((PowerUpKind)context.ObjectTable.Rows[rowIndex].Id).MakesHeroFall
            && context.PlacedObjects.Obstacles.Exists(obstacle => obstacle.Kind == StreetObjectKind.SlideObstacle
                && obstacle.StreetIndex == streetIndex && MathF.Abs(obstacle.DistanceFromStreetStart - distance) < MinBombDistanceFromBar);

    /// <summary>Adds a power-up at a free place, and returns its lane offset.</summary>
    /// <param name="rowIndex">The row of the power-up in the object table.</param>
    private static float AddPowerUpAndGetLaneOffset(PlacementContext context, int rowIndex, int streetIndex, FreePlace place, float laneOffset)
    {
        PlacedObjects placedObjects = context.PlacedObjects;
        ObjectTableRow tableRow = context.ObjectTable.Rows[rowIndex];
        laneOffset = GetLaneOffsetNearThrowable(laneOffset, (PowerUpKind)tableRow.Id, place.NextObject.Kind, place.NextObject.LaneOffset);
        if (placedObjects.SearchStreet(streetIndex).FindObjectBefore(place.EndDistanceFromStreetStart) is { } previousObject)
            laneOffset = GetLaneOffsetNearThrowable(laneOffset, (PowerUpKind)tableRow.Id, previousObject.Kind, previousObject.LaneOffset);
        laneOffset = placedObjects.GetLaneOffsetAvoidingItems(laneOffset, streetIndex, place.DistanceFromStreetStart);
        placedObjects.PowerUps.Add(context.CreateStreetObject(tableRow, streetIndex, place.DistanceFromStreetStart, laneOffset, extraGap: 0.5f));
        return laneOffset;
    }

    /// <summary>
    /// Returns the lane offset of a power-up near a ball or bottle. Bombs and traps are in the same lane, all other power-ups beside it.
    /// </summary>
    private static float GetLaneOffsetNearThrowable(float laneOffset, PowerUpKind powerUp, StreetObjectKind throwableKind, float throwableLaneOffset)
    {
        if (!throwableKind.IsThrowable()) return laneOffset;
        if (PowerUp.Get(powerUp).MakesHeroFall) return throwableLaneOffset;
        return throwableLaneOffset == 0 ? Lane.Left : -throwableLaneOffset;
    }

    // ---- Choosing the kind

    /// <summary>Chooses a power-up for this run and the hero's energy. Returns its row in the object table, or −1.</summary>
    internal int ChoosePowerUpRowIndex()
    {
        if (run.IsRace) return -1;
        // No power-up has a weight.
        if (PowerUpWeights.Sum(static entry => entry.Weight) == 0) return ObjectTable.Current.GetRowIndex(PowerUpKind.Bomb);

        bool isHealthItemAllowed = regularObjectPlacer.IsExtraHealthItemAllowed;
        for (int tries = 0; tries < SpawnWeights.MaxRandomTries; tries++)
        {
            int rowIndex = ChooseRandomPowerUpRowIndex(isHealthItemAllowed);
            if (rowIndex < 0) return -1;
            if (HasOnlyBombsAndHealthItems) return ObjectTable.Current.GetRowIndex(ChooseBombOrHealthItem(isHealthItemAllowed));
            if (PowerUp.Get((PowerUpKind)ObjectTable.Current.Rows[rowIndex].Id).IsAllowedIn(run.Kind)) return rowIndex;
        }
        return -1;
    }

    /// <summary>Returns the row in the object table of a random power-up, or −1.</summary>
    private int ChooseRandomPowerUpRowIndex(bool isHealthItemAllowed)
    {
        int[] weights = SpawnWeights.GetWeights(
            PowerUpWeights, rowIndex => !isHealthItemAllowed && HealthItemChoice.IsHealthItem(ObjectTable.Current.Rows[rowIndex].Id));
        int randomWeight = RandomStreams.NextFavoringSmallNumbers(weights.Sum());
        return randomWeight < 0 ? -1 : PowerUpWeights[WeightedChoice.FindIndexInclusive(weights, randomWeight)].RowIndex;
    }

    /// <summary>Whether this is a challenge or a catching mission. These missions ignore the weights of the power-ups.</summary>
    private bool HasOnlyBombsAndHealthItems => run.Challenge is not null || run.IsMissionOfType(MissionType.Catch);

    private PowerUpKind ChooseBombOrHealthItem(bool isHealthItemAllowed)
    {
        if (run.Challenge is ChallengeType.Jump or ChallengeType.Slide) return PowerUpKind.Bomb;
        return RandomStreams.PowerUps(0, 100) < 60 && isHealthItemAllowed ? PowerUpKind.SmallHealth : PowerUpKind.Bomb;
    }

    // ---- In a chase

    /// <summary>Starts the intervals between the power-ups that appear only in chases.</summary>
    public void PrepareForChase()
    {
        Array.Clear(chasePowerUpStates);
        lastChasePowerUpTime = run.TimeAsFloat;
        coinPowerUpIntervalSeconds = FirstCoinPowerUpIntervalSeconds;
    }

    /// <summary>Whether enough time has passed for the next power-up in a chase.</summary>
    public bool IsChasePowerUpDue => run.TimeAsFloat - lastChasePowerUpTime > ChasePowerUpIntervalSeconds;

    /// <summary>
    /// Places a magnet, a shield or more valuable coins on a street. Returns whether such a power-up was due and the street had room for it.
    /// </summary>
    public bool TryPlaceChasePowerUp(PlacementContext context, int streetIndex)
    {
        int rowIndex = ChooseChasePowerUpRowIndex();
        if (rowIndex < 0 || StreetMap.IsAlley(streetIndex)) return false;

        ObjectTableRow tableRow = context.ObjectTable.Rows[rowIndex];
        IEnumerable<FreePlace> freePlaces =
            context.PlacedObjects.FindFreePlaces(streetIndex, tableRow.SizeAlongStreet, tableRow.MinGapToNextObject + 0.5f, maxFailedTries: 50);
        if (freePlaces.FirstOrDefault() is not { } place) return false;
        AddPowerUpAndGetLaneOffset(context, rowIndex, streetIndex, place, 0);
        MarkChasePowerUpPlaced((PowerUpKind)tableRow.Id);
        return true;
    }

    private void MarkChasePowerUpPlaced(PowerUpKind powerUp)
    {
        ChasePowerUp kind = powerUp switch
        {
            PowerUpKind.Magnet => ChasePowerUp.Magnet,
            PowerUpKind.Shield => ChasePowerUp.Shield,
            _ => ChasePowerUp.Coins,
        };
        chasePowerUpStates[(int)kind] = (true, run.TimeAsFloat);
        if (kind == ChasePowerUp.Coins) coinPowerUpIntervalSeconds = CoinPowerUpIntervalSeconds;
        lastChasePowerUpTime = run.TimeAsFloat;
    }

    /// <summary>Returns the row in the object table of the next power-up for a chase, or −1 if none is due.</summary>
    internal int ChooseChasePowerUpRowIndex()
    {
        if (run.IsRace) return -1;

        // Each of the three power-ups for chases appears once before any of them is repeated.
        if (Array.TrueForAll(chasePowerUpStates, static powerUp => powerUp.HasAppeared))
            for (int i = 0; i < chasePowerUpStates.Length; i++) chasePowerUpStates[i].HasAppeared = false;
        ChasePowerUp[] dueKinds = Array.FindAll(Enum.GetValues<ChasePowerUp>(), kind => !chasePowerUpStates[(int)kind].HasAppeared
            && run.TimeAsFloat - chasePowerUpStates[(int)kind].LastAppearanceTime > GetIntervalSeconds(kind));
        if (dueKinds.Length == 0) return -1;
        return ObjectTable.Current.GetRowIndex(dueKinds[RandomStreams.PowerUps(0, dueKinds.Length)] switch
        {
            ChasePowerUp.Magnet => PowerUpKind.Magnet,
            ChasePowerUp.Shield => PowerUpKind.Shield,
            _ => RandomStreams.PowerUps(0, 100) > 65 ? PowerUpKind.TripleCoins : PowerUpKind.DoubleCoins,
        });
    }

    private float GetIntervalSeconds(ChasePowerUp powerUp) => powerUp switch
    {
        ChasePowerUp.Magnet => MagnetIntervalSeconds,
        ChasePowerUp.Shield => ShieldIntervalSeconds,
        _ => coinPowerUpIntervalSeconds,
    };
}
