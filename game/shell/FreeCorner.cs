using System.Numerics;
using Engine;

namespace Game;

/// <summary>In a wide window this button lies in the upper left corner, which the display of a run leaves free; else where its panel has it.</summary>
public sealed class FreeCorner : Component
{
    private const float Inset = 6, RoomBeside = 60;

    private Widget button = null!;
    private Vector2 anchor, place;
    private bool inCorner;

    public override void Created()
    {
        button = Object.Get<Widget>()!;
        (anchor, place) = (button.Anchor, button.Place);
    }

    public override void FrameStep()
    {
        bool free = Screen.Beside > RoomBeside * Canvas.Scale;
        if (free == inCorner) return;
        inCorner = free;
        float middle = Inset + button.Size.X / 2;
        (button.Anchor, button.Place) = free ? (new(0, 1), new(middle, -middle)) : (anchor, place);
    }
}
