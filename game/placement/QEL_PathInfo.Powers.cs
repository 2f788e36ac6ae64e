using System.Numerics;

namespace Game;

// Places power-ups. Most streets ahead get one. In a chase, a magnet, a shield or more valuable coins are added now and then.
public sealed partial class QEL_PathInfo
{
    private const int PowerSteps = 100, ChasePowerSteps = 50, TableDraws = 8;

    public void removingTimeExceeded_SplPowersDatas() => pObj.splPowersObj_PlacedDetails.RemoveAll(power => !IsNearHero(power.nPathId));

    // ---- Choosing the kind

    /// <summary>Returns the row in the object table of a power-up that suits the run and the hero's energy, or −1.</summary>
    public int specialPowerObjIndexSeletion(int PathID)
    {
        if (QEL_Hero.Racing) return -1;
        if (QEL_Constants.nSumOfProb_SplPowersObj == 0) return ObjectTable.Current.RowOf(SplPowerId.Bomb);

        bool health = NeedsHealthItem;
        for (int draw = 0; draw < SpawnWeights.MaxDraws; draw++)
        {
            int row = drawPower(health);
            if (row < 0) return -1;
            var power = (SplPowerId)ObjectTable.Current.Rows[row].Id;
            if (replacementFor(health) is { } replaced) return ObjectTable.Current.RowOf(replaced);
            if (isAllowed(power)) return row;
        }
        return -1;
    }

    /// <summary>
    /// Whether a health item may be chosen as a power-up. This isn't so shortly after the last health item or before the next regular one.
    /// </summary>
    private bool NeedsHealthItem
    {
        get
        {
            double distanceSinceLast = fTotDistTraveled - lastPlacedHealthDist;
            return QEL_GameView.nHealth_hero > 0.23f && distanceSinceLast >= 0.3 * DistFromPrevHealth && distanceSinceLast <= 0.8 * DistFromPrevHealth
                && QEL_GameView.pHero.Kind.HasHealthItems;
        }
    }

    /// <summary>Returns the row in the object table of a random power-up, or −1.</summary>
    private int drawPower(bool health)
    {
        int[,] weights = pObj.specialPowersIndexBasedProbability;
        int weightCount = ObjectTable.Current.Rows.Length - ObjectTable.Current.FirstPowerRow;
        int weightSum = QEL_Constants.nSumOfProb_SplPowersObj - (health ? 0 : weights[1, 3] + weights[2, 3]);
        for (int tries = 0; tries < TableDraws; tries++)
        {
            int randomWeight = getRandomNumber(weightSum);
            if (randomWeight < 0) return -1;
            int entry = SpawnWeights.FindEntry(weights, weightCount, randomWeight, row => !health && Heals(row));
            if (entry >= 0) return weights[entry, 0];
        }
        return -1;

        static bool Heals(int row) =>
            row == ObjectTable.Current.RowOf(SplPowerId.SmallHealth) || row == ObjectTable.Current.RowOf(SplPowerId.HealthKit);
    }

