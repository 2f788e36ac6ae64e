using Engine;

namespace Game;

/// <summary>Screen that appears when the hero has caught a robber in a chase. A tap continues the chase with the next robber.</summary>
public sealed class RobberCaughtScreen : PanelComponent
{
    // The screen stays empty and ignores taps for this time, so that the player sees the robber fall on his knees, and a late swipe doesn't close the
    // screen.
    private const float ContentDelaySeconds = 0.45f;

    private static readonly string[] delayedWidgetNames = ["Badge", "Confetti", "TapToContinue"];

    private Button tapArea = null!;

    public override void OnCreated() => tapArea = Object.GetWidget<Button>("TapArea");

    protected override void OnOpened()
    {
        Object.GetWidget<Image>("Badge/Face").Picture = Town.Robbers.Faces.ElementAtOrDefault(Run.RobberIndex);
        SetDelayedWidgetsVisible(false);
        CallAfter(ContentDelaySeconds, ShowDelayedWidgets);
    }

    private void ShowDelayedWidgets() => SetDelayedWidgetsVisible(true);

    private void SetDelayedWidgetsVisible(bool isVisible)
    {
        tapArea.AcceptsTaps = isVisible;
        foreach (string widgetName in delayedWidgetNames) Object.FindChild(widgetName)!.IsActive = isVisible;
    }

    public void ContinueChase()
    {
        Screens.ChangeScreen(GameScreen.None);
        Run.ContinueAfterCatch();
        Run.BagReturn.OnChaseContinued();
    }
}
