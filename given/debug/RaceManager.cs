namespace Game;

public static class GivenDebugRaceManager
{
    extension(RaceManager manager)
    {
        // ---- debug/RaceManager.Testing.cs

        public void testing() => manager.StartTestRace();
    }
}
