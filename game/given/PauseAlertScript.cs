/*
 * Finds the texts of the pause window and of its question about quitting by their paths. Each read
 * searches again from Object, so nothing is kept between reads, and renaming a widget in the scene
 * breaks the property that holds its path.
 */
using Engine;

namespace Game;

public sealed partial class PauseAlertScript
{
    public SceneObject ParentObj => Object.Widget("ParentObj/PauseBg");
    public Text PauseTitle => Object.Widget<Text>("ParentObj/PauseBg/PauseTitleTxt");
    public Text ResumeTxt => Object.Widget<Text>("ParentObj/PauseBg/ResumeTxt");
    public Text BoostTxt => Object.Widget<Text>("ParentObj/PauseBg/BoostTxt");
    public Text QuitTxt => Object.Widget<Text>("ParentObj/PauseBg/QuitTxt");
    public Text QuitTitletxt => Object.Widget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitTitle");
    public Text QuitOkTxt => Object.Widget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitOk/OkTxt");
    public Text QuitCancelTxt => Object.Widget<Text>("ParentObj/PauseBg/ConfirmQuit/QuitCancel/CancelTxt");

    /// <summary>
    /// The back button event is accepted here and changes nothing.
    /// </summary>
    public void HS_BackBtnEvent() { }
}
