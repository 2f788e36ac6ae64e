using System.Numerics;
using Engine;

namespace Game;

// Balls that the hero kicks, bottles that he picks up and throws, and what happens if he runs into them instead.
public sealed partial class QEL_Hero
{
    private const float MaxKickReach = 0.13f, MaxPickReach = 0.05f;
    private const float KickAngleDegrees = 15, ThrowAngleDegrees = 10, FlightDistanceWithoutRobber = 8;

    /// <summary>The component of the object that the hero has thrown last.</summary>
    public QEL_ThrowObjects? pThrow;

    /// <summary>The scene object in the hero's hand.</summary>
    internal static SceneObject? HeldObject => bThrwObjPicked ? QEL_ObjPlacing.dynObjList.ElementAtOrDefault(QEL_Objects.PickedObj_InstanceID) : null;

    /// <summary>Removes the object in the hero's hand, for example at the end of a run.</summary>
    private static void DropHeldObject()
    {
        if (bPickdObjCanThrow || HeldObject is not { } heldObject) return;
        heldObject.LocalScale = new(0.01f);
        bThrwObjPicked = false;
        QEL_Objects.PickedObj_InstanceID = -1;
    }

    /// <summary>How far the hero runs in this frame, which may be further than his hands and feet reach.</summary>
    private float DistanceInThisFrame => PlayerObj.speed * Clock.DeltaTime;

    /// <summary>Clears the state of all kicked, held and thrown objects.</summary>
    private void ResetKicksAndThrows()
    {
        PlayerObj.pObj.kickObjId = PlayerObj.pObj.PickObjId = -1;
        QEL_Objects.ForgetKickedAndHeldObjects();
        bkickObjFly = bKickObjMoving = bKickWithinAnimRange = bKickAnimCanEnable = false;
        bThrwObjPicked = bPickdObjCanThrow = bThrowObjMoving = bPickObjSelected = false;
        bKickobjCanMove = true;
        isThrowing = false;
    }

    private void ShiftKickAndThrowTimers(float pauseSeconds)
    {
        dPickobjSelectdTime += pauseSeconds;
        QEL_AnimStatesCntrler.ShiftObjectFlightTimers(pauseSeconds);
    }

    // ---- Balls

    /// <summary>Lets the hero kick the ball ahead of him when his foot reaches it. If he doesn't kick, he runs into the ball.</summary>
    public void kickObjects()
    {
        QEL_Objects placedObjects = PlayerObj.pObj;
        QEL_ObjInfo ball = placedObjects.ObjListInCurPathOfHero[placedObjects.kickObjId];
        float streetDistance = placedObjects.fDistfrmPlyrTo_KickObj;
        // Use the straight distance to the ball, because it differs from the distance along the street in a bend.
        float straightDistance = FindSceneObject(ball) is { } sceneObject
            ? Vector3.Dot(sceneObject.Position - player.Position, player.Forward) : streetDistance;
        if (bKickAnimCanEnable) StartKick(streetDistance, straightDistance, PlayerObj.GetLaneOffset(ball) < 0);
        if (bkickObjFly) return;

        bool isKicking = BodyAnimator.IsInState("Kick") || BodyAnimator.IsInState("Leftkick");
        bool isLastChance = streetDistance - DistanceInThisFrame < -QEL_Objects.MaxThrowableDistanceBehind; // in the next frame, the ball would be too far behind him
        if (isKicking && (straightDistance < Math.Max(MaxKickReach, DistanceInThisFrame) || isLastChance)) KickBall(ball);
        else if ((streetDistance < 0 || isLastChance) && bKickobjCanMove && !bKickAnimCanEnable) KnockBallAside(ball);
    }

    private void StartKick(float streetDistance, float straightDistance, bool isLeftFoot)
    {
        if (streetDistance is not (> 0.2f and < 1 or > 1.04f and < 2.5f)) return; // between these ranges, the kick waits for the next frame
        AnimationState = isLeftFoot ? Human_Animation_Types.Human_Anim_Lkick : Human_Animation_Types.Human_Anim_Rkick;
        BodyAnimator.Play(isLeftFoot ? "Leftkick" : "Kick", 0, CalculateKickStartProgress(straightDistance / PlayerObj.speed * BodyAnimator.Speed));
        bKickAnimCanEnable = bKickobjCanMove = false;
    }

