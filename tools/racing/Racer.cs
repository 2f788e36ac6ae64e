using Engine;
using Game;
using Wire;

namespace Racing;

/// <summary>A simulated player who races without a town. The search for a room and the clock of the race are those of the game.</summary>
internal sealed class Racer : IRaceSessionEvents
{
    private const double SecondsBetweenScores = 0.7, SecondsAfterFailure = 2;

    private readonly string code;
    private readonly RaceRoomClient rooms = Server.CreateRaceRoomClient();
    private readonly Random dice;
    private readonly int size, length;
    private RaceSession entry;
    private double scoresAt, againAt;
    private int score;

    internal Racer(string code, int size, int length)
    {
        (this.code, this.size, this.length, dice) = (code, size, length, new(code.GetHashCode(StringComparison.Ordinal)));
        rooms.Version = "4.0";
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerName, $"Racer{code[..3]}");
        entry = Play();
    }

    internal bool InRoom => entry.IsInRoom;
    internal bool Racing { get; private set; }
    internal int Races { get; private set; }
    internal List<RaceFailure> Failures { get; } = [];

    internal void Step(double now)
    {
        if (double.IsNaN(againAt)) againAt = now + SecondsAfterFailure;
        if (entry.HasEnded && now >= againAt) entry = Play();

        Server.PlayerId = code;
        entry.UpdateSession(now);
        if (!Racing) return;

        if (entry.Clock.IsRaceOver)
        {
            rooms.LocalPlayer.SetProperty(RoomPropertyKeys.Complete, true);
            (Racing, Races) = (false, Races + 1);
            entry.End();
        }
        else if (now >= scoresAt)
        {
            scoresAt = now + SecondsBetweenScores * (0.5 + dice.NextDouble());
            rooms.LocalPlayer.SetProperty(RoomPropertyKeys.Score, ++score);
        }
    }

    internal void Leave() => entry.End();

    private RaceSession Play()
    {
        score = 0;
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.Score, 0);
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.Playing, true);
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.Complete, false);
        var next = new RaceSession(rooms, this, league: dice.Next(3), size, new());
        next.BeginSearch();
        return next;
    }

    void IRaceSessionEvents.ChooseRace()
    {
        rooms.SetRoomProperties((RoomPropertyKeys.Level, 7));
        rooms.SetRoomProperties((RoomPropertyKeys.Duration, length));
        rooms.SetRoomProperties((RoomPropertyKeys.Seed, (int)rooms.SharedTime));
    }

    void IRaceSessionEvents.OnPlayersChanged(RoomPlayer who, bool came) { }

    void IRaceSessionEvents.OnStarted(IReadOnlyList<RoomPlayer> racers) => Racing = true;

    // After a pause the player presses Play again.
    void IRaceSessionEvents.OnFailed(RaceFailure why)
    {
        Failures.Add(why);
        Racing = false;
        againAt = double.NaN;
    }
}
