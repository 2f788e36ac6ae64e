using System.Numerics;
using Engine;

namespace Game;

// Levels that are being built: each of these moves to the file of its subject.

/// <summary>Makes levels from their number.</summary>
[Awaited]
public sealed class QEL_LevelGenerator
{
    public QEL_Missions StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) => new();
    public QEL_Missions LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel) => new();
    public QEL_Missions StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) => new();
    public QEL_Missions LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) => new();
    public QEL_Missions LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel) => new();
}

public sealed partial class QEL_Hero
{
    // ---- Tables: mission and variant of each level

    public int[,] nPreDefinedMissionLevelInfo = new int[35, 2], nPreDefinedMultiplayerLevelInfo = new int[35, 2];
    public int[,] nPreDefinedLevelInfo_DailyChallenge = new int[5, 2];

    [Awaited] public void loadPredefinedMissionLevelInfo() { }
    [Awaited] public void Load_ZoneDatas() { }
    [Awaited] public int getMissionModeInfo(int index) => 0;
    [Awaited] public QEL_ZoneData selectStartPathInfo(int index_zone) => new(StreetMap.HomeStreet, false);

    // ---- Stored levels

    [Awaited] public void Save_LevelData(int _levelID, int _Type, QEL_Missions pMission, bool canCall) { }
    [Awaited] public QEL_Missions? retrive_Saved_LevelData(int _levelID, int _Type) => null;
    [Awaited] public void Save_MissionObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) { }
    [Awaited] public List<QEL_ObjInfo>? retrive_Saved_MissionObjPlacedInfos(int _levelID, int _Type) => null;
    [Awaited] public void Save_DailyChallenge_LevelData(int _levelID, int _Type, QEL_Missions pMission) { }
    [Awaited] public QEL_Missions? retrive_Saved_DailyChallenge_LevelData(int _levelID, int _Type) => null;
    [Awaited] public void Save_DailyChallenge_ObjPlacedInfo(int _levelID, int _Type, List<QEL_ObjInfo> pObjInfo) { }
    [Awaited] public List<QEL_ObjInfo>? retrive_Saved_DailyChallenge_ObjPlacedInfos(int _levelID, int _Type) => null;

    // ---- Objects of a run

    [Awaited] public void BringBackItem_instantiation(int id, Vector3 position) { }
    [Awaited] public void tutorial_DataSel() { }
    [Awaited] public void destroyUnwantedSceneObjects() { }
    [Awaited] public void DestroyAllObjectsUsingTAG(string tagName) { }
    [Awaited] public void ReStartGame() { }

    // ---- Speed

    [Awaited] public float Mission_Spd_Adjustments(int curMissionID) => QEL_Constants.fDiffSpd_CurVal_Mission;
    [Awaited] public float Mission_Spd_Adjustments_DecOnRetry(int retryCount, float curFactor) => curFactor;

    // ---- Daily challenges and the free spin

    [Awaited] public bool bCan_DC_Play() => false;
    [Awaited] public bool bCanPlayDailyChallenges() => false;
    [Awaited] public void save_DailyChallenge_Details() { }
    [Awaited] public string getRemainingTimeFor_DailyChallenge() => "24:00:00";
    [Awaited] public void Copy_v111_DailyChallengeDatas() { }
    [Awaited] public void add_LuckyWheel_SpinCount(int count) { }
    [Awaited] public void decrease_LuckyWheel_SpinCount(int count) { }
    [Awaited] public void bCanAdd_Spin() { }
    [Awaited] public string getRemainingTimeFr_Spin_Adding() => "24:00:00";
}

public sealed partial class QEL_GameView
{
    [Awaited] public static void AssignChaseDiffFactorFromRemote() { }
    [Awaited] public static void AssignMissionDiffFactorFromRemote() { }
}
