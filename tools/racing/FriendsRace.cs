/*
 * Lets two simulated players become friends through the server's request paths and then race in
 * this process. Run posts a score for both, sends the friend request of the first player, reads
 * the friend list of the second, and steps two racers until each has finished a race. It returns
 * whether that list is exactly the first player's code.
 */
using System.Diagnostics;
using Engine;
using ServerTests;
using Wire;

namespace Racing;

/// <summary>Two new players: one of them enters the friend code of the other one, and then they race.</summary>
internal static class FriendsRace
{
    private const double MaxRaceSeconds = 180;

    internal static bool Run(string address)
    {
        Server.SetCurrent(ServerAddress.Parse(address) ?? throw new ArgumentException($"{address} is not a server address"));
        string firstPlayer = LoadTest.GetFriendCode(0), secondPlayer = LoadTest.GetFriendCode(1);
        foreach (string player in new[] { firstPlayer, secondPlayer })
            Request(player, ServerPaths.ScoreRequests,
                new ScoreForm(ScoreRequestKind.PostScore, player, 0, 1, $"Racer{player[..3]}").CreateFormFields(BuildSettings.RequestSigningKey));
        AddFriendResult? result = AddFriendReply.Parse(Request(new(FriendsRequestKind.AddFriend, firstPlayer) { RequestedFriendIds = secondPlayer }));
        // Reads the list of the player who didn't send the request, so the friendship has to work
        // in both directions. A null reply counts as no friends.
        string friends = FriendsReply.Parse(Request(new(FriendsRequestKind.FriendsAndMail, secondPlayer)))?.FriendIds ?? "";
        Console.WriteLine($"{firstPlayer} adds {secondPlayer}: {result}; his friends: {friends}");

        Racer[] racers = [new(firstPlayer, roomSize: 2, raceSeconds: 5), new(secondPlayer, roomSize: 2, raceSeconds: 5)];
        var stopwatch = Stopwatch.StartNew();
        Waiting.WaitUntil("both have finished a race", () =>
        {
            // The condition itself drives the race: each check moves both racers one step.
            foreach (Racer racer in racers) racer.Step(stopwatch.Elapsed.TotalSeconds);
            return racers.All(static racer => racer.FinishedRaceCount > 0);
        }, MaxRaceSeconds);
        Console.WriteLine($"both have finished a race after {stopwatch.Elapsed.TotalSeconds:f0} s");
        return friends == firstPlayer;
    }

    private static string Request(FriendsForm form) =>
        Request(form.PlayerId, ServerPaths.FriendsRequests, form.CreateFormFields(BuildSettings.RequestSigningKey));

    /// <summary>
    /// Server.PlayerId is shared by the whole process, so it is set before each request. Blocks
    /// until the reply is done, and turns a failed one into an IOException.
    /// </summary>
    private static string Request(string player, string path, Dictionary<string, string> form)
    {
        Server.PlayerId = player;
        WebReply reply = Web.PostForm(Server.Address + path, form);
        Waiting.WaitUntil($"{path} answers", () => reply.IsDone);
        return reply.IsSuccess ? reply.Text : throw new IOException(reply.ErrorMessage);
    }
}
