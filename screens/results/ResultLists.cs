using System.Globalization;
using Engine;

namespace Game;

/// <summary>Tabs with lists on a result screen, for example the friends and the best players.</summary>
public sealed class ResultLists : PanelComponent
{
    /// <summary>The first two tabs, which both result screens have.</summary>
    internal const int FriendsTabIndex = 0, BestPlayersTabIndex = 1;

    internal const int MaxBestPlayerRows = 5;

    private const int MaxFriendsForInviteButton = 3;
    // From this rank on, three dots above the player's row show that the list leaves out some ranks.
    private const int MinPlayerRankForGap = 5;

    private static readonly string[] crownPicturePaths = ["UI/rank_1", "UI/rank_2", "UI/rank_3"];

    private Picture?[] crownPictures = [];
    private ResultTab[] tabs = [];
    private ScrollView scrollView = null!;
    private VerticalStack rowStack = null!;

    // The widgets that replace the rows of an empty list. The invite button also appears below a short list of friends.
    private Text emptyListText = null!;
    private SceneObject loadingIcon = null!, retryButton = null!, inviteButton = null!;

    private int rowCount;

    /// <summary>One of the lists, and the button that opens it.</summary>
    /// <param name="HeaderButton">The button that opens the list.</param>
    /// <param name="GetRows">Returns the current rows of the list.</param>
    /// <param name="RequestType">The type of the server request that loads the list. Null if the list isn't loaded from the server.</param>
    /// <param name="RepeatRequest">Sends the server request again. Called when the player presses the retry button after a failure.</param>
    internal sealed record ResultTab(
        Button HeaderButton, Func<List<ScoreRow>> GetRows, ServerRequestKind? RequestType = null, Action? RepeatRequest = null)
    {
        /// <summary>Whether each row has its own picture, such as a face. Otherwise, only the first three ranks have pictures: crowns.</summary>
        internal bool HasRowPictures { get; init; }

        internal bool IsFriendsList => RequestType == ServerRequestKind.FriendsLeaderboard;
    }

    internal int SelectedTabIndex { get; private set; }

    internal bool NeedsRowUpdate { get; set; }

    internal static ResultLists Create(SceneObject parent, params ResultTab[] tabs)
    {
        ResultLists resultLists = Panel.Load("ResultBoard", parent).Get<ResultLists>()!;
        resultLists.tabs = tabs;
        return resultLists;
    }

    public override void OnCreated()
    {
        scrollView = Object.GetWidget<ScrollView>("List");
        rowStack = Object.GetWidget<VerticalStack>("List/Rows");
        emptyListText = Object.GetWidget<Text>("Connection");
        loadingIcon = Object.GetWidget("Loading_Img");
        retryButton = Object.GetWidget("RetryBtn");
        inviteButton = Object.GetWidget("FInviteBtn");
        crownPictures = Array.ConvertAll(crownPicturePaths, Content.LoadPicture);
    }

    /// <summary>Handles a tap on the button of a tab.</summary>
    internal void OnTabTapped(int tabIndex)
    {
        if (tabIndex == SelectedTabIndex) return;
        Sounds.PlayClick();
        OpenTab(tabIndex);
    }

    internal void OpenTab(int tabIndex)
    {
        SelectedTabIndex = tabIndex;
        NeedsRowUpdate = true;
        scrollView.ScrollTo(rowStack.Object.Children[0].Get<Widget>()!);
        for (int i = 0; i < tabs.Length; i++) tabs[i].HeaderButton.Picture = Content.LoadPicture(i == tabIndex ? "UI/tab_on" : "UI/tab_off");
    }

    public override void FrameStep()
    {
        if (tabs.Length == 0) return;
        if (NeedsRowUpdate) FillListRows(tabs[SelectedTabIndex]);
        NeedsRowUpdate = false;
        UpdateEmptyListStatus(tabs[SelectedTabIndex]);
    }

