using Engine;

namespace Game;

public sealed partial class MP_GameOverCanvasScript
{
    public static SceneObject playerScoreEntryPrefab_GOver = null!;

    public void DrawCoinCollectionAnim()
    {
        if (pCollectionAnim is { bCollectAnim: true } flying) flying.DrawCanvas_CollectionAnim();
    }

    public void canvas_HomeButtonEvent() => QEL_GameView.MultiplayerBackButtonEvent();
}
