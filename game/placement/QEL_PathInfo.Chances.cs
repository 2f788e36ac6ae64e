namespace Game;

// How likely each kind of object is. The longer a run lasts, the more objects there are on the streets.
public sealed partial class QEL_PathInfo
{
    private const double RampSeconds = 20;
    private const int FullestPercent = 100;

    /// <summary>Rebuilds the tables of weights after their settings have changed.</summary>
    public void CumulativeProbCalc()
    {
        ThingTable table = ThingTable.Town;
        Wishes run = wishes();
        QEL_Constants.nSumOfProb_DynamicObj = QEL_Constants.nSumOfProb_SplPowersObj = 0;

        QEL_Constants.nNoOfDynamicObj = table.Energy + 1 - table.Fixed;
        foreach (ThingRow row in table.Rows[table.Fixed..(table.Energy + 1)])
        {
            (int weight, int factor, int final) = Chances.OfObstacle(row, run);
            QEL_Constants.nSumOfProb_DynamicObj +=
                Chances.Fill(pObj.DynamicObjIndexBasedProbability, row.At - table.Fixed, row, weight, factor, final);
        }

        foreach (ThingRow row in table.Rows[table.Powers..])
            QEL_Constants.nSumOfProb_SplPowersObj += Chances.Fill(
                pObj.specialPowersIndexBasedProbability, row.At - table.Powers, row, row.Weight, row.Factor, Chances.OfPower(row, run));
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

    /// <summary>Increases the chance of obstacles every twenty seconds, up to a maximum.</summary>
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

    /// <summary>Returns a random number below the given one, or −1 if there is none. Small numbers are more likely.</summary>
    public int getRandomNumber(int maxRange)
    {
        if (maxRange <= 0) return -1;
        int drawn = Draws.Places(0, 999999);
        return (drawn % 89 + drawn % 9349 + drawn % 98179) % maxRange;
    }

    private ObstacleChoice Obstacles => new(
        pObj.DynamicObjIndexBasedProbability, QEL_Constants.nNoOfDynamicObj, QEL_Constants.nSumOfProb_DynamicObj,
        ThingTable.Town, QEL_GameView.pHero.Kind, Draws.Things);
}
