using Engine;

namespace Game;

public sealed partial class LoadingScreen
{
    /// <summary>Does nothing, because the loading screen itself checks whether the town is loaded.</summary>
    public void sceneLoaded(SceneLoad scene, int mode) { }
}
