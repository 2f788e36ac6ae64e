using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The mail box with new friends, coins from friends (gifts), and friends who ask for coins (requests).</summary>
public sealed partial class MailBoxDialog : Component
{
    private const float SendButtonWidth = 78;

    /// <summary>The displayed remaining time of the special offer.</summary>
    private static string offerTimeLeft = "";

#nullable disable annotations
    public Picture NewFriendPicture, GiftPicture, RequestPicture;

    public Text RequestStatusText, NoMailText;
    private SceneObject rowContainer;

    private SceneObject rowTemplate;
#nullable restore annotations

    /// <summary>The rows of the mail box: first new friends, then gifts, then requests. The name of each row is its index.</summary>
    public List<SceneObject> Rows = [];

    /// <summary>The id of the friend in each row. The lists of gifts and requests can change while the rows stay the same.</summary>
    private readonly List<string> rowFriendIds = [];

    // The number of rows for new friends and for gifts.
    private int newFriendCount, giftCount;

    /// <summary>Whether the rows can still be rebuilt for more new friends. This happens once at most while the mail box is open.</summary>
    private bool canRebuildRows;

    /// <summary>Whether a row shows a placeholder, because the name of a new friend isn't known yet.</summary>
    private bool hasPlaceholderName;

    /// <summary>The value of <see cref="Hero.MailChangeCount"/> when the rows were last updated.</summary>
    private int shownMailChangeCount;

    /// <summary>
    /// Whether the first request since the mail box was opened has been answered. The status text doesn't change during later requests.
    /// </summary>
    private bool isFirstRequestAnswered;

    private static Hero Hero => GameView.Hero;

    public override void OnCreated()
    {
        SceneObject mailPanel = Object.GetWidget("MasterObj");
        RequestStatusText = mailPanel.GetWidget<Text>("StatusText");
        NoMailText = mailPanel.GetWidget<Text>("NoNewMsg");
        rowContainer = mailPanel.GetWidget("FriendsListScroll/Contents");
        rowTemplate = rowContainer.GetWidget("ObjToBeCloned");
        FindTileTemplates();
    }

    public override void OnShown()
    {
        if (!GameView.ArePanelsLoaded) return;

        if (Hero.IsOnline())
        {
            Hero.RequestNewMail("mailBox_");
            Hero.RequestFriendScores(Hero.FriendIds ?? "", "mailBox_");
            Hero.UpdateMailLists();
        }
        else Hero.CoinSenders.Clear();
        shownMailChangeCount = Hero.MailChangeCount;
        RebuildRowsAndTiles();
        CreditGifts(Hero.CoinSenders);
        canRebuildRows = true;
        isFirstRequestAnswered = false;
    }

    public override void OnHidden()
    {
        RemoveRows();
        if (!GameView.ArePanelsLoaded) return;
        Hero.PostOutbox("mailBox_");
        Hero.CoinSenders.Clear();
        Hero.NewFriendIds.Clear();
        Hero.UnrewardedFriendIds = "";
        Hero.UpdateMailCount();
    }

    public override void FrameStep()
    {
        UpdateStatusText();
        UpdateOfferTime();
        if (shownMailChangeCount != Hero.MailChangeCount) ShowNewMail();
        if (Hero.NewFriendIds.Count == newFriendCount || !canRebuildRows || !hasPlaceholderName) return;
        canRebuildRows = hasPlaceholderName = false;
        RebuildRowsAndTiles();
    }

    private void UpdateStatusText()
    {
        RequestStatus requestStatus = ServerRequests.GetStatus(ServerRequestKind.FriendsList);
        if (requestStatus == RequestStatus.Busy && isFirstRequestAnswered) return;
        isFirstRequestAnswered = requestStatus != RequestStatus.Busy;
        RequestStatusText.Value = !Hero.IsOnline() ? Constants.NoInternet : requestStatus switch
        {
            RequestStatus.Busy => Constants.Loading,
            RequestStatus.Failed => Constants.ConnectionFailed,
            _ => "",
        };
        NoMailText.IsEnabled = RequestStatusText.Value.Length == 0 && !Rows.Exists(static row => row.IsActive);
    }

    // Adds mail that has arrived while the mail box is open. Gifts that are already shown keep their rows.
    private void ShowNewMail()
    {
        shownMailChangeCount = Hero.MailChangeCount;
        List<FriendEntry> shownGifts = Hero.CoinSenders;
        Hero.UpdateMailLists();
        List<FriendEntry> newGifts = Hero.CoinSenders;
        Hero.CoinSenders = [.. shownGifts, .. newGifts];
        if (!hasPlaceholderName && CurrentMailFriendIds.SequenceEqual(rowFriendIds)) return;
        hasPlaceholderName = false;
        RebuildRowsAndTiles();
        CreditGifts(newGifts);
    }

