using Engine;
using static Game.QEL_Constants;

namespace Game;

// Daily challenges. A new one is added every day, once the player has reached the level that unlocks them. None is ever removed.
public sealed partial class QEL_Hero
{
    private const float MinSpeedFactor = 0.9f;

    /// <summary>The daily challenges in the order in which they were added. The index in the list is the number of the level.</summary>
    public List<QEL_DailyChallengeDatas> pQEL_DailyChallenge = [];

    /// <summary>When the last challenge was added, in seconds since June 2017.</summary>
    public double fDaily_Challenge_AddedTime;

    public int dailyChallenge_Interval = SECONDS_PER_DAY;

    public static bool bCan_DC_Play() => QEL_GameView.pMapObj?.getUnlockedLevel() >= MapAPI.ChallengesUnlockLevel;

    /// <summary>Whether daily challenges are unlocked. If so, also loads the list, and adds a new challenge if it is due.</summary>
    public bool bCanPlayDailyChallenges()
    {
        if (!bCan_DC_Play()) return false;
        pQEL_DailyChallenge = [];
        retrive_DailyChallenge_Details();
        canAdd_DailyChallenge();
        return true;
    }

    public void retrive_DailyChallenge_Details()
    {
        string stored = Preferences.GetText(playerPref_DailyChallengeDatas_New, "");
        if (stored == "null") select_DailyChallengeData(pQEL_DailyChallenge.Count, 1);
        else if (ReadChallenges(stored) is { } known) pQEL_DailyChallenge.AddRange(known);
        else forgetDailyChallenges();
    }

    private static List<QEL_DailyChallengeDatas>? ReadChallenges(string stored)
    {
        List<QEL_DailyChallengeDatas> list = [];
        foreach (string piece in JsonRecords.Split(stored))
        {
            if (Json.Read<QEL_DailyChallengeDatas>(piece) is not { sDescription: not null, nDay: > 0 } challenge || !DailyPrize.Exists(challenge.nRewardType, challenge.nRewardCount))
                return null;
            list.Add(challenge);
        }
        return list.Count > 0 || stored.Length == 0 ? list : null;
    }

    // Deletes the list, so that it begins with the first day again the next time.
    private void forgetDailyChallenges()
    {
        QEL_Preference.getInstance()._Delete_GivenKey(playerPref_DailyChallengeDatas_New);
        QEL_Preference.getInstance()._Delete_GivenKey(playerPref_DailyChallenge_LastAddedTime);
        fDaily_Challenge_AddedTime = 0;
    }

    public void canAdd_DailyChallenge()
    {
        fDaily_Challenge_AddedTime = QEL_Preference.getInstance()._Get(playerPref_DailyChallenge_LastAddedTime, fDaily_Challenge_AddedTime);
        int secondsWaited = (int)secondsSinceLastChallenge();
        if (secondsWaited <= dailyChallenge_Interval) return;
        select_DailyChallengeData(
            pQEL_DailyChallenge.Count, pQEL_DailyChallenge is [.., var last] ? last.nDay + secondsWaited / SECONDS_PER_DAY : 1);
    }

    private long secondsSinceLastChallenge() => (long)StoredTime.GetElapsed(
        ref fDaily_Challenge_AddedTime, QEL_GameView.currentTimeSecs(), playerPref_DailyChallenge_LastAddedTime);

    /// <summary>Creates the level of a challenge and adds it to the list, with a prize.</summary>
    public void select_DailyChallengeData(int index, int days)
    {
        makeDailyLevel(index);
        var (kind, count) = DailyPrize.Draw(RandomStreams.Hero);
        pQEL_DailyChallenge.Add(new(days, QEL_GameView.MissionInfo, (int)kind, count));
        // The time is saved together with the list. Otherwise a player who ends the game in between would get a second challenge.
        StoredTime.Set(
            ref fDaily_Challenge_AddedTime, QEL_GameView.currentTimeSecs(), playerPref_DailyChallenge_LastAddedTime);
        save_DailyChallenge_Details();
    }

    private void makeDailyLevel(int index)
    {
        bool isFixed = index < nPreDefinedLevelInfo_DailyChallenge.GetLength(0) && nDailyChallenge_PrefillLevSel == 1;
        var (kind, variant) = isFixed
            ? (nPreDefinedLevelInfo_DailyChallenge[index, 0], nPreDefinedLevelInfo_DailyChallenge[index, 1])
            : LevelCode.Unpack(DailyChallenge_ModeSelection());
        pMissionData = pQEL_LevGenerator.LevelGenerationDatas_DailyChallenge(index, kind, variant);
        initLevel(pMissionData, pSaveDC_Datas, index);
        pMissionData.spdFactor = Math.Max(MinSpeedFactor, Mission_Spd_Adjustments(QEL_GameView.pMapObj.getUnlockedLevel()));
        Save_DailyChallenge_LevelData(index, (int)SavingDataType.SDT_LevelInfo, pMissionData);

        limitHits(pMissionData);
        chooseThrowable(index);
        QEL_GameView.MissionInfo = GoalText(pMissionData, index, CollectObjects, "") ?? QEL_GameView.MissionInfo;
    }

