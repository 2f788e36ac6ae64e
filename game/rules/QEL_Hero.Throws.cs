using System.Numerics;
using Engine;

namespace Game;

// Balls that the hero kicks, bottles that he picks up and throws, and what happens if he runs into them instead.
public sealed partial class QEL_Hero
{
    private const float FootReach = 0.13f, HandReach = 0.05f, MaxKickDistanceBehind = 0.15f, MaxPickDistanceBehind = 0.1f;
    private const float KickAngle = 15, ThrowAngle = 10, RangeWithoutRobber = 8;

    /// <summary>The component of the object that the hero has thrown last.</summary>
    public QEL_ThrowObjects? pThrow;

    /// <summary>The object in the hero's hand.</summary>
    internal static SceneObject? HeldObject => bThrwObjPicked ? QEL_ObjPlacing.dynObjList.ElementAtOrDefault(QEL_Objects.PickedObj_InstanceID) : null;

    /// <summary>Removes the object in the hero's hand, for example at the end of a run.</summary>
    private static void dropHeldObject()
    {
        if (bPickdObjCanThrow || HeldObject is not { } thing) return;
        thing.LocalScale = new(0.01f);
        bThrwObjPicked = false;
        QEL_Objects.PickedObj_InstanceID = -1;
    }

    private static Animator BodyAnimator => QEL_AnimStatesCntrler.HeroAnimator!;

    /// <summary>How far the hero runs in this frame. At full speed this is further than his hands and feet reach.</summary>
    private float DistancePerFrame => PlayerObj.speed * Clock.DeltaTime;

    /// <summary>Forgets all balls and bottles that the hero has kicked, held or thrown.</summary>
    private void clearActions()
    {
        PlayerObj.pObj.kickObjId = PlayerObj.pObj.PickObjId = -1;
        QEL_Objects.Reset();
        bkickObjFly = bKickObjMoving = bKickWithinAnimRange = bKickAnimCanEnable = false;
        bThrwObjPicked = bPickdObjCanThrow = bThrowObjMoving = bPickObjSelected = false;
        bKickobjCanMove = true;
        isThrowing = false;
    }

    private void shiftActionTimers(float pauseLength)
    {
        dPickobjSelectdTime += pauseLength;
        QEL_AnimStatesCntrler.shiftFlightTimers(pauseLength);
    }

    // ---- Balls

    /// <summary>Lets the hero kick the ball ahead of him as soon as his foot reaches it. If he doesn't kick, he runs into the ball.</summary>
    public void kickObjects()
    {
        QEL_Objects placed = PlayerObj.pObj;
        QEL_ObjInfo ball = placed.ObjListInCurPathOfHero[placed.kickObjId];
        float streetDistance = placed.fDistfrmPlyrTo_KickObj;
        // In a bend, the distance along the street differs from the real one by up to the length of a foot.
        float realDistance = FindVisibleObject(ball) is { } sceneObject
            ? Vector3.Dot(sceneObject.Position - player.Position, player.Forward) : streetDistance;
        if (bKickAnimCanEnable) beginKick(streetDistance, realDistance, LaneOffsetOf(ball) < 0);
        if (bkickObjFly) return;

        bool isKicking = BodyAnimator.IsInState("Kick") || BodyAnimator.IsInState("Leftkick");
        bool isLastChance = streetDistance - DistancePerFrame < -MaxKickDistanceBehind; // in the next frame, the ball would be too far behind him
        if (isKicking && (realDistance < Math.Max(FootReach, DistancePerFrame) || isLastChance)) kick(ball);
        else if ((streetDistance < 0 || isLastChance) && bKickobjCanMove && !bKickAnimCanEnable) knockBall(ball);
    }

    private void beginKick(float streetDistance, float realDistance, bool left)
    {
        if (streetDistance is not (>= 1.85f and < 2.5f or > 1.04f and < 1.85f or > 0.2f and < 1)) return;
        State = left ? Human_Animation_Types.Human_Anim_Lkick : Human_Animation_Types.Human_Anim_Rkick;
        BodyAnimator.Play(left ? "Leftkick" : "Kick", 0, kickStartProgress(realDistance / PlayerObj.speed * BodyAnimator.Speed));
        bKickAnimCanEnable = bKickobjCanMove = false;
    }

