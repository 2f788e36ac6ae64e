using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves a button to the upper left corner of a wide window, which the display
/// of a run leaves free. Otherwise the button is where its panel places it.
/// </summary>
public sealed class WideWindowCorner : Component
{
    private const float Inset = 6, RoomBeside = 60;

    private Widget button = null!;
    private Vector2 anchor, place;
    private bool inCorner;

    public override void OnCreated()
    {
        button = Object.Get<Widget>()!;
        (anchor, place) = (button.Anchor, button.Place);
    }

    public override void FrameStep()
    {
        bool isWide = Screen.SideMargin > RoomBeside * Canvas.Scale;
        if (isWide == inCorner) return;
        inCorner = isWide;
        float middle = Inset + button.Size.X / 2;
        (button.Anchor, button.Place) = isWide ? (new(0, 1), new(middle, -middle)) : (anchor, place);
    }
}
