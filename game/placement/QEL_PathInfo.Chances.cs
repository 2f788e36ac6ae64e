namespace Game;

// Calculates the spawn weights of street objects. The longer a run lasts, the more obstacles appear.
public sealed partial class QEL_PathInfo
{
    private const double ObstacleIncreaseIntervalSeconds = 20;
    private const int MaxObstaclePercent = 100;

    /// <summary>Recalculates the spawn weights of all kinds of objects. This is necessary after the settings of the run have changed.</summary>
    public void CumulativeProbCalc()
    {
        ObjectTable objectTable = ObjectTable.Current;
        SpawnSettings settings = CreateSpawnSettings();
        QEL_Constants.nNoOfDynamicObj = objectTable.FirstHealthItemRow + 1 - objectTable.FixedObjectCount;
        foreach (ObjectTableRow row in objectTable.Rows[objectTable.FixedObjectCount..(objectTable.FirstHealthItemRow + 1)])
        {
            (int weight, int factor, int finalWeight) = SpawnWeights.CalculateObstacleWeight(row, settings);
            SpawnWeights.FillRow(pObj.DynamicObjIndexBasedProbability, row.Index - objectTable.FixedObjectCount, row, weight, factor, finalWeight);
        }

        QEL_Constants.nSumOfProb_SplPowersObj = 0;
        foreach (ObjectTableRow row in objectTable.Rows[objectTable.FirstPowerUpRow..])
        {
            int finalWeight = SpawnWeights.CalculatePowerUpWeight(row, settings);
            SpawnWeights.FillRow(
                pObj.specialPowersIndexBasedProbability, row.Index - objectTable.FirstPowerUpRow, row, row.Weight, row.WeightFactor, finalWeight);
            QEL_Constants.nSumOfProb_SplPowersObj += finalWeight;
        }
    }

    private static SpawnSettings CreateSpawnSettings()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        QEL_Missions mission = hero.pMissionData;
        return new()
        {
            IsRace = QEL_Hero.IsInRace,
            IsMission = hero.IsInMission,
            Challenge = hero.CurrentChallenge,
            ChallengeExtraWeight = mission.nChallengeItem_BaseProb,
            ChallengeExtraFactor = mission.nChallengeItem_DiffProb,
            ThrowableWeightFactor = QEL_Constants.nKick_Throw_AdjFactor,
            BallWeightFactor = QEL_Constants.Multiplier_Ball,
            BottleWeightFactor = QEL_Constants.Multiplier_Bottle,
            MissionSpeedFactor = QEL_Constants.fDiffSpd_CurVal_Mission,
            HelpfulPowerUpFactor = QEL_Constants.nSplPow_Pos_AdjFactor,
            HarmfulPowerUpFactor = QEL_Constants.nSplPow_Neg_AdjFactor,
            SmallHealthUpgradeLevel = QEL_Constants.nUpgrade_CurState[2],
            HealthKitUpgradeLevel = QEL_Constants.nUpgrade_CurState[3],
        };
    }

    /// <summary>Increases the chance of obstacles every twenty seconds, up to a maximum.</summary>
    public void objDiffcultySelection()
    {
        double currentTime = RunProgress.GameTime;
        if (currentTime - QEL_Hero.fTimeFrObjDiffculty <= ObstacleIncreaseIntervalSeconds || QEL_Constants.nDynamicObj_PlacingProb > MaxObstaclePercent) return;

        QEL_Constants.nDynamicObj_PlacingProb += 3;
        QEL_Constants.nValArrForEachStaticObjEnableProbability[2] += 2;
        CumulativeProbCalc();
        QEL_Constants.fRandValFrObjPlacing =
            QEL_Constants.fInitRandValfrObjPlacing / QEL_Constants.nDynamicObj_PlacingProb + QEL_Constants.nConsValFrRandValSelection;
        QEL_Hero.fTimeFrObjDiffculty = currentTime;
    }

    /// <summary>Returns a random number from 0 to maxRange − 1, or −1 if maxRange isn't positive. Small numbers are more likely.</summary>
    public int getRandomNumber(int maxRange)
    {
        if (maxRange <= 0) return -1;
        int random = RandomStreams.ObjectPlacement(0, 999999);
        return (random % 89 + random % 9349 + random % 98179) % maxRange;
    }

    private ObstacleChoice ObstacleChoice => new(
        pObj.DynamicObjIndexBasedProbability, QEL_Constants.nNoOfDynamicObj, ObjectTable.Current, QEL_GameView.pHero.CurrentRunKind, RandomStreams.StreetObjects);
}
