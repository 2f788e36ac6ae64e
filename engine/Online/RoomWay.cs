using Wire;

namespace Engine;

/// <summary>A way to a room service: over the network, or to one in this process.</summary>
public interface IRoomWay
{
    /// <summary>
    /// Reports come from any thread, in the order of the room. <paramref name="lost"/> is called at most once, and not after the game has ended the connection.
    /// </summary>
    /// <exception cref="IOException">There is no connection.</exception>
    Task<IRoomLine> Connect(IRoomReports reports, Action lost);
}

/// <summary>A connection to a room service.</summary>
public interface IRoomLine : IRoomRequests
{
    /// <summary>The clock that all racers share, in seconds; 0 before it is known.</summary>
    double Now { get; }

    /// <summary>Milliseconds to the service and back.</summary>
    int Ping { get; }

    /// <summary>Ends the connection, after what was asked for before.</summary>
    void End();
}

/// <summary>Why a connection to the rooms has ended.</summary>
public enum RoomsEnd
{
    /// <summary>The game itself has ended it.</summary>
    Asked,

    /// <summary>The service takes nobody in at the moment.</summary>
    Full,

    /// <summary>The room's master has sent the player away.</summary>
    ThrownOut,

    /// <summary>No connection came about, or it broke.</summary>
    Lost,
}
