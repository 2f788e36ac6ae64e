using System.Numerics;
using Engine;

namespace Game;

/// <summary>Speed lines: white streaks that fly past the camera when the hero runs faster than usual.</summary>
public sealed class SpeedLines : GameComponent
{
    private const int MinStreakCount = 6, MaxStreakCount = 20; // a single streak would look like a scratch
    private const float HeroSpeedForFewestStreaks = 4.2f, HeroSpeedForMostStreaks = 6.2f;
    private const float StreakStartDistance = 4, StreakSpeed = 6;

    private readonly Trail[] streaks = new Trail[MaxStreakCount];
    private Vector3 streakVelocity;
    private int startedStreakCount;

    public override void OnStarted()
    {
        for (int i = 0; i < MaxStreakCount; i++)
        {
            streaks[i] = new() { DurationSeconds = 0.22f, Width = 0.016f, Color = new(1, 1, 1, 0.9f), IsEnabled = false };
            new SceneObject("Headwind").Add(streaks[i]);
        }
    }

    public override void FrameStep()
    {
        int wantedCount = WantedStreakCount;
        for (int i = 0; i < MaxStreakCount; i++)
        {
            Trail streak = streaks[i];
            if (streak.IsEnabled)
            {
                streak.Object.Position += streakVelocity * Clock.DeltaTime;
                if (Vector3.Dot(streak.Object.Position - Object.Position, Object.Forward) < 0) streak.IsEnabled = false;
            }
            // Start the streaks in different frames, otherwise all of them would appear at the same time.
            else if (i < wantedCount && Clock.FrameCount % MaxStreakCount == i) StartStreak(streak);
        }
    }

    private static int WantedStreakCount
    {
        get
        {
            if (Town.View != TownView.Run || Run.IsOver || Run.IsPaused) return 0;

            float effect = Run.ActivePowerUps.HasSpeedUp ? 1 // from 0 to 1
                : (Hero.Path.Speed - HeroSpeedForFewestStreaks) / (HeroSpeedForMostStreaks - HeroSpeedForFewestStreaks);
            return effect > 0 ? MinStreakCount + (int)((MaxStreakCount - MinStreakCount) * Math.Min(effect, 1)) : 0;
        }
    }

    // Starts a streak to the left or right of the hero. Multiples of these two fractions distribute the streaks evenly over an area.
    private void StartStreak(Trail streak)
    {
        float sideFraction = 0.755f * ++startedStreakCount % 1, heightFraction = 0.570f * startedStreakCount % 1;
        float distanceToRight = (startedStreakCount % 2 * 2 - 1) * (0.5f + 0.6f * sideFraction);
        streakVelocity = Object.Forward * -StreakSpeed;
        streak.Object.Position = Object.Position + Object.Forward * StreakStartDistance + Object.Right * distanceToRight
            + WorldSpace.Up * (0.9f * heightFraction - 0.35f);
        streak.IsEnabled = true;
    }
}
