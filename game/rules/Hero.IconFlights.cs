using System.Numerics;
using Engine;

namespace Game;

// Lets the icon of each collected item fly to its counter on the display. Positions are in pixels from the upper left corner.
public sealed partial class Hero
{
    private const float IconSize = 25, IconSizeHalfway = 35;

    public List<IconFlight> IconFlights = [], GroupedIconFlights = [];
    public bool AreHealthItemsFlying;

    /// <summary>Converts a position in the scene to one on the display.</summary>
    private Vector3 GetDisplayPosition(Vector3 scenePosition)
    {
        Vector3 screenPosition = Camera.WorldToScreen(scenePosition);
        return new(screenPosition.X, Screen.Height - screenPosition.Y, 0);
    }

    /// <summary>Returns the position of a widget on the display.</summary>
    private static Vector3 GetDisplayPosition(Widget? widget) =>
        widget is null ? Vector3.Zero : new(widget.Object.Position.X, LayoutUnits.ScaleY(480) - widget.Object.Position.Y, 0);

    private static Vector3 GetTopCenter(Rect counterRect) => new(counterRect.X + counterRect.Width / 2, counterRect.Y, 0);

    /// <summary>Returns the control point of an icon's curved flight. The icon rises first, and then flies to the counter.</summary>
    private static Vector3 GetFlightControlPoint(Vector3 start, float controlX) => new(controlX, start.Y - LayoutUnits.ScaleY(40), -10);

    private void FlyIconToCounter(Picture? picture, SceneObject sceneObject, Rect counterRect)
    {
        Vector3 start = GetDisplayPosition(sceneObject.Position), end = GetTopCenter(counterRect);
        StartIconFlight(picture, start, GetFlightControlPoint(start, end.X), end, 0.75f);
    }

    private void StartIconFlight(Picture? picture, Vector3 start, Vector3 controlPoint, Vector3 end, float flightsPerSecond) => AddIconFlight(new(
        start, controlPoint, end, 0, flightsPerSecond, IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, picture, false));

    private void StartLetterFlight(string letter, Vector3 start, Vector3 controlPoint, Vector3 end, float fontSize) => AddIconFlight(new(
        start, controlPoint, end, 0, 0.75f, IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, letter, LetterColor, fontSize));

    private static readonly Color LetterColor = new(1, 0.92f, 0.016f);

    private void AddIconFlight(IconFlight flight) => IconFlights.Add(flight);

    private void ClearIconFlights()
    {
        ClearCoinFlights();
        AreHealthItemsFlying = false;
        IconFlights.Clear();
        GroupedIconFlights.Clear();
    }
}
