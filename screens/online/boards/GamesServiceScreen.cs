/*
 * Shows the player's achievements or one leaderboard of the games service in a single panel that
 * is reused between openings. The static entry points load or reactivate the panel and end in
 * LoadRows, which clears the list, takes a new request number and sends an asynchronous request. A
 * leaderboard needs two or three requests in a row: the top scores, the players near the player if
 * the top lacks them, and the names. The whole chain carries one number, and HandleReply checks it
 * at each step, so a later LoadRows abandons a chain that is still running.
 */
using System.Globalization;
using Engine;
using Wire;

namespace Game;

/// <summary>Screen of the games service, which shows the player's achievements or a leaderboard.</summary>
public sealed class GamesServiceScreen : PanelComponent
{
    private const int BestPlayerCount = 20, NearbyPlayerCount = 5;

    /// <summary>
    /// ButtonName is also the name of the button's widget below the screen content, so an entry
    /// whose widget doesn't exist breaks ShowScreen and LoadRows.
    /// </summary>
    private static readonly (string Id, string ButtonName)[] leaderboardButtons =
        [(LeaderboardIds.Chase, "Chase"), (LeaderboardIds.Mission, "Missions"), (LeaderboardIds.Race, "Races")];

    /// <summary>
    /// Kept after Close, which only deactivates the panel. The engine can still destroy the object,
    /// so OpenScreen tests for that as well as for null.
    /// </summary>
    private static SceneObject? screenPanel;

    /// <summary>
    /// Holds only the copies made by AddRow, not the template they are copied from, so RemoveRows
    /// leaves the template in place.
    /// </summary>
    private readonly List<SceneObject> rows = [];
    private SceneObject screenContent = null!, rowContainer = null!;
    private Text statusText = null!;

    /// <summary>The id of the displayed leaderboard, or null while the screen shows achievements.</summary>
    private string? shownLeaderboardId;

    /// <summary>The number of the latest request. Replies to earlier requests are ignored.</summary>
    private int latestRequestNumber;

    /// <summary>
    /// With null the player can choose: the chase comes first and the three buttons are visible.
    /// With an id, the screen stays on that leaderboard and hides the buttons.
    /// </summary>
    public static void ShowLeaderboard(string? leaderboardId) =>
        OpenScreen(leaderboardId ?? LeaderboardIds.Chase, hasLeaderboardButtons: leaderboardId is null);

    public static void ShowAchievements() => OpenScreen(null, hasLeaderboardButtons: false);

    private static void OpenScreen(string? leaderboardId, bool hasLeaderboardButtons)
    {
        if (screenPanel is not { IsDestroyed: false }) screenPanel = Panel.Load("ServiceCanvas");
        // The panel has to be active by the time replies arrive, because HandleReply drops those
        // for an inactive one.
        screenPanel.IsActive = true;
        screenPanel.Get<GamesServiceScreen>()!.ShowScreen(leaderboardId, hasLeaderboardButtons);
    }

    public override void OnCreated()
    {
        screenContent = Object.GetWidget("MasterObj");
        rowContainer = screenContent.GetWidget("List/Rows");
        statusText = screenContent.GetWidget<Text>("State");
    }

    private void ShowScreen(string? leaderboardId, bool hasLeaderboardButtons)
    {
        screenContent.GetWidget<Text>("Title").Value = leaderboardId is null ? ScreenTexts.Achievements : ScreenTexts.Leaderboard;
        foreach ((_, string buttonName) in leaderboardButtons) screenContent.GetWidget(buttonName).IsActive = hasLeaderboardButtons;
        LoadRows(leaderboardId);
    }

