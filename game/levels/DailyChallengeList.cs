using Engine;
using static Game.Constants;

namespace Game;

/// <summary>
/// The daily challenges. Every day a new challenge is added to the list. Challenges are deleted only if the stored list is damaged.
/// </summary>
internal sealed class DailyChallengeList(Levels levels, MapProgress mapProgress, WheelSpins wheelSpins)
{
    private const float MinHeroSpeedFactor = 0.9f;

    private List<DailyChallenge> challenges = [];

    /// <summary>When the last challenge was added, in seconds since June 2017.</summary>
    private double lastChallengeAddedTime;

    private readonly int secondsBetweenChallenges = SecondsPerDay; // a field because programs that use the old names (given/) change it

    private bool usesPredefinedChallenges;

    /// <summary>The challenges in the order in which they were added. The index of a challenge is also the key of its stored level.</summary>
    public IReadOnlyList<DailyChallenge> All => challenges;

    public bool AreUnlocked => mapProgress.HighestUnlockedLevel >= UnlockedFeatures.ChallengesUnlockLevel;

    /// <summary>Whether a new challenge will be added as soon as the list is loaded.</summary>
    public bool IsNewChallengeDue => AreUnlocked && GetSecondsSinceLastChallengeAdded() > secondsBetweenChallenges;

    /// <summary>Whether daily challenges are unlocked. If so, also loads the list and adds a challenge that is due.</summary>
    public bool TryLoadIfUnlocked()
    {
        if (!AreUnlocked) return false;
        challenges = [];
        LoadList();
        AddChallengeIfDue();
        return true;
    }

    /// <summary>Loads the list like <see cref="TryLoadIfUnlocked"/>, and returns how many challenges the player hasn't won yet.</summary>
    public int CountUnfinished() => TryLoadIfUnlocked() ? challenges.Count(static challenge => !challenge.IsWon) : 0;

    /// <summary>Loads the time of the last challenge. The challenges themselves are loaded when a screen needs them.</summary>
    public void LoadLastChallengeAddedTime()
    {
        challenges = [];
        lastChallengeAddedTime = SaveData.Get(LastDailyChallengeAddedTimeKey, 0.0);
    }

    /// <summary>Loads whether the first challenges come from a table. Players who were already far advanced get random ones.</summary>
    public void LoadPredefinedChallengesSetting()
    {
        int initialValue = mapProgress.HighestUnlockedLevel < 21 ? 1 : 0;
        usesPredefinedChallenges = SaveData.GetOrAdd(UsesPredefinedDailyChallengesKey, initialValue, valueIfDamaged: 0) == 1;
    }

    private void LoadList()
    {
        string stored = Preferences.GetText(DailyChallengesKey, "");
        if (stored == "null") AddChallenge(challenges.Count, 1); // the JSON text of a missing list
        else if (ParseList(stored) is { } storedChallenges) challenges.AddRange(storedChallenges);
        else DeleteAllChallenges();
    }

    // Parses the stored list. Returns null if it is damaged.
    private static List<DailyChallenge>? ParseList(string storedChallenges)
    {
        List<DailyChallenge> parsed = [];
        foreach (string record in JsonRecords.SplitRecords(storedChallenges))
        {
            if (Json.Deserialize<DailyChallenge>(record) is not { GoalText: not null, Day: > 0 } challenge) return null;
            if (!DailyPrize.IsValidPrize(challenge.PrizeType, challenge.PrizeAmount)) return null;
            parsed.Add(challenge);
        }
        return parsed.Count > 0 || storedChallenges.Length == 0 ? parsed : null;
    }

    // Deletes all daily challenges. The next one begins with day 1 again.
    private void DeleteAllChallenges()
    {
        SaveData.Delete(DailyChallengesKey);
        SaveData.Delete(LastDailyChallengeAddedTimeKey);
        lastChallengeAddedTime = 0;
    }

    // ---- New challenges

    /// <summary>Adds a new challenge if a day has passed since the last one.</summary>
    private void AddChallengeIfDue()
    {
        lastChallengeAddedTime = SaveData.Get(LastDailyChallengeAddedTimeKey, lastChallengeAddedTime);
        int secondsWaited = (int)GetSecondsSinceLastChallengeAdded();
        if (secondsWaited <= secondsBetweenChallenges) return;
        int day = challenges is [.., var last] ? last.Day + secondsWaited / SecondsPerDay : 1;
        AddChallenge(challenges.Count, day);
    }

    /// <summary>Returns how many seconds have passed since the last challenge was added.</summary>
    public long GetSecondsSinceLastChallengeAdded() =>
        (long)StoredTime.GetElapsedTime(ref lastChallengeAddedTime, CurrentTime.GetSecondsSince2017(), LastDailyChallengeAddedTimeKey);

    /// <summary>Returns the time until the next challenge. Adds the challenge if it is due.</summary>
    public string FormatTimeUntilNextChallenge()
    {
        long secondsPassed = GetSecondsSinceLastChallengeAdded();
        if (secondsPassed > secondsBetweenChallenges) AddChallengeIfDue();
        return RemainingTime.FormatRestOf24Hours(secondsPassed);
    }

