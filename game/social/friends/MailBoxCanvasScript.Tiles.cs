using Engine;

namespace Game;

// Mail box: the tiles below the mail, which suggest what the player can do next, such as a race.
public sealed partial class MailBoxCanvasScript
{
    private const int ChaseUnlockLevel = 6;

#nullable disable annotations
    public SceneObject MP_Obj, LW_obj, DC_Obj, Offer_Obj, Msn_Obj, Chs_Obj;
#nullable restore annotations

    public SceneObject? MultiPlayerTile, luckywheelTile, DailychallengeTile, OffersTile, MissionTile, ChaseTile;

    private void FindTileTemplates()
    {
        SceneObject templates = Object.GetWidget("Tiles");
        MP_Obj = templates.GetWidget("MP");
        LW_obj = templates.GetWidget("LW");
        DC_Obj = templates.GetWidget("DC");
        Offer_Obj = templates.GetWidget("Offer");
        Msn_Obj = templates.GetWidget("Msn");
        Chs_Obj = templates.GetWidget("Chs");
    }

    private void RebuildTiles()
    {
        int level = QEL_GameView.pMapObj?.getUnlockedLevel() ?? 0;
        RebuildTile(ref MultiPlayerTile, "MultiPlayerTile", MP_Obj, level >= MapAPI.RacesUnlockLevel && !Server.IsLocal, QEL_Constants.MultiplayerDesc);
        RebuildTile(ref luckywheelTile, "luckywheelTile", LW_obj, Hero.nLuckyWheel_SpinCount >= 1, QEL_Constants.LuckyWheelDesc);
        bool hasDailyChallenge = Hero.bCanPlayDailyChallenges() && Hero.pQEL_DailyChallenge.Exists(static dailyChallenge => !dailyChallenge.bFinished);
        RebuildTile(ref DailychallengeTile, "DailychallengeTile", DC_Obj, hasDailyChallenge, QEL_Constants.DailyChallengeDesc);
        RebuildTile(ref OffersTile, "OffersTile", Offer_Obj, StartUpAlerts.HasCurrentOffers, "");
        OfferEndTimeInTile = "";
        RebuildTile(ref MissionTile, "MissionTile", Msn_Obj, true, QEL_GameView.ReplaceWord(QEL_Constants.mission99Awaits, "99", $"{level}"));
        string chaseDescription = QEL_GameView.ReplaceWord(QEL_Constants.PlayChase99, "XXXX", GetNextRobberName());
        RebuildTile(ref ChaseTile, "ChaseTile", Chs_Obj, level >= ChaseUnlockLevel, chaseDescription);
    }

    private void UpdateOfferTime()
    {
        if (OffersTile is null || StartUpAlerts.FormatOfferTimeLeft(QEL_Constants.Off99Days) is var timeLeftText && timeLeftText == OfferEndTimeInTile) return;
        OfferEndTimeInTile = timeLeftText;
        OffersTile.GetWidget<Text>("Desc").Value = $"{QEL_Constants.OfferEndsIn} {timeLeftText}";
    }

    private static HomeScreenManager HomeScreen => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;

    // Replaces a tile by a new one, or removes it if it isn't needed any more.
    private void RebuildTile(ref SceneObject? tile, string name, SceneObject template, bool isShown, string description)
    {
        tile?.Destroy();
        tile = null;
        if (!isShown) return;
        tile = template.Copy(Contents);
        tile.Name = name;
        tile.GetWidget<Text>("Desc").Value = description;
        tile.IsActive = true;
    }

    // Returns the name of the next robber whom the player has to catch, or of the last one if all have been caught.
    private static string GetNextRobberName()
    {
        Hero.UpdateCaughtRobberCount();
        return Hero.pQEL_CaughtDet is { Count: > 0 } robbers ? robbers[Math.Min(Hero.MailboxChaseEnemyData, robbers.Count - 1)].Name : "";
    }

    public void MultiPlayerEvent() => CloseAndOpenScreen(static home => home.HS_MultiplayerBtnEvent());
    public void LuckyWheelEvent() => CloseAndOpenScreen(static home => home.HS_LuckyWheel());
    public void DailychallengeEvent() => CloseAndOpenScreen(static home => home.HS_dailyCHallenge());
    public void OfferEvent() => CloseAndOpenScreen(static home => home.ShowOfferAlert());
    public void MissionEvent() => CloseAndOpenScreen(static home => home.HS_Missions());
    public void ChaseEvent() => CloseAndOpenScreen(static home => home.HS_ChaseBtn());

    private void CloseAndOpenScreen(Action<HomeScreenManager> openScreen)
    {
        Object.IsActive = false;
        openScreen(HomeScreen);
    }
}
