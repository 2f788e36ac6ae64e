using System.Globalization;
using System.Numerics;
using Engine;
using static Game.QEL_Constants;

namespace Game;

// Calculates the score of a chase, and the score and stars of a mission, and saves them.
public sealed partial class QEL_Hero
{
    private const float MaxScoringDistance = 30, RaceScoreSendIntervalSeconds = 3;

    public int nScore_Current, nStar_Current = -1;
    public float fDispChaseScoreTime, test_fTime;
    public string sDispChaseScore = "0";

    /// <summary>The best score of the level before this run.</summary>
    public int DisplayVar;

    private void ResetScores()
    {
        nNoOfCollectedCoins = nScore_Current = nScore_Coin_Chase = 0;
        nStar_Current = -1;
        fDispChaseScoreTime = 0;
        fDispChaseScoreTotTime = 0.25f;
        sDispChaseScore = "0";
        lastCollidedCoinPosition = Vector3.Zero;
        lastCollidedTime = 0;
    }

    // ---- Chase

    /// <summary>Adds points for the distance that the hero runs near the robber. Later robbers give far more points.</summary>
    public void ScoreCalculation()
    {
        if (QEL_AIPlayer.AI_Player is { IsDestroyed: false } && DistanceToRobber < MaxScoringDistance)
        {
            int points = (int)(PlayerObj.speed * Clock.DeltaTime * 100 * (RobberRank * RobberRank));
            nScore_Current = AddWithoutOverflow(nScore_Current, points * (IsInRace ? 1 : Multiplier_Score));
            nScore_Current = AddWithoutOverflow(nScore_Current, nScore_Coin_Chase);
            nScore_Coin_Chase = 0;
            if (GameTime - fDispChaseScoreTime > fDispChaseScoreTotTime)
            {
                sDispChaseScore = nScore_Current.ToString(CultureInfo.InvariantCulture);
                fDispChaseScoreTime = GameTime;
            }
        }
        nScore_Current = Math.Max(0, nScore_Current);
        if (!IsInRace) return;
        test_fTime += Clock.DeltaTime;
        if (test_fTime <= RaceScoreSendIntervalSeconds) return;
        SendRaceScore(nScore_Current);
        test_fTime = 0;
    }

    private static int AddWithoutOverflow(int value, int addend) => (int)Math.Clamp((long)value + addend, int.MinValue, int.MaxValue);

    // ---- Saving the result of a run

    /// <summary>Saves the score and the coins of a chase, or of a mission that is lost.</summary>
    public void HighScore_calc() => SaveRunResult(CalculateRunCoins(isWon: false));

    private void SaveRunResult(int coinCount)
    {
        QEL_Preference preferences = QEL_Preference.getInstance();
        if (!IsInDailyChallenge && IsInChase)
        {
            if (preferences._Get(playerPref_HighScore_Chase, 0) < nScore_Current)
                SetIntPreference(playerPref_HighScore_Chase, nHigh_Score_Chase = nScore_Current);
            SetIntPreference(playerPref_TotScore_Chase, nTotScore_Chase = AddWithoutOverflow(nTotScore_Chase, nScore_Current));
            if (nHigh_Score_Chase > 99999) QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveChaseScore, nHigh_Score_Chase, -1);
        }
        else if (!IsInDailyChallenge && preferences._Get(playerPref_HighScore_Mission, 0) < nScore_Current)
            SetIntPreference(playerPref_HighScore_Mission, nScore_Current);

