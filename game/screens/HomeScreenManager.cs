using Engine;

namespace Game;

/// <summary>The home screen.</summary>
[Awaited]
public sealed partial class HomeScreenManager
{
    /// <summary>Asks whether to use the progress that came from another installation.</summary>
    public static SceneObject? DataLoad_Alert => QEL_GameView.HomeScreenCanvas?.Widget(nameof(DataLoad_Alert));
}
