/*
 * Follows reminders from planning to display. ReminderPlan turns the player's progress and the
 * delay settings into reminders, ReminderSchedule gives them show times and writes them as text,
 * and FindDueReminder picks from that text the one to show now. Most tests call these steps
 * directly with fixed values, and one goes through the running game and its settings.
 */
using Engine;
using Game;

namespace Tests.Online;

public sealed class ReminderTests : ScreenGame
{
    /// <summary>
    /// A fixed time makes the show times predictable: a delay of 3 hours leads to 15 o'clock and
    /// one of 21 hours to 9 o'clock on the next day.
    /// </summary>
    private static readonly DateTime noon = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// A setting holds one delay in hours or several separated by "~".
    /// </summary>
    private static string GetDelays(string settingName) => settingName switch
    {
        "notify_mission_time" => "3~21",
        "notify_chase_time" => "5",
        "notify_multiplayer_time" => "1~21",
        "notify_luckywheel_time" => "14",
        _ => "9~33",
    };

    // Expected reminders are written as "code:hours until it appears". The last free spin came 5.5 hours ago, and the last daily challenge 30 hours ago.
    [Theory]
    [InlineData(5, "Slim", 2, "400:3,21 200:14")]
    [InlineData(6, "Slim", 2, "400:3,21 500:5 200:14")]
    [InlineData(6, null, 2, "400:3,21 200:14")]
    [InlineData(7, "Slim", 0, "400:3,21 500:5 600:1,21 100:19 200:38")]
    [InlineData(12, "Slim", 1, "400:3,21 500:5 600:1,21 200:14 300:27,27")]
    public void Reminders_are_planned_for_everything_the_player_can_do(int unlockedLevel, string? robberName, int spinCount, string expectedReminders)
    {
        // Elapsed times are passed in seconds, but delays are planned in hours. Without spins,
        // code 100 gets 19 hours: a day less 5.5 hours leaves 18.5, which becomes 19. Code 500
        // needs both level 6 and a robber's name.
        var plan = new ReminderPlan(unlockedLevel, robberName, new(0, 0, 0), spinCount, 5.5 * 3600, 30 * 3600);
        Assert.Equal(expectedReminders, string.Join(' ',
            plan.CreateReminders(GetDelays).Select(static reminder => $"{reminder.Code}:{string.Join(',', reminder.DelaysInHours)}")));
    }

    [Fact]
    public void Invalid_delay_ends_the_planning()
    {
        // The reminder planned before the invalid setting is kept. Those after it are missing
        // although their own delays are valid.
        var plan = new ReminderPlan(12, "Slim", new(0, 0, 0), 1, 0, 0);
        Assert.Equal([400], plan.CreateReminders(static settingName => settingName == "notify_chase_time" ? "5~soon" : GetDelays(settingName))
            .Select(static reminder => reminder.Code));
    }

    [Fact]
    public void Inserted_values_that_look_like_placeholders_are_kept() =>
        Assert.Equal("1990 points to PRO 99", ReminderPlan.ReplacePlaceholders("9999 points to XXXX 99", ("9999", "1990"), ("XXXX", "PRO"), ("99", "99")));

    [Fact]
    public void Switching_reminders_off_removes_all_of_them()
    {
        OpenHomeScreen();
        Online.Reminders.ReplanAll(Town.Robbers, Levels.DailyChallenges);
        // Without a planned reminder here, the empty list at the end would prove nothing.
        Assert.Contains(400, Reminders.PlannedReminders.Keys);
        Profile.Settings.ToggleReminders();
        Online.Reminders.ReplanAll(Town.Robbers, Levels.DailyChallenges);
        Assert.Empty(Reminders.PlannedReminders);
    }

    [Fact]
    public void Server_can_plan_only_a_few_reminders()
    {
        // The first delay reaches far beyond the last date that DateTime can hold, so it must be
        // skipped without an overflow. The other 9,999 are cut to 20.
        Reminder reminder = new(400, "", [int.MaxValue, .. Enumerable.Range(1, 9999)], "", "a", "b");
        Assert.Equal(20, ReminderSchedule.CreateSchedule([reminder], noon).Count);
    }

    [Fact]
    public void Only_one_of_two_simultaneous_reminders_is_shown_and_missed_ones_are_dropped()
    {
        Reminder CreateReminder(int code, params int[] hours) => new(code, "", hours, $"{code}", "a", "b");
        List<DueReminder> schedule = ReminderSchedule.CreateSchedule([CreateReminder(400, 3, 21), CreateReminder(500, 5), CreateReminder(600, 1, 21),
            CreateReminder(300, -2, 0)], noon);
        // The result is sorted by time. Codes 400 and 600 both fall on 9 o'clock the next day and
        // only 400 stays, while the delays of -2 and 0 hours are dropped.
        Assert.Equal(["600 13", "400 15", "500 17", "400 9"], schedule.Select(static reminder => $"{reminder.Code} {reminder.ShowTime.Hour}"));

        // The title isn't put in front of a text that already begins with it. Other reminders join
        // both with a line break, as in "a\nb" below.
        Assert.Equal("Go. Now!", Assert.Single(ReminderSchedule.CreateSchedule([new(400, "", [1], "", "Go", "Go. Now!")], noon)).Text);

        string serializedSchedule = ReminderSchedule.Serialize(schedule);
        // A reminder is still due 50 seconds after its time, but no longer after an hour. A
        // schedule that can't be read gives none.
        Assert.Equal("a\nb", ReminderSchedule.FindDueReminder(serializedSchedule, noon.AddHours(3).AddSeconds(50))!.Text);
        Assert.Null(ReminderSchedule.FindDueReminder(serializedSchedule, noon.AddHours(4)));
        Assert.Null(ReminderSchedule.FindDueReminder("{", noon));
    }
}
