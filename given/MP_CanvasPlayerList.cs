using Engine;

namespace Game;

/// <summary>The list of players at the left edge of the screen during a race.</summary>
public sealed class MP_CanvasPlayerList : Component
{
    public static SceneObject? playerNameEntryPrefab => RacerLists.playerNameEntryPrefab;

    public static void UpdateGamePlayerData() => Screens.RaceManager.Standings.UpdateAndCheckCompletion();

    /// <summary>Creates the list for all players at once.</summary>
    public static void CreateGamePlayerData(string name, bool isLocal) => Screens.RaceManager.RacerListDisplay.ShowRacerNames();
}
