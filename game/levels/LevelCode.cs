namespace Game;

/// <summary>
/// A level code is a number from 0 to 29 that contains a kind of mission (a value of
/// <see cref="MissionTypes"/>) and one of its five variants.
/// </summary>
internal static class LevelCode
{
    private const int VariantCount = 5, MissionKindCount = 6;

    public static (int Kind, int Variant) SplitCode(int levelCode) => (levelCode / VariantCount % MissionKindCount, levelCode % VariantCount);
}
