using Engine;
using Game;

namespace Tests.Outside;

public sealed class EventTests : TestGame
{
    [Fact]
    public void Last_1000_events_are_kept_in_the_players_folder()
    {
        string file = Path.Combine(PlayerFiles.FolderPath, "told.txt");
        using (var first = new AnalyticsLog("told"))
            for (int i = 0; i < 900; i++) first.SendEvent("Run", ("Score", i), ("Text", "a\nb"));
        using (var second = new AnalyticsLog("told"))
            for (int i = 0; i < 300; i++) second.SendEvent("Buttons", ("Time", 1.5));

        string[] lines = File.ReadAllLines(file);
        Assert.Equal(1000, lines.Length);
        Assert.EndsWith("Run Score=200 Text=a b", lines[0], StringComparison.Ordinal);
        Assert.EndsWith("Buttons Time=1.5", lines[^1], StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(2, false, 0)]
    [InlineData(1, true, 0)]
    [InlineData(1, false, 2)]
    public void Events_are_sent_only_after_the_player_has_agreed(int answer, bool onlyHere, int posts)
    {
        int posted = 0;
        Web.NetworkOverride = (_, form, _) =>
        {
            posted += form["events"].Split('\n').Length == 20 ? 1 : 100;
            return "";
        };
        Server.SetCurrent("https://there", "there", onlyHere);
        QEL_Preference.getInstance()._Set(QEL_Constants.GDPR_String, answer);
        using var events = new AnalyticsSender("told");
        for (int i = 0; i < 45; i++) events.SendEvent("Popup", ("Name", "RateIt"));
        Assert.Equal(posts, posted);
    }
}
