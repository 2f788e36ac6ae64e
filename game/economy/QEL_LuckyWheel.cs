using Engine;

namespace Game;

[Awaited] public sealed class QEL_LuckyWheel : Component;

public sealed partial class QEL_GameView
{
    /// <summary>Brings the lucky wheel before the town, or puts it away.</summary>
    [Awaited]
    public static void LuckyWheel_Setup(bool shown)
    {
        bLuckyWheel = shown;
        if (pHero._LuckywheelCam is { } wheel) wheel.Active = shown;
    }
}
