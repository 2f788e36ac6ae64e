using Engine;

namespace Game;

/// <summary>Fills the progress step of a league that the player has won.</summary>
public sealed class LeagueStepAnimation
{
    private bool hasStarted;
    private float elapsedSeconds;
    private readonly float durationSeconds = 1; // a field because programs that use the old names (given/) change it

    internal bool IsRunning => hasStarted && elapsedSeconds < durationSeconds;

    internal void Start() => hasStarted = true;

    /// <summary>Updates the picture for one frame. Returns true when it has become full.</summary>
    internal bool Update(Image leagueStep)
    {
        if (!IsRunning) return false;
        elapsedSeconds = Math.Min(elapsedSeconds + Clock.DeltaTime, durationSeconds);
        leagueStep.FillAmount = EasingFunctions.EaseInOutCubic(elapsedSeconds, 0, 1, durationSeconds);
        return elapsedSeconds >= durationSeconds;
    }
}
