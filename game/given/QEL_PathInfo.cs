using Engine;
using System.Globalization;
using System.Numerics;

namespace Game;

public sealed partial class QEL_PathInfo
{
    // ---- placement/QEL_PathInfo.Coins.cs

    /// <summary>The row that was laid last changed its lane at once, or rose over an obstacle.</summary>
    public bool bChgFirstCoinOff, bCreateJumpPatrn;

    public bool isCoinAlreadyPlaced(List<QEL_ObjInfo> datas, int pid, Vector3 position) => CoinWalk.Lies(datas, pid, position);

    // ---- placement/QEL_PathInfo.Obstacles.cs

    public float distance_Adjustment_fr_Splpowers_singleLane(float oldOffset, int curPid, float distFrmStrt) =>
        FreeLane.Beyond(curPid, distFrmStrt, pObj.pCoinDatas, pObj.missionObj_PlacedDetails);

    public float fndRandOffset(int Objtyp, float objLen, int pId) =>
        FreeLane.AtRandom((Collision_Based_Anim_Type)Objtyp, objLen, pathWidth[pId], Draws.Things);

    /// <summary>The row of the object table with that number.</summary>
    public string getDynamicObjDatasBasedonObjIndex(int id) =>
        ThingTable.Town.Find(id) is { } row ? QEL_FileReading.data[row.At] : "";

    // ---- placement/QEL_PathInfo.Patterns.cs

    /// <summary>Vehicles need a straight street.</summary>
    public bool isSelectedPatternCanPlace(int pathId, int patternID) =>
        PatternChoice.Fits(pQEL_PatternDataLoading.nPatternDatas[patternID], path_Shape_Type[pathId]);

    /// <summary>Whether anything lies within a stretch of a street, whichever way it is run.</summary>
    public bool isSelectedPatternColllidedWithAlreadyPlacedObjects(int pathID, float strtDist, float endDist, bool isPathReverse) =>
        pObj.Within(pathID, strtDist, endDist);

    public int RandomBottleTypeSelection() => Pattern.AnyBottle(Draws.Things);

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
        if (map.Along(Pid, dist) is not var (point, start, end)) return;
        Vector3 aside = RightOf(point - start) * offset;
        (curPos, prevWaypointPos) = (point + aside, start + aside);
        nextWaypointPos = end + RightOf(end - point) * offset;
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

    /// <summary>While he is in an alley, the people who pass boxes there stop, or go on.</summary>
    public void PauseSingleLaneAnimation(bool canPause)
    {
        if (!InAlley) return;
        foreach (SceneObject carrier in pStreets.Where(static street => street.Visible).SelectMany(static street => street.Children))
            if (carrier.Tag == QEL_Constants.Tag_SingleLanePassingObj)
                foreach (Animator passer in carrier.AllBelow<Animator>()) passer.Held = canPause;
    }

    // ---- run/QEL_PathInfo.cs

    public float[,,] pointPos;
    public Vector3[]? waypoints;
    public float setSpeed = 3.5f, PrevSpeed = 3.5f, PrevMaxSpeed = 3.5f, fMinPathIdx, fMinPathCurPntIdx, fDeviceWidth = 320;
    public Vector3 prevPosFrFndngRot, _prevPathEndPos, _prevPath_BeforeEndPos;
    public int[] EnergyLevelsArr = new int[5];
    public float animPointX, animPointY, animPointZ, MinSpeed, prevBaseSpeed, SpeedAccelerationFactor, prevSpeedProportion, Stamina;
    public float EnergyReductionValue, EnergyIncreasingTotValue;
    public bool bIncraseSpeed_SplPower;
    public double dIncreaseSpdStrtTime, dIncreaseSpdTotTime, dEnergyIncreasingStrtTime, dEnergyIncValWhenNotVisibleToHero;
}
