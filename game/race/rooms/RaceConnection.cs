using Engine;

namespace Game;

/// <summary>The events of the connection to the race rooms.</summary>
public enum RaceConnectionEvent { Connected, JoinedLobby, NoRoomFound, ConnectionFailed, JoinedRoom, RacerJoined, Disconnected, ServerFull }

/// <summary>Connects the player to the race rooms, and stores the list of racers. Each race has a new instance.</summary>
public sealed partial class RaceConnection : Component, IRoomListener
{
    /// <summary>The racers in the order in which they have entered the room.</summary>
    internal static readonly List<Racer> Racers = [];

    /// <summary>The number of seats (2, 4 or 8) of the room for which the game searches.</summary>
    internal static int SeatCount;

    /// <summary>Whether the search for a room has to begin in the next frame. Set when the player presses Play.</summary>
    internal static bool IsSearchRequested;

    /// <summary>The version of the races in this game. Players with different versions don't meet.</summary>
    public string Version = "4.0";

    internal Action<RaceConnectionEvent>? OnConnectionEvent;

    private static RaceRoomClient? rooms;

    internal static RaceRoomClient Rooms => rooms ??= Server.CreateRaceRoomClient();

    private static RaceManager RaceManager => GameView.Multiplayer;
    private static GamesService Leaderboard => GamesService.GetInstance();

    public override void OnCreated()
    {
        IsSearchRequested = false;
        SeatCount = 0;
        Rooms.AddListener(this);
    }

    void IRoomListener.OnConnected()
    {
        RaceManager.ConnectionState = RaceConnectionState.SearchingRoom;
        OnConnectionEvent?.Invoke(RaceConnectionEvent.Connected);
    }

    public override void OnRemoved()
    {
        rooms?.Disconnect();
        rooms = null;
    }

    /// <summary>Begins the requested search for a room as soon as there is a network connection.</summary>
    public override void FrameStep()
    {
        if (!IsSearchRequested || !GameView.Hero.IsOnline() || GameView.RaceTimer is not { IsRemoved: false } timer) return;

        RaceManager.ConnectionState = RaceConnectionState.Connecting;
        IsSearchRequested = false;
        Rooms.Version = GameView.MustMatchRaceVersion ? Version : "1";
        timer.Session.BeginSearch();
    }
}
