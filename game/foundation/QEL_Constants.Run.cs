namespace Game;

#nullable disable annotations

/// <summary>Values of a run: the runners, their speeds, the chase, the power-ups. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    internal const float MetersPerUnit = 2.2f; // metres shown to the player, per scene unit

    // ---- Streets

    // ---- Runners

    public const float HeroHeight = 0.487f;
    public const float HeroWidth = 0.12f;
    internal const float RobberWidth = 0.12f;
    public const float HeroMinimumScale = 0.1f; // the size to which flying coins shrink, and the hero when he falls into a pit
    internal const float DefaultAnimationSpeed = 1.1f;

    // ---- Speed

    // ---- Chasing the robber

    // ---- Missions

    internal const int BringBackLessonIndex = 13; // the mission that teaches the player to bring something back
    internal const int EndGateDistance = 17;

    // ---- Lives, revives and pauses

    internal static float ResumeCountdownStartTime; // the game itself doesn't read it

    // ---- Start time and duration of each power-up. Upgrades extend some of the durations.
}
