/*
 * Forwards button events to the alert's methods; closing passes true for sound unless told
 * otherwise.
 */
namespace Game;

public partial class GameEndTypeInappAlert
{
    // ---- alerts/GameEndAlert.cs

    public void BoostOver() => OpenUpgrades();
    public void CloseGameOverInappTypeAlert(bool sound = true) => Close(sound);
}
