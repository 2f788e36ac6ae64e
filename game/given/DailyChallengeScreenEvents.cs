using Engine;

namespace Game;

public sealed partial class DailyChallengeScreenEvents
{
    public Widget dailychallScrollRT => ParentForDailyChallengeCloneTab.Get<Widget>()!;
    public static Widget? prevGameObjRect => QEL_GameView.DailyChallengeScreenCanvas?.Get<DailyChallengeScreenEvents>()?.dailychallScrollRT;

    /// <summary>The town. It is hidden by the change of screen, like behind all screens that cover it.</summary>
    public static SceneObject? terrain => QEL_GameView.terrianObj;
}
