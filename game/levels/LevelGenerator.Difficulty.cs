using static Game.LevelColumn;

namespace Game;

// Makes existing levels easier or harder.
public sealed partial class LevelGenerator
{
    // Limits the values that increase each time a level becomes easier. A level with higher values would count as damaged.
    private const int MaxValueOfEasierLevel = 9_999;

    /// <summary>Makes a level easier, because the player has failed it several times.</summary>
    internal void MakeEasier(Mission level)
    {
        if (!HasTableRow(level)) return;

        MissionItemSerializer.TryParseItems(level);
        Span<int> decreasePercentages = GetRow(valueDecreasePercentTable, level.Kind), minValues = GetRow(minValueTable, level.Kind);
        foreach (LevelColumn column in GetColumnsOfGroup(columnsToDecreaseByMissionType, (int)level.Type))
        {
            // The robber starts with the same energy in an easier level.
            if (column == RobberStartEnergy) continue;
            int value = LevelColumns.GetValue(level, column);
            // Increase how many items or obstacles the player may miss. Reduce all other values.
            float easingFactor = column is MissableItemPercent or MissableObstaclePercent ? 1.25f : 0.5f;
            float easierValue = (value + decreasePercentages[(int)column] / -100f * value) * easingFactor;
            LevelColumns.SetValue(level, column, Math.Clamp((int)MathF.Round(easierValue), minValues[(int)column], MaxValueOfEasierLevel));
        }
    }

    // ---- More or fewer obstacles in single levels, if the remote settings contain difficulty steps for them

    internal void ChangeObstaclesOfPredefinedLevel(Mission level, long difficultySteps) =>
        ChangeObstacleFrequency(predefinedLevelTable, level, difficultySteps, includesItems: true);

    internal void ChangeObstaclesOfGeneratedLevel(Mission level, long difficultySteps) =>
        ChangeObstacleFrequency(generatedLevelTable, level, difficultySteps, includesItems: false);

    // Changes how many obstacles a level has. The opposite number of steps restores it, unless it was cut off at a limit. Each change also chooses a
    // new word and new items.
    private void ChangeObstacleFrequency(int[,,] table, Mission level, long difficultySteps, bool includesItems)
    {
        if (!HasTableRow(level)) return;

        LevelKind kind = level.Kind;
        Span<int> row = GetRow(table, kind), increases = GetRow(valueIncreaseTable, kind);
        Span<int> minValues = GetRow(minValueTable, kind), maxValues = GetRow(maxValueTable, kind);
        LevelColumns.CopyLevelToRow(level, row, includesItems);
        row[(int)CollectionItem] = (int)level.CollectionItemType;
        foreach (int column in (int[])[(int)BuildingSitePercent, (int)ObstaclePercent])
            if (row[column] != MissingTableValue)
                row[column] = (int)Math.Max(minValues[column], Math.Min(maxValues[column], row[column] + difficultySteps * increases[column]));
        FillLevelFromRow(level, row, kind, usesRaceWords: false, keepsCollectionItemType: true);
        level.ItemDetailsText = MissionItemSerializer.FormatItems(level);
    }

    // Whether the tables have a row for a level. Lessons have none.
    private static bool HasTableRow(Mission level) =>
        level.Type is >= MissionType.Collection and < (MissionType)LevelKind.MissionTypeCount
        && level.Variant is >= 0 and < LevelKind.VariantsPerMissionType;
}
