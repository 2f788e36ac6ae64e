using Engine;

namespace Game;

/// <summary>The dialog that leads the player to the home screen, where he can import his progress from another installation, or lets him decline it.</summary>
public sealed class RetrieveData : Component
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    public SceneObject RetrieveALert = null!, SureCloseAlert = null!;

    public override void OnCreated() =>
        (RetrieveALert, SureCloseAlert) = (Object.GetWidget("MasterObj/RetrieveDataAlert"), Object.GetWidget("MasterObj/AreUSureToLose"));

    public override void OnShown() => Ask(sure: false);

    public void OkRetrieve()
    {
        PelloranGame.Current.Sounds.PlayClick();
        Object.IsActive = false;
        Screens.FindPanel<MissionResultScreen>()?.Hide();
        Screens.OpenHomeScreen();
    }

    public void CloseRetrieve()
    {
        PelloranGame.Current.Sounds.PlayClick();
        Ask(sure: true);
    }

    public void SureToClose() => Object.IsActive = false;

    public void BackToRetrieve() => Ask(sure: false);

    private void Ask(bool sure) => (RetrieveALert.IsActive, SureCloseAlert.IsActive) = (!sure, sure);
}
