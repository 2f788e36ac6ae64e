using Engine;

namespace Game;

/// <summary>Somebody who plays for the first time: he does what the hand shows, so many seconds after he sees it, and nothing else.</summary>
internal sealed class Beginner(QEL_Hero hero, int seed, double quickest = 0.3, double slowest = 2.1) : Player(hero)
{
    private static readonly Key[] gestures = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space];

    private const double Reflex = 0.2;

    private readonly Dice dice = new(seed);
    private int seen = -1;
    private double due;

    protected override void Run()
    {
        int shown = TutorialHandTapScript.Gesture;
        bool acts = seen >= 0 && Clock.Running >= due;
        if (acts) press(gestures[seen]);
        // What his fingers have begun he does, even if the hand is gone.
        if (acts || shown != seen && (seen < 0 || Clock.Running < due - Reflex)) (seen, due) = (shown, Clock.Running + quickest + (slowest - quickest) * dice.NextReal());
    }
}
