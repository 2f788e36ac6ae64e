using Engine;
using System.Globalization;
using System.Numerics;

namespace Game;

public sealed partial class QEL_PathInfo
{
    // ---- placement/QEL_PathInfo.Coins.cs

    public bool isCoinAlreadyPlaced(List<QEL_ObjInfo> datas, int pid, Vector3 position) => CoinPlacer.HasCoinAt(datas, pid, position);

    // ---- placement/QEL_PathInfo.Obstacles.cs

    public float distance_Adjustment_fr_Splpowers_singleLane(float oldOffset, int curPid, float distFrmStrt) =>
        LaneChooser.GetDistanceBehindItems(curPid, distFrmStrt, pObj.pCoinDatas, pObj.missionObj_PlacedDetails);

    public float fndRandOffset(int Objtyp, float objLen, int pId) =>
        LaneChooser.GetRandomLaneOffset((Collision_Based_Anim_Type)Objtyp, objLen, pathWidth[pId], RandomStreams.StreetObjects);

    /// <summary>Returns the row of the object table with this number.</summary>
    public string getDynamicObjDatasBasedonObjIndex(int id) =>
        ObjectTable.Current.FindById(id) is { } row ? QEL_FileReading.data[row.Index] : "";

    // ---- placement/QEL_PathInfo.Patterns.cs

    /// <summary>Whether the pattern fits the street. Patterns with vehicles need a straight one.</summary>
    public bool isSelectedPatternCanPlace(int pathId, int patternID) =>
        PatternChoice.FitsStreetShape(pQEL_PatternDataLoading.nPatternDatas[patternID], path_Shape_Type[pathId]);

    /// <summary>Whether there is an object in this section of a street, in either direction.</summary>
    public bool isSelectedPatternColllidedWithAlreadyPlacedObjects(int pathID, float strtDist, float endDist, bool isPathReverse) =>
        pObj.HasObjectBetween(pathID, strtDist, endDist);

    public int RandomBottleTypeSelection() => Pattern.GetRandomBottleId(RandomStreams.StreetObjects);

    // ---- placement/QEL_PathInfo.OneStreet.cs

    /// <summary>Returns the objects at the walls of an alley.</summary>
    public List<SceneObject> singleLaneObjInGivenPath(int pathId) => pathId >= pStreets.Length ? []
        : [.. pStreets[pathId].Children.Where(static child => child.Tag == QEL_Constants.Tag_SingleLaneAIObj)];

    // ---- run/QEL_PathInfo.Positions.cs

    private const string Even = "1~1~1~1~1~1~1~1~1~1";

    public string[] AnimationCurvesSpeed =
    [
        Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even, Even,
        "1~1~0.9~0.85~0.8~0.8~0.9~1~1~1", "1~0.8~0.85~0.85~0.9~0.9~0.95~1~1~1", Even, "", "", "",
    ];

    public void find_CurPos_PrevPos_BasedGivenDist(
        int Pid, float dist, float offset, ref Vector3 curPos, ref Vector3 prevWaypointPos, ref Vector3 nextWaypointPos)
    {
        if (streetMap.FindCenterLinePoint(Pid, dist) is not var (point, start, end)) return;
        Vector3 aside = GetRightDirection(point - start) * offset;
        (curPos, prevWaypointPos) = (point + aside, start + aside);
        nextWaypointPos = end + GetRightDirection(end - point) * offset;
    }

    public static Vector3 findRotationSample(Vector3 pos, Vector3 prevpos, Vector3 refForward, Vector3 refUp)
    {
        Vector3 direction = (pos - prevpos).Normalized();
        float angle = direction.AngleTo(refForward);
        return new(0, 0, Vector3.Cross(direction, refUp).Z >= 0 ? angle : -angle);
    }

    public static Vector3[] GetBounds(Vector3 pos, float wid, float height, float len)
    {
        float y = pos.Y - height / 2;
        return
        [
            new(pos.X - len / 2, y, pos.Z - wid / 2), new(pos.X - len / 2, y, pos.Z + wid / 2),
            new(pos.X + len / 2, y, pos.Z - wid / 2), new(pos.X + len / 2, y, pos.Z + wid / 2),
        ];
    }

