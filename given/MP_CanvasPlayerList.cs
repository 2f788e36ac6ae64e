using Engine;

namespace Game;

/// <summary>The list of players at the left edge of the screen during a race.</summary>
public sealed class MP_CanvasPlayerList : Component
{
    private static RaceManager RaceManager => PelloranGame.CurrentOrUnused.RaceManager;

    public static SceneObject? playerNameEntryPrefab => RacerLists.playerNameEntryPrefab;

    public static void UpdateGamePlayerData() => RaceManager.Standings.UpdateAndCheckResult();

    /// <summary>Creates the list for all players at once.</summary>
    public static void CreateGamePlayerData(string name, bool isLocal) => RaceManager.RacerListDisplay.ShowRacerNames();
}
