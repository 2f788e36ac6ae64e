using Engine;
using static Game.Constants;

namespace Game;

// Daily challenges. Every day a new one is added to the list. They are only deleted if the stored list is damaged.
public sealed partial class Hero
{
    private const float MinDailySpeedFactor = 0.9f;

    /// <summary>The daily challenges in the order in which they were added. The index of a challenge is also the key of its stored level.</summary>
    public List<DailyChallenge> DailyChallenges = [];

    /// <summary>When the last challenge was added, in seconds since June 2017.</summary>
    private double lastDailyChallengeTime;

    private int dailyChallengeIntervalSeconds = SecondsPerDay;

    internal static bool AreDailyChallengesUnlocked() => GameView.Map?.GetUnlockedLevel() >= LevelMap.ChallengesUnlockLevel;

    /// <summary>Whether daily challenges are unlocked. If so, also loads the list and adds a challenge that is due.</summary>
    internal bool TryLoadDailyChallenges()
    {
        if (!AreDailyChallengesUnlocked()) return false;
        DailyChallenges = [];
        LoadDailyChallenges();
        AddDailyChallengeIfDue();
        return true;
    }

    private void LoadDailyChallenges()
    {
        string stored = Preferences.GetText(DailyChallengesKey, "");
        if (stored == "null") AddDailyChallenge(DailyChallenges.Count, 1); // the JSON text of a missing list
        else if (ParseDailyChallenges(stored) is { } challenges) DailyChallenges.AddRange(challenges);
        else DeleteDailyChallenges();
    }

    // Parses the stored list. Returns null if it is damaged.
    private static List<DailyChallenge>? ParseDailyChallenges(string storedChallenges)
    {
        List<DailyChallenge> challenges = [];
        foreach (string record in JsonRecords.SplitRecords(storedChallenges))
        {
            if (Json.Deserialize<DailyChallenge>(record) is not { GoalText: not null, Day: > 0 } challenge) return null;
            if (!DailyPrize.IsValidPrize(challenge.PrizeType, challenge.PrizeAmount)) return null;
            challenges.Add(challenge);
        }
        return challenges.Count > 0 || storedChallenges.Length == 0 ? challenges : null;
    }

    // Deletes all daily challenges. The next one begins with day 1 again.
    private void DeleteDailyChallenges()
    {
        SaveData.GetInstance().Delete(DailyChallengesKey);
        SaveData.GetInstance().Delete(LastDailyChallengeTimeKey);
        lastDailyChallengeTime = 0;
    }

    /// <summary>Adds a new challenge if a day has passed since the last one.</summary>
    private void AddDailyChallengeIfDue()
    {
        lastDailyChallengeTime = SaveData.GetInstance().Get(LastDailyChallengeTimeKey, lastDailyChallengeTime);
        int secondsWaited = (int)GetSecondsSinceLastChallenge();
        if (secondsWaited <= dailyChallengeIntervalSeconds) return;
        int day = DailyChallenges is [.., var last] ? last.Day + secondsWaited / SecondsPerDay : 1;
        AddDailyChallenge(DailyChallenges.Count, day);
    }

    private long GetSecondsSinceLastChallenge() => (long)StoredTime.GetElapsedTime(
        ref lastDailyChallengeTime, GameView.GetCurrentSeconds(), LastDailyChallengeTimeKey);

    /// <summary>Creates a daily challenge with its level and a random prize, and adds it to the list.</summary>
    private void AddDailyChallenge(int index, int day)
    {
        string goalText = CreateDailyLevelAndGetGoal(index);
        var (prizeType, prizeAmount) = DailyPrize.ChooseRandomPrize(RandomStreams.StartStreetsAndChallenges);
        DailyChallenges.Add(new() { Day = day, GoalText = goalText, PrizeType = prizeType, PrizeAmount = prizeAmount });
        // Save the time together with the list. Otherwise a player who closes the game in between would get another challenge on the same day.
        StoredTime.SetToCurrentTime(
            ref lastDailyChallengeTime, GameView.GetCurrentSeconds(), LastDailyChallengeTimeKey);
        SaveDailyChallenges();
    }

