/*
 * Repeats the gesture that the tutorial hint shows, by pressing the matching key after a random
 * delay. Before each frame of a run, ControlHero first lets TryPressRandomKey make a mistake, and
 * follows the hint only if no burst of mistakes is under way. Both share one seeded random
 * generator and measure real time.
 */
using Engine;

namespace Game;

/// <summary>
/// A bot that plays like a beginner: it repeats the gestures that the tutorial demonstrates, with a delay and possibly some mistakes.
/// </summary>
internal sealed class BeginnerBot(PelloranGame game, int seed, double minReactionSeconds = 0.3, double maxReactionSeconds = 2.1, int mistakeCount = 0)
    : BotPlayer(game)
{
    private static readonly Key[] gestureKeys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space];

    private const double MinSecondsToCancelKeyPress = 0.2, MaxRandomKeyPressesSeconds = 2, MaxSecondsBetweenRandomKeyPresses = 0.2;

    private readonly SeededRandom random = new(seed);
    private LessonGesture nextGesture = LessonGesture.None;
    private double nextGestureKeyPressTime, randomKeyPressesEndTime, nextRandomKeyPressTime;

    protected override void ControlHero()
    {
        if (TryPressRandomKey())
        {
            // Forgets the planned gesture, so that a hint still visible after the burst gets a
            // full new reaction delay.
            nextGesture = LessonGesture.None;
            return;
        }
        LessonGesture shownGesture = Game.Screens.GestureHint.VisibleGesture;
        bool isDue = nextGesture != LessonGesture.None && Clock.RealTime >= nextGestureKeyPressTime;
        if (isDue) PressKey(GetKeyForGesture(nextGesture));
        // Like a person, the bot can't stop in the last moment before a key press.
        bool canChange = nextGesture == LessonGesture.None || Clock.RealTime < nextGestureKeyPressTime - MinSecondsToCancelKeyPress;
        // Goes on after a key press even if the hint is unchanged, so a hint that stays visible is
        // repeated after a new delay.
        if (!isDue && (shownGesture == nextGesture || !canChange)) return;
        nextGesture = shownGesture;
        nextGestureKeyPressTime = Clock.RealTime + minReactionSeconds + (maxReactionSeconds - minReactionSeconds) * random.NextDouble();
    }

    private static Key GetKeyForGesture(LessonGesture gesture) => gesture switch
    {
        LessonGesture.Left => Key.Left,
        LessonGesture.Right => Key.Right,
        LessonGesture.Jump => Key.Up,
        LessonGesture.Slide => Key.Down,
        _ => Key.Space,
    };

    private bool TryPressRandomKey()
    {
        double time = Clock.RealTime;
        // Each frame outside a burst has a 1 in 40 chance to start one, as long as mistakes are
        // left.
        if (mistakeCount > 0 && time >= randomKeyPressesEndTime && random.Next(0, 40) == 0)
            randomKeyPressesEndTime = time + MaxRandomKeyPressesSeconds * random.NextDouble();
        if (mistakeCount == 0 || time >= randomKeyPressesEndTime) return false;
        // Returning true between two random presses keeps the hint's gesture suppressed.
        if (time < nextRandomKeyPressTime) return true;

        nextRandomKeyPressTime = time + MaxSecondsBetweenRandomKeyPresses * random.NextDouble();
        mistakeCount--;
        return PressKey(random.Next(0, 30) == 0 ? Key.Back : gestureKeys[random.Next(0, gestureKeys.Length)]);
    }
}
