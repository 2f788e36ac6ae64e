using System.Numerics;

namespace Game;

/// <summary>What the hero can collect. A point is what a challenge asks for: a jump, a slide, or a hit.</summary>
internal enum CollectedKind { Coin, MissionCoin, Item, Letter, PowerUp, HealthItem, Point }

/// <summary>
/// Something that the hero has just collected. A rule reports it with <see cref="Run.Report(CollectedObject)"/>. In the screens, `IconFlights` lets its
/// picture fly to the counter. Ordinary coins only fly in races.
/// </summary>
/// <param name="Position">Its position in the town.</param>
/// <param name="Index">
/// Of an item: which of the requested kinds it is. Of a letter: its index in the word, or -1 if the word doesn't need it. Of a health item: its
/// <see cref="PowerUpKind"/>.
/// </param>
internal readonly record struct CollectedObject(CollectedKind Kind, Vector3 Position, int Index = 0, char Letter = ' ');
