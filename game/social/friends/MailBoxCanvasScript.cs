using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The mail box. It lists new friends, coins that friends have sent, and friends who ask for
/// coins. Tiles below them suggest what else the player can do.
/// </summary>
public sealed partial class MailBoxCanvasScript : Component
{
    private const float RoomOfButton = 78;

    /// <summary>The remaining time of the special offer for characters, as its tile shows it.</summary>
    public static string OfferEndTimeInTile = "";

#nullable disable annotations
    public Picture AddPic, ClaimPic, SendPic;

    public Text statusText, NoNewMsg;
    public SceneObject Contents;

    private SceneObject template;
#nullable restore annotations

    /// <summary>The rows: first new friends, then gifts, then requests. The name of a row is its index.</summary>
    public List<SceneObject> listObj = [];

    /// <summary>The id of the friend in each row. Answers change the hero's lists, but the rows stay as they are.</summary>
    private readonly List<string> named = [];

    public int AddList, ClaimList, AddListCount;

    /// <summary>Whether the rows may still be rebuilt when more new friends arrive. This happens at most once while the mail box is open.</summary>
    public bool OneCallonOpen;

    /// <summary>Whether the name of a new friend is missing in its row, because it isn't known yet.</summary>
    public bool MailboxNameCall;

    /// <summary>The value of <see cref="QEL_Hero.mailChanges"/> when the rows were last updated.</summary>
    private int seen;

    /// <summary>
    /// Whether the request that is sent when the mail box opens has been answered. The status text doesn't change during later requests.
    /// </summary>
    private bool answered;

    private static QEL_Hero Hero => QEL_GameView.pHero;

    public override void Created()
    {
        SceneObject box = Object.Widget("MasterObj");
        (statusText, NoNewMsg) = (box.Widget<Text>("StatusText"), box.Widget<Text>("NoNewMsg"));
        Contents = box.Widget("FriendsListScroll/Contents");
        template = Contents.Widget("ObjToBeCloned");
        template.Active = false;
        findTiles();
    }

    public override void Shown()
    {
        if (!QEL_GameView.Inst_Canvas) return;

        if (Hero.isConnectedInternet())
        {
            Hero.lookForMail("mailBox_");
            Hero.Leaderboardfriends(Hero.FriendsID ?? "", "mailBox_");
            Hero.readMail();
        }
        else Hero.DataClaimList.Clear();
        seen = Hero.mailChanges;
        ShowInboxMessages();
        takeGifts(Hero.DataClaimList);
        (OneCallonOpen, answered) = (true, false);
    }

    public override void Hidden()
    {
        removeRows();
        if (!QEL_GameView.Inst_Canvas) return;
        Hero.ServerPosting("mailBox_");
        Hero.DataClaimList.Clear();
        Hero.NewlyaddedFriends.Clear();
        Hero.NewlyAddedFreindsClaim = "";
        Hero.countMail();
    }

    public override void FrameStep()
    {
        tellState();
        tellOfferTime();
        if (seen != Hero.mailChanges) takeNews();
        if (Hero.NewlyaddedFriends.Count == AddListCount || !OneCallonOpen || !MailboxNameCall) return;
        OneCallonOpen = MailboxNameCall = false;
        ShowInboxMessages();
    }

    private void tellState()
    {
        int look = QEL_ServerStatus.getStatus(Server_CallTypes.FriendsList);
        if (look == QEL_ServerStatus.Busy && answered) return;
        answered = look != QEL_ServerStatus.Busy;
        statusText.Words = !Hero.isConnectedInternet() ? QEL_Constants.NoInternet : look switch
        {
            QEL_ServerStatus.Busy => QEL_Constants.Loading,
            QEL_ServerStatus.Failed => QEL_Constants.ConnectionFailed,
            _ => "",
        };
        NoNewMsg.On = statusText.Words.Length == 0 && !listObj.Exists(static row => row.Active);
    }

    // Shows mail that arrives while the mail box is open. Gifts that the player has already seen keep their rows.
    private void takeNews()
    {
        seen = Hero.mailChanges;
        List<QEL_FriendsList> had = Hero.DataClaimList;
        Hero.readMail();
        List<QEL_FriendsList> gifts = Hero.DataClaimList;
        Hero.DataClaimList = [.. had, .. gifts];
        if (!MailboxNameCall && Rows.SequenceEqual(named)) return;
        MailboxNameCall = false;
        ShowInboxMessages();
        takeGifts(gifts);
    }

