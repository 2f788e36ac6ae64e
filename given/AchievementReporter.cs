namespace Game;

public static class GivenAchievementReporter
{
    extension(AchievementReporter)
    {
        // ---- online/boards/AchievementReporter.cs

        public static void completeAchivements(int _achivementsType, int _data, int refType) =>
            AchievementReporter.ReportProgress((AchievementType)_achivementsType, _data, refType < 0 ? null : (StreetObjectKind)refType);
    }
}
