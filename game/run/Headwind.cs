using System.Numerics;
using Engine;

namespace Game;

/// <summary>Streaks of air that fly past the camera when the hero runs faster than usual.</summary>
public sealed class Headwind : Component
{
    private const int Most = 10;
    private const float FromSpeed = 4.2f, ToSpeed = 6.2f;       // the first streak, and all of them
    private const float Ahead = 4, AirSpeed = 6;

    private readonly Trail[] streaks = new Trail[Most];
    private Vector3 wind;
    private int begun;

    public override void Started()
    {
        for (int i = 0; i < Most; i++)
        {
            streaks[i] = new() { Seconds = 0.2f, Width = 0.02f, Color = new(1, 1, 1, 0.7f), On = false };
            new SceneObject("Headwind").Add(streaks[i]);
        }
    }

    public override void FrameStep()
    {
        int wanted = Wanted;
        for (int i = 0; i < Most; i++)
        {
            Trail streak = streaks[i];
            if (streak.On)
            {
                streak.Object.Position += wind * Clock.Frame;
                if (Vector3.Dot(streak.Object.Position - Object.Position, Object.Ahead) < 0) streak.On = false;
            }
            // One a frame, or they would all come at once.
            else if (i < wanted && Clock.Frames % Most == i) begin(streak);
        }
    }

    private static int Wanted =>
        QEL_GameView.InRun && !QEL_Hero.bPauseButton
            ? (int)(Most * Math.Clamp((QEL_GameView.pHero.PlayerObj.speed - FromSpeed) / (ToSpeed - FromSpeed), 0, 1)) : 0;

    // To both sides of the way, never in it. Steps of the golden ratio scatter them evenly.
    private void begin(Trail streak)
    {
        float far = 0.618f * ++begun % 1, high = 0.382f * begun % 1;
        float aside = (begun % 2 * 2 - 1) * (0.5f + 0.6f * far);
        wind = Object.Ahead * -AirSpeed;
        streak.Object.Position = Object.Position + Object.Ahead * Ahead + Object.Right * aside + Space.Up * (0.9f * high - 0.35f);
        streak.On = true;
    }
}
