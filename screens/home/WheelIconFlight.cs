using System.Numerics;
using Engine;

namespace Game;

/// <summary>Announces a new spin of the lucky wheel: an icon of the wheel flies from the counter of lives to the button of the wheel.</summary>
internal sealed class WheelIconFlight
{
    private Widget lifeCounter = null!, wheelButton = null!, icon = null!;
    private SceneObject iconObject = null!;
    private float elapsedSeconds;

    public bool IsFlying { get; private set; }

    public void FindWidgets(SceneObject homePanel)
    {
        lifeCounter = homePanel.GetWidget<Widget>("LifeIcon");
        wheelButton = homePanel.GetWidget<Widget>("LuckyWheel_Icon");
        icon = homePanel.GetWidget<Widget>("LuckyWheenAnimImg");
        iconObject = icon.Object;
    }

    /// <summary>Starts the flight as soon as no dialog is open over the home screen.</summary>
    public void Start()
    {
        IsFlying = true;
        elapsedSeconds = 0;
    }

    public void End()
    {
        iconObject.IsActive = IsFlying = false;
        elapsedSeconds = 0;
    }

    public void Update(bool isHomeScreenCovered)
    {
        if (!IsFlying || !wheelButton.Object.IsVisible || isHomeScreenCovered) return;

        iconObject.IsActive = true;
        elapsedSeconds += Clock.DeltaTime;
        Vector3 counterPosition = lifeCounter.Object.LocalPosition, buttonPosition = wheelButton.Object.LocalPosition;
        Vector2 start = new(counterPosition.X, counterPosition.Y), end = new(buttonPosition.X, buttonPosition.Y);
        Vector2 controlPoint = new(start.X / 2, end.Y - 100);
        icon.Object.LocalPosition = new(EasingFunctions.GetBezierPoint(start, controlPoint, end, elapsedSeconds), 0);
        icon.Object.LocalScale = new(EasingFunctions.GetBezierPoint(new(0.5f), new(0.8f), Vector2.One, elapsedSeconds).X);
        if (elapsedSeconds >= 1) End();
    }
}