    /// <summary>Returns at which point of its clip the kick animation starts, from 0 to 1, so that the foot meets the ball at any speed.</summary>
    private static float kickStartProgress(float secondsToBall)
    {
        const float clipSeconds = 1.75f, footAtBallSeconds = 0.99f, swingStartSeconds = 0.875f;
        return Math.Clamp(footAtBallSeconds - secondsToBall, 0, swingStartSeconds) / clipSeconds;
    }

    private void kick(QEL_ObjInfo record)
    {
        playSound(SoundIdx.Sound_Kick);
        bkickObjFly = true;
        bKickWithinAnimRange = false;
        QEL_AnimStatesCntrler.objFlyTrueTime = Clock.SceneTime;
        if (record.Kind != Collision_Based_Anim_Type.Collision_Type_Kick || FindVisibleObject(record) is not { } ball) return;

        ball.Tag = QEL_Constants.Tag_KickObj;
        QEL_KickObjects flight = createKickedBall(ball);
        Vector3 aim =
            FindTarPosForKick_ThrowObjects(FlightTime(record.ObjPos with { Y = 0.1f }, 0.425f, 0.55f, 0.65f), out float range);
        float height = QEL_Constants.HeroHeight * 0.5f;
        flight.vel = Ballistics.Velocity(
            ball.Position with { Y = height }, aim with { Y = height }, range, KickAngle);
        flight.dir = flight.vel.Normalized();
        removeRecord(PlayerObj.pObj.objFrDraw, record.ObjPos);
        if (IsOnMission(MissionTypes.MT_Challenges) && pMissionData.nChallengesInnerItemType == (int)ChallengesTypes.CT_Kick)
            nNoOfChallengeObjHeroMissed++;
    }

    /// <summary>Lets a ball roll aside when the hero runs into it.</summary>
    private void knockBall(QEL_ObjInfo record)
    {
        if (record.Kind == Collision_Based_Anim_Type.Collision_Type_Kick && FindVisibleObject(record) is { } ball)
        {
            QEL_KickObjects push = createKickedBall(ball);
            push.fMovForce = 3;
            push.dir = WorldSpace.Right;
            removeRecord(PlayerObj.pObj.objFrDraw, record.ObjPos);
            playSound(SoundIdx.Sound_Kick, 0.5f);
        }
        bKickObjMoving = true;
        bKickWithinAnimRange = false;
        QEL_AnimStatesCntrler.objMovTrueTime = Clock.SceneTime;
    }

    private static QEL_KickObjects createKickedBall(SceneObject ball)
    {
        QEL_Objects.kickObj_InstanceID = QEL_ObjPlacing.dynObjList.IndexOf(ball);
        ball.Add<Body>();
        return ball.Add<QEL_KickObjects>();
    }

    /// <summary>Returns the scene object of a ball or bottle, or null. One with a physics body has already been kicked, thrown or knocked aside.</summary>
    private static SceneObject? FindVisibleObject(QEL_ObjInfo record) =>
        QEL_ObjPlacing.dynObjList.Find(thing => !thing.IsDestroyed && thing.Position.NearlyEqualsFromAbove(record.ObjPos)
            && thing.Get<Body>() is null);

    // ---- Bottles and other objects that can be thrown

    /// <summary>Lets the hero pick up the object ahead of him as soon as his hand reaches it. If he can't, he runs into the object.</summary>
    public void pickingThrowObjects()
    {
        QEL_Objects placed = PlayerObj.pObj;
        QEL_ObjInfo record = placed.ObjListInCurPathOfHero[placed.PickObjId];
        if (bThrwObjPicked && record.ObjPos.NearlyEquals(QEL_Objects.ThrowObj_Placed_Pos)) return; // the hero already has it
        float ahead = placed.fDistfrmPlyrTo_pickObj;
        if (!bThrwObjPicked && !bPickObjSelected) beginPickUp(ahead);

        if (BodyAnimator.IsInState("Pick") && ahead < Math.Max(HandReach, DistancePerFrame) && !bThrwObjPicked && bPickObjSelected)
            pickUp(record);
        else if (ahead < 0 || ahead - DistancePerFrame < -MaxPickDistanceBehind) runThrough(record);
    }

