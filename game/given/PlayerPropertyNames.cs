/*
 * Maps the property names that game code uses to the room keys of the Wire namespace, so that both
 * sides share one definition. As constants, the values are compiled into the code that uses them,
 * so a changed key needs a rebuild of each assembly that refers to it.
 */
using Wire;

namespace Game;

public static partial class PlayerPropertyNames
{
    public const string PlayerScoreProp = RoomKeys.Score;
    public const string PlayerLevelProp = RoomKeys.Level;
    public const string PlayerGameTime = RoomKeys.Duration;
    public const string PlayerRoomCreationTimeProp = RoomKeys.Seed;
    public const string PlayerPlayingProp = RoomKeys.Playing;
    public const string PlayerLevelDataProp = "levelData";
    public const string PlayerCompleteProp = RoomKeys.Complete;
    public const string PlayerMissionFailed = RoomKeys.Failed;
    public const string PlayerLocalId = RoomKeys.Seat;
    public const string PlayerCurrentStageProp = RoomKeys.PlayerLeague;
    public const string PlayerRankProp = RoomKeys.Rank;
}