    private static IEnumerable<string> CurrentMailFriendIds =>
        [.. Hero.NewFriendIds, .. Hero.CoinSenders.Select(static gift => gift.Id), .. Hero.CoinRequesters.Select(static ask => ask.Id)];

    // ---- Gifts

    // Adds the coins of new gifts to the player's coins. The outbox stores this, so that no gift is added twice.
    private static void CreditGifts(List<FriendEntry> gifts)
    {
        if (gifts.Count == 0) return;

        int coins = FriendRewards.CoinsPerGift * gifts.Count;
        string message = gifts is [var onlyGift]
            ? $"{onlyGift.Name} {FriendRewards.InsertCoinCount(Constants.CoinsReceivedFromFriend, coins)}"
            : $"{gifts.Count} {FriendRewards.InsertCoinCount(Constants.CoinsReceivedFromFriends, coins)}";
        GameView.ShowCoinToast(message, $"+{coins}");
        SaveData.GetInstance().SaveTogether(() =>
        {
            Wallet.Add(Currency.Coin, coins);
            foreach (FriendEntry gift in gifts)
            {
                Outbox.Current.ClaimedGifts += gift.Id + ",";
                if (Hero.FindFriend(gift.Id) is { } friend) friend.HasSentCoins = false;
            }
            Outbox.Save();
        });
    }

    // ---- Rows

    private void RebuildRowsAndTiles()
    {
        RebuildRows();
        RebuildTiles();
    }

    private void RebuildRows()
    {
        RemoveRows();
        newFriendCount = Hero.NewFriendIds.Count;
        giftCount = Hero.CoinSenders.Count;

        string giftText = FriendRewards.InsertCoinCount(Constants.SentYouCoins, FriendRewards.CoinsPerGift);
        string requestText = FriendRewards.InsertCoinCount(Constants.AsksYouForCoins, FriendRewards.CoinsPerGift);
        foreach (string id in Hero.NewFriendIds) AddRow(id, GetNewFriendName(id), Constants.NowYourFriend, NewFriendPicture, buttonText: null);
        foreach (FriendEntry gift in Hero.CoinSenders) AddRow(gift.Id, gift.Name, giftText, GiftPicture, buttonText: null);
        foreach (FriendEntry request in Hero.CoinRequesters) AddRow(request.Id, request.Name, requestText, RequestPicture, Constants.Send);
    }

    private void RemoveRows()
    {
        foreach (SceneObject row in Rows) row.Destroy();
        Rows.Clear();
        rowFriendIds.Clear();
    }

    private void AddRow(string friendId, string name, string description, Picture picture, string? buttonText)
    {
        SceneObject row = rowTemplate.Copy(rowContainer);
        row.Name = Rows.Count.ToString(CultureInfo.InvariantCulture);
        WriteText("friendName", name);
        WriteText("frienddesc", description);
        row.GetWidget<Image>("DP_Pic").Picture = picture;
        row.GetWidget("SendBtn").IsActive = buttonText is not null;
        row.GetWidget<Text>("SendBtn/Text").Value = (buttonText ?? Constants.Claim).ToUpperInvariant();
        row.Get<Button>()!.AcceptsTaps = picture != NewFriendPicture; // a new friend expects no answer
        row.IsActive = true;
        Rows.Add(row);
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
        if (Hero.FindFriend(friendId) is { } friend) return friend.Name;
        hasPlaceholderName = true;
        return "New Friend";
    }

    /// <summary>Hides the row that the player has tapped. If a friend has asked for coins there, sends them.</summary>
    public void AnswerMail()
    {
        if (!GameView.CheckOnline()) return;
        if (!int.TryParse(TapDispatcher.LastTouchedButton?.Name, CultureInfo.InvariantCulture, out int rowIndex)) return;
        if (rowIndex < newFriendCount || rowIndex >= rowFriendIds.Count) return;

        Rows[rowIndex].IsActive = false;
        if (rowIndex >= newFriendCount + giftCount) SendCoins(rowFriendIds[rowIndex]);
    }

    private static void SendCoins(string friendId)
    {
        if (Hero.FindFriend(friendId) is { } friend) friend.HasRequestedCoins = false;
        Hero.CoinRequesters.RemoveAll(ask => ask.Id == friendId);
        Outbox.Current.CoinGifts += friendId + ",";
        Outbox.Save();
        GameView.ShowTextToast(Constants.Sent);
    }

    public void Close(bool sound)
    {
        if (sound) Hero.PlayClickSound();
        Object.IsActive = false;
    }
}
