namespace Game;

// Places power-ups. Most streets ahead get one. In a chase, a magnet, a shield or more valuable coins are added now and then.
public sealed partial class QEL_PathInfo
{
    public void removingTimeExceeded_SplPowersDatas() => pObj.splPowersObj_PlacedDetails.RemoveAll(power => !IsStreetNearHero(power.nPathId));

    // ---- Choosing the kind

    /// <summary>Chooses a power-up for this run and the hero's energy. Returns its row in the object table, or −1.</summary>
    public int specialPowerObjIndexSeletion(int PathID)
    {
        if (QEL_Hero.IsInRace) return -1;
        if (QEL_Constants.nSumOfProb_SplPowersObj == 0) return ObjectTable.Current.GetRowIndex(SplPowerId.Bomb); // no power-up has a weight

        bool isHealthItemAllowed = IsHealthItemAllowed;
        for (int tries = 0; tries < SpawnWeights.MaxRandomTries; tries++)
        {
            int rowIndex = ChooseRandomPowerUpRow(isHealthItemAllowed);
            if (rowIndex < 0) return -1;
            if (HasOnlyBombsAndHealthItems) return ObjectTable.Current.GetRowIndex(ChooseBombOrHealthItem(isHealthItemAllowed));
            if (IsPowerUpAllowed((SplPowerId)ObjectTable.Current.Rows[rowIndex].Id)) return rowIndex;
        }
        return -1;
    }

    /// <summary>Whether a health item may be chosen as a power-up. It must not be close to the last health item or to the next regular one.</summary>
    private bool IsHealthItemAllowed
    {
        get
        {
            double distanceSinceLast = fTotDistTraveled - lastPlacedHealthDist;
            return QEL_GameView.nHealth_hero > 0.23f && distanceSinceLast >= 0.3 * DistFromPrevHealth && distanceSinceLast <= 0.8 * DistFromPrevHealth
                && QEL_GameView.pHero.CurrentRunKind.HasHealthItems;
        }
    }

    /// <summary>Returns the row in the object table of a random power-up, or −1.</summary>
    private int ChooseRandomPowerUpRow(bool isHealthItemAllowed)
    {
        int[,] weights = pObj.specialPowersIndexBasedProbability;
        int powerUpCount = ObjectTable.Current.Rows.Length - ObjectTable.Current.FirstPowerUpRow;
        int[] finalWeights = SpawnWeights.GetFinalWeights(weights, powerUpCount, row => !isHealthItemAllowed && IsHealthItemRow(row));
        int randomWeight = getRandomNumber(finalWeights.Sum());
        return randomWeight < 0 ? -1 : weights[WeightedChoice.FindIndexInclusive(finalWeights, randomWeight), 0];

        static bool IsHealthItemRow(int row) =>
            row == ObjectTable.Current.GetRowIndex(SplPowerId.SmallHealth) || row == ObjectTable.Current.GetRowIndex(SplPowerId.HealthKit);
    }

    /// <summary>Whether this is a challenge or a catching mission. They don't use the weights of the power-ups.</summary>
    private static bool HasOnlyBombsAndHealthItems =>
        QEL_GameView.pHero.CurrentChallenge is not null || QEL_GameView.pHero.IsMissionOfType(MissionTypes.MT_Catching);

    private static SplPowerId ChooseBombOrHealthItem(bool isHealthItemAllowed)
    {
        if (QEL_GameView.pHero.CurrentChallenge is ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide) return SplPowerId.Bomb;
        return RandomStreams.PowerUps(0, 100) < 60 && isHealthItemAllowed ? SplPowerId.SmallHealth : SplPowerId.Bomb;
    }

    private static bool IsPowerUpAllowed(SplPowerId powerUp) => QEL_GameView.pHero switch
    {
        { IsInChase: true } => powerUp is SplPowerId.SmallHealth or SplPowerId.HealthKit or SplPowerId.Bomb or SplPowerId.Trap or SplPowerId.SpeedDown,
        { CurrentMissionType: MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection } =>
            powerUp is SplPowerId.Bomb or SplPowerId.Trap or SplPowerId.Shield or SplPowerId.SpeedUp,
        { CurrentMissionType: MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere } =>
            powerUp is SplPowerId.SmallHealth or SplPowerId.Bomb or SplPowerId.SpeedUp or SplPowerId.SpeedDown,
        _ => true,
    };

    // ---- Choosing the place

    public void splPowersInfoSelection(List<int> PIDx)
    {
        float laneOffset = 0;
        foreach (int streetIndex in PIDx)
        {
            if (StreetMap.IsAlley(streetIndex)) continue;
            patternBased_TrapItems_Placement(streetIndex, (int)PatternTrapIDx.PTI_Special);
            if (pObj.splPowersObj_PlacedDetails.Exists(powerUp => powerUp.nPathId == streetIndex)
                || RandomStreams.PowerUps(0, 100) >= QEL_Constants.nSplPowers_PlacingProb) continue;
            laneOffset = PlacePowerUpAndGetLane(streetIndex, laneOffset);
        }
    }

    /// <summary>Places a power-up on a street and returns its lane offset. Without room for it, returns the given lane offset.</summary>
    private float PlacePowerUpAndGetLane(int streetIndex, float laneOffset)
    {
        foreach (FreePlace place in FindFreePlaces(streetIndex, sizeAlongStreet: 0.4f, gap: 2.5f, maxFailedTries: 100))
            if (specialPowerObjIndexSeletion(streetIndex) is >= 0 and int rowIndex) return AddPowerUpAndGetLane(rowIndex, streetIndex, place, laneOffset);
        return laneOffset;
    }

