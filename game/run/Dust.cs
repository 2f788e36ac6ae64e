using System.Numerics;
using Engine;

namespace Game;

/// <summary>Shows clouds of dust where a runner takes off, lands, skids, falls or is dragged along.</summary>
public sealed class Dust : Component
{
    private enum Cause { Step, Landing, Skid, Fall, Drag }

    // The animation states that raise dust, and how far the animation has played by then (0 to 1).
    private static readonly (string State, float Progress, Cause Why)[] moments =
    [
        ("Jump", 0.02f, Cause.Step), ("LeftLaneShift", 0.1f, Cause.Step), ("RightLaneShift", 0.1f, Cause.Step),
        ("Jump", 0.5f, Cause.Landing), ("Sliding", 0.08f, Cause.Skid), ("UTurn", 0.13f, Cause.Skid), ("Caught", 0.26f, Cause.Fall), ("Caught", 0.3f, Cause.Drag), ("Walking", 0.1f, Cause.Skid),
        ("GameOver", 0.41f, Cause.Fall), ("FallBack", 0.42f, Cause.Fall), ("360SpinDeath", 0.75f, Cause.Fall), ("RunToStop", 0.53f, Cause.Fall),
    ];

    private const int MostClouds = 8;
    private const float SecondsOfSkid = 0.42f, SecondsOfDrag = 2, SlowestDrag = 0.3f, BetweenClouds = 0.055f;

    // The height at which a cloud appears. Any lower, the road would hide its lower part.
    private const float HeightAboveRoad = 0.055f;

    private readonly bool[] passed = new bool[moments.Length];
    private Animator? animator;
    private SceneObject? hip;
    private EffectPool? clouds;
    private Vector3 last, velocity;
    private Deadline skidEnds, dragEnds, cloudDue;

    public override void OnStarted()
    {
        (animator, hip) = (Object.Get<Animator>(), Object.FindChild("Body/hip"));
        clouds = new("People/Dust", MostClouds);
        last = Object.Position;
    }

    // Each chase creates a new robber, so the clouds have to be removed with him.
    public override void OnRemoved() => clouds?.Destroy();

    public override void FrameStep()
    {
        Vector3 now = Object.Position;
        if (Clock.Delta > 0) velocity = (now - last) / Clock.Delta;
        last = now;

        string? state = animator?.StateName;
        for (int i = 0; i < moments.Length; i++)
        {
            bool was = passed[i];
            passed[i] = state == moments[i].State && animator!.Progress >= moments[i].Progress;
            if (passed[i] && !was) react(moments[i].Why);
        }
        if (skidEnds.HasPassed && (dragEnds.HasPassed || velocity.Length() < SlowestDrag) || !cloudDue.HasPassed) return;
        raise(0.8f, 0.55f, ahead: 0.12f);
        cloudDue = Deadline.In(BetweenClouds);
    }

    private void react(Cause why)
    {
        switch (why)
        {
            case Cause.Step: raise(0.5f, 0.75f); break;
            case Cause.Landing: raise(1, 0.85f); break;
            case Cause.Skid: skidEnds = Deadline.In(SecondsOfSkid); break;
            case Cause.Drag: dragEnds = Deadline.In(SecondsOfDrag); break;
            case Cause.Fall: raise(1.7f, 0); break;
        }
    }

    private void raise(float strength, float follows, float ahead = 0)
    {
        Vector3 under = (hip ?? Object).Position with { Y = Object.Position.Y };
        clouds!.Play(under + Object.Forward * ahead + WorldSpace.Up * (HeightAboveRoad * strength), velocity * follows + WorldSpace.Up * 0.12f, strength);
    }
}
