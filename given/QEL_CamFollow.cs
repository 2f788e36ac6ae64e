using System.Numerics;
using Engine;

namespace Game;

/// <summary>A point of the hero's trail: his position at that time, and the segment of the street on which he was.</summary>
public sealed class QEL_CamPositions(
    Vector3 centrePos, Vector3 movingPos, float distFrmLastPos, int pathId, int currentPointId,
    Vector3 prevPos, Vector3 curPos, Vector3 nextPos, Vector3 endPos, bool movingBetweenPath, float timeSinceLastUpdate)
{
    /// <summary>The point on the centre line of the street, and the hero's actual position.</summary>
    public Vector3 CentrePos = centrePos, MovingPos = movingPos;

    public float fDistFrmLastPos = distFrmLastPos, fTimeSinceLastUpdate = timeSinceLastUpdate;
    public int nPathId = pathId, nCurrentPointId = currentPointId;
    public Vector3 PrevPos = prevPos, CurPos = curPos, NextPos = nextPos, EndPos = endPos;
    public bool bMovingBetweenPath = movingBetweenPath;
}

/// <summary>A camera that follows the hero on his trail. The game itself uses <see cref="FollowCamera"/>.</summary>
public sealed class QEL_CamFollow : Component
{
    private const float HeightAboveTrail = 0.65f, DistanceFromIntro = 0.6f;

    public static Vector3 CamCurPos, CameraStartingPos;

    public SceneObject? target, introTarget, introLookAt;
    public PelloranGame? pHero;
    public Vector3 CamPos;
    public float chec = 0.9f, fCamdistFrmTarget = 1.5f, fXtraDistFrmTar = 0.25f, heightDamping = 2.75f;

    public override void OnStarted()
    {
        target = Scene.FindTagged(Constants.PlayerTag);
        pHero = target?.Get<PelloranGame>();
        CamPos = Vector3.Zero;
        chec = 0.9f;
    }

    public override void LateFrameStep()
    {
        if (GameIntro.IsOver && pHero is { Run: { HasStarted: true, Robbery.IsOver: true } })
        {
            if (!Physics.IsPaused) FollowTrail(pHero);
        }
        else if (introTarget is { IsDestroyed: false }) WatchIntro(introTarget.Position);
    }

    private void FollowTrail(PelloranGame game)
    {
        CamPos = PointBehind(game);
        Vector3 way = CamPos - CamCurPos;
        CamCurPos += way.Length() * (0.8f * way.Normalized() + 0.2f * (game.Run.Runner.LanePosition - CamCurPos).Normalized());
        Object.Position = CamCurPos + WorldSpace.Up * HeightAboveTrail;
        Object.LookAt(game.Run.Runner.LanePosition + WorldSpace.Up * Constants.HeroHeight);
        ForgetOldSteps();
    }

    private Vector3 PointBehind(PelloranGame game)
    {
        List<QEL_CamPositions> trail = PelloranGame.pQelCamPos;
        float left = fCamdistFrmTarget;
        for (int i = trail.Count - 1; i > 0; i--)
        {
            float step = trail[i].fDistFrmLastPos;
            if (step >= left) return Vector3.Lerp(place(trail[i], game), place(trail[i - 1], game), step > 0 ? left / step : 0);
            left -= step;
        }
        return CameraStartingPos;
    }

    private static Vector3 place(QEL_CamPositions step, PelloranGame game) =>
        step.bMovingBetweenPath || game.Hero.Path.IsInJunction
            ? step.MovingPos
            : step.CentrePos + RunnerPath.GetRightDirection(step.NextPos - step.CurPos) * game.Run.Lanes.LaneOffset;

    private void ForgetOldSteps()
    {
        List<QEL_CamPositions> trail = PelloranGame.pQelCamPos;
        float behind = 0;
        for (int i = trail.Count - 1; i >= 0; i--)
        {
            if (behind > fCamdistFrmTarget * (1 + fXtraDistFrmTar))
            {
                trail.RemoveRange(0, i + 1);
                return;
            }
            behind += trail[i].fDistFrmLastPos;
        }
    }

    private void WatchIntro(Vector3 point)
    {
        float height = Object.Position.Y;
        height += (point.Y + 0.5f - height) * Math.Min(1, heightDamping * Clock.DeltaTime);
        Object.Position = new(point.X, height, point.Z - DistanceFromIntro);
        if (introLookAt is { IsDestroyed: false } at) Object.LookAt(at.Position with { Y = chec });
    }

    /// <summary>Returns the next point of the camera: the same distance further on, but slightly towards the player.</summary>
    public static Vector3 FindAvgPosFrCamera(Vector3 prev, Vector3 cur, Vector3 player)
    {
        Vector3 way = 0.8f * (cur - prev).Normalized() + 0.2f * (player - prev).Normalized();
        return prev + way.Normalized() * Vector3.Distance(prev, cur);
    }
}
