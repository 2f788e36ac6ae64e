using Engine;
using Game;
using Wire;

namespace Tests.Online;

/// <summary>Base class of tests of friends and leaderboards. The test defines the server's replies, and there is no town.</summary>
public abstract class FriendsGame : TestGame
{
    protected const string Ana = "AAAAAAAAAA", Bo = "BBBBBBBBBB", Cy = "CCCCCCCCCC", Di = "DDDDDDDDDD";

    protected FriendsGame()
    {
        StartGame();
        SetAmount(Currency.Coin, 0);
        Online.ServerRequests.MarkPlayerKnownToServer();
    }

    /// <summary>The player's friend code.</summary>
    protected static string Me => Online.Identity.PlayerId;

    protected static PelloranGame Game => PelloranGame.Current;
    private protected static Game.Run Run => PelloranGame.Current.Run;
    private protected static Game.Profile Profile => PelloranGame.Current.Profile;
    private protected static Game.Online Online => PelloranGame.Current.Online;

    /// <summary>The calls that the game has made to the server, under the same names as in <see cref="Replies"/>.</summary>
    protected List<string> ServerCalls { get; } = [];

    /// <summary>
    /// The server's reply to each call: "1" adds a friend, "2" sends gifts and requests, "3" returns friends and mail, and "4" the friends'
    /// leaderboard. "score" sends a score and "world" returns the world leaderboard, followed by 0 for chases or 1 for missions.
    /// Without a reply, the connection is lost.
    /// </summary>
    protected Dictionary<string, string> Replies { get; } = [];

    /// <summary>Starts the game. The player's data comes from his files.</summary>
    protected void StartGame()
    {
        global::Game.Start.ResetGame();
        Server.SetCurrent(ServerAddress.Parse("https://town")!);
        Web.NetworkOverride = AnswerRequest;
        PelloranGame.Current = new();
        Run.Language.Load();
        Screens.LoadPanel<Toast>("ToastCanvas");
        Online.LoadPlayer();
        Online.ServerRequests.LoadIsPlayerKnownToServer();
        Wallet.Load();
    }

    /// <summary>Continues with a server that doesn't know the player yet.</summary>
    protected static void UseNewServer()
    {
        Server.SetCurrent(ServerAddress.Parse("https://new-town")!);
        Online.ServerRequests.LoadIsPlayerKnownToServer();
    }

    /// <summary>Kills the game and starts it again. Only the data on the disk is left.</summary>
    protected void KillAndStart()
    {
        // The killed game must not be able to save anything else.
        string playerFolder = PlayerFiles.FolderPath;
        PlayerFiles.FolderPath = Path.Combine(playerFolder, "nowhere", "at all");
        global::Game.Start.ResetGame();
        PlayerFiles.FolderPath = playerFolder;
        StartGame();
    }

    protected static string CreateFriendsReply(string friendIds, string friendsVersion, string formerFriendIds = "") =>
        new FriendsReply(friendIds, friendsVersion, "", "", "1", formerFriendIds).Serialize();

    protected static string CreateLeaderboard(params ReadOnlySpan<string> ids) =>
        FriendsLeaderboard.Serialize([.. ids.ToArray().Select(static (id, i) => new FriendRecord(id, id == Me ? "Me" : $"Name {id[0]}", 1000 - i, 10 * i))]);

    private string? AnswerRequest(string address, IReadOnlyDictionary<string, string> form, IReadOnlyDictionary<string, string> headers)
    {
        string call;
        if (form.TryGetValue("m", out string? friendsCall)) call = friendsCall;
        else if (form["method"] == "1") call = $"score {form["gametype"]}";
        else call = $"world {form["gametype"]}";
        ServerCalls.Add(call);
        return Replies.GetValueOrDefault(call);
    }
}
