namespace Game;

/// <summary>A racer in a list that nobody fills: who races is a <see cref="playerInfo"/>.</summary>
public sealed record QEL_MP_PlayerDetails(string Name, int Score, int Position, bool IsLocal, int PlayerId, string Status = "connecting");
