using Engine;

namespace Game;

public sealed partial class QEL_MultiplayerManager
{
    public bool bMP_GameOverPlayBtnClicked, bGameOverPlayBtnClick, MP_bGameStart;

    public SceneObject? pNetWorkMgrObj => pNetworkManager?.Object;
    public SceneObject? pTimerObj => QEL_GameView.pMP_timer?.Object;

    /// <summary>Whether the player has pressed Play and is searching for a race.</summary>
    public bool bMP_PlayBtnClicked { get => QEL_GameView.CurrentScreen == ScreenModes.Screen_MultiPlayer && QEL_GameView.pMP_timer is { IsRemoved: false }; set { } }

    public bool bBeforeGameFinish => Result.IsRankDecided;
    public bool bMP_GameFinish => Result.HaveAllRacersFinished;
    public bool bGameDelayCallOnce => Result.HaveAllRacersFinished;

    public void setGameCanvas(bool flag) => QEL_GameView.SetVisible(MP_Game_canvas, flag);
    public void destroyGameCanvas() => MP_Game_canvas?.Destroy();
    public bool isExitAlertAnimFinished() => !MP_ExitAlert_canvas.GetWidget<ClipPlayer>("MasterObj").IsPlaying;
    public void MP_setGroupData() => MP_setGroupData(QEL_MP_NetworkManager.Rooms.Players);
}
