using System.Globalization;
using System.Numerics;
using Engine;
using static Game.QEL_Constants;

namespace Game;

// Calculates the score of a chase, and the score and stars of a mission, and saves them.
public sealed partial class QEL_Hero
{
    private const float RobberSightDistance = 30, RaceScoreInterval = 3;

    /// <summary>Indices of achievements.</summary>
    private const int ScoreBadge = 2, MissionScoreBadge = 3, MissionsBadge = 1, StarsBadge = 5;

    public int nScore_Current, nStar_Current = -1;
    public float fDispChaseScoreTime, test_fTime;
    public string sDispChaseScore = "0";

    /// <summary>The best score of the level before this run.</summary>
    public int DisplayVar;

    private void clearScores()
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

    /// <summary>Adds points for the distance that the hero runs while the robber is near. Later robbers are worth far more.</summary>
    public void ScoreCalculation()
    {
        if (QEL_AIPlayer.AI_Player is { IsDestroyed: false } && DistanceToRobber < RobberSightDistance)
        {
            int points = (int)(PlayerObj.speed * Clock.DeltaTime * 100 * (RobberRank * RobberRank));
            nScore_Current = AddClamped(nScore_Current, points * (Racing ? 1 : Multiplier_Score));
            nScore_Current = AddClamped(nScore_Current, nScore_Coin_Chase);
            nScore_Coin_Chase = 0;
            if (Now - fDispChaseScoreTime > fDispChaseScoreTotTime)
            {
                sDispChaseScore = nScore_Current.ToString(CultureInfo.InvariantCulture);
                fDispChaseScoreTime = Now;
            }
        }
        nScore_Current = Math.Max(0, nScore_Current);
        if (!Racing) return;
        test_fTime += Clock.DeltaTime;
        if (test_fTime <= RaceScoreInterval) return;
        sendRaceScore(nScore_Current);
        test_fTime = 0;
    }

    private static int AddClamped(int had, int more) => (int)Math.Clamp((long)had + more, int.MinValue, int.MaxValue);

    // ---- Saving the result of a run

    /// <summary>Saves the score and the coins of a chase, or of a mission that is lost.</summary>
    public void HighScore_calc() => saveRunResult(CoinsOfRun(wins: false));

    private void saveRunResult(int coins)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (!InDailyChallenge && IsChase)
        {
            if (store._Get(playerPref_HighScore_Chase, 0) < nScore_Current)
                setPreference(playerPref_HighScore_Chase, nHigh_Score_Chase = nScore_Current);
            setPreference(playerPref_TotScore_Chase, nTotScore_Chase = AddClamped(nTotScore_Chase, nScore_Current));
            if (nHigh_Score_Chase > 99999) QEL_Achivements.completeAchivements(ScoreBadge, nHigh_Score_Chase, -1);
        }
        else if (!InDailyChallenge && store._Get(playerPref_HighScore_Mission, 0) < nScore_Current)
            setPreference(playerPref_HighScore_Mission, nScore_Current);

