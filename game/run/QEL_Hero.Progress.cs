using static Game.QEL_Constants;

namespace Game;

// Reads the player's progress at the start of the game. Missing values are stored with their initial value.
public sealed partial class QEL_Hero
{
    public int ChaseHighScore, TotalChaseScore, TotalMissionScore;
    public int LessonsFinished, KickHitCount, ThrowHitCount, ChaseCount, SpinCount;
    public double LastSpinTime;
    public int ChaseBadgeHidden, RaceBadgeHidden, DailyChallengeBadgeHidden, MissionBadgeHidden;
    public int ChaseAnnouncementDone, RaceAnnouncementPending, DailyChallengeAnnouncementPending;
    public bool CanAnnounceRaces, CanAnnounceDailyChallenges;

    public int LuckyWheelHandHidden, CoinVideoHandHidden, DailyChallengeTableEnabled;
    public List<QEL_CaughtDetails> RobberStatistics = [];

    public int LessonCount = 5;
    public int[] LessonStartStreets = [25, 25, 25, 29, 15], LessonRobberIndices = [0, 1, 2, 0, 0];

    internal void LoadProgress()
    {
        QEL_Preference preferences = QEL_Preference.GetInstance();

        ChaseHighScore = Read(ChaseHighScoreKey, 0);
        TotalChaseScore = Read(ChaseTotalScoreKey, 0);
        TotalMissionScore = Read(MissionTotalScoreKey, 0);
        CoinBalance = Math.Max(0, Read(CoinBalanceKey, CoinBalance));
        MusicOff = Read(MusicKey, 0);
        SoundOff = Read(SoundKey, 0);
        RemindersOff = Read(RemindersKey, 0);
        KeyBalance = Math.Max(0, Read(KeyBalanceKey, KeyBalance));
        LessonsFinished = Read(LessonsCompletedKey, 0);
        ChaseBadgeHidden = Read(ChaseBadgeKey, 1);
        RaceBadgeHidden = Read(RaceBadgeKey, 1);
        DailyChallengeBadgeHidden = Read(DailyChallengeBadgeKey, 1);
        KickHitCount = Read(BallHitCountKey, 0);
        ThrowHitCount = Read(BottleHitCountKey, 0);
        QEL_GameView.DefaultName = Read(DefaultPlayerNameKey, QEL_GameView.DefaultName);
        QEL_GameView.NickNameAskedFlag = Read(NickNameAskedKey, QEL_GameView.NickNameAskedFlag);
        RobberStatistics = [];
        LoadRobberStatistics();
        if (!preferences.HasValue(AdvertsAllowedKey))
        {
            preferences.Set(AdvertsAllowedKey, 0);
            preferences.Set(FirstLaunchTimeKey, (float)QEL_GameView.GetCurrentSeconds());
        }
        ChaseCount = Read(ChaseCountKey, 0);
        SpinCount = Read(SpinCountKey, 0);
        LastSpinTime = Read(LastSpinTimeKey, 0.0);
        LuckyWheelHandHidden = Read(LuckyWheelHandHintKey, 0);
        ChaseAnnouncementDone = Read(ChaseUnlockDialogKey, 1);
        RaceAnnouncementPending = Read(RaceUnlockDialogKey, 1);
        DailyChallengeAnnouncementPending = Read(DailyChallengeUnlockDialogKey, 1);
        CanAnnounceRaces = CanAnnounceDailyChallenges = false;
        CoinVideoHandHidden = Read(VideoHandHintKey, 0);
        MissionBadgeHidden = Read(MissionBadgeKey, 0);
        DailyChallenges = [];
        LastDailyChallengeTime = preferences.Get(LastDailyChallengeTimeKey, 0.0);
        AddMissingStars();
        int initialPrefill = QEL_GameView.Map.GetUnlockedLevel() < 21 ? 1 : 0;
        DailyChallengeTableEnabled = preferences.GetOrAdd(PredefinedDailyChallengesKey, initialPrefill, valueIfDamaged: 0);

        // Only store the initial values here. Other code reads the current values from the store.
        Read(MissionHighScoreKey, 0);
        Read(ThreeStarLevelCountKey, 0);
        Read(InvitationShownKey, 0);
        Read(DailyChallengeHandHintKey, 0);
        Read(CloudDataLoadedKey, 0);

        CopyOldDailyChallenges();
        preferences.Save();

        T Read<T>(string key, T initialValue) where T : notnull => preferences.GetOrAdd(key, initialValue);
    }
}
