using Engine;

namespace Game;

/// <summary>The dialogs that ask whether to use progress from another installation, after a program has passed it to <see cref="CloudData"/>.</summary>
public sealed class ProgressImport : Component
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;
    private static HomeScreen HomeScreen => Screens.HomeScreen;

    public void Import() => HomeScreen.HS_CloudData_Retrive();
    public void Decline() => HomeScreen.DataLoad_CancelAlert(false);
    public void ConfirmDecline() => HomeScreen.LoadCancelAlert_OK(false);
    public void Return() => HomeScreen.LoadCancelAlert_Cancel(false);
}
