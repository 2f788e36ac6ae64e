using Engine;

namespace Game;

public static partial class CloudData
{
    public static bool DataAvailabilityCheck => CloudUpdating;

    public static ref string playerPref_currentLifeCount => ref fields[1];
    public static ref string playerPref_HighScore_Chase => ref fields[2];
    public static ref string playerPref_HighScore_Mission => ref fields[3];
    public static ref string playerPref_TotScore_Mission => ref fields[4];
    public static ref string playerPref_TotCoins => ref fields[5];
    public static ref string playerPref_TotKeyCount => ref fields[6];
    public static ref string playerPref_MP_LevelNum => ref fields[8];
    public static ref string playerPref_MP_LeagueNum => ref fields[9];
    public static ref string playerPref_MP_Points => ref fields[10];
    public static ref string playerPref_hero_purchase => ref fields[11];
    public static ref string playerPref_Tutorial => ref fields[12];
    public static ref string playerPref_Upgrade_CurStateKey_bottle => ref fields[13];
    public static ref string playerPref_Upgrade_CurStateKey_ball => ref fields[14];
    public static ref string playerPref_Upgrade_CurStateKey_MedPlus => ref fields[15];
    public static ref string playerPref_Upgrade_CurStateKey_MedKit => ref fields[16];
    public static ref string playerPref_Upgrade_CurStateKey_score => ref fields[17];
    public static ref string playerPref_Upgrade_CurStateKey_Coin2X => ref fields[18];
    public static ref string playerPref_Upgrade_CurStateKey_Coin3X => ref fields[19];
    public static ref string playerPref_Upgrade_CurStateKey_magnet => ref fields[20];
    public static ref string playerPref_Upgrade_CurStateKey_shield => ref fields[21];
    public static ref string playerPref_MissionStarCountString => ref fields[22];
    public static ref string PlayerPref_MissionLevelHighScore => ref fields[23];
    public static ref string playerPref_MP_FreeTrialCount => ref fields[24];
    public static ref string playerPref_GOAlerts_luckywheelCnt => ref fields[25];

    /// <summary>Stores the score of every unlocked level, each followed by "~". A level without a record has a place too.</summary>
    public static void Retriving_HighScore() =>
        Preferences.Set(QEL_Constants.PlayerPref_MissionLevelHighScore, string.Concat(Enumerable.Range(0, Number(nUnlockedLevel) ?? 0)
            .Select(static level => $"{QEL_GameView.pHero.retrive_Saved_LevelData(level, 1)?.nLevelScore ?? 0}~")));

    /// <summary>Writes the restored scores into the log.</summary>
    public static void Display_data() =>
        Log.Info("restored scores: " + string.Join(' ', Enumerable.Range(0, Number(nUnlockedLevel) ?? 0).Select(LevelHighScoreReturn)));
}
