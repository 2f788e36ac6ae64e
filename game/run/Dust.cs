using System.Numerics;
using Engine;

namespace Game;

/// <summary>The dust that a runner raises where he lands, skids and falls.</summary>
public sealed class Dust : Component
{
    private enum Cause { Step, Landing, Skid, Fall, Drag }

    // In which state of his controller, and how far through it.
    private static readonly (string State, float Progress, Cause Why)[] moments =
    [
        ("Jump", 0.02f, Cause.Step), ("LeftLaneShift", 0.1f, Cause.Step), ("RightLaneShift", 0.1f, Cause.Step),
        ("Jump", 0.5f, Cause.Landing), ("Sliding", 0.08f, Cause.Skid), ("UTurn", 0.13f, Cause.Skid), ("Caught", 0.26f, Cause.Fall), ("Caught", 0.3f, Cause.Drag), ("Walking", 0.1f, Cause.Skid),
        ("GameOver", 0.41f, Cause.Fall), ("FallBack", 0.42f, Cause.Fall), ("360SpinDeath", 0.75f, Cause.Fall), ("RunToStop", 0.53f, Cause.Fall),
    ];

    private const int MostClouds = 8;
    private const float SecondsOfSkid = 0.42f, SecondsOfDrag = 2, SlowestDrag = 0.3f, BetweenClouds = 0.055f;

    // The road cuts off what is below it.
    private const float HalfSunk = 0.055f;

    private readonly bool[] passed = new bool[moments.Length];
    private Animator? body;
    private SceneObject? hip;
    private Puffs? clouds;
    private Vector3 last, pace;
    private Deadline skidEnds, dragEnds, cloudDue;

    public override void Started()
    {
        (body, hip) = (Object.Get<Animator>(), Object.Child("Body/hip"));
        clouds = new("People/Dust", MostClouds);
        last = Object.Position;
    }

    // A robber comes and goes with every chase.
    public override void Removed() => clouds?.Destroy();

    public override void FrameStep()
    {
        Vector3 now = Object.Position;
        if (Clock.Frame > 0) pace = (now - last) / Clock.Frame;
        last = now;

        string? state = body?.Present;
        for (int i = 0; i < moments.Length; i++)
        {
            bool was = passed[i];
            passed[i] = state == moments[i].State && body!.Progress >= moments[i].Progress;
            if (passed[i] && !was) answer(moments[i].Why);
        }
        if (skidEnds.Passed && (dragEnds.Passed || pace.Length() < SlowestDrag) || !cloudDue.Passed) return;
        raise(0.8f, 0.55f, ahead: 0.12f);
        cloudDue = Deadline.In(BetweenClouds);
    }

    private void answer(Cause why)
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
        clouds!.Rise(under + Object.Ahead * ahead + Space.Up * (HalfSunk * strength), pace * follows + Space.Up * 0.12f, strength);
    }
}
