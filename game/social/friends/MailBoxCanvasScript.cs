using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The mail box with new friends, coins from friends (gifts), and friends who ask for coins (requests).</summary>
public sealed partial class MailBoxCanvasScript : Component
{
    private const float SendButtonWidth = 78;

    /// <summary>The displayed remaining time of the special offer.</summary>
    public static string OfferEndTimeInTile = "";

#nullable disable annotations
    public Picture AddPic, ClaimPic, SendPic;

    public Text statusText, NoNewMsg;
    public SceneObject Contents;

    private SceneObject rowTemplate;
#nullable restore annotations

    /// <summary>The rows of the mail box: first new friends, then gifts, then requests. The name of each row is its index.</summary>
    public List<SceneObject> listObj = [];

    /// <summary>The id of the friend in each row. The lists of gifts and requests can change while the rows stay the same.</summary>
    private readonly List<string> rowFriendIds = [];

    // The number of rows for new friends (AddList and AddListCount) and for gifts (ClaimList).
    public int AddList, ClaimList, AddListCount;

    /// <summary>Whether the rows can still be rebuilt for more new friends. This happens once at most while the mail box is open.</summary>
    public bool OneCallonOpen;

    /// <summary>Whether a row shows a placeholder, because the name of a new friend isn't known yet.</summary>
    public bool MailboxNameCall;

    /// <summary>The value of <see cref="QEL_Hero.mailVersion"/> when the rows were last updated.</summary>
    private int shownMailVersion;

    /// <summary>
    /// Whether the first request since the mail box was opened has been answered. The status text doesn't change during later requests.
    /// </summary>
    private bool isFirstRequestAnswered;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void OnCreated()
    {
        SceneObject mailPanel = Object.GetWidget("MasterObj");
        statusText = mailPanel.GetWidget<Text>("StatusText");
        NoNewMsg = mailPanel.GetWidget<Text>("NoNewMsg");
        Contents = mailPanel.GetWidget("FriendsListScroll/Contents");
        rowTemplate = Contents.GetWidget("ObjToBeCloned");
        FindTileTemplates();
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return;

        if (Hero.isConnectedInternet())
        {
            Hero.RequestNewMail("mailBox_");
            Hero.Leaderboardfriends(Hero.FriendsID ?? "", "mailBox_");
            Hero.UpdateMailLists();
        }
        else Hero.DataClaimList.Clear();
        shownMailVersion = Hero.mailVersion;
        ShowInboxMessages();
        CreditGifts(Hero.DataClaimList);
        OneCallonOpen = true;
        isFirstRequestAnswered = false;
    }

    public override void OnHidden()
    {
        RemoveRows();
        if (!QEL_GameView.Inst_Canvas) return;
        Hero.ServerPosting("mailBox_");
        Hero.DataClaimList.Clear();
        Hero.NewlyaddedFriends.Clear();
        Hero.NewlyAddedFreindsClaim = "";
        Hero.UpdateMailCount();
    }

    public override void FrameStep()
    {
        UpdateStatusText();
        UpdateOfferTime();
        if (shownMailVersion != Hero.mailVersion) ShowNewMail();
        if (Hero.NewlyaddedFriends.Count == AddListCount || !OneCallonOpen || !MailboxNameCall) return;
        OneCallonOpen = MailboxNameCall = false;
        ShowInboxMessages();
    }

    private void UpdateStatusText()
    {
        int requestStatus = QEL_ServerStatus.getStatus(Server_CallTypes.FriendsList);
        if (requestStatus == QEL_ServerStatus.Busy && isFirstRequestAnswered) return;
        isFirstRequestAnswered = requestStatus != QEL_ServerStatus.Busy;
        statusText.Value = !Hero.isConnectedInternet() ? QEL_Constants.NoInternet : requestStatus switch
        {
            QEL_ServerStatus.Busy => QEL_Constants.Loading,
            QEL_ServerStatus.Failed => QEL_Constants.ConnectionFailed,
            _ => "",
        };
        NoNewMsg.IsEnabled = statusText.Value.Length == 0 && !listObj.Exists(static row => row.IsActive);
    }

    // Adds mail that has arrived while the mail box is open. Gifts that are already shown keep their rows.
    private void ShowNewMail()
    {
        shownMailVersion = Hero.mailVersion;
        List<QEL_FriendsList> shownGifts = Hero.DataClaimList;
        Hero.UpdateMailLists();
        List<QEL_FriendsList> newGifts = Hero.DataClaimList;
        Hero.DataClaimList = [.. shownGifts, .. newGifts];
        if (!MailboxNameCall && CurrentMailFriendIds.SequenceEqual(rowFriendIds)) return;
        MailboxNameCall = false;
        ShowInboxMessages();
        CreditGifts(newGifts);
    }

