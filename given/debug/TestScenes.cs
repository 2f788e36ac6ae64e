using Engine;

namespace Game;

// Components for test scenes.

/// <summary>A camera that follows an object from the side, at a constant height.</summary>
public abstract class SideCamera : Component
{
    public SceneObject? Player;
    public float cameraHeight = 10, cameraDistance = 5;

    public override void FrameStep()
    {
        if (Player is not { IsDestroyed: false, Position: var playerPosition }) return;
        Log.Info($"{playerPosition.X}");
        Object.Position = new(playerPosition.X + cameraDistance, cameraHeight, playerPosition.Z);
    }
}

public sealed class gestures_mocap_01_follow_player : SideCamera;

public sealed class gestures_mocap_02_follow_player : SideCamera;

/// <summary>Plays an animation from a sprite sheet, twice a second.</summary>
public sealed class spriteTesting : Component
{
    public static string goblin = "Images/goblin_joy_256";

    public QEL_Textures pQel_Textures = null!;
    public float imgX, imgY, imgWidth, imgHeigth, cropX, cropY, cropWidth, cropHeight, frameTime;
    public int framenumber = 1, TotalFrames = 8;

    public override void OnStarted()
    {
        pQel_Textures = new();
        pQel_Textures.LoadTexture(goblin);
        (imgX, imgY) = (LayoutUnits.ScaleX(10), LayoutUnits.ScaleY(240));
        (imgWidth, imgHeigth) = (LayoutUnits.ScaleX(256), LayoutUnits.ScaleY(256));
        (cropX, cropY, cropWidth, cropHeight) = (0, 0, 1f / TotalFrames, 1);
        (framenumber, TotalFrames) = (0, 8);
    }

    public override void FrameStep()
    {
        frameTime += Clock.DeltaTime * 2 * TotalFrames;
        framenumber = (int)frameTime;
        if (framenumber >= TotalFrames) (framenumber, frameTime) = (0, 0);
        cropX = (float)framenumber / TotalFrames;
        Log.Info($"rameTime: {frameTime} frame  {framenumber} cropX: {cropX} cropwid: {cropWidth}");
    }

    public override void DrawOverlay() =>
        Gui.DrawPicture(pQel_Textures.GetTexture(goblin), new(imgX, imgY, imgWidth, imgHeigth), new(cropX, cropY, cropWidth, cropHeight));
}