    // Returns the task of a challenge. The list contains the text in the language of the
    // day on which it was added, and the player may have changed the language since.
    internal string DailyGoal(int number)
    {
        string storedText = pQEL_DailyChallenge[number].sDescription;
        if (retrive_Saved_DailyChallenge_LevelData(number, (int)SavingDataType.SDT_LevelInfo) is not { } level) return storedText;
        limitHits(level);
        return GoalText(level, number, CollectObjects, "") ?? storedText;
    }

    /// <summary>Draws a level code. Kinds of levels with a higher weight come more often.</summary>
    public int DailyChallenge_ModeSelection()
    {
        int otherwise = RandomStreams.Hero(0, 30);
        var dice = new SeededRandom(Clock.UtcNow.Ticks.GetHashCode() + otherwise); // so that two draws at the same moment differ
        int drawn = (Any() % 89 + Any() % 991 + Any() % 9967) % levelCodeWeights.Sum();
        int sum = 0;
        for (int code = 0; code < levelCodeWeights.Length; code++)
            if ((sum += levelCodeWeights[code]) >= drawn) return code;
        return otherwise;

        int Any() => dice.Next(0, int.MaxValue);
    }

    public void save_DailyChallenge_Details()
    {
        writeDailyChallenges();
        QEL_Preference.getInstance()._SaveAll();
    }

    private void writeDailyChallenges() =>
        Preferences.Set(playerPref_DailyChallengeDatas_New, string.Concat(pQEL_DailyChallenge.Select(static one => Json.Write(one) + "~")));

    /// <summary>Pays a prize and marks it as claimed in the same save, so that the player gets it exactly once.</summary>
    internal void claimPrize(QEL_DailyChallengeDatas challenge)
    {
        challenge.bClaimed = true;
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            writeDailyChallenges();
            switch ((DailyChallenge_RewardType)challenge.nRewardType)
            {
                case DailyChallenge_RewardType.Coin: Wallet.Add(Currency.Coin, challenge.nRewardCount); break;
                case DailyChallenge_RewardType.Life: Wallet.Add(Currency.Life, challenge.nRewardCount); break;
                case DailyChallenge_RewardType.Spin: add_LuckyWheel_SpinCount(challenge.nRewardCount); break;
            }
        });
    }

    /// <summary>Returns the time until the next challenge. Adds the challenge if it is due.</summary>
    public string getRemainingTimeFor_DailyChallenge()
    {
        long waited = secondsSinceLastChallenge();
        if (waited > dailyChallenge_Interval) canAdd_DailyChallenge();
        return RemainingTime.FormatRestOfDay(waited);
    }

    /// <summary>Takes over the list of an older version of the game, but only once.</summary>
    public void Copy_v111_DailyChallengeDatas()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._isKey_AlreadyPresent(playerPref_DailyChallengeDatas_v111) || !store._isKey_AlreadyPresent(playerPref_DailyChallengeDatas)) return;

        store._Set(playerPref_DailyChallengeDatas_v111, 1);
        string oldList = store._Get(playerPref_DailyChallengeDatas, "");
        Preferences.Set(playerPref_DailyChallengeDatas_New, oldList);
        if (ReadChallenges(oldList) is null) forgetDailyChallenges();
    }

    // ---- Playing a challenge

    private void loadDailyChallenge()
    {
        QEL_DailyChallengeDatas? today = pQEL_DailyChallenge.ElementAtOrDefault(nMissionID);
        if (retrive_Saved_DailyChallenge_LevelData(nMissionID, (int)SavingDataType.SDT_LevelInfo) is { } known)
        {
            pMissionData = known;
            pQelZoneData = new(known.nStartPathID, known.bTravRev);
        }
        else
        {
            makeDailyLevel(nMissionID);
            if (today is not null)
            {
                today.sDescription = QEL_GameView.MissionInfo;
                save_DailyChallenge_Details();
            }
        }
        Endless_Mode_DataSel();
        int day = today?.nDay ?? 0;
        post_Analytics_DailyChallenge(day, $"Diff_B{pMissionData.nMissionType}{pMissionData.nBaseLevelIdx}_S{day / 25}");
    }
}
