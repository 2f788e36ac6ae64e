using System.Numerics;
using Engine;
using static Game.Human_Animation_Types;

namespace Game;

// The robber in the alleys. He jumps over or slides under boxes that two people pass to each other across
// the alley, and pulls down objects that lean against the walls, so that they fall into the hero's way.
public sealed partial class QEL_AIPlayer
{
    private const float DistanceBetweenPushes = 5, MinHeroDistance = 2.9f, RoomForPush = 4.4f;
    private const float AfterTurnSeconds = 1.5f, SecondsBeforeFirstPush = 2;

    /// <summary>The object that the robber is pulling down.</summary>
    public static SceneObject? triggerObj;

    public override void OnOverlapBegan(Collider other)
    {
        SceneObject thing = other.Object;
        if (thing is { Tag: QEL_Constants.Tag_SingleLaneAIPassingObj, Name: "AIActionTrigger" }) passBox(thing.Parent?.Name);
        else if (CanPush(thing)) pushObject(thing);
    }

    // Jumps over a box that is held low, and slides under one that is held high.
    private static void passBox(string? held)
    {
        if (held == nameof(HandBoxState.Drop)) State = Human_Anim_Jumping;
        else if (held is nameof(HandBoxState.Lift) or nameof(HandBoxState.Lift_1)) State = Human_Anim_Sliding;
    }

    private static void pushObject(SceneObject thing)
    {
        pAIPlayerAnimController!.setBool("MirrorAnim", AI_Player!.ToLocal(thing.Position).X <= 0);
        BodyAnimator.SetParameter("GrabSpeed", HeroPath.speed / 3);
        State = Human_Anim_GrabObstacle;
        speedBeforePusing = Path.speed;
        triggerObj = thing;
    }

    private bool CanPush(SceneObject thing) =>
        thing.Tag == QEL_Constants.Tag_SingleLaneAIObj && thing.Children.Count > 0 && Path.InAlley
        && IsRunningFreely && IsHeroFollowing && !pHero.bNextAIPlayerGonnaPickPurse
        && Path.fTotDistTraveled - Path.obj_push_point_dist > DistanceBetweenPushes
        && QEL_Hero.Now - lastTurnTIme >= AfterTurnSeconds
        && Vector3.Dot(AI_Player!.Position - thing.Position, AI_movingDirOfPlayer) <= 0
        && HasRoom(thing.Position);

    private static bool IsRunningFreely =>
        State == Human_Anim_Running && BodyAnimator.IsInState("Running") && !BodyAnimator.IsChangingState
        && !bUTurnAnimationPlaying && Path.nEnergyMeter > TiredEnergy;

    // Whether the hero will run past the robber's current position, and is far enough behind to see the object fall.
    private static bool IsHeroFollowing
    {
        get
        {
            if (QEL_Hero.Now - QEL_GameView.tapToContinueTime < SecondsBeforeFirstPush || QEL_Hero.WasJustRevived
                || MathF.Abs(HeroPath.fDistFrmStrtPnt - Path.fDistFrmStrtPnt) < MinHeroDistance) return false;
            return IsHeroOnSameStreet
                ? HeroPath.bTraverseReverse == Path.bTraverseReverse
                : HeroPath.getAdjPathID(HeroPath.currentPathIndex, HeroPath.bTravRevFrPrevPath, 0) == Path.currentPathIndex;
        }
    }

    // Whether no other obstacle is so near that the hero could not get past both.
    private static bool HasRoom(Vector3 place)
    {
        foreach (QEL_ObjInfo other in ObjListInCurPathOfAIPlayer)
            if (Near(other.ObjPos)) return false;
        foreach (SceneObject carrier in HeroPath.pStreets[Path.currentPathIndex].Children)
            if (carrier.Tag == QEL_Constants.Tag_SingleLanePassingObj && carrier.FindChild("1") is { Children.Count: > 0 } porter && Near(porter.Position))
                return false;
        return true;

        bool Near(Vector3 thing) => Vector3.Distance(thing, place) < RoomForPush;
    }
}
