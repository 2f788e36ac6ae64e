using static Game.MissionParams;

namespace Game;

// Makes existing levels easier or harder.
public sealed partial class QEL_LevelGenerator
{
    // Limits the values that increase each time a level becomes easier. A level with higher values would count as damaged.
    private const int MaxColumnValue = 9_999;

    /// <summary>Makes a level easier, because the player has failed it several times.</summary>
    public void Level_Prob_Decrement(QEL_Missions pMission)
    {
        if (!HasTableRow(pMission)) return;

        GetArrayFromString(pMission);
        var (kind, variant) = (pMission.nMissionType, pMission.nBaseLevelIdx);
        for (int i = 0; i < nMode_DecParamsTotCount[kind]; i++)
        {
            int columnIndex = Mode_DecParamIdx[kind, i];
            var column = (MissionParams)columnIndex;
            // The robber's energy is never reduced.
            if (column == MP_Catch_EnemyStartEnergy) continue;
            int value = LevelColumns.GetValue(pMission, column);
            // Increase how many items or obstacles the player may miss. Reduce all other values.
            float factor = column is MP_CollectionItems_MissingProb or MP_Challenge_CrossedProb ? 1.25f : 0.5f;
            float easierValue = (value + DecProb[kind, variant, columnIndex] / -100f * value) * factor;
            LevelColumns.SetValue(pMission, column, Math.Clamp((int)MathF.Round(easierValue), MinProb[kind, variant, columnIndex], MaxColumnValue));
        }
    }

    // ---- More or fewer obstacles in single levels, if the remote settings contain a factor for them

    public void RegenerateStarterLevelsWithRemoteValues(int level, QEL_Missions pMission, int factor) =>
        ChangeObstacleFrequency(StartProb, pMission, factor, pMission.nMissionType, pMission.nBaseLevelIdx, includesItems: true);

    public void RegenerateLevelsWithRemoteValues(int level, QEL_Missions pMission, int factor, int modeVal, int baselevel) =>
        ChangeObstacleFrequency(
            BaseProb, pMission, factor, modeVal == NoValue ? pMission.nMissionType : modeVal,
            baselevel == NoValue ? pMission.nBaseLevelIdx : baselevel, includesItems: false);

    public void ResetStarterLevelsWithRemoteValues(QEL_Missions pMission, int factor) =>
        ChangeObstacleFrequency(StartProb, pMission, -(long)factor, pMission.nMissionType, pMission.nBaseLevelIdx, includesItems: true);

    public void ResetLevelsWithRemoteValues(QEL_Missions pMission, int factor) =>
        ChangeObstacleFrequency(BaseProb, pMission, -(long)factor, pMission.nMissionType, pMission.nBaseLevelIdx, includesItems: false);

    private void ChangeObstacleFrequency(int[,,] table, QEL_Missions level, long factor, int kind, int variant, bool includesItems)
    {
        if (!HasTableRow(level)) return;

        Span<int> row = GetRow(table, kind, variant);
        LevelColumns.CopyLevelToRow(level, row, includesItems);
        row[(int)MP_CollInnerType_Interval] = level.nCollectionInnerItemType;
        foreach (int column in (int[])[(int)MP_StaticObj_PlacingProb, (int)MP_DynamicObj_PlacingProb])
        {
            if (row[column] == NoValue) continue;
            long changedValue = row[column] + factor * IncProb[kind, variant, column];
            row[column] = (int)Math.Max(MinProb[kind, variant, column], Math.Min(MaxProb[kind, variant, column], changedValue));
        }
        FillLevelFromRow(level, row, kind, variant, usesRaceWords: false, keepsItem: true);
        ConvertArrayToString(level);
    }

    // Whether the tables have a row for a level. Lessons have none.
    private static bool HasTableRow(QEL_Missions level) =>
        level.nMissionType is >= 0 and < LevelCode.MissionKindCount && level.nBaseLevelIdx is >= 0 and < LevelCode.VariantCount;
}
