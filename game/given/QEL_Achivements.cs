namespace Game;

public static partial class QEL_Achivements
{
    // ---- social/boards/QEL_Achivements.cs

    public static void completeAchivements(int _achivementsType, int _data, int refType) =>
        ReportProgress((AchievementType)_achivementsType, _data, refType < 0 ? null : (StreetObjectKind)refType);
}
