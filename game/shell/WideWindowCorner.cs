using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Moves a button to the upper left corner of a wide window, which the display
/// of a run leaves free. Otherwise the button is where its panel places it.
/// </summary>
public sealed class WideWindowCorner : Component
{
    private const float Inset = 6, MinSideMargin = 60;

    private Widget button = null!;
    private Vector2 anchor, place;
    private bool isInCorner;

    public override void OnCreated()
    {
        button = Object.Get<Widget>()!;
        (anchor, place) = (button.Anchor, button.AnchoredPosition);
    }

    public override void FrameStep()
    {
        bool isWide = Screen.SideMargin > MinSideMargin * Canvas.PixelsPerUnit;
        if (isWide == isInCorner) return;
        isInCorner = isWide;
        float middle = Inset + button.Size.X / 2;
        (button.Anchor, button.AnchoredPosition) = isWide ? (new(0, 1), new(middle, -middle)) : (anchor, place);
    }
}
