using Engine;
using Wire;

namespace Game;

/// <summary>Connects the player to the race rooms. Each race has its own instance.</summary>
public sealed class RaceConnection : ScreenComponent, IRoomListener
{
    /// <summary>The version of the races in this game. Players with different versions don't meet.</summary>
    public string Version = "4.0";

    private static RaceRoomClient? roomClient;

    private bool isRoomSearchRequested; // the search has to begin in the next frame

    internal static RaceRoomClient RoomClient => roomClient ??= Server.CreateRaceRoomClient();

    public override void OnCreated() => RoomClient.AddListener(this);

    void IRoomListener.OnConnected() => RaceManager.OnConnectionStateChanged(RaceConnectionState.SearchingRoom);

    public override void OnRemoved()
    {
        roomClient?.Disconnect();
        roomClient = null;
    }

    /// <summary>The number of seats (2, 4 or 8) of the room for which the game searches.</summary>
    internal int RequestedSeatCount { get; private set; }

    /// <summary>Requests the search for a room with this number of seats. It begins in the next frame in which there is a network connection.</summary>
    internal void RequestRoomSearch(int requestedSeatCount)
    {
        RequestedSeatCount = requestedSeatCount;
        isRoomSearchRequested = true;
    }

    // ---- Other racers. The result screen is updated at once when one of them has finished or left.

    void IRoomListener.OnPlayerPropertiesChanged(RoomPlayer player, IReadOnlyDictionary<string, Value> changedProperties)
    {
        if (Screens.IsRaceResultShown && changedProperties.ContainsKey(RoomPropertyKeys.HasPlayerFinished)) RaceManager.Standings.UpdateAndCheckResult();
    }

    void IRoomListener.OnPlayerLeft(RoomPlayer player)
    {
        if (Screens.IsRaceResultShown) RaceManager.Standings.UpdateAndCheckResult();
    }

    /// <summary>Begins the requested search for a room as soon as there is a network connection.</summary>
    public override void FrameStep()
    {
        if (!isRoomSearchRequested || !Web.IsConnected || RaceManager.Controller is not { } controller) return;

        RaceManager.OnConnectionStateChanged(RaceConnectionState.Connecting);
        isRoomSearchRequested = false;
        RoomClient.GameVersion = RaceManager.Settings.MustMatchRaceVersion ? Version : "1";
        controller.Session.BeginRoomSearch();
    }
}
