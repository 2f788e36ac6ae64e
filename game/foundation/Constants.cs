namespace Game;

/// <summary>Constants that several subjects use: measures in scene units, storage keys, names and paths.</summary>
public static partial class Constants
{
    internal const int SecondsPerDay = 86400;

    /// <summary>
    /// The duration of a frame at 60 frames per second. Amounts per frame are defined for this duration, so that the game is the same at every frame rate.
    /// </summary>
    internal const float ReferenceFrameSeconds = 1 / 60f;

    internal const float DisplayedMetersPerUnit = 2.2f; // metres shown to the player, per scene unit

    public const float HeroHeight = 0.487f;
    public const float HeroWidth = 0.12f;
    internal const float RobberWidth = 0.12f;
    public const float HeroMinimumScale = 0.1f; // the size to which flying coins shrink, and the hero when he falls into a pit
    internal const float DefaultCharacterAnimationSpeed = 1.1f;

    internal const int BringBackLessonLevelIndex = 13; // the mission that teaches the player to bring something back
    internal const int EndGateDistanceOnStreet = 17;
}
