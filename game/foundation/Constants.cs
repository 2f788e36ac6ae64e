namespace Game;

/// <summary>Constants that several subjects use: measures in scene units, storage keys, names and paths.</summary>
public static partial class Constants
{
    internal const int SecondsPerDay = 86400;

    /// <summary>The frame duration for which the game defines amounts per frame. Other frame rates must give the same result.</summary>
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
