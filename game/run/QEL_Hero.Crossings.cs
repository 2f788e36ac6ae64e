using System.Numerics;
using Engine;

namespace Game;

// Over the gap between two streets, at an even pace.
public sealed partial class QEL_Hero
{
    private readonly Vector3[] laneCopy = new Vector3[5];

    /// <summary>The curve over a junction: its outer points are pushed outwards, so that it swings wide.</summary>
    public static Vector3 MovingInBtwPathsUsingEqualDist(Vector3 prev, Vector3 cur, Vector3 next, Vector3 end, float dist)
    {
        float length = Vector3.Distance(cur, next);
        return QEL_PathInfo.CurvePoints(
            prev + (prev - cur).Normalized() * length, cur, next, end + (end - next).Normalized() * length, dist);
    }

    /// <summary>One frame from the last waypoint of the old street (curpos) to the first of the new one (nextpos).</summary>
    public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo p = PlayerObj;
        bool straightOn = p.nAdjpathToCurPath.Count > 0 && p.nAdjpathToCurPath[0] == p.currentPathIndex;
        Vector3 leaving = QEL_PathInfo.RightOf(curpos - prevpos) * offset_Laneoffset;
        Vector3 arriving = QEL_PathInfo.RightOf(endpos - nextpos) * offset_Laneoffset;
        (Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) = (prevpos + leaving, curpos + leaving, nextpos + arriving, endpos + arriving);
        float width = Vector3.Distance(p1, p2);

        // He takes a turn faster than a straight crossing, but at an even pace all the way round.
        float done = fDistBw2Points = CurveParameterAfter(
            (straightOn ? 1f : 1.5f) * p.speed * Clock.Frame, fDistBw2Points, p0, p1, p2, p3);

        playerbeforePrevPos = PlayerprevPos;
        PlayerprevPos = PlayerCurPos;
        if (width < done)
        {
            if (lookAhead(done - width))
            {
                fDistBw2Points = Vector3.Distance(NeededPos[0], NeededPos[2]);
                PlayerCurPos = animPointVec_Spline = MovingInBtwPathsUsingEqualDist(
                    NeededPos[1], NeededPos[2], NeededPos[3], NeededPos[4], fDistBw2Points);
                nextExpectedPos = PointInLane();
            }
            moveModel();
            p.bMovingFinishdInPath = false;
            return;
        }

        PlayerCurPos = animPointVec_Spline = MovingInBtwPathsUsingEqualDist(
            prevpos, curpos, nextpos, endpos, Vector3.Distance(curpos, nextpos) * done / width);
        nextExpectedPos = MovingInBtwPathsUsingEqualDist(p0, p1, p2, p3, done);
        moveModel();

        float ahead = 1.5f * done;
        if (width > ahead) player.LookAt(MovingInBtwPathsUsingEqualDist(p0, p1, p2, p3, ahead));
        else if (lookAhead(ahead - width)) player.LookAt(PointInLane());
    }

    /// <summary>
    /// How far along the chord of a junction's curve one is after going so far along the curve itself.
    /// What leads beyond its end is added to the chord.
    /// </summary>
    private static float CurveParameterAfter(float way, float from, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        Vector3 start = MovingInBtwPathsUsingEqualDist(p0, p1, p2, p3, from);
        float toEnd = Vector3.Distance(start, p2);
        if (toEnd < way) return Vector3.Distance(p1, p2) + way - toEnd;

        float step = way;
        for (int pass = 0; pass < 3; pass++)
        {
            float gone = Vector3.Distance(start, MovingInBtwPathsUsingEqualDist(p0, p1, p2, p3, from + step));
            if (gone < 1e-5f) break;
            step *= way / gone;
        }
        return Math.Min(from + step, Vector3.Distance(p1, p2));
    }

    // The point of NeededPos, moved with its control points into the hero's lane.
    private Vector3 PointInLane()
    {
        Vector3[] n = NeededPos, lane = laneCopy;
        Vector3 start = QEL_PathInfo.RightOf(n[2] - n[1]) * offset_Laneoffset;
        Vector3 end = QEL_PathInfo.RightOf(n[4] - n[3]) * offset_Laneoffset;
        crossProductVal = QEL_PathInfo.RightOf(n[0] - n[2]);
        lane[0] = n[0] + crossProductVal * offset_Laneoffset;
        (lane[1], lane[2], lane[3], lane[4]) = (n[1] + start, n[2] + start, n[3] + end, n[4] + end);
        return MovingInBtwPathsUsingEqualDist(lane[1], lane[2], lane[3], lane[4], Vector3.Distance(lane[0], lane[2]));
    }

    /// <summary>Shifts a point along its curve until the way of this frame fits the speed.</summary>
    public static Vector3 VelocityOptimization(
        float speed, Vector3 prevHeroPos, Vector3 calcHeroPos, float frameTime, ref float selectedDist,
        Vector3 prevPos, Vector3 curPos, Vector3 nextPos, Vector3 endPos)
    {
        if (frameTime == 0) return calcHeroPos;

        float smallest = Vector3.Distance(curPos, nextPos) / 1000, step = smallest, dist = selectedDist;
        int last = 0;
        Vector3 point = calcHeroPos;
        for (int pass = 0; pass < 8; pass++)
        {
            float ratio = Vector3.Distance(prevHeroPos, point) / frameTime / speed;
            int sign = ratio > 1.01f ? -1 : ratio < 0.99f ? 1 : 0;
            if (sign == 0) break;

            if (last != 0) step = sign != last ? smallest : step < 5 * smallest ? step * 2 : step + smallest;
            dist += sign * step;
            last = sign;
            point = QEL_PathInfo.CurvePoints(prevPos, curPos, nextPos, endPos, dist);
        }
        selectedDist = Math.Max(dist, 0);
        return point;
    }

    /// <summary>He gathers speed at the start of a run, and his legs keep up with his pace.</summary>
    public void AnimationSpeedCalc()
    {
        QEL_Animator ramp = QEL_GameView.pAnim_MissionCompleted_star1;
        if (nGameMode == 1 && nMissionID > 2 && !ramp.bAnimFinished)
            PlayerObj.speed = ramp.easeFunctions(0.1f, 1, 1.5f, 0) * fTempMissionSpdStrtUpAdj;
        if (nGameMode == 0 && !ramp.bAnimFinished)
            PlayerObj.speed = ramp.easeFunctions(0.1f, 1, 1, 0) * fTempChaseSpdStrtUpAdj;

        if (PlayerObj.nEnergyMeter >= 0.05f)
            QEL_AnimStatesCntrler.HeroAnimator!.Speed = Math.Min(
                1.35f, pLegrangeInterPolation_AI.getResultValue(PlayerObj.speed / PlayerObj.BaseSpeed) + 0.15f);
    }

    /// <summary>The speed that the ramp leads to, in a chase and in a mission.</summary>
    public float fTempChaseSpdStrtUpAdj, fTempMissionSpdStrtUpAdj;

    /// <summary>Whether the turn window stays shut: he is still changing lane, and the swipe leads away from the robber.</summary>
    public bool canPreventCameraJerk()
    {
        float lane = PlayerObj.fTotalOffsetDeviation;
        bool stillShifting = nUserInput == 1 && offset_Laneoffset < 0 && offset_Laneoffset != -lane
            || nUserInput == 2 && offset_Laneoffset > 0 && offset_Laneoffset != lane;
        return isAIplayerAvailable && stillShifting && leadsAwayFromRobber();
    }
}
