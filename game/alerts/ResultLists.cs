using System.Globalization;
using Engine;

namespace Game;

/// <summary>The lists beside a result: friends, the best players or the robbers. One list is visible at a time.</summary>
public sealed class ResultLists : Component
{
    private const int MaxFriendsForInviteButton = 3, MinRankForGap = 5;

    private static readonly Color yellow = new(1, 0.9215686f, 0.0156863f);

    private static readonly string[] crownFiles = ["UI/rank_1", "UI/rank_2", "UI/rank_3"];

    private Picture?[] crowns = [];
    private Tab[] tabs = [];
    private ScrollView list = null!;
    private VerticalStack rows = null!;

    // Shown in place of the rows if there are none.
    private Text message = null!;
    private SceneObject loadingIcon = null!, retryButton = null!, inviteButton = null!;

    private int count;

    /// <summary>A list and the button that opens it.</summary>
    /// <param name="Header">The button that opens it.</param>
    /// <param name="Rows">Returns the current rows.</param>
    /// <param name="RequestKind">The kind of request that fills the list. Null if it needs none.</param>
    /// <param name="Ask">Repeats the request.</param>
    internal sealed record Tab(Button Header, Func<List<QEL_ScrollData>> Rows, Server_CallTypes? RequestKind = null, Action? Ask = null)
    {
        /// <summary>Whether the rows have their own pictures. Other lists show crowns in the same place.</summary>
        internal bool HasPictures { get; init; }

        internal bool IsFriendsList => RequestKind == Server_CallTypes.FriendsLB;
    }

    /// <summary>The index of the visible list.</summary>
    internal int OpenTab { get; private set; }

    /// <summary>Whether the rows have to be created again.</summary>
    internal bool NeedsUpdate { get; set; }

    private static QEL_Hero Hero => QEL_GameView.pHero;

    internal static ResultLists Create(SceneObject parent, params Tab[] tabs)
    {
        ResultLists board = Panel.Load("ResultBoard", parent).Get<ResultLists>()!;
        board.tabs = tabs;
        return board;
    }

    public override void OnCreated()
    {
        (list, rows, message) = (Object.GetWidget<ScrollView>("List"), Object.GetWidget<VerticalStack>("List/Rows"), Object.GetWidget<Text>("Connection"));
        (loadingIcon, retryButton, inviteButton) = (Object.GetWidget("Loading_Img"), Object.GetWidget("RetryBtn"), Object.GetWidget("FInviteBtn"));
        crowns = Array.ConvertAll(crownFiles, Content.LoadPicture);
    }

    /// <summary>Shows a list. Returns false if it was already visible.</summary>
    internal bool SelectTab(int tab)
    {
        bool changes = tab != OpenTab;
        (OpenTab, NeedsUpdate) = (tab, true);
        for (int i = 0; i < tabs.Length; i++)
            (tabs[i].Header.Picture, tabs[i].Header.AcceptsTaps) = (Content.LoadPicture(i == tab ? "UI/tab_on" : "UI/tab_off"), i != tab);
        return changes;
    }

    public override void FrameStep()
    {
        if (tabs.Length == 0) return;
        if (NeedsUpdate) updateRows(tabs[OpenTab]);
        NeedsUpdate = false;
        showStatus(tabs[OpenTab]);
    }

    // Shows the state of the request if the list is empty. Existing rows are shown in any case.
    private void showStatus(Tab tab)
    {
        bool empty = count == 0, online = Hero.isConnectedInternet();
        int status = tab.RequestKind is { } call ? QEL_ServerStatus.getStatus(call) : QEL_ServerStatus.Done;
        bool busy = online && status == QEL_ServerStatus.Busy, alone = tab.IsFriendsList && online && status == QEL_ServerStatus.Done;
        loadingIcon.IsActive = empty && busy;
        retryButton.IsActive = empty && !busy && !alone;
        message.IsEnabled = empty && !busy;
        message.Value = !online ? QEL_Constants.NoInternet : alone ? QEL_Constants.AddMoreFriendsTxt
            : status == QEL_ServerStatus.Done ? QEL_Constants.GoForIt : QEL_Constants.ConnectionFailed; // the leaderboard has no rows yet
        inviteButton.IsActive = (alone || tab.IsFriendsList && !empty) && count <= MaxFriendsForInviteButton;
    }

    private void updateRows(Tab tab)
    {
        List<QEL_ScrollData> newRows = tab.Rows();
        count = newRows.Count;
        SceneObject place = rows.Object;
        while (place.Children.Count < count) place.Children[0].Copy(place);
        Widget? own = null;
        for (int i = 0; i < place.Children.Count; i++)
        {
            SceneObject row = place.Children[i];
            row.IsActive = i < count;
            if (i < count && updateRow(row, newRows[i], i, tab)) own = row.Get<Widget>();
        }
        rows.UpdateLayout();
        if (own is not null) list.ScrollTo(own);
    }

    // Fills a row. Returns whether it is the player's own.
    private bool updateRow(SceneObject row, QEL_ScrollData data, int place, Tab tab)
    {
        bool isOwn = data.Id.Length > 0 && data.Id == Hero.playerID;
        bool ranked = int.TryParse(data.Rank, CultureInfo.InvariantCulture, out int rank), crowned = ranked && rank <= crowns.Length;
        (Text number, Text name, Text score, Image crown) =
            (row.GetWidget<Text>("Rank1"), row.GetWidget<Text>("Name1"), row.GetWidget<Text>("Score1"), row.GetWidget<Image>("Crown1"));
        LeaderboardRows.WriteRank(number, data.Rank, name, 26);
        (name.Value, score.Value) = ((isOwn ? QEL_Constants.Me : LeaderboardRows.Name(data, place)).ToUpper(CultureInfo.CurrentCulture), data.Score);
        number.Color = name.Color = score.Color = isOwn ? yellow : Color.White;
        crown.Picture = tab.HasPictures ? data.pTexture : crowned ? crowns[Math.Max(rank, 1) - 1] : null;
        (crown.IsEnabled, number.IsEnabled) = (crown.Picture is not null, !crowned);
        row.GetWidget("Tile").IsActive = tab.HasPictures;
        row.GetWidget("Own").IsActive = isOwn;
        row.GetWidget("Gap").IsActive = isOwn && !tab.IsFriendsList && rank >= MinRankForGap && place > 0;
        return isOwn;
    }

    public void Retry()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        if (Hero.isConnectedInternet()) tabs[OpenTab].Ask?.Invoke();
    }

    public void Invite()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        QEL_GameView.show(QEL_GameView.AllShareAlert, true);
    }
}
