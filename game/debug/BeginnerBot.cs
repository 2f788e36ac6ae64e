using Engine;

namespace Game;

/// <summary>
/// A bot that plays like a beginner. It only makes the gestures that the hand on the screen demonstrates, after a random reaction time. With a
/// number of mistakes, it also presses random keys now and then, until it has pressed that many.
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
        // Like a person, the bot can't stop in the last moment before it presses the key, even if the hand has disappeared.
        bool canChange = gesture < 0 || Clock.RealTime < gestureTime - CommitSeconds;
        if (!acts && (shown == gesture || !canChange)) return;
        gesture = shown;
        gestureTime = Clock.RealTime + quickest + (slowest - quickest) * dice.NextDouble();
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