    public static Vector3 DeviceCoordinatesToGraphCoordinates(Vector3 deviceCoorinates, float devicewidth, float deviceHeight) =>
        new(2 * deviceCoorinates.X / devicewidth - 1, 2 * deviceCoorinates.Y / deviceHeight - 1, 0);

    public float GetAnimSpeedBasedNormalizeTime(int HumanAnimationState, float fNorTime)
    {
        int tenth = (int)MathF.Round(Math.Min(fNorTime, 1) * 10, MidpointRounding.ToEven);
        string curve = AnimationCurvesSpeed[HumanAnimationState];
        if (curve.Length == 0) curve = AnimationCurvesSpeed[0];
        return float.Parse(curve.Split('~')[Math.Max(tenth - 1, 0)], CultureInfo.InvariantCulture);
    }

    // ---- run/QEL_PathInfo.Streets.cs

    /// <summary>While the hero is in an alley, pauses or continues the people who pass boxes there.</summary>
    public void PauseSingleLaneAnimation(bool canPause)
    {
        if (!IsInAlley) return;
        foreach (SceneObject carrier in pStreets.Where(static street => street.IsVisible).SelectMany(static street => street.Children))
            if (carrier.Tag == QEL_Constants.Tag_SingleLanePassingObj)
                foreach (Animator passer in carrier.FindAllInChildren<Animator>()) passer.IsPaused = canPause;
    }

    // ---- run/QEL_PathInfo.cs

    public float[,,] pointPos => streetMap.WaypointCoordinates;
    public Vector3[]? waypoints => pathContainer?.Waypoints;
    public float fMinPathIdx => currentPathIndex;
    public float fMinPathCurPntIdx => bTraverseReverse ? pointCount[currentPathIndex] : 0;
    public Vector3 _prevPathEndPos, _prevPath_BeforeEndPos;
    public float fDeviceWidth => IsHero ? Screen.Width : 320;
    public float fDeviceHeight => IsHero ? Screen.Height : 480;

    internal int CurveEndWaypointIndex => bMovingFinishdInPath ? EntryWaypointIndex : NextWaypointIndex;

    public float animPointX => Place.X;
    public float animPointY => Place.Y;
    public float animPointZ => Place.Z;
    private Vector3 Place => IsHero ? Hero.PlayerCurPos : IsRobber ? QEL_AIPlayer.AI_PlayerCurPos : default;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private bool IsHero => this == Hero?.PlayerObj;
    private bool IsRobber => this == QEL_AIPlayer.AI_PlayerObj;

    // In a chase, the speed of the hero depends on the data of the robber.
    private QEL_HeroData? HeroRecord => IsHero || IsRobber ? Hero.pHeroData.ElementAtOrDefault(Hero.nHeroIndex) : null;
    private QEL_AIPlayerData? RobberRecord =>
        IsRobber || IsHero && Hero.IsInChase && QEL_Hero.bStrtButton ? Hero.pAIPlayerData.ElementAtOrDefault(Hero.nAIPlayerIndex) : null;

    public float setSpeed => IsRobber ? BaseSpeed : 3.5f;
    public float PrevSpeed => speed;
    public float PrevMaxSpeed => MaxSpeed;
    public float prevBaseSpeed => IsHero ? BaseSpeed : 0;
    public float MinSpeed => (IsHero ? RobberRecord?.MinSpeed : null) ?? HeroRecord?.MinSpeed ?? 0;
    public float SpeedAccelerationFactor => RobberRecord?.SpdAccelerationFactor ?? HeroRecord?.SpdAccelerationFactor ?? 0;
    public float prevSpeedProportion => (IsRobber ? RobberRecord?.prevSpdProPortion : HeroRecord?.prevSpdProPortion) ?? 0;
    public float Stamina => IsHero ? HeroRecord?.HeroStamina ?? 0 : 0;