        payCoins(coins);
        nNoOfCollectedCoins = coins; // the result screen shows this number
    }

    /// <summary>Returns how many coins the player gets for this run.</summary>
    internal int CoinsOfRun(bool wins) =>
        RunReward.Coins(Kind, wonBefore: pMissionData.nLevelStarCount != -1, wins, nNoOfCollectedCoins, nCollectedItemCount);

    /// <summary>
    /// Adds the coins of a run to those of the player. This happens at the end of the run, and again if the player watches a video for it.
    /// </summary>
    internal static void payCoins(int coins)
    {
        Wallet.Add(Currency.Coin, coins);
        QEL_Preference.getInstance()._SaveAll();
    }

    private static void setPreference(string key, int value) => QEL_Preference.getInstance()._Set(key, value);

    // ---- Mission

    /// <summary>Calculates and saves the result of a won mission, and unlocks achievements for it.</summary>
    public void ScoreCalc_Missions()
    {
        if (InDailyChallenge)
        {
            finishDailyChallenge();
            return;
        }
        int starsBefore = pMissionData.nLevelStarCount;
        int coins = CoinsOfRun(wins: true); // depends on whether the level had been won before, so it is calculated before the stars change
        if (Kind.IsTutorial) giveBestScore();
        else scoreRun();

        QEL_Preference.getInstance().SaveTogether(() =>
        {
            setPreference(playerPref_TotScore_Mission, nTotScore_Mission);
            if (nTotScore_Mission >= 1000000) QEL_Achivements.completeAchivements(MissionScoreBadge, nTotScore_Mission, -1);
            saveRunResult(coins);
            saveWinWithCoins();
        });
        storeWins();
        int level = nMissionID + 1;
        if (isConnectedInternet()) QEL_GameView.pRateit.canShowRateItAlert(level);
        QEL_GameView.showNickNameAlert(level);
        if (level is 20 or 50 or 100 or 250 or 500) QEL_Achivements.completeAchivements(MissionsBadge, level, -1);
        missionStarAcheivemetnsCalc(starsBefore, nStar_Current);
        QEL_GameView.pMissionLevelComplitedInfo?.Invoke(nMissionID, pMissionData.nLevelStarCount, nTotScore_Mission, 1);
    }

    private void finishDailyChallenge()
    {
        if (pQEL_DailyChallenge.ElementAtOrDefault(QEL_GameView.nDailyChallengeCurIndex) is { } today) today.bFinished = true;
        writeDailyChallenges();
        saveRunResult(CoinsOfRun(wins: true)); // saves the finished challenge too
        setBestResult();
        Save_DailyChallenge_LevelData(nMissionID, 1, pMissionData);
    }

    private void setBestResult()
    {
        nScore_Current = pMissionData.nLevelScore = MissionScore.MaxScore;
        nStar_Current = pMissionData.nLevelStarCount = MissionScore.MaxStars;
    }

    private void giveBestScore()
    {
        if (pMissionData.nLevelScore <= 0) nTotScore_Mission = AddClamped(nTotScore_Mission, MissionScore.MaxScore);
        setBestResult();
    }

    /// <summary>
    /// Takes over the score if the player has won the level in another installation. Without an implementation, the compiler removes the call.
    /// </summary>
    partial void recallScoreFromElsewhere();

    private void scoreRun()
    {
        DisplayVar = pMissionData.nLevelScore;
        recallScoreFromElsewhere();
        var run = new MissionRun(nNoOfCollectionObjHeroCrossed, nNoOf_WF_CharCrossed, nNoOfMultiColObjCrossedUntillTargetAcheived,
            SecondsRun, DistanceRun, PlayerObj.nEnergyMeter, BB_TarAbsDistfrmStrt);
        float performance = MissionScore.Performance(pMissionData, run, fMissionItemMissingProb, fChallengeItemCrossedProb);
        nScore_Current = MissionScore.Total(performance, run.Seconds);
        nStar_Current = MissionScore.Stars(performance);

        pMissionData.nLevelStarCount = Math.Max(pMissionData.nLevelStarCount, nStar_Current);
        if (nScore_Current >= DisplayVar) pMissionData.nLevelScore = nScore_Current;
        if (nScore_Current > DisplayVar) nTotScore_Mission = AddClamped(nTotScore_Mission, nScore_Current - DisplayVar);
    }

    /// <summary>Unlocks achievements for the stars in the first levels, and for the number of levels with three stars.</summary>
    public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal)
    {
        const int FirstLevelCount = 10, MaxStarsInFirstLevels = FirstLevelCount * MissionScore.MaxStars;
        if (!QEL_Achivements.IsUnlocked(StarsBadge, MaxStarsInFirstLevels))
        {
            int starCount = Enumerable.Range(0, FirstLevelCount).Sum(level => Math.Max(0, retrive_Saved_LevelData(level, 1)?.nLevelStarCount ?? 0));
            if (starCount == MaxStarsInFirstLevels) QEL_Achivements.completeAchivements(StarsBadge, MaxStarsInFirstLevels, -1);
        }

        int levelsWithMaxStars = QEL_Preference.getInstance()._Get(playerPref_Tot3StarCount, 0);
        if (prevStarVal < MissionScore.MaxStars && CurStarVal == MissionScore.MaxStars)
        {
            levelsWithMaxStars++;
            setPreference(playerPref_Tot3StarCount, levelsWithMaxStars);
            QEL_Preference.getInstance()._SaveAll();
        }
        if (levelsWithMaxStars is 25 or 100 or 200 && !QEL_Achivements.IsUnlocked(StarsBadge, levelsWithMaxStars))
            QEL_Achivements.completeAchivements(StarsBadge, levelsWithMaxStars, -1);
    }
}
