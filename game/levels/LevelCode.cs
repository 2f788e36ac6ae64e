namespace Game;

/// <summary>
/// Level codes are numbers from 0 to 29. Each code stands for a kind of mission (<see cref="MissionType"/>) and one of its five variants.
/// </summary>
internal static class LevelCode
{
    internal const int VariantCount = 5, MissionKindCount = 6;

    public static (int Kind, int Variant) SplitCode(int levelCode) => (levelCode / VariantCount % MissionKindCount, levelCode % VariantCount);
}
