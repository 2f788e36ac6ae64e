namespace Game;

public sealed partial class QEL_GameView
{
    /// <summary>There from the first moment on, race or not.</summary>
    public static QEL_MultiplayerManager pMultiplayerManager = new();

    /// <summary>What holds for the race, on or off.</summary>
    internal static QEL_MultiplayerData Race => pMultiplayerManager.pMultiplyerData;
}
