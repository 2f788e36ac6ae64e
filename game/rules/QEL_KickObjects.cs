using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves a ball that the hero has kicked or run into. A kicked ball follows the robber along a curve while it can hit him, and then flies on freely.
/// </summary>
public sealed class QEL_KickObjects : Component
{
    private const float MaxRobberDistance = 30, MinRobberDistance = 1, ChestHeight = 0.2f, ArcHeight = 0.5f;

    public Body Rb = null!;

    /// <summary>The strength and direction of the impulse that knocks the ball aside.</summary>
    public float fMovForce = 1.5f;
    public Vector3 dir;

    /// <summary>The velocity of a kicked ball that doesn't follow the robber.</summary>
    public Vector3 vel;

    /// <summary>Whether the ball still follows the robber.</summary>
    public bool canFollow = true;

    /// <summary>Whether the ball has hit the robber or reached the end of its curve.</summary>
    public bool didCollide;

    /// <summary>Whether the ball has been kicked or knocked aside.</summary>
    public bool btest;

    /// <summary>The start, end and control point of the ball's curve.</summary>
    public Vector3 source, target, mid;

    /// <summary>The progress of the ball on its curve from 0 to 1, and how fast this value increases.</summary>
    public float currTime, speed = 1.7f;

    public float currRot;

    /// <summary>The lane offset of the robber when the ball was kicked.</summary>
    public float AI_LaneOffset;

    /// <summary>Whether the hero has run into the ball instead of kicking it.</summary>
    private bool isKnockedAside;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static Vector3 RobberPosition => QEL_AIPlayer.AI_Player!.Position;

    public override void OnStarted() => Rb = Object.Get<Body>()!;

    public override void FixedStep()
    {
        if (QEL_Hero.bPauseButton) return;
        if (canFollow) canFollow = CanHitRobber() && isTargetVisible(Hero._MainCam_Component, QEL_AIPlayer.AI_Player!);
        if (QEL_Hero.bGameOver)
        {
            ReleaseBall();
            return;
        }
        if (!btest && QEL_Hero.bkickObjFly) StartFlight();
        else if (!btest && QEL_Hero.bKickObjMoving && QEL_Hero.AnimationState != Human_Animation_Types.Human_Anim_Jumping) KnockAside();
        if (!btest || isKnockedAside) return;

        // The ball doesn't follow a robber who changes lanes.
        if (didCollide || !canFollow || QEL_AIPlayer.AI_DestinationOffset != AI_LaneOffset) ReleaseBall();
        else FollowRobber();
    }

    /// <summary>Whether the robber is ahead of the hero and near enough for the ball to follow him.</summary>
    private static bool CanHitRobber()
    {
        if (!Hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robberPath || QEL_AIPlayer.AI_Player is not { IsDestroyed: false })
            return false;
        QEL_PathInfo heroPath = Hero.PlayerObj;
        if (!IsRobberAhead(robberPath, heroPath) || QEL_AIPlayer.bTurning || Vector3.Distance(RobberPosition, Hero.player.Position) > MaxRobberDistance)
            return false;
        if (robberPath.currentPathIndex != heroPath.currentPathIndex) return true;
        return robberPath.bTraverseReverse == heroPath.bTraverseReverse
            && (heroPath.bTraverseReverse ? robberPath.currentPoint <= heroPath.currentPoint : robberPath.currentPoint >= heroPath.currentPoint);
    }

    /// <summary>Whether the robber is on the hero's street or on the one that continues it straight on.</summary>
    private static bool IsRobberAhead(QEL_PathInfo robberPath, QEL_PathInfo heroPath) => robberPath.currentPathIndex == heroPath.currentPathIndex
        || robberPath.currentPathIndex == heroPath.getAdjPathID(heroPath.currentPathIndex, heroPath.bTraverseReverse, Side.Straight);

    private void StartFlight()
    {
        btest = true;
        if (Object.Get<CapsuleCollider>() is { } ballCollider) ballCollider.IsEnabled = true;
        if (Object.FindChild("TrailRenderer")?.Get<Trail>() is { } trail) trail.IsEnabled = true;
        source = Object.Position;
        currTime = 0.01f;
        canFollow = CanHitRobber();
        if (canFollow)
        {
            AI_LaneOffset = QEL_AIPlayer.AI_DestinationOffset;
            float distance = Vector3.Distance(RobberPosition, Object.Position);
            if (distance < 2) speed = 5 - distance;
            Vector3 screenPosition = Hero._MainCam_Component.WorldToScreen(RobberPosition);
            canFollow = distance is >= MinRobberDistance and <= MaxRobberDistance && !(screenPosition.X < 0 && screenPosition.Z < 0);
        }
        if (canFollow) return;
        ReleaseBall();
        Rb.Velocity = vel;
        Rb.ApplyTorque(vel / 2);
    }

    private void KnockAside()
    {
        btest = isKnockedAside = true;
        ReleaseBall();
        Rb.ApplyImpulse(dir * fMovForce);
    }

    /// <summary>Lets the ball fly on freely, so that it falls to the ground.</summary>
    private void ReleaseBall()
    {
        canFollow = false;
        Rb.IsKinematic = false;
        Rb.HasGravity = true;
    }

    private void FollowRobber()
    {
        float progress = Math.Min(currTime, 1);
        target = RobberPosition + ChestHeight * WorldSpace.Up;
        mid = (source + target) / 2 + ArcHeight * WorldSpace.Up;
        Object.Rotation = WorldSpace.CreateRotationFromAngles(new(currRot, 0, 0));
        Vector3 position = QEL_Animator.Bezier_3D(source, mid, target, progress, 1);
        Rb.Velocity = (position - Object.Position) / Clock.FixedStepSeconds; // so that the ball flies on when it stops following the robber
        Object.Position = position;
        currTime += Clock.FixedStepSeconds * speed + 0.01f * Math.Max(1, Hero.PlayerObj.speed / 3.85f);
        didCollide = progress == 1;
    }

    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => Hero.isTargetVisible(myCam, AiPlayeronCam);
}
