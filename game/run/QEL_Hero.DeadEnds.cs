using System.Numerics;
using Engine;

namespace Game;

// Where a street ends for good.
public sealed partial class QEL_Hero
{
    /// <summary>One frame beyond the end of a street that leads nowhere. True when he has run out.</summary>
    public bool HeroMovingInDeadEnds()
    {
        (Vector3 end, Vector3 ahead) = streetEnd();
        runStraightOn(ahead);
        if (QEL_PathInfo.isTargetReached(end, PlayerCurPos, end + ahead * RunOut(PlayerObj.currentPathIndex))) return true;

        player.Position = nextExpectedPos;
        PlayerprevPos = PlayerCurPos;
        return false;
    }

    private float RunOut(int path) => path switch
    {
        >= 40 => 0.8f,
        >= 30 => 1,
        16 or 17 when gate1 is not { Visible: true } => 1,
        _ => 1.7f,
    };

    private (Vector3 End, Vector3 Ahead) streetEnd() => (PlayerObj.RememberedEnd, PlayerObj.WayToEnd);

    private void runStraightOn(Vector3 ahead) => setCurvePoint(PlayerCurPos + ahead * PlayerObj.speed * Clock.Frame);

    /// <summary>Who crashed beyond a street's end starts again from its last point, in his lane.</summary>
    internal void returnToStreetEnd()
    {
        (Vector3 end, Vector3 ahead) = streetEnd();
        PlayerprevPos = end - ahead;
        setCurvePoint(end);
        player.Position = nextExpectedPos;
    }

    /// <summary>After a revive at a street's end he goes on towards the robber.</summary>
    public void NxtPathSelectionWhileUsing_UseKey()
    {
        if (PlayerObj.bTotalTarReached)
        {
            nUserInput = selectpathNearToAI();
            PlayerObj.RememberEnd();
            returnToStreetEnd();
            bNxtPathAvail = PlayerObj.GoOn(nUserInput, true);
            if (bNxtPathAvail) PlayerObj.bMovingFinishdInPath = true;
            Asked = None;
        }
        if (playerCollisionStates == (int)Collision_Based_Anim_Type.Collision_Type_Pit) player.LocalScale = Vector3.One;
    }

    public bool bHasPicked_BBitem;
    public SceneObject? BB_CollectionItem;

    // ---- Given names that nothing else here reads or calls

    /// <summary>A lane change at a dead end, towards the middle or the other side.</summary>
    public void AdjustPlayerLaneOnDeadEnds(int userInputVal, float offset)
    {
        float d = PlayerObj.fTotalOffsetDeviation, c = PlayerObj.fCenterOffset, from = offset_Laneoffset;
        (int Shift, float From, float To)? change = (userInputVal, Lane(from), Lane(offset)) switch
        {
            (1, -1, 1) => (1, 0, d),
            (1, -1, 0) => (1, -d, c),
            (1, 0, 1) => (1, c, d),
            (1, 0, 0) or (2, 0, 0) => (0, c, c),
            (1, 1, 1) => (0, d, d),
            (1, 1, 0) or (2, 1, 0) => (-1, d, c),
            (2, -1, -1) => (0, -d, -d),
            (2, -1, 0) => (1, -d, c),
            (2, 0, -1) => (-1, -d, -d),
            (2, 1, -1) => (-1, d, -d),
            _ => null,
        };
        if (change is not { } to) return;
        playSound(SoundIdx.Sound_Swipe, 0.8f);
        (bLeftLaneShift, bRightLaneShift) = (to.Shift < 0, to.Shift > 0);
        (fprevOffet, fDestinationLaneOffset) = (to.From, to.To);

        int? Lane(float at) => at == -d ? -1 : at == c ? 0 : at == d ? 1 : null;
    }
}
