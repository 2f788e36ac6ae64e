using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows clouds of dust where a runner jumps, lands, skids, falls or is dragged along.</summary>
public sealed class RunnerDust : Component
{
    private enum DustCause { Step, Landing, Skid, Fall, Drag }

    // The animations that raise dust, and the progress (0 to 1) at which the dust appears.
    private static readonly (string State, float Progress, DustCause Cause)[] dustTriggers =
    [
        ("Jump", 0.02f, DustCause.Step), ("LeftLaneShift", 0.1f, DustCause.Step), ("RightLaneShift", 0.1f, DustCause.Step),
        ("Jump", 0.5f, DustCause.Landing), ("Sliding", 0.08f, DustCause.Skid), ("UTurn", 0.13f, DustCause.Skid),
        ("Caught", 0.26f, DustCause.Fall), ("Caught", 0.3f, DustCause.Drag), ("Walking", 0.1f, DustCause.Skid),
        ("GameOver", 0.41f, DustCause.Fall), ("FallBack", 0.42f, DustCause.Fall), ("360SpinDeath", 0.75f, DustCause.Fall),
        ("RunToStop", 0.53f, DustCause.Fall),
    ];

    private const int MaxCloudCount = 8;
    private const float SkidDustSeconds = 0.42f, DragSeconds = 2, MinDragSpeed = 0.3f, CloudIntervalSeconds = 0.055f;

    // The distance of the two trails of dust from a sliding runner. Otherwise the dust would hide him.
    private const float TrailDistance = 0.17f;

    // The height at which a cloud appears, so that the road doesn't hide its lower part.
    private const float CloudHeightAboveRoad = 0.055f;

    private readonly bool[] areTriggersActive = new bool[dustTriggers.Length];
    private Animator? animator;
    private SceneObject? hipObject;
    private EffectPool? cloudPool;
    private Vector3 lastRunnerPosition, runnerVelocity;
    private double skidEndTime, dragEndTime, nextCloudTime; // compared with Physics.Time
    private bool isNextCloudOnRight;

    public override void OnStarted()
    {
        animator = Object.Get<Animator>();
        hipObject = Object.FindChild("Body/hip");
        cloudPool = new("People/Dust", MaxCloudCount);
        lastRunnerPosition = Object.Position;
    }

    // The clouds aren't children of the runner, so they would remain in the scene.
    public override void OnRemoved() => cloudPool?.DestroyCopies();

    public override void FrameStep()
    {
        if (Physics.IsPaused) return;
        Vector3 position = Object.Position;
        if (Clock.DeltaTime > 0) runnerVelocity = (position - lastRunnerPosition) / Clock.DeltaTime;
        lastRunnerPosition = position;

        string? stateName = animator?.CurrentStateName;
        for (int i = 0; i < dustTriggers.Length; i++)
        {
            bool wasTriggered = areTriggersActive[i];
            areTriggersActive[i] = stateName == dustTriggers[i].State && animator!.StateProgress >= dustTriggers[i].Progress;
            if (areTriggersActive[i] && !wasTriggered) StartDust(dustTriggers[i].Cause);
        }

        bool skids = Physics.Time < skidEndTime, isDragged = Physics.Time < dragEndTime && runnerVelocity.Length() >= MinDragSpeed;
        if (!skids && !isDragged || Physics.Time < nextCloudTime) return;
        isNextCloudOnRight = !isNextCloudOnRight;
        ShowCloud(0.65f, 0.4f, Object.Forward * 0.12f + Object.Right * (isNextCloudOnRight ? TrailDistance : -TrailDistance));
        nextCloudTime = Physics.Time + CloudIntervalSeconds;
    }

    private void StartDust(DustCause cause)
    {
        switch (cause)
        {
            case DustCause.Step: ShowCloud(0.5f, 0.75f); break;
            case DustCause.Landing: ShowCloud(1, 0.85f); break;
            case DustCause.Skid: skidEndTime = Physics.Time + SkidDustSeconds; break;
            case DustCause.Drag: dragEndTime = Physics.Time + DragSeconds; break;
            case DustCause.Fall: ShowCloud(1.7f, 0, Object.Forward * 0.2f); break; // behind the body, as seen by the player
        }
    }

    private void ShowCloud(float size, float runnerVelocityFactor, Vector3 offset = default)
    {
        Vector3 groundPosition = (hipObject ?? Object).Position with { Y = Object.Position.Y };
        Vector3 cloudPosition = groundPosition + offset + WorldSpace.Up * (CloudHeightAboveRoad * size);
        cloudPool!.PlayEffect(cloudPosition, runnerVelocity * runnerVelocityFactor + WorldSpace.Up * 0.12f, size);
    }
}