    // Shows why the visible list is empty: it is still loading, the request has failed, or there are no entries yet.
    private void UpdateEmptyListStatus(ResultTab openTab)
    {
        bool isEmpty = rowCount == 0, isOnline = Web.IsConnected;
        RequestStatus requestStatus = openTab.RequestType is { } requestType ? Online.ServerRequests.GetStatus(requestType) : RequestStatus.Done;
        bool isLoading = isOnline && requestStatus == RequestStatus.Busy;
        bool hasLoadedFriends = openTab.IsFriendsList && isOnline && requestStatus == RequestStatus.Done;

        loadingIcon.IsActive = isEmpty && isLoading;
        retryButton.IsActive = isEmpty && !isLoading && !hasLoadedFriends;
        emptyListText.IsEnabled = isEmpty && !isLoading;
        if (!isOnline) emptyListText.Value = ScreenTexts.NoInternet;
        else if (hasLoadedFriends) emptyListText.Value = ScreenTexts.AddMoreFriends;
        else if (requestStatus == RequestStatus.Done) emptyListText.Value = ScreenTexts.GoForIt; // nobody has a score yet
        else emptyListText.Value = ScreenTexts.ConnectionFailed;
        inviteButton.IsActive = (hasLoadedFriends || openTab.IsFriendsList && !isEmpty) && rowCount <= MaxFriendsForInviteButton;
    }

    private void FillListRows(ResultTab openTab)
    {
        List<ScoreRow> newRows = openTab.GetRows();
        rowCount = newRows.Count;
        SceneObject rowParent = rowStack.Object;
        while (rowParent.Children.Count < rowCount) rowParent.Children[0].Copy(rowParent);
        Widget? ownRow = null;
        for (int i = 0; i < rowParent.Children.Count; i++)
        {
            SceneObject row = rowParent.Children[i];
            row.IsActive = i < rowCount;
            if (i >= rowCount) continue;
            FillListRow(row, newRows[i], i, openTab);
            if (IsRowOfPlayer(newRows[i])) ownRow = row.Get<Widget>();
        }
        rowStack.UpdateLayout();
        if (ownRow is not null) scrollView.ScrollTo(ownRow);
    }

    private static bool IsRowOfPlayer(ScoreRow rowData) => rowData.Id.Length > 0 && rowData.Id == Online.Identity.PlayerId;

    private void FillListRow(SceneObject row, ScoreRow rowData, int rowIndex, ResultTab openTab)
    {
        bool isOwn = IsRowOfPlayer(rowData);
        bool hasCrown = int.TryParse(rowData.Rank, CultureInfo.InvariantCulture, out int rank) && rank <= crownPictures.Length;
        Text rankText = row.GetWidget<Text>("Rank1");
        Text nameText = row.GetWidget<Text>("Name1");
        Text scoreText = row.GetWidget<Text>("Score1");
        Image crownImage = row.GetWidget<Image>("Crown1");
        LeaderboardRows.ShowRankAndFitWidth(rankText, rowData.Rank, nameText, 26);
        nameText.Value = (isOwn ? ScreenTexts.Me : LeaderboardRows.GetDisplayName(rowData, rowIndex)).ToUpper(CultureInfo.CurrentCulture);
        scoreText.Value = rowData.Score;
        rankText.Color = nameText.Color = scoreText.Color = isOwn ? LeaderboardRows.OwnRowTextColor : Color.White;
        if (openTab.HasRowPictures) crownImage.Picture = rowData.Picture;
        else crownImage.Picture = hasCrown ? crownPictures[Math.Max(rank, 1) - 1] : null;
        crownImage.IsEnabled = crownImage.Picture is not null;
        rankText.IsEnabled = !hasCrown;
        row.GetWidget("Tile").IsActive = openTab.HasRowPictures;
        row.GetWidget("Own").IsActive = isOwn;
        row.GetWidget("Gap").IsActive = isOwn && !openTab.IsFriendsList && rank >= MinPlayerRankForGap && rowIndex > 0;
    }

    public void Retry()
    {
        if (Web.IsConnected) tabs[SelectedTabIndex].RepeatRequest?.Invoke();
    }

    public void Invite() => Screens.InviteDialog.Show();
}
