using Engine;

namespace Game;

public sealed partial class PauseAlertScript
{
    public SceneObject? ParentObj;
    public Text? PauseTitle, ResumeTxt, BoostTxt, QuitTxt, QuitTitletxt, QuitOkTxt, QuitCancelTxt;

    public void HS_BackBtnEvent() { }
}
