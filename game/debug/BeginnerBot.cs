/*
 * Plays the hero from the tutorial's visible gestures, pressing each one's key after a random
 * reaction time. Each ControlHero call first lets TryPressRandomKey act, and when that returns
 * true, the pending gesture is dropped. Otherwise a due gesture is pressed and the gesture shown
 * at that moment is scheduled next. Delays and bursts of random keys are measured against
 * Clock.RealTime.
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

    private const double MinSecondsToCancelKeyPress = 0.2, MaxRandomKeysSeconds = 2, MaxSecondsBetweenKeys = 0.2;

    private readonly SeededRandom random = new(seed);
    private LessonGesture nextGesture = LessonGesture.None;
    private double gestureKeyTime, randomKeysEndTime, nextRandomKeyTime;

    protected override void ControlHero()
    {
        if (TryPressRandomKey())
        {
            nextGesture = LessonGesture.None;
            return;
        }
        LessonGesture shownGesture = Game.Screens.GestureHint.VisibleGesture;
        bool isDue = nextGesture != LessonGesture.None && Clock.RealTime >= gestureKeyTime;
        if (isDue) PressKey(GetKey(nextGesture));
        // Like a person, the bot can't stop in the last moment before a key press.
        bool canChange = nextGesture == LessonGesture.None || Clock.RealTime < gestureKeyTime - MinSecondsToCancelKeyPress;
        // After a press this goes on even if the hint is unchanged, so a gesture that stays
        // visible is repeated after a new delay.
        if (!isDue && (shownGesture == nextGesture || !canChange)) return;
        nextGesture = shownGesture;
        // With the default limits, a random value of 0.5 gives 0.3 + 1.8 * 0.5 = 1.2 seconds.
        gestureKeyTime = Clock.RealTime + minReactionSeconds + (maxReactionSeconds - minReactionSeconds) * random.NextDouble();
    }

    private static Key GetKey(LessonGesture gesture) => gesture switch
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
        if (mistakeCount > 0 && time >= randomKeysEndTime && random.Next(0, 40) == 0)
            randomKeysEndTime = time + MaxRandomKeysSeconds * random.NextDouble();
        if (mistakeCount == 0 || time >= randomKeysEndTime) return false;
        // Returning true between two random keys keeps tutorial gestures suppressed for the whole
        // burst.
        if (time < nextRandomKeyTime) return true;

        nextRandomKeyTime = time + MaxSecondsBetweenKeys * random.NextDouble();
        // Counts single keys, not bursts, so a burst ends early when this reaches zero.
        mistakeCount--;
        return PressKey(random.Next(0, 30) == 0 ? Key.Back : gestureKeys[random.Next(0, gestureKeys.Length)]);
    }
}