    private static IEnumerable<string> CurrentMailFriendIds =>
        [.. Hero.NewlyaddedFriends, .. Hero.DataClaimList.Select(static gift => gift.fbid), .. Hero.DataCoinRequest.Select(static ask => ask.fbid)];

    // ---- Gifts

    // Adds the coins of new gifts to the player's coins. The outbox stores this, so that no gift is added twice.
    private static void CreditGifts(List<QEL_FriendsList> gifts)
    {
        if (gifts.Count == 0) return;

        int coins = FriendRewards.CoinsPerGift * gifts.Count;
        string message = gifts is [var onlyGift]
            ? $"{onlyGift.name} {FriendRewards.InsertCoinCount(QEL_Constants.ReceivedToastSingle, coins)}"
            : $"{gifts.Count} {FriendRewards.InsertCoinCount(QEL_Constants.ReceivedToastMany, coins)}";
        QEL_GameView.Start_ToastwithCoin(message, $"+{coins}");
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, coins);
            foreach (QEL_FriendsList gift in gifts)
            {
                FriendListAlert.Str_ClaimIDs += gift.fbid + ",";
                if (Hero.FindFriend(gift.fbid) is { } friend) friend.coin_recived = 0;
            }
            Outbox.Save();
        });
    }

    // ---- Rows

    public void ShowInboxMessages()
    {
        RebuildRows();
        RebuildTiles();
    }

    private void RebuildRows()
    {
        RemoveRows();
        AddList = AddListCount = Hero.NewlyaddedFriends.Count;
        ClaimList = Hero.DataClaimList.Count;

        string giftText = FriendRewards.InsertCoinCount(QEL_Constants.SentYou, FriendRewards.CoinsPerGift);
        string requestText = FriendRewards.InsertCoinCount(QEL_Constants.AskedYou, FriendRewards.CoinsPerGift);
        foreach (string id in Hero.NewlyaddedFriends) AddRow(id, GetNewFriendName(id), QEL_Constants.joinedYou, AddPic, buttonText: null);
        foreach (QEL_FriendsList gift in Hero.DataClaimList) AddRow(gift.fbid, gift.name, giftText, ClaimPic, buttonText: null);
        foreach (QEL_FriendsList request in Hero.DataCoinRequest) AddRow(request.fbid, request.name, requestText, SendPic, QEL_Constants.Send);
    }

    private void RemoveRows()
    {
        foreach (SceneObject row in listObj) row.Destroy();
        listObj.Clear();
        rowFriendIds.Clear();
    }

    private void AddRow(string friendId, string name, string description, Picture picture, string? buttonText)
    {
        SceneObject row = rowTemplate.Copy(Contents);
        row.Name = listObj.Count.ToString(CultureInfo.InvariantCulture);
        WriteText("friendName", name);
        WriteText("frienddesc", description);
        row.GetWidget<Image>("DP_Pic").Picture = picture;
        row.GetWidget("SendBtn").IsActive = buttonText is not null;
        row.GetWidget<Text>("SendBtn/Text").Value = (buttonText ?? QEL_Constants.Claim).ToUpperInvariant();
        row.Get<Button>()!.AcceptsTaps = picture != AddPic; // a new friend expects no answer
        row.IsActive = true;
        listObj.Add(row);
        rowFriendIds.Add(friendId);

        void WriteText(string widgetName, string value)
        {
            Text text = row.GetWidget<Text>(widgetName);
            text.Value = value;
            if (buttonText is null) text.Size += new Vector2(SendButtonWidth, 0);
        }
    }

    // Returns the name of a new friend, or a placeholder until the name has been loaded.
    private string GetNewFriendName(string friendId)
    {
        if (Hero.FindFriend(friendId) is { } friend) return friend.name;
        MailboxNameCall = true;
        return "New Friend";
    }

    /// <summary>Hides the row that the player has tapped. If a friend has asked for coins there, sends them.</summary>
    public void sendOrClaim()
    {
        if (!QEL_GameView.CheckOnline()) return;
        if (!int.TryParse(TapDispatcher.LastTouchedButton?.Name, CultureInfo.InvariantCulture, out int rowIndex)) return;
        if (rowIndex < AddList || rowIndex >= rowFriendIds.Count) return;

        listObj[rowIndex].IsActive = false;
        if (rowIndex >= AddList + ClaimList) SendCoins(rowFriendIds[rowIndex]);
    }

    private static void SendCoins(string friendId)
    {
        if (Hero.FindFriend(friendId) is { } friend) friend.coin_req = 0;
        Hero.DataCoinRequest.RemoveAll(ask => ask.fbid == friendId);
        FriendListAlert.Str_SendIDs += friendId + ",";
        Outbox.Save();
        QEL_GameView.Start_Toast(QEL_Constants.SentSuccessToast);
    }

    public void HS_CloseAlert(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
