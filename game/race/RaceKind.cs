namespace Game;

/// <summary>
/// What brings points in a race (<see cref="RaceScore"/>). When a game creates a room, `RaceChoice` in `screens/race/rooms/` chooses the kind at random.
/// </summary>
public enum RaceKind { Kick, Throw, Jump, Slide, Coin, Item, Chase, Word }
