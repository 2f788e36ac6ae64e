using Engine;

namespace Game;

// The tiles below the mail. Each suggests something that the player can do next, such as a race, and has a button that opens its screen.
public sealed partial class MailBoxCanvasScript
{
    private const int ChaseFromLevel = 6;

#nullable disable annotations
    public SceneObject MP_Obj, LW_obj, DC_Obj, Offer_Obj, Msn_Obj, Chs_Obj;
#nullable restore annotations

    public SceneObject? MultiPlayerTile, luckywheelTile, DailychallengeTile, OffersTile, MissionTile, ChaseTile;

    private void findTiles()
    {
        foreach (SceneObject tile in (ReadOnlySpan<SceneObject>)[MP_Obj, LW_obj, DC_Obj, Offer_Obj, Msn_Obj, Chs_Obj]) tile.IsActive = false;
    }

    private void buildTiles()
    {
        int level = QEL_GameView.pMapObj?.getUnlockedLevel() ?? 0;
        updateTile(ref MultiPlayerTile, "MultiPlayerTile", MP_Obj, level >= MapAPI.RacesUnlockLevel && !Server.IsLocal, QEL_Constants.MultiplayerDesc);
        updateTile(ref luckywheelTile, "luckywheelTile", LW_obj, Hero.nLuckyWheel_SpinCount >= 1, QEL_Constants.LuckyWheelDesc);
        bool challenge = Hero.bCanPlayDailyChallenges() && Hero.pQEL_DailyChallenge.Exists(static one => !one.bFinished);
        updateTile(ref DailychallengeTile, "DailychallengeTile", DC_Obj, challenge, QEL_Constants.DailyChallengeDesc);
        updateTile(ref OffersTile, "OffersTile", Offer_Obj, StartUpAlerts.HasCurrentOffers, "");
        OfferEndTimeInTile = "";
        updateTile(ref MissionTile, "MissionTile", Msn_Obj, true, QEL_GameView.ReplaceWord(QEL_Constants.mission99Awaits, "99", $"{level}"));
        updateTile(ref ChaseTile, "ChaseTile", Chs_Obj, level >= ChaseFromLevel, QEL_GameView.ReplaceWord(QEL_Constants.PlayChase99, "XXXX", getNextRobber()));
    }

    private void updateOfferTime()
    {
        if (OffersTile is null || HomeScreen.getOfferTimeLeft() is var left && left == OfferEndTimeInTile) return;
        OfferEndTimeInTile = left;
        OffersTile.GetWidget<Text>("Desc").Value = $"{QEL_Constants.OfferEndsIn} {left}";
    }

    private static HomeScreenManager HomeScreen => QEL_GameView.HomeScreenCanvas.Get<HomeScreenManager>()!;

    // Removes the old tile and creates a new one if it is needed.
    private void updateTile(ref SceneObject? tile, string name, SceneObject pattern, bool wanted, string description)
    {
        tile?.Destroy();
        tile = null;
        if (!wanted) return;
        tile = pattern.Copy(Contents);
        tile.Name = name;
        tile.GetWidget<Text>("Desc").Value = description;
        tile.IsActive = true;
    }

    // Returns the name of the robber whom the player has to catch next in the chase, or of the last robber if all have been caught.
    private static string getNextRobber()
    {
        Hero.countCaughtRobbers();
        return Hero.pQEL_CaughtDet is { Count: > 0 } robbers ? robbers[Math.Min(Hero.MailboxChaseEnemyData, robbers.Count - 1)].Name : "";
    }

    public void MultiPlayerEvent() => closeAndOpen(static home => home.HS_MultiplayerBtnEvent());
    public void LuckyWheelEvent() => closeAndOpen(static home => home.HS_LuckyWheel());
    public void DailychallengeEvent() => closeAndOpen(static home => home.HS_dailyCHallenge());
    public void OfferEvent() => closeAndOpen(static home => home.ShowOfferAlert());
    public void MissionEvent() => closeAndOpen(static home => home.HS_Missions());
    public void ChaseEvent() => closeAndOpen(static home => home.HS_ChaseBtn());

    private void closeAndOpen(Action<HomeScreenManager> where)
    {
        Object.IsActive = false;
        where(HomeScreen);
    }
}
