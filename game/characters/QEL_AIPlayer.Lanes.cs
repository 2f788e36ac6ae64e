using Engine;

namespace Game;

// The lane in which the robber runs.
public sealed partial class QEL_AIPlayer
{
    private const int MaxLaneDelay = 5; // seconds

    /// <summary>The robber's lane offset: the current one, and those at the end and at the start of a lane change.</summary>
    public static float AI_offset_Laneoffset, AI_DestinationOffset, AI_fprevOffet;

    public static float fTimeOffsetChange, fTarTime = 0.75f;

    private static float LaneWidth => QEL_GameView.pHero.PlayerObj.fTotalOffsetDeviation;

    public void OffsetFixing_AIPlayer()
    {
        if (Path.InAlley && !pHero.bNextAIPlayerGonnaPickPurse) (AI_fprevOffet, AI_DestinationOffset) = (AI_offset_Laneoffset, 0);
        int delay = RandomStreams.RobberLanes(0, MaxLaneDelay);
        if (!Path.InAlley && !MustKeepLane && Clock.SceneTime - QEL_Constants.AI_dStrtTimefrOffsetSwitchng > QEL_Constants.AI_dOffsetSwitchingTime + delay && Avoidance.IsClear(LaneChangeDistance))
            changeLane(FindDestinationOffset(AI_offset_Laneoffset, 0, LaneWidth / 2, Path.bTraverseReverse));
        if (AI_offset_Laneoffset == AI_DestinationOffset) return;

        AI_offset_Laneoffset = QEL_EaseFunction.Linear_ease(fTimeOffsetChange, AI_fprevOffet, AI_DestinationOffset, fTarTime);
        fTimeOffsetChange += Clock.DeltaTime;
        if (fTimeOffsetChange < fTarTime) return;
        fTimeOffsetChange = 0;
        AI_offset_Laneoffset = AI_DestinationOffset;
    }

    private static void changeLane(float to)
    {
        (AI_fprevOffet, AI_DestinationOffset) = (AI_offset_Laneoffset, to);
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    internal static void GoToLane(float lane)
    {
        changeLane(lane);
        fTimeOffsetChange = 0;
    }

    private static void setLane(float lane)
    {
        AI_offset_Laneoffset = AI_DestinationOffset = AI_fprevOffet = lane;
        fTimeOffsetChange = 0;
        QEL_Constants.AI_dStrtTimefrOffsetSwitchng = Clock.SceneTime;
    }

    /// <summary>Returns a lane that leads past an object: the middle one, or if the object covers that too, the one on its other side.</summary>
    public static float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev)
    {
        float middle = QEL_GameView.pHero.centerOffset;
        float lane = objOff <= middle
            ? objOff + objLen >= middle ? LaneWidth : middle
            : objOff - objLen <= middle ? -LaneWidth : middle;
        return TravRev ? -lane : lane;
    }
}
