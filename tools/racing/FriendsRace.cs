using System.Diagnostics;
using Engine;
using Wire;

namespace Racing;

/// <summary>Two new players: one of them enters the friend code of the other one, and then they race.</summary>
internal static class FriendsRace
{
    private const double SecondsToRace = 180;

    internal static bool Run(string address)
    {
        PlayerFiles.FolderPath = Path.Combine(Path.GetTempPath(), "pelloran-racers");
        Server.SetCurrent(ServerAddress.Parse(address) ?? throw new ArgumentException($"{address} is not a server address"));
        string one = LoadTest.GetFriendCode(0), other = LoadTest.GetFriendCode(1);
        foreach (string player in new[] { one, other })
            Ask(player, ServerPaths.Scores, new ScoreForm(ScoreRequestKind.PostScore, player, 0, 1, $"Racer{player[..3]}").CreateFields(BuildSettings.CommonKey));
        AddFriendResult? result = AddFriendReply.Parse(Ask(new(FriendsRequestKind.AddFriend, one) { FriendIds = other }));
        string friends = FriendsReply.Parse(Ask(new(FriendsRequestKind.FriendsAndMail, other)))?.FriendIds ?? "";
        Console.WriteLine($"{one} adds {other}: {result}; his friends: {friends}");

        Racer[] racers = [new(one, size: 2, length: 5), new(other, size: 2, length: 5)];
        var time = Stopwatch.StartNew();
        Waiting.Until("both have finished a race", () =>
        {
            foreach (Racer racer in racers) racer.Step(time.Elapsed.TotalSeconds);
            return racers.All(static racer => racer.Races > 0);
        }, SecondsToRace);
        Console.WriteLine($"both have finished a race after {time.Elapsed.TotalSeconds:f0} s");
        return friends == one;
    }

    private static string Ask(FriendsForm form) => Ask(form.PlayerId, ServerPaths.Friends, form.CreateFields(BuildSettings.CommonKey));

    private static string Ask(string player, string path, Dictionary<string, string> form)
    {
        Server.PlayerId = player;
        WebReply reply = Web.PostForm(Server.Address + path, form);
        Waiting.Until($"{path} answers", () => reply.IsDone);
        return reply.IsSuccess ? reply.Text : throw new IOException(reply.Error);
    }
}
