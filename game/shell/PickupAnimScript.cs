using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves the icons that fly from collected pick-ups to the counters on the screen.</summary>
public sealed class PickupAnimScript : Component
{
    /// <summary>The index at which the search for an unused icon begins.</summary>
    public static int objVal;

    /// <summary>An object pool of icons. Its size limits how many icons can fly at the same time.</summary>
    public SceneObject[] pickupObj = [];

    private static List<QEL_BezierAnimation> Flights => QEL_GameView.pHero.pBezierAnimation;

    public override void OnCreated()
    {
        objVal = 0;
        pickupObj = [.. Object.Children];
        OnHidden();
    }

    /// <summary>Shows the flying icons again, for example after a pause.</summary>
    public override void OnShown()
    {
        if (Flights.Count == 0) OnHidden();
        foreach (QEL_BezierAnimation flight in Flights) QEL_GameView.SetVisible(flight.GO, true);
    }

    public override void FrameStep() => Draw_PickupAnim();

    public override void OnHidden()
    {
        foreach (SceneObject icon in pickupObj) icon.IsActive = false;
    }

    /// <summary>Moves all flying icons for one frame.</summary>
    public void Draw_PickupAnim()
    {
        List<QEL_BezierAnimation> flights = Flights;
        for (int i = 0; i < flights.Count; i++)
        {
            QEL_BezierAnimation flight = flights[i];
            if (!flight.createdComponent) AssignFreeIcon(flight);
            MoveIcon(flight);
            flight.fTime += Clock.DeltaTime * 2 * flight.fAnimSpd;
            if (flight.fTime < 1) continue;

            ReleaseIcon(flight);
            flights.RemoveAt(i--);
        }
    }

    // Assigns an unused icon to a flight. Without one, the flight is invisible, but the counter still increases.
    private void AssignFreeIcon(QEL_BezierAnimation flight)
    {
        flight.createdComponent = true;
        SceneObject[] pool = pickupObj;
        if (flight.isWordFinding) pool = QEL_Hero.IsInRace ? QEL_GameView.MP_WordFindingPickupText : QEL_GameView.WordFindingPickupText;
        int iconIndex = Enumerable.Range(objVal, pool.Length).FirstOrDefault(i => pool[i % pool.Length] is { IsActive: false }, -1);
        if (iconIndex < 0) return;

        iconIndex %= pool.Length;
        SceneObject freeIcon = pool[iconIndex];
        objVal = iconIndex + 1;
        freeIcon.IsActive = true;
        flight.GO = freeIcon;
        flight.img_Rect = freeIcon.Get<Widget>();
        if (freeIcon.Get<Text>() is { } text)
        {
            text.Value = flight.textToDisplay ?? "";
            text.Color = flight.textColor;
            text.FontSize = flight.fFontSize;
        }
        else freeIcon.Get<Image>()!.Picture = flight.pSprite;
    }

    private static void MoveIcon(QEL_BezierAnimation flight)
    {
        if (flight.GO is not { IsDestroyed: false } widget) return;

        // The y positions of flights are measured from the top of the screen, those of widgets from the bottom.
        Vector3 position = QEL_EaseFunction.getBezierCurve_3D(flight.StrtPos, flight.IntermediatePos, flight.TarPos, flight.fTime, 1);
        widget.Position = new(position.X, Screen.Height - position.Y, 0);
        if (!flight.isWordFinding) flight.img_Rect!.Size = QEL_EaseFunction.getBezierCurve(
            new(flight.fstrtWidth, flight.fstrtHeight), new(flight.fcenterWidth, flight.fcenterHeight), new(flight.fendWidth, flight.fendHeight), flight.fTime);
    }

    private static void ReleaseIcon(QEL_BezierAnimation flight)
    {
        if (flight.GO is { IsDestroyed: false } widget) widget.IsActive = false;
        flight.GO = null;
        flight.createdComponent = false;
    }
}
