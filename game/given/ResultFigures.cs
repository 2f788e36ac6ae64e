using Engine;

namespace Game;

// The state to which the given members of GameView forward.
internal sealed partial class ResultFigures
{
    internal ref SceneObject CameraObject => ref cameraObject!;
    internal ref SceneObject[] Figures => ref figures!;
    internal ref bool AreShown => ref areShown;
}
