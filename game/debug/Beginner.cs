using Engine;

namespace Game;

/// <summary>
/// Somebody who plays for the first time: he does what the hand shows, so many seconds after he sees it, and nothing else.
/// Or he first hammers on any keys now and then, until he has made so many mistakes.
/// </summary>
internal sealed class Beginner(QEL_Hero hero, int seed, double quickest = 0.3, double slowest = 2.1, int mistakes = 0) : Player(hero)
{
    private static readonly Key[] gestures = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space];

    private const double Reflex = 0.2, LongestFit = 2, BetweenKeys = 0.2;

    private readonly Dice dice = new(seed);
    private int seen = -1;
    private double due, calmFrom, nextKey;

    protected override void Run()
    {
        if (Hammers())
        {
            seen = -1;
            return;
        }
        int shown = TutorialHandTapScript.Gesture;
        bool acts = seen >= 0 && Clock.Running >= due;
        if (acts) press(gestures[seen]);
        // What his fingers have begun he does, even if the hand is gone.
        if (acts || shown != seen && (seen < 0 || Clock.Running < due - Reflex)) (seen, due) = (shown, Clock.Running + quickest + (slowest - quickest) * dice.NextReal());
    }

    private bool Hammers()
    {
        double now = Clock.Running;
        if (mistakes > 0 && now >= calmFrom && dice.Next(0, 40) == 0) calmFrom = now + LongestFit * dice.NextReal();
        if (mistakes == 0 || now >= calmFrom) return false;
        if (now < nextKey) return true;

        nextKey = now + BetweenKeys * dice.NextReal();
        mistakes--;
        return press(dice.Next(0, 30) == 0 ? Key.Back : gestures[dice.Next(0, gestures.Length)]);
    }
}
