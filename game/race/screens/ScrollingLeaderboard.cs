using Engine;

namespace Game;

/// <summary>The leaderboard of all players that scrolls across the result screen of a race.</summary>
internal sealed class ScrollingLeaderboard
{
    private const int EntryCount = 8;
    private const float ScrollsPerSecond = 0.04f, StartX = 310, EndX = -690;

    private static readonly Color otherPlayerColor = new(0.98f, 1, 0.427f);

    private SceneObject panel = null!;
    private Text[] nameTexts = [], rankTexts = [], scoreTexts = [];
    private float scrollProgress;


    public void FindWidgets(SceneObject leaderboardPanel)
    {
        panel = leaderboardPanel;
        nameTexts = FindColumn("Name");
        rankTexts = FindColumn("Rank");
        scoreTexts = FindColumn("Score");
    }

    private Text[] FindColumn(string widgetName) =>
        [.. Enumerable.Range(0, EntryCount).Select(entryIndex => panel.GetWidget<Text>($"Viewport/Content/{entryIndex}/{widgetName}"))];

    /// <summary>Shows the latest leaderboard. Returns false and hides it if the player isn't signed in or has no rank.</summary>
    public bool TryShowPlayers()
    {
        LeaderboardEntry[] entries = [.. GamesService.LeaderboardPlayers.Values.Take(EntryCount)];
        int ownRank = GamesService.OwnLeaderboardEntry.Rank;
        panel.IsActive = GamesService.IsSignedIn() && ownRank >= 1 && entries.Length > 0;
        if (!panel.IsActive) return false;

        panel.GetWidget("Viewport/Content/D1").IsActive = ownRank >= 7 && entries.ElementAtOrDefault(3)?.Rank != 4;
        for (int i = 0; i < EntryCount; i++)
        {
            nameTexts[i].Object.Parent!.IsActive = i < entries.Length;
            if (i < entries.Length) ShowPlayer(nameTexts[i], rankTexts[i], scoreTexts[i], entries[i]);
        }
        return true;
    }

    private static void ShowPlayer(Text name, Text rank, Text score, LeaderboardEntry player)
    {
        bool isLocal = player.Id == GamesService.OwnLeaderboardEntry.Id;
        if (player.Name.Length == 0) name.Value = "Player";
        else name.Value = player.Name == Texts.YouInAsterisks ? DisplayText.You : player.Name;
        rank.Value = player.Rank <= 3 ? $"{player.Rank}" : $"#{player.Rank}";
        score.Value = $"{player.Score}";
        name.Color = isLocal ? new(0, 1, 1) : otherPlayerColor;
        score.Color = isLocal ? new(0, 1, 0) : otherPlayerColor;
        rank.Color = isLocal ? new(0.957f, 0.482f, 0.059f) : Color.White;
    }

    public void Update()
    {
        if (!panel.IsActive) return;
        scrollProgress += Clock.SmoothDeltaTime * ScrollsPerSecond;
        SceneObject content = panel.GetWidget("Viewport/Content");
        content.LocalPosition = content.LocalPosition with { X = float.Lerp(StartX, EndX, Math.Min(scrollProgress, 1)) };
        if (scrollProgress > 1) scrollProgress = 0;
    }
}
