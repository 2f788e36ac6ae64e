using Engine;
using static Game.QEL_Constants;

namespace Game;

// Daily challenges. Every day a new one is added to the list. They are only deleted if the stored list is damaged.
public sealed partial class QEL_Hero
{
    private const float MinDailySpeedFactor = 0.9f;

    /// <summary>The daily challenges in the order in which they were added. The index of a challenge is also the key of its stored level.</summary>
    public List<QEL_DailyChallengeDatas> pQEL_DailyChallenge = [];

    /// <summary>When the last challenge was added, in seconds since June 2017.</summary>
    public double fDaily_Challenge_AddedTime;

    public int dailyChallenge_Interval = SECONDS_PER_DAY;

    public static bool bCan_DC_Play() => QEL_GameView.pMapObj?.getUnlockedLevel() >= MapAPI.ChallengesUnlockLevel;

    /// <summary>Whether daily challenges are unlocked. If so, also loads the list and adds a challenge that is due.</summary>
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
        if (stored == "null") select_DailyChallengeData(pQEL_DailyChallenge.Count, 1); // the JSON text of a missing list
        else if (ParseDailyChallenges(stored) is { } challenges) pQEL_DailyChallenge.AddRange(challenges);
        else DeleteDailyChallenges();
    }

    // Parses the stored list. Returns null if it is damaged.
    private static List<QEL_DailyChallengeDatas>? ParseDailyChallenges(string storedChallenges)
    {
        List<QEL_DailyChallengeDatas> challenges = [];
        foreach (string record in JsonRecords.SplitRecords(storedChallenges))
        {
            if (Json.Deserialize<QEL_DailyChallengeDatas>(record) is not { sDescription: not null, nDay: > 0 } challenge) return null;
            if (!DailyPrize.IsValidPrize(challenge.nRewardType, challenge.nRewardCount)) return null;
            challenges.Add(challenge);
        }
        return challenges.Count > 0 || storedChallenges.Length == 0 ? challenges : null;
    }

    // Deletes all daily challenges. The next one begins with day 1 again.
    private void DeleteDailyChallenges()
    {
        QEL_Preference.getInstance()._Delete_GivenKey(playerPref_DailyChallengeDatas_New);
        QEL_Preference.getInstance()._Delete_GivenKey(playerPref_DailyChallenge_LastAddedTime);
        fDaily_Challenge_AddedTime = 0;
    }

    /// <summary>Adds a new challenge if a day has passed since the last one.</summary>
    public void canAdd_DailyChallenge()
    {
        fDaily_Challenge_AddedTime = QEL_Preference.getInstance()._Get(playerPref_DailyChallenge_LastAddedTime, fDaily_Challenge_AddedTime);
        int secondsWaited = (int)GetSecondsSinceLastChallenge();
        if (secondsWaited <= dailyChallenge_Interval) return;
        int day = pQEL_DailyChallenge is [.., var last] ? last.nDay + secondsWaited / SECONDS_PER_DAY : 1;
        select_DailyChallengeData(pQEL_DailyChallenge.Count, day);
    }

    private long GetSecondsSinceLastChallenge() => (long)StoredTime.GetElapsedTime(
        ref fDaily_Challenge_AddedTime, QEL_GameView.currentTimeSecs(), playerPref_DailyChallenge_LastAddedTime);

    /// <summary>Creates a daily challenge with its level and a random prize, and adds it to the list.</summary>
    public void select_DailyChallengeData(int index, int days)
    {
        string goalText = CreateDailyLevelAndGetGoal(index);
        var (kind, count) = DailyPrize.ChooseRandomPrize(RandomStreams.StartStreetsAndChallenges);
        pQEL_DailyChallenge.Add(new(days, goalText, (int)kind, count));
        // Save the time together with the list. Otherwise a player who closes the game in between would get another challenge on the same day.
        StoredTime.SetToCurrentTime(
            ref fDaily_Challenge_AddedTime, QEL_GameView.currentTimeSecs(), playerPref_DailyChallenge_LastAddedTime);
        save_DailyChallenge_Details();
    }

    // Generates and stores the level of a challenge, and returns the text of its goal. The first kinds of missions come from a table, later ones are
    // random.
    private string CreateDailyLevelAndGetGoal(int challengeIndex)
    {
        bool isInTable = challengeIndex < nPreDefinedLevelInfo_DailyChallenge.GetLength(0) && nDailyChallenge_PrefillLevSel == 1;
        var (kind, variant) = isInTable
            ? (nPreDefinedLevelInfo_DailyChallenge[challengeIndex, 0], nPreDefinedLevelInfo_DailyChallenge[challengeIndex, 1])
            : LevelCode.SplitCode(DailyChallenge_ModeSelection());
        pMissionData = pQEL_LevGenerator.LevelGenerationDatas_DailyChallenge(challengeIndex, kind, variant);
        InitializeLevel(pMissionData, pSaveDC_Datas, challengeIndex);
        pMissionData.spdFactor = Math.Max(MinDailySpeedFactor, Mission_Spd_Adjustments(QEL_GameView.pMapObj.getUnlockedLevel()));
        Save_DailyChallenge_LevelData(challengeIndex, (int)SavingDataType.SDT_LevelInfo, pMissionData);

        LimitRequiredHits(pMissionData);
        ChooseThrowableKind(challengeIndex);
        return QEL_GameView.MissionInfo = GetGoalText(pMissionData, challengeIndex, CollectObjects, "") ?? QEL_GameView.MissionInfo;
    }

    // Returns the goal of a challenge in the current language. The stored text can be in another language.
    internal string GetDailyGoalText(int challengeIndex)
    {
        string storedText = pQEL_DailyChallenge[challengeIndex].sDescription;
        if (retrive_Saved_DailyChallenge_LevelData(challengeIndex, (int)SavingDataType.SDT_LevelInfo) is not { } level) return storedText;
        LimitRequiredHits(level);
        return GetGoalText(level, challengeIndex, CollectObjects, "") ?? storedText;
    }

    /// <summary>Returns a random level code. Codes with a higher weight are more likely.</summary>
    public int DailyChallenge_ModeSelection()
    {
        // The seed also contains a random number, so that two calls at the same moment return different codes.
        var random = new SeededRandom(Clock.UtcNow.Ticks.GetHashCode() + RandomStreams.StartStreetsAndChallenges(0, 30));
        // This sum isn't evenly distributed. Changing that would change how often each kind of challenge appears.
        int randomWeight = (NextNumber() % 89 + NextNumber() % 991 + NextNumber() % 9967) % levelCodeWeights.Sum();
        return WeightedChoice.FindIndexInclusive(levelCodeWeights, randomWeight);

        int NextNumber() => random.Next(0, int.MaxValue);
    }

    public void save_DailyChallenge_Details()
    {
        StoreDailyChallenges();
        QEL_Preference.getInstance()._SaveAll();
    }

    private void StoreDailyChallenges() => Preferences.Set(playerPref_DailyChallengeDatas_New, JsonRecords.JoinRecords(pQEL_DailyChallenge));

    /// <summary>Pays a prize and marks it as claimed in one step, so that the player gets it exactly once.</summary>
    internal void ClaimDailyPrize(QEL_DailyChallengeDatas challenge)
    {
        challenge.bClaimed = true;
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            StoreDailyChallenges();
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
        long secondsPassed = GetSecondsSinceLastChallenge();
        if (secondsPassed > dailyChallenge_Interval) canAdd_DailyChallenge();
        return RemainingTime.FormatRestOf24Hours(secondsPassed);
    }

    /// <summary>Copies the challenges that an older version of the game has stored.</summary>
    public void Copy_v111_DailyChallengeDatas()
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (store._isKey_AlreadyPresent(playerPref_DailyChallengeDatas_v111) || !store._isKey_AlreadyPresent(playerPref_DailyChallengeDatas)) return;

        store._Set(playerPref_DailyChallengeDatas_v111, 1);
        string oldList = store._Get(playerPref_DailyChallengeDatas, "");
        Preferences.Set(playerPref_DailyChallengeDatas_New, oldList);
        if (ParseDailyChallenges(oldList) is null) DeleteDailyChallenges();
    }

    // ---- Playing a challenge

    private void LoadDailyChallenge()
    {
        QEL_DailyChallengeDatas? challenge = pQEL_DailyChallenge.ElementAtOrDefault(nMissionID);
        if (retrive_Saved_DailyChallenge_LevelData(nMissionID, (int)SavingDataType.SDT_LevelInfo) is { } stored)
        {
            pMissionData = stored;
            pQelZoneData = new(stored.nStartPathID, stored.bTravRev);
        }
        else
        {
            string goalText = CreateDailyLevelAndGetGoal(nMissionID);
            if (challenge is not null)
            {
                challenge.sDescription = goalText;
                save_DailyChallenge_Details();
            }
        }
        Endless_Mode_DataSel();
        int day = challenge?.nDay ?? 0;
        post_Analytics_DailyChallenge(day, $"Diff_B{pMissionData.nMissionType}{pMissionData.nBaseLevelIdx}_S{day / 25}");
    }
}