    /// <summary>Returns the point of the kick animation (0 to 1) at which it has to start, so that the foot meets the ball at any speed.</summary>
    private static float CalculateKickStartProgress(float secondsToBall)
    {
        const float clipSeconds = 1.75f, footAtBallSeconds = 0.99f, swingStartSeconds = 0.875f;
        return Math.Clamp(footAtBallSeconds - secondsToBall, 0, swingStartSeconds) / clipSeconds;
    }

    private void KickBall(QEL_ObjInfo ballRecord)
    {
        playSound(SoundIdx.Sound_Kick);
        bkickObjFly = true;
        bKickWithinAnimRange = false;
        QEL_AnimStatesCntrler.objFlyTrueTime = Clock.SceneTime;
        if (ballRecord.Kind != Collision_Based_Anim_Type.Collision_Type_Kick || FindSceneObject(ballRecord) is not { } ball) return;

        ball.Tag = QEL_Constants.Tag_KickObj;
        QEL_KickObjects kickedBall = AddKickPhysics(ball);
        Vector3 targetPosition =
            FindTarPosForKick_ThrowObjects(ChooseFlightSeconds(ballRecord.ObjPos with { Y = 0.1f }, 0.425f, 0.55f, 0.65f), out float flightDistance);
        float height = QEL_Constants.HeroHeight * 0.5f;
        kickedBall.vel = Ballistics.CalculateVelocity(
            ball.Position with { Y = height }, targetPosition with { Y = height }, flightDistance, KickAngleDegrees);
        kickedBall.dir = kickedBall.vel.Normalized();
        RemoveTakenObject(PlayerObj.pObj.objFrDraw, ballRecord.ObjPos);
        if (CurrentChallenge == ChallengesTypes.CT_Kick) nNoOfChallengeObjHeroMissed++;
    }

    /// <summary>Lets a ball roll aside when the hero runs into it.</summary>
    private void KnockBallAside(QEL_ObjInfo ballRecord)
    {
        if (ballRecord.Kind == Collision_Based_Anim_Type.Collision_Type_Kick && FindSceneObject(ballRecord) is { } ball)
        {
            QEL_KickObjects knockedBall = AddKickPhysics(ball);
            knockedBall.fMovForce = 3;
            knockedBall.dir = WorldSpace.Right;
            RemoveTakenObject(PlayerObj.pObj.objFrDraw, ballRecord.ObjPos);
            playSound(SoundIdx.Sound_Kick, 0.5f);
        }
        bKickObjMoving = true;
        bKickWithinAnimRange = false;
        QEL_AnimStatesCntrler.objMovTrueTime = Clock.SceneTime;
    }

    private static QEL_KickObjects AddKickPhysics(SceneObject ball)
    {
        QEL_Objects.kickObj_InstanceID = QEL_ObjPlacing.dynObjList.IndexOf(ball);
        AddFlyingBody(ball);
        return ball.Add<QEL_KickObjects>();
    }

    /// <summary>Adds a body to a ball or bottle. It doesn't move until the ball or bottle starts to fly.</summary>
    private static void AddFlyingBody(SceneObject sceneObject) => sceneObject.Add(new Body { AngularDrag = 0, IsKinematic = true, HasGravity = false });

    /// <summary>Returns the scene object of a ball or bottle, or null if it has already been kicked, thrown or knocked aside.</summary>
    private static SceneObject? FindSceneObject(QEL_ObjInfo streetObject) =>
        QEL_ObjPlacing.dynObjList.Find(sceneObject => !sceneObject.IsDestroyed && sceneObject.Position.NearlyEqualsIgnoringHeight(streetObject.ObjPos)
            && sceneObject.Get<Body>() is null);

    // ---- Bottles and other objects that can be thrown

    /// <summary>Lets the hero pick up the object ahead of him when his hand reaches it. If he can't, he runs into the object.</summary>
    public void pickingThrowObjects()
    {
        QEL_Objects placedObjects = PlayerObj.pObj;
        QEL_ObjInfo throwable = placedObjects.ObjListInCurPathOfHero[placedObjects.PickObjId];
        if (bThrwObjPicked && throwable.ObjPos.NearlyEquals(QEL_Objects.ThrowObj_Placed_Pos)) return; // the hero already has it
        float distanceAhead = placedObjects.fDistfrmPlyrTo_pickObj;
        if (!bThrwObjPicked && !bPickObjSelected) StartPickUp(distanceAhead);

        if (BodyAnimator.IsInState("Pick") && distanceAhead < Math.Max(MaxPickReach, DistanceInThisFrame) && !bThrwObjPicked && bPickObjSelected)
            PickUpObject(throwable);
        else if (distanceAhead < 0 || distanceAhead - DistanceInThisFrame < -QEL_Objects.MaxPickDistanceBehind) RunIntoThrowable(throwable);
    }

