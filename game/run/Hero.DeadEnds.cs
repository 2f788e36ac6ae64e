using System.Numerics;
using Engine;

namespace Game;

// Dead ends: streets where no other street follows.
public sealed partial class Hero
{
    /// <summary>Moves the hero on for one frame in a dead end. Returns true when he runs into the wall.</summary>
    private bool MoveInDeadEnd()
    {
        (Vector3 streetEnd, Vector3 direction) = GetStreetEnd();
        MoveStraightOn(direction);
        if (RunnerPath.HasReachedPoint(streetEnd, CenterLinePoint, streetEnd + direction * GetDistanceToWall(HeroPath.CurrentStreetIndex))) return true;

        Model.Position = LanePosition;
        PreviousCenterLinePoint = CenterLinePoint;
        return false;
    }

    private float GetDistanceToWall(int streetIndex) => streetIndex switch
    {
        >= 40 => 0.8f,
        >= 30 => 1,
        16 or 17 when FirstGate is not { IsVisible: true } => 1,
        _ => 1.7f,
    };

    private (Vector3 End, Vector3 Direction) GetStreetEnd() => (HeroPath.PreviousStreetEnd, HeroPath.PreviousStreetDirection);

    private void MoveStraightOn(Vector3 direction) => Runner.SetCenterLinePoint(CenterLinePoint + direction * HeroPath.Speed * Clock.DeltaTime);

    /// <summary>Moves the hero from the wall of a dead end back to the last waypoint of the street.</summary>
    internal void MoveBackToStreetEnd()
    {
        (Vector3 streetEnd, Vector3 direction) = GetStreetEnd();
        PreviousCenterLinePoint = streetEnd - direction;
        Runner.SetCenterLinePoint(streetEnd);
        Model.Position = LanePosition;
    }

    /// <summary>If the hero is revived at the end of a street, puts him on the next street in the robber's direction.</summary>
    private void EnterNextStreetAfterRevive()
    {
        if (HeroPath.HasReachedStreetEnd)
        {
            RequestedSide = FindSideTowardsRobber();
            HeroPath.StoreStreetEnd();
            MoveBackToStreetEnd();
            hasNextStreet = TryEnterNextStreet(RequestedSide);
            RequestedAction = NoAction;
        }
        if (ReachedObjectKind == StreetObjectKind.Pit) Model.LocalScale = Vector3.One;
    }

    public bool IsCarryingBringBackItem;
    public SceneObject? BringBackItem;
}
