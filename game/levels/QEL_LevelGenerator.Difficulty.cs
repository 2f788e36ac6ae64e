using static Game.LevelColumn;

namespace Game;

// Makes existing levels easier or harder.
public sealed partial class QEL_LevelGenerator
{
    // Limits the values that increase each time a level becomes easier. A level with higher values would count as damaged.
    private const int MaxColumnValue = 9_999;

    /// <summary>Makes a level easier, because the player has failed it several times.</summary>
    internal void MakeEasier(QEL_Missions pMission)
    {
        if (!HasTableRow(pMission)) return;

        ReadItemsFromText(pMission);
        var (kind, variant) = ((int)pMission.Type, pMission.Variant);
        for (int i = 0; i < DecreaseColumnCounts[kind]; i++)
        {
            int columnIndex = DecreaseColumns[kind, i];
            var column = (LevelColumn)columnIndex;
            // The robber's energy is never reduced.
            if (column == RobberStartEnergy) continue;
            int value = LevelColumns.GetValue(pMission, column);
            // Increase how many items or obstacles the player may miss. Reduce all other values.
            float factor = column is MissableItemPercent or MissableObstaclePercent ? 1.25f : 0.5f;
            float easierValue = (value + DecreasePercentages[kind, variant, columnIndex] / -100f * value) * factor;
            LevelColumns.SetValue(pMission, column, Math.Clamp((int)MathF.Round(easierValue), MinValues[kind, variant, columnIndex], MaxColumnValue));
        }
    }

    // ---- More or fewer obstacles in single levels, if the remote settings contain a factor for them

    internal void AdjustStarterLevel(int level, QEL_Missions pMission, int factor) =>
        ChangeObstacleFrequency(StarterValues, pMission, factor, (int)pMission.Type, pMission.Variant, includesItems: true);

    internal void AdjustLevel(int level, QEL_Missions pMission, int factor, int modeVal, int baselevel) =>
        ChangeObstacleFrequency(
            BaseValues, pMission, factor, modeVal == NoValue ? (int)pMission.Type : modeVal,
            baselevel == NoValue ? pMission.Variant : baselevel, includesItems: false);

    internal void RestoreStarterLevel(QEL_Missions pMission, int factor) =>
        ChangeObstacleFrequency(StarterValues, pMission, -(long)factor, (int)pMission.Type, pMission.Variant, includesItems: true);

    internal void RestoreLevel(QEL_Missions pMission, int factor) =>
        ChangeObstacleFrequency(BaseValues, pMission, -(long)factor, (int)pMission.Type, pMission.Variant, includesItems: false);

    private void ChangeObstacleFrequency(int[,,] table, QEL_Missions level, long factor, int kind, int variant, bool includesItems)
    {
        if (!HasTableRow(level)) return;

        Span<int> row = GetRow(table, kind, variant);
        LevelColumns.CopyLevelToRow(level, row, includesItems);
        row[(int)CollectionItem] = (int)level.CollectionItemType;
        foreach (int column in (int[])[(int)SitePercent, (int)ObstaclePercent])
        {
            if (row[column] == NoValue) continue;
            long changedValue = row[column] + factor * Increases[kind, variant, column];
            row[column] = (int)Math.Max(MinValues[kind, variant, column], Math.Min(MaxValues[kind, variant, column], changedValue));
        }
        FillLevelFromRow(level, row, kind, variant, usesRaceWords: false, keepsItem: true);
        WriteItemsAsText(level);
    }

    // Whether the tables have a row for a level. Lessons have none.
    private static bool HasTableRow(QEL_Missions level) =>
        level.Type is >= 0 and < (MissionType)LevelCode.MissionKindCount && level.Variant is >= 0 and < LevelCode.VariantCount;
}
