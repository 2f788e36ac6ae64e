using System.Globalization;
using System.Runtime.CompilerServices;
using Engine;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

/// <summary>
/// The player's progress as a single text with 26 fields, separated by "?". Other code can transfer it to another installation: it gets the text
/// from <see cref="SaveToCloudonCall"/> and passes it to <see cref="LoadedDataSplit"/>. The home screen then asks the player whether to use it.
/// </summary>
public static class CloudData
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    private const int Reserved = 7, Characters = 11, Stars = 22, Scores = 23;

    /// <summary>The highest level that can be unlocked.</summary>
    private const int LevelsInTheGame = 2035;

    private const string FirstCharacterOnly = "1~0~0~0~0~0~0~0~0~0~0~0~0";

    /// <summary>The key under which each field is stored.</summary>
    private static readonly string[] names =
    [
        MapProgress.HighestUnlockedLevelKey,
        Constants.LifeCountKey,
        Constants.ChaseHighScoreKey,
        Constants.MissionHighScoreKey,
        Constants.TotalMissionScoreKey,
        Constants.CoinBalanceKey,
        Constants.KeyBalanceKey,
        "",
        Constants.CurrentLeagueLevelKey,
        Constants.CurrentLeagueKey,
        Constants.PointsTowardsNextLeagueLevelKey,
        Constants.OwnedCharactersKey,
        Constants.LessonsCompletedKey,
        .. Upgrade.All.Take(9).Select(static upgrade => upgrade.LevelKey),
        QEL_Constants.playerPref_MissionStarCountString,
        QEL_Constants.PlayerPref_MissionLevelHighScore,
        Constants.RemainingFreeRaceCountKey,
        ScreenConstants.LuckyWheelSuggestionCountKey,
    ];

    private static string[] fields = new string[names.Length];

    /// <summary>The number of levels whose scores were in the imported text.</summary>
    public static int nHighScoreSavedMsnCount;

    public static string PrevHighScores = "";

    /// <summary>Whether a text has been received and is not yet stored, for example because the player hasn't decided.</summary>
    public static bool CloudUpdating;

    public static bool DataAvailabilityCheck => CloudUpdating;

    // ---- Export

    public static string SaveToCloudonCall() => string.Join('?', [nUnlockedLevel, .. fields.Skip(1)]);

    /// <summary>Fills the fields with the stored progress.</summary>
    public static void GetDatafromPreferences()
    {
        PlayerLeague playerLeague = RaceManager.PlayerLeague;
        for (int i = 1; i < fields.Length; i++)
            fields[i] = i switch
            {
                Reserved => "0",
                Characters => SaveData.Get(names[i], FirstCharacterOnly),
                Stars when Screens.LevelMap is { } map => map.getInsertedValues(),
                Stars or Scores => Preferences.GetText(names[i], ""),
                _ => SaveData.Get(names[i], Missing(names[i])).ToString(CultureInfo.InvariantCulture),
            };

        int Missing(string name) => name switch
        {
            Constants.LifeCountKey => 25,
            Constants.CoinBalanceKey => Private.coinBalance(),
            Constants.KeyBalanceKey => Private.keyBalance(),
            Constants.CurrentLeagueLevelKey => playerLeague.CurrentLeagueLevel,
            Constants.CurrentLeagueKey => playerLeague.CurrentLeagueIndex,
            Constants.PointsTowardsNextLeagueLevelKey => playerLeague.PointsTowardsNextLevel,
            Constants.RemainingFreeRaceCountKey => Screens.nMP_FreeTrialcount,
            _ => 0,
        };
    }

    // ---- Import

    /// <summary>Receives a text and asks the player whether to use it. Invalid texts are ignored.</summary>
    public static void LoadedDataSplit(string text)
    {
        CloudUpdating = false;
        if (text.Length == 0)
        {
            SaveData.Set(Constants.CloudDataLoadedKey, 1);
            return;
        }
        string[] pieces = text.Split('?'), coming = [.. fields];
        Array.Copy(pieces, coming, Math.Min(pieces.Length, coming.Length));
        for (int i = 0; i < coming.Length; i++)
        {
            if (MakesSense(i, coming[i])) continue;
            Log.Warning($"the loaded progress is not used: field {i} is '{coming[i]}'");
            return;
        }
        fields = coming;
        CloudUpdating = true;
        HomeScreen.DataLoad_Alert?.IsActive = true;
    }

    /// <summary>Stores the received fields as the player's progress.</summary>
    public static void UpdatePreferenceswithLoadedData()
    {
        if (!CloudUpdating) return; // no text was received
        CloudUpdating = false;
        for (int i = 0; i < fields.Length; i++)
        {
            // A short text doesn't contain all fields. For the missing ones, the stored values remain.
            if (i == Reserved || fields[i] is not { } text) continue;
            if (i == Characters) SaveData.Set(names[i], text.Length == 0 ? FirstCharacterOnly : text);
            else if (i is Stars or Scores) Preferences.Set(names[i], text);
            else SaveData.Set(names[i], Number(text) ?? 0);
        }
        (nHighScoreSavedMsnCount, PrevHighScores) = (Number(nUnlockedLevel) ?? 0, fields[Scores] ?? "");
        Inserting_StarCount();
        SaveData.Save();
    }

    public static void Inserting_StarCount()
    {
        foreach ((int level, int stars) in StarsIn(fields[Stars] ?? "")) Screens.LevelMap.insertLevelStarData(level, stars);
    }

    /// <summary>
    /// Parses "[level,stars]~[level,stars]~" and ignores other characters beside the numbers. Levels with -1 stars were never completed and are left out.
    /// </summary>
    public static IEnumerable<(int Level, int Stars)> StarsIn(string list)
    {
        foreach (string entry in list.Split('~'))
            if (Array.ConvertAll(entry.Split(','), NumberIn) is [>= 0 and < LevelsInTheGame and var level, >= 0 and var stars]) yield return (level, stars);

        static int? NumberIn(string half) =>
            int.TryParse(string.Concat(half.Where(static sign => char.IsAsciiDigit(sign) || sign == '-')), CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    /// <summary>Returns the score of a level in the imported text, or 0.</summary>
    public static int LevelHighScoreReturn(int level)
    {
        string[] scores = PrevHighScores.Split('~');
        return level >= 0 && level < scores.Length - 1 ? Math.Max(0, Number(scores[level]) ?? 0) : 0;
    }

    private static bool MakesSense(int field, string? text)
    {
        if (field is Reserved or Characters or Stars or Scores) return true;
        int highest = names[field] switch
        {
            MapProgress.HighestUnlockedLevelKey => LevelsInTheGame,
            Constants.CoinBalanceKey or Constants.KeyBalanceKey or Constants.LifeCountKey => Wallet.MaxAmount,
            var name => Array.Find(Upgrade.All, upgrade => upgrade.LevelKey == name)?.LevelCount ?? int.MaxValue,
        };
        return Number(text) is >= 0 and var number && number <= highest;
    }

    private static int? Number(string? text) =>
        string.IsNullOrEmpty(text) ? 0
            : int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>Stores the scores of all unlocked levels, each followed by "~". Levels without a score count as 0.</summary>
    public static void Retriving_HighScore() =>
        Preferences.Set(QEL_Constants.PlayerPref_MissionLevelHighScore, string.Concat(Enumerable.Range(0, Number(nUnlockedLevel) ?? 0)
            .Select(static level => $"{PelloranGame.Current.retrive_Saved_LevelData(level, 1)?.Score ?? 0}~")));

    /// <summary>Logs the imported scores.</summary>
    public static void Display_data() =>
        Log.Info("restored scores: " + string.Join(' ', Enumerable.Range(0, Number(nUnlockedLevel) ?? 0).Select(LevelHighScoreReturn)));

    // ---- The fields, named after the stored values that they contain

    /// <summary>The highest unlocked level. While a received text isn't stored yet, it is the level from that text.</summary>
    public static ref string nUnlockedLevel
    {
        get
        {
            if (!CloudUpdating) fields[0] = SaveData.Get(MapProgress.HighestUnlockedLevelKey, 1).ToString(CultureInfo.InvariantCulture);
            return ref fields[0];
        }
    }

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

    private static class Private
    {
        [UnsafeAccessor(StaticField)] public static extern ref int coinBalance([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
        [UnsafeAccessor(StaticField)] public static extern ref int keyBalance([UnsafeAccessorType("Game.Wallet, Game")] object? type = null);
    }
}
