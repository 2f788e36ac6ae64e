using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A ball that the hero has kicked or run into. A kicked ball follows the robber along a
/// curve as long as he can be hit. After that it flies on freely.
/// </summary>
public sealed class QEL_KickObjects : Component
{
    private const float MaxShotDistance = 30, MinShotDistance = 1, ChestHeight = 0.2f, ArcHeight = 0.5f;

    public Body Rb = null!;

    /// <summary>How hard and in which direction the ball is knocked aside.</summary>
    public float fMovForce = 1.5f;
    public Vector3 dir;

    /// <summary>The velocity of a kicked ball that doesn't follow the robber.</summary>
    public Vector3 vel;

    public bool canFollow = true;

    /// <summary>Whether the ball has hit the robber or reached the end of its curve.</summary>
    public bool didCollide;

    /// <summary>Whether the ball has been kicked or knocked aside.</summary>
    public bool btest;

    /// <summary>The curve of the ball, and its position on the curve from 0 to 1.</summary>
    public Vector3 source, target, mid;
    public float currTime, speed = 1.7f;

    public float currRot, AI_LaneOffset;

    private bool isPushed;

    private static QEL_Hero Hero => QEL_GameView.pHero;
    private static Vector3 Robber => QEL_AIPlayer.AI_Player!.Position;

    public override void OnStarted()
    {
        Rb = Object.Get<Body>()!;
        (Rb.Mass, Rb.Drag, Rb.SpinDrag, Rb.IsKinematic, Rb.HasGravity) = (1, 0, 0, true, false);
    }

    public override void FixedStep()
    {
        if (QEL_Hero.bPauseButton) return;
        if (canFollow) canFollow = CanBeHit() && isTargetVisible(Hero._MainCam_Component, QEL_AIPlayer.AI_Player!);
        if (QEL_Hero.bGameOver)
        {
            release();
            return;
        }
        if (!btest && QEL_Hero.bkickObjFly) beginFlight();
        else if (!btest && QEL_Hero.bKickObjMoving && QEL_AnimStatesCntrler.nHeroAnimState != (int)Human_Animation_Types.Human_Anim_Jumping) push();
        if (!btest || isPushed) return;

        // A robber who changes lanes escapes.
        if (didCollide || !canFollow || QEL_AIPlayer.AI_DestinationOffset != AI_LaneOffset) release();
        else followRobber();
    }

    private static bool CanBeHit()
    {
        if (!Hero.isAIplayerAvailable || QEL_AIPlayer.AI_PlayerObj is not { } robber || QEL_AIPlayer.AI_Player is not { IsDestroyed: false }) return false;
        QEL_PathInfo hero = Hero.PlayerObj;
        if (!IsAhead(robber, hero) || QEL_AIPlayer.bTurning || Vector3.Distance(Robber, Hero.player.Position) > MaxShotDistance) return false;
        if (robber.currentPathIndex != hero.currentPathIndex) return true;
        return robber.bTraverseReverse == hero.bTraverseReverse
            && (hero.bTraverseReverse ? robber.currentPoint <= hero.currentPoint : robber.currentPoint >= hero.currentPoint);
    }

    private static bool IsAhead(QEL_PathInfo robber, QEL_PathInfo hero) => robber.currentPathIndex == hero.currentPathIndex
        || robber.currentPathIndex == hero.getAdjPathID(hero.currentPathIndex, hero.bTraverseReverse, 0);

    private void beginFlight()
    {
        btest = true;
        if (Object.Get<CapsuleCollider>() is { } hull) hull.IsEnabled = true;
        if (Object.FindChild("TrailRenderer")?.Get<Trail>() is { } trail) trail.IsEnabled = true;
        source = Object.Position;
        currTime = 0.01f;
        canFollow = CanBeHit();
        if (canFollow)
        {
            AI_LaneOffset = QEL_AIPlayer.AI_DestinationOffset;
            float distance = Vector3.Distance(Robber, Object.Position);
            if (distance < 2) speed = 5 - distance;
            Vector3 seen = Hero._MainCam_Component.WorldToScreen(Robber);
            canFollow = distance is >= MinShotDistance and <= MaxShotDistance && !(seen.X < 0 && seen.Z < 0);
        }
        if (canFollow) return;
        release();
        Rb.Velocity = vel;
        Rb.ApplyTorque(vel / 2);
    }

    private void push()
    {
        btest = isPushed = true;
        release();
        Rb.ApplyImpulse(dir * fMovForce);
    }

    private void release()
    {
        canFollow = false;
        (Rb.IsKinematic, Rb.HasGravity) = (false, true);
    }

    private void followRobber()
    {
        float part = Math.Min(currTime, 1);
        target = Robber + ChestHeight * WorldSpace.Up;
        mid = (source + target) / 2 + ArcHeight * WorldSpace.Up;
        Object.Rotation = WorldSpace.FromAngles(new(currRot, 0, 0));
        Vector3 place = QEL_Animator.Bezier_3D(source, mid, target, part, 1);
        Rb.Velocity = (place - Object.Position) / Clock.FixedStepSeconds; // so that the ball flies on when it stops following
        Object.Position = place;
        currTime += Clock.FixedStepSeconds * speed + 0.01f * Math.Max(1, Hero.PlayerObj.speed / 3.85f);
        didCollide = part == 1;
    }

    public bool isTargetVisible(Camera myCam, SceneObject AiPlayeronCam) => Hero.isTargetVisible(myCam, AiPlayeronCam);
}