    private void LoadRows(string? leaderboardId)
    {
        // Remembered before the connection checks, so that RetryRequest repeats the right list
        // even if no request was sent.
        shownLeaderboardId = leaderboardId;
        RemoveRows();
        // For achievements the id is null and matches no entry, so all three buttons get the
        // unselected picture.
        foreach ((string id, string buttonName) in leaderboardButtons)
            screenContent.GetWidget<Image>(buttonName).Picture = Content.LoadPicture(id == leaderboardId ? "UI/btn_wide_orange" : "UI/tab_off");
        // Only achievements fill in this count, so a count from an earlier list must not stay
        // above a leaderboard.
        screenContent.GetWidget<Text>("Reached").Value = "";
        ShowStatus(ScreenTexts.Loading);
        // The number goes up even if one of the checks below prevents a request. Otherwise a late
        // reply to an earlier request could replace the error message with rows.
        int requestNumber = ++latestRequestNumber;
        if (!Web.IsConnected) ShowStatus(ScreenTexts.NoInternet, "Retry"); // the player may have been online when the screen opened
        else if (!Services.GamePlatform.IsSignedIn) ShowStatus(ScreenTexts.PlayerNotSignedIn, "SignIn");
        else if (leaderboardId is null)
        {
            Services.GamePlatform.LoadCompletedAchievementIds(achievementIds =>
                HandleReply(requestNumber, achievementIds, () => ShowAchievementRows(achievementIds!)));
        }
        else
        {
            Services.GamePlatform.LoadScores(leaderboardId, onlyRowsAroundPlayer: false, BestPlayerCount, topScores =>
                HandleReply(requestNumber, topScores, () => ShowTopAndNearbyPlayers(leaderboardId, requestNumber, topScores!)));
        }
    }

    // Shows the reply to a request, or an error message if it is null. Ignores replies to earlier requests.
    private void HandleReply(int requestNumber, object? reply, Action showReply)
    {
        // If the player switches from the chase (request 1) to the missions (request 2), the reply
        // with number 1 stops here and can't add chase rows to the mission list.
        if (IsRemoved || requestNumber != latestRequestNumber || !Object.IsActive) return;
        if (reply is null) ShowStatus(ScreenTexts.ConnectionFailed, "Retry");
        else showReply();
    }

    private void ShowAchievementRows(IReadOnlyList<string> achievementIds)
    {
        ShowStatus("");
        int reachedCount = 0;
        foreach (Achievement achievement in AchievementReporter.AllAchievements)
        {
            // The service may not list an achievement that the game has already unlocked, so
            // either source is enough.
            bool isReached = achievementIds.Contains(achievement.Id) || AchievementReporter.IsUnlocked(achievement);
            if (isReached) reachedCount++;
            SceneObject row = AddRow();
            // These are widgets inside the row. The text with the count, also named "Reached",
            // belongs to the screen content.
            row.GetWidget("Reached").IsActive = row.GetWidget("Done").IsActive = isReached;
            row.GetWidget<Text>("What").Value = achievement.Text;
        }
        screenContent.GetWidget<Text>("Reached").Value = $"{reachedCount} / {AchievementReporter.AllAchievements.Length}";
    }

    // Shows the best players. If the player isn't among them, also loads the players with similar ranks.
    private void ShowTopAndNearbyPlayers(string leaderboardId, int requestNumber, LeaderboardSection topScores)
    {
        LeaderboardRow ownRow = topScores.OwnRow;
        // With rank 0 there is no place whose neighbours could be loaded, so the top rows are
        // enough, as they are if the player is among them.
        if (ownRow.Rank == 0 || topScores.Rows.Any(row => row.PlayerId == ownRow.PlayerId))
        {
            ShowPlayerRows(requestNumber, ownRow, topScores.Rows);
            return;
        }
        // The two sections can overlap. For a player of rank 22, the nearby rows may include rank
        // 20, which is also in the top 20. UnionBy keeps the first row for each player id, so the
        // top rows stay in front and nobody appears twice.
        Services.GamePlatform.LoadScores(leaderboardId, onlyRowsAroundPlayer: true, NearbyPlayerCount, nearbyScores =>
            HandleReply(requestNumber, nearbyScores, () =>
                ShowPlayerRows(requestNumber, ownRow, [.. topScores.Rows.UnionBy(nearbyScores!.Rows, static row => row.PlayerId)])));
    }

