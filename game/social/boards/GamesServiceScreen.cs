using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Screen of the games service. It shows the list of achievements, or a leaderboard with the best players and those who are close to the player.
/// </summary>
public sealed class GamesServiceScreen : Component
{
    private const int BestPlayerCount = 20, NearbyPlayerCount = 5;

    private static readonly (string Id, string ButtonName)[] boards =
        [(QEL_GameView.ChaseBoardId, "Chase"), (QEL_GameView.MissionBoardId, "Missions"), (QEL_GameView.RaceBoardId, "Races")];

    private static readonly Color ownColor = new(1, 0.9215686f, 0.0156863f);

    private static SceneObject? panel;

    private readonly List<SceneObject> rows = [];
    private SceneObject body = null!, list = null!;
    private Text state = null!;

    /// <summary>The displayed leaderboard, or null for achievements.</summary>
    private string? board;

    /// <summary>The number of the latest request. Replies to earlier requests are ignored.</summary>
    private int latestRequest;

    public static void ShowBoard(string? board) => Open(board ?? QEL_GameView.ChaseBoardId, choice: board is null);

    public static void ShowAchievements() => Open(null, choice: false);

    private static void Open(string? board, bool choice)
    {
        if (panel is not { IsDestroyed: false }) panel = Panel.Load("ServiceCanvas");
        panel.IsActive = true;
        panel.Get<GamesServiceScreen>()!.Show(board, choice);
    }

    public override void OnCreated()
    {
        body = Object.GetWidget("MasterObj");
        list = body.GetWidget("List/Rows");
        state = body.GetWidget<Text>("State");
    }

    private void Show(string? selected, bool choice)
    {
        body.GetWidget<Text>("Title").Value = selected is null ? QEL_Constants.Achievement : QEL_Constants.Leaderboard;
        foreach ((_, string buttonName) in boards) body.GetWidget(buttonName).IsActive = choice;
        Load(selected);
    }

    private void Load(string? selected)
    {
        board = selected;
        Clear();
        foreach ((string id, string buttonName) in boards)
            body.GetWidget<Image>(buttonName).Picture = Content.LoadPicture(id == selected ? "UI/btn_wide_orange" : "UI/tab_off");
        body.GetWidget<Text>("Reached").Value = "";
        ShowStatus(QEL_Constants.Loading, retry: false);
        int request = ++latestRequest;
        if (!Services.GamePlatform.IsSignedIn) ShowStatus(QEL_Constants.PlayerNotSignedIn, retry: true);
        else if (selected is null) Services.GamePlatform.LoadAchievementIds(achieved => HandleReply(request, achieved, () => ListAchievements(achieved!)));
        else Services.GamePlatform.LoadScores(selected, false, BestPlayerCount, top => HandleReply(request, top, () => FindPlayer(selected, request, top!)));
    }

    // Shows a reply of the games service, or a message if there is none. Ignores it if the player has closed the screen or selected another list.
    private void HandleReply(int request, object? answer, Action show)
    {
        if (IsRemoved || request != latestRequest || !Object.IsActive) return;
        if (answer is null) ShowStatus(QEL_Constants.ConnectionFailed, retry: true);
        else show();
    }

    private void ListAchievements(IReadOnlyList<string> achieved)
    {
        ShowStatus("", retry: false);
        int count = 0;
        foreach (Achievement achievement in QEL_Achivements.All)
        {
            bool isReached = achieved.Contains(achievement.Id) || QEL_Achivements.IsUnlocked(achievement);
            if (isReached) count++;
            SceneObject row = AddRow();
            row.GetWidget("Done").IsActive = isReached;
            row.GetWidget<Text>("What").Value = achievement.Text;
            row.GetWidget<Image>("Ground").Picture = Content.LoadPicture(isReached ? "UI/btn_wide_gold" : "UI/btn_wide_blue");
        }
        body.GetWidget<Text>("Reached").Value = $"{count} / {QEL_Achivements.All.Length}";
    }

    // Shows the best players. If the player isn't one of them, also loads and shows those who are close to the player.
    private void FindPlayer(string selected, int request, ScoreWindow top)
    {
        if (top.OwnRow.Rank == 0 || top.Rows.Any(row => row.Id == top.OwnRow.Id)) ShowPlayers(request, top.OwnRow, top.Rows);
        else Services.GamePlatform.LoadScores(selected, true, NearbyPlayerCount, around => HandleReply(request, around, () =>
            ShowPlayers(request, top.OwnRow, [.. top.Rows.UnionBy(around!.Rows, static row => row.Id)])));
    }

    private void ShowPlayers(int request, ScoreRow player, IReadOnlyList<ScoreRow> found) =>
        Services.GamePlatform.LoadPlayerNames([.. found.Select(static row => row.Id)], names => HandleReply(request, names, () =>
        {
            ShowStatus(found.Count == 0 ? QEL_Constants.GoForIt : "", retry: false);
            Dictionary<string, string> known = names!.DistinctBy(static entry => entry.Id).ToDictionary(static entry => entry.Id, static entry => entry.Name);
            foreach (ScoreRow one in found)
            {
                SceneObject row = AddRow();
                Text rank = row.GetWidget<Text>("Rank"), name = row.GetWidget<Text>("Name"), score = row.GetWidget<Text>("Score");
                LeaderboardRows.WriteRank(rank, one.Rank.ToString(CultureInfo.InvariantCulture), name, 44);
                name.Value = one.Id == player.Id ? QEL_Constants.Me : known.GetValueOrDefault(one.Id, "");
                score.Value = one.Score.ToString(CultureInfo.InvariantCulture);
                rank.Color = name.Color = score.Color = one.Id == player.Id ? ownColor : Color.White;
            }
        }));

    private SceneObject AddRow()
    {
        SceneObject row = list.GetWidget("Row").Copy(list);
        row.IsActive = true;
        rows.Add(row);
        return row;
    }

    private void Clear()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
        list.Get<Widget>()!.AnchoredPosition = default; // so that the next list begins with its first row
    }

    private void ShowStatus(string words, bool retry)
    {
        state.Value = words;
        body.GetWidget("Retry").IsActive = retry;
    }

    public void ShowChase() => SelectBoard(QEL_GameView.ChaseBoardId);
    public void ShowMissions() => SelectBoard(QEL_GameView.MissionBoardId);
    public void ShowRaces() => SelectBoard(QEL_GameView.RaceBoardId);

    private void SelectBoard(string selected)
    {
        playClickSound();
        Load(selected);
    }

    public void Retry()
    {
        playClickSound();
        if (!Services.GamePlatform.IsSignedIn) Services.GamePlatform.SignIn();
        Load(board);
    }

    public void Close(bool sound)
    {
        if (sound) playClickSound();
        Clear();
        Object.IsActive = false;
    }

    private static void playClickSound() => QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
}