    private static IEnumerable<string> Rows =>
        [.. Hero.NewlyaddedFriends, .. Hero.DataClaimList.Select(static gift => gift.fbid), .. Hero.DataCoinRequest.Select(static ask => ask.fbid)];

    // ---- Gifts are credited as soon as they are shown. The next post reports them to the server, and until then they don't count again.

    private static void takeGifts(List<QEL_FriendsList> gifts)
    {
        if (gifts.Count == 0) return;

        int coins = Friends.GiftCoins * gifts.Count;
        if (gifts is [var only]) QEL_GameView.Start_ToastwithCoin($"{only.name} {Friends.WithCoins(QEL_Constants.ReceivedToastSingle, coins)}", $"+{coins}");
        else QEL_GameView.Start_ToastwithCoin($"{gifts.Count} {Friends.WithCoins(QEL_Constants.ReceivedToastMany, coins)}", $"+{coins}");
        QEL_Preference.getInstance().SaveTogether(() =>
        {
            Purse.Give(Currency.Coin, coins);
            foreach (QEL_FriendsList gift in gifts)
            {
                FriendListAlert.Str_ClaimIDs += gift.fbid + ",";
                if (Hero.friendOnBoard(gift.fbid) is { } friend) friend.coin_recived = 0;
            }
            Outbox.Keep();
        });
    }

    // ---- Rows

    public void ShowInboxMessages()
    {
        buildRows();
        buildTiles();
    }

    private void buildRows()
    {
        removeRows();
        AddList = AddListCount = Hero.NewlyaddedFriends.Count;
        ClaimList = Hero.DataClaimList.Count;

        foreach (string id in Hero.NewlyaddedFriends) addRow(id, nameOfNew(id), QEL_Constants.joinedYou, AddPic, button: null);
        foreach (QEL_FriendsList gift in Hero.DataClaimList) addRow(gift.fbid, gift.name, Friends.WithCoins(QEL_Constants.SentYou, Friends.GiftCoins), ClaimPic, button: null);
        foreach (QEL_FriendsList ask in Hero.DataCoinRequest) addRow(ask.fbid, ask.name, Friends.WithCoins(QEL_Constants.AskedYou, Friends.GiftCoins), SendPic, QEL_Constants.Send);
    }

    private void removeRows()
    {
        foreach (SceneObject row in listObj) row.Destroy();
        listObj.Clear();
        named.Clear();
    }

    private void addRow(string friend, string name, string description, Picture picture, string? button)
    {
        SceneObject row = template.Copy(Contents);
        row.Name = listObj.Count.ToString(CultureInfo.InvariantCulture);
        write("friendName", name);
        write("frienddesc", description);
        row.Widget<Image>("DP_Pic").Picture = picture;
        row.Widget("SendBtn").Active = button is not null;
        row.Widget<Text>("SendBtn/Text").Words = (button ?? QEL_Constants.Claim).ToUpperInvariant();
        row.Get<Button>()!.Usable = picture != AddPic; // there is nothing to answer for a new friend
        row.Active = true;
        listObj.Add(row);
        named.Add(friend);

        void write(string widget, string words)
        {
            Text text = row.Widget<Text>(widget);
            text.Words = words;
            if (button is null) text.Size += new Vector2(RoomOfButton, 0);
        }
    }

    // Returns the name of a new friend. It is known as soon as the friends' leaderboard has arrived.
    private string nameOfNew(string id)
    {
        if (Hero.friendOnBoard(id) is { } friend) return friend.name;
        MailboxNameCall = true;
        return "New Friend";
    }

    /// <summary>Called when the player taps a row. Hides it, and sends the coins if a friend has asked for them.</summary>
    public void sendOrClaim()
    {
        if (!Hero.isConnectedInternet())
        {
            QEL_GameView.HS_ShowNoInternetAlert();
            return;
        }
        if (!int.TryParse(Taps.Selected?.Name, CultureInfo.InvariantCulture, out int place) || place < AddList || place >= named.Count) return;

        listObj[place].Active = false;
        if (place >= AddList + ClaimList) send(named[place]);
    }

    private static void send(string id)
    {
        if (Hero.friendOnBoard(id) is { } friend) friend.coin_req = 0;
        Hero.DataCoinRequest.RemoveAll(ask => ask.fbid == id);
        FriendListAlert.Str_SendIDs += id + ",";
        Outbox.Keep();
        QEL_GameView.Start_Toast(QEL_Constants.SentSuccessToast);
    }


    public void HS_CloseAlert(bool sound)
    {
        if (sound) click();
        Object.Active = false;
    }

    private static void click() => Hero.playSound(SoundIdx.Sound_ButtonClick);
}
