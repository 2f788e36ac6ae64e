using Wire;

namespace Engine;

/// <summary>A service that provides race rooms, either on a server or in this process.</summary>
public interface IRoomService
{
    /// <summary>Connects to the service. Its reports may arrive on any thread, in the same order for all players of a room.</summary>
    /// <param name="onConnectionLost">Called when the connection breaks, but not when the game ends it.</param>
    /// <exception cref="IOException">There is no connection.</exception>
    Task<IRoomConnection> Connect(IRoomReports reportReceiver, Action onConnectionLost);
}

/// <summary>A connection to a service for race rooms.</summary>
public interface IRoomConnection : IRoomRequests
{
    /// <summary>The clock that all players share, in seconds. 0 until it is known.</summary>
    double SharedClockTime { get; }

    /// <summary>The round trip time to the service, in milliseconds.</summary>
    int PingMilliseconds { get; }

    /// <summary>Ends the connection after all earlier requests have been processed.</summary>
    void EndConnection();

    /// <summary>Whether a request has thrown this exception because the connection is broken.</summary>
    internal static bool IsConnectionError(Exception exception) => exception is IOException or InvalidOperationException or OperationCanceledException;
}

/// <summary>Why a connection to the rooms has ended.</summary>
public enum DisconnectReason
{
    /// <summary>The game has ended the connection.</summary>
    RequestedByGame,

    /// <summary>The service accepts no players at the moment.</summary>
    ServerFull,

    /// <summary>The master of the room has removed the player.</summary>
    RemovedByMaster,

    /// <summary>The connection failed or broke.</summary>
    ConnectionLost,
}
