namespace Game;

public static class GivenActivitySuggestionDialog
{
    extension(ActivitySuggestionDialog dialog)
    {
        // ---- screens/dialogs/ActivitySuggestionDialog.cs

        /// <summary>Opens the suggested activity. Does nothing if there is no activity with this number.</summary>
        public void AlertPlayBtnEvent(int id)
        {
            if (Enum.IsDefined((SuggestedActivity)id)) ButtonHandler.Call(() => dialog.OpenActivity((SuggestedActivity)id));
        }

        public void CloseGameEndAlert(bool sound) => ButtonHandler.Call(dialog.Close, sound);
    }
}
