using Engine;

namespace Game;

// The level map as the other screens see it.
public sealed partial class QEL_GameView
{
#nullable disable annotations
    public static MapAPI pMapObj;
    public static SceneObject MapScreenCanvas;
    public static bool bMapButtonAnim, bStartAnimMapBtn;
    public static float fMapBtnAnimTimeInter = 0.8f;
    public static Action<int, int, int, int> pMissionLevelComplitedInfo;
}
