using System.Globalization;
using Engine;
using Game;
using Wire;

namespace ServerTests;

/// <summary>
/// Simulates three players with their own files, the real screens of the game and the real database of the server. Connections break
/// before, during and after replies, and games are killed at any moment. No gift may be lost or arrive twice.
/// </summary>
public sealed class GiftsTests : IDisposable
{
    private enum ConnectionFault { None, NotSent, ReplyTruncated, ReplyLost }

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-gifts-").FullName;
    private readonly Serve.Store store;
    private readonly Serve.Players players;
    private readonly Serve.Boards boards;
    private readonly AdjustableTime calendar = new();
    private readonly Random random = new(24);

    /// <summary>The probability that a request fails, in percent.</summary>
    private int failureRate;

    public GiftsTests()
    {
        store = TestDatabase.Open(folder);
        players = new(store);
        boards = new(store);
        Clock.TimeSource = calendar;
    }

    public void Dispose()
    {
        Frame.Reset();
        Clock.TimeSource = TimeProvider.System;
        store.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static QEL_Hero Hero => QEL_GameView.pHero;

    [Fact]
    public void Friends_ask_for_coins_send_them_claim_them_and_remove_each_other()
    {
        string ana = StartGameOf("ana"), ben = StartGameOf("ben"), cy = StartGameOf("cy");

        StartGameOf("ana");
        TypeCode(ben);
        Assert.Equal((ben, 100), (Hero.FriendsID, QEL_Constants.nTotNoOfCoins));
        TypeCode($"Hi! https://town{Paths.ShortLink}{cy} ");
        Assert.Equal(($"{ben},{cy}", 200), (Hero.FriendsID, QEL_Constants.nTotNoOfCoins));
        StartGameOf("cy");
        Assert.Equal((ana, 100), (Hero.FriendsID, QEL_Constants.nTotNoOfCoins));

        StartGameOf("ben");
        Assert.Equal(1, Ask());
        Assert.Equal(0, Ask()); // once a day
        StartGameOf("ana");
        Assert.Equal((1, 200), (AnswerMail(), QEL_Constants.nTotNoOfCoins)); // sending costs nothing
        Assert.Equal(0, AnswerMail());
        StartGameOf("ben");
        AnswerMail();
        Assert.Equal(200, QEL_Constants.nTotNoOfCoins);

        SceneObject list = QEL_GameView.FriendListCanvas;
        list.IsActive = true;
        list.Get<FriendListAlert>()!.proceedRemoveFriend();
        Tap(list.Get<FriendListAlert>()!.friendListTabs.First(static row => row.IsActive));
        list.Get<FriendListAlert>()!.YesToRemove();
        list.IsActive = false;
        Wait();
        Assert.Equal("", Hero.FriendsID);
        Assert.Equal([ben], Hero.FriendsList_Mission.Select(static friend => friend.fbid));
        StartGameOf("ana");
        Assert.Equal((cy, 200), (Hero.FriendsID, QEL_Constants.nTotNoOfCoins));
        TypeCode(ben); // become friends again, without another reward
        Assert.Equal(($"{cy},{ben}", 200), (Hero.FriendsID, QEL_Constants.nTotNoOfCoins));
        StartGameOf("ben");
        Assert.Equal((ana, 200), (Hero.FriendsID, QEL_Constants.nTotNoOfCoins));
    }

    [Fact]
    public void No_gift_is_lost_or_doubled_if_connections_and_games_fail()
    {
        const int visits = 300;
        string[] names = ["ana", "ben", "cy"];
        string[] codes = [.. names.Select(StartGameOf)];
        for (int i = 0; i < names.Length; i++)
        {
            StartGameOf(names[i]);
            foreach (string friend in codes.Skip(i + 1)) TypeCode(friend);
        }
        int sent = 0, before = names.Sum(Coins);

        failureRate = 40;
        for (int visit = 0; visit < visits; visit++)
        {
            calendar.Now += TimeSpan.FromHours(5);
            StartGameOf(names[random.Next(names.Length)]);
            if (random.Next(2) == 0) Ask();
            sent += AnswerMail(waits: random.Next(3) > 0);
        }

        failureRate = 0;
        for (int round = 0; round < 3; round++)
            foreach (string name in names)
            {
                calendar.Now += TimeSpan.FromHours(1);
                StartGameOf(name);
                sent += AnswerMail();
            }
        Assert.InRange(sent, visits / 10, visits * 2);
        Assert.Equal(100 * sent, names.Sum(Coins) - before);
        foreach (string name in names)
        {
            StartGameOf(name);
            Assert.Equal(("", "", ""), (Hero.Ask_Msg, Hero.Send_Msg, FriendListAlert.Str_SendIDs + FriendListAlert.Str_ClaimIDs + FriendListAlert.Str_AskIDs));
        }
    }

    // ---- Actions of a player

    /// <summary>Kills the running game and starts the game of a player, which only has the data in that player's folder.</summary>
    private string StartGameOf(string name)
    {
        // The previous game can't save or send anything any more.
        Engine.PlayerFiles.FolderPath = Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName;
        Web.NetworkOverride = static (_, _, _) => null;
        Start.Reset();
        Engine.PlayerFiles.FolderPath = Directory.CreateDirectory(Path.Combine(folder, name)).FullName;
        Server.SetCurrent(ServerAddress.Parse("https://town")!);
        Web.NetworkOverride = Reply;
        QEL_GameView.pHero = new();
        QEL_GameView.inst = new();
        Hero.MultiLanguageDataSel();
        Hero.loadPlayerID();
        Hero.PlayerObj = new();
        Hero.pMissionData = new();
        QEL_GameView.pMapObj = new();
        QEL_GameView.Friends_askCoinCount = "100";
        QEL_GameView.Friends_ConnectCoinCount = "100";
        QEL_Constants.nTotNoOfCoins = QEL_Preference.getInstance()._Get(QEL_Constants.playerPref_TotCoins, 0);

        SceneObject toast = QEL_GameView.ToastCanvas = Build("ToastCanvas");
        QEL_GameView.Tst_Text = toast.GetWidget<Text>("ToastBg/Tst_Txt");
        QEL_GameView.CoinupMove = toast.GetWidget("CoinupMove");
        QEL_GameView.AllShareAlert = Build("AddFriendViaCodeCanvas");
        QEL_GameView.MailBoxCanvas = Build("MailBoxCanvas");
        QEL_GameView.FriendListCanvas = Build("FriendListCanvas");
        QEL_GameView.Inst_Canvas = true;

        Hero.updateFriendsAndGlobalLBlistsNoInternet();
        QEL_ServerStatus.CheckFirstTimeServerCall();
        Hero.CheckAndUpdateName();
        Hero.GetFriends_New(Hero.playerID, "");
        Wait();
        return Hero.playerID;
    }

    private static SceneObject Build(string panel)
    {
        SceneObject made = Panel.Load("CanvasPrefabs/" + panel);
        made.IsActive = true;
        made.IsActive = false;
        return made;
    }

    private int Coins(string name)
    {
        StartGameOf(name);
        return QEL_Constants.nTotNoOfCoins;
    }

    private static void TypeCode(string text)
    {
        QEL_GameView.AllShareAlert.IsActive = true;
        QEL_GameView.AllShareAlert.GetWidget<InputField>("AddFriendAlert/InputField").Value = text;
        QEL_GameView.AllShareAlert.Get<AddFriendViaCodeAlert>()!.ConfirmAdd();
        Wait();
        QEL_GameView.AllShareAlert.IsActive = false;
    }

    /// <summary>Asks all friends for coins that can be asked, and returns their number.</summary>
    private static int Ask()
    {
        QEL_GameView.FriendListCanvas.IsActive = true;
        SceneObject[] rows = [.. QEL_GameView.FriendListCanvas.Get<FriendListAlert>()!.friendListTabs.Where(static row => row.IsActive && row.GetWidget("AskCoinIcon").IsActive)];
        foreach (SceneObject row in rows) Tap(row);
        QEL_GameView.FriendListCanvas.IsActive = false;
        Wait();
        return rows.Length;
    }

    /// <summary>Claims the gifts in the mail box and sends coins to all friends who have asked. Returns the number of those friends.</summary>
    private static int AnswerMail(bool waits = true)
    {
        QEL_GameView.MailBoxCanvas.IsActive = true;
        Wait();
        SceneObject[] rows = [.. QEL_GameView.MailBoxCanvas.GetWidget("MasterObj/FriendsListScroll/Contents").Children
            .Where(static row => row.IsActive && int.TryParse(row.Name, CultureInfo.InvariantCulture, out _) && row.GetWidget("SendBtn").IsActive)];
        foreach (SceneObject row in rows) Tap(row);
        if (waits)
        {
            QEL_GameView.MailBoxCanvas.IsActive = false;
            Wait();
        }
        return rows.Length;
    }

    private static void Tap(SceneObject row)
    {
        Wait(); // the remaining rows first move up into the gap of the last one
        Wait();
        System.Numerics.Vector2 at = row.Get<Widget>()!.GetScreenPosition();
        Input.AddTouch(new(0, TouchPhase.Began, at, 1));
        Frame.Step(1 / 60f);
        Input.AddTouch(new(0, TouchPhase.Ended, at, 1));
        Frame.Step(1 / 60f);
    }

    private static void Wait()
    {
        for (int i = 0; i < 12; i++) Frame.Step(1 / 60f);
    }

    // ---- The server and the unreliable connection

    private string? Reply(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        ConnectionFault weather = random.Next(100) < failureRate ? (ConnectionFault)random.Next(1, 4) : ConnectionFault.None;
        if (weather == ConnectionFault.NotSent) return null;
        string answer = Answered(address, form, headers).Result;
        return weather switch { ConnectionFault.ReplyLost => null, ConnectionFault.ReplyTruncated => answer[..random.Next(answer.Length)], _ => answer };
    }

    private async Task<string> Answered(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        string Field(string name) => form.GetValueOrDefault(name, "");
        if (address.EndsWith(Paths.Scores, StringComparison.Ordinal))
        {
            ScoreForm score = ScoreForm.Read(Field, BuildSettings.CommonKey)!;
            await players.Authenticate(score.Player, "secret of " + score.Player);
            if (score.Call == ScoreCall.WorldBoard) return WorldBoard.Write(await boards.World(Serve.Boards.Chase, score.Player));
            await players.Rename(score.Player, score.Name);
            return "0";
        }
        FriendsForm asked = FriendsForm.Read(Field, BuildSettings.CommonKey)!;
        await players.Authenticate(asked.Player, "secret of " + asked.Player);
        return asked.Call switch
        {
            FriendsCall.AddFriend => AddFriendReply.Write(await players.AddFriend(asked.Player, asked.Friends)),
            FriendsCall.PendingLists => (await players.ProcessPendingLists(asked.Player, long.Parse(headers[PendingLists.NumberHeader], CultureInfo.InvariantCulture), asked.Lists)).Write(),
            FriendsCall.FriendsAndMail => (await players.Friends(asked.Player)).Write(),
            _ => FriendsBoard.Write(await players.GetFriendsBoard(asked.Player)),
        };
    }

    private sealed class AdjustableTime : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
