namespace Game;

// Creates the levels of races and daily challenges.
public sealed partial class QEL_LevelGenerator
{
    /// <summary>
    /// Returns one of the first levels of a race. The levels of races only depend on tables that
    /// never change and on random draws that all racers share, so they are the same for all players.
    /// </summary>
    public QEL_Missions StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
        createStarterLevel(MP_StartProb, selectedLevel, givenMode, givenBaseLevel);

    public QEL_Missions LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        var (kind, variant) = KindAndVariant(selectedLevel, givenMode, givenBaseLevel);
        kind = (MissionTypes)kind switch
        {
            MissionTypes.MT_BringBackHere => (int)MissionTypes.MT_WordFinding,
            MissionTypes.MT_MultipleCollection => (int)MissionTypes.MT_Collection,
            _ => kind,
        };
        var level = new QEL_Missions { incrementData = incBaseString };
        fillLevel(level, Row(MP_BaseProb, kind, variant), kind, variant, raceWords: true);
        ConvertArrayToString(level);
        return level;
    }

    /// <summary>
    /// Returns a daily challenge. It is two steps harder than the last one of
    /// its kind or, if there is none, than the player's own levels of that kind.
    /// </summary>
    public QEL_Missions LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        int kind = givenMode == None ? selectedLevel % KindCount : givenMode, variant = givenBaseLevel == None ? selectedLevel % VariantCount : givenBaseLevel;
        if (givenMode == None && kind == (int)MissionTypes.MT_BringBackHere && QEL_GameView.pMapObj.getUnlockedLevel() < BringBackUnlockedAt)
            kind = (int)MissionTypes.MT_WordFinding;

        string daily = StateKey(QEL_Constants.playerPref_LevelGeneration_DailyChallenge, kind, variant);
        string own = StateKey(QEL_Constants.playerPref_LevelGeneration, kind, variant);
        next(kind, variant, daily, daily, own);
        return next(kind, variant, daily, daily, own);
    }

    private const int BringBackUnlockedAt = 14;
}
