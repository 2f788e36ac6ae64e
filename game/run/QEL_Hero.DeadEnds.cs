using System.Numerics;
using Engine;

namespace Game;

// What happens when the hero reaches the end of a street where no other street follows.
public sealed partial class QEL_Hero
{
    /// <summary>Moves the hero on for one frame beyond the last waypoint of a dead end. Returns true when he runs into the wall.</summary>
    public bool HeroMovingInDeadEnds()
    {
        (Vector3 end, Vector3 ahead) = findStreetEnd();
        runStraightOn(ahead);
        if (QEL_PathInfo.isTargetReached(end, PlayerCurPos, end + ahead * RoomBehindDeadEnd(PlayerObj.currentPathIndex))) return true;

        player.Position = nextExpectedPos;
        PlayerprevPos = PlayerCurPos;
        return false;
    }

    private float RoomBehindDeadEnd(int path) => path switch
    {
        >= 40 => 0.8f,
        >= 30 => 1,
        16 or 17 when gate1 is not { IsVisible: true } => 1,
        _ => 1.7f,
    };

    private (Vector3 End, Vector3 Direction) findStreetEnd() => (PlayerObj.RememberedEnd, PlayerObj.DirectionToEnd);

    private void runStraightOn(Vector3 ahead) => setCurvePoint(PlayerCurPos + ahead * PlayerObj.speed * Clock.DeltaTime);

    /// <summary>Moves the hero back to the last waypoint of the street, in his lane. He has run beyond it and into a wall.</summary>
    internal void returnToStreetEnd()
    {
        (Vector3 end, Vector3 ahead) = findStreetEnd();
        PlayerprevPos = end - ahead;
        setCurvePoint(end);
        player.Position = nextExpectedPos;
    }

    /// <summary>If the hero is revived at the end of a street, puts him on the next street, in the direction of the robber.</summary>
    public void NxtPathSelectionWhileUsing_UseKey()
    {
        if (PlayerObj.bTotalTarReached)
        {
            nUserInput = selectpathNearToAI();
            PlayerObj.RememberEnd();
            returnToStreetEnd();
            bNxtPathAvail = PlayerObj.EnterNextStreet(nUserInput, true);
            if (bNxtPathAvail) PlayerObj.bMovingFinishdInPath = true;
            RequestedAction = None;
        }
        if (playerCollisionStates == (int)Collision_Based_Anim_Type.Collision_Type_Pit) player.LocalScale = Vector3.One;
    }

    public bool bHasPicked_BBitem;
    public SceneObject? BB_CollectionItem;
}