    private void StartPickUp(float distanceAhead)
    {
        if (AnimationState == Human_Animation_Types.Human_Anim_Jumping) return; // picking up would end the jump, and the hero would jump again

        // The nearer the object, the more of the pick-up animation is skipped.
        float? startProgress = distanceAhead switch
        {
            > 2 or <= 0.2f => null,
            > 1.95f => 0,
            > 1 => 0.25f,
            _ => 0.35f,
        };
        if (startProgress is null) return;

        AnimationState = Human_Animation_Types.Human_Anim_Picking;
        if (startProgress > 0) BodyAnimator.Play("Pick", 0, startProgress.Value);
        bPickObjSelected = true;
        dPickobjSelectdTime = Clock.SceneTime;
    }

    private void PickUpObject(QEL_ObjInfo throwable)
    {
        if (throwable.Kind == Collision_Based_Anim_Type.Collision_Type_Throw && FindSceneObject(throwable) is { } sceneObject)
            QEL_Objects.PickedObj_InstanceID = QEL_ObjPlacing.dynObjList.IndexOf(sceneObject);
        playSound("taken_up");
        bThrwObjPicked = true;
        bPickObjSelected = bPickdObjCanThrow = false;
        QEL_Objects.ThrowObj_Placed_Pos = throwable.ObjPos;
    }

    /// <summary>Knocks an object aside when the hero runs into it, or ends his attempt to pick it up.</summary>
    private void RunIntoThrowable(QEL_ObjInfo throwable)
    {
        if (!bThrowObjMoving && !bPickObjSelected && AnimationState != Human_Animation_Types.Human_Anim_Jumping)
        {
            if (throwable.Kind == Collision_Based_Anim_Type.Collision_Type_Throw && FindSceneObject(throwable) is { } sceneObject)
                KnockObjectAside(sceneObject, throwable);
            bThrowObjMoving = true;
            QEL_AnimStatesCntrler.dThrowObjMovTrueTime = Clock.SceneTime;
        }
        else if (bPickObjSelected && !bThrwObjPicked)
        {
            if (AnimationState == Human_Animation_Types.Human_Anim_Picking) BodyAnimator.Play("Running");
            CancelPickUp();
            throwable.bDisabled = true; // a challenge doesn't count it as passed
        }
    }

    // Cancels the pick-up. The hero returns to running, unless he has jumped in the meantime.
    private static void CancelPickUp()
    {
        bPickObjSelected = false;
        if (AnimationState == Human_Animation_Types.Human_Anim_Picking) AnimationState = Human_Animation_Types.Human_Anim_Running;
    }

    private void KnockObjectAside(SceneObject sceneObject, QEL_ObjInfo throwable)
    {
        AddFlyingBody(sceneObject);
        var thrownObject = sceneObject.Add<QEL_ThrowObjects>();
        thrownObject.fMovForce = 3.5f;
        thrownObject.dir = WorldSpace.Right;
        RemoveTakenObject(PlayerObj.pObj.objFrDraw, throwable.ObjPos);
        playSound(sceneObject.Name switch
        {
            "700" or "701" or "702" or "704" => SoundIdx.Sound_GlassFalling,
            "703" => SoundIdx.Sound_MissedBowling,
            _ => SoundIdx.Sound_MissedHammer,
        });
    }

    private bool isThrowing;

    private void StartThrow(bool isKicking)
    {
        isThrowing = true;
        AnimationState = Human_Animation_Types.Human_Anim_Throw;
        playSound(SoundIdx.Sound_Throw);
        QEL_AnimStatesCntrler.restKickAnim = isKicking;
    }

    /// <summary>Throws the object at once if a jump has interrupted the animation, because the player has already tapped for the throw.</summary>
    private void FinishInterruptedThrow()
    {
        if (!isThrowing || AnimationState == Human_Animation_Types.Human_Anim_Throw || BodyAnimator.IsInState("Throw")) return;
        Throw_pickedObjects();
        bThrwObjPicked = false;
    }

