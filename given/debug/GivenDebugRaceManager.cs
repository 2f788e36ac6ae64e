/*
 * Forwards the name testing to StartTestRace of the race manager.
 */
namespace Game;

public static class GivenDebugRaceManager
{
    extension(RaceManager manager)
    {
        // ---- screens/debug/RaceManager.Testing.cs

        public void testing() => manager.StartTestRace();
    }
}