    /// <summary>Creates a daily challenge with its level and a random prize, and adds it to the list.</summary>
    private void AddChallenge(int challengeIndex, int dayNumber)
    {
        string goalText = GetGoalText(CreateLevel(challengeIndex), challengeIndex) ?? "";
        var (prizeType, prizeAmount) = DailyPrize.ChooseRandomPrize(RandomStreams.StartStreetsAndChallenges);
        challenges.Add(new() { Day = dayNumber, GoalText = goalText, PrizeType = prizeType, PrizeAmount = prizeAmount });
        // Save the time together with the list. Otherwise a player who closes the game in between would get another challenge on the same day.
        StoredTime.SetToCurrentTime(ref lastChallengeAddedTime, CurrentTime.GetSecondsSince2017(), LastDailyChallengeAddedTimeKey);
        StoreListAndSave();
    }

    /// <summary>Generates and stores the level of a challenge.</summary>
    private Mission CreateLevel(int challengeIndex)
    {
        LevelKind kind = levels.LevelSequence.ChooseDailyChallengeKind(challengeIndex, usesPredefinedChallenges);
        Mission level = levels.LevelGenerator.GenerateDailyChallenge(kind);
        levels.StoredDailyLevels.DeleteStreetObjects(challengeIndex);
        levels.StartStreets.ChooseStreetFor(level);
        level.ResetPlayerResults();
        level.SpeedFactor = Math.Max(MinHeroSpeedFactor, levels.PlayedLevels.GetSpeedFactorForNewLevel(mapProgress.HighestUnlockedLevel));
        levels.StoredDailyLevels.StoreLevel(challengeIndex, level);
        return level;
    }

    /// <summary>Returns the goal of a challenge in the current language. The stored text can be in another language.</summary>
    public string GetGoalText(int challengeIndex)
    {
        string? text = levels.StoredDailyLevels.FindLevel(challengeIndex) is { } level ? GetGoalText(level, challengeIndex) : null;
        return text ?? challenges[challengeIndex].GoalText;
    }

    private static string? GetGoalText(Mission level, int challengeIndex)
    {
        level.LimitRequiredHits();
        return GoalText.Get(level, challengeIndex, Texts.CollectObjects, "");
    }

    // ---- Saving

    private void StoreListAndSave()
    {
        StoreListInPreferences();
        SaveData.Save();
    }

    private void StoreListInPreferences() => Preferences.Set(DailyChallengesKey, JsonRecords.JoinRecords(challenges));

    /// <summary>Pays a prize and marks it as claimed in one step, so that the player gets it exactly once.</summary>
    public void ClaimPrize(DailyChallenge challenge)
    {
        challenge.IsPrizeClaimed = true;
        SaveData.SaveTogether(() =>
        {
            StoreListInPreferences();
            switch (challenge.PrizeType)
            {
                case DailyPrizeType.Coin: Wallet.Add(Currency.Coin, challenge.PrizeAmount); break;
                case DailyPrizeType.Life: Wallet.Add(Currency.Life, challenge.PrizeAmount); break;
                case DailyPrizeType.Spin: wheelSpins.Add(challenge.PrizeAmount); break;
            }
        });
    }

    /// <summary>Copies the challenges that an older version of the game has stored.</summary>
    public void CopyListOfOldGameVersion()
    {
        if (SaveData.HasValue(OldVersionDailyChallengesCopiedKey) || !SaveData.HasValue(OldVersionDailyChallengesKey)) return;

        SaveData.Set(OldVersionDailyChallengesCopiedKey, 1);
        string oldList = SaveData.Get(OldVersionDailyChallengesKey, "");
        Preferences.Set(DailyChallengesKey, oldList);
        if (ParseList(oldList) is null) DeleteAllChallenges();
    }

    // ---- Playing a challenge

    /// <summary>The index of the challenge that the player has played last, or −1.</summary>
    public int LastPlayedChallengeIndex { get; private set; } = -1;

    /// <summary>Returns the level of a challenge that begins. Generates a new one if the stored level is missing or damaged.</summary>
    public Mission BeginChallenge(int challengeIndex)
    {
        LastPlayedChallengeIndex = challengeIndex;
        if (levels.StoredDailyLevels.FindLevel(challengeIndex) is { } storedLevel) return storedLevel;

        Mission newLevel = CreateLevel(challengeIndex);
        if (challenges.ElementAtOrDefault(challengeIndex) is { } challenge)
        {
            challenge.GoalText = GetGoalText(newLevel, challengeIndex) ?? "";
            StoreListAndSave();
        }
        return newLevel;
    }

    /// <summary>Marks the played challenge as won. The caller must save.</summary>
    public void MarkPlayedChallengeAsWon()
    {
        if (challenges.ElementAtOrDefault(LastPlayedChallengeIndex) is { } playedChallenge) playedChallenge.IsWon = true;
        StoreListInPreferences();
    }
}
