using Wire;

namespace Game;

public static partial class PlayerPropertyNames
{
    public const string PlayerScoreProp = RoomPropertyKeys.Score;
    public const string PlayerLevelProp = RoomPropertyKeys.Level;
    public const string PlayerGameTime = RoomPropertyKeys.RaceDuration;
    public const string PlayerRoomCreationTimeProp = RoomPropertyKeys.StreetSeed;
    public const string PlayerPlayingProp = RoomPropertyKeys.IsPlaying;
    public const string PlayerLevelDataProp = "levelData";
    public const string PlayerCompleteProp = RoomPropertyKeys.HasFinished;
    public const string PlayerMissionFailed = RoomPropertyKeys.HasFailed;
    public const string PlayerLocalId = RoomPropertyKeys.SeatNumber;
    public const string PlayerCurrentStageProp = RoomPropertyKeys.PlayerLeague;
    public const string PlayerRankProp = RoomPropertyKeys.Rank;

    // ---- race/rooms/RoomPlayerExtensions.cs

    public const string PlayerNameProp = RoomPropertyKeys.PlayerName;
}