    // Generates and stores the level of a challenge, and returns the text of its goal. The first kinds of missions come from a table, later ones are
    // random.
    private string CreateDailyLevelAndGetGoal(int challengeIndex)
    {
        bool isInTable = challengeIndex < firstDailyChallengeKinds.GetLength(0) && UsesDailyChallengeTable;
        LevelKind kind = isInTable
            ? new((MissionType)firstDailyChallengeKinds[challengeIndex, 0], firstDailyChallengeKinds[challengeIndex, 1])
            : LevelKind.FromCode(ChooseRandomLevelCode());
        Mission = LevelGenerator.GenerateDailyChallenge(kind);
        InitializeLevel(Mission, StoredDailyLevels, challengeIndex);
        Mission.SpeedFactor = Math.Max(MinDailySpeedFactor, GetSpeedFactorForNewLevel(GameView.Map.GetUnlockedLevel()));
        StoredDailyLevels.StoreLevel(challengeIndex, Mission);

        LimitRequiredHits(Mission);
        RequestedThrowables.ChooseForMission(Mission, challengeIndex);
        return GameView.GoalText = GetGoalText(Mission, challengeIndex, CollectObjects, "") ?? GameView.GoalText;
    }

    // Returns the goal of a challenge in the current language. The stored text can be in another language.
    internal string GetDailyGoalText(int challengeIndex)
    {
        string storedText = DailyChallenges[challengeIndex].GoalText;
        if (StoredDailyLevels.FindLevel(challengeIndex) is not { } level) return storedText;
        LimitRequiredHits(level);
        return GetGoalText(level, challengeIndex, CollectObjects, "") ?? storedText;
    }

    /// <summary>Returns a random level code. Codes with a higher weight are more likely.</summary>
    private int ChooseRandomLevelCode()
    {
        // The seed also contains a random number, so that two calls at the same moment return different codes.
        var random = new SeededRandom(Clock.UtcNow.Ticks.GetHashCode() + RandomStreams.StartStreetsAndChallenges(0, 30));
        // This sum isn't evenly distributed. Changing that would change how often each kind of challenge appears.
        int randomWeight = (NextNumber() % 89 + NextNumber() % 991 + NextNumber() % 9967) % levelCodeWeights.Sum();
        return WeightedChoice.FindIndexInclusive(levelCodeWeights, randomWeight);

        int NextNumber() => random.Next(0, int.MaxValue);
    }

    internal void SaveDailyChallenges()
    {
        StoreDailyChallenges();
        SaveData.GetInstance().Save();
    }

    private void StoreDailyChallenges() => Preferences.Set(DailyChallengesKey, JsonRecords.JoinRecords(DailyChallenges));

    /// <summary>Pays a prize and marks it as claimed in one step, so that the player gets it exactly once.</summary>
    internal void ClaimDailyPrize(DailyChallenge challenge)
    {
        challenge.IsPrizeClaimed = true;
        SaveData.GetInstance().SaveTogether(() =>
        {
            StoreDailyChallenges();
            switch (challenge.PrizeType)
            {
                case DailyPrizeType.Coin: Wallet.Add(Currency.Coin, challenge.PrizeAmount); break;
                case DailyPrizeType.Life: Wallet.Add(Currency.Life, challenge.PrizeAmount); break;
                case DailyPrizeType.Spin: AddSpins(challenge.PrizeAmount); break;
            }
        });
    }

    /// <summary>Returns the time until the next challenge. Adds the challenge if it is due.</summary>
    internal string GetTimeUntilDailyChallenge()
    {
        long secondsPassed = GetSecondsSinceLastChallenge();
        if (secondsPassed > dailyChallengeIntervalSeconds) AddDailyChallengeIfDue();
        return RemainingTime.FormatRestOf24Hours(secondsPassed);
    }

    /// <summary>Copies the challenges that an older version of the game has stored.</summary>
    private void CopyOldDailyChallenges()
    {
        SaveData store = SaveData.GetInstance();
        if (store.HasValue(OldDailyChallengesCopiedKey) || !store.HasValue(OldDailyChallengesKey)) return;

        store.Set(OldDailyChallengesCopiedKey, 1);
        string oldList = store.Get(OldDailyChallengesKey, "");
        Preferences.Set(DailyChallengesKey, oldList);
        if (ParseDailyChallenges(oldList) is null) DeleteDailyChallenges();
    }

    // ---- Playing a challenge

    private void LoadDailyChallenge()
    {
        DailyChallenge? challenge = DailyChallenges.ElementAtOrDefault(LevelIndex);
        if (StoredDailyLevels.FindLevel(LevelIndex) is { } stored)
        {
            Mission = stored;
            startStreet = new(stored.StartStreetIndex, stored.IsReversed);
        }
        else
        {
            string goalText = CreateDailyLevelAndGetGoal(LevelIndex);
            if (challenge is not null)
            {
                challenge.GoalText = goalText;
                SaveDailyChallenges();
            }
        }
        ApplyRobberData();
        int day = challenge?.Day ?? 0;
        ReportDailyChallenge(day, $"Diff_B{(int)Mission.Type}{Mission.Variant}_S{day / 25}");
    }
}