    /// <summary>Throws the object in the hero's hand. Called by the animation at the moment in which the hand opens.</summary>
    public void Throw_pickedObjects()
    {
        isThrowing = false;
        if (bGameOver || HeldObject is not { } heldObject) return;
        if (heldObject.Get<Body>() is null)
        {
            heldObject.Tag = QEL_Constants.Tag_ThrowObj;
            AddFlyingBody(heldObject);
            heldObject.Add<QEL_ThrowObjects>();
        }
        pThrow = heldObject.Get<QEL_ThrowObjects>()!;
        float farFlightSeconds = isAIplayerAvailable ? Ballistics.CalculateFlightSeconds(DistanceToRobber, ChasedRobberPath.speed, ThrowAngleDegrees) : 0.5f;
        Vector3 targetPosition =
            FindTarPosForKick_ThrowObjects(ChooseFlightSeconds(player.Position, 0.25f, 0.35f, farFlightSeconds), out float flightDistance);
        pThrow.vel = Ballistics.CalculateVelocity(
            Hero_HandWristPos!.Position, targetPosition + QEL_Constants.HeroHeight / 2.5f * WorldSpace.Up, flightDistance, ThrowAngleDegrees);
        pThrow.dir = pThrow.vel.Normalized();
        bPickdObjCanThrow = true;
        QEL_AnimStatesCntrler.dThrowObjTrueTime = Clock.SceneTime;
        RemoveTakenObject(PlayerObj.pObj.objFrDraw, QEL_Objects.ThrowObj_Placed_Pos);
        if (CurrentChallenge == ChallengesTypes.CT_Throw) nNoOfChallengeObjHeroMissed++;
    }

    // ---- Aiming

    /// <summary>Returns one of three flight times, depending on the distance to the robber.</summary>
    private float ChooseFlightSeconds(Vector3 startPosition, float shortestSeconds, float mediumSeconds, float longestSeconds)
    {
        float distance = isAIplayerAvailable ? Vector3.Distance(startPosition, QEL_AIPlayer.AI_Player!.Position) : float.MaxValue;
        return distance switch { < 1.25f => shortestSeconds, < 1.5f => mediumSeconds, _ => longestSeconds };
    }

    /// <summary>Returns the target position of a kick or throw at the running robber, and how far the object has to fly.</summary>
    public Vector3 FindTarPosForKick_ThrowObjects(float fTravelTime, out float dist)
    {
        QEL_PathInfo heroPath = PlayerObj;
        int streetIndex = heroPath.currentPathIndex, waypoint = heroPath.currentPoint;
        dist = Math.Max(Ballistics.MinFlightDistance, PredictRobberDistance(fTravelTime) ?? FlightDistanceWithoutRobber);
        if (heroPath.bMovingFinishdInPath) dist += 0.55f;

        // The distance to the target is measured from a waypoint that the hero has already passed.
        int startWaypoint;
        if (heroPath.bTraverseReverse) startWaypoint = Math.Max(waypoint - 1, 1);
        else startWaypoint = waypoint == heroPath.pointCount[streetIndex] - 1 ? waypoint - 1 : waypoint;
        float distancePassed = heroPath.bMovingFinishdInPath ? 0 : Vector3.Distance(heroPath.GetWaypoint(streetIndex, startWaypoint), PlayerCurPos);
        float targetDistance = distancePassed + Ballistics.CalculateAimDistance(dist);
        return heroPath.FindThrowTarget(streetIndex, startWaypoint, targetDistance, heroPath.bTraverseReverse, Side.Straight)
            .GetPositionInLane(isAIplayerAvailable ? QEL_AIPlayer.AI_offset_Laneoffset : offset_Laneoffset);
    }

    /// <summary>
    /// Predicts how far the robber will be ahead of the hero after some seconds, measured along the street. Returns null if the robber is neither
    /// visible on the hero's street nor on the one that continues it straight on.
    /// </summary>
    private float? PredictRobberDistance(float flightSeconds)
    {
        if (!isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robberPath) return null;

        QEL_PathInfo heroPath = PlayerObj;
        if (robberPath.currentPathIndex == heroPath.currentPathIndex && isTargetVisible(_MainCam_Component, QEL_AIPlayer.AI_Player!))
        {
            float speedMultiplier = IsInChase ? QEL_Constants.fGlobal_Spd_Multiplier : 1;
            return robberPath.fDistFrmStrtPnt + robberPath.speed * flightSeconds * speedMultiplier - heroPath.fDistFrmStrtPnt;
        }
        if (robberPath.currentPathIndex == heroPath.getAdjPathID(heroPath.currentPathIndex, heroPath.bTraverseReverse, Side.Straight))
            return heroPath.DistanceToStreetEnd + robberPath.fDistFrmStrtPnt + robberPath.speed * flightSeconds + 1; // 1 for the junction between the two streets
        return null;
    }

    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => myCam.IsOnScreen(AiPlayeronCam.Position);
}
