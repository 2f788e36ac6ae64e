using Engine;
using Wire;

namespace Game;

/// <summary>Why the player can't take part in a race.</summary>
internal enum RaceFailure
{
    /// <summary>The game could neither join nor create a room.</summary>
    NoRoom,

    /// <summary>The server accepts no more players.</summary>
    ServerFull,

    /// <summary>Nobody else has entered the room.</summary>
    NoOpponents,

    /// <summary>The connection was lost.</summary>
    ConnectionLost,

    /// <summary>The master of the room has removed the player.</summary>
    RemovedByMaster,

    /// <summary>The room was dissolved, or the other players have started without the player.</summary>
    MissedStart,
}

/// <summary>Receives the events of a <see cref="RaceSession"/>.</summary>
internal interface IRaceSessionEvents
{
    /// <summary>Chooses a race and writes it to the room. Called when the player becomes the master of a room that has no race yet.</summary>
    void ChooseRace();

    /// <summary>Called when a player has entered or left the room. The first call reports the local player.</summary>
    void OnPlayerEnteredOrLeft(RoomPlayer player, bool hasEntered);

    void OnRaceStarted(IReadOnlyList<RoomPlayer> racers);

    /// <summary>Called when the player can't take part in the race any more. This is the last event.</summary>
    void OnRaceFailed(RaceFailure reason);
}

/// <summary>Takes the player through one race: finds a room, waits for other players, and starts the race at the same time for all players.</summary>
internal sealed class RaceSession : IRoomListener
{
    private const double MaxRoomSearchSeconds = 15, LastScoresDelaySeconds = 3;

    private readonly RaceRoomClient roomClient;
    private readonly IRaceSessionEvents eventReceiver;
    private readonly int leagueIndex, seatCount;
    private readonly RoomRoster roomRoster;

    private double? searchStartTime;
    private bool isRoomSearchRequested, isSecondRoomSearch, isResettingRoom, areFinalScoresRequested;

    public RaceSession(RaceRoomClient roomClient, IRaceSessionEvents eventReceiver, int leagueIndex, int seatCount, RoomTimeSettings timeSettings)
    {
        this.roomClient = roomClient;
        this.eventReceiver = eventReceiver;
        this.leagueIndex = leagueIndex;
        this.seatCount = seatCount;
        RoomSearch = new(leagueIndex);
        Schedule = new(roomClient, timeSettings);
        roomRoster = new(roomClient);
        roomClient.Disconnect(); // leaves the room of the last race
        roomClient.AddListener(this);
    }

    public RoomSearch RoomSearch { get; private set; }
    public RaceSchedule Schedule { get; }
    public bool IsInRoom { get; private set; }
    public bool HasEnded { get; private set; }

    /// <summary>Whether the race is over, the last scores have had enough time to reach the room, and the room has sent them to this game.</summary>
    public bool HaveFinalScoresArrived { get; private set; }

    /// <summary>Whether the racer's score is final, because the racer has finished or left, or because the time for the last scores is over.</summary>
    public bool HasRacerFinished(RoomPlayer racer) =>
        HaveFinalScoresArrived || !roomClient.Players.Contains(racer) || racer.Properties.GetBool(RoomPropertyKeys.HasPlayerFinished);

    /// <summary>
    /// Whether the racer has left before finishing. A racer whose connection breaks when the time is up hasn't left, and still gets the reward.
    /// </summary>
    public bool HasRacerLeft(RoomPlayer racer) =>
        !roomClient.Players.Contains(racer) && !racer.Properties.GetBool(RoomPropertyKeys.HasPlayerFinished) && !Schedule.IsRaceOverAt(racer.LeavingTime);

    /// <summary>Requests the search for a room. The next call of <see cref="UpdateSession"/> begins it.</summary>
    public void BeginRoomSearch() => isRoomSearchRequested = true;

    /// <summary>Leaves the race. The session raises no more events.</summary>
    public void EndSession()
    {
        if (HasEnded) return;
        HasEnded = true;
        roomClient.RemoveListener(this);
        roomClient.Disconnect();
    }

    /// <summary>
    /// Continues the search for a room, and starts the race when it is due. Has to be called in each frame, with the time of the local clock in seconds.
    /// </summary>
    public void UpdateSession(double currentTime)
    {
        if (HasEnded) return;
        if (!IsInRoom)
        {
            UpdateRoomSearch(currentTime);
            return;
        }
        switch (Schedule.UpdateAndGetDueEvent())
        {
            case RaceScheduleEvent.RaceStarted: StartOrMissRace(); break;
            case RaceScheduleEvent.NoOpponents: EndWithFailure(RaceFailure.NoOpponents); break;
            case RaceScheduleEvent.MissedStart: EndWithFailure(RaceFailure.MissedStart); break;
        }
        bool haveLastScoresReachedRoom = Schedule.HasRaceStarted && roomClient.SharedClockTime >= Schedule.EndTime + LastScoresDelaySeconds;
        if (haveLastScoresReachedRoom && !areFinalScoresRequested) RequestFinalScores();
    }

    // Sends a property that hasn't changed, only because the room confirms it. The confirmation arrives after all scores that the room has sent before, also
    // if the network was interrupted. So the player never gets a reward for outdated scores.
    private void RequestFinalScores()
    {
        areFinalScoresRequested = true;
        roomClient.LocalPlayer.SetPlaying(true);
    }

