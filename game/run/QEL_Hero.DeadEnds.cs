using System.Numerics;
using Engine;

namespace Game;

// Dead ends: streets where no other street follows.
public sealed partial class QEL_Hero
{
    /// <summary>Moves the hero on for one frame in a dead end. Returns true when he runs into the wall.</summary>
    public bool HeroMovingInDeadEnds()
    {
        (Vector3 streetEnd, Vector3 direction) = GetStreetEnd();
        MoveStraightOn(direction);
        if (QEL_PathInfo.isTargetReached(streetEnd, PlayerCurPos, streetEnd + direction * GetDistanceToWall(PlayerObj.currentPathIndex))) return true;

        player.Position = nextExpectedPos;
        PlayerprevPos = PlayerCurPos;
        return false;
    }

    private float GetDistanceToWall(int streetIndex) => streetIndex switch
    {
        >= 40 => 0.8f,
        >= 30 => 1,
        16 or 17 when gate1 is not { IsVisible: true } => 1,
        _ => 1.7f,
    };

    private (Vector3 End, Vector3 Direction) GetStreetEnd() => (PlayerObj.PreviousStreetEnd, PlayerObj.PreviousStreetDirection);

    private void MoveStraightOn(Vector3 direction) => Runner.SetCenterLinePoint(PlayerCurPos + direction * PlayerObj.speed * Clock.DeltaTime);

    /// <summary>Moves the hero from the wall of a dead end back to the last waypoint of the street.</summary>
    internal void MoveBackToStreetEnd()
    {
        (Vector3 streetEnd, Vector3 direction) = GetStreetEnd();
        PlayerprevPos = streetEnd - direction;
        Runner.SetCenterLinePoint(streetEnd);
        player.Position = nextExpectedPos;
    }

    /// <summary>If the hero is revived at the end of a street, puts him on the next street in the robber's direction.</summary>
    public void NxtPathSelectionWhileUsing_UseKey()
    {
        if (PlayerObj.bTotalTarReached)
        {
            nUserInput = selectpathNearToAI();
            PlayerObj.StoreStreetEnd();
            MoveBackToStreetEnd();
            bNxtPathAvail = PlayerObj.TryEnterNextStreet(nUserInput, true);
            RequestedAction = NoAction;
        }
        if (playerCollisionStates == (int)Collision_Based_Anim_Type.Collision_Type_Pit) player.LocalScale = Vector3.One;
    }

    public bool bHasPicked_BBitem;
    public SceneObject? BB_CollectionItem;
}
