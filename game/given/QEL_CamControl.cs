/*
 * Gives the camera's values second names by reference, so a write through either name changes the
 * same value.
 */
namespace Game;

public partial class QEL_CamControl
{
    // ---- run/QEL_CamControl.cs

    public ref CamFollow? pCamFollow => ref FollowCamera;
    public ref MapLevelCamMove? pMapCamMove => ref MapCamera;
    public ref bool bSetPos => ref isPlacedOnMap;
    public void _Start() => Initialize();
}