    private void UpdateRoomSearch(double currentTime)
    {
        searchStartTime ??= currentTime;
        if (currentTime - searchStartTime <= MaxRoomSearchSeconds)
        {
            if (isRoomSearchRequested) roomClient.Connect();
            return;
        }
        if (isSecondRoomSearch)
        {
            EndWithFailure(RaceFailure.NoRoom);
            return;
        }
        isSecondRoomSearch = true;
        searchStartTime = currentTime;
        RoomSearch = new(leagueIndex);
        roomClient.Disconnect();
    }

    // A player who has entered the room too late isn't among the racers, and misses the race.
    private void StartOrMissRace()
    {
        List<RoomPlayer> racers = roomRoster.GetPlayersInRoomAt(Schedule.RacerSelectionTime);
        if (racers.Contains(roomClient.LocalPlayer)) eventReceiver.OnRaceStarted(racers);
        else EndWithFailure(RaceFailure.MissedStart);
    }

    private void EndWithFailure(RaceFailure reason)
    {
        if (reason != RaceFailure.NoOpponents) Log.Warning($"The player can't take part in the race any more: {reason}");
        EndSession();
        eventReceiver.OnRaceFailed(reason);
    }

    // ---- Events of the room

    void IRoomListener.OnConnected()
    {
        // Restarts the time limit for the search. Otherwise connecting would use up most of it on a very slow network.
        searchStartTime = null;
        JoinOrCreateRoom();
    }

    void IRoomListener.OnRoomJoinFailed() => JoinOrCreateRoom();

    void IRoomListener.OnRoomCreationFailed() => EndWithFailure(RaceFailure.NoRoom);

    private void JoinOrCreateRoom()
    {
        if (RoomSearch.GetNextRoomFilter() is { } filter) roomClient.JoinRandomRoom(seatCount, filter);
        else CreateRoom();
    }

    /// <summary>Creates a room with the player as its master.</summary>
    internal void CreateRoom() => roomClient.CreateRoom(seatCount, new Dictionary<string, Value>
    {
        [RoomPropertyKeys.RoomLeague] = leagueIndex,
        [RoomPropertyKeys.IsOpenToAllLeagues] = 0,
        [RoomPropertyKeys.RoomSeatCount] = seatCount,
        [RoomPropertyKeys.MasterHeartbeatTime] = 0.0,
        [RoomPropertyKeys.RoomDissolution] = 0,
    });

    void IRoomListener.OnRoomJoined()
    {
        IsInRoom = true;
        roomRoster.ResetToCurrentPlayers();
        Schedule.OnRoomJoined();
        if (roomClient.IsLocalPlayerMaster) eventReceiver.ChooseRace();
        else if (!roomClient.RoomProperties.ContainsKey(RoomPropertyKeys.MasterHeartbeatTime))
        {
            // A room without a heartbeat has no working master. Become the master and reset the room.
            isResettingRoom = true;
            roomClient.SetRoomOpen(false);
            roomClient.MakeMaster(roomClient.LocalPlayer);
        }
        eventReceiver.OnPlayerEnteredOrLeft(roomClient.LocalPlayer, hasEntered: true);
    }

    void IRoomListener.OnPlayerEntered(RoomPlayer player)
    {
        roomRoster.Add(player);
        eventReceiver.OnPlayerEnteredOrLeft(player, hasEntered: true);
    }

    void IRoomListener.OnPlayerLeft(RoomPlayer player)
    {
        Schedule.OnPlayerLeft();
        eventReceiver.OnPlayerEnteredOrLeft(player, hasEntered: false);
    }

    void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties) =>
        HaveFinalScoresArrived |= areFinalScoresRequested && player.IsLocal && changedProperties.ContainsKey(RoomPropertyKeys.IsPlayerRacing);

    void IRoomListener.OnMasterChanged(RoomPlayer master)
    {
        if (!isResettingRoom || !roomClient.IsLocalPlayerMaster)
        {
            Schedule.OnMasterChanged();
            if (roomClient.IsLocalPlayerMaster && !roomClient.HasRaceData()) eventReceiver.ChooseRace(); // the former master has left before choosing a race
            return;
        }
        isResettingRoom = false;
        foreach (RoomPlayer other in roomClient.Players.Where(static player => !player.IsLocal).ToArray()) roomClient.ThrowOutPlayer(other);
        eventReceiver.ChooseRace();
        roomClient.SetRoomOpen(true);
        Schedule.InitializeRoomTimes();
    }

    void IRoomListener.OnRoomPropertiesChanged(IReadOnlyDictionary<string, Value> changed)
    {
        Schedule.OnRoomPropertiesChanged(changed);
        if (changed.GetValueOrDefault(RoomPropertyKeys.RoomDissolution).AsInt is 1 or 2) EndWithFailure(RaceFailure.MissedStart);
    }

    void IRoomListener.OnDisconnected(DisconnectReason cause)
    {
        // The game has closed the connection itself, for example to repeat the search. This is no failure.
        if (cause == DisconnectReason.RequestedByGame) return;
        EndWithFailure(cause switch
        {
            DisconnectReason.ServerFull => RaceFailure.ServerFull,
            DisconnectReason.RemovedByMaster => RaceFailure.RemovedByMaster,
            _ => RaceFailure.ConnectionLost,
        });
    }
}
