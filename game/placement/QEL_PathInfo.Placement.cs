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
    public static int prevPlacedHealthID = (int)Power.HealthKit;

    public QEL_Objects pObj = null!;
    public float[] collItemPlacdTimeInPath = [];
    internal List<SceneObject> staticObjects = [];

    /// <summary>Every run counts anew.</summary>
    internal static void Fresh()
    {
        totalPlacedBottleCount = totalPlacedBallCount = 0;
        totalPlacedHealthCount = totalPlacedSmallHealthCount = totalPlacedNormalHealthCount = 0;
        lastPlacedBottleDist = lastPlacedBallDist = lastPlacedHealthDist = 1;
        DistFromPrevHealth = QEL_Constants.NormalHealthDistance;
        prevPlacedHealthID = (int)Power.HealthKit;
    }

    private void startPlacement()
    {
        pObj = new();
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

        bool Heals(QEL_ObjInfo thing) => (Power)thing.objID == Power.HealthKit
            || (Power)thing.objID == Power.SmallHealth && thing.nPathId == currentPathIndex && QEL_GameView.nHealth_hero >= 0.23f;
    }

    [Awaited] public void objDetInCurPath(int pid) { }
    [Awaited] public List<QEL_ObjInfo> objDetInGivenPath(int path) => [];
    [Awaited] public void objplaceInfo(int step) { }
    [Awaited] public void CumulativeProbCalc() { }
    [Awaited] public void splPowersInfoSelection_Chase(int givenPathId) { }
    [Awaited] public void tutorial_ObjPlacing_AdjPath(int missionID, int curPid, bool travRev) { }
    [Awaited] public void DestroyAllTypesofObjects(bool destroyPassingObj, bool singleLaneObjOnly) { }

    /// <summary>Building sites rest hidden until a run wants them. The lids of the pits stay shut.</summary>
    [Awaited]
    public void SelectStaticObjectsDetailsFromFile()
    {
        foreach (string row in QEL_FileReading.data)
            if (row.Split('~') is ["0", _, "5", var name, ..]) QEL_GameView.show(Scene.Find(name), false);
    }
}
