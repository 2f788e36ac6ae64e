using System.Globalization;
using Engine;

namespace Game;

/// <summary>Dialog that shows how many lives are left, and when the next one is added.</summary>
public sealed class LivesDialog : PanelComponent
{
    public SceneObject AnimatedDialogWidget = null!;
    private SceneObject nextLifeIcon = null!;
    public Text TitleText = null!, NextLifeCountdownText = null!;

    private SceneObject livesFullLabel = null!; // replaces the countdown when the player has all lives

    private readonly CachedText<long> cachedCountdownText = new(FormatMinutesAndSeconds);

    internal static void Open()
    {
        Screens.LivesDialog.Show();
        if (Screens.CurrentScreen == GameScreen.GameOver && Run.IsMission)
            Analytics.ReportDialogWithDetails("Name", "NoMoreLives", "MissionID", $"{Run.LevelIndex}");
        else Analytics.ReportDialog("NoMoreLives");
    }

    /// <summary>If the player needs a life for a mission and has none, opens the dialog and returns true. Missions are counted from 0.</summary>
    internal static bool OpenIfLifeMissing(int levelIndex)
    {
        if (levelIndex < LifeLoss.MissionsWithoutLifeLoss || Wallet.Lives.HasLife) return false;
        Open();
        return true;
    }

    internal static string FormatMinutesAndSeconds(long seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / 60} : {seconds % 60:00}");

    public override void OnCreated()
    {
        AnimatedDialogWidget = Object.GetWidget("MasterObj");
        TitleText = AnimatedDialogWidget.GetWidget<Text>("RemainingLives");
        NextLifeCountdownText = AnimatedDialogWidget.GetWidget<Text>("TimeForNextLife");
        nextLifeIcon = AnimatedDialogWidget.GetWidget("LifePlusOne");
        livesFullLabel = AnimatedDialogWidget.GetWidget("AllThere");
    }

    protected override void OnOpened()
    {
        Screens.HomeScreen.SetRunStartButtonsHidden(true);
        UpdateLivesAndCountdown();
    }

    protected override void OnClosed() => CancelCalls(nameof(Hide));

    public override void FrameStep() => UpdateLivesAndCountdown();

    private void UpdateLivesAndCountdown()
    {
        bool hasAllLives = Wallet.Lives.IsFull;
        TitleText.Value = Wallet.Lives.HasLife ? ScreenTexts.RemainingLives : ScreenTexts.NoMoreLives;
        NextLifeCountdownText.IsEnabled = nextLifeIcon.IsActive = !hasAllLives;
        livesFullLabel.IsActive = hasAllLives;
        if (!hasAllLives) cachedCountdownText.ShowIfChanged(NextLifeCountdownText, Math.Max(0, Wallet.Lives.GetSecondsUntilNextLife()));
    }

    public void Close() => CloseWithAnimation(AnimatedDialogWidget, Hide);

    /// <summary>Opens the shop, where the player can get free lives.</summary>
    public void OpenFreeRewards()
    {
        Hide();
        Screens.ShopScreen.OpenFreeRewards("FreeLives");
    }

    public void AskFriends()
    {
        if (!Screens.CheckOnlineOrShowDialog()) return;
        Object.IsActive = false;
        Screens.HomeScreen.SetButtonsHidden(true);
        Screens.AskFriendsDialog.OpenWithAllFriends();
    }
}