    private void beginPickUp(float ahead)
    {
        if (State == Human_Animation_Types.Human_Anim_Jumping) return; // picking up would end the jump, and the hero would jump again

        // The nearer the object, the later the animation starts in its clip.
        float? startProgress = ahead switch
        {
            > 1.95f and <= 2 => 0,
            > 1 and <= 1.95f => 0.25f,
            > 0.2f and < 1 => 0.35f,
            _ => null,
        };
        if (startProgress is null) return;

        State = Human_Animation_Types.Human_Anim_Picking;
        if (startProgress > 0) BodyAnimator.Play("Pick", 0, startProgress.Value);
        bPickObjSelected = true;
        dPickobjSelectdTime = Clock.SceneTime;
    }

    private void pickUp(QEL_ObjInfo record)
    {
        if (record.Kind == Collision_Based_Anim_Type.Collision_Type_Throw && FindVisibleObject(record) is { } thing)
            QEL_Objects.PickedObj_InstanceID = QEL_ObjPlacing.dynObjList.IndexOf(thing);
        playSound("taken_up");
        bThrwObjPicked = true;
        bPickObjSelected = bPickdObjCanThrow = false;
        QEL_Objects.ThrowObj_Placed_Pos = record.ObjPos;
    }

    /// <summary>Knocks an object aside when the hero runs into it, or ends his attempt to pick it up.</summary>
    private void runThrough(QEL_ObjInfo record)
    {
        if (!bThrowObjMoving && !bPickObjSelected && State != Human_Animation_Types.Human_Anim_Jumping)
        {
            if (record.Kind == Collision_Based_Anim_Type.Collision_Type_Throw && FindVisibleObject(record) is { } thing)
                knockAside(thing, record);
            bThrowObjMoving = true;
            QEL_AnimStatesCntrler.dThrowObjMovTrueTime = Clock.SceneTime;
        }
        else if (bPickObjSelected && !bThrwObjPicked)
        {
            if (State == Human_Animation_Types.Human_Anim_Picking) BodyAnimator.Play("Running");
            cancelPickUp();
            record.bDisabled = true; // a challenge doesn't count it as passed
        }
    }

    // If the hero has jumped in the meantime, he keeps this state until he lands.
    private static void cancelPickUp()
    {
        bPickObjSelected = false;
        if (State == Human_Animation_Types.Human_Anim_Picking) State = Human_Animation_Types.Human_Anim_Running;
    }

    private void knockAside(SceneObject thing, QEL_ObjInfo record)
    {
        thing.Add<Body>();
        var push = thing.Add<QEL_ThrowObjects>();
        push.fMovForce = 3.5f;
        push.dir = WorldSpace.Right;
        removeRecord(PlayerObj.pObj.objFrDraw, record.ObjPos);
        playSound(thing.Name switch
        {
            "700" or "701" or "702" or "704" => SoundIdx.Sound_GlassFalling,
            "703" => SoundIdx.Sound_MissedBowling,
            _ => SoundIdx.Sound_MissedHammer,
        });
    }

    private bool isThrowing;

    private void beginThrow(bool kicking)
    {
        isThrowing = true;
        State = Human_Animation_Types.Human_Anim_Throw;
        playSound(SoundIdx.Sound_Throw);
        QEL_AnimStatesCntrler.restKickAnim = kicking;
    }

    /// <summary>Throws the object at once if a jump has interrupted the animation, because the player has already tapped for the throw.</summary>
    private void finishThrow()
    {
        if (!isThrowing || State == Human_Animation_Types.Human_Anim_Throw || BodyAnimator.IsInState("Throw")) return;
        Throw_pickedObjects();
        bThrwObjPicked = false;
    }

