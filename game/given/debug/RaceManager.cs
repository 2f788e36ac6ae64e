namespace Game;

public partial class RaceManager
{
    // ---- debug/RaceManager.Testing.cs

    public void testing() => StartTestRace();
}
