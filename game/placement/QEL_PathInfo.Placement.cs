using System.Numerics;
using Engine;

namespace Game;

// Fills the streets ahead of the hero. The steps are spread over several frames (Object_Placement_Techniques).
public sealed partial class QEL_PathInfo
{
    // ---- How many balls, bottles and health items have been placed since the run began, and how far the hero had run at the last one of each kind

    public static int totalPlacedBottleCount, totalPlacedBallCount;
    public static int totalPlacedHealthCount, totalPlacedSmallHealthCount, totalPlacedNormalHealthCount;
    public static double lastPlacedBottleDist = 1, lastPlacedBallDist = 1, lastPlacedHealthDist = 1;

    /// <summary>The distance from the last health item to the next one.</summary>
    public static double DistFromPrevHealth = QEL_Constants.NormalHealthDistance;

    /// <summary>The kind of the last health item, as a number of <see cref="SplPowerId"/>.</summary>
    public static int prevPlacedHealthID = (int)SplPowerId.HealthKit;

    public QEL_Objects pObj = null!;

    /// <summary>When each street last got items to collect; 0 for never.</summary>
    public float[] collItemPlacdTimeInPath = [];

    /// <summary>The indices of streets on which an object was due but found no room.</summary>
    public List<int> didntPlacedBottleList = [], didntPlacedBallList = [], didntPlacedHealthList = [];

    /// <summary>The current step, as a number of <see cref="Object_Placement_Techniques"/>.</summary>
    private int placementStep;

    /// <summary>The total length of the streets that the hero has finished in this run, and the length of his current street.</summary>
    private float finishedStreetsLength, currentStreetLength;

    private void InitializePlacement()
    {
        pObj = new();
        pQEL_PatternDataLoading = new();
        collItemPlacdTimeInPath = new float[StreetCount];
    }

    /// <summary>Resets the counters and times of placed objects for a new run.</summary>
    internal void ResetPlacementState()
    {
        totalPlacedBottleCount = totalPlacedBallCount = 0;
        totalPlacedHealthCount = totalPlacedSmallHealthCount = totalPlacedNormalHealthCount = 0;
        lastPlacedBottleDist = lastPlacedBallDist = lastPlacedHealthDist = 1;
        DistFromPrevHealth = QEL_Constants.NormalHealthDistance;
        prevPlacedHealthID = (int)SplPowerId.HealthKit;
        didntPlacedBottleList.Clear();
        didntPlacedBallList.Clear();
        didntPlacedHealthList.Clear();
        collItemPlacdTimeInPath = new float[StreetCount];
        finishedStreetsLength = currentStreetLength = placementStep = 0;
        ClearPlacedPatterns();
        pObj.ResetCollisionChecks();
        QEL_GameView.DiscardStreetRandoms();
    }

    /// <summary>Adds the duration of a pause to all stored times, so that the placement of objects ignores the pause.</summary>
    internal void ShiftPlacementTimers(float pauseSeconds)
    {
        if (QEL_Hero.IsInRace) return;
        QEL_Hero.fTimeFrObjDiffculty += pauseSeconds;
        QEL_Constants.fWF_OriginalCharPlacedTime += pauseSeconds;
        QEL_Constants.splPowers_Chase_LastPlacedTime += pauseSeconds;
        for (int streetIndex = 0; streetIndex < collItemPlacdTimeInPath.Length; streetIndex++)
            if (collItemPlacdTimeInPath[streetIndex] != 0) collItemPlacdTimeInPath[streetIndex] += pauseSeconds;
    }

    /// <summary>Postpones the next health item if there is still one near the hero.</summary>
    private void PostponeNextHealthItem()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        QEL_Objects placedObjects = hero.PlayerObj.pObj;
        if (placedObjects.objFrDraw.Exists(PostponesNextItem) || placedObjects.splPowersObj_PlacedDetails.Exists(PostponesNextItem))
            lastPlacedHealthDist = hero.PlayerObj.fTotDistTraveled;