    /// <summary>Throws the object in the hero's hand. The animation calls this when the hand opens.</summary>
    public void Throw_pickedObjects()
    {
        isThrowing = false;
        if (bGameOver || HeldObject is not { } thing) return;
        if (thing.Get<Body>() is null)
        {
            thing.Tag = QEL_Constants.Tag_ThrowObj;
            thing.Add<Body>();
            thing.Add<QEL_ThrowObjects>();
        }
        pThrow = thing.Get<QEL_ThrowObjects>()!;
        float farFlightSeconds = isAIplayerAvailable ? Ballistics.FlightSeconds(DistanceToRobber, ChasedRobber.speed, ThrowAngle) : 0.5f;
        Vector3 aim =
            FindTarPosForKick_ThrowObjects(FlightTime(player.Position, 0.25f, 0.35f, farFlightSeconds), out float range);
        pThrow.vel = Ballistics.Velocity(
            Hero_HandWristPos!.Position, aim + QEL_Constants.HeroHeight / 2.5f * WorldSpace.Up, range, ThrowAngle);
        pThrow.dir = pThrow.vel.Normalized();
        bPickdObjCanThrow = true;
        QEL_AnimStatesCntrler.dThrowObjTrueTime = Clock.SceneTime;
        removeRecord(PlayerObj.pObj.objFrDraw, QEL_Objects.ThrowObj_Placed_Pos);
        if (IsOnMission(MissionTypes.MT_Challenges) && pMissionData.nChallengesInnerItemType == (int)ChallengesTypes.CT_Throw)
            nNoOfChallengeObjHeroMissed++;
    }

    // ---- Aiming

    /// <summary>Returns one of three flight times, depending on the distance to the robber.</summary>
    private float FlightTime(Vector3 from, float atHand, float near, float far)
    {
        float distance = isAIplayerAvailable ? Vector3.Distance(from, QEL_AIPlayer.AI_Player!.Position) : float.MaxValue;
        return distance switch { < 1.25f => atHand, < 1.5f => near, _ => far };
    }

    /// <summary>Returns where an object has to come down to hit the robber, and how far it has to fly.</summary>
    public Vector3 FindTarPosForKick_ThrowObjects(float fTravelTime, out float dist)
    {
        QEL_PathInfo p = PlayerObj;
        int path = p.currentPathIndex, waypoint = p.currentPoint;
        dist = Math.Max(Ballistics.MinRange, RangeToRobber(fTravelTime) ?? RangeWithoutRobber);
        if (p.bMovingFinishdInPath) dist += 0.55f;

        // The distance is measured from a waypoint that the hero has already passed.
        int start;
        if (p.bTraverseReverse) start = Math.Max(waypoint - 1, 1);
        else start = waypoint == p.pointCount[path] - 1 ? waypoint - 1 : waypoint;
        float distancePassed = p.bMovingFinishdInPath ? 0 : Vector3.Distance(p.Waypoint(path, start), PlayerCurPos);
        Vector3[] found = p.TarPosFindngfrKickThrowObjBasedDist(
            path, start, distancePassed + Ballistics.AimDistance(dist), p.bTraverseReverse, 0);
        float laneOffset = isAIplayerAvailable ? QEL_AIPlayer.AI_offset_Laneoffset : offset_Laneoffset;
        return found[0] + QEL_PathInfo.RightOf(found[0] - found[2]) * laneOffset;
    }

    /// <summary>
    /// Returns the distance along the street to where the robber will be after some seconds, or null if he is neither on the hero's street nor on the
    /// one that continues it straight on.
    /// </summary>
    private float? RangeToRobber(float seconds)
    {
        if (!isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber) return null;

        QEL_PathInfo p = PlayerObj;
        if (robber.currentPathIndex == p.currentPathIndex && isTargetVisible(_MainCam_Component, QEL_AIPlayer.AI_Player!))
        {
            float speedMultiplier = IsChase ? QEL_Constants.fGlobal_Spd_Multiplier : 1;
            return robber.fDistFrmStrtPnt + robber.speed * seconds * speedMultiplier - p.fDistFrmStrtPnt;
        }
        if (robber.currentPathIndex == p.getAdjPathID(p.currentPathIndex, p.bTraverseReverse, 0))
            return p.pathLength[p.currentPathIndex] - p.fDistFrmStrtPnt
                + robber.fDistFrmStrtPnt + robber.speed * seconds + 1;
        return null;
    }

    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);
}
