using System.Numerics;
using Engine;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>Lets the robber pull down objects that lean against the walls of the alleys, so that they fall into the hero's way.</summary>
internal sealed class RobberTraps(Robber robber)
{
    // The robber pulls down an object only if the object that he pulled down last, the hero and all other obstacles are at least this far away.
    private const float MinDistanceBetweenPullDowns = 5, MinHeroDistanceToPullDown = 2.9f, MinObstacleDistanceToPullDown = 4.4f;
    private const float PullDownDelayAfterTurnSeconds = 1.5f, FirstPullDownDelaySeconds = 2;

    /// <summary>The object that the robber is pulling down.</summary>
    private SceneObject? pulledObject;

    private float distanceRunAtLastPullDown;

    /// <summary>The robber's speed before he began to pull down an object.</summary>
    internal float SpeedBeforePullDown { get; private set; }

    private Run Run => robber.Run;
    private Hero Hero => Run.Hero;
    private Town Town => Run.Town;
    private Sounds Sounds => Run.Sounds;
    private RunnerPath Path => robber.Path;

    /// <summary>Prepares the robber for a new start on a street.</summary>
    internal void ForgetPulledObject()
    {
        pulledObject = null;
        distanceRunAtLastPullDown = 0;
    }

    /// <summary>Lets the robber pull down an object beside him, if that makes sense.</summary>
    internal void TryPullDown(SceneObject leaningObject)
    {
        if (CanPullDown(leaningObject)) PullDownObject(leaningObject);
    }

    private void PullDownObject(SceneObject leaningObject)
    {
        robber.BodyAnimator.SetParameter("MirrorAnim", robber.Model!.WorldToLocal(leaningObject.Position).X <= 0);
        robber.BodyAnimator.SetParameter("GrabSpeed", Hero.Path.Speed / 3);
        robber.AnimationState = PullingDownObject;
        SpeedBeforePullDown = Path.Speed;
        pulledObject = leaningObject;
    }

    private bool CanPullDown(SceneObject leaningObject) =>
        leaningObject.Tag == Constants.AlleyWallObjectTag && leaningObject.Children.Count > 0 && Path.IsInAlley
        && IsRunningFreely && IsHeroFollowing && Run.Phase != RunPhase.NextRobber
        && Path.DistanceRun - distanceRunAtLastPullDown > MinDistanceBetweenPullDowns
        && Run.TimeAsFloat - robber.Turns.LastTurnTime >= PullDownDelayAfterTurnSeconds
        && Vector3.Dot(robber.Model!.Position - leaningObject.Position, robber.Runner.Direction) <= 0
        && HasFreeSpaceAround(leaningObject.Position);

    private bool IsRunningFreely =>
        robber.AnimationState == Running && robber.BodyAnimator.IsInState("Running") && !robber.BodyAnimator.IsChangingState
        && !robber.Turns.IsMakingUTurn && robber.EnergyLevel > RobberPace.LowEnergyThreshold;

    // Whether the hero is following the robber, and is far enough behind to see the object fall.
    private bool IsHeroFollowing
    {
        get
        {
            if (Run.BagReturn.SecondsSinceChaseContinued < FirstPullDownDelaySeconds || Run.Protection.WasJustRevived
                || MathF.Abs(Hero.Path.DistanceOnStreet - Path.DistanceOnStreet) < MinHeroDistanceToPullDown) return false;
            return robber.IsHeroOnSameStreet
                ? Hero.Path.IsStreetReversed == Path.IsStreetReversed
                : Path.CurrentStreetIndex
                    == Hero.Path.GetNextStreetIndex(Hero.Path.CurrentStreetIndex, Hero.Path.WasPreviousStreetReversed, Side.Straight);
        }
    }

    // Whether no other obstacle is near, so that the hero has room to get past an object at this position.
    private bool HasFreeSpaceAround(Vector3 position)
    {
        foreach (StreetObject streetObject in robber.Obstacles.StreetObjects)
            if (IsNear(streetObject.Position)) return false;
        foreach (SceneObject carrier in Town.StreetModels.Streets[Path.CurrentStreetIndex].Children)
            if (carrier.Tag == Constants.PorterTag && carrier.FindChild("1") is { Children.Count: > 0 } porter && IsNear(porter.Position))
                return false;
        return true;

        bool IsNear(Vector3 objectPosition) => Vector3.Distance(objectPosition, position) < MinObstacleDistanceToPullDown;
    }

    /// <summary>Lets the object that the robber is pulling down fall into the hero's way.</summary>
    internal void DropPulledObject()
    {
        if (pulledObject?.FindInChildren<Animator>() is not { } objectAnimator) return;

        objectAnimator.Speed = SpeedBeforePullDown / 3 + 1;
        objectAnimator.SetParameter("AnimVal", 1);
        objectAnimator.SetParameter("TimeVal", 0f);
        SoundEffect sound = AlleyObjects.GetKind(objectAnimator.Object) switch
        {
            AlleyObjectKind.Box => SoundEffect.CratePush,
            AlleyObjectKind.BambooPoles => SoundEffect.BambooFall,
            AlleyObjectKind.Ladder => SoundEffect.LadderFall,
            AlleyObjectKind.Planks => SoundEffect.WoodFall,
            AlleyObjectKind.Barrel => SoundEffect.BarrelPush,
            _ => SoundEffect.None,
        };
        if (sound != SoundEffect.None) Sounds.Play(sound);
        distanceRunAtLastPullDown = Path.DistanceRun;
        pulledObject = null;
    }
}
