/*
 * Turns plain numbers into the enums that AchievementReporter expects and forwards them; a
 * negative refType such as -1 becomes null, while 0 is still cast to a kind.
 */
namespace Game;

public static class GivenAchievementReporter
{
    extension(AchievementReporter)
    {
        // ---- profile/AchievementReporter.cs

        public static void completeAchivements(int _achivementsType, int _data, int refType) =>
            AchievementReporter.ReportProgress((AchievementType)_achivementsType, _data, refType < 0 ? null : (StreetObjectKind)refType);
    }
}
