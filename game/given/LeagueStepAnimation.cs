namespace Game;

public partial class LeagueStepAnimation
{
    // ---- race/screens/LeagueStepAnimation.cs

    public ref bool bAnim => ref hasStarted;
    public ref float fTime => ref elapsedSeconds;
    public ref float fTotTime => ref durationSeconds;
    public float fIncVal => EasingFunctions.EaseInOutCubic(elapsedSeconds, 0, 1, durationSeconds);
}
