using Engine;
using System.Numerics;

namespace Game;

public sealed partial class MP_LeaderboardCanvasScript
{
    // ---- race/screens/MP_LeaderboardCanvasScript.Play.cs

    public void MP_OnJoinedCliendCanvasData(int nRoomLength, byte nRoomCurrentLength) => MP_OnJoinedCanvasData(nRoomLength, nRoomCurrentLength);
    public void MP_DisableWaitingForPlayers(bool nAnim) => QEL_GameView.SetVisible(pTextTimeVal.Object.Parent, !nAnim);
    public bool isAnimPlaying() => pNotEnoughAlert.Get<ClipPlayer>()!.IsPlaying;

    // ---- race/screens/MP_LeaderboardCanvasScript.Progress.cs

    /// <summary>Lets a single coin fly instead of the whole reward, and ends the celebration.</summary>
    public void setStageUPcoinAnim()
    {
        Hero.ShowFlyingCoin(new(100, 200, 0), new(251, 430, 0));
        EndCelebration();
    }

    // ---- race/screens/MP_LeaderboardCanvasScript.cs

    /// <summary>Updates league and level after progress was imported. The difference isn't celebrated.</summary>
    internal void StandWhereStored()
    {
        LoadLeagueProgress();
        (RaceData.nPrevLeague, RaceData.nPrevLevel, bLevelUpOnceAnim) = (RaceData.nCurrLeague, RaceData.nCurrLevel, true);
        PreferenceStore._Set(QEL_Constants.playerPref_MP_Prev_LeagueNum, RaceData.nPrevLeague);
    }

    public Vector3 ObjPos, ObjScale;
    public static Text txtLifeCount => QEL_GameView.pMultiplayerManager.MP_Leaderboard_canvas.GetWidget<Text>("TopBar/Image_life/count");
    public static Text txtKeyCount => QEL_GameView.pMultiplayerManager.MP_Leaderboard_canvas.GetWidget<Text>("TopBar/Image_key/count");
    public SceneObject Go_PlayerScroll => Object.GetWidget("Scroll View/Viewport/Content/0");
    public SceneObject ParentObjectForPlayerScroll => Object.GetWidget("Scroll View/Viewport/Content");
    public SceneObject Go_SignInAlert => Object.GetWidget("SignInBG/SignInAlert");
    public SceneObject backBtn => Object.GetWidget("Home_Btn");
    public Text FreeTrialTxt => Object.GetWidget<Text>("FreeTrialCount");
    public Text FreeTrialCount => Object.GetWidget<Text>("FreeTrialCount/Count");
    public Text RecommendTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/RecommendText");
    public Text descriptionTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/TitleTxt");
    public Text UpdateTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/OkBtn/OkTxt");
    public Text LaterTxt => Object.GetWidget<Text>("UpdateAlert/UpdateBg/LaterBtn/OkTxt");
    public bool bCancelBtn;
    public static bool bZoomAnim, bCreatePlayerStatus;
}
