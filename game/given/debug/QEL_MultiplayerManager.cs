namespace Game;

public partial class QEL_MultiplayerManager
{
    // ---- debug/QEL_MultiplayerManager.Testing.cs

    public void testing() => StartTestRace();
}
