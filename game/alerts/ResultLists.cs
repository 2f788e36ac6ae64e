using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// The lists on a result screen, such as friends, the best players or the caught robbers. Each has a tab button, and one list is visible at a time.
/// </summary>
public sealed class ResultLists : Component
{
    private const int MaxFriendsForInviteButton = 3;
    private const int MinRankForGap = 5; // from this rank on, a gap above the player's row shows that other players are between

    private static readonly Color yellow = new(1, 0.9215686f, 0.0156863f);

    private static readonly string[] crownFiles = ["UI/rank_1", "UI/rank_2", "UI/rank_3"];

    private Picture?[] crowns = [];
    private Tab[] tabs = [];
    private ScrollView list = null!;
    private VerticalStack rows = null!;

    // These are shown in place of the rows if the list is empty.
    private Text message = null!;
    private SceneObject loadingIcon = null!, retryButton = null!, inviteButton = null!;

    private int count;

    /// <summary>A list and the button that opens it.</summary>
    /// <param name="Header">The button that opens the list.</param>
    /// <param name="Rows">Returns the current rows.</param>
    /// <param name="RequestKind">The request to the server that returns the rows. Null if the game has them already.</param>
    /// <param name="Ask">Sends this request again, after it has failed.</param>
    internal sealed record Tab(Button Header, Func<List<QEL_ScrollData>> Rows, Server_CallTypes? RequestKind = null, Action? Ask = null)
    {
        /// <summary>Whether each row has its own picture. Other lists show crowns in this place for the first three ranks.</summary>
        internal bool HasPictures { get; init; }

        internal bool IsFriendsList => RequestKind == Server_CallTypes.FriendsLB;
    }

    /// <summary>The index of the visible list.</summary>
    internal int OpenTab { get; private set; }

    /// <summary>Whether the rows have to be filled again in the next frame.</summary>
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
        list = Object.GetWidget<ScrollView>("List");
        rows = Object.GetWidget<VerticalStack>("List/Rows");
        message = Object.GetWidget<Text>("Connection");
        loadingIcon = Object.GetWidget("Loading_Img");
        retryButton = Object.GetWidget("RetryBtn");
        inviteButton = Object.GetWidget("FInviteBtn");
        crowns = Array.ConvertAll(crownFiles, Content.LoadPicture);
    }

    /// <summary>Shows a list. Returns false if it was already visible.</summary>
    internal bool SelectTab(int tab)
    {
        bool hasChanged = tab != OpenTab;
        OpenTab = tab;
        NeedsUpdate = true;
        for (int i = 0; i < tabs.Length; i++)
        {
            tabs[i].Header.Picture = Content.LoadPicture(i == tab ? "UI/tab_on" : "UI/tab_off");
            tabs[i].Header.AcceptsTaps = i != tab;
        }
        return hasChanged;
    }

    public override void FrameStep()
    {
        if (tabs.Length == 0) return;
        if (NeedsUpdate) updateRows(tabs[OpenTab]);
        NeedsUpdate = false;
        showStatus(tabs[OpenTab]);
    }

    // If the list is empty, shows why: the request is still running or has failed, or there are no friends or scores yet. Existing rows stay visible, even
    // if a later request fails.
    private void showStatus(Tab tab)
    {
        bool isEmpty = count == 0, isOnline = Hero.isConnectedInternet();
        int status = tab.RequestKind is { } requestType ? QEL_ServerStatus.getStatus(requestType) : QEL_ServerStatus.Done;
        bool isLoading = isOnline && status == QEL_ServerStatus.Busy;
        bool hasLoadedFriends = tab.IsFriendsList && isOnline && status == QEL_ServerStatus.Done;

        loadingIcon.IsActive = isEmpty && isLoading;
        retryButton.IsActive = isEmpty && !isLoading && !hasLoadedFriends;
        message.IsEnabled = isEmpty && !isLoading;
        if (!isOnline) message.Value = QEL_Constants.NoInternet;
        else if (hasLoadedFriends) message.Value = QEL_Constants.AddMoreFriendsTxt;
        else if (status == QEL_ServerStatus.Done) message.Value = QEL_Constants.GoForIt; // nobody has a score yet
        else message.Value = QEL_Constants.ConnectionFailed;
        inviteButton.IsActive = (hasLoadedFriends || tab.IsFriendsList && !isEmpty) && count <= MaxFriendsForInviteButton;
    }

    private void updateRows(Tab tab)
    {
        List<QEL_ScrollData> newRows = tab.Rows();
        count = newRows.Count;
        SceneObject rowParent = rows.Object;
        while (rowParent.Children.Count < count) rowParent.Children[0].Copy(rowParent);
        Widget? ownRow = null;
        for (int i = 0; i < rowParent.Children.Count; i++)
        {
            SceneObject row = rowParent.Children[i];
            row.IsActive = i < count;
            if (i >= count) continue;
            updateRow(row, newRows[i], i, tab);
            if (isOwnRow(newRows[i])) ownRow = row.Get<Widget>();
        }
        rows.UpdateLayout();
        if (ownRow is not null) list.ScrollTo(ownRow);
    }

    private static bool isOwnRow(QEL_ScrollData data) => data.Id.Length > 0 && data.Id == Hero.playerID;

    private void updateRow(SceneObject row, QEL_ScrollData data, int rowIndex, Tab tab)
    {
        bool isOwn = isOwnRow(data);
        bool hasCrown = int.TryParse(data.Rank, CultureInfo.InvariantCulture, out int rank) && rank <= crowns.Length;
        Text number = row.GetWidget<Text>("Rank1");
        Text name = row.GetWidget<Text>("Name1");
        Text score = row.GetWidget<Text>("Score1");
        Image crown = row.GetWidget<Image>("Crown1");
        LeaderboardRows.WriteRank(number, data.Rank, name, 26);
        name.Value = (isOwn ? QEL_Constants.Me : LeaderboardRows.Name(data, rowIndex)).ToUpper(CultureInfo.CurrentCulture);
        score.Value = data.Score;
        number.Color = name.Color = score.Color = isOwn ? yellow : Color.White;
        if (tab.HasPictures) crown.Picture = data.pTexture;
        else crown.Picture = hasCrown ? crowns[Math.Max(rank, 1) - 1] : null;
        crown.IsEnabled = crown.Picture is not null;
        number.IsEnabled = !hasCrown;
        row.GetWidget("Tile").IsActive = tab.HasPictures;
        row.GetWidget("Own").IsActive = isOwn;
        row.GetWidget("Gap").IsActive = isOwn && !tab.IsFriendsList && rank >= MinRankForGap && rowIndex > 0;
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
