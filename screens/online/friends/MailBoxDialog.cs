using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The mail box with new friends, coins from friends (gifts), and friends who ask for coins (requests).</summary>
public sealed partial class MailBoxDialog : PanelComponent
{
    private const float SendButtonWidth = 78;

#nullable disable annotations
    public Picture NewFriendPicture, CoinGiftPicture, CoinRequestPicture;

    private Text requestStatusText, noMailText;
    private SceneObject rowContainer, rowTemplate;
#nullable restore annotations

    /// <summary>The rows of the mail box: first new friends, then gifts, then requests.</summary>
    private readonly List<SceneObject> rows = [];

    /// <summary>The id of the friend in each row. The lists of gifts and requests can change while the rows stay the same.</summary>
    private string[] rowFriendIds = [];

    /// <summary>Whether a row shows a placeholder, because the name of a new friend isn't known yet.</summary>
    private bool hasPlaceholderName;

    /// <summary>The value of <see cref="Mail.ChangeCount"/> when the rows were last updated.</summary>
    private int shownMailChangeCount;

    /// <summary>
    /// Whether the first request since the mail box was opened has been answered. The status text doesn't change during later requests.
    /// </summary>
    private bool isFirstMailRequestAnswered;

    private static Mail Mail => Online.Mail;

    public override void OnCreated()
    {
        SceneObject mailPanel = Object.GetWidget("MasterObj");
        requestStatusText = mailPanel.GetWidget<Text>("StatusText");
        noMailText = mailPanel.GetWidget<Text>("NoNewMsg");
        rowContainer = mailPanel.GetWidget("FriendsListScroll/Contents");
        rowTemplate = rowContainer.GetWidget("ObjToBeCloned");
        FindTileTemplates();
    }

    protected override void OnOpened()
    {
        if (Web.IsConnected)
        {
            Online.FriendsClient.RequestMailIfOutdated("mailBox_");
            Online.FriendsClient.RequestFriendScores(Online.Friends.FriendIds, "mailBox_");
            Mail.UpdateMailBoxLists();
        }
        else Mail.HideGifts();
        shownMailChangeCount = Mail.ChangeCount;
        RebuildRowsAndTiles();
        Mail.ClaimGifts(Mail.CoinSenders);
        isFirstMailRequestAnswered = false;
    }

    protected override void OnClosed()
    {
        RemoveRows();
        Online.FriendsClient.PostOutbox("mailBox_");
        Mail.MarkAsRead();
    }

    public override void FrameStep()
    {
        UpdateStatusText();
        UpdateOfferTimeText();
        if (shownMailChangeCount != Mail.ChangeCount) ShowNewMail();
    }

    private void UpdateStatusText()
    {
        RequestStatus requestStatus = Online.ServerRequests.GetStatus(ServerRequestKind.FriendsList);
        if (requestStatus == RequestStatus.Busy && isFirstMailRequestAnswered) return;
        isFirstMailRequestAnswered = requestStatus != RequestStatus.Busy;
        requestStatusText.Value = !Web.IsConnected ? ScreenTexts.NoInternet : requestStatus switch
        {
            RequestStatus.Busy => ScreenTexts.Loading,
            RequestStatus.Failed => ScreenTexts.ConnectionFailed,
            _ => "",
        };
        noMailText.IsEnabled = requestStatusText.Value.Length == 0 && !rows.Exists(static row => row.IsActive);
    }

    // Adds mail that has arrived while the mail box is open. Gifts that are already shown keep their rows.
    private void ShowNewMail()
    {
        shownMailChangeCount = Mail.ChangeCount;
        IReadOnlyList<FriendEntry> newGifts = Mail.AddNewMailAndGetNewGifts();
        if (!hasPlaceholderName && CurrentMailFriendIds.SequenceEqual(rowFriendIds)) return;
        hasPlaceholderName = false;
        RebuildRowsAndTiles();
        Mail.ClaimGifts(newGifts);
    }

    private static IEnumerable<string> CurrentMailFriendIds =>
        [.. Mail.NewFriendIds, .. Mail.CoinSenders.Select(static gift => gift.Id), .. Mail.CoinRequesters.Select(static ask => ask.Id)];

    // ---- Rows

    private void RebuildRowsAndTiles()
    {
        RebuildRows();
        RebuildTiles();
    }

    private void RebuildRows()
    {
        RemoveRows();
        rowFriendIds = [.. CurrentMailFriendIds];

        string giftText = Friends.InsertCoinCount(ScreenTexts.SentYouCoinsTemplate, Online.Friends.CoinsPerGift);
        string requestText = Friends.InsertCoinCount(ScreenTexts.AsksYouForCoinsTemplate, Online.Friends.CoinsPerGift);
        foreach (string id in Mail.NewFriendIds)
            AddRow(GetNewFriendName(id), ScreenTexts.IsYourFriendNow, NewFriendPicture).AcceptsTaps = false; // a new friend expects no answer
        foreach (FriendEntry gift in Mail.CoinSenders) AddRow(gift.Name, giftText, CoinGiftPicture);
        foreach (FriendEntry request in Mail.CoinRequesters) AddRow(request.Name, requestText, CoinRequestPicture, requesterId: request.Id);
    }

    private void RemoveRows()
    {
        foreach (SceneObject row in rows) row.Destroy();
        rows.Clear();
    }

    // Adds a row and returns its button. The requester is a friend who has asked for coins. Other mail has none.
    private Button AddRow(string name, string description, Picture picture, string? requesterId = null)
    {
        SceneObject row = rowTemplate.Copy(rowContainer);
        row.Name = rows.Count.ToString(CultureInfo.InvariantCulture);
        WriteText("friendName", name);
        WriteText("frienddesc", description);
        row.GetWidget<Image>("DP_Pic").Picture = picture;
        row.GetWidget("SendBtn").IsActive = requesterId is not null;
        row.IsActive = true;
        rows.Add(row);
        Button button = row.Get<Button>()!;
        button.OnTap = () => AnswerMail(row, requesterId);
        return button;

        void WriteText(string widgetName, string value)
        {
            Text text = row.GetWidget<Text>(widgetName);
            text.Value = value;
            if (requesterId is null) text.Size += new Vector2(SendButtonWidth, 0);
        }
    }

    // Returns the name of a new friend, or a placeholder until the name has been loaded.
    private string GetNewFriendName(string friendId)
    {
        if (Online.Friends.Find(friendId) is { } friend) return friend.Name;
        hasPlaceholderName = true;
        return "New Friend";
    }

    // Hides a row. If a friend has asked for coins there, sends them.
    private static void AnswerMail(SceneObject row, string? requesterId)
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        row.IsActive = false;
        if (requesterId is null) return;
        Mail.SendCoins(requesterId);
        Screens.Toast.ShowText(ScreenTexts.Sent);
    }

    public void Close() => Hide();
}
