using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows clouds of dust where a runner jumps, lands, skids, falls or is dragged along.</summary>
public sealed class Dust : Component
{
    private enum Cause { Step, Landing, Skid, Fall, Drag }

    // The animation states that raise dust. Each does so when this part of its animation has been played (0 to 1).
    private static readonly (string State, float Progress, Cause Cause)[] triggers =
    [
        ("Jump", 0.02f, Cause.Step), ("LeftLaneShift", 0.1f, Cause.Step), ("RightLaneShift", 0.1f, Cause.Step),
        ("Jump", 0.5f, Cause.Landing), ("Sliding", 0.08f, Cause.Skid), ("UTurn", 0.13f, Cause.Skid), ("Caught", 0.26f, Cause.Fall), ("Caught", 0.3f, Cause.Drag), ("Walking", 0.1f, Cause.Skid),
        ("GameOver", 0.41f, Cause.Fall), ("FallBack", 0.42f, Cause.Fall), ("360SpinDeath", 0.75f, Cause.Fall), ("RunToStop", 0.53f, Cause.Fall),
    ];

    private const int MaxClouds = 8;
    private const float SkidSeconds = 0.42f, DragSeconds = 2, MinDragSpeed = 0.3f, CloudInterval = 0.055f;

    // The height at which a cloud appears. Any lower, the road would hide its lower part.
    private const float HeightAboveRoad = 0.055f;

    private readonly bool[] triggered = new bool[triggers.Length];
    private Animator? animator;
    private SceneObject? hip;
    private EffectPool? clouds;
    private Vector3 lastPosition, velocity;
    private Deadline skidEnds, dragEnds, cloudDue;

    public override void OnStarted()
    {
        animator = Object.Get<Animator>();
        hip = Object.FindChild("Body/hip");
        clouds = new("People/Dust", MaxClouds);
        lastPosition = Object.Position;
    }

    // The clouds are separate objects. Without this, the clouds of robbers from earlier chases would remain in the scene.
    public override void OnRemoved() => clouds?.Destroy();

    public override void FrameStep()
    {
        Vector3 now = Object.Position;
        if (Clock.DeltaTime > 0) velocity = (now - lastPosition) / Clock.DeltaTime;
        lastPosition = now;

        string? state = animator?.CurrentStateName;
        for (int i = 0; i < triggers.Length; i++)
        {
            bool wasTriggered = triggered[i];
            triggered[i] = state == triggers[i].State && animator!.StateProgress >= triggers[i].Progress;
            if (triggered[i] && !wasTriggered) showDust(triggers[i].Cause);
        }

        bool skids = !skidEnds.HasPassed, isDragged = !dragEnds.HasPassed && velocity.Length() >= MinDragSpeed;
        if (!skids && !isDragged || !cloudDue.HasPassed) return;
        raiseCloud(0.8f, 0.55f, ahead: 0.12f);
        cloudDue = Deadline.FromNow(CloudInterval);
    }

    private void showDust(Cause why)
    {
        switch (why)
        {
            case Cause.Step: raiseCloud(0.5f, 0.75f); break;
            case Cause.Landing: raiseCloud(1, 0.85f); break;
            case Cause.Skid: skidEnds = Deadline.FromNow(SkidSeconds); break;
            case Cause.Drag: dragEnds = Deadline.FromNow(DragSeconds); break;
            case Cause.Fall: raiseCloud(1.7f, 0); break;
        }
    }

    private void raiseCloud(float strength, float follows, float ahead = 0)
    {
        Vector3 under = (hip ?? Object).Position with { Y = Object.Position.Y };
        clouds!.Play(under + Object.Forward * ahead + WorldSpace.Up * (HeightAboveRoad * strength), velocity * follows + WorldSpace.Up * 0.12f, strength);
    }
}
