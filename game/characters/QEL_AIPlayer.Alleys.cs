using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The robber in the alleys. He jumps over or slides under boxes that two people pass to each other across
// the alley, and pulls down objects that lean against the walls, so that they fall into the hero's way.
public sealed partial class QEL_AIPlayer
{
    // The robber pulls down an object only if the last one, the hero and other obstacles are at least this far away.
    private const float MinDistanceBetweenPullDowns = 5, MinHeroDistanceToPullDown = 2.9f, MinObstacleDistanceToPullDown = 4.4f;
    private const float PullDownDelayAfterTurnSeconds = 1.5f, FirstPullDownDelaySeconds = 2;

    /// <summary>The object that the robber is pulling down.</summary>
    public static SceneObject? triggerObj;

    public override void OnOverlapBegan(Collider other)
    {
        SceneObject touchedObject = other.Object;
        if (touchedObject is { Tag: QEL_Constants.Tag_SingleLaneAIPassingObj, Name: "AIActionTrigger" }) EvadeCarriedBox(touchedObject.Parent?.Name);
        else if (CanPullDown(touchedObject)) PullDownObject(touchedObject);
    }

    // Jumps over a box that is held low, and slides under one that is held high.
    private static void EvadeCarriedBox(string? boxState)
    {
        if (boxState == nameof(HandBoxState.Drop)) AnimationState = Human_Anim_Jumping;
        else if (boxState is nameof(HandBoxState.Lift) or nameof(HandBoxState.Lift_1)) AnimationState = Human_Anim_Sliding;
    }

    private static void PullDownObject(SceneObject leaningObject)
    {
        pAIPlayerAnimController!.setBool("MirrorAnim", AI_Player!.WorldToLocal(leaningObject.Position).X <= 0);
        BodyAnimator.SetParameter("GrabSpeed", HeroPath.speed / 3);
        AnimationState = Human_Anim_GrabObstacle;
        speedBeforePusing = RobberPath.speed;
        triggerObj = leaningObject;
    }

    private bool CanPullDown(SceneObject leaningObject) =>
        leaningObject.Tag == QEL_Constants.Tag_SingleLaneAIObj && leaningObject.Children.Count > 0 && RobberPath.IsInAlley
        && IsRunningFreely && IsHeroFollowing && !pHero.bNextAIPlayerGonnaPickPurse
        && RobberPath.fTotDistTraveled - RobberPath.obj_push_point_dist > MinDistanceBetweenPullDowns
        && QEL_Hero.GameTime - lastTurnTIme >= PullDownDelayAfterTurnSeconds
        && Vector3.Dot(AI_Player!.Position - leaningObject.Position, AI_movingDirOfPlayer) <= 0
        && HasFreeSpaceAround(leaningObject.Position);

    private static bool IsRunningFreely =>
        AnimationState == Human_Anim_Running && BodyAnimator.IsInState("Running") && !BodyAnimator.IsChangingState
        && !bUTurnAnimationPlaying && RobberPath.nEnergyMeter > LowEnergy;

    // Whether the hero is following the robber, and is far enough behind to see the object fall.
    private static bool IsHeroFollowing
    {
        get
        {
            if (QEL_Hero.GameTime - QEL_GameView.tapToContinueTime < FirstPullDownDelaySeconds || QEL_Hero.WasJustRevived
                || MathF.Abs(HeroPath.fDistFrmStrtPnt - RobberPath.fDistFrmStrtPnt) < MinHeroDistanceToPullDown) return false;
            return IsHeroOnSameStreet
                ? HeroPath.bTraverseReverse == RobberPath.bTraverseReverse
                : HeroPath.getAdjPathID(HeroPath.currentPathIndex, HeroPath.bTravRevFrPrevPath, Side.Straight) == RobberPath.currentPathIndex;
        }
    }

    // Whether no other obstacle is near, so that the hero has room to get past an object at this position.
    private static bool HasFreeSpaceAround(Vector3 position)
    {
        foreach (QEL_ObjInfo streetObject in ObjListInCurPathOfAIPlayer)
            if (IsNear(streetObject.ObjPos)) return false;
        foreach (SceneObject carrier in HeroPath.pStreets[RobberPath.currentPathIndex].Children)
            if (carrier.Tag == QEL_Constants.Tag_SingleLanePassingObj && carrier.FindChild("1") is { Children.Count: > 0 } porter && IsNear(porter.Position))
                return false;
        return true;

        bool IsNear(Vector3 objectPosition) => Vector3.Distance(objectPosition, position) < MinObstacleDistanceToPullDown;
    }
}
