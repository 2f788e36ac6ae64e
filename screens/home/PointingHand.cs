namespace Game;

/// <summary>Reports the animation event of a hand that points at a button of the home screen.</summary>
public sealed class PointingHand : PanelComponent
{
    public void OnHandShown() => Screens.HomeScreen.PointingHands.OnHandShown(Object);
}
