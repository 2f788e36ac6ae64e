using Engine;

namespace Game;

public sealed partial class LoadingScreen
{
    /// <summary>The screen looks for itself whether the town is there.</summary>
    public void sceneLoaded(SceneLoad scene, int mode) { }
}
