namespace Game;

/// <summary>Confirmation dialog for leaving the result of a race before it is final.</summary>
public sealed class LeaveResultDialog : PanelComponent
{
    public void ConfirmLeaving()
    {
        Object.IsActive = false;
        RaceManager.PayRewardIfRankIsFinal();
        RaceResultScreen.OpenLobby();
    }

    public void CancelLeaving() => Hide();
}
