using Engine;

namespace Game;

public sealed partial class DailyChallengeScreenEvents
{
    public Widget dailychallScrollRT => ParentForDailyChallengeCloneTab.Get<Widget>()!;
    public static Widget? prevGameObjRect => QEL_GameView.DailyChallengeScreenCanvas?.Get<DailyChallengeScreenEvents>()?.dailychallScrollRT;

    /// <summary>Hidden by the change of screen, as behind all screens that cover the town.</summary>
    public static SceneObject? terrain => QEL_GameView.terrianObj;
}
