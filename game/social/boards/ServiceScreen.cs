using System.Globalization;
using Engine;

namespace Game;

/// <summary>What the games service shows of itself: its boards, with the best players and those around the player, or what there is to achieve.</summary>
public sealed class ServiceScreen : Component
{
    private const int Best = 20, Around = 5;

    private static readonly (string Board, string Button)[] boards =
        [(QEL_GameView.ChaseBoard, "Chase"), (QEL_GameView.MissionBoard, "Missions"), (QEL_GameView.RaceBoard, "Races")];

    private static readonly Color own = new(1, 0.9215686f, 0.0156863f);

    private static SceneObject? panel;

    private readonly List<SceneObject> rows = [];
    private SceneObject body = null!, list = null!;
    private Text state = null!;

    /// <summary>The board on show; null for achievements.</summary>
    private string? board;

    /// <summary>Answers to a question that has been followed by another one come too late.</summary>
    private int question;

    public static void ShowBoard(string? board) => Open(board ?? QEL_GameView.ChaseBoard, choice: board is null);

    public static void ShowAchievements() => Open(null, choice: false);

    private static void Open(string? board, bool choice)
    {
        if (panel is not { Gone: false }) panel = Panel.Load("ServiceCanvas");
        panel.Active = true;
        panel.Get<ServiceScreen>()!.Show(board, choice);
    }

    public override void Created()
    {
        body = Object.Widget("MasterObj");
        (list, state) = (body.Widget("List/Rows"), body.Widget<Text>("State"));
    }

    private void Show(string? which, bool choice)
    {
        body.Widget<Text>("Title").Words = which is null ? QEL_Constants.Achievement : QEL_Constants.Leaderboard;
        foreach ((_, string button) in boards) body.Widget(button).Active = choice;
        Load(which);
    }

    private void Load(string? which)
    {
        board = which;
        Clear();
        foreach ((string name, string button) in boards)
            body.Widget<Image>(button).Picture = Content.Picture(name == which ? "UI/btn_wide_orange" : "UI/tab_off");
        body.Widget<Text>("Reached").Words = "";
        Say(QEL_Constants.Loading, retry: false);
        int asked = ++question;
        if (!Services.Games.SignedIn) Say(QEL_Constants.PlayerNotSignedIn, retry: true);
        else if (which is null) Services.Games.LoadAchievements(achieved => Take(asked, achieved, () => ListAchievements(achieved!)));
        else Services.Games.LoadScores(which, false, Best, top => Take(asked, top, () => FindPlayer(which, asked, top!)));
    }

    private void Take(int asked, object? answer, Action show)
    {
        if (Gone || asked != question || !Object.Active) return;
        if (answer is null) Say(QEL_Constants.ConnectionFailed, retry: true);
        else show();
    }

    private void ListAchievements(IReadOnlyList<string> achieved)
    {
        Say("", retry: false);
        int reached = 0;
        foreach (Achievement one in QEL_Achivements.All)
        {
            bool has = achieved.Contains(one.Id) || QEL_Achivements.Has(one);
            if (has) reached++;
            SceneObject row = Row();
            row.Widget("Done").Active = has;
            row.Widget<Text>("What").Words = one.Words;
            row.Widget<Image>("Ground").Picture = Content.Picture(has ? "UI/btn_wide_gold" : "UI/btn_wide_blue");
        }
        body.Widget<Text>("Reached").Words = $"{reached} / {QEL_Achivements.All.Length}";
    }

    private void FindPlayer(string which, int asked, ScoreWindow top)
    {
        if (top.Own.Rank == 0 || top.Rows.Any(row => row.Id == top.Own.Id)) NameAll(asked, top.Own, top.Rows);
        else Services.Games.LoadScores(which, true, Around, around => Take(asked, around, () =>
            NameAll(asked, top.Own, [.. top.Rows.UnionBy(around!.Rows, static row => row.Id)])));
    }

    private void NameAll(int asked, ScoreRow player, IReadOnlyList<ScoreRow> found) =>
        Services.Games.LoadNames([.. found.Select(static row => row.Id)], names => Take(asked, names, () =>
        {
            Say(found.Count == 0 ? QEL_Constants.GoForIt : "", retry: false);
            Dictionary<string, string> known = names!.DistinctBy(static one => one.Id).ToDictionary(static one => one.Id, static one => one.Name);
            foreach (ScoreRow one in found)
            {
                SceneObject row = Row();
                (Text rank, Text name, Text score) = (row.Widget<Text>("Rank"), row.Widget<Text>("Name"), row.Widget<Text>("Score"));
                BoardRows.WriteRank(rank, one.Rank.ToString(CultureInfo.InvariantCulture), name, 44);
                name.Words = one.Id == player.Id ? QEL_Constants.Me : known.GetValueOrDefault(one.Id, "");
                score.Words = one.Score.ToString(CultureInfo.InvariantCulture);
                rank.Color = name.Color = score.Color = one.Id == player.Id ? own : Color.White;
            }
        }));

    private SceneObject Row()
    {
        SceneObject row = list.Widget("Row").Copy(list);
        row.Active = true;
        rows.Add(row);
        return row;
    }

    private void Clear()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
        list.Get<Widget>()!.Place = default; // the next list begins with its first row, however far this one was turned
    }

    private void Say(string words, bool retry)
    {
        state.Words = words;
        body.Widget("Retry").Active = retry;
    }

    public void ShowChase() => Choose(QEL_GameView.ChaseBoard);
    public void ShowMissions() => Choose(QEL_GameView.MissionBoard);
    public void ShowRaces() => Choose(QEL_GameView.RaceBoard);

    private void Choose(string which)
    {
        click();
        Load(which);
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
        Object.Active = false;
    }

    private static void click() => QEL_GameView.pHero.playSound(SoundIdx.Sound_ButtonClick);
}
