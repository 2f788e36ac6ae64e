using Engine;

namespace Game;

// The lane in which the robber runs.
public sealed partial class QEL_AIPlayer
{
    private const int MaxLaneChangeDelaySeconds = 5;

    /// <summary>The robber's lane offsets: now, at the end of a lane change, and at its start.</summary>
    public static float AI_offset_Laneoffset, AI_DestinationOffset, AI_fprevOffet;

    /// <summary>The seconds since a lane change has begun, and the seconds that it takes.</summary>
    public static float fTimeOffsetChange, fTarTime = 0.75f;

    private static float LaneWidth => QEL_GameView.pHero.PlayerObj.fTotalOffsetDeviation;

    /// <summary>
    /// Continues a lane change. From time to time, also starts one without a reason.
    /// In an alley, moves the robber to its centre line.
    /// </summary>
    public void OffsetFixing_AIPlayer()
    {
        if (RobberPath.IsInAlley && !pHero.bNextAIPlayerGonnaPickPurse)
        {
            AI_fprevOffet = AI_offset_Laneoffset;
            AI_DestinationOffset = 0;
        }
        double waitingSeconds = QEL_Constants.AI_dOffsetSwitchingTime + RandomStreams.RobberLanes(0, MaxLaneChangeDelaySeconds);
        bool hasWaited = Clock.SceneTime - QEL_Constants.AI_dStrtTimefrOffsetSwitchng > waitingSeconds;
        if (hasWaited && !RobberPath.IsInAlley && !MustKeepLane && Avoidance.AreAllLanesFree(LaneChangeDistance))
            SetDestinationLane(FindDestinationOffset(AI_offset_Laneoffset, 0, LaneWidth / 2, RobberPath.bTraverseReverse));
        if (AI_offset_Laneoffset == AI_DestinationOffset) return;

        AI_offset_Laneoffset = QEL_EaseFunction.Linear_ease(fTimeOffsetChange, AI_fprevOffet, AI_DestinationOffset, fTarTime);
        fTimeOffsetChange += Clock.DeltaTime;
        if (fTimeOffsetChange < fTarTime) return;
        fTimeOffsetChange = 0;
        AI_offset_Laneoffset = AI_DestinationOffset;
    }

    private static void SetDestinationLane(float laneOffset)
    {
        AI_fprevOffet = AI_offset_Laneoffset;
        AI_DestinationOffset = laneOffset;
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    internal static void StartLaneChange(float laneOffset)
    {
        SetDestinationLane(laneOffset);
        fTimeOffsetChange = 0;
    }

    private static void PlaceInLane(float laneOffset)
    {
        AI_offset_Laneoffset = AI_DestinationOffset = AI_fprevOffet = laneOffset;
        fTimeOffsetChange = 0;
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    /// <summary>
    /// Returns the offset of a lane that leads past an object: the middle lane, or if the object covers it, the outer lane that
    /// is further away from the object. The object's offset is seen in the street's direction, the result in the runner's.
    /// </summary>
    public static float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev)
    {
        float middle = QEL_GameView.pHero.centerOffset;
        bool isOnLeft = objOff <= middle;
        bool coversMiddle = isOnLeft ? objOff + objLen >= middle : objOff - objLen <= middle;
        float lane = middle;
        if (coversMiddle) lane = isOnLeft ? LaneWidth : -LaneWidth;
        return TravRev ? -lane : lane;
    }
}
