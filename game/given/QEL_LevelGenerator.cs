using static Game.MissionParams;

namespace Game;

public sealed partial class QEL_LevelGenerator
{
    /// <summary>Creates the most difficult version of a level of this kind.</summary>
    public QEL_Missions MaxLevelDatas(int selectedLevel, int givenMode)
    {
        var (kind, variant) = GetKindAndVariant(selectedLevel, givenMode, NoValue);
        int[] row = GetRow(MaxProb, kind, variant).ToArray();
        foreach (int column in (int[])
            [(int)MP_ZoneIDx, (int)MP_HeroIDx, (int)MP_isAiAvail, (int)MP_AI_StartIndex, (int)MP_Catch_HeroStartEnergy, (int)MP_Catch_EnemyStartEnergy,
             (int)MP_CatchingInnerType, (int)MP_CollInnerType_Interval, (int)MP_MultiColl_NoOfitems])
            row[column] = BaseProb[kind, variant, column];
        var level = new QEL_Missions();
        FillLevelFromRow(level, row, kind, variant, usesRaceWords: false);
        return level;
    }
}
