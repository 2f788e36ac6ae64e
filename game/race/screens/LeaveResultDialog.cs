using Engine;

namespace Game;

/// <summary>Confirmation dialog for leaving the result of a race before it is final.</summary>
public sealed class LeaveResultDialog : Component
{
    private static RaceManager RaceManager => GameView.Multiplayer;

    public void ConfirmLeaving()
    {
        GameView.Hero.PlayClickSound();
        Object.IsActive = false;
        RaceManager.Connection?.PayRewardIfRankIsCertain();
        RaceResultScreen.OpenLobby();
    }

    public void CancelLeaving()
    {
        GameView.Hero.PlayClickSound();
        Object.IsActive = false;
    }
}

/// <summary>The dialog that reports that the connection was lost during a race.</summary>
public sealed partial class ConnectionLostDialog : Component
{
    public SceneObject Dialog = null!;

    public override void OnCreated() => Dialog = Object.GetWidget("MasterObj");

    /// <summary>Closes the dialog, unless it is still opening.</summary>
    public void Close(bool playsSound)
    {
        if (!Dialog.Get<ClipPlayer>()!.IsPlaying) DialogAnimation.Close(this, Dialog, Hide, playsSound);
    }

    private void Hide() => Object.IsActive = false;

    public override void OnHidden() => CancelAllCalls();
}
