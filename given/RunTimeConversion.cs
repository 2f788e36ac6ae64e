using Engine;

namespace Game;

/// <summary>
/// Converts the times of a run. The old names contain times that programs compare with <see cref="Clock.SceneTime"/>. The game itself uses
/// <see cref="Run.Time"/>, which stands still during pauses.
/// </summary>
internal static class RunTimeConversion
{
    private static double PauseSeconds => Clock.SceneTime - PelloranGame.CurrentOrUnused.Run.Time;

    public static double ToSceneTime(double runTime) => runTime + PauseSeconds;
    public static float ToSceneTime(float runTime) => (float)(runTime + PauseSeconds);
    public static double ToRunTime(double sceneTime) => sceneTime - PauseSeconds;
    public static float ToRunTime(float sceneTime) => (float)(sceneTime - PauseSeconds);
}
