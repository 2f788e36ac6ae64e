/*
 * Fills the lower part of the mail box with suggestion tiles, copied from templates in the
 * dialog's own widget tree. FindTileTemplates has to run first, because RebuildTiles copies the
 * templates that it looks up. RebuildTiles then replaces the whole set according to the player's
 * progress, and UpdateOfferTimeText keeps the countdown on the offer tile current between
 * rebuilds. The public methods close the mail box and pass control to the home screen.
 */
using Engine;

namespace Game;

// Mail box: the tiles below the mail, which suggest what the player can do next, such as a race.
public sealed partial class MailBoxDialog
{
#nullable disable annotations
    private SceneObject raceTileTemplate, luckyWheelTileTemplate, dailyChallengeTileTemplate;
    private SceneObject offerTileTemplate, missionTileTemplate, chaseTileTemplate;
#nullable restore annotations

    /// <summary>
    /// The copies currently in the mail box. Null means that the tile isn't shown, which
    /// UpdateOfferTimeText relies on for the offer.
    /// </summary>
    private SceneObject? raceTile, luckyWheelTile, dailyChallengeTile, offerTile, missionTile, chaseTile;

    /// <summary>The displayed remaining time of the special offer.</summary>
    private string offerTimeLeftText = "";

    private void FindTileTemplates()
    {
        SceneObject templates = Object.GetWidget("Tiles");
        raceTileTemplate = templates.GetWidget("MP");
        luckyWheelTileTemplate = templates.GetWidget("LW");
        dailyChallengeTileTemplate = templates.GetWidget("DC");
        offerTileTemplate = templates.GetWidget("Offer");
        missionTileTemplate = templates.GetWidget("Msn");
        chaseTileTemplate = templates.GetWidget("Chs");
    }

    private void RebuildTiles()
    {
        int level = Profile.MapProgress.HighestUnlockedLevel;
        bool canRace = level >= UnlockedFeatures.RacesUnlockLevel && !Server.IsLocal;
        RebuildTile(ref raceTile, "MultiPlayerTile", raceTileTemplate, canRace, ScreenTexts.RaceDescription);
        RebuildTile(ref luckyWheelTile, "luckywheelTile", luckyWheelTileTemplate, Profile.WheelSpins.Count >= 1, ScreenTexts.LuckyWheelDescription);
        bool hasDailyChallenge = Levels.DailyChallenges.CountUnfinished() > 0;
        RebuildTile(
            ref dailyChallengeTile, "DailychallengeTile", dailyChallengeTileTemplate, hasDailyChallenge, ScreenTexts.DailyChallengeDescription);
        RebuildTile(ref offerTile, "OffersTile", offerTileTemplate, Screens.SpecialOffers.HasActiveOffers, "");
        // The new offer tile starts with an empty description. Without this reset, an unchanged
        // remaining time would match the remembered text, and the tile would stay blank.
        offerTimeLeftText = "";
        string missionDescription = ScreenTexts.MissionAwaitsTemplate.Replace("99", $"{level}", StringComparison.Ordinal);
        RebuildTile(ref missionTile, "MissionTile", missionTileTemplate, true, missionDescription);
        // The caught count wraps around the list: with 5 robbers and 7 caught, 7 % 5 = 2 selects
        // the third one. Without any robbers, the name is empty.
        string chaseDescription = ScreenTexts.NextRobberTemplate.Replace("XXXX", GetNextRobberName(), StringComparison.Ordinal);
        // The chase is suggested only once the highest unlocked level lies beyond the lessons.
        // With 10 lessons, it would first appear at level 11.
        RebuildTile(ref chaseTile, "ChaseTile", chaseTileTemplate, level > Lesson.LessonCount, chaseDescription);
    }

    /// <summary>
    /// Compares the formatted text with the one shown last, so the widget is looked up and written
    /// only when the visible time changes.
    /// </summary>
    private void UpdateOfferTimeText()
    {
        if (offerTile is null) return;
        string timeLeftText = Screens.SpecialOffers.FormatTimeLeft(ScreenTexts.DaysTemplate);
        if (timeLeftText == offerTimeLeftText) return;
        offerTimeLeftText = timeLeftText;
        offerTile.GetWidget<Text>("Desc").Value = $"{ScreenTexts.OfferEndsIn} {timeLeftText}";
    }

    private static HomeScreen HomeScreen => Screens.HomeScreen;

    // Replaces a tile by a new one, or removes it if it isn't needed any more.
    private void RebuildTile(ref SceneObject? tile, string name, SceneObject template, bool isShown, string description)
    {
        // The old copy goes first even if the tile is shown again, so repeated rebuilds don't pile
        // up duplicates. As the field is passed by reference, it stays null when the tile isn't
        // needed.
        tile?.Destroy();
        tile = null;
        if (!isShown) return;
        tile = template.Copy(rowContainer);
        tile.Name = name;
        tile.GetWidget<Text>("Desc").Value = description;
        tile.IsActive = true;
    }

    // Returns the name of the next robber whom the player has to catch. If all have been caught, this is the first one, with whom each chase begins.
    private static string GetNextRobberName() =>
        Town.Robbers.Statistics is { Count: > 0 } robbers ? robbers[Town.Robbers.CaughtCount % robbers.Count].Name : "";

    public void OpenRaces() => CloseAndOpenScreen(static home => home.OpenRaces());
    public void OpenLuckyWheel() => CloseAndOpenScreen(static home => home.OpenLuckyWheel());
    public void OpenDailyChallenges() => CloseAndOpenScreen(static home => home.OpenDailyChallenges());
    public void OpenOffer() => CloseAndOpenScreen(static home => home.OpenOffers());
    public void OpenMissions() => CloseAndOpenScreen(static home => home.OpenMissions());
    public void StartChase() => CloseAndOpenScreen(static home => home.StartChase());

    private void CloseAndOpenScreen(Action<HomeScreen> openScreen)
    {
        Object.IsActive = false;
        openScreen(HomeScreen);
    }
}
