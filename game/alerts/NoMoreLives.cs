using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog that shows how many lives are left, and when the next one is added.</summary>
public sealed partial class NoMoreLives : Component
{
    public SceneObject MasterObj = null!, LifePlusOne = null!;
    public ClipPlayer NoMoreLifeAnim = null!;
    public Text RemainingLivesTxt = null!, TimeTxt = null!;

    /// <summary>Shown in place of the countdown when no lives are missing.</summary>
    private SceneObject allThere = null!;

    private readonly Readout<long> waits = new(Clocks);

    private static QEL_Hero Hero => QEL_GameView.pHero;

    internal static string Clocks(long seconds) => string.Create(CultureInfo.InvariantCulture, $"{seconds / 60} : {seconds % 60:00}");

    public override void Created()
    {
        (MasterObj, NoMoreLifeAnim) = (Object.Widget("MasterObj"), Object.Widget<ClipPlayer>("MasterObj"));
        (RemainingLivesTxt, TimeTxt) = (MasterObj.Widget<Text>("RemainingLives"), MasterObj.Widget<Text>("TimeForNextLife"));
        (LifePlusOne, allThere) = (MasterObj.Widget("LifePlusOne"), MasterObj.Widget("AllThere"));
    }

    public override void Shown()
    {
        if (!QEL_GameView.Inst_Canvas) return;
        HomeScreenManager.Hide3Buttons(true);
        tell();
    }

    public override void Hidden() => Cancel(nameof(CloseAlertAfterTime));

    public override void FrameStep() => tell();

    private void tell()
    {
        QEL_LifeCalc store = Hero.pQEl_LifeCalc;
        bool full = store.nCurLifeCount >= store.nTotGivenLifeCount;
        RemainingLivesTxt.Words = store.nCurLifeCount < 1 ? QEL_Constants.NoMoreLives : QEL_Constants.RemainingLives;
        TimeTxt.On = LifePlusOne.Active = !full;
        allThere.Active = full;
        if (!full) waits.Write(TimeTxt, Math.Max(0, store.getRemainingTimeFrLifeAdding()));
    }

    public void CloseNoMoreLives(bool sound)
    {
        if (Waiting(nameof(CloseAlertAfterTime))) return;
        if (sound) Hero.playSound(SoundIdx.Sound_ButtonClick);
        NoMoreLifeAnim.Play("AlertDisappearToRight");
        After(NoMoreLifeAnim.Left, CloseAlertAfterTime);
    }

    public void CloseAlertAfterTime() => Object.Active = false;

    /// <summary>Opens the shop, where the player can get free lives.</summary>
    public void HS_GetFree()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        Object.Active = false;
        foreach (SceneObject? screen in (SceneObject?[])[QEL_GameView.MapScreenCanvas, QEL_GameView.HomeScreenCanvas, QEL_GameView.MissionEndCanvas, QEL_GameView.ChaseEndCanvas])
            QEL_GameView.show(screen, false);
        ShopScreenManager.open(ShopScreenTab.FREETAB);
        Hero.post_Analytics_Screen_Button_Datas("HomeScreen", "FreeLives", true);
    }

    public void HS_AskFriends()
    {
        Hero.playSound(SoundIdx.Sound_ButtonClick);
        if (!QEL_GameView.online()) return;
        QEL_GameView.listAskLife =
            [.. Hero.GetAskLifeList().Keys.Where(static id => id != Hero.playerID).Select(static id => new MailBoxAskSendInfo { userID = id })];
        Object.Active = false;
        HomeScreenManager.Hide8Buttons(true);
        QEL_GameView.show(QEL_GameView.AskFriendsCanvas, true);
    }
}
