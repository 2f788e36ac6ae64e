/*
 * Checks how AnalyticsLog keeps events in a text file and when AnalyticsSender posts them. The
 * first test reads the file only after both logs are disposed. The second replaces the network by
 * a function that counts posts, and sets the current server and the saved consent before the first
 * event is sent.
 */
using Engine;
using Game;

namespace Tests.Online;

public sealed class AnalyticsTests : TestGame
{
    [Fact]
    public void Last_1000_events_are_kept_in_the_players_folder()
    {
        string logPath = Path.Combine(PlayerFiles.FolderPath, "told.txt");
        using (var firstLog = new AnalyticsLog("told"))
            for (int i = 0; i < 900; i++) firstLog.SendEvent("Run", ("Score", i), ("Text", "a\nb"));
        using (var secondLog = new AnalyticsLog("told"))
            for (int i = 0; i < 300; i++) secondLog.SendEvent("Buttons", ("Time", 1.5));

        string[] lines = File.ReadAllLines(logPath);
        Assert.Equal(1000, lines.Length);
        // Of 900 + 300 events the oldest 200 are dropped, so the first line left is the run with
        // score 200. The line break in the text has become a space, which keeps one event on one
        // line.
        Assert.EndsWith("Run Score=200 Text=a b", lines[0], StringComparison.Ordinal);
        Assert.EndsWith("Buttons Time=1.5", lines[^1], StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(2, false, 0)]
    [InlineData(1, true, 0)]
    [InlineData(1, false, 2)]
    public void Events_are_sent_only_to_a_server_for_which_the_player_has_agreed(int consent, bool isLocalServer, int expectedPostCount)
    {
        int postCount = 0;
        Web.NetworkOverride = (_, form, _) =>
        {
            // A post of any size other than 20 events adds 100, so a wrong size can't pass as a
            // right count. With consent, 45 events make two posts and leave five unsent.
            postCount += form["events"].Split('\n').Length == 20 ? 1 : 100;
            return "";
        };
        Server.SetCurrent("https://there", "there", isLocalServer);
        SaveData.Set(AnalyticsSender.ConsentPreferenceKey, consent);
        using var analytics = new AnalyticsSender("told");
        for (int i = 0; i < 45; i++) analytics.SendEvent("Popup", ("Name", "RateIt"));
        Server.SetCurrent("https://elsewhere", "elsewhere", isLocal: false); // the player hasn't been asked there
        for (int i = 0; i < 45; i++) analytics.SendEvent("Popup", ("Name", "RateIt"));
        Assert.Equal(expectedPostCount, postCount);
    }
}
