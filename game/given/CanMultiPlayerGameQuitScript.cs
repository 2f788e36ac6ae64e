using Engine;

namespace Game;

public sealed partial class CanMultiPlayerGameQuitScript
{
    public SceneObject? ParentObj;
    public Text? QuitTitle, OkTxt, CancelTxt;

    public void closeQuitCancelAfterTIme() => Object.Active = false;
}
