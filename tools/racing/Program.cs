using System.Globalization;
using Racing;

switch (args)
{
    case ["racers", "meet", var address]: return FriendsRace.Run(address) ? 0 : 1;
    case ["racers", "play", .. var words]: return FairnessTest.AreFair(words) ? 0 : 1;
    case ["game", var number, var count, var seconds, var address, var folder, var kinds]:
        FairnessTest.Play(Number(number), Number(count), Number(seconds), address, folder, kinds.Split(',').Select(Number));
        return 0;
    case ["racers", "outage", var victim, var process, var other]: return FailoverTest.Survive(victim, Number(process), other) ? 0 : 1;
    case ["racers", .. var words]: return LoadTest.Race(words) ? 0 : 1;
    case ["serve-rooms"]: await RoomThroughput.Serve(empty: false); return 0;
    case ["serve-empty"]: await RoomThroughput.Serve(empty: true); return 0;
    case ["rooms"]:
        (double rate, double delay) = await RoomThroughput.Compare();
        Console.WriteLine(FormattableString.Invariant($"{rate:f2} {delay:f2}"));
        return 0;
    case ["masters"]: MasterChange.Measure(); return 0;
    case ["masters-keep", var address]: MasterChange.Keep(address); return 0;
    case ["kills", var count]:
        (bool survived, int posts) = await CrashTest.Survive(Number(count));
        Console.WriteLine($"{(survived ? "nothing lost or stored twice" : "data was lost or stored twice")} in {posts} posts");
        return survived ? 0 : 1;
    case ["million"]: Console.WriteLine((await LargeLeaderboard.Ask()).ToString("f1", CultureInfo.InvariantCulture)); return 0;
    default: throw new ArgumentException($"Unknown command: {string.Join(' ', args)}");
}

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
