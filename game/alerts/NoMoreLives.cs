using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog that shows how many lives are left, and when the next one is added.</summary>
public sealed partial class NoMoreLives : Component
{
    public SceneObject Dialog = null!;
    private SceneObject nextLifeIcon = null!;
    public Text TitleText = null!, TimeText = null!;

    private SceneObject livesFullLabel = null!; // replaces the countdown when the player has all lives

    private readonly CachedText<long> countdownText = new(FormatMinutesAndSeconds);

    private static QEL_Hero Hero => QEL_GameView.Hero;

    internal static string FormatMinutesAndSeconds(long seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / 60} : {seconds % 60:00}");

    public override void OnCreated()
    {
        Dialog = Object.GetWidget("MasterObj");
        TitleText = Dialog.GetWidget<Text>("RemainingLives");
        TimeText = Dialog.GetWidget<Text>("TimeForNextLife");
        nextLifeIcon = Dialog.GetWidget("LifePlusOne");
        livesFullLabel = Dialog.GetWidget("AllThere");
    }

    public override void OnShown()
    {
        if (!QEL_GameView.ArePanelsLoaded) return;
        HomeScreenManager.SetRunButtonsHidden(true);
        UpdateLivesAndCountdown();
    }

    public override void OnHidden() => CancelCalls(nameof(Hide));

    public override void FrameStep() => UpdateLivesAndCountdown();

    private void UpdateLivesAndCountdown()
    {
        QEL_LifeCalc lifeCalculator = Hero.Lives;
        bool hasAllLives = lifeCalculator.LifeCount >= lifeCalculator.NormalLifeCount;
        TitleText.Value = lifeCalculator.LifeCount < 1 ? QEL_Constants.NoMoreLives : QEL_Constants.RemainingLives;
        TimeText.IsEnabled = nextLifeIcon.IsActive = !hasAllLives;
        livesFullLabel.IsActive = hasAllLives;
        if (!hasAllLives) countdownText.ShowIfChanged(TimeText, Math.Max(0, lifeCalculator.GetSecondsUntilNextLife()));
    }

    public void Close(bool sound) => DialogAnimation.Close(this, Dialog, Hide, sound);
    private void Hide() => Object.IsActive = false;

    /// <summary>Opens the shop, where the player can get free lives.</summary>
    public void OpenFreeRewards()
    {
        QEL_GameView.SetVisible(QEL_GameView.MapPanel, false);
        QEL_GameView.SetVisible(QEL_GameView.HomePanel, false);
        QEL_GameView.SetVisible(QEL_GameView.MissionResultPanel, false);
        QEL_GameView.SetVisible(QEL_GameView.ChaseResultPanel, false);
        ShopScreenManager.OpenFreeRewards(Object, "FreeLives");
    }

    public void AskFriends()
    {
        Hero.PlayClickSound();
        if (!QEL_GameView.CheckOnline()) return;
        QEL_GameView.FriendsToAsk =
            [.. Hero.GetFriendsById().Keys.Where(static id => id != Hero.PlayerId).Select(static id => new MailBoxAskSendInfo { FriendId = id })];
        Object.IsActive = false;
        HomeScreenManager.SetButtonsHidden(true);
        QEL_GameView.SetVisible(QEL_GameView.AskFriendsPanel, true);
    }
}
