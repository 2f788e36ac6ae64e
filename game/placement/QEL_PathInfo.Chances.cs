namespace Game;

// Calculates how likely each kind of object is. The longer a run lasts, the more objects there are on the streets.
public sealed partial class QEL_PathInfo
{
    private const double RampSeconds = 20;
    private const int MaxObstaclePercent = 100;

    /// <summary>Calculates the weights of all kinds of objects anew. This is needed whenever the settings of the run have changed.</summary>
    public void CumulativeProbCalc()
    {
        ObjectTable table = ObjectTable.Current;
        SpawnSettings run = spawnSettings();
        QEL_Constants.nSumOfProb_DynamicObj = QEL_Constants.nSumOfProb_SplPowersObj = 0;

        QEL_Constants.nNoOfDynamicObj = table.FirstHealthItemRow + 1 - table.FixedCount;
        foreach (ObjectTableRow row in table.Rows[table.FixedCount..(table.FirstHealthItemRow + 1)])
        {
            (int weight, int factor, int final) = SpawnWeights.ObstacleWeight(row, run);
            QEL_Constants.nSumOfProb_DynamicObj +=
                SpawnWeights.FillRow(
                    pObj.DynamicObjIndexBasedProbability, row.Index - table.FixedCount, row, weight, factor, final);
        }

        foreach (ObjectTableRow row in table.Rows[table.FirstPowerRow..])
            QEL_Constants.nSumOfProb_SplPowersObj += SpawnWeights.FillRow(
                pObj.specialPowersIndexBasedProbability, row.Index - table.FirstPowerRow, row,
                row.Weight, row.WeightFactor, SpawnWeights.PowerWeight(row, run));
    }

    private static SpawnSettings spawnSettings()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        QEL_Missions mission = hero.pMissionData;
        return new()
        {
            IsRace = QEL_Hero.Racing,
            IsMission = hero.OnMission,
            Challenge = hero.IsOnMission(MissionTypes.MT_Challenges) ? (ChallengesTypes)mission.nChallengesInnerItemType : null,
            AdditionalWeight = mission.nChallengeItem_BaseProb,
            AdditionalFactor = mission.nChallengeItem_DiffProb,
            ThrowableFactor = QEL_Constants.nKick_Throw_AdjFactor,
            BallFactor = QEL_Constants.Multiplier_Ball,
            BottleFactor = QEL_Constants.Multiplier_Bottle,
            MissionSpeedFactor = QEL_Constants.fDiffSpd_CurVal_Mission,
            HelpfulPowerFactor = QEL_Constants.nSplPow_Pos_AdjFactor,
            HarmfulPowerFactor = QEL_Constants.nSplPow_Neg_AdjFactor,
            SmallHealthLevel = QEL_Constants.nUpgrade_CurState[2],
            HealthKitLevel = QEL_Constants.nUpgrade_CurState[3],
        };
    }

    /// <summary>Increases the chance of obstacles every twenty seconds, up to a maximum.</summary>
    public void objDiffcultySelection()
    {
        double now = RunProgress.Now;
        if (now - QEL_Hero.fTimeFrObjDiffculty <= RampSeconds || QEL_Constants.nDynamicObj_PlacingProb > MaxObstaclePercent) return;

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
        int random = RandomStreams.Placement(0, 999999);
        return (random % 89 + random % 9349 + random % 98179) % maxRange;
    }

    private ObstacleChoice Obstacles => new(
        pObj.DynamicObjIndexBasedProbability, QEL_Constants.nNoOfDynamicObj, QEL_Constants.nSumOfProb_DynamicObj,
        ObjectTable.Current, QEL_GameView.pHero.Kind, RandomStreams.Objects);
}
