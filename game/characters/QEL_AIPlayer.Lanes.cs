using Engine;

namespace Game;

// The robber's lane changes.
public sealed partial class QEL_AIPlayer
{
    private const int MaxLaneChangeDelaySeconds = 5;

    /// <summary>The robber's current lane offset, and those at the end and at the start of a lane change.</summary>
    public static float AI_offset_Laneoffset, AI_DestinationOffset, AI_fprevOffet;

    /// <summary>The elapsed seconds of the current lane change, and its total duration.</summary>
    public static float fTimeOffsetChange, fTarTime = 0.75f;

    private static LaneChange LaneChange => new()
    {
        LaneOffset = ref AI_offset_Laneoffset, StartOffset = ref AI_fprevOffet, EndOffset = ref AI_DestinationOffset, ElapsedSeconds = ref fTimeOffsetChange,
    };

    private static float LaneWidth => QEL_GameView.pHero.PlayerObj.fTotalOffsetDeviation;

    /// <summary>Updates the robber's lane: continues a lane change, starts one at random, or moves him to the centre line of an alley.</summary>
    public void OffsetFixing_AIPlayer()
    {
        if (RobberPath.IsInAlley && !pHero.bNextAIPlayerGonnaPickPurse) LaneChange.Start(0);
        double waitingSeconds = QEL_Constants.AI_dOffsetSwitchingTime + RandomStreams.RobberLanes(0, MaxLaneChangeDelaySeconds);
        bool hasWaited = Clock.SceneTime - QEL_Constants.AI_dStrtTimefrOffsetSwitchng > waitingSeconds;
        if (hasWaited && !RobberPath.IsInAlley && !MustKeepLane && Avoidance.AreAllLanesFree(LaneChangeDistance))
            StartLaneChange(FindDestinationOffset(AI_offset_Laneoffset, 0, LaneWidth / 2, RobberPath.bTraverseReverse));
        if (AI_offset_Laneoffset != AI_DestinationOffset) LaneChange.Advance(fTarTime);
    }

    internal static void StartLaneChange(float laneOffset)
    {
        LaneChange.Start(laneOffset);
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    internal static void RestartLaneChange(float laneOffset)
    {
        LaneChange.Restart(laneOffset);
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    internal static void PlaceInLane(float laneOffset)
    {
        LaneChange.PlaceInLane(laneOffset);
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    /// <summary>
    /// Returns the lane offset at which a runner passes an object: the middle lane, or if the object covers it, the outer lane further away from the
    /// object. The object's offset is given in the street's direction, the result in the runner's direction.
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
