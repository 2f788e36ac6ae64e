using Engine;

namespace Game;

public sealed partial class MailBoxCanvasScript
{
    public int TotalListCount;

#nullable disable annotations
    public Text mailBoxHeadingText;
    public static QEL_GameView gameViewObj;
#nullable restore annotations

    public void HS_SendBtnEvent()
    {
        click();
        HS_CloseAlert(false);
    }

    public void HS_CheckAll() => click();
    public void ListBtnClick() => click();
}
