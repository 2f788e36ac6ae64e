using Engine;

namespace Game;

public sealed partial class LoadingScreen
{
    /// <summary>Does nothing, because the loading screen itself checks whether the town is loaded.</summary>
    public void sceneLoaded(SceneLoad scene, int mode) { }

    // ---- run/LoadingScreen.cs

    public ref float tempVal => ref Progress;
    public ref SceneLoad? async => ref TownLoad;
    public ref bool canSwitch => ref CanStartLoading;
    public ref Image? CharacterColorFilling => ref coloredSilhouette;
}
