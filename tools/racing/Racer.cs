/*
 * Plays race after race for one simulated player, driven by a caller that passes the current time
 * to Step. Step updates the session, which reports back through IRaceSessionEvents: the start of a
 * race sets IsRacing, and a failure clears it and delays the next search. One room client serves
 * all sessions in turn.
 */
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
    private readonly Random random;
    private readonly int roomSize, raceSeconds;
    private RaceSession session;
    /// <summary>
    /// In seconds on the clock passed to Step. The search time is NaN between a failure and the
    /// next Step.
    /// </summary>
    private double nextScoreTime, nextSearchTime;
    private int currentScore;

    internal Racer(string code, int roomSize, int raceSeconds)
    {
        this.code = code;
        this.roomSize = roomSize;
        this.raceSeconds = raceSeconds;
        // Each code gets its own sequence, but .NET salts string hashes per process, so another
        // run draws other numbers.
        random = new(code.GetHashCode(StringComparison.Ordinal));
        rooms.GameVersion = "4.0";
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerName, $"Racer{code[..3]}");
        session = StartSearch();
    }

    internal bool IsInRoom => session.IsInRoom;
    internal bool IsRacing { get; private set; }
    internal int FinishedRaceCount { get; private set; }
    internal List<RaceFailure> Failures { get; } = [];

    internal void Step(double now)
    {
        // The failure event knows no time, so the pause is counted from here: at 10 s the next
        // search is set for 12 s. Until then the comparison with NaN is false and nothing starts.
        if (double.IsNaN(nextSearchTime)) nextSearchTime = now + SecondsAfterFailure;
        if (session.HasEnded && now >= nextSearchTime) session = StartSearch();

        Server.PlayerId = code;
        session.UpdateSession(now);
        if (!IsRacing) return;

        if (session.Schedule.IsRaceOver)
        {
            // Reported while the session still stands, before EndSession gives up the room.
            rooms.LocalPlayer.SetProperty(RoomPropertyKeys.HasPlayerFinished, true);
            IsRacing = false;
            FinishedRaceCount++;
            session.EndSession();
        }
        else if (now >= nextScoreTime)
        {
            // The factor runs from 0.5 to 1.5, so scores come 0.35 to 1.05 s apart.
            nextScoreTime = now + SecondsBetweenScores * (0.5 + random.NextDouble());
            rooms.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerScore, ++currentScore);
        }
    }

    /// <summary>
    /// Don't call Step afterwards, as it starts a new search once the session has ended.
    /// </summary>
    internal void Leave() => session.EndSession();

    private RaceSession StartSearch()
    {
        // The room client outlives the session, so the score and the finished mark of the last
        // race would otherwise go along into the next room.
        currentScore = 0;
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.PlayerScore, 0);
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.IsPlayerRacing, true);
        rooms.LocalPlayer.SetProperty(RoomPropertyKeys.HasPlayerFinished, false);
        var newSession = new RaceSession(rooms, this, leagueIndex: random.Next(3), roomSize, new());
        newSession.BeginRoomSearch();
        return newSession;
    }

    void IRaceSessionEvents.ChooseRace()
    {
        rooms.SetRoomProperties((RoomPropertyKeys.RaceLevelNumber, 7));
        rooms.SetRoomProperties((RoomPropertyKeys.RaceDurationSeconds, raceSeconds));
        rooms.SetRoomProperties((RoomPropertyKeys.StreetSeed, (int)rooms.SharedClockTime));
    }

    void IRaceSessionEvents.OnPlayerEnteredOrLeft(RoomPlayer player, bool hasJoined) { }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers) => IsRacing = true;

    // After a pause the player presses Play again.
    void IRaceSessionEvents.OnRaceFailed(RaceFailure failure)
    {
        Failures.Add(failure);
        IsRacing = false;
        nextSearchTime = double.NaN;
    }
}
