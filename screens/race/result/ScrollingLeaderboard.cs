using Engine;

namespace Game;

/// <summary>The leaderboard of all players that scrolls across the result screen of a race.</summary>
internal sealed class ScrollingLeaderboard
{
    private const int MaxEntryCount = 8;
    private const float ScrollsPerSecond = 0.04f, ScrollStartX = 310, ScrollEndX = -690;

    private static readonly Color otherPlayerColor = new(0.98f, 1, 0.427f);

    private SceneObject leaderboardPanel = null!;
    private Text[] nameTexts = [], rankTexts = [], scoreTexts = [];
    private float scrollProgress;

    public void FindWidgets(SceneObject leaderboardPanel)
    {
        this.leaderboardPanel = leaderboardPanel;
        nameTexts = FindColumnTexts("Name");
        rankTexts = FindColumnTexts("Rank");
        scoreTexts = FindColumnTexts("Score");
    }

    private Text[] FindColumnTexts(string widgetName) =>
        [.. Enumerable.Range(0, MaxEntryCount).Select(entryIndex => leaderboardPanel.GetWidget<Text>($"Viewport/Content/{entryIndex}/{widgetName}"))];

    /// <summary>Shows the latest leaderboard. Returns false and hides it if the player isn't signed in or has no rank.</summary>
    public bool TryShowPlayers()
    {
        LeaderboardEntry[] entries = [.. RaceLeaderboard.LeaderboardPlayers.Values.Take(MaxEntryCount)];
        int ownRank = RaceLeaderboard.OwnLeaderboardEntry.Rank;
        leaderboardPanel.IsActive = GamesService.IsSignedIn() && ownRank >= 1 && entries.Length > 0;
        if (!leaderboardPanel.IsActive) return false;

        leaderboardPanel.GetWidget("Viewport/Content/D1").IsActive = ownRank >= 7 && entries.ElementAtOrDefault(3)?.Rank != 4;
        for (int i = 0; i < MaxEntryCount; i++)
        {
            nameTexts[i].Object.Parent!.IsActive = i < entries.Length;
            if (i < entries.Length) ShowPlayer(nameTexts[i], rankTexts[i], scoreTexts[i], entries[i]);
        }
        return true;
    }

    private static void ShowPlayer(Text name, Text rank, Text score, LeaderboardEntry player)
    {
        bool isLocal = player.Id == RaceLeaderboard.OwnLeaderboardEntry.Id;
        if (player.Name.Length == 0) name.Value = "Player";
        else name.Value = player.Name == Texts.YouInAsterisks ? Texts.You : player.Name;
        rank.Value = player.Rank <= 3 ? $"{player.Rank}" : $"#{player.Rank}";
        score.Value = $"{player.Score}";
        name.Color = isLocal ? new(0, 1, 1) : otherPlayerColor;
        score.Color = isLocal ? new(0, 1, 0) : otherPlayerColor;
        rank.Color = isLocal ? new(0.957f, 0.482f, 0.059f) : Color.White;
    }

    public void Update()
    {
        if (!leaderboardPanel.IsActive) return;
        scrollProgress += Clock.DeltaTime * ScrollsPerSecond;
        SceneObject content = leaderboardPanel.GetWidget("Viewport/Content");
        content.LocalPosition = content.LocalPosition with { X = float.Lerp(ScrollStartX, ScrollEndX, Math.Min(scrollProgress, 1)) };
        if (scrollProgress > 1) scrollProgress = 0;
    }
}
