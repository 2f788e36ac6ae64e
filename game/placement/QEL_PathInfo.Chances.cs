namespace Game;

// How likely each kind of thing is. The longer a run lasts, the fuller its streets.
public sealed partial class QEL_PathInfo
{
    private const double RampSeconds = 20;
    private const int FullestPercent = 100, BallOffPercent = 3;

    /// <summary>Builds the tables of chances anew, after their settings have changed.</summary>
    public void CumulativeProbCalc()
    {
        ThingTable table = ThingTable.Town;
        Wishes run = wishes();
        QEL_Constants.nSumOfProb_StaticObj = QEL_Constants.nSumOfProb_DynamicObj = 0;
        QEL_Constants.nSumOfProb_CoinObj = QEL_Constants.nSumOfProb_SplPowersObj = 0;

        QEL_Constants.nNoOfStaticObj = table.Fixed;
        foreach (ThingRow row in table.Rows[..table.Fixed])
            QEL_Constants.nSumOfProb_StaticObj += plain(pObj.StaticObjIndexBasedProbability, row.At, row);

        QEL_Constants.nNoOfDynamicObj = table.Energy + 1 - table.Fixed;
        foreach (ThingRow row in table.Rows[table.Fixed..(table.Energy + 1)])
        {
            (int weight, int factor, int final) = Chances.OfObstacle(row, run);
            QEL_Constants.nSumOfProb_DynamicObj +=
                Chances.Fill(pObj.DynamicObjIndexBasedProbability, row.At - table.Fixed, row, weight, factor, final);
        }

        foreach (ThingRow row in table.Rows[(table.Energy + 1)..table.Vehicles])
            QEL_Constants.nSumOfProb_CoinObj += plain(pObj.CoinObjIndexBasedProbability, row.At - table.Energy - 1, row);

        foreach (ThingRow row in table.Rows[table.Powers..])
            QEL_Constants.nSumOfProb_SplPowersObj += Chances.Fill(
                pObj.specialPowersIndexBasedProbability, row.At - table.Powers, row, row.Weight, row.Factor, Chances.OfPower(row, run));

        static int plain(int[,] chances, int entry, ThingRow row) =>
            Chances.Fill(chances, entry, row, row.Weight, row.Factor, row.Weight * row.Factor);
    }

    private static Wishes wishes()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        QEL_Missions mission = hero.pMissionData;
        return new()
        {
            Race = QEL_Hero.Racing,
            Mission = hero.OnMission,
            Challenge = hero.Doing(MissionTypes.MT_Challenges) ? (ChallengesTypes)mission.nChallengesInnerItemType : null,
            MoreWeight = mission.nChallengeItem_BaseProb,
            MoreFactor = mission.nChallengeItem_DiffProb,
            KickAndThrow = QEL_Constants.nKick_Throw_AdjFactor,
            Balls = QEL_Constants.Multiplier_Ball,
            Bottles = QEL_Constants.Multiplier_Bottle,
            MissionPace = QEL_Constants.fDiffSpd_CurVal_Mission,
            Helpful = QEL_Constants.nSplPow_Pos_AdjFactor,
            Harmful = QEL_Constants.nSplPow_Neg_AdjFactor,
            SmallHealthLevel = QEL_Constants.nUpgrade_CurState[2],
            HealthKitLevel = QEL_Constants.nUpgrade_CurState[3],
        };
    }

    /// <summary>Every twenty seconds more obstacles, until no more fit.</summary>
    public void objDiffcultySelection()
    {
        double now = Standpoint.Now;
        if (now - QEL_Hero.fTimeFrObjDiffculty <= RampSeconds || QEL_Constants.nDynamicObj_PlacingProb > FullestPercent) return;

        QEL_Constants.nDynamicObj_PlacingProb += 3;
        QEL_Constants.nValArrForEachStaticObjEnableProbability[2] += 2;
        CumulativeProbCalc();
        QEL_Constants.fRandValFrObjPlacing =
            QEL_Constants.fInitRandValfrObjPlacing / QEL_Constants.nDynamicObj_PlacingProb + QEL_Constants.nConsValFrRandValSelection;
        QEL_Hero.fTimeFrObjDiffculty = now;
    }

    /// <summary>A number below the given one, small ones more often; −1 when there is none.</summary>
    public int getRandomNumber(int maxRange)
    {
        if (maxRange <= 0) return -1;
        int drawn = Draws.Places(0, 999999);
        return (drawn % 89 + drawn % 9349 + drawn % 98179) % maxRange;
    }

    /// <summary>The row of an obstacle that may lie on the street, or −1.</summary>
    public int DynObjSeletion(int pathId, List<int> neverPlaceList)
    {
        if (pathId >= QEL_Constants.singleLanePathStartID) return -1;

        ThingTable table = ThingTable.Town;
        int[,] chances = pObj.DynamicObjIndexBasedProbability;
        int entries = QEL_Constants.nNoOfDynamicObj, range = QEL_Constants.nSumOfProb_DynamicObj;
        for (int entry = 0; entry < entries; entry++)
            if (neverPlaceList.Contains(chances[entry, 0])) range -= chances[entry, 3];
        for (int draw = 0; draw < Chances.Draws && range > 0; draw++)
        {
            int picked = Chances.Reach(chances, entries, Draws.Things(0, range), neverPlaceList.Contains);
            if (picked < 0) continue;
            ThingRow row = table.Rows[chances[picked, 0]];
            // These streets are narrow or short: a ball there would mostly be lost. The draw is made in any case.
            bool rare = row.Kind == Collision_Based_Anim_Type.Collision_Type_Kick && pathId is 4 or 5 or 25;
            bool lost = rare && Draws.Things(0, 100) >= BallOffPercent;
            if (!lost && row.Suits(pathLocation[pathId]) && allowed(row.Kind)) return row.At;
        }
        return -1;
    }

    // Missions in which nobody is hit have no balls and bottles.
    private static bool allowed(Collision_Based_Anim_Type kind)
    {
        QEL_Hero hero = QEL_GameView.pHero;
        if (!hero.OnMission || !Chances.Throwable(kind)) return true;
        return hero.Mission switch
        {
            MissionTypes.MT_Collection or MissionTypes.MT_WordFinding or MissionTypes.MT_BringBackHere or MissionTypes.MT_MultipleCollection => false,
            MissionTypes.MT_Challenges => (ChallengesTypes)hero.pMissionData.nChallengesInnerItemType switch
            {
                ChallengesTypes.CT_Kick => kind == Collision_Based_Anim_Type.Collision_Type_Kick,
                ChallengesTypes.CT_Throw => kind == Collision_Based_Anim_Type.Collision_Type_Throw,
                ChallengesTypes.CT_Jump or ChallengesTypes.CT_Slide => false,
                _ => true,
            },
            _ => true,
        };
    }
}
