using System.Numerics;
using Engine;

namespace Game;

/// <summary>Streaks of air that fly past the camera when the hero runs faster than usual, and above all while a power drives him.</summary>
public sealed class Headwind : Component
{
    private const int Least = 6, Most = 20;        // a single one looks like a scratch
    private const float FromSpeed = 4.2f, ToSpeed = 6.2f;       // the first streaks, and all of them
    private const float Ahead = 4, AirSpeed = 6;

    private readonly Trail[] streaks = new Trail[Most];
    private Vector3 wind;
    private int begun;

    public override void Started()
    {
        for (int i = 0; i < Most; i++)
        {
            streaks[i] = new() { Seconds = 0.22f, Width = 0.016f, Color = new(1, 1, 1, 0.9f), On = false };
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

    private static int Wanted
    {
        get
        {
            QEL_Hero hero = QEL_GameView.pHero;
            float fast = hero.bSpdInc ? 1 : (hero.PlayerObj.speed - FromSpeed) / (ToSpeed - FromSpeed);
            return QEL_GameView.InRun && !QEL_Hero.bPauseButton && fast > 0 ? Least + (int)((Most - Least) * Math.Min(fast, 1)) : 0;
        }
    }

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
