using Engine;

namespace Game;

public sealed partial class MailBoxCanvasScript
{
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public int TotalListCount => listObj.Count;
    public int SendList => listObj.Count - AddList - ClaimList;
    public Text mailBoxHeadingText => Object.Widget("MasterObj/MailBoxBG").FindInChildren<Text>(hidden: true)!;

    public void HS_SendBtnEvent()
    {
        click();
        HS_CloseAlert(false);
    }

    public void HS_CheckAll() => click();
    public void ListBtnClick() => click();
}
