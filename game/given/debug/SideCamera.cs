/*
 * Gives second names to the camera's height and distance, writable by reference.
 */
namespace Game;

public partial class SideCamera
{
    // ---- debug/TestScenes.cs

    public ref float cameraHeight => ref Height;
    public ref float cameraDistance => ref Distance;
}
