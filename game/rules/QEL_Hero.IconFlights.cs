using System.Numerics;
using Engine;

namespace Game;

// Lets the icon of each pick-up fly to its counter on the display. Positions are in pixels from the upper left corner.
public sealed partial class QEL_Hero
{
    private const float IconSize = 25, IconSizeHalfway = 35;

    /// <summary>Converts a position in the scene to one on the display.</summary>
    private Vector3 ToDisplay(Vector3 place)
    {
        Vector3 seen = _MainCam_Component.WorldToScreen(place);
        return new(seen.X, Screen.Height - seen.Y, 0);
    }

    /// <summary>Returns the position of a widget on the display.</summary>
    private static Vector3 ToDisplay(Widget? widget) =>
        widget is null ? Vector3.Zero : new(widget.Object.Position.X, QEL_UIcommonFunc.ScaleY(480) - widget.Object.Position.Y, 0);

    private static Vector3 TopCentreOf(Rect counter) => new(counter.X + counter.Width / 2, counter.Y, 0);

    /// <summary>Returns the control point of the flight. It makes the icon rise first and then fly to the counter.</summary>
    private static Vector3 FlightControlPoint(Vector3 from, float x) => new(x, from.Y - QEL_UIcommonFunc.ScaleY(40), -10);

    private void flyToTop(Picture? picture, SceneObject thing, Rect counter)
    {
        Vector3 from = ToDisplay(thing.Position), to = TopCentreOf(counter);
        fly(picture, from, FlightControlPoint(from, to.X), to, 0.75f);
    }

    private void fly(Picture? picture, Vector3 from, Vector3 over, Vector3 to, float speed) => addFlight(new(
        from, over, to, 0, speed, IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, picture, false));

    private void flyLetter(string letter, Vector3 from, Vector3 over, Vector3 to, float fontSize) => addFlight(new(
        from, over, to, 0, 0.75f, IconSize, IconSize, IconSizeHalfway, IconSizeHalfway, IconSize, IconSize, letter, LetterColor, fontSize));

    private static readonly Color LetterColor = new(1, 0.92f, 0.016f);

    private void addFlight(QEL_BezierAnimation flight) => pBezierAnimation.Add(flight);
}