    /// <summary>Places a power-up and returns its lane offset.</summary>
    /// <param name="rowIndex">The row of the power-up in the object table.</param>
    private float AddPowerUpAndGetLane(int rowIndex, int streetIndex, FreePlace place, float laneOffset)
    {
        ObjectTableRow tableRow = ObjectTable.Current.Rows[rowIndex];
        laneOffset = GetLaneOffsetNearThrowable(laneOffset, (SplPowerId)tableRow.Id, place.Ahead.Kind, place.Ahead.LaneOffset);
        if (findNxtObjIdBasedDistinRevPath(place.End) is >= 0 and int previousIndex && pObj.obj[previousIndex] is { } previousObject)
            laneOffset = GetLaneOffsetNearThrowable(laneOffset, (SplPowerId)tableRow.Id, previousObject.Kind, previousObject.fOffset);
        laneOffset = offset_Adjustment_fr_Splpowers(laneOffset, streetIndex, place.Distance);
        pObj.splPowersObj_PlacedDetails.Add(CreateStreetObject(tableRow, streetIndex, place.Distance, laneOffset, extraGap: 0.5f));
        return laneOffset;
    }

    /// <summary>
    /// Returns the lane offset of a power-up near a ball or bottle. Bombs and traps are in the same lane, all other power-ups beside it.
    /// </summary>
    private static float GetLaneOffsetNearThrowable(float laneOffset, SplPowerId powerUp, Collision_Based_Anim_Type throwableKind, float throwableOffset)
    {
        if (!SpawnWeights.IsThrowable(throwableKind)) return laneOffset;
        if (powerUp is SplPowerId.Bomb or SplPowerId.Trap) return throwableOffset;
        return throwableOffset == 0 ? -LaneChooser.SideLaneOffset : -throwableOffset;
    }

    // ---- Power-ups in a chase

    /// <summary>Places a magnet, a shield or more valuable coins on the street that the hero has just entered.</summary>
    public void splPowersInfoSelection_Chase(int givenPathId)
    {
        int rowIndex = specialPowerObjIndexSeletion_Chase();
        if (rowIndex < 0 || StreetMap.IsAlley(givenPathId)) return;

        ObjectTableRow tableRow = ObjectTable.Current.Rows[rowIndex];
        if (FindFreePlaces(givenPathId, tableRow.SizeAlongStreet, tableRow.MinGap + 0.5f, maxFailedTries: 50).FirstOrDefault() is not { } place) return;
        AddPowerUpAndGetLane(rowIndex, givenPathId, place, 0);
        QEL_ObjPlacing.splPowersPlacing(ref pObj.splPowersObj_PlacedDetails);
        MarkChasePowerUpPlaced((SplPowerId)tableRow.Id);
    }

    private enum ChasePowerUpKind { Magnet, Coins, Shield }

    private static void MarkChasePowerUpPlaced(SplPowerId powerUp)
    {
        ChasePowerUpKind kind = powerUp switch
        {
            SplPowerId.Magnet => ChasePowerUpKind.Magnet,
            SplPowerId.Shield => ChasePowerUpKind.Shield,
            _ => ChasePowerUpKind.Coins,
        };
        float[,] placedPowerUps = QEL_Constants.splPowers_Chase_placedObj;
        placedPowerUps[(int)kind, 0] = 1;
        placedPowerUps[(int)kind, 1] = QEL_Hero.GameTime;
        if (kind == ChasePowerUpKind.Coins) QEL_Constants.Interval_Coin = 120;
        QEL_Constants.splPowers_Chase_LastPlacedTime = QEL_Hero.GameTime;
    }

    /// <summary>Returns the row in the object table of the next power-up for a chase, or −1 if none is due.</summary>
    public int specialPowerObjIndexSeletion_Chase()
    {
        if (QEL_Hero.IsInRace) return -1;

        // Each of the three kinds appears once before one of them is repeated.
        float[,] placedPowerUps = QEL_Constants.splPowers_Chase_placedObj;
        ChasePowerUpKind[] allKinds = Enum.GetValues<ChasePowerUpKind>();
        if (Array.TrueForAll(allKinds, kind => placedPowerUps[(int)kind, 0] != 0))
            foreach (ChasePowerUpKind kind in allKinds) placedPowerUps[(int)kind, 0] = 0;
        ChasePowerUpKind[] dueKinds = Array.FindAll(allKinds, kind => placedPowerUps[(int)kind, 0] == 0
            && QEL_Hero.GameTime - placedPowerUps[(int)kind, 1] > GetIntervalSeconds(kind));
        if (dueKinds.Length == 0) return -1;
        return ObjectTable.Current.GetRowIndex(dueKinds[RandomStreams.PowerUps(0, dueKinds.Length)] switch
        {
            ChasePowerUpKind.Magnet => SplPowerId.Magnet,
            ChasePowerUpKind.Shield => SplPowerId.Shield,
            _ => RandomStreams.PowerUps(0, 100) > 65 ? SplPowerId.TripleCoins : SplPowerId.DoubleCoins,
        });

        static float GetIntervalSeconds(ChasePowerUpKind kind) => kind switch
        {
            ChasePowerUpKind.Magnet => QEL_Constants.Interval_Magnet,
            ChasePowerUpKind.Shield => QEL_Constants.Interval_Shield,
            _ => QEL_Constants.Interval_Coin,
        };
    }
}
