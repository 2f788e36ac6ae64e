using Engine;

namespace Game;

/// <summary>
/// A bot that plays like a beginner. It only does what the hand shows, after a random reaction time. If it
/// is given a number of mistakes, it first presses random keys now and then, until it has made that many.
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
        // Shortly before the key press, the bot can't stop any more, even if the hand has disappeared.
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
