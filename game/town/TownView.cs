namespace Game;

/// <summary>
/// What the player sees of the town. A cutscene is a robbery, a catch or the end of a run. Other screens and dialogs cover the town.
/// </summary>
internal enum TownView { HomeSquare, Map, Run, Cutscene, Covered }
