using Engine;

namespace Game;

public sealed partial class MP_GameOverCanvasScript
{
    /// <summary>The line that was created last.</summary>
    public static SceneObject? playerScoreEntryPrefab_GOver => RaceManager.pMP_GameOverScript.resultList.Children is [.., var last] ? last : null;

    public void DrawCoinCollectionAnim()
    {
        if (pCollectionAnim is { bCollectAnim: true } flying) flying.DrawCanvas_CollectionAnim();
    }

    public void canvas_HomeButtonEvent() => QEL_GameView.MultiplayerBackButtonEvent();
}
