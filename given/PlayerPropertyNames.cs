/*
 * Maps a second set of constant names to the room property keys, so code using either set reads
 * and writes the same entries. Because they are constants, assemblies that use them must be
 * rebuilt after a value changes.
 */
using Wire;

namespace Game;

public static partial class PlayerPropertyNames
{
    public const string PlayerScoreProp = RoomPropertyKeys.PlayerScore;
    public const string PlayerLevelProp = RoomPropertyKeys.RaceLevelNumber;
    public const string PlayerGameTime = RoomPropertyKeys.RaceDurationSeconds;
    /// <summary>
    /// Resolves to the street seed key, so the entry is shared with code that uses StreetSeed.
    /// </summary>
    public const string PlayerRoomCreationTimeProp = RoomPropertyKeys.StreetSeed;
    public const string PlayerPlayingProp = RoomPropertyKeys.IsPlayerRacing;
    /// <summary>
    /// The one key spelled out here instead of taken from RoomPropertyKeys.
    /// </summary>
    public const string PlayerLevelDataProp = "levelData";
    public const string PlayerCompleteProp = RoomPropertyKeys.HasPlayerFinished;
    public const string PlayerMissionFailed = RoomPropertyKeys.HasPlayerFailed;
    public const string PlayerLocalId = RoomPropertyKeys.PlayerSeatNumber;
    public const string PlayerCurrentStageProp = RoomPropertyKeys.PlayerLeague;
    public const string PlayerRankProp = RoomPropertyKeys.PlayerGlobalRank;

    // ---- screens/race/rooms/RoomPlayerExtensions.cs

    public const string PlayerNameProp = RoomPropertyKeys.PlayerName;
}
