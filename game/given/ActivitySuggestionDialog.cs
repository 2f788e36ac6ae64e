namespace Game;

public partial class ActivitySuggestionDialog
{
    // ---- alerts/ActivitySuggestionDialog.cs

    /// <summary>Opens the suggested activity. Does nothing if there is no activity with this number.</summary>
    public void AlertPlayBtnEvent(int id)
    {
        if (Enum.IsDefined((SuggestedActivity)id)) OpenActivity((SuggestedActivity)id);
    }

    public void CloseGameEndAlert(bool sound) => Close(sound);
}
