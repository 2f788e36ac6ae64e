using System.Globalization;
using System.Numerics;
using Engine;
using static Game.QEL_Constants;

namespace Game;

// The score of a chase, the score and stars of a mission, and what is saved of them.
public sealed partial class QEL_Hero
{
    private const float RobberSightDistance = 30, RaceScoreInterval = 3;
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
        (fDispChaseScoreTime, fDispChaseScoreTotTime, sDispChaseScore) = (0, 0.25f, "0");
        lastCollidedCoinPosition = Vector3.Zero;
        lastCollidedTime = 0;
    }

    // ---- Chase

    /// <summary>Adds points for the distance that the hero runs while the robber is in sight. Later robbers are worth far more.</summary>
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

    /// <summary>Called when a chase is over or a mission is lost. Saves score and coins.</summary>
    public void HighScore_calc() => saveRunResult(CoinsOfRun(wins: false));

    private void saveRunResult(int coins)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (!InDailyChallenge && IsChase)
        {
            if (store._Get(playerPref_HighScore_Chase, 0) < nScore_Current) setPreference(playerPref_HighScore_Chase, nHigh_Score_Chase = nScore_Current);
            setPreference(playerPref_TotScore_Chase, nTotScore_Chase = AddClamped(nTotScore_Chase, nScore_Current));
            if (nHigh_Score_Chase > 99999) QEL_Achivements.completeAchivements(ScoreBadge, nHigh_Score_Chase, -1);
        }
        else if (!InDailyChallenge && store._Get(playerPref_HighScore_Mission, 0) < nScore_Current)
            setPreference(playerPref_HighScore_Mission, nScore_Current);

        payCoins(coins);
        nNoOfCollectedCoins = coins; // the result shows this number
    }

    internal int CoinsOfRun(bool wins) =>
        RunReward.Coins(Kind, wonBefore: pMissionData.nLevelStarCount != -1, wins, nNoOfCollectedCoins, nCollectedItemCount);

    /// <summary>
    /// Adds the coins of a run to those of the player. Only called at the end of the run, and again if the player watches a video for them.
    /// </summary>
    internal static void payCoins(int coins)
    {
        Wallet.Add(Currency.Coin, coins);
        QEL_Preference.getInstance()._SaveAll();
    }

    private static void setPreference(string key, int value) => QEL_Preference.getInstance()._Set(key, value);

    // ---- Mission

    public void ScoreCalc_Missions()
    {
        if (InDailyChallenge)
        {
            finishDailyChallenge();
            return;
        }
        (int starsBefore, int coins) = (pMissionData.nLevelStarCount, CoinsOfRun(wins: true));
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

    /// <summary>Takes over the score if the player has won the level in another installation. Does nothing unless other code implements it.</summary>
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

    public void missionStarAcheivemetnsCalc(int prevStarVal, int CurStarVal)
    {
        const int FirstLevels = 10, AllTheirStars = FirstLevels * MissionScore.MaxStars;
        if (!QEL_Achivements.IsUnlocked(StarsBadge, AllTheirStars)
            && Enumerable.Range(0, FirstLevels).Sum(level => Math.Max(0, retrive_Saved_LevelData(level, 1)?.nLevelStarCount ?? 0)) == AllTheirStars)
            QEL_Achivements.completeAchivements(StarsBadge, AllTheirStars, -1);

        int whole = QEL_Preference.getInstance()._Get(playerPref_Tot3StarCount, 0);
        if (prevStarVal < MissionScore.MaxStars && CurStarVal == MissionScore.MaxStars)
        {
            setPreference(playerPref_Tot3StarCount, ++whole);
            QEL_Preference.getInstance()._SaveAll();
        }
        if (whole is 25 or 100 or 200 && !QEL_Achivements.IsUnlocked(StarsBadge, whole)) QEL_Achivements.completeAchivements(StarsBadge, whole, -1);
    }
}
