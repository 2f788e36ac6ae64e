using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Speed lines: white streaks that fly past the camera when the hero runs faster than usual. The faster he runs, the more streaks there are.
/// </summary>
public sealed class SpeedLines : Component
{
    private const int MinStreaks = 6, MaxStreaks = 20; // a single streak would look like a scratch
    private const float MinSpeed = 4.2f, FullEffectSpeed = 6.2f; // the hero's speed for the fewest and for the most streaks
    private const float StartDistance = 4, AirSpeed = 6;

    private readonly Trail[] streaks = new Trail[MaxStreaks];
    private Vector3 wind;
    private int startedCount;

    public override void OnStarted()
    {
        for (int i = 0; i < MaxStreaks; i++)
        {
            streaks[i] = new() { Duration = 0.22f, Width = 0.016f, Color = new(1, 1, 1, 0.9f), IsEnabled = false };
            new SceneObject("Headwind").Add(streaks[i]);
        }
    }

    public override void FrameStep()
    {
        int wanted = WantedStreaks;
        for (int i = 0; i < MaxStreaks; i++)
        {
            Trail streak = streaks[i];
            if (streak.IsEnabled)
            {
                streak.Object.Position += wind * Clock.DeltaTime;
                if (Vector3.Dot(streak.Object.Position - Object.Position, Object.Forward) < 0) streak.IsEnabled = false;
            }
            // Each streak has its own frame in which it may start, otherwise all of them would appear at the same time.
            else if (i < wanted && Clock.FrameCount % MaxStreaks == i) startStreak(streak);
        }
    }

    private static int WantedStreaks
    {
        get
        {
            if (!QEL_GameView.InRun || QEL_Hero.bPauseButton) return 0;

            QEL_Hero hero = QEL_GameView.pHero;
            float effect = hero.bSpdInc ? 1 : (hero.PlayerObj.speed - MinSpeed) / (FullEffectSpeed - MinSpeed); // from 0 to 1
            return effect > 0 ? MinStreaks + (int)((MaxStreaks - MinStreaks) * Math.Min(effect, 1)) : 0;
        }
    }

    // Starts a streak to the left or right of the hero, never in front of him. Multiples of the golden ratio distribute the streaks evenly.
    private void startStreak(Trail streak)
    {
        float far = 0.618f * ++startedCount % 1, high = 0.382f * startedCount % 1;
        float aside = (startedCount % 2 * 2 - 1) * (0.5f + 0.6f * far);
        wind = Object.Forward * -AirSpeed;
        streak.Object.Position = Object.Position + Object.Forward * StartDistance + Object.Right * aside + WorldSpace.Up * (0.9f * high - 0.35f);
        streak.IsEnabled = true;
    }
}
