/*
 * Forwards `BoostOver` to opening the upgrades, and the other method to closing the dialog.
 */
namespace Game;

public partial class UpgradeSuggestionDialog
{
    // ---- alerts/ActivitySuggestionDialog.cs

    public void BoostOver() => OpenUpgrades();
    public void CloseGameOverInappTypeAlert(bool sound = true) => Close(sound);
}
