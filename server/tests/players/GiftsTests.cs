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
    private static Screens Screens => PelloranGame.Current.Screens;

    private enum ConnectionFault { None, NotSent, ReplyTruncated, ReplyLost }

    private readonly string folder = Directory.CreateTempSubdirectory("pelloran-gifts-").FullName;
    private readonly Serve.PlayerDatabase database;
    private readonly Serve.PlayerAccounts players;
    private readonly Serve.Leaderboards leaderboards;
    private readonly AdjustableTime adjustableTime = new();
    private readonly Random random = new(24);

    /// <summary>The probability that a request fails, in percent.</summary>
    private int failurePercent;

    /// <summary>Called after the friends list has been sent, but before the scores of these friends are sent.</summary>
    private Func<Task> beforeLeaderboardReply = static () => Task.CompletedTask;

    public GiftsTests()
    {
        database = TestDatabase.Open(folder);
        players = new(database);
        leaderboards = new(database);
        Clock.TimeSource = adjustableTime;
    }

    public void Dispose()
    {
        Frame.ResetEngine();
        Clock.TimeSource = TimeProvider.System;
        database.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static PelloranGame Game => PelloranGame.Current;
    private static string FriendIds => string.Join(',', Game.Online.Friends.FriendIds);
    private static int CoinCount => Wallet.GetAmount(Currency.Coin);

    [Fact]
    public void Friends_ask_for_coins_send_them_claim_them_and_remove_each_other()
    {
        string anaId = StartGameOf("ana"), benId = StartGameOf("ben"), cyId = StartGameOf("cy");

        StartGameOf("ana");
        AddFriend(benId);
        Assert.Equal((benId, 100), (FriendIds, CoinCount));
        AddFriend($"Hi! https://town{ServerPaths.ShortInvitationLinkPrefix}{cyId} ");
        Assert.Equal(($"{benId},{cyId}", 200), (FriendIds, CoinCount));
        StartGameOf("cy");
        Assert.Equal((anaId, 100), (FriendIds, CoinCount));

        StartGameOf("ben");
        Assert.Equal(1, RequestCoins());
        Assert.Equal(0, RequestCoins()); // once a day
        StartGameOf("ana");
        Assert.Equal((1, 200), (AnswerMail(), CoinCount)); // sending costs nothing
        Assert.Equal(0, AnswerMail());
        StartGameOf("ben");
        AnswerMail();
        Assert.Equal(200, CoinCount);

        FriendListDialog friendList = Screens.FriendListDialog;
        friendList.Show();
        friendList.EnterRemoveMode();
        TapRow(GetRows(friendList.Object, "FL_BackGround/Scroll View/Content")[0]);
        friendList.ConfirmRemoval();
        friendList.Hide();
        StepFrames();
        Assert.Empty(Game.Online.Friends.FriendIds);
        Assert.Equal([benId], Game.Online.Friends.ByMissionScore.Select(static friend => friend.Id));
        StartGameOf("ana");
        Assert.Equal((cyId, 200), (FriendIds, CoinCount));
        AddFriend(benId); // become friends again, without another reward
        Assert.Equal(($"{cyId},{benId}", 200), (FriendIds, CoinCount));
        StartGameOf("ben");
        Assert.Equal((anaId, 200), (FriendIds, CoinCount));
    }

    [Fact]
    public void Player_is_rewarded_for_a_friend_who_joins_while_the_scores_of_the_others_are_loading()
    {
        string anaId = StartGameOf("ana"), benId = StartGameOf("ben"), cyId = StartGameOf("cy");
        StartGameOf("ana");
        beforeLeaderboardReply = () => players.AddFriend(cyId, anaId);
        AddFriend(benId);
        Assert.Equal((benId, 100), (FriendIds, CoinCount));
        Game.Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames();
        Assert.Equal(($"{benId},{cyId}", 200), (FriendIds, CoinCount));
    }

    [Fact]
    public void No_gift_is_lost_or_doubled_if_connections_and_games_fail()
    {
        const int visitCount = 300;
        string[] names = ["ana", "ben", "cy"];
        string[] playerIds = [.. names.Select(StartGameOf)];
        for (int i = 0; i < names.Length; i++)
        {
            StartGameOf(names[i]);
            foreach (string friend in playerIds.Skip(i + 1)) AddFriend(friend);
        }
        int sentGiftCount = 0, coinsBefore = names.Sum(StartGameAndGetCoins);

        failurePercent = 40;
        for (int visit = 0; visit < visitCount; visit++)
        {
            adjustableTime.Now += TimeSpan.FromHours(5);
            StartGameOf(names[random.Next(names.Length)]);
            if (random.Next(2) == 0) RequestCoins();
            sentGiftCount += AnswerMail(waitsForReply: random.Next(3) > 0);
        }

        failurePercent = 0;
        for (int round = 0; round < 3; round++)
            foreach (string name in names)
            {
                adjustableTime.Now += TimeSpan.FromHours(1);
                StartGameOf(name);
                sentGiftCount += AnswerMail();
            }
        Assert.InRange(sentGiftCount, visitCount / 10, visitCount * 2);
        Assert.Equal(100 * sentGiftCount, names.Sum(StartGameAndGetCoins) - coinsBefore);
        foreach (string name in names)
        {
            StartGameOf(name);
            Assert.Equal(0, Game.Online.Mail.UnreadCount);
            Assert.Empty(Game.Online.Outbox.GiftReceiverIds.Concat(Game.Online.Outbox.ClaimedGiftSenderIds).Concat(Game.Online.Outbox.AskedFriendIds));
        }
    }

    // ---- Actions of a player

    /// <summary>Kills the running game and starts the game of a player, which only has the data in that player's folder.</summary>
    private string StartGameOf(string playerName)
    {
        // The previous game can't save or send anything any more.
        Engine.PlayerFiles.FolderPath = Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName;
        Web.NetworkOverride = static (_, _, _) => null;
        Start.ResetGame();
        Engine.PlayerFiles.FolderPath = Directory.CreateDirectory(Path.Combine(folder, playerName)).FullName;
        Server.SetCurrent(ServerAddress.Parse("https://town")!);
        Web.NetworkOverride = SimulateRequest;
        PelloranGame.Current = new();
        Game.Language.Load();
        Game.Online.Identity.LoadOrCreatePlayerId();
        Game.Run.SetMission(new());
        Screens.CreateLevelMap();
        SaveData.GetOrAdd(Constants.CoinBalanceKey, 0); // new players have no coins here, so that the tests only count what friends bring
        Wallet.Load();

        PelloranGame.StartPhase = StartPhase.CreatingPanels; // the panels are shown for a moment, but don't open
        Screens.LoadPanel<Toast>("ToastCanvas");
        Screens.LoadPanel<InviteDialog>("AddFriendViaCodeCanvas");
        Screens.LoadPanel<MailBoxDialog>("MailBoxCanvas");
        Screens.LoadPanel<FriendListDialog>("FriendListCanvas");
        PelloranGame.StartPhase = StartPhase.Complete;

        Game.Online.Leaderboards.ReadStoredLeaderboards();
        Game.Online.ServerRequests.LoadIsPlayerKnownToServer();
        Game.Online.Leaderboards.EnsurePlayerName();
        Game.Online.FriendsClient.RequestFriendsAndMail("");
        StepFrames();
        return Game.Online.Identity.PlayerId;
    }

    private int StartGameAndGetCoins(string playerName)
    {
        StartGameOf(playerName);
        return CoinCount;
    }

    private static void AddFriend(string codeOrLink)
    {
        Screens.InviteDialog.Show();
        Screens.InviteDialog.Object.GetWidget<InputField>("AddFriendAlert/InputField").Value = codeOrLink;
        Screens.InviteDialog.SubmitFriendCode();
        StepFrames();
        Screens.InviteDialog.Hide();
    }

    /// <summary>Asks all friends for coins that can be asked, and returns their number.</summary>
    private static int RequestCoins()
    {
        Screens.FriendListDialog.Show();
        SceneObject[] rows =
            [.. GetRows(Screens.FriendListDialog.Object, "FL_BackGround/Scroll View/Content").Where(static row => row.GetWidget("AskCoinIcon").IsActive)];
        foreach (SceneObject row in rows) TapRow(row);
        Screens.FriendListDialog.Hide();
        StepFrames();
        return rows.Length;
    }

    /// <summary>Claims the gifts in the mail box and sends coins to all friends who have asked. Returns the number of those friends.</summary>
    private static int AnswerMail(bool waitsForReply = true)
    {
        Screens.MailBoxDialog.Show();
        StepFrames();
        SceneObject[] rows =
            [.. GetRows(Screens.MailBoxDialog.Object, "MasterObj/FriendsListScroll/Contents").Where(static row => row.GetWidget("SendBtn").IsActive)];
        foreach (SceneObject row in rows) TapRow(row);
        if (waitsForReply)
        {
            Screens.MailBoxDialog.Hide();
            StepFrames();
        }
        return rows.Length;
    }

    /// <summary>Returns the visible rows of a list. Their names are numbers, unlike those of the other widgets in the list.</summary>
    private static SceneObject[] GetRows(SceneObject dialog, string listPath) =>
        [.. dialog.GetWidget(listPath).Children.Where(static row => row.IsActive && int.TryParse(row.Name, CultureInfo.InvariantCulture, out _))];

    private static void TapRow(SceneObject row)
    {
        StepFrames(); // the remaining rows first move up into the gap of the last one
        StepFrames();
        System.Numerics.Vector2 position = row.Get<Widget>()!.GetScreenPosition();
        Input.AddTouch(new(0, TouchPhase.Began, position, 1));
        Frame.Step(1 / 60f);
        Input.AddTouch(new(0, TouchPhase.Ended, position, 1));
        Frame.Step(1 / 60f);
    }

    private static void StepFrames()
    {
        for (int i = 0; i < 12; i++) Frame.Step(1 / 60f);
    }

    // ---- The server and the unreliable connection

    private string? SimulateRequest(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        ConnectionFault fault = random.Next(100) < failurePercent ? (ConnectionFault)random.Next(1, 4) : ConnectionFault.None;
        if (fault == ConnectionFault.NotSent) return null;
        string reply = GetServerReply(address, form, headers).Result;
        return fault switch { ConnectionFault.ReplyLost => null, ConnectionFault.ReplyTruncated => reply[..random.Next(reply.Length)], _ => reply };
    }

    private async Task<string> GetServerReply(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        string GetField(string fieldName) => form.GetValueOrDefault(fieldName, "");
        if (address.EndsWith(ServerPaths.ScoreRequests, StringComparison.Ordinal))
        {
            ScoreForm scoreForm = ScoreForm.Parse(GetField, BuildSettings.RequestSigningKey)!;
            await players.TryAuthenticate(scoreForm.PlayerId, "secret of " + scoreForm.PlayerId);
            if (scoreForm.RequestKind == ScoreRequestKind.WorldLeaderboard)
                return WorldLeaderboard.Serialize(await leaderboards.GetWorldLeaderboard(LeaderboardIds.Chase, scoreForm.PlayerId));
            await players.SetPlayerName(scoreForm.PlayerId, scoreForm.Name);
            return "0";
        }
        FriendsForm friendsForm = FriendsForm.Parse(GetField, BuildSettings.RequestSigningKey)!;
        if (friendsForm.RequestKind == FriendsRequestKind.Leaderboard) await beforeLeaderboardReply();
        await players.TryAuthenticate(friendsForm.PlayerId, "secret of " + friendsForm.PlayerId);
        if (friendsForm.RequestKind == FriendsRequestKind.PendingActions)
        {
            long postNumber = long.Parse(headers[PendingFriendActions.PostNumberHeaderName], CultureInfo.InvariantCulture);
            return (await players.ProcessPendingActions(friendsForm.PlayerId, postNumber, friendsForm.PendingActions)).Serialize();
        }
        return friendsForm.RequestKind switch
        {
            FriendsRequestKind.AddFriend => AddFriendReply.Serialize(await players.AddFriend(friendsForm.PlayerId, friendsForm.RequestedFriendIds)),
            FriendsRequestKind.FriendsAndMail => (await players.GetFriendsAndMail(friendsForm.PlayerId)).Serialize(),
            _ => FriendsLeaderboard.Serialize(await players.GetFriendsLeaderboard(friendsForm.PlayerId, friendsForm.RequestedFriendIds)),
        };
    }

    private sealed class AdjustableTime : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
