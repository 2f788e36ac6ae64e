/*
 * Picks one measurement or test by the command line and turns its outcome into the exit code:
 * tests give 0 or 1, measurements print their figures and give 0. Some commands, such as
 * serve-rooms, are the child processes of another one and run until their standard input closes.
 */
using System.Globalization;
using Engine;
using Racing;

// The simulated players keep their key, so that a server recognises them the next time.
PlayerFiles.FolderPath = Path.Combine(Path.GetTempPath(), "pelloran-racers");
switch (args)
{
    case ["racers", "meet", var address]: return FriendsRace.Run(address) ? 0 : 1;
    case ["racers", "play", .. var words]: return FairnessTest.AreRacesFair(words) ? 0 : 1;
    // Kinds is a list with commas: "0,2" runs a race of kind 0, then one of kind 2.
    case ["game", var number, var count, var seconds, var address, var folder, var kinds]:
        FairnessTest.RunGame(Number(number), Number(count), Number(seconds), address, folder, kinds.Split(',').Select(Number));
        return 0;
    case ["racers", "outage", var victim, var process, var other]: return FailoverTest.Run(victim, Number(process), other) ? 0 : 1;
    // Takes whatever the longer patterns above leave over, so it has to stay below them.
    case ["racers", .. var words]: return LoadTest.RunRaces(words) ? 0 : 1;
    case ["serve-rooms"]: await RoomThroughput.RunServer(isEmptyHub: false); return 0;
    case ["serve-empty"]: await RoomThroughput.RunServer(isEmptyHub: true); return 0;
    case ["rooms"]:
        (double rate, double delay) = await RoomThroughput.Compare();
        // Invariant, so that the decimal point doesn't depend on the machine's language.
        Console.WriteLine(FormattableString.Invariant($"{rate:f2} {delay:f2}"));
        return 0;
    case ["masters"]: MasterChange.Measure(); return 0;
    case ["masters-keep", var address]: MasterChange.KeepMasters(address); return 0;
    case ["kills", var count]:
        (bool survived, int posts) = await CrashTest.RunServers(Number(count));
        Console.WriteLine($"{(survived ? "nothing lost or stored twice" : "data was lost or stored twice")} in {posts} posts");
        return survived ? 0 : 1;
    case ["million"]: Console.WriteLine((await LargeLeaderboard.MeasureRequests()).ToString("f1", CultureInfo.InvariantCulture)); return 0;
    default: throw new ArgumentException($"Unknown command: {string.Join(' ', args)}");
}

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
