using static Game.Constants;

namespace Game;

// Reads the player's progress at the start of the game. Missing values are stored with their initial value.
public sealed partial class Hero
{
    public int ChaseHighScore, TotalChaseScore, TotalMissionScore;
    public int KickHitCount, ThrowHitCount, ChaseCount, SpinCount;
    public double LastSpinTime;

    // Whether the home screen marks the button for a part of the game, because the player hasn't used this part yet.
    public bool AreMissionsNew = true, IsLuckyWheelNew = true;

    /// <summary>Whether the first daily challenges come from a table. Players who were already far advanced get random ones.</summary>
    public bool UsesDailyChallengeTable;

    internal void LoadProgress()
    {
        SaveData preferences = SaveData.GetInstance();

        ChaseHighScore = Read(ChaseHighScoreKey, 0);
        TotalChaseScore = Read(ChaseTotalScoreKey, 0);
        TotalMissionScore = Read(MissionTotalScoreKey, 0);
        Wallet.CoinBalance = Math.Max(0, Read(CoinBalanceKey, Wallet.CoinBalance));
        IsMusicOn = Read(MusicKey, 0) == 0;
        IsSoundOn = Read(SoundKey, 0) == 0;
        AreRemindersOn = Read(RemindersKey, 0) == 0;
        Wallet.KeyBalance = Math.Max(0, Read(KeyBalanceKey, Wallet.KeyBalance));
        UnlockedFeatures.Load();
        KickHitCount = Read(BallHitCountKey, 0);
        ThrowHitCount = Read(BottleHitCountKey, 0);
        GameView.DefaultName = Read(DefaultPlayerNameKey, GameView.DefaultName);
        GameView.WasNickNameRequested = Read(NickNameAskedKey, GameView.WasNickNameRequested ? 1 : 0) != 0;
        Robbers.LoadStatistics();
        if (!preferences.HasValue(AdvertsAllowedKey))
        {
            preferences.Set(AdvertsAllowedKey, 0);
            preferences.Set(FirstLaunchTimeKey, (float)CurrentTime.GetSeconds());
        }
        ChaseCount = Read(ChaseCountKey, 0);
        SpinCount = Read(SpinCountKey, 0);
        LastSpinTime = Read(LastSpinTimeKey, 0.0);
        IsLuckyWheelNew = Read(LuckyWheelHandHintKey, 0) == 0;
        AreMissionsNew = Read(MissionBadgeKey, 0) == 0;
        DailyChallenges.LoadLastTime();
        PlayedLevels.AddMissingStars();
        int initialPrefill = GameView.Map.GetUnlockedLevel() < 21 ? 1 : 0;
        UsesDailyChallengeTable = preferences.GetOrAdd(PredefinedDailyChallengesKey, initialPrefill, valueIfDamaged: 0) == 1;

        // Only store the initial values here. Other code reads the current values from the store.
        Read(MissionHighScoreKey, 0);
        Read(ThreeStarLevelCountKey, 0);
        Read(InvitationShownKey, 0);
        Read(DailyChallengeHandHintKey, 0);
        Read(VideoHandHintKey, 0);
        Read(CloudDataLoadedKey, 0);

        DailyChallenges.CopyOldList();
        preferences.Save();

        T Read<T>(string key, T initialValue) where T : notnull => preferences.GetOrAdd(key, initialValue);
    }

    /// <summary>Loads the player's highest score of the chase and the total score of all missions.</summary>
    internal void LoadScores()
    {
        SaveData store = SaveData.GetInstance();
        ReadOrCreateScore(ref ChaseHighScore, ChaseHighScoreKey);
        ReadOrCreateScore(ref TotalMissionScore, MissionTotalScoreKey);

        void ReadOrCreateScore(ref int score, string key)
        {
            if (store.HasValue(key)) score = store.Get(key, 0);
            else store.Set(key, 0);
        }
    }
}
