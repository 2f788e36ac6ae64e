namespace Game;

public partial class LeagueStepAnimation
{
    // ---- race/rooms/RaceRecords.cs

    public ref bool bAnim => ref HasStarted;
    public ref float fTime => ref ElapsedSeconds;
    public ref float fTotTime => ref DurationSeconds;
    public ref float fIncVal => ref FillAmount;
}
