/*
 * Forwards two further method names to UpgradeSuggestionDialog: one opens the upgrades, the other
 * closes the dialog.
 */
namespace Game;

public static class GivenUpgradeSuggestionDialog
{
    extension(UpgradeSuggestionDialog dialog)
    {
        // ---- dialogs/ActivitySuggestionDialog.cs

        public void BoostOver() => dialog.OpenUpgrades();
        public void CloseGameOverInappTypeAlert(bool sound = true) => dialog.Close(sound);
    }
}
