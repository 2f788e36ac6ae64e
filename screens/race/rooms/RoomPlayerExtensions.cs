/*
 * Gives typed access to a player's room properties, so that callers needn't know the keys; setters
 * write through SetProperty, getters read Properties, and neither checks ranges.
 */
using Engine;
using Wire;

namespace Game;

/// <summary>Reads and writes the properties of a player in a race room.</summary>
public static class RoomPlayerExtensions
{
    internal static void SetName(this RoomPlayer player, string name) => player.SetProperty(RoomPropertyKeys.PlayerName, name);
    internal static void SetScore(this RoomPlayer player, int score) => player.SetProperty(RoomPropertyKeys.PlayerScore, score);
    /// <summary>
    /// Must send even an unchanged value: after the race, RaceSession sets true again and waits for
    /// this key's change event to know that the final scores have arrived.
    /// </summary>
    internal static void SetPlaying(this RoomPlayer player, bool isPlaying) => player.SetProperty(RoomPropertyKeys.IsPlayerRacing, isPlaying);
    /// <summary>
    /// A change of this key updates the standings while the result is shown, and
    /// RaceSession.HasRacerLeft ignores racers who have it set.
    /// </summary>
    internal static void SetFinished(this RoomPlayer player, bool hasFinished) => player.SetProperty(RoomPropertyKeys.HasPlayerFinished, hasFinished);
    internal static void SetFailed(this RoomPlayer player, bool hasFailed) => player.SetProperty(RoomPropertyKeys.HasPlayerFailed, hasFailed);
    internal static void SetSeatNumber(this RoomPlayer player, int seatNumber) => player.SetProperty(RoomPropertyKeys.PlayerSeatNumber, seatNumber);
    /// <summary>
    /// Readers check the range: GetLeagueIndex returns null below 0 or above League.LeagueCount.
    /// </summary>
    internal static void SetLeagueIndex(this RoomPlayer player, int leagueIndex) => player.SetProperty(RoomPropertyKeys.PlayerLeague, leagueIndex);
    internal static void SetGlobalRank(this RoomPlayer player, int globalRank) => player.SetProperty(RoomPropertyKeys.PlayerGlobalRank, globalRank);

    public static int GetScore(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.PlayerScore);
    internal static string GetName(this RoomPlayer player) => player.Properties.GetText(RoomPropertyKeys.PlayerName, "player");
    internal static int GetGlobalRank(this RoomPlayer player) => player.Properties.GetInt(RoomPropertyKeys.PlayerGlobalRank);
    /// <summary>
    /// False doesn't prove that the score can still change, because RaceSession.HasRacerFinished
    /// also counts racers who have left.
    /// </summary>
    internal static bool HasFinished(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.HasPlayerFinished);
    internal static bool HasFailed(this RoomPlayer player) => player.Properties.GetBool(RoomPropertyKeys.HasPlayerFailed);
}
