using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Three lanes: left, middle, right. A swipe changes one unless a street turns off that way.
public sealed partial class QEL_Hero
{
    /// <summary>How far he runs to the right of the street's line.</summary>
    public float offset_Laneoffset;

    public float fLaneTempOffset, centerOffset, fprevOffet, fDestinationLaneOffset, fTimeOffsetChange;
    public bool bLeftLaneShift, bRightLaneShift;

    public void OffsetFixing(float OffsetSwitchingTime)
    {
        if (PlayerObj.InAlley) backToMiddle();
        if (bTurning)
        {
            bool nothingThere = AsksAside && nHeroAdjPath[nUserInput] == -1;
            if (nothingThere) startShift();
            collidedWithPathEndGate = false;
        }
        else if (!startShift()) dropIdleSwipe();
        shift(OffsetSwitchingTime);
    }

    private bool Shifting => bLeftLaneShift || bRightLaneShift;

    private void backToMiddle()
    {
        float lane = PlayerObj.fTotalOffsetDeviation;
        if (offset_Laneoffset != lane && offset_Laneoffset != -lane) return;
        beginShift(toLeft: offset_Laneoffset == lane);
    }

    private bool startShift()
    {
        if (PlayerObj.InAlley || !CanShift) return false;

        playSound(SoundIdx.Sound_Swipe, 0.8f);
        beginShift(toLeft: Asked == Swipe_Left);
        return true;
    }

    private bool CanShift => !Shifting && PlayerObj.LaneBeside(offset_Laneoffset, Asked) && !NoRoomBeside(Asked)
        && State != (Asked == Swipe_Left ? Human_Animation_Types.Human_Anim_LeftLane : Human_Animation_Types.Human_Anim_RightLane);

    private void beginShift(bool toLeft)
    {
        (bLeftLaneShift, bRightLaneShift) = (toLeft, !toLeft);
        fprevOffet = offset_Laneoffset;
        fDestinationLaneOffset = FindNxtLaneOffset(offset_Laneoffset);
        State = toLeft ? Human_Animation_Types.Human_Anim_LeftLane : Human_Animation_Types.Human_Anim_RightLane;
    }

    private void dropIdleSwipe()
    {
        if (AsksAside && !Shifting) Asked = None;
    }

    private void shift(float seconds)
    {
        if (Shifting)
        {
            fLaneTempOffset = QEL_EaseFunction.Linear_ease(fTimeOffsetChange, fprevOffet, fDestinationLaneOffset, seconds);
            fTimeOffsetChange += Clock.Frame;
            if (fTimeOffsetChange >= seconds)
            {
                fTimeOffsetChange = 0;
                bLeftLaneShift = bRightLaneShift = false;
                fLaneTempOffset = fDestinationLaneOffset;
                if (State != Human_Animation_Types.Human_Anim_Picking && !Grabs) State = Human_Animation_Types.Human_Anim_Running;
                if (Asked is not (Swipe_Up or Swipe_Down)) Asked = None;
            }
        }
        offset_Laneoffset = fLaneTempOffset;
    }

    /// <summary>The lane next to the present one, on the side of the shift that is on.</summary>
    public float FindNxtLaneOffset(float curOffset)
    {
        float lane = PlayerObj.fTotalOffsetDeviation;
        if (curOffset != -lane && curOffset != centerOffset && curOffset != lane || !Shifting) return curOffset;
        return bLeftLaneShift
            ? curOffset == lane ? centerOffset : -lane
            : curOffset == -lane ? centerOffset : lane;
    }

    /// <summary>How far he still is from the end of a run-out; 99 when he is in none.</summary>
    public float laneShiftDistCheck()
    {
        if (!PlayerObj.bTotalTarReached || !bTurning || bNxtPathAvail || bLevelUp) return 99;

        (Vector3 end, Vector3 ahead) = streetEnd();
        runStraightOn(ahead);
        return Vector3.Distance(end + ahead * 1.5f, PlayerCurPos);
    }

    /// <summary>One frame of sinking into a pit.</summary>
    public void ScaleDownObjectHeight()
    {
        Vector3 at = player.LocalPosition;
        player.LocalPosition = Vector3.Lerp(at, at with { Y = -0.5f }, Math.Clamp(Clock.Frame, 0, 1));
    }
}
