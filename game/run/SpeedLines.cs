using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Speed lines: streaks of air that fly past the camera when the hero runs faster than usual.
/// Their number is highest while the power-up for more speed is active.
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
            // Only one streak starts in each frame, otherwise all would appear at the same time.
            else if (i < wanted && Clock.FrameCount % MaxStreaks == i) startStreak(streak);
        }
    }

    private static int WantedStreaks
    {
        get
        {
            QEL_Hero hero = QEL_GameView.pHero;
            float fast = hero.bSpdInc ? 1 : (hero.PlayerObj.speed - MinSpeed) / (FullEffectSpeed - MinSpeed);
            return QEL_GameView.InRun && !QEL_Hero.bPauseButton && fast > 0 ? MinStreaks + (int)((MaxStreaks - MinStreaks) * Math.Min(fast, 1)) : 0;
        }
    }

    // Streaks appear to the left and right of the hero, never in front of him. Multiples of the golden ratio distribute them evenly.
    private void startStreak(Trail streak)
    {
        float far = 0.618f * ++startedCount % 1, high = 0.382f * startedCount % 1;
        float aside = (startedCount % 2 * 2 - 1) * (0.5f + 0.6f * far);
        wind = Object.Forward * -AirSpeed;
        streak.Object.Position = Object.Position + Object.Forward * StartDistance + Object.Right * aside + WorldSpace.Up * (0.9f * high - 0.35f);
        streak.IsEnabled = true;
    }
}