    public float EnergyReductionValue, EnergyIncreasingTotValue;
    public int[] EnergyLevelsArr => IsRobber ? [90, 70, 50, 25, 0] : new int[5];
    public int[] EnergyPickingProbArr = new int[5];
    public double dEnergyIncValWhenNotVisibleToHero => IsRobber ? RobberRecord?.EnergyIncValWhileNotInVisible ?? 0 : 0;
    public double dEnergyIncreasingStrtTime => IsRobber ? Hero.RunStartTime : 0;
    public bool bIncraseSpeed_SplPower;
    public double dIncreaseSpdStrtTime;
    public double dIncreaseSpdTotTime => IsRobber ? 5 : 0;

    // ---- run/QEL_PathInfo.Runner.cs

    public float fMinAngle = 9999; // how far the next street deviates from the wanted direction, in degrees

    /// <summary>
    /// Puts a runner at the end of a street on the next street on the wanted <see cref="Side"/>. Returns false if there is no street on this side.
    /// </summary>
    public bool findNearstPath(int curPathID, Vector3 prevPos, Vector3 endPos, int userIp, bool canCheck)
    {
        int side = userIp is Side.Left or Side.Right ? userIp : Side.Straight;
        if (StreetMap.IsAlley(curPathID)) side = GetMapSideInAlley(curPathID, side, bTraverseReverse);

        (NextStreet nextStreet, fMinAngle) = streetMap.FindStreetInDirection(curPathID, prevPos, endPos, side);
        if (!nextStreet.Exists || side == Side.Straight && fMinAngle > 10) return false;

        PathInit(nextStreet.StreetIndex, nextStreet.EntryNumber);
        if (canCheck) PostponeNextHealthItem();
        return true;
    }

    // At some corners of alleys, the street map counts a turn to the left or right as straight on.
    private static int GetMapSideInAlley(int streetIndex, int side, bool isReversed) => (side, streetIndex, isReversed) switch
    {
        (Side.Left, 32 or 38 or 41, false) or (Side.Left, 36 or 44 or 49, true) => Side.Straight,
        (Side.Right, 31 or 39 or 46 or 48, false) or (Side.Right, 34 or 42, true) => Side.Straight,
        _ => side,
    };

    // ---- run/QEL_PathInfo.PointsAhead.cs

    /// <summary>Returns the point at a distance beyond a waypoint. If it is exactly on a waypoint, it belongs to the next segment.</summary>
    public Vector3[] PositionBasedGivenDistBw2Points(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side) =>
        FindPoint(curPathID, StartingPosID, GivenDistance, TraverseReverse, side, stopsAtWaypoint: false).GetValueOrDefault().ToArray();

    /// <summary>Returns the target point of a ball or bottle. If it is exactly on a waypoint, it belongs to the segment before it.</summary>
    public Vector3[] TarPosFindngfrKickThrowObjBasedDist(int curPathID, int StartingPosID, float GivenDistance, bool TraverseReverse, int side) =>
        FindThrowTarget(curPathID, StartingPosID, GivenDistance, TraverseReverse, side).ToArray();

    /// <summary>
    /// Returns the point on the streets ahead at which the camera looks, and whether it is between two streets.
    /// In reverse direction, the calculation starts one waypoint before the given one.
    /// </summary>
    public Vector3[] findPos_FrmGivenDatas(
        int given_PathID, int given_StartPointID, float given_DistFrmStartPoint, bool given_TraverseReverse,
        ref bool bMovingBtwPaths, int given_direction) =>
        FindCameraTarget(given_PathID, given_StartPointID, given_DistFrmStartPoint, given_TraverseReverse, ref bMovingBtwPaths, given_direction)
            .GetValueOrDefault().ToArray();

    // ---- placement/QEL_PathInfo.Chances.cs

    /// <summary>Chooses an obstacle that may be placed on the street. Returns its row, or −1.</summary>
    public int DynObjSeletion(int pathId, List<int> neverPlaceList) => ObstacleChoice.ChooseObjectRow(pathId, pathLocation[pathId], neverPlaceList);
}
