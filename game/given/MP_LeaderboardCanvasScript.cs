using Engine;
using System.Numerics;

namespace Game;

public sealed partial class MP_LeaderboardCanvasScript
{
    // ---- race/screens/MP_LeaderboardCanvasScript.Play.cs

    public void MP_OnJoinedCliendCanvasData(int nRoomLength, byte nRoomCurrentLength) => MP_OnJoinedCanvasData(nRoomLength, nRoomCurrentLength);
    public void MP_DisableWaitingForPlayers(bool nAnim) => QEL_GameView.show(pTextTimeVal.Object.Parent, !nAnim);
    public bool isAnimPlaying() => pNotEnoughAlert.Get<ClipPlayer>()!.Playing;

    // ---- race/screens/MP_LeaderboardCanvasScript.Progress.cs

    /// <summary>A single coin flies in place of the reward, and the feast is over.</summary>
    public void setStageUPcoinAnim()
    {
        Hero.flyCoin(new(100, 200, 0), new(251, 430, 0));
        endFeast();
    }

    // ---- race/screens/MP_LeaderboardCanvasScript.cs

    public Vector3 ObjPos, ObjScale;
    public static Text? txtLifeCount, txtKeyCount;
    public SceneObject? Go_PlayerScroll, ParentObjectForPlayerScroll, Go_SignInAlert, backBtn;
    public Text? FreeTrialTxt, FreeTrialCount, RecommendTxt, descriptionTxt, UpdateTxt, LaterTxt;
    public bool bCancelBtn;
    public static bool bZoomAnim, bCreatePlayerStatus;
}
