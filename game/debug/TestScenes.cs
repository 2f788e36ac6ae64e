/*
 * Moves a camera along with an object and plays a looping strip of pictures, both driven by
 * per-frame calls. The sprite test loads its texture and layout in OnStarted, picks the current
 * crop in FrameStep and draws it in DrawOverlay, so the crop fields carry the state from one call
 * to the next.
 */
using Engine;

namespace Game;

// Components for test scenes. The game itself doesn't use them.

/// <summary>A camera that follows an object from the side, at a constant height.</summary>
public abstract class SideCamera : Component
{
    public SceneObject? Player;
    public float Height = 10, Distance = 5;

    public override void FrameStep()
    {
        // Without a living player the camera stays where it was last placed.
        if (Player is not { IsDestroyed: false, Position: var playerPosition }) return;
        Log.Info($"{playerPosition.X}");
        // Only X and Z follow the player. Y is always Height, so jumps don't move the camera.
        Object.Position = new(playerPosition.X + Distance, Height, playerPosition.Z);
    }
}

public sealed class GestureTestCamera1 : SideCamera;

public sealed class GestureTestCamera2 : SideCamera;

/// <summary>Plays an animation from a sprite sheet, twice a second.</summary>
public sealed class SpriteSheetTest : Component
{
    private const int FrameCount = 8;

    private static string picturePath = "Images/goblin_joy_256";

    public PictureDrawer Pictures = null!;
    public float X, Y, Width, Height, FrameX, FrameY, FrameWidth, FrameHeight, FrameProgress;
    public int FrameIndex = 1, TotalFrames = FrameCount;

    public override void OnStarted()
    {
        Pictures = new();
        Pictures.LoadTexture(picturePath);
        (X, Y) = (LayoutUnits.ScaleX(10), LayoutUnits.ScaleY(240));
        (Width, Height) = (LayoutUnits.ScaleX(256), LayoutUnits.ScaleY(256));
        (FrameX, FrameY, FrameWidth, FrameHeight) = (0, 0, 1f / TotalFrames, 1);
        FrameIndex = 0;
        TotalFrames = FrameCount;
    }

    public override void FrameStep()
    {
        // FrameProgress counts in frames, not seconds: 2 * 8 gives 16 frames a second, so a frame
        // time of 0.05 s adds 0.8.
        FrameProgress += Clock.DeltaTime * 2 * TotalFrames;
        FrameIndex = (int)FrameProgress;
        // The crop must stay inside the strip, so reaching 8 restarts at frame 0. Frame 3 of 8
        // gives FrameX = 0.375.
        if (FrameIndex >= TotalFrames) (FrameIndex, FrameProgress) = (0, 0);
        FrameX = (float)FrameIndex / TotalFrames;
        Log.Info($"rameTime: {FrameProgress} frame  {FrameIndex} cropX: {FrameX} cropwid: {FrameWidth}");
    }

    public override void DrawOverlay() =>
        Gui.DrawPicture(Pictures.GetTexture(picturePath), new(X, Y, Width, Height), new(FrameX, FrameY, FrameWidth, FrameHeight));
}
