/*
 * Gives programs two methods that press the buttons of the upgrade suggestion through
 * ButtonHandler: one opens the upgrades, the other closes the dialog.
 */
namespace Game;

public static class GivenUpgradeSuggestionDialog
{
    extension(UpgradeSuggestionDialog dialog)
    {
        // ---- screens/dialogs/ActivitySuggestionDialog.cs

        public void BoostOver() => ButtonHandler.Call(dialog.OpenUpgrades);
        public void CloseGameOverInappTypeAlert(bool sound = true) => ButtonHandler.Call(dialog.Close, sound);
    }
}
