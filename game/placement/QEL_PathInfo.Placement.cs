using System.Numerics;
using Engine;

namespace Game;

// What the hero's path state lays on the streets.
public sealed partial class QEL_PathInfo
{
    // What has been laid since the run began, and how far he had run at the last one of a kind.
    public static int totalPlacedBottleCount, totalPlacedBallCount;
    public static int totalPlacedHealthCount, totalPlacedSmallHealthCount, totalPlacedNormalHealthCount;
    public static double lastPlacedBottleDist = 1, lastPlacedBallDist = 1, lastPlacedHealthDist = 1;
    public static double DistFromPrevHealth = QEL_Constants.NormalHealthDistance;
    public static int prevPlacedHealthID = (int)SplPowerId.HealthKit;

    public QEL_Objects pObj = null!;
    public QEL_PatternDataLoading pQEL_PatternDataLoading = null!;
    public float[] collItemPlacdTimeInPath = [];

    /// <summary>Every run counts anew.</summary>
    internal static void Fresh()
    {
        totalPlacedBottleCount = totalPlacedBallCount = 0;
        totalPlacedHealthCount = totalPlacedSmallHealthCount = totalPlacedNormalHealthCount = 0;
        lastPlacedBottleDist = lastPlacedBallDist = lastPlacedHealthDist = 1;
        DistFromPrevHealth = QEL_Constants.NormalHealthDistance;
        prevPlacedHealthID = (int)SplPowerId.HealthKit;
    }

    private void startPlacement()
    {
        pObj = new();
        pQEL_PatternDataLoading = new();
        collItemPlacdTimeInPath = new float[PathCount];
    }

    // While a health item is still in view at a corner, the next one waits.
    private void holdBackHealth()
    {
        QEL_Hero hero = QEL_GameView.pHero;
        objDetInCurPath(hero.PlayerObj.currentPathIndex);
        QEL_Objects placed = hero.PlayerObj.pObj;
        if (placed.objFrDraw.Exists(Heals) || placed.splPowersObj_PlacedDetails.Exists(Heals))
            lastPlacedHealthDist = hero.PlayerObj.fTotDistTraveled;

        bool Heals(QEL_ObjInfo thing) => (SplPowerId)thing.objID == SplPowerId.HealthKit
            || (SplPowerId)thing.objID == SplPowerId.SmallHealth && thing.nPathId == currentPathIndex && QEL_GameView.nHealth_hero >= 0.23f;
    }

    // ---- What lies on one street

    [Awaited] public void objDetInCurPath(int pathId) { }
    [Awaited] public List<QEL_ObjInfo> objDetInGivenPath(int pathId) => [];
    [Awaited] public int findNxtObjIdBasedDistinFrwdPath(float dist) => -1;
    [Awaited] public int findNxtObjIdBasedDistinRevPath(float dist) => -1;
    [Awaited] public List<SceneObject> singleLaneObjInGivenPath(int pathId) => [];

    // ---- The schedule

    [Awaited] public void objplaceInfo(int step) { }
    [Awaited] public List<int> findAdjPathFrObjPlacing(int pathId, bool reverse) => [];
    [Awaited] public void DestroyAllTypesofObjects(bool destroyPassingObj, bool singleLaneObjOnly) { }

    // ---- Chances

    [Awaited] public void CumulativeProbCalc() { }
    [Awaited] public int DynObjSeletion(int pathId, List<int> neverPlaceList) => -1;

    // ---- Obstacles and patterns

    public int[,] nPatternPlacementDetails = new int[10, 8];
    public int nPatternPlacedCount;
    public List<int> didntPlacedBottleList = [], didntPlacedBallList = [], didntPlacedHealthList = [];

    [Awaited] public void DynamicObjInfoSelection(List<int> PIDx) { }
    [Awaited] public void placingObjAtStartPah(int pathID) { }
    [Awaited] public void tutorial_ObjPlacing_atStarting(int pathID, int missionID) { }
    [Awaited] public void tutorial_ObjPlacing_AdjPath(int missionID, int curPid, bool travRev) { }
    [Awaited] public bool isSelectedObjColllidedWithAlreadyPlacedPattern(int pathID, float ObjDistFrmStart, float ObjWid, float minDist) => false;

    // ---- Coins, items, powers

    public bool bChgFirstCoinOff, bCreateJumpPatrn;

    [Awaited] public void coinPlacing_In_GivenPath(int PId, bool bcoinMissionMode) { }
    [Awaited] public Vector3 findPos_Based_AbsoluteDist(int strtPID, int strtPointID, bool travRev, float absDist) => default;
    [Awaited] public Vector3 bringBackHere_DataSel(int curPathID) => default;
    [Awaited] public void splPowersInfoSelection_Chase(int givenPathId) { }
    [Awaited] public float offset_Adjustment_fr_Splpowers(float oldOffset, int curPid, float distFrmStrt) => oldOffset;

    /// <summary>Building sites rest hidden until a run wants them. The lids of the pits stay shut.</summary>
    [Awaited]
    public void SelectStaticObjectsDetailsFromFile()
    {
        foreach (string row in QEL_FileReading.data)
            if (row.Split('~') is ["0", _, "5", var name, ..]) QEL_GameView.show(Scene.Find(name), false);
    }
}