    /// <summary>
    /// Returns the power-up that replaces the chosen one, or null. Challenges and catching missions only have bombs, and sometimes health items.
    /// </summary>
    private static SplPowerId? replacementFor(bool health)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        bool challenge = hero.IsOnMission(MissionTypes.MT_Challenges);
        if (!challenge && !hero.IsOnMission(MissionTypes.MT_Catching)) return null;
        if (challenge && (ChallengesTypes)hero.pMissionData.nChallengesInnerItemType is ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide)
            return SplPowerId.Bomb;
        return RandomStreams.Powers(0, 100) < 60 && health ? SplPowerId.SmallHealth : SplPowerId.Bomb;
    }

    private static bool isAllowed(SplPowerId power) => QEL_GameView.pHero switch
    {
        { IsChase: true } => power is SplPowerId.SmallHealth or SplPowerId.HealthKit or SplPowerId.Bomb or SplPowerId.Trap or SplPowerId.SpeedDown,
        { Mission: MissionTypes.MT_Collection or MissionTypes.MT_MultipleCollection } =>
            power is SplPowerId.Bomb or SplPowerId.Trap or SplPowerId.Shield or SplPowerId.SpeedUp,
        { Mission: MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere } =>
            power is SplPowerId.SmallHealth or SplPowerId.Bomb or SplPowerId.SpeedUp or SplPowerId.SpeedDown,
        _ => true,
    };

    // ---- Choosing the place

    public void splPowersInfoSelection(List<int> PIDx)
    {
        float lane = 0;
        foreach (int street in PIDx)
        {
            if (StreetMap.IsAlley(street)) continue;
            patternBased_TrapItems_Placement(street, (int)PatternTrapIDx.PTI_Special);
            if (pObj.splPowersObj_PlacedDetails.Exists(power => power.nPathId == street)
                || RandomStreams.Powers(0, 100) >= QEL_Constants.nSplPowers_PlacingProb) continue;
            lane = choosePowerPlace(street, lane);
        }
    }

    /// <summary>Places a power-up on a street if there is room. Returns its lane offset or, if there is no room, the given one.</summary>
    private float choosePowerPlace(int street, float lane)
    {
        objDetInCurPath(street);
        float end = pathLength[street] - 3, from = 4, reached = 4;
        for (int steps = 0; steps < PowerSteps && reached < end;)
        {
            NextObject ahead = pObj.GetNextObject(from, end - 0.5f, 0);
            float spot = from + 2.5f;
            if (!ahead.HasRoomBefore(spot))
            {
                from = reached = ahead.Distance + ahead.Width / 2;
                steps++;
                continue;
            }
            from = spot + 0.2f;
            reached = spot;
            if (spot >= end || isSelectedObjColllidedWithAlreadyPlacedPattern(street, spot, 0.4f, 2.5f))
            {
                steps++;
                continue;
            }
            int row = specialPowerObjIndexSeletion(street);
            if (row >= 0) return placePower(row, street, spot, lane, ahead, from);
        }
        return lane;
    }

    /// <summary>Places a power-up and returns its lane offset.</summary>
    /// <param name="row">The row of the power-up in the object table.</param>
    /// <param name="behindOf">The distance before which the previous object is looked for.</param>
    private float placePower(int row, int street, float spot, float lane, in NextObject ahead, float behindOf)
    {
        ObjectTableRow kind = ObjectTable.Current.Rows[row];
        lane = LaneBesideThrowable(lane, (SplPowerId)kind.Id, ahead.Kind, ahead.Offset);
        if (findNxtObjIdBasedDistinRevPath(behindOf) is >= 0 and int last && pObj.obj[last] is { } behind)
            lane = LaneBesideThrowable(lane, (SplPowerId)kind.Id, behind.Kind, behind.fOffset);
        lane = offset_Adjustment_fr_Splpowers(lane, street, spot);
        (Vector3, Vector3) pose = ObjectPose(street, spot, lane);
        pObj.splPowersObj_PlacedDetails.Add(kind.CreateRecord(street, spot, lane, pose, kind.Gap + 0.5f, (float)RunProgress.Now));
        return lane;
    }

    /// <summary>Returns the lane offset of a power-up near a ball or bottle: bombs and traps are in the same lane, all others beside it.</summary>
    private static float LaneBesideThrowable(float lane, SplPowerId power, Collision_Based_Anim_Type other, float offset)
    {
        if (!SpawnWeights.IsThrowable(other)) return lane;
        if (power is SplPowerId.Bomb or SplPowerId.Trap) return offset;
        return offset == 0 ? -LaneChooser.SideLaneOffset : -offset;
    }

    // ---- Power-ups in a chase

    /// <summary>Places a magnet, a shield or more valuable coins on the street that the hero has just entered.</summary>
    public void splPowersInfoSelection_Chase(int givenPathId)
    {
        objDetInCurPath(givenPathId);
        int row = specialPowerObjIndexSeletion_Chase();
        if (row < 0 || StreetMap.IsAlley(givenPathId)) return;

        ObjectTableRow kind = ObjectTable.Current.Rows[row];
        float end = pathLength[givenPathId] - 3, from = 4, reached = 4, gap = kind.Gap + 0.5f;
        for (int steps = 0; steps < ChasePowerSteps && reached < end; steps++)
        {
            NextObject ahead = pObj.GetNextObject(from, end - 0.5f, 0);
            float spot = from + gap;
            if (!ahead.HasRoomBefore(spot))
            {
                from = reached = ahead.Distance + ahead.Width / 2;
                continue;
            }
            from = spot + kind.Width / 2;
            reached = spot;
            if (spot >= end || isSelectedObjColllidedWithAlreadyPlacedPattern(givenPathId, spot, kind.Width, gap)) continue;

            placePower(row, givenPathId, spot, 0, ahead, from);
            QEL_ObjPlacing.splPowersPlacing(ref pObj.splPowersObj_PlacedDetails);
            storeChasePower((SplPowerId)kind.Id);
            return;
        }
    }

    private enum RewardKind { Magnet, Coins, Shield }

    private static void storeChasePower(SplPowerId power)
    {
        RewardKind kind = power switch
        {
            SplPowerId.Magnet => RewardKind.Magnet,
            SplPowerId.Shield => RewardKind.Shield,
            _ => RewardKind.Coins,
        };
        float[,] table = QEL_Constants.splPowers_Chase_placedObj;
        table[(int)kind, 0] = 1;
        table[(int)kind, 1] = QEL_Hero.Now;
        if (kind == RewardKind.Coins) QEL_Constants.Interval_Coin = 120;
        QEL_Constants.splPowers_Chase_LastPlacedTime = QEL_Hero.Now;
    }

    /// <summary>Returns the row in the object table of the next power-up for a chase, or −1 if none is due.</summary>
    public int specialPowerObjIndexSeletion_Chase()
    {
        if (QEL_Hero.Racing) return -1;

        // Each of the three kinds comes once before one of them comes again.
        float[,] table = QEL_Constants.splPowers_Chase_placedObj;
        RewardKind[] all = Enum.GetValues<RewardKind>();
        if (Array.TrueForAll(all, kind => table[(int)kind, 0] != 0))
            foreach (RewardKind kind in all) table[(int)kind, 0] = 0;
        RewardKind[] due = Array.FindAll(all, kind => table[(int)kind, 0] == 0
            && QEL_Hero.Now - table[(int)kind, 1] > Interval(kind));
        if (due.Length == 0) return -1;
        return ObjectTable.Current.RowOf(due[RandomStreams.Powers(0, due.Length)] switch
        {
            RewardKind.Magnet => SplPowerId.Magnet,
            RewardKind.Shield => SplPowerId.Shield,
            _ => RandomStreams.Powers(0, 100) > 65 ? SplPowerId.TripleCoins : SplPowerId.DoubleCoins,
        });

        static float Interval(RewardKind kind) => kind switch
        {
            RewardKind.Magnet => QEL_Constants.Interval_Magnet,
            RewardKind.Shield => QEL_Constants.Interval_Shield,
            _ => QEL_Constants.Interval_Coin,
        };
    }
}
