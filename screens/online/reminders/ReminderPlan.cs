using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

namespace Game;

public enum ReminderKind
{
    FreeSpinAdded = 100, SpinAvailable = 200, DailyChallenge = 300,
    Mission = 400, Chase = 500, Race = 600,
}

/// <summary>Chooses the reminders that invite the player to come back to the game. The choice depends on the player's progress.</summary>
/// <param name="NextLevel">The number of the next level on the map.</param>
/// <param name="NextRobberName">The name of the robber whom the player chases next, or null if the player has caught all ten.</param>
/// <param name="LeagueProgress">The league in which the player races, and the level and points in it.</param>
/// <param name="WheelSpinCount">The number of times that the player can still spin the lucky wheel.</param>
/// <param name="SecondsSinceWheelSpin">The seconds since the player last spun the lucky wheel or got a free spin.</param>
/// <param name="SecondsSinceDailyChallenge">The seconds since the last daily challenge was added.</param>
internal sealed partial record ReminderPlan(
    int NextLevel, string? NextRobberName, LeagueProgress LeagueProgress, int WheelSpinCount, double SecondsSinceWheelSpin, double SecondsSinceDailyChallenge)
{
    private const int LastLevelWithoutChaseReminder = 5, HoursPerDay = 24, SecondsPerHour = 3600;
    private const int FirstLevelWithRaceReminder = 7; // one level before the races are unlocked

    /// <summary>Returns the reminders, the most important ones first. Stops at the first one whose delays can't be parsed.</summary>
    /// <param name="getDelaySetting">Returns the remote setting with the given key. For example, "3~21" means that a reminder appears after 3 and after 21
    /// hours.</param>
    internal IEnumerable<Reminder> CreateReminders(Func<string, string> getDelaySetting)
    {
        if (ReadDelays("notify_mission_time") is not { } missionHours) yield break;
        yield return CreateReminder(ReminderKind.Mission, missionHours, ScreenTexts.MissionReminderTitle,
            ScreenTexts.MissionAwaitsTemplate, ScreenTexts.MissionAwaitsCompleteItTemplate, ("99", FormatNumber(NextLevel)));

        if (NextRobberName is not null && NextLevel > LastLevelWithoutChaseReminder)
        {
            if (ReadDelays("notify_chase_time") is not { } chaseHours) yield break;
            yield return CreateReminder(ReminderKind.Chase, chaseHours, ScreenTexts.ChaseReminderTitle,
                ScreenTexts.NextRobberTemplate, ScreenTexts.RobberIsGettingAwayTemplate, ("XXXX", NextRobberName));
        }
        if (NextLevel >= FirstLevelWithRaceReminder && !LeagueProgress.HasWonAllLeagues)
        {
            if (ReadDelays("notify_multiplayer_time") is not { } raceHours) yield break;
            yield return CreateReminder(ReminderKind.Race, raceHours, ScreenTexts.RaceReminderTitle,
                ScreenTexts.PlayOnlineRace, ScreenTexts.WinRacePointsTemplate,
                ("9999", FormatNumber(League.GetPointsToCompleteLevel(LeagueProgress.LeagueIndex, LeagueProgress.Level) - LeagueProgress.Points)),
                ("XXXX", League.GetPlayerTitle(LeagueProgress.LeagueIndex)), ("99", FormatNumber(LeagueProgress.Level + 1)));
        }
        if (WheelSpinCount == 0)
        {
            int hoursUntilFreeSpin = HoursPerDay - (int)Math.Floor(SecondsSinceWheelSpin / SecondsPerHour % HoursPerDay);
            yield return CreateReminder(ReminderKind.FreeSpinAdded, [hoursUntilFreeSpin],
                ScreenTexts.LuckyWheelReminderTitle, ScreenTexts.LuckyWheelFreeSpinAdded, ScreenTexts.SpinLuckyWheelNow);
        }

        if (ReadDelays("notify_luckywheel_time") is not { } wheelHours) yield break;
        int[] wheelDelays = Array.ConvertAll(wheelHours, hours => WheelSpinCount == 0 ? hours + HoursPerDay : hours);
        yield return CreateReminder(ReminderKind.SpinAvailable, wheelDelays,
            ScreenTexts.LuckyWheelReminderTitle, ScreenTexts.LuckyWheelSpinsAvailable, ScreenTexts.LuckyWheelSpinsAreWaiting);

        if (NextLevel < UnlockedFeatures.ChallengesUnlockLevel || ReadDelays("notify_dailychallenge_time") is not { } challengeHours) yield break;
        int hoursPassed = (int)(SecondsSinceDailyChallenge / SecondsPerHour) % HoursPerDay;
        int[] challengeDelays = [.. challengeHours.Select((hours, i) => hours - hoursPassed + (i == 0 ? HoursPerDay : 0))];
        yield return CreateReminder(ReminderKind.DailyChallenge, challengeDelays,
            ScreenTexts.DailyChallenges, ScreenTexts.DailyChallengeUnlocked, ScreenTexts.CompleteDailyChallengeForReward);

        int[]? ReadDelays(string key)
        {
            string[] entries = getDelaySetting(key).Split('~');
            int[] hours = new int[entries.Length];
            for (int i = 0; i < hours.Length; i++)
                if (!TableCell.TryParseInt(entries[i], out hours[i])) return null;
            return hours;
        }
    }

    private static string FormatNumber(int value) => value.ToString(CultureInfo.InvariantCulture);

    private static Reminder CreateReminder(
        ReminderKind kind, int[] delayHours, string title, string firstText, string secondText, params (string Placeholder, string Value)[] values) =>
        new((int)kind, kind.ToString(), delayHours, title, ReplacePlaceholders(firstText, values), ReplacePlaceholders(secondText, values));

    /// <summary>
    /// Replaces the placeholders in a text with their values. Replaces all in one pass, because a value can look like another placeholder.
    /// </summary>
    internal static string ReplacePlaceholders(string? text, params (string Placeholder, string Value)[] values) =>
        PlaceholderRegex().Replace(text ?? "", match => Array.Find(values, pair => pair.Placeholder == match.Value).Value ?? match.Value);

    [GeneratedRegex("9999|XXXX|99")]
    private static partial Regex PlaceholderRegex();
}
