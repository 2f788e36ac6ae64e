using System.Numerics;
using Engine;

namespace Game;

/// <summary>What the hero takes flies over the display to where it is counted.</summary>
public sealed class PickupAnimScript : Component
{
    /// <summary>From which icon on the next free one is looked for.</summary>
    public static int objVal;

    /// <summary>The icons that can be in the air at once.</summary>
    public SceneObject[] pickupObj = [];

    private static List<QEL_BezierAnimation> Flights => QEL_GameView.pHero.pBezierAnimation;

    public override void Created()
    {
        objVal = 0;
        pickupObj = [.. Object.Children];
        Hidden();
    }

    /// <summary>What was in the air before a pause flies on.</summary>
    public override void Shown()
    {
        if (Flights.Count == 0) Hidden();
        foreach (QEL_BezierAnimation flight in Flights) QEL_GameView.show(flight.GO, true);
    }

    public override void FrameStep() => Draw_PickupAnim();

    public override void Hidden()
    {
        foreach (SceneObject icon in pickupObj) icon.Active = false;
    }

    /// <summary>Moves every flight by one frame.</summary>
    public void Draw_PickupAnim()
    {
        List<QEL_BezierAnimation> flights = Flights;
        for (int i = 0; i < flights.Count; i++)
        {
            QEL_BezierAnimation flight = flights[i];
            if (!flight.createdComponent) takeWidget(flight);
            move(flight);
            flight.fTime += Clock.Frame * 2 * flight.fAnimSpd;
            if (flight.fTime < 1) continue;

            arrive(flight);
            flights.RemoveAt(i--);
        }
    }

    // With all widgets in the air the newest flight is not seen; its counter still rises.
    private void takeWidget(QEL_BezierAnimation flight)
    {
        flight.createdComponent = true;
        SceneObject[] pool = !flight.isWordFinding ? pickupObj : QEL_Hero.Racing ? QEL_GameView.MP_WordFindingPickupText : QEL_GameView.WordFindingPickupText;
        int next = Enumerable.Range(objVal, pool.Length).FirstOrDefault(i => pool[i % pool.Length] is { Active: false }, -1);
        if (next < 0) return;

        next %= pool.Length;
        (SceneObject free, objVal) = (pool[next], next + 1);
        free.Active = true;
        (flight.GO, flight.img_Rect) = (free, free.Get<Widget>());
        if (free.Get<Text>() is { } text) (text.Words, text.Color, text.FontSize) = (flight.textToDisplay ?? "", flight.textColor, flight.fFontSize);
        else free.Get<Image>()!.Picture = flight.pSprite;
    }

    private static void move(QEL_BezierAnimation flight)
    {
        if (flight.GO is not { Gone: false } widget) return;

        // The ways are measured from the upper edge, widgets from the lower.
        Vector3 at = QEL_EaseFunction.getBezierCurve_3D(flight.StrtPos, flight.IntermediatePos, flight.TarPos, flight.fTime, 1);
        widget.Position = new(at.X, Screen.Height - at.Y, 0);
        if (!flight.isWordFinding) flight.img_Rect!.Size = QEL_EaseFunction.getBezierCurve(
            new(flight.fstrtWidth, flight.fstrtHeight), new(flight.fcenterWidth, flight.fcenterHeight), new(flight.fendWidth, flight.fendHeight), flight.fTime);
    }

    private static void arrive(QEL_BezierAnimation flight)
    {
        if (flight.GO is { Gone: false } widget) widget.Active = false;
        (flight.GO, flight.createdComponent) = (null, false);
    }
}
