namespace Wire;

/// <summary>
/// The names by which the game calls the methods of <see cref="IRoomRequests"/> on the server. They are part of the message format, so they never change.
/// </summary>
public static class RoomRequestNames
{
    public const string GetHandshake = "Greet";
    public const string GetSharedClockTime = "Time";
    public const string TryJoinRoom = "Join";
    public const string TryCreateOrJoinRoom = "Create";
    public const string LeaveRoom = "Leave";
    public const string SetRoomProperties = "WriteRoom";
    public const string SetPlayerProperties = "WritePlayer";
    public const string SetRoomAccess = "SetDoor";
    public const string MakeMaster = "MakeMaster";
    public const string ThrowOutPlayer = "ThrowOut";
}