        bool PostponesNextItem(QEL_ObjInfo streetObject) => (SplPowerId)streetObject.objID == SplPowerId.HealthKit
            || (SplPowerId)streetObject.objID == SplPowerId.SmallHealth && streetObject.nPathId == currentPathIndex && QEL_GameView.nHealth_hero >= 0.23f;
    }

    // ---- The steps of the placement

    public void objplaceInfo(int step)
    {
        placementStep = step;
        QEL_Hero hero = QEL_GameView.pHero;
        switch ((Object_Placement_Techniques)step)
        {
            case Object_Placement_Techniques.OPT_ObjDiffculty_AdjPathInfoSelection:
                StartPlacementOnStreet();
                break;
            case Object_Placement_Techniques.OPT_StaticObj_RemovingOldObjInfo:
                RemoveTimeExceeded_StaticObj();
                break;
            case Object_Placement_Techniques.OPT_StaticObj_InfoSel:
                StaticObjPlacingInfoselection(nAdjPIDs);
                break;
            case Object_Placement_Techniques.OPT_StaticObj_Draw:
                Enable_PlacedStaticObjects();
                break;
            case Object_Placement_Techniques.OPT_DynamicObj_RemovingOldObjInfo:
                RemoveTimeExceeded_DynamiObj(ref pObj.objFrDraw);
                pObj.patternBasedTrapItemsDetails.Clear();
                break;
            case Object_Placement_Techniques.OPT_DynamicObj_InfoSel:
                DynamicObjInfoSelection(nAdjPIDs);
                patternBasedDynamicObjPlacement();
                break;
            case Object_Placement_Techniques.OPT_DynamicObj_DestructionOfOldObj_Draw:
                ShowObstacles();
                UpdateNearbyObjects(pObj.nPathID);
                break;
            case Object_Placement_Techniques.OPT_EnergyObj_RemovingOldObjInfo:
                if (IsItemMission || hero.IsMissionOfType(MissionTypes.MT_WordFinding)) removingTimeExceeded_missionItemDatas();
                RemoveTimeExceeded_DynamiObj(ref pObj.pCoinDatas);
                break;
            case Object_Placement_Techniques.OPT_EnergyObj_InfoSel:
                PlaceCoinsAndMissionItems(nAdjPIDs);
                break;
            case Object_Placement_Techniques.OPT_EnergyObj_DestructionOfOldObj_Draw:
                ShowCoinsAndItems();
                break;
            case Object_Placement_Techniques.OPT_SpecialPowerSel:
                removingTimeExceeded_SplPowersDatas();
                splPowersInfoSelection(nAdjPIDs);
                QEL_ObjPlacing.splPowersPlacing(ref pObj.splPowersObj_PlacedDetails);
                break;
            case Object_Placement_Techniques.OPT_SurpriseAIplayerSelection:
                hero.SurpriseAIPlayerDataSelection();
                break;
        }
    }

    private static bool IsItemMission =>
        QEL_GameView.pHero.IsMissionOfType(MissionTypes.MT_Collection) || QEL_GameView.pHero.IsMissionOfType(MissionTypes.MT_MultipleCollection);

    internal static bool IsCoinMission => QEL_GameView.pHero is { IsCoinMission: true };

    private void StartPlacementOnStreet()
    {
        bool isFirstStreet = currentStreetLength == 0;
        finishedStreetsLength += currentStreetLength;
        currentStreetLength = pathLength[currentPathIndex];
        // In a race, times are calculated from the distance that the hero has run, so they start at 0.
        if (QEL_Hero.IsInRace && isFirstStreet) QEL_Hero.fTimeFrObjDiffculty = QEL_Constants.fWF_OriginalCharPlacedTime = 0;

        Random_ObjSeedSync();
        objDiffcultySelection();
        pObj.nPathID = currentPathIndex;
        nAdjPIDs = findAdjPathFrObjPlacing(currentPathIndex, bTraverseReverse);
    }

    /// <summary>Synchronises the random number generators of all racers.</summary>
    public void Random_ObjSeedSync() => QEL_GameView.AlignRandomStreams(QEL_GameView.pHero.IsMissionOfType(MissionTypes.MT_WordFinding));

    /// <summary>Returns the streets that follow at the end of a street: straight on, left and right.</summary>
    public List<int> findAdjPathFrObjPlacing(int pathId, bool reverse)
    {
        var nextStreets = new List<int>(Side.Count);
        for (int side = 0; side < Side.Count; side++)
            if (getAdjPathID(pathId, reverse, side) is >= 0 and int streetIndex) nextStreets.Add(streetIndex);
        return nextStreets;
    }

    private void ShowObstacles()
    {
        QEL_ObjPlacing.objDestruction();
        // Show the objects on the hero's street first, because there are fewer scene objects than placed objects.
        List<QEL_ObjInfo> nearestFirst =
            [.. pObj.objFrDraw.OrderBy(streetObject => streetObject.nPathId == currentPathIndex ? 0 : GetDistanceAlongHeroWay(streetObject))];
        QEL_ObjPlacing.objPlaceAtRuntime(ref nearestFirst);
    }

    /// <summary>Removes all objects from the streets, or only those from the hero's alley.</summary>
    public void DestroyAllTypesofObjects(bool destroyPassingObj, bool singleLaneObjOnly)
    {
        if (destroyPassingObj || singleLaneObjOnly) QEL_ObjPlacing.HideSingleLaneObstacles();
        if (singleLaneObjOnly) return;

        pObj.objFrDraw.Clear();
        pObj.nTotObjinCurPath = 0;
        QEL_ObjPlacing.objDestruction();
        pObj.staticObj_PlacedDetails.Clear();
        Enable_PlacedStaticObjects();
        pObj.movingObj.Clear();
        QEL_MovingObjPlacing.MovObjDestruction();
        pObj.pCoinDatas.Clear();
        QEL_ObjPlacing.Coin_Destruction();
        pObj.missionObj_PlacedDetails.Clear();
        QEL_ObjPlacing.collectionItemsDestruction();
        pObj.splPowersObj_PlacedDetails.Clear();
        QEL_ObjPlacing.splPowersobjDestruction();
        pObj.patternBasedTrapItemsDetails.Clear();
        QEL_ObjPlacing.glowObjDestruction();

        if (QEL_GameView.pHero is not { } hero) return;
        hero.destroyUnwantedSceneObjects();
        if (hero._Go_Magnet is { } magnet) magnet.IsActive = false;
    }

    // ---- The progress of the run

    internal RunProgress RunProgress
    {
        get
        {
            if (QEL_Hero.IsInRace)
            {
                float distanceOnStreet = currentStreetLength * 0.2f / QEL_Constants.PartialObjPlacement_MaxStep * placementStep;
                float distanceFromStart = bTraverseReverse ? pathLength[currentPathIndex] - distanceOnStreet : distanceOnStreet;
                Vector3 position = findPos(currentPathIndex, distanceFromStart, 0);
                return RunProgress.CreateForRacer(currentPathIndex, bTraverseReverse, position, finishedStreetsLength + distanceOnStreet);
            }
            return new()
            {
                StreetIndex = currentPathIndex, IsReversed = bTraverseReverse,
                HeroPosition = QEL_GameView.pHero.player.Position, HeroCenterLinePosition = _curPos, DistanceRun = fTotDistTraveled,
                GameTime = Clock.SceneTime, RealTime = Clock.RealTime, FrameSeconds = Clock.DeltaTime,
                HeroEnergy = QEL_GameView.nHealth_hero, RobberEnergy = QEL_AIPlayer.AI_PlayerObj?.nEnergyMeter ?? 0,
            };
        }
    }

    private PlacementContext PlacementContext => new()
    {
        Map = streetMap, ObjectTable = ObjectTable.Current, PlacedObjects = pObj, Run = QEL_GameView.pHero.CurrentRunKind, Progress = RunProgress,
        ObjectRandom = RandomStreams.StreetObjects, MainRandom = RandomStreams.ObjectPlacement,
        ObstacleChancePercent = QEL_Constants.nDynamicObj_PlacingProb, DenseStreetPercent = QEL_Constants.nValfrStaticObjEnablingInPath,
        CoinChancePercent = QEL_Constants.nCoin_PlacingProb, ItemChancePercent = QEL_Constants.nCollItemPlacingProb,
        MaxRandomGap = QEL_Constants.fRandValFrObjPlacing, MinItemGap = QEL_Constants.fMinDistBtwCollectionItems,
    };

    /// <summary>Returns the position and angles of an object on a street.</summary>
    internal (Vector3 Position, Vector3 Angles) GetObjectPose(int streetIndex, float distance, float laneOffset) =>
        streetMap.GetObjectPose(streetIndex, distance, laneOffset);

    /// <summary>Creates an object of the given kind on a street.</summary>
    /// <param name="extraGap">An addition to the minimum distance to the next object.</param>
    private QEL_ObjInfo CreateStreetObject(ObjectTableRow tableRow, int streetIndex, float distance, float laneOffset, float extraGap = 0) =>
        tableRow.CreateStreetObject(streetIndex, distance, laneOffset, GetObjectPose(streetIndex, distance, laneOffset),
            tableRow.MinGap + extraGap, (float)RunProgress.GameTime);
}
