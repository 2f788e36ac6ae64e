using Engine;
using Game;
using Wire;

namespace Tests.Social;

/// <summary>A hero without a town, who plays at a server whose replies a test writes.</summary>
public abstract class FriendsGame : TestGame
{
    protected const string Ana = "AAAAAAAAAA", Bo = "BBBBBBBBBB", Cy = "CCCCCCCCCC", Di = "DDDDDDDDDD", Me = "MMMMMMMMMM";

    protected FriendsGame() => Start();

    protected static QEL_Hero Hero => QEL_GameView.pHero;

    /// <summary>What the game has asked for, a line a call: its path trace is not part of it.</summary>
    protected List<string> Asked { get; } = [];

    /// <summary>What the server answers, by the call: "3" for friends and mail, "world 0". Missing: the connection is lost.</summary>
    protected Dictionary<string, string> Replies { get; } = [];

    protected IReadOnlyDictionary<string, string> Headers { get; private set; } = new Dictionary<string, string>();

    /// <summary>A launch. What the player had lies in his files.</summary>
    protected void Start()
    {
        Game.Start.Fresh();
        Server.Use(ServerAddress.Read("https://town")!);
        Web.StandIn = Answer;
        QEL_GameView.pHero = new() { playerID = Me };
        QEL_GameView.inst = new();
        Hero.MultiLanguageDataSel();
        QEL_GameView.FirebaseDefaults = new() { ["shop_whatsapp_coins"] = 100, ["shop_mail_coins"] = 100, ["shop_whatsapp_interval"] = 1440 };
        (QEL_GameView.Friends_askCoinCount, QEL_GameView.Friends_ConnectCoinCount) = ("100", "50");
        SceneObject toast = QEL_GameView.ToastCanvas = Panel.Load("CanvasPrefabs/ToastCanvas");
        (QEL_GameView.Tst_Text, QEL_GameView.CoinupMove) = (toast.Widget<Text>("ToastBg/Tst_Txt"), toast.Widget("CoinupMove"));
        QEL_ServerStatus.nFstSvrPostSuccess = 1;
        QEL_Constants.nTotNoOfCoins = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotCoins, 0);
    }

    /// <summary>The game is killed and starts again: only what is on the disk is left.</summary>
    protected void KillAndStart()
    {
        // Whatever the last game still wants to save, it can't any more.
        string disk = Store.Folder;
        Store.Folder = Path.Combine(disk, "nowhere", "at all");
        Game.Start.Fresh();
        Store.Folder = disk;
        Start();
    }

    protected static string Toast => QEL_GameView.ToastCanvas.Active ? QEL_GameView.Tst_Text.Words : "";

    protected static string Friends(string ids, string time, string asked = "", string sent = "", string mailTime = "1", string before = "") =>
        new FriendsReply(ids, time, asked, sent, mailTime, before).Write();

    protected static string Board(params ReadOnlySpan<string> ids) => FriendsBoard.Write([.. ids.ToArray().Select(static (id, i) => new FriendRecord(id, $"Name {id[0]}", 1000 - i, 10 * i))]);

    private string? Answer(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        string call = form.TryGetValue("m", out string? friends) ? friends : form["method"] == "1" ? $"score {form["gametype"]}" : $"world {form["gametype"]}";
        Asked.Add(call);
        if (call == "2") Headers = headers;
        return Replies.GetValueOrDefault(call);
    }
}
