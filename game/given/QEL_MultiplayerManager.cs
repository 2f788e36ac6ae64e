using Engine;

namespace Game;

public sealed partial class QEL_MultiplayerManager
{
    public SceneObject? pNetWorkMgrObj, pTimerObj;
    public bool bMP_GameOverPlayBtnClicked, MP_bGameStart;
    public Dice? sysRandomWithSeed_AI;

    /// <summary>He has pressed Play again, and waits for his old room to let him go.</summary>
    public bool bGameOverPlayBtnClick;

    public bool bBeforeGameFinish => Result.Decided;
    public bool bGameDelayCallOnce => Result.AllIn;

    public void setGameCanvas(bool flag) => QEL_GameView.show(MP_Game_canvas, flag);
    public void destroyGameCanvas() => MP_Game_canvas?.Destroy();
    public bool isExitAlertAnimFinished() => !MP_ExitAlert_canvas.Widget<ClipPlayer>("MasterObj").Playing;
    public void MP_setGroupData() => MP_setGroupData(QEL_MP_NetworkManager.Rooms.Players);
}
