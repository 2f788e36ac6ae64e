namespace Game;

/// <summary>The type of a mission, and one of its five variants. Each variant has its own goal and difficulty.</summary>
internal readonly record struct LevelKind(MissionType Type, int Variant)
{
    internal const int VariantsPerMissionType = 5, MissionTypeCount = 6;

    /// <summary>Converts the code of a kind. Each code from 0 to 29 stands for another kind, and the following numbers repeat them.</summary>
    public static LevelKind FromCode(int levelKindCode) =>
        new((MissionType)(levelKindCode / VariantsPerMissionType % MissionTypeCount), levelKindCode % VariantsPerMissionType);
}
