using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// Screen of the games service. It shows leaderboards with the best players and those around the player, or the list of achievements.
/// </summary>
public sealed class GamesServiceScreen : Component
{
    private const int Best = 20, Around = 5;

    private static readonly (string Board, string Button)[] boards =
        [(QEL_GameView.ChaseBoard, "Chase"), (QEL_GameView.MissionBoard, "Missions"), (QEL_GameView.RaceBoard, "Races")];

    private static readonly Color ownColor = new(1, 0.9215686f, 0.0156863f);

    private static SceneObject? panel;

    private readonly List<SceneObject> rows = [];
    private SceneObject body = null!, list = null!;
    private Text state = null!;

    /// <summary>The displayed leaderboard, or null for achievements.</summary>
    private string? board;

    /// <summary>The number of the latest request. Replies to earlier requests are ignored.</summary>
    private int latestRequest;

    public static void ShowBoard(string? board) => Open(board ?? QEL_GameView.ChaseBoard, choice: board is null);

    public static void ShowAchievements() => Open(null, choice: false);

    private static void Open(string? board, bool choice)
    {
        if (panel is not { IsDestroyed: false }) panel = Panel.Load("ServiceCanvas");
        panel.IsActive = true;
        panel.Get<GamesServiceScreen>()!.Show(board, choice);
    }

    public override void OnCreated()
    {
        body = Object.Widget("MasterObj");
        (list, state) = (body.Widget("List/Rows"), body.Widget<Text>("State"));
    }

    private void Show(string? selected, bool choice)
    {
        body.Widget<Text>("Title").Value = selected is null ? QEL_Constants.Achievement : QEL_Constants.Leaderboard;
        foreach ((_, string button) in boards) body.Widget(button).IsActive = choice;
        Load(selected);
    }

    private void Load(string? selected)
    {
        board = selected;
        Clear();
        foreach ((string name, string button) in boards)
            body.Widget<Image>(button).Picture = Content.Picture(name == selected ? "UI/btn_wide_orange" : "UI/tab_off");
        body.Widget<Text>("Reached").Value = "";
        ShowStatus(QEL_Constants.Loading, retry: false);
        int request = ++latestRequest;
        if (!Services.Games.SignedIn) ShowStatus(QEL_Constants.PlayerNotSignedIn, retry: true);
        else if (selected is null) Services.Games.LoadAchievements(achieved => HandleReply(request, achieved, () => ListAchievements(achieved!)));
        else Services.Games.LoadScores(selected, false, Best, top => HandleReply(request, top, () => FindPlayer(selected, request, top!)));
    }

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
            row.Widget("Done").IsActive = isReached;
            row.Widget<Text>("What").Value = achievement.Text;
            row.Widget<Image>("Ground").Picture = Content.Picture(isReached ? "UI/btn_wide_gold" : "UI/btn_wide_blue");
        }
        body.Widget<Text>("Reached").Value = $"{count} / {QEL_Achivements.All.Length}";
    }

    private void FindPlayer(string selected, int request, ScoreWindow top)
    {
        if (top.Own.Rank == 0 || top.Rows.Any(row => row.Id == top.Own.Id)) ShowPlayers(request, top.Own, top.Rows);
        else Services.Games.LoadScores(selected, true, Around, around => HandleReply(request, around, () =>
            ShowPlayers(request, top.Own, [.. top.Rows.UnionBy(around!.Rows, static row => row.Id)])));
    }

    private void ShowPlayers(int request, ScoreRow player, IReadOnlyList<ScoreRow> found) =>
        Services.Games.LoadNames([.. found.Select(static row => row.Id)], names => HandleReply(request, names, () =>
        {
            ShowStatus(found.Count == 0 ? QEL_Constants.GoForIt : "", retry: false);
            Dictionary<string, string> known = names!.DistinctBy(static one => one.Id).ToDictionary(static one => one.Id, static one => one.Name);
            foreach (ScoreRow one in found)
            {
                SceneObject row = AddRow();
                (Text rank, Text name, Text score) = (row.Widget<Text>("Rank"), row.Widget<Text>("Name"), row.Widget<Text>("Score"));
                LeaderboardRows.WriteRank(rank, one.Rank.ToString(CultureInfo.InvariantCulture), name, 44);
                name.Value = one.Id == player.Id ? QEL_Constants.Me : known.GetValueOrDefault(one.Id, "");
                score.Value = one.Score.ToString(CultureInfo.InvariantCulture);
                rank.Color = name.Color = score.Color = one.Id == player.Id ? ownColor : Color.White;
            }
        }));

    private SceneObject AddRow()
    {
        SceneObject row = list.Widget("Row").Copy(list);
        row.IsActive = true;
        rows.Add(row);
        return row;
    }

    private void Clear()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
        list.Get<Widget>()!.Place = default; // scrolls back to the first row for the next list
    }

    private void ShowStatus(string words, bool retry)
    {
        state.Value = words;
        body.Widget("Retry").IsActive = retry;
    }

    public void ShowChase() => SelectBoard(QEL_GameView.ChaseBoard);
    public void ShowMissions() => SelectBoard(QEL_GameView.MissionBoard);
    public void ShowRaces() => SelectBoard(QEL_GameView.RaceBoard);

    private void SelectBoard(string selected)
    {
        click();
        Load(selected);
    }

    public void Retry()
    {
        click();
        if (!Services.Games.SignedIn) Services.Games.SignIn();
        Load(board);
    }

    public void Close(bool sound)
    {
        if (sound) click();
        Clear();
        Object.IsActive = false;
    }

    private static void click() => QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
}
