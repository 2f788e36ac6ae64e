namespace Game;

public static partial class AchievementReporter
{
    // ---- social/boards/AchievementReporter.cs

    public static void completeAchivements(int _achivementsType, int _data, int refType) =>
        ReportProgress((AchievementType)_achivementsType, _data, refType < 0 ? null : (StreetObjectKind)refType);
}
