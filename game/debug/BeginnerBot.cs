using Engine;

namespace Game;

/// <summary>
/// A bot that plays like a beginner. It only does what the hand shows, after a random reaction time. If it
/// is given a number of mistakes, it first presses random keys now and then, until it has made that many.
/// </summary>
internal sealed class BeginnerBot(QEL_Hero hero, int seed, double quickest = 0.3, double slowest = 2.1, int mistakes = 0) : Player(hero)
{
    private static readonly Key[] gestures = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space];

    private const double CommitSeconds = 0.2, MaxBurstSeconds = 2, MaxSecondsBetweenKeys = 0.2;

    private readonly SeededRandom dice = new(seed);
    private int gesture = -1;
    private double gestureTime, burstEnd, nextKeyTime;

    protected override void Run()
    {
        if (PressRandomKeys())
        {
            gesture = -1;
            return;
        }
        int shown = TutorialHandTapScript.Gesture;
        bool acts = gesture >= 0 && Clock.RealTime >= gestureTime;
        if (acts) press(gestures[gesture]);
        // Shortly before the key press, the bot can't stop any more, even if the hand has disappeared.
        if (acts || shown != gesture && (gesture < 0 || Clock.RealTime < gestureTime - CommitSeconds)) (gesture, gestureTime) = (shown, Clock.RealTime + quickest + (slowest - quickest) * dice.NextDouble());
    }

    private bool PressRandomKeys()
    {
        double now = Clock.RealTime;
        if (mistakes > 0 && now >= burstEnd && dice.Next(0, 40) == 0) burstEnd = now + MaxBurstSeconds * dice.NextDouble();
        if (mistakes == 0 || now >= burstEnd) return false;
        if (now < nextKeyTime) return true;

        nextKeyTime = now + MaxSecondsBetweenKeys * dice.NextDouble();
        mistakes--;
        return press(dice.Next(0, 30) == 0 ? Key.Back : gestures[dice.Next(0, gestures.Length)]);
    }
}
