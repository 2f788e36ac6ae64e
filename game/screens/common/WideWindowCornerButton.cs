/*
 * Compares the window's side margin with a threshold in each FrameStep, and switches the button
 * between the placement stored in OnCreated and the corner, writing to it only when that state
 * changes.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves a button to the upper left corner of the window if the window is wide.</summary>
public sealed class WideWindowCornerButton : PanelComponent
{
    private const float DistanceFromWindowCorner = 6, MinSideMarginOfWideWindow = 60;

    private Widget button = null!;
    private Vector2 originalAnchor, originalPosition;
    private bool isInCorner;

    public override void OnCreated()
    {
        button = Object.Get<Widget>()!;
        originalAnchor = button.Anchor;
        originalPosition = button.AnchoredPosition;
    }

    public override void FrameStep()
    {
        bool isWide = Screen.SideMargin > MinSideMarginOfWideWindow * Canvas.PixelsPerUnit;
        if (isWide == isInCorner) return;
        isInCorner = isWide;
        // Half the width serves for both axes, so a button 40 wide gets (26, -26).
        float centerDistance = DistanceFromWindowCorner + button.Size.X / 2;
        button.Anchor = isWide ? new(0, 1) : originalAnchor;
        button.AnchoredPosition = isWide ? new(centerDistance, -centerDistance) : originalPosition;
    }
}
