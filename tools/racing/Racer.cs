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
        rooms.Me.SetProperty(RoomKeys.Name, $"Racer{code[..3]}");
        entry = Play();
    }

    internal bool InRoom => entry.InRoom;
    internal bool Racing { get; private set; }
    internal int Races { get; private set; }
    internal List<RaceFailure> Failures { get; } = [];

    internal void Step(double now)
    {
        if (double.IsNaN(againAt)) againAt = now + SecondsAfterFailure;
        if (entry.HasEnded && now >= againAt) entry = Play();

        Server.Player = code;
        entry.Step(now);
        if (!Racing) return;

        if (entry.Clock.IsOver)
        {
            rooms.Me.SetProperty(RoomKeys.Complete, true);
            (Racing, Races) = (false, Races + 1);
            entry.End();
        }
        else if (now >= scoresAt)
        {
            scoresAt = now + SecondsBetweenScores * (0.5 + dice.NextDouble());
            rooms.Me.SetProperty(RoomKeys.Score, ++score);
        }
    }

    internal void Leave() => entry.End();

    private RaceSession Play()
    {
        score = 0;
        rooms.Me.SetProperty(RoomKeys.Score, 0);
        rooms.Me.SetProperty(RoomKeys.Playing, true);
        rooms.Me.SetProperty(RoomKeys.Complete, false);
        var next = new RaceSession(rooms, this, league: dice.Next(3), size, new());
        next.BeginSearch();
        return next;
    }

    void IRaceSessionEvents.ChooseRace()
    {
        rooms.SetProperties((RoomKeys.Level, 7));
        rooms.SetProperties((RoomKeys.Duration, length));
        rooms.SetProperties((RoomKeys.Seed, (int)rooms.SharedTime));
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
