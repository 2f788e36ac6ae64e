using Engine;

namespace Game;

public sealed partial class MailBoxCanvasScript
{
    public static QEL_GameView gameViewObj => QEL_GameView.inst;
    public int TotalListCount => listObj.Count;
    public int SendList => listObj.Count - AddList - ClaimList;
    public Text mailBoxHeadingText => Object.GetWidget<Text>("MasterObj/MailBoxBG/Heading");

    public void HS_SendBtnEvent()
    {
        Hero.PlayClickSound();
        HS_CloseAlert(false);
    }

    public void HS_CheckAll() => Hero.PlayClickSound();
    public void ListBtnClick() => Hero.PlayClickSound();
}
