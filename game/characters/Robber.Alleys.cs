using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

// The robber in the alleys. He jumps over or slides under boxes that two people pass to each other across
// the alley, and pulls down objects that lean against the walls, so that they fall into the hero's way.
public sealed partial class Robber
{
    // The robber pulls down an object only if the last one, the hero and other obstacles are at least this far away.
    private const float MinDistanceBetweenPullDowns = 5, MinHeroDistanceToPullDown = 2.9f, MinObstacleDistanceToPullDown = 4.4f;
    private const float PullDownDelayAfterTurnSeconds = 1.5f, FirstPullDownDelaySeconds = 2;

    /// <summary>The object that the robber is pulling down.</summary>
    internal SceneObject? PulledObject;

    public override void OnOverlapBegan(Collider other)
    {
        SceneObject touchedObject = other.Object;
        if (touchedObject is { Tag: Constants.CarriedBoxTriggerTag, Name: "AIActionTrigger" }) EvadeCarriedBox(touchedObject.Parent?.Name);
        else if (CanPullDown(touchedObject)) PullDownObject(touchedObject);
    }

    // Jumps over a box that is held low, and slides under one that is held high.
    private void EvadeCarriedBox(string? boxState)
    {
        if (boxState == nameof(PorterAction.Drop)) AnimationState = Jumping;
        else if (boxState is nameof(PorterAction.Lift) or nameof(PorterAction.Lift_1)) AnimationState = Sliding;
    }

    private void PullDownObject(SceneObject leaningObject)
    {
        BodyAnimator.SetParameter("MirrorAnim", Model!.WorldToLocal(leaningObject.Position).X <= 0);
        BodyAnimator.SetParameter("GrabSpeed", HeroPath.Speed / 3);
        AnimationState = PullingDownObject;
        SpeedBeforePullDown = RobberPath.Speed;
        PulledObject = leaningObject;
    }

    private bool CanPullDown(SceneObject leaningObject) =>
        leaningObject.Tag == Constants.WallObjectTag && leaningObject.Children.Count > 0 && RobberPath.IsInAlley
        && IsRunningFreely && IsHeroFollowing && !Hero.IsNextRobberComing
        && RobberPath.DistanceRun - RobberPath.DistanceRunAtLastPullDown > MinDistanceBetweenPullDowns
        && Hero.GameTime - lastTurnTime >= PullDownDelayAfterTurnSeconds
        && Vector3.Dot(Model!.Position - leaningObject.Position, Runner.Direction) <= 0
        && HasFreeSpaceAround(leaningObject.Position);

    private bool IsRunningFreely =>
        AnimationState == Running && BodyAnimator.IsInState("Running") && !BodyAnimator.IsChangingState
        && !IsMakingUTurn && RobberPath.EnergyLevel > LowEnergy;

    // Whether the hero is following the robber, and is far enough behind to see the object fall.
    private bool IsHeroFollowing
    {
        get
        {
            if (Hero.GameTime - GameView.ChaseContinuedTime < FirstPullDownDelaySeconds || GameView.Hero.Protection.WasJustRevived
                || MathF.Abs(HeroPath.DistanceOnStreet - RobberPath.DistanceOnStreet) < MinHeroDistanceToPullDown) return false;
            return IsHeroOnSameStreet
                ? HeroPath.IsReversed == RobberPath.IsReversed
                : RobberPath.CurrentStreetIndex
                    == HeroPath.GetNextStreetIndex(HeroPath.CurrentStreetIndex, HeroPath.WasPreviousStreetReversed, Side.Straight);
        }
    }

    // Whether no other obstacle is near, so that the hero has room to get past an object at this position.
    private bool HasFreeSpaceAround(Vector3 position)
    {
        foreach (StreetObject streetObject in StreetObjects)
            if (IsNear(streetObject.Position)) return false;
        foreach (SceneObject carrier in Hero.StreetModels.Streets[RobberPath.CurrentStreetIndex].Children)
            if (carrier.Tag == Constants.PorterTag && carrier.FindChild("1") is { Children.Count: > 0 } porter && IsNear(porter.Position))
                return false;
        return true;

        bool IsNear(Vector3 objectPosition) => Vector3.Distance(objectPosition, position) < MinObstacleDistanceToPullDown;
    }
}
