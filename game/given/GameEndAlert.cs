/*
 * Forwards button events to the alert's methods, casting the number to a SuggestedActivity without
 * a range check.
 */
namespace Game;

public partial class GameEndAlert
{
    // ---- alerts/GameEndAlert.cs

    public void AlertPlayBtnEvent(int id) => OpenActivity((SuggestedActivity)id);
    public void CloseGameEndAlert(bool sound) => Close(sound);
}