        AddCoinsToWallet(coinCount);
        nNoOfCollectedCoins = coinCount; // the result screen shows this number
    }

    /// <summary>Returns how many coins the player gets for this run.</summary>
    internal int CalculateRunCoins(bool isWon) =>
        RunReward.CalculateCoins(CurrentRunKind, wasWonBefore: pMissionData.nLevelStarCount != -1, isWon, nNoOfCollectedCoins, nCollectedItemCount);

    /// <summary>Adds the coins of a run to the player's coins: at the end of the run, and again if the player watches a video for it.</summary>
    internal static void AddCoinsToWallet(int coinCount)
    {
        Wallet.Add(Currency.Coin, coinCount);
        QEL_Preference.getInstance()._SaveAll();
    }

    private static void SetIntPreference(string key, int value) => QEL_Preference.getInstance()._Set(key, value);

    // ---- Mission

    /// <summary>Calculates and saves the result of a won mission, and unlocks achievements for it.</summary>
    public void ScoreCalc_Missions()
    {
        if (IsInDailyChallenge)
        {
            FinishDailyChallenge();
            return;
        }
        int starsBefore = pMissionData.nLevelStarCount;
        int coinCount = CalculateRunCoins(isWon: true); // depends on whether the level had been won before, so it is calculated before the stars change
        if (CurrentRunKind.IsTutorial) GiveMaxScore();
        else CalculateMissionScore();

        QEL_Preference.getInstance().SaveTogether(() =>
        {
            SetIntPreference(playerPref_TotScore_Mission, nTotScore_Mission);
            if (nTotScore_Mission >= 1000000) QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveMissionsScore, nTotScore_Mission, -1);
            SaveRunResult(coinCount);
            SaveWonLevel();
        });
        CopyWinsToDatabases();
        int level = nMissionID + 1;
        if (isConnectedInternet()) QEL_GameView.pRateit.canShowRateItAlert(level);
        QEL_GameView.showNickNameAlert(level);
        if (level is 20 or 50 or 100 or 250 or 500) QEL_Achivements.completeAchivements((int)Achivements_Type.AchiveMissionsCmplt, level, -1);
        missionStarAcheivemetnsCalc(starsBefore, nStar_Current);
        QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nMissionID, pMissionData.nLevelStarCount, nTotScore_Mission, 1);
    }

    private void FinishDailyChallenge()
    {
        if (pQEL_DailyChallenge.ElementAtOrDefault(QEL_GameView.nDailyChallengeCurIndex) is { } currentChallenge) currentChallenge.bFinished = true;
        StoreDailyChallenges();
        SaveRunResult(CalculateRunCoins(isWon: true)); // saves the finished challenge too
        SetMaxScoreAndStars();
        Save_DailyChallenge_LevelData(nMissionID, 1, pMissionData);
    }

    private void SetMaxScoreAndStars()
    {
        nScore_Current = pMissionData.nLevelScore = MissionScore.MaxScore;
        nStar_Current = pMissionData.nLevelStarCount = MissionScore.MaxStars;
    }

    private void GiveMaxScore()
    {
        if (pMissionData.nLevelScore <= 0) nTotScore_Mission = AddWithoutOverflow(nTotScore_Mission, MissionScore.MaxScore);
        SetMaxScoreAndStars();
    }

    /// <summary>
    /// Applies the score of a level that was won in another installation. The compiler removes the call if the game is built without game/given.
    /// </summary>
    partial void ApplyImportedScore();

    private void CalculateMissionScore()
    {
        DisplayVar = pMissionData.nLevelScore;
        ApplyImportedScore();
        var missionResult = new MissionResult(nNoOfCollectionObjHeroCrossed, nNoOf_WF_CharCrossed, nNoOfMultiColObjCrossedUntillTargetAcheived,
            SecondsRun, DistanceRun, PlayerObj.nEnergyMeter, BB_TarAbsDistfrmStrt);
        float performancePoints = MissionScore.CalculatePerformancePoints(pMissionData, missionResult, fMissionItemMissingProb, fChallengeItemCrossedProb);
        nScore_Current = MissionScore.CalculateScore(performancePoints, missionResult.SecondsRun);
        nStar_Current = MissionScore.GetStarCount(performancePoints);

        pMissionData.nLevelStarCount = Math.Max(pMissionData.nLevelStarCount, nStar_Current);
        if (nScore_Current >= DisplayVar) pMissionData.nLevelScore = nScore_Current;
        if (nScore_Current > DisplayVar) nTotScore_Mission = AddWithoutOverflow(nTotScore_Mission, nScore_Current - DisplayVar);
    }

    /// <summary>Unlocks achievements for the stars in the first levels, and for the number of levels with three stars.</summary>
    public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal)
    {
        const int FirstLevelCount = 10, MaxStarsInFirstLevels = FirstLevelCount * MissionScore.MaxStars;
        const int StarsAchievement = (int)Achivements_Type.AchiveMissionsStars;
        if (!QEL_Achivements.IsUnlocked(StarsAchievement, MaxStarsInFirstLevels))
        {
            int starCount = Enumerable.Range(0, FirstLevelCount).Sum(level => Math.Max(0, retrive_Saved_LevelData(level, 1)?.nLevelStarCount ?? 0));
            if (starCount == MaxStarsInFirstLevels) QEL_Achivements.completeAchivements(StarsAchievement, MaxStarsInFirstLevels, -1);
        }

        int levelsWithMaxStars = QEL_Preference.getInstance()._Get(playerPref_Tot3StarCount, 0);
        if (prevStarVal < MissionScore.MaxStars && CurStarVal == MissionScore.MaxStars)
        {
            levelsWithMaxStars++;
            SetIntPreference(playerPref_Tot3StarCount, levelsWithMaxStars);
            QEL_Preference.getInstance()._SaveAll();
        }
        if (levelsWithMaxStars is 25 or 100 or 200 && !QEL_Achivements.IsUnlocked(StarsAchievement, levelsWithMaxStars))
            QEL_Achivements.completeAchivements(StarsAchievement, levelsWithMaxStars, -1);
    }
}