    /// <summary>
    /// Score rows identify players only by id, so no row is added until the names have arrived. The
    /// loading text stays visible until then.
    /// </summary>
    private void ShowPlayerRows(int requestNumber, LeaderboardRow ownScoreRow, IReadOnlyList<LeaderboardRow> scoreRows) =>
        Services.GamePlatform.LoadPlayerNames([.. scoreRows.Select(static row => row.PlayerId)], names => HandleReply(requestNumber, names, () =>
        {
            ShowStatus(scoreRows.Count == 0 ? ScreenTexts.GoForIt : "");
            // ToDictionary throws on a repeated key, so duplicate ids are dropped first and the
            // first name wins.
            Dictionary<string, string> namesById = names!.DistinctBy(static entry => entry.Id)
                .ToDictionary(static entry => entry.Id, static entry => entry.Name);
            foreach (LeaderboardRow scoreRow in scoreRows)
            {
                SceneObject row = AddRow();
                Text rank = row.GetWidget<Text>("Rank"), name = row.GetWidget<Text>("Name"), score = row.GetWidget<Text>("Score");
                LeaderboardRows.ShowRankAndFitWidth(rank, scoreRow.Rank.ToString(CultureInfo.InvariantCulture), name, 44);
                bool isOwn = scoreRow.PlayerId == ownScoreRow.PlayerId;
                // A player whose name is missing from the reply gets an empty name but keeps the
                // rank and score.
                name.Value = isOwn ? ScreenTexts.Me : namesById.GetValueOrDefault(scoreRow.PlayerId, "");
                score.Value = scoreRow.Score.ToString(CultureInfo.InvariantCulture);
                rank.Color = name.Color = score.Color = isOwn ? LeaderboardRows.OwnRowTextColor : Color.White;
                row.GetWidget("Own").IsActive = isOwn;
            }
        }));

    /// <summary>
    /// Copies the template row into the list and records the copy, so that RemoveRows can destroy
    /// it. The copy is activated separately, so the template itself can stay hidden.
    /// </summary>
    private SceneObject AddRow()
    {
        SceneObject row = rowContainer.GetWidget("Row").Copy(rowContainer);
        row.IsActive = true;
        rows.Add(row);
        return row;
    }

    private void RemoveRows()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
        rowContainer.Get<Widget>()!.AnchoredPosition = default; // so that the next list begins with its first row
    }

    // Shows a text instead of the rows, and below it a button with the given translation key, which requests the rows again.
    private void ShowStatus(string text, string? retryButtonKey = null)
    {
        // Calling this with an empty text and no key clears the message and also hides the button,
        // which is how the rows take over from the loading text.
        statusText.Value = text;
        screenContent.GetWidget("Retry").IsActive = retryButtonKey is not null;
        screenContent.GetWidget<Text>("Retry/RetryTxt").TranslationKey = retryButtonKey;
    }

    public void ShowChaseLeaderboard() => LoadRows(LeaderboardIds.Chase);
    public void ShowMissionLeaderboard() => LoadRows(LeaderboardIds.Mission);
    public void ShowRaceLeaderboard() => LoadRows(LeaderboardIds.Race);

    /// <summary>
    /// The same button serves as "Retry" and "SignIn", so the sign-in state decides here what else
    /// has to happen. A null id reloads the achievements.
    /// </summary>
    public void RetryRequest()
    {
        if (!Services.GamePlatform.IsSignedIn) Services.GamePlatform.SignIn();
        LoadRows(shownLeaderboardId);
    }

    public void Close()
    {
        RemoveRows();
        // Replies still on their way are ignored while the panel is inactive. After reopening they
        // are ignored too, because LoadRows has raised the request number.
        Object.IsActive = false;
    }
}
