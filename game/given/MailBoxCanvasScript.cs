using Engine;

namespace Game;

public sealed partial class MailBoxCanvasScript
{
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public int TotalListCount => listObj.Count;
    public int SendList => listObj.Count - AddList - ClaimList;
    public Text mailBoxHeadingText => Object.GetWidget("MasterObj/MailBoxBG").FindInChildren<Text>(includeHidden: true)!;

    public void HS_SendBtnEvent()
    {
        PlayClickSound();
        HS_CloseAlert(false);
    }

    public void HS_CheckAll() => PlayClickSound();
    public void ListBtnClick() => PlayClickSound();
}
