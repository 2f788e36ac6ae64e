using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog that shows how many lives are left, and when the next one is added.</summary>
public sealed partial class NoMoreLives : Component
{
    public SceneObject MasterObj = null!, LifePlusOne = null!;
    public Text RemainingLivesTxt = null!, TimeTxt = null!;

    private SceneObject livesFullLabel = null!; // replaces the countdown when the player has all lives

    private readonly CachedText<long> countdownText = new(FormatMinutesAndSeconds);

    private static QEL_Hero Hero => QEL_GameView.pHero;

    internal static string FormatMinutesAndSeconds(long seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / 60} : {seconds % 60:00}");

    public override void OnCreated()
    {
        MasterObj = Object.GetWidget("MasterObj");
        RemainingLivesTxt = MasterObj.GetWidget<Text>("RemainingLives");
        TimeTxt = MasterObj.GetWidget<Text>("TimeForNextLife");
        LifePlusOne = MasterObj.GetWidget("LifePlusOne");
        livesFullLabel = MasterObj.GetWidget("AllThere");
    }

    public override void OnShown()
    {
        if (!QEL_GameView.Inst_Canvas) return;
        HomeScreenManager.Hide3Buttons(true);
        UpdateLivesAndCountdown();
    }

    public override void OnHidden() => CancelCalls(nameof(CloseAlertAfterTime));

    public override void FrameStep() => UpdateLivesAndCountdown();

    private void UpdateLivesAndCountdown()
    {
        QEL_LifeCalc lifeCalculator = Hero.pQEl_LifeCalc;
        bool hasAllLives = lifeCalculator.nCurLifeCount >= lifeCalculator.nTotGivenLifeCount;
        RemainingLivesTxt.Value = lifeCalculator.nCurLifeCount < 1 ? QEL_Constants.NoMoreLives : QEL_Constants.RemainingLives;
        TimeTxt.IsEnabled = LifePlusOne.IsActive = !hasAllLives;
        livesFullLabel.IsActive = hasAllLives;
        if (!hasAllLives) countdownText.ShowIfChanged(TimeTxt, Math.Max(0, lifeCalculator.getRemainingTimeFrLifeAdding()));
    }

    public void CloseNoMoreLives(bool sound) => DialogAnimation.Close(this, MasterObj, CloseAlertAfterTime, sound);
    public void CloseAlertAfterTime() => Object.IsActive = false;

    /// <summary>Opens the shop, where the player can get free lives.</summary>
    public void HS_GetFree()
    {
        QEL_GameView.SetVisible(QEL_GameView.MapScreenCanvas, false);
        QEL_GameView.SetVisible(QEL_GameView.HomeScreenCanvas, false);
        QEL_GameView.SetVisible(QEL_GameView.MissionEndCanvas, false);
        QEL_GameView.SetVisible(QEL_GameView.ChaseEndCanvas, false);
        ShopScreenManager.OpenFreeRewards(Object, "FreeLives");
    }

    public void HS_AskFriends()
    {
        Hero.PlayClickSound();
        if (!QEL_GameView.CheckOnline()) return;
        QEL_GameView.listAskLife =
            [.. Hero.GetAskLifeList().Keys.Where(static id => id != Hero.playerID).Select(static id => new MailBoxAskSendInfo { userID = id })];
        Object.IsActive = false;
        HomeScreenManager.Hide8Buttons(true);
        QEL_GameView.SetVisible(QEL_GameView.AskFriendsCanvas, true);
    }
}
