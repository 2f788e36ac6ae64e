namespace Game;

public partial class ActivitySuggestionDialog
{
    // ---- alerts/ActivitySuggestionDialog.cs

    public void AlertPlayBtnEvent(int id) => OpenActivity((SuggestedActivity)id);
    public void CloseGameEndAlert(bool sound) => Close(sound);
}
