namespace Game;

/// <summary>A player in a list that the game never fills. It uses <see cref="Racer"/> instead.</summary>
public sealed record QEL_MP_PlayerDetails(string Name, int Score, int Position, bool IsLocal, int PlayerId, string Status = "connecting");
